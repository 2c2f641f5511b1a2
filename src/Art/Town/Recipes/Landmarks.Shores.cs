namespace Lanting.Art;

static partial class Landmarks
{
    static readonly SKColor Wave = new(0x3C, 0xB4, 0xC4);

    /// <summary>A golden hall on the crest of a wave of glazed tiles.</summary>
    public static void TideHall(Site site)
    {
        float size = site.Size, x0 = size * 0.2f, x1 = size * 0.76f;
        site.Plot.Add(size * 0.08f, size * 0.9f, size * 0.08f, size * 0.88f, 90, stage =>
        {
            float middle = (x0 + x1) / 2;
            Curls(stage, middle, size * 0.44f, size * 0.44f, false);
            Block.Paint(stage, x0 - 8, x1 + 8, x0 - 8, x1 + 4, 0, 20, Skin.Stone);
            ShopPlans.Rail(stage, x0 - 7, x1 + 7, x0 - 7, x1 + 3, 20, 8);
            Hall hall = site.Hall(x0, x0, x1 - x0, x1 - x0 - 8) with { Foot = 20, Base = 3, Storeys = 2, Height = 31, Shrink = 12, Finial = true, Front = [Bay.Lattice, Bay.Door, Bay.Door, Bay.Lattice], Side = [Bay.Lattice, Bay.Moon, Bay.Lattice] };
            (hall with { Roof = hall.Roof with { Hip = 0.6f, Cover = Cover.Tiles, Overhang = 12, Lift = 14 } }).Paint(stage);
            Signs.Board(stage, "听潮", middle, x1 + 6, 47, 12);
            Curls(stage, middle, size * 0.44f, size * 0.44f, true);
        });
        site.Plot.Add(Wares.Shells, size * 0.2f, size - 9);
        site.Plot.Add(Wares.Shells, size * 0.74f, size - 9);
    }

    /// <summary>A ring of breakers round a middle, far half or near half.</summary>
    static void Curls(Stage stage, float x, float y, float radius, bool near)
    {
        for (int i = 0; i < 18; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 18 + 0.1f);
            if (sin + cos > 0 != near) continue;
            SKPoint foot = stage.At(x + cos * radius, y + sin * radius);
            float reach = near ? 13 + i % 2 * 4 : 20 + i % 3 * 5, lift = near ? 0 : 9 + i % 2 * 7;
            foreach (var (share, colour) in (ReadOnlySpan<(float, SKColor)>)[(1.12f, SKColors.White), (1, Wave.Lit(0.72f)), (0.76f, SKColors.White), (0.66f, Wave), (0.42f, SKColors.White), (0.32f, Wave.Towards(SKColors.White, 0.35f))])
            {
                using var crest = new SKPathBuilder();
                float half = reach * share, top = foot.Y - lift, spread = lift * 0.25f;
                crest.MoveTo(foot.X - half - spread, foot.Y + 2);
                crest.LineTo(foot.X - half, top);
                crest.ArcTo(new SKRect(foot.X - half, top - half, foot.X + half, top + half), 180, 180, false);
                crest.LineTo(foot.X + half + spread, foot.Y + 2);
                crest.Close();
                using SKPath path = crest.Detach();
                stage.Canvas.DrawPath(path, stage.Fill(colour));
            }
            for (int drop = 0; drop < 3; drop++) Solid.Ball(stage, SKColors.White, new SKPoint(foot.X - reach * 0.7f + drop * reach * 0.7f, foot.Y - lift - reach * (1.12f - MathF.Abs(drop - 1) * 0.3f)), 2.4f);
        }
    }

    /// <summary>Temples pinned to a precipice, held by poles and by faith.</summary>
    public static void HangingHall(Site site)
    {
        float size = site.Size, y1 = size * 0.5f;
        site.Plot.Add(size * 0.06f, size * 0.92f, size * 0.05f, size * 0.72f, 110, stage =>
        {
            Street.Crag(stage, size * 0.04f, size * 0.94f, size * 0.05f, y1 - 8, size * 0.98f);
            foreach (var (x, z, width, storeys) in (ReadOnlySpan<(float, float, float, int)>)[(0.6f, 34, 0.26f, 1), (0.34f, 62, 0.27f, 2), (0.1f, 40, 0.25f, 1)])
            {
                float from = size * x, to = from + size * width, front = y1 + 17;
                for (int i = 0; i < 4; i++) stage.Line(Palette.Vermilion.Lit(0.8f), 1.9f, stage.At(from + 3 + i * (to - from - 6) / 3, front - 2, 2), stage.At(from + 3 + i * (to - from - 6) / 3, front - 2, z));
                Block.Paint(stage, from - 3, to + 3, y1 - 6, front + 2, z, z + 4, Skin.Planks);
                Hall hall = site.Hall(from, y1 - 6, to - from, front - y1 + 4) with { Foot = z + 4, Base = 0, Storeys = storeys, Height = 24, Shrink = 1.5f, Front = [Bay.Lattice, Bay.Door, Bay.Lattice], Side = [Bay.Lattice] };
                (hall with { Roof = hall.Roof with { Hip = 0.55f, Cover = Cover.Tiles, Overhang = 7, Lift = 8 } }).Paint(stage);
                ShopPlans.Rail(stage, from - 2, to + 2, y1 - 5, front + 1, z + 4, 6);
            }
        });
        for (int i = 0; i < 7; i++)
        {
            float x = size * (0.86f - i * 0.045f), step = i * 5;
            site.Plot.Add(x, x + 9, size * 0.74f, size * 0.82f, step, stage => Block.Paint(stage, x, x + 9, size * 0.74f, size * 0.82f, 0, step + 3, Skin.Stone));
        }
        site.Plot.Add(Monuments.Tripod, size * 0.26f, size * 0.86f);
        site.Plot.Add(site.Tree(), size * 0.1f, size * 0.78f);
    }

    /// <summary>A pearl as big as a house. Since it lies here the sea has behaved.</summary>
    public static void SeaPearl(Site site)
    {
        float size = site.Size, middle = size * 0.48f, radius = size * 0.19f;
        site.Plot.Add(size * 0.48f, size * 0.48f, size * 0.38f, 90, stage =>
        {
            for (int step = 0; step < 3; step++) Solid.Cylinder(stage, step == 1 ? Wave.Towards(Marble, 0.4f) : Marble, middle, middle, step * 7, size * (0.37f - step * 0.06f), 7);
            Curls(stage, middle, middle, size * 0.25f, false);
            stage.Canvas.Save();
            stage.Canvas.Translate(0, -21);
            Monuments.GiantShell.Times(size / 84).Paint(stage, middle - 6, middle - 12);
            stage.Canvas.Restore();
            SKPoint pearl = stage.At(middle, middle + 4, 26 + radius);
            stage.Glow(pearl, radius * 2.6f, new SKColor(0xFF, 0xF4, 0xD8, 170));
            using (var sheen = SKShader.CreateRadialGradient(new(pearl.X - radius * 0.35f, pearl.Y - radius * 0.4f), radius * 1.5f,
                       [SKColors.White, new SKColor(0xF6, 0xEC, 0xFF), new SKColor(0xD2, 0xC8, 0xEC), new SKColor(0x8E, 0xA4, 0xD0)], [0, 0.35f, 0.7f, 1], SKShaderTileMode.Clamp))
                stage.Canvas.DrawCircle(pearl, radius, stage.Fill(sheen));
            stage.Canvas.DrawOval(pearl.X + radius * 0.2f, pearl.Y + radius * 0.5f, radius * 0.5f, radius * 0.2f, stage.Fill(new SKColor(0xFF, 0xC8, 0xD8, 110)));
            stage.Canvas.DrawOval(pearl.X - radius * 0.4f, pearl.Y - radius * 0.45f, radius * 0.24f, radius * 0.15f, stage.Fill(SKColors.White));
            stage.Canvas.Save();
            stage.Canvas.Translate(0, -14);
            Curls(stage, middle, middle, size * 0.25f, true);
            stage.Canvas.Restore();
        });
        site.Plot.Move(size * 0.87f, size * 0.88f, size * 0.87f, size * 0.88f, (stage, phase) =>
        {
            for (int i = 0; i < 7; i++)
            {
                float twinkle = MathF.Max(0, MathF.Sin((phase + i * 0.43f) * MathF.Tau)), reach = 7 * twinkle;
                var (sin, cos) = MathF.SinCos(i * 2.1f);
                SKPoint at = stage.At(middle, middle, 30 + radius);
                SKPoint spark = new(at.X + cos * radius * 1.2f, at.Y + sin * radius * 1.1f);
                if (reach < 1) continue;
                stage.Line(SKColors.White, 1.5f, new SKPoint(spark.X - reach, spark.Y), new SKPoint(spark.X + reach, spark.Y));
                stage.Line(SKColors.White, 1.5f, new SKPoint(spark.X, spark.Y - reach), new SKPoint(spark.X, spark.Y + reach));
            }
        }, soft: true);
        foreach (float x in (ReadOnlySpan<float>)[0.1f, 0.86f]) site.Plot.Add(Street.StoneLamp, size * x, size - 9);
    }

    /// <summary>Clay storeys with blue tiles; the dunes have buried and given back the lowest one twice.</summary>
    public static void SandPagoda(Site site)
    {
        float size = site.Size, x = size * 0.45f, y = size * 0.43f;
        site.Plot.Add(x, y, size * 0.3f, 110, stage =>
        {
            SKColor clay = new(0xEC, 0xC0, 0x86), blue = site.Roof.Colour;
            Solid.Cylinder(stage, clay, x, y, 0, size * 0.33f, 10, size * 0.31f);
            float z = 10, radius = size * 0.23f;
            for (int tier = 0; tier < 5; tier++)
            {
                float height = 27 - tier * 2.4f;
                Solid.Cylinder(stage, clay.Vary(stage.Luck, 0.04f), x, y, z, radius, height);
                int windows = 7 - tier;
                for (int i = 0; i < windows; i++)
                {
                    var (sin, cos) = MathF.SinCos(-0.45f + i * 2.5f / (windows - 0.6f));
                    SKPoint window = stage.At(x + cos * radius, y + sin * radius, z + height * 0.5f);
                    stage.Canvas.DrawRoundRect(window.X - 3.4f, window.Y - 6, 6.8f, 12, 3.4f, 3.4f, stage.Fill(blue.Lit(0.6f)));
                    stage.Canvas.DrawRoundRect(window.X - 2.2f, window.Y - 4.6f, 4.4f, 10, 2.2f, 2.2f, stage.Fill(Palette.Glow));
                }
                z += height;
                if (tier < 4) RoundRoof.Raise(stage, tier % 2 == 0 ? blue : Palette.GoldRoof, x, y, z - 2, radius + 9, radius * 0.82f, 10, site.Growth);
                z += tier < 4 ? 7 : 0;
                radius *= 0.82f;
            }
            radius /= 0.82f;
            HomePlans.Dome(stage, x, y, z, radius * 1.12f, blue);
        });
        site.Plot.Move(x - 2, x - 1, y + size * 0.31f, y + size * 0.32f, (stage, phase) =>
        {
            for (int i = 0; i < 26; i++)
            {
                float share = (i / 26f + phase) % 1, turn = i * 2.4f;
                SKPoint grain = stage.At(x + MathF.Cos(turn + phase * 1.2f) * size * 0.37f, y + MathF.Sin(turn + phase * 1.2f) * size * 0.37f, 4 + share * 22);
                stage.Canvas.DrawOval(grain.X, grain.Y, 5 - share * 3, 1.3f, stage.Fill(new SKColor(0xFA, 0xE0, 0xA4).Fade(0.8f * (1 - share))));
            }
        }, soft: true);
        site.Plot.Add(Animals.Camel, size * 0.24f, size * 0.88f);
        site.Plot.Add(Animals.Camel, size * 0.6f, size * 0.9f);
        site.Plot.Add(site.Tree(), size * 0.9f, size * 0.2f);
    }

    /// <summary>Riders change horses below, pigeons above, and the top floor sends kites.</summary>
    public static void SkyTower(Site site)
    {
        float size = site.Size, x0 = size * 0.24f, x1 = size * 0.66f;
        site.Plot.Add(x0, x1, x0, x1, 130, stage =>
        {
            Block.Paint(stage, x0 - 12, x1 + 12, x0 - 12, x1 + 12, 0, 12, Skin.Adobe);
            float z = 12, inset = 0;
            for (int tier = 0; tier < 4; tier++)
            {
                float a = x0 + inset, b = x1 - inset;
                Block.Paint(stage, a, b, a, b, z, z + 26, Skin.Adobe);
                for (int i = 0; i < 2; i++)
                {
                    float at = a + (b - a) * (0.28f + i * 0.44f);
                    using (Face arch = stage.Front(at - 6, at + 6, b + 0.4f, z + 2, z + 23)) ShopPlans.Arch(arch, site.Post, tier == 0);
                    using Face dark = stage.Side(b + 0.4f, at - 6, at + 6, z + 2, z + 23);
                    ShopPlans.Arch(dark, site.Post, false);
                }
                z += 26;
                Block.Paint(stage, a - 7, b + 7, a - 7, b + 7, z, z + 3, Skin.Planks);
                ShopPlans.Rail(stage, a - 6, b + 6, a - 6, b + 6, z + 3, 7);
                z += 3;
                inset += 5;
            }
            Hall lodge = site.Hall(x0 + inset, x0 + inset, x1 - x0 - 2 * inset, x1 - x0 - 2 * inset) with { Foot = z, Base = 0, Storeys = 1, Height = 20, Finial = true, Front = [Bay.Open], Side = [Bay.Open] };
            (lodge with { Roof = lodge.Roof with { Hip = 1, Cover = Cover.Tiles, Overhang = 9, Lift = 11 } }).Paint(stage);
        });
        site.Plot.Move(x1 + 13, x1 + 14, x1 + 13, x1 + 14, (stage, phase) =>
        {
            SKPoint top = stage.At((x0 + x1) / 2, (x0 + x1) / 2, 165);
            foreach (var (dx, dy, colour, shift) in (ReadOnlySpan<(float, float, SKColor, float)>)[(62, 4, Palette.Lantern, 0), (-58, 16, Palette.Gold, 0.4f), (44, -34, new(0x3F, 0xA0, 0xC8), 0.7f)])
            {
                float sway = MathF.Sin((phase + shift) * MathF.Tau) * 5;
                SKPoint kite = new(top.X + dx + sway, top.Y + dy - MathF.Cos((phase + shift) * MathF.Tau) * 3);
                using var cord = new SKPathBuilder();
                cord.MoveTo(top);
                cord.QuadTo((top.X + kite.X) / 2, Math.Max(top.Y, kite.Y) + 10, kite.X, kite.Y);
                using SKPath line = cord.Detach();
                stage.Canvas.DrawPath(line, stage.Pen(Palette.Paper, 0.9f));
                stage.Polygon(colour, new(kite.X, kite.Y - 9), new(kite.X + 11, kite.Y), new(kite.X, kite.Y + 8), new(kite.X - 11, kite.Y));
                stage.Polygon(colour.Lit(0.6f), new(kite.X, kite.Y - 9), new(kite.X + 11, kite.Y), new(kite.X, kite.Y + 8));
                stage.Line(Palette.Paper, 1.7f, new SKPoint(kite.X, kite.Y + 8), new SKPoint(kite.X - sway, kite.Y + 15), new SKPoint(kite.X + sway, kite.Y + 22));
            }
        });
        site.Plot.Add(Animals.Horse, size * 0.2f, size * 0.86f);
        site.Plot.Add(Animals.Camel, size * 0.5f, size * 0.88f);
        site.Plot.Add(Stores.Crates, size * 0.82f, size * 0.8f);
        site.Plot.Add(site.Tree(), size * 0.9f, size * 0.3f);
    }

    /// <summary>Steps of light up to a pavilion where nobody has ever counted them all.</summary>
    public static void LampTerrace(Site site)
    {
        float size = site.Size, middle = size * 0.47f;
        site.Plot.Add(size * 0.06f, size * 0.88f, size * 0.06f, size * 0.88f, 120, stage =>
        {
            const int steps = 5;
            for (int step = 0; step < steps; step++)
            {
                float half = size * (0.4f - step * 0.066f), a = middle - half, b = middle + half, z = step * 17;
                Block.Paint(stage, a, b, a, b, z, z + 17, step % 2 == 0 ? Skin.Stone : Skin.Brick);
                int lamps = 9 - step;
                for (int i = 0; i <= lamps; i++)
                {
                    float at = a + (b - a) * i / lamps;
                    if (i < lamps) Signs.Lantern(stage, b, at, z + 20, 3.6f, i % 2 == 0 ? Palette.Gold : null);
                    if (MathF.Abs(at - middle) > 13) Signs.Lantern(stage, at, b, z + 20, 3.8f, i % 2 == 0 ? null : Palette.Gold);
                }
            }
            float top = steps * 17, edge = middle + size * 0.4f;
            for (int i = 0; i < 30; i++)
            {
                float share = i / 30f, y = edge + 4 - share * size * 0.264f;
                Block.Plain(stage, i % 2 == 0 ? Marble : Marble.Lit(0.9f), middle - 12, middle + 12, y - 3, y, 0, 3 + share * top);
            }
            Hall hall = site.Hall(middle - size * 0.11f, middle - size * 0.11f, size * 0.22f, size * 0.2f) with { Foot = top, Base = 3, Storeys = 2, Height = 29, Shrink = 5, Finial = true, Front = [Bay.Lattice, Bay.Door, Bay.Lattice], Side = [Bay.Moon, Bay.Lattice] };
            (hall with { Roof = hall.Roof with { Hip = 1, Cover = Cover.Tiles, Overhang = 11, Lift = 13 } }).Paint(stage);
        });
        site.Plot.Move(size * 0.89f, size * 0.9f, size * 0.89f, size * 0.9f, (stage, phase) =>
        {
            // Wish lanterns leave for the sky, one after the other.
            for (int i = 0; i < 9; i++)
            {
                float way = (i / 9f + phase / 9) % 1, x = middle + MathF.Sin(i * 2.3f) * size * 0.3f;
                SKPoint at = stage.At(x, middle * 2 - x, 60 + way * 120);
                float fade = Math.Min(1, Math.Min(way * 6, (1 - way) * 3));
                stage.Canvas.DrawRoundRect(at.X - 3.4f, at.Y - 4.6f, 6.8f, 9, 2.4f, 2.4f, stage.Fill(new SKColor(0xFF, 0xA8, 0x40).Fade(fade)));
                stage.Canvas.DrawOval(at.X, at.Y + 2, 2.2f, 2, stage.Fill(new SKColor(0xFF, 0xF4, 0xB0).Fade(fade)));
            }
        }, soft: true);
        foreach (float x in (ReadOnlySpan<float>)[0.2f, 0.34f, 0.62f, 0.76f]) site.Plot.Add(Street.LampPost, size * x, size - 9);
        site.Plot.Add(site.Tree(), size - 12, size * 0.2f);
        site.Plot.Add(site.Tree(), size - 12, size * 0.72f);
    }

    /// <summary>An elephant of the old world, asleep in a block of clear ice.</summary>
    public static void IceElephant(Site site)
    {
        float size = site.Size, x0 = size * 0.16f, x1 = size * 0.8f, y0 = size * 0.18f, y1 = size * 0.66f;
        const float top = 112;
        site.Plot.Add(x0, x1, y0, y1, top, stage =>
        {
            SKColor ice = new(0x9E, 0xDC, 0xF4);
            using (Face floor = stage.Floor(x0, x1, y0, y1)) floor.Rect(ice.Towards(SKColors.White, 0.55f), 0, 0, floor.Width, floor.Height);
            // The far panes catch light, so one sees that the block is hollow and where it stands.
            using (Face back = stage.Cloth(x0, x1, y0, 0, top)) back.Rect(SKColors.White.Fade(0.6f), 0, 0, back.Width, back.Height);
            SKPoint heart = stage.At((x0 + x1) / 2, (y0 + y1) / 2, 50);
            stage.Glow(heart, size * 0.36f, SKColors.White.Fade(0.9f));
            Mammoth(stage, (x0 + x1) / 2, (y0 + y1) / 2, size / 240);
            using (Face side = stage.Side(x1, y0, y1, 0, top)) Pane(side with { Light = 0.75f }, ice.Lit(0.8f), 0.42f);
            using (Face front = stage.Front(x0, x1, y1, 0, top)) Pane(front with { Light = 1 }, ice, 0.3f);
            foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(x0, y1), (x1, y1), (x1, y0)]) stage.Line(SKColors.White, 3, stage.At(x, y), stage.At(x, y, top));
            stage.Line(SKColors.White.Fade(0.8f), 2, stage.At(x0, y1), stage.At(x1, y1), stage.At(x1, y0));
            using (Face lid = stage.Floor(x0, x1, y0, y1, top)) lid.Rect(new SKColor(0xEA, 0xF8, 0xFF, 205), 0, 0, lid.Width, lid.Height, 2);
            for (int i = 0; i < 26; i++)
            {
                SKPoint drift = stage.At(stage.Luck.Between(x0 + 8, x1 - 8), stage.Luck.Between(y0 + 8, y1 - 4), top + 1);
                Solid.Ball(stage, Palette.Snow, drift, stage.Luck.Between(6, 13), 0.5f);
            }
            for (int i = 0; i < 13; i++)
            {
                SKPoint edge = stage.At(x0 + (x1 - x0) * i / 12, y1, top);
                stage.Polygon(new SKColor(0xE0, 0xF6, 0xFF), new(edge.X - 4, edge.Y), new(edge.X + 4, edge.Y + 2), new(edge.X, edge.Y + 9 + i % 3 * 7));
            }
        });
        site.Plot.Add(size * 0.1f, size * 0.86f, size * 0.7f, size * 0.72f, 0, stage => Fences.Paint(stage, Fence.Railing, size * 0.1f, size * 0.86f, size * 0.71f, true));
        foreach (var (x, wear) in (ReadOnlySpan<(float, Wear)>)[(0.22f, Wear.Scholar), (0.38f, Wear.Child), (0.44f, Wear.Parasol), (0.66f, Wear.StrawHat)])
            site.Plot.Add(size * x - 5, size * x + 5, size * 0.8f, size * 0.83f, 8, stage => People.Paint(stage, stage.At(size * x, size * 0.82f), wear, Heading.UpperRight));
        site.Plot.Add(Household.Fire, size * 0.82f, size * 0.86f);
        site.Plot.Add(site.Tree(), size - 12, size * 0.3f);
        site.Banner(size * 0.06f, size * 0.9f, 70);
    }

    static void Pane(Face face, SKColor ice, float strength)
    {
        face.Rect(ice.Fade(strength), 0, 0, face.Width, face.Height);
        for (int i = 0; i < 7; i++)
        {
            float x = face.Luck.Between(0, face.Width * 0.8f), y = face.Luck.Between(0, face.Height * 0.6f);
            face.Line(SKColors.White.Fade(0.5f), face.Luck.Between(1, 4), x, y, x + face.Luck.Between(6, 24), y + face.Luck.Between(18, 44));
        }
        face.Rect(SKColors.White.Fade(0.6f), 0, 0, face.Width, 2);
        face.Rect(SKColors.White.Fade(0.5f), 0, 0, 2, face.Height);
        face.Veil(new SKColor(0x8C, 0xC8, 0xE8), 0, face.Height * 0.6f, face.Width, face.Height * 0.4f, 0, 0.35f);
    }

    static void Mammoth(Stage stage, float x, float y, float size)
    {
        SKColor fur = new(0x9E, 0x5C, 0x34);
        SKPoint foot = stage.At(x, y, 6);
        stage.Canvas.Save();
        stage.Canvas.Translate(foot.X, foot.Y);
        stage.Canvas.Scale(size);
        foreach (float leg in (ReadOnlySpan<float>)[-34, -14, 18, 36]) stage.Line(fur.Lit(0.45f), 15, new SKPoint(leg, -2), new SKPoint(leg * 0.92f, -34));
        foreach (var (dx, dy, radius) in (ReadOnlySpan<(float, float, float)>)[(28, -44, 27), (4, -50, 31), (-20, -54, 29)]) Solid.Ball(stage, fur, new SKPoint(dx, dy), radius);
        for (int i = 0; i < 60; i++)
        {
            float at = stage.Luck.Between(-42, 50), drop = stage.Luck.Between(9, 22);
            stage.Line(fur.Vary(stage.Luck, 0.2f), 2, new SKPoint(at, -40 + MathF.Abs(at) * 0.2f), new SKPoint(at + 1, -40 + drop + MathF.Abs(at) * 0.1f));
        }
        Solid.Ball(stage, fur, new SKPoint(-44, -70), 20, 1.15f);
        Solid.Ball(stage, fur.Lit(0.7f), new SKPoint(-26, -68), 10, 1.4f);
        using (var trunk = new SKPathBuilder())
        {
            trunk.MoveTo(-58, -62);
            trunk.CubicTo(-74, -40, -66, -16, -76, -8);
            using SKPath path = trunk.Detach();
            stage.Canvas.DrawPath(path, stage.Pen(fur.Lit(0.6f), 11));
            stage.Canvas.DrawPath(path, stage.Pen(fur, 8));
        }
        foreach (float off in (ReadOnlySpan<float>)[0, 9])
        {
            using var tusk = new SKPathBuilder();
            tusk.MoveTo(-54 + off, -50);
            tusk.CubicTo(-74 + off, -26, -92 + off, -30, -94 + off, -54);
            using SKPath path = tusk.Detach();
            stage.Canvas.DrawPath(path, stage.Pen(new SKColor(0xFF, 0xF2, 0xD4), 5));
        }
        // Asleep, not dead.
        stage.Canvas.DrawArc(new SKRect(-56, -78, -46, -70), 20, 140, false, stage.Pen(Palette.Outline, 2));
        stage.Canvas.Restore();
    }
}
