using SkiaSharp;

namespace Lanting.Art;

/// <summary>Beasts that belong to a yard.</summary>
static class Animals
{
    public static readonly Prop Horse = Standing(26, Beasts.Bay, Beasts.Grey);
    public static readonly Prop Ox = Standing(26, Beasts.Ox);
    public static readonly Prop Pig = Standing(18, Beasts.Pig);
    public static readonly Prop Sheep = Standing(18, Beasts.Sheep);
    public static readonly Prop Camel = Standing(30, Beasts.Camel);
    public static readonly Prop Bear = Standing(28, Beasts.Bear);
    public static readonly Prop Dogs = Standing(18, Beasts.Dog, Beasts.Husky);
    public static readonly Prop Hens = Flock(new SKColor(0xF8, 0xEE, 0xDC), new SKColor(0xC9, 0x6A, 0x32));

    static Prop Standing(float length, params Coat[] coats) => new(length, 14, 9, (stage, x, y) =>
        Beasts.Paint(stage, stage.At(x, y), stage.Luck.Pick(coats), stage.Luck.Pick(Heading.LowerLeft, Heading.LowerRight)));

    static Prop Flock(SKColor feather, SKColor wing) => new(24, 16, 3, (stage, x, y) =>
    {
        for (int i = 0; i < 4; i++)
        {
            SKPoint at = stage.At(x - 9 + i * 6, y + (i % 2 == 0 ? -4 : 4));
            Solid.Ball(stage, feather, new SKPoint(at.X, at.Y - 3), 3.1f, 0.8f);
            stage.Canvas.DrawOval(at.X + 0.8f, at.Y - 3, 1.8f, 1.2f, stage.Fill(wing));
            Solid.Ball(stage, feather, new SKPoint(at.X - 2.6f, at.Y - 6), 1.8f);
            stage.Line(Palette.Lantern, 1, new(at.X - 2.8f, at.Y - 8), new(at.X - 2.2f, at.Y - 7.4f));
            stage.Line(new SKColor(0xF2, 0x8C, 0x22), 1, new(at.X - 4.2f, at.Y - 5.8f), new(at.X - 5.2f, at.Y - 5.5f));
            stage.Line(new SKColor(0xF2, 0x8C, 0x22), 0.7f, new(at.X, at.Y - 1), new(at.X, at.Y));
        }
    });
}
