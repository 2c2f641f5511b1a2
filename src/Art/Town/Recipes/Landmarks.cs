namespace Lanting.Art;

/// <summary>One of each in the world; every island boasts of its own.</summary>
static partial class Landmarks
{
    static readonly SKColor Marble = new(0xEE, 0xE6, 0xD6);

    /// <summary>A round hall in the heart of a stone lotus.</summary>
    public static void LotusHall(Site site)
    {
        float size = site.Size, middle = size / 2, radius = size * 0.4f;
        site.Plot.Add(middle, middle, radius, 60, stage =>
        {
            SKPoint at = stage.At(middle, middle);
            for (int i = 0; i < 9; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / 9 + 0.3f);
                var leaf = new SKPoint(at.X + cos * radius * 1.12f, at.Y + 4 + sin * radius * 0.55f);
                stage.Canvas.DrawOval(leaf.X, leaf.Y, 20, 9, stage.Fill(new SKColor(0x4E, 0xA0, 0x58).Vary(stage.Luck, 0.14f)));
                stage.Line(new SKColor(0x9C, 0xD8, 0x84), 1, leaf, new SKPoint(leaf.X - cos * 14, leaf.Y - sin * 6));
            }
            Petals(stage, at, radius, false);
            Solid.Cylinder(stage, Marble, middle, middle, 2, radius * 0.74f, 14);
            Drum(stage, middle, middle, 16, radius * 0.5f, 34, site.Post);
            RoundRoof.Raise(stage, site.Roof.Colour, middle, middle, 47, radius * 0.72f, radius * 0.3f, 15, site.Growth);
            Drum(stage, middle, middle, 60, radius * 0.31f, 18, site.Post);
            float top = 76;
            if (site.Growth > 1)
            {
                RoundRoof.Raise(stage, site.Roof.Colour.Towards(SKColors.White, 0.25f), middle, middle, top, radius * 0.54f, radius * 0.24f, 12, site.Growth);
                top += 26;
                Drum(stage, middle, middle, top - 15, radius * 0.25f, 16, site.Post);
            }
            RoundRoof.Raise(stage, Palette.GoldRoof, middle, middle, top, radius * (0.52f - site.Added * 0.1f), 2, radius * 0.5f, site.Growth);
            Solid.Ball(stage, new SKColor(0xFF, 0xB4, 0xCC), middle, middle, top - 2 + radius * 0.5f, 6, 1.25f);
            Solid.Ball(stage, Palette.Gold, middle, middle, top + 12 + radius * 0.5f, 2.4f);
            Petals(stage, at, radius, true);
        });
    }

    static void Petals(Stage stage, SKPoint at, float radius, bool near)
    {
        SKColor rose = new(0xF8, 0x9E, 0xBE);
        for (int ring = 0; ring < 2; ring++)
            for (int i = 0; i < 12; i++)
            {
                var (sin, cos) = MathF.SinCos((i + ring * 0.5f) * MathF.Tau / 12);
                if (sin > 0 != near) continue;
                float reach = radius * (near ? 1.02f - ring * 0.16f : 0.86f + ring * 0.14f), tall = radius * (near ? 0.3f : 0.5f);
                SKPoint foot = new(at.X + cos * reach * 0.86f, at.Y + 2 + sin * reach * 0.42f), tip = new(at.X + cos * reach * 1.16f, at.Y + sin * reach * 0.5f - tall);
                float half = radius * 0.2f, light = Math.Clamp(0.85f - cos * 0.35f, 0.4f, 1.1f);
                using var builder = new SKPathBuilder();
                builder.MoveTo(foot.X - half * 0.7f, foot.Y);
                builder.QuadTo(foot.X - half * 1.4f + cos * 4, (foot.Y + tip.Y) / 2, tip.X, tip.Y);
                builder.QuadTo(foot.X + half * 1.4f + cos * 4, (foot.Y + tip.Y) / 2, foot.X + half * 0.7f, foot.Y);
                builder.Close();
                using SKPath petal = builder.Detach();
                stage.Canvas.DrawPath(petal, stage.Fill(rose.Lit(light)));
                stage.Canvas.DrawPath(petal, stage.Pen(SKColors.White.Fade(0.55f), 1));
                stage.Line(SKColors.White.Fade(0.5f), 2, new SKPoint((foot.X + tip.X) / 2, (foot.Y + tip.Y) / 2 + 3), tip);
            }
    }

    public static void Drum(Stage stage, float x, float y, float z, float radius, float height, SKColor post)
    {
        Solid.Cylinder(stage, new SKColor(0xC9, 0x48, 0x2E), x, y, z, radius, height);
        int bays = Math.Max(7, (int)(radius / 3));
        for (int i = 0; i <= bays; i++)
        {
            float angle = -0.7f + i * 2.97f / bays, next = angle + 2.97f / bays, light = Math.Clamp(0.25f + (angle + 0.7f) * 0.34f, 0.25f, 1);
            SKPoint At(float a, float up) => stage.At(x + MathF.Cos(a) * radius, y + MathF.Sin(a) * radius, z + up);
            if (i < bays) stage.Polygon(stage.Lit(Palette.Glow, light), At(angle + 0.07f, height * 0.2f), At(next - 0.07f, height * 0.2f), At(next - 0.07f, height * 0.74f), At(angle + 0.07f, height * 0.74f));
            stage.Line(post.Lit(light), 2.4f, At(angle, 0), At(angle, height));
        }
    }

    /// <summary>Two towers that meet once a year, on a bridge of magpies.</summary>
    public static void MagpieBridge(Site site)
    {
        float size = site.Size, width = size * 0.24f, near = size * 0.08f, far = size * 0.66f;
        const float deck = 64;
        // The towers stand at the left and the right corner of the plot, the bridge runs straight across the view.
        SKPoint Way(Stage stage, float share, float up, float off = 0) =>
            stage.At(near + width / 2 + (far - near) * share + off, far + width / 2 - (far - near) * share + off, deck + up + MathF.Sin(share * MathF.PI) * 22);
        void Tower(float x, float y) => site.Plot.Add(x, x + width, y, y + width, 100, stage =>
        {
            Block.Paint(stage, x - 4, x + width + 4, y - 4, y + width + 4, 0, 28, Skin.Brick);
            using (Face gate = stage.Front(x + width * 0.24f, x + width * 0.76f, y + width + 4, 0, 25)) ShopPlans.Arch(gate, Palette.Vermilion, true);
            Hall tower = site.Hall(x, y, width, width) with { Foot = 28, Base = 3, Storeys = 3, Height = 28, Shrink = 3, Finial = true };
            (tower with { Roof = tower.Roof with { Hip = 1, Overhang = 9, Lift = 9, Cover = Cover.Tiles } }).Paint(stage);
        });
        Tower(near, far);
        Tower(far, near);
        site.Plot.Add(far - 30, far - 8, far - 30, far - 8, 0, stage =>
        {
            const int parts = 30;
            for (int i = 4; i < parts - 4; i++)
            {
                float a = i / (float)parts, b = (i + 1f) / parts;
                stage.Polygon(Marble.Vary(stage.Luck, 0.06f), Way(stage, a, 0, -7), Way(stage, b, 0, -7), Way(stage, b, 0, 7), Way(stage, a, 0, 7));
                stage.Polygon(Marble.Lit(0.5f), Way(stage, a, 0, 7), Way(stage, b, 0, 7), Way(stage, b, -11, 7), Way(stage, a, -11, 7));
                if (i % 2 == 0) stage.Line(Palette.Vermilion, 1.9f, Way(stage, a, 0, 7), Way(stage, a, 9, 7));
            }
            foreach (float off in (ReadOnlySpan<float>)[-7, 7])
            {
                var rail = new SKPoint[parts - 7];
                for (int i = 0; i < rail.Length; i++) rail[i] = Way(stage, (i + 4) / (float)parts, 9, off);
                stage.Line(Palette.Vermilion, 2.2f, rail);
                if (off > 0) continue;
                People.Paint(stage, Way(stage, 0.43f, 0), Wear.Scholar, Heading.LowerRight);
                People.Paint(stage, Way(stage, 0.56f, 0), Wear.Parasol, Heading.LowerLeft);
            }
        }, false);
        site.Plot.Move(far - 7, far - 6, far - 7, far - 6, (stage, phase) =>
        {
            for (int i = 0; i < 15; i++)
            {
                float share = 0.16f + i * 0.68f / 14, flap = MathF.Sin((phase + i * 0.37f) * MathF.Tau) * 3.4f;
                SKPoint bird = Way(stage, share, -18 - i % 3 * 6, 8);
                foreach (float way in (ReadOnlySpan<float>)[-1, 1]) stage.Line(i % 2 == 0 ? Palette.Outline : Palette.Indigo, 2.2f, bird, new SKPoint(bird.X + way * 6.4f, bird.Y - 2 - flap));
                stage.Canvas.DrawOval(bird.X, bird.Y, 3.6f, 2.1f, stage.Fill(Palette.Outline));
                stage.Canvas.DrawOval(bird.X + 1, bird.Y + 0.8f, 1.9f, 1, stage.Fill(SKColors.White));
            }
        });
        site.Plot.Add(size * 0.46f, size * 0.96f, size * 0.6f, size * 0.94f, 0, stage => Gardens.Pond(stage, size * 0.5f, size * 0.9f, size * 0.5f, size * 0.9f));
        site.Plot.Add(site.Tree(), size * 0.2f, size * 0.2f);
        site.Plot.Add(site.Tree(), size * 0.38f, size * 0.1f);
    }

    /// <summary>A tower whose bell is one piece of jade.</summary>
    public static void BellTower(Site site)
    {
        float size = site.Size, x0 = size * 0.18f, x1 = size * 0.8f, middle = (x0 + x1) / 2;
        const float gate = 30, loft = 68;
        site.Plot.Add(x0, x1, x0, x1, 100, stage =>
        {
            Block.Paint(stage, x0 - 5, x1 + 5, x0 - 5, x1 + 5, 0, gate, Skin.Brick);
            using (Face front = stage.Front(middle - 14, middle + 14, x1 + 5, 0, 30)) ShopPlans.Arch(front, Palette.Vermilion, true);
            ShopPlans.Rail(stage, x0 - 4, x1 + 4, x0 - 4, x1 + 4, gate, 9);
            void Posts(bool near)
            {
                for (int i = 0; i < 4; i++)
                    for (int k = 0; k < 4; k++)
                        if ((i == 3 || k == 3) == near && (i is 0 or 3 || k is 0 or 3)) Solid.Cylinder(stage, Palette.Vermilion, x0 + 8 + i * (x1 - x0 - 16) / 3, x0 + 8 + k * (x1 - x0 - 16) / 3, gate, 2.4f, loft);
            }
            Posts(false);
            SKColor jade = new(0x4C, 0xBC, 0x98);
            for (int ring = 0; ring < 8; ring++) Solid.Cylinder(stage, ring == 1 ? Palette.Gold : jade.Vary(stage.Luck, 0.05f), middle, middle, gate + 6 + ring * 4, 18 - ring * 0.9f - ring * ring * 0.12f, 4.2f, 17.2f - (ring + 1) * 0.9f - ring * ring * 0.12f);
            SKPoint shine = stage.At(middle, middle, gate + 22);
            stage.Canvas.DrawOval(shine.X - 10, shine.Y, 2.4f, 9, stage.Fill(SKColors.White.Fade(0.55f)));
            foreach (float off in (ReadOnlySpan<float>)[-5, 5]) stage.Line(Palette.TimberDark, 1.8f, stage.At(middle + off * 0.6f, middle, gate + 38), stage.At(middle + off, middle, gate + loft));
            foreach (float at in (ReadOnlySpan<float>)[-27, -13]) stage.Line(Palette.Straw, 1.2f, stage.At(middle + at, middle + 22, gate + 19), stage.At(middle + at, middle + 22, gate + loft));
            stage.Line(Palette.Timber, 5, stage.At(middle - 32, middle + 22, gate + 18), stage.At(middle - 9, middle + 22, gate + 18));
            stage.Line(Palette.Plank, 2, stage.At(middle - 32, middle + 22, gate + 19.5f), stage.At(middle - 9, middle + 22, gate + 19.5f));
            Posts(true);
            (site.Roof with { Hip = 1, Pitch = 0.5f, Overhang = 8, Lift = 10 }).Raise(stage, x0 + 8, x1 - 8, x0 + 8, x1 - 8, gate + loft);
            Hall top = site.Hall(x0 + 22, x0 + 22, x1 - x0 - 44, x1 - x0 - 44) with { Foot = gate + loft + 9, Base = 1, Storeys = 1, Height = 20, Finial = true, Front = [Bay.Lattice, Bay.Moon, Bay.Lattice], Side = [Bay.Lattice, Bay.Moon, Bay.Lattice] };
            (top with { Roof = top.Roof with { Hip = 1, Overhang = 11, Lift = 11 } }).Paint(stage);
        });
        foreach (float x in (ReadOnlySpan<float>)[0.14f, 0.82f]) site.Plot.Add(Ornaments.IceLanterns, size * x, size - 14);
    }

    /// <summary>A blade in a split rock. It has not answered anyone yet.</summary>
    public static void SwordStone(Site site)
    {
        float size = site.Size, x = size * 0.46f, y = size * 0.44f;
        site.Plot.Add(size * 0.12f, size * 0.82f, size * 0.1f, size * 0.72f, 70, stage =>
        {
            Street.Crag(stage, size * 0.1f, size * 0.84f, size * 0.08f, size * 0.5f, size * 0.5f);
            SKPoint hilt = stage.At(x, y, 150), tip = stage.At(x, y, 26);
            SKColor steel = new(0xD4, 0xE2, 0xEE);
            stage.Polygon(steel, new(hilt.X - 7, hilt.Y + 34), new(hilt.X, hilt.Y + 34), new(tip.X, tip.Y), new(tip.X - 6, tip.Y));
            stage.Polygon(steel.Lit(0.45f), new(hilt.X, hilt.Y + 34), new(hilt.X + 7, hilt.Y + 34), new(tip.X + 6, tip.Y), new(tip.X, tip.Y));
            stage.Line(SKColors.White.Fade(0.9f), 1.4f, new SKPoint(hilt.X - 4, hilt.Y + 38), new SKPoint(tip.X - 4, tip.Y));
            for (int i = 0; i < 4; i++) stage.Line(Palette.Jade, 1.4f, new SKPoint(hilt.X - 2, hilt.Y + 50 + i * 13), new SKPoint(hilt.X + 2, hilt.Y + 56 + i * 13));
            stage.Line(Palette.Gold.Lit(0.6f), 8, new SKPoint(hilt.X - 19, hilt.Y + 31), new SKPoint(hilt.X + 19, hilt.Y + 31));
            stage.Line(Palette.Gold, 5, new SKPoint(hilt.X - 19, hilt.Y + 30), new SKPoint(hilt.X + 19, hilt.Y + 30));
            stage.Line(Palette.Lacquer, 7, new SKPoint(hilt.X, hilt.Y + 27), new SKPoint(hilt.X, hilt.Y + 4));
            for (int i = 0; i < 5; i++) stage.Line(Palette.Gold, 1.4f, new SKPoint(hilt.X - 3.4f, hilt.Y + 8 + i * 4), new SKPoint(hilt.X + 3.4f, hilt.Y + 10 + i * 4));
            Solid.Ball(stage, Palette.Jade, hilt, 6);
            foreach (var (dx, dy, width, height) in (ReadOnlySpan<(float, float, float, float)>)[(-24, 8, 22, 58), (24, 4, 22, 66), (-12, 26, 15, 30), (14, 27, 15, 34), (0, 36, 12, 16)]) Street.Stone(stage, stage.At(x + dx, y + dy), width, height);
        });
        site.Plot.Move(x + 1, x + 2, size * 0.73f, size * 0.74f, (stage, phase) =>
        {
            SKPoint knot = stage.At(x, y, 146);
            for (int i = 0; i < 9; i++)
            {
                float sway = MathF.Sin((phase + i * 0.04f) * MathF.Tau) * 5;
                using var thread = new SKPathBuilder();
                thread.MoveTo(knot.X + 4, knot.Y);
                thread.QuadTo(knot.X + 15, knot.Y + 8, knot.X + 19 + i * 0.9f + sway, knot.Y + 34);
                using SKPath path = thread.Detach();
                stage.Canvas.DrawPath(path, stage.Pen(Palette.Lantern.Vary(stage.Luck, 0.15f), 1.5f));
            }
        });
        site.Plot.Add(Monuments.Turtle, size * 0.3f, size * 0.86f);
        site.Plot.Add(Crafts.Weapons, size * 0.72f, size * 0.88f);
        site.Plot.Add(site.Tree(), size * 0.9f, size * 0.3f);
    }

    /// <summary>A lion of snow that the whole village keeps from melting.</summary>
    public static void LionTerrace(Site site)
    {
        float size = site.Size, x0 = size * 0.12f, x1 = size * 0.86f;
        site.Plot.Add(x0, x1, x0, x1, 80, stage =>
        {
            for (int step = 0; step < 3; step++)
            {
                float inset = step * 11;
                Block.Paint(stage, x0 + inset, x1 - inset, x0 + inset, x1 - inset, step * 9, step * 9 + 9, Skin.Stone);
                if (step < 2) ShopPlans.Rail(stage, x0 + inset + 1, x1 - inset - 1, x0 + inset + 1, x1 - inset - 1, step * 9 + 9, 6);
            }
            float middle = (x0 + x1) / 2;
            for (int i = 0; i < 9; i++) Block.Plain(stage, Marble, middle - 11, middle + 11, x1 - 22 + i * 3, x1 - 19 + i * 3, 0, 27 - i * 3);
            stage.Canvas.Save();
            stage.Canvas.Translate(0, -27);
            Ornaments.SnowLion.Times(2.9f).Paint(stage, middle, middle - 4);
            stage.Canvas.Restore();
        });
        foreach (float x in (ReadOnlySpan<float>)[0.14f, 0.8f]) site.Plot.Add(Ornaments.SnowLion.Times(0.7f), size * x, size - 11);
        site.Plot.Add(site.Tree(), size - 8, 16);
    }

    /// <summary>Eight ribbed sails turn a tower full of millstones.</summary>
    public static void Windmill(Site site)
    {
        float size = site.Size, x = size * 0.44f, y = size * 0.38f, radius = size * 0.2f;
        const float hub = 104;
        site.Plot.Add(x, y, radius, 100, stage =>
        {
            Solid.Cylinder(stage, Palette.Stone, x, y, 0, radius * 1.25f, 9);
            for (int storey = 0; storey < 3; storey++) Drum(stage, x, y, 9 + storey * 31, radius * (1 - storey * 0.13f), 31, site.Post);
            RoundRoof.Raise(stage, site.Roof.Colour, x, y, 40, radius * 1.3f, radius * 0.86f, 10, site.Growth);
            RoundRoof.Raise(stage, site.Roof.Colour, x, y, 100, radius * 1.2f, 2, radius * 1.15f, site.Growth);
            Solid.Ball(stage, Palette.Gold, x, y, 98 + radius * 1.15f, 4);
            stage.Line(Palette.Timber, 6, stage.At(x, y, hub - 18), stage.At(x, y + radius * 1.5f, hub - 18));
        });
        site.Plot.Move(x - radius, x + radius, y + radius + 1, y + radius + 3, (stage, phase) =>
        {
            float reach = size * 0.42f, plane = y + radius * 1.5f;
            using Face face = stage.Cloth(x - reach, x + reach, plane, hub - 18 - reach, hub - 18 + reach);
            SKColor[] cloths = [new(0xE4, 0x58, 0x3A), new(0xF8, 0xE8, 0xC4)];
            for (int i = 0; i < 8; i++)
            {
                face.Canvas.Save();
                // Two sails on in each round, so that the last picture leads on to the first.
                face.Canvas.RotateDegrees((i + phase * 2) * 45, reach, reach);
                face.Line(Palette.Timber, 2.4f, reach, reach, reach, 3);
                for (int batten = 0; batten < 4; batten++)
                {
                    float top = reach * (0.06f + batten * 0.18f);
                    using SKPath panel = Stage.Outline([new(reach, top), new(reach + reach * 0.25f, top + 3), new(reach + reach * (0.22f - batten * 0.01f), top + reach * 0.17f), new(reach, top + reach * 0.17f)]);
                    face.Path(cloths[i % 2].Lit(1 - batten * 0.05f), panel);
                    face.Stroke(Palette.TimberDark, 0.8f, panel);
                }
                face.Canvas.Restore();
            }
            face.Disc(Palette.Timber, reach, reach, 7);
            face.Disc(Palette.Gold, reach, reach, 4);
        });
        site.Plot.Add(Works.Silo, size * 0.82f, size * 0.32f);
        site.Plot.Add(Stores.Sacks, size * 0.76f, size * 0.72f);
        site.Plot.Add(Crafts.Millstone, size * 0.24f, size * 0.86f);
        site.Plot.Add(Stores.Rice, size * 0.56f, size * 0.88f);
        site.Plot.Add(site.Tree(), size * 0.1f, size * 0.16f);
    }
}
