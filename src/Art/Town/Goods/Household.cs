namespace Lanting.Art;

/// <summary>What a family leaves in its yard; it tells who lives there.</summary>
static class Household
{
    static readonly SKColor[] Clothes = [new(0xE2, 0x4B, 0x3A), new(0xF4, 0xEE, 0xDD), new(0x3F, 0x86, 0xC9), new(0xF2, 0xB4, 0x3A), new(0x46, 0xA9, 0x84), new(0xE8, 0x84, 0x9D)];

    /// <summary>Robes and trousers on a line, dancing in the wind.</summary>
    public static readonly Prop Washing = new(46, 6, 22, (stage, x, y) =>
    {
        foreach (float off in (ReadOnlySpan<float>)[-22, 22]) stage.Line(Palette.Bamboo.Lit(0.7f), 2, stage.At(x + off, y), stage.At(x + off, y, 28));
        stage.Line(Palette.Paper, 0.9f, stage.At(x - 22, y, 27), stage.At(x, y, 25), stage.At(x + 22, y, 27));
    })
    {
        Moves = (stage, x, y, phase) =>
        {
            for (int i = 0; i < 5; i++)
            {
                SKPoint at = stage.At(x - 17 + i * 8.4f, y + 0.5f, 25.5f);
                float sway = MathF.Sin((phase + i * 0.21f) * MathF.Tau) * 2.2f, drop = 11 + i % 3 * 2;
                SKColor cloth = Clothes[i];
                if (i % 2 == 0)
                {
                    stage.Polygon(cloth, new(at.X - 6, at.Y + 1), new(at.X + 6, at.Y + 4), new(at.X + 5, at.Y + 7), new(at.X + 3, at.Y + 6.4f), new(at.X + 4 + sway, at.Y + drop + 3), new(at.X - 4 + sway, at.Y + drop), new(at.X - 3, at.Y + 4.6f), new(at.X - 6, at.Y + 4));
                    stage.Line(cloth.Lit(0.5f), 0.9f, new SKPoint(at.X, at.Y + 2), new SKPoint(at.X + sway, at.Y + drop));
                }
                else
                    foreach (float leg in (ReadOnlySpan<float>)[-1.8f, 1.8f]) stage.Line(cloth, 3, new SKPoint(at.X + leg, at.Y + 2 + leg * 0.4f), new SKPoint(at.X + leg * 1.3f + sway, at.Y + drop));
            }
        },
    };

    /// <summary>Cabbages and beans in short rows.</summary>
    public static readonly Prop Patch = new(34, 26, 3, (stage, x, y) =>
    {
        for (int row = 0; row < 3; row++)
        {
            float at = y - 8 + row * 8;
            Block.Plain(stage, new SKColor(0x96, 0x62, 0x3C), x - 16, x + 16, at - 2.8f, at + 2.8f, 0, 2);
            for (int i = 0; i < 5; i++)
            {
                SKPoint spot = stage.At(x - 13 + i * 6.5f, at, 3);
                if (row == 1) for (int leaf = -1; leaf <= 1; leaf++) stage.Line(new SKColor(0x4E, 0x96, 0x36), 1.7f, spot, new SKPoint(spot.X + leaf * 3, spot.Y - 7));
                else Solid.Ball(stage, row == 0 ? new SKColor(0x8E, 0xC8, 0x4C) : new SKColor(0xF0, 0x8A, 0x2C), spot, 2.9f, 0.85f);
            }
        }
    });

    public static readonly Prop Pumpkins = new(30, 16, 6, (stage, x, y) =>
    {
        for (int i = 0; i < 6; i++)
        {
            SKPoint at = stage.At(x - 10 + i % 3 * 10, y - 4 + i / 3 * 8, 3);
            Solid.Ball(stage, new SKColor(0xF0, 0x86, 0x28).Vary(stage.Luck, 0.12f), at, stage.Luck.Between(3.4f, 5), 0.78f);
            stage.Line(Palette.Leaf.Lit(0.6f), 1.4f, new SKPoint(at.X, at.Y - 3), new SKPoint(at.X + 1, at.Y - 6));
        }
    });

    /// <summary>Red peppers and yellow corn drying on a frame.</summary>
    public static readonly Prop Peppers = new(34, 6, 26, (stage, x, y) =>
    {
        foreach (float off in (ReadOnlySpan<float>)[-16, 16]) stage.Line(Palette.Timber, 2, stage.At(x + off, y), stage.At(x + off, y, 28));
        stage.Line(Palette.Timber, 2, stage.At(x - 17, y, 28), stage.At(x + 17, y, 28));
        for (int i = 0; i < 7; i++)
        {
            SKPoint at = stage.At(x - 13 + i * 4.4f, y + 1, 26);
            for (int k = 0; k < 6; k++) Solid.Ball(stage, i % 2 == 0 ? new SKColor(0xDC, 0x2A, 0x24) : new SKColor(0xF8, 0xC0, 0x38), new SKPoint(at.X + (k % 2 - 0.5f) * 1.6f, at.Y + 2 + k * 2.5f), 1.9f);
        }
    });

    public static readonly Prop Loom = new(30, 20, 22, (stage, x, y) =>
    {
        foreach (var (dx, dy) in (ReadOnlySpan<(float, float)>)[(-13, -8), (13, -8), (-13, 8), (13, 8)]) stage.Line(Palette.Timber, 2.4f, stage.At(x + dx, y + dy), stage.At(x + dx, y + dy, 20));
        stage.Polygon(new SKColor(0xC8, 0x3C, 0x56), stage.At(x - 11, y - 8, 15), stage.At(x + 11, y - 8, 15), stage.At(x + 11, y + 8, 10), stage.At(x - 11, y + 8, 10));
        for (int i = 0; i < 6; i++) stage.Line(i % 2 == 0 ? Palette.Gold : Palette.Paper, 1.2f, stage.At(x - 10 + i * 4, y - 8, 15.3f), stage.At(x - 10 + i * 4, y + 8, 10.3f));
        stage.Line(Palette.Timber, 3, stage.At(x - 14, y - 8, 20), stage.At(x + 14, y - 8, 20));
    });

    public static readonly Prop Beehives = new(34, 14, 14, (stage, x, y) =>
    {
        for (int i = 0; i < 3; i++)
        {
            float at = x - 11 + i * 11;
            for (int ring = 0; ring < 5; ring++) Solid.Cylinder(stage, Palette.Straw.Vary(stage.Luck), at, y, 2 + ring * 2.6f, 4.8f - ring * ring * 0.2f, 2.4f);
            SKPoint door = stage.At(at, y + 4.6f, 4);
            stage.Canvas.DrawOval(door.X, door.Y, 1.5f, 1.7f, stage.Fill(Palette.Lacquer));
        }
    });

    /// <summary>Steps up, planks down. One waits for courage, one is already proud.</summary>
    public static readonly Prop Slide = new(50, 16, 28, (stage, x, y) =>
    {
        const float top = 26, half = 6, rim = 4.5f;
        ReadOnlySpan<(float Along, float Up)> way = [(-6, top), (-1, 22), (6, 13.5f), (12, 7), (17, 4), (23, 3)];
        void Rail(float across, float light)
        {
            stage.Line(Palette.Vermilion.Lit(light), 2.2f, stage.At(x - 24, y + across), stage.At(x - 16, y + across, top + 1));
            foreach (float post in (ReadOnlySpan<float>)[-16, -6])
            {
                stage.Line(Palette.Vermilion.Lit(light), 2.6f, stage.At(x + post, y + across), stage.At(x + post, y + across, top + 9));
                Solid.Ball(stage, Palette.Gold, x + post, y + across, top + 8, 2);
            }
            stage.Line(Palette.Vermilion.Lit(light), 1.8f, stage.At(x - 16, y + across, top + 7), stage.At(x - 6, y + across, top + 7));
        }

        Rail(-half, 0.7f);
        for (int step = 1; step < 5; step++) stage.Line(Palette.Plank, 2.2f, stage.At(x - 24 + step * 1.7f, y - half, step * 5.4f), stage.At(x - 24 + step * 1.7f, y + half, step * 5.4f));
        Block.Plain(stage, Palette.Plank, x - 17, x - 5, y - half, y + half, top - 2.5f, top);
        for (int i = 1; i < way.Length; i++)
        {
            (float from, float high) = way[i - 1];
            (float to, float low) = way[i];
            SKPoint Spot(float along, float across, float up) => stage.At(x + along, y + across, up);
            stage.Polygon(Palette.Vermilion.Lit(0.7f), Spot(from, -half, high), Spot(to, -half, low), Spot(to, -half, low + rim), Spot(from, -half, high + rim));
            stage.Polygon(new SKColor(0xFF, 0xD0, 0x6A).Lit(i is 2 or 3 ? 0.92f : 1.05f), Spot(from, -half, high), Spot(to, -half, low), Spot(to, half, low), Spot(from, half, high));
            stage.Polygon(Palette.Vermilion, Spot(from, half, high - 1.5f), Spot(to, half, low - 1.5f), Spot(to, half, low + rim), Spot(from, half, high + rim));
        }
        Rail(half, 1);
    })
    {
        Moves = (stage, x, y, phase) =>
        {
            float wave = MathF.Sin(phase * MathF.Tau) * 25;
            People.Paint(stage, stage.At(x - 10, y, 26), Villager.Of(Wear.Child, 3), Heading.LowerRight, new Pose(FrontArm: 140 + wave, BackArm: -140 + wave));
        },
    };

    /// <summary>A rope swing with a child on it.</summary>
    public static readonly Prop Swing = new(30, 10, 26, (stage, x, y) =>
    {
        foreach (float off in (ReadOnlySpan<float>)[-14, 14])
        {
            stage.Line(Palette.Vermilion, 2.4f, stage.At(x + off, y - 4), stage.At(x + off, y, 36));
            stage.Line(Palette.Vermilion, 2.4f, stage.At(x + off, y + 6), stage.At(x + off, y, 36));
        }
        stage.Line(Palette.Vermilion, 2.8f, stage.At(x - 16, y, 36), stage.At(x + 16, y, 36));
    })
    {
        Moves = (stage, x, y, phase) =>
        {
            float swing = MathF.Sin(phase * MathF.Tau) * 9, lift = MathF.Abs(swing) * 0.3f;
            foreach (float off in (ReadOnlySpan<float>)[-5, 5]) stage.Line(Palette.Straw, 0.9f, stage.At(x + off, y, 35), stage.At(x + off, y + swing, 8 + lift));
            stage.Line(Palette.Plank, 2.6f, stage.At(x - 6, y + swing, 8 + lift), stage.At(x + 6, y + swing, 8 + lift));
            People.Paint(stage, stage.At(x, y + swing, 6 + lift), Wear.Child, Heading.LowerLeft);
        },
    };

    /// <summary>Little trees on a shelf, a scholar's pride.</summary>
    public static readonly Prop Bonsai = new(34, 12, 18, (stage, x, y) =>
    {
        Block.Plain(stage, Palette.Timber, x - 16, x + 16, y - 4, y + 4, 6, 8);
        foreach (float off in (ReadOnlySpan<float>)[-13, 13]) stage.Line(Palette.Timber, 2.4f, stage.At(x + off, y + 3), stage.At(x + off, y + 3, 6));
        for (int i = 0; i < 3; i++)
        {
            Solid.Vessel(stage, i % 2 == 0 ? Palette.Indigo : Palette.Clay, x - 10 + i * 10, y, 8, 3.4f, 4, 1);
            SKPoint at = stage.At(x - 10 + i * 10, y, 13);
            stage.Line(Palette.TimberDark, 1.4f, at, new SKPoint(at.X + 2 - i * 2, at.Y - 5));
            Foliage.Clump(stage, i == 1 ? new SKColor(0xF6, 0x8C, 0xAC) : Palette.Pine, new SKPoint(at.X + 2 - i * 2, at.Y - 7), 5, 3.4f);
        }
    });

    /// <summary>Blankets, a brazier and a pile of wood: winter in a yard.</summary>
    public static readonly Prop Fire = new(24, 20, 10, (stage, x, y) =>
    {
        for (int i = 0; i < 8; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 8);
            Solid.Ball(stage, Palette.StoneDark, x + cos * 8, y + sin * 8, 0, 2.4f);
        }
        foreach (float lean in (ReadOnlySpan<float>)[-5, 5]) stage.Line(Palette.TimberDark, 3, stage.At(x - lean, y - 4, 1), stage.At(x + lean, y + 3, 5));
    })
    {
        Vent = 14,
        Moves = (stage, x, y, phase) =>
        {
            SKPoint at = stage.At(x, y, 3);
            foreach (var (size, colour) in (ReadOnlySpan<(float, SKColor)>)[(1, new(0xF8, 0x6A, 0x20)), (0.66f, new(0xFF, 0xB0, 0x30)), (0.34f, new(0xFF, 0xF0, 0x90))])
            {
                float lick = MathF.Sin((phase + size) * MathF.Tau) * 2.4f, tall = (17 + MathF.Cos((phase * 2 + size) * MathF.Tau) * 3) * size;
                stage.Polygon(colour, new(at.X - 7 * size, at.Y), new(at.X - 4 * size, at.Y - tall * 0.55f), new(at.X + lick, at.Y - tall), new(at.X + 4.6f * size, at.Y - tall * 0.5f), new(at.X + 7 * size, at.Y), new(at.X, at.Y + 3 * size));
            }
        },
    };
}
