namespace Lanting.Art;

/// <summary>Everything the town can be seen by from far away.</summary>
static class Towers
{
    public static void Pagoda(Site site)
    {
        float size = site.Size, width = site.Recipe.Size == 1 ? 34 : size * 0.46f, at = (size - width) / 2 - (site.Recipe.Size > 1 ? 6 : 0);
        Terrace(site, at - 12, at + width + 12, 8);
        Hall tower = site.Hall(at, at, width, width) with
        {
            Foot = 8, Storeys = Math.Clamp(site.Trade.Rank + 1 + site.Added, 3, 7), Height = 25 + width * 0.06f, Shrink = width * 0.05f, Finial = true, Post = Palette.Vermilion,
            Front = [Bay.Lattice, Bay.Door, Bay.Lattice], Side = [Bay.Lattice, Bay.Moon, Bay.Lattice], Upper = [Bay.Lattice, Bay.Moon, Bay.Lattice],
        };
        site.Plot.Add(tower with { Roof = tower.Roof with { Hip = 1, Pitch = 0.85f, Lift = 7, Overhang = 11 } });
        if (site.Recipe.Size == 1) return;
        site.Plot.Add(site.Tree(), size - 12, 16);
        site.Plot.Add(site.Tree(), 14, size - 14);
        site.Plot.Add(Street.StoneLamp, size * 0.4f, size - 12);
        site.Plot.Add(Street.StoneLamp, size * 0.68f, size - 12);
    }

    /// <summary>A hall on a masonry gate: drum tower, bell tower, city gate.</summary>
    public static void Gatehouse(Site site)
    {
        float size = site.Size, from = size * 0.12f, to = size * 0.86f, back = size * 0.14f, front = size * 0.72f;
        const float top = 40;
        site.Plot.Add(from, to, back, front, top + 50, stage =>
        {
            Block.Paint(stage, from, to, back, front, 0, top, Skin.Brick);
            using (Face face = stage.Front(from, to, front, 0, top)) Archway(face);
            new Hall(from + 9, back + 7, to - from - 18, front - back - 15)
            {
                Foot = top, Base = 3, Height = 30, Storeys = (site.Trade.Rank >= 4 ? 2 : 1) + site.Added, Post = Palette.Vermilion, Roof = site.Roof with { Hip = 0.55f },
                Front = [Bay.Lattice, Bay.Door, Bay.Door, Bay.Lattice],
            }.Paint(stage);
            for (float x = from + 3; x < to; x += 9) Block.Plain(stage, Palette.Brick, x, x + 5.5f, front - 3, front, top, top + 6);
            for (float y = front - 9; y > back; y -= 9) Block.Plain(stage, Palette.Brick, to - 3, to, y, y + 5.5f, top, top + 6);
            Signs.Board(stage, site.Sign, (from + to) / 2, front + 2, top + 1, size > 130 ? 14 : 11);
        });
        site.Plot.Add(Street.Lion, size * 0.34f, front + 14);
        site.Plot.Add(Street.Lion, size * 0.66f, front + 14);
        site.Plot.Add(Street.LampPost, 10, front + 16);
        site.Plot.Add(site.Tree(), size - 10, size * 0.5f);
    }

    static void Archway(Face face)
    {
        float middle = face.Width / 2, half = face.Width * 0.17f, spring = face.Height * 0.52f;
        var arch = new SKPathBuilder();
        arch.MoveTo(middle - half, face.Height);
        arch.LineTo(middle - half, spring);
        arch.ArcTo(new SKRect(middle - half, spring - half, middle + half, spring + half), 180, 180, false);
        arch.LineTo(middle + half, face.Height);
        arch.Close();
        using SKPath path = arch.Detach();
        face.Stroke(Palette.Stone, 4, path);
        face.Path(Palette.Lacquer, path);
        for (int side = -1; side <= 1; side += 2)
        {
            face.Rect(Palette.Vermilion, middle + (side < 0 ? -half : half * 0.35f), spring + 1, half * 0.65f, face.Height - spring - 1);
            for (int i = 0; i < 6; i++) face.Disc(Palette.Gold, middle + side * half * (0.52f + i % 2 * 0.28f), spring + 4 + i / 2 * 5, 0.95f);
        }
    }

    /// <summary>A look-out on four legs.</summary>
    public static void Lookout(Site site)
    {
        float size = site.Size, half = site.Recipe.Size == 1 ? 13 : 22, x = size / 2, y = size * 0.44f, deck = site.Recipe.Size == 1 ? 48 : 62;
        site.Plot.Add(x - half, x + half, y - half, y + half, deck, stage =>
        {
            void Leg(float dx, float dy) => stage.Line(Palette.Timber.Lit(dx > 0 ? 0.5f : 0.9f), 4, stage.At(x + dx * half * 1.15f, y + dy * half * 1.15f), stage.At(x + dx * half * 0.8f, y + dy * half * 0.8f, deck));
            Leg(-1, -1);
            Leg(1, -1);
            Leg(-1, 1);
            for (int i = 0; i < 3; i++)
            {
                float low = i * deck / 3, high = low + deck / 3, a = half * (1.12f - i * 0.1f);
                stage.Line(Palette.Plank.Lit(0.85f), 1.8f, stage.At(x - a, y + a, low), stage.At(x + a, y + a, high));
                stage.Line(Palette.Plank.Lit(0.4f), 1.8f, stage.At(x + a, y + a, low), stage.At(x + a, y - a, high));
                stage.Line(Palette.Plank.Lit(0.85f), 2, stage.At(x - a, y + a, high), stage.At(x + a, y + a, high));
                stage.Line(Palette.Plank.Lit(0.4f), 2, stage.At(x + a, y + a, high), stage.At(x + a, y - a, high));
            }
            Leg(1, 1);
            var post = site.Hall(x - half * 0.85f, y - half * 0.85f, half * 1.7f, half * 1.7f) with { Foot = deck, Base = 3, Height = 19, Storeys = 1 + site.Added, Shrink = 3, Front = [Bay.Shutter], Side = [Bay.Shutter] };
            (post with { Roof = post.Roof with { Hip = 1, Overhang = 6 }, Finial = true }).Paint(stage);
            Signs.Lantern(stage, x - half, y + half, deck + 19, 3.4f);
        });
        site.Spread(10, size - 8, size - 12, site.Trade.Goods);
        if (site.Recipe.Size > 1) site.Plot.Add(site.Tree(), size - 14, 20);
    }

    /// <summary>The stone gate that remembers someone: posts, beams and three small roofs.</summary>
    public static void Arch(Site site)
    {
        float size = site.Size, y = size * 0.5f, reach = size * 0.4f, middle = size / 2, height = 26 + size * 0.24f;
        site.Plot.Add(middle - reach, middle + reach, y - 5, y + 5, height, stage =>
        {
            float[] posts = [middle - reach, middle - reach * 0.42f, middle + reach * 0.42f, middle + reach];
            for (int i = 0; i < 4; i++)
            {
                float tall = i is 1 or 2 ? height + 12 : height;
                Block.Plain(stage, Palette.Stone, posts[i] - 4, posts[i] + 4, y - 5, y + 5, 0, 7);
                Block.Plain(stage, Palette.Vermilion, posts[i] - 2, posts[i] + 2, y - 2, y + 2, 7, tall);
            }
            Beam(stage, posts[0], posts[1], y, height - 13, height);
            Beam(stage, posts[2], posts[3], y, height - 13, height);
            Small(stage, site, posts[0] - 3, posts[1] + 1, y, height);
            Small(stage, site, posts[2] - 1, posts[3] + 3, y, height);
            Beam(stage, posts[1], posts[2], y, height - 6, height + 13);
            Small(stage, site, posts[1] - 5, posts[2] + 5, y, height + 13);
            Signs.Board(stage, site.Sign, middle, y + 4, height - 5, Math.Min(12, reach * 0.24f));
        });
        if (site.Recipe.Size < 2) return;
        site.Plot.Add(Street.Lion, middle - reach * 0.7f, y + 24);
        site.Plot.Add(Street.Lion, middle + reach * 0.7f, y + 24);
        site.Plot.Add(Street.FlowerBed, middle - reach * 0.55f, size - 12);
        site.Plot.Add(Street.FlowerBed, middle + reach * 0.55f, size - 12);
    }

    static void Beam(Stage stage, float from, float to, float y, float low, float high)
    {
        Block.Plain(stage, Palette.Vermilion, from, to, y - 1.5f, y + 1.5f, low, high);
        using Face face = stage.Front(from, to, y + 1.5f, low, high);
        face.Rect(Palette.Jade, 1, face.Height * 0.2f, face.Width - 2, face.Height * 0.6f);
        for (float x = 4; x < face.Width - 2; x += 5) face.Disc(Palette.Gold, x, face.Height / 2, 1.4f);
    }

    static void Small(Stage stage, Site site, float from, float to, float y, float z) =>
        (site.Roof with { Hip = 0.5f, Overhang = 3, Lift = 6, Pitch = 1.15f, Cover = Cover.Tiles }).Raise(stage, from, to, y - 6, y + 6, z);

    static void Terrace(Site site, float from, float to, float height) =>
        site.Plot.Add(from, to, from, to, height, stage =>
        {
            Block.Paint(stage, from, to, from, to, 0, height, Skin.Stone);
            float middle = (from + to) / 2;
            for (int i = 0; i < 3; i++) Block.Plain(stage, Palette.Stone, middle - 11, middle + 11, to + i * 3.5f, to + (i + 1) * 3.5f, 0, height * (3 - i) / 4);
        });
}
