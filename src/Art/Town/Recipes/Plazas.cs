namespace Lanting.Art;

/// <summary>Places where people meet: squares, ponds, tracks, forts and holy rocks.</summary>
static class Plazas
{
    /// <summary>The first of the goods in the middle, the others round it.</summary>
    public static void Square(Site site)
    {
        float size = site.Size, middle = size * 0.5f;
        Prop[] goods = site.Trade.Goods;
        float room = size * (goods.Length > 1 ? 0.62f : 0.74f);
        site.Plot.Add(goods[0].Times(Math.Clamp(room / Math.Max(goods[0].Width, goods[0].Depth), 1, 2.1f)), middle, middle - (goods.Length > 1 ? size * 0.05f : 0));
        site.Plot.Add(site.Tree(), size * 0.08f, size * 0.4f);
        site.Lodge(size * 0.3f, size * 0.04f, size * 0.4f, size * 0.13f);
        if (site.Growth < 2) site.Plot.Add(site.Tree(), size * 0.46f, size * 0.07f);
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(0.94f, 0.1f), (0.07f, 0.9f)]) site.Plot.Add(Street.LampPost, size * x, size * y);
        if (goods.Length > 1) site.Spread(size * 0.2f, size - 6, size - 11, goods.AsSpan(1));
    }

    /// <summary>Water with something alive in it, a rail and a small pavilion.</summary>
    public static void Pool(Site site)
    {
        float size = site.Size, x0 = size * 0.08f, x1 = size * 0.88f, y0 = size * 0.36f, y1 = size * 0.88f;
        site.Plot.Add(x0, x1, y0, y1, 0, stage =>
        {
            Gardens.Pond(stage, x0, x1, y0, y1);
            foreach (Prop alive in site.Trade.Goods) alive.Paint(stage, (x0 + x1) / 2, (y0 + y1) / 2);
        });
        float half = Math.Min(19, size * 0.15f), x = size * 0.5f, y = size * 0.17f;
        Hall pavilion = site.Hall(x - half, y - half * 0.8f, half * 2, half * 1.6f) with { Storeys = 1 + site.Added, Height = 24, Base = 4, Shrink = 4, Front = [Bay.Open], Side = [Bay.Moon], Finial = true };
        site.Plot.Add(pavilion with { Roof = pavilion.Roof with { Hip = 1, Overhang = 7, Lift = 9, Cover = Cover.Tiles } });
        site.Plot.Add(site.Tree(), size * 0.14f, size * 0.18f);
        site.Plot.Add(Street.Rocks, size * 0.88f, size * 0.24f);
        site.Plot.Add(Street.StoneLamp, size * 0.92f, size * 0.9f);
    }

    /// <summary>A course with rails on both sides, and whoever races there.</summary>
    public static void Track(Site site)
    {
        float size = site.Size, middle = size / 2;
        site.Plot.Add(4, size - 4, 4, size - 4, 0, stage =>
        {
            using (Face ground = stage.Floor(0, size, 0, size))
                foreach (var (inset, colour) in (ReadOnlySpan<(float, SKColor)>)[(0.03f, new(0xB8, 0x8C, 0x58)), (0.045f, new(0xDC, 0xB4, 0x7C)), (0.27f, new(0xB8, 0x8C, 0x58)), (0.285f, new(0x93, 0xC2, 0x4C))])
                    ground.Rect(colour, size * inset, size * inset, size * (1 - 2 * inset), size * (1 - 2 * inset), size * (0.34f - inset));
            Rails(stage, 0.28f);
            Rails(stage, 0.04f);
        });
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(0.36f, 0.15f), (0.15f, 0.46f), (0.42f, 0.86f), (0.66f, 0.85f)]) site.Plot.Add(site.Trade.Goods[0], size * x, size * y);
        site.Lodge(size * 0.36f, size * 0.32f, size * 0.28f, size * 0.14f);
        if (site.Trade.Goods.Length > 1) site.Plot.Add(site.Trade.Goods[1], middle, size * 0.6f);
        site.Banner(size * 0.06f, size - 5, 66);

        void Rails(Stage stage, float inset)
        {
            const int posts = 44;
            var line = new SKPoint[posts + 1];
            for (int i = 0; i <= posts; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / posts);
                float Bow(float way) => middle + size * (0.5f - inset) * MathF.Sign(way) * MathF.Pow(MathF.Abs(way), 0.55f);
                line[i] = stage.At(Bow(cos), Bow(sin), 6);
                stage.Line(Palette.Vermilion, 1.5f, stage.At(Bow(cos), Bow(sin)), line[i]);
            }
            stage.Line(Palette.Paper, 1.7f, line);
        }
    }

    /// <summary>A course that crosses itself on a bridge of planks; whoever meets another there wins or walks home wet.</summary>
    public static void Loop(Site site)
    {
        float size = site.Size, middle = size / 2;
        site.Plot.Add(4, size - 4, 4, size - 4, 0, stage =>
        {
            Lane(false);
            Lane(true);

            // One lap goes round both rings; on its second way through the middle it is a floor higher.
            void Lane(bool bridge)
            {
                const int parts = 96;
                foreach (var (half, colour) in (ReadOnlySpan<(float, SKColor)>)[(12.5f, new(0x86, 0x5A, 0x36)), (11, new(0xEA, 0xC4, 0x86))])
                    for (int i = 0; i < parts; i++)
                        if (Raised(i) == bridge) stage.Polygon(bridge && half < 12 ? Palette.Plank.Vary(stage.Luck, 0.1f) : colour, Edge(i, -half), Edge(i + 1.15f, -half), Edge(i + 1.15f, half), Edge(i, half));
                for (int i = 0; i < parts; i += 2)
                    if (Raised(i) == bridge)
                        foreach (float side in (ReadOnlySpan<float>)[-13, 13]) Solid.Ball(stage, i % 4 == 0 ? Palette.Vermilion : Palette.Paper, Edge(i, side, 3), 2.6f);

                static bool Raised(int i) => Math.Abs(i - parts / 4) < 9;

                SKPoint Edge(float i, float off, float up = 0)
                {
                    float turn = i * MathF.Tau / parts, dx = -MathF.Sin(turn) * 0.39f, dy = MathF.Cos(turn * 2) * 0.46f, length = MathF.Sqrt(dx * dx + dy * dy);
                    float along = size * 0.39f * MathF.Cos(turn) - dy / length * off, across = size * 0.23f * MathF.Sin(turn * 2) + dx / length * off;
                    float lift = Math.Max(0, 1 - MathF.Abs(i - parts / 4f) / 10) * 16;
                    return stage.At(middle + (along + across) * 0.76f, middle + (across - along) * 0.76f, lift + up);
                }
            }
        });
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(0.2f, 0.62f), (0.5f, 0.84f), (0.78f, 0.2f)]) site.Plot.Add(site.Trade.Goods[0], size * x, size * y);
        site.Lodge(size * 0.06f, size * 0.05f, size * 0.34f, size * 0.15f);
        site.Plot.Add(Stores.Hay, size * 0.88f, size * 0.84f);
        site.Banner(size * 0.06f, size - 5, 66);
    }

    /// <summary>Walls with battlements, a gate and a look-out.</summary>
    public static void Fort(Site site)
    {
        float size = site.Size, x0 = size * 0.08f, x1 = size * 0.9f, y0 = size * 0.08f, y1 = size * 0.84f;
        const float top = 26;
        Skin skin = site.Recipe.Land is Land.Sand or Land.Mud ? Skin.Adobe : Skin.Brick;
        void Wall(float a, float b, float c, float d, float height) => site.Plot.Add(a, b, c, d, height, stage =>
        {
            Block.Paint(stage, a, b, c, d, 0, height, skin);
            for (float x = a + 1; x < b - 3; x += 8) Block.Paint(stage, x, Math.Min(b, x + 5), d - 3, d, height, height + 5, skin);
            for (float y = c + 1; y < d - 3; y += 8) Block.Paint(stage, b - 3, b, y, Math.Min(d, y + 5), height, height + 5, skin);
        });
        Wall(x0, x1, y0, y0 + 10, top);
        Wall(x0, x0 + 10, y0 + 10, y1 - 10, top);
        Hall tower = site.Hall(size * 0.34f, size * 0.26f, size * 0.3f, size * 0.26f) with { Storeys = (size > 130 ? 3 : 2) + site.Added, Height = 27, Skin = skin };
        site.Plot.Add(tower with { Roof = tower.Roof with { Hip = 1, Cover = Cover.Tiles, Overhang = 8 } });
        Wall(x1 - 10, x1, y0 + 10, y1 - 10, top);
        Wall(x0, size * 0.36f, y1 - 10, y1, top);
        Wall(size * 0.62f, x1, y1 - 10, y1, top);
        site.Plot.Add(size * 0.36f, size * 0.62f, y1 - 9, y1, 40, stage =>
        {
            Block.Paint(stage, size * 0.36f, size * 0.62f, y1 - 9, y1, 0, 36, skin);
            using (Face gate = stage.Front(size * 0.49f - 11, size * 0.49f + 11, y1, 0, 28)) ShopPlans.Arch(gate, Palette.Vermilion, true);
            Signs.Board(stage, site.Sign, size * 0.49f, y1 + 2, 30, 9);
        });
        site.Banner(size * 0.7f, y1 + 5, 74);
        site.Banner(size * 0.14f, y1 + 5, 74);
        site.Spread(size * 0.3f, size - 6, size - 7, site.Trade.Goods);
    }

    /// <summary>Great characters cut into a cliff, their red paint renewed each spring.</summary>
    public static void Inscription(Site site)
    {
        float size = site.Size, y1 = size * 0.56f;
        Cliff(site, y1, stage =>
        {
            using Face wall = stage.Front(size * 0.2f, size * 0.74f, y1 + 2, 6, size * 0.44f) with { Light = stage.Turned ? 0.6f : 0.9f };
            wall.Rect(new SKColor(0xC8, 0xC4, 0xBC), 0, 0, wall.Width, wall.Height, 3);
            wall.Rect(new SKColor(0xB2, 0xAE, 0xA8), 2, 2, wall.Width - 4, wall.Height - 4, 2);
            float letter = Math.Min(wall.Width / 3.5f, wall.Height * 0.44f);
            for (int i = 0; i < 6; i++)
                wall.Write("山高水长风清"[i].ToString(), wall.Width * (0.2f + (wall.Mirrored ? 2 - i % 3 : i % 3) * 0.3f), wall.Height * (0.28f + i / 3 * 0.46f), letter, Palette.Vermilion);
        });
        site.Plot.Add(Monuments.Turtle, size * 0.28f, size * 0.8f);
        site.Plot.Add(Street.StoneLamp, size * 0.62f, size * 0.86f);
        site.Plot.Add(site.Tree(), size - 12, size * 0.76f);
    }

    /// <summary>A seated stone figure that has smiled at travellers for six hundred years.</summary>
    public static void Grotto(Site site)
    {
        float size = site.Size, y1 = size * 0.56f, wide = size * 0.19f, middle = size * 0.47f;
        Cliff(site, y1, stage =>
        {
            using (Face niche = stage.Front(middle - wide, middle + wide, y1 + 2, 0, size * 0.5f))
            {
                using SKPath arch = niche.Arch();
                niche.Stroke(Palette.Stone, 4, arch);
                niche.Path(new SKColor(0x6A, 0x5C, 0x60), arch);
                niche.Veil(Palette.Glow, 3, niche.Height * 0.35f, niche.Width - 6, niche.Height * 0.65f, 0, 0.55f);
            }
            SKPoint seat = stage.At(middle, y1 + 3, 3);
            float unit = size / 120;
            SKColor stone = new(0xE4, 0xD2, 0xB4);
            stage.Canvas.DrawOval(seat.X, seat.Y - 3 * unit, 21 * unit, 7 * unit, stage.Fill(new SKColor(0xF0, 0xA4, 0xB4)));
            Solid.Ball(stage, stone, new SKPoint(seat.X, seat.Y - 9 * unit), 17 * unit, 0.55f);
            Solid.Ball(stage, stone, new SKPoint(seat.X, seat.Y - 19 * unit), 11 * unit, 1.05f);
            SKPoint head = new(seat.X, seat.Y - 34 * unit);
            Solid.Ball(stage, stone.Towards(SKColors.White, 0.2f), head, 8 * unit);
            Solid.Ball(stage, stone.Lit(0.7f), new SKPoint(head.X, head.Y - 7.4f * unit), 3.6f * unit);
            foreach (float way in (ReadOnlySpan<float>)[-1, 1])
            {
                stage.Line(Palette.Outline, 0.9f * unit, new SKPoint(head.X + way * 4.6f * unit, head.Y - 0.6f), new SKPoint(head.X + way * 1.6f * unit, head.Y));
                stage.Canvas.DrawOval(head.X + way * 8 * unit, head.Y + 1, 1.6f * unit, 4 * unit, stage.Fill(stone.Lit(0.8f)));
            }
            using var smile = new SKPathBuilder();
            smile.MoveTo(head.X - 3 * unit, head.Y + 3 * unit);
            smile.QuadTo(head.X, head.Y + 5.6f * unit, head.X + 3 * unit, head.Y + 3 * unit);
            using SKPath line = smile.Detach();
            stage.Canvas.DrawPath(line, stage.Pen(new SKColor(0xB4, 0x4A, 0x3A), 1.2f * unit));
        });
        site.Plot.Add(Monuments.Tripod, middle, size * 0.82f);
        foreach (float x in (ReadOnlySpan<float>)[0.16f, 0.8f]) site.Plot.Add(Street.StoneLamp, size * x, size * 0.84f);
    }

    static void Cliff(Site site, float y1, Action<Stage> carve)
    {
        float size = site.Size;
        site.Plot.Add(size * 0.06f, size * 0.92f, size * 0.05f, y1, size * 0.5f, stage =>
        {
            Street.Crag(stage, size * 0.06f, size * 0.92f, size * 0.05f, y1 - 4, size * 0.76f);
            ShopPlans.Summit(stage, site, size * 0.47f, size * 0.18f, size * 0.56f);
            carve(stage);
        });
    }

    /// <summary>A stepped platform from which the stars are read.</summary>
    public static void StarTerrace(Site site)
    {
        float size = site.Size, x0 = size * 0.14f, x1 = size * 0.84f;
        site.Plot.Add(x0, x1, x0, x1, 64, stage =>
        {
            for (int step = 0; step < 3; step++)
            {
                float inset = step * size * 0.07f;
                Block.Paint(stage, x0 + inset, x1 - inset, x0 + inset, x1 - inset, step * 13, step * 13 + 13, step == 1 ? Skin.Brick : Skin.Stone);
            }
            for (int i = 0; i < 13; i++) Block.Plain(stage, Palette.Stone, size * 0.42f, size * 0.56f, x1 - size * 0.14f + i * 2.2f, x1 - size * 0.14f + i * 2.2f + 2.4f, 0, 39 - i * 3);
            stage.Canvas.Save();
            stage.Canvas.Translate(0, -39);
            Monuments.Armillary.Times(1 + site.Growth * 0.12f).Paint(stage, size * 0.48f, size * 0.45f);
            if (site.Growth > 1)
                foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(0.33f, 0.64f), (0.64f, 0.64f), (0.64f, 0.34f)]) Street.StoneLamp.Paint(stage, size * x, size * y);
            stage.Canvas.Restore();
            for (int step = 0; step < site.Growth; step++) ShopPlans.Rail(stage, x0 + step * size * 0.07f + 1, x1 - step * size * 0.07f - 1, x0 + step * size * 0.07f + 1, x1 - step * size * 0.07f - 1, step * 13 + 13, 7);
        });
        foreach (float x in (ReadOnlySpan<float>)[0.18f, 0.8f]) site.Plot.Add(Street.StoneLamp, size * x, size - 9);
    }

    /// <summary>A round hall whose roof is open to a great instrument.</summary>
    public static void Observatory(Site site)
    {
        float size = site.Size, x = size * 0.46f, y = size * 0.42f, radius = size * 0.27f;
        site.Plot.Add(x, y, radius, 70, stage =>
        {
            Solid.Cylinder(stage, Palette.Stone, x, y, 0, radius * 1.22f, 8);
            Landmarks.Drum(stage, x, y, 8, radius, 32, site.Post);
            RoundRoof.Raise(stage, site.Roof.Colour, x, y, 38, radius * 1.22f, radius * 0.62f, 15, site.Growth);
            Solid.Cylinder(stage, Palette.Stone, x, y, 52, radius * 0.62f, 4);
            stage.Canvas.Save();
            stage.Canvas.Translate(0, -56);
            Monuments.Armillary.Times(size / 130 * (1 + site.Growth * 0.1f)).Paint(stage, x, y);
            stage.Canvas.Restore();
            Signs.Board(stage, site.Sign, x, y + radius * 1.1f, 26, 11);
        });
        foreach (float at in (ReadOnlySpan<float>)[0.16f, 0.76f]) site.Plot.Add(Street.StoneLamp, size * at, size - 12);
        site.Plot.Add(site.Tree(), size - 12, size * 0.62f);
        site.Banner(size * 0.07f, size * 0.78f, 66);
    }

    /// <summary>A channel between shafts that brings snow water through the desert.</summary>
    public static void Channel(Site site)
    {
        float size = site.Size;
        site.Plot.Add(6, size - 6, size * 0.42f, size * 0.62f, 0, stage =>
        {
            using Face bed = stage.Floor(6, size - 6, size * 0.42f, size * 0.62f);
            bed.Rect(Palette.Stone, 0, 0, bed.Width, bed.Height, 3);
            bed.Rect(new SKColor(0x36, 0xAE, 0xBC), 0, 4, bed.Width, bed.Height - 8, 2);
            for (int i = 0; i < 18; i++) bed.Rect(SKColors.White.Fade(0.5f), stage.Luck.Next() * (bed.Width - 12), stage.Luck.Between(5, bed.Height - 7), stage.Luck.Between(4, 12), 1);
        });
        site.Lodge(8, size * 0.06f, 34, size * 0.22f);
        for (float x = size * 0.2f + (site.Growth > 1 ? 46 : 0); x < size; x += 46) site.Plot.Add(Street.Well, x, size * 0.2f);
        for (float x = 14; x < size - 8; x += 26) site.Plot.Add(x % 52 < 26 ? Trees.Palm : Household.Patch with { Width = 24 }, x, size * 0.82f);
    }
}
