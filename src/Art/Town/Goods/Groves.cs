namespace Lanting.Art;

/// <summary>What covers land that nobody has bought yet: never one plant alone.</summary>
static class Groves
{
    public static readonly Prop Broadleaf = Grove(40, stage => stage.Luck.Pick(Trees.Camphor, Trees.Camphor, Trees.Mulberry), Street.Bush);
    public static readonly Prop Blossom = Grove(38, stage => stage.Luck.Pick(Trees.Plum, Trees.Peach), Street.Bush);
    public static readonly Prop BambooGrove = Grove(40, _ => Trees.Bamboo, Street.Rocks);
    public static readonly Prop Firs = Grove(44, _ => Trees.SnowPine, Wild.SnowRock);
    public static readonly Prop Pines = Grove(42, _ => Trees.Pine, Street.Rocks);
    public static readonly Prop Palms = Grove(38, _ => Trees.Palm, Street.Bush);

    public static readonly Prop Maples = Grove(40, stage => stage.Luck.Pick(Trees.Maple, Trees.Maple, Trees.Ginkgo), Street.Rocks);
    public static readonly Prop Ginkgos = Grove(40, stage => stage.Luck.Pick(Trees.Ginkgo, Trees.Ginkgo, Trees.Pine), Street.Bush);
    public static readonly Prop Peaches = Grove(38, _ => Trees.Peach, Street.Rocks);
    public static readonly Prop FruitTrees = Grove(30, _ => Trees.Orchard, Street.Bush);
    public static readonly Prop Frosted = Grove(40, stage => stage.Luck.Pick(Trees.Frost, Trees.Frost, Trees.SnowPine), Wild.SnowRock);
    public static readonly Prop Poplars = Grove(44, _ => Trees.Poplar, Street.Rocks);

    static Prop Grove(float height, Func<Stage, Prop> tree, Prop below) => new Prop(46, 42, height, (stage, x, y) =>
    {
        foreach (var (dx, dy) in (ReadOnlySpan<(float, float)>)[(-8, -14), (15, -9), (-15, 7)])
            if (dx < 0 || stage.Luck.Chance(0.75f)) tree(stage).Paint(stage, x + dx + stage.Luck.Between(-3, 3), y + dy + stage.Luck.Between(-3, 3));
        below.Paint(stage, x + 9, y + 14);
    }).Times(1.25f);

    /// <summary>Azaleas in bloom, with a butterfly.</summary>
    public static readonly Prop Hedge = new(44, 36, 10, (stage, x, y) =>
    {
        SKColor bloom = stage.Luck.Pick(new SKColor(0xF4, 0x62, 0x8C), new SKColor(0xFF, 0xFA, 0xF0), new SKColor(0xC4, 0x84, 0xE4));
        foreach (var (dx, dy, size) in (ReadOnlySpan<(float, float, float)>)[(-9, -9, 12), (10, -7, 10), (-13, 5, 9), (3, 6, 13)])
        {
            SKPoint at = stage.At(x + dx, y + dy, 7);
            Foliage.Clump(stage, Palette.Leaf.Vary(stage.Luck, 0.12f), at, size, size * 0.68f);
            for (int i = 0; i < 13; i++) Solid.Ball(stage, bloom, new SKPoint(at.X + stage.Luck.Between(-size, size) * 0.85f, at.Y + stage.Luck.Between(-size, size * 0.6f) * 0.6f), 1.8f);
        }
        SKPoint wing = stage.At(x + 4, y - 4, 27);
        foreach (float way in (ReadOnlySpan<float>)[-1, 1])
        {
            stage.Canvas.DrawOval(wing.X + way * 2.6f, wing.Y - 1.4f, 2.6f, 2, stage.Fill(new SKColor(0xFF, 0xB8, 0x30)));
            stage.Canvas.DrawOval(wing.X + way * 2, wing.Y + 1.6f, 1.7f, 1.3f, stage.Fill(new SKColor(0xF0, 0x7C, 0x28)));
        }
    });

    /// <summary>Three clipped rows of tea, and the basket of somebody who is having some.</summary>
    public static readonly Prop TeaRows = new(50, 50, 10, (stage, x, y) =>
    {
        for (int row = 0; row < 3; row++)
            for (int i = 0; i < 6; i++)
                Foliage.Clump(stage, new SKColor(0x5C, 0xA0, 0x44).Vary(stage.Luck, 0.08f), stage.At(x - 20 + i * 8, y - 19 + row * 19, 5), 7.6f, 5);
        SKPoint basket = stage.At(x + 14, y + 9, 2);
        Solid.Ball(stage, Palette.Bamboo, basket, 5, 0.8f);
        stage.Canvas.DrawOval(basket.X, basket.Y - 2.6f, 4, 1.8f, stage.Fill(Palette.Leaf.Lit(1.1f)));
    });

    public static readonly Prop Sunflowers = new(46, 40, 14, (stage, x, y) =>
    {
        for (int i = 0; i < 15; i++)
        {
            SKPoint foot = stage.At(x + stage.Luck.Between(-25, 25), y - 22 + i * 3), head = new(foot.X + stage.Luck.Between(-2, 1), foot.Y - stage.Luck.Between(18, 30));
            stage.Line(Palette.Leaf.Lit(0.7f), 1.5f, foot, head);
            foreach (float way in (ReadOnlySpan<float>)[-1, 1]) stage.Canvas.DrawOval(foot.X + way * 3.4f, (foot.Y + head.Y) / 2 + way, 3.2f, 1.7f, stage.Fill(Palette.Leaf.Vary(stage.Luck, 0.15f)));
            for (int petal = 0; petal < 9; petal++) Solid.Ball(stage, new SKColor(0xFF, 0xC4, 0x28), new SKPoint(head.X + MathF.Cos(petal * 0.7f) * 3.6f, head.Y + MathF.Sin(petal * 0.7f) * 3.2f), 1.7f);
            Solid.Ball(stage, new SKColor(0x8A, 0x52, 0x2C), head, 2.7f);
        }
    });

    /// <summary>Ice that has grown out of the rock for a thousand years.</summary>
    public static readonly Prop Crystals = new(36, 30, 24, (stage, x, y) =>
    {
        foreach (var (dx, dy, width, height, lean) in (ReadOnlySpan<(float, float, float, float, float)>)[(-12, -10, 8, 44, -6), (6, -10, 10, 62, 2), (18, 0, 7, 33, 8), (-16, 6, 7, 24, -7), (2, 10, 8, 30, 1)])
        {
            SKColor ice = new SKColor(0x9E, 0xDC, 0xF4).Vary(stage.Luck, 0.12f);
            SKPoint foot = stage.At(x + dx, y + dy), tip = new(foot.X + lean, foot.Y - height), left = new(foot.X - width + lean * 0.7f, foot.Y - height * 0.76f), right = new(foot.X + width + lean * 0.7f, foot.Y - height * 0.7f), edge = new(foot.X + width * 0.2f + lean * 0.7f, foot.Y - height * 0.66f);
            stage.Polygon(ice.Towards(SKColors.White, 0.45f), new(foot.X - width * 0.8f, foot.Y), left, tip, edge, new(foot.X + width * 0.2f, foot.Y + 2));
            stage.Polygon(ice.Lit(0.45f), new(foot.X + width * 0.2f, foot.Y + 2), edge, tip, right, new(foot.X + width * 0.8f, foot.Y));
            stage.Line(SKColors.White, 0.9f, left, tip);
        }
    });

    public static readonly Prop FlowerRocks = new(44, 34, 14, (stage, x, y) =>
    {
        Wild.Boulder.Paint(stage, x - 3, y - 5);
        foreach (var (dx, dy) in (ReadOnlySpan<(float, float)>)[(-15, 5), (14, 5)]) Foliage.Clump(stage, Palette.Leaf, stage.At(x + dx, y + dy, 3), 7, 4.4f);
        for (int i = 0; i < 16; i++) Street.Flower(stage, i % 3 == 0 ? new SKColor(0xFF, 0xD2, 0x48) : SKColors.White, stage.At(x + stage.Luck.Between(-17, 17), y + stage.Luck.Between(7, 16), stage.Luck.Between(1, 6)), 3);
    });

    /// <summary>Silver grass, poppies and a hare that has seen you first.</summary>
    public static readonly Prop Meadow = new(46, 38, 8, (stage, x, y) =>
    {
        for (int i = 0; i < 46; i++)
        {
            SKPoint foot = stage.At(x + stage.Luck.Between(-19, 19), y + stage.Luck.Between(-17, 8));
            float height = stage.Luck.Between(11, 24), lean = stage.Luck.Between(-1, 7);
            stage.Line(new SKColor(0x9E, 0xB8, 0x4C).Vary(stage.Luck, 0.2f), 1.2f, foot, new SKPoint(foot.X + lean, foot.Y - height));
            if (i % 2 == 0) stage.Line(new SKColor(0xFA, 0xF0, 0xD4), 2.2f, new SKPoint(foot.X + lean * 0.9f, foot.Y - height), new SKPoint(foot.X + lean * 1.5f + 1, foot.Y - height - 5));
        }
        for (int i = 0; i < 9; i++)
        {
            SKPoint poppy = stage.At(x + stage.Luck.Between(-17, 17), y + stage.Luck.Between(4, 15), 6);
            stage.Line(Palette.Leaf.Lit(0.7f), 0.9f, poppy, new SKPoint(poppy.X, poppy.Y + 6));
            Solid.Ball(stage, new SKColor(0xF0, 0x4A, 0x30), poppy, 2.6f, 0.8f);
        }
        SKPoint hare = stage.At(x + 13, y + 15, 3);
        SKColor fur = new(0xE8, 0xD2, 0xB4);
        Solid.Ball(stage, fur, hare, 4.6f, 0.85f);
        Solid.Ball(stage, fur, new SKPoint(hare.X - 4, hare.Y - 4), 3);
        foreach (float ear in (ReadOnlySpan<float>)[-1.2f, 1.4f]) stage.Line(fur, 1.8f, new SKPoint(hare.X - 4 + ear * 0.6f, hare.Y - 6), new SKPoint(hare.X - 3.4f + ear * 1.5f, hare.Y - 12));
        stage.Canvas.DrawCircle(hare.X - 5, hare.Y - 4.4f, 0.7f, stage.Fill(Palette.Outline));
        Solid.Ball(stage, SKColors.White, new SKPoint(hare.X + 4.6f, hare.Y), 1.8f);
    });
}
