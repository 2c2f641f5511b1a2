namespace Lanting.Art;

/// <summary>Something tall beside a town: a range that runs from one place to another. Places are in cells and may lie beyond the grid.</summary>
/// <param name="Kind">One of <see cref="Kinds"/>.</param>
/// <param name="Width">Cells from the middle line to the foot.</param>
/// <param name="Height">Units above the ground.</param>
public sealed record Rise(string Kind, float FromX, float FromY, float ToX, float ToY, float Width, float Height)
{
    public static IEnumerable<string> Kinds => Crests.All.Keys;

    /// <summary>All of the screen plane that it can cover.</summary>
    internal SKRect Area
    {
        get
        {
            float left = Math.Min(FromX - FromY, ToX - ToY) * 50, right = Math.Max(FromX - FromY, ToX - ToY) * 50;
            float top = Math.Min(FromX + FromY, ToX + ToY) * 25, bottom = Math.Max(FromX + FromY, ToX + ToY) * 25, wide = Width * 80;
            return new SKRect(left - wide, top - wide / 2 - Height * 1.2f, right + wide, bottom + wide / 2);
        }
    }
}
