using System.Collections.Concurrent;

namespace Lanting.Art;

/// <summary>Paper fibre and wood grain, painted once for every screen scale and laid as endless tiles.</summary>
public static class Fibres
{
    const int Edge = 256;

    static readonly ConcurrentDictionary<(bool Wood, bool Upright, int Pixels), SKImage> Tiles = new();

    static SKImage Tile((bool Wood, bool Upright, int Pixels) key)
    {
        var (wood, upright, pixels) = key;
        var (fx, fy, octaves, colour, strength) = wood
            ? (.008f, .22f, 3, new SKColor(40, 10, 4), 1.5f)
            : (.2f, .6f, 3, new SKColor(150, 96, 40), .55f);
        float scale = pixels / (float)Edge;
        if (upright) (fx, fy) = (fy, fx);
        using var surface = SKSurface.Create(new SKImageInfo(pixels, pixels, SKColorType.Rgba8888));
        surface.Canvas.Clear();
        using var noise = SKShader.CreatePerlinNoiseFractalNoise(fx / scale, fy / scale, octaves, wood ? 3 : 7, new SKSizeI(pixels, pixels));
        // The red channel of the noise becomes the opacity of one flat colour.
        using var filter = SKColorFilter.CreateColorMatrix([
            0, 0, 0, 0, colour.Red / 255f, 0, 0, 0, 0, colour.Green / 255f, 0, 0, 0, 0, colour.Blue / 255f,
            strength * 1.6f, 0, 0, 0, -strength * .62f]);
        using var paint = new SKPaint { Shader = noise, ColorFilter = filter };
        surface.Canvas.DrawPaint(paint);
        return surface.Snapshot();
    }

    public static void Paper(Brush brush, SKPath area, float alpha = .5f) => Lay(brush, area, false, alpha, false);

    public static void Grain(Brush brush, SKPath area, float alpha = .5f, bool upright = false) => Lay(brush, area, true, alpha, upright);

    // Laid in pixels of the screen: no filtering, so a full popup costs a few milliseconds.
    static void Lay(Brush brush, SKPath area, bool wood, float alpha, bool upright)
    {
        var matrix = brush.Canvas.TotalMatrix;
        float scale = MathF.Sqrt(matrix.ScaleX * matrix.ScaleX + matrix.SkewY * matrix.SkewY);
        var tile = Tiles.GetOrAdd((wood, upright, Math.Clamp((int)(Edge * scale), 64, 1024)), Tile);
        using var path = new SKPath(area);
        path.Transform(matrix);
        using var shader = tile.ToShader(SKShaderTileMode.Repeat, SKShaderTileMode.Repeat, new SKSamplingOptions(SKFilterMode.Nearest));
        using var paint = new SKPaint { Shader = shader, IsAntialias = true, Color = SKColors.Black.WithAlpha((byte)(alpha * 255)) };
        brush.Canvas.Save();
        brush.Canvas.ResetMatrix();
        brush.Canvas.DrawPath(path, paint);
        brush.Canvas.Restore();
    }
}
