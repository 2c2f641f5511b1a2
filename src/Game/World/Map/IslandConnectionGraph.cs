namespace Lanting;

public sealed record IslandConnection(IslandId From, IslandId To, int TravelDuration);

/// <summary>Which islands the airship's routes join. A route leads one way, but both of its islands know it.</summary>
public sealed class IslandConnectionGraph
{
    readonly Dictionary<IslandId, List<IslandConnection>> _islandConnections = [];

    public IslandConnectionGraph(IEnumerable<IslandConnectionProperties> properties)
    {
        foreach (IslandConnectionProperties route in properties)
        {
            IslandConnection connection = new(route.From, route.To, route.TravelDuration);
            List(route.From).Add(connection);
            if (route.To != route.From) List(route.To).Add(connection);
        }

        List<IslandConnection> List(IslandId island) => _islandConnections.TryGetValue(island, out List<IslandConnection>? list) ? list : _islandConnections[island] = [];
    }

    public List<IslandConnection> GetConnections(IslandId island) => _islandConnections.GetValueOrDefault(island) ?? [];
    public bool AreIslandsConnected(IslandId from, IslandId to) => GetConnections(from).Exists(route => route.To == to);

    /// <summary>Seconds; −1 without a route.</summary>
    public int GetTravelTimeBetweenIslands(IslandId from, IslandId to) => GetConnections(from).Find(route => route.To == to)?.TravelDuration ?? -1;
}
