namespace Lanting.Art;

/// <summary>What a road tile of the game can carry.</summary>
public enum RoadKind { Road, Path, River, RoadOverPath, RoadOverWater, PathOverWater }

enum Way { Road, Path, River }

/// <summary>The sides on which a road cell is joined, by their place on the screen.</summary>
[Flags]
public enum Arms { None = 0, LowerLeft = 1, UpperLeft = 2, UpperRight = 4, LowerRight = 8 }

/// <summary>Road cells that knit together: sixteen pictures for each way.</summary>
static class Roads
{
    const float Middle = Stage.Cell / 2;

    /// <summary>Lines run past the cell and are cut off there, so no end cap ever shows at a join.</summary>
    const float Beyond = 16;

    public static Painted Paint(Way way, Arms arms, int seed = 0) =>
        Easel.Paint(1, 6, seed * 16 + (int)arms, false, _ => { }, null, stage => Draw(stage, way, arms));

    /// <summary>A street over a path; the arms tell how the street runs.</summary>
    public static Painted Crossing(Arms along, int seed = 0) => Easel.Paint(1, 6, seed, false, _ => { }, null, stage =>
    {
        const Arms rising = Arms.LowerLeft | Arms.UpperRight, falling = Arms.UpperLeft | Arms.LowerRight;
        bool falls = Bridges.LeadsToLowerRight(along);
        Draw(stage, Way.Path, falls ? rising : falling);
        Draw(stage, Way.Road, falls ? falling : rising);
    });

    public static void Draw(Stage stage, Way way, Arms arms)
    {
        stage.Canvas.Save();
        using (SKPath cell = Stage.Outline([stage.At(-0.4f, -0.4f), stage.At(60.4f, -0.4f), stage.At(60.4f, 60.4f), stage.At(-0.4f, 60.4f)]))
            stage.Canvas.ClipPath(cell);
        switch (way)
        {
            case Way.Road: Stone(stage, arms); break;
            case Way.Path: Dirt(stage, arms); break;
            default: Canals.Draw(stage, arms); break;
        }
        stage.Canvas.Restore();
    }

    static void Stone(Stage stage, Arms arms)
    {
        using Face face = stage.Floor(0, 60, 0, 60);
        using SKPath verge = Shape(arms, 27), kerb = Shape(arms, 24.5f), bed = Shape(arms, 20.5f);
        face.Path(new SKColor(0x4C, 0x44, 0x50, 60), verge);
        face.Path(new SKColor(0x8A, 0x7C, 0x6E), kerb);
        Kerb(face, kerb, new SKColor(0xEA, 0xDF, 0xC6));
        face.Canvas.Save();
        face.Canvas.ClipPath(bed, SKClipOperation.Intersect, true);
        Slabs(face);
        face.Canvas.Restore();
        face.Stroke(new SKColor(0x6A, 0x55, 0x55, 120), 1, bed);
    }

    /// <summary>The pattern repeats with the cell, so it runs on across every join.</summary>
    static void Slabs(Face face)
    {
        face.Rect(new SKColor(0x9E, 0x8E, 0x7C), 0, 0, 60, 60);
        var warm = new SKColor(0xD9, 0xC8, 0xA8);
        for (int row = 0; row < 8; row++)
            for (int i = -1; i < 6; i++)
            {
                float x = i * 10 + row % 2 * 5, y = row * 7.5f;
                SKColor slab = warm.Vary(face.Luck, 0.12f);
                face.Rect(slab, x + 0.35f, y + 0.35f, 9.3f, 6.8f, 1.2f);
                face.Line(SKColors.White.Fade(0.35f), 0.5f, x + 1.4f, y + 0.9f, x + 8.4f, y + 0.9f);
            }
    }

    static void Kerb(Face face, SKPath edge, SKColor stone)
    {
        using var joints = SKPathEffect.CreateDash([9.2f, 0.8f], 0);
        using var pen = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 7, Color = stone, PathEffect = joints };
        face.Canvas.Save();
        face.Canvas.ClipPath(edge, SKClipOperation.Intersect, true);
        face.Canvas.DrawPath(edge, pen);
        face.Canvas.Restore();
    }

    static void Dirt(Stage stage, Arms arms)
    {
        using Face face = stage.Floor(0, 60, 0, 60);
        var earth = new SKColor(0xDD, 0xB8, 0x7E);
        using SKPath verge = Shape(arms, 19), bed = Shape(arms, 16.5f), rutted = Shape(arms, 7);
        face.Path(new SKColor(0x8C, 0x70, 0x48, 90), verge);
        face.Path(earth, bed);
        face.Canvas.Save();
        face.Canvas.ClipPath(bed, SKClipOperation.Intersect, true);
        face.Stroke(earth.Towards(Palette.Timber, 0.22f).Fade(0.7f), 2.4f, rutted);
        for (int i = 0; i < 60; i++)
            face.Disc(earth.Vary(face.Luck, 0.16f).Fade(0.6f), face.Luck.Next() * 60, face.Luck.Next() * 60, face.Luck.Between(0.6f, 3.2f));
        for (int i = 0; i < 9; i++)
            face.Rect(new SKColor(0xE9, 0xDC, 0xC0).Vary(face.Luck), face.Luck.Next() * 58, face.Luck.Next() * 58, 2.4f, 1.8f, 0.9f);
        face.Canvas.Restore();
    }

    /// <summary>The area within a distance of the lines that join the arms; bends are round.</summary>
    public static SKPath Shape(Arms arms, float half)
    {
        SKPoint centre = new(Middle, Middle);
        SKPoint[] ends =
        [
            new(Middle, 60 + Beyond), new(-Beyond, Middle), new(Middle, -Beyond), new(60 + Beyond, Middle),
        ];
        var open = Enumerable.Range(0, 4).Where(i => arms.HasFlag((Arms)(1 << i))).ToArray();
        var lines = new SKPathBuilder();
        bool bend = open.Length == 2 && (open[1] - open[0]) % 2 == 1;
        if (!bend)
            foreach (int i in open)
            {
                lines.MoveTo(ends[i]);
                lines.LineTo(centre);
            }
        for (int k = 0; k < open.Length; k++)
            for (int m = k + 1; m < open.Length; m++)
            {
                if ((open[m] - open[k]) % 2 == 0) continue;
                SKPoint from = Edge(open[k]), to = Edge(open[m]);
                lines.MoveTo(ends[open[k]]);
                lines.LineTo(from);
                lines.QuadTo(centre, to);
                lines.LineTo(ends[open[m]]);
            }
        using SKPath skeleton = lines.Detach();
        using var pen = new SKPaint { Style = SKPaintStyle.Stroke, StrokeWidth = half * 2, StrokeJoin = SKStrokeJoin.Round, StrokeCap = SKStrokeCap.Butt };
        using SKPath fill = pen.GetFillPath(skeleton)!;
        if (open.Length > 1) return fill.Simplify()!;
        var round = new SKPathBuilder();
        round.AddCircle(Middle, Middle, half);
        using SKPath end = round.Detach();
        return open.Length == 0 ? new SKPath(end) : fill.Op(end, SKPathOp.Union)!;
    }

    static SKPoint Edge(int arm) => arm switch { 0 => new(Middle, 60), 1 => new(0, Middle), 2 => new(Middle, 0), _ => new(60, Middle) };
}
