namespace Lanting.Art;

/// <summary>Work under the open sky.</summary>
static class Grounds
{
    /// <summary>Fruit trees in rows behind a fence, ladders and baskets between them.</summary>
    public static void Orchard(Site site)
    {
        float size = site.Size;
        for (float y = 20; y < size - 24; y += 30)
            for (float x = 18; x < size - 8; x += 32)
                if (site.Growth < 2 || y > 50 || x > size * 0.55f) site.Plot.Add(Trees.Orchard, x + y % 60 * 0.1f, y);
        site.Lodge(12, 12, size * 0.4f, 30);
        Fences.Surround(site.Plot, Fence.Bamboo, size * 0.4f, size * 0.62f);
        site.Spread(14, size - 12, size - 15, Stores.Fruit);
        site.Banner(size * 0.4f, size - 6, 56);
    }

    /// <summary>A floor of beaten earth, straw in stacks and an ox with the roller.</summary>
    public static void Threshing(Site site)
    {
        float size = site.Size, middle = size * 0.5f;
        site.Plot.Add(middle - 26, middle + 30, middle - 12, middle + 40, 0, stage =>
        {
            SKPoint at = stage.At(middle, middle + 16);
            stage.Canvas.DrawOval(at.X, at.Y, 56, 27, stage.Fill(new SKColor(0xE8, 0xC8, 0x7C)));
            for (int i = 0; i < 170; i++)
            {
                var (sin, cos) = MathF.SinCos(stage.Luck.Next() * MathF.Tau);
                float reach = MathF.Sqrt(stage.Luck.Next());
                var straw = new SKPoint(at.X + cos * reach * 52, at.Y + sin * reach * 24);
                stage.Line(Palette.Straw.Vary(stage.Luck, 0.25f), 1, straw, new SKPoint(straw.X + stage.Luck.Between(-4, 4), straw.Y + stage.Luck.Between(-2, 2)));
            }
            // The roller first: the ox walks before it towards us, its master holds the rope.
            stage.Line(Palette.StoneDark, 10, stage.At(middle - 9, middle - 6, 4), stage.At(middle + 9, middle - 6, 4));
            stage.Line(Palette.Stone, 7, stage.At(middle - 9, middle - 6, 5), stage.At(middle + 9, middle - 6, 5));
            foreach (float side in (ReadOnlySpan<float>)[-9, 9]) stage.Line(Palette.Timber, 1.8f, stage.At(middle + side, middle - 6, 4), stage.At(middle + side * 0.4f, middle + 12, 8));
            Beasts.Paint(stage, stage.At(middle, middle + 18), Beasts.Ox, Heading.LowerLeft);
            People.Paint(stage, stage.At(middle + 24, middle + 10), Wear.StrawHat, Heading.LowerLeft, 1);
            stage.Line(Palette.Straw, 0.9f, stage.At(middle + 22, middle + 12, 8), stage.At(middle + 3, middle + 25, 13));
        }, false);
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(0.2f, 0.2f), (0.5f, 0.16f), (0.82f, 0.2f), (0.14f, 0.52f)])
            if (site.Growth < 2 || x < 0.2f || x > 0.8f) site.Plot.Add(Stores.Hay, size * x, size * y);
        site.Lodge(size * 0.24f, size * 0.06f, size * 0.42f, size * 0.16f);
        site.Plot.Add(Stores.Sacks, size * 0.86f, size * 0.86f);
        site.Plot.Add(Wares.Tools, size * 0.3f, size - 10);
    }

    /// <summary>Round kilns and walls of bricks put out to cool.</summary>
    public static void BrickKiln(Site site)
    {
        float size = site.Size;
        site.Plot.Add(Works.Kiln.Times(1 + site.Growth * 0.08f), size * 0.26f, size * 0.28f);
        if (site.Growth < 2) site.Plot.Add(Works.Kiln, size * 0.68f, size * 0.22f);
        site.Lodge(size * 0.52f, size * 0.08f, size * 0.36f, size * 0.26f);
        for (int i = 0; i < 3; i++)
        {
            float x = size * (0.12f + i * 0.29f), y = size * (0.62f + i % 2 * 0.08f);
            site.Plot.Add(x, x + 26, y, y + 12, 16, stage => Block.Paint(stage, x, x + 26, y, y + 12, 0, 10 + x % 3 * 4, Skin.Brick));
        }
        site.Spread(12, size - 8, size - 10, Stores.Crates, Crafts.Logs);
        site.Banner(6, size * 0.58f, 62);
    }

    /// <summary>Bamboo frames in the shallows, a hut and baskets of shells.</summary>
    public static void PearlBeds(Site site)
    {
        float size = site.Size;
        site.Plot.Add(4, size * 0.58f, size * 0.36f, size - 6, 0, stage =>
        {
            using (Face water = stage.Floor(6, size * 0.58f, size * 0.38f, size - 8, 1))
            {
                water.Rect(new SKColor(0x2E, 0xA0, 0xAC), 0, 0, water.Width, water.Height, 3);
                for (int i = 0; i < 16; i++) water.Rect(SKColors.White.Fade(0.4f), stage.Luck.Next() * (water.Width - 10), stage.Luck.Next() * water.Height, stage.Luck.Between(4, 10), 0.9f);
            }
            for (float y = size * 0.44f; y < size - 10; y += 15)
            {
                stage.Line(Palette.Bamboo, 1.8f, stage.At(7, y, 3), stage.At(size * 0.57f, y, 3));
                for (float x = 14; x < size * 0.55f; x += 11) Solid.Ball(stage, x % 22 < 11 ? Palette.Lantern : Palette.Porcelain, x, y, 2, 2.4f);
            }
        });
        Farms.Shed(site, size * 0.3f, 8, size * 0.42f, size * 0.22f);
        site.Plot.Add(Wares.Shells, size * 0.8f, size * 0.5f);
        site.Plot.Add(Wares.Shells, size * 0.78f, size * 0.78f);
        site.Plot.Add(size * 0.5f, size * 0.5f + 8, size * 0.33f, size * 0.34f, 0, stage => Platforms.Emblem(site, stage, size * 0.5f, size * 0.34f, 30, 1.2f), false);
        site.Banner(size * 0.64f, size - 10, 58);
    }

    /// <summary>A cabin on a rope between two towers.</summary>
    public static void Cableway(Site site)
    {
        float size = site.Size, low = 46, high = 84, x0 = size * 0.22f, x1 = size * 0.72f, y0 = size * 0.7f, y1 = size * 0.24f;
        void Mast(float x, float y, float top)
        {
            site.Plot.Add(x - 13, x + 13, y - 13, y + 13, top, stage =>
            {
                Block.Paint(stage, x - 13, x + 13, y - 13, y + 13, 0, 7, Skin.Stone);
                foreach (var (dx, dy) in (ReadOnlySpan<(float, float)>)[(-10, -10), (10, -10), (-10, 10), (10, 10)]) stage.Line(Palette.Timber.Lit(dx > 0 ? 0.5f : 0.95f), 3.6f, stage.At(x + dx, y + dy, 7), stage.At(x + dx * 0.5f, y + dy * 0.5f, top));
                for (float z = 20; z < top; z += 17) stage.Line(Palette.Plank, 2, stage.At(x - 9, y + 9, z), stage.At(x + 9, y + 9, z), stage.At(x + 9, y - 9, z));
                (site.Roof with { Hip = 1, Overhang = 5, Lift = 5, Cover = Cover.Tiles }).Raise(stage, x - 8, x + 8, y - 8, y + 8, top);
            });
        }
        site.Lodge(size * 0.08f, size * 0.08f, size * 0.42f, size * 0.2f);
        Mast(x1, y1, high);
        Mast(x0, y0, low);
        site.Plot.Add(x0 + 14, x1 - 14, y1 + 14, y0 - 14, 0, stage => stage.Line(Palette.TimberDark, 1.5f, stage.At(x0, y0, low - 3), stage.At((x0 + x1) / 2, (y0 + y1) / 2, (low + high) / 2 - 9), stage.At(x1, y1, high - 3)), false);
        site.Plot.Move(x0 + 16, x1 - 16, y0 - 13, y0 - 12, (stage, phase) =>
        {
            // To and fro within one round of pictures.
            float way = 0.5f + 0.2f * MathF.Sin(phase * MathF.Tau), x = x0 + (x1 - x0) * way, y = y0 + (y1 - y0) * way, z = low + (high - low) * way - 9 * MathF.Sin(way * MathF.PI) - 3;
            stage.Line(Palette.TimberDark, 1.6f, stage.At(x, y, z), stage.At(x, y, z - 9));
            Block.Plain(stage, Palette.Vermilion, x - 8, x + 8, y - 6, y + 6, z - 26, z - 13);
            Block.Plain(stage, Palette.Gold, x - 9.5f, x + 9.5f, y - 7.5f, y + 7.5f, z - 13, z - 10);
            using Face window = stage.Front(x - 8, x + 8, y + 6, z - 26, z - 13);
            window.Rect(Palette.Glow, 2, 2.4f, 12, 5);
        });
        site.Plot.Add(site.Tree(), size * 0.86f, size * 0.66f);
        site.Spread(size * 0.34f, size - 8, size - 12, site.Trade.Goods);
    }
}
