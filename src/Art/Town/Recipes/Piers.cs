namespace Lanting.Art;

/// <summary>Plots at the water and on it.</summary>
static class Piers
{
    /// <summary>A shed at the back, cargo in front, bollards along the edge.</summary>
    public static void Wharf(Site site)
    {
        float size = site.Size;
        Hall shed = site.Hall(size * 0.12f, size * 0.1f, size * 0.56f, size * 0.34f) with { Front = [Bay.Open, Bay.Open, Bay.Lattice], Storeys = 1 };
        site.Plot.Add(shed);
        Shops.Dress(site, shed);
        Shops.Heap(site, 20, size * 0.46f, shed.FrontY + 24, size - 8);
        Shops.Heap(site, size * 0.54f, size - 8, shed.FrontY + 16, size - 8);
        if (site.Recipe.Size > 2) site.Plot.Add(Works.Hoist, size * 0.5f, size - 26);
        site.Plot.Add(Stores.Crates, size - 16, size * 0.24f);
        site.Plot.Add(Street.LampPost, size - 9, size * 0.48f);
    }

    public static void PleasureBoat(Site site) => Afloat(site, site.Size * 0.42f, 14, stage => Boats.Pleasure(stage, site.Size / 2, site.Size / 2, site.Size * 0.42f));

    public static void Junk(Site site) => Afloat(site, site.Size * 0.42f, 13, stage => Boats.Junk(stage, site.Size / 2, site.Size / 2, site.Trade.Cloth, site.Size * 0.42f));

    public static void Sampan(Site site) => Afloat(site, 26, 7, stage => Boats.Sampan(stage, site.Size / 2, site.Size / 2));

    static void Afloat(Site site, float half, float beam, Action<Stage> boat)
    {
        float middle = site.Size / 2;
        site.Plot.Add(middle - half * 0.85f, middle + half * 0.85f, middle - beam * 0.7f, middle + beam * 0.7f, 16, boat);
    }
}
