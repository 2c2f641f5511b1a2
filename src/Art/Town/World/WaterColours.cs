using System.Numerics;
using static Lanting.Art.Tint;

namespace Lanting.Art;

/// <summary>The sea of one island by its depth, with foam where it meets the land.</summary>
sealed class WaterColours(Waters waters)
{
    static readonly Vector3 Glint = Hex(0xD6FAF4), Foam = Hex(0xFDFFFA), Floe = Hex(0xF2F9FE), FloeShade = Hex(0xB4D4EA), FloeFoot = Hex(0x5C98BC);

    /// <summary>From the beach outwards. A sea is the first thing that tells one island from another.</summary>
    static readonly uint[][] Seas =
    [
        [0x9BE5D2, 0x4CC4C2, 0x2699B4, 0x1B7BA1],
        [0xC6E6EC, 0x86C4D6, 0x4690B2, 0x2E6C98],
        [0xA8E8CC, 0x50C6B2, 0x269C9E, 0x1B7A8C],
        [0xC0ECB8, 0x7CD0A0, 0x3EA48C, 0x287E7A],
        [0xA4ECE4, 0x44C2DE, 0x2186C8, 0x1866AE],
        [0xC4E4F4, 0x8CC2EC, 0x5C98D4, 0x4478BC],
        [0xE6E2AE, 0xB2D0A0, 0x68AE98, 0x43908C],
    ];

    readonly Vector3 shallow = Hex(Seas[(int)waters][0]), lagoon = Hex(Seas[(int)waters][1]), sea = Hex(Seas[(int)waters][2]), deep = Hex(Seas[(int)waters][3]);

    /// <summary>Where a bank goes down into it.</summary>
    public Vector3 Shoal { get; } = Hex(Seas[(int)waters][0]) * 0.94f;

    /// <param name="depth">Cells from the shore.</param>
    /// <param name="x">Game units on the screen plane; so is <paramref name="y"/>.</param>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public Vector3 At(float depth, float x, float y)
    {
        float swell = Noise.Cloud(x * 0.0035f, y * 0.007f, 31), bottom = depth + (swell - 0.5f) * 1.5f;
        Vector3 colour = Blend(shallow, lagoon, Step(0, 0.9f, bottom));
        colour = Blend(colour, sea, Step(0.7f, 3.1f, bottom));
        colour = Blend(colour, deep, Step(2.8f, 8, bottom));

        float sway = Noise.At(x * 0.008f, y * 0.02f, 41) * 1.6f;
        float wave = Noise.At(x * 0.016f + sway, y * 0.17f + sway, 43);
        float crest = Step(0.74f, 0.86f, wave) * Step(0.52f, 0.82f, Noise.At(x * 0.007f, y * 0.016f, 47));
        colour = Blend(colour, Glint, crest * 0.34f);
        colour *= 0.975f + 0.05f * Noise.At(x * 0.05f, y * 0.14f, 53);

        if (waters == Waters.Icy) colour = Drift(colour, depth, x, y);

        float edge = Noise.Cloud(x * 0.02f, y * 0.04f, 59);
        colour = Blend(colour, Foam, Step(0.16f, 0.04f, depth - edge * 0.12f) * 0.9f);
        float ring = MathF.Abs(depth - 0.42f - edge * 0.3f);
        return Blend(colour, Foam, Step(0.05f, 0, ring) * Step(0.42f, 0.6f, Noise.At(x * 0.03f, y * 0.06f, 61)) * 0.6f);
    }

    /// <summary>Plates of ice gather before the shore; each has a blue edge towards the viewer.</summary>
    static Vector3 Drift(Vector3 water, float depth, float x, float y)
    {
        float company = Noise.Cloud(x * 0.0032f, y * 0.0064f, 63) + Step(0.2f, 0.7f, depth) * 0.12f - Step(1.4f, 4.2f, depth) * 0.4f;
        if (company < 0.4f) return water;
        float top = Plate(x, y, company), edge = Plate(x, y - 4, company);
        water = Blend(water, FloeFoot, Plate(x, y - 7, company) * 0.5f);
        return Blend(Blend(water, FloeShade, edge), Floe, top);
    }

    static float Plate(float x, float y, float company)
    {
        const float wide = 54, high = 27;
        float atX = x / wide + (Noise.At(x * 0.03f, y * 0.06f, 65) - 0.5f) * 0.4f, atY = y / high + (Noise.At(x * 0.03f, y * 0.06f, 67) - 0.5f) * 0.4f;
        int column = (int)MathF.Floor(atX), row = (int)MathF.Floor(atY);
        float near = 9, next = 9, size = 0;
        for (int i = column - 1; i <= column + 1; i++)
            for (int j = row - 1; j <= row + 1; j++)
            {
                float dx = i + 0.2f + 0.6f * Noise.At(i, j, 69) - atX, dy = j + 0.2f + 0.6f * Noise.At(i, j, 71) - atY, far = dx * dx + dy * dy;
                if (far < near) (next, near, size) = (near, far, Noise.At(i, j, 73));
                else if (far < next) next = far;
            }
        if (size > (company - 0.4f) * 2.6f) return 0;
        return Step(0.12f, 0.22f, MathF.Sqrt(next) - MathF.Sqrt(near)) * Step(0.3f + size, 0.22f + size, MathF.Sqrt(near));
    }
}
