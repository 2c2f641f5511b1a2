using System.Numerics;

namespace Lanting.Art;

/// <summary>Rows of half-round tiles on a slope, with round end tiles along the eave.</summary>
static class Tiles
{
    const float Row = 5.6f;
    const float Course = 4.6f;

    public static void Lay(Stage stage, Slope slope, SKColor tile)
    {
        float light = stage.LightOn(slope.Normal);
        SKColor face = tile.Lit(light), groove = tile.Towards(Palette.Outline, 0.45f).Lit(light);
        SKColor shine = tile.Towards(new SKColor(0xFF, 0xF4, 0xD8), 0.42f).Lit(Math.Max(light, 0.6f));

        if (stage.Far)
        {
            using (var flat = slope.Whole(stage)) stage.Canvas.DrawPath(flat, stage.Fill(face.Towards(SKColors.White, 0.13f)));
            Wash(stage, slope);
            return;
        }
        using (var whole = slope.Whole(stage)) stage.Canvas.DrawPath(whole, stage.Fill(groove));

        int rows = Math.Max(3, (int)MathF.Round(slope.Length / Row));
        float width = slope.Length / rows;
        var shines = new SKPathBuilder();
        var courses = new SKPathBuilder();
        for (int i = 0; i < rows; i++)
        {
            float s = i * width;
            using var strip = slope.Strip(stage, s + width * 0.14f, s + width * 0.86f);
            stage.Canvas.DrawPath(strip, stage.Fill(face.Vary(stage.Luck, 0.09f)));
            MarkRow(stage, slope, s, width, shines, courses, face);
        }
        using (var lines = courses.Detach()) stage.Canvas.DrawPath(lines, stage.Pen(groove.Fade(0.55f), 0.55f));
        using (var lines = shines.Detach()) stage.Canvas.DrawPath(lines, stage.Pen(shine.Fade(0.75f), 0.8f));
        Wash(stage, slope);
        Eave(stage, slope, tile, light, rows, width);
    }

    static void MarkRow(Stage stage, Slope slope, float s, float width, SKPathBuilder shines, SKPathBuilder courses, SKColor face)
    {
        float middle = s + width / 2, top = slope.TopAt(middle);
        int count = Math.Max(1, (int)((1 - top) * MathF.Sqrt(slope.Run * slope.Run + slope.Rise * slope.Rise) / Course));
        for (int k = 0; k < count; k++)
        {
            float t0 = top + (1 - top) * k / count, t1 = top + (1 - top) * (k + 0.9f) / count;
            SKPoint left = stage.At(slope.At(s + width * 0.16f, t1)), right = stage.At(slope.At(s + width * 0.84f, t1));
            SKPoint sink = stage.At(slope.At(middle, Math.Min(1, t1 + 0.025f)));
            courses.MoveTo(left);
            courses.QuadTo(sink, right);
            if (stage.Luck.Chance(0.12f))
            {
                SKColor odd = face.Vary(stage.Luck, 0.28f).Fade(0.6f);
                stage.Polygon(odd, stage.At(slope.At(s + width * 0.16f, t0)), stage.At(slope.At(s + width * 0.84f, t0)), right, left);
            }
            shines.MoveTo(stage.At(slope.At(s + width * 0.36f, t0 + (t1 - t0) * 0.25f)));
            shines.LineTo(stage.At(slope.At(s + width * 0.36f, t1)));
        }
    }

    /// <summary>Cool and deep below the ridge, warm where the flat eave faces the sky.</summary>
    static void Wash(Stage stage, Slope slope)
    {
        SKPoint ridge = stage.At(slope.At(slope.Length / 2, slope.Top)), eave = stage.At(slope.At(slope.Length / 2, 1));
        using var shader = SKShader.CreateLinearGradient(ridge, eave,
            [new SKColor(0x2A, 0x22, 0x50, 70), new SKColor(0x2A, 0x22, 0x50, 0), new SKColor(0xFF, 0xE6, 0xA0, 60)],
            [0, 0.5f, 1], SKShaderTileMode.Clamp);
        using var whole = slope.Whole(stage);
        stage.Canvas.DrawPath(whole, stage.Fill(shader));
    }

    static void Eave(Stage stage, Slope slope, SKColor tile, float light, int rows, float width)
    {
        var edge = new SKPoint[rows + 1];
        for (int i = 0; i <= rows; i++) edge[i] = stage.At(slope.At(i * width, 1) - Vector3.UnitZ * 1.6f);
        stage.Line(Palette.TimberDark.Lit(light), 3.4f, edge);
        for (int i = 0; i < rows; i++)
        {
            SKPoint end = stage.At(slope.At((i + 0.5f) * width, 1));
            stage.Canvas.DrawCircle(end.X, end.Y, 2.3f, stage.Fill(tile.Towards(Palette.Outline, 0.3f).Lit(light)));
            stage.Canvas.DrawCircle(end.X - 0.25f, end.Y - 0.3f, 1.55f, stage.Fill(tile.Towards(SKColors.White, 0.3f).Lit(light)));
        }
    }
}
