namespace Lanting;

/// <summary>One flat picture over the whole grid with a pixel for each cell, which tints the ground.</summary>
public sealed class GridOverlay : Component
{
    public static readonly Color TransparentColor = Color.Transparent;

    PixelTexture? _colors;
    MeshRenderer? _renderer;
    bool _readOnly;

    public void Initialize(GridSize size, Vector2 offset, bool readOnly)
    {
        _readOnly = readOnly;
        _colors = new PixelTexture(size.u, size.v);
        _renderer?.Destroy();
        _renderer = Owner.Add(new MeshRenderer(_colors) { SortingLayer = SortingLayer.Background, SortingOrder = short.MaxValue });
        IsometricGrid.Cover(_renderer, size);
        Transform.LocalPosition = new Vector3(offset, -1);
    }

    public void SetColor(GridIndex index, Color color)
    {
        if (_readOnly) return;
        if (_colors == null) Log.Error("Trying to set the color of the overlay texture before it is initialized.");
        else _colors[index.u, index.v] = color;
    }
}
