namespace Lanting.Art;

public enum BoatKind { Sampan, Fisher, Trader, Florist, Singer, Dyer }

/// <summary>From afar each kind is known by its load and its colour alone. Wooden hulls along the x axis, bow to the lower right; a turned stage points them to the lower left.</summary>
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
                case BoatKind.Sampan:
                    Sampan(stage, middle, middle, way);
                    Aboard(stage, Wear.Worker, middle - 19 * way, middle, 6, way);
                    break;
                case BoatKind.Fisher: Fisher(stage, middle, middle, way); break;
                case BoatKind.Trader: Trader(stage, middle, middle, way); break;
                case BoatKind.Florist: Florist(stage, middle, middle, way); break;
                case BoatKind.Singer: Singer(stage, middle, middle, way); break;
                default: Dyer(stage, middle, middle, way); break;
            }
        }, swing: heading.Swing);
    }

    /// <summary>A rowing boat with a reed hood.</summary>
    public static void Sampan(Stage stage, float x, float y, int way = 1)
    {
        Hull(stage, Palette.Plank, x, y, 26 * way, 7, 6);
        Hood(stage, x - 8, x + 8, y, 6, 9, 6, _ => Palette.Straw.Vary(stage.Luck, 0.22f).Lit(0.85f));
        stage.Line(Palette.Timber, 1.3f, stage.At(x - 20 * way, y + 2, 9), stage.At(x - 33 * way, y + 13, -1));
        Signs.Lantern(stage, x + 15 * way, y, 16, 2.6f);
    }

    static void Aboard(Stage stage, Wear wear, float x, float y, float z, int way) =>
        People.Paint(stage, stage.At(x, y, z), wear, stage.Turned == way > 0 ? Heading.LowerLeft : Heading.LowerRight);

    /// <summary>A raft of bamboo with a fisherman and his two cormorants.</summary>
    static void Fisher(Stage stage, float x, float y, int way)
    {
        for (int i = -3; i <= 3; i++)
        {
            float across = y + i * 2.1f;
            stage.Line(new SKColor(0xE6, 0xD8, 0x6C).Vary(stage.Luck, 0.12f).Lit(i == 3 ? 0.7f : 1), 2.3f, stage.At(x - 25 * way, across, 3), stage.At(x + 14 * way, across, 2), stage.At(x + 26 * way, across, 7));
        }
        foreach (float rope in (ReadOnlySpan<float>)[-20, -4, 12]) stage.Line(Palette.Timber, 1.2f, stage.At(x + rope * way, y - 7, 3.6f), stage.At(x + rope * way, y + 7, 3.6f));
        Solid.Vessel(stage, Palette.Straw, x - 17 * way, y, 3, 4.4f, 7, 1.1f);
        foreach (float perch in (ReadOnlySpan<float>)[11, 18])
        {
            SKPoint bird = stage.At(x + perch * way, y, 8);
            Solid.Ball(stage, new SKColor(0x2C, 0x34, 0x4A), bird, 3, 1.3f);
            stage.Line(new SKColor(0x2C, 0x34, 0x4A), 1.7f, bird, new SKPoint(bird.X + way * 1.6f, bird.Y - 6));
            stage.Line(Palette.Gold, 1.2f, new SKPoint(bird.X + way * 1.6f, bird.Y - 6), new SKPoint(bird.X + way * 4.6f, bird.Y - 6.4f));
        }
        Aboard(stage, Wear.StrawHat, x - 4 * way, y, 3, way);
        stage.Line(Palette.Bamboo.Lit(0.5f), 1.4f, stage.At(x - 7 * way, y + 3, 36), stage.At(x - 15 * way, y + 8, -3));
    }

    /// <summary>Fruit on its way to market, under a striped awning.</summary>
    static void Trader(Stage stage, float x, float y, int way)
    {
        Hull(stage, new SKColor(0x3E, 0x74, 0xB4), x, y, 26 * way, 8, 6);
        for (int i = 0; i < 16; i++)
            Solid.Ball(stage, i % 8 < 4 ? new SKColor(0xFF, 0x8A, 0x22) : new SKColor(0x9A, 0xCC, 0x3E), x + (7 + i % 8 * 1.7f) * way, y - 3.4f + i / 8 * 5 + i % 2 * 1.6f, 6 + i % 3 * 1.4f, 2.6f);
        Hood(stage, x - 12, x + 5, y, 7, 10, 9, at => (int)MathF.Floor((at - x + 60) / 3.4f) % 2 == 0 ? Palette.Porcelain : new SKColor(0xE8, 0x44, 0x34));
        Aboard(stage, Wear.Bun, x - 18 * way, y, 6, way);
    }

    /// <summary>More flowers than boat.</summary>
    static void Florist(Stage stage, float x, float y, int way)
    {
        Hull(stage, new SKColor(0x3E, 0x9C, 0x72), x, y, 25 * way, 8, 6);
        ReadOnlySpan<SKColor> petals = [new(0xFF, 0x7C, 0xA4), new(0xFF, 0xF6, 0xF0), new(0xFF, 0xC8, 0x3C), new(0xF0, 0x4C, 0x7C)];
        for (int i = 0; i < 30; i++)
        {
            float along = i % 10, row = i / 10, heap = MathF.Sin((along + 0.5f) / 10 * MathF.PI);
            Solid.Ball(stage, i % 7 == 3 ? Palette.Leaf : petals[(i * 5 + i / 10) % 4], x + (-8 + along * 2.9f) * way, y - 5 + row * 4.6f, 6 + heap * (row == 1 ? 9 : 5), 3);
        }
        Aboard(stage, Wear.Parasol, x - 16 * way, y, 6, way);
    }

    /// <summary>Songs in the afternoon: a red boat with a golden roof.</summary>
    static void Singer(Stage stage, float x, float y, int way)
    {
        Hull(stage, Palette.Vermilion, x, y, 28 * way, 8, 7);
        Block.Plain(stage, Palette.Window, x - 9, x + 9, y - 5, y + 5, 7, 17);
        foreach (var (dx, dy) in (ReadOnlySpan<(float, float)>)[(-9, 5), (-3, 5), (3, 5), (9, 5), (9, -5), (9, 0)]) stage.Line(Palette.Vermilion, 1.6f, stage.At(x + dx, y + dy, 7), stage.At(x + dx, y + dy, 18));
        new Roof(Palette.GoldRoof) { Hip = 0.6f, Overhang = 4, Lift = 5, Pitch = 0.9f }.Raise(stage, x - 9, x + 9, y - 5, y + 5, 18);
        foreach (float at in (ReadOnlySpan<float>)[-20, 18]) Signs.Lantern(stage, x + at, y, 19, 3.2f);
        Aboard(stage, Wear.Bun, x + 17 * way, y, 7, way);
    }

    /// <summary>Wet cloth dries on the way home.</summary>
    static void Dyer(Stage stage, float x, float y, int way)
    {
        Hull(stage, Palette.Plank, x, y, 26 * way, 7, 6);
        foreach (float post in (ReadOnlySpan<float>)[-11, 20]) stage.Line(Palette.Timber, 1.7f, stage.At(x + post * way, y, 6), stage.At(x + post * way, y, 27));
        stage.Line(Palette.Timber, 1.5f, stage.At(x - 12 * way, y, 26), stage.At(x + 21 * way, y, 26));
        ReadOnlySpan<SKColor> cloths = [new(0x3A, 0x62, 0xC0), new(0xFC, 0xF8, 0xF0), new(0xE0, 0x48, 0x84), new(0xFF, 0xC4, 0x3E)];
        for (int i = 0; i < 4; i++)
        {
            float from = x + (-9.5f + i * 7.4f) * way, to = from + 6.4f * way, low = 10 - i % 2 * 2;
            stage.Polygon(cloths[i], stage.At(from, y, 26), stage.At(to, y, 26), stage.At(to, y + 2, low), stage.At(from, y + 2, low + 1));
            stage.Line(cloths[i].Lit(0.6f), 1, stage.At((from + to) / 2, y, 25), stage.At((from + to) / 2, y + 2, low + 1));
        }
        Aboard(stage, Wear.Worker, x - 18 * way, y, 6, way);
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

    static void Hood(Stage stage, float from, float to, float y, float half, float height, float foot, Func<float, SKColor> colour)
    {
        for (float x = from; x <= to; x += 1.5f)
        {
            var arch = new SKPoint[9];
            for (int i = 0; i < 9; i++)
            {
                float angle = MathF.PI * i / 8;
                arch[i] = stage.At(x, y - MathF.Cos(angle) * half, foot + MathF.Sin(angle) * height);
            }
            stage.Line(colour(x), 1.9f, arch);
        }
    }
}
