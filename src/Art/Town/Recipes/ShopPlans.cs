namespace Lanting.Art;

/// <summary>Houses of business that can be told apart by their outline alone.</summary>
static class ShopPlans
{
    /// <summary>The gable looks at the street.</summary>
    public static void Gable(Site site)
    {
        float size = site.Size;
        Hall hall = site.Hall(size * 0.2f, size * 0.08f, size * 0.42f, size * 0.58f) with { Side = [Bay.Lattice, Bay.Lattice, Bay.Lattice] };
        site.Plot.Add(hall);
        Shops.Dress(site, hall);
        Aside(site, size * 0.8f, size * 0.08f, size * 0.66f);
        site.Spread(24, size - 8, size - 13, site.Trade.Goods);
    }

    /// <summary>A wing comes forward on the right and shelters a yard.</summary>
    public static void Corner(Site site)
    {
        float size = site.Size;
        Hall main = site.Hall(size * 0.1f, size * 0.08f, size * 0.76f, size * 0.3f);
        Hall wing = main with { X = size * 0.62f, Y = size * 0.5f, Width = size * 0.25f, Depth = size * 0.34f, Storeys = 1, Height = 25, Front = [Bay.Moon], Side = [Bay.Lattice, Bay.Door, Bay.Lattice] };
        site.Plot.Add(main);
        site.Plot.Add(wing with { Roof = wing.Roof with { Overhang = 7 } });
        Shops.Dress(site, main, (main.X + wing.X) / 2 + 2);
        Shops.Heap(site, 24, size * 0.56f, size * 0.62f, size - 8);
    }

    /// <summary>A low front house with a tall one behind.</summary>
    public static void Tandem(Site site)
    {
        float size = site.Size;
        Hall back = site.Hall(size * 0.2f, size * 0.05f, size * 0.62f, size * 0.26f) with { Storeys = Math.Max(2 + site.Added, site.Storeys) };
        Hall front = site.Hall(size * 0.12f, size * 0.4f, size * 0.72f, size * 0.22f) with { Storeys = 1, Height = 27 };
        site.Plot.Add(back);
        site.Plot.Add(front with { Roof = front.Roof with { Overhang = 7, Pitch = 0.8f } });
        Shops.Dress(site, front);
        site.Spread(24, size - 8, size - 12, site.Trade.Goods);
    }

    /// <summary>Three small floors above each other.</summary>
    public static void Tower(Site site)
    {
        float size = site.Size, width = size * 0.4f;
        Hall tower = site.Hall(size * 0.16f, size * 0.12f, width, width) with { Storeys = (size > 130 ? 4 : 3) + site.Added, Height = 27, Shrink = 3.5f, Side = [Bay.Lattice, Bay.Lattice] };
        site.Plot.Add(tower with { Roof = tower.Roof with { Hip = 1, Cover = tower.Roof.Cover == Cover.Flat ? Cover.Tiles : tower.Roof.Cover, Overhang = 8 }, Finial = true });
        Hall shed = site.Hall(size * 0.68f, size * 0.16f, size * 0.2f, size * 0.34f) with { Storeys = 1, Height = 22, Base = 3, Front = [Bay.Shutter], Side = [Bay.Open, Bay.Open] };
        site.Plot.Add(shed with { Roof = shed.Roof with { Overhang = 5 } });
        Shops.Dress(site, tower);
        site.Spread(24, size - 8, size - 14, site.Trade.Goods);
    }

    /// <summary>Guests sit on the roof of the ground floor.</summary>
    public static void Terrace(Site site)
    {
        float size = site.Size, x0 = size * 0.1f, x1 = size * 0.84f, y0 = size * 0.08f, y1 = size * 0.58f;
        const float deck = 34;
        Hall ground = site.Hall(x0, y0, x1 - x0, y1 - y0) with { Storeys = 1, Height = 28, Roof = new Roof(Palette.Plank) };
        site.Plot.Add(x0, x1, y0, y1, 60, stage =>
        {
            Block.Paint(stage, x0 - 3, x1 + 3, y0 - 2, y1 + 3, 0, 5, Skin.Stone);
            using (Face side = stage.Side(x1, y0, y1, 5, deck)) Wall.Paint(side, site.Wall, site.Post, Bay.Lattice, Bay.Lattice);
            using (Face front = stage.Front(x0, x1, y1, 5, deck)) Wall.Paint(front, site.Wall, site.Post, site.Trade.Front);
            Block.Paint(stage, x0 - 5, x1 + 5, y0 - 3, y1 + 6, deck, deck + 3, Skin.Planks);
            Hall upper = site.Hall(x0 + 5, y0 + 4, (x1 - x0) * 0.46f, (y1 - y0) * 0.6f) with { Foot = deck + 3, Base = 1, Storeys = 1 + site.Added, Height = 24, Shrink = 4, Front = [Bay.Lattice, Bay.Door], Side = [Bay.Moon] };
            (upper with { Roof = upper.Roof with { Overhang = 6, Lift = 8 } }).Paint(stage);
            stage.Canvas.Save();
            stage.Canvas.Translate(0, -deck - 3);
            Street.Umbrella.Paint(stage, x1 - 17, y0 + 16);
            if (size > 130) Street.Umbrella.Paint(stage, x1 - 18, y0 + 54);
            Street.TeaTable.Paint(stage, x0 + 22, y1 - 10);
            stage.Canvas.Restore();
            Rail(stage, x0 - 4, x1 + 4, y0 - 2, y1 + 5, deck + 3);
        });
        site.Plot.Gather(Company.Guests, x1 - 17, y0 + 16, deck + 3);
        if (size > 130) site.Plot.Gather(Company.Guests, x1 - 18, y0 + 54, deck + 3);
        Shops.Dress(site, ground);
        site.Spread(24, size - 8, size - 13, site.Trade.Goods);
    }

    /// <summary>A red railing along the two near edges of a deck.</summary>
    public static void Rail(Stage stage, float x0, float x1, float y0, float y1, float z, float height = 8)
    {
        void Run(Func<float, float, SKPoint> spot, float from, float to, float light)
        {
            SKColor red = Palette.Vermilion.Lit(light);
            for (float at = from; at <= to; at += 8) stage.Line(red, 1.7f, spot(at, z), spot(at, z + height));
            stage.Line(red, 2, spot(from, z + height), spot(to, z + height));
            stage.Line(red, 1.2f, spot(from, z + height * 0.5f), spot(to, z + height * 0.5f));
        }
        Run((at, up) => stage.At(x1, at, up), y0, y1, 0.5f);
        Run((at, up) => stage.At(at, y1, up), x0, x1, 0.95f);
    }

    /// <summary>An open pavilion on a round base.</summary>
    public static void Pavilion(Site site)
    {
        float size = site.Size, x = size * 0.45f, y = size * 0.4f, radius = size * 0.29f;
        const float eave = 36;
        site.Plot.Add(x, y, radius, eave + 16, stage =>
        {
            Solid.Cylinder(stage, Palette.Stone, x, y, 0, radius, 5);
            Solid.Cylinder(stage, Palette.Plank, x, y, 5, radius * 0.92f, 1);
            void Posts(bool near)
            {
                for (int i = 0; i < 8; i++)
                {
                    var (sin, cos) = MathF.SinCos(i * MathF.Tau / 8 + 0.2f);
                    if (sin + cos > 0 == near) Solid.Cylinder(stage, site.Post, x + cos * radius * 0.8f, y + sin * radius * 0.8f, 6, 1.8f, eave - 6);
                }
            }
            Posts(false);
            stage.Canvas.Save();
            stage.Canvas.Translate(0, -6);
            (site.Trade.Goods is [{ Height: < 20 } ware, ..] ? ware : Street.TeaTable).Paint(stage, x, y);
            stage.Canvas.Restore();
            Posts(true);
            float top = eave;
            if (site.Growth > 1)
            {
                RoundRoof.Raise(stage, site.Roof.Colour, x, y, eave, radius * 1.14f, radius * 0.62f, radius * 0.24f, site.Growth);
                top += radius * 0.24f + 19;
                Landmarks.Drum(stage, x, y, top - 20, radius * 0.6f, 21, site.Post);
            }
            float cap = site.Growth > 1 ? 0.7f : 1;
            RoundRoof.Raise(stage, site.Roof.Colour, x, y, top, radius * 1.14f * cap, 2, radius * 0.86f * cap, site.Growth);
            Solid.Ball(stage, Palette.Gold, x, y, top + radius * 0.84f * cap, 3.4f + site.Growth * 0.5f);
            for (int i = 0; i < 4; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.PI / 4.5f + 0.1f);
                Signs.Lantern(stage, x + cos * radius * 1.08f, y + sin * radius * 1.08f, eave - 1, 3.4f);
            }
            Platforms.Emblem(site, stage, x + radius * 0.55f, y + radius * 0.85f, eave + 6, 1.1f);
            if (site.Rank > 1 && site.Sign != "") Signs.Board(stage, site.Sign, x + radius * 0.2f, y + radius * 1.02f, eave - 13, 9);
        });
        site.Plot.Add(site.Tree(), size - 11, size * 0.2f);
        site.Spread(24, size - 8, size - 14, site.Trade.Goods);
        site.Banner(7, size * 0.74f, 62);
    }

    /// <summary>Rooms in the rock behind a small porch.</summary>
    public static void Cave(Site site)
    {
        float size = site.Size, x0 = size * 0.08f, x1 = size * 0.9f, y1 = size * 0.54f;
        site.Plot.Add(x0, x1, size * 0.06f, y1, 58, stage =>
        {
            Street.Crag(stage, x0, x1, size * 0.06f, y1 - 4, size * 0.62f);
            Summit(stage, site, x0 + (x1 - x0) * 0.5f, size * 0.2f, size * 0.44f);
            float middle = (x0 + x1) / 2;
            foreach (float off in (ReadOnlySpan<float>)[-0.3f, 0.3f])
            {
                using Face window = stage.Front(middle + off * size - 9, middle + off * size + 9, y1 + 2, 8, 30);
                Arch(window, site.Post, false);
            }
            using (Face door = stage.Front(middle - 15, middle + 15, y1 + 3, 0, 36)) Arch(door, site.Post, true);
        });
        Hall porch = site.Hall(size * 0.3f, y1 + 4, size * 0.38f, 6) with { Storeys = 1, Base = 0, Height = 36 };
        site.Plot.Add(porch.X, porch.X + porch.Width, porch.Y, porch.Y + 14, 0, stage =>
        {
            foreach (float x in (ReadOnlySpan<float>)[porch.X, porch.X + porch.Width]) Solid.Cylinder(stage, site.Post, x, porch.Y + 10, 0, 1.8f, 38);
            (porch.Roof with { Overhang = 6, Hip = 0, Lift = 6, Cover = Cover.Tiles }).Raise(stage, porch.X, porch.X + porch.Width, porch.Y, porch.Y + 10, 40);
        }, false);
        Shops.Dress(site, porch with { Depth = 10 });
        site.Spread(24, size - 8, size - 13, site.Trade.Goods);
        site.Plot.Add(site.Tree(), size - 10, size * 0.7f);
    }

    /// <summary>The pavilion on the rock that later owners can't do without.</summary>
    public static void Summit(Stage stage, Site site, float x, float y, float height)
    {
        if (site.Growth < 2) return;
        float half = 13 + site.Size * 0.03f;
        Hall pavilion = site.Hall(x - half, y - half * 0.8f, half * 2, half * 1.6f) with { Foot = height, Base = 4, Height = 24, Storeys = site.Growth - 1, Shrink = 4, Post = Palette.Vermilion, Front = [Bay.Lattice, Bay.Moon, Bay.Lattice], Side = [Bay.Lattice], Finial = true };
        (pavilion with { Roof = pavilion.Roof with { Hip = 1, Overhang = 7, Lift = 9, Cover = Cover.Tiles } }).Paint(stage);
    }

    public static void Arch(Face face, SKColor post, bool door)
    {
        using SKPath arch = face.Arch();
        face.Path(Palette.Window, arch);
        face.Canvas.Save();
        face.Canvas.ClipPath(arch, SKClipOperation.Intersect, true);
        for (float at = 3; at < face.Width; at += 4) face.Line(post, 0.9f, at, 0, at, face.Height);
        for (float at = 4; at < face.Height; at += 5) face.Line(post, 0.9f, 0, at, face.Width, at);
        if (door)
        {
            face.Rect(post.Towards(Palette.Vermilion, 0.5f), face.Width * 0.2f, face.Height * 0.3f, face.Width * 0.6f, face.Height);
            face.Line(Palette.Lacquer, 1, face.Width / 2, face.Height * 0.3f, face.Width / 2, face.Height);
            foreach (float off in (ReadOnlySpan<float>)[-2, 2]) face.Disc(Palette.Gold, face.Width / 2 + off, face.Height * 0.68f, 1);
        }
        face.Canvas.Restore();
        face.Stroke(Palette.Stone, 3.2f, arch);
        face.Stroke(post, 1.2f, arch);
    }

    /// <summary>Gear, a tree or a stack of goods beside a narrow house.</summary>
    static void Aside(Site site, float x, float from, float to)
    {
        if (site.Trade.Gear is { } gear) site.Plot.Add(gear, Math.Min(x + 2, site.Size - gear.Width / 2 - 4), from + gear.Depth / 2 + 8);
        else site.Plot.Add(site.Tree(), x + 4, from + 8);
        if (site.Trade.Goods is [.., { Width: < 30 } last]) site.Plot.Add(last, x, to);
    }
}
