namespace Lanting.Art;

/// <summary>Shelves with a little of everything, the keeper before them, his parrot on its perch, and the counter. Each is a picture of its own, because two of them move.</summary>
public static class ShopCounter
{
    public const float Width = 250, Height = 422, CounterHeight = 152;

    static readonly SKColor[] Wares = [SKColor.Parse("#5E9BB5"), SKColor.Parse("#D9A441"), SKColor.Parse("#B5564A"), SKColor.Parse("#7DA37A"), SKColor.Parse("#E9DCC0"), SKColor.Parse("#8A6BA8")];

    public static void Shelves(Brush a)
    {
        Round(a, 0, Height);
        using (SKPath wall = Brush.Box(0, 0, Width, Height)) a.Wash(wall, SKColor.Parse("#5E2F22"), SKColor.Parse("#A5643A"), SKColor.Parse("#7B3F28"));
        a.Glow(118, 150, 170, SKColor.Parse("#FFD083").Veil(.8f));
        for (int shelf = 0; shelf < 3; shelf++) Shelf(a, 58 + shelf * 70, shelf);
        a.Icon(Icons.Lottery, 8, -6, 52);
        a.Icon(Icons.Lottery, 188, -6, 52);
    }

    /// <summary>One compartment of the shelves, lit from within, 100 by 120. It stretches; what it holds stands on the board.</summary>
    public static void Niche(Brush a)
    {
        var r = new SKRect(3, 3, 97, 117);
        using SKPath rim = Brush.Box(r.Left, r.Top, r.Width, r.Height, 10);
        a.Line(rim, Inks.Ink, 5);
        a.Line(rim, Inks.Gold, 2.6f);
        a.Inside(rim, inner =>
        {
            inner.Wash(rim, SKColor.Parse("#5E2F22"), SKColor.Parse("#B87444"), SKColor.Parse("#A8643A"), SKColor.Parse("#8A4A2B"));
            using (SKPath shade = Brush.Box(3, 3, 94, 22)) inner.Wash(shade, Inks.Ink.Veil(.5f), Inks.Ink.Veil(0));
            foreach (float x in (ReadOnlySpan<float>)[3, 91]) inner.Fill($"M{x} 3 h6 V97 h-6 Z", Inks.WoodDark.Veil(.45f));
            inner.Fill("M3 92 H97 V117 H3 Z", Inks.WoodDark);
            using SKPath board = Brush.Box(3, 93, 94, 13);
            inner.Wash(board, Inks.WoodLight.Bright(.35f), Inks.WoodLight);
            inner.Line("M3 106.500 H97", Inks.WoodDark.Dim(.3f), 1.6f);
            using SKPath face = Brush.Box(3, 107, 94, 10);
            inner.Wash(face, Inks.Wood.Bright(.1f), Inks.WoodDark);
        });
    }

    public static void Keeper(Brush a) => a.At(4, 0, 2.06f, 0, keeper => Portraits.Paint(keeper.Inked(.6f), Cast.Speakers[0], Mood.Happy));

    public static void Perch(Brush a) => a.Rope("M20 124 V8 M2 8 H38", Inks.GoldDark, 5);

    static void Shelf(Brush a, float y, int row)
    {
        for (int i = 0; i < 8; i++)
        {
            int kind = (i * 5 + row * 3) % 6;
            float x = 8 + i * 30, height = 22 + (i * 7 + row * 11) % 14;
            SKColor colour = Wares[kind].Dim(.12f);
            if (kind % 3 == 1) a.Slab(x + 1, y - height + 6, 22, height - 6, 3, colour, 1.8f, 2);
            else
            {
                a.Slab(x + 2, y - height + 5, 20, height - 5, 8, colour, 1.8f, 3);
                a.Slab(x + 6, y - height, 12, 7, 2, Inks.Lacquer, 1.6f, 1);
            }
            if (kind % 2 == 0) a.Slab(x + 7, y - 15, 10, 10, 1, Inks.Paper, 1, 0);
        }
        a.Slab(-4, y, Width + 8, 8, 1, Inks.WoodLight, 2, 2);
        a.Fill($"M0 {y + 9} H{Width} V{y + 17} H0 Z", Inks.WoodDark.Veil(.4f));
    }

    public static void Parrot(Brush a) => a.At(0, 10, .92f, 0, Bird);

    static void Bird(Brush a)
    {
        SKColor green = SKColor.Parse("#4FB46A"), red = SKColor.Parse("#E8573F");
        a.Form("M44 82 L30 132 L42 124 L48 134 L60 84 Z", SKColor.Parse("#3E8FC4"), 2.4f, 4);
        a.Form("M26 40 C20 62 26 92 46 96 C68 96 76 70 70 44 C64 28 34 26 26 40 Z", green, 2.6f, 6);
        a.Form("M62 48 C78 58 76 86 52 100 C48 84 50 60 62 48 Z", SKColor.Parse("#2F8F68"), 2.4f, 4);
        a.Line("M62 62 C66 70 64 80 58 88 M57 66 C60 74 58 82 54 88", green.Bright(.3f), 2.2f);
        a.Ball(44, 28, 23, 22, green, 2.6f, 5);
        a.Form("M40 8 C34 -2 40 -8 48 -8 C44 -2 50 2 52 8 Z", red, 2.2f, 2);
        a.Form("M24 26 C24 16 36 14 40 22 C42 32 34 40 26 38 Z", Inks.PaperLight, 1.8f, 1);
        a.Form("M26 24 C12 22 8 32 14 42 C18 38 24 38 28 36 Z", SKColor.Parse("#F2B53C"), 2.4f, 3);
        a.Dot(35, 26, 3.8f, Inks.Ink, 4.6f);
        a.Dot(33.8f, 24, 1.4f, SKColors.White);
        a.Ball(28, 45, 6, 4, red.Veil(.8f), 0, 0);
        a.Line("M36 95 v6 M42 96 v6 M52 96 v6 M58 95 v6", Inks.GoldDark, 3.4f);
    }

    /// <summary>With some of the day's takings on it.</summary>
    public static void Counter(Brush a)
    {
        Round(a, -Height, CounterHeight);
        a.Fill($"M0 36 H{Width} V60 H0 Z", Inks.Ink.Veil(.35f));
        a.Slab(-8, 50, Width + 16, CounterHeight - 46, 2, Inks.Lacquer.Dim(.22f), 3, 8);
        for (int i = 0; i < 2; i++) a.Slab(14 + i * 114, 76, 108, 62, 6, Inks.LacquerDark.Bright(.06f), 2.4f, 4);
        a.Slab(-10, 36, Width + 20, 20, 3, Inks.WoodLight, 3, 5);
        a.Line($"M0 41 H{Width}", Inks.GoldLight.Veil(.55f), 2);
        a.Icon(Icons.Ingot, 18, 12, 34);
        a.Icon(Icons.Ingot, 40, 18, 28);
    }

    /// <summary>The rim around it has round corners.</summary>
    static void Round(Brush a, float top, float bottom) => a.Canvas.ClipRoundRect(new SKRoundRect(new SKRect(0, top, Width, bottom), 12), antialias: true);
}
