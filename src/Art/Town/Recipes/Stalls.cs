using System.Numerics;

namespace Lanting.Art;

/// <summary>Business without walls: counters under cloth, barrows, felt tents.</summary>
static class Stalls
{
    /// <summary>A long counter under a striped canopy.</summary>
    public static void Stand(Site site) => Stand(site, 1);

    /// <summary>The same counter under two tents of different colours.</summary>
    public static void Booths(Site site) => Stand(site, 2);

    static void Stand(Site site, int tents)
    {
        float size = site.Size;
        Counter(site, size * 0.12f, size * 0.72f, size * 0.14f, size * 0.14f + 46, site.Trade.Cloth, true, tents);
        if (size > 130) Counter(site, size * 0.16f, size * 0.56f, size * 0.52f, size * 0.52f + 40, Palette.Indigo, false);
        site.Plot.Add(site.Tree(), size - 11, size * 0.2f);
        float front = size * 0.14f + 46 + 24;
        if (size > 130) Shops.Heap(site, size * 0.62f, size - 8, front, size - 8);
        else site.Spread(26, size - 6, size - 16, site.Trade.Goods);
        site.Banner(7, Math.Min(size - 12, size * 0.14f + 62), 66);
    }

    static void Counter(Site site, float x0, float x1, float y0, float y1, SKColor cloth, bool named, int tents = 1)
    {
        const float eave = 34;
        site.Plot.Add(x0, x1, y0, y1, eave + 10, stage =>
        {
            Block.Paint(stage, x0, x1, y0, y1, 0, 3, Skin.Stone);
            using (Face shelves = stage.Front(x0 + 4, x1 - 4, y1 - 17, 3, eave)) Wall.Paint(shelves, site.Wall, site.Post, Bay.Open, Bay.Open);
            using (Face side = stage.Side(x1 - 4, y0 + 3, y1 - 17, 3, eave)) Wall.Paint(side, site.Wall, site.Post, Bay.Plain);
            Block.Plain(stage, Palette.Plank, x0 + 3, x1 - 3, y1 - 9, y1 - 2, 3, 13);
            stage.Canvas.Save();
            stage.Canvas.Translate(0, -13);
            for (float x = x0 + 18; x < x1 - 12 && site.Trade.Goods.Length > 0; x += 28)
                if (site.Trade.Goods[0] is { Height: < 16, Width: < 32 } ware) ware.Paint(stage, x, y1 - 6);
            stage.Canvas.Restore();
            foreach (float x in (ReadOnlySpan<float>)[x0 + 1, x1 - 1]) Solid.Cylinder(stage, site.Post, x, y1, 0, 1.5f, eave);
            float wide = (x1 - x0 + 10) / tents;
            for (int i = 0; i < tents; i++)
                Canopy(stage, i == 0 ? cloth : Palette.Vermilion.Towards(cloth, 0.25f), x0 - 5 + i * wide, x0 - 5 + (i + 1) * wide, y0 - 3, y1 + 6, eave, tents == 1 ? 22 : 30);
            float middle = (x0 + x1) / 2;
            if (site.Growth > 1) Loft(stage, site, cloth, x0 + 10, x1 - 10, y0 + 8, y1 - 8, eave + 10);
            if (!named) return;
            Platforms.Emblem(site, stage, middle, y1 + 4, eave + 2, 1.2f);
            if (site.Rank > 1 && site.Sign != "") Signs.Board(stage, site.Sign, middle, y1 + 8, eave - 14, 9);
            foreach (float x in (ReadOnlySpan<float>)[x0, x1]) Signs.Lantern(stage, x, y1 + 7, eave - 2);
        });
    }

    /// <summary>The room that a good counter earns above its cloth, under tiles.</summary>
    static void Loft(Stage stage, Site site, SKColor cloth, float x0, float x1, float y0, float y1, float z)
    {
        const float height = 25;
        using (Face side = stage.Side(x1, y0, y1, z, z + height)) Wall.Paint(side, site.Wall, site.Post, Bay.Lattice);
        using (Face front = stage.Front(x0, x1, y1, z, z + height)) Wall.Paint(front, site.Wall, site.Post, Bay.Lattice, Bay.Open, Bay.Lattice);
        ShopPlans.Rail(stage, x0 - 3, x1 + 3, y0, y1 + 3, z + 2, 7);
        new Roof(cloth.Towards(Palette.Outline, 0.15f)) { Hip = 0.55f, Overhang = 7, Pitch = 0.8f, Finish = site.Growth, Snow = site.Dress.Snow }.Raise(stage, x0, x1, y0, y1, z + height);
    }

    /// <summary>Striped cloth on a ridge pole, its hem cut in scallops.</summary>
    public static void Canopy(Stage stage, SKColor cloth, float x0, float x1, float y0, float y1, float z, float rise = 22)
    {
        float run = (y1 - y0) / 2, middle = (y0 + y1) / 2, from = x0 + run * 0.7f, to = x1 - run * 0.7f;
        float sunny = stage.LightOn(new Vector3(0, rise, run)), shady = stage.LightOn(new Vector3(rise, 0, run)) * 0.9f;
        int side = Math.Max(3, (int)(run / 4)), front = Math.Max(5, (int)((x1 - x0) / 8)) | 1;
        for (int i = 0; i < side; i++)
        {
            float a = y0 + (y1 - y0) * i / side, b = y0 + (y1 - y0) * (i + 1) / side;
            Stripe(i, shady, stage.At(x1, a, z), stage.At(x1, b, z), stage.At(to, middle, z + rise), stage.At(to, middle, z + rise));
        }
        for (int i = 0; i < front; i++)
        {
            float a = i / (float)front, b = (i + 1f) / front;
            Stripe(i, sunny, stage.At(x0 + (x1 - x0) * a, y1, z), stage.At(x0 + (x1 - x0) * b, y1, z),
                stage.At(from + (to - from) * b, middle, z + rise), stage.At(from + (to - from) * a, middle, z + rise));
        }
        stage.Line(SKColors.White.Fade(0.6f), 1.6f, stage.At(from, middle, z + rise), stage.At(to, middle, z + rise));
        foreach (float x in (ReadOnlySpan<float>)[from, to]) Solid.Ball(stage, Palette.Gold, x, middle, z + rise - 1, 2.2f);

        void Stripe(int i, float light, SKPoint a, SKPoint b, SKPoint c, SKPoint d)
        {
            SKColor colour = (i % 2 == 0 ? cloth : Palette.Paper).Lit(light);
            stage.Polygon(colour, a, b, c, d);
            var hem = new SKPathBuilder();
            hem.MoveTo(a);
            hem.LineTo(b);
            hem.LineTo(new SKPoint(b.X, b.Y + 3));
            hem.QuadTo(new SKPoint((a.X + b.X) / 2, (a.Y + b.Y) / 2 + 10), new SKPoint(a.X, a.Y + 3));
            hem.Close();
            using SKPath path = hem.Detach();
            stage.Canvas.DrawPath(path, stage.Fill(colour.Lit(0.75f)));
        }
    }

    /// <summary>A laden barrow under a parasol, and whatever didn't fit on it beside. Some sellers push to the left.</summary>
    public static void Barrow(Site site)
    {
        float size = site.Size, way = site.Recipe.Seed % 2 == 0 ? 1 : -1, x = size * (0.5f - way * 0.04f), y = size * 0.42f;
        site.Plot.Add(x - 27, x + 27, y - 17, y + 17, 40, stage =>
        {
            Wheel(stage, x, y - 16, 12);
            Block.Plain(stage, Palette.Plank, x - 25, x + 25, y - 15, y + 15, 11, 17);
            using (Face front = stage.Front(x - 25, x + 25, y + 15, 11, 17))
                for (float at = 0; at < 50; at += 8) front.Rect(at % 16 < 8 ? site.Trade.Cloth : Palette.Paper, at, 0, Math.Min(8, 50 - at), 6);
            stage.Canvas.Save();
            stage.Canvas.Translate(0, -17);
            Prop[] goods = site.Trade.Goods;
            for (int i = 0; i < 2 && goods.Length > 0; i++)
            {
                goods[0].Paint(stage, x - 8 * way + i * 4, y - 7 + i * 14);
                if (goods[0].Width < 24) goods[Math.Min(1, goods.Length - 1)].Paint(stage, x + 13 * way, y - 7 + i * 14);
            }
            stage.Canvas.Restore();
            Wheel(stage, x, y + 16, 12);
            foreach (float off in (ReadOnlySpan<float>)[-6, 6]) stage.Line(Palette.Timber, 2.4f, stage.At(x + 25 * way, y + off, 14), stage.At(x + 42 * way, y + off, 16));
            Street.Parasol(stage, site.Trade.Cloth, x - 6 * way, y - 6, 17, 70, 33);
            Platforms.Emblem(site, stage, x - 6 * way, y + 22, 46, 1.1f);
        });
        site.Lodge(size * 0.12f, size * 0.07f, size * 0.5f, size * 0.17f);
        if (site.Growth < 2) site.Plot.Add(site.Tree(), size * 0.14f, size * 0.2f);
        site.Plot.Add(Street.Bush, size * 0.84f, size * 0.14f);
        site.Spread(way > 0 ? 22 : 40, size - 8, size - 16, site.Trade.Goods);
        site.Banner(way > 0 ? 8 : size - 24, size * (way > 0 ? 0.62f : 0.46f), 60);
    }

    /// <summary>Cloth needs no shop: it hangs over poles, and the wind turns the pages.</summary>
    public static void Lines(Site site)
    {
        float size = site.Size;
        site.Lodge(size * 0.3f, size * 0.04f, size * 0.46f, size * 0.16f);
        for (int row = 0; row < 3; row++)
        {
            float y = size * (0.26f + row * 0.2f), x0 = size * (0.12f + row % 2 * 0.08f), x1 = x0 + size * 0.62f, height = 50 - row * 9;
            site.Plot.Add(x0, x1, y - 1, y + 1, height * 0.6f, stage =>
            {
                foreach (float x in (ReadOnlySpan<float>)[x0, x1]) stage.Line(Palette.Bamboo.Lit(0.7f), 2.8f, stage.At(x, y), stage.At(x, y, height + 2));
                stage.Line(Palette.Bamboo, 2.2f, stage.At(x0 - 3, y, height), stage.At(x1 + 3, y, height));
            });
            site.Plot.Move(x0, x1, y + 1.2f, y + 2, (stage, phase) =>
            {
                SKColor[] dyes = [new(0x2C, 0x63, 0xC4), new(0x5F, 0xB6, 0xDD), new(0xFA, 0xF2, 0xE0), new(0x2F, 0xA3, 0x82), new(0xE8, 0x6A, 0x8E), new(0xF6, 0xB1, 0x2C)];
                const int cloths = 4;
                for (int i = 0; i < cloths; i++)
                {
                    float left = x0 + (x1 - x0) * (i + 0.08f) / cloths, right = x0 + (x1 - x0) * (i + 0.92f) / cloths, low = height * (0.24f + (i + row) % 3 * 0.1f);
                    float sway = MathF.Sin((phase + i * 0.23f + row * 0.4f) * MathF.Tau) * 5;
                    SKColor cloth = dyes[(i + row * 2) % dyes.Length];
                    stage.Polygon(cloth, stage.At(left, y, height), stage.At(right, y, height), stage.At(right, y + sway, low), stage.At(left, y + sway, low));
                    stage.Polygon(cloth.Towards(SKColors.White, 0.35f), stage.At(left + 3, y, height), stage.At(left + 6, y, height), stage.At(left + 6, y + sway, low), stage.At(left + 3, y + sway, low));
                    stage.Polygon(cloth.Lit(0.65f), stage.At(right - 4, y, height), stage.At(right, y, height), stage.At(right, y + sway, low), stage.At(right - 4, y + sway, low));
                }
            });
        }
        site.Plot.Add(Crafts.Bolts, size * 0.5f, size * 0.86f);
        site.Plot.Add(site.Tree(), size * 0.92f, size * 0.2f);
        site.Banner(8, size * 0.82f, 60);
    }

    /// <summary>Somebody drank the first guest's tea out of the house itself.</summary>
    public static void Coconut(Site site)
    {
        float size = site.Size, x = size * 0.4f, y = size * 0.36f, radius = size * 0.25f;
        site.Plot.Add(x, y, radius, 52, stage =>
        {
            SKColor husk = new(0x8A, 0x56, 0x30);
            SKPoint at = stage.At(x, y, radius * 0.86f);
            float wide = radius * 1.2f;
            Solid.Ball(stage, husk, at, wide, 0.96f);
            for (int i = 0; i < 130; i++)
            {
                var (sin, cos) = MathF.SinCos(stage.Luck.Next() * MathF.Tau);
                float reach = MathF.Sqrt(stage.Luck.Next()) * 0.95f;
                SKPoint hair = new(at.X + cos * wide * reach, at.Y + sin * wide * 0.94f * reach);
                stage.Line(husk.Vary(stage.Luck, 0.3f).Fade(0.7f), 1, hair, new SKPoint(hair.X + cos * 3, hair.Y + 5));
            }
            // The white rim of the lid, propped open for the light.
            stage.Canvas.DrawOval(at.X, at.Y - wide * 0.72f, wide * 0.62f, wide * 0.25f, stage.Fill(new SKColor(0xFC, 0xF6, 0xE8)));
            stage.Canvas.DrawOval(at.X, at.Y - wide * 0.72f, wide * 0.5f, wide * 0.19f, stage.Fill(new SKColor(0xD8, 0xEE, 0xE0)));
            using (Face bar = stage.Front(x - 17, x + 17, y + radius * 0.98f, 4, 31))
            {
                bar.Rect(new SKColor(0xFC, 0xF6, 0xE8), -2, -2, 38, 31, 9);
                Openings.Paint(bar, Bay.Open, 1.5f, 1.5f, 31, 25, site.Post);
            }
            Signs.Awning(stage, site.Trade.Cloth, x - 19, x + 19, y + radius, 37, 14);
            if (site.Growth > 0) Street.Parasol(stage, site.Trade.Cloth, x, y, 30, 58 + site.Growth * 7, 20 + site.Growth * 4);
            Signs.Board(stage, site.Sign, x, y + radius + 5, 38, 9);
        });
        site.Lodge(size * 0.72f, size * 0.08f, size * 0.22f, size * 0.26f);
        site.Plot.Add(site.Tree(), size - 11, size * 0.56f);
        site.Spread(26, size - 8, size - 15, site.Trade.Goods);
        site.Banner(8, size * 0.74f, 62);
    }

    static void Wheel(Stage stage, float x, float y, float radius)
    {
        using Face face = stage.Front(x - radius, x + radius, y, 0, radius * 2);
        face.Ring(Palette.TimberDark, radius, radius, radius - 1.5f, 3);
        face.Ring(Palette.Plank, radius, radius, radius - 1.5f, 1.3f);
        for (int i = 0; i < 5; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 5);
            face.Line(Palette.Timber, 1.5f, radius - cos * (radius - 2), radius - sin * (radius - 2), radius + cos * (radius - 2), radius + sin * (radius - 2));
        }
        face.Disc(Palette.Gold, radius, radius, 2.4f);
    }

    /// <summary>Round felt tents with woven bands.</summary>
    public static void Tents(Site site)
    {
        float size = site.Size;
        float radius = size > 130 ? 46 : 36, x = size * 0.4f, y = size * 0.38f;
        Tent(site, x, y, radius);
        float pole = x + radius * 1.04f, beside = y + radius * 0.66f;
        site.Plot.Add(pole - 1, pole + 1, beside - 1, beside + 1, 0, stage =>
        {
            stage.Line(Palette.Timber, 2.4f, stage.At(pole, beside), stage.At(pole, beside, 46));
            Platforms.Emblem(site, stage, pole, beside, 40, 1.1f);
        }, false);
        if (size > 130) Tent(site, size * 0.8f, size * 0.3f, 24);
        else if (site.Growth > 1) Tent(site, size * 0.82f, size * 0.18f, 17);
        site.Plot.Add(site.Tree(), size - 11, size * 0.62f);
        site.Spread(22, size - 8, size - 13, site.Trade.Goods);
        site.Banner(8, size * 0.72f, 66);
    }

    static void Tent(Site site, float x, float y, float radius) => site.Plot.Add(x, y, radius * 0.85f, 40, stage =>
    {
        SKColor felt = site.Trade.OwnRoof ?? new SKColor(0xF4, 0xEA, 0xD6), band = site.Trade.Cloth;
        float wall = radius * 0.62f;
        Solid.Cylinder(stage, felt, x, y, 0, radius, wall);
        SKPoint foot = stage.At(x, y);
        foreach (float up in (ReadOnlySpan<float>)[0.2f, 0.85f])
            stage.Canvas.DrawArc(new SKRect(foot.X - radius * 1.18f, foot.Y - radius * 0.59f - wall * up, foot.X + radius * 1.18f, foot.Y + radius * 0.59f - wall * up), 0, 180, false, stage.Pen(band, 3));
        // The finest are hung with a woven border and sewn with ribs of another colour.
        int finish = site.Growth > 2 ? 3 : 0;
        if (finish > 0) stage.Canvas.DrawArc(new SKRect(foot.X - radius * 1.18f, foot.Y - radius * 0.59f - wall * 0.52f, foot.X + radius * 1.18f, foot.Y + radius * 0.59f - wall * 0.52f), 0, 180, false, stage.Pen(Roof.Edge(felt), wall * 0.34f));
        RoundRoof.Raise(stage, felt, x, y, wall - 1, radius * 1.06f, 4, radius * 0.62f, finish);
        float crown = wall + radius * 0.6f;
        if (site.Growth > 1 && radius > 20)
        {
            Solid.Cylinder(stage, band, x, y, crown - 5, radius * 0.42f, 9);
            RoundRoof.Raise(stage, felt, x, y, crown + 4, radius * 0.52f, 2, radius * 0.36f, finish);
            crown += radius * 0.36f + 2;
        }
        SKPoint top = stage.At(x, y, crown);
        stage.Canvas.DrawOval(top.X, top.Y, 7, 3.4f, stage.Fill(band));
        stage.Canvas.DrawOval(top.X, top.Y - 1, 4.4f, 2, stage.Fill(Palette.Lacquer));
        if (site.Growth > 2) Solid.Ball(stage, Palette.Gold, new SKPoint(top.X, top.Y - 5), 5);
        using (Face door = stage.Front(x - 8, x + 8, y + radius * 0.98f, 0, wall * 0.95f))
        {
            door.Rect(band, 0, 0, 16, door.Height, 2);
            door.Rect(Palette.Lacquer, 2.4f, 2.6f, 11.2f, door.Height, 1);
            door.Veil(Palette.Glow, 2.4f, 2.6f, 11.2f, door.Height - 3, 0.25f, 0.75f);
        }
        if (radius > 30 && site.Sign != "") Signs.Board(stage, site.Sign, x, y + radius + 3, wall * 0.95f, 9);
    });
}
