using SkiaSharp;

namespace Lanting.Art;

/// <summary>The large gear of a trade: wheels, kilns, chimneys, silos.</summary>
static class Works
{
    /// <summary>A water wheel turning against the side wall.</summary>
    public static readonly Prop WaterWheel = new(12, 50, 46, (stage, x, y) =>
    {
        SKPoint pool = stage.At(x, y + 4);
        for (int i = 0; i < 9; i++)
            stage.Canvas.DrawOval(pool.X + stage.Luck.Between(-14, 14), pool.Y + stage.Luck.Between(-5, 5), stage.Luck.Between(2, 5), stage.Luck.Between(1, 2.4f), stage.Fill(new SKColor(0xC9, 0xF1, 0xF5)));
    })
    {
        Moves = (stage, x, y, phase) =>
        {
            foreach (float depth in (ReadOnlySpan<float>)[x - 5, x + 5])
            {
                using Face face = stage.Side(depth, y - 25, y + 25, 0, 50);
                face.Ring(Palette.Timber, 25, 25, 22, 3);
                face.Ring(Palette.Plank, 25, 25, 15, 1.6f);
                for (int i = 0; i < 12; i++)
                {
                    var (dy, dx) = MathF.SinCos((i + phase) * MathF.Tau / 12);
                    face.Line(Palette.Plank, 1.7f, 25, 25, 25 + dx * 22, 25 + dy * 22);
                    face.Line(Palette.TimberDark, 2.8f, 25 + dx * 20, 25 + dy * 20, 25 + dx * 26, 25 + dy * 26);
                }
                face.Disc(Palette.TimberDark, 25, 25, 4);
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
    public static void Hat(Stage stage, SKColor straw, float x, float y, float z, float radius, float height)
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
        Solid.Ball(stage, straw.Towards(Palette.Timber, 0.4f), top, 2.4f);
    }
}
