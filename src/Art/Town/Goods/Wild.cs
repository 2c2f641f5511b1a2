namespace Lanting.Art;

/// <summary>What grows or lies about where nobody has built yet.</summary>
static partial class Wild
{
    public static readonly Prop Reeds = new(18, 14, 14, (stage, x, y) =>
    {
        for (int i = 0; i < 30; i++)
        {
            SKPoint foot = stage.At(x + stage.Luck.Between(-8, 8), y + stage.Luck.Between(-6, 6));
            float height = stage.Luck.Between(11, 24), lean = stage.Luck.Between(-2, 6);
            stage.Line(new SKColor(0x93, 0xA8, 0x4A).Vary(stage.Luck, 0.2f), 1.2f, foot, new SKPoint(foot.X + lean, foot.Y - height));
            if (i % 3 == 0) stage.Line(new SKColor(0xA8, 0x6A, 0x3C), 2.6f, new SKPoint(foot.X + lean, foot.Y - height), new SKPoint(foot.X + lean * 1.2f, foot.Y - height - 5));
        }
    });

    public static readonly Prop Lotus = new(30, 24, 0, (stage, x, y) =>
    {
        for (int i = 0; i < 13; i++)
        {
            SKPoint at = stage.At(x + stage.Luck.Between(-14, 14), y + stage.Luck.Between(-11, 11));
            float size = stage.Luck.Between(3.4f, 6);
            stage.Canvas.DrawOval(at.X, at.Y, size, size * 0.5f, stage.Fill(new SKColor(0x52, 0xA2, 0x58).Vary(stage.Luck, 0.18f)));
            stage.Line(new SKColor(0x8F, 0xD0, 0x78), 0.7f, at, new SKPoint(at.X - size * 0.7f, at.Y - size * 0.2f));
            if (i % 3 != 0) continue;
            for (int petal = -2; petal <= 2; petal++)
                stage.Canvas.DrawOval(at.X + petal * 1.3f, at.Y - 4 + MathF.Abs(petal) * 0.7f, 1.4f, 2.8f, stage.Fill(new SKColor(0xFF, 0x9F, 0xC0).Towards(SKColors.White, 0.5f - petal * 0.14f)));
        }
    });

    public static readonly Prop Boulder = new(30, 22, 20, (stage, x, y) =>
    {
        Street.Stone(stage, stage.At(x - 3, y - 4), 15, 22);
        Street.Stone(stage, stage.At(x + 9, y + 2), 9, 11);
        Street.Stone(stage, stage.At(x - 8, y + 8), 6, 6);
    });

    public static readonly Prop Snowman = new(14, 14, 16, (stage, x, y) =>
    {
        Solid.Ball(stage, Palette.Snow, x, y, 0, 7, 0.9f);
        Solid.Ball(stage, Palette.Snow, x, y, 10, 5.4f);
        // The hat sits on the back of the head, or nobody would see the face.
        Works.Hat(stage, Palette.Straw, x - 2, y - 2, 20.5f, 5, 4, 1.2f);
        SKPoint face = stage.At(x, y, 14.4f);
        foreach (float eye in new[] { -2.4f, 1.6f }) stage.Canvas.DrawCircle(face.X + eye, face.Y - 1.5f, 0.9f, stage.Fill(Palette.Outline));
        stage.Line(new SKColor(0xF4, 0x8A, 0x2A), 1.7f, face, new SKPoint(face.X - 4.4f, face.Y + 1));
        stage.Line(Palette.Lantern, 2.2f, new SKPoint(face.X - 4, face.Y + 4.4f), new SKPoint(face.X + 4, face.Y + 4.4f), new SKPoint(face.X + 6, face.Y + 9));
    });

    public static readonly Prop Cactus = new(14, 12, 14, (stage, x, y) =>
    {
        var green = new SKColor(0x5E, 0x9E, 0x58);
        SKPoint foot = stage.At(x, y);
        void Limb(float width, params SKPoint[] line)
        {
            stage.Line(green.Lit(0.45f), width, line);
            stage.Line(green.Towards(SKColors.White, 0.25f), width * 0.3f, line.Select(p => new SKPoint(p.X - width * 0.2f, p.Y)).ToArray());
        }
        Limb(5.4f, foot, new(foot.X, foot.Y - 21));
        Limb(3.6f, new(foot.X, foot.Y - 8), new(foot.X - 7, foot.Y - 9), new(foot.X - 7, foot.Y - 15));
        Limb(3.6f, new(foot.X, foot.Y - 11), new(foot.X + 7, foot.Y - 12), new(foot.X + 7, foot.Y - 19));
        Solid.Ball(stage, new SKColor(0xFA, 0x6E, 0x92), new SKPoint(foot.X, foot.Y - 24), 2.2f);
    });

    /// <summary>A paper lantern set afloat for a wish.</summary>
    public static readonly Prop WishLantern = new(12, 12, 0, (stage, x, y) =>
    {
        SKPoint at = stage.At(x, y);
        // Its own light on the water, then the lotus, then a box of oiled paper with the flame in it.
        stage.Canvas.DrawOval(at.X, at.Y + 7, 8, 4.4f, stage.Fill(new SKColor(0xFF, 0xD0, 0x70, 130)));
        stage.Canvas.DrawOval(at.X, at.Y + 3, 15, 5.6f, stage.Fill(SKColors.White.Fade(0.55f)));
        SKColor rose = new(0xFF, 0x8E, 0xA8);
        for (int ring = 0; ring < 2; ring++)
            for (int petal = -3; petal <= 3; petal++)
                stage.Polygon(rose.Towards(SKColors.White, 0.15f + ring * 0.3f - petal * 0.05f), new(at.X + petal * 3.4f - 3, at.Y + 2 - MathF.Abs(petal) * 0.5f), new(at.X + petal * (5 - ring), at.Y - 6 + ring * 3 + MathF.Abs(petal)), new(at.X + petal * 3.4f + 3, at.Y + 2 - MathF.Abs(petal) * 0.5f));
        Block.Plain(stage, new SKColor(0xFF, 0xC4, 0x58), x - 4.4f, x + 4.4f, y - 4.4f, y + 4.4f, 3, 16);
        foreach (var (dx, dy) in (ReadOnlySpan<(float, float)>)[(-4.4f, 4.4f), (4.4f, 4.4f), (4.4f, -4.4f)]) stage.Line(Palette.Vermilion, 1.2f, stage.At(x + dx, y + dy, 3), stage.At(x + dx, y + dy, 16));
        stage.Canvas.DrawOval(at.X, at.Y - 8, 2, 3.4f, stage.Fill(new SKColor(0xFF, 0xFA, 0xDC)));
        stage.Glow(new SKPoint(at.X, at.Y - 8), 15, new SKColor(0xFF, 0xF2, 0xB0, 220));
    });
}
