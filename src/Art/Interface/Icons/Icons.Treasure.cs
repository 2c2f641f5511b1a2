namespace Lanting.Art;

/// <summary>Chests, balloons and the grounds behind precious things.</summary>
public static partial class Icons
{
    /// <summary>The better the chest, the finer its fittings: iron bands, silver, golden clouds, pearl and a crown. Colours as in the town.</summary>
    public static Motif Chest(Rarity rarity, bool open = false) => a =>
    {
        var (wood, metal, gem) = rarity switch
        {
            Rarity.Common => (SKColor.Parse("#B0713F"), SKColor.Parse("#8C8580"), Inks.Lacquer),
            Rarity.Rare => (SKColor.Parse("#4F7FA6"), SKColor.Parse("#CFDBE4"), SKColor.Parse("#5FB4E8")),
            Rarity.Epic => (SKColor.Parse("#B4362F"), Inks.Gold, Inks.Jade),
            _ => (SKColor.Parse("#1F8378"), SKColor.Parse("#F1ECDF"), SKColor.Parse("#F0668F")),
        };
        if (rarity >= Rarity.Epic) a.Glow(50, 50, 52, metal.Bright(.4f).Veil(.55f));
        if (open)
        {
            a.Form("M12 44 L16 12 Q50 2 84 12 L88 44 Z", wood.Dim(.4f), 3.4f, 5);
            a.Line("M17 15 Q50 5 83 15", metal, 4);
            a.Glow(50, 44, 44, Inks.GoldLight);
            a.Icon(Ingot, 18, 20, 36);
            a.Icon(Ingot, 46, 20, 36);
            a.Icon(Ingot, 30, 12, 40);
        }
        else
        {
            a.Form("M10 48 C8 24 22 14 50 14 C78 14 92 24 90 48 Z", wood.Bright(.12f), 3.6f, 7);
            a.Line("M16 36 C34 31 66 31 84 36 M24 24 C40 20 60 20 76 24", wood.Dim(.35f).Veil(.7f), 2);
            Band("M20 48 C18 28 22 20 28 17 L38 15 C32 20 30 32 31 48 Z M80 48 C82 28 78 20 72 17 L62 15 C68 20 70 32 69 48 Z");
        }
        a.Form("M9 46 H91 L87 88 Q50 94 13 88 Z", wood, 3.6f, 7);
        a.Line("M12 62 Q50 67 88 62 M13 76 Q50 81 87 76", wood.Dim(.35f).Veil(.7f), 2);
        Band("M19 46 H31 L33 90 H22 Z M81 46 H69 L67 90 H78 Z");
        a.Slab(6, 43, 88, 11, 4, metal, 3, 3.5f);
        foreach (float x in new[] { 14, 26, 74, 86 }) a.Dot(x, 48.5f, 2, metal.Dim(.4f));
        if (rarity >= Rarity.Epic)
        {
            a.Form("M8 88 L9 72 C15 74 18 78 17 83 C22 82 25 86 26 91 Z M92 88 L91 72 C85 74 82 78 83 83 C78 82 75 86 74 91 Z", metal, 2.4f, 3);
        }
        a.Form("M50 36 C58 36 64 41 64 48 C64 58 58 66 50 70 C42 66 36 58 36 48 C36 41 42 36 50 36 Z", metal.Bright(.1f), 3, 4);
        if (rarity == Rarity.Common) a.Fill("M50 46 C55 46 56 52 52 54 L53 61 H47 L48 54 C44 52 45 46 50 46 Z", Inks.WoodDark);
        else
        {
            a.Ball(50, 51, 7.5f, 8, gem, 2.4f, 3);
            a.Dot(47.5f, 48, 2, SKColors.White.Veil(.9f));
        }
        if (rarity >= Rarity.Legend && !open)
            a.Form("M32 16 L28 2 L40 9 L50 -2 L60 9 L72 2 L68 16 Q50 11 32 16 Z", Inks.Gold, 2.8f, 4);

        void Band(string shape) => a.Form(shape, metal, 2.4f, 3);
    };

    /// <summary>A wanderer's paper balloon with his gift in it.</summary>
    public static Motif Balloon(Motif inner, SKColor rim) => a =>
    {
        const string Bubble = "M50 4 C78 4 95 22 95 45 C95 66 76 82 56 87 L62 97 H38 L44 87 C24 82 5 66 5 45 C5 22 22 4 50 4 Z";
        a.Form(Bubble, rim, 3.4f, 5);
        a.Ball(50, 44.5f, 36, 32.5f, Inks.PaperLight, 0, 0);
        a.Fill("M20 36 C24 22 36 15 48 15 C36 20 28 28 26 40 Z", SKColors.White);
        a.Icon(inner, 21, 14, 60);
    };

    public static void Exclamation(Brush a)
    {
        a.Form("M42 10 H58 L55 62 H45 Z", Inks.Lacquer, 4, 4);
        a.Ball(50, 78, 9, 9, Inks.Lacquer, 4, 3);
    }

    public static void RedCross(Brush a)
    {
        a.Line("M24 24 L76 76 M76 24 L24 76", Inks.LacquerDark.Dim(.45f), 27);
        a.Line("M24 24 L76 76 M76 24 L24 76", SKColor.Parse("#E4402F"), 18);
        a.Line("M24 22 L46 44 M76 22 L56 42", SKColors.White.Veil(.45f), 4);
    }

    /// <summary>A shadow play runs behind its paper screen.</summary>
    /// <summary>A shadow play behind its paper screen, about to begin.</summary>
    public static void Video(Brush a)
    {
        a.Slab(14, 26, 72, 52, 3, SKColor.Parse("#FFE9AE"), 3, 3);
        a.Glow(50, 52, 30, SKColors.White.Veil(.8f));
        a.Form("M41 38 L66 52 L41 66 Z", Inks.Lacquer, 3, 4);
        a.Form("M8 22 H28 C28 44 22 62 10 76 Z M92 22 H72 C72 44 78 62 90 76 Z", Inks.Lacquer.Bright(.12f), 3, 4);
        a.Form("M4 24 C10 10 18 16 24 8 H76 C82 16 90 10 96 24 Z", Inks.Gold, 3.4f, 4);
        a.Slab(6, 76, 88, 14, 3, Inks.Wood, 3.4f, 4);
    }

    public static void Keys(Brush a)
    {
        a.Icon(SilverKey, -3, 14, 72);
        a.Icon(GoldKey, 25, 8, 76);
    }

    public static void GoldStar(Brush a) => Star(a, Inks.Gold);
    public static void EmptyStar(Brush a) => Star(a, SKColor.Parse("#7A5A4C"));

    static void Star(Brush a, SKColor colour)
    {
        using var star = Brush.Star(50, 53, 45, 21, 5);
        a.Form(star, colour, 6, 7);
    }

    /// <summary>Demolition called off.</summary>
    public static void KeepHouse(Brush a)
    {
        a.Icon(House, 2, 0, 84);
        a.Icon(Tick, 46, 46, 54);
    }

    /// <summary>An empty board between two full ones in the storehouse.</summary>
    public static void StoreSlot(Brush a)
    {
        a.Slab(12, 8, 76, 84, 3, SKColor.Parse("#F6DFB4"), 2.4f, 0);
        a.Ball(30, 24, 8, 8, Inks.Lacquer, 2.6f, 3);
        a.Slab(44, 15, 17, 17, 2, Inks.Jade, 2.6f, 3);
        a.Ball(73, 24, 7, 8, Inks.Gold, 2.6f, 3);
        a.Slab(22, 74, 24, 13, 2, Inks.WoodLight, 2.6f, 3);
        a.Slab(54, 70, 20, 17, 4, SKColor.Parse("#4E8FB0"), 2.6f, 3);
        foreach (float shelf in (ReadOnlySpan<float>)[32, 61, 87]) a.Slab(9, shelf, 82, 7, 2, Inks.Wood, 2.8f, 2);
        a.Slab(7, 5, 9, 91, 3, Inks.Wood, 3.2f, 3);
        a.Slab(84, 5, 9, 91, 3, Inks.Wood, 3.2f, 3);
        a.Icon(Plus, 37, 36, 26);
    }
}
