using System.Numerics;
using static Lanting.Art.Tint;

namespace Lanting.Art;

/// <summary>A sea of clouds seen from above: heaps that hide each other, nearest last, over a blue haze. Places are units of the screen plane.</summary>
sealed class CloudSea
{
    const float Wide = 200, Deep = 96;
    const int Columns = 40, Rows = 60;

    static readonly Vector3 Sunlit = Hex(0xFFFBF0), Body = Hex(0xF1F3FC), Shade = Hex(0xB9C6EC), Haze = Hex(0xB4CDEE), Far = Hex(0x8FB4E2), Blush = Hex(0xFFE3D2);

    readonly record struct Heap(float X, float Y, float Size);

    readonly Func<float, float, float> open;
    readonly Heap[,] heaps = new Heap[Columns, Rows];

    /// <param name="open">Cells from the town's own water to a place; clouds keep away from it.</param>
    public CloudSea(Func<float, float, float> open)
    {
        this.open = open;
        for (int u = 0; u < Columns; u++)
            for (int v = 0; v < Rows; v++)
            {
                float x = (u - Columns / 2 + 0.5f + (Noise.At(u, v, 313) - 0.5f) * 0.7f + v % 2 * 0.5f) * Wide, y = (v - Rows / 4 + 0.5f + (Noise.At(u, v, 317) - 0.5f) * 0.6f) * Deep;
                float size = (0.3f + 0.75f * MathF.Pow(Noise.At(u, v, 319), 1.5f)) * Step(0.26f, 0.5f, Broad(x, y)) * Step(Bay(x, y) * 0.6f - 0.5f, Bay(x, y) * 0.6f + 0.9f, open(x, y));
                heaps[u, v] = new Heap(x, y, size < 0.2f ? 0 : size);
            }
    }

    /// <returns>The colour, and how far it covers what lies below.</returns>
    public (Vector3 Colour, float Cover) At(float x, float y)
    {
        float here = open(x, y);
        if (here < -1) return (default, 0);
        Vector3 colour = Blend(Far, Haze, Step(0.25f, 0.65f, Broad(x, y) + (Noise.At(x * 0.006f, y * 0.02f, 303) - 0.5f) * 0.35f));
        float bay = Bay(x, y), cover = Step(bay, bay + 1.3f, here);
        float curlX = (Noise.At(x * 0.022f, y * 0.04f, 305) - 0.5f) * 34 + (Noise.At(x * 0.07f, y * 0.11f, 307) - 0.5f) * 13, curlY = (Noise.At(x * 0.022f, y * 0.04f, 309) - 0.5f) * 20 + (Noise.At(x * 0.07f, y * 0.11f, 311) - 0.5f) * 9;
        int row = (int)MathF.Floor(y / Deep) + Rows / 4, column = (int)MathF.Floor(x / Wide) + Columns / 2;
        for (int v = Math.Max(0, row - 1); v <= Math.Min(Rows - 1, row + 2); v++)
            for (int u = Math.Max(0, column - 2); u <= Math.Min(Columns - 1, column + 2); u++)
            {
                Heap heap = heaps[u, v];
                float dx = (x + curlX - heap.X) / (heap.Size * Wide), dy = (y + curlY - heap.Y) / (heap.Size * Deep), far = dx * dx + dy * dy;
                if (!(far < 1)) continue;
                float light = 0.6f - dx * 0.34f - dy * 0.66f;
                Vector3 puff = light > 0.6f ? Blend(Body, Sunlit, (light - 0.6f) * 2.2f) : Blend(Shade, Body, light / 0.6f);
                puff = Blend(puff, Blush, Step(0.45f, 0.75f, light) * Step(1, 0.7f, light) * 0.3f);
                // The foot sinks back into the haze.
                float solid = (1 - Step(-0.1f, 0.95f, dy) * 0.9f) * Math.Min(1, (1 - far) * 7);
                colour = Blend(colour, puff, solid);
                cover = Math.Max(cover, solid);
            }
        // A heap that reaches over the town's water thins out there.
        return (colour, cover * Step(-1, 0, here));
    }

    static float Broad(float x, float y) => Noise.Cloud(x * 0.0016f, y * 0.0032f, 301);

    /// <summary>The water's edge swings in and out, or it would show the straight border of the cells.</summary>
    static float Bay(float x, float y) => Noise.At(x * 0.0045f, y * 0.009f, 299) * 2.6f;
}
