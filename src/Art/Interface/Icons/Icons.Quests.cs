namespace Lanting.Art;

/// <summary>Quest signs: one large picture and, where needed, a small one that makes it exact.</summary>
public static partial class Icons
{
    public static Motif With(Motif main, Motif small) => a =>
    {
        a.Icon(main, 0, 0, 86);
        a.Icon(small, 52, 50, 50);
    };

    /// <summary>A block of land; the second colour makes its detail.</summary>
    public static Motif Land(string colour, string detail) => a =>
    {
        SKColor top = SKColor.Parse(colour), mark = SKColor.Parse(detail);
        a.Form("M4 50 L50 74 V96 L4 70 Z", top.Dim(.3f), 3.3f, 0);
        a.Form("M96 50 L50 74 V96 L96 70 Z", top.Dim(.45f), 3.3f, 0);
        a.Form("M50 26 L96 50 L50 74 L4 50 Z", top, 3.3f, 4);
        a.Line("M26 50 q5 -5 10 0 M62 46 q5 -5 10 0 M42 62 q5 -5 10 0 M44 38 q4 -4 8 0", mark, 3);
    };

    public static Motif OnLand(string colour, string detail) => a =>
    {
        a.Icon(Land(colour, detail), 0, 8, 100);
        a.Icon(House, 24, 4, 52);
    };

    public static void Bolt(Brush a) => a.Form("M58 4 L18 56 H44 L36 96 L82 38 H54 Z", Inks.Gold, 4.4f, 7);

    public static void Bloom(Brush a)
    {
        a.Form("M50 96 C46 76 46 66 50 54 C54 66 54 76 50 96 Z", Inks.Leaf, 3, 2);
        a.At(50, 82, 1, -66, l => l.Form("M0 0 C-12 -10 -10 -28 0 -36 C10 -28 12 -10 0 0 Z", Inks.Leaf, 3, 3));
        Flower(a, 50, 38, 36, 6, Inks.Blossom, Inks.Gold, .5f);
    }
}
