namespace Lanting.Art;

/// <summary>Ponds and landings that differ in what one does there: look, fish, feed ducks, unload.</summary>
static class Waterside
{
    static readonly SKColor Deep = new(0x2C, 0x96, 0xA6);

    /// <summary>Fish on both sides of a bridge that turns at every step, so that bad spirits fall in.</summary>
    public static void Zigzag(Site site)
    {
        float size = site.Size;
        Basin(site, size * 0.08f, size * 0.92f, size * 0.1f, size * 0.9f);
        (float X, float Y)[] way = [(0.3f, 0.96f), (0.3f, 0.68f), (0.66f, 0.68f), (0.66f, 0.36f), (0.34f, 0.36f), (0.34f, 0.06f)];
        for (int i = way.Length - 1; i > 0; i--) Planks(site, size * way[i].X, size * way[i].Y, size * way[i - 1].X, size * way[i - 1].Y);
        if (site.Growth > 1)
        {
            float half = size * 0.1f;
            Open(site, size * 0.78f, size * 0.2f, half);
        }
        site.Plot.Add(Street.Rocks, size * 0.16f, size * 0.2f);
        site.Plot.Add(Street.StoneLamp, size * 0.62f, size * 0.95f);
    }

    /// <summary>A pavilion in the middle of the water and one narrow way to it.</summary>
    public static void Heart(Site site)
    {
        float size = site.Size;
        Basin(site, size * 0.08f, size * 0.92f, size * 0.1f, size * 0.9f);
        Planks(site, size * 0.5f, size * 0.6f, size * 0.5f, size * 0.97f);
        Open(site, size * 0.5f, size * 0.42f, size * 0.19f);
        site.Plot.Add(Street.StoneLamp, size * 0.66f, size * 0.95f);
        site.Plot.Add(Street.TeaTable, size * 0.24f, size * 0.9f);
    }

    /// <summary>Reeds, mud and ducks. Nobody has tidied up here, and that is the point.</summary>
    public static void Marsh(Site site)
    {
        float size = site.Size, middle = size * 0.5f;
        site.Plot.Add(size * 0.1f, size * 0.9f, size * 0.14f, size * 0.86f, 0, stage =>
        {
            SKPoint at = stage.At(middle, middle);
            float wide = size * 0.46f, deep = size * 0.22f;
            foreach (var (grow, colour) in (ReadOnlySpan<(float, SKColor)>)[(1.12f, new(0x9C, 0x74, 0x44)), (1, new(0x4E, 0x9C, 0x8C)), (0.8f, new(0x5F, 0xB4, 0xA4))])
            {
                using var shore = new SKPathBuilder();
                for (int i = 0; i < 24; i++)
                {
                    var (sin, cos) = MathF.SinCos(i * MathF.Tau / 24);
                    float bay = 1 + 0.1f * MathF.Sin(i * 1.3f) + 0.06f * MathF.Cos(i * 2.9f);
                    SKPoint spot = new(at.X + cos * wide * grow * bay, at.Y + sin * deep * grow * bay);
                    if (i == 0) shore.MoveTo(spot);
                    else shore.LineTo(spot);
                }
                shore.Close();
                using SKPath path = shore.Detach();
                stage.Canvas.DrawPath(path, stage.Fill(colour));
            }
            foreach (Prop alive in site.Trade.Goods) alive.Paint(stage, middle, middle);
        });
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(0.14f, 0.2f), (0.34f, 0.12f), (0.6f, 0.1f), (0.1f, 0.46f), (0.86f, 0.3f), (0.9f, 0.7f), (0.3f, 0.9f)]) site.Plot.Add(Wild.Reeds, size * x, size * y);
        site.Plot.Add(Nests, size * 0.64f, size * 0.88f);
        site.Lodge(size * 0.26f, size * 0.02f, size * 0.3f, size * 0.12f);
        site.Plot.Add(site.Tree(), size * 0.86f, size * 0.1f);
    }

    static readonly Prop Nests = new(30, 12, 4, (stage, x, y) =>
    {
        for (int i = 0; i < 2; i++)
        {
            SKPoint at = stage.At(x - 8 + i * 16, y, 2);
            stage.Canvas.DrawOval(at.X, at.Y, 7, 3.8f, stage.Fill(Palette.Straw.Lit(0.6f)));
            for (int egg = 0; egg < 3; egg++) Solid.Ball(stage, Palette.Porcelain, new SKPoint(at.X - 3 + egg * 3, at.Y - 1 - egg % 2), 1.9f, 1.2f);
        }
    });

    /// <summary>Where the ferry ties up: a crane, cargo, a boat at the steps and a roof for those who wait.</summary>
    public static void Landing(Site site)
    {
        float size = site.Size;
        Hall shelter = site.Hall(size * 0.1f, size * 0.08f, size * 0.46f, size * 0.2f) with { Storeys = 1 + site.Added, Height = 27, Base = 3, Front = [Bay.Open, Bay.Open, Bay.Open], Side = [Bay.Open] };
        site.Plot.Add(shelter);
        float middle = shelter.X + shelter.Width / 2, eave = shelter.FrontY + shelter.Roof.Overhang;
        site.Plot.Add(shelter.X, shelter.X + shelter.Width, shelter.FrontY + 5, eave + 2, 0, stage => Signs.Board(stage, site.Sign, middle, eave, shelter.Eave - 6, 10), false);
        site.Plot.Add(size * 0.5f, size - 4, size * 0.56f, size - 4, 0, stage =>
        {
            using (Face dock = stage.Floor(size * 0.5f, size - 2, size * 0.56f, size - 2, 0.5f))
            {
                dock.Rect(Palette.TimberDark, 0, 0, dock.Width, dock.Height, 1);
                dock.Rect(Deep, 3, 3, dock.Width, dock.Height, 1);
                for (int i = 0; i < 6; i++) dock.Rect(SKColors.White.Fade(0.5f), stage.Luck.Between(5, dock.Width - 12), stage.Luck.Between(6, dock.Height - 4), 8, 1, 0.5f);
            }
            Boats.Sampan(stage, size * 0.75f, size * 0.78f);
        });
        site.Plot.Add(Works.Hoist, size * 0.4f, size * 0.7f);
        site.Plot.Add(Stores.Crates, size * 0.16f, size * 0.86f);
        site.Plot.Add(Stores.Barrels, size * 0.36f, size * 0.92f);
        site.Plot.Add(Stores.Crates, size * 0.78f, size * 0.3f);
        site.Banner(size * 0.1f, size * 0.56f, 62);
    }

    /// <summary>A hull on trestles, half planked, with everything for the other half round it.</summary>
    public static void Slip(Site site)
    {
        float size = site.Size, x = size * 0.48f, y = size * 0.5f, length = size * 0.4f;
        site.Lodge(size * 0.14f, size * 0.04f, size * 0.5f, size * 0.16f);
        site.Plot.Add(x - length * 0.9f, x + length * 0.9f, y - 11, y + 11, 22, stage =>
        {
            foreach (float at in (ReadOnlySpan<float>)[-0.6f, 0, 0.6f])
                foreach (float side in (ReadOnlySpan<float>)[-1, 1]) stage.Line(Palette.Timber, 3, stage.At(x + at * length - 4, y + side * 9), stage.At(x + at * length, y, 13), stage.At(x + at * length + 4, y + side * 9));
            stage.Canvas.Save();
            stage.Canvas.Translate(0, -12);
            Boats.Hull(stage, site.Trade.Cloth.Towards(Palette.Plank, 0.25f), x, y, length, 12, 10);
            for (int rib = 0; rib < 5; rib++) stage.Line(Palette.Plank, 2, stage.At(x - length * 0.1f + rib * 8, y + 10, 8), stage.At(x - length * 0.1f + rib * 8, y + 12, 21));
            stage.Canvas.Restore();
            Platforms.Emblem(site, stage, x + length * 0.1f, y + 14, 30, 1.15f);
        });
        site.Plot.Add(Crafts.Planks, size * 0.26f, size * 0.86f);
        site.Plot.Add(Wares.Oars, size * 0.7f, size * 0.84f);
        site.Plot.Add(site.Tree(), size * 0.88f, size * 0.14f);
        site.Banner(size * 0.08f, size * 0.7f, 62);
    }

    static void Basin(Site site, float x0, float x1, float y0, float y1) => site.Plot.Add(x0, x1, y0, y1, 0, stage =>
    {
        using (Face basin = stage.Floor(x0, x1, y0, y1, 0.5f))
        {
            basin.Rect(Palette.Stone, 0, 0, basin.Width, basin.Height, 4);
            basin.Rect(Deep.Lit(0.8f), 3.4f, 3.4f, basin.Width - 6.8f, basin.Height - 6.8f, 2);
            basin.Rect(Deep.Towards(SKColors.White, 0.16f), 3.4f, 9, basin.Width - 6.8f, basin.Height - 12.4f, 2);
            for (int i = 0; i < 16; i++) basin.Rect(SKColors.White.Fade(0.35f), stage.Luck.Between(6, basin.Width - 18), stage.Luck.Between(12, basin.Height - 8), stage.Luck.Between(5, 12), 0.9f, 0.4f);
        }
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(0.26f, 0.34f), (0.76f, 0.3f), (0.74f, 0.74f), (0.24f, 0.76f)])
            foreach (Prop alive in site.Trade.Goods)
                if (alive.Height == 0) alive.Times(0.62f).Paint(stage, x0 + (x1 - x0) * x, y0 + (y1 - y0) * y);
    });

    /// <summary>One straight piece of a plank bridge, along x or along y, with posts and a rope on both sides.</summary>
    static void Planks(Site site, float xa, float ya, float xb, float yb)
    {
        const float half = 7, deck = 4;
        bool across = MathF.Abs(xb - xa) > MathF.Abs(yb - ya);
        float x0 = Math.Min(xa, xb) - half, x1 = Math.Max(xa, xb) + half, y0 = Math.Min(ya, yb) - half, y1 = Math.Max(ya, yb) + half;
        site.Plot.Add(x0 + 1, x1 - 1, y0 + 1, y1 - 1, 1, stage =>
        {
            Block.Paint(stage, x0, x1, y0, y1, 1, deck, Skin.Planks);
            // None where the next piece begins.
            float from = (across ? x0 : y0) + half * 2, to = (across ? x1 : y1) - half * 2;
            foreach (bool near in (ReadOnlySpan<bool>)[false, true])
            {
                SKPoint Spot(float along, float up) => across ? stage.At(along, near ? y1 - 1 : y0 + 1, deck + up) : stage.At(near ? x1 - 1 : x0 + 1, along, deck + up);
                if (to - from < 4) continue;
                stage.Line(Palette.Paper, 1, Spot(from, 5), Spot(to, 5));
                for (int i = 0; i <= 2; i++) stage.Line(Palette.Vermilion, 2.2f, Spot(from + (to - from) * i / 2, 0), Spot(from + (to - from) * i / 2, 6));
            }
        }, false);
    }

    static void Open(Site site, float x, float y, float half)
    {
        site.Plot.Add(x - half, x + half, y - half, y + half, 40, stage =>
        {
            Block.Paint(stage, x - half - 3, x + half + 3, y - half - 3, y + half + 3, 0, 7, Skin.Stone);
            void Post(float dx, float dy) => Solid.Cylinder(stage, Palette.Vermilion, x + dx * half, y + dy * half, 7, 1.9f, 28);
            Post(-1, -1);
            Post(1, -1);
            Post(-1, 1);
            Street.TeaTable.Paint(stage, x, y);
            Post(1, 1);
            float top = 35;
            Roof roof = site.Roof with { Hip = 1, Overhang = 8, Lift = 11, Pitch = 0.95f, Cover = Cover.Tiles };
            if (site.Growth > 1)
            {
                (roof with { Pitch = 0.5f }).Raise(stage, x - half, x + half, y - half, y + half, top);
                half *= 0.62f;
                top += 19;
                using (Face side = stage.Side(x + half, y - half, y + half, top - 17, top)) Wall.Paint(side, Skin.Planks, Palette.Vermilion, Bay.Lattice);
                using (Face front = stage.Front(x - half, x + half, y + half, top - 17, top)) Wall.Paint(front, Skin.Planks, Palette.Vermilion, Bay.Lattice, Bay.Lattice);
            }
            roof.Raise(stage, x - half, x + half, y - half, y + half, top);
            Solid.Ball(stage, Palette.Gold, x, y, top + (half + 8) * 0.95f - 5, 3.6f);
        });
    }
}
