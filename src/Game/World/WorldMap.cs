namespace Lanting;

/// <summary>The chain of islands and the airship on it. It is shown while no island is open.</summary>
public sealed class WorldMap(IslandsManager islands)
{
    public event Action<bool>? VisibilityChangedEvent;

    public bool IsVisible => Whereabouts.IsOverMap;

    /// <summary>Follows the scene: an island has come, or the last one has left.</summary>
    public void ToggleWorldMap(bool visible)
    {
        if (visible == IsVisible) return;
        Whereabouts.IsOverMap = visible;
        VisibilityChangedEvent?.Invoke(visible);
    }

    public void GoToIsland(IslandId id)
    {
        if (IsVisible) islands.OpenIsland(id);
    }
}
