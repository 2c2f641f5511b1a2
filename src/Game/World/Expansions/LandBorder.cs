namespace Lanting;

/// <summary>Tells owned land from the rest: brush strokes run along the border between them, not along the sea.</summary>
public sealed class LandBorder : Component
{
    const string Stroke = "land border";

    readonly Dictionary<GridPoint, SceneObject> _strokes = [];
    IsometricGrid _grid = null!;
    KVOExpansions? _expansions;
    bool _isStale = true;

    public void Initialize(IsometricGrid grid, KVOExpansions expansions)
    {
        (_grid, _expansions) = (grid, expansions);
        AskForPicture();
        expansions.ExpansionUnlockedEvent += MarkStale;
    }

    public static void AskForPicture()
    {
        if (!Pictures.Has(Stroke)) Pictures.Add(new Picture(Stroke, 44, 28, Paint) { Group = TownPictures.Common });
    }

    protected override void OnDestroy()
    {
        if (_expansions == null) return;
        _expansions.ExpansionUnlockedEvent -= MarkStale;
    }

    /// <summary>One purchase changes several blocks at once.</summary>
    protected override void OnLateUpdate()
    {
        if (!_isStale || _expansions == null) return;
        _isStale = false;
        DrawStrokes();
    }

    void MarkStale(ExpansionBlock block) => _isStale = true;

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
