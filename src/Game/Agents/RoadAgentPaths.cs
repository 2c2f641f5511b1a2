namespace Lanting;

/// <summary>
/// The ways through a tile, by the side through which it is left: straight on, back, and the turns to both sides. Everybody keeps
/// to the right.
/// </summary>
public sealed class RoadAgentPaths
{
    enum Turn { Straight, UTurn, Inner, Outer }

    readonly Dictionary<(Turn, Direction), RoadAgentPath> _paths = [];

    /// <summary>For all that rolls or floats: wide lanes and round turns.</summary>
    public static readonly RoadAgentPaths Wide = new RoadAgentPaths()
        .Add(Turn.Straight,
            new((0.4f, 0, 45), (0.4f, 1, 45)),
            new((1, 0.4f, 135), (0, 0.4f, 135)),
            new((0.8f, 1, 225), (0.8f, 0, 225)),
            new((0, 0.8f, 315), (1, 0.8f, 315)))
        .Add(Turn.UTurn,
            new((0.8f, 1, 225), (0.8f, 0.65f, 195), (0.75f, 0.55f, 165), (0.65f, 0.5f, 135), (0.6f, 0.5f, 105), (0.5f, 0.55f, 75), (0.4f, 0.65f, 45), (0.4f, 1, 45)),
            new((0, 0.8f, 315), (0.4f, 0.8f, 285), (0.6f, 0.75f, 255), (0.7f, 0.65f, 225), (0.7f, 0.6f, 195), (0.6f, 0.5f, 165), (0.4f, 0.4f, 135), (0, 0.4f, 135)),
            new((0.4f, 0, 45), (0.4f, 0.4f, 15), (0.5f, 0.6f, 345), (0.6f, 0.7f, 315), (0.65f, 0.7f, 285), (0.75f, 0.6f, 255), (0.8f, 0.4f, 225), (0.8f, 0, 225)),
            new((1, 0.4f, 135), (0.65f, 0.4f, 105), (0.55f, 0.5f, 75), (0.5f, 0.6f, 45), (0.5f, 0.65f, 15), (0.55f, 0.75f, 345), (0.65f, 0.8f, 315), (1, 0.8f, 315)))
        .Add(Turn.Inner,
            new((0, 0.8f, 315), (0.1f, 0.8f, 345), (0.3f, 0.85f, 15), (0.4f, 0.95f, 45), (0.4f, 1, 45)),
            new((0.4f, 0, 45), (0.4f, 0.1f, 75), (0.3f, 0.3f, 105), (0.1f, 0.4f, 135), (0, 0.4f, 135)),
            new((1, 0.4f, 135), (0.95f, 0.4f, 165), (0.85f, 0.3f, 195), (0.8f, 0.1f, 225), (0.8f, 0, 225)),
            new((0.8f, 1, 225), (0.8f, 0.95f, 255), (0.85f, 0.85f, 285), (0.95f, 0.8f, 315), (1, 0.8f, 315)))
        .Add(Turn.Outer,
            new((1, 0.4f, 135), (0.7f, 0.4f, 105), (0.5f, 0.5f, 75), (0.4f, 0.7f, 45), (0.4f, 1, 45)),
            new((0.8f, 1, 225), (0.8f, 0.7f, 195), (0.75f, 0.5f, 165), (0.65f, 0.4f, 135), (0, 0.4f, 135)),
            new((0, 0.8f, 315), (0.65f, 0.8f, 285), (0.75f, 0.75f, 255), (0.8f, 0.65f, 225), (0.8f, 0, 225)),
            new((0.4f, 0, 45), (0.4f, 0.65f, 15), (0.5f, 0.75f, 345), (0.7f, 0.8f, 315), (1, 0.8f, 315)));

    /// <summary>For people: they turn on their heel.</summary>
    public static readonly RoadAgentPaths Narrow = new RoadAgentPaths()
        .Add(Turn.Straight,
            new((0.4f, 0, 45), (0.4f, 1, 45)),
            new((1, 0.4f, 135), (0, 0.4f, 135)),
            new((0.6f, 1, 225), (0.6f, 0, 225)),
            new((0, 0.6f, 315), (1, 0.6f, 315)))
        .Add(Turn.UTurn,
            new((0.6f, 1, 225), (0.6f, 0.5f, 135), (0.4f, 0.5f, 45), (0.4f, 1, 45)),
            new((0, 0.6f, 315), (0.5f, 0.6f, 225), (0.5f, 0.4f, 135), (0, 0.4f, 135)),
            new((0.4f, 0, 45), (0.4f, 0.5f, 315), (0.6f, 0.5f, 225), (0.6f, 0, 225)),
            new((1, 0.4f, 135), (0.5f, 0.4f, 45), (0.5f, 0.6f, 315), (1, 0.6f, 315)))
        .Add(Turn.Inner,
            new((0, 0.6f, 315), (0.4f, 0.6f, 45), (0.4f, 1, 45)),
            new((0.4f, 0, 45), (0.4f, 0.4f, 135), (0, 0.4f, 135)),
            new((1, 0.4f, 135), (0.6f, 0.4f, 225), (0.6f, 0, 225)),
            new((0.6f, 1, 225), (0.6f, 0.6f, 315), (1, 0.6f, 315)))
        .Add(Turn.Outer,
            new((1, 0.4f, 135), (0.4f, 0.4f, 45), (0.4f, 1, 45)),
            new((0.6f, 1, 225), (0.6f, 0.4f, 135), (0, 0.4f, 135)),
            new((0, 0.6f, 315), (0.6f, 0.6f, 225), (0.6f, 0, 225)),
            new((0.4f, 0, 45), (0.4f, 0.6f, 315), (1, 0.6f, 315)));

    /// <param name="origin">The direction of travel into the tile, none for an agent that starts there.</param>
    /// <param name="target">The side through which the tile is left.</param>
    public RoadAgentPath Find(Direction origin, Direction target)
    {
        Turn turn = Turn.Straight;
        if (origin != Direction.None && origin != target)
        {
            if (origin.IsOpposite(target)) turn = Turn.UTurn;
            else if (target == origin.Next()) turn = Turn.Inner;
            else if (target == origin.Previous()) turn = Turn.Outer;
            else Log.Warn($"Unknown path direction '{target}' - Will use straight path.");
        }
        return _paths[(turn, target)];
    }

    RoadAgentPaths Add(Turn turn, RoadAgentPath northEast, RoadAgentPath southEast, RoadAgentPath southWest, RoadAgentPath northWest)
    {
        _paths[(turn, Direction.NE)] = northEast;
        _paths[(turn, Direction.SE)] = southEast;
        _paths[(turn, Direction.SW)] = southWest;
        _paths[(turn, Direction.NW)] = northWest;
        return this;
    }
}
