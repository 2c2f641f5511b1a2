using System.Numerics;
using static Lanting.Art.Tint;

namespace Lanting.Art;

/// <summary>The bare ground of each land at a place, measured in cells.</summary>
static class LandColours
{
    static readonly Vector3 Meadow = Hex(0x8FC24A), Sunny = Hex(0xB5D35A), Lush = Hex(0x62A544), Clover = Hex(0x79B65A), Wood = Hex(0x4C9140), Trail = Hex(0xE3C78A);
    static readonly Vector3 Snow = Hex(0xE2EAF6), SnowShade = Hex(0xA9C2E4), Ice = Hex(0xA6D6E8);
    static readonly Vector3 Dune = Hex(0xF3D28E), DuneShade = Hex(0xDDAE68), Beach = Hex(0xF8E2AE), BeachShade = Hex(0xEBC98C), BeachDamp = Hex(0xDDB47C), BeachLit = Hex(0xFFF0CC);
    static readonly Vector3 Rock = Hex(0xB5AE9F), RockShade = Hex(0x9A9690), RockLit = Hex(0xCBC4B4), RockDeep = Hex(0x716D74), Moss = Hex(0x93A862), Mud = Hex(0xB78A58), MudShade = Hex(0x8F683F), MudLit = Hex(0xD2A873), MudDamp = Hex(0x80604A);

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static Vector3 At(Land land, float x, float y)
    {
        float broad = Noise.Cloud(x * 0.28f, y * 0.28f, 3), fine = Noise.Cloud(x * 2.3f, y * 2.3f, 9), grain = Noise.At(x * 13, y * 13, 17) - 0.5f;
        return land switch
        {
            Land.Grass => Grass(x, y, broad, fine) * (1 + grain * 0.06f),
            Land.Snow => Drifts(x, y, broad) * (1 + grain * 0.02f),
            Land.Sand => Blend(Dune, DuneShade, Step(0.3f, 0.95f, 0.25f + Ripple(x, y, broad) + fine * 0.5f) * 0.75f) * (1 + grain * 0.05f),
            Land.Beach => Strand(x, y, broad, fine) * (1 + grain * 0.05f),
            Land.Rock => Slabs(x, y, broad) * (1 + grain * 0.06f),
            _ => Blend(Clay(x, y, fine, broad), Clover, Step(0.5f, 0.7f, broad) * 0.75f) * (1 + grain * 0.05f),
        };
    }

    /// <summary>Wind has combed the snow into long soft waves, blue where they turn from the sun. It is painted darker than snow, which the sun makes white.</summary>
    static Vector3 Drifts(float x, float y, float broad)
    {
        float wave = Wave(x, y), fall = wave - Wave(x - 0.34f, y + 0.03f);
        Vector3 colour = Blend(Snow, SnowShade, Step(0.42f, 0.8f, wave) * 0.35f + Step(0, -0.16f, fall) * 0.7f);
        return Blend(colour, Ice, Step(0.64f, 0.78f, broad) * 0.45f);

        static float Wave(float x, float y) => Noise.Cloud(x * 0.46f + y * 0.2f, y * 0.95f - x * 0.32f, 121);
    }

    /// <summary>Bare rock that frost has split into slabs, with moss where it stays damp.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static Vector3 Slabs(float x, float y, float broad)
    {
        float atX = x * 0.95f + (Noise.At(x * 1.9f, y * 1.9f, 123) - 0.5f) * 0.5f, atY = y * 0.95f + (Noise.At(x * 1.9f, y * 1.9f, 125) - 0.5f) * 0.5f;
        int ix = (int)MathF.Floor(atX), iy = (int)MathF.Floor(atY);
        float near = 9, next = 9, tone = 0, lean = 0;
        for (int i = ix - 1; i <= ix + 1; i++)
            for (int j = iy - 1; j <= iy + 1; j++)
            {
                float dx = i + 0.15f + 0.7f * Noise.At(i, j, 127) - atX, dy = j + 0.15f + 0.7f * Noise.At(i, j, 129) - atY, far = dx * dx + dy * dy;
                if (far < near) (next, near, tone, lean) = (near, far, Noise.At(i, j, 131), dx);
                else if (far < next) next = far;
            }
        // The frost has been at work in places only, or an island would look like a giraffe.
        float joint = MathF.Sqrt(next) - MathF.Sqrt(near), open = Step(0.42f, 0.66f, Noise.Cloud(x * 0.34f, y * 0.34f, 133));
        Vector3 colour = Blend(Rock, RockShade, tone * (0.12f + 0.3f * open) + Step(-0.1f, -0.5f, lean) * 0.2f * open);
        colour = Blend(colour, RockLit, Step(0.1f, 0.45f, lean) * 0.4f * open);
        colour = Blend(colour, RockDeep, Step(0.1f, 0.03f, joint) * open * 0.75f);

        // Elsewhere old layers come to light as low steps, bright above and dark below.
        float layer = Noise.Cloud(x * 0.3f - y * 0.12f, y * 0.42f, 135) * 4 + Noise.At(x * 1.7f, y * 1.7f, 137) * 0.12f, step = layer - MathF.Floor(layer), bare = 1 - open;
        colour = Blend(colour, RockShade, (1 - step) * 0.5f * bare);
        colour = Blend(colour, RockLit, Step(0.6f, 0.97f, step) * 0.6f * bare);
        colour = Blend(colour, RockDeep, Step(0.06f, 0.01f, step) * 0.3f * bare);
        return Blend(colour, Moss, Step(0.5f, 0.68f, broad + Step(0.16f, 0.02f, joint) * 0.1f * open) * 0.85f);
    }

    /// <summary>Spring tides have left soft ridges and damp hollows.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static Vector3 Strand(float x, float y, float broad, float fine)
    {
        float ridge = MathF.Sin((x * 0.35f + y * 0.8f + broad * 7 + Noise.At(x * 0.7f, y * 0.7f, 147) * 2) * 2.2f);
        Vector3 colour = Blend(Beach, BeachShade, Step(0.4f, 0.95f, fine) * 0.45f);
        colour = Blend(colour, BeachLit, Step(0.2f, 0.95f, ridge) * 0.6f);
        return Blend(colour, BeachDamp, Step(-0.35f, -1, ridge) * 0.34f * Step(0.6f, 0.4f, broad));
    }

    /// <summary>Rain has run over it in broad rills: pale where it dried first, dark in the hollows.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static Vector3 Clay(float x, float y, float fine, float broad)
    {
        float rill = MathF.Sin((x * 0.5f + y * 1.1f + broad * 8 + Noise.At(x * 0.9f, y * 0.9f, 143) * 2.4f) * 2.6f), wet = Noise.Cloud(x * 0.42f, y * 0.42f, 145);
        Vector3 colour = Blend(Mud, MudShade, Step(0.4f, 0.95f, fine) * 0.35f);
        colour = Blend(colour, MudLit, Step(0.1f, 0.95f, rill) * 0.55f * Step(0.62f, 0.4f, wet));
        return Blend(colour, MudDamp, Step(0.54f, 0.7f, wet) * 0.5f + Step(-0.5f, -1, rill) * 0.22f);
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static Vector3 Grass(float x, float y, float broad, float fine)
    {
        Vector3 colour = Blend(Meadow, Sunny, Step(0.5f, 0.78f, broad));
        colour = Blend(colour, Lush, Step(0.54f, 0.3f, broad) * 0.55f);
        colour = Blend(colour, Clover, Step(0.5f, 0.8f, Noise.Cloud(x * 0.9f, y * 0.9f, 23)) * 0.6f);
        colour = Blend(colour, Wood, Step(0.36f, 0.24f, broad) * 0.4f);
        // A little grey in it, so that roofs and lanterns carry the picture.
        colour = Blend(colour, new Vector3(Vector3.Dot(colour, new Vector3(0.3f, 0.59f, 0.11f))), 0.2f);
        return Blend(colour, Trail, Trodden(x, y) * 0.62f) * (0.925f + fine * 0.09f);
    }

    /// <summary>Footpaths that wind over the meadows and lose themselves now and then.</summary>
    static float Trodden(float x, float y)
    {
        float aside = MathF.Abs(Noise.At(x * 0.085f, y * 0.085f, 111) - 0.5f + (Noise.At(x * 0.26f, y * 0.26f, 113) - 0.5f) * 0.2f);
        return aside > 0.03f ? 0 : Step(0.022f, 0.008f, aside) * Step(0.3f, 0.5f, Noise.At(x * 0.21f, y * 0.21f, 117));
    }

    /// <summary>The wind's combing, here and there.</summary>
    static float Ripple(float x, float y, float bend) =>
        0.22f * Step(0.5f, 0.68f, Noise.Cloud(x * 0.3f, y * 0.3f, 141)) * MathF.Sin((x * 0.9f + y * 2.4f + bend * 9) * 3.2f);
}
