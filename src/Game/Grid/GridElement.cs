namespace Lanting;

/// <summary>One cell of a grid: its ground, what stands on it, whether the player owns it and how it is tinted.</summary>
public sealed class GridElement(IsometricGrid grid, GridIndex index, SurfaceType type)
{
    Color _color = GridOverlay.TransparentColor;
    bool _unlocked;

    public event Action<bool>? UnlockedChangedEvent;

    public IsometricGrid Grid { get; } = grid;
    public GridIndex Index { get; } = index;

    /// <summary>The cell's lower corner in island space, where tiles hang.</summary>
    public Vector2 Origin { get; } = IsometricGrid.GetPositionForGridIndex(index) - new Vector2(0, IsometricGrid.ElementSize.Y);

    public SurfaceType Type { get; set; } = type;
    public GridTile? Tile { get; set; }

    public Color Color
    {
        get => _color;
        set
        {
            if (_color == value) return;
            _color = value;
            if (Grid.GridOverlay.Exists()) Grid.GridOverlay.SetColor(Index, value);
        }
    }

    public bool Unlocked
    {
        get => _unlocked;
        set
        {
            if (_unlocked == value) return;
            _unlocked = value;
            UnlockedChangedEvent?.Invoke(value);
        }
    }
}
