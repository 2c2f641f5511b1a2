using SkiaSharp;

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
                Foot = 11, Base = 1, Height = 24, Storeys = (site.Trade.Rank > 3 ? 2 : 1) + site.Added, Post = Palette.Vermilion, Front = [Bay.Lattice, Bay.Open, Bay.Moon, Bay.Open, Bay.Lattice], Side = [Bay.Door],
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

    /// <summary>Nobody steers a turtle. It knows the way.</summary>
    public static void Turtle(Site site)
    {
        float size = site.Size, middle = size / 2, unit = size / 180;
        site.Plot.Add(middle - 50 * unit, middle + 50 * unit, middle - 44 * unit, middle + 44 * unit, 40, stage =>
        {
            SKColor skin = new(0x6C, 0xB0, 0x5C), shell = new(0x9A, 0x6E, 0x3C);
            SKPoint at = stage.At(middle, middle);
            foreach (var (dx, dy, turn) in (ReadOnlySpan<(float, float, float)>)[(-66, -22, 24), (70, -26, -30), (-58, 26, -24), (66, 26, 26)])
            {
                stage.Canvas.Save();
                stage.Canvas.RotateDegrees(turn, at.X + dx * unit, at.Y + dy * unit);
                stage.Canvas.DrawOval(at.X + dx * unit, at.Y + dy * unit, 30 * unit, 11 * unit, stage.Fill(skin.Lit(dx > 0 ? 0.6f : 0.95f)));
                stage.Canvas.DrawOval(at.X + dx * unit, at.Y + dy * unit - 2, 22 * unit, 6 * unit, stage.Fill(skin.Towards(SKColors.White, 0.2f).Lit(dx > 0 ? 0.6f : 0.95f)));
                stage.Canvas.Restore();
            }
            stage.Canvas.DrawOval(at.X, at.Y + 2 * unit, 76 * unit, 39 * unit, stage.Fill(new SKColor(0xE8, 0xC8, 0x84).Lit(0.7f)));
            Solid.Ball(stage, shell, new SKPoint(at.X, at.Y - 9 * unit), 72 * unit, 0.55f);
            for (int ring = 0; ring < 2; ring++)
                for (int i = 0; i < 11; i++)
                {
                    var (sin, cos) = MathF.SinCos((i + ring * 0.5f) * MathF.Tau / 11);
                    float reach = 0.8f - ring * 0.3f, half = (13 - ring * 3) * unit;
                    SKPoint plate = new(at.X + cos * 72 * unit * reach, at.Y - 13 * unit + sin * 37 * unit * reach);
                    stage.Polygon(shell.Lit(0.35f), new(plate.X - half, plate.Y), new(plate.X - half * 0.5f, plate.Y - half * 0.6f), new(plate.X + half * 0.5f, plate.Y - half * 0.6f), new(plate.X + half, plate.Y), new(plate.X + half * 0.5f, plate.Y + half * 0.6f), new(plate.X - half * 0.5f, plate.Y + half * 0.6f));
                    half *= 0.78f;
                    stage.Polygon(new SKColor(0xD8, 0xA2, 0x4C).Lit(1.02f - cos * 0.34f), new(plate.X - half, plate.Y), new(plate.X - half * 0.5f, plate.Y - half * 0.6f), new(plate.X + half * 0.5f, plate.Y - half * 0.6f), new(plate.X + half, plate.Y), new(plate.X + half * 0.5f, plate.Y + half * 0.6f), new(plate.X - half * 0.5f, plate.Y + half * 0.6f));
                }
            SKPoint head = new(at.X - 82 * unit, at.Y + 22 * unit);
            stage.Line(skin, 20 * unit, new SKPoint(at.X - 62 * unit, at.Y + 12 * unit), head);
            Solid.Ball(stage, skin, head, 17 * unit);
            foreach (float eye in (ReadOnlySpan<float>)[-7, 4]) stage.Canvas.DrawCircle(head.X + eye * unit, head.Y - 4 * unit, 2.4f * unit, stage.Fill(Palette.Outline));
            stage.Line(Palette.Outline, 1.4f, new SKPoint(head.X - 8 * unit, head.Y + 5 * unit), new SKPoint(head.X, head.Y + 7 * unit), new SKPoint(head.X + 6 * unit, head.Y + 4 * unit));
            Hall cabin = site.Hall(middle - 26 * unit, middle - 24 * unit, 50 * unit, 42 * unit) with { Foot = 34 * unit, Base = 2, Storeys = 1 + site.Added, Height = 24, Post = Palette.Vermilion, Front = [Bay.Moon, Bay.Door, Bay.Moon], Side = [Bay.Lattice], Finial = true };
            (cabin with { Roof = new Roof(Palette.JadeRoof) { Hip = 1, Overhang = 8, Lift = 10 } }).Paint(stage);
        });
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
