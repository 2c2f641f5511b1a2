namespace Lanting.Art;

/// <summary>Hair behind and before the face, caps and flowers.</summary>
public static partial class Portraits
{
    /// <summary>A mass of hair. Strands of the front run from the crown and carry a gloss; those behind fall straight.</summary>
    internal static void Lock(Brush a, string shape, SKColor hair, float line, float depth, bool crown)
    {
        using var path = Brush.Svg(shape);
        a.Form(path, hair, line, depth);
        if (!a.IsFine) return;
        a.Inside(path, h =>
        {
            var box = path.Bounds;
            int count = Math.Max(4, (int)(box.Width / 2.2f));
            for (int i = 0; i <= count; i++)
            {
                float t = i / (float)count, x = box.Left + box.Width * t, sway = MathF.Sin(i * 2.4f) * 1.2f;
                string strand = crown
                    ? $"M{50 + sway} 8 C{50 + (x - 50) * .75f} {9 + sway} {50 + (x - 50) * 1.04f} 22 {x} {box.Bottom}"
                    : $"M{x} {box.Top} C{x + sway * 2} {box.Top + box.Height * .3f} {x - sway * 2} {box.Top + box.Height * .65f} {x + (box.MidX - x) * .25f} {box.Bottom}";
                h.Line(strand, i % 3 == 1 ? hair.Bright(.32f).Veil(.5f) : hair.Dim(.6f).Veil(.42f), i % 3 == 1 ? .7f : .55f);
            }
            if (!crown || box.Width < 34) return;
            Shine(h, hair, 198, 262);
            Shine(h, hair, 284, 322);
        });
    }

    /// <summary>Light on a round head: a soft band, brightest in its middle.</summary>
    static void Shine(Brush a, SKColor hair, float from, float to)
    {
        for (int i = 0; i < 4; i++)
        {
            using var b = new SKPathBuilder();
            b.AddArc(new SKRect(29, 17.5f, 71, 59), from + i * 4, to - from - i * 8);
            using SKPath arc = b.Detach();
            a.Line(arc, hair.Bright(.6f).Veil(.2f), 6.4f - i * 1.6f);
        }
    }

    static void BackHair(Brush a, Person p)
    {
        SKColor h = p.HairColour.Dim(.08f);
        switch (p.Hair)
        {
            case Hair.Ponytail:
                Lock(a, "M54 12 C74 2 92 14 90 38 C89 52 94 60 88 72 C84 62 80 60 78 48 C76 34 70 24 56 24 Z", h, 2.4f, 4, false);
                break;
            case Hair.Long:
                Lock(a, "M24 40 C18 10 82 10 76 40 C78 66 84 84 80 106 C70 100 66 92 64 84 H36 C34 92 30 100 20 106 C16 84 22 66 24 40 Z", h, 2.5f, 4, false);
                break;
            case Hair.Updo:
                Lock(a, "M26 44 C24 62 30 74 38 78 H62 C70 74 76 62 74 44 Z", h, 2.4f, 3, false);
                break;
            case Hair.Bob:
                Lock(a, "M24 40 C20 10 80 10 76 40 C78 54 76 64 72 70 H28 C24 64 22 54 24 40 Z", h, 2.5f, 4, false);
                break;
            case Hair.Messy:
                Lock(a, "M22 44 L14 38 L23 32 L16 20 L28 22 L30 8 L42 14 L52 4 L58 14 L72 8 L73 22 L86 22 L78 33 L86 42 L77 46 L80 60 L66 64 H34 L20 60 Z", h, 2.5f, 4, false);
                break;
        }
    }

    static void FrontHair(Brush a, Person p)
    {
        SKColor h = p.HairColour;
        switch (p.Hair)
        {
            case Hair.Topknot or Hair.Ponytail:
                if (p.Hair == Hair.Topknot) a.Ball(50, 9, 9, 8, h, 2.4f, 3);
                Lock(a, "M25.500 48 C20 20 34 11 50 11 C66 11 80 20 74.500 48 C71 44 71 37 67 31 C60 35 52 33 47 27 C43 33 36 35 33 34 C30 38 30 44 25.500 48 Z", h, 2.3f, 4, true);
                a.Line("M36 17 C32 21 30 25 29 30 M52 14 C58 16 64 20 67 25", h.Bright(.4f).Veil(.6f), 1.6f);
                a.Line("M46 14 C42 19 40 25 39 31 M56 14 C61 20 65 25 68 31 M49 13 C48 18 47 22 47 26", h.Dim(.5f).Veil(.55f), 1);
                Lock(a, "M26 44 C23 54 24 61 28 66 C29 58 29 51 29 45 Z M74 44 C77 54 76 61 72 66 C71 58 71 51 71 45 Z", h, 1.8f, 1.5f, true);
                if (p.Hair == Hair.Topknot) a.Slab(42, 10, 16, 6, 2.5f, p.Trim, 2, 2);
                break;
            case Hair.TwinBuns:
                a.Ball(27, 17, 10.5f, 10, h, 2.5f, 4);
                a.Ball(73, 17, 10.5f, 10, h, 2.5f, 4);
                Lock(a, "M25 50 C19 20 34 11 50 11 C66 11 81 20 75 50 C71 45 71 39 69 34 C63 39 56 37 51 30 C47 37 38 39 31 34 C29 39 29 45 25 50 Z", h, 2.3f, 4, true);
                a.Line("M36 17 C32 21 30 25 29 30", h.Bright(.45f).Veil(.6f), 1.6f);
                a.Rope("M20 24 C25 28 31 27 35 23 M80 24 C75 28 69 27 65 23", p.Trim, 3, 1.6f);
                a.Form("M20 26 L14 40 L21 37 Z M80 26 L86 40 L79 37 Z", p.Trim, 1.7f, 1);
                break;
            case Hair.Updo:
                Lock(a, "M34 16 C24 2 44 -6 52 2 C64 -6 80 4 68 16 Z", h, 2.5f, 4, true);
                Lock(a, "M25 50 C18 20 34 10 50 10 C66 10 82 20 75 50 C72 44 72 38 67 32 C58 32 52 29 48 24 C44 30 36 33 32 35 C29 40 29 45 25 50 Z", h, 2.3f, 4, true);
                a.Line("M40 3 C46 0 52 2 54 6 M36 17 C32 21 30 25 29 30 M54 14 C60 16 66 21 68 26", h.Bright(.45f).Veil(.6f), 1.6f);
                a.Rope("M66 8 L82 2", Inks.Gold, 2.2f, 1.5f);
                a.Ball(83, 2, 3.4f, 3.4f, p.Trim.Bright(.2f), 1.6f, 1.5f);
                break;
            case Hair.Long or Hair.Bob:
                Lock(a, "M25 54 C18 18 34 10 50 10 C66 10 82 18 75 54 C72 48 72 42 70 37 C62 39 56 39 50 38 C44 39 38 39 30 37 C28 42 28 48 25 54 Z", h, 2.3f, 4, true);
                a.Line("M50 14 V35 M40 15 L37 35 M60 15 L63 35", h.Dim(.3f).Veil(.6f), 1.4f);
                a.Line("M32 22 C38 17 44 17 47 19", h.Bright(.6f).Veil(.7f), 2);
                break;
            case Hair.Messy:
                Lock(a, "M25 46 C20 18 36 11 50 11 C64 11 80 18 75 46 L70 35 L64 39 L60 30 L53 37 L47 28 L41 37 L35 31 L31 40 Z", h, 2.2f, 3, true);
                break;
            case Hair.Bald:
                Lock(a, "M27 36 C20 36 17 44 21 52 C25 54 28 50 28 46 Z M73 36 C80 36 83 44 79 52 C75 54 72 50 72 46 Z", h, 2, 2, true);
                a.Dot(41, 25, 6, SKColors.White.Veil(.55f), 2.6f);
                break;
            case Hair.Hidden:
                Lock(a, "M27 34 H73 V49 C71 46 70 42 69 38 H31 C30 42 29 46 27 49 Z", h, 1.6f, 0, true);
                break;
        }
    }

    static void Dress(Brush a, Person p)
    {
        SKColor c = p.Cloth.Dim(.3f);
        switch (p.Headgear)
        {
            case Headgear.RoundCap:
                a.Form("M25 36 C22 4 78 4 75 36 C60 30 40 30 25 36 Z", C("#4A3440"), 2.5f, 5);
                a.Line("M50 14 V30 M38 15 C34 20 32 26 32 32 M62 15 C66 20 68 26 68 32", C("#2F2029"), 1.6f);
                if (a.IsFine) a.Line("M31 28 C32 20 36 15 42 12.500", C("#9A7A86").Veil(.6f), 1.8f);
                a.Form("M24 32 C40 26 60 26 76 32 V39 C60 33 40 33 24 39 Z", C("#37262F"), 2.2f, 2);
                a.Ball(50, 8, 5, 4.6f, Inks.Lacquer, 2, 2);
                a.Ball(50, 32, 4, 4, Inks.Jade, 1.8f, 2);
                break;
            case Headgear.RichCap:
                a.Form("M29 32 L33 4 H67 L71 32 Z", c, 2.5f, 5);
                if (a.IsFine) a.Line("M39 24 C37 18 43 16 44 20 C44 23 41 23 41 21 M61 24 C63 18 57 16 56 20 C56 23 59 23 59 21", p.Trim.Veil(.8f), 1.1f);
                a.Form("M34 5 L50 14 L66 5 L64 -1 H36 Z", p.Trim, 2, 2);
                a.Form("M23 31 C40 25 60 25 77 31 V40 C60 34 40 34 23 40 Z", p.Trim, 2.3f, 3);
                a.Form("M43 19 L50 12 L57 19 L50 27 Z", C("#3DBE8B"), 2, 2.5f);
                a.Form("M23 36 C14 40 14 54 18 62 L24 60 C23 52 25 44 27 40 Z M77 36 C86 40 86 54 82 62 L76 60 C77 52 75 44 73 40 Z", c, 2, 2);
                break;
            case Headgear.SageCap:
                a.Form("M27 34 L36 -4 H64 L73 34 Z", p.Trim, 2.5f, 5);
                a.Form("M24 32 C40 27 60 27 76 32 V39 C60 34 40 34 24 39 Z", Inks.Gold, 2.2f, 2);
                if (a.IsFine) a.Line("M32 25 L40 0 M68 25 L60 0 M33 28 C44 25.500 56 25.500 67 28", p.Trim.Bright(.45f).Veil(.7f), 1);
                a.Ball(50, 15, 9, 9, Inks.PaperLight, 2, 0);
                a.Fill("M50 6 C62 6 62 24 50 24 C45 24 45 15 50 15 C55 15 55 6 50 6 Z", Inks.Ink);
                a.Dot(50, 10.5f, 1.6f, Inks.Ink);
                a.Dot(50, 19.5f, 1.6f, Inks.PaperLight);
                break;
            case Headgear.Constable:
                a.Form("M28 32 C26 4 74 4 72 32 Z", C("#35394C"), 2.5f, 5);
                a.Form("M14 33 C36 24 64 24 86 33 C82 42 66 37 50 37 C34 37 18 42 14 33 Z", C("#2A2D3E"), 2.4f, 3);
                a.Form("M48 8 C60 -6 78 2 80 18 C72 14 66 14 60 16 Z", Inks.Lacquer, 2, 3);
                a.Form("M50 14 L58 20 L50 30 L42 20 Z", Inks.Gold, 2, 2.5f);
                break;
            case Headgear.Felt:
                a.Form("M26 34 C28 14 36 2 56 0 C70 -2 76 6 70 12 C74 18 75 28 74 34 Z", c.Bright(.15f), 2.5f, 5);
                if (a.IsFine)
                {
                    a.Line("M34 30 C35 18 42 8 54 4 M46 29 C47 18 52 9 62 5 M58 29 C60 20 64 12 70 9 M68 30 C70 24 71 19 71 15", c.Dim(.4f).Veil(.5f), 1.2f);
                    a.Form("M56 14 l11 -3 l2 9 l-11 3 Z", c.Bright(.3f), 1.2f, 1);
                    Stitches(a, "M57.500 15.500 l8 -2.200 l1.500 6.200 l-8 2.200 Z", Inks.GoldLight);
                }
                a.Form("M23 31 C40 26 60 26 77 31 V41 C60 35 40 35 23 41 Z", C("#C9B48C"), 2.3f, 3);
                if (a.IsFine) for (int i = 0; i < 17; i++) a.Line($"M{25 + i * 3.1f} {32.5f - 3.2f * MathF.Sin(i / 16f * MathF.PI)} q1.4 3 -.4 6", C("#8E7750").Veil(.45f), .9f);
                a.Form("M23 38 C18 46 19 56 24 60 C28 56 28 46 28 40 Z M77 38 C82 46 81 56 76 60 C72 56 72 46 72 40 Z", C("#C9B48C"), 2, 2);
                break;
            case Headgear.Horns:
                a.Form("M30 22 C18 18 14 6 20 -6 C24 6 32 8 40 14 Z M70 22 C82 18 86 6 80 -6 C76 6 68 8 60 14 Z", Inks.Gold, 2.4f, 4);
                a.Line("M24 12 l7 -3 M76 12 l-7 -3", Inks.GoldDark, 1.8f);
                // The string that holds his horns on is the first clue.
                a.Line("M28 24 C26 44 30 62 42 71 M72 24 C74 44 70 62 58 71", C("#E9D9A8"), 1.3f);
                a.Form("M42 70 L36 66 L37 74 Z M58 70 L64 66 L63 74 Z", C("#E9D9A8"), 1.3f, 0);
                break;
            case Headgear.Hood:
                a.Form("M23 54 C14 14 34 6 50 6 C66 6 86 14 77 54 C74 50 74 42 71 37 C58 33 42 33 29 37 C26 42 26 50 23 54 Z", p.Cloth, 2.5f, 5);
                a.Form("M74 26 C86 24 94 30 96 40 C88 36 82 38 76 34 Z", p.Cloth, 2.2f, 2);
                break;
            case Headgear.Flowers:
                Icons.Blossom(a, 31, 15, 9.5f, Inks.Ink, Inks.Ink);
                Icons.Blossom(a, 31, 15, 8, C("#FF93A8"), Inks.GoldLight);
                Icons.Blossom(a, 41, 6, 6.4f, Inks.Ink, Inks.Ink);
                Icons.Blossom(a, 41, 6, 5.2f, C("#FFE1E6"), Inks.Gold);
                a.Line("M25 21 V32", Inks.Gold, 1.6f);
                a.Ball(25, 34, 2.2f, 2.6f, C("#E95D6E"), 1.2f, 1);
                break;
            case Headgear.Ribbon:
                a.Form("M50 12 C58 4 66 6 68 12 C66 18 58 18 50 14 Z M60 12 C70 14 78 22 78 30 C72 26 66 22 58 16 Z", p.Trim, 2, 2);
                a.Ball(58, 12, 4, 4, Inks.Gold, 1.8f, 2);
                break;
        }
    }
}
