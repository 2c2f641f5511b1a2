/*
 * Paints a curtained stage for drawing cards and the loose parts of a fortune wheel. The methods
 * are static, keep nothing between calls and draw straight onto the brush they get, so later
 * strokes cover earlier ones. Tent fits itself to a given rectangle, works from the back wall
 * forward and ends with Curtain for both sides. The other painters use fixed coordinates in a
 * small box of their own and leave the placing to the caller. Wheel parts must agree in size: the
 * disc has the same radius, 262, as the opening of the rim.
 */
namespace Lanting.Art;

/// <summary>The fortune teller's tent and the wheel of fortune.</summary>
public static class Fortune
{
    /// <summary>
    /// Parse throws on a string that is no colour, so a mistyped literal shows only once its
    /// painter runs.
    /// </summary>
    static SKColor C(string hex) => SKColor.Parse(hex);

    /// <summary>A stage with curtains, rays and hanging lanterns; every pool of cards has its own colour.</summary>
    public static void Tent(Brush brush, SKRect r, SKColor cloth)
    {
        using (var wall = Brush.Box(r.Left, r.Top, r.Width, r.Height)) brush.Wash(wall, cloth.Dim(.35f), cloth, cloth.Mix(C("#FFC27A"), .35f));
        brush.Glow(r.MidX, r.MidY - 10, r.Width * .42f, C("#FFC46A").Veil(.8f));
        Vista.Rays(brush, r.MidX, r.MidY, r.Width * .62f, C("#FFE9A8").Veil(.34f), 18);
        // Remainders scatter the stars without a random source, so the stage looks the same at
        // each paint. Stars 0, 1, 2 and 3 stand at 0, 37, 74 and 11 hundredths of the width.
        for (int i = 0; i < 26; i++)
        {
            using var star = Brush.Star(r.Left + (i * 137 % 100) / 100f * r.Width, r.Top + 20 + (i * 61 % 100) / 100f * r.Height * .6f, 5 + i % 3 * 2, 1.4f, 4);
            brush.Fill(star, C("#FFF3C8").Veil(.35f + i % 4 * .12f));
        }
        // Wooden boards with a carpet, curved like everything that stands on them.
        float edge = r.Bottom - 56;
        // The floor runs 6 units past the sides and bottom of r, which keeps its outline off the
        // visible border. The control point lies 52 above the edge, so the curve itself rises by
        // half of that, 26, in the middle.
        brush.Form($"M{r.Left - 6} {r.Bottom + 6} V{edge} Q{r.MidX} {edge - 52} {r.Right + 6} {edge} V{r.Bottom + 6} Z", C("#6B3A2C"), 2.5f, 0);
        for (int i = 1; i < 12; i++)
        {
            // Seams between boards lean to the middle for depth: a seam 500 units from the middle
            // at the front ends 410 from it at the back.
            float x = r.Left + r.Width * i / 12;
            brush.Line($"M{x} {r.Bottom} L{r.MidX + (x - r.MidX) * .82f} {edge - 40}", C("#4A241E").Veil(.5f), 1.4f);
        }
        brush.Fill($"M{r.MidX - 250} {r.Bottom} L{r.MidX - 170} {edge - 24} Q{r.MidX} {edge - 36} {r.MidX + 170} {edge - 24} L{r.MidX + 250} {r.Bottom} Z", Inks.Lacquer.Veil(.85f));
        brush.Line($"M{r.MidX - 236} {r.Bottom} L{r.MidX - 158} {edge - 22} M{r.MidX + 236} {r.Bottom} L{r.MidX + 158} {edge - 22}", Inks.Gold, 2.4f);
        for (int i = 0; i < 9; i++)
        {
            // Lanterns hang lower towards the middle, with a remainder to break the regular line.
            // Number 0 gets 44 - 24 + 0 = 20 below the top, number 4 gets 44 - 0 + 8 = 52.
            float x = r.Left + r.Width * (i + .5f) / 9, y = r.Top + 44 + MathF.Abs(i - 4) * -6 + i * 37 % 20;
            brush.Line($"M{x} {r.Top} V{y}", Inks.GoldDark, 1.4f);
            brush.Glow(x, y + 18, 40, C("#FFC45A").Veil(.5f));
            brush.Icon(Icons.Lottery, x - 17, y - 4, 34);
        }
        // Curtains come last because they must hide the outer ends of the boards and whatever
        // stars and lanterns fall behind them.
        for (int s = -1; s <= 1; s += 2) Curtain(brush, r, s, cloth);
    }

    /// <summary>
    /// With side -1 for left and 1 for right, x - side * n lies n units inwards from either border,
    /// so one path serves both. Heights follow r but widths are fixed: each drape reaches 190
    /// inwards at the top, so below a width of 380 the two would overlap.
    /// </summary>
    static void Curtain(Brush brush, SKRect r, int side, SKColor cloth)
    {
        float x = side < 0 ? r.Left : r.Right, h = r.Height;
        SKColor silk = cloth.Mix(Inks.Lacquer, .55f);
        using var drape = Brush.Svg($"M{x + side * 6} {r.Top - 6} H{x - side * 190} C{x - side * 150} {r.Top + h * .2f} {x - side * 70} {r.Top + h * .42f} {x - side * 52} {r.Top + h * .56f} C{x - side * 64} {r.Top + h * .76f} {x - side * 72} {r.Top + h * .9f} {x - side * 70} {r.Bottom + 6} H{x + side * 6} Z");
        brush.Form(drape, silk, 3, 7);
        brush.Inside(drape, a =>
        {
            for (int i = 0; i < 6; i++)
            {
                // A fold starts 18 to 173 units inwards, narrows to 10 to 45 at the tie, within
                // the drape's 52 there, and spreads again to the floor.
                float top = x - side * (18 + i * 31), foot = x - side * (8 + i * 11);
                a.Line($"M{top} {r.Top} C{top + side * 12} {r.Top + h * .3f} {foot} {r.Top + h * .45f} {x - side * (10 + i * 7)} {r.Top + h * .56f} C{foot} {r.Top + h * .7f} {foot} {r.Bottom - 30} {foot - side * 4} {r.Bottom}", silk.Dim(.55f).Veil(.45f), 5);
            }
        });
        // A slab is placed by its left side, so it can't be mirrored by sign alone. Both cases
        // cover from 6 outside the border to 56 inside, just past the waist of 52.
        brush.Slab(side < 0 ? x - 6 : x - 56, r.Top + h * .54f, 62, 13, 6, Inks.Gold, 2.6f, 3);
        brush.At(x - side * 44, r.Top + h * .58f, 1.1f, 0, Badges.Tassel);
    }

    /// <summary>The back of every card, in a box of 160 by 236.</summary>
    public static void CardBack(Brush brush)
    {
        var r = new SKRect(6, 5, 154, 226);
        using var path = Brush.Box(r.Left, r.Top, r.Width, r.Height, 14);
        brush.Shadow(r, 14, 0, 3, 3, new SKColor(40, 14, 10, 130));
        // The outline goes under the wash, which covers its inner half and leaves a thin dark edge
        // outside.
        brush.Line(path, Inks.Ink, 6);
        brush.Wash(path, Inks.Lacquer.Bright(.08f), Inks.Lacquer, Inks.LacquerDark);
        using (var rim = Frames.Notched(SKRect.Inflate(r, -9, -9), 12)) brush.Line(rim, Inks.Gold, 3);
        using (var rim = Frames.Notched(SKRect.Inflate(r, -14, -14), 12)) brush.Line(rim, Inks.Gold.Veil(.5f), 1.2f);
        // Odd rows shift by 10, half the spacing of 20, so the small lenses interlock. The
        // medallion is drawn afterwards and covers those in the middle.
        for (int row = 0; row < 9; row++)
            for (int i = 0; i < 6; i++)
                brush.Line($"M{30 + i * 20 + row % 2 * 10 - 5} {36 + row * 20} q5 -8 10 0 q-5 8 -10 0", Inks.Gold.Veil(.2f), 1.2f);
        using (var heart = Brush.Oval(80, 116, 40, 40))
        {
            brush.Form(heart, Inks.LacquerDark, 2.6f, 4);
            brush.Line(heart, Inks.Gold, 2.4f);
        }
        brush.Icon(Icons.InkJade, 48, 84, 64);
    }

    /// <summary>Carved ring that holds the lamps, 660 wide with its middle open.</summary>
    public static void WheelRim(Brush brush)
    {
        using var outer = Brush.Oval(330, 330, 318, 318);
        using var inner = Brush.Oval(330, 330, 262, 262);
        // Cutting the inner oval out leaves a band of 318 - 262 = 56 and a truly open middle,
        // through which a disc painted below stays visible.
        using var ring = outer.Op(inner, SKPathOp.Difference);
        brush.Shadow(ring, 0, 5, 6, new SKColor(40, 14, 10, 130));
        brush.Form(ring, Inks.Lacquer, 4, 9);
        foreach (float r in new[] { 313f, 268f })
        {
            // Three strokes of falling width on one circle make a gold wire with a dark edge and a
            // bright core; another order would bury the thin ones.
            using var line = Brush.Oval(330, 330, r, r);
            brush.Line(line, Inks.Ink, 8);
            brush.Line(line, Inks.Gold, 5);
            brush.Line(line, Inks.GoldLight, 1.6f);
        }
        for (int i = 0; i < 40; i++)
        {
            float a = (i + .5f) * MathF.Tau / 40;
            // Only even steps get a stud: 20 of them, 18 degrees apart from 4.5 degrees on. The
            // odd steps between, from 13.5 degrees, stay bare.
            if (i % 2 == 0) brush.Dot(330 + 292 * MathF.Cos(a), 330 + 292 * MathF.Sin(a), 3.4f, Inks.Gold);
        }
    }

    /// <summary>A white disc for slices: the game tints it and shows a part.</summary>
    public static void WheelDisc(Brush brush)
    {
        // The centre is at 264 here and at 330 in the rim, so the disc fits the opening when it
        // lies 66 units in from the rim's corner.
        using var disc = Brush.Oval(264, 264, 262, 262);
        brush.Fill(disc, SKColors.White);
        brush.Inside(disc, a =>
        {
            // Clear up to .62 of the radius, about 162, then darker to the edge. The middle stop
            // is already brown, though invisible, so the fade doesn't pass through white.
            using var shade = SKShader.CreateRadialGradient(new SKPoint(264, 264), 262, [new SKColor(255, 255, 255, 0), new SKColor(90, 40, 20, 0), new SKColor(90, 40, 20, 70)], [0, .62f, 1], SKShaderTileMode.Clamp);
            using var paint = new SKPaint { Shader = shade };
            a.Canvas.DrawPaint(paint);
        });
    }

    public static void WheelHub(Brush brush)
    {
        // Both balls and the icon share the centre 60, 58 (the icon by 32 + 28 and 30 + 28), so
        // they must be moved together.
        brush.Ball(60, 58, 50, 50, Inks.Gold, 4, 7);
        brush.Ball(60, 58, 37, 37, Inks.Lacquer, 3, 5);
        brush.Icon(Icons.Spark, 32, 30, 56);
    }

    public static void Lamp(Brush brush, bool lit)
    {
        // The glow lies under the ball. Both states share one outline, so switching between them
        // doesn't shift the lamp.
        if (lit) brush.Glow(24, 24, 23, C("#FFE9A0"));
        brush.Ball(24, 24, 10, 10, lit ? C("#FFF0B0") : C("#9A6A3A"), 2.6f, 3);
        brush.Dot(21, 20, 3, SKColors.White.Veil(lit ? .95f : .4f));
    }

    /// <summary>A slip of bamboo with nothing on it: no luck this time. In a box of 100.</summary>
    public static void BlankLot(Brush brush)
    {
        // This turn is still on the canvas when the method returns; a caller that goes on drawing
        // has to save and restore around it.
        brush.Canvas.RotateDegrees(14, 50, 50);
        brush.Slab(36, 6, 28, 86, 9, C("#E9D6A6"), 3.6f, 7);
        brush.Slab(36, 6, 28, 20, 8, Inks.Stone, 3.6f, 4);
        brush.Dot(50, 16, 4, Inks.Ink);
        brush.Line("M44 36 V80 M56 40 V74", C("#BFA46C").Veil(.8f), 2);
        brush.Dot(42, 34, 3, SKColors.White.Veil(.8f));
    }

    /// <summary>The tongue that ticks from slice to slice.</summary>
    public static void Pointer(Brush brush)
    {
        // The tip is at 30, 92, straight below the centre of the gold ball, so the tongue points
        // down.
        brush.Form("M30 92 C14 64 6 46 8 28 C10 12 50 12 52 28 C54 46 46 64 30 92 Z", Inks.Jade, 3.4f, 6);
        brush.Ball(30, 30, 12, 12, Inks.Gold, 2.6f, 4);
    }
}
