using static Lanting.Art.Tint;

namespace Lanting.Art;

/// <summary>The kinds of mountains, by the words of the island files.</summary>
static class Crests
{
    public static readonly IReadOnlyDictionary<string, Crest> All = new Dictionary<string, Crest>
    {
        ["peaks"] = new(Land.Rock, Hex(0xB9B2AC), Hex(0x8E8894), Hex(0x8FBA4E)) { SnowLine = 0.62f, Plants = [Trees.Pine] },
        ["snowPeaks"] = new(Land.Snow, Hex(0xA9B4C6), Hex(0x7C88A4), Hex(0xF6FAFF)) { SnowLine = 0.34f, CapFrom = 2, Plants = [Trees.SnowPine] },
        ["hills"] = new(Land.Grass, Hex(0xA9A58E), Hex(0x85806F), Hex(0x7DAE54)) { Sides = 0, Ridged = 2, Profile = way => 1 - (1 - way) * (1 - way), Spread = 1.5f, CapFrom = 0.3f, Plants = [Trees.Camphor, Trees.Camphor, Trees.Pine, Trees.Plum], Wooded = 20, TreeLine = 0.75f },
        ["islets"] = new(Land.Grass, Hex(0xB9B2A4), Hex(0x8C8894), Hex(0x86BE48)) { Profile = way => MathF.Sqrt(way), Spread = 1.3f, CapFrom = 0.6f, Plants = [Trees.Pine], Wooded = 9, TreeLine = 1 },
        ["karst"] = new(Land.Grass, Hex(0xC3BDB2), Hex(0x8E8C94), Hex(0x7DB348))
        {
            Profile = way => 0.16f * way + 0.84f * MathF.Sqrt(Step(0.1f, 0.62f, way)), Spread = 0.5f, Spacing = 1.5f, Spurs = 2, CapFrom = 0.5f, Plants = [Trees.Pine, Trees.Camphor], Wooded = 22, TreeLine = 1, Steepest = 1.4f,
        },
        ["walls"] = new(Land.Rock, Hex(0xBDB6AC), Hex(0x8A8890), Hex(0x7DB348))
        {
            Profile = way => 0.1f * way + 0.5f * Step(0.02f, 0.16f, way) + 0.4f * Step(0.3f, 0.46f, way), Spread = 1.3f, Spacing = 0.75f, Spurs = 4, CapFrom = 0.6f, Plants = [Trees.Pine, Trees.Camphor], Wooded = 12, TreeLine = 1,
        },
        ["mesas"] = new(Land.Sand, Hex(0xE0925A), Hex(0xB4603E), Hex(0xF0C07C))
        {
            Profile = way => 0.24f * Step(0, 0.2f, way) + 0.42f * Step(0.2f, 0.3f, way) + 0.34f * Step(0.42f, 0.5f, way), Spread = 1.1f, Spacing = 1.1f, Spurs = 3, CapFrom = 0.75f, Strata = 13,
        },
        ["dunes"] = new(Land.Sand, Hex(0xF6D694), Hex(0xE0B06A), Hex(0xF6D694)) { Sides = 3, Profile = way => way * way * (2 - way), Spread = 2.6f, Spurs = 2, CapFrom = 0 },
        ["terraces"] = new(Land.Mud, Hex(0xD9A45E), Hex(0xA9713C), Hex(0xB9C060))
        {
            Sides = 0, Profile = way => (MathF.Floor(way * 7) + Step(0, 0.3f, way * 7 % 1)) / 7.3f, Spread = 1.7f, CapFrom = 0.8f, Plants = [Trees.Poplar, Trees.Tamarisk], Wooded = 3,
        },
    };
}
