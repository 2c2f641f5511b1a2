namespace Lanting.Art;

/// <summary>Townsfolk with fur and feathers, half-length like the others.</summary>
public static class Creatures
{
    static SKColor C(string hex) => SKColor.Parse(hex);

    public static void Cat(Brush a)
    {
        SKColor fur = C("#C9A27A"), stripe = C("#7A5640");
        a.Form("M18 124 C18 92 34 78 50 78 C66 78 82 92 82 124 Z", fur, 2.6f, 5);
        a.Form("M24 40 L24 10 L46 26 Z M76 40 L76 10 L54 26 Z", fur, 2.6f, 4);
        a.Fill("M28 32 L28 18 L39 27 Z M72 32 L72 18 L61 27 Z", C("#F7A9A0"));
        a.Ball(50, 48, 30, 27, fur, 2.6f, 5);
        a.Fill("M34 62 C40 50 60 50 66 62 C62 72 38 72 34 62 Z", Inks.PaperLight);
        a.Line("M50 22 V33 M42 23 L44 32 M58 23 L56 32 M22 50 h8 M22 56 l8 -1 M78 50 h-8 M78 56 l-8 -1", stripe, 2.6f);
        Faces.Paint(a, Mood.Smug, fur, stripe, 1.6f, false, true);
        a.Form("M46.500 54 H53.500 L50 58 Z", C("#E8786E"), 1.3f, 1);
        a.Line("M50 58 V61 C48 65 44 64 43 62 M50 61 C52 65 56 64 57 62 M28 60 L15 57 M28 64 L15 66 M72 60 L85 57 M72 64 L85 66", Inks.Ink, 1.5f);
        a.Form("M30 78 C42 84 58 84 70 78 L70 86 C58 92 42 92 30 86 Z", Inks.Lacquer, 2.2f, 2);
        a.Ball(50, 90, 6, 6, Inks.Gold, 2, 2.5f);
    }

    public static void Bird(Brush a)
    {
        SKColor white = C("#FFFDF6");
        a.Form("M14 124 C16 98 32 88 42 84 C38 66 34 56 34 42 L64 44 C64 58 60 70 60 82 C74 88 86 100 86 124 Z", white, 2.6f, 5);
        a.Form("M60 48 C62 62 58 72 58 82 L47 76 C46 64 50 56 52 48 Z", C("#4A4A5C"), 2, 2);
        a.Form("M30 46 L4 54 L29 57 Z", C("#F0A23A"), 2.5f, 3);
        a.Ball(46, 42, 20, 19, white, 2.6f, 4);
        a.Form("M30 32 C32 18 60 16 64 34 C54 28 40 28 30 32 Z", Inks.Lacquer, 2.2f, 3);
        a.Form("M24 28 C24 8 68 6 70 28 C74 30 74 35 68 35 C54 30 40 30 22 35 C18 33 20 29 24 28 Z", C("#E9B64C"), 2.5f, 4);
        a.Line("M47 11 V29", C("#A97A33"), 2.4f);
        a.Dot(39, 43, 3.6f, Inks.Ink, 4.6f);
        a.Dot(38, 41, 1.3f, SKColors.White);
        a.Line("M34 36 q4 -3 8 -1", Inks.Ink, 1.8f);
        a.Form("M28 92 C42 100 58 100 74 92 L76 100 C58 108 42 108 27 100 Z", Inks.Indigo, 2.2f, 2);
    }
}
