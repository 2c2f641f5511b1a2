namespace Lanting.Art;

/// <summary>Plots made only to be looked at.</summary>
static class Gardens
{
    /// <summary>The trade's own ornament in the middle, and a little green round it.</summary>
    public static void Ornament(Site site)
    {
        float middle = site.Size / 2;
        site.Plot.Add(site.Trade.Goods[0], middle, middle);
        if (site.Trade.Goods.Length > 1) site.Spread(6, site.Size - 4, site.Size - 9, site.Trade.Goods.AsSpan(1));
    }

    /// <summary>A pond with lotus and a pavilion, grown with the size of the plot.</summary>
    public static void Park(Site site)
    {
        float size = site.Size;
        float left = size * 0.14f, right = size * 0.66f, back = size * 0.44f, front = size * 0.9f;
        site.Plot.Add(left, right, back, front, 0, stage => Pond(stage, left, right, back, front));
        float half = Math.Min(20, size * 0.16f), x = size * 0.64f, y = size * 0.25f;
        Hall pavilion = site.Hall(x - half, y - half, half * 2, half * 2) with { Storeys = 1, Height = 25, Base = 5, Front = [Bay.Moon], Side = [Bay.Moon], Post = Palette.Vermilion, Finial = true };
        site.Plot.Add(pavilion with { Roof = pavilion.Roof with { Hip = 1, Overhang = 7, Lift = 9 } });
        site.Plot.Add(site.Tree(), size * 0.2f, size * 0.22f);
        site.Plot.Add(site.Tree(), size * 0.86f, size * 0.66f);
        site.Plot.Add(Street.Rocks, size * 0.84f, size * 0.88f);
        if (size < 130) return;
        site.Plot.Add(site.Tree(), size * 0.38f, size * 0.14f);
        site.Plot.Add(Street.StoneLamp, size * 0.74f, size * 0.55f);
        site.Plot.Add(Street.FlowerBed, size * 0.84f, size * 0.42f);
    }

    /// <summary>Paths between high canes, a moon gate and a table to write at.</summary>
    public static void Bamboo(Site site)
    {
        float size = site.Size;
        for (float y = 14; y < size - 50; y += 24)
            for (float x = 14; x < size - 8; x += 26)
                if (y < size * 0.34f || x < size * 0.2f || x > size * 0.78f) site.Plot.Add(Trees.Bamboo, x + site.Luck.Between(-4, 4), y);
        site.Plot.Add(Street.TeaTable, size * 0.5f, size * 0.52f);
        site.Plot.Add(Street.Rocks, size * 0.32f, size * 0.5f);
        // A wall with a moon gate, through which one sees what is really there, and a short return at both ends.
        float gate = size * 0.46f, edge = size - 14;
        const float height = 30, hole = 13;
        void Return(float x) => site.Plot.Add(x - 2, x + 2, edge - 26, edge - 2, height, stage =>
        {
            Block.Paint(stage, x - 2, x + 2, edge - 26, edge - 2, 0, height, Skin.Plaster);
            new Roof(Palette.SlateRoof) { Overhang = 3, Pitch = 0.8f, Lift = 3 }.Raise(stage, x - 2, x + 2, edge - 26, edge - 2, height + 1);
        });
        Return(8);
        Return(size - 8);
        site.Plot.Add(8, size - 8, edge - 2, edge + 2, height, stage =>
        {
            using (Face end = stage.Side(size - 8, edge - 2, edge + 2, 0, height)) Wall.Cover(end, Skin.Plaster, 0, 0, end.Width, height);
            using (Face wall = stage.Front(8, size - 8, edge + 2, 0, height))
            {
                using var opening = new SKPathBuilder();
                opening.AddCircle(gate - 8, height - hole - 3, hole);
                using SKPath moon = opening.Detach();
                wall.Canvas.Save();
                wall.Canvas.ClipPath(moon, SKClipOperation.Difference, true);
                Wall.Cover(wall, Skin.Plaster, 0, 0, wall.Width, height);
                wall.Canvas.Restore();
                wall.Ring(Palette.Stone, gate - 8, height - hole - 3, hole, 2.6f);
                foreach (float x in (ReadOnlySpan<float>)[gate - 52, gate + 36])
                {
                    wall.Rect(Palette.StoneDark, x - 7, 8, 14, 11, 1);
                    wall.Rect(new SKColor(0x6E, 0xA4, 0x4C), x - 5.6f, 9.4f, 11.2f, 8.2f, 0.6f);
                    for (int i = 1; i < 4; i++) wall.Line(Palette.Plaster, 1, x - 5.6f + i * 2.8f, 9.4f, x - 5.6f + i * 2.8f, 17.6f);
                }
            }
            new Roof(Palette.SlateRoof) { Overhang = 3, Pitch = 0.8f, Lift = 4 }.Raise(stage, 8, size - 8, edge - 2, edge + 2, height + 1);
        });
    }

    /// <summary>Pillars of stone that hikers take for people.</summary>
    public static void StoneForest(Site site)
    {
        float size = site.Size;
        foreach (var (x, y, width, height) in (ReadOnlySpan<(float, float, float, float)>)[(0.2f, 0.16f, 15, 88), (0.4f, 0.12f, 12, 66), (0.62f, 0.14f, 17, 104), (0.86f, 0.2f, 12, 58), (0.14f, 0.42f, 11, 50), (0.82f, 0.5f, 14, 72), (0.34f, 0.38f, 9, 38), (0.16f, 0.78f, 10, 34), (0.88f, 0.84f, 9, 26)])
            site.Plot.Add(size * x - 9, size * x + 9, size * y - 8, size * y + 8, height * 0.8f, stage =>
            {
                Street.Stone(stage, stage.At(size * x, size * y), width, height);
                Foliage.Clump(stage, Palette.Pine, stage.At(size * x, size * y, height * 0.84f), width * 0.6f, 4);
            });
        site.Plot.Add(site.Tree(), size * 0.58f, size * 0.46f);
        site.Plot.Add(Street.TeaTable, size * 0.48f, size * 0.7f);
        site.Plot.Add(Street.StoneLamp, size * 0.66f, size * 0.86f);
    }

    /// <summary>Palms, a pool and vegetables where there should be none.</summary>
    public static void Oasis(Site site)
    {
        float size = site.Size;
        site.Plot.Add(size * 0.24f, size * 0.72f, size * 0.22f, size * 0.6f, 0, stage => Pond(stage, size * 0.24f, size * 0.72f, size * 0.22f, size * 0.6f));
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(0.12f, 0.14f), (0.46f, 0.09f), (0.86f, 0.16f), (0.9f, 0.5f), (0.1f, 0.5f)])
            if (site.Growth < 2 || x != 0.46f) site.Plot.Add(Trees.Palm, size * x, size * y);
        site.Lodge(size * 0.28f, size * 0.03f, size * 0.38f, size * 0.13f);
        site.Plot.Add(Household.Patch, size * 0.24f, size * 0.8f);
        site.Plot.Add(Household.Patch, size * 0.62f, size * 0.8f);
        site.Plot.Add(Street.FlowerPot, size * 0.9f, size * 0.86f);
    }

    public static void Pond(Stage stage, float x0, float x1, float y0, float y1)
    {
        SKPoint middle = stage.At((x0 + x1) / 2, (y0 + y1) / 2);
        float rx = (x1 - x0) * 0.6f, ry = (y1 - y0) * 0.3f;
        for (int i = 0; i < 26; i++)
        {
            float angle = i * MathF.Tau / 26;
            var at = new SKPoint(middle.X + MathF.Cos(angle) * rx, middle.Y + MathF.Sin(angle) * ry);
            Solid.Ball(stage, new SKColor(0xB9, 0xB4, 0xA8).Vary(stage.Luck, 0.15f), at, stage.Luck.Between(2.8f, 4.6f), 0.75f);
        }
        using (var shader = SKShader.CreateLinearGradient(new(middle.X, middle.Y - ry), new(middle.X, middle.Y + ry),
                   [new SKColor(0x2C, 0x8C, 0x9B), new SKColor(0x7F, 0xD4, 0xCB)], SKShaderTileMode.Clamp))
            stage.Canvas.DrawOval(middle.X, middle.Y, rx - 1.5f, ry - 1, stage.Fill(shader));
        for (int i = 0; i < (int)(rx * 0.5f); i++)
        {
            float angle = stage.Luck.Next() * MathF.Tau, reach = MathF.Sqrt(stage.Luck.Next()) * 0.8f;
            var at = new SKPoint(middle.X + MathF.Cos(angle) * rx * reach, middle.Y + MathF.Sin(angle) * ry * reach);
            stage.Canvas.DrawOval(at.X, at.Y, 3.4f, 1.8f, stage.Fill(new SKColor(0x5C, 0xA8, 0x4E).Vary(stage.Luck, 0.15f)));
            if (i % 3 != 0) continue;
            Solid.Ball(stage, new SKColor(0xFB, 0xA4, 0xC0), new SKPoint(at.X, at.Y - 2.6f), 2);
            Solid.Ball(stage, SKColors.White, new SKPoint(at.X - 0.4f, at.Y - 3.4f), 1);
        }
        for (int i = 0; i < 3; i++)
        {
            var fish = new SKPoint(middle.X + stage.Luck.Between(-0.6f, 0.6f) * rx, middle.Y + stage.Luck.Between(-0.5f, 0.5f) * ry);
            stage.Canvas.DrawOval(fish.X, fish.Y, 2.8f, 1.1f, stage.Fill(new SKColor(0xFF, 0x6A, 0x2A)));
        }
    }
}
