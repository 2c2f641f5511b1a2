namespace Lanting.Art;

/// <summary>The trees of the islands. Each is a prop, so yards and wild land share them.</summary>
static class Trees
{
    static readonly SKColor Bark = new(0x7A, 0x52, 0x3B);

    public static readonly Prop Camphor = Tree(58, (stage, foot) => Crown(stage, foot, new SKColor(0x78, 0xB4, 0x3C), 40, 26));
    public static readonly Prop Maple = Tree(52, (stage, foot) => Crown(stage, foot, new SKColor(0xEC, 0x70, 0x2A), 36, 22));
    public static readonly Prop Ginkgo = Tree(56, (stage, foot) => Crown(stage, foot, new SKColor(0xF6, 0xC2, 0x30), 40, 21));
    public static readonly Prop Plum = Tree(44, (stage, foot) => Crown(stage, foot, new SKColor(0xFA, 0x9C, 0xBC), 31, 21));
    public static readonly Prop Peach = Tree(44, (stage, foot) => Crown(stage, foot, new SKColor(0xFF, 0xD2, 0xDC), 31, 20));
    public static readonly Prop Tamarisk = Tree(40, (stage, foot) => Crown(stage, foot, new SKColor(0xD8, 0x92, 0xA4), 27, 22));
    public static readonly Prop Poplar = Tree(66, PaintPoplar);
    public static readonly Prop Willow = Tree(60, PaintWillow);
    public static readonly Prop Pine = Tree(62, PaintPine);
    public static readonly Prop SnowPine = Tree(62, (stage, foot) => PaintFir(stage, foot));
    public static readonly Prop Bamboo = Tree(56, PaintBamboo);
    public static readonly Prop Palm = Tree(58, PaintPalm);

    /// <summary>Red blossoms with snow on every twig.</summary>
    public static readonly Prop RedPlum = Tree(44, (stage, foot) =>
    {
        Crown(stage, foot, new SKColor(0xD8, 0x2C, 0x50), 30, 20);
        for (int i = 0; i < 26; i++) stage.Canvas.DrawOval(foot.X + stage.Luck.Between(-18, 16), foot.Y - stage.Luck.Between(20, 44), stage.Luck.Between(1.6f, 4), 1.3f, stage.Fill(Palette.Snow));
    });

    public static readonly Prop Frost = Tree(50, (stage, foot) =>
    {
        Crown(stage, foot, new SKColor(0xC4, 0xE6, 0xF6), 35, 22);
        for (int i = 0; i < 30; i++) Solid.Ball(stage, SKColors.White, new SKPoint(foot.X + stage.Luck.Between(-19, 19), foot.Y - stage.Luck.Between(20, 54)), 1.3f);
    });

    public static readonly Prop Mulberry = Tree(46, (stage, foot) =>
    {
        Crown(stage, foot, new SKColor(0x4E, 0x96, 0x40), 27, 23);
        for (int i = 0; i < 26; i++) Solid.Ball(stage, new SKColor(0x6C, 0x26, 0x5C), new SKPoint(foot.X + stage.Luck.Between(-19, 19), foot.Y - stage.Luck.Between(13, 42)), 1.7f);
    });

    public static readonly Prop Orchard = Tree(34, (stage, foot) =>
    {
        Crown(stage, foot, new SKColor(0x6E, 0xAE, 0x3E), 22, 14);
        SKColor fruit = stage.Luck.Pick(new SKColor(0xE8, 0x3A, 0x2E), new SKColor(0xF6, 0xB0, 0x2C));
        for (int i = 0; i < 11; i++) Solid.Ball(stage, fruit, new SKPoint(foot.X + stage.Luck.Between(-11, 11), foot.Y - stage.Luck.Between(13, 29)), 1.9f);
    });

    static Prop Tree(float height, Action<Stage, SKPoint> paint) =>
        new(12, 12, height * 0.7f, (stage, x, y) => paint(stage, stage.At(x, y)));

    static void Crown(Stage stage, SKPoint foot, SKColor leaf, float height, float spread)
    {
        Luck luck = stage.Luck;
        float lean = luck.Between(-4, 4), grown = luck.Between(0.82f, 1.12f);
        height *= grown;
        spread *= grown;
        var crown = new SKPoint(foot.X + lean, foot.Y - height);
        Foliage.Trunk(stage, Bark, foot, new SKPoint(crown.X, crown.Y + spread * 0.3f), 3.2f, -lean * 0.6f);
        Foliage.Trunk(stage, Bark, new SKPoint(foot.X, foot.Y - height * 0.45f), new SKPoint(crown.X + spread * 0.5f, crown.Y + spread * 0.1f), 1.8f);
        Foliage.Trunk(stage, Bark, new SKPoint(foot.X, foot.Y - height * 0.4f), new SKPoint(crown.X - spread * 0.55f, crown.Y + spread * 0.15f), 1.8f);
        Foliage.Clump(stage, leaf, new(crown.X + spread * 0.5f, crown.Y + spread * 0.2f), spread * 0.62f, spread * 0.46f);
        Foliage.Clump(stage, leaf, new(crown.X - spread * 0.55f, crown.Y + spread * 0.12f), spread * 0.6f, spread * 0.46f);
        Foliage.Clump(stage, leaf, new(crown.X - spread * 0.05f, crown.Y + spread * 0.3f), spread * 0.55f, spread * 0.4f);
        Foliage.Clump(stage, leaf, new(crown.X + luck.Between(-3, 3), crown.Y - spread * 0.28f), spread * 0.66f, spread * 0.52f);
    }

    static void PaintPoplar(Stage stage, SKPoint foot)
    {
        var leaf = new SKColor(0xE8, 0xB8, 0x34);
        Foliage.Trunk(stage, new SKColor(0xC8, 0xB4, 0x94), foot, new SKPoint(foot.X, foot.Y - 50), 2.6f);
        // Clumps that overlap by half close into one flame.
        foreach (var (height, width) in (ReadOnlySpan<(float, float)>)[(20, 9), (28, 11), (36, 11), (44, 9), (52, 7), (59, 4)])
            Foliage.Clump(stage, leaf, new SKPoint(foot.X + stage.Luck.Between(-0.8f, 0.8f), foot.Y - height), width, 12);
    }

    static void PaintWillow(Stage stage, SKPoint foot)
    {
        Luck luck = stage.Luck;
        var leaf = new SKColor(0x9C, 0xC4, 0x45);
        var crown = new SKPoint(foot.X + 3, foot.Y - 46);
        Foliage.Trunk(stage, Bark, foot, new SKPoint(crown.X, crown.Y + 4), 3.4f, -4);
        Foliage.Clump(stage, leaf, crown, 15, 10);
        for (int i = 0; i < 64; i++)
        {
            float share = i / 63f * 2 - 1, from = share * 17 + luck.Between(-2, 2);
            float drop = (1 - share * share * 0.35f) * luck.Between(20, 35), sway = luck.Between(1, 5);
            float top = crown.Y - 7 * MathF.Sqrt(1 - share * share) + luck.Between(0, 7);
            var strand = new SKPathBuilder();
            strand.MoveTo(crown.X + from * 0.7f, top);
            strand.QuadTo(crown.X + from * 1.15f, top + drop * 0.3f, crown.X + from * 1.1f + sway * 0.4f, top + drop);
            using SKPath path = strand.Detach();
            float sun = Math.Clamp(0.75f - share * 0.35f + luck.Between(-0.3f, 0.35f), 0.15f, 1.3f);
            stage.Canvas.DrawPath(path, stage.Pen(leaf.Vary(luck, 0.08f).Lit(sun), luck.Between(0.9f, 1.7f)));
        }
    }

    /// <summary>The old pine of ink paintings: a bent trunk and flat cushions of needles.</summary>
    static void PaintPine(Stage stage, SKPoint foot)
    {
        Luck luck = stage.Luck;
        var bark = new SKColor(0x8B, 0x57, 0x3C);
        var top = new SKPoint(foot.X + luck.Between(-3, 6), foot.Y - 54);
        Foliage.Trunk(stage, bark, foot, top, 3.4f, luck.Between(-9, -4));
        (float dx, float dy, float w)[] pads = [(11, 26, 13), (-13, 20, 12), (8, 10, 13), (-7, 6, 11), (1, -3, 11)];
        foreach (var (dx, dy, w) in pads)
        {
            var at = new SKPoint(top.X + dx, top.Y + dy);
            stage.Line(bark.Lit(0.4f), 1.6f, new SKPoint(top.X - 2, at.Y + 5), at);
            Foliage.Clump(stage, Palette.Pine, at, w, 5.2f);
        }
    }

    static void PaintFir(Stage stage, SKPoint foot)
    {
        Luck luck = stage.Luck;
        SKColor needle = new(0x2E, 0x74, 0x66);
        Foliage.Trunk(stage, Bark, foot, new SKPoint(foot.X, foot.Y - 20), 2.8f);
        for (int tier = 0; tier < 6; tier++)
        {
            float y = foot.Y - 9 - tier * 8.6f, half = 18 - tier * 2.7f;
            for (int i = 0; i < 26; i++)
            {
                float share = i / 25f * 2 - 1, droop = MathF.Abs(share) * 3.5f;
                float sun = Math.Clamp(0.62f - share * 0.55f + luck.Between(-0.15f, 0.2f), 0.05f, 1.2f);
                var tip = new SKPoint(foot.X + share * half, y + droop + luck.Between(-0.5f, 2));
                stage.Line(needle.Vary(luck, 0.08f).Lit(sun), 2.2f, new SKPoint(foot.X + share * half * 0.2f, y - 11), tip);
                if (luck.Chance(0.62f))
                    stage.Line(Palette.Snow.Lit(Math.Clamp(sun + 0.3f, 0.45f, 1)), 2.3f, new SKPoint(foot.X + share * half * 0.45f, y - 7.5f), new SKPoint(foot.X + share * half * 0.85f, y + droop - 2));
            }
        }
        stage.Canvas.DrawOval(foot.X, foot.Y - 62, 2.2f, 4, stage.Fill(Palette.Snow));
    }

    static void PaintBamboo(Stage stage, SKPoint foot)
    {
        Luck luck = stage.Luck;
        var cane = new SKColor(0x8D, 0xB8, 0x4A);
        for (int i = 0; i < 7; i++)
        {
            float x = foot.X + (i - 3) * 3.4f + luck.Between(-1, 1), y = foot.Y + luck.Between(-3, 2), height = luck.Between(38, 58), lean = (i - 3) * 1.8f + luck.Between(-1, 2);
            var top = new SKPoint(x + lean, y - height);
            stage.Line(cane.Lit(0.45f), 2.1f, new SKPoint(x, y), top);
            stage.Line(cane.Towards(SKColors.White, 0.3f), 0.8f, new SKPoint(x - 0.5f, y), new SKPoint(top.X - 0.5f, top.Y));
            for (int leaf = 0; leaf < 20; leaf++)
            {
                float share = luck.Between(0.35f, 1), angle = luck.Between(-0.5f, 3.6f), size = luck.Between(5, 9);
                var at = new SKPoint(x + lean * share, y - height * share);
                var tip = new SKPoint(at.X + MathF.Cos(angle) * size, at.Y + Math.Abs(MathF.Sin(angle)) * size * 0.6f + 1);
                stage.Line(new SKColor(0x6C, 0xAE, 0x44).Vary(luck, 0.12f).Lit(luck.Between(0.35f, 1.2f)), 1.5f, at, tip);
            }
        }
    }

    static void PaintPalm(Stage stage, SKPoint foot)
    {
        Luck luck = stage.Luck;
        var top = new SKPoint(foot.X + luck.Between(5, 11), foot.Y - 48);
        Foliage.Trunk(stage, new SKColor(0xA8, 0x80, 0x55), foot, top, 2.6f, -6);
        var leaf = new SKColor(0x55, 0xA8, 0x4A);
        for (int i = 0; i < 11; i++)
        {
            float angle = i / 11f * MathF.Tau + luck.Between(-0.15f, 0.15f), reach = luck.Between(17, 22);
            var tip = new SKPoint(top.X + MathF.Cos(angle) * reach, top.Y + MathF.Sin(angle) * reach * 0.45f + 9);
            var crest = new SKPoint(top.X + MathF.Cos(angle) * reach * 0.6f, top.Y + MathF.Sin(angle) * reach * 0.3f - 6);
            for (int k = 0; k < 15; k++)
            {
                float t = (k + 2) / 17f, u = 1 - t;
                var at = new SKPoint(u * u * top.X + 2 * u * t * crest.X + t * t * tip.X, u * u * top.Y + 2 * u * t * crest.Y + t * t * tip.Y);
                float sun = Math.Clamp(0.8f - MathF.Cos(angle) * 0.35f + luck.Between(-0.2f, 0.2f), 0.2f, 1.25f);
                stage.Line(leaf.Lit(sun), 1.2f, at, new SKPoint(at.X + MathF.Cos(angle) * 3 + 1, at.Y + 5.5f * (1.1f - t * 0.5f)));
            }
        }
        for (int i = 0; i < 3; i++) Solid.Ball(stage, new SKColor(0x8A, 0x5A, 0x30), new SKPoint(top.X - 2 + i * 2.2f, top.Y + 2.4f + i % 2), 1.7f);
    }
}
