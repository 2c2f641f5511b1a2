namespace Lanting.Art;

/// <summary>Pieces that a whole square is built round.</summary>
static class Monuments
{
    static readonly SKColor Bronze = new(0x6E, 0x8C, 0x76), Iron = new(0x5A, 0x62, 0x70);

    /// <summary>Rings of bronze that show the paths of the stars.</summary>
    public static readonly Prop Armillary = new(40, 40, 40, (stage, x, y) =>
    {
        Solid.Cylinder(stage, Palette.Stone, x, y, 0, 19, 5);
        foreach (var (dx, dy) in (ReadOnlySpan<(float, float)>)[(-12, -12), (12, -12), (-12, 12), (12, 12)]) stage.Line(Bronze.Lit(0.7f), 3, stage.At(x + dx, y + dy, 5), stage.At(x + dx * 0.6f, y + dy * 0.6f, 20));
        SKPoint at = stage.At(x, y, 36);
        Ring(0, 21, 21);
        Ring(0, 21, 8);
        Ring(38, 20, 9);
        Ring(-34, 19, 7);
        Ring(0, 8, 21);
        Solid.Ball(stage, Palette.Gold, at, 4.6f);

        void Ring(float turn, float rx, float ry)
        {
            stage.Canvas.Save();
            stage.Canvas.RotateDegrees(turn, at.X, at.Y);
            stage.Canvas.DrawOval(at.X, at.Y, rx, ry, stage.Pen(Bronze.Lit(0.35f), 3));
            stage.Canvas.DrawOval(at.X - 0.4f, at.Y - 0.5f, rx, ry, stage.Pen(Palette.Gold.Towards(Bronze, 0.25f), 1.6f));
            stage.Canvas.Restore();
        }
    });

    /// <summary>A kettle on three legs, older than the town.</summary>
    public static readonly Prop Tripod = new(26, 24, 26, (stage, x, y) =>
    {
        Block.Paint(stage, x - 12, x + 12, y - 11, y + 11, 0, 5, Skin.Stone);
        foreach (var (dx, dy) in (ReadOnlySpan<(float, float)>)[(0, -6), (-7, 4), (7, 4)]) stage.Line(Bronze.Lit(0.5f), 3.4f, stage.At(x + dx, y + dy, 5), stage.At(x + dx * 0.8f, y + dy * 0.8f, 14));
        Solid.Cylinder(stage, Bronze, x, y, 12, 9, 11, 10.5f);
        SKPoint rim = stage.At(x, y, 23);
        stage.Canvas.DrawOval(rim.X, rim.Y, 10.6f, 5, stage.Fill(Palette.Lacquer));
        foreach (float off in (ReadOnlySpan<float>)[-9, 9]) stage.Canvas.DrawRoundRect(rim.X + off - 2.4f, rim.Y - 8, 5, 8, 2, 2, stage.Pen(Bronze, 2.4f));
        for (int i = 0; i < 5; i++) stage.Canvas.DrawCircle(rim.X - 8 + i * 4, rim.Y + 9 + MathF.Sin(i * 0.8f) * 2, 1.3f, stage.Fill(Palette.Gold));
    }) { Vent = 26 };

    /// <summary>An iron ox that keeps the floods away, lying as if it had never thought of getting up.</summary>
    public static readonly Prop IronOx = new(56, 32, 34, (stage, x, y) =>
    {
        Block.Paint(stage, x - 28, x + 28, y - 15, y + 15, 0, 9, Skin.Stone);
        SKPoint At(float along, float up, float across = 0) => stage.At(x + along, y + across, 9 + up);
        SKColor lit = Iron.Towards(SKColors.White, 0.22f);
        stage.Line(Iron.Lit(0.35f), 3, At(-19, 13), At(-25, 9), At(-25, 3, 4));
        // One back: the same stroke three times, each narrower and nearer to the light.
        stage.Line(Iron.Lit(0.3f), 21, At(-14, 9), At(9, 9));
        stage.Line(Iron, 17, At(-14, 11), At(9, 11.5f));
        stage.Line(lit, 7, At(-14, 14.6f), At(8, 15));
        foreach (var (along, length) in (ReadOnlySpan<(float, float)>)[(-17, 12), (5, 13)])
        {
            stage.Line(Iron.Lit(0.3f), 6.4f, At(along, 3, 9), At(along + length, 2, 11));
            stage.Line(Iron, 4, At(along, 4, 9), At(along + length, 3, 11));
        }
        stage.Line(Iron, 13, At(11, 13), At(16, 19));
        SKPoint head = At(19, 21, 3), muzzle = At(25, 14.5f, 6);
        stage.Line(Iron.Lit(0.45f), 13, head, muzzle);
        stage.Line(Iron.Towards(SKColors.White, 0.1f), 10.6f, new SKPoint(head.X - 1, head.Y - 1), new SKPoint(muzzle.X - 0.6f, muzzle.Y - 1));
        stage.Canvas.DrawOval(muzzle.X + 0.4f, muzzle.Y + 1, 5, 3.8f, stage.Fill(lit));
        foreach (float way in (ReadOnlySpan<float>)[-1, 1])
        {
            stage.Canvas.DrawCircle(muzzle.X + way * 2, muzzle.Y + 0.6f, 0.9f, stage.Fill(Palette.Outline));
            stage.Canvas.DrawOval(head.X + way * 3.6f, head.Y + 0.6f, 1.3f, 1.6f, stage.Fill(Palette.Gold));
            stage.Line(Iron.Lit(0.6f), 3.4f, new SKPoint(head.X + way * 6, head.Y - 2), new SKPoint(head.X + way * 10, head.Y + 0.4f));
            using var horn = new SKPathBuilder();
            horn.MoveTo(head.X + way * 3.4f, head.Y - 5);
            horn.CubicTo(head.X + way * 11, head.Y - 6, head.X + way * 11, head.Y - 14, head.X + way * 5, head.Y - 15);
            using SKPath path = horn.Detach();
            stage.Canvas.DrawPath(path, stage.Pen(Iron.Lit(0.4f), 3.6f));
            stage.Canvas.DrawPath(path, stage.Pen(lit.Towards(SKColors.White, 0.3f), 1.8f));
        }
        stage.Canvas.DrawCircle(muzzle.X, muzzle.Y + 4.6f, 2.2f, stage.Pen(Palette.Gold, 1.2f));
        stage.Line(Palette.Lantern, 3, At(7, 20), At(10, 12, 9), At(12, 6, 10));
        Solid.Ball(stage, Palette.Gold, At(12, 5, 11), 2.2f);
    });

    /// <summary>Two champions in a porcelain basin, and everybody's money on one of them.</summary>
    public static readonly Prop CricketJar = new(64, 60, 14, (stage, x, y) =>
    {
        foreach (var (dx, dy, wear) in (ReadOnlySpan<(float, float, Wear)>)[(-16, -20, Wear.Scholar), (2, -25, Wear.Bun), (-26, -4, Wear.StrawHat)])
            People.Paint(stage, stage.At(x + dx, y + dy), wear, dx + dy < -30 ? Heading.LowerRight : Heading.LowerLeft);
        Solid.Cylinder(stage, Palette.Timber, x, y, 0, 15, 5);
        Solid.Cylinder(stage, Palette.Porcelain, x, y, 5, 17, 10, 20);
        SKPoint rim = stage.At(x, y, 15);
        for (int i = 0; i < 11; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI * (i + 0.5f) / 11);
            stage.Canvas.DrawCircle(rim.X + cos * 21, rim.Y + 5 + sin * 10.6f, 1.5f, stage.Fill(Palette.Indigo));
        }
        stage.Canvas.DrawOval(rim.X, rim.Y, 21, 10.4f, stage.Fill(new SKColor(0xF2, 0xD5, 0x98)));
        stage.Canvas.DrawOval(rim.X, rim.Y, 22, 11.2f, stage.Pen(Palette.Indigo, 2.2f));
        Cricket(stage, new SKPoint(rim.X - 9, rim.Y - 1), 1, new SKColor(0x7A, 0x44, 0x22));
        Cricket(stage, new SKPoint(rim.X + 9, rim.Y + 1), -1, new SKColor(0x4A, 0x30, 0x2C));
        foreach (var (dx, dy, wear) in (ReadOnlySpan<(float, float, Wear)>)[(26, -8, Wear.Monk), (24, 16, Wear.Child), (-12, 27, Wear.Bun)])
            People.Paint(stage, stage.At(x + dx, y + dy), wear, dx > 0 ? Heading.UpperLeft : Heading.UpperRight);
    });

    static void Cricket(Stage stage, SKPoint at, float way, SKColor shell)
    {
        foreach (float off in (ReadOnlySpan<float>)[-1.6f, 1.6f]) stage.Line(shell.Lit(0.6f), 1.5f, new SKPoint(at.X - way * 2, at.Y + off * 0.4f), new SKPoint(at.X - way * 6, at.Y - 7 + off), new SKPoint(at.X - way * 10, at.Y + 1 + off));
        foreach (float off in (ReadOnlySpan<float>)[-2, 2]) stage.Line(shell.Lit(0.5f), 1, new SKPoint(at.X + off, at.Y), new SKPoint(at.X + off * 1.8f, at.Y + 4));
        stage.Canvas.DrawOval(at.X - way, at.Y - 1, 6.4f, 3.2f, stage.Fill(shell));
        stage.Canvas.DrawOval(at.X - way * 2, at.Y - 2, 4.2f, 1.5f, stage.Fill(shell.Towards(Palette.Gold, 0.5f)));
        Solid.Ball(stage, shell.Towards(Palette.Clay, 0.3f), new SKPoint(at.X + way * 5.6f, at.Y - 2), 2.9f);
        foreach (float lift in (ReadOnlySpan<float>)[7, 10]) stage.Line(Palette.Outline, 0.8f, new SKPoint(at.X + way * 6.4f, at.Y - 4), new SKPoint(at.X + way * 10, at.Y - lift));
    }

    /// <summary>A wheel that lifts a river into the fields.</summary>
    public static readonly Prop GreatWheel = new(104, 30, 96, (stage, x, y) =>
    {
        Stand(stage, x, y - 13);
        using Face trough = stage.Floor(x - 50, x + 50, y - 8, y + 8, 1);
        trough.Rect(Palette.Stone, 0, 0, 100, 16, 3);
        trough.Rect(new SKColor(0x36, 0xAE, 0xBC), 3, 3, 94, 10, 2);
    })
    {
        Moves = (stage, x, y, phase) =>
        {
            foreach (float off in (ReadOnlySpan<float>)[-7, 7])
            {
                using Face face = stage.Cloth(x - 52, x + 52, y + off, 2, 106);
                face.Ring(Palette.Timber, 52, 52, 45, 5);
                face.Ring(Palette.Plank, 52, 52, 45, 2);
                face.Ring(Palette.Plank, 52, 52, 30, 2.4f);
                for (int i = 0; i < 16; i++)
                {
                    var (sin, cos) = MathF.SinCos((i + phase) * MathF.Tau / 16);
                    face.Line(Palette.Plank.Vary(stage.Luck), 2.2f, 52, 52, 52 + cos * 45, 52 + sin * 45);
                    face.Rect(Palette.Vermilion, 52 + cos * 47 - 4, 52 + sin * 47 - 4, 8, 8, 1.4f);
                    if (cos > 0.1f && sin < 0.5f) face.Disc(new SKColor(0xB4, 0xEC, 0xF4), 52 + cos * 47, 52 + sin * 47, 2.7f);
                }
                face.Disc(Palette.Timber, 52, 52, 8);
                face.Disc(Palette.Gold, 52, 52, 4);
            }
            Stand(stage, x, y + 13);
        },
    };

    static void Stand(Stage stage, float x, float y)
    {
        foreach (float way in (ReadOnlySpan<float>)[-1, 1]) stage.Line(Palette.Timber, 4.8f, stage.At(x + way * 27, y), stage.At(x, y, 56));
        stage.Line(Palette.Plank, 3, stage.At(x - 15, y, 24), stage.At(x + 15, y, 24));
    }

    /// <summary>A hull with a dragon's head, ready for the fifth month.</summary>
    public static readonly Prop DragonBoat = new(84, 18, 22, (stage, x, y) =>
    {
        Boats.Hull(stage, Palette.Vermilion, x, y, 42, 8, 7);
        for (int i = 0; i < 5; i++)
        {
            stage.Line(Palette.Plank, 1.5f, stage.At(x - 22 + i * 10, y + 5, 9), stage.At(x - 26 + i * 10, y + 17, -1));
            Solid.Ball(stage, Palette.Gold, stage.At(x - 24 + i * 11, y + 8, 9), 1.6f);
        }
        SKPoint neck = stage.At(x + 38, y, 12), head = new(neck.X + 4, neck.Y - 12);
        SKColor green = new(0x2E, 0xA0, 0x78);
        stage.Line(green, 7, neck, head);
        Solid.Ball(stage, green, head, 6);
        Solid.Ball(stage, green.Towards(SKColors.White, 0.2f), new SKPoint(head.X + 6, head.Y + 2), 3.8f, 0.8f);
        stage.Line(Palette.Gold, 2.2f, new SKPoint(head.X - 2, head.Y - 5), new SKPoint(head.X - 7, head.Y - 12));
        stage.Line(Palette.Gold, 2.2f, new SKPoint(head.X + 2, head.Y - 5), new SKPoint(head.X, head.Y - 13));
        stage.Line(Palette.Lantern, 1.5f, new SKPoint(head.X + 9, head.Y + 3), new SKPoint(head.X + 14, head.Y + 6));
        stage.Canvas.DrawCircle(head.X + 2, head.Y - 2, 1.6f, stage.Fill(SKColors.White));
        stage.Canvas.DrawCircle(head.X + 2.4f, head.Y - 2, 0.8f, stage.Fill(Palette.Outline));
        SKPoint drum = stage.At(x, y, 12);
        Solid.Ball(stage, Palette.Gold, drum, 4.4f);
    });

    /// <summary>Shells as big as boats, set up for children to hide in.</summary>
    public static readonly Prop GiantShell = new(44, 34, 34, (stage, x, y) =>
    {
        SKPoint foot = stage.At(x, y + 8);
        SKColor rose = new(0xF8, 0xB8, 0xA8);
        for (int i = 0; i <= 10; i++)
        {
            float angle = MathF.PI * (0.06f + i * 0.088f);
            var (sin, cos) = MathF.SinCos(angle);
            stage.Line(rose.Lit(0.55f + (i % 2 == 0 ? 0.5f : 0.2f) - i * 0.015f), 9, new SKPoint(foot.X, foot.Y - 4), new SKPoint(foot.X - cos * 30, foot.Y - 4 - sin * 40));
        }
        stage.Canvas.DrawOval(foot.X, foot.Y - 2, 18, 7, stage.Fill(rose.Lit(0.6f)));
        Solid.Ball(stage, new SKColor(0xFA, 0xF8, 0xFF), new SKPoint(foot.X - 2, foot.Y - 8), 8);
    });

    /// <summary>A ring of ropes over straw mats.</summary>
    public static readonly Prop Ring = new(60, 52, 12, (stage, x, y) =>
    {
        Block.Paint(stage, x - 29, x + 29, y - 25, y + 25, 0, 6, Skin.Planks);
        using (Face mat = stage.Floor(x - 26, x + 26, y - 22, y + 22, 6))
        {
            mat.Rect(new SKColor(0xF2, 0xD4, 0x90), 0, 0, mat.Width, mat.Height);
            mat.Ring(Palette.Vermilion, mat.Width / 2, mat.Height / 2, 17, 2.4f);
            mat.Write("跤", mat.Width / 2, mat.Height / 2, 18, Palette.Vermilion);
        }
        People.Paint(stage, stage.At(x - 7, y - 3, 6), Wear.Monk, Heading.LowerRight, 1);
        People.Paint(stage, stage.At(x + 6, y + 4, 6), Wear.Monk, Heading.LowerLeft, 1);
        foreach (var (dx, dy) in (ReadOnlySpan<(float, float)>)[(-28, -24), (28, -24), (-28, 24), (28, 24)])
        {
            stage.Line(Palette.Vermilion, 2.6f, stage.At(x + dx, y + dy, 6), stage.At(x + dx, y + dy, 24));
            Solid.Ball(stage, Palette.Gold, x + dx, y + dy, 23, 2);
        }
        foreach (float z in (ReadOnlySpan<float>)[14, 21]) stage.Line(Palette.Paper, 1.1f, stage.At(x - 28, y + 24, z), stage.At(x + 28, y + 24, z), stage.At(x + 28, y - 24, z));
    });

    /// <summary>Coloured sand laid out grain by grain.</summary>
    public static readonly Prop SandPicture = new(64, 64, 0, (stage, x, y) =>
    {
        using Face floor = stage.Floor(x - 32, x + 32, y - 32, y + 32, 1);
        SKColor[] sands = [new(0xF6, 0xE6, 0xC0), new(0xE0, 0x52, 0x3C), new(0xF6, 0xB8, 0x3C), new(0x36, 0x9C, 0xB0), new(0xF6, 0xE6, 0xC0), new(0x7C, 0x5C, 0xB0), new(0xF0, 0x90, 0xA8)];
        for (int i = 0; i < sands.Length; i++) floor.Disc(sands[i], 32, 32, 31 - i * 4.3f);
        for (int i = 0; i < 12; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 12);
            floor.Disc(i % 2 == 0 ? Palette.Jade : Palette.Gold, 32 + cos * 22, 32 + sin * 22, 3.6f);
            floor.Disc(SKColors.White, 32 + cos * 12, 32 + sin * 12, 1.6f);
        }
        floor.Write("和", 32, 32, 9, Palette.Vermilion);
    });

    /// <summary>A stack of logs burning as high as a house.</summary>
    public static readonly Prop Bonfire = new(44, 40, 30, (stage, x, y) =>
    {
        for (int i = 0; i < 7; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 7 + 0.4f);
            stage.Line(new SKColor(0x7A, 0x4C, 0x30), 5, stage.At(x + cos * 15, y + sin * 15), stage.At(x - cos * 2, y - sin * 2, 20));
        }
    })
    {
        Vent = 44,
        Moves = (stage, x, y, phase) =>
        {
            SKPoint at = stage.At(x, y, 6);
            foreach (var (size, colour) in (ReadOnlySpan<(float, SKColor)>)[(1, new(0xF2, 0x5A, 0x1E)), (0.72f, new(0xFF, 0x96, 0x28)), (0.44f, new(0xFF, 0xD8, 0x58)), (0.2f, new(0xFF, 0xF8, 0xC8))])
            {
                using var flames = new SKPathBuilder();
                flames.MoveTo(at.X - 17 * size, at.Y);
                for (int i = 0; i < 5; i++)
                {
                    float x0 = at.X + (i - 2.5f) * 6.8f * size, flicker = MathF.Sin((phase + i * 0.31f + size) * MathF.Tau), tall = (46 - MathF.Abs(i - 2) * 11 + flicker * 6) * size;
                    flames.QuadTo(x0 - 2 * size, at.Y - tall * 0.5f, x0 + (3 + flicker * 4) * size, at.Y - tall);
                    flames.QuadTo(x0 + 7 * size, at.Y - tall * 0.55f, x0 + 6.8f * size, at.Y - 11 * size);
                }
                flames.QuadTo(at.X + 18 * size, at.Y + 8 * size, at.X, at.Y + 7 * size);
                flames.QuadTo(at.X - 16 * size, at.Y + 8 * size, at.X - 17 * size, at.Y);
                flames.Close();
                using SKPath path = flames.Detach();
                stage.Canvas.DrawPath(path, stage.Fill(colour));
            }
        },
    };

    public static readonly Prop Snowmen = new(46, 34, 26, (stage, x, y) =>
    {
        Wild.Snowman.Paint(stage, x - 15, y - 9);
        Wild.Snowman.Paint(stage, x + 13, y - 8);
        stage.Canvas.Save();
        SKPoint foot = stage.At(x, y + 8);
        stage.Canvas.Translate(foot.X, foot.Y);
        stage.Canvas.Scale(1.7f);
        stage.Canvas.Translate(-foot.X, -foot.Y);
        Wild.Snowman.Paint(stage, x, y + 8);
        stage.Canvas.Restore();
    });

    public static readonly Prop Ducks = new(44, 30, 0, (stage, x, y) =>
    {
        for (int i = 0; i < 6; i++)
        {
            SKPoint at = stage.At(x - 16 + i % 3 * 15, y - 9 + i / 3 * 17);
            SKColor feather = i % 3 == 1 ? new(0xF8, 0xCE, 0x4A) : SKColors.White;
            float size = i % 3 == 1 ? 0.65f : 1;
            stage.Canvas.DrawOval(at.X, at.Y + 1.6f, 7 * size, 2.4f * size, stage.Fill(SKColors.White.Fade(0.5f)));
            Solid.Ball(stage, feather, at, 5 * size, 0.7f);
            stage.Polygon(feather, new(at.X + 4 * size, at.Y - 1), new(at.X + 8 * size, at.Y - 4 * size), new(at.X + 4 * size, at.Y + 2));
            Solid.Ball(stage, i % 3 == 0 ? new SKColor(0x2C, 0x8C, 0x64) : feather, new SKPoint(at.X - 4 * size, at.Y - 5 * size), 2.7f * size);
            stage.Line(new SKColor(0xF4, 0x90, 0x24), 1.7f * size, new SKPoint(at.X - 6 * size, at.Y - 4.6f * size), new SKPoint(at.X - 9 * size, at.Y - 4 * size));
        }
    });

    public static readonly Prop Carp = new(50, 34, 0, (stage, x, y) =>
    {
        for (int i = 0; i < 8; i++)
        {
            SKPoint at = stage.At(x + stage.Luck.Between(-18, 18), y + stage.Luck.Between(-12, 12));
            SKColor scale = stage.Luck.Pick(new SKColor(0xFF, 0x72, 0x2A), new SKColor(0xFF, 0xF2, 0xE4), new SKColor(0xF8, 0xC0, 0x30));
            stage.Canvas.Save();
            stage.Canvas.RotateDegrees(stage.Luck.Between(-40, 40), at.X, at.Y);
            stage.Polygon(scale.Fade(0.9f), new(at.X + 5, at.Y), new(at.X + 11, at.Y - 3.4f), new(at.X + 11, at.Y + 3.4f));
            stage.Canvas.DrawOval(at.X, at.Y, 7, 2.7f, stage.Fill(scale));
            stage.Canvas.DrawOval(at.X - 1, at.Y - 0.5f, 2.6f, 1.4f, stage.Fill(new SKColor(0xE2, 0x3A, 0x28)));
            stage.Canvas.Restore();
        }
    });

    /// <summary>A stone turtle that carries a tablet.</summary>
    public static readonly Prop Turtle = new(32, 26, 34, (stage, x, y) =>
    {
        Solid.Ball(stage, Palette.Stone, x, y, 2, 13, 0.62f);
        SKPoint head = stage.At(x, y + 14, 7);
        Solid.Ball(stage, Palette.Stone.Towards(SKColors.White, 0.15f), head, 4.4f);
        foreach (var (dx, dy) in (ReadOnlySpan<(float, float)>)[(-10, 8), (10, 8)]) Solid.Ball(stage, Palette.StoneDark, x + dx, y + dy, 0, 3.4f);
        Block.Paint(stage, x - 7, x + 7, y - 3, y + 1, 13, 42, Skin.Stone);
        using Face tablet = stage.Front(x - 7, x + 7, y + 1, 13, 42);
        for (int column = 0; column < 3; column++)
            for (int i = 0; i < 6; i++) tablet.Rect(Palette.Outline.Fade(0.65f), 2.4f + column * 3.6f, 4 + i * 3.8f, 2, 2.4f);
    });
}
