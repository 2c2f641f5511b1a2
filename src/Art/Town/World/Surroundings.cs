namespace Lanting.Art;

/// <summary>What begins where an island's cells end: the sea, clouds out of which mountains rise, or a sky in which all land floats.</summary>
public enum Beyond { Sea, Clouds, Sky }

/// <summary>The colour of an island's water, and what floats on it.</summary>
public enum Waters { Lagoon, Icy, Emerald, Jade, Azure, Lilac, Loess }

/// <summary>What lies round the cells of an island.</summary>
public sealed record Surroundings(IReadOnlyList<Rise> Rises, IReadOnlyList<Sight> Sights, Beyond Beyond = Beyond.Sea, Waters Waters = Waters.Lagoon)
{
    public static readonly Surroundings OpenSea = new([], []);

    /// <summary>Whether an area of the screen plane may show anything but the sea.</summary>
    public bool Fill(SKRect area) => Rises.Any(rise => rise.Area.IntersectsWith(area)) || Sights.Any(sight => SKRect.Inflate(area, 200, 200).Contains((sight.X - sight.Y) * 50, (sight.X + sight.Y) * 25));

    /// <summary>The same number for the same surroundings, in every run of the game.</summary>
    public ulong Fingerprint() => $"{Beyond} {Waters} {string.Join(' ', Rises)} {string.Join(' ', Sights)}".Aggregate(14695981039346656037, (print, letter) => (print ^ letter) * 1099511628211);
}
