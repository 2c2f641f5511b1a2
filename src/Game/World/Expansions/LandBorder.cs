namespace Lanting;

/// <summary>Tells owned land from the rest: a thin mist lies over what is not owned yet, and brush strokes run along the border. The sea stays clear.</summary>
public sealed class LandBorder : Component
{
    const float ForSaleAlpha = 0.15f, LockedAlpha = 0.3f;
    const string Stroke = "land border";
    static readonly Vector3 MistColor = new(0.8f, 0.9f, 0.97f);

    readonly Dictionary<GridPoint, SceneObject> _strokes = [];
    PixelTexture _mist = null!;
    IsometricGrid _grid = null!;
    KVOExpansions? _expansions;
    bool _isStale = true;

    public void Initialize(IsometricGrid grid, KVOExpansions expansions)
    {
        (_grid, _expansions) = (grid, expansions);
        if (!Pictures.Has(Stroke)) Pictures.Add(new Picture(Stroke, 44, 28, Paint) { Group = TownPictures.Common });
        _mist = new PixelTexture(grid.Size.u, grid.Size.v) { Smooth = true };
        MeshRenderer renderer = Owner.Add(new MeshRenderer(_mist) { SortingLayer = SortingLayer.Background, SortingOrder = short.MaxValue - 3 });
        IsometricGrid.Cover(renderer, grid.Size);
        expansions.ExpansionUnlockedEvent += MarkStale;
        expansions.ExpansionCanUnlockChangedEvent += MarkStale;
    }

    protected override void OnDestroy()
    {
        if (_expansions == null) return;
        _expansions.ExpansionUnlockedEvent -= MarkStale;
        _expansions.ExpansionCanUnlockChangedEvent -= MarkStale;
    }

    /// <summary>One purchase changes several blocks at once.</summary>
    protected override void OnLateUpdate()
    {
        if (!_isStale || _expansions == null) return;
        _isStale = false;
        SpreadMist();
        DrawStrokes();
    }

    void MarkStale(ExpansionBlock block) => _isStale = true;

    void SpreadMist()
    {
        for (int u = 0; u < _grid.Size.u; u++)
            for (int v = 0; v < _grid.Size.v; v++) _mist[u, v] = new Color(new Microsoft.Xna.Framework.Vector4(MistColor, Strength(u, v)));
    }

    /// <summary>Nothing on cells at the shore or the border, so that the mist has thinned out before either.</summary>
    float Strength(int u, int v)
    {
        float least = LockedAlpha;
        for (int du = -1; du <= 1; du++)
            for (int dv = -1; dv <= 1; dv++)
                least = Math.Min(least, !IsLand(u + du, v + dv) || BlockAt(u + du, v + dv) is not { Unlocked: false } block ? 0 : block.CanUnlock ? ForSaleAlpha : LockedAlpha);
        return least;
    }

    /// <summary>Most of the border stays where it was.</summary>
    void DrawStrokes()
    {
        for (int u = 0; u < _grid.Size.u; u++)
            for (int v = 0; v < _grid.Size.v; v++)
            {
                DrawStroke(new GridPoint(u + 1, v + 0.5f), IsBorder(u, v, u + 1, v));
                DrawStroke(new GridPoint(u + 0.5f, v + 1), IsBorder(u, v, u, v + 1));
            }
    }

    bool IsBorder(int u, int v, int otherU, int otherV) =>
        IsLand(u, v) && IsLand(otherU, otherV) && BlockAt(u, v) is { Unlocked: true } != BlockAt(otherU, otherV) is { Unlocked: true };

    void DrawStroke(GridPoint place, bool isBorder)
    {
        if (_strokes.ContainsKey(place) == isBorder) return;
        if (!isBorder)
        {
            _strokes.Remove(place, out SceneObject? gone);
            gone!.Destroy();
            return;
        }
        SceneObject stroke = new(Stroke, IsometricGrid.GetPositionForGridPoint(place));
        bool runsAlongV = place.U % 1 == 0;
        stroke.Transform.LocalScale = new Vector3(runsAlongV ? 1 : -1, 1, 1);
        stroke.Add(new SpriteRenderer { Sprite = Pictures.Get(Stroke), SortingLayer = SortingLayer.Background, SortingOrder = short.MaxValue - 2 });
        stroke.SetParent(Owner);
        _strokes.Add(place, stroke);
    }

    bool IsLand(int u, int v) => _grid.IsWithinBounds(u, v) && _grid[u, v].Type.IsLand();

    ExpansionBlock? BlockAt(int u, int v) => _expansions!.GetBlock(u / KVOExpansions.BlockSizeU, v / KVOExpansions.BlockSizeV);

    /// <summary>A dab of a broad brush from the upper right to the lower left, thinner where it leaves the ground.</summary>
    static void Paint(SkiaSharp.SKCanvas canvas)
    {
        SkiaSharp.SKPathBuilder brush = new();
        brush.MoveTo(34, 8);
        brush.QuadTo(24, 9, 10, 19);
        brush.QuadTo(9, 22, 13, 22);
        brush.QuadTo(26, 17, 35, 10);
        brush.Close();
        using SkiaSharp.SKPath dab = brush.Detach();
        using SkiaSharp.SKPaint shade = new() { Color = new SkiaSharp.SKColor(0x5A, 0x4A, 0x50, 90), IsAntialias = true };
        using SkiaSharp.SKPaint light = new() { Color = new SkiaSharp.SKColor(0xFF, 0xF8, 0xE2, 235), IsAntialias = true };
        canvas.Save();
        canvas.Translate(0, 1.6f);
        canvas.DrawPath(dab, shade);
        canvas.Restore();
        canvas.DrawPath(dab, light);
    }
}
