namespace Lanting.Art;

/// <summary>Where the town is ruled, taught and dealt with: courts that nobody takes for a private house.</summary>
static class Civic
{
    /// <summary>A broad red gate with its drum, lions and flag, and the hall of judgement on a terrace behind it.</summary>
    public static void Yamen(Site site)
    {
        float size = site.Size, middle = size * 0.5f, street = size - 9;
        Hall court = site.Hall(size * 0.16f, size * 0.07f, size * 0.66f, size * 0.24f) with { Base = 15, Front = [Bay.Lattice, Bay.Open, Bay.Open, Bay.Open, Bay.Lattice] };
        site.Plot.Add(court);
        site.Plot.Add(middle - 15, middle + 15, court.FrontY + 5, court.FrontY + 21, 0, stage =>
        {
            for (int i = 0; i < 5; i++) Block.Plain(stage, Palette.Stone, middle - 15, middle + 15, court.FrontY + 5 + i * 3, court.FrontY + 8 + i * 3, 0, 13 - i * 2.6f);
        });
        Hall gate = site.Hall(size * 0.2f, size * 0.62f, size * 0.6f, size * 0.15f) with { Storeys = 1, Height = 35, Base = 5, Front = [Bay.Plain, Bay.Door, Bay.Door, Bay.Door, Bay.Plain], Side = [Bay.Plain] };
        site.Plot.Add(gate with { Roof = gate.Roof with { Hip = 0.55f, Lift = 10, Pitch = 1.05f } });
        float eave = gate.FrontY + gate.Roof.Overhang;
        site.Plot.Add(gate.X, gate.X + gate.Width, gate.FrontY + 5, eave + 3, 0, stage =>
        {
            Signs.Board(stage, site.Sign, middle, eave, gate.Eave - 4, 15);
            foreach (float off in (ReadOnlySpan<float>)[-44, -30, 30, 44]) Signs.Lantern(stage, middle + off, eave, gate.Eave - 5, 4.6f);
        }, false);
        // The splayed walls that make everybody smaller on the way in.
        Fences.Along(site.Plot, Fence.Wall, 4, gate.X - 6, gate.FrontY - 4, true);
        Fences.Along(site.Plot, Fence.Wall, gate.X + gate.Width + 6, size - 4, gate.FrontY - 4, true);
        site.Plot.Add(Crafts.Drum.Times(1.7f), size * 0.09f, size * 0.88f);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1]) site.Plot.Add(Street.Lion.Times(1.35f), middle + side * 29, street);
        site.Banner(size * 0.2f, street + 2, 84);
        site.Plot.Add(site.Trade.Goods[0], size * 0.85f, size - 12);
        site.Plot.Add(site.Tree(), size * 0.09f, size * 0.42f);
    }

    /// <summary>Desks under the open sky, a bell for the hours, a stele for the best and a half-moon pond to walk round before an examination.</summary>
    public static void Academy(Site site)
    {
        float size = site.Size;
        Hall hall = site.Hall(size * 0.3f, size * 0.06f, size * 0.58f, size * 0.24f) with { Front = [Bay.Open, Bay.Moon, Bay.Open, Bay.Moon, Bay.Open] };
        site.Plot.Add(hall);
        float eave = hall.FrontY + hall.Roof.Overhang, middle = hall.X + hall.Width / 2;
        site.Plot.Add(hall.X, hall.X + hall.Width, hall.FrontY + 5, eave + 2, 0, stage => Signs.Board(stage, site.Sign, middle, eave, hall.Eave - 5, 14), false);

        float half = size * 0.085f, x = size * 0.13f, y = size * 0.24f;
        site.Plot.Add(x - half, x + half, y - half, y + half, 50, stage =>
        {
            Block.Paint(stage, x - half - 3, x + half + 3, y - half - 3, y + half + 3, 0, 7, Skin.Stone);
            foreach (var (dx, dy) in (ReadOnlySpan<(float, float)>)[(-1, -1), (1, -1), (-1, 1)]) Solid.Cylinder(stage, Palette.Vermilion, x + dx * half, y + dy * half, 7, 2, 34);
            stage.Line(Palette.TimberDark, 2, stage.At(x, y, 30), stage.At(x, y, 44));
            Solid.Cylinder(stage, new SKColor(0x6E, 0x8C, 0x5C), x, y, 13, 8, 18, 5.4f);
            Solid.Cylinder(stage, Palette.Vermilion, x + half, y + half, 7, 2, 34);
            (site.Roof with { Hip = 1, Overhang = 8, Lift = 10, Pitch = 1.1f }).Raise(stage, x - half, x + half, y - half, y + half, 42);
            Solid.Ball(stage, Palette.Gold, x, y, 61, 3.4f);
        });
        for (int row = 0; row < 2; row++)
            for (int seat = 0; seat < 3; seat++) site.Plot.Add(Desk, size * (0.4f + seat * 0.2f), size * (0.5f + row * 0.14f));
        site.Plot.Add(size * 0.1f, size * 0.62f, size * 0.76f, size * 0.94f, 0, stage => Crescent(stage, size * 0.36f, size * 0.78f, size * 0.25f));
        site.Plot.Add(Monuments.Turtle, size * 0.82f, size * 0.84f);
        site.Plot.Add(Trees.Bamboo, size * 0.1f, size * 0.56f);
        site.Plot.Add(site.Tree(), size * 0.94f, size * 0.5f);
    }

    static readonly Prop Desk = new(22, 16, 11, (stage, x, y) =>
    {
        People.Paint(stage, stage.At(x, y - 5, 1), Wear.Scholar, Heading.LowerLeft);
        Block.Plain(stage, Palette.Timber, x - 9, x + 9, y, y + 7, 0, 7);
        using Face top = stage.Floor(x - 9, x + 9, y, y + 7, 7);
        top.Rect(Palette.Porcelain, 4, 1.4f, 9, 4.4f);
        top.Rect(Palette.Outline, 5.4f, 2.4f, 0.9f, 2.4f);
        top.Rect(Palette.Outline, 7.6f, 2.4f, 0.9f, 2.4f);
        top.Disc(Palette.Lacquer, 15.4f, 3.4f, 1.4f);
    });

    /// <summary>Half a moon of water with its straight side to the hall.</summary>
    static void Crescent(Stage stage, float x, float y, float radius)
    {
        using (Face ground = stage.Floor(x - radius, x + radius, y, y + radius, 0.5f)) Water(ground, radius);
        SKPoint lotus = stage.At(x + radius * 0.3f, y + radius * 0.3f);
        for (int i = 0; i < 5; i++) stage.Canvas.DrawOval(lotus.X + i * 5 - 10, lotus.Y + i % 2 * 3, 3.6f, 1.8f, stage.Fill(new SKColor(0x58, 0xA8, 0x50)));
    }

    static void Water(Face ground, float radius)
    {
        ground.Canvas.Save();
        ground.Canvas.ClipRect(new SKRect(-4, 0, radius * 2 + 4, radius + 4));
        ground.Canvas.Scale(1, 0.62f);
        ground.Disc(Palette.Stone, radius, 0, radius);
        ground.Disc(new SKColor(0x2F, 0xA4, 0xB0), radius, 0, radius - 4);
        ground.Canvas.Restore();
        ground.Rect(Palette.Stone, 0, 0, radius * 2, 3.4f, 1);
        for (int i = 0; i < 7; i++) ground.Rect(SKColors.White.Fade(0.5f), ground.Luck.Between(radius * 0.4f, radius * 1.4f), ground.Luck.Between(6, radius * 0.4f), ground.Luck.Between(5, 12), 1, 0.5f);
    }

    /// <summary>Merchants from far away sleep in the galleries, feast in the yard and pay for an opera every night.</summary>
    public static void Guild(Site site)
    {
        float size = site.Size, x0 = size * 0.26f, x1 = size * 0.74f, y1 = size * 0.3f;
        const float floor = 13, height = 42;
        site.Plot.Add(x0, x1, size * 0.05f, y1, 72, stage =>
        {
            Block.Paint(stage, x0 - 4, x1 + 4, size * 0.05f, y1 + 8, 0, floor, Skin.Planks);
            using (Face side = stage.Side(x1, size * 0.05f, y1 - 12, floor, floor + height)) Wall.Paint(side, Skin.Plaster, site.Post, Bay.Plain);
            using (Face back = stage.Front(x0, x1, y1 - 12, floor, floor + height)) Wall.Paint(back, Skin.Plaster, site.Post, Bay.Stage);
            People.Paint(stage, stage.At((x0 + x1) / 2 - 12, y1, floor), Wear.Parasol, Heading.LowerRight);
            People.Paint(stage, stage.At((x0 + x1) / 2 + 12, y1, floor), Wear.Scholar, Heading.LowerLeft, 1);
            foreach (float x in (ReadOnlySpan<float>)[x0, x1]) Solid.Cylinder(stage, Palette.Vermilion, x, y1 + 6, floor, 2, height);
            (site.Roof with { Hip = 0.55f, Lift = 12, Overhang = 6, Pitch = 0.8f }).Raise(stage, x0, x1, size * 0.08f, y1 + 2, floor + height + 3);
            ShopPlans.Summit(stage, site, (x0 + x1) / 2, size * 0.16f, floor + height + 14);
        });
        Hall wing = site.Hall(size * 0.05f, size * 0.36f, size * 0.17f, size * 0.44f) with { Storeys = 2, Height = 23, Shrink = 0.6f, Front = [Bay.Moon], Side = [Bay.Open, Bay.Open, Bay.Open] };
        site.Plot.Add(wing with { Roof = wing.Roof with { Overhang = 6 } });
        site.Plot.Add(wing with { X = size * 0.79f, Roof = wing.Roof with { Overhang = 6 }, Side = [Bay.Lattice, Bay.Lattice, Bay.Lattice] });
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(0.4f, 0.5f), (0.62f, 0.54f), (0.44f, 0.68f)]) site.Plot.Add(Street.TeaTable, size * x, size * y);
        SKColor[] flags = [Palette.Vermilion, Palette.Indigo, Palette.Jade, new(0xE9, 0x95, 0x25)];
        for (int i = 0; i < flags.Length; i++)
        {
            float x = size * (0.12f + i * 0.24f), y = size - 8;
            SKColor cloth = flags[i];
            string origin = "晋徽粤闽"[i].ToString();
            site.Plot.Add(x - 2, x + 2, y - 2, y + 1, 40, stage => Signs.BannerPole(stage, x, y, 66));
            site.Plot.Move(x - 2, x + 19, y - 2, y + 2, (stage, phase) => Signs.BannerCloth(stage, origin, cloth, x, y, 66, phase + i * 0.17f));
        }
    }
}
