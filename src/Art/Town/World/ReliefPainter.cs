using System.Numerics;
using System.Runtime.InteropServices;
using static Lanting.Art.Tint;

namespace Lanting.Art;

/// <summary>Paints what rises above the ground, column by column from the near edge to the far one, so that near crags hide far ones.</summary>
/// <param name="misty">Whether the mountains sink into clouds instead of standing on land.</param>
sealed class ReliefPainter(Relief relief, bool misty)
{
    /// <summary>Samples for each pixel, along each side.</summary>
    const int Fine = 2;

    static readonly Vector3 Sun = Vector3.Normalize(new Vector3(-0.7f, 0.2f, 0.66f)), Ink = Hex(0x3B2225), Snow = Hex(0xF8FBFF), Cream = Hex(0xFFF6D0), Shade = Hex(0x1B1D4A), Cloud = Hex(0xF6F6FC);

    public void Paint(SKCanvas canvas, SKRect area, float density)
    {
        SKRect part = SKRect.Intersect(area, relief.Seen(area));
        if (part.Width <= 0 || part.Height <= 0) return;
        // Whole pixels of the tile, or its neighbours would be sampled elsewhere.
        float left = area.Left + MathF.Floor((part.Left - area.Left) * density) / density, top = area.Top + MathF.Floor((part.Top - area.Top) * density) / density;
        int width = (int)MathF.Ceiling((part.Right - left) * density), height = (int)MathF.Ceiling((part.Bottom - top) * density);
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        var pixels = new uint[width * height * Fine * Fine];
        var depth = new float[pixels.Length];
        var tones = new int[height * Fine];
        for (int i = 0; i < width * Fine; i++)
        {
            if (i % Fine == 0) Array.Clear(tones);
            Column(left + (i + 0.5f) / density / Fine, top, density * Fine, pixels.AsSpan(i * height * Fine, height * Fine), depth.AsSpan(i * height * Fine, height * Fine), i % Fine == 0 ? [] : pixels.AsSpan((i - 1) * height * Fine, height * Fine), tones);
        }
        Outline(pixels, depth, height * Fine);
        Gather(pixels, height * Fine, MemoryMarshal.Cast<byte, uint>(bitmap.GetPixelSpan()), width);
        using SKImage image = SKImage.FromBitmap(bitmap);
        canvas.DrawImage(image, SKRect.Create(left, top, width / density, height / density), SKSamplingOptions.Default);
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void Column(float px, float top, float scale, Span<uint> pixels, Span<float> depth, ReadOnlySpan<uint> beside, int[] tones)
    {
        int covered = pixels.Length;
        float first = Math.Min(relief.Front, (top + covered / scale + relief.Tallest) * 2), last = Math.Max(relief.Back, top * 2) - 2, pixel = 1.5f / scale, step;
        for (float y = first; y > last && covered > 0; y -= step)
        {
            float up = relief.At(px, y, out Vector2 fall, out int tone, out Crest? crest);
            float gap = (y / 2 - up - top) * scale - covered;
            // On to the place that shows the next pixel: slopes that look this way need few steps, hidden ones fewer.
            step = gap > 0 ? pixel * Math.Max(1, gap * 0.2f) : crest == null && !relief.IsNear(px, y) ? Relief.Step / 2 : pixel / (0.5f + Math.Max(0, fall.Y));
            if (gap >= 0) continue;
            int row = Math.Max(0, (int)MathF.Floor(gap + covered));
            depth[row..covered].Fill(y);
            if (crest == null) pixels[row..covered].Fill(Pack(Shade, Math.Clamp(relief.ShadeAt(px, y) / 16, 0, 1) * (misty ? 0.12f : 0.36f)));
            else
                for (int i = row; i < covered; i += 2)
                {
                    // One colour for a whole pixel, but where it shows an edge.
                    if (!beside.IsEmpty && tones[i] == tone + 1)
                    {
                        pixels[i..Math.Min(i + 2, covered)].Fill(beside[i]);
                        continue;
                    }
                    tones.AsSpan(i, Math.Min(2, covered - i)).Fill(tone + 1);
                    float z = Math.Max(y / 2 - top - (i + 0.5f) / scale, 0);
                    Vector3 colour = Colour(px, y, z, fall, tone, crest);
                    pixels[i..Math.Min(i + 2, covered)].Fill(misty ? Veiled(colour, px, y, z) : Pack(colour, Step(0, 7, up)));
                }
            covered = row;
        }
        for (int i = 0; i < covered; i++) depth[i] = (top + (i + 0.5f) / scale) * 2;
    }

    /// <summary>Clouds lie round the foot, higher in some places than in others.</summary>
    static uint Veiled(Vector3 colour, float px, float y, float z)
    {
        float heap = Noise.Cloud(px * 0.008f, y * 0.004f + z * 0.012f, 221) * 130;
        return Pack(Blend(Cloud, colour, Step(heap, heap + 70, z + 40)), Step(heap * 0.4f - 25, heap * 0.4f + 25, z));
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    Vector3 Colour(float px, float y, float z, Vector2 fall, int tone, Crest crest)
    {
        Vector3 normal = Vector3.Normalize(new Vector3(fall, 1));
        Vector2 down = fall.LengthSquared() > 0.0001f ? Vector2.Normalize(fall) : Vector2.UnitY;
        // Strokes run down each side, as water does.
        float across = px * down.Y - y * down.X, chance = tone * 0.618f % 1;
        float brush = Noise.At(across * 0.045f + tone * 3.7f, z * 0.011f, 211), fine = Noise.At(across * 0.16f, z * 0.035f + tone, 213);
        float light = Vector3.Dot(normal, Sun) * 1.35f + 0.1f + (brush - 0.5f) * 0.16f + (fine - 0.5f) * 0.12f;
        Vector3 stone = Blend(crest.Stone, crest.StoneLow, Step(0.35f, 0.8f, fine * 0.5f + chance * 0.5f) * 0.6f);
        if (crest.Strata > 0) stone = Blend(stone, crest.StoneLow, Step(0.4f, 0.62f, Noise.At(px * 0.004f, z / crest.Strata, 217)) * 0.75f);
        stone *= 1 - Step(0.035f, 0, MathF.Abs(fine - 0.5f)) * Step(0.4f, 0.7f, brush) * 0.3f;
        stone *= 0.93f + 0.1f * Noise.At(px * 0.5f, (y / 2 - z) * 0.5f, 219);
        Vector3 colour = Blend(stone, crest.Cap, Step(crest.CapFrom - 0.05f, crest.CapFrom + 0.05f, normal.Z + (brush - 0.5f) * 0.3f));
        float snow = z / relief.Tallest + (fine - 0.5f) * 0.3f + (brush - 0.5f) * 0.4f + (chance - 0.5f) * 0.25f;
        colour = Blend(colour, Snow, Step(crest.SnowLine - 0.015f, crest.SnowLine + 0.015f, snow));
        float shaded = Step(-6, 14, relief.ShadeAt(px, y) - z);
        return Lit(colour, Math.Clamp(light * (1 - shaded * 0.5f), 0.04f, 1.2f));
    }

    static Vector3 Lit(Vector3 colour, float light) => light > 1
        ? Blend(colour, Cream, Math.Min(0.6f, light - 1))
        : colour * new Vector3(0.42f + 0.58f * light, 0.41f + 0.59f * light, 0.58f + 0.42f * light);

    /// <summary>A dark line wherever something near stands before something far.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void Outline(uint[] pixels, float[] depth, int height)
    {
        const float apart = 26;
        uint ink = Pack(Ink, 0.8f);
        for (int i = height; i < pixels.Length - height; i++)
        {
            float edge = depth[i] + apart;
            if (depth[i - height] > edge || depth[i + height] > edge || depth[i - 1] > edge && i % height > 0 || depth[i + 1] > edge && i % height < height - 1) pixels[i] = ink;
        }
    }

    /// <summary>Turns columns of fine samples into rows of pixels.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void Gather(uint[] fine, int height, Span<uint> pixels, int width)
    {
        for (int x = 0; x < width; x++)
            for (int y = 0; y < height / Fine; y++)
            {
                int i = x * Fine * height + y * Fine;
                uint a = fine[i], b = fine[i + 1], c = fine[i + height], d = fine[i + height + 1];
                // Two channels at a time.
                uint even = ((a & 0xFF00FF) + (b & 0xFF00FF) + (c & 0xFF00FF) + (d & 0xFF00FF)) >> 2 & 0xFF00FF;
                uint odd = ((a >> 8 & 0xFF00FF) + (b >> 8 & 0xFF00FF) + (c >> 8 & 0xFF00FF) + (d >> 8 & 0xFF00FF)) >> 2 & 0xFF00FF;
                pixels[y * width + x] = even | odd << 8;
            }
    }

    static uint Pack(Vector3 colour, float alpha)
    {
        colour = Vector3.Clamp(colour, Vector3.Zero, Vector3.One) * 255 * alpha;
        return (uint)(alpha * 255) << 24 | (uint)colour.Z << 16 | (uint)colour.Y << 8 | (uint)colour.X;
    }
}
