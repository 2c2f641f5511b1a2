namespace Lanting.Art;

/// <summary>Plots at the water and on it.</summary>
static class Piers
{
    /// <summary>A shed at the back, cargo in front, bollards along the edge.</summary>
    public static void Wharf(Site site)
    {
        float size = site.Size;
        Hall shed = site.Hall(size * 0.12f, size * 0.1f, size * 0.56f, size * 0.34f) with { Front = [Bay.Open, Bay.Open, Bay.Lattice], Storeys = 1 + site.Added };
        site.Plot.Add(shed);
        Shops.Dress(site, shed);
        Shops.Heap(site, 20, size * 0.46f, shed.FrontY + 24, size - 8);
        Shops.Heap(site, size * 0.54f, size - 8, shed.FrontY + 16, size - 8);
        if (site.Recipe.Size > 2) site.Plot.Add(Works.Hoist, size * 0.5f, size - 26);
        site.Plot.Add(Stores.Crates, size - 16, size * 0.24f);
        site.Plot.Add(Street.LampPost, size - 9, size * 0.48f);
    }

    public static void PleasureBoat(Site site) => Afloat(site, site.Size * 0.42f, 14, stage => Boats.Pleasure(stage, site.Size / 2, site.Size / 2, site.Size * (0.4f + site.Growth * 0.03f), 1 + site.Added, site.Growth));

    public static void Junk(Site site)
    {
        float middle = site.Size / 2, length = site.Size * 0.4f;
        Afloat(site, length, 13, stage => Boats.Junk(stage, middle, middle, length));
        Sails(site, length);
    }

    /// <summary>Plain cloth is for beginners; who can pay for it sails in red.</summary>
    static readonly SKColor?[] Cloths = [null, new(0xE8, 0xA0, 0x44), new(0xD8, 0x6A, 0x38), new(0xC8, 0x38, 0x2C)];

    static void Sails(Site site, float length)
    {
        float middle = site.Size / 2;
        site.Plot.Move(middle - length * 0.8f, middle + length * 0.8f, middle + 9.5f, middle + 10, (stage, phase) => Boats.JunkSails(stage, middle, middle, Cloths[site.Growth] ?? site.Trade.Cloth, length, phase));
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
            if (site.Growth == 0) return;
            new Hall(middle - length * 0.82f, middle - 9, length * 0.44f, 18)
            {
                Foot = 19, Base = 0, Height = 19, Storeys = site.Growth > 1 ? site.Growth - 1 : 1, Shrink = 2, Post = Palette.Vermilion, Skin = Skin.Planks, Front = [Bay.Lattice, Bay.Lattice], Side = [Bay.Door],
                Roof = new Roof(Palette.RustRoof) { Hip = 0.6f, Overhang = 4, Lift = 5, Finish = site.Growth },
            }.Paint(stage);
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
                Foot = 11, Base = 1, Height = 24, Storeys = (site.Trade.Rank > 3 ? 2 : 1) + site.Added, Post = Palette.Vermilion, Front = [Bay.Lattice, Bay.Open, Bay.Moon, Bay.Open, Bay.Lattice], Side = [Bay.Door],
                Roof = (site.Growth > 2 ? site.Roof with { Colour = Palette.GoldRoof } : site.Roof) with { Hip = 0.6f, Overhang = 6, Lift = 9, Cover = Cover.Tiles },
            }.Paint(stage);
            stage.Canvas.Save();
            stage.Canvas.Translate(0, -11);
            Street.Umbrella.Paint(stage, middle + length * 0.74f, middle + 2);
            stage.Canvas.Restore();
            for (int i = 0; i < 6; i++) Signs.Lantern(stage, middle - length * 0.66f + i * length * 0.24f, middle + 22, 33, 3.4f);
            if (site.Growth > 0) Rig(stage, site, middle, length);
            Signs.Board(stage, site.Sign, middle, middle + 24, 35, 10);
            SKPoint foot = stage.At(middle - length * 0.82f, middle + 4, 12);
            stage.Line(Palette.TimberDark, 2.6f, foot, new SKPoint(foot.X, foot.Y - 44));
            Platforms.Emblem(site, stage, middle - length * 0.82f, middle + 4, 52, 1.2f);
        });
    }

    /// <summary>A library with its own garden, moored wherever people have run out of books.</summary>
    public static void BookBoat(Site site)
    {
        float middle = site.Size / 2, length = site.Size * 0.46f;
        Afloat(site, length, 26, stage =>
        {
            Boats.Hull(stage, Palette.Plank, middle, middle, length, 27, 12);
            using (Face deck = stage.Floor(middle - length * 0.72f, middle + length * 0.62f, middle - 20, middle + 20, 12)) Paving.Cover(deck, Floor.Lawn);
            stage.Canvas.Save();
            stage.Canvas.Translate(0, -12);
            Trees.Pine.Paint(stage, middle - length * 0.58f, middle - 6);
            Street.Rocks.Paint(stage, middle - length * 0.4f, middle + 8);
            stage.Canvas.Restore();
            Hall tower = site.Hall(middle - length * 0.22f, middle - 19, 40, 36) with { Foot = 12, Base = 3, Height = 26, Storeys = 2 + site.Added, Shrink = 4, Post = Palette.Vermilion, Front = [Bay.Moon, Bay.Door, Bay.Moon], Side = [Bay.Lattice, Bay.Lattice], Finial = true };
            (tower with { Roof = tower.Roof with { Colour = site.Growth > 2 ? Palette.GoldRoof : tower.Roof.Colour, Hip = 1, Overhang = 8, Lift = 10 } }).Paint(stage);
            Signs.Board(stage, site.Sign, middle - length * 0.22f + 20, middle + 27, 36, 10);
            stage.Canvas.Save();
            stage.Canvas.Translate(0, -12);
            Wares.Books.Paint(stage, middle + length * 0.5f, middle + 6);
            if (site.Growth > 0) Street.Umbrella.Paint(stage, middle + length * 0.66f, middle - 8);
            Street.FlowerPot.Paint(stage, middle - length * 0.7f, middle + 12);
            stage.Canvas.Restore();
        });
    }

    /// <summary>A mast with flags down to bow and stern.</summary>
    static void Rig(Stage stage, Site site, float middle, float length)
    {
        SKPoint top = stage.At(middle, middle, 88 + site.Added * 22), bow = stage.At(middle + length * 0.95f, middle, 22), stern = stage.At(middle - length * 0.95f, middle, 22);
        stage.Line(Palette.Timber, 2.6f, stage.At(middle, middle, 50 + site.Added * 22), top);
        foreach (SKPoint end in (ReadOnlySpan<SKPoint>)[bow, stern])
        {
            stage.Line(Palette.TimberDark, 0.9f, top, end);
            for (int i = 1; i < 9; i++)
            {
                SKPoint at = new(top.X + (end.X - top.X) * i / 9, top.Y + (end.Y - top.Y) * i / 9);
                stage.Polygon(i % 2 == 0 ? site.Trade.Cloth : i % 3 == 0 ? Palette.Gold : Palette.Lantern, new(at.X - 3.4f, at.Y), new(at.X + 3.4f, at.Y), new(at.X, at.Y + 9));
            }
        }
        Solid.Ball(stage, Palette.Gold, top, 3);
    }

    /// <summary>Nobody steers a turtle. It knows the way.</summary>
    public static void Turtle(Site site)
    {
        float size = site.Size, middle = size / 2, unit = size / 180;
        site.Plot.Add(middle, middle, 56 * unit, 34, stage =>
        {
            SKPoint at = stage.At(middle, middle);
            stage.Canvas.Save();
            stage.Canvas.Translate(at.X, at.Y);
            stage.Canvas.Scale(stage.Turned ? -unit : unit, unit);
            float sun = stage.Turned ? -1 : 1;
            foreach (var (x, y, turn, length) in (ReadOnlySpan<(float, float, float, float)>)[(52, -30, -28, 34), (64, 20, 24, 32), (-48, -32, 206, 30), (-34, 38, 140, 44)]) Flipper(stage, x, y, turn, length);
            Head(stage);
            Shell(stage, sun, site.Growth);
            stage.Canvas.Restore();
            Hall cabin = site.Hall(middle - 24 * unit, middle - 22 * unit, 46 * unit, 38 * unit) with { Foot = 40 * unit, Base = 2, Storeys = 1 + site.Added, Height = 24, Shrink = 5, Post = Palette.Vermilion, Front = [Bay.Moon, Bay.Door, Bay.Moon], Side = [Bay.Lattice], Finial = true };
            (cabin with { Roof = new Roof(Palette.JadeRoof) { Hip = 1, Overhang = 8, Lift = 10, Finish = site.Growth } }).Paint(stage);
        });
    }

    static readonly SKColor TurtleSkin = new(0x86, 0xA6, 0x58);

    /// <summary>A paddle that dips into the water, with foam where it does.</summary>
    static void Flipper(Stage stage, float x, float y, float turn, float length)
    {
        stage.Canvas.Save();
        stage.Canvas.Translate(x, y);
        stage.Canvas.RotateDegrees(turn);
        stage.Canvas.DrawOval(length * 0.8f, 3, length * 0.5f, 8, stage.Fill(SKColors.White.Fade(0.75f)));
        using var blade = new SKPathBuilder();
        blade.MoveTo(-8, -9);
        blade.CubicTo(length * 0.3f, -13, length * 0.8f, -8, length, 3);
        blade.CubicTo(length * 0.7f, 5, length * 0.3f, 9, -8, 9);
        blade.Close();
        using SKPath path = blade.Detach();
        stage.Canvas.DrawPath(path, stage.Fill(TurtleSkin.Lit(0.7f)));
        for (int i = 0; i < 9; i++) stage.Canvas.DrawCircle(i % 5 * length * 0.17f, -4 + i / 5 * 6, 2.6f, stage.Fill(TurtleSkin.Towards(Palette.Outline, 0.3f).Fade(0.5f)));
        stage.Canvas.Restore();
    }

    static void Head(Stage stage)
    {
        stage.Canvas.DrawOval(-62, 34, 24, 8, stage.Fill(SKColors.White.Fade(0.75f)));
        using (var neck = new SKPathBuilder())
        {
            neck.MoveTo(-44, 14);
            neck.CubicTo(-66, 30, -78, 16, -80, -4);
            using SKPath path = neck.Detach();
            stage.Canvas.DrawPath(path, stage.Pen(TurtleSkin.Lit(0.35f), 25));
            stage.Canvas.DrawPath(path, stage.Pen(TurtleSkin.Lit(0.9f), 21));
        }
        for (int fold = 0; fold < 4; fold++) stage.Canvas.DrawArc(new SKRect(-88 + fold * 5, 0 + fold * 5, -66 + fold * 6, 11 + fold * 6), 20, 130, false, stage.Pen(TurtleSkin.Lit(0.3f).Fade(0.7f), 1.6f));
        using (var skull = new SKPathBuilder())
        {
            // Brow, nose, hooked beak, jaw.
            skull.MoveTo(-66, -16);
            skull.CubicTo(-72, -31, -92, -30, -100, -17);
            skull.CubicTo(-106, -13, -107, -7, -104, -1);
            skull.CubicTo(-98, -2, -94, 3, -84, 5);
            skull.CubicTo(-70, 6, -64, -4, -66, -16);
            skull.Close();
            using SKPath path = skull.Detach();
            using var shader = SKShader.CreateLinearGradient(new(-92, -30), new(-74, 6), [TurtleSkin.Towards(SKColors.White, 0.4f), TurtleSkin, TurtleSkin.Lit(0.35f)], SKShaderTileMode.Clamp);
            stage.Canvas.DrawPath(path, stage.Pen(TurtleSkin.Lit(0.15f), 2));
            stage.Canvas.DrawPath(path, stage.Fill(shader));
        }
        stage.Line(TurtleSkin.Lit(0.1f), 1.6f, new SKPoint(-104, -3), new SKPoint(-94, -4), new SKPoint(-84, -1));
        stage.Line(TurtleSkin.Lit(0.1f), 1.4f, new SKPoint(-101, -11), new SKPoint(-99.4f, -10));
        stage.Canvas.DrawOval(-87, -13, 4.2f, 4.6f, stage.Fill(new SKColor(0xF8, 0xE6, 0xA0)));
        stage.Canvas.DrawOval(-88, -12.6f, 2.4f, 3.2f, stage.Fill(Palette.Outline));
        stage.Canvas.DrawCircle(-88.8f, -14, 0.9f, stage.Fill(SKColors.White));
        stage.Line(TurtleSkin.Lit(0.25f), 2.6f, new SKPoint(-93, -17), new SKPoint(-87, -19.4f), new SKPoint(-81, -16.4f));
    }

    /// <summary>Plates in rows round a dome, the far ones first.</summary>
    static void Shell(Stage stage, float sun, int growth)
    {
        const float wide = 76, deep = 40, tall = 46;
        SKColor horn = new SKColor(0xC4, 0x8A, 0x3E).Towards(Palette.Gold, growth * 0.26f), seam = new(0x5E, 0x3A, 0x24);
        SKPoint At(float angle, float up)
        {
            var (rise, reach) = MathF.SinCos(up * MathF.PI / 2);
            return new SKPoint(MathF.Cos(angle) * wide * reach, 4 + MathF.Sin(angle) * deep * reach - rise * tall);
        }
        stage.Canvas.DrawOval(0, 12, wide + 5, deep + 3, stage.Fill(SKColors.White.Fade(0.7f)));
        stage.Canvas.DrawOval(0, 8, wide + 3, deep + 2, stage.Fill(new SKColor(0xE8, 0xCC, 0x8C).Lit(0.75f)));
        using (var dome = new SKPathBuilder())
        {
            dome.AddOval(new SKRect(-wide, 4 - deep, wide, 4 + deep));
            using SKPath path = dome.Detach();
            stage.Canvas.DrawPath(path, stage.Fill(seam));
        }
        foreach (var (from, to, count) in (ReadOnlySpan<(float, float, int)>)[(0, 0.17f, 22), (0.17f, 0.44f, 12), (0.44f, 0.72f, 9)])
            foreach (int i in Enumerable.Range(0, count).OrderBy(i => MathF.Sin((i + 0.5f) * MathF.Tau / count)))
            {
                float a = i * MathF.Tau / count, b = a + MathF.Tau / count, third = (b - a) * 0.22f, half = (from + to) / 2;
                float light = 0.62f + to * 0.35f - MathF.Cos((a + b) / 2) * 0.34f * sun * (1 - half);
                SKColor plate = horn.Vary(stage.Luck, 0.08f);
                void Plate(SKColor colour, float inset)
                {
                    float l = a + (b - a) * inset, r = b - (b - a) * inset, low = from + (to - from) * inset, high = to - (to - from) * inset;
                    stage.Polygon(colour, At(l, half), At(l + third, high), At(r - third, high), At(r, half), At(r - third, low), At(l + third, low));
                }
                stage.Polygon(seam, At(a, from), At(a, to), At(b, to), At(b, from));
                Plate(plate.Lit(light), 0.05f);
                if (from > 0) Plate(plate.Towards(new SKColor(0xFF, 0xE0, 0x90), 0.35f).Lit(light), 0.26f);
            }
    }

    /// <summary>The old ship that never left again; the tea is good.</summary>
    public static void Wreck(Site site)
    {
        float size = site.Size, middle = size * 0.46f, length = size * 0.38f;
        site.Plot.Add(middle - length, middle + length, middle - 16, middle + 16, 50, stage =>
        {
            SKPoint at = stage.At(middle, middle);
            stage.Canvas.Save();
            stage.Canvas.RotateDegrees(-7, at.X, at.Y);
            Boats.Junk(stage, middle, middle, length);
            for (int i = 0; i < 4; i++) stage.Canvas.DrawOval(at.X - 40 + i * 24, at.Y - 2 + i * 9, 5, 6, stage.Fill(Palette.Lacquer));
            Stalls.Canopy(stage, site.Trade.Cloth, middle - length * 0.34f, middle + length * 0.36f, middle - 14, middle + 16, 40, 14);
            ShopPlans.Summit(stage, site, middle, middle, 50);
            stage.Canvas.Restore();
            for (int i = 0; i < 12; i++) Solid.Ball(stage, new SKColor(0xF2, 0xD5, 0x98), stage.At(middle - length * 0.8f + i * length * 0.14f, middle + 17), stage.Luck.Between(7, 13), 0.45f);
        });
        site.Plot.Add(Street.Umbrella, size * 0.24f, size * 0.8f);
        site.Plot.Add(Street.Umbrella, size * 0.52f, size * 0.88f);
        site.Plot.Add(Street.TeaTable, size * 0.8f, size * 0.8f);
        site.Plot.Add(site.Tree(), size * 0.88f, size * 0.14f);
    }

    public static void Sampan(Site site) => Afloat(site, 26, 7, stage => Boats.Sampan(stage, site.Size / 2, site.Size / 2));

    static void Afloat(Site site, float half, float beam, Action<Stage> boat)
    {
        float middle = site.Size / 2;
        site.Plot.Add(middle - half * 0.85f, middle + half * 0.85f, middle - beam * 0.7f, middle + beam * 0.7f, 16, boat);
    }
}
