namespace Lanting;

/// <summary>The chain of islands and the airship on it. It is shown while no island is open.</summary>
public sealed class WorldMap
{
    readonly IslandsManager _islands;

    public WorldMap(StorageDictionary storage, IslandsManager islands)
    {
        _islands = islands;
        islands.IslandChangedEvent += (_, _) => VisibilityChangedEvent?.Invoke(IsVisible);
    }

    public event Action<bool>? VisibilityChangedEvent;

    public bool IsVisible => !_islands.CurrentIsland.IsValid();
}
