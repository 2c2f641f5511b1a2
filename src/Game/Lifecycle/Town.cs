namespace Lanting;

/// <summary>
/// What any town needs, a friend's as well: its clock, purse, statistics, land and islands. Built from one save, it is gone with it.
/// Each manager keeps its state in the node named after it; a node that nobody asks for stays as it is.
/// </summary>
public class Town
{
    public const string TimingStorageKey = "Timing";

    readonly StorageDictionary _storage;
    readonly List<IKeeper> _keepers = [];
    readonly List<IReleasable> _releasables = [];

    public Town(StorageDictionary storage, GameServer gameServer, Device device)
    {
        (_storage, GameServer, Device) = (storage, gameServer, device);
        GameRoutineRunner = Keep(new RoutineRunner("GameRoutineRunner"));
        Properties = Properties.With(gameServer.OverriddenGameProperties);
        BuildingsAssetCollection.Use(Properties);
        Timing = Keep(TimingStorageKey, node => new Timing(node));
        PopupManager = new PopupManager();
        GameState = Keep("GameState", node => new GameState(node, gameServer.WebService.Multipliers, PopupManager, GameRoutineRunner, Properties.GameStateProperties));
        GameStats = Keep("GameStats", node => new GameStats(node, GameState));
        ExpansionCostManager = Keep("ExpansionCostManager", node => new ExpansionCostManager(node, Properties.Expansions));
        CraneManager = Keep("CraneManager", node => new CraneManager(node, Timing, PopupManager, GameState));
        IslandsManager = Keep("IslandsManager", node => new IslandsManager(node, GameStats));
        WorldMap = Keep("WorldMap", node => new WorldMap(node, gameServer.WebService.Multipliers, GameState, IslandsManager, Properties.IslandConnections));
    }

    public GameServer GameServer { get; }
    public Device Device { get; }
    public Properties Properties { get; }
    public RoutineRunner GameRoutineRunner { get; }
    public Timing Timing { get; }
    public PopupManager PopupManager { get; }
    public GameState GameState { get; }
    public GameStats GameStats { get; }
    public ExpansionCostManager ExpansionCostManager { get; }
    public CraneManager CraneManager { get; }
    public IslandsManager IslandsManager { get; }
    public WorldMap WorldMap { get; }

    public void Serialize()
    {
        foreach (IKeeper keeper in _keepers) keeper.Serialize();
    }

    public void Release()
    {
        foreach (IReleasable releasable in _releasables) releasable.Release();
    }

    /// <summary>A manager that has a node of the save for itself.</summary>
    protected T Keep<T>(string node, Func<StorageDictionary, T> build) where T : class => Keep(build(_storage.GetStorageDict(node)));

    protected T Keep<T>(T manager) where T : class
    {
        if (manager is IKeeper keeper) _keepers.Add(keeper);
        if (manager is IReleasable releasable) _releasables.Add(releasable);
        return manager;
    }
}
