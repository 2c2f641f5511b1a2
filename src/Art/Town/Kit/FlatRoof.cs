namespace Lanting.Art;

/// <summary>The dry lands' roof: a clay terrace with a parapet, beam ends and a cloth against the sun.</summary>
static class FlatRoof
{
    public static void Raise(Stage stage, float x0, float x1, float y0, float y1, float z, SKColor clay)
    {
        const float eave = 2.5f, parapet = 7;
        Block.Plain(stage, clay, x0 - eave, x1 + eave, y0 - eave, y1 + eave, z - 1, z + parapet);
        using (Face floor = stage.Floor(x0, x1, y0, y1, z + parapet))
        {
            floor.Rect(clay.Lit(0.5f), 0, 0, floor.Width, floor.Height);
            floor.Rect(clay.Towards(Palette.Timber, 0.18f), 3.5f, 3.5f, floor.Width - 3.5f, floor.Height - 3.5f);
            SKColor rug = stage.Luck.Pick(Palette.Vermilion, Palette.Indigo, Palette.Jade);
            floor.Rect(rug, floor.Width * 0.56f, floor.Height * 0.4f, 18, 12);
            floor.Rect(Palette.Gold, floor.Width * 0.56f + 2, floor.Height * 0.4f + 2, 14, 8);
            floor.Rect(rug, floor.Width * 0.56f + 4, floor.Height * 0.4f + 3.6f, 10, 4.8f);
        }
        for (float x = x0 + 5; x < x1; x += 10) stage.Line(Palette.TimberDark, 3, stage.At(x, y1, z - 3), stage.At(x, y1 + 4, z - 3));
        for (float y = y0 + 5; y < y1; y += 10) stage.Line(Palette.TimberDark.Lit(0.4f), 3, stage.At(x1, y, z - 3), stage.At(x1 + 4, y, z - 3));
        Shade(stage, x0 + 6, Math.Min(x0 + 34, x1 - 4), y0 + 6, Math.Min(y0 + 28, y1 - 4), z + parapet);
        Solid.Vessel(stage, Palette.Clay, x1 - 8, y0 + 8, z + parapet, 4.5f, 11);
    }

    static void Shade(Stage stage, float x0, float x1, float y0, float y1, float z)
    {
        SKColor cloth = stage.Luck.Pick(Palette.Vermilion, new SKColor(0x2E, 0x9C, 0xA6), new SKColor(0xF0, 0x9A, 0x2C), Palette.Plum);
        foreach (var (x, y) in new[] { (x0, y0), (x1, y0), (x0, y1), (x1, y1) }) stage.Line(Palette.Timber, 1.5f, stage.At(x, y, z), stage.At(x, y, z + 17));
        const int stripes = 5;
        for (int i = 0; i < stripes; i++)
        {
            float a = x0 + (x1 - x0) * i / stripes, b = x0 + (x1 - x0) * (i + 1) / stripes;
            stage.Polygon(i % 2 == 0 ? cloth : Palette.Paper, stage.At(a, y0, z + 18), stage.At(b, y0, z + 18), stage.At(b, y1, z + 15), stage.At(a, y1, z + 15));
            stage.Polygon((i % 2 == 0 ? cloth : Palette.Paper).Lit(0.6f), stage.At(a, y1, z + 15), stage.At(b, y1, z + 15), stage.At((a + b) / 2, y1, z + 10.5f));
        }
    }
}
