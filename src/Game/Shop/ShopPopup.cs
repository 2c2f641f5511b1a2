namespace Lanting;

/// <summary>What a tab of the shop shows. Packs on sale take the place of the usual ones.</summary>
public enum ShopType
{
    Shop_gold, Shop_goldSale, Shop_cash, Shop_cashSale, Shop_residential, Shop_commercial, Shop_community, Shop_decorations,
    Shop_chests, Shop_landmarks, Custom_list, Shop_moling, Shop_yueka, Shop_shipin
}

/// <summary>
/// The shop of the town. Buildings stand on their tabs by sort and ground; behind the other tabs a shopkeeper and his parrot sell
/// what is paid for with money.
/// </summary>
public sealed class ShopPopup : IAPPopup
{
    sealed record Tab(ShopType Type, string Caption, string Icon, bool SellsForMoney);

    public static readonly Template Template = Ui.View("ShopPopup", Place.Fill(), box => new ShopPopup(box));

    /// <summary>The strip over the list, and the list itself.</summary>
    public const float HeaderHeight = 52, ListHeight = 2 * BuildingShopItem.Height + 10;

    const float SecondsBeforePainting = 2;
    const int LevelOfRegulars = 7;
    const float Width = 1150, Height = 616, Side = 37, HeaderTop = 94, TabsWidth = Width - 2 * Side, WidestTab = 174, TabGap = 4;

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

    static readonly ShopMenuTabs[] DisableOnWorldMapTabs = [ShopMenuTabs.Residential, ShopMenuTabs.Commercial, ShopMenuTabs.Community, ShopMenuTabs.Decorations];

    readonly PopupFrame _frame;
    readonly TabView _tabView;
    readonly ScrollView _scrollRect;
    readonly ShopGroundBar _grounds;
    readonly ShopBuildingList _buildings;
    readonly ShopTreasures _treasures;
    readonly ShopKeeper _keeper;
    readonly LocalizedText _islandName, _silverKeysText, _goldKeysText, _payment;
    readonly SceneObject _bar, _keyCurrencies, _chestsBadge, _goldSaleIcon, _cashSaleIcon;
    readonly DateTimeTimerView _saleTimer;
    readonly NewBuildingsBadge _residentialBuildingsBadge, _commercialBuildingsBadge, _communityBuildingsBadge;
    Game _game = null!;
    IAPStore _store = null!;
    ShopType _currentCategory;
    bool _hasOpenedOnBuildings;
    Vector2 _leftAt;

    ShopPopup(SceneObject box) : base(box, Place.Center(Width, Height, 0, -40))
    {
        _frame = new PopupFrame(View, OnCloseClicked);
        _tabView = Pieces.Tabs(View, "Tabs", Place.TopStrip(48, 42, Side, Side), WidestTab, [.. Tabs.Select(tab => Localization.Key(tab.Caption))]);
        for (int i = 0; i < Tabs.Length; i++) _tabView[i].Icon = Tabs[i].Icon;
        _residentialBuildingsBadge = Badge(ShopMenuTabs.Residential);
        _commercialBuildingsBadge = Badge(ShopMenuTabs.Commercial);
        _communityBuildingsBadge = Badge(ShopMenuTabs.Community);
        _chestsBadge = Pieces.Passive(Ui.Image(_tabView[(int)ShopMenuTabs.Chests].Owner, "Openable", Place.TopRight(24, 24, 2, -5), "ui/badge")).Owner;
        _goldSaleIcon = Sale(ShopMenuTabs.Gold);
        _cashSaleIcon = Sale(ShopMenuTabs.Cash);

        SceneObject body = Ui.Box(View, "Body", Place.Fill(Side, HeaderTop, Side, 30));
        SceneObject island = Ui.Box(body, "Island", Place.TopLeft(440, HeaderHeight));
        Pieces.Passive(Ui.Image(island, "Icon", Place.Left(34, 34, 4), "icon/map"));
        _islandName = GameText.Create(island, "Name", Place.Fill(46), 20, Palette.Ink, Align.Left);
        _islandName.TextField.Typeface = Typeface.Title;
        SceneObject bar = Ui.Box(body, "Grounds", Place.TopRight(600, HeaderHeight));
        _grounds = bar.Add(new ShopGroundBar(bar, () => _buildings!.Show(_currentCategory)));
        LocalizedText timer = Pieces.Counter(body, "Sale", Place.TopRight(150, 38, 0, 6), "icon/clock");
        _saleTimer = timer.Owner.Parent!.Add(new DateTimeTimerView(timer));

        _keyCurrencies = Ui.Box(body, "KeyCurrencies", Place.TopRight(250, 38, 0, 6));
        _silverKeysText = Pieces.Counter(_keyCurrencies, "SilverKeys", Place.Left(104, 38, 14), "currency/SilverKey Medium");
        _goldKeysText = Pieces.Counter(_keyCurrencies, "GoldKeys", Place.Right(104, 38), "currency/GoldKey Medium");

        _payment = GameText.Create(body, "Payment", Place.TopRight(330, HeaderHeight - 8), "gift.payment", 15, Palette.InkSoft, Align.Right);

        SceneObject list = Ui.Box(body, "ScrollView", Place.TopStrip(ListHeight, HeaderHeight));
        list.Add<GraphicRaycastTarget>();
        _buildings = new ShopBuildingList(list, _grounds);
        _treasures = new ShopTreasures(list);
        _bar = Ui.Box(View, "Bar", Place.Bottom(260, 8, 14));
        Scrollbar handle = _bar.Add(new Scrollbar { Direction = BarDirection.LeftToRight, Handle = Ui.Image(_bar, "Handle", Place.Fill(), "ui/scroll").Rect });
        _scrollRect = list.Add(new DynamicScrollRect { Content = _buildings.Content, Horizontal = true, Vertical = false, HorizontalBar = handle });
        _keeper = body.Add(new ShopKeeper(body, () => _game!.VideoAds1Manager.WatchVideoForKeys()));
    }

    /// <summary>A tab is shown now.</summary>
    public event Action<ShopMenuTabs>? TabChangedEvent;

    public ShopMenuTabs LastOpenedTab { get; private set; }
    public Transform? FirstShopItemTransform => _buildings.FirstItem;

    public override string AnalyticsScreenName => "shop_" + _currentCategory;

    public override void Initialize(Model model)
    {
        base.Initialize(model);
        (_game, _store) = (model.Game!, model.GameServer.IAPStore);
        _buildings.Initialize(_game);
        _tabView.TabIndexChangedEvent += OnTabIndexChanged;
        Run(PaintAhead());
    }

    public override void Initialize(PurchaseHandler purchaseHandler)
    {
        base.Initialize(purchaseHandler);
        _treasures.Initialize(_game, _store, purchaseHandler);
    }

    public override void Open(PopupRequest request)
    {
        base.Open(request);
        FPSLimiter.Instance.PushUnlimitedFPSRequest(this);
        _game.GameState.BalanceChangedEvent += OnBalanceChanged;
        _game.TreasureChestManager.ChestOpenableChangedEvent += ShowChestBadge;
        ShowKeys();
        ShowChestBadge();
        ShowTabs();
        ShopMenuTabs tab = ChooseTab();
        _islandName.LocalizedString = Const.curLandId.IsValid() ? Localization.Key($"island.{(int)Const.curLandId + 1:00}.name") : null;
        _grounds.Arrive();
        bool staysPut = tab == LastOpenedTab && UserInfo.level >= LevelOfRegulars;
        if (_tabView.ActiveTabIndex == (int)tab) Show(tab);
        else _tabView.SetActiveTab((int)tab);
        // Who builds a street finds the card where he left it.
        if (staysPut) _scrollRect.NormalizedPosition = _leftAt;
        _scrollRect.Horizontal = UserInfo.level > 1 || GameInfo.IsTutorialHide != 1;
    }

    public override void Close(bool instant)
    {
        _leftAt = _scrollRect.NormalizedPosition;
        _keeper.Leave();
        StopListening();
        base.Close(instant);
    }

    public Transform GetTutorialTabTarget(ShopMenuTabs tab) => _tabView[(int)tab].Transform;

    public IReadOnlyList<ShopItem> GetShopItemViews(ShopType category) => _treasures[category];

    /// <summary>0 is the start of the list.</summary>
    public void SetScrollPosition(float position) => _scrollRect.NormalizedPosition = _scrollRect.NormalizedPosition with { X = position };

    public void SetScrollingEnabled(bool enabled) => _scrollRect.Horizontal = enabled;

    protected override void OnLateUpdate() => _bar.Active = _scrollRect.Horizontal && _scrollRect.Content.Size.X > _scrollRect.Rect.Size.X;

    protected override void Closed()
    {
        FPSLimiter.Instance.PopUnlimitedFPSRequest(this);
        _buildings.Clear();
        _treasures.Hide();
        base.Closed();
    }

    protected override void OnDestroy()
    {
        if (FPSLimiter.IsAvailable) FPSLimiter.Instance.PopUnlimitedFPSRequest(this);
        if (_game != null) StopListening();
        base.OnDestroy();
    }

    /// <summary>A little after the town has appeared, when its own pictures are done.</summary>
    IEnumerator PaintAhead()
    {
        yield return Wait.Until(() => IsometricIsland.Current != null && !CinematicEffect.Instance.IsShowing);
        yield return Wait.Seconds(SecondsBeforePainting);
        yield return Pictures.Load(ScenePictures.Shop);
        _grounds.Arrive();
        foreach (ShopType category in new[] { ShopType.Shop_residential, ShopType.Shop_commercial, ShopType.Shop_community })
            yield return _buildings.PaintAhead(category);
    }

    void StopListening()
    {
        _game.GameState.BalanceChangedEvent -= OnBalanceChanged;
        _game.TreasureChestManager.ChestOpenableChangedEvent -= ShowChestBadge;
    }

    void OnBalanceChanged(Currencies old, Currencies balance, FlyingCurrenciesData flying) => ShowKeys();

    /// <summary>Cash, gold and cranes stand on the display, which stays in sight; keys don't.</summary>
    void ShowKeys()
    {
        Currencies balance = _game.GameState.Balance;
        _silverKeysText.LocalizedString = Localization.Integer(balance.GetValue(GameState.SilverKeyCurrency));
        _goldKeysText.LocalizedString = Localization.Integer(balance.GetValue(GameState.GoldKeyCurrency));
    }

    void ShowChestBadge() => _chestsBadge.Active = _game.TreasureChestManager.HasOpenableChest;

    /// <summary>A tab appears once its goods can be had. Without an island there is nowhere to build.</summary>
    void ShowTabs()
    {
        for (int i = 0; i < Tabs.Length; i++) _tabView.SetTabVisible(i, IsOffered((ShopMenuTabs)i));
        int count = Enumerable.Range(0, Tabs.Length).Count(i => _tabView[i].IsVisible);
        (_goldSaleIcon.Active, _cashSaleIcon.Active) = (_game.SaleManager.HasGoldSale, _game.SaleManager.HasCashSale);
        _tabView.SetTabWidth(MathF.Min(WidestTab, (TabsWidth + TabGap) / count - TabGap));
    }

    bool IsOffered(ShopMenuTabs tab) => tab switch
    {
        ShopMenuTabs.Gold or ShopMenuTabs.Cash or ShopMenuTabs.Chests or ShopMenuTabs.yueka or ShopMenuTabs.shipin => true,
        ShopMenuTabs.Landmarks => _game.Properties.FeatureFlagProperties.LandmarkIAPsEnabled,
        _ => DisableOnWorldMapTabs.Contains(tab) && !_game.WorldMap.IsVisible
    };

    /// <summary>Money is shown to those who asked for it; everybody else comes for buildings.</summary>
    ShopMenuTabs ChooseTab()
    {
        ShopPopupRequest request = GetRequest<ShopPopupRequest>();
        ShopMenuTabs tab = request.Tab ?? LastOpenedTab;
        if (!request.IsForMoney && (!_hasOpenedOnBuildings || Tabs[(int)tab].SellsForMoney))
        {
            _hasOpenedOnBuildings = true;
            tab = ShopMenuTabs.Residential;
        }
        return IsOffered(tab) ? tab : ShopMenuTabs.Gold;
    }

    void OnTabIndexChanged(int? oldTab, int newTab)
    {
        Show((ShopMenuTabs)newTab);
        PushScreenView(AnalyticsScreenName);
    }

    void Show(ShopMenuTabs tab)
    {
        UpdateNewBuildingBadges();
        SaleManager sales = _game.SaleManager;
        _currentCategory = Tabs[(int)tab].Type switch
        {
            ShopType.Shop_gold when sales.HasGoldSale => ShopType.Shop_goldSale,
            ShopType.Shop_cash when sales.HasCashSale => ShopType.Shop_cashSale,
            ShopType type => type
        };
        bool isForBuildings = _currentCategory is >= ShopType.Shop_residential and <= ShopType.Shop_decorations, isAtCounter = Tabs[(int)tab].SellsForMoney;
        _frame.Title = Localization.Key(isForBuildings ? "build" : "treasures");
        _grounds.Owner.Active = isForBuildings && !_game.WorldMap.IsVisible;
        _islandName.Owner.Parent!.Active = !isAtCounter;
        _keeper.Offer(tab);
        _keeper.IsAtCounter = isAtCounter;
        _keyCurrencies.Active = tab == ShopMenuTabs.Chests;
        _payment.Owner.Active = isAtCounter && tab != ShopMenuTabs.Chests && !sales.HasGoldSale && !sales.HasCashSale;
        _scrollRect.Rect.Set(Place.TopStrip(ListHeight, HeaderHeight, isAtCounter ? ShopKeeper.CounterWidth + 10 : 0));
        if (_currentCategory is ShopType.Shop_goldSale or ShopType.Shop_cashSale) _saleTimer.StartTimer(sales.CurrentSale!.Expiration);
        else _saleTimer.StopTimer();

        if (isForBuildings) _treasures.Hide();
        else _buildings.Clear();
        if (isForBuildings) _buildings.Show(_currentCategory);
        _scrollRect.Content = isForBuildings ? _buildings.Content : _treasures.Show(_currentCategory);
        _scrollRect.NormalizedPosition = Vector2.Zero;
        LastOpenedTab = tab;
        TabChangedEvent?.Invoke(tab);
    }

    void UpdateNewBuildingBadges()
    {
        (Properties properties, IReadOnlyList<string> viewed, int level) = (_game.Properties, _game.BuildingsManager.ViewedBuildingHistory, _game.GameState.Level);
        _residentialBuildingsBadge.UpdateNewBuildingsBadge(properties.AllResidentialBuildings, viewed, level);
        _commercialBuildingsBadge.UpdateNewBuildingsBadge(properties.AllCommercialBuildings, viewed, level);
        _communityBuildingsBadge.UpdateNewBuildingsBadge(properties.AllCommunityBuildings, viewed, level);
    }

    NewBuildingsBadge Badge(ShopMenuTabs tab)
    {
        LocalizedText number = Pieces.Badge(_tabView[(int)tab].Owner, "New", Place.TopRight(30, 25, -8, -9));
        return new NewBuildingsBadge(number.Owner.Parent!, number);
    }

    SceneObject Sale(ShopMenuTabs tab) => Pieces.Passive(Ui.Image(_tabView[(int)tab].Owner, "Sale", Place.TopRight(30, 30, 0, -8), "icon/star")).Owner;
}
