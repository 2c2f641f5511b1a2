namespace Lanting.Art;

/// <summary>From one room under straw to a walled court with wings.</summary>
static class Homes
{
    public static void Cottage(Site site)
    {
        float size = site.Size;
        bool small = site.Recipe.Size == 1;
        float width = small ? 40 : size * 0.64f, depth = small ? 28 : size * 0.44f, x = small ? 10 : size * 0.2f, y = small ? 9 : size * 0.14f;
        Hall hall = site.Hall(x, y, width, depth) with { Side = small ? [Bay.Shutter] : [Bay.Shutter, Bay.Plain] };
        if (small) hall = hall with { Height = 27, Base = 3, Roof = hall.Roof with { Overhang = 6 } };
        site.Plot.Add(hall);
        Lanterns(site, hall);
        Fences.Surround(site, size * 0.42f, size * 0.72f);
        site.Plot.Add(site.Tree(), 12, small ? 48 : size - 26);
        if (small) return;
        site.Plot.Add(Street.FlowerPot, size * 0.4f, hall.FrontY + 13);
        site.Spread(size * 0.62f, size - 12, size - 22, site.Trade.Goods);
        site.Plot.Add(Street.Bush, size - 14, hall.Y + 14);
        site.Plot.Add(Street.Bush, size - 12, hall.Y + 32);
    }

    /// <summary>The main hall looks over a court between two wings to a gate in the wall.</summary>
    public static void Court(Site site) => Court(site, site.Recipe.Seed % 2);

    /// <param name="gateForm">0 plain, 1 with a hipped roof, 2 with a floor above.</param>
    static void Court(Site site, int gateForm)
    {
        float size = site.Size, wing = size * 0.19f;
        Hall main = site.Hall(size * 0.16f, size * 0.07f, size * 0.68f, size * 0.25f);
        Hall left = site.Hall(size * 0.07f, size * 0.42f, wing, size * 0.36f) with { Storeys = 1, Height = 25, Front = [Bay.Moon], Side = [Bay.Lattice, Bay.Door, Bay.Lattice] };
        Hall right = left with { X = size * 0.74f, Side = [Bay.Lattice, Bay.Lattice, Bay.Lattice] };
        site.Plot.Add(main);
        site.Plot.Add(left);
        site.Plot.Add(right);
        Lanterns(site, main);
        float gate = size * 0.5f, edge = size - 8;
        Fences.Along(site.Plot, Fence.Wall, 4, gate - 17, edge, true);
        Fences.Along(site.Plot, Fence.Wall, gate + 17, size - 4, edge, true);
        Gate(site, gate, edge, gateForm);
        if (site.Trade.Gear is { Width: < 30 } || site.Trade.Gear == null)
        {
            site.Plot.Add(site.Trade.Gear ?? site.Tree(), size * 0.4f, size * 0.66f);
            site.Plot.Add(Street.TeaTable, size * 0.6f, size * 0.58f);
            site.Plot.Add(Street.FlowerPot, size * 0.38f, size * 0.44f);
            site.Plot.Add(Street.FlowerPot, size * 0.62f, size * 0.44f);
        }
        else site.Plot.Add(site.Trade.Gear, size * 0.5f, size * 0.62f);
        if (site.Rank < 4) return;
        site.Plot.Add(Street.Lion, gate - 24, edge + 1);
        site.Plot.Add(Street.Lion, gate + 24, edge + 1);
    }

    /// <summary>The same court behind a gate that is a tower itself.</summary>
    public static void GateTower(Site site) => Court(site, 2);

    static void Gate(Site site, float x, float y, int form)
    {
        float wide = 15 + form * 2;
        Hall gate = site.Hall(x - wide, y - 10 - form * 3, wide * 2, 12 + form * 3) with { Storeys = form == 2 ? 2 : 1, Height = 27 + form * 2, Base = 2, Shrink = 1.5f, Front = [Bay.Door], Side = [Bay.Plain] };
        site.Plot.Add(gate with { Roof = gate.Roof with { Overhang = 6, Lift = 5 + form * 2, Hip = form == 0 ? 0 : 0.55f } });
        site.Plot.Add(x - 14, x + 14, y + 3, y + 6, 0, stage =>
        {
            Signs.Lantern(stage, x - 14, y + 6, 26, 3.2f);
            Signs.Lantern(stage, x + 14, y + 6, 26, 3.2f);
        }, false);
    }

    public static void Lanterns(Site site, Hall hall)
    {
        if (site.Rank < 2) return;
        float middle = hall.X + hall.Width / 2, eave = hall.FrontY + hall.Roof.Overhang;
        site.Plot.Add(hall.X, hall.X + hall.Width, hall.FrontY + 4.6f, eave + 2, 0, stage =>
        {
            Signs.Lantern(stage, middle - 13, eave, hall.Eave - 5, 3.4f);
            Signs.Lantern(stage, middle + 13, eave, hall.Eave - 5, 3.4f);
        }, false);
    }
}
