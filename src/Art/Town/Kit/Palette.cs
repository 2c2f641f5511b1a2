namespace Lanting.Art;

/// <summary>The colours of the town in full sun, and what shade and light make of them.</summary>
static class Palette
{
    public static readonly SKColor Plaster = new(0xFF, 0xF3, 0xDC);
    public static readonly SKColor Adobe = new(0xEB, 0xBE, 0x84);
    public static readonly SKColor Brick = new(0x9F, 0xAC, 0xB4);
    public static readonly SKColor Stone = new(0xC9, 0xC3, 0xB4);
    public static readonly SKColor StoneDark = new(0x93, 0x90, 0x8C);
    public static readonly SKColor Timber = new(0x8E, 0x4B, 0x2B);
    public static readonly SKColor TimberDark = new(0x5B, 0x30, 0x22);
    public static readonly SKColor Plank = new(0xC4, 0x88, 0x4F);
    public static readonly SKColor Bamboo = new(0xCF, 0xB8, 0x5E);
    public static readonly SKColor Vermilion = new(0xD2, 0x3B, 0x26);
    public static readonly SKColor Lantern = new(0xF2, 0x3E, 0x22);
    public static readonly SKColor Gold = new(0xFF, 0xC8, 0x3D);
    public static readonly SKColor Glow = new(0xFF, 0xD5, 0x7A);

    /// <summary>Paper before a lamp, and a room that is open to the street.</summary>
    public static readonly SKColor Window = new(0xFF, 0xDF, 0x99), Hearth = new(0xFF, 0xB4, 0x4A);
    public static readonly SKColor Lacquer = new(0x3A, 0x20, 0x1C);
    public static readonly SKColor Jade = new(0x35, 0x9C, 0x7C);
    public static readonly SKColor Indigo = new(0x2F, 0x5A, 0xA8);
    public static readonly SKColor Plum = new(0xA2, 0x3F, 0x74);
    public static readonly SKColor Paper = new(0xFF, 0xE9, 0xB8);
    public static readonly SKColor Porcelain = new(0xF4, 0xFA, 0xFF);
    public static readonly SKColor Clay = new(0xB4, 0x62, 0x3B);
    public static readonly SKColor Straw = new(0xE6, 0xBC, 0x5C);
    public static readonly SKColor Leaf = new(0x6D, 0xA8, 0x3C);
    public static readonly SKColor Pine = new(0x2F, 0x78, 0x55);
    public static readonly SKColor Snow = new(0xF8, 0xFB, 0xFF);
    public static readonly SKColor Outline = new(0x3B, 0x22, 0x25);

    public static readonly SKColor SlateRoof = new(0x55, 0x8B, 0xA8);
    public static readonly SKColor InkRoof = new(0x46, 0x65, 0xA2);
    public static readonly SKColor JadeRoof = new(0x35, 0x98, 0x82);
    public static readonly SKColor RustRoof = new(0xC8, 0x5F, 0x3C);
    public static readonly SKColor GoldRoof = new(0xE8, 0xA5, 0x2C);
    public static readonly SKColor PlumRoof = new(0x8A, 0x5A, 0x83);

    /// <summary>Whatever is painted in one of these colours shines at night.</summary>
    public static bool IsLamp(this SKColor colour) => colour.WithAlpha(255) is var full && (full == Glow || full == Window || full == Hearth);

    /// <summary>Light 1 keeps the colour, 0 is deep cool shade, above 1 leans to warm sun.</summary>
    public static SKColor Lit(this SKColor colour, float light)
    {
        if (light > 1) return colour.Towards(new SKColor(0xFF, 0xF6, 0xD0, colour.Alpha), Math.Min(0.6f, light - 1));
        float r = 0.42f + 0.58f * light, g = 0.41f + 0.59f * light, b = 0.58f + 0.42f * light;
        return new SKColor((byte)(colour.Red * r), (byte)(colour.Green * g), (byte)(colour.Blue * b), colour.Alpha);
    }

    public static SKColor Towards(this SKColor from, SKColor to, float share)
    {
        byte Mix(byte a, byte b) => (byte)Math.Clamp(a + (b - a) * share, 0, 255);
        return new SKColor(Mix(from.Red, to.Red), Mix(from.Green, to.Green), Mix(from.Blue, to.Blue), Mix(from.Alpha, to.Alpha));
    }

    public static SKColor Fade(this SKColor colour, float alpha) => colour.WithAlpha((byte)(255 * alpha));

    /// <summary>A touch lighter or darker: what keeps a hundred bricks from looking printed.</summary>
    public static SKColor Vary(this SKColor colour, Luck luck, float amount = 0.08f)
    {
        float k = luck.Between(-amount, amount);
        return k > 0 ? colour.Towards(SKColors.White.WithAlpha(colour.Alpha), k) : colour.Towards(Outline.WithAlpha(colour.Alpha), -k);
    }
}
