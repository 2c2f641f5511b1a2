namespace Lanting;

/// <summary>
/// Binds each guide that starts to the view that shows it, and lets the player out of the opening one. From the town's scene come the
/// moments at which something new is introduced: a number of buildings, the first look into the warehouse, a level.
/// </summary>
public sealed class TutorialManagerView : Component
{
    readonly TutorialDialog _tutorialDialog;
    readonly TutorialPointer _tutorialPointer;
    readonly SceneObject _quitButton;
    readonly Gongnengjiesuo _unlockPanel;
    readonly Dictionary<TutorialType, TutorialView> _views;
    readonly WorldMapNewIslandTutorialView _newIslandView;
    TutorialManager? _tutorialManager;
    GameState _gameState = null!;
    StoryQuests _storyQuests = null!;
    GuideTools _tools = null!;

    public TutorialManagerView(SceneObject canvas, Gongnengjiesuo unlockPanel)
    {
        _unlockPanel = unlockPanel;
        _tutorialPointer = Ui.Box(canvas, "TutorialPointer", Place.Fill()).With(box => new TutorialPointer(box));
        _tutorialDialog = Ui.Box(canvas, "TutorialDialog", Place.Fill()).With(box => new TutorialDialog(box));
        Button quit = Ui.IconButton(canvas, "QuitTutorial", Place.Top(138, 40, 54, -248), "ui/button paper", OnQuitTutorialClicked);
        GameText.Create(quit.Owner, "Caption", Place.Fill(12, 2, 12, 6), "guide.skip", 17, Palette.Ink).TextField.Fit = TextFit.Shrink;
        _quitButton = quit.Owner;
        _quitButton.Active = false;

        SceneObject views = Ui.Box(canvas, "Guides", Place.Fill());
        _newIslandView = views.Add<WorldMapNewIslandTutorialView>();
        _views = new Dictionary<TutorialType, TutorialView>
        {
            [TutorialType.Start] = views.Add<StartTutorialView>(),
            [TutorialType.BuildResidential] = views.Add<BuildResidentialTutorialView>(),
            [TutorialType.BuildRoad] = views.Add<BuildRoadTutorialView>(),
            [TutorialType.BuildCommercial] = views.Add<BuildCommercialTutorialView>(),
            [TutorialType.BuildCommunity] = views.Add<BuildCommunityTutorialView>(),
            [TutorialType.JianCai] = views.Add<JianCaiTutorialView>(),
            [TutorialType.Move] = views.Add<MoveTutorialView>(),
            [TutorialType.CangKu] = views.Add<CangKuTutorialView>(),
            [TutorialType.ShangYe] = views.Add<ShangYeTutorialView>(),
            [TutorialType.SheShi] = views.Add<SheShiTutorialView>(),
            [TutorialType.Watch] = views.Add<WatchTutorialView>(),
            [TutorialType.XiuLian] = views.Add<XiuLianTutorialView>(),
            [TutorialType.TianGongLu] = views.Add<TianGongLuTutorialView>(),
            [TutorialType.HaoYou] = views.Add<HaoYouTutorialView>(),
            [TutorialType.CurrencyConversion] = views.Add<CurrencyConversionTutorialView>(),
            [TutorialType.TreasureChest] = views.Add<TreasureChestTutorialView>(),
            [TutorialType.FishingEvent] = views.Add<FishingEventTutorialView>()
        };
    }

    public TutorialDialog TutorialDialog => _tutorialDialog;
    public TutorialPointer TutorialPointer => _tutorialPointer;

    public void Initialize(Game game, PopupManagerView popupManagerView, WorldMapView worldMapView, IslandsManagerView islandsManagerView, HUDView hudView)
    {
        (_tutorialManager, _gameState) = (game.TutorialManager, game.GameState);
        _tools = new GuideTools(_tutorialDialog, _tutorialPointer, popupManagerView, game.WorldMap, islandsManagerView, hudView);
        _tutorialManager.TutorialStartedEvent += OnTutorialStarted;
        _tutorialManager.TutorialStoppedEvent += OnTutorialEnded;
        _tutorialManager.TutorialFinishedEvent += OnTutorialEnded;
        popupManagerView.PopupShownEvent += OnPopupShown;
        _gameState.VisuallyLevelledUpEvent += OnLevelledUp;
        GameEvents.Subscribe<IslandRearrangedEvent>(OnIslandRearranged);
        game.StoryQuests.Reached += OnStoryReached;
        _storyQuests = game.StoryQuests;
        _unlockPanel.Closed += OnUnlockPanelClosed;
        _newIslandView.Initialize(worldMapView, popupManagerView, _tutorialPointer);
        if (!_tutorialManager.InitialTutorialFinished) _tutorialDialog.Prepare();
        if (_tutorialManager.ActiveTutorial is { } active) OnTutorialStarted(active);
    }

    public void OnQuitTutorialClicked() => _tools.PopupManagerView.PopupManager.RequestPopup(new GenericPopupRequest("tutorial_quit_confirm", false)
        .SetTexts(Localization.Key("quit_tutorial"), Localization.Key("tutorial_quit_confirm"))
        .SetGreenOkButton(() => _tutorialManager!.QuitTutorial())
        .SetRedCancelButton());

    protected override void OnUpdate()
    {
        bool canQuit = _tutorialManager?.ActiveTutorial is { CanQuit: true } && !_tutorialManager.InitialTutorialFinished && !_tools.WorldMap.IsVisible && !Panel.IsAnyShown
            && _tools.PopupManagerView.TopPopup is null or ShopPopup or BuildingPopup1;
        if (_quitButton.Active != canQuit) _quitButton.Active = canQuit;
    }

    protected override void OnDestroy()
    {
        if (_tutorialManager == null) return;
        _tutorialManager.TutorialStartedEvent -= OnTutorialStarted;
        _tutorialManager.TutorialStoppedEvent -= OnTutorialEnded;
        _tutorialManager.TutorialFinishedEvent -= OnTutorialEnded;
        _gameState.VisuallyLevelledUpEvent -= OnLevelledUp;
        _storyQuests.Reached -= OnStoryReached;
        GameEvents.Unsubscribe<IslandRearrangedEvent>(OnIslandRearranged);
    }

    /// <summary>What is pushed aside leaves the screen to the new one.</summary>
    void OnTutorialStarted(Tutorial tutorial)
    {
        foreach (TutorialView other in _views.Values) other.UpdateTutorialVisibility();
        if (_views.TryGetValue(tutorial.TutorialType, out TutorialView? view)) view.Initialize(tutorial, _tools);
        else Log.Warn($"There is no view to initialize for {tutorial.TutorialType}");
    }

    void OnTutorialEnded(Tutorial tutorial)
    {
        if (_views.TryGetValue(tutorial.TutorialType, out TutorialView? view)) view.Deinitialize();
    }

    /// <summary>The first look into the warehouse.</summary>
    void OnPopupShown(Popup popup)
    {
        if (popup is BuildingWarehousePopup && Const.xinshouyindao[1] == 0 && !Const.isVisting) _tutorialManager!.Introduce(TutorialType.CangKu, 1);
    }

    void OnIslandRearranged(IslandRearrangedEvent e)
    {
        if (Const.isVisting) return;
        IsometricIsland island = e.Island;
        int buildings = island.BuildingsOnIsland.Count;
        Introduce(island.IslandId == IslandId.Island01 && buildings == 5, TutorialType.Move, 0);
        Introduce(island.kVOCommercialBuildingsOnIsland == 5, TutorialType.ShangYe, 2);
        Introduce(island.kVOCommunityBuildingsOnIsland == 5, TutorialType.SheShi, 3);
        Introduce(buildings == 14, TutorialType.Watch, 4);
        Introduce(UserInfo.level == TianGongLuTutorial.Level && buildings >= TianGongLuTutorial.Buildings, TutorialType.TianGongLu, 5);
    }

    void Introduce(bool isTime, TutorialType type, int flag)
    {
        if (!isTime || Const.xinshouyindao[flag] != 0) return;
        if (type != TutorialType.TianGongLu) Builder.TilesHidden = false;
        _tutorialManager!.Introduce(type, flag);
    }

    /// <summary>Two tasks of the tale want something that the player hasn't done before.</summary>
    void OnStoryReached(int number, int? episode)
    {
        if (number == CurrencyConversionTutorial.Quest)
        {
            Builder.TilesHidden = false;
            _tutorialManager!.ForceTutorial(TutorialType.CurrencyConversion);
            Run(TeachTrade());
        }
        else if (number == TreasureChestTutorial.Quest) _tutorialManager!.ForceTutorial(TutorialType.TreasureChest);
    }

    /// <summary>The only shop may still wait for its ribbon.</summary>
    IEnumerator TeachTrade()
    {
        while (StoryQuests.Number == CurrencyConversionTutorial.Quest && !_tutorialManager!.IsTutorialFinished(TutorialType.CurrencyConversion))
        {
            yield return Wait.Seconds(1);
            if (_tutorialManager.ActiveTutorial == null) _tutorialManager.TryStartTutorial(TutorialType.CurrencyConversion);
        }
    }

    void OnLevelledUp(int level)
    {
        if (level == XiuLianTutorial.Level) Run(Announce(Gongnengjiesuo.Cultivation));
        else if (level == HaoYouTutorial.Level) Run(Announce(Gongnengjiesuo.Friends));
    }

    /// <summary>The new level may have brought an offer, too: that comes first.</summary>
    IEnumerator Announce(int feature)
    {
        while (Const.suijishijian) yield return null;
        _unlockPanel.Show(feature);
    }

    void OnUnlockPanelClosed(int feature)
    {
        if (feature == Gongnengjiesuo.Cultivation && Const.xinshouyindao[6] == 0) _tutorialManager!.Introduce(TutorialType.XiuLian, 6);
        else if (feature == Gongnengjiesuo.Friends) After(0.5f, IntroduceFriends);
    }

    void IntroduceFriends() => _tutorialManager!.Introduce(TutorialType.HaoYou, 7);
}
