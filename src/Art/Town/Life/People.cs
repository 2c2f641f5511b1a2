using SkiaSharp;

namespace Lanting.Art;

public enum Wear { Bun, StrawHat, Parasol, Porter, Scholar, Monk, Child, Keeper }

/// <summary>The people of the town: big heads, bright robes, and something to do.</summary>
static class People
{
    static readonly SKColor Skin = new(0xFB, 0xD2, 0xA6), Hair = new(0x32, 0x22, 0x28);
    static readonly SKColor[] Robes =
    [
        new(0xE2, 0x4B, 0x3A), new(0x3F, 0x86, 0xC9), new(0x46, 0xA9, 0x84), new(0xF2, 0xB4, 0x3A), new(0xB0, 0x63, 0xAE), new(0xF4, 0xEE, 0xDD), new(0xE8, 0x84, 0x9D),
    ];

    /// <param name="step">0 or 1: the two pictures of a walk.</param>
    public static void Paint(Stage stage, SKPoint foot, Wear wear, Heading heading, int step = 0)
    {
        SKColor robe = wear == Wear.Monk ? new SKColor(0xE9, 0x9A, 0x2E) : stage.Luck.Pick(Robes);
        float size = wear == Wear.Child ? 0.72f : 1, side = Math.Sign(heading.Ahead.X);
        bool face = heading.IsTowardsUs;
        stage.Canvas.Save();
        stage.Canvas.Translate(foot.X, foot.Y);
        stage.Canvas.Scale(size * side, size);

        for (int leg = 0; leg < 2; leg++)
        {
            float x = (leg == step ? 2.2f : -1.8f);
            stage.Line(Palette.Lacquer, 1.9f, new SKPoint(x * 0.5f, -4), new SKPoint(x, leg == step ? -0.2f : -0.9f));
        }
        Robe(stage, robe);
        stage.Line(robe.Lit(0.5f), 2.5f, new SKPoint(-2.6f, -12), new SKPoint(-3.8f - step, -7.4f));
        bool waves = wear == Wear.Keeper && step == 1;
        SKPoint hand = waves ? new(6.6f, -15.5f) : new(3.8f + step, -7);
        stage.Line(robe.Towards(SKColors.White, 0.2f), 2.5f, new SKPoint(2.2f, -12), new SKPoint(hand.X - 0.2f, hand.Y + (waves ? 0.8f : -0.8f)));
        stage.Canvas.DrawCircle(hand.X, hand.Y, 1.1f, stage.Fill(Skin));
        if (wear == Wear.Keeper) Apron(stage, hand, waves, face);
        Head(stage, wear, face);
        Carry(stage, wear, robe);
        stage.Canvas.Restore();
    }

    static void Robe(Stage stage, SKColor robe)
    {
        var builder = new SKPathBuilder();
        builder.MoveTo(-2.6f, -13.5f);
        builder.QuadTo(-4.4f, -7, -4.6f, -2.2f);
        builder.QuadTo(0, -0.6f, 4.6f, -2.2f);
        builder.QuadTo(4.2f, -7, 2.6f, -13.5f);
        builder.Close();
        using SKPath path = builder.Detach();
        using var shader = SKShader.CreateLinearGradient(new(-4, 0), new(5, 0), [robe.Towards(SKColors.White, 0.25f), robe, robe.Lit(0.35f)], SKShaderTileMode.Clamp);
        stage.Canvas.DrawPath(path, stage.Fill(shader));
        stage.Canvas.DrawRect(-3.4f, -8.8f, 6.8f, 1.5f, stage.Fill(Palette.Lacquer));
        stage.Line(Palette.Paper, 0.9f, new SKPoint(-1.4f, -13.2f), new SKPoint(0.3f, -10.6f), new SKPoint(1.6f, -13.2f));
    }

    /// <summary>White linen, and a cloth that is never put down.</summary>
    static void Apron(Stage stage, SKPoint hand, bool waves, bool face)
    {
        if (face) stage.Polygon(Palette.Porcelain, new(-2.6f, -10.5f), new(2.6f, -10.5f), new(3.8f, -2.6f), new(-3.8f, -2.6f));
        else stage.Line(Palette.Porcelain, 1.3f, new SKPoint(-3.6f, -8.6f), new SKPoint(3.6f, -8.6f));
        stage.Polygon(Palette.Porcelain, hand, new(hand.X + 3.4f, hand.Y + (waves ? -2.4f : 1.4f)), new(hand.X + 3.2f, hand.Y + (waves ? 1.6f : 5)), new(hand.X + 0.4f, hand.Y + 3.4f));
    }

    static void Head(Stage stage, Wear wear, bool face)
    {
        var middle = new SKPoint(0.4f, -17);
        Solid.Ball(stage, face || wear == Wear.Monk ? Skin : Hair, middle, 4.1f);
        if (face)
        {
            if (wear != Wear.Monk)
            {
                var hair = new SKPathBuilder();
                hair.AddArc(new SKRect(middle.X - 4.3f, middle.Y - 4.4f, middle.X + 4.3f, middle.Y + 4), 165, 200);
                hair.Close();
                using SKPath path = hair.Detach();
                stage.Canvas.DrawPath(path, stage.Fill(Hair));
            }
            stage.Canvas.DrawCircle(middle.X - 0.4f, middle.Y + 0.9f, 0.6f, stage.Fill(Hair));
            stage.Canvas.DrawCircle(middle.X + 2.3f, middle.Y + 0.9f, 0.6f, stage.Fill(Hair));
            stage.Canvas.DrawCircle(middle.X - 1.3f, middle.Y + 2, 0.8f, stage.Fill(new SKColor(0xF4, 0x8F, 0x78, 150)));
        }
        if (wear is Wear.Bun or Wear.Parasol or Wear.Child) Solid.Ball(stage, Hair, new SKPoint(middle.X - 0.6f, middle.Y - 4.8f), 1.9f);
        if (wear == Wear.Keeper) stage.Canvas.DrawRect(middle.X - 4, middle.Y - 3.4f, 8, 2, stage.Fill(Palette.Indigo));
        if (wear == Wear.Scholar)
        {
            stage.Canvas.DrawRect(middle.X - 3.4f, middle.Y - 6.2f, 6.6f, 3.4f, stage.Fill(Palette.Lacquer));
            stage.Line(Palette.Lacquer, 1, new SKPoint(middle.X - 5.8f, middle.Y - 3.4f), new SKPoint(middle.X + 5.6f, middle.Y - 3.4f));
        }
        if (wear is not (Wear.StrawHat or Wear.Porter)) return;
        stage.Polygon(Palette.Straw.Lit(0.5f), new(middle.X - 6.4f, middle.Y - 1), new(middle.X, middle.Y + 0.4f), new(middle.X + 6.4f, middle.Y - 1), new(middle.X, middle.Y - 7));
        stage.Polygon(Palette.Straw, new(middle.X - 6.4f, middle.Y - 1), new(middle.X + 1.4f, middle.Y + 0.2f), new(middle.X, middle.Y - 7));
    }

    static void Carry(Stage stage, Wear wear, SKColor robe)
    {
        if (wear == Wear.Porter)
        {
            stage.Line(Palette.Timber, 1.4f, new SKPoint(-11, -12.4f), new SKPoint(0, -14), new SKPoint(11, -12.4f));
            for (int i = -1; i <= 1; i += 2)
            {
                stage.Line(Palette.Straw, 0.6f, new SKPoint(i * 10.5f - 2, -5), new SKPoint(i * 10.5f, -12), new SKPoint(i * 10.5f + 2, -5));
                stage.Canvas.DrawOval(i * 10.5f, -3.6f, 3.6f, 2.4f, stage.Fill(Palette.Straw.Lit(0.6f)));
                for (int k = 0; k < 5; k++) Solid.Ball(stage, i < 0 ? new SKColor(0xF0, 0x5A, 0x2A) : new SKColor(0x7D, 0xB5, 0x3A), new SKPoint(i * 10.5f - 2.4f + k * 1.2f, -5 - k % 2), 1.2f);
            }
        }
        if (wear != Wear.Parasol) return;
        SKColor paper = robe.Towards(Palette.Paper, 0.45f);
        stage.Line(Palette.Timber, 0.9f, new SKPoint(4.6f, -7), new SKPoint(3, -25));
        for (int i = 0; i < 6; i++)
        {
            float a = -9.5f + i * 4.2f;
            stage.Polygon((i % 2 == 0 ? paper : paper.Towards(robe, 0.4f)).Lit(1.05f - i * 0.11f), new SKPoint(3, -29), new SKPoint(a, -21.4f + MathF.Abs(i - 2.5f) * -0.3f), new SKPoint(a + 4.3f, -21.4f + MathF.Abs(i - 1.5f) * -0.3f));
        }
    }
}
