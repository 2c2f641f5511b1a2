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

    public static void Junk(Site site)
    {
        float middle = site.Size / 2, length = site.Size * 0.4f;
        Afloat(site, length, 13, stage => Boats.Junk(stage, middle, middle, length));
        Sails(site, length);
    }

    static void Sails(Site site, float length)
    {
        float middle = site.Size / 2;
        site.Plot.Move(middle - length * 0.8f, middle + length * 0.8f, middle + 9.5f, middle + 10, (stage, phase) => Boats.JunkSails(stage, middle, middle, site.Trade.Cloth, length, phase));
    }

    /// <summary>Sacks to the brim and a round store amidships.</summary>
    public static void GrainShip(Site site)
    {
        float middle = site.Size / 2, length = site.Size * 0.42f;
        Afloat(site, length, 13, stage =>
        {
            Boats.Junk(stage, middle, middle, length);
            stage.Canvas.Save();
            stage.Canvas.Translate(0, -10);
            Stores.Sacks.Paint(stage, middle + length * 0.22f, middle);
            Stores.Sacks.Paint(stage, middle + length * 0.6f, middle);
            stage.Canvas.Restore();
        });
        Sails(site, length);
    }

    /// <summary>Two floors of tea rooms on a broad hull.</summary>
    public static void TeaBoat(Site site)
    {
        float middle = site.Size / 2, length = site.Size * 0.44f;
        Afloat(site, length, 24, stage =>
        {
            Boats.Hull(stage, Palette.Vermilion, middle, middle, length, 24, 11);
            new Hall(middle - length * 0.66f, middle - 17, length * 1.2f, 32)
            {
                Foot = 11, Base = 1, Height = 24, Storeys = site.Rank > 3 ? 2 : 1, Post = Palette.Vermilion, Front = [Bay.Lattice, Bay.Open, Bay.Moon, Bay.Open, Bay.Lattice], Side = [Bay.Door],
                Roof = site.Roof with { Hip = 0.6f, Overhang = 6, Lift = 9, Cover = Cover.Tiles },
            }.Paint(stage);
            stage.Canvas.Save();
            stage.Canvas.Translate(0, -11);
            Street.Umbrella.Paint(stage, middle + length * 0.74f, middle + 2);
            stage.Canvas.Restore();
            for (int i = 0; i < 6; i++) Signs.Lantern(stage, middle - length * 0.66f + i * length * 0.24f, middle + 22, 33, 3.4f);
            Platforms.Emblem(site, stage, middle, middle + 22, 44, 1.3f);
        });
    }

    public static void Sampan(Site site) => Afloat(site, 26, 7, stage => Boats.Sampan(stage, site.Size / 2, site.Size / 2));

    static void Afloat(Site site, float half, float beam, Action<Stage> boat)
    {
        float middle = site.Size / 2;
        site.Plot.Add(middle - half * 0.85f, middle + half * 0.85f, middle - beam * 0.7f, middle + beam * 0.7f, 16, boat);
    }
}
