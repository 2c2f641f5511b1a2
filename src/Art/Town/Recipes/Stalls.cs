using System.Numerics;
using SkiaSharp;

namespace Lanting.Art;

/// <summary>Business without walls: counters under cloth, barrows, felt tents.</summary>
static class Stalls
{
    /// <summary>A long counter under a striped canopy.</summary>
    public static void Stand(Site site)
    {
        float size = site.Size;
        Counter(site, size * 0.12f, size * 0.72f, size * 0.14f, size * 0.14f + 46, site.Trade.Cloth, true);
        if (size > 130) Counter(site, size * 0.16f, size * 0.56f, size * 0.52f, size * 0.52f + 40, Palette.Indigo, false);
        site.Plot.Add(site.Tree(), size - 11, size * 0.2f);
        float front = size * 0.14f + 46 + 24;
        if (size > 130) Shops.Heap(site, size * 0.62f, size - 8, front, size - 8);
        else site.Spread(26, size - 6, size - 16, site.Trade.Goods);
        site.Banner(7, Math.Min(size - 12, size * 0.14f + 62), 66);
    }

    static void Counter(Site site, float x0, float x1, float y0, float y1, SKColor cloth, bool named)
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
            Canopy(stage, cloth, x0 - 5, x1 + 5, y0 - 3, y1 + 6, eave);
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

    /// <summary>A laden barrow under a parasol, and whatever didn't fit on it beside.</summary>
    public static void Barrow(Site site)
    {
        float size = site.Size, x = size * 0.46f, y = size * 0.42f;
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
                goods[0].Paint(stage, x - 8 + i * 4, y - 7 + i * 14);
                if (goods[0].Width < 24) goods[Math.Min(1, goods.Length - 1)].Paint(stage, x + 13, y - 7 + i * 14);
            }
            stage.Canvas.Restore();
            Wheel(stage, x, y + 16, 12);
            foreach (float off in (ReadOnlySpan<float>)[-6, 6]) stage.Line(Palette.Timber, 2.4f, stage.At(x + 25, y + off, 14), stage.At(x + 42, y + off, 16));
            Street.Parasol(stage, site.Trade.Cloth, x - 6, y - 6, 17, 70, 33);
            Platforms.Emblem(site, stage, x - 6, y + 22, 46, 1.1f);
        });
        site.Lodge(size * 0.12f, size * 0.07f, size * 0.5f, size * 0.17f);
        if (site.Growth < 2) site.Plot.Add(site.Tree(), size * 0.14f, size * 0.2f);
        site.Plot.Add(Street.Bush, size * 0.84f, size * 0.14f);
        site.Spread(22, size - 8, size - 16, site.Trade.Goods);
        site.Banner(8, size * 0.62f, 60);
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
        RoundRoof.Raise(stage, felt, x, y, wall - 1, radius * 1.06f, 4, radius * 0.62f);
        float crown = wall + radius * 0.6f;
        if (site.Growth > 1 && radius > 20)
        {
            Solid.Cylinder(stage, band, x, y, crown - 5, radius * 0.42f, 9);
            RoundRoof.Raise(stage, felt, x, y, crown + 4, radius * 0.52f, 2, radius * 0.36f);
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
