namespace Lanting.Art;

/// <summary>Quest signs: one large picture and, where needed, a small one that makes it exact.</summary>
public static partial class Icons
{
    public static Motif With(Motif main, Motif small) => a =>
    {
        a.Icon(main, 0, 0, 86);
        a.Icon(small, 52, 50, 50);
    };

    public static Motif On(Ground ground) => a =>
    {
        a.Icon(ground.Block, 0, 8, 100);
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
