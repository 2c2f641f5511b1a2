namespace Lanting.Art;

/// <summary>Plots built round a hole or a pool: mines, quarries, hot springs, rinks.</summary>
static class Workings
{
    /// <summary>A hill with a timbered mouth and rails of planks.</summary>
    public static void Mine(Site site)
    {
        float size = site.Size;
        site.Plot.Add(size * 0.1f, size * 0.82f, size * 0.08f, size * 0.56f, 46, stage =>
        {
            float x = size * 0.46f;
            Street.Crag(stage, size * 0.1f, size * 0.84f, size * 0.08f, size * 0.52f, size * 0.42f);
            using Face mouth = stage.Front(x - 15, x + 15, size * 0.57f, 0, 32);
            mouth.Rect(Palette.Timber, 0, 3, 30, 29, 2);
            mouth.Rect(Palette.Lacquer, 4, 8, 22, 24, 1);
            mouth.Veil(Palette.Glow, 4, 8, 22, 24, 0.1f, 0.45f);
            mouth.Rect(Palette.Plank, -2, 2, 34, 5, 1);
        });
        site.Plot.Add(Crafts.Planks, size * 0.46f, size * 0.72f);
        site.Spread(8, size - 8, size - 14, site.Trade.Goods);
        site.Plot.Add(site.Tree(), size - 12, size * 0.3f);
    }

    /// <summary>A warm pool with bathers, a changing hall behind it.</summary>
    public static void Spring(Site site)
    {
        float size = site.Size;
        Hall hall = site.Hall(size * 0.16f, size * 0.08f, size * 0.66f, size * 0.28f) with { Storeys = 1 + site.Added };
        site.Plot.Add(hall);
        Shops.Dress(site, hall);
        float back = hall.FrontY + 16, front = size - 8;
        site.Plot.Add(size * 0.2f, size * 0.86f, back, front, 0, stage =>
        {
            Gardens.Pond(stage, size * 0.2f, size * 0.86f, back, front);
            SKPoint middle = stage.At(size * 0.53f, (back + front) / 2);
            for (int i = 0; i < 3; i++)
            {
                var head = new SKPoint(middle.X - 16 + i * 15, middle.Y - 2 + i % 2 * 6);
                stage.Canvas.DrawOval(head.X, head.Y + 2.5f, 6, 2.2f, stage.Fill(SKColors.White.Fade(0.6f)));
                Solid.Ball(stage, new SKColor(0xFB, 0xD2, 0xA6), head, 3.8f);
                Solid.Ball(stage, Palette.Porcelain, new SKPoint(head.X, head.Y - 3.6f), 2.4f, 0.6f);
            }
        });
        site.Plot.Add(Street.Rocks, size * 0.14f, size * 0.82f);
    }
}
