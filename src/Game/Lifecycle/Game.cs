namespace Lanting;

/// <summary>
/// Everything that belongs to one saved game. The order of construction binds: managers start their routines and listen to
/// one another from their constructors. Each keeps its state in the node named after it.
/// </summary>
public sealed class Game
{
    public const string TimingStorageKey = "Timing";

    public Game(StorageDictionary storage, Device device, GameServer gameServer, KVOGameVersion firstVersion)
    {
        GameRoutineRunner = new RoutineRunner("GameRoutineRunner");
        Properties = new Properties(gameServer.OverriddenGameProperties);
        BuildingsAssetCollection.Use(Properties);
        Timing = new Timing(storage.GetStorageDict(TimingStorageKey));
        CriticalProcesses = new CriticalProcesses();
        SessionManager = new SessionManager();
        PopupManager = new PopupManager();
        GameState = new GameState(storage.GetStorageDict("GameState"), gameServer.WebService.Multipliers, PopupManager, GameRoutineRunner, Properties.GameStateProperties);
        GameStats = new GameStats(storage.GetStorageDict("GameStats"), GameState);
        LocalNotificationManager = new LocalNotificationManager(storage.GetStorageDict("LocalNotificationManager"));
        VideoAds1Manager = new VideoAds1Manager(storage.GetStorageDict("VideoAds1Manager"), PopupManager, Properties.VideoAds1Properties);
        VideoAds2Manager = new VideoAds2Manager(storage.GetStorageDict("VideoAds2Manager"));
        VideoAds3Manager = new VideoAds3Manager(storage.GetStorageDict("VideoAds2Manager"));
        SaleManager = new SaleManager(storage.GetStorageDict("SaleManager"));
        ExpansionCostManager = new ExpansionCostManager(storage.GetStorageDict("ExpansionCostManager"));
        CraneManager = new CraneManager(storage.GetStorageDict("CraneManager"), Timing, PopupManager);
        BuildingWarehouseManager = new BuildingWarehouseManager(storage.GetStorageDict("BuildingWarehouseManager"), GameState, Properties, PopupManager);
        BuildingsManager = new BuildingsManager(storage.GetStorageDict("BuildingsManager"), GameState, GameStats);
        CurrencyConversionManager = new CurrencyConversionManager(GameState, Properties.CurrencyConversionsProperties);
        TreasureChestManager = new TreasureChestManager(storage.GetStorageDict("TreasureChestManager"), GameState, Properties);
        GiftPackManager = new GiftPackManager(Properties);
        CityAdvisor = new CityAdvisor(GameStats, GameState, PopupManager, Properties);
        IslandsManager = new IslandsManager(storage.GetStorageDict("IslandsManager"), GameStats);
        WorldMap = new WorldMap(storage.GetStorageDict("WorldMap"));
        CrossPromoPopupScheduler = new CrossPromoPopupScheduler(storage.GetStorageDict("CrossPromo"));
        ArcadeManager = new ArcadeManager(storage.GetStorageDict("MinigamesManager"));
        FishingEvent = new FishingEvent(storage.GetStorageDict("FishingEvent"));
        KeyDealsManager = new KeyDealsManager(storage.GetStorageDict("KeyDealsManager"));
        ComeBackNotificationsManager = new ComeBackNotificationsManager();
        OneTimeOfferManager = new OneTimeOfferManager(storage.GetStorageDict("OneTimeOfferManager"));
        QuestsManager = new QuestsManager(storage.GetStorageDict("QuestsManager"));
        CraneOfferManager = new CraneOfferManager(storage.GetStorageDict("CraneOfferManager"));
        FlyingStartDealManager = new FlyingStartDealManager(storage.GetStorageDict("FlyingStartDeal"));
        EngagementTracker = new EngagementTracker(GameRoutineRunner);
        TutorialManager = new TutorialManager(storage.GetStorageDict("TutorialManager"));
        DailyRewardsManager = new DailyRewardsManager(storage.GetStorageDict("DailyRewardsManager"));
        PendingRewards = new PendingRewards(storage.GetStorageDict("PendingRewards"), GameState, CraneManager, BuildingWarehouseManager, Properties);
    }

    public Properties Properties { get; }
    public RoutineRunner GameRoutineRunner { get; }
    public Timing Timing { get; }
    public GameStats GameStats { get; }
    public GameState GameState { get; }
    public CityAdvisor CityAdvisor { get; }
    public TutorialManager TutorialManager { get; }
    public WorldMap WorldMap { get; }
    public IslandsManager IslandsManager { get; }
    public ExpansionCostManager ExpansionCostManager { get; }
    public PopupManager PopupManager { get; }
    public CurrencyConversionManager CurrencyConversionManager { get; }
    public BuildingWarehouseManager BuildingWarehouseManager { get; }
    public BuildingsManager BuildingsManager { get; }
    public SaleManager SaleManager { get; }
    public DailyRewardsManager DailyRewardsManager { get; }
    public KeyDealsManager KeyDealsManager { get; }
    public OneTimeOfferManager OneTimeOfferManager { get; }
    public TreasureChestManager TreasureChestManager { get; }
    public GiftPackManager GiftPackManager { get; }
    public LocalNotificationManager LocalNotificationManager { get; }
    public ComeBackNotificationsManager ComeBackNotificationsManager { get; }
    public CraneManager CraneManager { get; }
    public QuestsManager QuestsManager { get; }
    public ArcadeManager ArcadeManager { get; }
    public VideoAds1Manager VideoAds1Manager { get; }
    public VideoAds2Manager VideoAds2Manager { get; }
    public VideoAds3Manager VideoAds3Manager { get; }
    public CriticalProcesses CriticalProcesses { get; }
    public SessionManager SessionManager { get; }
    public CrossPromoPopupScheduler CrossPromoPopupScheduler { get; }
    public FishingEvent FishingEvent { get; }
    public CraneOfferManager CraneOfferManager { get; }
    public FlyingStartDealManager FlyingStartDealManager { get; }
    public EngagementTracker EngagementTracker { get; }
    public PendingRewards PendingRewards { get; }

    /// <summary>Timing, statistics and tutorials write every change at once and have no part in this.</summary>
    public void Serialize()
    {
        LocalNotificationManager.Serialize();
        VideoAds1Manager.Serialize();
        VideoAds2Manager.Serialize();
        GameState.Serialize();
        SaleManager.Serialize();
        ExpansionCostManager.Serialize();
        CraneManager.Serialize();
        BuildingWarehouseManager.Serialize();
        BuildingsManager.Serialize();
        TreasureChestManager.Serialize();
        IslandsManager.Serialize();
        WorldMap.Serialize();
        FishingEvent.Serialize();
        ArcadeManager.Serialize();
        KeyDealsManager.Serialize();
        DailyRewardsManager.Serialize();
        OneTimeOfferManager.Serialize();
        QuestsManager.Serialize();
        CraneOfferManager.Serialize();
        CrossPromoPopupScheduler.Serialize();
        FlyingStartDealManager.Serialize();
    }

    public void Release()
    {
        GameRoutineRunner.Release();
        GameStats.Release();
        SaleManager.Release();
        OneTimeOfferManager.Release();
    }
}
