namespace Lanting.Art;

/// <summary>Signs that float above houses, walkers and fishing spots.</summary>
public static partial class Icons
{
    /// <summary>Paper drop with a coloured rim; it points at the thing it speaks of.</summary>
    public static void Pin(Brush a, SKColor rim, Motif inner)
    {
        const string Drop = "M50 97 C44 86 38 84 31 81 C15 75 6 61 6 44 C6 21 25 4 50 4 C75 4 94 21 94 44 C94 61 85 75 69 81 C62 84 56 86 50 97 Z";
        a.Form(Drop, rim, 3.4f, 6);
        a.Ball(50, 43, 34.5f, 32.5f, Inks.PaperLight, 0, 0);
        a.Icon(inner, 20, 13, 60);
    }

    public static void Spark(Brush a)
    {
        using var star = Brush.Star(50, 50, 46, 17, 4);
        a.Form(star, Inks.Gold, 4, 6);
        using var small = Brush.Star(80, 20, 18, 6, 4);
        a.Form(small, Inks.GoldLight, 3, 3);
    }

    public static void NoRoad(Brush a)
    {
        a.Icon(Road, 4, 2, 92);
        a.Line("M16 84 L84 16", Inks.PaperLight, 19);
        a.Line("M16 84 L84 16", Inks.Lacquer, 11);
    }

    public static void NoWorkers(Brush a)
    {
        a.Form("M14 92 C14 64 30 56 46 56 C62 56 78 64 78 92 Z", SKColor.Parse("#C9BFB0"), 4, 5);
        a.Ball(46, 34, 21, 21, SKColor.Parse("#E4DACA"), 4, 5);
        a.Line("M66 24 C66 8 92 8 90 26 C89 38 78 38 78 50 M78 64 V65", Inks.PaperLight, 19);
        a.Line("M66 24 C66 8 92 8 90 26 C89 38 78 38 78 50 M78 64 V65", Inks.Lacquer, 10);
    }

    public static void LevelShield(Brush a)
    {
        a.Form("M50 5 L90 20 C92 56 78 82 50 96 C22 82 8 56 10 20 Z", Inks.Gold, 3.6f, 6);
        a.Form("M50 17 L79 28 C80 55 70 73 50 84 C30 73 20 55 21 28 Z", SKColor.Parse("#3F7FC2"), 2.6f, 6);
        using var star = Brush.Star(50, 47, 20, 9, 5);
        a.Form(star, Inks.PaperLight, 2.6f, 3);
    }

    public static void LevelUp(Brush a)
    {
        a.Icon(LevelShield, 2, 4, 84);
        a.Icon(Arrow, 52, 44, 50);
    }

    public static void Coins(Brush a, bool full)
    {
        if (full)
        {
            a.Glow(50, 50, 50, Inks.GoldLight.Veil(.9f));
            a.Icon(Ingot, -2, 34, 60);
            a.Icon(Ingot, 42, 34, 60);
            a.Icon(Ingot, 18, 4, 64);
        }
        else a.Icon(Ingot, 10, 12, 80);
    }

    public static void SkyLantern(Brush a)
    {
        a.Glow(50, 46, 50, SKColor.Parse("#FFC860").Veil(.7f));
        a.Form("M24 66 C8 30 28 6 50 6 C72 6 92 30 76 66 Z", SKColor.Parse("#FF9A4A"), 3.4f, 8);
        a.Line("M40 9 C30 28 32 50 38 66 M60 9 C70 28 68 50 62 66", SKColor.Parse("#C9542A"), 2.4f);
        a.Slab(24, 62, 52, 9, 4, Inks.Lacquer, 3, 3);
        a.Line("M36 72 L42 82 M64 72 L58 82", Inks.Ink, 2.4f);
        a.Icon(Gift, 36, 76, 27);
    }

    public static void Banner(Brush a)
    {
        a.Form("M4 34 H30 V72 H4 L14 53 Z M96 34 H70 V72 H96 L86 53 Z", Inks.LacquerDark, 3.2f, 3);
        a.Form("M20 28 H80 V66 H20 Z", Inks.Lacquer, 3.4f, 5);
        a.Form("M50 48 C36 58 22 46 28 32 C36 22 46 34 50 46 C54 34 64 22 72 32 C78 46 64 58 50 48 Z", Inks.Gold, 3.2f, 4);
        a.Form("M44 52 L34 82 L46 76 L50 56 L54 76 L66 82 L56 52 Z", Inks.Gold, 3, 3);
        a.Ball(50, 46, 9, 9, Inks.GoldLight, 2.8f, 3);
    }

    /// <summary>What a trade has brought waits by the shop's door.</summary>
    public static void MultiTap(Brush a)
    {
        a.Icon(Crate, 6, 14, 84);
        a.Line("M26 14 L20 4 M50 10 V-1 M74 14 L80 4", Inks.Gold, 5);
    }

    public static void Exchange(Brush a)
    {
        a.Icon(Ingot, -2, 20, 56);
        a.Icon(InkJade, 48, 32, 52);
        a.Form("M26 18 C40 2 62 2 74 14 L80 6 L86 28 L64 26 L69 20 C58 12 44 12 34 22 Z", Inks.Jade, 3, 3);
        a.Form("M76 88 C62 102 40 102 28 90 L22 96 L16 76 L38 78 L33 84 C44 92 58 92 68 83 Z", Inks.Lacquer, 3, 3);
    }

    public static void Thief(Brush a)
    {
        a.Ball(50, 52, 39, 38, SKColor.Parse("#FFDDB8"), 4, 6);
        a.Form("M10 52 C8 8 92 8 90 52 C70 40 30 40 10 52 Z", SKColor.Parse("#4A4560"), 4, 6);
        a.Form("M10 48 C30 42 70 42 90 48 L88 64 C70 70 56 58 50 58 C44 58 30 70 12 64 Z", SKColor.Parse("#2F2B40"), 3, 2);
        a.Dot(32, 55, 6.5f, SKColors.White);
        a.Dot(68, 55, 6.5f, SKColors.White);
        a.Dot(35, 55, 3.4f, Inks.Ink);
        a.Dot(71, 55, 3.4f, Inks.Ink);
        a.Line("M40 77 C46 82 58 82 64 73", Inks.LacquerDark, 4.4f);
    }

    public static void Talk(Brush a)
    {
        a.Form("M50 10 C78 10 95 24 95 44 C95 64 78 76 54 77 C46 86 36 92 24 94 C30 88 32 82 31 74 C14 69 5 58 5 44 C5 24 22 10 50 10 Z", Inks.PaperLight, 4, 6);
        a.Dot(28, 44, 7, Inks.Lacquer);
        a.Dot(50, 44, 7, Inks.Gold.Dim(.1f));
        a.Dot(72, 44, 7, Inks.Jade);
    }
}
