namespace Lanting.Art;

/// <summary>The buildings people travel for.</summary>
static class Wonders
{
    static readonly SKColor Marble = new(0xEC, 0xE2, 0xD0);

    /// <summary>A round temple with blue roofs on three white terraces.</summary>
    public static void RoundTemple(Site site)
    {
        float size = site.Size, x = size / 2, y = size * 0.47f, radius = size * 0.4f;
        site.Plot.Add(x, y, radius, 70, stage =>
        {
            for (int step = 0; step < 3; step++)
            {
                float wide = radius * (1 - step * 0.15f);
                Solid.Cylinder(stage, Marble, x, y, step * 6, wide, 6);
                SKPoint top = stage.At(x, y, step * 6 + 6);
                stage.Canvas.DrawOval(top.X, top.Y, wide * 1.14f, wide * 0.57f, stage.Fill(Marble.Towards(Palette.Stone, 0.35f)));
                Balusters(stage, x, y, step * 6 + 6, wide * 0.97f);
            }
            Stairs(stage, x, y + radius * 0.5f, y + radius * 1.12f, 18);
            Tiers(stage, site, x, y, radius * 0.46f);
        });
        foreach (float side in new[] { 0.1f, 0.9f }) site.Plot.Add(Street.StoneLamp, size * side, size - 12);
    }

    static void Tiers(Stage stage, Site site, float x, float y, float body)
    {
        int tiers = site.Rank >= 4 ? 3 : 2;
        float z = 18;
        for (int tier = 0; tier < tiers; tier++)
        {
            bool top = tier == tiers - 1;
            float wall = body * (1 - tier * 0.27f), height = tier == 0 ? 30 : 17, next = body * (1 - (tier + 1) * 0.27f);
            Drum(stage, x, y, z, wall, height);
            z += height;
            float rise = top ? wall * 0.9f + 8 : 11;
            RoundRoof.Raise(stage, site.Trade.Roof, x, y, z - 3, wall + 9, top ? 2 : next, rise);
            z += rise - 4;
        }
        Solid.Cylinder(stage, Palette.Gold, x, y, z, 3, 4);
        Solid.Ball(stage, Palette.Gold, x, y, z + 4, 4.4f, 1.3f);
        Signs.Board(stage, site.Sign, x, y + body + 8, 38, Math.Clamp(body * 0.3f, 8, 12));
    }

    static void Stairs(Stage stage, float x, float from, float to, float height)
    {
        const int steps = 9;
        for (int i = 0; i < steps; i++)
            Block.Plain(stage, Marble, x - 12, x + 12, from + (to - from) * i / steps, from + (to - from) * (i + 1) / steps, 0, height * (steps - i) / steps);
        using Face carpet = stage.Floor(x - 4, x + 4, from, from + 1, height);
        carpet.Rect(Palette.Vermilion, 0, 0, 8, 1);
    }

    static void Balusters(Stage stage, float x, float y, float z, float radius)
    {
        int count = (int)(radius * 0.9f);
        for (int i = 0; i <= count; i++)
        {
            float angle = -0.75f + i * 3.05f / count;
            SKPoint foot = stage.At(x + MathF.Cos(angle) * radius, y + MathF.Sin(angle) * radius, z);
            stage.Line(Palette.Stone.Lit(0.5f), 2, foot, new SKPoint(foot.X, foot.Y - 4));
            stage.Canvas.DrawCircle(foot.X, foot.Y - 4.4f, 1.2f, stage.Fill(SKColors.White));
        }
    }

    static void Drum(Stage stage, float x, float y, float z, float radius, float height)
    {
        Solid.Cylinder(stage, new SKColor(0xC9, 0x48, 0x2E), x, y, z, radius, height);
        int bays = Math.Max(6, (int)(radius / 3.2f));
        for (int i = 0; i <= bays; i++)
        {
            float angle = -0.7f + i * 2.97f / bays, next = angle + 2.97f / bays;
            SKPoint At(float a, float up) => stage.At(x + MathF.Cos(a) * radius, y + MathF.Sin(a) * radius, z + up);
            float light = Math.Clamp(0.25f + (angle + 0.7f) * 0.34f, 0.25f, 1);
            if (i < bays) stage.Polygon(stage.Lit(Palette.Glow, light), At(angle + 0.06f, height * 0.2f), At(next - 0.06f, height * 0.2f), At(next - 0.06f, height * 0.72f), At(angle + 0.06f, height * 0.72f));
            stage.Line(Palette.Vermilion.Lit(light), 2.6f, At(angle, 0), At(angle, height));
            stage.Line(Palette.Gold.Lit(light), 1.2f, At(angle, height * 0.82f), At(next, height * 0.82f));
        }
    }

    /// <summary>A rock that a sage taught to float, with his pine, his hut and his waterfall.</summary>
    public static void FloatingPeak(Site site)
    {
        float size = site.Size, middle = size / 2, wide = 34 + size * 0.1f, lift = 44 + size * 0.06f;
        site.Plot.Add(middle - wide, middle + wide, middle - wide, middle + wide, 22, stage =>
        {
            Gardens.Pond(stage, middle - wide * 1.1f, middle + wide * 1.1f, middle - wide * 1.1f, middle + wide * 1.1f);
            SKPoint top = stage.At(middle, middle, lift + wide * 0.75f);
            Fall(stage, new SKPoint(top.X + wide * 0.72f, top.Y + wide * 0.42f), wide * 0.36f + lift);
            Underside(stage, top, wide * 1.2f);
            Foliage.Clump(stage, new SKColor(0x86, 0xBA, 0x48), new SKPoint(top.X, top.Y + 2), wide * 1.2f, wide * 0.56f);
            stage.Canvas.DrawOval(top.X - 2, top.Y - 1, wide * 1.02f, wide * 0.44f, stage.Fill(new SKColor(0x9E, 0xCC, 0x58)));
            OnTop(stage, site, middle, wide, lift + wide * 0.75f);
            Mist(stage, new SKPoint(top.X, top.Y + wide * 0.95f), wide);
        });
        site.Plot.Add(Street.Rocks, size * 0.12f, size * 0.86f);
        site.Plot.Add(site.Tree(), size * 0.9f, size * 0.16f);
        if (size < 150) return;
        site.Plot.Add(site.Tree(), size * 0.14f, size * 0.5f);
        site.Plot.Add(site.Tree(), size * 0.84f, size * 0.86f);
        site.Plot.Add(Wild.Boulder, size * 0.5f, size * 0.93f);
    }

    static void OnTop(Stage stage, Site site, float middle, float wide, float height)
    {
        stage.Canvas.Save();
        stage.Canvas.Translate(0, -height);
        float half = wide * 0.36f;
        Trees.Pine.Paint(stage, middle - wide * 0.72f, middle - wide * 0.05f);
        Hall hut = site.Hall(middle - half, middle - half * 1.3f, half * 2, half * 1.7f) with { Storeys = site.Rank > 3 ? 2 : 1, Height = 22, Base = 3, Front = [Bay.Moon, Bay.Door], Side = [Bay.Moon], Post = Palette.Vermilion, Finial = true };
        (hut with { Roof = hut.Roof with { Hip = 1, Overhang = 6, Lift = 9, Snow = false } }).Paint(stage);
        Trees.Plum.Paint(stage, middle - wide * 0.35f, middle + wide * 0.66f);
        Street.Rocks.Paint(stage, middle + wide * 0.3f, middle + wide * 0.62f);
        Street.StoneLamp.Paint(stage, middle + wide * 0.02f, middle + wide * 0.7f);
        stage.Canvas.Restore();
    }

    /// <summary>Hanging crags, lit on the left, thinning to points.</summary>
    static void Underside(Stage stage, SKPoint top, float half)
    {
        SKColor stone = new(0xB2, 0xA0, 0x96);
        for (int row = 0; row < 3; row++)
        {
            int count = 9 - row * 2;
            float reach = half * (1 - row * 0.26f);
            for (int i = 0; i < count; i++)
            {
                float share = (i + 0.5f) / count * 2 - 1, width = reach / count * 1.7f;
                float x = top.X + share * reach * 0.9f, y = top.Y + row * half * 0.13f + MathF.Sqrt(1 - share * share) * half * 0.3f;
                float drop = half * (0.45f + 0.55f * (1 - share * share)) * stage.Luck.Between(0.75f, 1.1f);
                SKColor tone = stone.Vary(stage.Luck, 0.1f);
                float light = Math.Clamp(0.78f - share * 0.5f - (2 - row) * 0.1f, 0.12f, 1);
                var tip = new SKPoint(x + width * 0.1f, y + drop);
                stage.Polygon(tone.Lit(light), new(x - width, y - 3), new(x + width * 0.15f, y + 4), tip);
                stage.Polygon(tone.Lit(light * 0.5f), new(x + width * 0.15f, y + 4), new(x + width, y - 3), tip);
            }
        }
    }

    static void Fall(Stage stage, SKPoint lip, float drop)
    {
        for (int i = 0; i < 12; i++)
        {
            float x = lip.X + stage.Luck.Between(-3.4f, 3.4f);
            stage.Line(new SKColor(0xDA, 0xF6, 0xFC).Towards(SKColors.White, stage.Luck.Next()), stage.Luck.Between(1.2f, 2.6f), new SKPoint(x, lip.Y), new SKPoint(x + stage.Luck.Between(-1, 1), lip.Y + drop * stage.Luck.Between(0.8f, 1.05f)));
        }
        for (int i = 0; i < 9; i++) Solid.Ball(stage, SKColors.White, new SKPoint(lip.X + stage.Luck.Between(-9, 9), lip.Y + drop + stage.Luck.Between(-3, 3)), stage.Luck.Between(2, 4), 0.7f);
    }

    static void Mist(Stage stage, SKPoint at, float wide)
    {
        foreach (float side in new[] { -1f, 1f })
            for (int i = 0; i < 7; i++)
                Solid.Ball(stage, new SKColor(0xF4, 0xF9, 0xFF), new SKPoint(at.X + side * wide * (1.05f - i * 0.07f) + i * 2, at.Y - wide * 0.3f + side * 6 + stage.Luck.Between(-3, 3)), 3 + MathF.Sin(i * 0.5f) * 5, 0.72f);
    }

    /// <summary>A white tower with a fire that shows the way home.</summary>
    public static void Beacon(Site site)
    {
        float size = site.Size, x = size * 0.5f, y = size * 0.46f, radius = size > 70 ? 20 : 13, tall = size > 70 ? 92 : 62;
        tall += site.Growth * 7;
        site.Lodge(size * 0.06f, size * 0.3f, size * 0.26f, size * 0.24f);
        site.Plot.Add(x, y, radius, tall, stage =>
        {
            Solid.Cylinder(stage, Palette.Stone, x, y, 0, radius * 1.3f, 8);
            for (int band = 0; band < 5; band++)
                Solid.Cylinder(stage, band % 2 == 0 ? Palette.Plaster : Palette.Vermilion, x, y, 8 + band * tall / 5, radius * (1 - band * 0.07f), tall / 5 + 0.6f, radius * (1 - (band + 1) * 0.07f));
            Solid.Cylinder(stage, Palette.Timber, x, y, tall + 7, radius * 0.95f, 3);
            Solid.Cylinder(stage, Palette.Glow, x, y, tall + 10, radius * 0.5f, 14);
            stage.Glow(stage.At(x, y, tall + 17), radius * 1.6f, new SKColor(0xFF, 0xF0, 0xB0, 220));
            RoundRoof.Raise(stage, site.Trade.Roof, x, y, tall + 23, radius * 1.05f, 1, radius * 0.95f, site.Growth);
            Solid.Ball(stage, Palette.Gold, x, y, tall + 22 + radius * 0.95f, 2.6f);
        });
        site.Spread(10, size - 8, size - 12, site.Trade.Goods);
    }
}
