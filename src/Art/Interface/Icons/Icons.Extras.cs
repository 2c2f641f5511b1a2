/*
 * Draws stand-alone signs for the interface, again in a picture of about 100 by 100 units and from
 * back to front. Some methods paint straight on to the brush they are given. Medal, Pack and Pass
 * take a number first and return a motif that paints when it is called, so their choice of colour
 * and detail is made anew at each drawing. In these three the last case also catches numbers
 * outside the range.
 */
namespace Lanting.Art;

/// <summary>Signs that single features need.</summary>
public static partial class Icons
{
    public static void Scissors(Brush a)
    {
        a.Form("M46 52 L82 8 C92 12 92 20 88 26 L54 60 Z", Inks.Silver, 3.4f, 4);
        a.Form("M54 52 L18 8 C8 12 8 20 12 26 L46 60 Z", Inks.Silver.Dim(.06f), 3.4f, 4);
        // The handles mirror each other about x 50, as 27 + 73 = 100. Cutting the inner oval out,
        // not painting over it, keeps the finger holes open.
        foreach (int x in new[] { 27, 73 })
        {
            using var outer = Brush.Oval(x, 76, 19, 18);
            using var inner = Brush.Oval(x, 76, 10, 9);
            using var ring = outer.Op(inner, SKPathOp.Difference);
            a.Form(ring, Inks.Lacquer, 3.4f, 4);
        }
        // The rivet comes last because it covers the place where the blades cross.
        a.Ball(50, 54, 5, 5, Inks.Gold, 2.4f, 2);
    }

    /// <summary>What is left of a brew that failed.</summary>
    public static void Smoke(Brush a)
    {
        SKColor grey = SKColor.Parse("#C9C2BC");
        // The column goes first so that the clouds hide its top; each cloud after that is lighter
        // than the one before.
        a.Form("M46 94 C30 84 40 74 50 68 C60 60 46 54 52 44 L62 48 C60 58 72 62 64 74 C58 82 56 88 60 94 Z", grey.Dim(.08f), 3.2f, 4);
        a.Ball(36, 34, 19, 17, grey, 3.4f, 5);
        a.Ball(66, 38, 21, 18, grey.Bright(.12f), 3.4f, 5);
        a.Ball(52, 20, 17, 14, grey.Bright(.25f), 3.2f, 4);
    }

    /// <summary>First, second and third place.</summary>
    public static Motif Medal(int place) => a =>
    {
        SKColor metal = place switch { 1 => Inks.Gold, 2 => Inks.Silver, _ => SKColor.Parse("#D98A52") };
        a.Form("M26 6 H46 L56 44 L38 50 Z", Inks.Lacquer, 3.3f, 3);
        a.Form("M74 6 H54 L44 44 L62 50 Z", Inks.LacquerLight, 3.3f, 3);
        using (var sun = Brush.Star(50, 64, 33, 28, 14)) a.Form(sun, metal, 3.6f, 6);
        a.Ball(50, 64, 21, 21, metal.Bright(.25f), 2.4f, 4);
        // Adding the place to '0' gives a digit only for 0 to 9: place 3 becomes '3'. A place
        // above 3 keeps the third metal but shows its own digit.
        using var number = Calligraphy.Character((char)('0' + place), 50 + 9, 64, 34);
        a.Fill(number, metal.Dim(.62f));
    };

    /// <summary>Shows newcomers where to press.</summary>
    public static void Hand(Brush a)
    {
        a.Form("M36 46 L26 14 C23 4 36 0 40 10 L50 38 C58 32 64 36 66 41 C72 37 78 40 80 46 C86 44 92 48 92 56 C94 74 88 88 74 94 C58 98 44 92 36 82 L14 62 C8 54 16 46 24 50 L38 58 Z", SKColor.Parse("#FFDFBE"), 3.6f, 6);
        a.Line("M51 40 L55 54 M66 43 L69 55 M80 48 L82 58", SKColor.Parse("#C98A62"), 2.6f);
        a.Form("M72 96 L96 80 L100 92 L82 104 Z", Inks.Lacquer, 3, 3);
    }

    public static void Compass(Brush a)
    {
        a.Ball(50, 50, 44, 44, Inks.Wood, 3.6f, 6);
        a.Ball(50, 50, 35, 35, Inks.Paper, 2.4f, 0);
        using (var star = Brush.Star(50, 50, 33, 8, 8)) a.Form(star, Inks.PaperDeep, 1.6f, 0);
        // Both halves of the needle share the base from x 43 to 57 at y 50, and the pin painted
        // last sits over that seam.
        a.Form("M50 18 L57 50 H43 Z", Inks.Lacquer, 2.2f, 2);
        a.Form("M50 82 L57 50 H43 Z", Inks.Ink, 2.2f, 2);
        a.Ball(50, 50, 5, 5, Inks.Gold, 2.2f, 2);
    }

    /// <summary>What a friend shows that he likes a town.</summary>
    public static void Thumb(Brush a)
    {
        a.Form("M32 46 C44 38 46 26 46 12 C48 4 62 4 63 18 C64 28 60 36 58 42 H84 C94 42 94 54 88 56 C94 60 92 68 86 70 C90 74 88 82 82 83 C84 90 80 94 72 94 H46 C40 94 36 90 32 88 Z", SKColor.Parse("#FFDFBE"), 3.6f, 6);
        // The cuff spans x 8 to 32 and so covers the straight edge where the hand begins; the gold
        // trim then covers the seam, from 28 to 36.
        a.Slab(8, 44, 24, 48, 5, Inks.Lacquer, 3.4f, 4);
        a.Slab(28, 42, 8, 52, 3, Inks.Gold, 2.6f, 2);
    }

    /// <summary>A gift pack, one to three ribbons rich.</summary>
    public static Motif Pack(int rank) => a =>
    {
        SKColor cloth = rank switch { 1 => SKColor.Parse("#5FB08A"), 2 => SKColor.Parse("#4A86C8"), _ => SKColor.Parse("#A35BC4") };
        a.Glow(50, 52, 52, Inks.GoldLight.Veil(.2f + rank * .2f));
        // The contents add up with the rank: a scroll for each, an ingot from 2, ink jade from 3.
        // They are painted before the bag, which hides their lower parts so that they seem to
        // stick out of it.
        if (rank > 1) a.Icon(Ingot, 2, 24, 44);
        if (rank > 2) a.Icon(InkJade, 56, 20, 44);
        a.Icon(Scroll, 30, 6, 42);
        a.Form("M14 52 C18 40 34 40 50 44 C66 40 82 40 86 52 C96 70 92 92 74 94 C58 97 42 97 26 94 C8 92 4 70 14 52 Z", cloth, 3.6f, 8);
        a.Form("M50 50 C34 58 18 46 26 34 C36 26 46 38 50 48 C54 38 64 26 74 34 C82 46 66 58 50 50 Z", Inks.Gold, 3.2f, 4);
        a.Form("M45 52 L34 74 L46 70 L50 58 L54 70 L66 74 L55 52 Z", Inks.Gold, 2.8f, 3);
        a.Ball(50, 49, 7, 7, Inks.Lacquer, 2.6f, 3);
        for (int i = 0; i < rank; i++)
        {
            // Taking off (rank - 1) / 2 keeps the row centred: one star stands at x 50, two at 42
            // and 58, three at 34, 50 and 66. The 2f matters, since whole-number division would
            // shift the pair.
            using var star = Brush.Star(50 + (i - (rank - 1) / 2f) * 16, 84, 7, 3.2f, 5);
            a.Form(star, Inks.GoldLight, 2, 1.5f);
        }
    };

    /// <summary>A pass for a week, a month or a year: rising sun, full moon, the ring of seasons.</summary>
    public static Motif Pass(int rank) => a =>
    {
        SKColor ground = rank switch { 1 => SKColor.Parse("#F0A24A"), 2 => SKColor.Parse("#4A5FA8"), _ => SKColor.Parse("#8E2F5E") };
        a.Slab(10, 18, 80, 64, 9, ground, 3.6f, 6);
        using (var rim = Frames.Notched(new SKRect(16, 24, 84, 76), 8)) a.Line(rim, Inks.GoldLight, 2.4f);
        if (rank == 1)
        {
            using var sun = Brush.Star(50, 53, 18, 11.5f, 14);
            a.Form(sun, Inks.GoldLight, 2.4f, 3);
            // Water in a darker ground colour goes over the lower part of the sun from y 56, which
            // makes it look half risen.
            a.Fill("M22 56 H78 V69 H22 Z", ground.Dim(.2f));
            a.Line("M24 60 q7 -5 14 0 q7 5 14 0 q7 -5 14 0 q5 4 9 0", Inks.PaperLight, 2.4f);
        }
        else if (rank == 2)
        {
            a.Ball(50, 50, 18, 18, SKColor.Parse("#FFF6CF"), 2.4f, 4);
            a.Fill("M30 62 q10 -8 20 -2 q12 -8 22 2 q-20 8 -42 0 Z", Inks.PaperLight.Veil(.85f));
            a.Dot(26, 36, 2, Inks.GoldLight);
            a.Dot(74, 34, 2.4f, Inks.GoldLight);
        }
        else
            for (int i = 0; i < 4; i++)
                a.At(50, 50, 1, i * 90, s =>
                {
                    // Each quarter turn gets its own colour. The callback reads i, which the whole
                    // loop shares, so it has to run before the next round.
                    SKColor season = i switch { 0 => Inks.Blossom, 1 => Inks.Leaf, 2 => SKColor.Parse("#E8803A"), _ => SKColor.Parse("#DCEBF6") };
                    s.Form("M0 -4 C-12 -8 -12 -20 0 -24 C12 -20 12 -8 0 -4 Z", season, 2.2f, 2.5f);
                });
    };
}
