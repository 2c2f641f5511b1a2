using System.Numerics;
using static Lanting.Art.Tint;

namespace Lanting.Art;

/// <summary>The bare ground of each land at a place, measured in cells.</summary>
static class LandColours
{
    static readonly Vector3 Meadow = Hex(0x8FC24A), Sunny = Hex(0xB5D35A), Lush = Hex(0x62A544), Clover = Hex(0x79B65A), Wood = Hex(0x4C9140), Trail = Hex(0xE3C78A);
    static readonly Vector3 Snow = Hex(0xF3F8FE), SnowShade = Hex(0xC6DAF0), Ice = Hex(0xB0E0EE);
    static readonly Vector3 Dune = Hex(0xF3D28E), DuneShade = Hex(0xDDAE68), Beach = Hex(0xF8E2AE), BeachShade = Hex(0xEBC98C);
    static readonly Vector3 Rock = Hex(0xB5AE9F), RockShade = Hex(0x8C8A88), Moss = Hex(0x93A862), Mud = Hex(0xB78A58), MudShade = Hex(0x8F683F);

    public static Vector3 At(Land land, float x, float y)
    {
        float broad = Noise.Cloud(x * 0.28f, y * 0.28f, 3), fine = Noise.Cloud(x * 2.3f, y * 2.3f, 9), grain = Noise.At(x * 13, y * 13, 17) - 0.5f;
        return land switch
        {
            Land.Grass => Grass(x, y, broad, fine) * (1 + grain * 0.06f),
            Land.Snow => Blend(Blend(Snow, SnowShade, Step(0.45f, 0.8f, fine)), Ice, Step(0.66f, 0.8f, broad) * 0.5f) * (1 + grain * 0.02f),
            Land.Sand => Blend(Dune, DuneShade, Step(0.3f, 0.95f, Ripple(x, y, broad) * 0.5f + fine * 0.5f)) * (1 + grain * 0.07f),
            Land.Beach => Blend(Beach, BeachShade, Step(0.4f, 0.9f, fine)) * (1 + grain * 0.06f),
            Land.Rock => Blend(Blend(Rock, RockShade, Step(0.42f, 0.72f, fine)), Moss, Step(0.55f, 0.75f, broad) * 0.7f) * (1 + grain * 0.1f),
            _ => Blend(Blend(Mud, MudShade, Step(0.4f, 0.8f, fine)), Clover, Step(0.5f, 0.7f, broad) * 0.75f) * (1 + grain * 0.08f),
        };
    }

    static Vector3 Grass(float x, float y, float broad, float fine)
    {
        Vector3 colour = Blend(Meadow, Sunny, Step(0.5f, 0.78f, broad));
        colour = Blend(colour, Lush, Step(0.54f, 0.3f, broad) * 0.85f);
        colour = Blend(colour, Clover, Step(0.5f, 0.8f, Noise.Cloud(x * 0.9f, y * 0.9f, 23)) * 0.6f);
        colour = Blend(colour, Wood, Step(0.36f, 0.24f, broad) * 0.55f);
        return Blend(colour, Trail, Trodden(x, y) * 0.62f) * (0.955f + fine * 0.09f);
    }

    /// <summary>Footpaths that wind over the meadows and lose themselves now and then.</summary>
    static float Trodden(float x, float y)
    {
        float aside = MathF.Abs(Noise.At(x * 0.085f, y * 0.085f, 111) - 0.5f + (Noise.At(x * 0.6f, y * 0.6f, 113) - 0.5f) * 0.03f);
        return aside > 0.03f ? 0 : Step(0.026f, 0.012f, aside) * Step(0.3f, 0.5f, Noise.At(x * 0.21f, y * 0.21f, 117));
    }

    static float Ripple(float x, float y, float bend) => 0.5f + 0.5f * MathF.Sin((x * 0.9f + y * 2.4f + bend * 9) * 3.2f);
}
