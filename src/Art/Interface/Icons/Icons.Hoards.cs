/*
 * Piles copies of a given coin motif in and around a vessel that grows with the size. Coins
 * painted before the vessel look as if they lay inside it, coins painted after it lie on top or in
 * front, so the order within each case makes the picture. Sizes other than 1 to 3 get the fullest
 * chest.
 */
namespace Lanting.Art;

public static partial class Icons
{
    /// <summary>What money buys of a coin: a purse full, a bowl, a strongbox, a chest that won't close any more.</summary>
    public static Motif Hoard(Motif coin, int size) => a =>
    {
        a.Glow(50, 52, 54, Inks.GoldLight.Veil(.16f * size));
        switch (size)
        {
            case 1:
                a.Form("M22 56 C14 76 22 94 50 94 C78 94 86 76 78 56 C70 48 62 44 62 38 L70 26 C60 30 56 24 50 28 C44 24 40 30 30 26 L38 38 C38 44 30 48 22 56 Z", Inks.Lacquer, 2.8f, 7);
                a.Rope("M35 39 Q50 45 65 39", Inks.Gold, 3.4f, 1.6f);
                Heap((50, 54, 38));
                Heap((6, 64, 32), (60, 66, 34));
                break;
            case 2:
                Heap((34, 18, 34), (18, 32, 36), (48, 32, 36), (32, 36, 38));
                a.Form("M6 56 H94 C92 78 78 88 64 90 L62 96 H38 L36 90 C22 88 8 78 6 56 Z", SKColor.Parse("#3F86A8"), 2.8f, 8);
                a.Line("M14 64 Q50 72 86 64", Inks.PaperLight.Veil(.7f), 2.2f);
                a.Line("M34 76 q5 -8 10 0 q5 -8 10 0 q5 -8 10 0", Inks.PaperLight.Veil(.7f), 2.2f);
                Heap((2, 68, 28), (72, 70, 28));
                break;
            case 3:
                a.Icon(Chest(Rarity.Common, true), 8, 6, 84);
                Heap((18, 12, 32), (50, 12, 32), (33, 6, 35));
                Heap((0, 66, 32), (68, 66, 32), (34, 72, 30));
                break;
            default:
                a.Icon(Chest(Rarity.Epic, true), 6, 8, 88);
                Heap((14, 12, 32), (54, 12, 32), (24, 0, 32), (46, 0, 32), (34, 12, 34));
                Heap((-6, 58, 32), (74, 58, 32), (4, 72, 34), (62, 72, 34), (34, 76, 32));
                break;
        }

        // Places are the left and top edges with the width, and a later coin covers an earlier
        // one. In the largest hoard coins at -6 and 74, each 32 wide, stick out 6 units on both
        // sides.
        void Heap(params (float X, float Y, float Size)[] coins)
        {
            foreach (var (x, y, wide) in coins) a.Icon(coin, x, y, wide);
        }
    };
}
