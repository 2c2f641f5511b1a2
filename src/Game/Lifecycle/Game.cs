namespace Lanting;

/// <summary>
/// The player's own town, with all that he does and is offered there. The order of construction binds: managers start their
/// routines and listen to one another from their constructors.
/// </summary>
public sealed class Game : Town
{
    public Game(StorageDictionary storage, GameServer gameServer, Device device) : base(storage, gameServer, device)
    {
        OwnTown = new OwnTown();
        CriticalProcesses = new CriticalProcesses();
        SessionManager = new SessionManager();
        TutorialIntermediary = new TutorialIntermediary();
        LocalNotificationManager = Keep("LocalNotificationManager", node => new LocalNotificationManager(node, device.Settings, GameState, gameServer.WebService, SessionManager));
        _ = new ComeBackNotificationsManager(LocalNotificationManager);
        VideoAds1Manager = Keep("VideoAds1Manager", node => new VideoAds1Manager(node, PopupManager, Properties.VideoAds1Properties));
        VideoAds2Manager = Keep("VideoAds2Manager", node => new VideoAds2Manager(node));
        VideoAds3Manager = new VideoAds3Manager(storage.GetStorageDict("VideoAds2Manager"));
        SaleManager = Keep("SaleManager", node => new SaleManager(node, gameServer.WebService, GameRoutineRunner, Properties.SaleManagerProperties));
        BuildingWarehouseManager = Keep("BuildingWarehouseManager", node => new BuildingWarehouseManager(node, GameState, Properties, PopupManager));
        BuildingsManager = Keep("BuildingsManager", node => new BuildingsManager(node, GameState, GameStats));
        BuildingRow = new BuildingRow(GameState, GameStats, BuildingWarehouseManager, CraneManager);
        CurrencyConversionManager = new CurrencyConversionManager(GameState, Properties.CurrencyConversionsProperties);
        TreasureChestManager = Keep("TreasureChestManager", node => new TreasureChestManager(node, GameState, LocalNotificationManager, CraneManager, BuildingWarehouseManager,
            GameRoutineRunner, PopupManager, GameStats, Properties, gameServer.WebService.Multipliers, TutorialIntermediary, device.FirstVersion, OwnTown));
        OneTimeOfferManager = Keep("OneTimeOfferManager", node => new OneTimeOfferManager(node, GameState, GameStats, BuildingWarehouseManager, TreasureChestManager, PopupManager,
            GameRoutineRunner, gameServer.IAPStore, Properties, OwnTown));
        KeyDealsManager = Keep("KeyDealsManager", node => new KeyDealsManager(node, GameState, GameStats, gameServer.WebService.Multipliers, BuildingWarehouseManager, GameRoutineRunner, Properties, OwnTown));
        PendingRewards = Keep("PendingRewards", node => new PendingRewards(node, GameState, CraneManager, BuildingWarehouseManager, Properties));
        GiftPackManager = new GiftPackManager(Properties, PendingRewards, OwnTown);
        LotteryManager = new LotteryManager(GameState, Properties, PendingRewards);
        PrizeEvents = new PrizeEvents(Properties);
        CityAdvisor = new CityAdvisor(GameStats, GameState, PopupManager, Properties);
        FetterManager = Keep(new FetterManager());
        Cultivation = new Cultivation(GameState);
        // What was paid without a connection is known to the save alone, and that is read after the game was built.
        OwnTown.WhenStanding(WorldMap.Airship.Resume);
        CraneOfferManager = Keep("CraneOfferManager", node => new CraneOfferManager(node, CraneManager, PopupManager, GameRoutineRunner, gameServer.IAPStore, Properties.CraneOfferManagerProperties, OwnTown));
        FlyingStartDealManager = Keep("FlyingStartDeal", node => new FlyingStartDealManager(node, TutorialIntermediary, GameState, GameRoutineRunner, gameServer.IAPStore, Properties.FlyingStartDealProperties, OwnTown));
        EngagementTracker = new EngagementTracker(GameRoutineRunner);
        QuestFactory = new QuestFactory(GameState, GameStats);
        QuestsManager = Keep("QuestsManager", node => new QuestsManager(node, GameState, GameStats, GameRoutineRunner, QuestFactory, Properties.QuestsManagerProperties));
        StoryQuests = new StoryQuests(GameState, GameRoutineRunner, Properties.StoryQuests, OwnTown);
        FishingEvent = Keep("FishingEvent", node => new FishingEvent(node, Properties.FishingEvent, QuestFactory, GameState, LocalNotificationManager, PopupManager, GameRoutineRunner, Timing));
        TutorialManager = new TutorialManager(storage.GetStorageDict("TutorialManager"), this);
        TutorialIntermediary.SetTutorialManager(TutorialManager);
        CrossPromoPopupScheduler = Keep("CrossPromo", node => new CrossPromoPopupScheduler(node, GameRoutineRunner, PopupManager, WorldMap, GameState, gameServer.CrossPromo, OwnTown));
        Payout payout = new(GameState, CraneManager, BuildingWarehouseManager);
        ArcadeManager = Keep("MinigamesManager", node => new ArcadeManager(node, gameServer.WebService, GameState, Properties.WheelOfFortuneProperties, payout));
        DailyRewardsManager = Keep("DailyRewardsManager", node => new DailyRewardsManager(node, GameState, LocalNotificationManager, PopupManager, TutorialIntermediary, GameStats,
            Properties.DailyRewardsProperties, payout, OwnTown));
    }

    public OwnTown OwnTown { get; }
    public CityAdvisor CityAdvisor { get; }
    public QuestFactory QuestFactory { get; }
    public QuestsManager QuestsManager { get; }
    public StoryQuests StoryQuests { get; }
    public FishingEvent FishingEvent { get; }
    public TutorialManager TutorialManager { get; }
    public TutorialIntermediary TutorialIntermediary { get; }
    public FetterManager FetterManager { get; }
    public Cultivation Cultivation { get; }
    public CurrencyConversionManager CurrencyConversionManager { get; }
    public BuildingWarehouseManager BuildingWarehouseManager { get; }
    public BuildingsManager BuildingsManager { get; }
    public BuildingRow BuildingRow { get; }
    public SaleManager SaleManager { get; }
    public TreasureChestManager TreasureChestManager { get; }
    public OneTimeOfferManager OneTimeOfferManager { get; }
    public KeyDealsManager KeyDealsManager { get; }
    public DailyRewardsManager DailyRewardsManager { get; }
    public ArcadeManager ArcadeManager { get; }
    public GiftPackManager GiftPackManager { get; }
    public LotteryManager LotteryManager { get; }
    public PrizeEvents PrizeEvents { get; }
    public LocalNotificationManager LocalNotificationManager { get; }
    public VideoAds1Manager VideoAds1Manager { get; }
    public VideoAds2Manager VideoAds2Manager { get; }
    public VideoAds3Manager VideoAds3Manager { get; }
    public CriticalProcesses CriticalProcesses { get; }
    public SessionManager SessionManager { get; }
    public CraneOfferManager CraneOfferManager { get; }
    public FlyingStartDealManager FlyingStartDealManager { get; }
    public EngagementTracker EngagementTracker { get; }
    public PendingRewards PendingRewards { get; }
    public CrossPromoPopupScheduler CrossPromoPopupScheduler { get; }
}
