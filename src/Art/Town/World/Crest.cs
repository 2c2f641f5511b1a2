using System.Numerics;

namespace Lanting.Art;

/// <summary>How a kind of mountain is shaped and coloured.</summary>
sealed record Crest(Land Foot, Vector3 Stone, Vector3 StoneLow, Vector3 Cap)
{
    /// <summary>Height by the way from the foot (0) to the top (1) of one crag.</summary>
    public Func<float, float> Profile { get; init; } = way => way;

    /// <summary>Sides of a crag; none for round ones.</summary>
    public int Sides { get; init; } = 7;

    /// <summary>How much narrower than long round hills may be: each is a ridge that runs its own way.</summary>
    public float Ridged { get; init; } = 1;

    /// <summary>Half the width of a crag for each unit of its height.</summary>
    public float Spread { get; init; } = 0.85f;

    /// <summary>Distance between the largest crags, in their own half widths.</summary>
    public float Spacing { get; init; } = 0.8f;

    /// <summary>Smaller crags round each large one.</summary>
    public int Spurs { get; init; } = 5;

    /// <summary>How level a place must be to carry grass, sand or snow instead of bare stone.</summary>
    public float CapFrom { get; init; } = 0.62f;

    /// <summary>Share of the height above which snow lies.</summary>
    public float SnowLine { get; init; } = 2;

    /// <summary>Layers across the walls, none or in units of height.</summary>
    public float Strata { get; init; }

    /// <summary>Share of the height where trees end, and the steepest place that holds one.</summary>
    public float TreeLine { get; init; } = 0.4f;
    public float Steepest { get; init; } = 2;

    /// <summary>Trees on each square of a hundred units, where woods are thick.</summary>
    public float Wooded { get; init; } = 3;

    public Prop[] Plants { get; init; } = [];
}
