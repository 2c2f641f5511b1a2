namespace Lanting.Art;

/// <summary>Luck and good prices.</summary>
public static partial class Icons
{
    public static void FortuneWheel(Brush a)
    {
        SKColor[] slices = [SKColor.Parse("#FFD678"), Inks.JadeLight, SKColor.Parse("#F08A8E"), Inks.PaperLight, SKColor.Parse("#8ECAE6"), SKColor.Parse("#FFB876")];
        a.Ball(50, 54, 43, 43, Inks.Lacquer, 3.6f, 5);
        using var disc = Brush.Oval(50, 54, 34, 34);
        a.Inside(disc, slice =>
        {
            for (int i = 0; i < slices.Length; i++)
            {
                (float sin, float cos) = MathF.SinCos((i - .5f) * MathF.Tau / 6);
                (float sinNext, float cosNext) = MathF.SinCos((i + .5f) * MathF.Tau / 6);
                using var wedge = Brush.Poly(new SKPoint(50, 54), new SKPoint(50 + sin * 60, 54 - cos * 60), new SKPoint(50 + sinNext * 60, 54 - cosNext * 60));
                slice.Fill(wedge, slices[i]);
            }
        });
        a.Line(disc, Inks.Ink, 2.6f);
        a.Ball(50, 54, 9, 9, Inks.Gold, 3, 3);
        a.Form("M50 34 L38 8 C38 0 62 0 62 8 Z", Inks.Jade, 3.2f, 3);
    }

    /// <summary>A price tag with a percent sign.</summary>
    public static void Discount(Brush a)
    {
        a.Rope("M24 26 C10 14 12 4 24 6", Inks.GoldDark, 4);
        a.Form("M14 26 L26 14 H54 L92 52 C96 56 96 62 92 66 L66 92 C62 96 56 96 52 92 L14 54 Z", Inks.Lacquer, 3.6f, 6);
        a.Dot(28, 29, 6, Inks.PaperLight);
        a.Dot(50, 48, 7, Inks.GoldLight);
        a.Dot(66, 70, 7, Inks.GoldLight);
        a.Line("M70 46 L46 72", Inks.GoldLight, 6);
    }

    /// <summary>What one gives to those who open a shop.</summary>
    public static void RedPacket(Brush a)
    {
        a.At(50, 50, 1, -8, packet =>
        {
            packet.Slab(-29, -42, 58, 84, 8, Inks.Lacquer, 3.6f, 6);
            packet.Form("M-29 -34 C-29 -42 -25 -42 -21 -42 H21 C25 -42 29 -42 29 -34 V-20 C16 -4 -16 -4 -29 -20 Z", Inks.LacquerLight, 3.4f, 3);
            packet.Ball(0, -8, 14, 14, Inks.Gold, 3.2f, 4);
            packet.Slab(-5, -13, 10, 10, 1, Inks.LacquerDark, 2, 0);
            packet.Line("M-18 20 H18 M-12 29 H12", Inks.Gold, 3);
        });
    }
}
