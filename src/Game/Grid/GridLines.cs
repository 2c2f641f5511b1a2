namespace Lanting;

/// <summary>Fine lines between the cells, shown while something is placed.</summary>
public static class GridLines
{
    const string Cell = "grid cell";

    public static MeshRenderer Create(GridSize size)
    {
        if (!Pictures.Has(Cell)) Pictures.Add(new Picture(Cell, 64, 64, Paint) { Tiles = true });
        MeshRenderer lines = new(Pictures.Get(Cell), new Vector2(size.u, size.v)) { SortingLayer = SortingLayer.Background, SortingOrder = short.MaxValue - 1, Enabled = false };
        IsometricGrid.Cover(lines, size);
        return lines;
    }

    static void Paint(SkiaSharp.SKCanvas canvas)
    {
        using SkiaSharp.SKPaint line = new() { Color = new SkiaSharp.SKColor(255, 250, 230, 90), StrokeWidth = 2, Style = SkiaSharp.SKPaintStyle.Stroke };
        canvas.DrawRect(0, 0, 64, 64, line);
    }
}
