namespace Lanting.Art;

/// <summary>People, half-length, in a box of 100 by 120. With a fine brush they show strands, folds and stitches.</summary>
public static partial class Portraits
{
    static SKColor C(string hex) => SKColor.Parse(hex);

    public static void Paint(Brush a, Person p, Mood mood)
    {
        bool ghost = p.Skin == Cast.Pale;
        if (ghost) a.Glow(50, 60, 62, C("#A9E2F5").Veil(.55f));
        if (a.IsFine) a.Canvas.SaveLayer();
        BackHair(a, p);
        Body(a, p);
        float tilt = mood switch { Mood.Smug => -4, Mood.Laughing => 4, Mood.Sad => 3, Mood.Surprised => -2, _ => 0 };
        float lift = mood is Mood.Surprised or Mood.Scared ? -2 : 0;
        a.Canvas.Save();
        a.Canvas.Translate(0, lift);
        a.Canvas.RotateDegrees(tilt, 50, 70);
        a.Canvas.Scale(p.Width > 1.1f ? 1 + (p.Width - 1) * .55f : 1, 1, 50, 50);
        Head(a, p, mood);
        a.Canvas.Restore();
        Hand(a, p, mood);
        if (!a.IsFine) return;
        Light(a);
        a.Canvas.Restore();
    }

    /// <summary>One light over the whole person: warm from the upper left, plum towards the lower right.</summary>
    static void Light(Brush a)
    {
        using var shader = SKShader.CreateLinearGradient(new SKPoint(14, -6), new SKPoint(92, 122),
            [new SKColor(255, 240, 200, 64), new SKColor(255, 240, 200, 0), new SKColor(96, 26, 60, 0), new SKColor(96, 26, 60, 62)], [0, .38f, .5f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, BlendMode = SKBlendMode.SrcATop };
        a.Canvas.DrawRect(-40, -40, 180, 200, paint);
    }

    static void Body(Brush a, Person p)
    {
        float w = 35 * p.Width;
        a.Slab(43, 60, 14, 20, 4, p.Skin.Dim(.16f), 2.2f, 0);
        using (var robe = Brush.Svg($"M{50 - w} 124 C{50 - w} 94 {50 - w * .7f} 80 41 75 L50 86 L59 75 C{50 + w * .7f} 80 {50 + w} 94 {50 + w} 124 Z"))
        {
            a.Form(robe, p.Cloth, 2.5f, 4);
            a.Inside(robe, cloth => Weave(cloth, p, w));
        }
        a.Line($"M{50 - w * .62f} 124 C{50 - w * .6f} 112 {50 - w * .52f} 104 {50 - w * .4f} 98 M{50 + w * .62f} 124 C{50 + w * .6f} 112 {50 + w * .52f} 104 {50 + w * .4f} 98", p.Cloth.Dim(.38f).Veil(.7f), 1.8f);
        a.Fill("M40 72 H60 L50 95 Z", p.Under);
        if (a.IsFine) a.Line("M43 74 L50.500 88 M57 74 L49.500 88", p.Under.Dim(.3f).Veil(.6f), .8f);
        a.Fill("M44 70 H56 L50 84 Z", p.Skin.Dim(.16f));
        if (a.IsFine) a.Line("M47 74.500 L49.300 78 M53 74.500 L50.700 78", p.Skin.Dim(.4f).Veil(.7f), .8f);
        // The wearer's left side closes over the right one.
        a.Form("M37.500 75 L43 71.500 L52 89 L47 95 Z", p.Trim, 2, 1.5f);
        a.Form("M62.500 75 L57 71.500 L28 117 L26 124 H36 Z", p.Trim, 2, 2);
        a.Line("M57.500 74.500 L29.500 118 M40.500 74.500 L48 88", p.Under.Veil(.75f), .9f);
        if (a.IsFine) Stitches(a, "M61 77.500 L35.500 119 M39.500 77 L47 92.500", p.Under.Mix(Inks.Gold, .4f));
        a.Fill("M43.500 66 C47 70 53 70 56.500 66 V71 C52 75 48 75 43.500 71 Z", p.Skin.Dim(.45f).Veil(.45f));
        if (!p.Patched) return;
        a.Form("M68 98 l10 2 l-1 10 l-10 -1 Z", C("#7E8FA6"), 1.6f, 1.5f);
        a.Line("M67 101 h-3 M78 106 h3 M71 97 v-3", Inks.Ink, 1.2f);
    }

    static void Weave(Brush a, Person p, float w)
    {
        var woven = new Outfit(p.Cloth, p.Under, p.Trim.Mix(p.Cloth, .35f), p.Trim, Hat.None, Ornament.None, p.Pattern);
        if (!a.IsFine)
        {
            Icons.Cloth(a, woven, 50 - w * .5f, 104, .72f);
            Icons.Cloth(a, woven, 50 + w * .62f, 100, .72f);
            return;
        }
        for (int row = 0; row < 3; row++)
            for (int i = -2; i <= 2; i++) Icons.Cloth(a, woven, 50 + i * w * .5f + row % 2 * w * .25f, 88 + row * 14, .4f);
        // Folds fall from the shoulders and gather at the elbows.
        SKColor deep = p.Cloth.Dim(.45f).Veil(.34f), lit = p.Cloth.Bright(.7f).Veil(.28f);
        for (int s = -1; s <= 1; s += 2)
        {
            float X(float share) => 50 + s * w * share;
            a.Fill($"M{X(.4f)} 97 C{X(.54f)} 104 {X(.6f)} 113 {X(.6f)} 124 H{X(.4f)} C{X(.46f)} 114 {X(.44f)} 106 {X(.4f)} 97 Z", deep);
            a.Fill($"M{X(.94f)} 100 C{X(.8f)} 104 {X(.72f)} 108 {X(.64f)} 116 C{X(.76f)} 111 {X(.86f)} 108 {X(.97f)} 107 Z", deep);
            a.Fill($"M{X(.98f)} 112 C{X(.86f)} 114 {X(.78f)} 118 {X(.72f)} 124 H{X(.84f)} C{X(.9f)} 120 {X(.94f)} 118 {X(1)} 117 Z", deep);
            a.Fill($"M{X(.34f)} 80 C{X(.54f)} 83 {X(.72f)} 89 {X(.82f)} 98 C{X(.68f)} 91 {X(.5f)} 87 {X(.3f)} 85 Z", lit);
            a.Line($"M{X(.22f)} 104 C{X(.24f)} 111 {X(.22f)} 118 {X(.2f)} 124 M{X(.3f)} 92 C{X(.34f)} 98 {X(.34f)} 103 {X(.32f)} 108", p.Cloth.Dim(.5f).Veil(.4f), .9f);
        }
    }

    static void Stitches(Brush a, string line, SKColor colour)
    {
        using var path = Brush.Svg(line);
        using var dash = SKPathEffect.CreateDash([1.7f, 1.6f], 0);
        using var paint = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = .8f, StrokeCap = SKStrokeCap.Round, Color = colour.Veil(.8f), PathEffect = dash };
        a.Canvas.DrawPath(path, paint);
    }

    internal static void Head(Brush a, Person p, Mood mood)
    {
        a.Ball(28, 48, 4.6f, 5.6f, p.Skin, 2.2f, 2);
        a.Ball(72, 48, 4.6f, 5.6f, p.Skin, 2.2f, 2);
        a.Line("M26 46 q-2 2 0 5 M74 46 q2 2 0 5", p.Skin.Dim(.4f), 1.1f);
        using (var face = Brush.Svg(p.Old ? "M28 44 C27 24 38 19 50 19 C62 19 73 24 72 44 C72 62 62 70 50 70 C38 70 28 62 28 44 Z"
            : "M28 43 C27 25 38 19 50 19 C62 19 73 25 72 43 C72 58 61 70 50 70 C39 70 28 58 28 43 Z"))
        {
            a.Form(face, p.Skin, 2.5f, 3.5f);
            if (a.IsFine) a.Inside(face, f => Modelling(f, p.Skin));
        }
        // Hair and hats throw a soft shade on the brow.
        if (p.Hair != Hair.Bald) a.Fill("M30 40 C36 33 64 33 70 40 L71 33 C62 24 38 24 29 33 Z", p.Skin.Dim(.3f).Veil(.4f));
        SKColor brow = p.Old ? p.HairColour : p.HairColour.Dim(.2f);
        if (p.Old) a.Line("M34 54 q2 3 5 3 M66 54 q-2 3 -5 3 M42 27 q8 -2 16 0", p.Skin.Dim(.35f), 1.3f);
        bool mask = p.Headgear == Headgear.Hood;
        Faces.Paint(a, mood, p.Skin, brow, p.Brow, p.Lashes, mask || p.Beard == Beard.Sage && mood is Mood.Calm, p.Hair == Hair.Hidden);
        if (p.Headgear == Headgear.Horns)
        {
            a.Line("M33 40 l4 5 M67 40 l-4 5", p.Trim, 3);
            a.Form("M44 62 l2.500 6 l2.500 -5 Z M56 62 l-2.500 6 l-2.500 -5 Z", Inks.PaperLight, 1.2f, 0);
        }
        Whiskers(a, p);
        FrontHair(a, p);
        Dress(a, p);
        if (p.Lashes && p.Hair != Hair.Long)
            for (int x = 27; x <= 73; x += 46)
            {
                a.Line($"M{x} 53 v2.500", Inks.GoldDark, 1);
                a.Ball(x, 57.3f, 1.7f, 2.1f, p.Trim.Bright(.25f), 1, 1);
            }
        if (!mask) return;
        a.Form("M26.500 54 C40 58 60 58 73.500 54 C74 66 64 76 50 77 C36 76 26 66 26.500 54 Z", p.Trim, 2.3f, 4);
        a.Line("M34 61 C44 65 56 65 66 61 M38 68 C46 71 54 71 62 68", p.Trim.Dim(.4f), 1.5f);
    }

    static void Modelling(Brush a, SKColor skin)
    {
        a.Glow(41, 40, 20, skin.Bright(.8f).Veil(.5f));
        a.Glow(74, 58, 22, skin.Dim(.42f).Veil(.5f));
        a.Glow(50, 74, 15, skin.Dim(.4f).Veil(.45f));
        a.Glow(35, 55.5f, 9, new SKColor(255, 116, 96, 70));
        a.Glow(65, 55.5f, 9, new SKColor(255, 116, 96, 70));
        a.Dot(48.4f, 50, 1.3f, SKColors.White.Veil(.4f), 2.6f);
    }

    static void Whiskers(Brush a, Person p)
    {
        SKColor hair = p.HairColour;
        switch (p.Beard)
        {
            case Beard.Moustache:
                a.Form("M50 56.500 C45 54.500 39 57 35 62 C40 61.500 45 61 50 58.500 C55 61 60 61.500 65 62 C61 57 55 54.500 50 56.500 Z", hair, 1.2f, 1);
                if (a.IsFine) a.Line("M48 57.500 C44 57 40 58.500 37.500 61 M52 57.500 C56 57 60 58.500 62.500 61", hair.Bright(.35f).Veil(.7f), .6f);
                break;
            case Beard.Goatee:
                a.Form("M50 56.800 C46 55.500 42 57 40 61 C44 60 47 59.500 50 58.300 C53 59.500 56 60 60 61 C58 57 54 55.500 50 56.800 Z", hair, 1, 0);
                Lock(a, "M45.500 67 C48 66 52 66 54.500 67 C54 76 52 82 49 88 C46 82 45 75 45.500 67 Z", hair, 1.6f, 2, false);
                break;
            case Beard.Sage:
                Lock(a, "M31 56 C38 60 44 57 50 58 C56 57 62 60 69 56 C70 74 62 88 50 102 C38 88 30 74 31 56 Z", hair, 2.2f, 4, false);
                a.Form("M50 56 C43 54 36 58 32 67 C40 66 46 64 50 60 C54 64 60 66 68 67 C64 58 57 54 50 56 Z", hair.Bright(.3f), 1.6f, 1.5f);
                a.Line("M44 72 C44 80 47 88 49 93 M56 72 C56 80 54 86 52 91", hair.Dim(.22f), 1.4f);
                break;
            case Beard.Stubble:
                for (int i = 0; i < 9; i++) a.Line($"M{38 + i * 3} {64 + 3.4f * MathF.Sin(i * .39f)} v1.600", hair.Veil(.7f), 1.1f);
                break;
        }
    }

    static void Hand(Brush a, Person p, Mood mood)
    {
        if (p.Held == HeldThing.None) return;
        float raise = mood is Mood.Surprised or Mood.Scared or Mood.Laughing ? -5 : 0;
        a.At(82, 98 + raise, 1, 0, h =>
        {
            HeldThings.Paint(h, p.Held);
            h.Form("M-15 28 C-17 14 -11 5 -4 2 L8 5 C14 12 15 20 14 34 L-14 34 Z", p.Cloth, 2.4f, 3);
            if (h.IsFine) h.Line("M-9 13 C-8 20 -9 26 -10 34 M2 10 C5 17 6 25 5 34", p.Cloth.Dim(.5f).Veil(.45f), 1);
            h.Form("M-7 1 L9 4.500 L7.500 10 L-9 6.500 Z", p.Trim, 1.8f, 1.5f);
            if (h.IsFine) Stitches(h, "M-7 4.500 L7 7.700", p.Under.Mix(Inks.Gold, .4f));
            if (!h.IsFine)
            {
                h.Ball(1, -1.5f, 6.4f, 5.6f, p.Skin, 2.2f, 2.5f);
                h.Line("M-3 -3.500 q1 3 0 4.500 M1 -4 q1 3 0 5", p.Skin.Dim(.4f), 1.1f);
                return;
            }
            // Back of the hand, then four fingers closed around the thing, the thumb on top.
            h.Form("M-6 -1 C-7 -6 -2 -8.500 3 -7.500 C8 -6.500 9 -1 7 2.500 C3 5 -4 4 -6 -1 Z", p.Skin, 2.2f, 2);
            for (int i = 0; i < 4; i++) h.Ball(-4.6f + i * 2.9f, -4.2f + MathF.Abs(i - 1.4f) * .5f, 1.9f, 2.9f, p.Skin, 1.1f, 1);
            h.Form("M6.500 -.5 C5 -3.500 1 -4 -1.500 -2.500 C-2.500 -1 -1 .8 1 .5 C3 .8 5 2 6.500 2 Z", p.Skin.Bright(.1f), 1.2f, 1);
        });
    }
}
