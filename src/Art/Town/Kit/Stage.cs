using System.Numerics;

namespace Lanting.Art;

/// <summary>
/// A plot seen in the town's view. x runs along the front, y from the back to the front, z up;
/// one cell is 60 long. Points come out in units of the game, measured from the plot's bottom corner.
/// </summary>
sealed class Stage : IDisposable
{
    public const float Cell = 60;

    static readonly Vector3 Sun = Vector3.Normalize(new Vector3(-0.62f, 0.42f, 0.66f));

    readonly SKPaint fill = new() { IsAntialias = true };
    readonly SKPaint pen = new() { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round };

    public Stage(SKCanvas canvas, float cells, Luck luck, bool turned = false)
    {
        Canvas = canvas;
        Size = cells * Cell;
        Luck = luck;
        Turned = turned;
    }

    public SKCanvas Canvas { get; }
    public float Size { get; }
    public Luck Luck { get; }

    /// <summary>The front looks to the lower right; the light stays where it is.</summary>
    public bool Turned { get; }

    /// <summary>Degrees by which everything is turned about the middle; up to 45, or the hidden sides would show.</summary>
    public float Swing { get; init; }

    /// <summary>Only lamps and lit windows have a colour, all else is black and hides them: what a house adds to the evening.</summary>
    public bool Night { get; init; }

    /// <summary>Painted for the view from afar, where single tiles and small goods would only be noise.</summary>
    public bool Far { get; init; }

    public SKPoint At(float x, float y, float z = 0) => At(new Vector3(x, y, z));

    public SKPoint At(Vector3 p)
    {
        var middle = new Vector3(Size / 2, Size / 2, 0);
        return Project(Swing == 0 ? p : middle + Swung(p - middle), Size, Turned);
    }

    Vector3 Swung(Vector3 p)
    {
        var (sin, cos) = MathF.SinCos((Turned ? -Swing : Swing) * MathF.PI / 180);
        return new Vector3(p.X * cos - p.Y * sin, p.X * sin + p.Y * cos, p.Z);
    }

    public static SKPoint Project(Vector3 p, float size, bool turned)
    {
        float across = turned ? p.Y - p.X : p.X - p.Y;
        return new SKPoint(across * 5 / 6, (p.X + p.Y - 2 * size) * 5 / 12 - p.Z);
    }

    public float LightOn(Vector3 normal)
    {
        if (Swing != 0) normal = Swung(normal);
        if (Turned) normal = new Vector3(normal.Y, normal.X, normal.Z);
        return Math.Clamp(0.56f + 0.7f * Vector3.Dot(Vector3.Normalize(normal), Sun), 0, 1.15f);
    }

    /// <summary>The colour as it looks in the given light; see <see cref="Palette.Lit"/>.</summary>
    public SKColor Lit(SKColor colour, float light) => Night ? AtNight(colour) : colour.Lit(light);

    SKColor AtNight(SKColor colour) => Night && !colour.IsLamp() ? SKColors.Black.WithAlpha(colour.Alpha) : colour;

    public SKPaint Fill(SKColor colour)
    {
        fill.Shader = null;
        fill.MaskFilter = null;
        fill.Color = AtNight(colour);
        return fill;
    }

    public SKPaint Fill(SKShader shader)
    {
        fill.MaskFilter = null;
        fill.Color = SKColors.Black;
        fill.Shader = Night ? null : shader;
        return fill;
    }

    /// <summary>Light spilling over what is already painted, never past the silhouette.</summary>
    public void Glow(SKPoint at, float radius, SKColor colour)
    {
        using var shader = SKShader.CreateRadialGradient(at, radius, [colour, colour.WithAlpha(0)], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, BlendMode = SKBlendMode.SrcATop };
        Canvas.DrawCircle(at, radius, paint);
    }

    /// <summary>Paints something apart and gives it the same dark rim the whole silhouette gets.</summary>
    public void Rimmed(SKRect bounds, Action paint)
    {
        using var grown = SKImageFilter.CreateDilate(0.8f, 0.8f);
        using var tint = SKColorFilter.CreateBlendMode(Palette.Outline, SKBlendMode.SrcIn);
        using var rim = SKImageFilter.CreateColorFilter(tint, grown);
        using var both = SKImageFilter.CreateMerge(rim, null);
        using var layer = new SKPaint { ImageFilter = both };
        Canvas.SaveLayer(bounds, Night ? null : layer);
        paint();
        Canvas.Restore();
    }

    public SKPaint Pen(SKColor colour, float width)
    {
        pen.Color = AtNight(colour);
        pen.StrokeWidth = width;
        return pen;
    }

    public void Polygon(SKColor colour, params ReadOnlySpan<SKPoint> points)
    {
        using var path = Outline(points);
        Canvas.DrawPath(path, Fill(colour));
    }

    public void Line(SKColor colour, float width, params ReadOnlySpan<SKPoint> points)
    {
        using var path = Outline(points, false);
        Canvas.DrawPath(path, Pen(colour, width));
    }

    public static SKPath Outline(ReadOnlySpan<SKPoint> points, bool close = true)
    {
        var path = new SKPathBuilder();
        path.AddPoly(points, close);
        return path.Detach();
    }

    public void Dispose()
    {
        fill.Dispose();
        pen.Dispose();
    }

    /// <summary>The wall that looks to the front, to be painted flat: x from its left end, y down from its top.</summary>
    public Face Front(float x0, float x1, float y, float z0, float z1) =>
        new(this, new(x0, y, z1), Vector3.UnitX, -Vector3.UnitZ, Vector3.UnitY, x1 - x0, z1 - z0);

    /// <summary>Cloth or paper that looks to the front. The sun shines through it, so it is bright on a turned plot as well.</summary>
    public Face Cloth(float x0, float x1, float y, float z0, float z1)
    {
        Face front = Front(x0, x1, y, z0, z1);
        return front with { Light = Math.Max(0.86f, front.Light) };
    }

    /// <summary>The wall on the visible side, painted from the front corner to the back.</summary>
    public Face Side(float x, float y0, float y1, float z0, float z1) =>
        new(this, new(x, y1, z1), -Vector3.UnitY, -Vector3.UnitZ, Vector3.UnitX, y1 - y0, z1 - z0);

    /// <summary>A level surface: floors, terraces, water.</summary>
    public Face Floor(float x0, float x1, float y0, float y1, float z = 0) =>
        new(this, new(x0, y0, z), Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ, x1 - x0, y1 - y0);
}
