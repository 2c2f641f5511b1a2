using SkiaSharp;

namespace Lanting.Art;

public enum BoatKind { Sampan, Fisher, Trader }

/// <summary>Wooden hulls along the x axis, bow to the lower right; a turned stage points them to the lower left.</summary>
static class Boats
{
    /// <summary>Canal water lies this much below the street.</summary>
    const float Waterline = 7;

    /// <summary>A small boat on a canal, round the middle of a one-cell stage.</summary>
    public static Painted Paint(BoatKind boat, Heading heading, int seed)
    {
        // Hulls lie across the carts' way: along x, so the streets change places.
        const float middle = Stage.Cell / 2;
        int way = heading.IsTowardsUs ? 1 : -1;
        return Easel.Paint(1, 40, seed, !heading.IsFalling, stage =>
        {
            stage.Canvas.Translate(0, Waterline);
            switch (boat)
            {
                case BoatKind.Sampan: Sampan(stage, middle, middle, way); break;
                case BoatKind.Fisher: Fisher(stage, middle, middle, way); break;
                default: Trader(stage, middle, middle, way); break;
            }
        }, swing: heading.Swing);
    }

    /// <summary>A rowing boat with a reed hood.</summary>
    public static void Sampan(Stage stage, float x, float y, int way = 1)
    {
        Hull(stage, Palette.Plank, x, y, 26 * way, 7, 6);
        Hood(stage, x - 8, x + 8, y, 6, 9);
        stage.Line(Palette.Timber, 1.3f, stage.At(x - 20 * way, y + 2, 9), stage.At(x - 33 * way, y + 13, -1));
        Signs.Lantern(stage, x + 15 * way, y, 16, 2.6f);
    }

    /// <summary>A bamboo boat with a fisherman and his two cormorants.</summary>
    static void Fisher(Stage stage, float x, float y, int way)
    {
        Hull(stage, Palette.Bamboo, x, y, 23 * way, 6, 4);
        foreach (float perch in (ReadOnlySpan<float>)[12, 17])
        {
            SKPoint bird = stage.At(x + perch * way, y, 9);
            Solid.Ball(stage, new SKColor(0x2C, 0x34, 0x4A), bird, 2.5f, 1.3f);
            stage.Line(new SKColor(0x2C, 0x34, 0x4A), 1.4f, bird, new SKPoint(bird.X + way * 1.4f, bird.Y - 5));
            stage.Line(Palette.Gold, 1, new SKPoint(bird.X + way * 1.4f, bird.Y - 5), new SKPoint(bird.X + way * 4, bird.Y - 5.4f));
        }
        People.Paint(stage, stage.At(x - 5 * way, y, 4), Wear.StrawHat, stage.Turned == way > 0 ? Heading.LowerLeft : Heading.LowerRight);
        stage.Line(Palette.Bamboo.Lit(0.5f), 1.2f, stage.At(x - 8 * way, y + 3, 34), stage.At(x - 15 * way, y + 8, -3));
    }

    /// <summary>Fruit and jars on their way to market.</summary>
    static void Trader(Stage stage, float x, float y, int way)
    {
        Hull(stage, Palette.Timber, x, y, 25 * way, 8, 6);
        for (int i = 0; i < 5; i++)
        {
            float at = x + (i - 1) * 5.5f * way;
            if (i % 2 == 0) Solid.Vessel(stage, Palette.Clay, at, y, 5, 3.4f, 8, 0.7f);
            else for (int fruit = 0; fruit < 6; fruit++) Solid.Ball(stage, i == 1 ? new SKColor(0xF2, 0x84, 0x28) : new SKColor(0x86, 0xB8, 0x3C), at - 2 + fruit % 3 * 2, y - 1.5f + fruit / 3 * 3, 5 + fruit / 3, 1.9f);
        }
        People.Paint(stage, stage.At(x - 15 * way, y, 6), Wear.Bun, stage.Turned == way > 0 ? Heading.LowerLeft : Heading.LowerRight);
    }

    /// <summary>A painted boat for music and moonlight.</summary>
    public static void Pleasure(Stage stage, float x, float y, float length = 46, int storeys = 1, int finish = 0)
    {
        Hull(stage, Palette.Vermilion, x, y, length, 14, 9);
        var cabin = new Hall(x - length * 0.52f, y - 9, length * 0.95f, 18)
        {
            Foot = 9, Base = 1, Height = 20, Storeys = storeys, Shrink = 2, Post = Palette.Vermilion, Front = [Bay.Lattice, Bay.Moon, Bay.Lattice], Side = [Bay.Door],
            Roof = new Roof(Palette.GoldRoof) { Hip = 0.6f, Overhang = 5, Lift = 6, Pitch = 1, Finish = finish },
        };
        cabin.Paint(stage);
        if (finish > 0)
        {
            SKPoint top = stage.At(x - length * 0.05f, y, 62 + storeys * 16), bow = stage.At(x + length * 0.95f, y, 18);
            stage.Line(Palette.Timber, 2, stage.At(x - length * 0.05f, y, 34 + storeys * 16), top);
            stage.Line(Palette.TimberDark, 0.8f, top, bow);
            for (int i = 1; i < 6; i++) Solid.Ball(stage, finish > 2 && i % 2 == 0 ? Palette.Gold : Palette.Lantern, new SKPoint(top.X + (bow.X - top.X) * i / 6, top.Y + (bow.Y - top.Y) * i / 6 + 4), 3.4f, 0.9f);
        }
        for (int i = 0; i < 4; i++) Signs.Lantern(stage, x - length * 0.52f + i * length * 0.31f, y + 14, 28, 3);
        Signs.Lantern(stage, x + length * 0.75f, y, 28, 3.4f);
    }

    /// <summary>A junk without its sails.</summary>
    public static void Junk(Stage stage, float x, float y, float length)
    {
        Hull(stage, Palette.Timber, x, y, length, 13, 11);
        Block.Plain(stage, Palette.Plank, x - length * 0.8f, x - length * 0.42f, y - 8, y + 8, 11, 19);
        foreach (var (mast, _, height) in Masts(x, length)) Solid.Cylinder(stage, Palette.Timber, mast, y, 10, 1.4f, height + 12);
    }

    static (float X, float Width, float Height)[] Masts(float x, float length) => [(x + length * 0.42f, length * 0.6f + 4, length * 0.62f + 16), (x - length * 0.12f, length * 0.72f + 10, length * 0.86f + 22)];

    /// <summary>Ribbed sails that fill and slacken.</summary>
    public static void JunkSails(Stage stage, float x, float y, SKColor cloth, float length, float phase)
    {
        foreach (var (mast, width, height) in Masts(x, length)) Sail(stage, cloth, mast, y, 15, width, height, phase);
    }

    static void Sail(Stage stage, SKColor cloth, float x, float y, float z, float width, float height, float phase)
    {
        using Face face = stage.Cloth(x - width * 0.55f, x + width * 0.45f, y + 2, z, z + height);
        const int battens = 6;
        for (int i = 0; i < battens; i++)
        {
            float top = i * height / battens, low = (i + 1) * height / battens, narrow = (battens - i) * width * 0.05f;
            float wind = 2.4f + 2.2f * MathF.Sin((phase + i * 0.12f) * MathF.Tau);
            using var panel = new SKPathBuilder();
            panel.MoveTo(narrow, top);
            panel.LineTo(width - narrow * 0.4f, top);
            panel.QuadTo(width - narrow * 0.4f + wind, (top + low) / 2, width - narrow * 0.3f, low);
            panel.LineTo(narrow * 0.8f, low);
            panel.Close();
            using SKPath path = panel.Detach();
            face.Path(cloth.Vary(stage.Luck, 0.07f), path);
            face.Rect(SKColors.White.Fade(0.12f + wind * 0.03f), narrow + width * (0.08f + wind * 0.02f), top + 0.6f, width * 0.2f, low - top - 1.2f);
            face.Line(Palette.TimberDark, 1, narrow * 0.8f, low, width - narrow * 0.3f, low);
        }
    }

    public static void Hull(Stage stage, SKColor wood, float x, float y, float half, float beam, float height)
    {
        const int steps = 16;
        float Breadth(float t) => beam * MathF.Pow(Math.Max(0, 1 - MathF.Pow(Math.Abs(t * 0.98f), t > 0 ? 2.2f : 3.6f)), 0.6f);
        float Sheer(float t) => height + t * t * height * 0.75f;
        var rim = new SKPoint[steps * 2 + 2];
        var side = new SKPoint[steps * 2 + 2];
        for (int i = 0; i <= steps; i++)
        {
            float t = i * 2f / steps - 1, at = x + t * half;
            rim[i] = stage.At(at, y + Breadth(t), Sheer(t));
            rim[^(i + 1)] = stage.At(at, y - Breadth(t), Sheer(t));
            side[i] = rim[i];
            side[^(i + 1)] = stage.At(x + t * half * 0.84f, y + Breadth(t) * 0.62f, 0);
        }
        stage.Polygon(wood.Lit(stage.Turned ? 0.35f : 0.8f), side);
        for (int plank = 1; plank < 3; plank++)
        {
            var seam = new SKPoint[steps + 1];
            for (int i = 0; i <= steps; i++) seam[i] = new(rim[i].X + (side[^(i + 1)].X - rim[i].X) * plank / 3, rim[i].Y + (side[^(i + 1)].Y - rim[i].Y) * plank / 3);
            stage.Line(Palette.TimberDark.Fade(0.55f), 0.7f, seam);
        }
        stage.Polygon(Palette.Plank.Lit(0.6f), rim);
        for (int i = 2; i < steps - 1; i += 2) stage.Line(Palette.TimberDark.Fade(0.4f), 0.6f, rim[i], rim[^(i + 1)]);
        using SKPath edge = Stage.Outline(rim);
        stage.Canvas.DrawPath(edge, stage.Pen(wood.Towards(SKColors.White, 0.4f), 1.5f));
    }

    static void Hood(Stage stage, float from, float to, float y, float half, float height)
    {
        for (float x = from; x <= to; x += 1.5f)
        {
            var arch = new SKPoint[9];
            for (int i = 0; i < 9; i++)
            {
                float angle = MathF.PI * i / 8;
                arch[i] = stage.At(x, y - MathF.Cos(angle) * half, 6 + MathF.Sin(angle) * height);
            }
            stage.Line(Palette.Straw.Vary(stage.Luck, 0.22f).Lit(0.85f), 1.9f, arch);
        }
    }
}
