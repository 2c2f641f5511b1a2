namespace Lanting;

/// <summary>Keeps as many carts, walkers and boats on an island as its roads, paths and rivers are long.</summary>
public sealed class RoadAgentSpawner : Component
{
    /// <summary>Pairs of agents a tile, in the order in which they are looked after.</summary>
    static readonly (RoadType Type, float Ratio)[] RoadTypeToRoadAgentRatio = [(RoadType.Road, 0.08f), (RoadType.Path, 0.125f), (RoadType.River, 0.08f)];

    readonly List<RoadAgent> _activeRoadAgents = [];
    IsometricGrid _isometricGrid = null!;
    RoadBuilder? _roadBuilder;
    Timing _timing = null!;
    OverlayManager _overlayManager = null!;

    public void Initialize(IsometricGrid isometricGrid, RoadBuilder roadBuilder, Timing timing, OverlayManager overlayManager)
    {
        (_isometricGrid, _roadBuilder, _timing, _overlayManager) = (isometricGrid, roadBuilder, timing, overlayManager);
        RoadAgentsAssetCollection.AskForPictures();
        SpawnRoadAgents();
        roadBuilder.RoadBuiltEvent += OnRoadChanged;
        roadBuilder.RoadRemovedEvent += OnRoadChanged;
    }

    public List<RoadAgent> GetRoadAgents(Predicate<RoadAgent> predicate)
    {
        ForgetDestroyed();
        return _activeRoadAgents.FindAll(predicate);
    }

    protected override void OnDestroy()
    {
        if (_roadBuilder == null) return;
        _roadBuilder.RoadBuiltEvent -= OnRoadChanged;
        _roadBuilder.RoadRemovedEvent -= OnRoadChanged;
    }

    void OnRoadChanged(Road road) => SpawnRoadAgents();

    void OnRoadAgentRemoved(MovingAgent agent)
    {
        _activeRoadAgents.Remove((RoadAgent)agent);
        if (_isometricGrid.Exists()) SpawnRoadAgents();
    }

    void SpawnRoadAgents()
    {
        foreach ((RoadType type, float ratio) in RoadTypeToRoadAgentRatio)
        {
            List<RoadAgent> agents = GetRoadAgents(agent => agent.RoadType.Contains(type));
            int target = (int)(_roadBuilder!.GetRoadCount(road => road.RoadType.Contains(type)) * ratio) * 2;
            if (target > agents.Count)
            {
                // Single tiles lead nowhere.
                if (!_roadBuilder.RoadExists(road => road.RoadType.Contains(type) && road.HasNeighbour(type))) return;
                for (int missing = target - agents.Count; missing > 0; missing--) Spawn(type);
            }
            else
            {
                for (int surplus = agents.Count - target; surplus > 0; surplus--) Dice.Pick(agents).Remove();
            }
        }
    }

    void Spawn(RoadType type)
    {
        RoadAgent agent = Dice.Pick(RoadAgentsAssetCollection.GetAsset(type)).Create<RoadAgent>(_isometricGrid.Owner);
        agent.Initialize(_isometricGrid, _timing, _overlayManager, type);
        agent.RemovedEvent += OnRoadAgentRemoved;
        _activeRoadAgents.Add(agent);
    }

    /// <summary>Agents that were fading while the island was hidden go without a word.</summary>
    void ForgetDestroyed() => _activeRoadAgents.RemoveAll(static agent => !agent.Exists());
}
