namespace Lanting.Art;

sealed record Coat(SKColor Colour, float Size = 1, bool Mane = false, bool Horns = false, bool Wool = false, int Humps = 0);

/// <summary>Plump four-legged beasts, in any heading.</summary>
static class Beasts
{
    public static readonly Coat Bay = new(new(0x9E, 0x5C, 0x34), 1.05f, Mane: true);
    public static readonly Coat Grey = new(new(0xE4, 0xDA, 0xCB), 1.05f, Mane: true);
    public static readonly Coat Ox = new(new(0x9B, 0x67, 0x42), 1.1f, Horns: true);
    public static readonly Coat Camel = new(new(0xD8, 0xA0, 0x5C), 1.25f, Humps: 2);
    public static readonly Coat Bear = new(new(0xF8, 0xF6, 0xEE), 1.2f);
    public static readonly Coat Dog = new(new(0xE8, 0xE4, 0xDC), 0.66f);
    public static readonly Coat Husky = new(new(0x6A, 0x70, 0x7E), 0.66f);
    public static readonly Coat Pig = new(new(0xF4, 0xB2, 0xA6), 0.7f);
    public static readonly Coat Sheep = new(new(0x5F, 0x4C, 0x48), 0.74f, Wool: true);

    /// <param name="stride">From −1 to 1, and 0 for one that stands.</param>
    /// <param name="graze">From 0 to 1: how far the head is down.</param>
    /// <param name="swish">From −1 to 1: where the tail is.</param>
    public static void Paint(Stage stage, SKPoint foot, Coat coat, Heading heading, float stride = 0, float graze = 0, float swish = 0)
    {
        SKPoint ahead = heading.Ahead;
        float size = coat.Size, side = ahead.X > 0 == ahead.Y > 0 ? 1 : -1;
        // Who walks straight towards us or away is seen shortened.
        float length = Math.Min(1, MathF.Sqrt(2 / (ahead.X * ahead.X / 4 + ahead.Y * ahead.Y) / 5));
        ahead = new SKPoint(ahead.X * length, ahead.Y * length);
        SKPoint Spot(float along, float up, float across = 0) =>
            new(foot.X + (ahead.X * along - 0.7f * side * across) * size, foot.Y + (ahead.Y * along + 0.35f * across - up) * size);

        foreach (var (along, across) in new[] { (5f, -2.2f), (-5f, -2.2f), (5f, 2.2f), (-5f, 2.2f) })
            stage.Line(coat.Colour.Lit(across < 0 ? 0.2f : 0.6f), 2.5f * size, Spot(along, 7, across), Spot(along + (along * across > 0 ? 3 : -3) * stride, 0, across));
        stage.Line(Palette.TimberDark, 1.3f * size, Spot(-8.5f, 11), Spot(-10.5f - MathF.Abs(swish) * 1.4f, 5 + MathF.Abs(swish) * 1.6f, swish * 3.4f));

        float[] spine = heading.IsTowardsUs ? [-4.5f, 0, 4.5f] : [4.5f, 0, -4.5f];
        if (!heading.IsTowardsUs) Head(stage, coat, Spot, size, false, graze);
        foreach (float along in spine) Solid.Ball(stage, coat.Colour, Spot(along, 9.4f), 5.3f * size, 0.94f);
        for (int i = 0; i < coat.Humps; i++) Solid.Ball(stage, coat.Colour.Lit(0.8f), Spot(-3.4f + i * 6, 14.4f), 3.6f * size, 1.2f);
        if (coat.Wool)
            for (int i = 0; i < 14; i++) Solid.Ball(stage, new SKColor(0xFD, 0xF7, 0xEA), Spot(-6 + i % 7 * 2, 9 + i / 7 * 3.6f), 2.9f * size);
        if (heading.IsTowardsUs) Head(stage, coat, Spot, size, true, graze);
    }

    static void Head(Stage stage, Coat coat, Func<float, float, float, SKPoint> spot, float size, bool face, float graze)
    {
        // Seen from the front or from behind the neck is as short as the back.
        float lift = coat.Mane || coat.Humps > 0 ? 18 : 12.5f, side = MathF.Abs(spot(1, 0, 0).X - spot(0, 0, 0).X) / size;
        lift -= Math.Max(0, 0.8f - side) * (lift - 9) + graze * 5;
        SKPoint neck = spot(6, 10, 0), head = spot(10.5f, lift, 0), nose = spot(13.5f, lift - 2.2f, 0);
        stage.Line(coat.Colour, 4.8f * size, neck, head);
        if (coat.Mane) stage.Line(Palette.TimberDark, 2.4f * size, spot(4, 14, 0), spot(8.5f, lift + 2.4f, 0));
        stage.Line(coat.Colour.Towards(SKColors.White, 0.12f), 4.4f * size, head, nose);
        if (coat.Horns) stage.Line(Palette.Paper, 1.4f * size, spot(10, lift + 5.5f, -4), spot(10, lift + 2, 0), spot(10, lift + 5.5f, 4));
        if (face) stage.Canvas.DrawCircle(head.X, head.Y - 0.6f, 0.75f * size, stage.Fill(Palette.Outline));
    }
}
