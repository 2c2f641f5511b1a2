namespace Lanting;

/// <summary>
/// Binds each guide that starts to the view that shows it, and lets the player out of the opening one. As long as the town is in
/// sight it has the manager look whose turn it is.
/// </summary>
public sealed class TutorialManagerView : Component
{
    const float SecondsBetweenLooks = 0.25f;

    readonly TutorialDialog _tutorialDialog;
    readonly TutorialPointer _tutorialPointer;
    readonly SceneObject _quitButton;
    readonly Gongnengjiesuo _unlockPanel;
    readonly GuideView _guideView;
    readonly Dictionary<TutorialType, TutorialView> _views;
    readonly WorldMapNewIslandTutorialView _newIslandView;
    TutorialManager? _tutorialManager;
    GameState _gameState = null!;
    GuideTools _tools = null!;

    public TutorialManagerView(SceneObject canvas, Gongnengjiesuo unlockPanel)
    {
        _unlockPanel = unlockPanel;
        _tutorialPointer = Ui.Box(canvas, "TutorialPointer", Place.Fill()).With(box => new TutorialPointer(box));
        // Whoever speaks goes on as quickly as he is clicked.
        canvas.Add<QuickClicks>();
        Image clicks = Ui.Image(canvas, "Clicks", Place.Fill(-200, -200, -200, -200));
        _tutorialDialog = Ui.Box(canvas, "TutorialDialog", Place.Fill()).With(box => new TutorialDialog(box, clicks));
        _tutorialDialog.ClickedBeside += _tutorialPointer.TakeClick;
        Button quit = Ui.IconButton(canvas, "QuitTutorial", Place.Top(138, 40, 54, -290), "ui/button paper", OnQuitTutorialClicked);
        GameText.Create(quit.Owner, "Caption", Place.Fill(12, 2, 12, 6), "guide.skip", 17, Palette.Ink).TextField.Fit = TextFit.Shrink;
        _quitButton = quit.Owner;
        _quitButton.Active = false;

        SceneObject views = Ui.Box(canvas, "Guides", Place.Fill());
        _newIslandView = views.Add<WorldMapNewIslandTutorialView>();
        _guideView = views.Add<GuideView>();
        _views = new Dictionary<TutorialType, TutorialView>
        {
            [TutorialType.BuildResidential] = views.Add<BuildResidentialTutorialView>(),
            [TutorialType.BuildCommercial] = views.Add<BuildCommercialTutorialView>(),
            [TutorialType.BuildCommunity] = views.Add<BuildCommunityTutorialView>(),
            [TutorialType.TreasureChest] = views.Add<TreasureChestTutorialView>(),
            [TutorialType.FishingEvent] = views.Add<FishingEventTutorialView>()
        };
    }

    /// <summary>How the player gets out of a lesson that is no guide, while it lasts.</summary>
    public Action? WayOut { get; set; }

    public TutorialDialog TutorialDialog => _tutorialDialog;
    public TutorialPointer TutorialPointer => _tutorialPointer;

    public void Initialize(Game game, PopupManagerView popupManagerView, WorldMapView worldMapView, IslandsManagerView islandsManagerView, HUDView hudView)
    {
        (_tutorialManager, _gameState) = (game.TutorialManager, game.GameState);
        _tools = new GuideTools(_tutorialDialog, _tutorialPointer, popupManagerView, game.WorldMap, islandsManagerView, hudView);
        _tutorialManager.TutorialStartedEvent += OnTutorialStarted;
        _tutorialManager.TutorialStoppedEvent += OnTutorialEnded;
        _tutorialManager.TutorialFinishedEvent += OnTutorialEnded;
        _gameState.VisuallyLevelledUpEvent += OnLevelledUp;
        _unlockPanel.Closed += (guide, wanted) =>
        {
            if (!_tutorialManager.ForceTutorial(guide) && wanted != null) game.PopupManager.RequestPopup(wanted);
        };
        _newIslandView.Initialize(_tutorialManager, worldMapView, popupManagerView, _tutorialPointer);
        if (!_tutorialManager.InitialTutorialFinished) _tutorialDialog.Prepare();
        if (_tutorialManager.ActiveTutorial is { } active) OnTutorialStarted(active);
        game.OwnTown.WhenStanding(() => Every(SecondsBetweenLooks, SecondsBetweenLooks, _tutorialManager.TryStartTutorial));
    }

    /// <summary>
    /// Escape, while somebody teaches: the way out is what the player looks for. A lesson between two houses ends at once, as it does
    /// with a click beside it; only leaving the opening is worth a question.
    /// </summary>
    /// <returns>Whether there was one to leave.</returns>
    public bool Leave()
    {
        if (!_quitButton.Active) return false;
        if (WayOut == null && _tutorialManager!.InitialTutorialFinished) _tutorialManager.ActiveTutorial?.Finish();
        else OnQuitTutorialClicked();
        return true;
    }

    /// <summary>Asks whether to skip only this guide, or all there are.</summary>
    public void OnQuitTutorialClicked()
    {
        // What they were saying on the boat is the tale's, and ends as if it had been heard.
        while (TalkView.Instance.IsTalking) TalkView.Instance.Tap();
        if (WayOut != null)
        {
            WayOut();
            return;
        }
        Tutorial? guide = _tutorialManager!.ActiveTutorial;
        _tools.PopupManagerView.PopupManager.RequestPopup(new GenericPopupRequest("tutorial_quit_confirm", false)
            .SetTexts(Localization.Key("quit_tutorial"), Localization.Key("tutorial_quit_confirm"))
            .SetGreenButton(Localization.Key("guide.skip_this"), action: QuitThis)
            .SetRedButton(Localization.Key("guide.skip_all"), action: () =>
            {
                QuitThis();
                _tutorialManager.QuitTutorial();
            }));

        void QuitThis()
        {
            _newIslandView.Leave();
            if (guide is { IsCompleted: false }) guide.Finish();
        }
    }

    /// <summary>The way out of a lesson is there as long as anybody teaches.</summary>
    protected override void OnUpdate()
    {
        bool isTaught = (WayOut != null || _tutorialManager?.ActiveTutorial != null) && (_tutorialDialog.Owner.Active || _tutorialPointer.IsShown);
        bool canQuit = (isTaught || _newIslandView.IsLeading && !_tools.PopupManagerView.IsShowingPopup) && !Panel.IsAnyShown;
        if (_quitButton.Active == canQuit) return;
        _quitButton.Active = canQuit;
        _quitButton.MoveToFront(); // of those who talk on the boat
    }

    protected override void OnDestroy()
    {
        if (_tutorialManager == null) return;
        _tutorialManager.TutorialStartedEvent -= OnTutorialStarted;
        _tutorialManager.TutorialStoppedEvent -= OnTutorialEnded;
        _tutorialManager.TutorialFinishedEvent -= OnTutorialEnded;
        _gameState.VisuallyLevelledUpEvent -= OnLevelledUp;
    }

    TutorialView? ViewOf(Tutorial tutorial) => tutorial is Guide ? _guideView : _views.GetValueOrDefault(tutorial.TutorialType);

    void OnTutorialStarted(Tutorial tutorial) => ViewOf(tutorial)?.Initialize(tutorial, _tools);

    void OnTutorialEnded(Tutorial tutorial)
    {
        if (ViewOf(tutorial) is { } view && view.Shows(tutorial)) view.Deinitialize();
    }

    void OnLevelledUp(int level)
    {
        if (level == Gongnengjiesuo.CultivationLevel) Run(Announce(Gongnengjiesuo.Cultivation));
        else if (level == Gongnengjiesuo.FriendsLevel) Run(Announce(Gongnengjiesuo.Friends));
    }

    /// <summary>The new level may have brought an offer, too: that comes first.</summary>
    IEnumerator Announce(int feature)
    {
        while (Const.suijishijian) yield return null;
        _unlockPanel.Show(feature);
    }
}
