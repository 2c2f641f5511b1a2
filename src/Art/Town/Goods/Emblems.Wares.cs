namespace Lanting.Art;

static partial class Emblems
{
    static readonly SKColor Straw = new(0xEC, 0xC2, 0x60), Wood = new(0xB8, 0x78, 0x42);

    public static void Flatbread(Stage stage)
    {
        stage.Canvas.DrawCircle(0, -13, 13, stage.Fill(new SKColor(0xC8, 0x7E, 0x34)));
        stage.Canvas.DrawCircle(-0.8f, -13.8f, 11.4f, stage.Fill(new SKColor(0xF2, 0xBC, 0x62)));
        stage.Canvas.DrawCircle(-0.8f, -13.8f, 6, stage.Pen(new SKColor(0xD0, 0x8A, 0x3A), 1.6f));
        for (int i = 0; i < 16; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            stage.Canvas.DrawOval(-0.8f + cos * (3 + i % 4 * 2.2f), -13.8f + sin * (3 + i % 4 * 2.2f), 1.1f, 0.7f, stage.Fill(SKColors.White));
        }
    }

    public static void StrawHat(Stage stage)
    {
        stage.Canvas.DrawOval(0, -6, 17, 5.6f, stage.Fill(Straw.Lit(0.55f)));
        stage.Polygon(Straw, new(-17, -7), new(0, -25), new(17, -7), new(8, -3.4f), new(-8, -3.4f));
        for (int i = -3; i <= 3; i++) stage.Line(Straw.Lit(0.5f).Fade(0.7f), 0.9f, new SKPoint(0, -24), new SKPoint(i * 5, -4.4f));
        stage.Line(Palette.Lantern, 2, new SKPoint(-9, -15), new SKPoint(0, -12.4f), new SKPoint(9, -15));
    }

    public static void Hairpin(Stage stage)
    {
        stage.Line(Palette.Gold.Lit(0.6f), 3, new SKPoint(-13, -3), new SKPoint(8, -20));
        for (int i = 0; i < 6; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 6);
            Solid.Ball(stage, new SKColor(0xF4, 0x6E, 0x92), new SKPoint(7 + cos * 6, -19 + sin * 6), 4);
        }
        Solid.Ball(stage, Palette.Gold, new SKPoint(7, -19), 3.6f);
        foreach (float x in (ReadOnlySpan<float>)[4, 8, 12])
        {
            stage.Line(Palette.Gold, 0.9f, new SKPoint(x, -12), new SKPoint(x, -6));
            Solid.Ball(stage, Palette.Jade, new SKPoint(x, -5), 2);
        }
    }

    public static void Needle(Stage stage)
    {
        Solid.Ball(stage, new SKColor(0xE2, 0xA8, 0x50), new SKPoint(-3, -12), 10.5f);
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-7, -16), (1, -17), (-3, -9), (3, -9)])
        {
            stage.Line(Steel, 1.5f, new SKPoint(x, y), new SKPoint(x + 9, y - 9));
            stage.Canvas.DrawCircle(x + 9.6f, y - 9.6f, 1.7f, stage.Fill(Palette.Lantern));
        }
    }

    public static void Brush(Stage stage)
    {
        stage.Line(Palette.Bamboo.Lit(0.6f), 5, new SKPoint(12, -28), new SKPoint(-3, -10));
        stage.Line(Palette.Bamboo, 2.6f, new SKPoint(11.4f, -28.4f), new SKPoint(-3.6f, -10.4f));
        stage.Polygon(Palette.Porcelain, new(-6.6f, -11), new(-1, -6.6f), new(-7, -3));
        stage.Polygon(Palette.Lacquer, new(-7.2f, -7), new(-4, -4.6f), new(-11, 0));
        stage.Line(Palette.Lantern, 2, new SKPoint(-6, -12.6f), new SKPoint(0, -7.8f));
    }

    public static void Inkstone(Stage stage)
    {
        stage.Canvas.DrawRoundRect(-14, -19, 28, 19, 4, 4, stage.Fill(new SKColor(0x4A, 0x50, 0x62)));
        stage.Canvas.DrawRoundRect(-12, -18, 24, 15, 3, 3, stage.Fill(new SKColor(0x6C, 0x74, 0x8A)));
        stage.Canvas.DrawOval(0, -9, 8, 4.6f, stage.Fill(Palette.Lacquer));
        stage.Canvas.DrawOval(-2, -10, 3, 1, stage.Fill(SKColors.White.Fade(0.5f)));
        stage.Line(Palette.Gold, 5, new SKPoint(3, -12), new SKPoint(9, -27));
    }

    public static void Parasol(Stage stage)
    {
        stage.Line(Palette.Timber, 2.4f, new SKPoint(0, 0), new SKPoint(0, -20));
        for (int i = 0; i < 6; i++)
        {
            float a = -16 + i * 32 / 6f, b = a + 32 / 6f;
            stage.Polygon((i % 2 == 0 ? Palette.Lantern : Palette.Paper).Lit(1.05f - i * 0.08f), new(0, -28), new(a, -13 - MathF.Abs(i - 3) * 0.4f), new(b, -13 - MathF.Abs(i - 2) * 0.4f));
        }
        Solid.Ball(stage, Palette.Gold, new SKPoint(0, -28), 2);
    }

    public static void Snowshoe(Stage stage)
    {
        stage.Canvas.DrawOval(0, -15, 8, 14, stage.Pen(Wood, 3.4f));
        for (int i = -3; i <= 3; i++) stage.Line(Palette.Paper, 1, new SKPoint(-7, -15 + i * 3.4f), new SKPoint(7, -15 - i * 1.2f + i * 3.4f));
        stage.Line(Wood, 2.6f, new SKPoint(-7, -12), new SKPoint(7, -12));
        stage.Line(Wood, 3, new SKPoint(0, -2), new SKPoint(0, 2));
    }

    public static void Sled(Stage stage)
    {
        stage.Line(Palette.Lantern, 3, new SKPoint(-16, -14), new SKPoint(-12, -4), new SKPoint(14, -2));
        for (int i = 0; i < 4; i++) stage.Line(Palette.Timber, 2, new SKPoint(-8 + i * 6, -3.6f), new SKPoint(-8 + i * 6, -10));
        stage.Line(Wood, 4, new SKPoint(-11, -11), new SKPoint(13, -9));
        Solid.Ball(stage, new SKColor(0xE6, 0xCC, 0x94), new SKPoint(2, -16), 7, 0.8f);
    }

    public static void Lantern(Stage stage)
    {
        foreach (var (x, y, colour) in (ReadOnlySpan<(float, float, SKColor)>)[(-9, -18, Palette.Gold), (9, -19, new SKColor(0x4C, 0x9C, 0xD0)), (0, -11, Palette.Lantern)])
        {
            Solid.Ball(stage, colour, new SKPoint(x, y), 7.4f, 0.95f);
            stage.Canvas.DrawRect(x - 3, y - 8, 6, 2, stage.Fill(Palette.TimberDark));
            stage.Canvas.DrawRect(x - 3, y + 6, 6, 2, stage.Fill(Palette.TimberDark));
        }
    }

    public static void Carpet(Stage stage)
    {
        stage.Canvas.DrawRect(-14, -25, 28, 23, stage.Fill(new SKColor(0xB8, 0x34, 0x34)));
        stage.Canvas.DrawRect(-11.5f, -22.5f, 23, 18, stage.Fill(Palette.Gold));
        stage.Canvas.DrawRect(-9.5f, -20.5f, 19, 14, stage.Fill(Palette.Indigo));
        stage.Polygon(Palette.Lantern, new(0, -20), new(7, -13.5f), new(0, -7), new(-7, -13.5f));
        stage.Polygon(Palette.Paper, new(0, -17), new(3.6f, -13.5f), new(0, -10), new(-3.6f, -13.5f));
        for (int i = 0; i < 8; i++) stage.Line(Palette.Paper, 1.2f, new SKPoint(-13 + i * 3.7f, -2), new SKPoint(-13 + i * 3.7f, 1));
    }

    public static void Glass(Stage stage)
    {
        Vessel(stage, new SKColor(0x3E, 0xB0, 0xC8), 8, 21, 0.3f);
        stage.Canvas.DrawOval(-3, -9, 1.6f, 4.5f, stage.Fill(SKColors.White.Fade(0.85f)));
        stage.Canvas.Translate(11, 0);
        Vessel(stage, new SKColor(0xE8, 0x82, 0x3C), 5.5f, 13, 0.4f);
        stage.Canvas.Translate(-22, 0);
        Vessel(stage, new SKColor(0x9C, 0x62, 0xC0), 5, 14, 0.4f);
    }

    public static void Noodles(Stage stage)
    {
        stage.Canvas.DrawOval(0, -13, 14, 5.5f, stage.Fill(new SKColor(0xF6, 0xD8, 0x8C)));
        stage.Canvas.DrawArc(new SKRect(-14, -26, 14, 0), 0, 180, true, stage.Fill(Palette.Lantern));
        stage.Canvas.DrawOval(0, -13, 11.4f, 3.8f, stage.Fill(new SKColor(0xE8, 0xB0, 0x50)));
        for (int i = 0; i < 5; i++) stage.Line(new SKColor(0xFF, 0xF0, 0xC0), 1.7f, new SKPoint(1 + i * 1.9f, -13), new SKPoint(3 + i * 1.5f, -24));
        stage.Line(Palette.Timber, 1.7f, new SKPoint(0, -23), new SKPoint(17, -28));
        stage.Line(Palette.Timber, 1.7f, new SKPoint(1, -25), new SKPoint(17, -31));
    }

    public static void Haws(Stage stage)
    {
        foreach (float lean in (ReadOnlySpan<float>)[-7, 7, 0])
        {
            stage.Line(Palette.Bamboo, 1.6f, new SKPoint(lean * 0.3f, 0), new SKPoint(lean * 1.2f, -30));
            for (int i = 0; i < 4; i++) Solid.Ball(stage, new SKColor(0xE4, 0x28, 0x2C), new SKPoint(lean * (0.5f + i * 0.2f), -9 - i * 6), 3.9f);
        }
    }

    public static void Cabbage(Stage stage)
    {
        Solid.Ball(stage, new SKColor(0x58, 0xA0, 0x40), new SKPoint(-5, -11), 9.5f);
        Solid.Ball(stage, new SKColor(0x74, 0xB8, 0x4C), new SKPoint(5, -11), 9.5f);
        Solid.Ball(stage, new SKColor(0xD4, 0xEC, 0xA0), new SKPoint(0, -12), 7.6f, 1.15f);
        for (int i = -1; i <= 1; i++) stage.Line(SKColors.White, 1.5f, new SKPoint(0, -3), new SKPoint(i * 4, -15));
    }

    public static void Radish(Stage stage)
    {
        foreach (float lean in (ReadOnlySpan<float>)[-0.5f, 0, 0.5f]) stage.Line(new SKColor(0x5C, 0xA4, 0x3E), 4, new SKPoint(0, -16), new SKPoint(lean * 24, -29 + MathF.Abs(lean) * 8));
        stage.Polygon(new SKColor(0xE8, 0x58, 0x78), new(-8, -14), new(0, -18), new(8, -14), new(4, -5), new(0, 2), new(-4, -5));
        stage.Polygon(SKColors.White, new(-4, -6), new(4, -6), new(0, 2));
    }

    public static void Milk(Stage stage)
    {
        Vessel(stage, new SKColor(0x8C, 0x62, 0x48), 11, 18, 0.75f);
        stage.Canvas.DrawOval(0, -18, 9, 3.4f, stage.Fill(SKColors.White));
        stage.Canvas.DrawOval(-8, -4, 6, 4, stage.Fill(new SKColor(0xE8, 0xD4, 0x94)));
        stage.Canvas.DrawOval(-8, -5, 4, 2, stage.Fill(SKColors.White));
        for (int i = 0; i < 3; i++) Solid.Ball(stage, new SKColor(0xE8, 0xC8, 0x72), new SKPoint(8 + i * 3, -1 - i % 2 * 2), 2.6f);
    }

    public static void Barrel(Stage stage)
    {
        stage.Canvas.DrawOval(0, -12, 12, 13, stage.Fill(Wood));
        for (int i = -2; i <= 2; i++) stage.Line(Wood.Lit(0.4f), 0.9f, new SKPoint(i * 4.2f, -24), new SKPoint(i * 5, -12), new SKPoint(i * 4.2f, 0));
        foreach (float y in (ReadOnlySpan<float>)[-20, -4]) stage.Line(new SKColor(0x5A, 0x60, 0x6C), 2.6f, new SKPoint(-10, y), new SKPoint(0, y + 1.6f), new SKPoint(10, y));
    }

    public static void Plough(Stage stage)
    {
        stage.Line(Wood, 4, new SKPoint(15, -27), new SKPoint(5, -8), new SKPoint(-15, -18));
        stage.Polygon(Steel, new(2, -10), new(10, -8), new(-4, 1), new(-9, -1));
        stage.Polygon(Steel.Lit(0.5f), new(-9, -1), new(-4, 1), new(-1, -3));
    }

    public static void Crossbow(Stage stage)
    {
        stage.Line(Wood, 5, new SKPoint(11, -1), new SKPoint(-7, -22));
        using var bow = new SKPathBuilder();
        bow.MoveTo(-18, -8);
        bow.QuadTo(-13, -26, 6, -26);
        using SKPath path = bow.Detach();
        stage.Canvas.DrawPath(path, stage.Pen(Palette.TimberDark, 3.4f));
        stage.Line(Palette.Paper, 1, new SKPoint(-18, -8), new SKPoint(1, -12), new SKPoint(6, -26));
        stage.Line(Steel, 2, new SKPoint(2, -11), new SKPoint(-12, -27));
    }

    public static void Shield(Stage stage)
    {
        stage.Polygon(new SKColor(0x4E, 0x5C, 0x74), new(-13, -27), new(13, -27), new(12, -10), new(0, 1), new(-12, -10));
        stage.Polygon(Palette.Lantern, new(-10, -24), new(10, -24), new(9, -11), new(0, -3), new(-9, -11));
        stage.Canvas.DrawCircle(0, -15, 5.4f, stage.Fill(Palette.Gold));
        stage.Canvas.DrawCircle(-1, -16, 2.4f, stage.Fill(SKColors.White.Fade(0.7f)));
    }

    public static void Coconut(Stage stage)
    {
        Solid.Ball(stage, new SKColor(0x8A, 0x58, 0x34), new SKPoint(0, -10), 11);
        stage.Canvas.DrawOval(0, -15, 9.6f, 4.4f, stage.Fill(SKColors.White));
        stage.Canvas.DrawOval(0, -14.6f, 7, 3, stage.Fill(new SKColor(0x8E, 0xC8, 0x5C)));
        stage.Line(Palette.Bamboo, 2, new SKPoint(2, -14), new SKPoint(9, -28));
        Street.Flower(stage, new SKColor(0xF8, 0x72, 0x94), new SKPoint(-9, -16), 4);
    }

    public static void Pearl(Stage stage)
    {
        for (int i = 0; i < 7; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI * (0.12f + i * 0.126f));
            stage.Line(new SKColor(0xF2, 0xB8, 0xA6).Lit(0.7f + i % 2 * 0.4f), 6, new SKPoint(0, -3), new SKPoint(cos * 14, -4 - sin * 18));
        }
        Solid.Ball(stage, new SKColor(0xF6, 0xF4, 0xFF), new SKPoint(0, -8), 6.4f);
    }

    public static void Hook(Stage stage)
    {
        using var bend = new SKPathBuilder();
        bend.MoveTo(5, -28);
        bend.LineTo(5, -10);
        bend.ArcTo(new SKRect(-11, -17, 5, 0), 0, 180, false);
        bend.LineTo(-11, -13);
        using SKPath path = bend.Detach();
        stage.Canvas.DrawPath(path, stage.Pen(Steel.Lit(0.5f), 5));
        stage.Canvas.DrawPath(path, stage.Pen(Steel, 3));
        stage.Polygon(Steel, new(-14, -10), new(-11, -18), new(-7, -10));
        stage.Canvas.DrawCircle(5, -28, 3, stage.Pen(Palette.Lantern, 2));
    }

    public static void Oars(Stage stage)
    {
        foreach (float way in (ReadOnlySpan<float>)[-1, 1])
        {
            stage.Line(Wood, 2.8f, new SKPoint(way * 12, -2), new SKPoint(way * -8, -22));
            stage.Line(way < 0 ? Palette.Lantern : Palette.Indigo, 6.4f, new SKPoint(way * -8, -22), new SKPoint(way * -12, -26.4f));
        }
    }

    public static void Sail(Stage stage)
    {
        stage.Line(Wood, 2.4f, new SKPoint(-2, 0), new SKPoint(-2, -29));
        stage.Polygon(new SKColor(0xE6, 0x74, 0x3C), new(-12, -5), new(-8, -26), new(9, -28), new(13, -5));
        for (int i = 0; i < 4; i++) stage.Line(Palette.TimberDark, 1.1f, new SKPoint(-11.4f + i, -8 - i * 5.4f), new SKPoint(12.4f - i, -8.4f - i * 5.6f));
    }

    public static void Coat(Stage stage)
    {
        var fur = new SKColor(0x9C, 0x64, 0x3E);
        stage.Polygon(fur, new(-8, -26), new(8, -26), new(16, -14), new(11, -10), new(9, -14), new(10, 0), new(-10, 0), new(-9, -14), new(-11, -10), new(-16, -14));
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-6, -27), (-2, -26), (2, -26), (6, -27), (-9, -1), (-4, 0), (1, 0), (6, 0), (10, -1), (0, -22), (0, -17), (0, -12), (0, -7)])
            Solid.Ball(stage, new SKColor(0xFA, 0xF2, 0xE2), new SKPoint(x, y), 2.9f);
    }

    public static void Kettle(Stage stage)
    {
        var copper = new SKColor(0xD2, 0x7C, 0x40);
        stage.Canvas.DrawArc(new SKRect(-8, -30, 8, -12), 180, 180, false, stage.Pen(Palette.TimberDark, 2.4f));
        stage.Line(copper, 4.4f, new SKPoint(8, -8), new SKPoint(15, -17));
        Solid.Ball(stage, copper, new SKPoint(0, -9), 11, 0.84f);
        stage.Canvas.DrawOval(0, -17.4f, 5.4f, 2, stage.Fill(copper.Towards(SKColors.White, 0.4f)));
        Solid.Ball(stage, Palette.Gold, new SKPoint(0, -19.6f), 2);
    }

    public static void Ox(Stage stage)
    {
        var coat = new SKColor(0xA4, 0x6C, 0x44);
        foreach (float way in (ReadOnlySpan<float>)[-1, 1])
        {
            stage.Line(Palette.Paper, 3.4f, new SKPoint(way * 6, -20), new SKPoint(way * 14, -22), new SKPoint(way * 15, -29));
            stage.Polygon(coat.Lit(0.6f), new(way * 8, -18), new(way * 17, -17), new(way * 9, -13));
        }
        Solid.Ball(stage, coat, new SKPoint(0, -14), 9.5f, 1.1f);
        Solid.Ball(stage, new SKColor(0xF0, 0xC8, 0xA4), new SKPoint(0, -5.6f), 7, 0.72f);
        foreach (float way in (ReadOnlySpan<float>)[-1, 1])
        {
            stage.Canvas.DrawCircle(way * 4.2f, -15, 1.5f, stage.Fill(Palette.Outline));
            stage.Canvas.DrawCircle(way * 2.6f, -5.4f, 1, stage.Fill(Palette.TimberDark));
        }
    }

    public static void Pear(Stage stage)
    {
        stage.Line(Palette.Timber, 2, new SKPoint(1, -22), new SKPoint(4, -29));
        stage.Canvas.DrawOval(8, -26, 5, 2.6f, stage.Fill(Palette.Leaf));
        Solid.Ball(stage, new SKColor(0xF0, 0xC0, 0x34), new SKPoint(0, -17), 6.4f);
        Solid.Ball(stage, new SKColor(0xF0, 0xC0, 0x34), new SKPoint(0, -9), 9.4f);
        Solid.Ball(stage, new SKColor(0xE2, 0x4A, 0x34), new SKPoint(12, -6), 6.4f);
    }

    public static void Chair(Stage stage)
    {
        var wood = new SKColor(0x9C, 0x44, 0x2A);
        foreach (float x in (ReadOnlySpan<float>)[-8, 8]) stage.Line(wood, 2.8f, new SKPoint(x, 0), new SKPoint(x, -27));
        stage.Canvas.DrawArc(new SKRect(-13, -33, 13, -19), 180, 180, false, stage.Pen(wood, 3));
        stage.Canvas.DrawRect(-3, -28, 6, 16, stage.Fill(wood.Towards(SKColors.White, 0.2f)));
        stage.Polygon(Palette.Gold, new(-12, -12), new(12, -12), new(13, -8), new(-13, -8));
    }

    public static void Chess(Stage stage)
    {
        foreach (var (x, y, text, ink) in (ReadOnlySpan<(float, float, string, SKColor)>)[(-8, -9, "車", Palette.Lacquer), (8, -10, "馬", Palette.Lacquer), (0, -19, "帥", Palette.Lantern)])
        {
            stage.Canvas.DrawCircle(x, y + 1.4f, 8.4f, stage.Fill(Wood.Lit(0.6f)));
            stage.Canvas.DrawCircle(x, y, 8.4f, stage.Fill(new SKColor(0xF6, 0xDC, 0xA4)));
            stage.Canvas.DrawCircle(x, y, 6.8f, stage.Pen(ink, 0.8f));
            stage.Canvas.Save();
            stage.Canvas.Translate(x, 0);
            Write(stage, text, y, 10, ink);
            stage.Canvas.Restore();
        }
    }

    public static void Arrows(Stage stage)
    {
        stage.Polygon(new SKColor(0xB4, 0x34, 0x2C), new(-8, 0), new(8, 0), new(10, -17), new(-10, -17));
        stage.Canvas.DrawRect(-10, -18, 20, 3, stage.Fill(Palette.Gold));
        foreach (float x in (ReadOnlySpan<float>)[-7, -2.4f, 2.4f, 7])
        {
            stage.Line(Wood, 1.4f, new SKPoint(x, -17), new SKPoint(x * 1.3f, -27));
            stage.Polygon(SKColors.White, new(x * 1.3f - 2, -24), new(x * 1.3f, -32), new(x * 1.3f + 2, -24));
        }
    }

    public static void Puppet(Stage stage)
    {
        stage.Canvas.DrawRoundRect(-15, -28, 30, 27, 2, 2, stage.Fill(Palette.Glow));
        stage.Canvas.DrawRoundRect(-15, -28, 30, 27, 2, 2, stage.Pen(Palette.Vermilion, 2.6f));
        stage.Polygon(Palette.Lacquer, new(-2, -22), new(3, -22), new(4, -13), new(8, -4), new(-6, -4), new(-3, -13));
        stage.Canvas.DrawCircle(0, -23, 3, stage.Fill(Palette.Lacquer));
        stage.Line(Palette.Lacquer, 1.7f, new SKPoint(2, -17), new SKPoint(10, -21));
        stage.Line(Palette.Lacquer, 1.7f, new SKPoint(-1, -17), new SKPoint(-8, -12));
    }

    public static void Letter(Stage stage)
    {
        stage.Canvas.DrawRect(-14, -20, 28, 18, stage.Fill(Palette.Paper));
        stage.Canvas.DrawRect(-5, -20, 10, 18, stage.Fill(Palette.Lantern));
        Write(stage, "信", -11, 9, Palette.Gold);
        stage.Canvas.DrawRect(-14, -20, 28, 18, stage.Pen(Palette.Timber, 1.2f));
        foreach (float way in (ReadOnlySpan<float>)[-1, 1]) stage.Polygon(SKColors.White.Lit(way < 0 ? 1 : 0.7f), new(way * 13, -18), new(way * 23, -27), new(way * 21, -15), new(way * 13, -10));
    }
}
