namespace Lanting.Art;

/// <summary>What makes a yard lived in: tables, pots, lamps, wells, ponds, stones.</summary>
static class Street
{
    public static readonly Prop TeaTable = new(26, 24, 8, (stage, x, y) =>
    {
        foreach (var (dx, dy) in new[] { (-10f, -3f), (2f, -10f) }) Solid.Cylinder(stage, Palette.Clay, x + dx, y + dy, 0, 2.6f, 5);
        Solid.Cylinder(stage, Palette.TimberDark, x, y, 0, 1.6f, 7);
        Solid.Cylinder(stage, Palette.Timber, x, y, 7, 7, 1.6f);
        SKPoint top = stage.At(x, y, 9);
        Solid.Ball(stage, Palette.Porcelain, new SKPoint(top.X - 2.5f, top.Y - 1.4f), 2);
        Solid.Ball(stage, Palette.Jade, new SKPoint(top.X + 2.5f, top.Y - 0.4f), 1.3f);
        foreach (var (dx, dy) in new[] { (9f, 3f), (-3f, 10f) }) Solid.Cylinder(stage, Palette.Clay, x + dx, y + dy, 0, 2.6f, 5);
    })
    {
        Company = Company.Guests,
    };

    public static readonly Prop Umbrella = new(26, 26, 18, (stage, x, y) =>
    {
        TeaTable.Paint(stage, x, y);
        SKColor paper = stage.Luck.Pick(Palette.Vermilion, Palette.Indigo, Palette.Jade, new SKColor(0xE8, 0x9A, 0x2C));
        Parasol(stage, paper, x, y, 8, 40, 17);
    })
    {
        Company = Company.Guests,
    };

    public static void Parasol(Stage stage, SKColor paper, float x, float y, float from, float height, float radius)
    {
        stage.Line(Palette.Bamboo.Lit(0.5f), 1.6f, stage.At(x, y, from), stage.At(x, y, height - 2));
        const int ribs = 14;
        SKPoint top = stage.At(x, y, height);
        for (int i = 0; i < ribs; i++)
        {
            float a = i * MathF.Tau / ribs, b = (i + 1) * MathF.Tau / ribs, low = height - radius * 0.65f;
            SKPoint left = stage.At(x + MathF.Cos(a) * radius, y + MathF.Sin(a) * radius, low), right = stage.At(x + MathF.Cos(b) * radius, y + MathF.Sin(b) * radius, low);
            float sun = Math.Clamp(0.72f - ((left.X + right.X) / 2 - top.X) / (radius * 2), 0.3f, 1.15f);
            stage.Polygon((i % 2 == 0 ? paper : paper.Towards(Palette.Paper, 0.45f)).Lit(sun), top, left, right);
        }
        Solid.Ball(stage, Palette.Gold, x, y, height - 1, 1.6f);
    }

    public static readonly Prop LampPost = new(6, 6, 36, (stage, x, y) =>
    {
        Solid.Cylinder(stage, Palette.StoneDark, x, y, 0, 3, 4);
        Solid.Cylinder(stage, Palette.Vermilion, x, y, 4, 1.3f, 32);
        stage.Line(Palette.Vermilion.Lit(0.5f), 1.8f, stage.At(x - 6, y, 35), stage.At(x + 6, y, 35));
        Signs.Lantern(stage, x - 5, y, 34, 3.6f);
        Signs.Lantern(stage, x + 5, y, 34, 3.6f);
    });

    public static readonly Prop StoneLamp = new(10, 10, 18, (stage, x, y) =>
    {
        Solid.Cylinder(stage, Palette.Stone, x, y, 0, 4, 3);
        Solid.Cylinder(stage, Palette.Stone, x, y, 3, 1.8f, 8);
        Solid.Cylinder(stage, Palette.Glow, x, y, 11, 3, 5);
        Solid.Cylinder(stage, Palette.StoneDark, x, y, 16, 5.5f, 4, 1);
    });

    public static readonly Prop FlowerPot = new(11, 11, 14, (stage, x, y) =>
    {
        SKColor flower = stage.Luck.Pick(new SKColor(0xF4, 0x6A, 0x8C), new SKColor(0xFF, 0xC9, 0x3A), new SKColor(0xF0, 0x4B, 0x33), new SKColor(0xC7, 0x7B, 0xDB), SKColors.White);
        Solid.Vessel(stage, stage.Luck.Pick(Palette.Clay, Palette.Porcelain, Palette.Jade), x, y, 0, 4.4f, 7, 0.85f);
        SKPoint top = stage.At(x, y, 10);
        Foliage.Clump(stage, Palette.Leaf, top, 6, 4.4f);
        for (int i = 0; i < 8; i++) Solid.Ball(stage, flower, new SKPoint(top.X + stage.Luck.Between(-5, 5), top.Y + stage.Luck.Between(-4, 2)), 1.5f);
    });

    public static readonly Prop FlowerBed = new(34, 14, 8, (stage, x, y) =>
    {
        Block.Plain(stage, Palette.Stone, x - 17, x + 17, y - 7, y + 7, 0, 3);
        for (int i = 0; i < 5; i++) Foliage.Clump(stage, Palette.Leaf, stage.At(x - 13 + i * 6.5f, y, 5), 6, 4);
        for (int i = 0; i < 34; i++)
        {
            SKColor flower = stage.Luck.Pick(new SKColor(0xF7, 0x6D, 0x95), new SKColor(0xFF, 0xCE, 0x3D), new SKColor(0xF2, 0x4D, 0x36), SKColors.White);
            Solid.Ball(stage, flower, stage.At(x + stage.Luck.Between(-15, 15), y + stage.Luck.Between(-5, 5), stage.Luck.Between(5, 9)), 1.45f);
        }
    });

    public static readonly Prop Bush = new(14, 12, 8, (stage, x, y) => Foliage.Clump(stage, Palette.Leaf.Vary(stage.Luck, 0.1f), stage.At(x, y, 5), 8, 6));

    public static readonly Prop Rocks = new(20, 16, 10, (stage, x, y) =>
    {
        Stone(stage, stage.At(x - 4, y - 3), 8, 11);
        Stone(stage, stage.At(x + 5, y + 1), 6, 7);
        Stone(stage, stage.At(x - 3, y + 5), 4, 4);
    });

    /// <summary>A column of honour with a cloud across it: the town is proud of what stands here.</summary>
    public static readonly Prop Column = new(14, 14, 40, (stage, x, y) =>
    {
        SKColor marble = new(0xF4, 0xEE, 0xE0);
        Block.Plain(stage, marble.Lit(0.85f), x - 7, x + 7, y - 7, y + 7, 0, 5);
        Solid.Cylinder(stage, marble, x, y, 5, 3.4f, 48, 2.8f);
        SKPoint foot = stage.At(x, y, 8), cloud = stage.At(x, y, 42);
        for (int i = 0; i < 7; i++) stage.Line(marble.Lit(0.45f), 1, new SKPoint(foot.X - 3, foot.Y - i * 6), new SKPoint(foot.X + 3, foot.Y - i * 6 - 3));
        for (int i = 0; i < 5; i++) Solid.Ball(stage, marble, new SKPoint(cloud.X - 2 + i * 3, cloud.Y - i % 2 * 2.4f), 2.6f);
        Solid.Cylinder(stage, marble, x, y, 53, 5, 2.4f);
        Solid.Ball(stage, Palette.Gold, x, y, 55, 3.6f, 1.3f);
    });

    public static readonly Prop Lion = new(12, 12, 20, (stage, x, y) =>
    {
        Block.Plain(stage, Palette.Stone, x - 5, x + 5, y - 5, y + 5, 0, 6);
        Solid.Ball(stage, Palette.Stone, x, y - 1, 6, 5, 1.15f);
        SKPoint head = stage.At(x, y + 1, 18);
        for (int i = 0; i < 9; i++) Solid.Ball(stage, Palette.StoneDark.Towards(SKColors.White, 0.2f), new SKPoint(head.X + MathF.Cos(i * 0.7f) * 4, head.Y + MathF.Sin(i * 0.7f) * 3.6f), 1.7f);
        Solid.Ball(stage, Palette.Stone.Towards(SKColors.White, 0.2f), head, 3.8f);
        stage.Canvas.DrawCircle(head.X - 1.6f, head.Y - 0.4f, 0.7f, stage.Fill(Palette.Outline));
        stage.Canvas.DrawCircle(head.X + 1.2f, head.Y - 0.4f, 0.7f, stage.Fill(Palette.Outline));
        stage.Line(Palette.Outline, 0.7f, new(head.X - 1.4f, head.Y + 1.8f), new(head.X + 1, head.Y + 1.8f));
    });

    public static readonly Prop Well = new(26, 26, 38, (stage, x, y) =>
    {
        Solid.Cylinder(stage, Palette.Stone, x, y, 0, 10, 10);
        SKPoint mouth = stage.At(x, y, 10);
        stage.Canvas.DrawOval(mouth.X, mouth.Y, 8.6f, 4.3f, stage.Fill(new SKColor(0x1F, 0x4F, 0x6B)));
        stage.Canvas.DrawOval(mouth.X - 1.5f, mouth.Y + 0.6f, 4, 1.4f, stage.Fill(new SKColor(0x8F, 0xD6, 0xE2)));
        for (int i = -1; i <= 1; i += 2) stage.Line(Palette.Timber, 2.4f, stage.At(x + i * 12, y), stage.At(x + i * 12, y, 30));
        stage.Line(Palette.Timber, 2.2f, stage.At(x - 12, y, 22), stage.At(x + 12, y, 22));
        stage.Line(Palette.Straw, 0.8f, stage.At(x, y, 22), stage.At(x, y, 15));
        Solid.Cylinder(stage, Palette.Plank, x, y, 11, 2.4f, 4.5f);
        new Roof(Palette.SlateRoof) { Overhang = 3, Lift = 3, Pitch = 0.9f }.Raise(stage, x - 12, x + 12, y - 6, y + 6, 30);
    });

    /// <summary>A round roof on six posts, just large enough for two and a chessboard.</summary>
    public static readonly Prop Kiosk = new(40, 40, 34, (stage, x, y) =>
    {
        Solid.Cylinder(stage, Palette.Stone, x, y, 0, 19, 5);
        void Posts(bool near)
        {
            for (int i = 0; i < 6; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / 6 + 0.3f);
                if (sin + cos > 0 == near) Solid.Cylinder(stage, Palette.Vermilion, x + cos * 15, y + sin * 15, 5, 1.6f, 25);
            }
        }
        Posts(false);
        TeaTable.Paint(stage, x, y - 3);
        Posts(true);
        RoundRoof.Raise(stage, Palette.GoldRoof, x, y, 29, 23, 2, 18, 1);
        Solid.Ball(stage, Palette.Gold, x, y, 46, 3);
    });

    public static void Flower(Stage stage, SKColor petal, SKPoint at, float size)
    {
        for (int i = 0; i < 5; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 5);
            stage.Canvas.DrawCircle(at.X + cos * size * 0.5f, at.Y + sin * size * 0.5f, size * 0.42f, stage.Fill(petal));
        }
        stage.Canvas.DrawCircle(at.X, at.Y, size * 0.3f, stage.Fill(Palette.Gold));
    }

    /// <summary>A hill of crags that stand before each other, highest at the back.</summary>
    public static void Crag(Stage stage, float x0, float x1, float y0, float y1, float height, SKColor? rock = null)
    {
        const int rows = 5;
        for (int row = 0; row < rows; row++)
        {
            float back = 1 - row / (rows - 1f), y = y0 + (y1 - y0) * (0.12f + 0.88f * row / (rows - 1f));
            int count = 4 + row % 2;
            float width = (x1 - x0) / count;
            for (int i = 0; i < count; i++)
            {
                float share = (i + 0.5f) / count, swell = 0.45f + 0.55f * MathF.Sin(MathF.PI * share);
                float tall = height * (0.3f + 0.7f * back) * swell * stage.Luck.Between(0.85f, 1.12f), x = x0 + (x1 - x0) * share;
                Stone(stage, stage.At(x + stage.Luck.Between(-3, 3), y), width * 0.66f, tall, rock);
                if (stage.Luck.Chance(0.45f)) Foliage.Clump(stage, stage.Luck.Pick(Palette.Pine, Palette.Leaf), stage.At(x + width * 0.2f, y, tall * stage.Luck.Between(0.55f, 0.95f)), width * 0.3f, width * 0.2f);
            }
        }
    }

    /// <summary>A garden stone: lit crown, cool flank, a little moss.</summary>
    public static void Stone(Stage stage, SKPoint foot, float width, float height, SKColor? rock = null)
    {
        Luck luck = stage.Luck;
        SKColor grey = (rock ?? new SKColor(0xA7, 0xA6, 0xA4)).Vary(luck, 0.1f);
        SKPoint peak = new(foot.X + luck.Between(-0.25f, 0.1f) * width, foot.Y - height);
        SKPoint left = new(foot.X - width, foot.Y - height * 0.15f), right = new(foot.X + width, foot.Y - height * 0.2f);
        SKPoint shoulder = new(foot.X + width * 0.62f, foot.Y - height * 0.75f), belt = new(foot.X + width * 0.12f, foot.Y - height * 0.45f), low = new(foot.X + width * 0.1f, foot.Y + height * 0.16f);
        SKPoint brow = new(foot.X - width * 0.7f, foot.Y - height * 0.7f);
        stage.Polygon(grey.Lit(0.78f), left, brow, peak, belt, low);
        stage.Polygon(grey.Lit(0.25f), low, belt, shoulder, right);
        stage.Polygon(grey.Towards(SKColors.White, 0.35f), brow, peak, shoulder, belt);
        stage.Line(SKColors.White.Fade(0.5f), 0.7f, brow, peak);
        stage.Canvas.DrawOval(foot.X - width * 0.6f, foot.Y - height * 0.1f, width * 0.3f, height * 0.1f, stage.Fill(Palette.Leaf.Fade(0.7f)));
    }
}
