namespace Lanting;

/// <summary>The views of the player's own town.</summary>
public sealed class GameScene : TownScene
{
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

    public GameScene(SceneObject root) : base(root, Popups)
    {
        Panel.Create(Windows, box => new SuiPianLingQu(box));
        Panel.Create(Windows, box => new UnlockCoditionBuilding(box));
        RandomEvents = Panel.Create(Windows, box => new RandomEvents(box));
        StoryTask storyTask = Panel.Create(Windows, box => new StoryTask(box));
        StoryReward storyReward = Panel.Create(Windows, box => new StoryReward(box));
        HUDView = Display.Add(new HUDView(Display, Ui.Canvas(root, "Counters", CanvasOrder.Popups), storyTask, storyReward));
        SceneObject guide = Ui.Canvas(root, "Guide", CanvasOrder.Guide);
        TutorialManagerView = guide.Add(new TutorialManagerView(guide, Panel.Create(Windows, box => new Gongnengjiesuo(box))));
        KuoJian = guide.Add(new KuoJian(TutorialManagerView));
        Ui.Box(guide, "TalkView", Place.Fill()).With(box => new TalkView(box)).ClickedBeside += TutorialManagerView.TutorialPointer.TakeClick;
        SceneObject flights = Complete(HUDView);
        flights.Add(new PaymentSign(flights));
    }

    public HUDView HUDView { get; }
    public KuoJian KuoJian { get; }
    public RandomEvents RandomEvents { get; }
    public TutorialManagerView TutorialManagerView { get; }
}
