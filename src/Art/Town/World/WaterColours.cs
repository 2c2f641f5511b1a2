using System.Numerics;
using static Lanting.Art.Tint;

namespace Lanting.Art;

/// <summary>The sea by its depth, with foam where it meets the land.</summary>
static class WaterColours
{
    public static readonly Vector3 Shoal = Hex(0x8ADBC8);

    static readonly Vector3 Shallow = Hex(0x9BE5D2), Lagoon = Hex(0x4CC4C2), Sea = Hex(0x2699B4), Deep = Hex(0x1B7BA1), Glint = Hex(0xD6FAF4), Foam = Hex(0xFDFFFA);

    /// <param name="depth">Cells from the shore.</param>
    /// <param name="x">Game units on the screen plane; so is <paramref name="y"/>.</param>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static Vector3 At(float depth, float x, float y)
    {
        float swell = Noise.Cloud(x * 0.0035f, y * 0.007f, 31), bottom = depth + (swell - 0.5f) * 1.5f;
        Vector3 colour = Blend(Shallow, Lagoon, Step(0, 0.9f, bottom));
        colour = Blend(colour, Sea, Step(0.7f, 3.1f, bottom));
        colour = Blend(colour, Deep, Step(2.8f, 8, bottom));

        float sway = Noise.At(x * 0.008f, y * 0.02f, 41) * 1.6f;
        float wave = Noise.At(x * 0.016f + sway, y * 0.17f + sway, 43);
        float crest = Step(0.74f, 0.86f, wave) * Step(0.52f, 0.82f, Noise.At(x * 0.007f, y * 0.016f, 47));
        colour = Blend(colour, Glint, crest * 0.34f);
        colour *= 0.975f + 0.05f * Noise.At(x * 0.05f, y * 0.14f, 53);

        float edge = Noise.Cloud(x * 0.02f, y * 0.04f, 59);
        colour = Blend(colour, Foam, Step(0.16f, 0.04f, depth - edge * 0.12f) * 0.9f);
        float ring = MathF.Abs(depth - 0.42f - edge * 0.3f);
        return Blend(colour, Foam, Step(0.05f, 0, ring) * Step(0.42f, 0.6f, Noise.At(x * 0.03f, y * 0.06f, 61)) * 0.6f);
    }
}
