namespace Lanting.Art;

/// <summary>What the player owns: readable at 20 pixels, a pleasure at 200.</summary>
public static partial class Icons
{
    public static void Ingot(Brush a)
    {
        a.Ball(50, 42, 25, 20, Inks.Gold.Bright(.25f), 3.5f, 5);
        a.Form("M7 39 C6 30 17 29 22 35 C30 46 40 50 50 50 C60 50 70 46 78 35 C83 29 94 30 93 39 C92 62 78 83 50 83 C22 83 8 62 7 39 Z", Inks.Gold, 3.5f, 8);
        a.Fill("M15 47 C20 63 32 72 48 74 C34 76 20 66 15 47 Z", SKColors.White.Veil(.55f));
        a.Fill("M33 38 C35 29 44 25 52 26 C44 29 39 33 38 41 Z", SKColors.White.Veil(.8f));
        a.Dot(76, 55, 3.5f, SKColors.White.Veil(.9f));
    }

    /// <summary>Ink-dark jade, cut as a cloud charm and set in gold.</summary>
    public static void InkJade(Brush a)
    {
        const string Charm = "M50 20 C57 7 78 8 83 22 C97 27 99 46 89 56 C88 76 69 92 50 93 C31 92 12 76 11 56 C1 46 3 27 17 22 C22 8 43 7 50 20 Z";
        a.Form(Charm, Inks.Gold, 3.5f, 4);
        a.At(50, 53, .8f, 0, c =>
        {
            c.Canvas.Translate(-50, -53);
            c.Form(Charm, SKColor.Parse("#187063"), 2.6f, 10);
            c.Fill("M22 64 C30 86 66 88 78 64 C80 84 60 91 50 91 C38 91 22 84 22 64 Z", SKColor.Parse("#7DF3C4").Veil(.8f));
            c.Line("M50 76 V52 C50 38 32 36 31 48 C31 56 41 57 41 50 M50 52 C50 38 68 36 69 48 C69 56 59 57 59 50", SKColor.Parse("#0B3F3B"), 9);
            c.Line("M50 76 V52 C50 38 32 36 31 48 C31 56 41 57 41 50 M50 52 C50 38 68 36 69 48 C69 56 59 57 59 50", SKColor.Parse("#B9FFE0"), 4);
            c.Fill("M13 44 C10 34 15 27 24 27 C28 18 36 17 42 21 C32 23 30 30 25 33 C19 34 15 38 13 44 Z", SKColors.White.Veil(.85f));
        });
    }

    public static void XpStar(Brush a)
    {
        a.Form("M50 6 C54 6 58 28 63 33 C69 37 92 37 94 42 C95 47 77 59 75 65 C73 72 81 90 77 93 C72 96 57 82 50 82 C43 82 28 96 23 93 C19 90 27 72 25 65 C23 59 5 47 6 42 C8 37 31 37 37 33 C42 28 46 6 50 6 Z", SKColor.Parse("#4BA6F0"), 3.5f, 7);
        a.Fill("M50 26 C53 38 56 43 71 46 C59 50 56 55 61 70 C52 61 48 61 39 70 C44 55 41 50 29 46 C44 43 47 38 50 26 Z", SKColor.Parse("#E4FAFF").Veil(.9f));
        a.Fill("M18 43 C26 41 34 40 39 36 C38 43 28 46 22 47 Z", SKColors.White.Veil(.75f));
    }

    /// <summary>Chests open to key stones: a worn lump of amber, and a cut ruby.</summary>
    public static void SilverKey(Brush a)
    {
        SKColor amber = SKColor.Parse("#F0A126");
        a.Form("M48 9 C69 5 90 23 92 48 C94 74 77 93 51 92 C24 93 6 76 8 51 C9 27 27 12 48 9 Z", amber, 3.5f, 8);
        a.Fill("M22 66 C34 84 66 86 80 64 C80 80 66 88 50 87 C36 87 26 79 22 66 Z", SKColor.Parse("#FFE38A").Veil(.75f));
        Keyhole(a, SKColor.Parse("#7A3A0C"), SKColor.Parse("#FFE9A8"));
        a.Fill("M18 46 C18 31 29 19 44 17 C36 23 28 30 26 41 C24 46 19 50 18 46 Z", SKColors.White.Veil(.85f));
    }

    public static void GoldKey(Brush a)
    {
        SKColor ruby = SKColor.Parse("#DB3048");
        a.Form("M29 9 H71 L94 36 L50 94 L6 36 Z", ruby, 3.5f, 8);
        a.Fill("M29 12 L38 34 H9 Z M71 12 L62 34 H91 Z", SKColor.Parse("#FF8E93").Veil(.75f));
        a.Fill("M38 34 L50 88 L12 38 Z", SKColor.Parse("#FF6B78").Veil(.45f));
        a.Line("M8 35 H92 M38 35 L50 90 L62 35 M29 11 L38 35 M71 11 L62 35", SKColor.Parse("#8E1530").Veil(.55f), 2.2f);
        Keyhole(a, SKColor.Parse("#64091F"), SKColor.Parse("#FFC9C4"));
        a.Fill("M33 14 H50 L44 22 H30 Z", SKColors.White.Veil(.85f));
    }

    static void Keyhole(Brush a, SKColor deep, SKColor rim)
    {
        const string Hole = "M50 31 C59 31 65 38 64 46 C63 51 60 54 57 56 L62 72 H38 L43 56 C40 54 37 51 36 46 C35 38 41 31 50 31 Z";
        a.Line(Hole, rim, 6);
        a.Fill(Hole, deep);
    }

    public static void Token(Brush a)
    {
        SKColor copper = SKColor.Parse("#E08A4A");
        a.Rope("M50 14 C38 -1 62 -1 50 14", Inks.Lacquer, 4);
        a.Ball(50, 53, 39, 39, copper, 3.5f, 7);
        using (var ring = Brush.Oval(50, 53, 30, 30)) a.Line(ring, copper.Dim(.35f), 2.6f);
        a.Form("M38 41 H62 V65 H38 Z", Inks.WoodDark, 3, 0);
        a.Line("M38 41 H62 V65 H38 Z", copper.Bright(.5f), 2.4f);
        a.Line("M50 27 V33 M50 73 V79 M24 53 H30 M70 53 H76", copper.Dim(.5f), 4.4f);
        a.Line("M20 42 C25 28 36 21 47 20", SKColors.White.Veil(.75f), 4);
    }

    /// <summary>Small change on a cord, out of the savings box.</summary>
    public static void CoinString(Brush a)
    {
        SKColor brass = SKColor.Parse("#DDBF6A");
        Coin(38, 40, brass.Dim(.14f));
        a.Rope("M38 40 C30 30 16 30 12 18 C10 8 22 2 28 10", Inks.Lacquer, 5.5f);
        Coin(59, 61, brass);
        a.Line("M35 60 C35 49 43 39 54 37", SKColors.White.Veil(.8f), 4);
        a.Rope("M59 61 C72 66 84 74 80 94 M72 68 C86 70 94 78 95 90", Inks.Lacquer, 5.5f);

        void Coin(float x, float y, SKColor colour)
        {
            a.Ball(x, y, 31, 31, colour, 3.8f, 7);
            using var rim = Brush.Oval(x, y, 24, 24);
            a.Line(rim, colour.Dim(.3f), 2.4f);
            a.Form($"M{x - 9} {y - 9} H{x + 9} V{y + 9} H{x - 9} Z", Inks.LacquerDark, 3, 0);
        }
    }

    /// <summary>In Lanting the heavy lifting is done by real cranes.</summary>
    public static void Crane(Brush a)
    {
        SKColor white = SKColor.Parse("#FFFDF6"), black = SKColor.Parse("#3B3A4A");
        a.Rope("M50 78 L46 94 M58 78 L60 94", SKColor.Parse("#D9683C"), 2.6f, 2);
        a.Form("M58 62 C74 52 88 56 96 48 C96 62 86 78 66 80 Z", black, 3, 3);
        a.Form("M36 56 C30 42 40 30 34 24 C30 18 22 20 20 26 L30 30 C32 38 20 46 26 62 C32 78 50 84 66 79 C80 74 84 62 78 54 C66 44 48 50 36 56 Z", white, 3.4f, 6);
        a.Form("M46 60 C52 48 70 46 84 52 C80 66 64 74 50 70 Z", white.Dim(.05f), 2.6f, 3);
        a.Line("M58 62 L72 58 M56 68 L66 66", SKColor.Parse("#B9B4BE"), 2.2f);
        a.Fill("M21 21 C24 13 35 13 37 22 C32 18 26 18 21 21 Z", Inks.Lacquer);
        a.Line("M20 25 L5 30", Inks.Ink, 7);
        a.Line("M20 25 L6 29.5", SKColor.Parse("#F2A33C"), 3.6f);
        a.Dot(27.5f, 24.5f, 2.3f, Inks.Ink);
        a.Line("M8 31 V44", Inks.Ink, 2.4f);
        a.Slab(-1 + 2, 44, 19, 14, 2.5f, SKColor.Parse("#E5834F"), 3, 3);
        a.Line("M10.500 44 V58", Inks.PaperLight, 2);
    }

    public static void Rod(Brush a)
    {
        a.Rope("M18 90 C34 62 56 34 86 12", SKColor.Parse("#D8A23F"), 5.5f);
        a.Line("M30 72 L36 77 M46 50 L52 55 M62 33 L67 38", SKColor.Parse("#8A5A1F"), 3);
        a.Rope("M16 94 L27 76", Inks.Lacquer, 8);
        a.Line("M86 12 C90 30 82 40 81 56", Inks.Ink, 2.2f);
        a.Ball(80, 63, 9.5f, 9.5f, Inks.Lacquer, 3, 4);
        a.Fill("M71 64 C73 74 87 74 89 64 Z", Inks.PaperLight);
        a.Line("M80 74 V84 C80 94 68 93 68 85", Inks.Ink, 5);
        a.Line("M80 74 V84 C80 94 68 93 68 85", Inks.Silver, 2.2f);
    }

    public static void Fish(Brush a)
    {
        SKColor red = SKColor.Parse("#F2683A");
        a.Form("M70 50 C82 40 88 28 97 28 C95 42 92 48 90 53 C94 60 96 70 92 80 C82 76 76 64 70 58 Z", red.Bright(.15f), 3.4f, 5);
        a.Form("M40 30 C46 14 62 16 68 26 C64 32 56 36 50 36 Z", red, 3, 4);
        a.Form("M4 54 C12 34 34 26 52 32 C66 36 74 46 78 53 C70 66 54 78 36 76 C20 75 8 66 4 54 Z", SKColor.Parse("#FFF3E2"), 3.5f, 7);
        a.Fill("M22 35 C34 28 48 30 54 34 C52 46 40 50 30 46 C24 44 21 40 22 35 Z M56 70 C50 60 58 50 68 44 C73 48 76 52 77 54 C72 62 64 68 56 70 Z", red);
        a.Line("M31 40 C37 48 37 60 31 69", Inks.Ink.Veil(.6f), 2.6f);
        a.Dot(18, 51, 5, Inks.Ink);
        a.Dot(16.5f, 49.3f, 1.8f, SKColors.White);
        a.Form("M40 72 C40 84 50 88 58 86 C56 78 52 74 48 70 Z", red.Bright(.2f), 2.8f, 3);
    }

    public static void House(Brush a)
    {
        a.Slab(22, 48, 56, 40, 3, SKColor.Parse("#FFF0D2"), 3.4f, 6);
        a.Form("M41 88 V64 C41 56 59 56 59 64 V88 Z", Inks.WoodDark.Mix(Inks.Lacquer, .4f), 2.4f, 3);
        a.Slab(27, 60, 9, 11, 2, SKColor.Parse("#FFC85A"), 2.2f, 2);
        a.Slab(64, 60, 9, 11, 2, SKColor.Parse("#FFC85A"), 2.2f, 2);
        a.Form("M50 14 C58 34 76 42 98 42 C95 52 88 55 82 54 H18 C12 55 5 52 2 42 C24 42 42 34 50 14 Z", SKColor.Parse("#3E8C8C"), 3.5f, 6);
        a.Line("M50 26 V52 M40 35 C38 42 34 48 30 52 M60 35 C62 42 66 48 70 52", SKColor.Parse("#235A60"), 2.8f);
        a.Ball(50, 13, 5.5f, 5.5f, Inks.Gold, 2.6f, 3);
    }

    public static void Friendship(Brush a)
    {
        a.Form("M50 90 C20 68 6 50 8 32 C10 12 38 8 50 30 C62 8 90 12 92 32 C94 50 80 68 50 90 Z", SKColor.Parse("#F7738A"), 3.5f, 8);
        a.Fill("M17 38 C17 26 26 20 35 22 C27 26 23 32 23 42 Z", SKColors.White.Veil(.85f));
        a.Line("M34 53 C34 41 50 41 50 53 C50 65 66 65 66 53 C66 41 50 41 50 53 C50 65 34 65 34 53 Z", SKColor.Parse("#9F2446"), 9);
        a.Line("M34 53 C34 41 50 41 50 53 C50 65 66 65 66 53 C66 41 50 41 50 53 C50 65 34 65 34 53 Z", Inks.GoldLight, 5);
    }

    public static void Material(Brush a)
    {
        a.Form("M50 62 C30 58 12 42 10 20 C32 20 50 36 52 58 Z", SKColor.Parse("#6CB046"), 3.3f, 5);
        a.Form("M50 62 C70 56 88 44 92 24 C70 22 52 36 48 56 Z", SKColor.Parse("#8CC653"), 3.3f, 5);
        a.Form("M50 64 C36 48 36 22 50 6 C64 22 64 48 50 64 Z", SKColor.Parse("#A9DB62"), 3.3f, 6);
        a.Line("M50 20 V58 M22 30 L46 58 M80 32 L54 58", SKColor.Parse("#3F7A34"), 2.4f);
        a.Form("M41 64 H59 L66 92 C56 96 44 96 34 92 Z", SKColor.Parse("#C58D4D"), 3.2f, 4);
        a.Slab(36, 60, 28, 11, 5, Inks.Lacquer, 3, 3);
        a.Ball(50, 66, 6, 6, Inks.Gold, 2.2f, 2);
    }

    public static void Equipment(Brush a) => Robe(a, Outfits.All[7]);

    public static void Card(Brush a)
    {
        a.At(44, 52, 1, -14, c => c.Slab(-26, -36, 52, 72, 7, Inks.Indigo, 3.4f, 5));
        a.At(57, 50, 1, 9, c =>
        {
            c.Slab(-27, -38, 54, 76, 7, Inks.Lacquer, 3.4f, 6);
            using var rim = Frames.Notched(new SKRect(-20, -31, 20, 31), 7);
            c.Line(rim, Inks.Gold, 3);
            c.Icon(House, -17, -20, 34);
        });
    }
}
