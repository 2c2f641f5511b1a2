namespace Lanting;

/// <summary>Escape asks before leaving, and takes the question back.</summary>
public sealed class GameQuitter : Component
{
    readonly GenericPopupRequest _popupRequest = new GenericPopupRequest("quit_game_confirm", enqueue: false)
        .SetTexts(Localization.Key("confirm_exit.title"), Localization.Key("confirm_exit.body"))
        .SetGreenOkButton(KVOApp.Quit)
        .SetRedCancelButton();

    PopupManagerView _popupManagerView = null!;
    Popup? _popup;

    public void Initialize(PopupManagerView popupManagerView)
    {
        _popupManagerView = popupManagerView;
        popupManagerView.PopupShownEvent += OnPopupShown;
        popupManagerView.PopupHiddenEvent += OnPopupHidden;
    }

    protected override void OnUpdate()
    {
        if (!Input.WasPressed(Keys.Escape) || Loader.IsLoading) return;
        if (!_popupManagerView.PopupManager.IsPopupRequested(_popupRequest)) _popupManagerView.PopupManager.RequestPopup(_popupRequest);
        else _popup?.OnCloseClicked();
    }

    protected override void OnDestroy()
    {
        if (!_popupManagerView.Exists()) return;
        _popupManagerView.PopupShownEvent -= OnPopupShown;
        _popupManagerView.PopupHiddenEvent -= OnPopupHidden;
    }

    void OnPopupShown(Popup popup)
    {
        if (popup.Request == _popupRequest) _popup = popup;
    }

    void OnPopupHidden(Popup popup)
    {
        if (popup == _popup) _popup = null;
    }
}
