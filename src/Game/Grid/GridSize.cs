namespace Lanting;

/// <summary>A footprint or a whole grid, in cells.</summary>
public readonly record struct GridSize(int u, int v)
{
    public static readonly GridSize One = new(1, 1);

    public override string ToString() => $"({u}x{v})";
}
