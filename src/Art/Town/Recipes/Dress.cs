namespace Lanting.Art;

/// <summary>How a land builds: the same craft in other materials.</summary>
sealed record Dress(Skin Wall, Floor? Shop, Floor? Yard, SKColor Tuft, params Prop[] Green)
{
    /// <summary>Roofs the land can make; without any, each trade keeps its own.</summary>
    public SKColor[] Roofs { get; init; } = [];

    /// <summary>What covers houses up to the given rank.</summary>
    public Cover Cover { get; init; }
    public int CoverUpTo { get; init; }
    public bool Snow { get; init; }
    public bool Stilts { get; init; }

    /// <summary>Height of the rock a house is set on.</summary>
    public float Terrace { get; init; }

    static readonly SKColor Turquoise = new(0x36, 0xA6, 0xA8), Moss = new(0x7C, 0x93, 0x55), Slate = new(0x6B, 0x74, 0x80);

    static readonly Dictionary<Land, Dress> All = new()
    {
        [Land.Grass] = new(Skin.Plaster, Floor.Slabs, null, new(0x7F, 0xB2, 0x3E), Trees.Plum, Trees.Camphor, Trees.Willow, Trees.Peach),
        [Land.Snow] = new(Skin.Planks, Floor.Cobbles, null, new(0xF4, 0xF9, 0xFF), Trees.SnowPine, Trees.SnowPine, Trees.Plum) { Snow = true },
        [Land.Sand] = new(Skin.Adobe, Floor.Sand, null, new(0xC9, 0xA8, 0x55), Trees.Palm, Trees.Palm, Trees.Maple)
        {
            Roofs = [Turquoise, Palette.RustRoof, Palette.GoldRoof], Cover = Cover.Flat, CoverUpTo = 2,
        },
        [Land.Water] = new(Skin.Planks, Floor.Boards, Floor.Boards, new(0x8A, 0x5C, 0x36), Street.FlowerPot) { Stilts = true },
        [Land.Beach] = new(Skin.Bamboo, Floor.Boards, null, new(0xD2, 0xB7, 0x68), Trees.Palm)
        {
            Roofs = [Palette.Straw, new(0xC8, 0xA2, 0x55)], Cover = Cover.Thatch, CoverUpTo = 4,
        },
        [Land.Rock] = new(Skin.Stone, Floor.Cobbles, null, new(0x8C, 0x9C, 0x66), Trees.Pine, Trees.Pine, Trees.Maple)
        {
            Roofs = [Slate, Palette.InkRoof, Moss], Terrace = 9,
        },
        [Land.Mud] = new(Skin.Bamboo, Floor.Dirt, Floor.Dirt, new(0x88, 0x9E, 0x3E), Trees.Bamboo, Trees.Willow, Trees.Ginkgo)
        {
            Roofs = [new(0xB9, 0xA0, 0x48), Moss, Palette.RustRoof], Cover = Cover.Thatch, CoverUpTo = 2,
        },
    };

    public static Dress Of(Land land) => All[land];
}
