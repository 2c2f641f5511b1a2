/*
 * Paints the fishing game: the water that fills a given rectangle, and the fish, countdown board,
 * reel and float in small fixed boxes. Nothing is kept between calls; even the scattered bubbles
 * come from a fixed seed, so repainting gives the same water. Fish differs from the rest in
 * returning a Motif for one frame, which draws only when it is invoked with a brush.
 */
namespace Lanting.Art;

/// <summary>The fishing game: its water, its bar and the signs that count down. They speak without words.</summary>
public static class Pond
{
    static SKColor C(string hex) => SKColor.Parse(hex);

    public static void Water(Brush brush, SKRect r)
    {
        using (var deep = Brush.Box(r.Left, r.Top, r.Width, r.Height)) brush.Wash(deep, C("#8EDCD2"), C("#4FB8C4"), C("#2A86A4"), C("#1D5F86"));
        // Slanting shafts of light: their tops are 70, 96 or 122 wide and their feet 90, and those
        // further right lean more, from 60 up to 120 units to the left.
        for (int i = 0; i < 6; i++)
            brush.Fill($"M{r.Left + r.Width * (.08f + i * .17f)} {r.Top} l{70 + i % 3 * 26} 0 l{-60 - i * 12} {r.Height} l{-90} 0 Z", SKColors.White.Veil(.07f));
        var random = new Random(6);
        for (int i = 0; i < 26; i++)
        {
            // Three draws per bubble, in this order; another draw between them would move the
            // bubbles that follow.
            float x = r.Left + random.NextSingle() * r.Width, y = r.Top + r.Height * (.3f + random.NextSingle() * .6f), s = 2 + random.NextSingle() * 6;
            using var bubble = Brush.Oval(x, y, s, s);
            brush.Line(bubble, SKColors.White.Veil(.45f), 1.4f);
        }
        for (int i = 0; i < 14; i++)
        {
            // Dividing by 13 puts the first of the 14 plants on the left border and the last on
            // the right. Heights vary by remainder: 50, 103, 96 and so on, below 110.
            float x = r.Left + r.Width * i / 13, h = 50 + i * 53 % 60;
            brush.Line($"M{x} {r.Bottom + 4} q{-16 + i % 3 * 12} {-h * .5f} {i % 2 * 10 - 5} {-h}", C("#1F7A5E").Veil(.75f), 8);
            brush.Line($"M{x + 14} {r.Bottom + 4} q{14 - i % 3 * 9} {-h * .4f} 4 {-h * .7f}", C("#39A06E").Veil(.75f), 6);
        }
        foreach (var (x, y, s, turn) in new[] { (.16f, .3f, .8f, 0), (.8f, .42f, 1f, 180), (.62f, .74f, .7f, 0), (.3f, .66f, .6f, 180) })
            brush.At(r.Left + r.Width * x, r.Top + r.Height * y, s, 0, f =>
            {
                // The 180 is only a flag: the shadow is mirrored, not turned, so it stays upright.
                // Its nose is at -40, so 0 swims left and 180 right.
                f.Canvas.Scale(turn == 0 ? 1 : -1, 1);
                f.Fill("M-40 0 C-22 -18 14 -18 30 -2 L48 -14 V14 L30 4 C14 18 -22 18 -40 0 Z", C("#12506E").Veil(.35f));
            });
    }

    /// <summary>A fish that flaps: frame 0 to 3, in a box of 100.</summary>
    public static Motif Fish(int frame) => a => a.At(50, 50, 1, frame switch { 0 => -10, 2 => 10, _ => 0 }, f =>
    {
        // Frames 1 and 3 lie level and slightly flattened between the tilts of -10 and 10, so
        // playing 0 to 3 in a loop swings evenly. The origin is already the middle of the box,
        // hence the icon at -50.
        f.Canvas.Scale(1, frame % 2 == 0 ? 1 : .94f);
        f.Icon(Icons.Fish, -50, -50, 100);
    });

    /// <summary>A board for the countdown, 240 by 130: a number, or none for a sign.</summary>
    public static void Board(Brush brush, char? number, Motif? sign = null)
    {
        brush.Form("M24 66 C40 18 96 8 138 18 C170 26 190 44 204 58 L232 34 C228 56 228 78 232 98 L204 76 C186 104 150 122 104 116 C62 112 34 94 24 66 Z", number == null ? Inks.Gold : Inks.Lacquer, 4, 9);
        brush.Dot(52, 58, 7, Inks.PaperLight);
        brush.Dot(51, 58, 4, Inks.Ink);
        brush.Line("M78 34 C90 54 90 80 78 98", Inks.Ink.Veil(.5f), 3);
        if (sign != null) brush.Icon(sign, 92, 26, 82);
        // A board without a number is finished here, gold and with its sign if one was given. A
        // sign passed along with a number would lie under the digit.
        if (number is not { } n) return;
        using var digit = Calligraphy.Character(n, 148, 66, 92);
        // Stroked before it is filled, so the wash hides the inner half of the dark line and the
        // digit keeps its full weight.
        brush.Line(digit, Inks.WoodDark, 9);
        brush.Wash(digit, C("#FFF6CF"), C("#FFE28A"), Inks.Gold);
    }

    /// <summary>The reel, pressed to strike.</summary>
    public static void Reel(Brush a)
    {
        a.Ball(50, 50, 40, 40, Inks.WoodLight, 4, 8);
        a.Ball(50, 50, 27, 27, Inks.Paper, 3, 4);
        // Three bars through the middle, 60 degrees apart, look like six spokes. The hub then
        // covers their crossing, and the knob the end of the crank.
        for (int i = 0; i < 3; i++) a.At(50, 50, 1, i * 60, s => s.Line("M-25 0 H25", Inks.PaperDeep, 3));
        a.Ball(50, 50, 9, 9, Inks.Gold, 3, 4);
        a.Rope("M50 50 L80 24", Inks.Lacquer, 7);
        a.Ball(82, 22, 9, 9, Inks.LacquerLight, 3, 3);
    }

    /// <summary>The float on its line, 44 by 104; its middle marks the place.</summary>
    public static void Float(Brush a)
    {
        // The line goes first so that the ball hides its middle and it seems to run through the
        // float.
        a.Rope("M22 4 V100", Inks.PaperLight, 4);
        a.Ball(22, 50, 14, 18, Inks.PaperLight, 3.2f, 5);
        // The cap starts at 32, the top of the ball (50 - 18), and its lower corners meet the
        // ball's sides at 47, so a change to the ball needs one here too.
        a.Form("M8.4 47 C9 36 15 32 22 32 C29 32 35 36 35.6 47 C28 51 16 51 8.4 47 Z", Inks.Lacquer, 3, 4);
        a.Ball(22, 28, 4.5f, 4.5f, Inks.Gold, 2.6f, 2);
        a.Dot(16, 42, 2.6f, SKColors.White.Veil(.8f), 2);
    }
}
