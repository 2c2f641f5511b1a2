namespace Lanting.Art;

/// <summary>Water between stone banks, a little below the street.</summary>
static class Canals
{
    const float Drop = 8;

    static readonly SKColor Sea = new(0x2C, 0xA6, 0xB4, 225);

    public static void Draw(Stage stage, Arms arms)
    {
        using SKPath quay = Roads.Shape(arms, 27.5f), bed = Roads.Shape(arms, 22.5f);
        using (Face face = stage.Floor(0, 60, 0, 60))
        {
            face.Path(new SKColor(0x7A, 0x70, 0x66), quay);
            Coping(face, quay);
            face.Path(new SKColor(0x8C, 0x84, 0x80), bed);
        }
        stage.Canvas.Save();
        using (SKPath outline = OnScreen(stage, bed)) stage.Canvas.ClipPath(outline, SKClipOperation.Intersect, true);
        Courses(stage);
        stage.Canvas.Translate(0, Drop);
        using (Face water = stage.Floor(-30, 90, -30, 90)) Water(water, bed);
        stage.Canvas.Restore();
        using Face rim = stage.Floor(0, 60, 0, 60);
        rim.Stroke(new SKColor(0xFF, 0xF7, 0xE2, 210), 0.9f, bed);
    }

    /// <summary>Where a canal meets the sea: quays and water that sink away over the first cell of open water.</summary>
    /// <param name="from">The side the canal comes from.</param>
    public static Painted Mouth(Arms from, int seed = 0) => Easel.Paint(1, 6, seed, false, _ => { }, null, stage =>
    {
        var (inner, outer, arms) = from switch
        {
            Arms.LowerLeft => (stage.At(30, 60), stage.At(30, 0), Arms.LowerLeft | Arms.UpperRight),
            Arms.UpperRight => (stage.At(30, 0), stage.At(30, 60), Arms.LowerLeft | Arms.UpperRight),
            Arms.UpperLeft => (stage.At(0, 30), stage.At(60, 30), Arms.UpperLeft | Arms.LowerRight),
            _ => (stage.At(60, 30), stage.At(0, 30), Arms.UpperLeft | Arms.LowerRight),
        };
        stage.Canvas.SaveLayer();
        Roads.Draw(stage, Way.River, arms);
        using var depth = SKShader.CreateLinearGradient(inner, outer, [Sea.WithAlpha(0), Sea], [0.1f, 0.45f], SKShaderTileMode.Clamp);
        using var above = new SKPaint { Shader = depth, BlendMode = SKBlendMode.SrcATop };
        stage.Canvas.DrawPaint(above);
        using var sinking = SKShader.CreateLinearGradient(inner, outer, [SKColors.Black, SKColors.Transparent], [0.35f, 0.95f], SKShaderTileMode.Clamp);
        using var mask = new SKPaint { Shader = sinking, BlendMode = SKBlendMode.DstIn };
        stage.Canvas.DrawPaint(mask);
        stage.Canvas.Restore();
    });

    static SKPath OnScreen(Stage stage, SKPath flat)
    {
        SKPoint o = stage.At(0, 0), u = stage.At(1, 0) - o, v = stage.At(0, 1) - o;
        var result = new SKPath(flat);
        var matrix = new SKMatrix(u.X, v.X, o.X, u.Y, v.Y, o.Y, 0, 0, 1);
        result.Transform(in matrix);
        return result;
    }

    static void Coping(Face face, SKPath quay)
    {
        using var joints = SKPathEffect.CreateDash([11.2f, 0.8f], 0);
        using var pen = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 9, Color = new SKColor(0xDD, 0xD3, 0xBE), PathEffect = joints };
        face.Canvas.Save();
        face.Canvas.ClipPath(quay, SKClipOperation.Intersect, true);
        face.Canvas.DrawPath(quay, pen);
        face.Canvas.Restore();
    }

    static void Courses(Stage stage)
    {
        SKPoint corner = stage.At(0, 0);
        for (int i = 0; i < 34; i++)
            stage.Line(new SKColor(0x4E, 0x48, 0x50, 110), 0.7f, new SKPoint(corner.X - 50, corner.Y + i * 2.6f - 20), new SKPoint(corner.X + 50, corner.Y + i * 2.6f - 20));
    }

    static void Water(Face face, SKPath bed)
    {
        face.Canvas.Translate(30, 30);
        face.Path(new SKColor(0x2F, 0x9F, 0xA8), bed);
        face.Canvas.Save();
        face.Canvas.ClipPath(bed, SKClipOperation.Intersect, true);
        face.Stroke(new SKColor(0x1D, 0x6E, 0x88, 120), 9, bed);
        for (int i = 0; i < 16; i++)
        {
            float x = face.Luck.Between(0, 56), y = face.Luck.Between(0, 56), length = face.Luck.Between(3, 9);
            face.Line(new SKColor(0xC8, 0xF4, 0xEE, 150), 0.9f, x, y, x + length * 0.7f, y - length * 0.7f);
        }
        face.Canvas.Restore();
        face.Canvas.Translate(-30, -30);
    }
}
