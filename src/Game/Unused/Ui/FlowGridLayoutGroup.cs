/*
 * Measures and places items in equal cells, filled row by row from the left. The constraint fixes
 * either the columns or the rows, and the other number follows from the item count. MeasureItems
 * reports the room for the full constraint, while PlaceItems counts only the columns and rows in
 * use and aligns that block through StartOffset.
 */
namespace Lanting;

/// <summary>A plain grid for short lists. An incomplete last row is moved towards the middle.</summary>
public sealed class FlowGridLayoutGroup : LayoutGroup
{
    Vector2 _cellSize = new(100), _spacing;
    RecyclerConstraint _constraint;
    int _constraintCount = 2;

    public Vector2 CellSize { get => _cellSize; set => Change(ref _cellSize, value); }
    public Vector2 Spacing { get => _spacing; set => Change(ref _spacing, value); }
    public RecyclerConstraint Constraint { get => _constraint; set => Change(ref _constraint, value); }
    /// <summary>
    /// Kept at 1 or more, because both measuring and placing divide by it.
    /// </summary>
    public int ConstraintCount { get => _constraintCount; set => Change(ref _constraintCount, Math.Max(1, value)); }

    protected override Vector2 MeasureItems()
    {
        // Integer division rounded up: 7 items at 3 a line give (7 + 2) / 3 = 3 lines.
        int lines = (Items.Count + _constraintCount - 1) / _constraintCount;
        return SizeOf(_constraint == RecyclerConstraint.FixedColumnCount ? new Vector2(_constraintCount, lines) : new Vector2(lines, _constraintCount));
    }

    protected override void PlaceItems(Vector2 inner)
    {
        int count = Items.Count;
        // Without items the column count below would be 0, and the row count is divided by it.
        if (count == 0) return;
        // Under a fixed row count the columns are derived: 5 items in 2 rows need (5 + 1) / 2 = 3
        // columns.
        int columns = Math.Min(count, _constraint == RecyclerConstraint.FixedColumnCount ? _constraintCount : (count + _constraintCount - 1) / _constraintCount);
        int rows = (count + columns - 1) / columns;
        Vector2 needed = SizeOf(new Vector2(columns, rows)), pitch = _cellSize + _spacing;
        float left = StartOffset(0, needed.X), top = StartOffset(1, needed.Y);
        for (int i = 0; i < count; i++)
        {
            int row = i / columns, inRow = Math.Min(columns, count - row * columns);
            float shift = inRow < columns ? inRow / (float)columns : 0;
            PlaceItem(Items[i], left + (i % columns + shift) * pitch.X, top + row * pitch.Y, _cellSize);
        }
    }

    /// <summary>
    /// Spacing lies only between cells, so one is taken off: 3 cells of 100 with 10 between them
    /// take 110 * 3 - 10 = 320.
    /// </summary>
    Vector2 SizeOf(Vector2 cells) => (_cellSize + _spacing) * cells - _spacing;
}
