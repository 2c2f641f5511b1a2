namespace Lanting.Art;

static partial class Wild
{
    /// <summary>Wind has rounded the snow over something nobody remembers.</summary>
    public static readonly Prop Drift = new(34, 26, 0, (stage, x, y) =>
    {
        foreach (var (dx, dy, radius) in (ReadOnlySpan<(float, float, float)>)[(-9, -6, 14), (8, -3, 16), (-2, 6, 13), (13, 7, 9)])
        {
            SKPoint at = stage.At(x + dx, y + dy);
            stage.Canvas.DrawOval(at.X, at.Y, radius * 1.25f, radius * 0.62f, stage.Fill(new SKColor(0xC2, 0xD6, 0xF0)));
            stage.Canvas.DrawOval(at.X - 2, at.Y - 2.6f, radius * 1.1f, radius * 0.5f, stage.Fill(Palette.Snow));
        }
        SKPoint twig = stage.At(x + 10, y - 2);
        stage.Line(Palette.TimberDark, 1.5f, twig, new SKPoint(twig.X + 4, twig.Y - 14));
        stage.Line(Palette.TimberDark, 1.1f, new SKPoint(twig.X + 2, twig.Y - 7), new SKPoint(twig.X + 9, twig.Y - 12));
        foreach (var (dx, dy) in (ReadOnlySpan<(float, float)>)[(4, -15), (9, -13), (3, -9)]) Solid.Ball(stage, new SKColor(0xE0, 0x34, 0x3C), new SKPoint(twig.X + dx, twig.Y + dy), 1.8f);
    });

    public static readonly Prop SnowRock = Boulder with
    {
        Paint = (stage, x, y) =>
        {
            Boulder.Paint(stage, x, y);
            foreach (var (dx, dy, up, wide) in (ReadOnlySpan<(float, float, float, float)>)[(-3, -4, 20, 10), (9, 2, 10, 6), (-8, 8, 5, 4)])
            {
                SKPoint cap = stage.At(x + dx, y + dy, up);
                stage.Canvas.DrawOval(cap.X + 1, cap.Y + 1.4f, wide, wide * 0.42f, stage.Fill(new SKColor(0xC2, 0xD6, 0xF0)));
                stage.Canvas.DrawOval(cap.X, cap.Y, wide * 0.95f, wide * 0.38f, stage.Fill(Palette.Snow));
            }
        },
    };

    /// <summary>Ribs of a beast that took the wrong way.</summary>
    public static readonly Prop Bones = new(40, 22, 8, (stage, x, y) =>
    {
        SKColor bone = new(0xFA, 0xF0, 0xDA);
        for (int i = 0; i < 5; i++)
        {
            SKPoint foot = stage.At(x - 10 + i * 6.4f, y + 5), back = stage.At(x - 10 + i * 6.4f, y - 4, 1);
            float tall = 13 - MathF.Abs(i - 1.6f) * 2.4f;
            using var rib = new SKPathBuilder();
            rib.MoveTo(foot);
            rib.CubicTo(foot.X - 4, foot.Y - tall, back.X - 2, back.Y - tall - 4, back.X + 3, back.Y - tall * 0.5f);
            using SKPath path = rib.Detach();
            stage.Canvas.DrawPath(path, stage.Pen(bone.Lit(0.7f), 2.8f));
            stage.Canvas.DrawPath(path, stage.Pen(bone, 1.7f));
        }
        SKPoint skull = stage.At(x - 19, y + 4, 4);
        Solid.Ball(stage, bone, skull, 5.4f, 0.9f);
        Solid.Ball(stage, bone, new SKPoint(skull.X - 4, skull.Y + 3), 3.4f, 0.8f);
        stage.Canvas.DrawOval(skull.X - 1.4f, skull.Y - 0.6f, 1.5f, 1.8f, stage.Fill(Palette.Outline));
        foreach (float way in (ReadOnlySpan<float>)[-1, 1]) stage.Line(bone, 1.9f, new SKPoint(skull.X, skull.Y - 3), new SKPoint(skull.X + way * 5, skull.Y - 8), new SKPoint(skull.X + way * 4, skull.Y - 12));
    });

    public static readonly Prop Dune = new(50, 40, 0, (stage, x, y) =>
    {
        SKPoint at = stage.At(x, y);
        foreach (var (dx, dy, size) in (ReadOnlySpan<(float, float, float)>)[(8, -4, 1), (-9, 5, 0.78f)])
        {
            SKPoint left = new(at.X + dx - 30 * size, at.Y + dy + 5 * size), right = new(at.X + dx + 30 * size, at.Y + dy + 7 * size), top = new(at.X + dx + 3 * size, at.Y + dy - 17 * size);
            Half(left, top, new SKColor(0xFA, 0xDE, 0xA0));
            Half(right, top, new SKColor(0xD8, 0xA8, 0x66));

            void Half(SKPoint side, SKPoint crest, SKColor sand)
            {
                using var slope = new SKPathBuilder();
                slope.MoveTo(side);
                slope.QuadTo((side.X + crest.X) / 2, crest.Y + 5 * size, crest.X, crest.Y);
                slope.QuadTo(crest.X - 5 * size, (crest.Y + side.Y) / 2, crest.X + 2 * size, side.Y + 7 * size);
                slope.QuadTo((side.X + crest.X) / 2, side.Y + 7 * size, side.X, side.Y);
                slope.Close();
                using SKPath path = slope.Detach();
                stage.Canvas.DrawPath(path, stage.Fill(sand));
            }
        }
        for (int i = 0; i < 6; i++) stage.Line(new SKColor(0xFF, 0xEE, 0xC2, 190), 1, new SKPoint(at.X - 24 + i * 3, at.Y + 6 - i * 3), new SKPoint(at.X - 10 + i * 2, at.Y + 7 - i * 3.2f));
    });

    /// <summary>Columns that once carried a roof; the sand has the rest.</summary>
    public static readonly Prop Ruin = new(48, 40, 40, (stage, x, y) =>
    {
        SKColor stone = new(0xE4, 0xC4, 0x92);
        foreach (var (dx, dy, height) in (ReadOnlySpan<(float, float, float)>)[(-16, -14, 40), (0, -14, 44), (16, -14, 26), (17, 6, 13)])
        {
            Block.Plain(stage, stone, x + dx - 5, x + dx + 5, y + dy - 5, y + dy + 5, 0, 3);
            Solid.Cylinder(stage, stone.Vary(stage.Luck, 0.08f), x + dx, y + dy, 3, 3.8f, height);
            for (float ring = 9; ring < height; ring += 9) Solid.Cylinder(stage, stone.Lit(0.72f), x + dx, y + dy, ring, 3.9f, 0.8f);
        }
        Block.Plain(stage, stone, x - 22, x + 5, y - 19, y - 9, 46, 52);
        Solid.Cylinder(stage, stone.Lit(0.9f), x - 9, y + 11, 0, 4.6f, 4);
        Street.Rocks.Paint(stage, x + 4, y + 16);
    });

    public static readonly Prop Driftwood = new(42, 18, 4, (stage, x, y) =>
    {
        SKColor wood = new(0xC8, 0xB2, 0x96);
        stage.Line(wood.Lit(0.5f), 6.4f, stage.At(x - 20, y + 3, 2), stage.At(x + 18, y - 2, 3));
        stage.Line(wood, 4.4f, stage.At(x - 20, y + 3, 3), stage.At(x + 18, y - 2, 4));
        foreach (var (from, to, up) in (ReadOnlySpan<(float, float, float)>)[(-6, -14, 14), (7, 14, 16), (12, 9, 9)]) stage.Line(wood.Lit(0.85f), 2.4f, stage.At(x + from, y, 3), stage.At(x + to, y, up));
        Street.Flower(stage, new SKColor(0xF8, 0x8C, 0x6C), stage.At(x - 8, y + 9), 4);
        Solid.Ball(stage, Palette.Snow, stage.At(x + 8, y + 9, 1), 2.2f, 0.7f);
    });

    /// <summary>A shell, a starfish and a crab in a hurry.</summary>
    public static readonly Prop Beachcombing = new(36, 26, 0, (stage, x, y) =>
    {
        Wares.Shells.Paint(stage, x - 6, y - 6);
        SKPoint star = stage.At(x + 11, y + 3), crab = stage.At(x - 4, y + 11);
        for (int i = 0; i < 5; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 5 - 1.2f);
            stage.Line(new SKColor(0xF4, 0x7C, 0x3C), 3.4f, star, new SKPoint(star.X + cos * 6.4f, star.Y + sin * 3.8f));
        }
        for (int i = -1; i <= 1; i++) foreach (float way in (ReadOnlySpan<float>)[-1, 1]) stage.Line(new SKColor(0xC8, 0x34, 0x28), 1.1f, new SKPoint(crab.X + way * 3, crab.Y), new SKPoint(crab.X + way * 7, crab.Y + i * 2 + 2));
        Solid.Ball(stage, new SKColor(0xE8, 0x4A, 0x34), crab, 4.4f, 0.66f);
        foreach (float way in (ReadOnlySpan<float>)[-1, 1])
        {
            Solid.Ball(stage, new SKColor(0xE8, 0x4A, 0x34), new SKPoint(crab.X + way * 6.4f, crab.Y - 3), 2);
            stage.Canvas.DrawCircle(crab.X + way * 1.4f, crab.Y - 3.4f, 0.8f, stage.Fill(Palette.Outline));
        }
    });

    /// <summary>A pillar of rock with a pine that has never asked for more soil.</summary>
    public static readonly Prop Pinnacle = new(34, 28, 40, (stage, x, y) =>
    {
        foreach (var (dx, dy, width, height) in (ReadOnlySpan<(float, float, float, float)>)[(-9, -7, 13, 34), (5, -6, 16, 58), (13, 2, 10, 27), (-6, 6, 11, 22), (6, 10, 8, 12)]) Street.Stone(stage, stage.At(x + dx, y + dy), width, height);
        Foliage.Clump(stage, Palette.Pine, stage.At(x + 5, y - 6, 50), 11, 5);
        Foliage.Clump(stage, Palette.Pine, stage.At(x - 8, y - 5, 29), 8, 4);
    });

    public static readonly Prop Stump = new(28, 24, 10, (stage, x, y) =>
    {
        SKColor bark = new(0x8E, 0x62, 0x40);
        foreach (float turn in (ReadOnlySpan<float>)[0.3f, 1.5f, 2.7f]) stage.Line(bark.Lit(0.55f), 5, stage.At(x, y, 3), stage.At(x + MathF.Cos(turn) * 13, y + MathF.Sin(turn) * 13));
        Solid.Cylinder(stage, bark, x, y, 0, 8.6f, 11, 7.4f);
        SKPoint top = stage.At(x, y, 11);
        for (int ring = 3; ring > 0; ring--) stage.Canvas.DrawOval(top.X, top.Y, ring * 2.7f, ring * 1.35f, stage.Fill(ring % 2 == 0 ? new SKColor(0xD8, 0xAC, 0x70) : new SKColor(0xF0, 0xCE, 0x92)));
        foreach (var (dx, dy, size) in (ReadOnlySpan<(float, float, float)>)[(-11, 4, 3.4f), (-8, 9, 2.4f), (10, 7, 3)])
        {
            SKPoint foot = stage.At(x + dx, y + dy);
            stage.Line(Palette.Paper, size * 0.7f, foot, new SKPoint(foot.X, foot.Y - size * 1.6f));
            stage.Canvas.DrawArc(new SKRect(foot.X - size * 1.2f, foot.Y - size * 3.2f, foot.X + size * 1.2f, foot.Y - size * 0.6f), 180, 180, true, stage.Fill(new SKColor(0xE2, 0x40, 0x30)));
            stage.Canvas.DrawCircle(foot.X - size * 0.3f, foot.Y - size * 2.3f, size * 0.25f, stage.Fill(SKColors.White));
        }
    });

    /// <summary>A puddle with a frog who owns it.</summary>
    public static readonly Prop Puddle = new(42, 30, 0, (stage, x, y) =>
    {
        SKPoint at = stage.At(x, y);
        foreach (var (dx, dy, rx) in (ReadOnlySpan<(float, float, float)>)[(0, 0, 23), (13, 4, 13), (-13, -2, 12)]) stage.Canvas.DrawOval(at.X + dx, at.Y + dy, rx + 2, rx * 0.46f + 1.4f, stage.Fill(new SKColor(0x86, 0x60, 0x3C)));
        foreach (var (dx, dy, rx) in (ReadOnlySpan<(float, float, float)>)[(0, 0, 23), (13, 4, 13), (-13, -2, 12)]) stage.Canvas.DrawOval(at.X + dx, at.Y + dy, rx, rx * 0.46f, stage.Fill(new SKColor(0x6E, 0xB4, 0xB8)));
        stage.Canvas.DrawOval(at.X - 8, at.Y - 3, 9, 2.2f, stage.Fill(SKColors.White.Fade(0.55f)));
        SKColor green = new(0x62, 0xB0, 0x40);
        SKPoint frog = new(at.X + 9, at.Y + 1);
        Solid.Ball(stage, green, frog, 5, 0.8f);
        foreach (float way in (ReadOnlySpan<float>)[-1, 1])
        {
            Solid.Ball(stage, green, new SKPoint(frog.X + way * 2.4f, frog.Y - 4), 1.9f);
            stage.Canvas.DrawCircle(frog.X + way * 2.4f, frog.Y - 4.4f, 0.8f, stage.Fill(Palette.Outline));
            stage.Canvas.DrawOval(frog.X + way * 4.6f, frog.Y + 2.4f, 2.4f, 1.3f, stage.Fill(green.Lit(0.7f)));
        }
    });
}
