namespace Lanting.Art;

/// <summary>What smells good in the street.</summary>
static class Kitchen
{
    static readonly SKColor Dough = new(0xFF, 0xF2, 0xDA), Crust = new(0xEE, 0xB0, 0x58);

    /// <summary>Bamboo baskets over a pot, piled high.</summary>
    public static readonly Prop Steamers = new(26, 16, 22, (stage, x, y) =>
    {
        foreach (var (dx, height) in (ReadOnlySpan<(float, int)>)[(-7, 4), (7, 3)])
        {
            Solid.Cylinder(stage, Palette.Clay, x + dx, y, 0, 5.4f, 5);
            for (int i = 0; i < height; i++) Solid.Cylinder(stage, Palette.Bamboo.Vary(stage.Luck), x + dx, y, 5 + i * 4.6f, 5.8f, 4);
            SKPoint top = stage.At(x + dx, y, 5.5f + height * 4.6f);
            for (int i = 0; i < 5; i++) Solid.Ball(stage, Dough, new SKPoint(top.X - 3.6f + i * 1.8f, top.Y - i % 2 * 1.6f), 2);
        }
    }) { Vent = 28 };

    /// <summary>A clay drum with fire below and flat loaves on its rim.</summary>
    public static readonly Prop Oven = new(34, 32, 30, (stage, x, y) =>
    {
        SKColor clay = new(0xD0, 0x8E, 0x5A);
        Solid.Cylinder(stage, clay, x, y, 0, 15, 24, 11.5f);
        SKPoint mouth = stage.At(x, y, 24), fire = stage.At(x, y + 14.6f, 2);
        stage.Canvas.DrawOval(mouth.X, mouth.Y, 10, 4.8f, stage.Fill(new SKColor(0xFF, 0x9A, 0x30)));
        stage.Glow(mouth, 20, new SKColor(0xFF, 0xC0, 0x50, 150));
        for (int i = 0; i < 8; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 8);
            stage.Canvas.DrawOval(mouth.X + cos * 11, mouth.Y + sin * 5.3f, 3.6f, 2, stage.Fill(Crust.Vary(stage.Luck)));
        }
        stage.Canvas.DrawOval(fire.X, fire.Y - 5, 5, 5.4f, stage.Fill(Palette.Lacquer));
        stage.Canvas.DrawOval(fire.X, fire.Y - 3.6f, 3.4f, 3.4f, stage.Fill(new SKColor(0xFF, 0x8E, 0x24)));
    }) { Vent = 30 };

    /// <summary>Winter under a blue cloth, sold by the bowl in July.</summary>
    public static readonly Prop IceBlock = new(22, 16, 14, (stage, x, y) =>
    {
        SKColor ice = new(0xC4, 0xEC, 0xFA);
        Block.Plain(stage, ice, x - 9, x + 9, y - 6, y + 6, 0, 13);
        stage.Line(SKColors.White, 1.6f, stage.At(x - 9, y + 6, 13), stage.At(x - 9, y + 6, 1));
        SKColor cloth = new(0x3E, 0x86, 0xC8);
        stage.Polygon(cloth, stage.At(x - 10, y - 7, 14), stage.At(x + 3, y - 7, 14), stage.At(x + 3, y + 7, 14), stage.At(x - 10, y + 7, 14));
        stage.Polygon(cloth.Lit(0.75f), stage.At(x - 10, y + 7, 14), stage.At(x + 3, y + 7, 14), stage.At(x + 1, y + 7, 6), stage.At(x - 4, y + 7, 9), stage.At(x - 10, y + 7, 5));
    });

    public static readonly Prop Flatbreads = new(30, 14, 12, (stage, x, y) =>
    {
        Block.Plain(stage, Palette.Plank, x - 14, x + 14, y - 6, y + 6, 0, 7);
        for (int pile = 0; pile < 3; pile++)
            for (int i = 0; i < 3 + pile % 2; i++)
            {
                SKPoint at = stage.At(x - 9 + pile * 9, y, 7.5f + i * 1.7f);
                stage.Canvas.DrawOval(at.X, at.Y + 0.8f, 5, 2.6f, stage.Fill(Crust.Lit(0.4f)));
                stage.Canvas.DrawOval(at.X, at.Y, 5, 2.6f, stage.Fill(Crust));
            }
    });

    /// <summary>A stove with a wide pan, bowls beside it.</summary>
    public static readonly Prop Noodles = new(32, 18, 16, (stage, x, y) =>
    {
        Block.Paint(stage, x - 15, x + 1, y - 8, y + 8, 0, 9, Skin.Brick);
        Solid.Cylinder(stage, new SKColor(0x4A, 0x50, 0x5C), x - 7, y, 9, 6.4f, 3, 7.4f);
        SKPoint soup = stage.At(x - 7, y, 12);
        stage.Canvas.DrawOval(soup.X, soup.Y, 7, 3.4f, stage.Fill(new SKColor(0xF4, 0xDC, 0x98)));
        for (int i = 0; i < 5; i++) stage.Line(SKColors.White.Fade(0.8f), 0.8f, new SKPoint(soup.X - 5 + i * 2, soup.Y - 1), new SKPoint(soup.X - 4 + i * 2, soup.Y + 1.4f));
        for (int i = 0; i < 4; i++) Solid.Cylinder(stage, i % 2 == 0 ? Palette.Porcelain : Palette.Lantern, x + 6 + i % 2 * 6, y - 3 + i / 2 * 7, 0, 1.8f, 3, 3);
    }) { Vent = 14 };

    /// <summary>Red fruit on sticks, stuck into a bundle of straw.</summary>
    public static readonly Prop HawSticks = new(18, 16, 30, (stage, x, y) =>
    {
        stage.Line(Palette.Timber, 2.4f, stage.At(x, y), stage.At(x, y, 34));
        Solid.Cylinder(stage, Palette.Straw, x, y, 20, 4.4f, 18);
        for (int i = 0; i < 13; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            SKPoint from = stage.At(x + cos * 3, y + sin * 3, 22 + i * 1.3f), to = new(from.X + cos * 9, from.Y - 6 + sin * 3);
            stage.Line(Palette.Bamboo, 0.8f, from, to);
            for (int k = 1; k <= 3; k++) Solid.Ball(stage, new SKColor(0xE2, 0x26, 0x2A), new SKPoint(from.X + (to.X - from.X) * k / 3, from.Y + (to.Y - from.Y) * k / 3), 2);
        }
    });

    /// <summary>Dragons and birds drawn in golden sugar.</summary>
    public static readonly Prop SugarPictures = new(34, 10, 24, (stage, x, y) =>
    {
        Block.Plain(stage, Palette.Vermilion, x - 17, x + 17, y - 3, y + 3, 0, 12);
        for (int i = 0; i < 5; i++)
        {
            SKPoint foot = stage.At(x - 13 + i * 6.5f, y, 12);
            stage.Line(Palette.Bamboo, 1, foot, new SKPoint(foot.X, foot.Y - 9));
            stage.Canvas.DrawCircle(foot.X, foot.Y - 13, 4.2f, stage.Pen(new SKColor(0xF0, 0x9E, 0x24), 1.9f));
            stage.Canvas.DrawCircle(foot.X + 1, foot.Y - 13, 1.8f, stage.Pen(new SKColor(0xFF, 0xCC, 0x58), 1.2f));
            stage.Line(new SKColor(0xF0, 0x9E, 0x24), 1.6f, new SKPoint(foot.X - 4, foot.Y - 16), new SKPoint(foot.X - 6, foot.Y - 19));
        }
    });

    public static readonly Prop Greens = Crates(new(0x5C, 0xA8, 0x40), new(0xF0, 0x78, 0x28), new(0x8E, 0x4C, 0x9C));
    public static readonly Prop Melons = Crates(new(0x4E, 0x9A, 0x48), new(0xF4, 0xD0, 0x54), new(0x4E, 0x9A, 0x48), 3.4f);

    static Prop Crates(SKColor a, SKColor b, SKColor c, float size = 2.4f) => new(34, 14, 10, (stage, x, y) =>
    {
        for (int box = 0; box < 3; box++)
        {
            float left = x - 16.5f + box * 11.2f;
            Block.Plain(stage, Palette.Plank.Vary(stage.Luck), left, left + 10.4f, y - 6, y + 6, 0, 5);
            SKColor ware = box switch { 0 => a, 1 => b, _ => c };
            for (int i = 0; i < 9; i++) Solid.Ball(stage, ware.Vary(stage.Luck, 0.12f), left + 2.6f + i % 3 * 2.6f, y - 3.6f + i / 3 * 3.6f, 4, size * 0.85f);
        }
    });

    /// <summary>A screw press over a vat of fruit.</summary>
    public static readonly Prop Press = new(32, 30, 34, (stage, x, y) =>
    {
        Solid.Cylinder(stage, Palette.Plank, x, y, 0, 12, 14);
        SKPoint must = stage.At(x, y, 14);
        stage.Canvas.DrawOval(must.X, must.Y, 12.4f, 6, stage.Fill(new SKColor(0x96, 0x38, 0x66)));
        for (int i = 0; i < 22; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            Solid.Ball(stage, new SKColor(0x8E, 0x3A, 0x78).Vary(stage.Luck, 0.2f), new SKPoint(must.X + cos * i * 0.5f, must.Y + sin * i * 0.23f), 1.9f);
        }
        foreach (float off in (ReadOnlySpan<float>)[-14, 14]) stage.Line(Palette.Timber, 3.2f, stage.At(x + off, y), stage.At(x + off, y, 38));
        stage.Line(Palette.Timber, 4, stage.At(x - 15, y, 38), stage.At(x + 15, y, 38));
        stage.Line(Palette.TimberDark, 3, stage.At(x, y, 20), stage.At(x, y, 44));
        Solid.Cylinder(stage, Palette.Timber, x, y, 18, 8, 3);
    });

    /// <summary>A big round pot over a fire, for tea, medicine or porridge.</summary>
    public static readonly Prop Cauldron = new(26, 24, 22, (stage, x, y) =>
    {
        for (int i = 0; i < 5; i++) stage.Line(new SKColor(0xFF, 0x9A, 0x2C), 2.6f, stage.At(x - 6 + i * 3, y + 5), stage.At(x - 6 + i * 3, y + 3, 5 + i % 2 * 3));
        Solid.Ball(stage, new SKColor(0x70, 0x5C, 0x58), x, y, 5, 11, 0.8f);
        SKPoint brew = stage.At(x, y, 20);
        stage.Canvas.DrawOval(brew.X, brew.Y, 9.4f, 4.4f, stage.Fill(new SKColor(0x4A, 0x3C, 0x3C)));
        stage.Canvas.DrawOval(brew.X, brew.Y + 0.3f, 7.6f, 3.2f, stage.Fill(new SKColor(0x8E, 0xB8, 0x50)));
        foreach (float off in (ReadOnlySpan<float>)[-12, 12]) stage.Line(Palette.TimberDark, 2, stage.At(x + off, y), stage.At(x, y, 34));
    }) { Vent = 24 };

    /// <summary>White cloths of bean curd and the mill that made it.</summary>
    public static readonly Prop BeanCurd = new(32, 16, 12, (stage, x, y) =>
    {
        Block.Plain(stage, Palette.Plank, x - 15, x + 15, y - 7, y + 7, 0, 8);
        Block.Plain(stage, new SKColor(0xFF, 0xFB, 0xEE), x - 13, x - 1, y - 5, y + 5, 8, 13);
        Solid.Vessel(stage, Palette.Porcelain, x + 4, y - 2, 8, 3, 7, 0.7f);
        Solid.Vessel(stage, Palette.Porcelain, x + 10, y + 1, 8, 3, 7, 0.7f);
    });
}
