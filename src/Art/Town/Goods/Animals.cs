namespace Lanting.Art;

/// <summary>Beasts that belong to a yard.</summary>
static class Animals
{
    public static readonly Prop Horse = Restless(26, Beasts.Bay, Beasts.Grey);
    public static readonly Prop Ox = Restless(26, Beasts.Ox);
    public static readonly Prop Pig = Standing(18, Beasts.Pig);
    public static readonly Prop Sheep = Standing(18, Beasts.Sheep);
    public static readonly Prop Camel = Standing(30, Beasts.Camel);
    public static readonly Prop Bear = Standing(28, Beasts.Bear);
    public static readonly Prop Dogs = Standing(18, Beasts.Dog, Beasts.Husky);
    public static readonly Prop Hens = Flock(new SKColor(0xF8, 0xEE, 0xDC), new SKColor(0xC9, 0x6A, 0x32));

    static Prop Standing(float length, params Coat[] coats) => new(length, 14, 9, (stage, x, y) =>
        Beasts.Paint(stage, stage.At(x, y), stage.Luck.Pick(coats), stage.Luck.Pick(Heading.LowerLeft, Heading.LowerRight)));

    /// <summary>Nods and keeps off the flies.</summary>
    static Prop Restless(float length, params Coat[] coats) => new(length, 14, 9, (_, _, _) => { })
    {
        Moves = (stage, x, y, phase) =>
        {
            (Coat coat, Heading heading, float early) = (stage.Luck.Pick(coats), stage.Luck.Pick(Heading.LowerLeft, Heading.LowerRight), stage.Luck.Next());
            float time = (phase + early) * MathF.Tau;
            Beasts.Paint(stage, stage.At(x, y), coat, heading, graze: 0.25f + 0.25f * MathF.Sin(time), swish: MathF.Cos(time));
        },
        Still = Standing(length, coats),
    };

    /// <summary>Who broods stays where she is; the others come and go.</summary>
    static Prop Flock(SKColor feather, SKColor wing) => new(24, 16, 3, (stage, x, y) =>
    {
        foreach (float off in (ReadOnlySpan<float>)[-8, 8])
        {
            SKPoint at = stage.At(x + off, y - 3);
            stage.Canvas.DrawOval(at.X, at.Y - 0.6f, 5, 2.5f, stage.Fill(Palette.Straw.Lit(0.7f)));
            Solid.Ball(stage, feather, new SKPoint(at.X, at.Y - 3), 3.4f, 0.8f);
            stage.Canvas.DrawOval(at.X + 0.8f, at.Y - 3, 2, 1.3f, stage.Fill(wing));
            Solid.Ball(stage, feather, new SKPoint(at.X - 2.8f, at.Y - 6), 1.8f);
            stage.Line(Palette.Lantern, 1, new(at.X - 3, at.Y - 8), new(at.X - 2.4f, at.Y - 7.4f));
            stage.Line(new SKColor(0xF2, 0x8C, 0x22), 1, new(at.X - 4.4f, at.Y - 5.8f), new(at.X - 5.4f, at.Y - 5.5f));
            stage.Line(Palette.Straw, 1.6f, new SKPoint(at.X - 4.4f, at.Y - 0.4f), new SKPoint(at.X, at.Y + 0.9f), new SKPoint(at.X + 4.4f, at.Y - 0.4f));
        }
    })
    {
        Company = Company.Hens,
    };
}
