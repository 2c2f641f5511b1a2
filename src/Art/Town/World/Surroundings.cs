using SkiaSharp;

namespace Lanting.Art;

/// <summary>What lies round the cells of an island.</summary>
/// <param name="Clouds">Whether the open sea is one of clouds.</param>
public sealed record Surroundings(IReadOnlyList<Rise> Rises, bool Clouds = false)
{
    public static readonly Surroundings OpenSea = new([]);

    /// <summary>Whether something tall may stand in an area of the screen plane.</summary>
    public bool RiseIn(SKRect area) => Rises.Any(rise => rise.Area.IntersectsWith(area));

    /// <summary>The same number for the same surroundings, in every run of the game.</summary>
    public ulong Fingerprint() => $"{Clouds} {string.Join(' ', Rises)}".Aggregate(14695981039346656037, (print, letter) => (print ^ letter) * 1099511628211);
}
