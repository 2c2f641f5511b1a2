namespace Lanting.Art;

/// <summary>Homes for one family or a whole clan, each with an outline of its own.</summary>
static class HomePlans
{
    /// <summary>A gable towards the lane, a kitchen leaning on its side.</summary>
    public static void Gable(Site site)
    {
        float size = site.Size;
        Hall hall = site.Hall(size * 0.24f, size * 0.1f, size * 0.34f, size * 0.52f) with { Side = [Bay.Shutter, Bay.Plain, Bay.Shutter] };
        site.Plot.Add(hall);
        Hall lean = site.Hall(size * 0.68f, size * 0.3f, size * 0.18f, size * 0.26f) with { Storeys = 1, Height = 20, Base = 3, Front = [Bay.Shutter], Side = [Bay.Door] };
        site.Plot.Add(lean with { Roof = lean.Roof with { Overhang = 5, Hip = 0 } });
        Around(site, hall);
    }

    /// <summary>Two wings round a corner, a tree in the angle.</summary>
    public static void Ell(Site site)
    {
        float size = site.Size;
        Hall main = site.Hall(size * 0.12f, size * 0.1f, size * 0.7f, size * 0.26f);
        Hall wing = main with { X = size * 0.6f, Y = size * 0.47f, Width = size * 0.22f, Depth = size * 0.3f, Storeys = 1, Height = 24, Front = [Bay.Moon], Side = [Bay.Shutter, Bay.Door] };
        site.Plot.Add(main);
        site.Plot.Add(wing with { Roof = wing.Roof with { Overhang = 6 } });
        site.Plot.Add(site.Tree(), size * 0.4f, size * 0.56f);
        Fences.Surround(site, size * 0.18f, size * 0.44f);
        site.Spread(12, size * 0.56f, size - 18, site.Trade.Goods);
        Homes.Lanterns(site, main);
    }

    /// <summary>Round walls under one great hat of straw.</summary>
    public static void Round(Site site)
    {
        float size = site.Size, x = size * 0.42f, y = size * 0.38f, radius = size * 0.23f;
        site.Plot.Add(x, y, radius, 42, stage =>
        {
            SKColor wall = site.Roof.Gable;
            Solid.Cylinder(stage, Palette.StoneDark, x, y, 0, radius * 1.05f, 3);
            Solid.Cylinder(stage, wall, x, y, 3, radius, 24);
            using (Face door = stage.Front(x - 7, x + 7, y + radius * 0.98f, 0, 24)) Openings.Paint(door, Bay.Door, 0, 0, 14, 24, site.Post);
            using (Face window = stage.Side(x + radius * 0.98f, y - 6, y + 6, 10, 22)) Openings.Paint(window, Bay.Shutter, 0, 0, 12, 14, site.Post);
            SKColor straw = site.Trade.OwnRoof ?? Palette.Straw;
            Works.Hat(stage, straw, x, y, 23, radius * 1.42f, radius * 1.25f);
            if (site.Growth > 1)
            {
                float loft = 25 + radius * 0.62f;
                Landmarks.Drum(stage, x, y, loft, radius * 0.64f, 23, site.Post);
                Works.Hat(stage, straw, x, y, loft + 21, radius, radius * 0.95f);
                if (site.Growth > 2)
                {
                    Solid.Ball(stage, Palette.Gold, x, y, loft + 19 + radius * 0.95f, 5);
                    foreach (var (at, wide) in (ReadOnlySpan<(float, float)>)[(23, radius * 1.42f), (loft + 21, radius)])
                        for (int i = 0; i < 7; i++)
                        {
                            var (sin, cos) = MathF.SinCos(-0.6f + i * 0.46f);
                            Signs.Lantern(stage, x + cos * wide, y + sin * wide, at, 3.2f);
                        }
                }
            }
            else if (site.Dress.Snow) Works.Hat(stage, Palette.Snow, x, y, 24 + radius * 0.62f, radius * 0.68f, radius * 0.7f);
        });
        if (size > 130) site.Plot.Add(Works.Silo, size * 0.82f, size * 0.26f);
        Fences.Surround(site, size * 0.3f, size * 0.56f);
        site.Plot.Add(site.Tree(), size - 15, size * 0.62f);
        site.Spread(16, size - 12, size - 18, site.Trade.Goods);
    }

    /// <summary>A house on legs with a ladder to its porch; boats and hens live below.</summary>
    public static void Stilts(Site site)
    {
        float size = site.Size, x0 = size * 0.12f, x1 = size * 0.8f, y0 = size * 0.12f, y1 = size * 0.62f;
        const float floor = 20;
        site.Plot.Add(x0, x1, y0, y1, 62, stage =>
        {
            for (float x = x0 + 3; x <= x1; x += (x1 - x0 - 6) / 4)
                for (float y = y0 + 4; y <= y1; y += (y1 - y0 - 8) / 2) stage.Line(Palette.TimberDark, 3, stage.At(x, y), stage.At(x, y, floor));
            Block.Paint(stage, x0, x1, y0, y1, floor, floor + 3, Skin.Planks);
            Hall house = site.Hall(x0 + 4, y0 + 3, (x1 - x0) * 0.84f, (y1 - y0) * 0.64f) with { Foot = floor + 3, Base = 1, Storeys = 1 + site.Added, Height = 25, Front = [Bay.Shutter, Bay.Door, Bay.Shutter], Side = [Bay.Shutter] };
            (house with { Roof = house.Roof with { Overhang = 8 } }).Paint(stage);
            ShopPlans.Rail(stage, x0 + 1, x1 - 1, y0 + 6, y1 - 1, floor + 3, 7);
        });
        site.Plot.Add(size * 0.34f, size * 0.48f, y1 + 1, y1 + 20, 0, stage =>
        {
            foreach (float x in (ReadOnlySpan<float>)[size * 0.35f, size * 0.45f]) stage.Line(Palette.Timber, 2.2f, stage.At(x, y1 + 16), stage.At(x, y1, floor + 3));
            for (int i = 1; i < 6; i++) stage.Line(Palette.Plank, 2, stage.At(size * 0.35f, y1 + 16 - i * 2.7f, i * 3.9f), stage.At(size * 0.45f, y1 + 16 - i * 2.7f, i * 3.9f));
        }, false);
        site.Plot.Add(site.Tree(), size - 11, size * 0.34f);
        site.Spread(size * 0.52f, size - 6, size - 16, site.Trade.Goods);
    }

    /// <summary>A house that hangs on a rock, with more air than ground below it.</summary>
    public static void Hanging(Site site)
    {
        float size = site.Size, x0 = size * 0.2f, x1 = size * 0.82f, y0 = size * 0.34f, y1 = size * 0.62f;
        const float floor = 44;
        site.Plot.Add(size * 0.08f, size * 0.92f, size * 0.06f, y1, 80, stage =>
        {
            Street.Crag(stage, size * 0.06f, size * 0.94f, size * 0.06f, y0 + 6, size * 0.86f);
            for (int i = 0; i < 4; i++) stage.Line(Palette.Vermilion.Lit(0.8f), 2.4f, stage.At(x0 + 4 + i * (x1 - x0 - 8) / 3, y1 - 3, 2), stage.At(x0 + 4 + i * (x1 - x0 - 8) / 3, y1 - 3, floor));
            stage.Line(Palette.Plank, 1.8f, stage.At(x0 + 4, y1 - 3, 4), stage.At((x0 + x1) / 2, y1 - 3, floor - 3), stage.At(x1 - 4, y1 - 3, 4));
            Block.Paint(stage, x0 - 4, x1 + 4, y0, y1, floor, floor + 4, Skin.Planks);
            Hall house = site.Hall(x0 + 2, y0 - 4, x1 - x0 - 4, y1 - y0 - 3) with { Foot = floor + 4, Base = 0, Storeys = 1 + site.Added, Height = 25, Shrink = 3, Front = [Bay.Lattice, Bay.Door, Bay.Moon, Bay.Lattice], Side = [Bay.Lattice] };
            (house with { Roof = house.Roof with { Hip = 0.55f, Overhang = 8, Lift = 9, Cover = Cover.Tiles } }).Paint(stage);
            ShopPlans.Rail(stage, x0 - 3, x1 + 3, y0, y1 - 1, floor + 4, 8);
        });
        Fences.Surround(site, size * 0.36f, size * 0.6f);
        site.Plot.Add(site.Tree(), size * 0.1f, size * 0.78f);
        site.Spread(size * 0.34f, size - 10, size - 16, site.Trade.Goods);
    }

    /// <summary>Rooms dug into the foot of a hill, grass hanging over their doors.</summary>
    public static void Cliff(Site site)
    {
        float size = site.Size, x0 = size * 0.1f, x1 = size * 0.9f, y0 = size * 0.08f, y1 = size * 0.56f;
        int floors = (site.Trade.Rank > 3 ? 3 : site.Trade.Rank > 2 || size > 130 ? 2 : 1) + site.Added;
        SKColor? earth = site.Recipe.Land == Land.Rock ? null : new SKColor(0xCE, 0x9A, 0x62);
        site.Plot.Add(x0, x1, y0, y1, 26 + floors * 26, stage =>
        {
            Street.Crag(stage, x0 - 4, x1 + 4, y0, y0 + (y1 - y0) * 0.45f, 44 + floors * 26, earth);
            for (int floor = floors - 1; floor >= 0; floor--) Rooms(stage, site, earth, x0 + floor * 9, x1 - floor * 7, y1 - floor * 11, floor * 29);
            if (site.Growth > 2) ShopPlans.Summit(stage, site, (x0 + x1) / 2, y0 + 8, 36 + floors * 22);
        });
        if (site.Trade.Gear is { } gear) site.Plot.Add(gear, x1 - 13, y1 + gear.Depth / 2 + 2);
        Fences.Surround(site, size * 0.4f, size * 0.64f);
        site.Plot.Add(Street.TeaTable, size * 0.3f, size * 0.76f);
        site.Plot.Add(site.Tree(), size * 0.08f, size * 0.78f);
        site.Spread(size * 0.44f, size - 8, size - 16, site.Trade.Goods);
    }

    /// <summary>One floor of doors and windows in the rock, its edges left as they broke.</summary>
    static void Rooms(Stage stage, Site site, SKColor? earth, float x0, float x1, float y, float z)
    {
        const float height = 31;
        SKColor stone = (earth ?? new SKColor(0xB4, 0xB0, 0xAA)).Towards(SKColors.White, 0.12f);
        using (Face ledge = stage.Floor(x0, x1, y - 13, y, z + height)) ledge.Rect(site.Dress.Snow ? Palette.Snow : new SKColor(0x8C, 0xB8, 0x4C), 0, 0, ledge.Width, ledge.Height, 3);
        using (Face side = stage.Side(x1, y - 26, y, z, z + height)) side.Rect(stone, 0, 0, side.Width, side.Height);
        using (Face wall = stage.Front(x0, x1, y, z, z + height))
        {
            wall.Rect(stone, 0, 0, wall.Width, wall.Height);
            for (int i = 0; i < 26; i++)
            {
                float w = stage.Luck.Between(7, 20), h = stage.Luck.Between(3, 7);
                wall.Rect(stone.Vary(stage.Luck, 0.16f).Fade(0.7f), stage.Luck.Next() * (wall.Width - w), stage.Luck.Next() * (wall.Height - h), w, h, 2.4f);
            }
            wall.Veil(new SKColor(0x2B, 0x14, 0x30), 0, 0, wall.Width, 10, 0.4f, 0);
        }
        int rooms = Math.Max(2, (int)((x1 - x0) / 31));
        for (int i = 0; i < rooms; i++)
        {
            float middle = x0 + (x1 - x0) * (i + 0.5f) / rooms, lift = i % 2 * 1.5f;
            using Face arch = stage.Front(middle - 10, middle + 10, y + 0.5f, z + (i % 2 == 0 ? 0 : 4), z + 26 - lift);
            ShopPlans.Arch(arch, site.Post, i % 2 == 0);
        }
        foreach (var (x, width, tall) in (ReadOnlySpan<(float, float, float)>)[(x0 - 1, 9, 27), (x0 + 4, 6, 12), (x1 + 2, 10, 32), (x1 - 5, 6, 13)])
            Street.Stone(stage, stage.At(x, y + 2, z), width, tall * stage.Luck.Between(0.85f, 1.2f), earth);
        for (float x = x0 + 3; x < x1 - 2; x += stage.Luck.Between(7, 15))
        {
            SKColor leaf = site.Dress.Snow ? Palette.Snow : Palette.Leaf.Vary(stage.Luck, 0.14f);
            Foliage.Clump(stage, leaf, stage.At(x, y, z + height + 0.5f), stage.Luck.Between(5, 9), 3.6f);
            for (int blade = 0; blade < 4; blade++)
            {
                SKPoint at = stage.At(x + blade * 1.8f - 3, y + 1, z + height);
                stage.Line(leaf.Lit(0.75f), 1.2f, at, new SKPoint(at.X + stage.Luck.Between(-1, 1), at.Y + stage.Luck.Between(3, 9)));
            }
        }
    }

    /// <summary>Long houses one behind the other, washing between them.</summary>
    public static void Rows(Site site)
    {
        float size = site.Size;
        int rows = size > 130 ? 3 : 2;
        for (int i = 0; i < rows; i++)
        {
            float depth = size * (0.88f / rows) - 22;
            Hall row = site.Hall(size * 0.1f + i * 3, size * 0.05f + i * size * 0.88f / rows, size * 0.78f - i * 6, depth) with
            {
                Storeys = i == 0 ? Math.Max(2 + site.Added, site.Storeys) : site.Growth > 2 && i == 1 ? 2 : 1, Height = 27, Shrink = 3, Front = [Bay.Shutter, Bay.Door, Bay.Lattice, Bay.Door, Bay.Shutter], Side = [Bay.Lattice],
            };
            site.Plot.Add(row with { Roof = row.Roof with { Overhang = 7, Pitch = 0.85f } });
            if (i > 0) Homes.Lanterns(site, row);
        }
        site.Plot.Add(site.Tree(), size - 8, size * 0.42f);
        site.Spread(14, size - 8, size - 9, site.Trade.Goods);
    }

    /// <summary>Two slim towers with a room hanging between them, above the morning mist.</summary>
    public static void Linked(Site site)
    {
        float size = site.Size, width = size * 0.25f;
        const float room = 92;
        foreach (var (x, y, storeys) in (ReadOnlySpan<(float, float, int)>)[(0.12f, 0.5f, 4), (0.54f, 0.08f, 5)])
        {
            Hall tower = site.Hall(size * x, size * y, width, width) with { Storeys = storeys + site.Added, Height = 28, Shrink = 1.6f, Side = [Bay.Lattice, Bay.Moon], Finial = true };
            site.Plot.Add(tower with { Roof = tower.Roof with { Overhang = 8, Lift = 9, Cover = Cover.Tiles } });
        }
        // Painted before the towers, whose eaves cover its ends. It runs straight across the view, whichever way the house is turned.
        site.Plot.Add(size * 0.44f, size * 0.45f, size * 0.42f, size * 0.43f, 0, stage =>
        {
            const int bays = 7;
            const float tall = 24;
            SKPoint Way(float share, float up, float off = 0) =>
                stage.At(size * (0.33f + 0.25f * share) + off, size * (0.54f - 0.25f * share) + off, room - 24 + up + MathF.Sin(share * MathF.PI) * 6);
            void Strip(SKColor colour, float low, float lowOff, float high, float highOff)
            {
                for (int i = 0; i < bays * 3; i++)
                {
                    float a = i / (bays * 3f), b = (i + 1) / (bays * 3f);
                    stage.Polygon(colour.Vary(stage.Luck, 0.05f), Way(a, low, lowOff), Way(b, low, lowOff), Way(b, high, highOff), Way(a, high, highOff));
                }
            }
            Strip(Palette.TimberDark, -7, 9, 0, 9);
            Strip(Palette.Plaster.Lit(0.8f), 0, 9, tall, 9);
            for (int i = 0; i < bays; i++)
            {
                float a = (i + 0.2f) / bays, b = (i + 0.8f) / bays;
                stage.Polygon(Palette.Glow, Way(a, 6, 9), Way(b, 6, 9), Way(b, tall - 4, 9), Way(a, tall - 4, 9));
            }
            for (int i = 0; i <= bays; i++) stage.Line(Palette.Vermilion, 1.9f, Way(i / (float)bays, -2, 9), Way(i / (float)bays, tall, 9));
            Strip(Palette.Outline, tall - 3, 9.5f, tall, 9.5f);
            for (int i = 0; i <= 34; i++)
            {
                SKColor tile = site.Roof.Colour.Vary(stage.Luck, 0.14f);
                stage.Line(tile.Lit(0.82f), 3.6f, Way(i / 34f, tall + 12, 0), Way(i / 34f, tall + 3, 8), Way(i / 34f, tall + 1, 13));
                stage.Line(tile.Towards(SKColors.White, 0.4f), 0.8f, Way(i / 34f, tall + 11, 0), Way(i / 34f, tall + 1, 12));
            }
            var ridge = new SKPoint[12];
            for (int i = 0; i < 12; i++) ridge[i] = Way(i / 11f, tall + 13, 0);
            stage.Line(site.Roof.Colour.Lit(0.45f), 3.6f, ridge);
            foreach (float share in (ReadOnlySpan<float>)[0.3f, 0.7f])
            {
                SKPoint hook = Way(share, -7, 9);
                stage.Line(Palette.TimberDark, 0.8f, hook, new SKPoint(hook.X, hook.Y + 5));
                Solid.Ball(stage, Palette.Lantern, new SKPoint(hook.X, hook.Y + 9), 4, 0.88f);
            }
        }, false);
        Fences.Surround(site, size * 0.42f, size * 0.62f);
        site.Plot.Add(site.Tree(), size * 0.76f, size * 0.56f);
        site.Plot.Add(site.Tree(), size * 0.56f, size * 0.78f);
        site.Plot.Add(Street.TeaTable, size * 0.76f, size * 0.82f);
    }

    /// <summary>A whole clan in one ring of rammed earth.</summary>
    public static void Ring(Site site)
    {
        float size = site.Size, x = size * 0.47f, y = size * 0.45f, outer = size * 0.37f, inner = outer * 0.56f;
        SKColor earth = new(0xE6, 0xBC, 0x82), tile = site.Trade.OwnRoof ?? Palette.SlateRoof;
        float wall = 44 + site.Added * 13;
        site.Plot.Add(x, y, outer, wall + 18, stage =>
        {
            // The far inner wall with its galleries shows through the ring.
            Solid.Cylinder(stage, earth, x, y, 0, outer, wall);
            Band(stage, x, y, wall + 2, inner, outer * 1.1f, tile, false, site.Growth);
            using (var hole = new SKPathBuilder())
            {
                SKPoint rim = stage.At(x, y, wall + 7);
                hole.AddOval(new SKRect(rim.X - inner * 1.18f, rim.Y - inner * 0.59f, rim.X + inner * 1.18f, rim.Y + inner * 0.59f));
                using SKPath oval = hole.Detach();
                stage.Canvas.Save();
                stage.Canvas.ClipPath(oval, SKClipOperation.Intersect, true);
                stage.Canvas.DrawPath(oval, stage.Fill(Palette.Timber));
                for (int floor = 0; floor < 2; floor++)
                {
                    float low = 5 + floor * 9;
                    for (int i = 1; i < 10; i++)
                    {
                        var (sin, cos) = MathF.SinCos(MathF.PI * (1 + i / 10f));
                        SKPoint spot = new(rim.X + cos * inner * 1.16f, rim.Y + sin * inner * 0.57f + low);
                        stage.Canvas.DrawRect(spot.X - 1.9f, spot.Y, 3.8f, 4.4f, stage.Fill(Palette.Glow));
                    }
                    stage.Canvas.DrawArc(new SKRect(rim.X - inner * 1.18f, rim.Y - inner * 0.59f + low + 6, rim.X + inner * 1.18f, rim.Y + inner * 0.59f + low + 6), 180, 180, false, stage.Pen(Palette.Vermilion, 1.7f));
                }
                stage.Canvas.DrawOval(rim.X, rim.Y + 24, inner * 1.12f, inner * 0.55f, stage.Fill(new SKColor(0xD6, 0xCB, 0xB2)));
                Foliage.Clump(stage, Palette.Leaf, new SKPoint(rim.X - 3, rim.Y + 5), 9, 6);
                stage.Canvas.Restore();
            }
            Band(stage, x, y, wall + 2, inner, outer * 1.1f, tile, true, site.Growth);
            for (int i = 0; i < (site.Growth > 1 ? 18 : 9); i++)
            {
                var (sin, cos) = MathF.SinCos(-0.5f + i % 9 * 0.32f);
                SKPoint window = stage.At(x + cos * outer, y + sin * outer, 28 + i / 9 * 17);
                stage.Canvas.DrawRoundRect(window.X - 2.6f, window.Y - 3.4f, 5.2f, 7, 1, 1, stage.Fill(Palette.Lacquer));
                stage.Canvas.DrawRoundRect(window.X - 1.8f, window.Y - 2.6f, 3.6f, 5.4f, 0.6f, 0.6f, stage.Fill(Palette.Glow));
            }
            using Face gate = stage.Front(x - 12, x + 12, y + outer, 0, 30);
            ShopPlans.Arch(gate, Palette.Vermilion, true);
        });
        site.Plot.Add(x - 12, x + 12, y + outer + 2, y + outer + 6, 0, stage =>
        {
            foreach (float off in (ReadOnlySpan<float>)[-15, 15]) Signs.Lantern(stage, x + off, y + outer + 4, 28, 4);
        }, false);
        site.Plot.Add(site.Tree(), size - 10, size * 0.88f);
        site.Spread(10, size * 0.34f, size - 8, site.Trade.Goods);
    }

    /// <summary>Half of a roof that runs round a court: the far half slopes away from us, the near one towards us.</summary>
    static void Band(Stage stage, float x, float y, float z, float inner, float outer, SKColor tile, bool near, int finish)
    {
        const int rows = 90;
        float ridge = (inner + outer) / 2;
        SKPoint At(float angle, float reach) => stage.At(x + MathF.Cos(angle) * reach, y + MathF.Sin(angle) * reach, z + (reach == ridge ? 11 : 0));
        for (int i = 0; i < rows; i++)
        {
            float a = i * MathF.Tau / rows, b = a + MathF.Tau / rows + 0.004f, middle = (a + b) / 2;
            if (MathF.Sin(middle + MathF.PI / 4) > 0 != near) continue;
            float sun = 0.72f + 0.42f * MathF.Cos(middle - MathF.PI * 0.72f);
            SKColor colour = tile.Vary(stage.Luck, 0.09f);
            stage.Polygon(colour.Lit(Math.Clamp(1.5f - sun, 0.3f, 1.1f)), At(a, inner), At(b, inner), At(b, ridge), At(a, ridge));
            stage.Polygon(colour.Lit(Math.Clamp(sun, 0.3f, 1.12f)), At(a, ridge), At(b, ridge), At(b, outer), At(a, outer));
            if (i % 2 == 0) stage.Line(tile.Towards(Palette.Outline, 0.45f).Fade(0.7f), 0.8f, At(a, inner), At(a, ridge), At(a, outer));
        }
        for (int i = 0; i < rows; i++)
        {
            float a = i * MathF.Tau / rows;
            if (MathF.Sin(a + MathF.PI / 4) > 0 == near) stage.Line(finish > 2 ? Roof.Edge(tile) : finish > 0 ? Palette.Plaster : tile.Towards(SKColors.White, 0.25f), finish > 0 ? 3.4f : 2.4f, At(a, ridge), At(a + MathF.Tau / rows, ridge));
        }
    }

    /// <summary>Galleries on two floors look into a yard that is open to the street.</summary>
    public static void Gallery(Site site)
    {
        float size = site.Size;
        Hall main = site.Hall(size * 0.1f, size * 0.06f, size * 0.76f, size * 0.24f) with { Storeys = 2 + site.Added, Shrink = 0.5f, Upper = [Bay.Open, Bay.Lattice, Bay.Open, Bay.Lattice, Bay.Open] };
        Hall wing = main with { X = size * 0.66f, Y = size * 0.42f, Width = size * 0.2f, Depth = size * 0.42f, Storeys = 2, Height = 23, Front = [Bay.Moon], Side = [Bay.Lattice, Bay.Open, Bay.Lattice] };
        site.Plot.Add(main);
        site.Plot.Add(wing with { Roof = wing.Roof with { Overhang = 7 } });
        Homes.Lanterns(site, main);
        site.Plot.Add(Street.Well, size * 0.38f, size * 0.54f);
        site.Plot.Add(site.Tree(), size * 0.14f, size * 0.6f);
        site.Spread(12, size * 0.6f, size - 13, site.Trade.Goods);
    }

    /// <summary>Narrow fronts shoulder to shoulder over an arcade, each in its own colour.</summary>
    public static void Arcade(Site site)
    {
        float size = site.Size, y0 = size * 0.1f, y1 = size * 0.62f;
        int houses = size > 130 ? 4 : 3;
        float width = size * 0.82f / houses;
        SKColor[] roofs = [Palette.RustRoof, Palette.JadeRoof, Palette.GoldRoof, Palette.InkRoof, Palette.PlumRoof];
        Skin[] walls = [Skin.Plaster, Skin.Brick, Skin.Adobe, Skin.Planks];
        for (int i = houses - 1; i >= 0; i--)
        {
            int look = i + site.Recipe.Seed;
            Hall house = site.Hall(size * 0.08f + i * width, y0, width - 1.5f, y1 - y0) with
            {
                Storeys = 2 + look % 2 + site.Added, Height = 28, Shrink = 0.4f, Skin = walls[look % 4], Front = [Bay.Open], Side = [Bay.Lattice, Bay.Lattice], Upper = [Bay.Lattice, Bay.Lattice],
            };
            site.Plot.Add(house with { Roof = new Roof(roofs[look % 5]) { Overhang = 5, Hip = 0, Pitch = 0.8f, Lift = 5, Snow = site.Dress.Snow, Finish = site.Growth } });
        }
        site.Plot.Add(size * 0.08f, size * 0.9f, y1 + 3, y1 + 12, 0, stage =>
        {
            for (int i = 0; i < houses * 2; i++) Signs.Lantern(stage, size * 0.1f + i * width / 2, y1 + 8, 30, 3.4f);
        }, false);
        site.Plot.Add(site.Tree(), size - 9, size * 0.84f);
        site.Spread(12, size - 20, size - 14, site.Trade.Goods);
    }

    /// <summary>Clay boxes piled up, each roof the next one's terrace.</summary>
    public static void Terraces(Site site)
    {
        float size = site.Size;
        Hall Box(float x, float y, float width, float depth, float foot, float height) => site.Hall(x, y, width, depth) with
        {
            Foot = foot, Base = foot > 0 ? 0 : 4, Height = height, Storeys = 1, Front = width > size * 0.4f ? [Bay.Shutter, Bay.Door, Bay.Shutter] : [Bay.Shutter], Side = [Bay.Shutter], Roof = new Roof(Palette.Adobe, Cover.Flat) { Gable = site.Roof.Gable },
        };
        site.Plot.Add(size * 0.12f, size * 0.86f, size * 0.1f, size * 0.64f, 66, stage =>
        {
            Box(size * 0.12f, size * 0.1f, size * 0.74f, size * 0.54f, 0, 27).Paint(stage);
            Box(size * 0.16f, size * 0.13f, size * 0.42f, size * 0.26f, 34, 23).Paint(stage);
            if (site.Growth > 1) Box(size * 0.6f, size * 0.16f, size * 0.2f, size * 0.3f, 34, 19 + site.Growth * 8).Paint(stage);
            int domes = size > 130 ? 3 : site.Trade.Rank > 1 ? 2 : 1;
            Dome(stage, size * 0.3f, size * 0.25f, 64, size * 0.11f);
            if (domes > 1) Dome(stage, size * 0.72f, size * 0.52f, 38, size * 0.09f, Palette.RustRoof);
            if (domes > 2) Dome(stage, size * 0.46f, size * 0.26f, 64, size * 0.08f, Palette.GoldRoof);
        });
        Fences.Surround(site, size * 0.4f, size * 0.64f);
        site.Plot.Add(site.Tree(), size - 13, size * 0.78f);
        site.Spread(14, size * 0.72f, size - 18, site.Trade.Goods);
    }

    /// <summary>A round white house with a blue dome and a low wall.</summary>
    public static void Domed(Site site)
    {
        float size = site.Size;
        Hall hall = site.Hall(size * 0.22f, size * 0.16f, size * 0.5f, size * 0.42f) with { Storeys = 1, Front = [Bay.Moon, Bay.Door, Bay.Moon], Roof = new Roof(Palette.Adobe, Cover.Flat) { Gable = site.Roof.Gable } };
        site.Plot.Add(hall.X, hall.X + hall.Width, hall.Y, hall.FrontY, 60, stage =>
        {
            hall.Paint(stage);
            float x = hall.X + hall.Width / 2, y = hall.Y + hall.Depth / 2;
            Solid.Cylinder(stage, site.Roof.Gable, x, y, hall.Eave + 5, size * 0.19f, 7);
            Dome(stage, x, y, hall.Eave + 11, size * 0.19f, site.Trade.OwnRoof);
            foreach (var (dx, dy) in (ReadOnlySpan<(float, float)>)[(hall.Width / 2 - 5, hall.Depth / 2 - 5), (-hall.Width / 2 + 5, hall.Depth / 2 - 5)])
            {
                Solid.Cylinder(stage, site.Roof.Gable, x + dx, y + dy, hall.Eave + 6, 4.4f, 14);
                Dome(stage, x + dx, y + dy, hall.Eave + 20, 5, site.Trade.OwnRoof);
            }
        });
        Fences.Surround(site, size * 0.34f, size * 0.6f, Fence.Wall);
        site.Plot.Add(site.Tree(), size - 15, size * 0.3f);
        site.Spread(14, size - 14, size - 19, site.Trade.Goods);
    }

    public static void Dome(Stage stage, float x, float y, float z, float radius, SKColor? tile = null)
    {
        SKColor colour = tile ?? new SKColor(0x36, 0xA6, 0xA8);
        SKPoint at = stage.At(x, y, z);
        float wide = radius * 1.18f;
        using var curve = new SKPathBuilder();
        curve.MoveTo(at.X - wide, at.Y);
        curve.CubicTo(at.X - wide * 1.2f, at.Y - radius * 1.1f, at.X - wide * 0.3f, at.Y - radius * 1.35f, at.X, at.Y - radius * 1.9f);
        curve.CubicTo(at.X + wide * 0.3f, at.Y - radius * 1.35f, at.X + wide * 1.2f, at.Y - radius * 1.1f, at.X + wide, at.Y);
        curve.QuadTo(at.X, at.Y + radius * 0.9f, at.X - wide, at.Y);
        using SKPath dome = curve.Detach();
        using var shader = SKShader.CreateRadialGradient(new(at.X - wide * 0.4f, at.Y - radius * 0.9f), wide * 1.9f,
            [colour.Towards(SKColors.White, 0.5f), colour, colour.Lit(0.2f)], [0, 0.4f, 1], SKShaderTileMode.Clamp);
        stage.Canvas.DrawPath(dome, stage.Fill(shader));
        stage.Canvas.Save();
        stage.Canvas.ClipPath(dome, SKClipOperation.Intersect, true);
        for (int i = -3; i <= 3; i++)
        {
            using var rib = new SKPathBuilder();
            rib.MoveTo(at.X, at.Y - radius * 1.9f);
            rib.QuadTo(at.X + i * wide * 0.42f, at.Y - radius * 0.9f, at.X + i * wide * 0.33f, at.Y + radius * 0.5f);
            using SKPath line = rib.Detach();
            stage.Canvas.DrawPath(line, stage.Pen(colour.Lit(0.45f).Fade(0.5f), 0.9f));
        }
        stage.Canvas.Restore();
        Solid.Ball(stage, Palette.Gold, new SKPoint(at.X, at.Y - radius * 1.95f), Math.Max(1.4f, radius * 0.13f), 1.5f);
    }

    static void Around(Site site, Hall hall)
    {
        float size = site.Size;
        Homes.Lanterns(site, hall);
        Fences.Surround(site, size * 0.3f, size * 0.56f);
        site.Plot.Add(site.Tree(), 13, size * 0.72f);
        site.Plot.Add(Street.FlowerPot, size * 0.62f, hall.FrontY + 6);
        site.Spread(size * 0.14f, size - 12, size - 20, site.Trade.Goods);
    }
}
