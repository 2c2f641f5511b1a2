namespace Lanting;

/// <summary>The chain of islands and the airship on it. It is shown while no island is open.</summary>
public sealed class WorldMap : IKeeper
{
    const string VisibleIslandsKey = "VisibleIslands";

    readonly StorageDictionary _storage;
    readonly IslandsManager _islandsManager;
    readonly HashSet<IslandId> _visibleIslands = [];

    public WorldMap(StorageDictionary storage, Multipliers multipliers, GameState gameState, IslandsManager islandsManager, IEnumerable<IslandConnectionProperties> connections)
    {
        (_storage, _islandsManager) = (storage, islandsManager);
        IslandConnectionGraph = new IslandConnectionGraph(connections);
        Airship = new AirshipState(multipliers, gameState, islandsManager);
        foreach (int island in storage.GetList<int>(VisibleIslandsKey)) _visibleIslands.Add((IslandId)island);
        SeeUnlocked();
        Airship.StateChangedEvent += (_, state) => SetAirshipState(state);
        if (!Const.isVisting) SetAirshipState(Airship.CurrentState);
    }

    public event Action<bool>? VisibilityChangedEvent;
    public event Action<IslandId>? NewIslandUnlockedEvent;

    public bool IsVisible => Whereabouts.IsOverMap;
    public AirshipState Airship { get; }
    public IslandConnectionGraph IslandConnectionGraph { get; }

    /// <summary>Out of the mist. Islands never go back into it.</summary>
    public IReadOnlyCollection<IslandId> VisibleIslands => _visibleIslands;

    /// <summary>It waits to be opened for the first time; none when there is none.</summary>
    public IslandId NewlyUnlockedIslandId { get; private set; } = IslandId.None;

    /// <summary>Follows the scene: an island has come, or the last one has left.</summary>
    public void ToggleWorldMap(bool visible)
    {
        if (visible == IsVisible) return;
        Whereabouts.IsOverMap = visible;
        VisibilityChangedEvent?.Invoke(visible);
    }

    public void GoToIsland(IslandId id)
    {
        if (IsVisible) _islandsManager.OpenIsland(id);
    }

    /// <summary>There is an island to go back to.</summary>
    public bool CanReturn => IsVisible && _islandsManager.IsUnlocked(Whereabouts.Last);

    /// <summary>To the island that the player left for the map.</summary>
    public void Return() => GoToIsland(Whereabouts.Last);

    public void IslandShown(IslandId id) => _visibleIslands.Add(id);

    public bool IsIslandVisible(IslandId id)
    {
        if (_islandsManager.IsUnlocked(id)) _visibleIslands.Add(id);
        return _visibleIslands.Contains(id);
    }

    /// <summary>Seconds; −1 while the airship can't leave.</summary>
    public int GetTravelDuration(IslandId toIslandId) => Airship.CanTravel ? 0 : -1;

    public void Serialize() => _storage.Set(VisibleIslandsKey, _visibleIslands.Select(island => (int)island).ToList());

    void SeeUnlocked()
    {
        foreach (IslandId island in IslandExtensions.AllIslandIds) IsIslandVisible(island);
    }

    void SetAirshipState(AirshipState.State state)
    {
        if (state == AirshipState.State.Hovering)
        {
            NewlyUnlockedIslandId = Airship.CurrentIslandId;
            NewIslandUnlockedEvent?.Invoke(NewlyUnlockedIslandId);
        }
        else if (state == AirshipState.State.Landed && NewlyUnlockedIslandId != IslandId.None)
        {
            IslandId landed = NewlyUnlockedIslandId;
            NewlyUnlockedIslandId = IslandId.None;
            NewIslandUnlockedEvent?.Invoke(landed);
        }
    }
}
