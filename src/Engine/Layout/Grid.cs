namespace Lanting.Engine;

/// <summary>Equal cells, row by row from the upper left.</summary>
public sealed class Grid : LayoutGroup
{
    Vector2 _cellSize = new(100), _spacing;
    int _columns;

    public Vector2 CellSize { get => _cellSize; set => Change(ref _cellSize, value); }
    public Vector2 Spacing { get => _spacing; set => Change(ref _spacing, value); }

    /// <summary>0 = as many as fit.</summary>
    public int Columns { get => _columns; set => Change(ref _columns, value); }

    protected override Vector2 MeasureItems() => SizeOf(Math.Min(ColumnsWithin(Rect.Size.X - Margins.Left - Margins.Right), Items.Count));

    protected override void PlaceItems(Vector2 inner)
    {
        if (Items.Count == 0) return;
        int columns = ColumnsWithin(inner.X);
        Vector2 needed = SizeOf(Math.Min(columns, Items.Count)), pitch = _cellSize + _spacing;
        float left = StartOffset(0, needed.X), top = StartOffset(1, needed.Y);
        for (int i = 0; i < Items.Count; i++) PlaceItem(Items[i], left + i % columns * pitch.X, top + i / columns * pitch.Y, _cellSize);
    }

    int ColumnsWithin(float width) => _columns > 0 ? _columns : Math.Max(1, (int)((width + _spacing.X + 0.01f) / (_cellSize.X + _spacing.X)));

    Vector2 SizeOf(int columns)
    {
        if (columns == 0) return Vector2.Zero;
        int rows = (Items.Count + columns - 1) / columns;
        return new Vector2(columns, rows) * (_cellSize + _spacing) - _spacing;
    }
}
