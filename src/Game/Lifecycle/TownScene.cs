namespace Lanting;

/// <summary>What the own town and a friend's have in common.</summary>
public sealed class TownScene
{
    const int PopupsAFrame = 4;

    /// <summary>Every popup of the game, one hidden copy of each stands in the scene.</summary>
    static readonly Template[] Popups =
    [
        BuildConfirmPopup.Template,
        BuildingPopup.Template,
        BuildingPopup1.Template,
        BuildingWarehousePopup.Template,
        BuyExpansionPopup.Template,
        CraneOfferPopup.Template,
        ChongjiPopup.Template,
        ChongzhifanliPopup.Template,
        DailyRewardPopup.Template,
        DailyRewardsCollectPopup.Template,
        FishingMinigamePopup.Template,
        FlyingStartDealPopup.Template,
        EmailPopup.Template,
        FetterPopup.Template,
        FriendsPopup.Template,
        GenericPopup.Template,
        HuoDongPopup.Template,
        JiangLiTanChuang.Template,
        KeyDealsPopup.Template,
        LevelUpPopup.Template,
        LiXianShouYi.Template,
        LinkConfirmPopup.Template,
        LotteryPopup.Template,
        MoreCashGoldPopup.Template,
        OneTimeOfferPopup.Template,
        PaihangPopup.Template,
        PromoPopup.Template,
        QuestPopup.Template,
        ReceiveRewardPopup.Template,
        RoadSelectionPopup.Template,
        SettingsPopup.Template,
        ShopPopup.Template,
        SpecialQuestPopup.Template,
        SpeedupPopup.Template,
        XiuLianPopup.Template,
        TreasureChestContentsPopup.Template,
        TreasureChestPopup.Template,
        VRPMenuPopup.Template,
        WheelOfFortunePopup.Template,
        XianShiBagPoPup.Template,
    ];

    readonly SceneObject _popupCanvas;
    readonly List<Popup> _popups = [];

    public TownScene(SceneObject root)
    {
        TimingView = root.Add<TimingView>();
        AudioManager = root.Add<AudioManager>();
        root.Add<Hands>();

        SceneObject events = new("Events");
        SceneLoader = root.Add(new GameSceneLoader(events.Add<DynamicDragThresholdEventSystem>()));
        events.Add<MultiTouchInputModule>();
        events.SetParent(root);

        SceneObject islands = new("Islands");
        islands.SetParent(root);
        IslandsManagerView = islands.Add<IslandsManagerView>();
        WorldMapView = WorldMapView.Create(root);
        SceneObject clouds = Ui.Canvas(root, "CinematicEffect", CanvasOrder.Fade);
        clouds.Add(new CinematicEffect(clouds));

        SceneObject air = Ui.Canvas(root, "Air", CanvasOrder.Hud);
        air.Add(new HuaBan(air));
        SceneObject display = Ui.Canvas(root, "Display", CanvasOrder.Hud);
        _popupCanvas = Ui.Canvas(root, "Popups", CanvasOrder.Popups);
        SceneObject background = Ui.Box(_popupCanvas, "ModalBackground", Place.Fill());
        Panel.Create(_popupCanvas, box => new SuiPianLingQu(box));
        Panel.Create(_popupCanvas, box => new UnlockCoditionBuilding(box));
        RandomEvents = Panel.Create(_popupCanvas, box => new RandomEvents(box));
        StoryReward storyReward = Panel.Create(_popupCanvas, box => new StoryReward(box));
        HUDView = display.Add(new HUDView(display, Ui.Canvas(root, "Counters", CanvasOrder.Popups), _popupCanvas, storyReward));
        display.Add(new LostSign(display));
        PopupManagerView = _popupCanvas.Add(new PopupManagerView(background.Add(new ModalBackground(background)), HUDView.HudRegionUpdater, _popups));
        SceneObject guide = Ui.Canvas(root, "Guide", CanvasOrder.Guide);
        TutorialManagerView = guide.Add(new TutorialManagerView(guide, Panel.Create(_popupCanvas, box => new Gongnengjiesuo(box))));
        KuoJian = guide.Add(new KuoJian(TutorialManagerView.TutorialDialog, TutorialManagerView.TutorialPointer));
        Ui.Box(guide, "TalkView", Place.Fill()).With(box => new TalkView(box));
        SceneObject flights = Ui.Canvas(root, "Flights", CanvasOrder.Popups);
        CurrencyAnimator = Ui.Box(flights, "CurrencyAnimator", Place.Center(0, 0)).Add<CurrencyAnimator>();
        flights.Add(new PaymentSign(flights));
    }

    public TimingView TimingView { get; }
    public AudioManager AudioManager { get; }
    public GameSceneLoader SceneLoader { get; }
    public IslandsManagerView IslandsManagerView { get; }
    public WorldMapView WorldMapView { get; }
    public HUDView HUDView { get; }
    public CurrencyAnimator CurrencyAnimator { get; }
    public PopupManagerView PopupManagerView { get; }
    public KuoJian KuoJian { get; }
    public RandomEvents RandomEvents { get; }
    public TutorialManagerView TutorialManagerView { get; }

    /// <summary>A few a frame, so that the loading screen keeps moving.</summary>
    public IEnumerator BuildPopups()
    {
        foreach (Template[] few in Popups.Chunk(PopupsAFrame))
        {
            foreach (Template template in few) _popups.Add(template.Create<Popup>(_popupCanvas));
            yield return null;
        }
    }
}
