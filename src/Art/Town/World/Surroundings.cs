using SkiaSharp;

namespace Lanting.Art;

/// <summary>What lies round the cells of an island.</summary>
/// <param name="Clouds">Whether the open sea is one of clouds.</param>
public sealed record Surroundings(IReadOnlyList<Rise> Rises, IReadOnlyList<Sight> Sights, bool Clouds = false)
{
    public static readonly Surroundings OpenSea = new([], []);

    /// <summary>Whether an area of the screen plane may show anything but the sea.</summary>
    public bool Fill(SKRect area) => Rises.Any(rise => rise.Area.IntersectsWith(area)) || Sights.Any(sight => SKRect.Inflate(area, 200, 200).Contains((sight.X - sight.Y) * 50, (sight.X + sight.Y) * 25));

    /// <summary>The same number for the same surroundings, in every run of the game.</summary>
    public ulong Fingerprint() => $"{Clouds} {string.Join(' ', Rises)} {string.Join(' ', Sights)}".Aggregate(14695981039346656037, (print, letter) => (print ^ letter) * 1099511628211);
}
