namespace Lanting.Art;

/// <summary>Finished work put out for the buyer's eye.</summary>
static class Wares
{
    static readonly SKColor[] Bright = [new(0xE2, 0x3E, 0x35), new(0xF6, 0xB1, 0x2C), new(0x2F, 0xA3, 0x82), new(0x3F, 0x86, 0xC9), new(0xE8, 0x84, 0x9D), new(0x9C, 0x62, 0xC0)];

    /// <summary>A wooden frame with things hanging in a row.</summary>
    static Prop Rack(float width, float height, int count, Action<Stage, SKPoint, int> hang) => new(width, 6, height, (stage, x, y) =>
    {
        foreach (float off in (ReadOnlySpan<float>)[-width / 2 + 1, width / 2 - 1]) stage.Line(Palette.Timber, 2.2f, stage.At(x + off, y), stage.At(x + off, y, height));
        stage.Line(Palette.Timber, 2.2f, stage.At(x - width / 2, y, height), stage.At(x + width / 2, y, height));
        for (int i = 0; i < count; i++) hang(stage, stage.At(x - width / 2 + width * (i + 0.5f) / count, y + 1, height - 1), i);
    });

    public static readonly Prop Hats = Rack(36, 28, 4, (stage, at, i) =>
    {
        var straw = new SKColor(0xEC, 0xC2, 0x60);
        float low = at.Y + 8 + i % 2 * 9;
        stage.Polygon(straw.Vary(stage.Luck), new(at.X - 6.4f, low + 4), new(at.X, low - 4), new(at.X + 6.4f, low + 4));
        stage.Line(Palette.Lantern, 1.1f, new SKPoint(at.X - 3.4f, low + 1), new SKPoint(at.X + 3.4f, low + 1));
    });

    public static readonly Prop Lanterns = Rack(40, 36, 4, (stage, at, i) =>
    {
        for (int row = 0; row < 2; row++)
        {
            SKPoint middle = new(at.X, at.Y + 9 + row * 13);
            stage.Line(Palette.TimberDark, 0.8f, at, middle);
            Solid.Ball(stage, Bright[(i + row * 3) % 6], middle, 5, 0.95f);
            stage.Canvas.DrawRect(middle.X - 2, middle.Y - 5.4f, 4, 1.2f, stage.Fill(Palette.Gold));
        }
    });

    public static readonly Prop Carpets = Rack(44, 34, 2, (stage, at, i) =>
    {
        SKColor ground = i == 0 ? new(0xB8, 0x34, 0x34) : new(0x2E, 0x5C, 0x96);
        for (int band = 0; band < 6; band++)
        {
            float inset = Math.Min(band, 5 - band) * 1.7f;
            SKColor colour = band % 2 == 0 ? ground : Palette.Gold;
            float left = -9 + inset, right = 9 - inset, top = 2 + band * 4.6f;
            stage.Polygon(colour, new(at.X - 9, at.Y + top - 4.5f), new(at.X + 9, at.Y + top + 4.5f), new(at.X + 9, at.Y + top + 9.2f), new(at.X - 9, at.Y + top + 0.2f));
            stage.Polygon(Palette.Paper, new(at.X + left * 0.3f, at.Y + top), new(at.X + right * 0.3f, at.Y + top + 2), new(at.X, at.Y + top + 4));
        }
    });

    public static readonly Prop Furs = Rack(40, 30, 4, (stage, at, i) =>
    {
        SKColor fur = (i % 3) switch { 0 => new(0x9C, 0x64, 0x3E), 1 => new(0xF2, 0xE8, 0xD8), _ => new(0x6E, 0x6A, 0x72) };
        stage.Polygon(fur, new(at.X - 4.6f, at.Y), new(at.X + 4.6f, at.Y + 2), new(at.X + 5.4f, at.Y + 17), new(at.X, at.Y + 22), new(at.X - 5, at.Y + 15));
        for (int k = 0; k < 5; k++) stage.Line(fur.Towards(SKColors.White, 0.35f), 1, new SKPoint(at.X - 4 + k * 2, at.Y + 4 + k), new SKPoint(at.X - 4 + k * 2, at.Y + 8 + k));
    });

    public static readonly Prop Brushes = Rack(30, 24, 6, (stage, at, i) =>
    {
        stage.Line(Palette.Bamboo.Vary(stage.Luck, 0.2f), 2, at, new SKPoint(at.X, at.Y + 11));
        stage.Polygon(i % 2 == 0 ? Palette.Porcelain : Palette.Lacquer, new(at.X - 1.8f, at.Y + 11), new(at.X + 1.8f, at.Y + 11), new(at.X, at.Y + 18));
    });

    public static readonly Prop Nets = Rack(52, 34, 1, (stage, at, _) =>
    {
        for (int i = 0; i <= 12; i++)
        {
            float x = at.X - 21 + i * 3.5f, y = at.Y - 10 + i * 1.75f;
            stage.Line(new SKColor(0x8A, 0xA4, 0x9C), 0.8f, new SKPoint(x, y), new SKPoint(x + 9, y + 24 + MathF.Sin(i * 0.5f) * 4));
            stage.Line(new SKColor(0x8A, 0xA4, 0x9C), 0.8f, new SKPoint(x, y), new SKPoint(x - 9, y + 18 + MathF.Sin(i * 0.5f) * 4));
            if (i % 2 == 0) Solid.Ball(stage, Palette.Lantern, new SKPoint(x, y + 23), 1.9f);
        }
    });

    public static readonly Prop Sails = Rack(50, 44, 2, (stage, at, i) =>
    {
        SKColor cloth = i == 0 ? new(0xE6, 0x74, 0x3C) : new(0xF6, 0xEA, 0xD0);
        stage.Polygon(cloth, new(at.X - 10, at.Y - 4), new(at.X + 10, at.Y + 5), new(at.X + 11, at.Y + 36), new(at.X - 9, at.Y + 27));
        for (int k = 1; k < 5; k++) stage.Line(Palette.TimberDark, 1, new SKPoint(at.X - 10, at.Y - 4 + k * 6.4f), new SKPoint(at.X + 10.6f, at.Y + 5 + k * 6.4f));
    });

    public static readonly Prop Umbrellas = new(46, 24, 18, (stage, x, y) =>
    {
        foreach (var (dx, dy, colour) in (ReadOnlySpan<(float, float, int)>)[(-15, -5, 0), (0, -6, 1), (14, -4, 3), (-7, 6, 2), (8, 6, 4)])
            Street.Parasol(stage, Bright[colour], x + dx, y + dy, 0, 14, 10);
    });

    public static readonly Prop Books = new(34, 12, 24, (stage, x, y) =>
    {
        Block.Plain(stage, Palette.Timber, x - 16, x + 16, y - 5, y + 5, 0, 24);
        using Face shelf = stage.Front(x - 16, x + 16, y + 5, 0, 24);
        for (int row = 0; row < 3; row++)
        {
            shelf.Rect(Palette.Lacquer, 1.5f, 1.5f + row * 7.5f, 29, 6);
            for (float at = 2; at < 29; at += 2.2f)
            {
                float height = shelf.Luck.Between(4, 5.8f);
                shelf.Rect(shelf.Luck.Pick(Palette.Indigo, Palette.Paper, Palette.Vermilion, Palette.Jade), at, 7.5f + row * 7.5f - height, 1.9f, height);
            }
        }
    });

    public static readonly Prop Glass = new(32, 14, 16, (stage, x, y) =>
    {
        Block.Plain(stage, Palette.Plank, x - 15, x + 15, y - 6, y + 6, 0, 6);
        for (int i = 0; i < 7; i++)
        {
            float at = x - 12 + i * 4, off = i % 2 * 5 - 2.5f;
            Solid.Vessel(stage, Bright[(i + 2) % 6].Towards(SKColors.White, 0.25f), at, y + off, 6, 2.3f, 7 + i % 3 * 2.4f, 0.35f);
            SKPoint shine = stage.At(at, y + off, 9);
            stage.Canvas.DrawOval(shine.X - 0.9f, shine.Y, 0.6f, 1.6f, stage.Fill(SKColors.White.Fade(0.9f)));
        }
    });

    public static readonly Prop Snowshoes = new(34, 8, 26, (stage, x, y) =>
    {
        Block.Plain(stage, Palette.Timber, x - 16, x + 16, y - 1, y + 1, 14, 16);
        for (int i = 0; i < 6; i++)
        {
            SKColor wood = i % 2 == 0 ? Bright[i / 2] : Palette.Plank;
            SKPoint foot = stage.At(x - 13.5f + i * 5.4f, y + 3), top = stage.At(x - 13.5f + i * 5.4f, y, 27);
            stage.Line(wood, 3, foot, top);
            stage.Line(wood, 2.6f, top, new SKPoint(top.X + 2, top.Y - 3));
        }
    });

    public static readonly Prop Sleds = new(40, 20, 12, (stage, x, y) =>
    {
        foreach (float off in (ReadOnlySpan<float>)[-7, 7])
        {
            stage.Line(Palette.Lantern, 2, stage.At(x - 18, y + off, 8), stage.At(x - 14, y + off, 1), stage.At(x + 18, y + off, 1));
            foreach (float post in (ReadOnlySpan<float>)[-8, 10]) stage.Line(Palette.Timber, 1.6f, stage.At(x + post, y + off, 1), stage.At(x + post, y + off, 7));
        }
        Block.Plain(stage, Palette.Plank, x - 13, x + 16, y - 8, y + 8, 7, 9);
        Solid.Ball(stage, new SKColor(0xE3, 0xC9, 0x92), x + 6, y, 9, 6, 0.8f);
        Block.Plain(stage, Palette.Indigo, x - 11, x - 2, y - 6, y + 6, 9, 13);
    });

    public static readonly Prop Furniture = new(36, 22, 18, (stage, x, y) =>
    {
        SKColor wood = new(0x9C, 0x44, 0x2A);
        Block.Plain(stage, wood, x - 17, x - 2, y - 8, y + 2, 0, 18);
        using (Face door = stage.Front(x - 17, x - 2, y + 2, 0, 18))
        {
            door.Rect(Palette.Gold, 1.5f, 1.5f, 5.4f, 14);
            door.Rect(Palette.Gold, 8.2f, 1.5f, 5.4f, 14);
            door.Disc(wood, 7.4f, 9, 2);
        }
        foreach (var (dx, dy) in (ReadOnlySpan<(float, float)>)[(4, -4), (14, -4), (4, 7), (14, 7)]) stage.Line(wood, 1.8f, stage.At(x + dx, y + dy), stage.At(x + dx, y + dy, 8));
        Block.Plain(stage, wood, x + 2, x + 16, y - 6, y + 9, 8, 10);
        Solid.Vessel(stage, Palette.Porcelain, x + 9, y + 1, 10, 2.4f, 7, 0.4f);
    });

    public static readonly Prop Armour = new(32, 10, 28, (stage, x, y) =>
    {
        for (int i = 0; i < 2; i++)
        {
            float at = x - 8 + i * 16;
            SKColor plate = i == 0 ? new(0x6C, 0x7A, 0x92) : new(0xB4, 0x4A, 0x34);
            stage.Line(Palette.Timber, 2.2f, stage.At(at, y), stage.At(at, y, 12));
            SKPoint chest = stage.At(at, y, 18);
            stage.Polygon(plate, new(chest.X - 7, chest.Y - 6), new(chest.X + 7, chest.Y - 6), new(chest.X + 8, chest.Y + 9), new(chest.X - 8, chest.Y + 9));
            for (int row = 0; row < 4; row++) stage.Line(Palette.Gold, 0.9f, new SKPoint(chest.X - 7, chest.Y - 3 + row * 3.6f), new SKPoint(chest.X + 7, chest.Y - 3 + row * 3.6f));
            Solid.Ball(stage, plate.Towards(SKColors.White, 0.25f), new SKPoint(chest.X, chest.Y - 10), 4.6f);
            stage.Line(Palette.Lantern, 2, new SKPoint(chest.X, chest.Y - 14), new SKPoint(chest.X, chest.Y - 20));
        }
    });

    /// <summary>A machine that throws arrows, on its frame.</summary>
    public static readonly Prop Ballista = new(40, 26, 20, (stage, x, y) =>
    {
        foreach (var (dx, dy) in (ReadOnlySpan<(float, float)>)[(-12, -7), (-12, 7), (10, 0)]) stage.Line(Palette.Timber, 2.8f, stage.At(x + dx, y + dy), stage.At(x, y, 14));
        stage.Line(Palette.Plank, 5, stage.At(x - 18, y, 11), stage.At(x + 18, y, 19));
        stage.Line(Palette.TimberDark, 3.4f, stage.At(x + 4, y - 17, 17), stage.At(x + 13, y - 8, 19), stage.At(x + 13, y + 8, 19), stage.At(x + 4, y + 17, 17));
        stage.Line(Palette.Paper, 0.9f, stage.At(x + 4, y - 17, 17), stage.At(x - 10, y, 15), stage.At(x + 4, y + 17, 17));
        stage.Line(new SKColor(0xE6, 0xEE, 0xF6), 1.7f, stage.At(x - 10, y, 16), stage.At(x + 25, y, 23));
    });

    public static readonly Prop Tools = new(36, 8, 26, (stage, x, y) =>
    {
        stage.Line(Palette.Timber, 2.2f, stage.At(x - 17, y, 15), stage.At(x + 17, y, 15));
        for (int i = 0; i < 6; i++)
        {
            SKPoint foot = stage.At(x - 14 + i * 5.6f, y + 3), top = stage.At(x - 14 + i * 5.6f, y, 26);
            stage.Line(Palette.Plank, 1.7f, foot, top);
            SKColor steel = new(0xC8, 0xD4, 0xE0);
            if (i % 3 == 0) stage.Polygon(steel, new(top.X - 4, top.Y), new(top.X + 4, top.Y), new(top.X + 3, top.Y - 6), new(top.X - 3, top.Y - 6));
            else if (i % 3 == 1) for (int tine = -1; tine <= 1; tine++) stage.Line(steel, 1.3f, new SKPoint(top.X + tine * 2.4f, top.Y), new SKPoint(top.X + tine * 2.4f, top.Y - 6));
            else stage.Line(steel, 2.6f, new SKPoint(top.X - 5, top.Y + 1), new SKPoint(top.X, top.Y - 2), new SKPoint(top.X + 5, top.Y));
        }
    });

    public static readonly Prop Copper = new(34, 18, 16, (stage, x, y) =>
    {
        foreach (var (dx, dy, radius, height) in (ReadOnlySpan<(float, float, float, float)>)[(-10, -3, 5.4f, 12), (2, -4, 6.4f, 9), (12, -1, 4, 14), (-4, 6, 4.4f, 8), (7, 6, 3.6f, 7)])
        {
            Solid.Vessel(stage, new SKColor(0xD4, 0x7E, 0x42).Vary(stage.Luck), x + dx, y + dy, 0, radius, height, 0.8f);
            SKPoint coals = stage.At(x + dx, y + dy, height);
            stage.Canvas.DrawOval(coals.X, coals.Y, radius * 0.7f, radius * 0.34f, stage.Fill(new SKColor(0xFF, 0x98, 0x3C)));
        }
    });

    public static readonly Prop Trinkets = new(32, 14, 12, (stage, x, y) =>
    {
        Block.Plain(stage, Palette.Plum, x - 15, x + 15, y - 6, y + 6, 0, 9);
        Block.Plain(stage, new SKColor(0xF4, 0xD2, 0xDC), x - 14, x + 14, y - 5, y + 5, 9, 10);
        for (int i = 0; i < 18; i++) Solid.Ball(stage, i % 2 == 0 ? Palette.Gold : Bright[i % 6], x - 12 + i % 6 * 4.8f, y - 3.4f + i / 6 * 3.4f, 10, 1.4f);
    });

    public static readonly Prop Oars = new(34, 8, 34, (stage, x, y) =>
    {
        stage.Line(Palette.Timber, 2.2f, stage.At(x - 16, y, 16), stage.At(x + 16, y, 16));
        for (int i = 0; i < 5; i++)
        {
            SKPoint foot = stage.At(x - 12 + i * 6, y + 3), top = stage.At(x - 12 + i * 6, y, 30);
            stage.Line(Palette.Plank, 1.8f, foot, top);
            stage.Line(Bright[i], 4.6f, top, new SKPoint(top.X, top.Y - 8));
        }
    });

    /// <summary>A hull on trestles, half planked.</summary>
    public static readonly Prop Hull = new(56, 22, 16, (stage, x, y) =>
    {
        foreach (float off in (ReadOnlySpan<float>)[-14, 14]) stage.Line(Palette.Timber, 3, stage.At(x + off, y - 9), stage.At(x + off, y, 8), stage.At(x + off, y + 9));
        stage.Canvas.Save();
        stage.Canvas.Translate(0, -7);
        Boats.Hull(stage, Palette.Plank, x, y, 27, 8, 7);
        stage.Canvas.Restore();
    });

    public static readonly Prop Shells = new(28, 18, 8, (stage, x, y) =>
    {
        for (int i = 0; i < 7; i++)
        {
            SKPoint at = stage.At(x - 10 + i % 4 * 7, y - 5 + i / 4 * 9);
            SKColor shell = i % 2 == 0 ? new(0xF8, 0xC8, 0xB4) : new(0xE6, 0xD4, 0xF0);
            for (int rib = -2; rib <= 2; rib++) stage.Line(shell.Lit(0.85f + rib % 2 * 0.15f), 2, at, new SKPoint(at.X + rib * 2, at.Y - 6 + MathF.Abs(rib)));
            if (i % 3 == 0) Solid.Ball(stage, SKColors.White, new SKPoint(at.X, at.Y - 1), 2);
        }
    });
}
