using SkiaSharp;

namespace Lanting.Art;

/// <summary>What lies over the finished scene: drifting shade, chimney smoke, afternoon light.</summary>
static class Sky
{
    /// <summary>The shade of one cloud, to be drawn over everything and moved with the wind.</summary>
    public static void CloudShade(SKCanvas canvas, SKPoint middle, float width, int seed)
    {
        var luck = new Luck(seed);
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, width * 0.045f);
        using var paint = new SKPaint { IsAntialias = true, MaskFilter = blur, Color = new SKColor(0x1E, 0x2A, 0x66, 34) };
        var puffs = new SKPathBuilder();
        for (int i = 0; i < 9; i++)
        {
            float x = middle.X + luck.Between(-0.4f, 0.4f) * width, y = middle.Y + luck.Between(-0.12f, 0.12f) * width, r = luck.Between(0.12f, 0.24f) * width;
            puffs.AddOval(new SKRect(x - r, y - r * 0.5f, x + r, y + r * 0.5f));
        }
        using SKPath cloud = puffs.Detach();
        canvas.DrawPath(cloud, paint);
    }

    /// <summary>A plume that thins as it rises; <paramref name="age"/> shifts the puffs upwards.</summary>
    public static void Smoke(SKCanvas canvas, SKPoint from, float size, float age, int seed)
    {
        var luck = new Luck(seed);
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, size * 0.16f);
        for (int i = 0; i < 9; i++)
        {
            float rise = (i + age % 1) / 9;
            using var paint = new SKPaint { IsAntialias = true, MaskFilter = blur, Color = new SKColor(0xFF, 0xFB, 0xF2, (byte)(165 * (1 - rise))) };
            canvas.DrawCircle(from.X + rise * size * 2.6f + luck.Between(-0.2f, 0.2f) * size, from.Y - rise * size * 6.5f, size * (0.32f + rise * 0.85f), paint);
        }
    }

    /// <summary>Warm light added from the upper left, the corners a little cooler. Plain additive and alpha blending.</summary>
    public static void Afternoon(SKCanvas canvas, int width, int height)
    {
        using var sun = SKShader.CreateRadialGradient(new(width * 0.1f, -height * 0.1f), width * 0.95f,
            [new SKColor(0x30, 0x20, 0x06), new SKColor(0x14, 0x0C, 0x02), SKColors.Black], [0, 0.5f, 1], SKShaderTileMode.Clamp);
        using var warm = new SKPaint { Shader = sun, BlendMode = SKBlendMode.Plus };
        canvas.DrawRect(0, 0, width, height, warm);
        using var dusk = SKShader.CreateRadialGradient(new(width * 0.45f, height * 0.45f), width * 0.72f,
            [new SKColor(0x18, 0x20, 0x5A, 0), new SKColor(0x18, 0x20, 0x5A, 0), new SKColor(0x18, 0x20, 0x5A, 64)], [0, 0.6f, 1], SKShaderTileMode.Clamp);
        using var cool = new SKPaint { Shader = dusk };
        canvas.DrawRect(0, 0, width, height, cool);
    }
}
