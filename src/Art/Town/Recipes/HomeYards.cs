namespace Lanting.Art;

/// <summary>Homes that are known by what stands beside the hall.</summary>
static class HomeYards
{
    /// <summary>A low hall, and beside it a slim tower with the best room in the house.</summary>
    public static void Turret(Site site)
    {
        float size = site.Size, width = size * 0.25f;
        Hall hall = site.Hall(size * 0.1f, size * 0.28f, size * 0.42f, size * 0.32f) with { Storeys = 1 + site.Added, Side = [Bay.Plain] };
        Hall tower = site.Hall(size * 0.62f, size * 0.12f, width, width) with
        {
            Storeys = (size > 130 || site.Trade.Rank > 2 ? 3 : 2) + site.Added, Height = 28, Shrink = 1.5f, Front = [Bay.Door], Side = [Bay.Lattice], Upper = [Bay.Moon],
        };
        site.Plot.Add(hall with { Roof = hall.Roof with { Hip = 0.55f } });
        site.Plot.Add(tower with { Roof = tower.Roof with { Hip = 1, Pitch = 1.25f, Overhang = 7, Lift = 9 } });
        Homes.Lanterns(site, hall);
        Fences.Surround(site, size * 0.36f, size * 0.6f);
        site.Plot.Add(site.Tree(), size * 0.82f, size * 0.6f);
        site.Plot.Add(Street.FlowerPot, size * 0.58f, hall.FrontY + 9);
        site.Spread(14, size * 0.74f, size - 19, site.Trade.Goods);
    }

    /// <summary>The best of the plot is a pond; the house stands back and looks at it.</summary>
    public static void Pond(Site site)
    {
        float size = site.Size, x0 = size * 0.4f, x1 = size * 0.9f, y0 = size * 0.5f, y1 = size * 0.88f;
        Hall hall = site.Hall(size * 0.1f, size * 0.1f, size * 0.56f, size * 0.24f);
        site.Plot.Add(hall);
        Homes.Lanterns(site, hall);
        site.Plot.Add(x0, x1, y0, y1, 0, stage => Gardens.Pond(stage, x0, x1, y0, y1));
        Hall arbour = site.Hall(size * 0.76f, size * 0.24f, size * 0.14f, size * 0.14f) with { Storeys = 1, Height = 22, Base = 3, Front = [Bay.Moon], Side = [Bay.Moon], Post = Palette.Vermilion };
        site.Plot.Add(arbour with { Roof = arbour.Roof with { Hip = 1, Pitch = 1.2f, Overhang = 6, Lift = 8 } });
        Fences.Surround(site, size * 0.12f, size * 0.34f);
        site.Plot.Add(site.Tree(), size * 0.2f, size * 0.56f);
        site.Spread(10, x0 - 4, size - 19, site.Trade.Goods);
    }
}
