namespace Lanting.Art;

/// <summary>Layers of combed straw or palm leaf with a ragged eave.</summary>
static class Thatch
{
    public static void Lay(Stage stage, Slope slope, SKColor straw)
    {
        float light = stage.LightOn(slope.Normal);
        using (var whole = slope.Whole(stage)) stage.Canvas.DrawPath(whole, stage.Fill(straw.Towards(Palette.TimberDark, 0.3f).Lit(light)));

        const int layers = 4;
        for (int layer = layers - 1; layer >= 0; layer--)
        {
            float from = layer / (float)layers, to = (layer + 1f) / layers;
            for (float s = 0.8f; s < slope.Length; s += 1.5f)
            {
                float top = slope.TopAt(s), room = 1 - top;
                float a = top + room * Math.Max(0, from - 0.04f), b = top + room * (to + stage.Luck.Between(-0.02f, 0.07f));
                float lean = stage.Luck.Between(-1.2f, 1.2f);
                SKColor stalk = straw.Vary(stage.Luck, 0.2f).Lit(light);
                stage.Line(stalk, stage.Luck.Between(1, 1.8f), stage.At(slope.At(s, a)), stage.At(slope.At(Math.Clamp(s + lean, 0, slope.Length), b)));
            }
            if (layer > 0) Shade(stage, slope, from, light);
        }
        using var shader = SKShader.CreateLinearGradient(stage.At(slope.At(slope.Length / 2, 0)), stage.At(slope.At(slope.Length / 2, 1)),
            [new SKColor(0x60, 0x28, 0x30, 60), new SKColor(0xFF, 0xE0, 0x80, 50)], SKShaderTileMode.Clamp);
        using var area = slope.Whole(stage);
        stage.Canvas.DrawPath(area, stage.Fill(shader));
    }

    static void Shade(Stage stage, Slope slope, float share, float light)
    {
        using var band = slope.Whole(stage, share + 0.06f, share + 0.13f);
        stage.Canvas.DrawPath(band, stage.Fill(Palette.TimberDark.Lit(light).Fade(0.28f)));
    }
}
