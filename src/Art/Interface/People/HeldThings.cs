namespace Lanting.Art;

/// <summary>Things people hold, painted around the fist.</summary>
public static class HeldThings
{
    public static void Paint(Brush a, HeldThing prop)
    {
        switch (prop)
        {
            case HeldThing.Abacus:
                a.At(0, -10, 1, 12, p =>
                {
                    p.Slab(-20, -14, 38, 24, 3, Inks.WoodDark, 2.4f, 2);
                    p.Fill("M-16 -10 H14 V6 H-16 Z", Inks.Paper);
                    for (int i = 0; i < 4; i++)
                    {
                        float x = -12 + i * 7.6f;
                        p.Line($"M{x} -10 V6", Inks.Wood, 1.2f);
                        for (int k = 0; k < 3; k++) p.Dot(x, k == 0 ? -7 + i % 2 * 2 : -1 + k * 3.4f - i % 3, 2.6f, k == 0 ? Inks.Lacquer : Inks.LacquerDark, 1.6f);
                    }
                    p.Line("M-16 -3.500 H14", Inks.WoodDark, 1.6f);
                });
                break;
            case HeldThing.Fan:
                a.At(0, -3, 1, -22, p =>
                {
                    p.Form("M0 2 L-24 -20 C-14 -36 14 -36 24 -20 Z", SKColor.Parse("#FFF7EA"), 2.4f, 3);
                    p.Line("M0 0 L-13 -27 M0 0 L0 -31 M0 0 L13 -27", Inks.WoodLight, 1.4f);
                    Icons.Blossom(p, -6, -22, 4.6f, Inks.Blossom, Inks.Gold);
                    Icons.Blossom(p, 8, -19, 3.6f, Inks.Blossom, Inks.Gold);
                });
                break;
            case HeldThing.Ladle:
                a.Rope("M2 6 L-6 -26", Inks.WoodLight, 3.6f, 2);
                a.Form("M-18 -34 H4 C4 -20 -18 -20 -18 -34 Z", SKColor.Parse("#B9C4CC"), 2.4f, 3);
                a.Line("M-12 -40 q-3 -4 0 -7 M-4 -40 q-3 -4 0 -7", SKColors.White.Veil(.8f), 2);
                break;
            case HeldThing.Talisman:
                a.At(0, -4, 1, 8, p =>
                {
                    p.Form("M-9 -36 H9 V4 H-9 Z", SKColor.Parse("#FFD84F"), 2.3f, 3);
                    p.Line("M-4 -30 H4 M0 -30 V-25 M-5 -24 C-5 -18 5 -20 5 -14 C5 -8 -5 -10 -4 -4 M-5 -14 H5", Inks.Lacquer, 1.9f);
                });
                break;
            case HeldThing.Baton:
                a.Rope("M4 12 L-12 -34", SKColor.Parse("#A34B36"), 5.4f, 2.2f);
                a.Line("M-4 -12 l5 -2 M-8 -24 l5 -2", Inks.Gold, 2);
                break;
            case HeldThing.Staff:
                a.Rope("M2 30 C0 8 -2 -10 0 -34 C2 -48 -16 -50 -14 -38", SKColor.Parse("#A0703F"), 5, 2.3f);
                a.Form("M2 -22 C10 -28 16 -24 16 -18 C10 -16 5 -17 2 -22 Z", Inks.Leaf, 1.8f, 2);
                break;
            case HeldThing.Bun:
                a.Form("M-18 -8 C-22 -22 -10 -32 0 -34 C10 -32 22 -22 18 -8 C8 -3 -8 -3 -18 -8 Z", Inks.PaperLight, 2.4f, 4);
                a.Line("M0 -33 C-2 -28 -7 -26 -10 -25 M0 -33 C2 -28 7 -26 10 -25 M0 -33 V-26", Inks.PaperDeep, 1.7f);
                a.Fill("M19 -22 C12 -24 10 -18 13 -15 C10 -12 13 -7 19 -8 Z", SKColor.Parse("#A9653C"));
                a.Line("M-7 -40 q-3 -4 0 -8 M5 -40 q-3 -4 0 -8", SKColors.White.Veil(.85f), 2);
                break;
            case HeldThing.Lantern:
                a.Rope("M4 8 L-8 -46", Inks.WoodLight, 3, 1.8f);
                a.At(-9, -24, 1, 0, l =>
                {
                    l.Glow(0, 0, 28, SKColor.Parse("#FFC850").Veil(.85f));
                    l.Line("M1 -22 V-13", Inks.Ink, 1.6f);
                    l.Ball(0, 0, 11, 12, SKColor.Parse("#FFB347"), 2.3f, 4);
                    l.Line("M-4 -10 C-8 -3 -8 4 -4 10 M4 -10 C8 -3 8 4 4 10", SKColor.Parse("#C9682A"), 1.3f);
                    l.Slab(-5.5f, -14.5f, 11, 4, 1.5f, Inks.Lacquer, 1.8f, 1);
                    l.Slab(-5.5f, 10.5f, 11, 4, 1.5f, Inks.Lacquer, 1.8f, 1);
                });
                break;
            case HeldThing.Flame:
                a.Glow(0, -18, 26, SKColor.Parse("#7FE6FF").Veil(.75f));
                a.Form("M0 -4 C-12 -6 -14 -18 -6 -26 C-6 -20 -2 -20 0 -36 C10 -28 14 -8 0 -4 Z", SKColor.Parse("#5FC9EE"), 2.2f, 3);
                a.Fill("M0 -7 C-6 -9 -5 -16 -1 -20 C1 -16 6 -12 0 -7 Z", SKColor.Parse("#E9FCFF"));
                break;
            case HeldThing.Scroll:
                a.At(0, -8, 1, -16, p =>
                {
                    p.Slab(-7, -26, 14, 34, 4, Inks.Paper, 2.3f, 3);
                    p.Slab(-8, -13, 16, 6, 2, Inks.Lacquer, 1.8f, 1.5f);
                    p.Slab(-4, -31, 8, 6, 2, Inks.Wood, 1.8f, 1);
                });
                break;
            case HeldThing.Herbs:
                a.Form("M0 0 C-14 -6 -20 -20 -14 -32 C-4 -26 2 -14 0 0 Z M0 0 C10 -8 18 -22 14 -32 C4 -28 -2 -14 0 0 Z", Inks.Leaf, 2.2f, 3);
                a.Rope("M0 2 V-30", SKColor.Parse("#5E8E3A"), 2, 1.5f);
                Icons.Blossom(a, 0, -32, 7.4f, Inks.Ink, Inks.Ink);
                Icons.Blossom(a, 0, -32, 6, SKColor.Parse("#FFF3F0"), Inks.Gold);
                break;
            case HeldThing.Ingot:
                a.Icon(Icons.Ingot, -17, -34, 34);
                break;
        }
    }
}
