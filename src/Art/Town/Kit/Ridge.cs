using System.Numerics;

namespace Lanting.Art;

/// <summary>The heavy line of tiles that caps a roof and curls up where it ends.</summary>
static class Ridge
{
    public static void Cap(Stage stage, SKColor tile, float width, params ReadOnlySpan<Vector3> points)
    {
        Span<SKPoint> line = stackalloc SKPoint[points.Length], lit = stackalloc SKPoint[points.Length];
        for (int i = 0; i < points.Length; i++)
        {
            line[i] = stage.At(points[i] + Vector3.UnitZ * width * 0.35f);
            lit[i] = line[i] - new SKPoint(width * 0.1f, width * 0.3f);
        }
        stage.Line(tile.Towards(Palette.Outline, 0.6f), width + 1.5f, line);
        stage.Line(tile.Towards(Palette.Outline, 0.22f), width, line);
        stage.Line(tile.Towards(SKColors.White, 0.42f), width * 0.32f, lit);
    }

    /// <summary>A gourd for luck, or a band of tiles laid like lace.</summary>
    public static void Adorn(Stage stage, Adornment adornment, SKColor tile, Vector3 from, Vector3 to, float size)
    {
        Vector3 middle = (from + to) / 2;
        if (adornment == Adornment.Gourd)
        {
            SKPoint foot = stage.At(middle + Vector3.UnitZ * size * 0.8f);
            foreach (var (up, radius) in (ReadOnlySpan<(float, float)>)[(0.5f, 0.95f), (1.7f, 0.62f)])
            {
                stage.Canvas.DrawCircle(foot.X, foot.Y - up * size, radius * size + 0.8f, stage.Fill(tile.Towards(Palette.Outline, 0.6f)));
                Solid.Ball(stage, tile.Towards(SKColors.White, 0.15f), new SKPoint(foot.X, foot.Y - up * size), radius * size);
            }
            return;
        }
        Vector3 half = (to - from) * 0.3f;
        float height = size * 1.5f;
        int holes = Math.Max(3, (int)(half.Length() / size));
        stage.Polygon(tile.Towards(Palette.Outline, 0.3f), stage.At(middle - half), stage.At(middle + half), stage.At(middle + half + Vector3.UnitZ * height), stage.At(middle - half + Vector3.UnitZ * height));
        for (int i = 0; i < holes; i++)
        {
            SKPoint hole = stage.At(middle + half * ((i + 0.5f) * 2 / holes - 1) + Vector3.UnitZ * height * 0.62f);
            stage.Canvas.DrawCircle(hole.X, hole.Y, size * 0.34f, stage.Fill(tile.Towards(SKColors.White, 0.45f)));
        }
        Cap(stage, tile, size * 0.8f, middle - half * 1.06f + Vector3.UnitZ * height, middle + half * 1.06f + Vector3.UnitZ * height);
    }

    /// <summary>The horn at the end of a main ridge, leaning outwards.</summary>
    public static void Horn(Stage stage, SKColor tile, Vector3 foot, Vector3 outward, float size)
    {
        SKPoint a = stage.At(foot), b = stage.At(foot + outward * size * 0.8f + Vector3.UnitZ * size * 0.35f);
        SKPoint tip = stage.At(foot + outward * size * 0.55f + Vector3.UnitZ * size * 1.25f);
        var builder = new SKPathBuilder();
        builder.MoveTo(a.X, a.Y + size * 0.15f);
        builder.QuadTo(b, tip);
        builder.QuadTo(new SKPoint((a.X + b.X) / 2, (a.Y + b.Y) / 2 - size * 0.25f), new SKPoint(a.X, a.Y - size * 0.5f));
        builder.Close();
        using var horn = builder.Detach();
        stage.Canvas.DrawPath(horn, stage.Pen(tile.Towards(Palette.Outline, 0.6f), 1.4f));
        stage.Canvas.DrawPath(horn, stage.Fill(tile.Towards(SKColors.White, 0.18f)));
    }
}
