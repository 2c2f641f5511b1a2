using System.Runtime.InteropServices;

namespace Lanting.Art;

/// <summary>
/// The thin warm dark edge round a silhouette. Done on the pixels themselves:
/// drawing the picture eight times round itself took half of all painting time.
/// </summary>
static class Rim
{
    const int Strength = 218;

    /// <summary>Lays the body and its rim over what the target already shows. Both must have the same size.</summary>
    /// <param name="depth">How dark the rim is: 0 for none.</param>
    public static void Lay(SKBitmap target, SKBitmap body, float depth = 1, int thickness = 1)
    {
        int width = body.Width, height = body.Height;
        int strength = (int)(Strength * depth);
        Span<uint> under = MemoryMarshal.Cast<byte, uint>(target.GetPixelSpan()), over = MemoryMarshal.Cast<byte, uint>(body.GetPixelSpan());
        byte[] near = new byte[width * height];
        for (int i = 0; i < near.Length; i++) near[i] = (byte)(over[i] >> 24);
        for (int i = 0; i < thickness; i++) near = Grown(near, width, height);
        for (int y = 1; y < height - 1; y++)
            for (int x = 1, i = y * width + 1; x < width - 1; x++, i++)
            {
                uint top = over[i];
                int solid = (int)(top >> 24);
                if (solid == 255)
                {
                    under[i] = top;
                    continue;
                }
                int halo = Math.Max(near[i], Math.Max(Math.Max(near[i - 1], near[i + 1]), Math.Max(near[i - width], near[i + width])) / 2);
                if (halo > 0) under[i] = Over(top, Over(Edge(halo * strength / 255), under[i]));
            }
    }

    /// <summary>The highest opacity among each pixel and its eight neighbours.</summary>
    static byte[] Grown(ReadOnlySpan<byte> solid, int width, int height)
    {
        var across = new byte[width * height];
        for (int y = 0; y < height; y++)
        {
            ReadOnlySpan<byte> row = solid.Slice(y * width, width);
            int first = row.IndexOfAnyExcept((byte)0);
            if (first < 0) continue;
            int last = Math.Min(width - 2, row.LastIndexOfAnyExcept((byte)0) + 1);
            for (int x = Math.Max(1, first - 1); x <= last; x++)
                across[y * width + x] = Math.Max(row[x], Math.Max(row[x - 1], row[x + 1]));
        }
        var grown = new byte[width * height];
        for (int i = width; i < grown.Length - width; i++) grown[i] = Math.Max(across[i], Math.Max(across[i - width], across[i + width]));
        return grown;
    }

    static uint Edge(int alpha)
    {
        SKColor colour = Palette.Outline;
        return (uint)alpha << 24 | (uint)(colour.Blue * alpha / 255) << 16 | (uint)(colour.Green * alpha / 255) << 8 | (uint)(colour.Red * alpha / 255);
    }

    static uint Over(uint top, uint low)
    {
        uint through = 255 - (top >> 24), result = 0;
        for (int shift = 0; shift < 32; shift += 8) result |= Math.Min(255, (top >> shift & 0xFF) + (low >> shift & 0xFF) * through / 255) << shift;
        return result;
    }
}
