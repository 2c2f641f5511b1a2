namespace Lanting.Art;

/// <summary>Stalls under bright cloths, and those who came too late to get one.</summary>
static class Markets
{
    public static void Square(Site site)
    {
        float size = site.Size;
        SKColor[] cloths = [Palette.Vermilion, Palette.Jade, Palette.Indigo, new(0xF0, 0xA0, 0x2C), Palette.Plum];
        int rows = site.Recipe.Size, next = site.Recipe.Seed, free = site.Recipe.Seed % rows, tower = rows > 2 ? 1 : 0;
        for (int row = 0; row < rows; row++)
            for (int column = 0; column < rows; column++)
            {
                float left = 10 + column * 48, back = 10 + row * 46;
                Prop goods = site.Trade.Goods.Length > 0 ? site.Luck.Pick(site.Trade.Goods) : site.Luck.Pick(Stores.Fruit, Stores.Herbs, Stores.Fish, Stores.Rice);
                if (site.Growth > 1 && row == 0 && column == tower)
                {
                    site.Lodge(left, back - 4, 38, 28);
                    continue;
                }
                if (row > 0 && (column + row) % rows == free)
                {
                    // A parasol, a mat and whatever the cart brought.
                    site.Plot.Add(Street.Umbrella, left + 14, back + 12);
                    site.Plot.Add(goods, left + 26, back + 33);
                    continue;
                }
                SKColor cloth = cloths[next++ % cloths.Length];
                site.Plot.Add(left, left + 38, back, back + 20, 14, stage => Stall(stage, cloth, goods, left, back));
                if ((row + column) % 2 == 0) site.Plot.Add(goods, left + 20, back + 31);
            }
        site.Banner(6, size - 14, 62);
        site.Plot.Add(Street.LampPost, size - 8, size - 10);
    }

    static void Stall(Stage stage, SKColor cloth, Prop goods, float x, float y)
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
