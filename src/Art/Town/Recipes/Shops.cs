namespace Lanting.Art;

/// <summary>The plan of a shop: a hall at the back, its goods and its sign towards the street.</summary>
static class Shops
{
    public static void Plain(Site site)
    {
        switch (site.Recipe.Size)
        {
            case 1: Stall(site); break;
            case 2: House(site); break;
            default: Compound(site); break;
        }
    }

    /// <summary>A roof, a counter and a striped cloth: the smallest way to be in business.</summary>
    static void Stall(Site site)
    {
        Hall hall = site.Hall(10, 8, 38, 22) with { Height = 27, Base = 3, Storeys = 1, Front = [Bay.Open], Side = [Bay.Plain] };
        hall = hall with { Roof = hall.Roof with { Overhang = 6 } };
        site.Plot.Add(hall);
        site.Plot.Add(10, 48, 31, 44, 20, stage =>
        {
            Signs.Awning(stage, site.Trade.Cloth, 12, 46, 31, 26, 12);
            Platforms.Emblem(site, stage, 29, 34, 33, 0.8f);
        }, false);
        site.Banner(3, 40, 48);
        site.Spread(18, 56, 50, site.Trade.Goods);
    }

    static void House(Site site)
    {
        float size = site.Size, x = size * 0.15f, y = size * 0.1f, width = size * 0.72f, depth = size * 0.46f;
        if (site.Trade.Gear is { } gear)
        {
            x = size * 0.1f;
            width = size - x - gear.Width - 16;
            site.Plot.Add(gear, size - gear.Width / 2 - 5, y + Math.Max(gear.Depth / 2, depth * 0.55f));
        }
        else site.Plot.Add(site.Tree(), size - 10, y + 8);
        Hall hall = site.Hall(x, y, width, depth);
        site.Plot.Add(hall);
        Dress(site, hall);
        site.Spread(26, size - 8, size - 12, site.Trade.Goods);
    }

    /// <summary>A main hall with wings round a yard, the goods in two heaps beside the way in.</summary>
    static void Compound(Site site)
    {
        float size = site.Size, wing = size * 0.2f;
        bool both = site.Recipe.Size > 3;
        float left = both ? size * 0.28f : size * 0.09f, right = size * 0.72f;
        Hall main = site.Hall(left, size * 0.06f, right - left, size * 0.3f);
        site.Plot.Add(main);
        Dress(site, main);

        Hall side = main with { X = size * 0.77f, Y = size * 0.14f, Width = wing, Depth = size * 0.42f, Storeys = 1, Height = 27, Front = [Bay.Moon], Side = [Bay.Lattice, Bay.Door, Bay.Lattice] };
        if (site.Trade.Gear is { } gear) site.Plot.Add(gear, size - gear.Width / 2 - 8, size * 0.1f + gear.Depth / 2);
        else site.Plot.Add(side);
        if (both) site.Plot.Add(side with { X = size * 0.04f, Side = [Bay.Open, Bay.Open, Bay.Lattice] });

        float middle = (left + right) / 2, yard = size * 0.6f;
        if (site.Trade.Goods is [{ Width: > 34 } large, ..])
            for (float y = yard; y < size - 24; y += 26) site.Plot.Add(large, size * 0.08f + large.Width / 2, y);
        else Heap(site, size * 0.12f, middle - 14, yard + 8, size - 10);
        Heap(site, middle + 16, size - 12, yard + 14, size - 10);
        foreach (float off in new[] { -14f, 14f }) site.Plot.Add(Street.LampPost, middle + off, size - 12);
        site.Plot.Add(site.Tree(), size - 12, size * 0.7f);
    }

    /// <summary>A loose handful of goods in part of a yard, never more than the eye can sort.</summary>
    public static void Heap(Site site, float x0, float x1, float y0, float y1)
    {
        int next = site.Luck.Below(2);
        float deepest = site.Trade.Goods.Length == 0 ? 0 : site.Trade.Goods.Max(g => g.Depth);
        for (float y = y0 + deepest / 2; deepest > 0 && y + deepest / 2 <= y1; y += deepest + site.Luck.Between(5, 12))
        {
            float x = x0 + site.Luck.Between(0, 8);
            for (int i = 0; i < 3; i++)
            {
                Prop prop = site.Trade.Goods[next++ % site.Trade.Goods.Length];
                if (x + prop.Width > x1) break;
                site.Plot.Add(prop, x + prop.Width / 2, y);
                x += prop.Width + site.Luck.Between(4, 16);
            }
        }
    }

    /// <summary>Name board, emblem, awning, lanterns and banner, as many as the rank allows.</summary>
    public static void Dress(Site site, Hall hall, float? at = null)
    {
        Trade trade = site.Trade;
        float middle = at ?? hall.X + hall.Width / 2, eave = hall.FrontY + hall.Roof.Overhang;
        bool open = trade.Front.Contains(Bay.Open), large = site.Recipe.Size > 2;
        site.Plot.Add(hall.X, hall.X + hall.Width, hall.FrontY + 4.6f, hall.FrontY + 18, 10, stage =>
        {
            if (open) Signs.Awning(stage, trade.Cloth, middle - hall.Width * (at == null ? 0.28f : 0.2f), middle + hall.Width * (at == null ? 0.28f : 0.2f), hall.FrontY + 2, hall.Eave - 11, 16);
            if (site.Rank > 1 && site.Sign != "") Signs.Board(stage, site.Sign, middle, eave, hall.Eave - 6, large ? 13 : 11);
            Platforms.Emblem(site, stage, middle, eave - 2, hall.Eave + (large ? 14 : 11), large ? 1.25f : 1);
            int pairs = Math.Min(site.Rank, 1 + site.Recipe.Size / 2);
            for (int i = 0; i < pairs; i++)
            {
                float off = hall.Width / 2 - i * 15 + 2;
                Signs.Lantern(stage, middle - off, eave, hall.Eave - 6);
                Signs.Lantern(stage, middle + off, eave, hall.Eave - 6);
            }
        }, false);
        float poleX = Math.Max(6, hall.X - 12), poleY = Math.Min(hall.FrontY + 24, site.Size - 10);
        site.Banner(poleX, poleY, hall.Eave + 32);
    }
}
