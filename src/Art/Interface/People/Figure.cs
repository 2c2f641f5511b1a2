namespace Lanting.Art;

/// <summary>A moment of the idle motion, in seconds; breath, sleeves and ribbons follow one another a little late.</summary>
public readonly record struct Pose(float Time, float Arm = 0)
{
    float Wave(float period, float late) => MathF.Sin((Time - late) * MathF.Tau / period);
    public float Breath => Wave(3.2f, 0);
    public float Sleeve => Wave(3.2f, .35f) * 3 + Arm;
    public float Ribbon => Wave(3.2f, .7f) * 4;
    public float Head => Wave(6.4f, .2f) * 1.2f;
}

/// <summary>One layer of the figure and the point it turns about.</summary>
public sealed record FigurePart(string Name, SKPoint Pivot, float Turn, float Rise, Motif Paint);

/// <summary>The dressed figure in a box of 100 by 200 units, put together from layers back to front.</summary>
public static class Figure
{
    static readonly SKColor Skin = SKColor.Parse("#FFDFBE"), Hair = SKColor.Parse("#423038");

    public static void Paint(Brush a, Outfit outfit, Pose pose)
    {
        a.Dot(50, 191, 34, new SKColor(60, 30, 20, 70), 7);
        foreach (var part in Parts(outfit, pose))
        {
            a.Canvas.Save();
            a.Canvas.Translate(0, part.Rise);
            a.Canvas.RotateDegrees(part.Turn, part.Pivot.X, part.Pivot.Y);
            part.Paint(a);
            a.Canvas.Restore();
        }
    }

    public static IEnumerable<FigurePart> Parts(Outfit o, Pose pose)
    {
        float rise = -pose.Breath * .8f;
        yield return new("披风", new(50, 80), pose.Ribbon * .4f, rise, a => Cape(a, o));
        yield return new("后发", new(56, 30), pose.Ribbon * .5f, rise, BackHair);
        yield return new("左袖", new(35, 82), -pose.Sleeve * .6f, rise, a => Sleeve(a, o, true));
        yield return new("鞋", new(50, 188), 0, 0, a => Shoes(a, o));
        yield return new("裙", new(50, 120), pose.Ribbon * .15f, rise * .4f, a => Skirt(a, o));
        yield return new("上身", new(50, 120), 0, rise, a => Torso(a, o));
        yield return new("腰带", new(50, 120), 0, rise * .6f, a => Belt(a, o));
        yield return new("头", new(50, 72), pose.Head, rise, a => Head(a, o));
        yield return new("右袖", new(65, 82), pose.Sleeve, rise, a => Sleeve(a, o, false));
    }

    static void Cape(Brush a, Outfit o)
    {
        switch (o.Pattern)
        {
            case Pattern.Clouds or Pattern.Stars:
                a.Form("M34 76 C20 100 12 140 6 180 C24 190 76 190 94 180 C88 140 80 100 66 76 Z", o.Trim.Dim(.12f), 2.4f, 4);
                a.Line("M24 110 C20 140 18 160 17 182 M76 110 C80 140 82 160 83 182", o.Trim.Dim(.45f).Veil(.6f), 1.8f);
                break;
            case Pattern.Flowers or Pattern.Feathers or Pattern.Scales:
                SKColor silk = o.Under.Mix(o.Trim, .25f);
                a.Form("M34 84 C8 70 -4 92 6 112 C12 128 0 144 -2 160 C10 156 18 140 16 122 C12 104 14 92 34 94 Z", silk, 2.2f, 3);
                a.Form("M66 84 C92 70 104 92 94 112 C88 128 100 144 102 160 C90 156 82 140 84 122 C88 104 86 92 66 94 Z", silk, 2.2f, 3);
                break;
        }
    }

    static void BackHair(Brush a)
    {
        a.Form("M30 34 C24 60 26 88 34 104 C44 110 58 110 68 104 C78 86 76 58 70 34 Z", Hair.Dim(.08f), 2.4f, 4);
        a.Line("M40 74 C40 88 42 96 44 104 M60 74 C60 88 58 96 57 104", Hair.Dim(.4f), 1.5f);
    }

    static void Shoes(Brush a, Outfit o)
    {
        a.Form("M30 184 C30 176 46 176 47 184 V191 H27 C26 188 28 186 30 184 Z", o.Trim.Dim(.25f), 2.3f, 2);
        a.Form("M70 184 C70 176 54 176 53 184 V191 H73 C74 188 72 186 70 184 Z", o.Trim.Dim(.25f), 2.3f, 2);
    }

    static void Skirt(Brush a, Outfit o)
    {
        const string Cut = "M35 116 H65 C70 136 78 160 82 182 C62 189 38 189 18 182 C22 160 30 136 35 116 Z";
        a.Form(Cut, o.Main, 2.5f, 4);
        using (var path = Brush.Svg(Cut))
        {
            a.Canvas.Save();
            a.Canvas.ClipPath(path, SKClipOperation.Intersect, true);
            Icons.Cloth(a, o, 50, 164, .95f);
            a.Line("M12 179 C38 188 62 188 88 179", o.Trim, 5);
            a.Line("M12 173.500 C38 182 62 182 88 173.500", o.Under.Veil(.8f), 1.4f);
            a.Canvas.Restore();
        }
        a.Line("M38 124 C34 144 30 160 28 176 M62 124 C66 144 70 160 72 176", o.Main.Dim(.4f).Veil(.6f), 1.6f);
        a.Form("M44 118 H56 L61 180 C54 182 46 182 39 180 Z", o.Under, 2, 2.5f);
        a.Line("M42 174 C47 175.500 53 175.500 58 174", o.Trim, 2.6f);
    }

    static void Torso(Brush a, Outfit o)
    {
        a.Slab(44, 64, 12, 16, 4, Skin.Dim(.16f), 2, 0);
        a.Form("M42 76 C34 78 30 84 31 96 L35 120 H65 L69 96 C70 84 66 78 58 76 L50 86 Z", o.Main, 2.4f, 3.5f);
        a.Fill("M42 75 H58 L50 94 Z", o.Under);
        a.Fill("M45.500 73 H54.500 L50 84 Z", Skin.Dim(.16f));
        a.Form("M39.500 77 L44 74.500 L52.500 89 L48.500 94 Z", o.Trim, 1.8f, 1.4f);
        a.Form("M60.500 77 L56 74.500 L36 112 L37 119 H42 Z", o.Trim, 1.8f, 1.6f);
        if (o.Pattern is Pattern.Scales or Pattern.Feathers)
        {
            a.Form("M41 77 C30 74 22 82 24 94 C32 96 38 90 43 82 Z", Inks.Gold.Mix(o.Trim, .4f), 2.2f, 3);
            a.Form("M59 77 C70 74 78 82 76 94 C68 96 62 90 57 82 Z", Inks.Gold.Mix(o.Trim, .4f), 2.2f, 3);
        }
    }

    static void Belt(Brush a, Outfit o)
    {
        a.Slab(33, 113, 34, 9, 3, o.Trim, 2.2f, 2);
        a.Ball(50, 117.5f, 4.6f, 4.6f, o.Gem, 2, 2.5f);
        a.Line("M40 122 V134", Inks.Lacquer, 1.8f);
        a.Ball(40, 137, 4, 4, o.Ornament is Ornament.Ring or Ornament.Bangle ? o.Gem : Inks.Jade, 1.9f, 2);
        a.Form("M38 142 H42 L43.500 154 H36.500 Z", Inks.Lacquer, 1.6f, 1.5f);
    }

    static void Sleeve(Brush a, Outfit o, bool left)
    {
        a.Canvas.Save();
        if (left)
        {
            a.Canvas.Translate(100, 0);
            a.Canvas.Scale(-1, 1);
        }
        if (left)
        {
            a.Ball(80, 131, 5, 5.6f, Skin, 2.1f, 2);
            a.Form("M60 78 C72 78 78 90 84 108 L92 134 C86 142 72 142 68 134 L62 104 Z", o.Main, 2.4f, 4);
            a.Form("M91 129 L93 137 C86 145 72 144 67 136 L66 128 C74 134 84 134 91 129 Z", o.Trim, 2, 2);
        }
        else
        {
            // The raised hand carries the ornament, which floats a finger above the palm.
            a.Form("M60 78 C72 76 80 86 84 100 L94 108 C98 126 88 142 80 146 C74 134 68 122 64 106 Z", o.Main, 2.4f, 4);
            a.Form("M84 98 L92 95 C100 108 98 132 82 150 L77 143 C88 130 92 112 84 98 Z", o.Trim, 2, 2);
            a.Form("M86 99 C84 92 90 88 98 88 C102 90 101 94 97 96 C95 101 91 103 86 99 Z", Skin, 2.1f, 2);
            if (o.Ornament != Ornament.None)
            {
                a.Glow(95, 74, 17, o.Gem.Bright(.3f).Veil(.8f));
                a.Icon(i => Icons.Jewel(i, o), 84, 62, 23);
            }
        }
        a.Canvas.Restore();
    }

    static void Head(Brush a, Outfit o)
    {
        a.Canvas.Save();
        a.Canvas.Translate(0, 2);
        Portraits.Face(a, Mood.Happy, o.Hat == Hat.None);
        a.Canvas.Restore();
        if (o.Hat == Hat.None) return;
        float size = o.Hat == Hat.Straw ? 92 : o.Hat is Hat.Cap or Hat.Scholar ? 66 : 62;
        float foot = o.Hat == Hat.Straw ? .72f : .80f;
        a.Icon(i => Icons.Headwear(i, o), 50 - size / 2, 35 - size * foot, size);
    }
}
