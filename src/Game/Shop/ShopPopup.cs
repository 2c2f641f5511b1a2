namespace Lanting;

/// <summary>What a tab of the shop shows. Packs on sale take the place of the usual ones.</summary>
public enum ShopType
{
    Shop_gold, Shop_goldSale, Shop_cash, Shop_cashSale, Shop_residential, Shop_commercial, Shop_community, Shop_decorations,
    Shop_chests, Shop_landmarks, Custom_list, Shop_moling, Shop_yueka, Shop_shipin
}

/// <summary>
/// The shop of the town has two halves with a door between them: what is built, by sort and ground, and the treasures that a
/// shopkeeper and his parrot sell out of the savings box. Over the map there is only the second.
/// </summary>
public sealed class ShopPopup : IAPPopup
{
    sealed record Tab(ShopType Type, string Caption, string Icon, bool IsTreasure);

    public static readonly Template Template = Ui.View("ShopPopup", Place.Fill(), box => new ShopPopup(box));

    /// <summary>The strip over the list, and the list itself.</summary>
    public const float HeaderHeight = 52, ListHeight = 2 * BuildingShopItem.Height + 10;

    const float SecondsBeforePainting = 2;
    const int LevelOfRegulars = 7;
    const float Width = 1150, Height = 616, Side = 37, HeaderTop = 94, TabsWidth = Width - 2 * Side, WidestTab = 174, TabGap = 4, DoorWidth = 178;

    /// <summary>In the order of <see cref="ShopMenuTabs"/>.</summary>
    static readonly Tab[] Tabs =
    [
        new(ShopType.Shop_gold, "gold_capital", "currency/Gold Medium", true),
        new(ShopType.Shop_cash, "iap.tab.cash", "currency/Cash Medium", true),
        new(ShopType.Shop_chests, "shop.chests", "sign/GoldChest", true),
        new(ShopType.Shop_residential, "residential", "icon/house", false),
        new(ShopType.Shop_commercial, "shop_commercial", "icon/jobs", false),
        new(ShopType.Shop_community, "shop_community", "icon/smile", false),
        new(ShopType.Shop_decorations, "shop_decorations", "icon/flower", false),
        new(ShopType.Shop_landmarks, "shop.landmarks", "icon/trophy", false),
        new(ShopType.Shop_moling, "build", "icon/build", true),
        new(ShopType.Shop_yueka, "shop.cards", "icon/scroll", true),
        new(ShopType.Shop_shipin, "shop.packs", "icon/gift", true)
    ];

    readonly PopupFrame _frame;
    readonly TabView _tabView;
    readonly ScrollView _scrollRect;
    readonly ShopGroundBar _grounds;
    readonly ShopBuildingList _buildings;
    readonly ShopTreasures _treasures;
    readonly ShopKeeper _keeper;
    readonly LocalizedText _islandName, _silverKeysText, _goldKeysText, _doorCaption;
    readonly SceneObject _bar, _keyCurrencies, _savings, _chestsBadge, _doorBadge, _goldSaleIcon, _cashSaleIcon;
    readonly Image _doorIcon;
    readonly Button _door;
    readonly DateTimeTimerView _saleTimer;
    readonly (ShopMenuTabs Tab, NewBuildingsBadge Badge, SceneObject Tale)[] _newBuildings;
    IAPStore _store = null!;
    ShopType _currentCategory;
    bool _sellsTreasures;
    ShopMenuTabs _lastBuildingTab = ShopMenuTabs.Residential, _lastTreasureTab = ShopMenuTabs.Gold;
    Vector2 _leftAt;

    ShopPopup(SceneObject box) : base(box, Place.Center(Width, Height, 0, -40))
    {
        _frame = new PopupFrame(View, OnCloseClicked);
        _tabView = Pieces.Tabs(View, "Tabs", Place.TopStrip(48, 42, Side, Side), WidestTab, [.. Tabs.Select(tab => Localization.Key(tab.Caption))]);
        for (int i = 0; i < Tabs.Length; i++) _tabView[i].Icon = Tabs[i].Icon;
        _newBuildings = [.. new[] { ShopMenuTabs.Residential, ShopMenuTabs.Commercial, ShopMenuTabs.Community, ShopMenuTabs.Landmarks }.Select(tab => (tab, Badge(tab), Tale(tab)))];
        _chestsBadge = Pieces.Passive(Ui.Image(_tabView[(int)ShopMenuTabs.Chests].Owner, "Openable", Place.TopRight(24, 24, 2, -5), "ui/badge")).Owner;
        _goldSaleIcon = Sale(ShopMenuTabs.Gold);
        _cashSaleIcon = Sale(ShopMenuTabs.Cash);

        _door = Ui.IconButton(View, "OtherHalf", Place.TopRight(DoorWidth, 50, Side, 38), "ui/button red", OnDoorClicked);
        _doorIcon = Pieces.Passive(Ui.Image(_door.Owner, "Icon", Place.Left(32, 32, 14, 3)));
        _doorCaption = GameText.Caption(_door, 19);
        _doorCaption.TextField.Rect.Set(Place.Fill(50, 2, 14, 8));
        _doorBadge = Pieces.Passive(Ui.Image(_door.Owner, "Openable", Place.TopRight(24, 24, 2, -5), "ui/badge")).Owner;

        SceneObject body = Ui.Box(View, "Body", Place.Fill(Side, HeaderTop, Side, 30));
        SceneObject island = Ui.Box(body, "Island", Place.TopLeft(440, HeaderHeight));
        Pieces.Passive(Ui.Image(island, "Icon", Place.Left(34, 34, 4), "icon/map"));
        _islandName = GameText.Create(island, "Name", Place.Fill(46), 20, Palette.Ink, Align.Left);
        _islandName.TextField.Typeface = Typeface.Title;
        SceneObject bar = Ui.Box(body, "Grounds", Place.TopRight(600, HeaderHeight));
        _grounds = bar.Add(new ShopGroundBar(bar, OnGroundChanged));
        LocalizedText timer = Pieces.Counter(body, "Sale", Place.TopRight(150, 38, 0, 6), "icon/clock");
        _saleTimer = timer.Owner.Parent!.Add(new DateTimeTimerView(timer));

        _keyCurrencies = Ui.Box(body, "KeyCurrencies", Place.TopRight(250, 38, 0, 6));
        _silverKeysText = Pieces.Counter(_keyCurrencies, "SilverKeys", Place.Left(104, 38, 14), "currency/SilverKey Medium");
        _goldKeysText = Pieces.Counter(_keyCurrencies, "GoldKeys", Place.Right(104, 38), "currency/GoldKey Medium");

        _savings = SavingsBox.Counter(body, Place.TopRight(104, 38, 0, 6));

        SceneObject list = Ui.Box(body, "ScrollView", Place.TopStrip(ListHeight, HeaderHeight));
        list.Add<GraphicRaycastTarget>();
        _buildings = new ShopBuildingList(list, _grounds);
        _treasures = new ShopTreasures(list);
        _bar = Ui.Box(View, "Bar", Place.Bottom(260, 8, 14));
        Scrollbar handle = _bar.Add(new Scrollbar { Direction = BarDirection.LeftToRight, Handle = Ui.Image(_bar, "Handle", Place.Fill(), "ui/scroll").Rect });
        _scrollRect = list.Add(new DynamicScrollRect { Content = _buildings.Content, Horizontal = true, Vertical = false, HorizontalBar = handle });
        _keeper = body.Add(new ShopKeeper(body, () => Game.VideoAds1Manager.WatchVideoForKeys()));
    }

    /// <summary>A tab is shown now.</summary>
    public event Action<ShopMenuTabs>? TabChangedEvent;

    public ShopMenuTabs LastOpenedTab { get; private set; }
    public Transform? FirstShopItemTransform => _buildings.FirstItem;

    public override string AnalyticsScreenName => "shop_" + _currentCategory;
    protected override bool IsLively => true;

    public override void Initialize(Game game)
    {
        base.Initialize(game);
        _store = game.GameServer.IAPStore;
        _buildings.Initialize(Game);
        _tabView.TabIndexChangedEvent += OnTabIndexChanged;
        Run(PaintAhead());
    }

    public override void Initialize(PurchaseHandler purchaseHandler)
    {
        base.Initialize(purchaseHandler);
        _treasures.Initialize(Game, _store, purchaseHandler);
    }

    public override void Open(PopupRequest request)
    {
        base.Open(request);
        Game.GameState.BalanceChangedEvent += OnBalanceChanged;
        Game.TreasureChestManager.ChestOpenableChangedEvent += ShowChestBadge;
        ShowKeys();
        ShopMenuTabs tab = ChooseTab();
        Enter(Tabs[(int)tab].IsTreasure);
        _islandName.LocalizedString = Const.curLandId.IsValid() ? Localization.Key($"island.{(int)Const.curLandId + 1:00}.name") : null;
        _grounds.Arrive();
        bool staysPut = tab == LastOpenedTab && UserInfo.level >= LevelOfRegulars;
        if (_tabView.ActiveTabIndex == (int)tab) Show(tab);
        else _tabView.SetActiveTab((int)tab);
        // Who builds a street finds the card where he left it.
        if (staysPut && _buildings.News == null) _scrollRect.NormalizedPosition = _leftAt;
        _scrollRect.Horizontal = UserInfo.level > 1 || GameInfo.IsTutorialHide != 1;
    }

    public override void Close(bool instant)
    {
        _leftAt = _scrollRect.NormalizedPosition;
        _keeper.Leave();
        base.Close(instant);
    }

    /// <summary>To a tab of the other half the way leads through the door.</summary>
    public Transform GetTutorialTabTarget(ShopMenuTabs tab) => _tabView[(int)tab].IsVisible ? _tabView[(int)tab].Transform : _door.Transform;

    public IReadOnlyList<ShopItem> GetShopItemViews(ShopType category) => _treasures[category];

    /// <summary>0 is the start of the list.</summary>
    public void SetScrollPosition(float position) => _scrollRect.NormalizedPosition = _scrollRect.NormalizedPosition with { X = position };

    public void SetScrollingEnabled(bool enabled) => _scrollRect.Horizontal = enabled;

    protected override void OnLateUpdate()
    {
        _bar.Active = _scrollRect.Horizontal && _scrollRect.Content.Size.X > _scrollRect.Rect.Size.X;
        if (_buildings.LookAt(_scrollRect.Rect.Size.X)) ShowNumbers();
    }

    protected override void Closed()
    {
        _buildings.Clear();
        _treasures.Hide();
        base.Closed();
    }

    protected override void LetGo()
    {
        base.LetGo();
        Game.GameState.BalanceChangedEvent -= OnBalanceChanged;
        Game.TreasureChestManager.ChestOpenableChangedEvent -= ShowChestBadge;
    }

    /// <summary>A little after the town has appeared, when its own pictures are done.</summary>
    IEnumerator PaintAhead()
    {
        yield return Wait.Until(() => IsometricIsland.Current != null && !CinematicEffect.Instance.IsShowing);
        yield return Wait.Seconds(SecondsBeforePainting);
        yield return Pictures.Load(ScenePictures.Shop);
        _grounds.Arrive();
        foreach (ShopType category in new[] { ShopType.Shop_residential, ShopType.Shop_commercial, ShopType.Shop_community, ShopType.Shop_landmarks })
            yield return _buildings.PaintAhead(category);
        yield return Pictures.PaintAhead(ScenePictures.Wares);
    }

    void OnBalanceChanged(Currencies old, Currencies balance, FlyingCurrenciesData flying)
    {
        ShowKeys();
        // The keeper gives keys away on this page: they may be enough for a chest now.
        foreach (RegularChestShopItem chest in _treasures[ShopType.Shop_chests].OfType<RegularChestShopItem>()) chest.ShowWhetherAffordable();
    }

    /// <summary>Cash, gold and cranes stand on the display, which stays in sight; keys don't.</summary>
    void ShowKeys()
    {
        Currencies balance = Game.GameState.Balance;
        _silverKeysText.LocalizedString = Localization.Integer(balance.GetValue(GameState.SilverKeyCurrency));
        _goldKeysText.LocalizedString = Localization.Integer(balance.GetValue(GameState.GoldKeyCurrency));
    }

    void ShowChestBadge()
    {
        _chestsBadge.Active = Game.TreasureChestManager.HasOpenableChest;
        _doorBadge.Active = Game.TreasureChestManager.HasFreeChest && !_sellsTreasures;
    }

    /// <summary>Only the tabs of one half are there, and the door to the other. Without an island there is nowhere to build.</summary>
    void Enter(bool treasures)
    {
        _sellsTreasures = treasures;
        if (treasures) Pictures.Load(ScenePictures.Wares);
        for (int i = 0; i < Tabs.Length; i++) _tabView[i].IsVisible = Tabs[i].IsTreasure == treasures && IsOffered((ShopMenuTabs)i);
        int count = Enumerable.Range(0, Tabs.Length).Count(i => _tabView[i].IsVisible);
        (_goldSaleIcon.Active, _cashSaleIcon.Active) = (Game.SaleManager.HasGoldSale, Game.SaleManager.HasCashSale);
        _tabView.SetTabWidth(MathF.Min(WidestTab, (TabsWidth - DoorWidth) / count - TabGap));
        _door.Owner.Active = !Game.WorldMap.IsVisible;
        _doorIcon.Sprite = Pictures.Get(treasures ? "icon/build" : "sign/GoldChest");
        _doorCaption.LocalizedString = Localization.Key(treasures ? "build" : "treasures");
        ShowChestBadge();
    }

    void OnDoorClicked()
    {
        AudioManager.Play(Clip.ButtonClick);
        Enter(!_sellsTreasures);
        if (_sellsTreasures && Game.TreasureChestManager.HasFreeChest) _lastTreasureTab = ShopMenuTabs.Chests;
        _tabView.SetActiveTab((int)(_sellsTreasures ? _lastTreasureTab : _lastBuildingTab));
    }

    bool IsOffered(ShopMenuTabs tab) => tab != ShopMenuTabs.moling && (Tabs[(int)tab].IsTreasure || !Game.WorldMap.IsVisible);

    /// <summary>Money is shown to those who asked for it, a shelf to whom it was named. Everybody else comes to build, and finds the shelf that he left.</summary>
    ShopMenuTabs ChooseTab()
    {
        ShopPopupRequest request = GetRequest<ShopPopupRequest>();
        ShopMenuTabs tab = request.Tab is { } wanted && (request.IsForMoney || !Tabs[(int)wanted].IsTreasure) ? wanted : _lastBuildingTab;
        return IsOffered(tab) ? tab : ShopMenuTabs.Gold;
    }

    /// <summary>Where there is what the tale asks for.</summary>
    ShopMenuTabs? ShelfOfTale() => Game.StoryQuests.Current is { } task && IsometricIsland.Current is { IslandId: StoryQuests.Island } island && StoryQuests.Progress(task, island) < task.Target
        ? StoryWay.Shelf(task, island.IslandState) : null;

    void OnTabIndexChanged(int? oldTab, int newTab)
    {
        Show((ShopMenuTabs)newTab);
        PushScreenView(AnalyticsScreenName);
    }

    void OnGroundChanged()
    {
        _buildings.Show(_currentCategory);
        GoToNews();
    }

    void Show(ShopMenuTabs tab)
    {
        SaleManager sales = Game.SaleManager;
        _currentCategory = Tabs[(int)tab].Type switch
        {
            ShopType.Shop_gold when sales.HasGoldSale => ShopType.Shop_goldSale,
            ShopType.Shop_cash when sales.HasCashSale => ShopType.Shop_cashSale,
            ShopType type => type
        };
        bool isAtCounter = Tabs[(int)tab].IsTreasure, isForBuildings = !isAtCounter && !(tab == ShopMenuTabs.Landmarks && Game.Properties.FeatureFlagProperties.LandmarkIAPsEnabled);
        if (isAtCounter) _lastTreasureTab = tab;
        else _lastBuildingTab = tab;
        _frame.Title = Localization.Key(isAtCounter ? "treasures" : "build");
        _grounds.Owner.Active = isForBuildings && !Game.WorldMap.IsVisible;
        _islandName.Owner.Parent!.Active = !isAtCounter;
        _keeper.IsAtCounter = isAtCounter;
        _keyCurrencies.Active = tab == ShopMenuTabs.Chests;
        _savings.Active = !isForBuildings && SavingsBox.IsThere;
        _savings.Rect.Set(Place.TopRight(104, 38, tab == ShopMenuTabs.Chests ? 262 : _currentCategory is ShopType.Shop_goldSale or ShopType.Shop_cashSale ? 176 : 0, 6));
        _scrollRect.Rect.Set(Place.TopStrip(ListHeight, HeaderHeight, isAtCounter ? ShopKeeper.CounterWidth + 10 : 0));
        if (_currentCategory is ShopType.Shop_goldSale or ShopType.Shop_cashSale) _saleTimer.StartTimer(sales.CurrentSale!.Expiration);
        else _saleTimer.StopTimer();

        if (isForBuildings) _treasures.Hide();
        else _buildings.Clear();
        if (isForBuildings) _buildings.Show(_currentCategory);
        ShowNumbers();
        ShopMenuTabs? shelfOfTale = ShelfOfTale();
        foreach (var (sort, _, tale) in _newBuildings) tale.Active = sort == shelfOfTale && sort != tab;
        _scrollRect.Content = isForBuildings ? _buildings.Content : _treasures.Show(_currentCategory);
        _scrollRect.NormalizedPosition = Vector2.Zero;
        if (isForBuildings) GoToNews();
        LastOpenedTab = tab;
        TabChangedEvent?.Invoke(tab);
    }

    /// <summary>
    /// Whoever clicks on a number wants to see what it counts, but also what he can buy before it: the list goes no farther than it must.
    /// A newcomer's is short and begins at its start.
    /// </summary>
    void GoToNews()
    {
        if (UserInfo.level < LevelOfRegulars || _buildings.News is not { } news) return;
        LayoutGroup.RebuildNow(_buildings.Content.Owner);
        float width = _scrollRect.Rect.Size.X, way = Math.Min(news.First, news.Last + BuildingShopItem.Width - width);
        SetScrollPosition(Math.Clamp(way / Math.Max(1, _buildings.Content.Size.X - width), 0, 1));
    }

    void ShowNumbers()
    {
        foreach (var (sort, badge, _) in _newBuildings) badge.UpdateNewBuildingsBadge(ShopBuildingList.KindsOf(Tabs[(int)sort].Type, Game.Properties), Game.BuildingsManager);
        _grounds.ShowNews(ShopBuildingList.KindsOf(_currentCategory, Game.Properties), Game.BuildingsManager);
    }

    /// <summary>Over the picture: the number hangs at the other end.</summary>
    SceneObject Tale(ShopMenuTabs tab) => Pieces.Passive(Ui.Image(_tabView[(int)tab].Owner, "Tale", Place.TopLeft(24, 24, 8, -5), "ui/badge")).Owner;

    NewBuildingsBadge Badge(ShopMenuTabs tab)
    {
        LocalizedText number = Pieces.Badge(_tabView[(int)tab].Owner, "New", Place.TopRight(30, 25, -8, -9));
        return new NewBuildingsBadge(number.Owner.Parent!, number);
    }

    SceneObject Sale(ShopMenuTabs tab) => Pieces.Passive(Ui.Image(_tabView[(int)tab].Owner, "Sale", Place.TopRight(30, 30, 0, -8), "icon/star")).Owner;
}
