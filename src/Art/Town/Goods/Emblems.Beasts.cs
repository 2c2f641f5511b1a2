namespace Lanting.Art;

static partial class Emblems
{
    public static void Pig(Stage stage)
    {
        SKColor pink = new(0xF6, 0xB4, 0xA8);
        foreach (float way in (ReadOnlySpan<float>)[-1, 1]) stage.Polygon(pink.Lit(way < 0 ? 0.8f : 0.5f), new(way * 4, -20), new(way * 13, -26), new(way * 11, -15));
        Solid.Ball(stage, pink, new SKPoint(0, -12), 11.5f);
        stage.Canvas.DrawOval(0, -8.6f, 5.4f, 4, stage.Fill(new SKColor(0xE8, 0x86, 0x84)));
        foreach (float way in (ReadOnlySpan<float>)[-1, 1]) stage.Canvas.DrawOval(way * 2, -8.6f, 1, 1.6f, stage.Fill(Palette.Outline));
        Eyes(stage, 5, -14.4f);
    }

    public static void Sheep(Stage stage)
    {
        for (int i = 0; i < 11; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 11);
            Solid.Ball(stage, new SKColor(0xFF, 0xFA, 0xEE), new SKPoint(cos * 9, -14 + sin * 8), 5);
        }
        Solid.Ball(stage, new SKColor(0x6C, 0x56, 0x50), new SKPoint(0, -11), 7, 1.25f);
        foreach (float way in (ReadOnlySpan<float>)[-1, 1]) stage.Canvas.DrawOval(way * 9, -13, 4.4f, 2, stage.Fill(new SKColor(0x6C, 0x56, 0x50)));
        foreach (float way in (ReadOnlySpan<float>)[-1, 1]) stage.Canvas.DrawCircle(way * 2.8f, -13, 1.5f, stage.Fill(SKColors.White));
        Eyes(stage, 2.8f, -13, 0.8f);
    }

    public static void Hen(Stage stage)
    {
        SKColor white = new(0xFF, 0xFA, 0xF0);
        foreach (float x in (ReadOnlySpan<float>)[-4, 0, 4]) Solid.Ball(stage, Palette.Lantern, new SKPoint(x - 2, -24 + MathF.Abs(x) * 0.3f), 3.2f);
        stage.Polygon(white.Lit(0.8f), new(4, -10), new(17, -20), new(15, -5), new(8, 0));
        Solid.Ball(stage, white, new SKPoint(3, -7), 9.4f, 0.82f);
        Solid.Ball(stage, white, new SKPoint(-3, -17), 6.6f);
        stage.Polygon(new SKColor(0xF8, 0x9C, 0x24), new(-8.6f, -18.6f), new(-15, -15.6f), new(-8.6f, -14));
        stage.Canvas.DrawOval(-8, -11.4f, 1.9f, 3, stage.Fill(Palette.Lantern));
        stage.Canvas.DrawCircle(-5, -18, 1.3f, stage.Fill(Palette.Outline));
    }

    public static void Bear(Stage stage) => Furry(stage, new(0xFC, 0xFA, 0xF4), new(0xE2, 0xE4, 0xEC), false);

    public static void Dog(Stage stage) => Furry(stage, new(0x76, 0x7E, 0x90), new(0xFC, 0xFA, 0xF6), true);

    static void Furry(Stage stage, SKColor fur, SKColor muzzle, bool pointed)
    {
        foreach (float way in (ReadOnlySpan<float>)[-1, 1])
            if (pointed) stage.Polygon(fur.Lit(way < 0 ? 0.9f : 0.6f), new(way * 2, -19), new(way * 10, -29), new(way * 11, -14));
            else Solid.Ball(stage, fur, new SKPoint(way * 8.4f, -21), 4);
        Solid.Ball(stage, fur, new SKPoint(0, -13), 11);
        Solid.Ball(stage, muzzle, new SKPoint(0, -8.4f), 6.4f, 0.8f);
        stage.Canvas.DrawOval(0, -11, 2.6f, 1.9f, stage.Fill(Palette.Outline));
        stage.Line(Palette.Outline, 1, new SKPoint(-3, -6), new SKPoint(0, -7.4f), new SKPoint(3, -6));
        Eyes(stage, 4.4f, -15);
    }

    static void Eyes(Stage stage, float apart, float y, float size = 1.5f)
    {
        foreach (float way in (ReadOnlySpan<float>)[-1, 1]) stage.Canvas.DrawCircle(way * apart, y, size, stage.Fill(Palette.Outline));
    }

    public static void Millstone(Stage stage)
    {
        stage.Canvas.DrawOval(0, -6, 15, 7, stage.Fill(Palette.StoneDark));
        stage.Canvas.DrawRect(-15, -12, 30, 6, stage.Fill(Palette.StoneDark));
        stage.Canvas.DrawOval(0, -12, 15, 7, stage.Fill(Palette.Stone));
        for (int i = 0; i < 8; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 8);
            stage.Line(Palette.StoneDark, 1.2f, new SKPoint(cos * 4, -12 + sin * 2), new SKPoint(cos * 13, -12 + sin * 6));
        }
        stage.Canvas.DrawOval(0, -12, 3.4f, 1.7f, stage.Fill(Palette.Lacquer));
        stage.Line(Palette.Timber, 3, new SKPoint(10, -13), new SKPoint(12, -26));
    }
}
