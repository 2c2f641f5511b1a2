namespace Lanting.Art;

/// <summary>Something to look at where nobody can build. Its place is in cells and may lie on a mountain.</summary>
/// <param name="Look">A building's look, a <see cref="BoatKind"/>, or a <see cref="Waterfall"/> whose foot stands there.</param>
public sealed record Sight(string Look, float X, float Y, int Size)
{
    public const string Waterfall = "waterfall";
}
