namespace Lanting.Art;

/// <summary>What the builder shows on the ground while a house is carried about, and the level board beside a finished one.</summary>
static class Marks
{
    /// <summary>The ground below a carried house: a bright plot with a soft edge.</summary>
    public static Painted Plot(Land land, int cells) => Easel.Paint(cells, 4, 1, false, _ => { }, null, stage =>
    {
        using Face face = stage.Floor(0, stage.Size, 0, stage.Size);
        SKColor ground = land switch
        {
            Land.Snow => new(0xF6, 0xFA, 0xFF), Land.Sand or Land.Beach => new(0xF7, 0xE0, 0xA8), Land.Water => new(0x8A, 0xE0, 0xDA),
            Land.Rock => new(0xD2, 0xCC, 0xBE), Land.Mud => new(0xD0, 0xA6, 0x74), _ => new(0xB8, 0xDE, 0x6C),
        };
        face.Rect(SKColors.White.Fade(0.85f), 1, 1, face.Width - 2, face.Height - 2, 6);
        face.Rect(ground, 3.4f, 3.4f, face.Width - 6.8f, face.Height - 6.8f, 4);
        for (float at = Stage.Cell; at < stage.Size - 1; at += Stage.Cell)
        {
            face.Line(SKColors.White.Fade(0.55f), 1.2f, at, 6, at, face.Height - 6);
            face.Line(SKColors.White.Fade(0.55f), 1.2f, 6, at, face.Width - 6, at);
        }
    });

    /// <summary>The place a carried house left behind.</summary>
    public static Painted Hole(Land land, int cells) => Easel.Paint(cells, 4, 1, false, _ => { }, null, stage =>
    {
        using Face face = stage.Floor(0, stage.Size, 0, stage.Size);
        SKColor earth = land switch { Land.Water => new(0x1F, 0x7C, 0x9A), Land.Snow => new(0xA8, 0xBC, 0xD8), Land.Rock => new(0x80, 0x7C, 0x78), _ => new(0x94, 0x68, 0x42) };
        face.Rect(earth.Lit(0.35f), 2, 2, face.Width - 4, face.Height - 4, 5);
        face.Rect(earth, 5, 6.5f, face.Width - 8, face.Height - 9.5f, 4);
        for (int i = 0; i < 40 * cells * cells; i++)
            face.Disc(earth.Vary(stage.Luck, 0.18f).Fade(0.6f), stage.Luck.Between(8, face.Width - 8), stage.Luck.Between(9, face.Height - 8), stage.Luck.Between(0.6f, 3));
    });

    /// <summary>One cell of the area a landmark lifts.</summary>
    public static Painted Boost() => Easel.Paint(1, 4, 1, false, _ => { }, null, stage =>
    {
        using Face face = stage.Floor(0, stage.Size, 0, stage.Size);
        face.Rect(new SKColor(0xFF, 0xF6, 0xD0, 75), 0, 0, 60, 60);
        // Drawn many times as large, its rim is a soft band.
        foreach (var (x, y, width, height) in (ReadOnlySpan<(float, float, float, float)>)[(0, 0, 60, 1.3f), (0, 58.7f, 60, 1.3f), (0, 1.3f, 1.3f, 57.4f), (58.7f, 1.3f, 1.3f, 57.4f)])
            face.Rect(new SKColor(0xFF, 0xF4, 0xFF, 230), x, y, width, height);
    });

    /// <summary>A flat arrow on the ground, pointing to one side of the plot.</summary>
    public static Painted Arrow(Arms side) => Easel.Paint(0.6f, 6, 1, false, stage =>
    {
        var (x, y) = side switch { Arms.LowerLeft => (0f, 1f), Arms.UpperLeft => (-1f, 0f), Arms.UpperRight => (0f, -1f), _ => (1f, 0f) };
        SKPoint Spot(float along, float across, float z) => stage.At(18 + x * along - y * across, 18 + y * along + x * across, z);
        foreach (var (z, colour) in (ReadOnlySpan<(float, SKColor)>)[(0, new(0xB8, 0x6A, 0x14)), (3, Palette.Gold)])
            stage.Polygon(colour, Spot(14, 0, z), Spot(0, 13, z), Spot(0, 5, z), Spot(-12, 5, z), Spot(-12, -5, z), Spot(0, -5, z), Spot(0, -13, z));
        stage.Line(SKColors.White.Fade(0.8f), 1.2f, Spot(12, 0, 3), Spot(1.5f, 10.5f, 3));
    });

    /// <summary>The board that carries a building's level; a new house has one with a sprout instead of a number.</summary>
    public static Painted LevelBoard(bool fresh) => Easel.Paint(0.5f, 30, 1, false, stage =>
    {
        foreach (float post in (ReadOnlySpan<float>)[9, 21]) stage.Line(Palette.Timber, 2, stage.At(post, 15), stage.At(post, 15, 12));
        Block.Plain(stage, Palette.Timber, 4, 26, 14, 16.5f, 9, 26);
        using Face face = stage.Front(4, 26, 16.5f, 9, 26);
        face.Rect(Palette.Gold.Towards(Palette.Timber, 0.4f), 0, 0, 22, 17, 2);
        // Two hundred of them stand in a town: dark wood keeps quiet.
        face.Rect(fresh ? Palette.Jade.Towards(Palette.Outline, 0.35f) : Palette.TimberDark.Towards(Palette.Timber, 0.35f), 1.2f, 1.2f, 19.6f, 14.6f, 1.4f);
        if (!fresh) return;
        face.Line(SKColors.White, 1.4f, 11, 13.4f, 11, 8);
        face.Disc(new SKColor(0xD4, 0xF0, 0x8C), 8.2f, 6.6f, 2.4f);
        face.Disc(new SKColor(0xF0, 0xFA, 0xB8), 13.8f, 5.8f, 2.8f);
    });

    /// <summary>A jade disc on a post, with two arrows upwards: here the work goes faster.</summary>
    public static Painted HasteBadge() => Easel.Paint(0.5f, 40, 1, false, stage =>
    {
        stage.Line(Palette.Timber, 2.4f, stage.At(15, 15), stage.At(15, 15, 16));
        SKPoint at = stage.At(15, 15, 26);
        stage.Canvas.DrawCircle(at, 12, stage.Fill(Palette.Outline));
        stage.Canvas.DrawCircle(at, 11, stage.Fill(Palette.Gold));
        stage.Canvas.DrawCircle(at, 9, stage.Fill(Palette.Jade));
        foreach (float down in (ReadOnlySpan<float>)[-1, 4])
        {
            stage.Line(SKColors.White, 2.4f, new(at.X - 5, at.Y + down), new(at.X, at.Y + down - 4.5f));
            stage.Line(SKColors.White, 2.4f, new(at.X, at.Y + down - 4.5f), new(at.X + 5, at.Y + down));
        }
    });

    /// <summary>Rings in the water and a fish that leaps through them.</summary>
    public static Painted FishingSpot(int frame) => Easel.Paint(1, 30, 3, false, stage =>
    {
        if (frame is 0 or 5) return;
        float way = frame / 5f;
        SKPoint at = stage.At(30, 30), fish = new(at.X - 13 + way * 26, at.Y - MathF.Sin(way * MathF.PI) * 24);
        stage.Canvas.Save();
        stage.Canvas.Translate(fish.X, fish.Y);
        stage.Canvas.RotateDegrees(-50 + way * 100);
        var scale = new SKColor(0xF8, 0x7A, 0x30);
        stage.Polygon(scale.Lit(0.7f), new(-6, 0), new(-12, -5), new(-10.5f, 0), new(-12, 5));
        Solid.Ball(stage, scale, SKPoint.Empty, 7, 0.52f);
        stage.Canvas.DrawOval(-1, -1.2f, 3.4f, 1.4f, stage.Fill(SKColors.White.Fade(0.85f)));
        stage.Canvas.DrawCircle(4.6f, -0.8f, 0.8f, stage.Fill(Palette.Outline));
        stage.Canvas.Restore();
        for (int i = 0; i < 7; i++) Solid.Ball(stage, new SKColor(0xE4, 0xFA, 0xFC), new SKPoint(fish.X + stage.Luck.Between(-11, 7), at.Y - stage.Luck.Between(0, 15) * MathF.Sin(way * MathF.PI)), stage.Luck.Between(0.8f, 1.7f));
    }, null, stage =>
    {
        SKPoint at = stage.At(30, 30);
        for (int ring = 0; ring < 3; ring++)
        {
            float reach = 7 + (ring + frame / 6f) * 9, alpha = 0.9f - reach / 40;
            stage.Canvas.DrawOval(at.X, at.Y, reach, reach * 0.5f, stage.Pen(SKColors.White.Fade(Math.Max(0, alpha)), 1.7f));
        }
    });
}
