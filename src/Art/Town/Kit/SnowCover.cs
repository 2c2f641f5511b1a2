namespace Lanting.Art;

/// <summary>Snow on a slope; the lower half has already shed most of it, so that a roof keeps its colour.</summary>
static class SnowCover
{
    public static void Lay(Stage stage, Slope slope)
    {
        float light = stage.LightOn(slope.Normal);
        const int steps = 26;
        var edge = new float[steps + 1];
        for (int i = 0; i <= steps; i++) edge[i] = 0.44f + 0.07f * MathF.Sin(i * 1.3f) + stage.Luck.Between(-0.06f, 0.08f);
        using (var shade = Area(0.05f)) stage.Canvas.DrawPath(shade, stage.Fill(new SKColor(0x6C, 0x86, 0xB8).Lit(light)));
        using (var snow = Area(0)) stage.Canvas.DrawPath(snow, stage.Fill(Palette.Snow.Towards(new SKColor(0xA2, 0xBC, 0xE6), Math.Clamp(1.05f - light, 0, 0.75f))));

        SKPath Area(float thick)
        {
            var points = new List<SKPoint>();
            for (int i = 0; i <= steps; i++) points.Add(Point(i, 0));
            for (int i = steps; i >= 0; i--) points.Add(Point(i, edge[i] + thick));
            return Stage.Outline(points.ToArray());
        }

        SKPoint Point(int i, float share)
        {
            float s = slope.Length * i / steps, top = slope.TopAt(s);
            return stage.At(slope.At(s, top + (1 - top) * share));
        }
    }
}
