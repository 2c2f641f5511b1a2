namespace Lanting;

/// <summary>
/// What stays over the own town while playing: counters, the player's level, the values of the island and the ways into every
/// window. Over the map only what belongs to the player stays: his level, his money, the people of all his islands together and the settings.
/// </summary>
public sealed class HUDView : TownDisplay
{
    const float SmallDisc = 64;

    /// <summary>Levels of the player that bring what every display has.</summary>
    const int WarehouseFrom = 1, ViewsFrom = 5, FoldFrom = 7;

    const HUDRegionType HiddenOverMap = HUDRegionType.All & ~(HUDRegionType.Level | HUDRegionType.CurrencyBars | HUDRegionType.PopulationBars | HUDRegionType.SettingsButton | HUDRegionType.FlyingStartDealButton);

    readonly Dictionary<string, SceneObject> _entries = [];
    readonly KaiGuan _upper, _lower, _side;
    readonly HUDArrivals _arrivals;
    readonly HUDLevelView _levelView;
    readonly BonusRings _rings;
    readonly HUDCurrencyBar _cashCurrencyBar, _goldCurrencyBar;
    readonly CraneCurrencyBarHUD _craneCurrencyBar;
    readonly HUDGameStateCityProgressBars _cityProgressBars;
    readonly JuQingAndRenWu _story;
    readonly NextIslandGoal _nextIsland;
    readonly HUDWarehouseButton _warehouseButton;
    readonly HUDShopButton _shopButton;
    readonly SceneObject _card;
    readonly SceneObject[] _addButtons;
    readonly HUDToggleButton _magnifyingGlassToggle, _upgradesToggle;

    /// <param name="counters">Lies above the popups: whoever buys something wants to see his money.</param>
    public HUDView(SceneObject display, SceneObject counters, StoryTask storyTask, StoryReward storyReward) : base(display, HiddenOverMap)
    {
        _arrivals = display.Add(new HUDArrivals());
        SceneObject profile = Ui.Box(display, "Profile", Place.TopLeft(290, 100, 12, 5));
        _levelView = profile.Add(new HUDLevelView(profile, OnProfileClicked));
        Region(HUDRegionType.Level, profile.Add(new HUDRegionCurrencyElement(_levelView)));

        SceneObject rings = Ui.Box(display, "Rings", Place.TopLeft(180, 64, 304, 58));
        _rings = rings.Add(new BonusRings(rings));
        Region(HUDRegionType.Quests, _rings);

        // One row, its money on the upper canvas.
        SceneObject cash = Counter(counters, "Cash", 324, 174), gold = Counter(counters, "Gold", 520, 124), cranes = Counter(counters, "Cranes", 666, 90);
        _cashCurrencyBar = cash.Add(new HUDCurrencyBar(cash, CurrencyType.Cash));
        _goldCurrencyBar = gold.Add(new HUDCurrencyBar(gold, CurrencyType.Gold));
        _craneCurrencyBar = cranes.Add(new CraneCurrencyBarHUD(cranes));
        _addButtons = [AddButton(cash, OnAddCashClicked), AddButton(gold, OnAddGoldClicked)];
        Region(HUDRegionType.CurrencyBars, cash.Add(new HUDRegionCurrencyElement(_cashCurrencyBar)), gold.Add(new HUDRegionCurrencyElement(_goldCurrencyBar)),
            cranes.Add(new HUDRegionCurrencyElement(_craneCurrencyBar)));

        SceneObject happiness = Counter(display, "Happiness", 780, 98), people = Counter(display, "People", 902, 140), jobs = Counter(display, "Jobs", 1066, 126);
        HUDProgressBar happinessBar = happiness.Add(new HUDProgressBar(happiness, "icon/smile", " gold", "hud.happiness"));
        HUDProgressBar populationBar = people.Add(new HUDProgressBar(people, "icon/people", "")), jobsBar = jobs.Add(new HUDProgressBar(jobs, "icon/jobs", " blue"));
        SceneObject together = Ui.Image(display, "AllIslands", Place.Top(150, 28, 51, 291), "ui/pill").Owner;
        GameText.Create(together, "Words", Place.Fill(12, 0, 12, 3), "hud.all_islands", 15, Palette.PaperLight).TextField.Fit = TextFit.Shrink;
        _cityProgressBars = display.Add(new HUDGameStateCityProgressBars(happinessBar, populationBar, jobsBar, together));
        Region(HUDRegionType.PopulationBars, happinessBar, populationBar, jobsBar);

        SceneObject column = Ui.Box(display, "Upper", Place.TopRight(66, 230, 8, 78));
        column.Add(new Column { Spacing = 12, ChildAlign = Align.Top });
        _magnifyingGlassToggle = HUDDisc.Toggle(HUDDisc.Create(column, "MagnifyingGlass", SmallDisc, "menu/glass", "hud.glass", OnMagnifyingGlassClicked));
        _upgradesToggle = HUDDisc.Toggle(HUDDisc.Create(column, "Levels", SmallDisc, "menu/levels", "hud.levels", OnShowUpgradesClicked));
        _arrivals.Await(Region(HUDRegionType.MagnifyingGlassButton, _magnifyingGlassToggle), ViewsFrom, _magnifyingGlassToggle.Owner);
        _arrivals.Await(Region(HUDRegionType.UpgradesButton, _upgradesToggle), ViewsFrom, _upgradesToggle.Owner);
        _entries["MagnifyingGlass"] = _magnifyingGlassToggle.Owner;
        _entries["Levels"] = _upgradesToggle.Owner;

        SceneObject market = Ui.Box(display, "Market", Place.TopRight(66, 280, 8, 290));
        market.Add(new Column { Spacing = 14, ChildAlign = Align.Top });
        SceneObject row = Ui.Box(display, "Lower", Place.BottomRight(760, 112, 14, 18));
        row.Add(new Row { Spacing = 14, ChildAlign = Align.BottomRight });
        (_upper, _lower) = (new KaiGuan(market, "FoldUpper", 40, "menu/up", "menu/down"), new KaiGuan(row, "FoldLower", 72, "menu/next", "menu/back"));
        _arrivals.Await(Region(HUDRegionType.UpgradesButton, _upper, new HUDTidyButton(column, _upper, _lower)), FoldFrom, null);
        _arrivals.Await(Region(HUDRegionType.WarehouseButton, _lower), FoldFrom, null);
        Add(HUDGroup.Market, market, SmallDisc);
        HUDDrawer events = market.Add(new HUDDrawer(market, "Events", "menu/gift", "hud.events"));
        _upper.Add(Region(HUDRegionType.CardButton, events), events.Disc);
        Add(HUDGroup.Events, events.Board, SmallDisc);

        SceneObject offers = Ui.Box(display, "Offers", Place.TopRight(320, 84, 86, 66));
        offers.Add(new Row { Spacing = 14, ChildAlign = Align.TopRight });
        Add(HUDGroup.Offers, offers, 58);

        // The story goes on while its card is away.
        SceneObject story = Ui.Box(display, "Story", Place.TopLeft(320, 90, 10, 112)), side = _card = Ui.Box(story, "TaleCard", Place.Center(270, 90));
        story.Add(new Row { Spacing = 6, ChildAlign = Align.Left });
        _side = new KaiGuan(story, "FoldSide", 90, "menu/back", "menu/next") { HasMore = () => _story!.HasReward || _nextIsland!.IsReady };
        _arrivals.Await(Region(HUDRegionType.Quests, _side), FoldFrom, null);
        _story = story.Add(new JuQingAndRenWu(side, storyTask, storyReward, display.Add(new ChapterRibbon(display))));
        _nextIsland = story.Add(new NextIslandGoal(side));
        _side.Add(Region(HUDRegionType.Quests, _story, _nextIsland), side);

        SceneObject journey = Ui.Box(display, "Journey", Place.TopLeft(66, 240, 14, 212));
        journey.Add(new Column { Spacing = 14, ChildAlign = Align.Top });
        Add(HUDGroup.Journey, journey, SmallDisc);

        Add(HUDGroup.Town, row, 72);
        _warehouseButton = new HUDWarehouseButton(row);
        _lower.Owner.MoveToFront();
        SceneObject roads = HUDDisc.Create(row, "Roads", 72, "menu/road", "hud.roads", OnRoadsClicked).Owner;
        RoadsButtonMaskTransform = roads.Rect;
        _entries["Warehouse"] = _warehouseButton.MaskTransform.Owner;
        _entries["Roads"] = roads;
        _shopButton = new HUDShopButton(row);
        Region(HUDRegionType.ShopButton, _shopButton);
        SceneObject warehouse = _warehouseButton.MaskTransform.Owner;
        HUDRegion storing = Region(HUDRegionType.WarehouseButton, warehouse.Add(new HUDRegionCurrencyElement(_warehouseButton)));
        _arrivals.Await(storing, WarehouseFrom, warehouse);
        _lower.Add(storing, warehouse);
        Region(HUDRegionType.RoadsButton, roads.Add(new HUDRegionElement()));

        SceneObject corner = Ui.Box(display, "Neighbours", Place.BottomLeft(460, 84, 14, 22));
        corner.Add(new Row { Spacing = 14, ChildAlign = Align.BottomLeft });
        Add(HUDGroup.Map, corner, 84);
        Add(HUDGroup.Neighbours, corner, SmallDisc);

        // Where a friend's map has them; on the left they would cover the name of the first island.
        SceneObject overMap = Ui.Box(display, "OverMap", Place.BottomRight(240, 84, 14, 22));
        overMap.Add(new Row { Spacing = 14, ChildAlign = Align.BottomRight });
        Add(HUDGroup.OverMap, overMap, 84);

        SceneObject ticker = Ui.Box(display, "Ticker", Place.BottomLeft(440, 38, 12, 118));
        ticker.Add(new BoBao(ticker));
        Region(HUDRegionType.BottomLeft, ticker.Add(new HUDRegionElement()));
    }

    /// <summary>What a guide points at, taken out of the fold that may hide it. None while its feature is absent.</summary>
    public RectTransform? Reveal(string entry)
    {
        if (!_entries.TryGetValue(entry, out SceneObject? disc)) return null;
        _upper.Reveal(disc);
        _lower.Reveal(disc);
        _side.Reveal(disc);
        _arrivals.Bring(disc);
        return disc.Rect;
    }

    public HUDWarehouseButton WarehouseButton => _warehouseButton;
    public HUDShopButton ShopButton => _shopButton;
    public RectTransform RoadsButtonMaskTransform { get; }

    public void Initialize(Game game)
    {
        _warehouseButton.Initialize(game.PopupManager, game.BuildingWarehouseManager);
        _shopButton.Initialize(game.GameState, game.PopupManager, game.BuildingsManager, game.TreasureChestManager, game.Properties);
        _goldCurrencyBar.Initialize(game.GameState);
        _cashCurrencyBar.Initialize(game.GameState);
        _craneCurrencyBar.Initialize(game.CraneManager);
        _levelView.Initialize(game.GameState, game.PopupManager);
        _cityProgressBars.Initialize(game);
        _story.Initialize(game);
        _nextIsland.Initialize(game);
        _rings.Initialize(game);
        foreach (SceneObject disc in _entries.Values) disc.Get<IHUDButton>()?.Initialize(game);
        _arrivals.Initialize(game);
        _upper.Initialize();
        _lower.Initialize();
        _side.Initialize();
        Follow(game);
        Builder.TilesHiddenChangedEvent += OnTilesHiddenChanged;
        UpgradableBuilding.ToggleLevelIconEvent += OnLevelIconsToggled;
        OnTilesHiddenChanged(Builder.TilesHidden);
        OnLevelIconsToggled(UpgradableBuilding.LevelIconsActive);
    }

    protected override void OnUpdate()
    {
        // Without a card its arrow moves up, instead of standing beside a gap.
        _card.Active = _story.HasCard || _nextIsland.HasCard;
        // In front of an open window the way into the shop would only lead behind it.
        bool isCovered = IsWired && (PopupManager.IsShowingPopup || Panel.IsAnyShading);
        if (!IsWired || _addButtons[0].Active != isCovered) return;
        foreach (SceneObject button in _addButtons)
        {
            button.Active = !isCovered;
            button.Parent!.Find("Counter/Number")!.Rect.Set(Place.Fill(30, 0, button.Active ? 36 : 14, 3));
        }
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        Builder.TilesHiddenChangedEvent -= OnTilesHiddenChanged;
        UpgradableBuilding.ToggleLevelIconEvent -= OnLevelIconsToggled;
    }

    /// <summary>The buttons of a group whose features are there.</summary>
    void Add(HUDGroup group, SceneObject box, float size)
    {
        foreach (HUDEntry entry in HUDEntry.All)
        {
            if (entry.Group != group || entry.Create is not { } create) continue;
            Button disc = HUDDisc.Create(box, entry.Name, size, "menu/" + entry.Picture, entry.Word, () => { });
            HUDRegionElement element = create(disc);
            if (disc.Owner.Get<HUDRegionElement>() == null) disc.Owner.Add(element);
            HUDRegion region = Region(entry.Region, element);
            if (entry.From > 0) _arrivals.Await(region, entry.From, disc.Owner);
            if (entry.Folds) (group is HUDGroup.Town or HUDGroup.Neighbours ? _lower : _upper).Add(region, disc.Owner);
            else if (entry.Region == HUDRegionType.Quests) _side.Add(region, disc.Owner);
            _entries[entry.Name] = disc.Owner;
        }
    }

    static SceneObject AddButton(SceneObject counter, Action clicked)
    {
        SceneObject button = Ui.IconButton(counter, "Add", Place.Right(32, 32, 4, 1), "ui/plus", clicked).Owner;
        button.Active = false;
        return button;
    }

    void OnAddCashClicked() => OpenShop(ShopMenuTabs.Cash);
    void OnAddGoldClicked() => OpenShop(ShopMenuTabs.Gold);

    void OpenShop(ShopMenuTabs tab) => PopupManager.RequestPopup(ShopPopupRequest.ForMoney(tab));

    /// <summary>The portrait leads to the player's own page.</summary>
    void OnProfileClicked()
    {
        if (!Const.dianjitouxiang) PopupManager.RequestPopup(new FriendsPopupRequest(FriendsPopup.Info));
    }

    void OnRoadsClicked() => PopupManager.RequestPopup(new RoadSelectionPopupRequest());

    void OnMagnifyingGlassClicked()
    {
        Builder.TilesHidden = !Builder.TilesHidden;
        AudioManager.Play(Clip.ToggleClick);
    }

    void OnShowUpgradesClicked()
    {
        UpgradableBuilding.ToggleLevelIcons(!UpgradableBuilding.LevelIconsActive);
        AudioManager.Play(Clip.ToggleClick);
    }

    void OnTilesHiddenChanged(bool hidden) => _magnifyingGlassToggle.SetActive(hidden);

    void OnLevelIconsToggled(bool active) => _upgradesToggle.SetActive(active);

    protected override void OnIslandLoaded(IsometricIsland island)
    {
        base.OnIslandLoaded(island);
        _cityProgressBars.Initialize(island.IslandState);
    }
}
