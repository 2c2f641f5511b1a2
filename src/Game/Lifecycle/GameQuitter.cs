namespace Lanting;

/// <summary>
/// Escape goes back: it presses what ends the topmost thing, and goes on in a talk. Only with nothing open it asks before leaving, and takes
/// the question back; a guest goes home, and whoever looks at the map back to his island. An open panel takes it for itself.
/// </summary>
public sealed class GameQuitter : Component
{
    readonly GenericPopupRequest _popupRequest = Question();
    PopupManagerView _popupManagerView = null!;
    WorldMapView _worldMapView = null!;

    public static GenericPopupRequest Question() => new GenericPopupRequest("quit_game_confirm", enqueue: false)
        .SetTexts(Localization.Key("confirm_exit.title"), Localization.Key("confirm_exit.body"))
        .SetGreenButton(Localization.Key("login.quit"), null, KVOApp.Quit)
        .SetRedCancelButton();

    public void Initialize(PopupManagerView popupManagerView, WorldMapView worldMapView) => (_popupManagerView, _worldMapView) = (popupManagerView, worldMapView);

    /// <summary>Nobody could see a question behind closed clouds.</summary>
    static bool IsCovered => Loader.IsLoading || CinematicEffect.IsAvailable && CinematicEffect.Instance.IsShowing;

    /// <summary>Levels over the houses, or bare ground in their place, are a way of looking, and end before the player leaves.</summary>
    static bool StopPeeking()
    {
        if (Const.jilu == 0) return false;
        Builder.TilesHidden = false;
        UpgradableBuilding.ToggleLevelIcons(false);
        return true;
    }

    protected override void OnUpdate()
    {
        if (!Input.WasPressed(Keys.Escape) || Panel.IsAnyShown || IsCovered || !_popupManagerView.Exists()) return;
        if (TalkView.IsAvailable && TalkView.Instance.IsTalking)
        {
            TalkView.Instance.Tap();
            return;
        }
        PopupManager popupManager = _popupManagerView.PopupManager;
        if (!popupManager.IsPopupRequested(_popupRequest))
        {
            if (_popupManagerView.TopPopup is { } top) top.GoBack();
            else if (HUDDrawer.FoldIn() || _worldMapView.CloseCard()) return;
            else if (Const.isVisting) Visit.End();
            else if (Const.model?.Game?.WorldMap is { CanReturn: true } map) map.Return();
            else if (!StopPeeking()) popupManager.RequestPopup(_popupRequest);
        }
        else if (_popupManagerView.PopupOf(_popupRequest) is { } popup) popup.OnCloseClicked();
        else popupManager.ClosePopup(_popupRequest, true);
    }
}
