namespace Lanting;

/// <summary>Escape asks before leaving, and takes the question back. An open panel takes it for itself.</summary>
public sealed class GameQuitter : Component
{
    readonly GenericPopupRequest _popupRequest = Question();
    PopupManagerView _popupManagerView = null!;

    public static GenericPopupRequest Question() => new GenericPopupRequest("quit_game_confirm", enqueue: false)
        .SetTexts(Localization.Key("confirm_exit.title"), Localization.Key("confirm_exit.body"))
        .SetGreenOkButton(KVOApp.Quit)
        .SetRedCancelButton();

    public void Initialize(PopupManagerView popupManagerView) => _popupManagerView = popupManagerView;

    protected override void OnUpdate()
    {
        if (!Input.WasPressed(Keys.Escape) || Panel.IsAnyShown || Loader.IsLoading || !_popupManagerView.Exists()) return;
        PopupManager popupManager = _popupManagerView.PopupManager;
        if (!popupManager.IsPopupRequested(_popupRequest)) popupManager.RequestPopup(_popupRequest);
        else if (_popupManagerView.PopupOf(_popupRequest) is { } popup) popup.OnCloseClicked();
        else popupManager.ClosePopup(_popupRequest, true);
    }
}
