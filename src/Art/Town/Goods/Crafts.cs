namespace Lanting.Art;

/// <summary>The tools and half-finished work that tell a craft from afar.</summary>
static class Crafts
{
    static readonly SKColor[] Dyes =
        [new(0x2C, 0x63, 0xC4), new(0xE2, 0x3E, 0x35), new(0xF6, 0xB1, 0x2C), new(0x2F, 0xA3, 0x82), new(0xC0, 0x4A, 0x96), new(0x5F, 0xB6, 0xDD)];

    /// <summary>Long cloths drying on a frame, the loudest colours in town.</summary>
    public static readonly Prop DyeRack = new(62, 5, 46, (stage, x, y) => Hangings(stage, x, y, 62, 44, Dyes));
    public static readonly Prop PaperRack = new(40, 5, 30, (stage, x, y) => Hangings(stage, x, y, 40, 28, [new(0xFF, 0xFB, 0xEC), new(0xF6, 0xE8, 0xC6)]));

    public static readonly Prop Bolts = new(32, 14, 14, (stage, x, y) =>
    {
        Block.Plain(stage, Palette.Plank, x - 16, x + 16, y - 6, y + 6, 5, 7);
        for (int i = 0; i < 4; i++) stage.Line(Palette.TimberDark, 1.6f, stage.At(x + (i % 2 == 0 ? -15 : 15), y + (i < 2 ? -5 : 5), 5), stage.At(x + (i % 2 == 0 ? -15 : 15), y + (i < 2 ? -5 : 5)));
        for (int i = 0; i < 6; i++)
        {
            SKColor cloth = Dyes[(i + stage.Luck.Below(6)) % 6];
            float left = x - 13 + i * 5.2f;
            stage.Line(cloth.Lit(0.5f), 5, stage.At(left, y - 4, 10), stage.At(left, y + 5, 10));
            stage.Line(cloth, 4, stage.At(left - 0.4f, y - 4, 10.5f), stage.At(left - 0.4f, y + 5, 10.5f));
            SKPoint end = stage.At(left, y + 5, 10);
            stage.Canvas.DrawCircle(end, 1.6f, stage.Fill(cloth.Towards(SKColors.White, 0.5f)));
        }
    });

    public static readonly Prop Anvil = new(26, 16, 12, (stage, x, y) =>
    {
        var iron = new SKColor(0x55, 0x5C, 0x6A);
        Solid.Cylinder(stage, Palette.Timber, x - 6, y, 0, 4.5f, 6);
        Block.Plain(stage, iron, x - 11, x - 1, y - 2.5f, y + 2.5f, 6, 10);
        Block.Plain(stage, Palette.StoneDark, x + 3, x + 14, y - 6, y + 5, 0, 9);
        SKPoint fire = stage.At(x + 8.5f, y, 10);
        stage.Glow(fire, 13, new SKColor(0xFF, 0xA0, 0x30, 230));
        for (int i = 0; i < 7; i++) Solid.Ball(stage, new SKColor(0xFF, 0x8A, 0x1E), new SKPoint(fire.X + stage.Luck.Between(-5, 5), fire.Y + stage.Luck.Between(-2.4f, 2.4f)), 1.7f);
    });

    public static readonly Prop Logs = new(30, 18, 14, (stage, x, y) =>
    {
        for (int row = 0; row < 3; row++)
            for (int i = 0; i < 4 - row; i++)
            {
                float at = y - 6 + row * 2.4f + i * 4.8f, z = 2.5f + row * 4.4f;
                SKColor bark = new SKColor(0x9A, 0x66, 0x3E).Vary(stage.Luck);
                stage.Line(bark.Lit(0.5f), 5, stage.At(x - 14, at, z), stage.At(x + 13, at, z));
                stage.Line(bark, 3.4f, stage.At(x - 14, at, z + 0.8f), stage.At(x + 13, at, z + 0.8f));
                SKPoint end = stage.At(x + 14, at, z);
                stage.Canvas.DrawOval(end.X, end.Y, 2.1f, 2.6f, stage.Fill(new SKColor(0xF0, 0xCE, 0x92)));
                stage.Canvas.DrawOval(end.X, end.Y, 1, 1.3f, stage.Pen(bark, 0.5f));
            }
    });

    public static readonly Prop Planks = new(34, 16, 12, (stage, x, y) =>
    {
        for (int i = 0; i < 4; i++)
            Block.Plain(stage, Palette.Plank.Vary(stage.Luck, 0.15f), x - 16 + i % 2, x + 16 - i, y - 6, y + 5, i * 2.6f, i * 2.6f + 2.1f);
    });

    public static readonly Prop Millstone = new(24, 22, 10, (stage, x, y) =>
    {
        Solid.Cylinder(stage, Palette.Stone, x, y, 0, 11, 5);
        Solid.Cylinder(stage, Palette.StoneDark, x, y, 5, 7, 5);
        stage.Line(Palette.Timber, 2, stage.At(x, y, 11), stage.At(x + 15, y + 2, 11));
    });

    public static readonly Prop Weapons = new(30, 6, 28, (stage, x, y) =>
    {
        Block.Plain(stage, Palette.Vermilion, x - 15, x + 15, y - 1, y + 1, 12, 14);
        Block.Plain(stage, Palette.Vermilion, x - 15, x + 15, y - 1, y + 1, 3, 5);
        for (int i = 0; i < 5; i++)
        {
            float at = x - 12 + i * 6;
            stage.Line(Palette.Timber, 1.3f, stage.At(at, y + 2), stage.At(at, y, 26));
            SKPoint tip = stage.At(at, y, 27);
            stage.Polygon(new SKColor(0xE6, 0xEE, 0xF6), new(tip.X - 1.8f, tip.Y), new(tip.X, tip.Y - 7), new(tip.X + 1.8f, tip.Y));
            stage.Canvas.DrawCircle(tip.X, tip.Y + 1.5f, 1.9f, stage.Fill(Palette.Lantern));
        }
    });

    public static readonly Prop Drum = new(20, 14, 22, (stage, x, y) =>
    {
        for (int side = -1; side <= 1; side += 2) stage.Line(Palette.Timber, 2.2f, stage.At(x + side * 8, y + 4), stage.At(x, y - 3, 14));
        SKPoint middle = stage.At(x, y, 15);
        Solid.Ball(stage, Palette.Vermilion, new SKPoint(middle.X + 3, middle.Y - 1), 10);
        stage.Canvas.DrawOval(middle.X - 2, middle.Y, 8, 9.4f, stage.Fill(Palette.Paper));
        stage.Canvas.DrawOval(middle.X - 2, middle.Y, 8, 9.4f, stage.Pen(Palette.Gold, 1.5f));
        stage.Canvas.DrawOval(middle.X - 2, middle.Y, 2.6f, 3.2f, stage.Fill(Palette.Vermilion));
    });

    public static readonly Prop MeatRack = new(32, 6, 28, (stage, x, y) =>
    {
        Frame(stage, x, y, 32, 26);
        for (int i = 0; i < 5; i++)
        {
            SKPoint hook = stage.At(x - 12 + i * 6, y, 24);
            SKColor meat = stage.Luck.Pick(new SKColor(0xC6, 0x4B, 0x42), new SKColor(0xA2, 0x3B, 0x30), new SKColor(0xE2, 0x8D, 0x6A));
            stage.Canvas.DrawOval(hook.X, hook.Y + 6, 2.3f, 5.4f, stage.Fill(meat.Lit(0.6f)));
            stage.Canvas.DrawOval(hook.X - 0.6f, hook.Y + 5.4f, 1.5f, 4.4f, stage.Fill(meat.Towards(SKColors.White, 0.2f)));
        }
    });

    public static readonly Prop FishRack = new(32, 6, 28, (stage, x, y) =>
    {
        Frame(stage, x, y, 32, 24);
        for (int i = 0; i < 7; i++)
        {
            SKPoint hook = stage.At(x - 13 + i * 4.3f, y, 22);
            stage.Canvas.DrawOval(hook.X, hook.Y + 5, 1.6f, 4.2f, stage.Fill(new SKColor(0xB9, 0xCF, 0xDB).Vary(stage.Luck, 0.2f)));
            stage.Polygon(new SKColor(0x86, 0xA4, 0xB8), new(hook.X, hook.Y + 8.5f), new(hook.X - 1.7f, hook.Y + 11.5f), new(hook.X + 1.7f, hook.Y + 11.5f));
        }
    });

    static void Frame(Stage stage, float x, float y, float width, float height)
    {
        for (int i = -1; i <= 1; i += 2) stage.Line(Palette.Timber, 2, stage.At(x + i * width / 2, y), stage.At(x + i * width / 2, y, height));
        stage.Line(Palette.Timber.Towards(SKColors.White, 0.2f), 1.8f, stage.At(x - width / 2 - 2, y, height), stage.At(x + width / 2 + 2, y, height));
    }

    static void Hangings(Stage stage, float x, float y, float width, float height, SKColor[] colours)
    {
        Frame(stage, x, y, width, height);
        using Face face = stage.Cloth(x - width / 2, x + width / 2, y, 0, height);
        int count = (int)(width / 9.5f), shift = stage.Luck.Below(colours.Length);
        float step = width / count;
        for (int i = 0; i < count; i++)
        {
            SKColor cloth = colours[(i + shift) % colours.Length];
            float left = i * step + 1, drop = height * stage.Luck.Between(0.72f, 0.9f), w = step - 2;
            face.Rect(cloth, left, 0.5f, w, drop, 0.6f);
            face.Rect(cloth.Towards(SKColors.White, 0.35f), left + w * 0.15f, 0.5f, w * 0.2f, drop);
            face.Rect(cloth.Lit(0.45f), left + w * 0.68f, 0.5f, w * 0.3f, drop);
            face.Rect(cloth.Towards(SKColors.White, 0.55f), left, drop - 4, w, 1.2f);
        }
    }
}
