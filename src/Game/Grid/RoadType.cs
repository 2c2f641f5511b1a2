namespace Lanting;

/// <summary>What a road tile carries. The crossings are unions of their two ways.</summary>
[Flags]
public enum RoadType
{
    None = 0,
    Road = 1,
    Path = 2,
    RoadOverPath = 3,
    River = 4,
    RoadOverWater = 5,
    PathOverWater = 6,
    Any = 7
}
