namespace Lanting;

/// <summary>
/// Escape goes back: it presses what ends the topmost thing, a lesson, too, and goes on in a talk. Only with nothing open it asks before leaving,
/// and takes the question back; whoever looks at the map goes back to his island, and a guest home. Enter goes on, in talks and popups. An open
/// panel takes both for itself.
/// </summary>
public sealed class GameQuitter : Component
{
    readonly GenericPopupRequest _popupRequest = Question();
    PopupManagerView _popupManagerView = null!;
    WorldMapView _worldMapView = null!;
    TutorialManagerView? _guides;

    public static GenericPopupRequest Question() => new GenericPopupRequest("quit_game_confirm", enqueue: false) { WantsClick = true }
        .SetTexts(Localization.Key("confirm_exit.title"), Localization.Key("confirm_exit.body"))
        .SetGreenOkButton(KVOApp.Quit)
        .SetRedCancelButton();

    /// <param name="guides">None for a guest.</param>
    public void Initialize(PopupManagerView popupManagerView, WorldMapView worldMapView, TutorialManagerView? guides = null) =>
        (_popupManagerView, _worldMapView, _guides) = (popupManagerView, worldMapView, guides);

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
        bool isTalking = TalkView.IsAvailable && TalkView.Instance.IsTalking, isTaught = _guides is { TutorialDialog.IsWaiting: true };
        bool goesOn = AnswerKeys.IsYes || (isTalking || isTaught) && Input.WasPressed(Keys.Space);
        if (!goesOn && !Input.WasPressed(Keys.Escape) || Panel.IsAnyShown || IsCovered || !_popupManagerView.Exists()) return;
        if (isTalking) TalkView.Instance.GoOn();
        else if (!goesOn) GoBack();
        else if (isTaught) _guides!.TutorialDialog.OnContinueClicked();
        else if (_popupManagerView.TopPopup is { } popup) popup.GoOn();
        else if (!SuiPianLingQu.PutAway()) _worldMapView.GoAshore();
    }

    void GoBack()
    {
        PopupManager popupManager = _popupManagerView.PopupManager;
        if (popupManager.IsPopupRequested(_popupRequest))
        {
            if (_popupManagerView.PopupOf(_popupRequest) is { } question) question.OnCloseClicked();
            else popupManager.ClosePopup(_popupRequest, true);
        }
        else if (_popupManagerView.TopPopup is { } top)
        {
            // A lesson that speaks of a window covers its cross: the way back is out of the lesson.
            if (!top.GoBack()) _guides?.Leave();
        }
        else if (_guides?.Leave() == true || SuiPianLingQu.PutAway() || HUDDrawer.FoldIn() || BoBao.FoldIn() || _worldMapView.CloseCard()) return;
        else if (Const.model?.Town.WorldMap is { CanReturn: true } map) map.Return();
        else if (Const.isVisting) Visit.End();
        else if (!StopPeeking()) popupManager.RequestPopup(_popupRequest);
    }
}
