namespace Lanting.Art;

/// <summary>Signs of the heads-up display and its menus.</summary>
public static partial class Icons
{
    public static void Smile(Brush a)
    {
        a.Glow(50, 50, 50, Inks.Gold.Veil(.5f));
        a.Ball(50, 50, 39, 39, SKColor.Parse("#FFCB45"), 3.5f, 8);
        a.Dot(27, 60, 7.5f, SKColor.Parse("#FF8F5E").Veil(.8f), 5);
        a.Dot(73, 60, 7.5f, SKColor.Parse("#FF8F5E").Veil(.8f), 5);
        a.Line("M27 47 C30 38 38 38 41 47 M59 47 C62 38 70 38 73 47", Inks.Ink, 5.5f);
        a.Form("M32 58 C38 62 62 62 68 58 C68 78 32 78 32 58 Z", SKColor.Parse("#A32B24"), 3, 0);
        a.Fill("M38 71 C44 66 56 66 62 71 C58 75 42 75 38 71 Z", SKColor.Parse("#FF8E78"));
    }

    public static void People(Brush a)
    {
        Head(a, 70, 40, .78f, SKColor.Parse("#4E8FB0"), false);
        Head(a, 39, 44, 1, Inks.Lacquer, true);
    }

    static void Head(Brush brush, float x, float y, float scale, SKColor cloth, bool bun) => brush.At(x, y, scale, 0, a =>
    {
        a.Form("M-31 47 C-31 20 -16 14 0 14 C16 14 31 20 31 47 Z", cloth, 3.6f, 6);
        a.Form("M-9 15 L0 32 L9 15 Z", Inks.PaperLight, 2.2f, 0);
        if (bun) a.Ball(0, -28, 10, 9, SKColor.Parse("#46302C"), 3.2f, 3);
        a.Ball(0, -4, 21, 21, SKColor.Parse("#FFDDB8"), 3.4f, 5);
        a.Form("M-22 -4 C-24 -32 24 -32 22 -4 C16 -8 14 -14 12 -17 C2 -10 -12 -10 -22 -4 Z", SKColor.Parse("#46302C"), 1, 3);
        a.Dot(-8, 1, 2.7f, Inks.Ink, 3.4f);
        a.Dot(8, 1, 2.7f, Inks.Ink, 3.4f);
        a.Line("M-4 8 C-2 11 2 11 4 8", SKColor.Parse("#B64A38"), 2.4f);
    });

    public static void Jobs(Brush a)
    {
        a.At(50, 52, 1, -40, h =>
        {
            h.Rope("M0 -18 V44", SKColor.Parse("#C98B4C"), 9);
            h.Slab(-26, -38, 52, 23, 6, SKColor.Parse("#A6B5C2"), 3.4f, 5);
            h.Slab(-8, -40, 16, 27, 3, SKColor.Parse("#7D8B99"), 2.4f, 3);
        });
        a.At(54, 56, 1, 42, s =>
        {
            s.Rope("M0 -4 V40", SKColor.Parse("#E0A75C"), 8);
            s.Form("M-14 -40 C-4 -44 4 -44 14 -40 L11 -4 H-11 Z", SKColor.Parse("#D6E0E8"), 3.4f, 5);
        });
    }

    /// <summary>A wall that had its day, and the hammer on its way back for more.</summary>
    public static void Demolish(Brush a)
    {
        a.Form("M8 90 V52 L20 48 L26 56 L38 44 L46 60 L60 58 L66 68 L80 66 L84 90 Z", SKColor.Parse("#C98A6A"), 3.4f, 5);
        a.Line("M10 66 H40 M9 78 H82 M24 54 V66 M38 66 V78 M20 78 V89 M54 66 V78 M50 78 V89 M68 78 V89", SKColor.Parse("#8A4F3A"), 3);
        a.Line("M52 56 L48 46 M62 54 L66 46 M42 40 L36 34", Inks.Gold, 4);
        a.At(64, 37, .8f, -38, h =>
        {
            h.Rope("M0 -12 V46", SKColor.Parse("#D39A58"), 10);
            h.Slab(-28, -36, 56, 26, 6, SKColor.Parse("#9DB0BF"), 4, 6);
        });
    }

    /// <summary>Houses seen through: what is in the way becomes glass.</summary>
    public static void Glass(Brush a)
    {
        a.At(64, 64, 1, -45, h => h.Rope("M0 4 V34", SKColor.Parse("#B9773F"), 13));
        a.Ball(42, 42, 34, 34, Inks.Gold, 3.5f, 6);
        a.Ball(42, 42, 25, 25, SKColor.Parse("#BFE9F2"), 3, 4);
        a.Icon(House, 23, 22, 38);
        a.Line("M24 34 C27 26 32 23 38 21", SKColors.White.Veil(.85f), 4.5f);
    }

    public static void Build(Brush a)
    {
        a.Icon(House, 0, 6, 86);
        a.At(74, 62, .72f, 32, h =>
        {
            h.Rope("M0 -14 V42", SKColor.Parse("#D39A58"), 9);
            h.Slab(-25, -38, 50, 25, 6, SKColor.Parse("#9DB0BF"), 4, 6);
        });
    }

    /// <summary>A paved way over a meadow, off to somewhere else.</summary>
    public static void Road(Brush a)
    {
        a.Form("M4 56 C16 34 84 30 96 54 C98 82 76 92 50 92 C22 92 2 82 4 56 Z", Inks.Leaf, 3.5f, 6);
        const string Way = "M26 90 C34 74 74 74 70 60 C66 50 36 54 40 40 C42 34 50 34 56 33 L62 36 C56 38 54 40 58 44 C66 48 92 50 88 66 C84 78 62 80 60 91 C48 93 36 92 26 90 Z";
        a.Form(Way, SKColor.Parse("#F0DDB8"), 3, 4);
        a.Line("M36 80 L60 84 M52 72 L74 76 M66 62 L88 62 M54 52 L72 48", SKColor.Parse("#B89A70"), 2.6f);
        a.Rope("M22 50 V20", Inks.Wood, 5);
        a.Form("M10 12 H36 L44 20 L36 28 H10 Z", Inks.WoodLight, 3, 4);
    }

    public static void Map(Brush a)
    {
        a.Form("M8 26 L34 16 L64 26 L92 16 V76 L64 86 L34 76 L8 86 Z", Inks.PaperLight, 3.5f, 5);
        a.Fill("M34 17 L64 27 V85 L34 75 Z", Inks.PaperDeep.Veil(.4f));
        a.Fill("M14 58 C22 48 32 56 40 50 C50 42 58 58 72 50 C80 46 88 50 88 50 V73 L64 82 L34 72 L14 79 Z", Inks.Water.Veil(.85f));
        a.Fill("M20 44 L29 30 L38 44 Z M46 48 L55 34 L62 48 Z", Inks.Jade);
        a.Line("M24 66 C34 58 42 70 52 62 C60 56 64 62 70 48", Inks.PaperLight, 3.2f);
        a.Form("M74 52 C62 38 62 20 74 18 C86 20 86 38 74 52 Z", Inks.Lacquer, 3, 4);
        a.Dot(74, 31, 4.6f, Inks.PaperLight);
    }

    public static void Scroll(Brush a)
    {
        a.Form("M20 20 H76 V84 H20 Z", Inks.PaperLight, 3.4f, 5);
        a.Line("M32 38 H64 M32 50 H64 M32 62 H52", Inks.InkSoft, 4.6f);
        a.Slab(10, 10, 78, 15, 7, Inks.Lacquer, 3.4f, 4);
        a.Slab(10, 77, 78, 15, 7, Inks.Lacquer, 3.4f, 4);
        a.Slab(4, 12, 9, 11, 3, Inks.Gold, 2.8f, 2);
        a.Slab(85, 12, 9, 11, 3, Inks.Gold, 2.8f, 2);
        a.Slab(4, 79, 9, 11, 3, Inks.Gold, 2.8f, 2);
        a.Slab(85, 79, 9, 11, 3, Inks.Gold, 2.8f, 2);
        a.Ball(68, 64, 13, 13, Inks.Jade, 3, 4);
        a.Line("M62 64 L67 69 L75 59", Inks.PaperLight, 4.4f);
    }

    public static void Crate(Brush a)
    {
        a.Form("M8 34 L50 16 L92 34 V72 L50 92 L8 72 Z", Inks.WoodLight, 3.5f, 5);
        a.Fill("M50 52 L92 34 V72 L50 92 Z", Inks.Wood.Veil(.85f));
        a.Fill("M8 34 L50 16 L92 34 L50 52 Z", SKColor.Parse("#E3A368"));
        a.Line("M50 52 V92 M8 34 L50 52 L92 34 M8 53 L50 72 L92 53", Inks.WoodDark, 3);
        a.Fill("M24 27 L66 45 V62 L74 58 V41 L32 23 Z", Inks.Lacquer);
        a.Fill("M66 45 V62 L74 58 V41 Z", Inks.LacquerDark);
        a.Ball(68, 52, 6.5f, 6.5f, Inks.Gold, 2.4f, 3);
    }

    public static void Friends(Brush a)
    {
        Head(a, 33, 42, .84f, SKColor.Parse("#5BA86F"), false);
        Head(a, 67, 46, .84f, SKColor.Parse("#E2864B"), true);
        a.Icon(Friendship, 36, 66, 30);
    }

    public static void Mail(Brush a)
    {
        a.Slab(8, 24, 84, 58, 6, Inks.PaperLight, 3.5f, 6);
        a.Line("M10 80 L38 54 M90 80 L62 54", Inks.PaperDeep, 3.4f);
        a.Form("M9 27 C20 22 80 22 91 27 L56 59 C52 62 48 62 44 59 Z", Inks.Paper.Dim(.04f), 3, 5);
        a.Ball(50, 59, 12.5f, 12.5f, Inks.Lacquer, 3, 4);
        a.Line("M45 59 L49 63 L56 55", Inks.PaperLight, 3.6f);
    }

    public static void Trophy(Brush a)
    {
        a.Rope("M26 28 C4 24 10 56 34 54 M74 28 C96 24 90 56 66 54", Inks.Gold, 5);
        a.Form("M24 14 H76 C78 44 70 62 50 64 C30 62 22 44 24 14 Z", Inks.Gold, 3.5f, 8);
        a.Form("M44 62 H56 L59 78 H41 Z", Inks.Gold.Dim(.1f), 3, 3);
        a.Slab(29, 77, 42, 14, 4, Inks.Lacquer, 3.4f, 4);
        using var star = Brush.Star(50, 37, 14, 6.2f, 5);
        a.Form(star, Inks.PaperLight, 2.2f, 2);
    }

    public static void Lottery(Brush a)
    {
        a.Rope("M50 12 V2", Inks.Gold, 4);
        a.Form("M18 48 C18 22 34 14 50 14 C66 14 82 22 82 48 C82 72 66 80 50 80 C34 80 18 72 18 48 Z", Inks.Lacquer, 3.5f, 9);
        a.Line("M36 17 C26 32 26 62 36 77 M64 17 C74 32 74 62 64 77", Inks.LacquerDark, 2.6f);
        a.Slab(32, 9, 36, 10, 4, Inks.Gold, 3, 3);
        a.Slab(32, 75, 36, 10, 4, Inks.Gold, 3, 3);
        a.Line("M42 87 V97 M50 87 V99 M58 87 V97", Inks.Gold, 3.4f);
        a.Ball(50, 48, 17, 18, Inks.GoldLight, 2.8f, 4);
        Blossom(a, 50, 48, 17, Inks.Lacquer, Inks.GoldLight);
    }

    public static void Fetter(Brush a)
    {
        const string Knot = "M50 20 L76 46 L50 72 L24 46 Z M36 20 L64 48 M64 20 L36 48 M36 72 L64 44 M64 72 L36 44";
        a.Rope("M50 20 C40 4 60 4 50 20", Inks.Lacquer, 4);
        a.Rope("M24 46 C6 34 6 58 24 46 M76 46 C94 34 94 58 76 46", Inks.Lacquer, 5);
        a.Rope(Knot, Inks.Lacquer, 6);
        a.Ball(50, 46, 8, 8, Inks.Jade, 2.8f, 3);
        a.Form("M45 74 H55 L60 97 H40 Z", Inks.Lacquer, 3, 3);
        a.Line("M44 79 H56", Inks.Gold, 4);
    }

    public static void Lotus(Brush a)
    {
        SKColor pink = SKColor.Parse("#F7A3B5");
        a.Glow(50, 44, 46, SKColor.Parse("#9CF2D6").Veil(.8f));
        a.Form("M50 82 C22 84 6 70 4 54 C20 50 38 58 50 82 Z M50 82 C78 84 94 70 96 54 C80 50 62 58 50 82 Z", pink.Dim(.08f), 3.2f, 5);
        a.Form("M50 84 C26 74 16 52 20 32 C38 38 50 56 50 84 Z M50 84 C74 74 84 52 80 32 C62 38 50 56 50 84 Z", pink, 3.2f, 5);
        a.Form("M50 86 C32 66 32 38 50 16 C68 38 68 66 50 86 Z", pink.Bright(.35f), 3.3f, 6);
        a.Ball(50, 55, 9, 9, Inks.Gold, 2.8f, 3);
        a.Fill("M16 88 C36 82 64 82 84 88 C64 95 36 95 16 88 Z", Inks.Jade);
    }

    public static void Gear(Brush a)
    {
        using var b = new SKPathBuilder();
        for (int i = 0; i < 8; i++)
        {
            using var tooth = Brush.Box(-10, -44, 20, 20, 5);
            tooth.Transform(SKMatrix.CreateRotationDegrees(i * 45));
            b.AddPath(tooth, 50, 50);
        }
        using var teeth = b.Detach();
        using var disc = Brush.Oval(50, 50, 33, 33);
        using var gear = teeth.Op(disc, SKPathOp.Union);
        a.Form(gear, Inks.WoodLight, 3.5f, 6);
        using (var ring = Brush.Oval(50, 50, 23, 23)) a.Line(ring, Inks.Gold, 3.4f);
        a.Ball(50, 50, 13, 13, Inks.Jade, 3, 4);
    }

    public static void Fishing(Brush a)
    {
        a.Icon(Rod, -4, -6, 84);
        a.Icon(Fish, 34, 42, 62);
    }

    public static void Lock(Brush a)
    {
        a.Rope("M32 46 V32 C32 10 68 10 68 32 V46", Inks.Silver, 8);
        a.Slab(18, 44, 64, 44, 9, Inks.Gold, 3.6f, 7);
        a.Fill("M50 57 C57 57 58 66 53 68 L55 78 H45 L47 68 C42 66 43 57 50 57 Z", Inks.WoodDark);
    }

    public static void Tick(Brush a)
    {
        a.Line("M20 52 L42 74 L82 28", Inks.JadeDark.Dim(.4f), 25);
        a.Line("M20 50 L42 72 L82 26", SKColor.Parse("#5CD08B"), 16);
        a.Line("M22 47 L42 66 L79 24", SKColors.White.Veil(.55f), 4);
    }

    public static void Plus(Brush a)
    {
        a.Ball(50, 50, 42, 42, Inks.Jade, 4, 7);
        a.Line("M50 29 V71 M29 50 H71", Inks.JadeDark.Dim(.3f), 17);
        a.Line("M50 29 V71 M29 50 H71", Inks.PaperLight, 11);
    }

    public static void Clock(Brush a)
    {
        a.Form("M22 14 H78 C78 36 62 42 58 50 C62 58 78 64 78 86 H22 C22 64 38 58 42 50 C38 42 22 36 22 14 Z", SKColor.Parse("#CDEFF2"), 3.4f, 5);
        a.Fill("M30 28 H70 C66 38 56 42 50 48 C44 42 34 38 30 28 Z M28 82 C32 68 44 68 50 58 C56 68 68 68 72 82 Z", SKColor.Parse("#F0B04A"));
        a.Slab(14, 6, 72, 13, 5, Inks.Wood, 3.4f, 4);
        a.Slab(14, 81, 72, 13, 5, Inks.Wood, 3.4f, 4);
    }

    public static void Gift(Brush a)
    {
        a.Slab(14, 42, 72, 48, 5, Inks.Lacquer, 3.5f, 7);
        a.Slab(8, 30, 84, 19, 5, Inks.Lacquer.Bright(.12f), 3.5f, 4);
        a.Slab(42, 30, 16, 60, 1, Inks.Gold, 2.4f, 3);
        a.Form("M50 30 C34 34 18 24 28 14 C38 6 48 18 50 30 C52 18 62 6 72 14 C82 24 66 34 50 30 Z", Inks.Gold, 3.2f, 4);
    }

    public static void Horn(Brush a)
    {
        a.Form("M12 40 L30 38 C52 36 70 26 82 12 C92 34 92 62 82 84 C70 70 52 62 30 60 L12 58 Z", Inks.Gold, 3.5f, 6);
        a.Form("M24 60 L38 62 L42 86 C38 90 32 90 29 86 Z", Inks.Lacquer, 3, 3);
        a.Ball(84, 48, 8, 34, Inks.GoldDark, 3, 4);
    }

    public static void Arrow(Brush a)
    {
        a.Form("M50 8 L88 50 H66 V90 H34 V50 H12 Z", SKColor.Parse("#63C96B"), 4, 8);
        a.Fill("M48 17 L24 44 L33 43 L50 24 Z", SKColors.White.Veil(.6f));
    }

    public static void Move(Brush a)
    {
        const string Cross = "M50 4 L68 26 H57 V43 H74 V32 L96 50 L74 68 V57 H57 V74 H68 L50 96 L32 74 H43 V57 H26 V68 L4 50 L26 32 V43 H43 V26 H32 Z";
        a.Form(Cross, Inks.Jade, 3.5f, 5);
    }

    public static void Flip(Brush a)
    {
        a.Form("M44 16 V84 L8 76 V24 Z", Inks.Gold, 3.5f, 5);
        a.Form("M56 16 V84 L92 76 V24 Z", Inks.PaperShade, 3.5f, 5);
        a.Line("M50 6 V18 M50 28 V40 M50 50 V62 M50 72 V94", Inks.Lacquer, 4);
    }
}
