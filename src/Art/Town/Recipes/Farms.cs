namespace Lanting.Art;

/// <summary>Plots where the land itself does the work.</summary>
static class Farms
{
    /// <summary>Terraces of standing water with seedlings in rows.</summary>
    public static void Paddy(Site site)
    {
        float size = site.Size;
        int steps = site.Recipe.Size;
        for (int i = 0; i < steps; i++)
        {
            float from = 4 + i * (size - 8) / steps, to = 4 + (i + 1) * (size - 8) / steps - 1, z = (steps - 1 - i) * 6 + 2;
            site.Plot.Add(4, size - 4, from, to, 0, stage =>
            {
                Terrace(stage, site.Growth, 4, size - 4, from, to, z);
                if (from > 10 || site.Growth < 2) return;
                stage.Canvas.Save();
                stage.Canvas.Translate(0, -z);
                Hall hut = site.Hall(size * 0.5f, 12, size * 0.36f, Math.Min(26, to - 22)) with { Storeys = site.Growth - 1, Height = 22, Base = 3, Shrink = 3, Front = [Bay.Shutter, Bay.Door], Side = [Bay.Shutter] };
                (hut with { Roof = hut.Roof with { Hip = 1, Overhang = 6 } }).Paint(stage);
                stage.Canvas.Restore();
            });
        }
        if (site.Growth > 0) site.Plot.Add(Ornaments.Scarecrow, size * 0.24f, size * 0.62f);
    }

    static void Terrace(Stage stage, int growth, float x0, float x1, float y0, float y1, float z)
    {
        Block.Plain(stage, new SKColor(0xA9, 0x76, 0x44), x0, x1, y0, y1, 0, z + 1.5f);
        using (Face water = stage.Floor(x0 + 3, x1 - 3, y0 + 3, y1 - 3, z + 1.5f))
        {
            water.Rect(new SKColor(0x5F, 0xB3, 0xB4), 0, 0, water.Width, water.Height, 3);
            for (int i = 0; i < 14; i++) water.Rect(SKColors.White.Fade(0.35f), stage.Luck.Next() * (water.Width - 12), stage.Luck.Next() * water.Height, stage.Luck.Between(4, 12), 0.9f, 0.4f);
        }
        for (float y = y0 + 7; y < y1 - 4; y += 7)
            for (float x = x0 + 7; x < x1 - 4; x += 6)
            {
                SKPoint at = stage.At(x + stage.Luck.Between(-1, 1), y, z + 1.5f);
                SKColor blade = new SKColor(0x8F, 0xC8, 0x3A).Towards(new SKColor(0xF6, 0xC0, 0x38), growth * 0.3f).Vary(stage.Luck, 0.15f);
                for (int k = -1; k <= 1; k++) stage.Line(k > 0 ? blade.Lit(0.6f) : blade, 1.2f, at, new SKPoint(at.X + k * 2.2f, at.Y - 6 + Math.Abs(k)));
            }
    }

    /// <summary>Furrows of one crop and a shed.</summary>
    public static void Crops(Site site)
    {
        float size = site.Size, shed = site.Recipe.Size > 1 ? 52 : 0;
        Prop[] goods = site.Trade.Goods;
        for (float y = shed + 12; y < size - 6; y += 15)
        {
            float row = y;
            site.Plot.Add(6, size - 6, row - 5, row + 5, 0, stage =>
            {
                Block.Plain(stage, new SKColor(0x96, 0x62, 0x3C), 6, size - 6, row - 4.5f, row + 4.5f, 0, 2.5f);
                for (float x = 12; x < size - 8; x += goods[0].Width) goods[0].Paint(stage, x, row);
            });
        }
        if (shed > 0) Shed(site, 10, 8, Math.Min(70, size * 0.5f), 34);
    }

    /// <summary>A barn, a trough and whatever eats from it.</summary>
    public static void Pen(Site site)
    {
        float size = site.Size, barn = size * 0.36f;
        Hall hall = site.Hall(size * 0.12f, size * 0.1f, size * 0.66f, barn) with { Front = [Bay.Shutter, Bay.Open, Bay.Open, Bay.Shutter], Skin = Skin.Planks };
        site.Plot.Add(hall);
        if (site.Trade.Emblem != null) Shops.Dress(site, hall with { Front = [Bay.Door] });
        Fences.Surround(site.Plot, Fence.Bamboo, size * 0.3f, size * 0.55f);
        Shops.Heap(site, 20, size * 0.5f, hall.FrontY + 24, size - 10);
        Shops.Heap(site, size * 0.52f, size - 10, hall.FrontY + 16, size - 10);
        if (site.Recipe.Size > 2) site.Plot.Add(Stores.Hay, size * 0.86f, size * 0.62f);
        site.Plot.Add(site.Tree(), size - 13, hall.Y + 10);
    }

    public static void Shed(Site site, float x, float y, float width, float depth)
    {
        Hall hall = site.Hall(x, y, width, depth) with { Storeys = 1 + site.Added, Height = 25, Base = 3, Shrink = 4, Front = [Bay.Shutter, Bay.Door], Side = [Bay.Plain], Skin = Skin.Planks };
        site.Plot.Add(hall with { Roof = new Roof(site.Growth > 1 ? Palette.RustRoof : Palette.Straw, site.Growth > 1 ? Cover.Tiles : Cover.Thatch) { Hip = 1, Overhang = 7, Snow = site.Dress.Snow, Finish = site.Growth } });
    }
}
