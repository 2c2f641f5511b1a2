namespace Lanting.Art;

/// <summary>The large gear of a trade: wheels, kilns, chimneys, silos.</summary>
static class Works
{
    /// <summary>A water wheel turning against the side wall.</summary>
    public static readonly Prop WaterWheel = new(12, 50, 46, (stage, x, y) =>
    {
        using (Face channel = stage.Floor(x - 10, x + 10, y - 34, y + 36, 0.5f))
        {
            channel.Rect(Palette.Stone, 0, 0, channel.Width, channel.Height, 2);
            channel.Rect(new SKColor(0x36, 0xAE, 0xBC), 3, 2, channel.Width - 6, channel.Height - 4, 1);
            for (int i = 0; i < 9; i++) channel.Rect(SKColors.White.Fade(0.7f), stage.Luck.Between(4, 12), stage.Luck.Between(4, channel.Height - 12), 1.4f, stage.Luck.Between(4, 9), 0.7f);
        }
    })
    {
        Moves = (stage, x, y, phase) =>
        {
            SKPoint At(float angle, float reach, float depth) => stage.At(x + depth, y + MathF.Cos(angle) * reach, 24 + MathF.Sin(angle) * reach);
            const int paddles = 8;
            Rim(-4);
            for (int i = 0; i < paddles; i++)
            {
                float turn = (i + phase) * MathF.Tau / paddles;
                stage.Polygon(Palette.Plank.Lit(MathF.Sin(turn) > 0 ? 0.95f : 0.6f), At(turn, 17, -5), At(turn, 17, 5), At(turn, 25, 5), At(turn, 25, -5));
            }
            Rim(4);

            void Rim(float depth)
            {
                using Face face = stage.Side(x + depth, y - 25, y + 25, -1, 49) with { Light = 0.8f };
                face.Ring(Palette.Timber, 25, 25, 20, 3.2f);
                face.Ring(Palette.Plank, 25, 25, 20, 1.4f);
                for (int i = 0; i < paddles; i++)
                {
                    // The face is painted from the front corner to the back and downwards.
                    var (up, ahead) = MathF.SinCos((i + phase) * MathF.Tau / paddles);
                    face.Line(Palette.Plank, 2, 25, 25, 25 - ahead * 19, 25 - up * 19);
                }
                face.Disc(Palette.Timber, 25, 25, 4.4f);
                face.Disc(Palette.Gold, 25, 25, 2);
            }
        },
    };

    /// <summary>A brick dome with fire in its mouth.</summary>
    public static readonly Prop Kiln = new(40, 36, 34, (stage, x, y) =>
    {
        SKColor brick = new(0xC0, 0x70, 0x48);
        Solid.Cylinder(stage, brick, x, y, 0, 18, 12, 17);
        for (int ring = 0; ring < 5; ring++) Solid.Cylinder(stage, brick.Vary(stage.Luck), x, y, 12 + ring * 4, 17 - ring * ring * 0.62f, 4.4f, 16 - (ring + 1) * (ring + 1) * 0.62f);
        Solid.Cylinder(stage, brick.Towards(Palette.Outline, 0.2f), x, y - 4, 26, 4.5f, 18, 3.6f);
        SKPoint mouth = stage.At(x, y + 17, 1);
        stage.Canvas.DrawOval(mouth.X - 2, mouth.Y - 6, 6.6f, 8.4f, stage.Fill(Palette.Lacquer));
        stage.Canvas.DrawOval(mouth.X - 2, mouth.Y - 4.6f, 4.8f, 6, stage.Fill(new SKColor(0xFF, 0x8E, 0x24)));
        stage.Canvas.DrawOval(mouth.X - 2, mouth.Y - 3, 2.8f, 3.6f, stage.Fill(new SKColor(0xFF, 0xE0, 0x70)));
        stage.Glow(mouth, 22, new SKColor(0xFF, 0x90, 0x30, 130));
    }) { Vent = 46 };

    /// <summary>A spring that comes down the rock into a basin.</summary>
    public static readonly Prop Cascade = new(26, 20, 0, (stage, x, y) =>
    {
        SKPoint pool = stage.At(x, y);
        for (int i = 0; i < 13; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 13);
            Solid.Ball(stage, Palette.StoneDark.Vary(stage.Luck, 0.15f), new SKPoint(pool.X + cos * 16, pool.Y + sin * 8), 3.4f, 0.8f);
        }
        stage.Canvas.DrawOval(pool.X, pool.Y, 14.6f, 7, stage.Fill(new SKColor(0x4C, 0xBC, 0xC8)));
    })
    {
        Moves = (stage, x, y, phase) =>
        {
            SKPoint foot = stage.At(x, y - 4), lip = new(foot.X, foot.Y - 58);
            stage.Polygon(new SKColor(0xBE, 0xEA, 0xF4), new(lip.X - 4, lip.Y), new(lip.X + 5, lip.Y + 1), new(foot.X + 8, foot.Y), new(foot.X - 7, foot.Y));
            for (int i = 0; i < 11; i++)
            {
                float fall = (phase + i * 0.37f) % 1, x0 = lip.X - 3 + i % 5 * 1.9f, top = lip.Y + fall * 44;
                stage.Line(SKColors.White, 1.6f, new SKPoint(x0, top), new SKPoint(x0 + (i % 5 - 2) * 0.6f, top + 12));
            }
            for (int i = 0; i < 6; i++) Solid.Ball(stage, SKColors.White, new SKPoint(foot.X - 8 + i * 3.4f, foot.Y + 1 + MathF.Sin((phase + i * 0.3f) * MathF.Tau) * 1.4f), 3, 0.7f);
        },
    };

    public static readonly Prop Chimney = new(12, 12, 50, (stage, x, y) =>
    {
        Block.Paint(stage, x - 6, x + 6, y - 6, y + 6, 0, 66, Skin.Brick);
        Block.Plain(stage, Palette.StoneDark, x - 7.5f, x + 7.5f, y - 7.5f, y + 7.5f, 64, 68);
    }) { Vent = 70 };

    /// <summary>A round rice store of woven straw under a pointed hat.</summary>
    public static readonly Prop Silo = new(34, 34, 44, (stage, x, y) =>
    {
        Solid.Cylinder(stage, Palette.Stone, x, y, 0, 16, 4);
        Solid.Cylinder(stage, Palette.Straw.Towards(Palette.Plaster, 0.3f), x, y, 4, 14, 28);
        SKPoint foot = stage.At(x, y);
        for (int i = 0; i < 3; i++)
            stage.Canvas.DrawArc(new SKRect(foot.X - 16.6f, foot.Y - 20 - i * 9, foot.X + 16.6f, foot.Y - 3.5f - i * 9), 0, 180, false, stage.Pen(Palette.Timber, 1.3f));
        stage.Canvas.DrawRect(foot.X - 9, foot.Y - 22, 8, 9, stage.Fill(Palette.Lacquer));
        using (Face sign = stage.Front(x - 8, x + 6, y + 11, 14, 28))
        {
            sign.Rect(Palette.Vermilion, 0, 0, 13, 13, 1);
            sign.Write("丰", 6.5f, 6.5f, 10, Palette.Gold);
        }
        Hat(stage, Palette.Straw, x, y, 30, 21, 22);
    });

    /// <summary>A treadle crane with a bale on its hook.</summary>
    public static readonly Prop Hoist = new(20, 20, 40, (stage, x, y) =>
    {
        Solid.Cylinder(stage, Palette.Stone, x, y, 0, 8, 4);
        stage.Line(Palette.Timber, 5, stage.At(x, y, 4), stage.At(x, y, 52));
        SKPoint tip = stage.At(x + 34, y + 6, 62);
        stage.Line(Palette.Plank, 4, stage.At(x - 14, y - 3, 40), tip);
        stage.Line(Palette.Timber, 2, stage.At(x, y, 22), stage.At(x + 20, y + 3, 55));
        stage.Line(Palette.Straw, 1.1f, tip, new SKPoint(tip.X, tip.Y + 30));
        Solid.Ball(stage, Palette.Straw, new SKPoint(tip.X, tip.Y + 36), 8, 0.8f);
        stage.Line(Palette.Vermilion, 1.4f, new SKPoint(tip.X - 7, tip.Y + 36), new SKPoint(tip.X + 7, tip.Y + 36));
    });

    /// <summary>A cone of straw, reeds or paper.</summary>
    public static void Hat(Stage stage, SKColor straw, float x, float y, float z, float radius, float height, float knob = 2.4f)
    {
        SKPoint top = stage.At(x, y, z + height);
        const int ribs = 64;
        for (int i = 0; i < ribs; i++)
        {
            float angle = i * MathF.Tau / ribs;
            if (MathF.Sin(angle + MathF.PI / 4) < -0.75f) continue;
            SKPoint rim = stage.At(x + MathF.Cos(angle) * radius, y + MathF.Sin(angle) * radius, z + stage.Luck.Between(-1.5f, 0.5f));
            float sun = Math.Clamp(0.74f - (rim.X - top.X) / radius * 0.42f, 0.2f, 1.1f);
            stage.Line(straw.Vary(stage.Luck, 0.16f).Lit(sun), radius * 0.16f, new SKPoint(top.X + (rim.X - top.X) * 0.05f, top.Y + 1), rim);
        }
        Solid.Ball(stage, straw.Towards(Palette.Timber, 0.4f), top, knob);
    }
}
