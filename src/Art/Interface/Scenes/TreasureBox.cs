namespace Lanting.Art;

/// <summary>A chest as large as a window shows it when it opens. It looks like its icon, with a lid on hinges and room for treasure.</summary>
public static class TreasureBox
{
    public const float Width = 300, Height = 380;

    /// <summary>From the lower edge to the middle of its foot.</summary>
    public const float Foot = 38;

    /// <summary>Units of the icon's box in the picture, and how much of it lies above for the lid.</summary>
    const float Size = 2.7f, Above = 36;

    /// <summary>The lid is half a barrel that hangs at <see cref="Hinge"/>; the eye looks a little down on it.</summary>
    const float Hinge = 40, Depth = 50, Arch = 30, WidestTurn = 1.95f, Pitch = 0.2f;

    sealed record Make(SKColor Wood, SKColor Metal, SKColor Gem, SKColor Silk);

    static readonly Make[] Makes =
    [
        new(SKColor.Parse("#B0713F"), SKColor.Parse("#8C8580"), Inks.Lacquer, SKColor.Parse("#8A5A34")),
        new(SKColor.Parse("#4F7FA6"), SKColor.Parse("#CFDBE4"), SKColor.Parse("#5FB4E8"), SKColor.Parse("#7C4A86")),
        new(SKColor.Parse("#B4362F"), Inks.Gold, Inks.Jade, SKColor.Parse("#2F7A68")),
        new(SKColor.Parse("#1F8378"), SKColor.Parse("#F1ECDF"), SKColor.Parse("#F0668F"), SKColor.Parse("#A83A5A"))
    ];

    /// <param name="rank">0 a wooden one, 3 the finest.</param>
    /// <param name="open">0 closed, 1 wide open.</param>
    public static Motif Paint(int rank, float open) => a =>
    {
        a.Canvas.Save();
        a.Canvas.Translate((Width - 100 * Size) / 2, Above * Size);
        a.Canvas.Scale(Size);
        Chest(a.Inked(.62f), Makes[rank], rank, open);
        a.Canvas.Restore();
    };

    static void Chest(Brush a, Make make, int rank, float open)
    {
        float turn = open * WidestTurn, rim = At(Depth, 0), top = rim;
        for (float along = 0; along <= MathF.PI; along += 0.1f) top = MathF.Min(top, At(Depth / 2 * (1 + MathF.Cos(along)), Arch * MathF.Sin(along)));
        bool showsInside = rim < Hinge;
        if (showsInside) Inside(a, make, rim);
        if (open > 0)
        {
            a.Fill("M11 34 H89 V50 H11 Z", Inks.WoodDark.Dim(.3f));
            a.Canvas.Save();
            // What lies in it is seen below the lid only.
            a.Canvas.ClipRect(new SKRect(-20, rim - top > 2 ? rim : -40, 120, 60));
            Treasure(a, rank);
            a.Canvas.Restore();
        }
        if (rim - top > 2) Lid(a, make, rank, top, rim);
        Box(a, make, rank);

        float At(float deep, float high)
        {
            var (sin, cos) = MathF.SinCos(turn);
            return Hinge - deep * sin - high * cos + (deep * cos - high * sin) * Pitch;
        }
    }

    static void Inside(Brush a, Make make, float rim)
    {
        float bend = (Hinge - rim) * .16f;
        string shape = FormattableString.Invariant($"M10 46 L11 {rim + bend} Q12 {rim} 20 {rim - bend * .3f} Q50 {rim - bend} 80 {rim - bend * .3f} Q88 {rim} 89 {rim + bend} L90 46 Z");
        a.Form(shape, make.Wood.Dim(.2f), 3.6f, 0);
        string silk = FormattableString.Invariant($"M16 46 L17 {rim + bend + 4} Q50 {rim - bend + 9} 83 {rim + bend + 4} L84 46 Z");
        using SKPath lining = Brush.Svg(silk);
        a.Wash(lining, make.Silk.Bright(.12f), make.Silk.Dim(.35f));
        // Quilted.
        a.Inside(lining, inner =>
        {
            for (float x = -60; x < 140; x += 11)
            {
                inner.Line(FormattableString.Invariant($"M{x} 50 L{x + 50} -20 M{x + 50} 50 L{x} -20"), make.Silk.Dim(.45f).Veil(.55f), .7f);
                inner.Line(FormattableString.Invariant($"M{x + .8f} 50 L{x + 50.8f} -20"), make.Silk.Bright(.5f).Veil(.35f), .5f);
            }
        });
        a.Line(silk, make.Metal.Dim(.15f), 1.6f);
    }

    static void Treasure(Brush a, int rank)
    {
        a.Glow(50, 40, 46, Inks.GoldLight.Veil(.9f));
        foreach (var (x, y, size) in new[] { (22f, 20f, 28f), (50f, 20f, 28f), (36f, 13f, 30f), (10f, 27f, 28f), (62f, 27f, 28f), (27f, 26f, 30f), (44f, 27f, 29f) })
            a.Icon(Icons.Ingot, x, y, size);
        if (rank > 0) a.Icon(Icons.InkJade, 60, 17, 20);
        if (rank > 1) a.Icon(Icons.GoldKey, 20, 19, 18);
        if (rank > 2) a.Icon(Icons.XpStar, 41, 6, 19);
    }

    static void Lid(Brush a, Make make, int rank, float top, float rim)
    {
        float high = rim - top;
        using SKPath shell = Brush.Svg(FormattableString.Invariant($"M9 {rim} C8 {rim - high * .62f} 18 {top} 50 {top} C82 {top} 92 {rim - high * .62f} 91 {rim} Z"));
        a.Form(shell, make.Wood.Bright(.1f), 3.6f, 5);
        a.Inside(shell, inner =>
        {
            for (int board = 1; board < 5; board++)
            {
                float y = rim - high * board / 5;
                inner.Line(FormattableString.Invariant($"M6 {y + 2} Q50 {y - 3} 94 {y + 2}"), make.Wood.Dim(.4f).Veil(.6f), 1);
                inner.Line(FormattableString.Invariant($"M{14 + board * 9} {y + 3.4f} q9 -1 17 -1.2"), make.Wood.Dim(.35f).Veil(.4f), .7f);
            }
            foreach (float x in (ReadOnlySpan<float>)[25, 75]) Strap(inner, make, x, top - 1, rim, (x - 50) * .12f);
        });
        if (rank == 3 && high > 20)
            a.Form(FormattableString.Invariant($"M33 {top + 3} L29 {top - 11} L40 {top - 4} L50 {top - 15} L60 {top - 4} L71 {top - 11} L67 {top + 3} Q50 {top - 2} 33 {top + 3} Z"), Inks.Gold, 2.8f, 3);
    }

    static void Box(Brush a, Make make, int rank)
    {
        using SKPath body = Brush.Svg("M9 46 H91 L87 88 Q50 94 13 88 Z");
        a.Form(body, make.Wood, 3.6f, 6);
        a.Inside(body, inner =>
        {
            foreach (float y in (ReadOnlySpan<float>)[62, 70, 79])
            {
                inner.Line(FormattableString.Invariant($"M8 {y} Q50 {y + 5} 92 {y}"), make.Wood.Dim(.4f).Veil(.7f), 1.1f);
                inner.Line(FormattableString.Invariant($"M8 {y + 1} Q50 {y + 6} 92 {y + 1}"), make.Wood.Bright(.5f).Veil(.35f), .6f);
                foreach (float x in (ReadOnlySpan<float>)[12, 36, 58, 80]) inner.Line(FormattableString.Invariant($"M{x + y % 5} {y - 3} q5 1 9 .6"), make.Wood.Dim(.35f).Veil(.45f), .7f);
            }
            foreach (float x in (ReadOnlySpan<float>)[25, 75]) Strap(inner, make, x, 50, 94, (50 - x) * .05f);
            // The rim's shade.
            inner.Fill("M6 52 H94 V57 Q50 60 6 57 Z", make.Wood.Dim(.7f).Veil(.4f));
        });
        if (rank > 0)
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
                a.Form(FormattableString.Invariant($"M{50 + side * 42} 89 L{50 + side * 41} 73 C{50 + side * 35} 75 {50 + side * 32} 79 {50 + side * 33} 84 C{50 + side * 28} 83 {50 + side * 25} 87 {50 + side * 24} 92 Z"), make.Metal, 2.4f, 2.4f);
        a.Slab(5, 43.5f, 90, 10, 3.6f, make.Metal, 3, 3);
        for (float x = 11; x < 92; x += 8.66f) Rivet(a, make, x, 48.5f);
        a.Form("M50 37 C58 37 64 42 64 49 C64 59 58 67 50 71 C42 67 36 59 36 49 C36 42 42 37 50 37 Z", make.Metal.Bright(.1f), 3, 3.4f);
        if (rank == 0)
        {
            a.Fill("M50 47 C55 47 56 53 52 55 L53 62 H47 L48 55 C44 53 45 47 50 47 Z", Inks.WoodDark);
            return;
        }
        a.Line("M50 41 C55.500 41 60 44.500 60 49.500 C60 57 56 62.500 50 66 C44 62.500 40 57 40 49.500 C40 44.500 44.500 41 50 41 Z", make.Metal.Dim(.35f), .9f);
        a.Ball(50, 52, 7, 7.5f, make.Gem, 2.4f, 3);
        a.Dot(47.6f, 49, 1.9f, SKColors.White.Veil(.9f));
    }

    /// <param name="lean">How far its lower end stands aside of the upper one.</param>
    static void Strap(Brush a, Make make, float x, float top, float bottom, float lean)
    {
        a.Form(FormattableString.Invariant($"M{x - 5.5f - lean} {top} H{x + 5.5f - lean} L{x + 5.5f + lean} {bottom} H{x - 5.5f + lean} Z"), make.Metal, 2.2f, 1.6f);
        for (float y = top + 5; y < bottom - 2; y += 7.5f) Rivet(a, make, x + lean * (2 * (y - top) / (bottom - top) - 1), y);
    }

    static void Rivet(Brush a, Make make, float x, float y)
    {
        a.Dot(x + .3f, y + .4f, 1.7f, make.Metal.Dim(.5f));
        a.Dot(x, y, 1.3f, make.Metal.Bright(.45f));
    }
}
