namespace Lanting.Art;

enum Tress { None, Topknot, Bun, Loops, Braid, Long, SideBuns, Tuft }

enum Headwear { None, Band, Scarf, Straw, Scholar, Cap, Tassel, Flower, Pin, Ribbon }

enum Whiskers { None, Moustache, Goatee, Full }

sealed record Head(SKColor Skin, SKColor Colour, Tress Hair, Headwear Headwear = Headwear.None, SKColor Accent = default, Whiskers Whiskers = Whiskers.None);

/// <summary>Big heads with small faces, painted round their neck and looking to the right.</summary>
static class Heads
{
    const float Radius = 4.1f;

    static readonly SKPoint Middle = new(0.3f, -4);
    static readonly SKColor Pale = new(0xFE, 0xDD, 0xBA), Warm = new(0xFB, 0xD2, 0xA6), Tan = new(0xEC, 0xB6, 0x84), Brown = new(0xD6, 0x9A, 0x6A);
    static readonly SKColor Black = new(0x32, 0x22, 0x28), Dark = new(0x5A, 0x36, 0x28), Grey = new(0x9C, 0x98, 0x9E), White = new(0xF2, 0xF0, 0xEE);

    static readonly Head[] All =
    [
        new(Pale, Black, Tress.Bun, Headwear.Flower, Palette.Lantern), new(Warm, Dark, Tress.Bun, Headwear.Pin, Palette.Gold), new(Pale, Black, Tress.Loops, Headwear.Ribbon, Palette.Jade),
        new(Warm, Black, Tress.Braid, Headwear.Ribbon, Palette.Lantern), new(Tan, Dark, Tress.Long, Headwear.Flower, new(0xF8, 0xB8, 0xD0)), new(Pale, Dark, Tress.Loops, Headwear.Flower, Palette.Gold),

        new(Warm, Black, Tress.Topknot, Headwear.Band, Palette.Indigo), new(Pale, Black, Tress.Topknot, Headwear.Pin, Palette.Jade, Whiskers.Moustache), new(Warm, Black, Tress.Topknot, Headwear.Scholar, Palette.Lacquer),
        new(Tan, Black, Tress.Topknot, Headwear.Cap, Palette.Plum, Whiskers.Goatee), new(Warm, Dark, Tress.Topknot, Headwear.Scholar, new(0x3E, 0x5C, 0x86), Whiskers.Moustache), new(Tan, Black, Tress.Topknot, Headwear.Tassel, Palette.Lacquer),

        new(Tan, Black, Tress.Topknot, Headwear.Scarf, Palette.Indigo), new(Brown, Black, Tress.Topknot, Headwear.Band, Palette.Paper, Whiskers.Goatee), new(Tan, Dark, Tress.Topknot, Headwear.Scarf, new(0xC0, 0x62, 0x3E), Whiskers.Moustache),
        new(Tan, Black, Tress.Topknot, Headwear.Straw, Palette.Straw), new(Brown, Dark, Tress.Topknot, Headwear.Straw, new(0xD8, 0xA4, 0x48), Whiskers.Moustache), new(Warm, Black, Tress.Braid, Headwear.Straw, new(0xF0, 0xD0, 0x80)),

        new(Warm, White, Tress.Topknot, Headwear.Pin, Palette.Timber, Whiskers.Full), new(Pale, Grey, Tress.Bun, Headwear.Pin, Palette.Jade), new(Tan, White, Tress.Topknot, Headwear.Cap, Palette.TimberDark, Whiskers.Full),
        new(Warm, Black, Tress.None), new(Tan, Black, Tress.None, Headwear.Straw, new(0xC8, 0xA0, 0x58)),

        new(Pale, Black, Tress.SideBuns, Headwear.Ribbon, Palette.Lantern), new(Warm, Black, Tress.Tuft, Headwear.Ribbon, Palette.Jade), new(Tan, Dark, Tress.SideBuns, Headwear.Ribbon, Palette.Gold), new(Pale, Black, Tress.Braid, Headwear.Cap, Palette.Lantern),

        new(Warm, Black, Tress.Topknot, Headwear.Cap, Palette.Indigo, Whiskers.Moustache), new(Pale, Dark, Tress.Bun, Headwear.Scarf, Palette.Jade), new(Tan, Black, Tress.Topknot, Headwear.Scarf, Palette.Paper, Whiskers.Goatee), new(Warm, Grey, Tress.Topknot, Headwear.Cap, Palette.Lacquer, Whiskers.Goatee),
    ];

    public static readonly int[] Women = [0, 1, 2, 3, 4, 5], Men = [6, 7, 8, 9, 10, 11], Workers = [12, 13, 14], Farmers = [15, 16, 17], Elders = [18, 19, 20], Monks = [21, 22], Children = [23, 24, 25, 26], Keepers = [27, 28, 29, 30];

    public static int Count => All.Length;

    /// <param name="back">Somebody who walks away from us.</param>
    public static void Paint(Stage stage, int which, bool back)
    {
        Head head = All[which];
        if (!back) Tail(stage, head, 1);
        Solid.Ball(stage, back && head.Hair is not (Tress.None or Tress.Tuft) ? head.Colour : head.Skin, Middle, Radius);
        if (!back) Face(stage, head);
        else Tail(stage, head, -1);
        Knots(stage, head);
        Cover(stage, head);
    }

    static void Face(Stage stage, Head head)
    {
        float x = Middle.X, y = Middle.Y;
        if (head.Hair is not (Tress.None or Tress.Tuft))
        {
            var hair = new SKPathBuilder();
            hair.AddArc(new SKRect(x - 4.3f, y - 4.4f, x + 4.3f, y + 4), 160, 205);
            // A parting for women, a high forehead for men.
            if (head.Hair == Tress.Topknot) hair.QuadTo(x + 1, y - 3.4f, x - 3, y - 0.6f);
            else
            {
                hair.LineTo(x + 1.2f, y - 3);
                hair.LineTo(x - 2.4f, y - 0.4f);
            }
            hair.Close();
            using SKPath path = hair.Detach();
            stage.Canvas.DrawPath(path, stage.Fill(head.Colour));
            stage.Line(head.Colour.Towards(SKColors.White, 0.28f), 0.7f, new SKPoint(x - 2.6f, y - 2.6f), new SKPoint(x - 1, y - 3.5f));
        }
        SKColor ink = new(0x32, 0x22, 0x28), cheek = new(0xF2, 0x7E, 0x6A, 130);
        bool old = head.Whiskers == Whiskers.Full || head.Colour == Grey;
        foreach (float eye in (ReadOnlySpan<float>)[-0.3f, 2.4f])
        {
            if (old) stage.Line(ink, 0.6f, new SKPoint(x + eye - 0.6f, y + 0.9f), new SKPoint(x + eye, y + 0.5f), new SKPoint(x + eye + 0.6f, y + 0.9f));
            else stage.Canvas.DrawOval(x + eye, y + 0.8f, 0.56f, 0.72f, stage.Fill(ink));
        }
        stage.Canvas.DrawOval(x - 1.4f, y + 2, 0.95f, 0.7f, stage.Fill(cheek));
        stage.Canvas.DrawOval(x + 3, y + 2, 0.6f, 0.6f, stage.Fill(cheek));
        if (head.Whiskers == Whiskers.None) stage.Line(new SKColor(0xB4, 0x4A, 0x3E), 0.5f, new SKPoint(x + 0.6f, y + 2.4f), new SKPoint(x + 1.1f, y + 2.7f), new SKPoint(x + 1.7f, y + 2.3f));
        if (head.Whiskers is Whiskers.Moustache or Whiskers.Goatee) stage.Line(head.Colour, 0.7f, new SKPoint(x - 0.5f, y + 2.7f), new SKPoint(x + 1.1f, y + 2), new SKPoint(x + 2.6f, y + 2.6f));
        if (head.Whiskers == Whiskers.Goatee) stage.Polygon(head.Colour, new(x + 0.2f, y + 3.3f), new(x + 2, y + 3.2f), new(x + 1.3f, y + 6));
        if (head.Whiskers == Whiskers.Full) stage.Polygon(head.Colour, new(x - 2.2f, y + 2.4f), new(x + 1, y + 1.8f), new(x + 3.4f, y + 2.2f), new(x + 2.6f, y + 5.2f), new(x + 0.9f, y + 8), new(x - 0.9f, y + 5.4f));
    }

    /// <summary>Tress that hangs down: behind the head of who comes, over the back of who goes.</summary>
    static void Tail(Stage stage, Head head, int side)
    {
        float x = Middle.X, y = Middle.Y;
        if (head.Hair == Tress.Long) stage.Polygon(head.Colour, new(x - 4.1f, y - 0.5f), new(x + 3.4f - side * 2, y), new(x + 1.6f - side * 2, y + 7.4f), new(x - 3.8f, y + 6.6f));
        if (head.Hair != Tress.Braid) return;
        float at = x - 2.2f * side - (side > 0 ? 1.4f : 0);
        for (int i = 0; i < 4; i++) Solid.Ball(stage, head.Colour, new SKPoint(at - i * 0.3f * side, y + 2 + i * 1.9f), 1.3f - i * 0.12f);
        stage.Canvas.DrawCircle(at - 1.2f * side, y + 8.8f, 0.8f, stage.Fill(head.Accent));
    }

    static void Knots(Stage stage, Head head)
    {
        float x = Middle.X, y = Middle.Y;
        void Knot(float dx, float dy, float radius, float squash = 1) => Solid.Ball(stage, head.Colour, new SKPoint(x + dx, y + dy), radius, squash);
        if (head.Headwear is Headwear.Straw or Headwear.Scholar or Headwear.Cap or Headwear.Tassel) return;
        if (head.Hair == Tress.Topknot) Knot(-0.4f, -4.9f, 1.6f, 1.15f);
        if (head.Hair is Tress.Bun or Tress.Long) Knot(-1, -4.7f, 2.3f, 0.85f);
        if (head.Hair == Tress.Tuft) Knot(0.4f, -4, 1.7f, 0.8f);
        if (head.Hair is not (Tress.Loops or Tress.SideBuns)) return;
        foreach (float side in (ReadOnlySpan<float>)[-3, 2.6f])
            if (head.Hair == Tress.Loops) stage.Canvas.DrawOval(x + side, y - 4.6f, 1.2f, 1.9f, stage.Pen(head.Colour, 1.3f));
            else Knot(side, -3.8f, 1.7f);
    }

    static void Cover(Stage stage, Head head)
    {
        float x = Middle.X, y = Middle.Y;
        SKColor accent = head.Accent;
        switch (head.Headwear)
        {
            case Headwear.Band:
                stage.Line(accent, 1.2f, new SKPoint(x - 3.9f, y - 1.2f), new SKPoint(x, y - 2.2f), new SKPoint(x + 3.7f, y - 1.6f));
                stage.Line(accent, 0.8f, new SKPoint(x - 3.9f, y - 1.2f), new SKPoint(x - 5.2f, y + 1.4f));
                break;
            case Headwear.Scarf:
                Dome(stage, accent, -0.9f);
                stage.Polygon(accent.Lit(0.7f), new(x - 3.6f, y - 1.4f), new(x - 6.2f, y - 0.8f), new(x - 5.4f, y + 1.6f));
                break;
            case Headwear.Cap:
                Dome(stage, accent, -1.2f);
                stage.Line(Palette.Gold, 0.8f, new SKPoint(x - 4, y - 1.3f), new SKPoint(x, y - 1.9f), new SKPoint(x + 4, y - 1.4f));
                Solid.Ball(stage, Palette.Lantern, new SKPoint(x, y - 5.2f), 0.9f);
                break;
            case Headwear.Tassel:
                stage.Polygon(accent, new(x - 5.4f, y - 1.2f), new(x + 5.4f, y - 1.4f), new(x + 2.6f, y - 4.8f), new(x - 2.6f, y - 4.8f));
                stage.Line(Palette.Lantern, 1.5f, new SKPoint(x - 0.2f, y - 5.4f), new SKPoint(x - 2.2f, y - 3.4f));
                Solid.Ball(stage, Palette.Lantern, new SKPoint(x, y - 5.4f), 1.1f);
                break;
            case Headwear.Scholar:
                stage.Canvas.DrawRoundRect(x - 3.5f, y - 6.4f, 7, 3.8f, 1, 1, stage.Fill(accent));
                stage.Canvas.DrawRoundRect(x - 2.8f, y - 7.4f, 4, 2, 0.8f, 0.8f, stage.Fill(accent.Towards(SKColors.White, 0.16f)));
                stage.Line(accent, 1, new SKPoint(x - 6, y - 3.2f), new SKPoint(x, y - 3), new SKPoint(x + 5.8f, y - 3.6f));
                break;
            case Headwear.Straw:
                stage.Polygon(accent.Lit(0.45f), new(x - 6.6f, y - 0.9f), new(x, y + 0.5f), new(x + 6.6f, y - 0.9f), new(x, y - 7));
                stage.Polygon(accent, new(x - 6.6f, y - 0.9f), new(x + 1.4f, y + 0.3f), new(x, y - 7));
                stage.Line(accent.Lit(0.5f), 0.5f, new SKPoint(x - 3.6f, y - 3.6f), new SKPoint(x + 0.8f, y - 2.6f), new SKPoint(x + 3.4f, y - 3.6f));
                break;
            case Headwear.Flower:
                for (int i = 0; i < 5; i++)
                {
                    var (sin, cos) = MathF.SinCos(i * MathF.Tau / 5);
                    stage.Canvas.DrawCircle(x - 3 + cos * 0.9f, y - 3 + sin * 0.9f, 0.8f, stage.Fill(accent));
                }
                stage.Canvas.DrawCircle(x - 3, y - 3, 0.6f, stage.Fill(Palette.Paper));
                break;
            case Headwear.Pin:
                stage.Line(accent, 0.8f, new SKPoint(x - 3.6f, y - 5), new SKPoint(x + 2.8f, y - 5.6f));
                stage.Canvas.DrawCircle(x + 2.8f, y - 5.6f, 0.8f, stage.Fill(accent));
                break;
            case Headwear.Ribbon when head.Hair != Tress.Braid:
                foreach (float side in (ReadOnlySpan<float>)[-2.6f, 2.3f]) stage.Canvas.DrawCircle(x + side, y - 3, 0.8f, stage.Fill(accent));
                break;
        }
    }

    static void Dome(Stage stage, SKColor cloth, float rim)
    {
        var dome = new SKPathBuilder();
        dome.AddArc(new SKRect(Middle.X - 4.4f, Middle.Y - 5, Middle.X + 4.4f, Middle.Y + 3.4f), 176, 190);
        dome.QuadTo(Middle.X, Middle.Y + rim - 1, Middle.X - 4.3f, Middle.Y + rim);
        dome.Close();
        using SKPath path = dome.Detach();
        using var shader = SKShader.CreateLinearGradient(new(Middle.X - 4, 0), new(Middle.X + 4.4f, 0), [cloth.Towards(SKColors.White, 0.25f), cloth, cloth.Lit(0.4f)], SKShaderTileMode.Clamp);
        stage.Canvas.DrawPath(path, stage.Fill(shader));
    }
}
