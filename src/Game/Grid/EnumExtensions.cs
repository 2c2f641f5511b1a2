namespace Lanting;

/// <summary>What directions, grounds and road types can do beyond being numbers.</summary>
public static class EnumExtensions
{
    public static bool Contains(this Direction set, Direction item) => (set & item) != 0;
    public static bool Contains(this RoadType set, RoadType item) => (set & item) != 0;

    public static Direction Opposite(this Direction direction) => direction switch
    {
        Direction.None => Direction.None,
        Direction.NE => Direction.SW,
        Direction.SE => Direction.NW,
        Direction.SW => Direction.NE,
        Direction.NW => Direction.SE,
        _ => Missing(direction, "Opposite")
    };

    public static bool IsOpposite(this Direction direction, Direction other) => other == direction.Opposite();

    /// <summary>Clockwise.</summary>
    public static Direction Next(this Direction direction) => direction switch
    {
        Direction.NE => Direction.SE,
        Direction.SE => Direction.SW,
        Direction.SW => Direction.NW,
        Direction.NW => Direction.NE,
        _ => Missing(direction, "Next")
    };

    public static Direction Previous(this Direction direction) => direction switch
    {
        Direction.NE => Direction.NW,
        Direction.NW => Direction.SW,
        Direction.SW => Direction.SE,
        Direction.SE => Direction.NE,
        _ => Missing(direction, "Previous")
    };

    public static bool IsLand(this SurfaceType surface) => surface is not (SurfaceType.None or SurfaceType.Water);

    /// <summary>Whether a tile that asks for <paramref name="required"/> may stand on this ground.</summary>
    public static bool Suits(this SurfaceType surface, SurfaceType required) =>
        surface == required || (required == SurfaceType.AnyTypeOfLand && surface.IsLand());

    public static ILocalizedString ToLocalizedString(this SurfaceType surface) =>
        Localization.Key("surfacetype_" + surface.ToString().ToLowerInvariant());

    static Direction Missing(Direction direction, string what)
    {
        Log.Warn($"Missing {what} case for '{direction}'");
        return Direction.None;
    }
}
