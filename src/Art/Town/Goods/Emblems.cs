namespace Lanting.Art;

/// <summary>
/// The one big thing over the door that names a trade even at thumbnail size.
/// Painted round the origin, standing on it, about 26 wide.
/// </summary>
static partial class Emblems
{
    static readonly SKColor Steel = new(0xD3, 0xDE, 0xE8);

    public static void Teapot(Stage stage)
    {
        stage.Canvas.DrawOval(10, -10, 5, 6, stage.Pen(Palette.Jade.Lit(0.5f), 2.6f));
        stage.Line(Palette.Jade, 4, new SKPoint(-7, -9), new SKPoint(-13, -15));
        Solid.Ball(stage, Palette.Jade, new SKPoint(0, -9), 10, 0.86f);
        stage.Canvas.DrawOval(0, -16.5f, 5, 2, stage.Fill(Palette.Jade.Towards(SKColors.White, 0.35f)));
        Solid.Ball(stage, Palette.Gold, new SKPoint(0, -19), 2.2f);
        Leaf(stage, 0, -9);
    }

    public static void WineJar(Stage stage)
    {
        Vessel(stage, new SKColor(0xA3, 0x55, 0x34), 10, 22);
        stage.Canvas.DrawOval(0, -21, 7, 4, stage.Fill(Palette.Lantern));
        Paper(stage, "酒", -9, 11);
    }

    public static void Gourd(Stage stage)
    {
        var skin = new SKColor(0xE8, 0xA0, 0x38);
        Solid.Ball(stage, skin, new SKPoint(0, -8), 9, 0.92f);
        Solid.Ball(stage, skin, new SKPoint(0, -20), 5.8f);
        stage.Line(Palette.Leaf.Lit(0.5f), 2, new SKPoint(0, -25), new SKPoint(3, -29));
        stage.Line(Palette.Lantern, 2.4f, new SKPoint(-5, -15.4f), new SKPoint(0, -14.4f), new SKPoint(5, -15.4f));
        stage.Line(Palette.Lantern, 1.6f, new SKPoint(3, -14.6f), new SKPoint(7, -9));
    }

    public static void Coin(Stage stage)
    {
        Solid.Ball(stage, Palette.Gold.Lit(0.6f), new SKPoint(1.4f, -12), 12);
        stage.Canvas.DrawCircle(0, -12, 12, stage.Fill(Palette.Gold));
        stage.Canvas.DrawCircle(0, -12, 10, stage.Pen(new SKColor(0xB5, 0x72, 0x18), 1.2f));
        stage.Canvas.DrawRect(-3.6f, -15.6f, 7.2f, 7.2f, stage.Fill(Palette.Lacquer));
        stage.Canvas.DrawRect(-3.6f, -15.6f, 7.2f, 7.2f, stage.Pen(new SKColor(0xB5, 0x72, 0x18), 1.2f));
        stage.Line(SKColors.White.Fade(0.8f), 1.6f, new SKPoint(-8, -17), new SKPoint(-4.6f, -20.6f));
    }

    public static void Pawn(Stage stage)
    {
        stage.Canvas.DrawCircle(0, -13, 13, stage.Fill(Palette.Gold));
        stage.Canvas.DrawCircle(0, -13, 11.2f, stage.Fill(Palette.Lacquer));
        Write(stage, "当", -13, 16, Palette.Gold);
    }

    public static void Vase(Stage stage)
    {
        Vessel(stage, Palette.Porcelain, 9, 26, 0.38f);
        for (int i = 0; i < 3; i++) stage.Canvas.DrawOval(0, -8 - i * 4, 8 - i * 1.2f, 1.8f, stage.Pen(Palette.Indigo, 1.2f));
        stage.Canvas.DrawCircle(0, -11, 2.4f, stage.Fill(Palette.Indigo));
    }

    public static void Fish(Stage stage)
    {
        var scale = new SKColor(0xF2, 0x6D, 0x3A);
        stage.Polygon(scale.Lit(0.7f), new(9, -10), new(17, -18), new(15, -9), new(17, -2));
        stage.Canvas.DrawOval(-1, -10, 12, 7.4f, stage.Fill(scale));
        stage.Canvas.DrawOval(-2, -8, 9, 4, stage.Fill(new SKColor(0xFF, 0xE6, 0xB8)));
        for (int i = 0; i < 3; i++) stage.Canvas.DrawArc(new SKRect(-3 + i * 4, -15, 3 + i * 4, -6), 280, 150, false, stage.Pen(scale.Lit(0.5f), 1));
        stage.Canvas.DrawCircle(-8, -12, 1.8f, stage.Fill(SKColors.White));
        stage.Canvas.DrawCircle(-8.3f, -12, 0.9f, stage.Fill(Palette.Outline));
    }

    public static void Ham(Stage stage)
    {
        stage.Line(Palette.Paper, 3.4f, new SKPoint(6, -17), new SKPoint(13, -24));
        stage.Canvas.DrawCircle(12, -25, 2.4f, stage.Fill(Palette.Paper));
        stage.Canvas.DrawCircle(14.4f, -22.6f, 2.4f, stage.Fill(Palette.Paper));
        Solid.Ball(stage, new SKColor(0xD0, 0x55, 0x42), new SKPoint(-1, -10), 11, 0.86f);
        stage.Canvas.DrawOval(-4, -8, 5, 4, stage.Fill(new SKColor(0xFF, 0xC4, 0xAE)));
        stage.Canvas.DrawCircle(-4, -8, 1.7f, stage.Fill(Palette.Paper));
    }

    public static void Lotus(Stage stage)
    {
        var petal = new SKColor(0xFB, 0x8F, 0xB4);
        foreach (var (angle, light) in new[] { (-62f, 0.8f), (62f, 0.5f), (-34f, 1f), (34f, 0.7f), (0f, 1.1f) })
        {
            stage.Canvas.Save();
            stage.Canvas.RotateDegrees(angle, 0, -3);
            stage.Canvas.DrawOval(0, -13, 4.8f, 10.5f, stage.Fill(petal.Lit(light)));
            stage.Canvas.DrawOval(-1, -10, 2, 6, stage.Fill(SKColors.White.Fade(0.45f)));
            stage.Canvas.Restore();
        }
        stage.Canvas.DrawOval(0, -2, 9, 3, stage.Fill(Palette.Leaf));
    }

    public static void Anvil(Stage stage)
    {
        var iron = new SKColor(0x5E, 0x68, 0x7A);
        stage.Polygon(iron.Lit(0.5f), new(-8, 0), new(8, 0), new(4, -5), new(5, -9), new(-5, -9), new(-4, -5));
        stage.Polygon(iron, new(-15, -14), new(11, -14), new(11, -9), new(-6, -8));
        stage.Line(Palette.Plank, 2.6f, new SKPoint(-4, -17), new SKPoint(9, -27));
        stage.Line(Steel, 6, new SKPoint(-7, -19), new SKPoint(-2, -14.6f));
        foreach (var (x, y) in new[] { (-10f, -20f), (-12f, -16f), (-1f, -22f) }) stage.Canvas.DrawCircle(x, y, 1.2f, stage.Fill(Palette.Gold));
    }

    public static void RiceBowl(Stage stage)
    {
        Solid.Ball(stage, new SKColor(0xFF, 0xFC, 0xF2), new SKPoint(0, -13), 11, 0.75f);
        stage.Canvas.DrawArc(new SKRect(-13, -26, 13, 0), 0, 180, true, stage.Fill(Palette.Indigo));
        stage.Canvas.DrawArc(new SKRect(-10.5f, -23, 6, -2), 60, 90, false, stage.Pen(SKColors.White.Fade(0.5f), 1.6f));
        stage.Line(Palette.Porcelain, 1.6f, new SKPoint(-12.6f, -12.4f), new SKPoint(12.6f, -12.4f));
        stage.Line(Palette.Vermilion, 1.5f, new SKPoint(3, -18), new SKPoint(15, -28));
        stage.Line(Palette.Vermilion, 1.5f, new SKPoint(6, -17), new SKPoint(18, -26));
    }

    public static void Buns(Stage stage)
    {
        stage.Canvas.DrawRoundRect(-13, -9, 26, 9, 2, 2, stage.Fill(Palette.Bamboo.Lit(0.7f)));
        stage.Canvas.DrawRoundRect(-13, -9, 26, 3, 1, 1, stage.Fill(Palette.Bamboo));
        foreach (var (x, y) in new[] { (-7f, -12f), (7f, -12f), (0f, -13f), (0f, -19f) })
        {
            Solid.Ball(stage, new SKColor(0xFF, 0xF7, 0xEA), new SKPoint(x, y), 5.8f, 0.82f);
            stage.Canvas.DrawCircle(x, y - 3, 0.9f, stage.Fill(Palette.Vermilion));
        }
    }

    public static void Mask(Stage stage)
    {
        stage.Canvas.DrawOval(0, -14, 10.5f, 13.5f, stage.Fill(SKColors.White));
        stage.Canvas.DrawArc(new SKRect(-10.5f, -27.5f, 10.5f, -0.5f), 180, 180, true, stage.Fill(Palette.Lantern));
        stage.Polygon(SKColors.White, new(-2.4f, -14), new(0, -25), new(2.4f, -14));
        for (int side = -1; side <= 1; side += 2)
        {
            stage.Canvas.DrawOval(side * 4.6f, -14, 3.6f, 2.6f, stage.Fill(Palette.Lacquer));
            stage.Canvas.DrawCircle(side * 4.4f, -14, 1.2f, stage.Fill(SKColors.White));
            stage.Line(Palette.Lacquer, 1.3f, new SKPoint(side * 8, -7), new SKPoint(side * 4, -9));
        }
        stage.Canvas.DrawOval(0, -5, 3, 1.4f, stage.Fill(Palette.Vermilion));
    }

    public static void TwoDice(Stage stage)
    {
        stage.Polygon(SKColors.White.Lit(0.95f), new(-12, -17), new(0, -11), new(0, 0), new(-12, -6));
        stage.Polygon(SKColors.White.Lit(0.55f), new(0, -11), new(12, -17), new(12, -6), new(0, 0));
        stage.Polygon(SKColors.White, new(-12, -17), new(0, -23), new(12, -17), new(0, -11));
        stage.Canvas.DrawOval(0, -17, 3.6f, 2, stage.Fill(Palette.Lantern));
        foreach (var (x, y) in new[] { (-8.5f, -11f), (-3.5f, -5.5f), (3f, -8f), (6f, -9f), (9f, -10.5f) }) stage.Canvas.DrawCircle(x, y, 1.4f, stage.Fill(Palette.Lacquer));
    }

    public static void Scroll(Stage stage)
    {
        stage.Canvas.DrawRect(-11, -24, 22, 22, stage.Fill(Palette.Paper));
        stage.Polygon(new SKColor(0x6E, 0x9C, 0xB8), new(-10, -7), new(-4, -17), new(0, -11), new(4, -15), new(10, -7));
        stage.Polygon(new SKColor(0x3D, 0x6E, 0x74), new(-10, -4), new(-2, -10), new(10, -4));
        stage.Canvas.DrawCircle(6, -19, 2.2f, stage.Fill(Palette.Lantern));
        foreach (float y in new[] { -25f, -1.5f }) stage.Line(Palette.Timber, 3, new SKPoint(-13, y), new SKPoint(13, y));
    }

    public static void Saw(Stage stage)
    {
        stage.Polygon(Steel, new(-14, -6), new(8, -16), new(10, -9), new(-13, -2));
        for (int i = 0; i < 7; i++) stage.Polygon(Steel.Lit(0.5f), new(-12 + i * 3.2f, -2.6f - i), new(-10.5f + i * 3.2f, 0.4f - i), new(-9 + i * 3.2f, -3.6f - i));
        stage.Canvas.DrawOval(12, -14, 5, 4.4f, stage.Pen(Palette.Timber, 3.4f));
    }

    public static void Swords(Stage stage)
    {
        for (int side = -1; side <= 1; side += 2)
        {
            stage.Line(Steel, 3, new SKPoint(side * -10, -25), new SKPoint(side * 6, -7));
            stage.Line(Palette.Gold, 2.4f, new SKPoint(side * 3, -5.6f), new SKPoint(side * 8.4f, -10));
            stage.Line(Palette.Timber, 2.8f, new SKPoint(side * 6.6f, -6.4f), new SKPoint(side * 10, -2));
        }
        Solid.Ball(stage, Palette.Vermilion, new SKPoint(0, -13), 7.4f);
        Write(stage, "镖", -13, 10, Palette.Gold);
    }

    public static void HorseHead(Stage stage)
    {
        var coat = new SKColor(0xA0, 0x5D, 0x34);
        stage.Polygon(coat, new(9, 0), new(-4, 0), new(-3, -9), new(-12, -7), new(-14, -12), new(-4, -20), new(3, -24), new(9, -14));
        stage.Line(Palette.TimberDark, 4, new SKPoint(4, -23), new SKPoint(9, -13), new SKPoint(10, -2));
        stage.Polygon(coat, new(1, -22), new(3, -29), new(6, -22));
        stage.Canvas.DrawCircle(-3.4f, -15.6f, 1.4f, stage.Fill(Palette.Outline));
        stage.Line(Palette.Gold, 1.5f, new SKPoint(-9, -14), new SKPoint(-7.4f, -8), new SKPoint(5, -11));
    }

    public static void Bolts(Stage stage)
    {
        foreach (var (y, colour) in new[] { (-4f, Palette.Plum), (-12f, Palette.Gold), (-20f, new SKColor(0x3F, 0xA0, 0xC8)) })
        {
            float left = -13 - y * 0.12f, right = 12 + y * 0.14f;
            stage.Line(colour, 8, new SKPoint(left, y), new SKPoint(right, y));
            stage.Line(colour.Towards(SKColors.White, 0.4f), 1.8f, new SKPoint(left, y - 2), new SKPoint(right, y - 2));
            stage.Canvas.DrawCircle(left, y, 2, stage.Fill(Palette.Paper));
        }
    }

    public static void DyePot(Stage stage)
    {
        Vessel(stage, new SKColor(0x77, 0x60, 0x58), 11, 17, 0.9f);
        stage.Canvas.DrawOval(0, -17, 11, 4.4f, stage.Fill(Palette.Indigo.Towards(SKColors.White, 0.15f)));
        foreach (var (x, colour) in new[] { (-7f, Palette.Lantern), (0f, Palette.Gold), (7f, new SKColor(0x2F, 0xB0, 0x8C)) })
            stage.Polygon(colour, new(x - 4, -15), new(x + 4, -15), new(x + 3, -28), new(x - 3, -28));
    }

    public static void Book(Stage stage)
    {
        stage.Polygon(Palette.Indigo, new(-16, -3), new(0, 0), new(16, -3), new(16, -19), new(0, -15), new(-16, -19));
        stage.Polygon(Palette.Porcelain, new(-14, -5), new(0, -2), new(0, -17), new(-14, -21));
        stage.Polygon(Palette.Porcelain.Lit(0.72f), new(14, -5), new(0, -2), new(0, -17), new(14, -21));
        for (int i = 0; i < 3; i++)
        {
            stage.Line(Palette.Outline.Fade(0.6f), 1.1f, new SKPoint(-11 + i * 4, -17.5f + i), new SKPoint(-11 + i * 4, -7.5f + i));
            stage.Line(Palette.Outline.Fade(0.6f), 1.1f, new SKPoint(3 + i * 4, -15.5f - i), new SKPoint(3 + i * 4, -5.5f - i));
        }
    }

    public static void BigLantern(Stage stage)
    {
        Solid.Ball(stage, Palette.Lantern, new SKPoint(0, -14), 12, 0.92f);
        for (int i = -1; i <= 1; i++) stage.Canvas.DrawOval(0, -14, 5 + i * 3.5f, 11, stage.Pen(Palette.Lantern.Lit(0.5f).Fade(0.6f), 0.9f));
        stage.Canvas.DrawRect(-5, -27, 10, 3, stage.Fill(Palette.Gold));
        stage.Canvas.DrawRect(-5, -4, 10, 3, stage.Fill(Palette.Gold));
        Write(stage, "宿", -14, 13, Palette.Gold);
    }

    static void Leaf(Stage stage, float x, float y)
    {
        stage.Canvas.DrawOval(x - 2, y, 4.4f, 2.2f, stage.Fill(new SKColor(0xD9, 0xF2, 0xB0)));
        stage.Line(Palette.Jade, 0.8f, new SKPoint(x - 6, y), new SKPoint(x + 2, y));
    }

    static void Vessel(Stage stage, SKColor colour, float radius, float height, float neck = 0.55f)
    {
        SKPoint corner = stage.At(0, 0);
        stage.Canvas.Save();
        stage.Canvas.Translate(-corner.X, -corner.Y);
        Solid.Vessel(stage, colour, 0, 0, 0, radius / 1.18f, height, neck);
        stage.Canvas.Restore();
    }

    static void Paper(Stage stage, string text, float y, float size)
    {
        stage.Canvas.Save();
        stage.Canvas.RotateDegrees(45, 0, y);
        stage.Canvas.DrawRect(-size * 0.6f, y - size * 0.6f, size * 1.2f, size * 1.2f, stage.Fill(Palette.Lantern));
        stage.Canvas.Restore();
        Write(stage, text, y, size, Palette.Gold);
    }

    static void Write(Stage stage, string text, float y, float size, SKColor colour)
    {
        stage.Canvas.Save();
        stage.Canvas.Translate(0, y);
        Lettering.Draw(stage.Canvas, text, size, colour, false);
        stage.Canvas.Restore();
    }
}
