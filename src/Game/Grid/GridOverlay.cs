namespace Lanting;

/// <summary>One flat picture over the whole grid with a pixel for each cell, which tints the ground.</summary>
public sealed class GridOverlay : Component
{
    public static readonly Color TransparentColor = Color.Transparent;

    const float FadeSeconds = 0.25f;

    PixelTexture? _colors;
    MeshRenderer? _renderer;
    bool _readOnly;
    float _strength;

    public void Initialize(GridSize size, Vector2 offset, bool readOnly)
    {
        _readOnly = readOnly;
        _colors = new PixelTexture(size.u, size.v);
        _renderer?.Destroy();
        _renderer = Owner.Add(new MeshRenderer(_colors) { SortingLayer = SortingLayer.Background, SortingOrder = short.MaxValue, Color = Color.Transparent });
        IsometricGrid.Cover(_renderer, size);
        Transform.LocalPosition = new Vector3(offset, -1);
    }

    /// <summary>While the player only looks, nothing lies over the painted ground; the cells come out when he works with them.</summary>
    protected override void OnUpdate()
    {
        float wanted = Const.showGrid || Builder.TilesHidden ? 1 : 0;
        if (_renderer == null || _strength == wanted) return;
        float step = Time.UnscaledDelta / FadeSeconds;
        _strength += Math.Clamp(wanted - _strength, -step, step);
        _renderer.Color = new Color(1, 1, 1, _strength);
    }

    public void SetColor(GridIndex index, Color color)
    {
        if (_readOnly) return;
        if (_colors == null) Log.Error("Trying to set the color of the overlay texture before it is initialized.");
        else _colors[index.u, index.v] = color;
    }
}
