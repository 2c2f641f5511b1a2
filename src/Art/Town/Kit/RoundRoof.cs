namespace Lanting.Art;

/// <summary>Tiles running down a bell-shaped roof from a ring or a point.</summary>
static class RoundRoof
{
    /// <param name="finish">As for a <see cref="Roof"/>: lime or another glaze on eight ribs.</param>
    public static void Raise(Stage stage, SKColor tile, float x, float y, float z, float radius, float inner, float height, int finish = 0)
    {
        const int steps = 6;
        int rows = (int)(radius * MathF.Tau / 5.6f);
        SKPoint At(float angle, float t)
        {
            float reach = inner + (radius - inner) * t, rise = height * (1 - t) * (1 - 0.42f * t);
            return stage.At(x + MathF.Cos(angle) * reach, y + MathF.Sin(angle) * reach, z + rise);
        }
        // The far side first, so that the near rows lie over it.
        Span<SKPoint> strip = stackalloc SKPoint[steps * 2 + 2], shine = stackalloc SKPoint[steps + 1];
        foreach (int i in Enumerable.Range(0, rows).OrderBy(i => MathF.Sin(i * MathF.Tau / rows + MathF.PI / 4)))
        {
            float a = i * MathF.Tau / rows, width = MathF.Tau / rows, middle = a + width / 2;
            float light = Math.Clamp(0.72f + 0.42f * MathF.Cos(middle - MathF.PI * 0.72f), 0.3f, 1.12f);
            for (int k = 0; k <= steps; k++)
            {
                strip[k] = At(a, k / (float)steps);
                strip[^(k + 1)] = At(a + width, k / (float)steps);
                shine[k] = At(a + width * 0.4f, k / (float)steps);
            }
            SKColor face = tile.Vary(stage.Luck, 0.07f).Lit(light);
            stage.Polygon(face, strip);
            stage.Line(tile.Towards(Palette.Outline, 0.45f).Lit(light).Fade(0.8f), 0.9f, strip[..(steps + 1)]);
            stage.Line(tile.Towards(SKColors.White, 0.5f).Lit(light).Fade(0.7f), 0.8f, shine);
            SKPoint end = At(middle, 1);
            if (finish > 0 && i % Math.Max(1, rows / 8) == 0)
            {
                stage.Line(tile.Towards(Palette.Outline, 0.6f), 4.2f, strip[..(steps + 1)]);
                stage.Line((finish > 2 ? Roof.Edge(tile) : Palette.Plaster).Lit(light), 2.6f, strip[..(steps + 1)]);
                Solid.Ball(stage, finish > 2 ? Palette.Gold : Palette.Plaster, new SKPoint(end.X, end.Y - 1), 2.8f);
            }
            if (MathF.Sin(middle + MathF.PI / 4) < -0.3f) continue;
            stage.Canvas.DrawCircle(end.X, end.Y + 0.6f, 2.2f, stage.Fill(tile.Towards(Palette.Outline, 0.35f).Lit(light)));
            stage.Canvas.DrawCircle(end.X - 0.2f, end.Y + 0.3f, 1.4f, stage.Fill(tile.Towards(SKColors.White, 0.3f).Lit(light)));
        }
    }
}
