namespace Lanting.Art;

/// <summary>Soft shade on the ground, to the lower right of whatever stands there.</summary>
static class CastShadow
{
    static readonly SKColor Shade = new(0x1B, 0x1D, 0x4A);

    public static void Box(Stage stage, float x0, float x1, float y0, float y1, float height)
    {
        if (stage.Turned) (x0, x1, y0, y1) = (y0, y1, x0, x1);
        float reach = Math.Min(height, 90) * 0.62f, dx = reach, dy = -reach * 0.3f;
        SKPoint[] corners =
        [
            Flat(stage, x0, y0), Flat(stage, x0 + dx, y0 + dy), Flat(stage, x1 + dx, y0 + dy),
            Flat(stage, x1 + dx, y1 + dy), Flat(stage, x1, y1), Flat(stage, x0, y1),
        ];
        using var path = Stage.Outline(corners);
        Soft(stage, path, 3.2f, 0.42f);
    }

    /// <summary>The shade of something as round as a tower.</summary>
    public static void Drum(Stage stage, float x, float y, float radius, float height)
    {
        float reach = Math.Min(height, 90) * 0.62f, wide = radius * 1.18f, deep = radius * 0.59f;
        SKPoint at = stage.At(x, y), far = new(at.X + reach * 1.3f * 5 / 6, at.Y + reach * 0.7f * 5 / 12);
        // The two ellipses and what lies between them.
        const int steps = 12;
        float across = MathF.Atan2((far.Y - at.Y) / deep, (far.X - at.X) / wide);
        var points = new SKPoint[steps * 2 + 2];
        for (int i = 0; i <= steps; i++)
        {
            var (sin, cos) = MathF.SinCos(across - MathF.PI / 2 + MathF.PI * i / steps);
            points[i] = new(far.X + cos * wide * 0.9f, far.Y + sin * deep * 0.9f);
            points[i + steps + 1] = new(at.X - cos * wide, at.Y - sin * deep);
        }
        using SKPath path = Stage.Outline(points);
        Soft(stage, path, 3.2f, 0.42f);
    }

    public static void Round(Stage stage, float x, float y, float radius, float alpha = 0.34f)
    {
        SKPoint at = stage.At(x, y);
        var builder = new SKPathBuilder();
        builder.AddOval(new SKRect(at.X - radius * 0.6f, at.Y - radius * 0.5f, at.X + radius * 1.5f, at.Y + radius * 0.55f));
        using var oval = builder.Detach();
        Soft(stage, oval, 2, alpha);
    }

    static void Soft(Stage stage, SKPath path, float blur, float alpha)
    {
        using var mask = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur);
        using var paint = new SKPaint { IsAntialias = true, MaskFilter = mask, Color = Shade.Fade(alpha) };
        stage.Canvas.DrawPath(path, paint);
    }

    /// <summary>The sun does not turn with the building, so neither does the shadow.</summary>
    static SKPoint Flat(Stage stage, float x, float y) => new((x - y) * 5 / 6, (x + y - 2 * stage.Size) * 5 / 12);
}
