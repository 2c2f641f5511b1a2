/*
 * Draws the materials by number: indexes 0 to 11 go to Herb, 12 to 26 to Pill. Herb has a drawing
 * for each kind and leans on Blades, Flower and Blossom for shapes that come back in other
 * colours. Pill instead takes colour and emblem from a table and changes only the vessel with the
 * kind. Both paint from back to front, and Pill also moves the canvas, which it has to put back
 * before it ends.
 */
namespace Lanting.Art;

/// <summary>Twenty-seven things that practice asks for: herbs of four tiers, then pills of five.</summary>
public static partial class Icons
{
    /// <summary>
    /// Pills count from 0 again, so index 20 is pill 8. The test runs when the motif is drawn, so
    /// an index above 26 fails only then, at the table of pills.
    /// </summary>
    public static Motif MaterialOf(int index) => a => { if (index < 12) Herb(a, index); else Pill(a, index - 12); };

    /// <summary>
    /// Five blades grow from one foot at (50, 86), each given as a turn in degrees and a length.
    /// The upright one of 74 comes last and so stands in front.
    /// </summary>
    static void Blades(Brush a, SKColor colour, SKColor tip)
    {
        foreach (var (turn, length) in new[] { (-46, 46), (44, 50), (-24, 62), (24, 60), (0, 74) })
            a.At(50, 86, 1, turn, b =>
            {
                b.Form($"M-8 0 C-9 {-length * .5f} -3 {-length * .8f} 0 {-length} C5 {-length * .8f} 9 {-length * .5f} 8 0 Z", colour, 3, 4);
                // The tip starts at .7 of the length and stops 2 short of the point. On the
                // longest blade it runs from 51.8 to 72, which leaves a thin edge of the blade's
                // own colour.
                b.Fill($"M-3 {-length * .7f} L0 {-length + 2} L4 {-length * .7f} Q0 {-length * .6f} -3 {-length * .7f} Z", tip);
            });
    }

    /// <summary>
    /// Draws one petal pointing up and turns it around the centre, so the number of petals is free.
    /// The narrow value places the control points, not the edge: the curve gets to three quarters
    /// of it. With r 36 and .38 a petal is about 10 wide to each side.
    /// </summary>
    static void Flower(Brush a, float x, float y, float r, int petals, SKColor petal, SKColor heart, float narrow = .42f)
    {
        for (int i = 0; i < petals; i++)
            a.At(x, y, 1, i * 360f / petals, p => p.Form($"M0 0 C{-r * narrow} {-r * .4f} {-r * narrow} {-r * .9f} 0 {-r} C{r * narrow} {-r * .9f} {r * narrow} {-r * .4f} 0 0 Z", petal, 2.8f, 3));
        // The heart comes last to cover the point where the petals meet.
        a.Ball(x, y, r * .25f, r * .25f, heart, 2.6f, 3);
    }

    static void Herb(Brush a, int kind)
    {
        SKColor stem = SKColor.Parse("#6FA94A");
        // The default draws kind 11; kinds 0 and 10 are the same tuft of blades in other colours.
        switch (kind)
        {
            case 0: Blades(a, SKColor.Parse("#4E8A5C"), SKColor.Parse("#28343F")); break;
            case 1:
                a.Rope("M30 92 C40 66 50 40 70 12", SKColor.Parse("#9A6A45"), 5);
                foreach (var (x, y, t) in new[] { (40, 68, -70), (46, 56, 60), (54, 42, -66), (60, 30, 64) })
                    a.At(x, y, 1, t, l => l.Form("M0 0 C-12 -8 -12 -24 0 -32 C12 -24 12 -8 0 0 Z", Inks.Leaf, 2.8f, 3));
                // A larger blossom in ink under the coloured one serves as its outline: they reach
                // about 15.7 and 12.9 units, which leaves a rim of 2.8.
                Blossom(a, 70, 14, 14, Inks.Ink, Inks.Ink);
                Blossom(a, 70, 14, 11.5f, Inks.Blossom, Inks.GoldLight);
                break;
            case 2:
                a.Rope("M50 94 V30", stem, 5);
                // Leaves go on in pairs from the lowest up, so higher pairs overlap lower ones.
                // The sign of s turns one leaf left and the other right by 62 degrees.
                foreach (int y in new[] { 78, 60, 42 })
                    for (int s = -1; s <= 1; s += 2)
                        a.At(50, y, 1, s * 62, l => l.Form("M0 0 C-6 -10 -16 -12 -12 -20 C-10 -26 -6 -34 0 -40 C6 -34 10 -26 12 -20 C16 -12 6 -10 0 0 Z", SKColor.Parse("#A9C79A"), 2.8f, 3));
                a.Form("M50 36 C38 26 42 12 50 4 C58 12 62 26 50 36 Z", SKColor.Parse("#C4DDB4"), 2.8f, 3);
                break;
            case 3:
                a.Form("M50 34 C66 34 70 46 64 58 C74 62 84 72 88 88 C76 84 70 78 64 74 C62 84 58 92 50 98 C44 90 40 82 38 74 C30 80 22 84 12 84 C18 72 26 64 36 58 C30 46 34 34 50 34 Z", SKColor.Parse("#6FC3AE"), 3.3f, 6);
                a.Line("M42 48 H52 M48 58 H60 M42 68 H50", SKColor.Parse("#2F7E70"), 2.4f);
                a.Rope("M50 36 V22", stem, 4);
                a.Form("M50 24 C34 24 26 14 24 4 C40 2 48 12 50 24 C52 12 60 2 76 4 C74 14 66 24 50 24 Z", Inks.Leaf, 3, 4);
                break;
            case 4:
                // The stalk begins at y 52, above the lower edge of the cap, so the cap painted
                // next hides its top.
                a.Form("M38 52 C42 68 38 82 32 92 H68 C62 82 58 68 62 52 Z", SKColor.Parse("#F4E6E2"), 3.3f, 5);
                a.Form("M6 54 C8 20 32 8 50 8 C68 8 92 20 94 54 C72 64 28 64 6 54 Z", SKColor.Parse("#A3559F"), 3.5f, 7);
                a.Ball(32, 36, 8, 7, SKColor.Parse("#F8C6E4"), 0, 2);
                a.Ball(60, 27, 10, 8, SKColor.Parse("#F8C6E4"), 0, 2);
                a.Ball(74, 46, 6, 5, SKColor.Parse("#F8C6E4"), 0, 2);
                break;
            case 5:
                a.Rope("M20 92 C52 88 74 70 62 50 C52 36 32 48 42 60 C56 74 86 50 76 16", SKColor.Parse("#B98B3A"), 5.5f);
                foreach (var (x, y, t) in new[] { (34, 88, -30), (66, 66, 80), (46, 44, -40), (80, 36, 70), (76, 18, -20) })
                    a.At(x, y, .9f, t, l => l.Form("M0 0 C-14 -4 -16 -20 0 -28 C16 -20 14 -4 0 0 Z", Inks.Gold, 3, 4));
                break;
            case 6:
                a.Glow(50, 40, 48, SKColor.Parse("#E3A6F5").Veil(.7f));
                a.Rope("M50 94 V48 M50 80 L30 62 M50 76 L70 60", stem, 4);
                foreach (var (x, y, s) in new[] { (50, 46, 1f), (26, 62, .72f), (74, 60, .72f) })
                    a.At(x, y, s, 0, h => h.Form("M0 4 C-26 -14 -24 -36 -10 -36 C-4 -36 0 -30 0 -26 C0 -30 4 -36 10 -36 C24 -36 26 -14 0 4 Z", SKColor.Parse("#C77BE0"), 3, 5));
                break;
            case 7:
                a.Form("M8 76 C24 66 76 66 92 76 C76 92 24 92 8 76 Z", Inks.Jade, 3.2f, 4);
                // Petals run from the outside in, with the middle one last and in front. The
                // second value brightens them towards the middle, from .05 to .4, which gives the
                // flower depth.
                foreach (var (t, c) in new[] { (-62, .05f), (62, .05f), (-32, .2f), (32, .2f), (0, .4f) })
                    a.At(50, 76, 1, t, p => p.Form("M0 0 C-16 -16 -14 -44 0 -60 C14 -44 16 -16 0 0 Z", SKColor.Parse("#5E8FE0").Bright(c), 3, 4));
                a.Ball(50, 66, 7, 7, Inks.Gold, 2.6f, 3);
                break;
            case 8:
                a.Rope("M50 96 C48 76 54 60 50 44", stem, 5);
                a.At(50, 76, 1, -64, l => l.Form("M0 0 C-10 -10 -8 -30 0 -38 C8 -30 10 -10 0 0 Z", Inks.Leaf, 2.8f, 3));
                a.Form("M50 50 C22 50 16 30 26 14 C30 24 36 26 38 28 C38 16 44 8 52 2 C54 12 60 18 62 28 C66 26 72 22 76 14 C86 32 76 50 50 50 Z", SKColor.Parse("#F27D3A"), 3.4f, 6);
                a.Fill("M50 46 C36 44 34 34 40 28 C44 34 48 30 51 20 C54 30 58 34 62 30 C66 38 60 46 50 46 Z", Inks.GoldLight);
                break;
            case 9:
                a.Glow(50, 40, 48, SKColor.Parse("#7FB6FF").Veil(.7f));
                a.Rope("M50 96 V46", stem, 5);
                a.At(50, 80, 1, 62, l => l.Form("M0 0 C-10 -10 -8 -28 0 -36 C8 -28 10 -10 0 0 Z", Inks.Leaf, 2.8f, 3));
                Flower(a, 50, 40, 36, 5, SKColor.Parse("#4F7FE8"), Inks.GoldLight, .38f);
                break;
            case 10: Blades(a, SKColor.Parse("#9EDFF2"), SKColors.White); break;
            default:
                a.Rope("M50 94 C46 76 56 66 50 50", SKColor.Parse("#EFE4CF"), 6);
                a.Ball(40, 94, 7, 6, SKColor.Parse("#EFE4CF"), 3, 2);
                a.Ball(58, 94, 7, 6, SKColor.Parse("#EFE4CF"), 3, 2);
                Flower(a, 50, 40, 36, 6, SKColor.Parse("#7C6A8E"), SKColor.Parse("#C7E87A"), .45f);
                break;
        }
    }

    /// <summary>
    /// One row for each pill, in the order of the index less 12, so moving a row changes which
    /// material it stands for. The emblems are drawn around the middle of the picture, near (50,
    /// 50); Pill shifts them where the vessel needs it.
    /// </summary>
    static readonly (string Colour, string Emblem)[] Pills =
    [
        ("#7DBE4E", "M50 66 C36 58 36 42 50 32 C64 42 64 58 50 66 Z"),
        ("#A9743F", "M46 66 V54 C34 56 34 42 42 42 C42 30 58 30 58 42 C66 42 66 56 54 54 V66 Z"),
        ("#4A9FE0", "M50 32 C58 44 62 50 62 56 C62 70 38 70 38 56 C38 50 42 44 50 32 Z"),
        ("#EE5B34", "M50 30 C64 42 66 56 58 66 C58 58 54 56 50 50 C46 56 42 58 42 66 C34 56 36 46 44 42 C48 40 50 36 50 30 Z"),
        ("#C99A52", "M32 64 L44 40 L52 52 L58 44 L69 64 Z"),
        ("#F2BE45", "M50 31 L66 49 L50 67 L34 49 Z"),
        ("#D93A3A", "M32 42 L46 48 L44 53 L31 47 Z M68 42 L54 48 L56 53 L69 47 Z M38 64 C42 56 58 56 62 64 Z"),
        ("#5FCBD0", "M34 44 C34 34 50 34 50 44 C50 54 66 54 66 44 L62 42 C62 48 54 48 54 42 C54 28 30 28 30 44 Z M34 60 C34 50 50 50 50 58 C50 68 66 66 66 58 L62 56 C62 62 54 62 54 56 C54 44 30 46 30 60 Z"),
        ("#F7D774", "M50 30 L54 42 L67 39 L58 49 L67 59 L54 56 L50 69 L46 56 L33 59 L42 49 L33 39 L46 42 Z"),
        ("#E0843A", "M54 30 L36 52 H48 L44 69 L64 46 H52 Z"),
        ("#7FD0A0", "M30 44 H56 C62 44 62 36 56 36 L55 32 C69 32 69 49 56 49 H30 Z M34 55 H62 C70 55 70 68 60 68 L60 64 C64 63 64 60 60 60 H34 Z"),
        ("#B8C6EE", "M38 68 V46 C38 30 62 30 62 46 V68 L56 63 L50 68 L44 63 Z"),
        ("#8E6BE0", "M56 32 C40 34 34 48 42 59 C48 67 60 67 66 60 C52 60 46 44 56 32 Z"),
        ("#5B4A6E", "M28 50 C38 36 62 36 72 50 C62 64 38 64 28 50 Z"),
        ("#2F5F9E", "M50 31 C62 31 62 49 50 49 C38 49 38 67 50 67 C28 67 28 31 50 31 Z"),
    ];

    // Higher tiers come in finer vessels: bare, in a ring of light, in porcelain.
    static void Pill(Brush a, int kind)
    {
        SKColor colour = SKColor.Parse(Pills[kind].Colour);
        // The fifteen kinds split into 0 to 5, 6 to 11 and 12 to 14. The limit of 12 comes back in
        // two tests below, which must change along with it.
        if (kind < 6)
        {
            a.Form("M10 74 C26 62 74 62 90 74 C78 94 22 94 10 74 Z", SKColor.Parse("#E9DCC0"), 3.3f, 5);
            a.Ball(50, 48, 33, 33, colour, 3.5f, 8);
        }
        else if (kind < 12)
        {
            a.Glow(50, 50, 52, colour.Bright(.25f));
            using var sun = Brush.Star(50, 50, 46, 37, 12, kind * 9);
            a.Form(sun, Inks.Gold, 3, 4);
            a.Ball(50, 50, 32, 32, colour, 3, 8);
        }
        else
        {
            a.Form("M38 20 H62 V32 C84 38 92 54 88 70 C84 88 70 94 50 94 C30 94 16 88 12 70 C8 54 16 38 38 32 Z", colour, 3.5f, 9);
            a.Slab(33, 6, 34, 17, 6, Inks.Lacquer, 3.3f, 4);
            a.Line("M34 33 C44 37 56 37 66 33", Inks.Gold, 4);
            // The belly of the jar lies lower than a bare pill, so the emblem moves down by 13.
            // This Save stays open beyond the block and is closed by the Restore that tests kind
            // again.
            a.Canvas.Save();
            a.Canvas.Translate(0, 13);
        }
        // The emblem is painted twice: dark in its place, then pale and shifted up and to the
        // left, so the dark one peeks out below and to the right like an engraved edge.
        a.Fill(Pills[kind].Emblem, Inks.Ink.Veil(.35f));
        a.Canvas.Save();
        a.Canvas.Translate(-1, -1.6f);
        a.Fill(Pills[kind].Emblem, SKColor.Parse("#FFF7DC"));
        a.Canvas.Restore();
        // Closes the jar's shift only where it was opened; for other kinds it would undo a state
        // that belongs to the caller.
        if (kind >= 12) a.Canvas.Restore();
        // Painted after the shift is gone, so the height of the gleam is given outright: 31 on a
        // pill, 46 on the jar.
        a.Dot(36, kind < 12 ? 31 : 46, 5, SKColors.White.Veil(.7f), 3.4f);
    }
}
