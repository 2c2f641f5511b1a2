namespace Lanting.Art;

/// <summary>What merchants put outside: jars, sacks, baskets, barrels, crates.</summary>
static class Stores
{
    public static readonly Prop WineJars = new(24, 14, 14, (stage, x, y) =>
    {
        Jar(stage, x - 7, y - 3, 5, 14);
        Jar(stage, x + 5, y - 4, 5, 13);
        Jar(stage, x - 1, y + 4, 5.4f, 15);
    });

    public static readonly Prop Sacks = new(22, 16, 10, (stage, x, y) =>
    {
        Sack(stage, x - 6, y - 3);
        Sack(stage, x + 6, y - 4);
        Sack(stage, x, y + 4);
    });

    public static readonly Prop Barrels = new(20, 14, 14, (stage, x, y) =>
    {
        Barrel(stage, x - 5, y - 3);
        Barrel(stage, x + 5, y + 2);
    });

    public static readonly Prop Vases = new(28, 14, 16, (stage, x, y) =>
    {
        Vase(stage, x - 9, y - 2, 4.4f, 16, Palette.Porcelain, Palette.Indigo);
        Vase(stage, x, y - 3, 3.6f, 20, new SKColor(0xA9, 0xDB, 0xC4), Palette.Jade);
        Vase(stage, x + 9, y - 2, 4.4f, 14, Palette.Porcelain, Palette.Indigo);
        Vase(stage, x - 4, y + 5, 4, 11, Palette.Porcelain, Palette.Vermilion);
        Vase(stage, x + 5, y + 5, 3.6f, 12, Palette.Porcelain, Palette.Indigo);
    });

    public static readonly Prop Fruit = Baskets(new(0xF0, 0x5A, 0x2A), new(0xF6, 0xB5, 0x2E), new(0x7D, 0xB5, 0x3A));
    public static readonly Prop Herbs = Baskets(new(0x8E, 0xA8, 0x4B), new(0xB2, 0x78, 0x42), new(0xC9, 0x4B, 0x3A));
    public static readonly Prop Rice = Baskets(new(0xFF, 0xF8, 0xE6), new(0xF2, 0xD4, 0x82), new(0xFF, 0xF8, 0xE6));
    public static readonly Prop Fish = Baskets(new(0xA9, 0xC6, 0xD6), new(0xC9, 0xDB, 0xE2), new(0xE9, 0x8A, 0x6A));
    public static readonly Prop Dye = Baskets(Palette.Indigo, Palette.Vermilion, Palette.Gold);

    /// <summary>A few plants of a row in the field.</summary>
    public static readonly Prop RadishRow = new(10, 8, 0, (stage, x, y) =>
    {
        SKPoint at = stage.At(x, y, 3);
        Solid.Ball(stage, new SKColor(0xE8, 0x58, 0x78), at, 3, 0.8f);
        for (int i = -1; i <= 1; i++) stage.Line(new SKColor(0x56, 0x9E, 0x3A).Vary(stage.Luck, 0.14f), 2.2f, new SKPoint(at.X, at.Y - 2), new SKPoint(at.X + i * 4, at.Y - 9 + MathF.Abs(i) * 2));
    });

    public static readonly Prop Hay = new(30, 26, 20, (stage, x, y) =>
    {
        Solid.Cylinder(stage, Palette.Straw.Lit(0.8f), x, y, 0, 12, 12, 13);
        Works.Hat(stage, Palette.Straw, x, y, 11, 15, 18);
    });

    public static readonly Prop Crates = new(20, 18, 14, (stage, x, y) =>
    {
        Crate(stage, x - 9, y - 8, 0);
        Crate(stage, x + 1, y - 8, 0);
        Crate(stage, x - 8, y + 1, 0);
        Crate(stage, x - 5, y - 8, 8);
    });

    static void Jar(Stage stage, float x, float y, float radius, float height)
    {
        Solid.Vessel(stage, new SKColor(0x96, 0x52, 0x34).Vary(stage.Luck), x, y, 0, radius, height, 0.5f);
        SKPoint top = stage.At(x, y, height);
        stage.Canvas.DrawOval(top.X, top.Y + 0.4f, radius * 0.72f, radius * 0.5f, stage.Fill(Palette.Vermilion));
        SKPoint belly = stage.At(x, y, height * 0.45f);
        stage.Canvas.Save();
        stage.Canvas.RotateDegrees(45, belly.X - 0.6f, belly.Y);
        stage.Canvas.DrawRect(belly.X - 2.6f, belly.Y - 2, 4, 4, stage.Fill(Palette.Lantern));
        stage.Canvas.Restore();
    }

    static void Vase(Stage stage, float x, float y, float radius, float height, SKColor glaze, SKColor paint)
    {
        Solid.Vessel(stage, glaze, x, y, 0, radius, height, 0.36f);
        SKPoint at = stage.At(x, y, height * 0.45f);
        stage.Line(paint, 0.9f, new(at.X - radius * 0.9f, at.Y - 2), new(at.X, at.Y - 1), new(at.X + radius * 0.9f, at.Y - 2));
        stage.Line(paint, 0.9f, new(at.X - radius, at.Y + 2), new(at.X, at.Y + 3), new(at.X + radius, at.Y + 2));
        stage.Canvas.DrawCircle(at.X - 0.8f, at.Y + 0.5f, 1.1f, stage.Fill(paint));
    }

    static void Sack(Stage stage, float x, float y)
    {
        SKColor cloth = new SKColor(0xE3, 0xC9, 0x92).Vary(stage.Luck);
        Solid.Ball(stage, cloth, x, y, 0, 6.4f, 0.85f);
        SKPoint neck = stage.At(x, y, 11);
        stage.Canvas.DrawOval(neck.X, neck.Y, 2.6f, 1.6f, stage.Fill(cloth.Towards(SKColors.White, 0.35f)));
        stage.Line(Palette.Vermilion, 1, new(neck.X - 2, neck.Y + 1.6f), new(neck.X + 2, neck.Y + 1.8f));
    }

    static void Barrel(Stage stage, float x, float y)
    {
        Solid.Cylinder(stage, Palette.Plank, x, y, 0, 5.2f, 13);
        SKPoint foot = stage.At(x, y);
        for (int i = 0; i < 2; i++)
            stage.Canvas.DrawArc(new SKRect(foot.X - 6.1f, foot.Y - 6.5f - i * 6, foot.X + 6.1f, foot.Y - 0.5f - i * 6), 0, 180, false, stage.Pen(Palette.TimberDark, 1.1f));
    }

    static void Crate(Stage stage, float x, float y, float z)
    {
        Block.Plain(stage, Palette.Plank.Vary(stage.Luck), x, x + 9, y, y + 9, z, z + 8);
        using Face front = stage.Front(x, x + 9, y + 9, z, z + 8);
        front.Line(Palette.Timber, 1, 0.8f, 0.8f, 8.2f, 7.2f);
        front.Line(Palette.Timber, 1, 0.5f, 0.5f, 8.5f, 0.5f);
        front.Line(Palette.Timber, 1, 0.5f, 7.5f, 8.5f, 7.5f);
    }

    static Prop Baskets(SKColor a, SKColor b, SKColor c) => new(30, 14, 8, (stage, x, y) =>
    {
        Basket(stage, x - 10, y, a);
        Basket(stage, x, y + 1, b);
        Basket(stage, x + 10, y, c);
    });

    static void Basket(Stage stage, float x, float y, SKColor ware)
    {
        Solid.Cylinder(stage, Palette.Straw.Towards(Palette.Timber, 0.25f), x, y, 0, 4, 5.5f, 5);
        SKPoint top = stage.At(x, y, 5.8f);
        for (int i = 0; i < 16; i++)
        {
            float angle = i * 2.4f, reach = MathF.Sqrt(i / 16f);
            Solid.Ball(stage, ware.Vary(stage.Luck), new SKPoint(top.X + MathF.Cos(angle) * reach * 4.4f, top.Y - 1 + MathF.Sin(angle) * reach * 2 - (1 - reach) * 2), 1.5f);
        }
    }
}
