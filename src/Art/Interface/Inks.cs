namespace Lanting.Art;

/// <summary>The colours every part of the interface shares, and how they turn lighter, darker and thinner.</summary>
public static class Inks
{
    public static readonly SKColor Ink = SKColor.Parse("#3A231B");
    public static readonly SKColor InkSoft = SKColor.Parse("#7A5640");
    public static readonly SKColor Paper = SKColor.Parse("#F9EDD0");
    public static readonly SKColor PaperLight = SKColor.Parse("#FFF9E8");
    public static readonly SKColor PaperShade = SKColor.Parse("#EBD5A8");
    public static readonly SKColor PaperDeep = SKColor.Parse("#CDA871");
    public static readonly SKColor Wood = SKColor.Parse("#8A4A2B");
    public static readonly SKColor WoodLight = SKColor.Parse("#BC7442");
    public static readonly SKColor WoodDark = SKColor.Parse("#4E2418");
    public static readonly SKColor Lacquer = SKColor.Parse("#C23B2C");
    public static readonly SKColor LacquerLight = SKColor.Parse("#EE6F4E");
    public static readonly SKColor LacquerDark = SKColor.Parse("#7F1F1D");
    public static readonly SKColor Gold = SKColor.Parse("#F2B93F");
    public static readonly SKColor GoldLight = SKColor.Parse("#FFE9A3");
    public static readonly SKColor GoldDark = SKColor.Parse("#A9691C");
    public static readonly SKColor Jade = SKColor.Parse("#43A98A");
    public static readonly SKColor JadeLight = SKColor.Parse("#A6E6C6");
    public static readonly SKColor JadeDark = SKColor.Parse("#1E6656");
    public static readonly SKColor Water = SKColor.Parse("#4C9FC0");
    public static readonly SKColor Indigo = SKColor.Parse("#3B5488");
    public static readonly SKColor Plum = SKColor.Parse("#9359B5");
    public static readonly SKColor Blossom = SKColor.Parse("#F49C9C");
    public static readonly SKColor Leaf = SKColor.Parse("#7DB34C");
    public static readonly SKColor Silver = SKColor.Parse("#C9D3DC");
    public static readonly SKColor Stone = SKColor.Parse("#9C9388");

    /// <summary>Mixes a colour towards another one; 0 keeps it, 1 replaces it.</summary>
    public static SKColor Mix(this SKColor a, SKColor b, float t) => new(
        (byte)(a.Red + (b.Red - a.Red) * t), (byte)(a.Green + (b.Green - a.Green) * t),
        (byte)(a.Blue + (b.Blue - a.Blue) * t), (byte)(a.Alpha + (b.Alpha - a.Alpha) * t));

    // Lights turn warm and shades turn plum: grey mixes would make the paper look dirty.
    public static SKColor Bright(this SKColor c, float t) => c.Mix(new SKColor(255, 248, 222, c.Alpha), t);
    public static SKColor Dim(this SKColor c, float t) => c.Mix(new SKColor(66, 24, 40, c.Alpha), t);
    public static SKColor Veil(this SKColor c, float alpha) => c.WithAlpha((byte)(c.Alpha * alpha));
}
