using System.Numerics;
using System.Runtime.InteropServices;
using static Lanting.Art.Tint;

namespace Lanting.Art;

/// <summary>What lies over the finished scene: drifting shade, haze and mist.</summary>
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

    /// <summary>A veil over the whole view that is thickest above, to be stretched over it.</summary>
    public static SKImage Haze(int width, int height)
    {
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        Span<uint> pixels = MemoryMarshal.Cast<byte, uint>(bitmap.GetPixelSpan());
        for (int y = 0; y < height; y++)
        {
            float alpha = 0.2f + 0.22f * Step(0.9f, 0, (y + 0.5f) / height);
            Vector3 colour = Hex(0xEEF5FC) * alpha * 255;
            pixels.Slice(y * width, width).Fill((uint)(alpha * 255) << 24 | (uint)colour.Z << 16 | (uint)colour.Y << 8 | (uint)colour.X);
        }
        return SKImage.FromBitmap(bitmap);
    }

    /// <summary>One bank of mist, drawn out by the wind: bright above, blue below, and frayed all round.</summary>
    public static SKImage Mist(int width, int height, int seed)
    {
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        Span<uint> pixels = MemoryMarshal.Cast<byte, uint>(bitmap.GetPixelSpan());
        for (int y = 0; y < height; y++)
            for (int x = 0; x < width; x++)
            {
                float across = (x + 0.5f) / width * 2 - 1, down = (y + 0.5f) / height * 2 - 1;
                float here = Thickness(across, down, seed);
                float alpha = Step(0.3f, 0.95f, here) * 0.94f;
                Vector3 colour = Blend(Hex(0xB0C0E6), Hex(0xFFFDF8), 0.62f + (here - Thickness(across, down - 0.22f, seed)) * 2.4f) * alpha * 255;
                pixels[y * width + x] = (uint)(alpha * 255) << 24 | (uint)colour.Z << 16 | (uint)colour.Y << 8 | (uint)colour.X;
            }
        return SKImage.FromBitmap(bitmap);

        static float Thickness(float across, float down, int seed)
        {
            // It rises and sinks on its way, and its ends run out into single wisps.
            float rise = (Noise.At(across * 1.4f + 9, seed * 7, 401) - 0.5f) * 0.5f, y = down + rise;
            float within = (1 - MathF.Pow(MathF.Abs(across), 3.2f)) * (1 - Math.Min(1, y * y * 1.15f)) * Step(1, 0.7f, MathF.Abs(down));
            return within * (0.35f + 1.15f * Noise.Cloud(across * 2.2f + seed * 13, y * 2.3f + across * 0.8f, 403));
        }
    }
}
