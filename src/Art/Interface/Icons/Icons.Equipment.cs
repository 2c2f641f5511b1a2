/*
 * Draws the hat, robe and ornament of an outfit as layered vector shapes on a picture of about 100
 * by 100 units, with x 50 as the middle. Piece turns an index into a motif that calls Headwear,
 * Robe or Jewel; these switch on the outfit's Hat, Cut or Ornament and hand some cases to private
 * helpers. Shapes are fixed in the code while most colours come from the outfit, so one shape can
 * serve several outfits. No state is kept between calls, but the order of strokes matters, since
 * later shapes cover earlier ones.
 */
namespace Lanting.Art;

/// <summary>Forty-five pieces: the shapes come from the cut of the clothes and what the hat stands for, the rest from fifteen rows of colours.</summary>
public static partial class Icons
{
    /// <summary>Piece 0..44: set by set, hat, robe, ornament.</summary>
    public static Motif Piece(int index)
    {
        // Three pieces in a row share an outfit, and the + 1 passes over entry 0 of the table.
        // Index 44 gives 44 / 3 + 1 = 15 and 44 % 3 = 2, the ornament of outfit 15. The lookup
        // runs here and not when the motif is drawn, so an index past the table fails at once.
        var outfit = Outfits.All[index / 3 + 1];
        return (index % 3) switch { 0 => a => Headwear(a, outfit), 1 => a => Robe(a, outfit), _ => a => Jewel(a, outfit) };
    }

    /// <summary>
    /// A cut without a case of its own falls to LongRobe, so a new cut shows up as a long robe
    /// until it gets a case.
    /// </summary>
    public static void Robe(Brush a, Outfit o)
    {
        switch (o.Cut)
        {
            case Cut.Work: Jacket(a, o); break;
            case Cut.Gown: Gown(a, o); break;
            case Cut.War: Armour(a, o); break;
            case Cut.Cloak: Cloak(a, o); break;
            default: LongRobe(a, o); break;
        }
    }

    /// <summary>
    /// One outline serves both as the painted shape and as the bound handed to Inside, so the
    /// pattern follows when the cut changes. The y is where the pattern has its origin; its x stays
    /// at the middle.
    /// </summary>
    static void Woven(Brush a, Outfit o, string form, float y)
    {
        using var cloth = Brush.Svg(form);
        a.Form(cloth, o.Main, 3.4f, 6);
        a.Inside(cloth, inside => Cloth(inside, o, 50, y, 1));
    }

    /// <summary>Short, with rolled sleeves, over wide trousers.</summary>
    static void Jacket(Brush a, Outfit o)
    {
        // Trousers and sleeves go first so that the jacket covers their upper ends: the trousers
        // start at y 62, the jacket reaches down past 73.
        a.Form("M31 62 H69 L75 95 H55 L50 76 L45 95 H25 Z", o.Under.Dim(.14f), 3.2f, 5);
        a.Line("M27 88 H45 M55 88 H73", o.Trim, 3);
        a.Form("M33 14 C20 18 10 30 5 50 L20 57 L31 40 Z", o.Main.Dim(.08f), 3.3f, 5);
        a.Form("M67 14 C80 18 90 30 95 50 L80 57 L69 40 Z", o.Main.Dim(.08f), 3.3f, 5);
        a.Form("M6 46 L22 53 L18 63 L2 55 Z M94 46 L78 53 L82 63 L98 55 Z", o.Under, 2.6f, 2);
        Woven(a, o, "M32 13 C40 19 60 19 68 13 L74 50 L76 73 C60 78 40 78 24 73 L26 50 Z", 66);
        a.Form("M35 12 L44 10 L53 32 L50 44 Z", o.Under, 2.2f, 2);
        // Painted after the other lapel, which it crosses, so the jacket looks wrapped over.
        // Swapping the two would turn the fold the other way.
        a.Form("M65 12 L56 10 L40 42 L47 47 Z", o.Trim, 2.4f, 2);
        a.Rope("M26 51 C40 56 60 56 74 51", o.Trim, 6);
        a.Rope("M58 54 L64 72", o.Trim, 4);
    }

    /// <summary>Tied high, wide as a bell, its sleeves down to the knees.</summary>
    static void Gown(Brush a, Outfit o)
    {
        a.Form("M36 14 C20 20 8 40 0 76 C7 86 20 84 25 74 L36 44 Z", o.Main.Dim(.08f), 3.3f, 5);
        a.Form("M64 14 C80 20 92 40 100 76 C93 86 80 84 75 74 L64 44 Z", o.Main.Dim(.08f), 3.3f, 5);
        a.Line("M2 75 C8 83 18 81 23 74 M98 75 C92 83 82 81 77 74", o.Trim, 4);
        Woven(a, o, "M37 42 H63 C70 62 82 80 89 93 C68 101 32 101 11 93 C18 80 30 62 37 42 Z", 78);
        a.Line("M15 90 C36 97 64 97 85 90", o.Trim, 4);
        // The bodice ends at y 46 and the skirt begins at 42, so they overlap. The sash painted
        // further down spans 41 to 51 and hides the join; moving one of the three can lay it open.
        a.Form("M34 12 C42 20 58 20 66 12 L64 46 H36 Z", o.Under.Mix(o.Main, .3f), 3, 4);
        a.Form("M37 11 L45 10 L54 30 L50 42 Z", o.Under, 2.2f, 2);
        a.Form("M63 11 L55 10 L42 38 L48 43 Z", o.Trim, 2.4f, 2);
        // The hanging ends start at y 48, beneath the sash that follows, and so seem to come out
        // from under it.
        a.Form("M47 48 L40 80 L46 76 L50 84 L54 76 L60 80 L53 48 Z", o.Trim, 2.6f, 3);
        a.Slab(33, 41, 34, 10, 3, o.Trim, 3, 3);
        a.Ball(50, 46, 5.5f, 5.5f, o.Gem, 2.6f, 3);
    }

    /// <summary>Plates on shoulders and chest over a coat of scales.</summary>
    static void Armour(Brush a, Outfit o)
    {
        a.Form("M28 24 L10 62 L24 69 L38 42 Z M72 24 L90 62 L76 69 L62 42 Z", o.Main.Dim(.18f), 3.2f, 5);
        Woven(a, o, "M28 50 H72 L84 90 L66 84 L50 96 L34 84 L16 90 Z", 72);
        a.Line("M20 86 L35 80 L50 91 L65 80 L80 86", o.Trim, 4);
        a.Form("M29 16 C40 24 60 24 71 16 L73 52 C60 58 40 58 27 52 Z", o.Trim, 3.4f, 6);
        a.Line("M32 30 C42 36 58 36 68 30 M30 42 C42 48 58 48 70 42", o.Trim.Dim(.35f), 2);
        a.Form("M36 13 C18 6 3 18 4 38 C15 45 29 39 37 27 Z M64 13 C82 6 97 18 96 38 C85 45 71 39 63 27 Z", o.Main.Bright(.1f), 3.3f, 6);
        a.Line("M8 34 C17 38 27 34 33 25 M92 34 C83 38 73 34 67 25", o.Trim.Bright(.15f), 3);
        a.Ball(50, 36, 9.5f, 9.5f, o.Gem, 3, 4);
        // The belt spans y 50 to 59 and covers the lower edge of the breastplate, whose curve
        // sinks to about 56.5.
        a.Slab(24, 50, 52, 9, 3, Inks.Lacquer, 2.8f, 2);
        a.Slab(43, 48, 14, 13, 3, Inks.Gold, 2.6f, 3);
    }

    /// <summary>A cape with a collar of fur, open over the robe.</summary>
    static void Cloak(Brush a, Outfit o)
    {
        // The back of the cape goes under the robe and its front halves over it. At the hem the
        // halves end at x 32 and 68, which leaves a gap of 36 where the robe's pattern stays in
        // sight.
        a.Form("M36 14 C16 24 5 58 2 92 C24 99 76 99 98 92 C95 58 84 24 64 14 Z", o.Trim.Dim(.3f), 3.4f, 5);
        Woven(a, o, "M38 18 H62 L70 91 C58 96 42 96 30 91 Z", 76);
        a.Line("M32 87 C44 92 56 92 68 87", o.Under, 3.4f);
        a.Form("M38 14 C20 26 12 62 8 94 L32 96 C32 66 38 42 49 26 Z M62 14 C80 26 88 62 92 94 L68 96 C68 66 62 42 51 26 Z", o.Main.Mix(o.Trim, .35f), 3.3f, 6);
        a.Line("M31 92 C32 64 38 42 47 28 M69 92 C68 64 62 42 53 28", o.Trim.Bright(.2f), 3);
        a.Form("M26 22 C24 6 40 4 50 10 C60 4 76 6 74 22 C72 34 58 34 50 38 C42 34 28 34 26 22 Z", o.Under, 3.2f, 5);
        a.Ball(50, 35, 6.5f, 6.5f, o.Gem, 2.8f, 3);
    }

    /// <summary>
    /// Does without Woven because the robe is one shape from shoulder to hem, while the pattern may
    /// only fall on the skirt; outline and clip therefore differ.
    /// </summary>
    static void LongRobe(Brush a, Outfit o)
    {
        a.Form("M34 14 C22 18 12 28 3 54 L3 66 L27 71 L32 52 Z", o.Main.Dim(.08f), 3.3f, 5);
        a.Form("M66 14 C78 18 88 28 97 54 L97 66 L73 71 L68 52 Z", o.Main.Dim(.08f), 3.3f, 5);
        a.Form("M3 57 L29 63 L27 72 L2 66 Z M97 57 L71 63 L73 72 L98 66 Z", o.Trim, 2.6f, 2);
        a.Form("M33 13 C40 18 60 18 67 13 L74 52 L79 92 C60 97 40 97 21 92 L26 52 Z", o.Main, 3.4f, 6);
        // Repeats the robe's hem (79 92 round to 21 92), so a change to the hem above belongs here
        // too. The top edge at y 56 vanishes behind the belt, which spans 49 to 60.
        using (var skirt = Brush.Svg("M26 56 H74 L79 92 C60 97 40 97 21 92 Z"))
        {
            // Without this pair of Save and Restore the clip would stay in force and cut the
            // lapels and the belt down to the skirt.
            a.Canvas.Save();
            a.Canvas.ClipPath(skirt, SKClipOperation.Intersect, true);
            Cloth(a, o, 50, 76, 1);
            a.Canvas.Restore();
        }
        a.Fill("M45 62 L40 94 H60 L55 62 Z", o.Under.Veil(.9f));
        a.Form("M35 12 L44 10 L54 34 L50 50 Z", o.Under, 2.2f, 2);
        a.Form("M65 12 L56 10 L40 46 L47 52 Z", o.Trim, 2.4f, 2);
        a.Slab(25, 49, 50, 11, 3, o.Trim, 3, 3);
        a.Ball(50, 54.5f, 6.5f, 6.5f, o.Gem, 2.6f, 3);
        a.Line("M23 87 C40 92 60 92 77 87", o.Trim, 4);
    }

    /// <summary>Woven pattern around a point; the caller clips it to the cloth.</summary>
    public static void Cloth(Brush a, Outfit o, float x, float y, float scale) => a.At(x, y, scale, 0, c =>
    {
        SKColor thread = o.Trim.Mix(o.Under, .45f).Veil(.85f);
        // Coordinates count from the given point, because At moves the origin there. There is no
        // default, so a pattern without a case leaves the cloth plain.
        switch (o.Pattern)
        {
            case Pattern.Hem:
                c.Line("M-34 4 H34", thread, 3);
                break;
            case Pattern.Clouds:
                // The step of 2 skips 0, which gives a left curl and its mirror image: they start
                // at x -10 and 10 and swing out to -22 and 22.
                for (int i = -1; i <= 1; i += 2) c.Line($"M{i * 10} 4 C{i * 10} -6 {i * 22} -6 {i * 22} 2 C{i * 22} 8 {i * 15} 7 {i * 16} 2", thread, 2.6f);
                break;
            case Pattern.Flowers:
                // For i from 0 to 3 the places are (-19, -6), (18, -6), (-15, 8) and (22, 8),
                // which keeps the middle free.
                for (int i = 0; i < 4; i++) Blossom(c, i % 2 == 0 ? -19 + i * 2 : 16 + i * 2, i < 2 ? -6 : 8, 5.4f, o.Under, o.Trim);
                break;
            case Pattern.Scales:
                string scales = "";
                for (int row = 0; row < 5; row++)
                {
                    // Odd rows start half a scale further right, at -36 instead of -40.5, so their
                    // arcs sit between those of the row above. Nine arcs of 9 make 81 units, and
                    // what hangs over the cloth is left to the caller's clip.
                    scales += $"M{row % 2 * 4.5f - 40.5f} {row * 7 - 16} ";
                    for (int i = 0; i < 9; i++) scales += "q4.5 7 9 0 ";
                }
                c.Line(scales, thread, 1.9f);
                break;
            case Pattern.Feathers:
                for (int i = -3; i <= 3; i++) c.Fill($"M{i * 10} 18 C{i * 10 - 5} 8 {i * 10 - 3} 0 {i * 10} -5 C{i * 10 + 3} 0 {i * 10 + 5} 8 {i * 10} 18 Z", thread);
                break;
            case Pattern.Coins:
                for (int i = -1; i <= 1; i++)
                {
                    // Squaring i treats both sides alike: the middle coin has y -2, the outer ones
                    // 4. The square hole starts 2 left of and 2 above the same centre, so both
                    // formulas must change together.
                    using var coin = Brush.Oval(i * 22, i * i * 6 - 2, 6.5f, 6.5f);
                    c.Line(coin, thread, 1.8f);
                    c.Line($"M{i * 22 - 2} {i * i * 6 - 4} h4 v4 h-4 Z", thread, 1.3f);
                }
                break;
            case Pattern.Stars:
                for (int i = 0; i < 6; i++)
                {
                    // Even i falls on the left (x -24, -18, -12), odd i on the right (15, 21, 27),
                    // while y runs from -16 to 14 in steps of 6.
                    using var star = Brush.Star(i % 2 == 0 ? -24 + i * 3 : 12 + i * 3, i * 6 - 16, 4.6f, 1.6f, 4);
                    c.Fill(star, thread);
                }
                break;
        }
    });

    /// <summary>
    /// Petals of radius .5r sit .62r from the middle, so the flower reaches 1.12r: with r 25 it
    /// takes up 28 units on each side, more than r suggests.
    /// </summary>
    public static void Blossom(Brush a, float x, float y, float r, SKColor petal, SKColor heart)
    {
        for (int i = 0; i < 5; i++)
        {
            // Steps of .4 pi are 72 degrees. The start at minus pi / 2 points up, because y grows
            // downwards.
            double t = i * Math.PI * .4 - Math.PI / 2;
            a.Dot(x + r * .62f * (float)Math.Cos(t), y + r * .62f * (float)Math.Sin(t), r * .5f, petal);
        }
        // Comes last to close the gap that the petals leave, which reaches about .16r from the
        // centre.
        a.Dot(x, y, r * .3f, heart);
    }

    /// <summary>
    /// Straw, Cap and Scholar are whole hats; the others share the crown in Coronet. A new hat
    /// without a case here or a test there comes out as the bare crown.
    /// </summary>
    public static void Headwear(Brush a, Outfit o)
    {
        switch (o.Hat)
        {
            case Hat.Straw:
                a.Form("M50 16 C58 30 78 50 97 66 C84 80 16 80 3 66 C22 50 42 30 50 16 Z", SKColor.Parse("#E8C06A"), 3.5f, 7);
                a.Line("M50 22 L30 74 M50 22 L70 74 M50 22 V77 M50 22 L14 68 M50 22 L86 68", SKColor.Parse("#A97A33"), 2.4f);
                a.Line("M26 55 C40 61 60 61 74 55", o.Trim, 4);
                break;
            case Hat.Cap:
                a.Form("M18 66 C14 30 32 18 50 18 C68 18 86 30 82 66 Z", o.Main, 3.5f, 7);
                a.Form("M12 62 C36 54 64 54 88 62 V78 C64 70 36 70 12 78 Z", o.Trim, 3.4f, 4);
                a.Ball(50, 66, 6, 6, o.Gem, 2.6f, 3);
                a.Form("M80 60 C96 62 98 76 92 88 C86 80 82 76 80 72 Z", o.Main, 3, 3);
                break;
            case Hat.Scholar:
                a.Form("M26 58 C2 44 -6 54 2 62 C10 70 20 68 28 66 Z M74 58 C98 44 106 54 98 62 C90 70 80 68 72 66 Z", o.Main.Dim(.2f), 3.2f, 4);
                a.Form("M31 60 C27 26 36 14 50 14 C64 14 73 26 69 60 Z", o.Main.Dim(.1f), 3.4f, 6);
                a.Form("M20 68 C18 44 32 36 50 36 C68 36 82 44 80 68 Z", o.Main, 3.4f, 6);
                a.Form("M17 64 C40 57 60 57 83 64 V79 C60 73 40 73 17 79 Z", o.Trim, 3.4f, 4);
                a.Form("M50 40 L58 49 L50 58 L42 49 Z", o.Gem, 2.8f, 3);
                break;
            default:
                Coronet(a, o);
                break;
        }
    }

    /// <summary>
    /// Works from back to front: wings, rays and horns, then the crown and its gem, then blossoms
    /// and the brow band. The additions hang on separate ifs and not on a switch because they can
    /// combine: DragonLord gets both rays and horns.
    /// </summary>
    static void Coronet(Brush a, Outfit o)
    {
        SKColor metal = o.Trim.Bright(.1f);
        if (o.Hat is Hat.Winged or Hat.Feather or Hat.Phoenix)
            for (int s = -1; s <= 1; s += 2)
                a.At(50, 50, 1, 0, w =>
                {
                    // The origin is at 50, 50 here, so a scale of -1 mirrors the wing about the
                    // middle of the picture. The scale isn't undone, so what follows relies on At
                    // to put the canvas back. The callback must also run before the loop steps on,
                    // since s is one variable shared by both rounds.
                    w.Canvas.Scale(s, 1);
                    SKColor wing = o.Hat == Hat.Phoenix ? o.Main.Bright(.1f) : o.Main;
                    w.Form("M16 10 C34 6 48 -12 47 -36 C34 -34 18 -22 12 -2 Z", wing, 3.2f, 5);
                    w.Line("M20 4 C30 -4 38 -16 41 -28", o.Under, 2.6f);
                    if (o.Hat == Hat.Phoenix) w.Ball(42, -27, 4.5f, 6, Inks.Gold, 2.2f, 2);
                });
        if (o.Hat is Hat.Butterfly or Hat.Plumes or Hat.Waves) Sides(a, o);
        if (o.Hat is Hat.Sun or Hat.DragonLord)
        {
            using var rays = Brush.Star(50, 36, 37, 23, 14);
            a.Form(rays, o.Hat == Hat.Sun ? Inks.Gold : o.Gem, 3, 4);
        }
        if (o.Hat is Hat.Dragon or Hat.DragonLord)
        {
            a.Rope("M36 34 C28 22 30 10 18 6 M64 34 C72 22 70 10 82 6", Inks.Gold, 6);
            a.Rope("M28 20 L14 20 M72 20 L86 20", Inks.Gold, 4);
        }
        a.Form("M22 66 C20 48 30 42 34 30 C38 42 42 40 50 12 C58 40 62 42 66 30 C70 42 80 48 78 66 Z", metal, 3.5f, 6);
        a.Ball(50, 43, 9, 11, o.Gem, 3, 4);
        a.Dot(47, 38.5f, 2.6f, SKColors.White.Veil(.9f));
        if (o.Hat == Hat.Orchid)
        {
            // The darker blossom is larger and lies underneath: it reaches 32.5 units, the lighter
            // one 28, which leaves a rim of about 4.5. Together they cover the crown's gem.
            Blossom(a, 50, 32, 29, o.Main.Dim(.45f), o.Main);
            Blossom(a, 50, 32, 25, o.Gem.Bright(.35f), o.Trim);
        }
        if (o.Hat == Hat.Flower)
        {
            Blossom(a, 26, 50, 15, o.Main.Bright(.25f), Inks.Gold);
            Blossom(a, 74, 50, 15, o.Main.Bright(.25f), Inks.Gold);
        }
        // Follows the crown because it has to hide the crown's foot at y 66.
        a.Form("M15 64 C38 56 62 56 85 64 V79 C62 71 38 71 15 79 Z", o.Main, 3.4f, 4);
        a.Line("M20 72 C40 65 60 65 80 72", o.Under.Veil(.9f), 2.6f);
        a.Dot(33, 68.5f, 2.8f, o.Gem.Bright(.3f));
        a.Dot(67, 68.5f, 2.8f, o.Gem.Bright(.3f));
    }

    /// <summary>What rises beside a crown: wings with two lobes, plumes, or a breaking sea.</summary>
    static void Sides(Brush a, Outfit o)
    {
        for (int s = -1; s <= 1; s += 2)
            a.At(50, 50, 1, 0, w =>
            {
                w.Canvas.Scale(s, 1);
                // Coronet calls this for Butterfly, Plumes and Waves only, so the default stands
                // for Waves.
                switch (o.Hat)
                {
                    case Hat.Butterfly:
                        w.Form("M12 8 C22 -2 44 -4 46 8 C46 20 26 20 12 12 Z", o.Main.Bright(.15f), 3, 4);
                        w.Form("M10 4 C12 -20 34 -40 46 -30 C54 -18 34 -2 14 6 Z", o.Main, 3.2f, 5);
                        w.Ball(36, -20, 5, 5, o.Under, 2, 2);
                        break;
                    case Hat.Plumes:
                        // Three plumes fan out from one foot, turned by -4, 22 and 48 degrees,
                        // with the middle one in the main colour.
                        for (int i = 0; i < 3; i++)
                            w.At(12, 6, 1, i * 26 - 4, plume =>
                            {
                                plume.Form("M-3 0 C-12 -16 -8 -36 2 -44 C12 -34 10 -14 3 0 Z", i == 1 ? o.Main : o.Under, 2.8f, 4);
                                plume.Line("M0 -2 L1 -36", o.Trim, 2);
                            });
                        break;
                    default:
                        w.Form("M10 16 C14 -14 34 -26 46 -14 C54 -4 44 8 35 2 C42 -6 32 -10 27 -2 C22 6 26 14 24 18 Z", o.Main.Bright(.1f), 3.2f, 5);
                        w.Line("M17 10 C20 -8 32 -18 42 -11", o.Under, 2.6f);
                        break;
                }
            });
    }

    public static void Jewel(Brush a, Outfit o)
    {
        switch (o.Ornament)
        {
            case Ornament.Beads:
                for (int i = 0; i < 12; i++)
                {
                    // Twelve beads stand 30 degrees apart, starting at the top. Bead 6 lands at
                    // the bottom, (50, 75), and is the gold one; its edge at y 83.6 meets the
                    // tassel's line, which starts at 84.
                    double t = i * Math.PI / 6 - Math.PI / 2;
                    a.Ball(50 + 31 * (float)Math.Cos(t), 44 + 31 * (float)Math.Sin(t), 8.6f, 8.6f, i == 6 ? Inks.Gold : o.Gem, 2.8f, 4);
                }
                a.Line("M50 84 V90", Inks.Lacquer, 3);
                a.Form("M46 88 H54 L57 99 H43 Z", Inks.Lacquer, 2.4f, 2);
                break;
            case Ornament.Sceptre:
                a.Rope("M22 88 C44 76 40 50 62 38", o.Gem, 9);
                a.Form("M48 34 C38 20 52 8 62 16 C68 4 88 10 84 26 C98 30 92 50 78 46 C72 58 54 52 56 42 C52 42 50 38 48 34 Z", o.Gem, 3.4f, 6);
                a.Ball(69, 30, 7, 7, Inks.Lacquer, 2.6f, 3);
                a.Line("M22 88 C16 92 14 94 12 98", Inks.Lacquer, 4);
                break;
            case Ornament.Pearl:
                a.Glow(50, 46, 48, o.Gem.Veil(.9f));
                a.Form("M50 8 C42 22 20 30 22 50 C24 70 76 70 78 50 C80 30 58 22 50 8 Z", Inks.Gold, 3, 4);
                a.Ball(50, 48, 23, 23, o.Gem, 3.4f, 7);
                a.Dot(42, 39, 6, SKColors.White.Veil(.9f));
                a.Form("M20 76 C36 68 64 68 80 76 C70 92 30 92 20 76 Z", o.Main, 3.3f, 4);
                break;
            case Ornament.Gourd:
                a.Ball(50, 67, 27, 25, o.Gem, 3.5f, 8);
                a.Ball(50, 33, 17, 16, o.Gem, 3.5f, 6);
                // The two balls overlap between y 42 and 49. This patch in the same colour wipes
                // out the outlines at the waist, so they read as one body.
                a.Fill("M40 44 H60 V50 H40 Z", o.Gem);
                a.Slab(43, 8, 14, 12, 4, Inks.WoodLight, 3, 3);
                a.Rope("M34 49 C44 54 56 54 66 49", Inks.Lacquer, 4.5f);
                a.Dot(38, 60, 5, SKColors.White.Veil(.9f), 8);
                break;
            case Ornament.Bangle:
                // The hole is cut out of the shape, so the background shows through it. Its centre
                // lies 2 above that of the outer oval, which makes the band 14 thick at the top
                // and 18 at the bottom.
                using (var outer = Brush.Oval(50, 52, 38, 34))
                using (var inner = Brush.Oval(50, 50, 23, 18))
                using (var ring = outer.Op(inner, SKPathOp.Difference))
                    a.Form(ring, o.Gem, 3.5f, 7);
                a.Line("M19 48 C22 34 32 26 42 24", SKColors.White.Veil(.85f), 4);
                a.Slab(41, 69, 18, 18, 4, Inks.Gold, 3, 4);
                break;
            default: Ring(a, o); break;
        }
    }

    /// <summary>The poor wear a plain band; on the others sits what their crown is about.</summary>
    static void Ring(Brush a, Outfit o)
    {
        bool plain = o.Hat is Hat.Straw or Hat.Cap;
        SKColor metal = o.Hat switch { Hat.Straw => SKColor.Parse("#D5DCE2"), Hat.Cap => SKColor.Parse("#C9743E"), Hat.Waves => SKColor.Parse("#CFE0EA"), _ => o.Trim.Mix(Inks.Gold, .45f) };
        // A plain band may fill the picture; the others are smaller and sit lower. With y 63 and
        // radius 29 the band starts at y 34, which leaves room above for the setting.
        float y = plain ? 52 : 63, radius = plain ? 37 : 29, wide = o.Hat == Hat.Straw ? 9 : 11;
        // The inner circle lies 1 lower than the outer, so a band of 11 is 12 thick at the top and
        // 10 at the bottom.
        using (var outer = Brush.Oval(50, y, radius, radius))
        using (var inner = Brush.Oval(50, y + 1, radius - wide, radius - wide))
        using (var ring = outer.Op(inner, SKPathOp.Difference))
            a.Form(ring, metal, 3.5f, 5);
        switch (o.Hat)
        {
            case Hat.Straw:
                a.Line("M30 27 L34 33 M40 21 L42 28 M50 19 V26 M60 21 L58 28 M70 27 L66 33", metal.Dim(.45f), 2.6f);
                break;
            case Hat.Cap:
                a.Rope("M30 26 C40 6 48 36 58 18 C62 12 68 16 70 26", metal.Bright(.1f), 7);
                break;
            case Hat.Winged:
                a.Slab(33, 12, 34, 30, 5, Inks.Gold, 3.3f, 4);
                a.Slab(38, 17, 24, 20, 3, o.Gem, 2.6f, 5);
                a.Line("M42 21 H52", SKColors.White.Veil(.8f), 2.6f);
                break;
            case Hat.Phoenix:
                a.Form("M50 6 C60 20 68 28 62 38 C57 46 43 46 38 38 C32 28 40 20 50 6 Z", o.Gem, 3.4f, 6);
                a.Line("M44 26 C46 22 48 18 50 14", SKColors.White.Veil(.8f), 2.6f);
                a.Form("M34 40 C42 48 58 48 66 40 L60 50 H40 Z", Inks.Gold, 2.6f, 2);
                break;
            case Hat.Waves:
                a.Ball(50, 26, 17, 15, o.Gem, 3.4f, 6);
                a.Dot(44, 21, 4, SKColors.White.Veil(.85f));
                a.Rope("M31 36 q6 8 12 0 q7 8 14 0 q6 8 12 0", metal, 5);
                break;
            case Hat.Sun:
                using (var rays = Brush.Star(50, 27, 25, 16, 12)) a.Form(rays, Inks.Gold, 3, 4);
                a.Ball(50, 27, 11, 11, o.Gem, 2.8f, 4);
                break;
            case Hat.Orchid:
                a.Form("M30 38 C18 36 20 22 32 23 C34 10 54 8 58 19 C70 14 80 26 72 35 C66 42 40 42 30 38 Z", o.Gem, 3.4f, 6);
                a.Line("M38 29 C40 20 50 20 50 28 C50 33 44 32 45 28", SKColors.White.Veil(.85f), 2.6f);
                break;
            case Hat.Feather:
                using (var plate = Brush.Oval(50, 27, 23, 17)) a.Form(plate, Inks.Gold, 3.4f, 4);
                using (var enamel = Brush.Oval(50, 27, 17, 11.5f)) a.Form(enamel, o.Gem, 2.4f, 3);
                a.Line("M40 27 H60 M45 22 L50 27 L45 32 M55 22 L50 27 L55 32", Inks.Gold, 2.4f);
                break;
            // The flame serves the hats without a case here, Scholar, Dragon and Flower among
            // them.
            default:
                a.Form("M50 2 C52 14 66 16 66 32 C66 42 58 46 50 46 C42 46 34 42 34 32 C34 24 40 22 41 12 C46 14 49 10 50 2 Z", o.Gem, 3.4f, 6);
                a.Form("M50 22 C54 28 58 30 57 36 C56 42 44 42 43 36 C42 30 48 28 50 22 Z", Inks.Gold.Bright(.2f), 0, 2);
                break;
        }
    }
}
