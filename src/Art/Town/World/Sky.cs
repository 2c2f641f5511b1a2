using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;
using static Lanting.Art.Tint;

namespace Lanting.Art;

/// <summary>Light over the whole view, one picture for each mood.</summary>
public enum Daylight { Mist }

/// <summary>What lies over the finished scene: drifting shade and light.</summary>
public static class Sky
{
    /// <summary>The shade of one cloud, to be drawn over everything and moved with the wind; half as high as wide.</summary>
    public static void CloudShade(SKCanvas canvas, float width, int seed)
    {
        var luck = new Luck(seed);
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, width * 0.03f);
        using var paint = new SKPaint { IsAntialias = true, MaskFilter = blur, Color = new SKColor(0x1E, 0x2A, 0x66, 34) };
        using var puffs = new SKPathBuilder();
        for (int i = 0; i < 9; i++)
        {
            float x = width * luck.Between(0.26f, 0.74f), y = width * luck.Between(0.18f, 0.32f), r = luck.Between(0.09f, 0.18f) * width;
            puffs.AddOval(new SKRect(x - r, y - r * 0.5f, x + r, y + r * 0.5f));
        }
        using SKPath cloud = puffs.Detach();
        canvas.DrawPath(cloud, paint);
    }

    /// <summary>
    /// Light for a view of the given size, to be stretched over it. One quad both adds and darkens, because its colours may be
    /// brighter than their alpha allows.
    /// </summary>
    public static SKImage Light(Daylight light, int width, int height)
    {
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        Span<uint> pixels = MemoryMarshal.Cast<byte, uint>(bitmap.GetPixelSpan());
        for (int i = 0; i < pixels.Length; i++)
        {
            var (added, veil, alpha) = At(light, (i % width + 0.5f) / width, (i / width + 0.5f) / height);
            Vector3 colour = Vector3.Clamp(added * (1 - alpha) + veil * alpha, Vector3.Zero, Vector3.One) * 255;
            pixels[i] = (uint)(alpha * 255) << 24 | (uint)colour.Z << 16 | (uint)colour.Y << 8 | (uint)colour.X;
        }
        return SKImage.FromBitmap(bitmap);
    }

    static (Vector3 Added, Vector3 Veil, float Alpha) At(Daylight light, float x, float y)
    {
        float corner = Step(0.42f, 0.76f, Reach(x - 0.45f, y - 0.45f));
        return light switch
        {
            _ => (default, Hex(0xEEF5FC), 0.2f + 0.22f * Step(0.9f, 0, y)),
        };
    }

    /// <summary>Distance in widths of a view of sixteen to nine.</summary>
    static float Reach(float x, float y) => MathF.Sqrt(x * x + y * y * 0.316f);
}
