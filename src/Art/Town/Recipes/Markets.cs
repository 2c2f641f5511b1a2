namespace Lanting.Art;

/// <summary>Stalls in rows under bright cloths.</summary>
static class Markets
{
    public static void Square(Site site)
    {
        float size = site.Size;
        SkiaSharp.SKColor[] cloths = [Palette.Vermilion, Palette.Jade, Palette.Indigo, new(0xF0, 0xA0, 0x2C), Palette.Plum];
        int next = 0;
        for (float y = 10; y < size - 34; y += 46)
            for (float x = 10; x < size - 38; x += 48)
            {
                SkiaSharp.SKColor cloth = cloths[next++ % cloths.Length];
                float left = x, back = y;
                Prop goods = site.Luck.Pick(Stores.Fruit, Stores.Herbs, Stores.Fish, Stores.Rice);
                site.Plot.Add(left, left + 38, back, back + 20, 14, stage => Stall(stage, cloth, goods, left, back));
                site.Plot.Add(goods, left + 20, back + 31);
            }
        site.Banner(6, size - 14, 62);
        site.Plot.Add(Street.LampPost, size - 8, size - 10);
    }

    static void Stall(Stage stage, SkiaSharp.SKColor cloth, Prop goods, float x, float y)
    {
        foreach (float at in new[] { x + 1, x + 37 }) stage.Line(Palette.Timber, 1.8f, stage.At(at, y), stage.At(at, y, 30));
        Block.Plain(stage, Palette.Plank, x, x + 38, y + 5, y + 15, 0, 9);
        stage.Canvas.Save();
        stage.Canvas.Translate(0, -9);
        goods.Paint(stage, x + 19, y + 10);
        stage.Canvas.Restore();
        Signs.Awning(stage, cloth, x - 1, x + 39, y, 34, 22);
    }
}
