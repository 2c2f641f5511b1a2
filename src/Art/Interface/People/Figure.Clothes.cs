namespace Lanting.Art;

/// <summary>The clothes of the figure. Shapes come from the cut, colours and patterns from the outfit.</summary>
public static partial class Figure
{
    static void Cape(Brush a, Outfit o, bool man)
    {
        if (o.Cut == Cut.Cloak)
        {
            Cloth(a, "M32 76 C16 100 8 140 2 182 C24 193 76 193 98 182 C92 140 84 100 68 76 Z", o, o.Trim.Dim(.12f), 3, 12, 178, .9f);
            a.Line("M24 108 C18 140 16 160 15 184 M76 108 C82 140 84 160 85 184", o.Trim.Dim(.5f).Veil(.6f), 1.5f);
            return;
        }
        if (o.Cut == Cut.War)
        {
            // Two banners on the back, as officers wear them.
            for (int s = -1; s <= 1; s += 2)
            {
                a.Rope($"M{50 + s * 12} 100 L{50 + s * 38} 34", Inks.WoodLight, 2, 1.6f);
                a.Form($"M{50 + s * 38} 34 C{50 + s * 50} 40 {50 + s * 54} 54 {50 + s * 60} 58 C{50 + s * 50} 64 {50 + s * 44} 66 {50 + s * 28} 62 Z", o.Main.Mix(o.Trim, .35f), 2.2f, 3);
                a.Ball(50 + s * 38, 32, 2.6f, 3.4f, Inks.Gold, 1.5f, 1.5f);
            }
            return;
        }
        if (o.Cut != Cut.Gown) return;
        SKColor silk = o.Under.Mix(o.Trim, .25f);
        a.Form("M34 84 C8 70 -4 92 6 112 C12 128 0 144 -2 160 C10 156 18 140 16 122 C12 104 14 92 34 94 Z", silk, 2.2f, 3);
        a.Form("M66 84 C92 70 104 92 94 112 C88 128 100 144 102 160 C90 156 82 140 84 122 C88 104 86 92 66 94 Z", silk, 2.2f, 3);
        a.Line("M32 89 C10 78 2 96 11 113 C16 128 6 144 3 154 M68 89 C90 78 98 96 89 113 C84 128 94 144 97 154", silk.Dim(.3f).Veil(.5f), 1);
    }

    static void Feet(Brush a, Outfit o, bool man)
    {
        bool boots = o.Cut == Cut.War;
        SKColor shoe = o.Cut == Cut.Work ? SKColor.Parse("#5B4636") : o.Trim.Dim(.35f);
        if (o.Cut is Cut.Work or Cut.War)
            for (int s = -1; s <= 1; s += 2)
            {
                SKColor legs = boots ? o.Main.Dim(.35f) : o.Under.Dim(.12f);
                a.Form($"M{50 + s * 3} 130 H{50 + s * 19} C{50 + s * 22} 152 {50 + s * 20} 166 {50 + s * 18} 180 H{50 + s * 6} C{50 + s * 3} 166 {50 + s * 3} 150 {50 + s * 3} 130 Z", legs, 2.2f, 3);
                if (boots) a.Form($"M{50 + s * 4} 160 H{50 + s * 20} L{50 + s * 18.5f} 184 H{50 + s * 5} Z", shoe, 2.2f, 3);
                else a.Line($"M{50 + s * 6} 172 H{50 + s * 18} M{50 + s * 6} 176 H{50 + s * 18}", o.Trim, 1.8f);
            }
        a.Form("M30 184 C30 176 46 176 47 184 V192 H25 C24 188 28 186 30 184 Z", shoe, 2.3f, 2);
        a.Form("M70 184 C70 176 54 176 53 184 V192 H75 C76 188 72 186 70 184 Z", shoe, 2.3f, 2);
        a.Line("M27 190.500 H46 M54 190.500 H73", Inks.PaperLight.Veil(.85f), 1.8f);
    }

    static void Skirt(Brush a, Outfit o, bool man)
    {
        switch (o.Cut)
        {
            case Cut.Work:
                Cloth(a, man ? "M34 114 H66 L73 148 C60 153 40 153 27 148 Z" : "M35 114 H65 L75 152 C60 158 40 158 25 152 Z", o, o.Main, 2, 26, 142, .5f);
                if (o.Hat == Hat.Cap)
                {
                    a.Form("M38 118 H62 L66 158 C56 162 44 162 34 158 Z", Inks.PaperLight, 2, 3);
                    a.Form("M43 134 H57 V145 Q50 149 43 145 Z", Inks.Paper, 1.3f, 1);
                }
                return;
            case Cut.War:
                Cloth(a, "M34 114 H66 L76 160 C60 166 40 166 24 160 Z", o, o.Main.Dim(.12f), 3, 24, 154, .8f);
                for (int s = -1; s <= 1; s += 2)
                {
                    using var plate = Brush.Svg($"M{50 + s * 8} 116 H{50 + s * 18} C{50 + s * 24} 128 {50 + s * 28} 142 {50 + s * 29} 154 L{50 + s * 14} 158 Z");
                    a.Form(plate, o.Trim.Dim(.08f), 2.3f, 3);
                    a.Inside(plate, p => Scales(p, 50 + s * 18, 118, 7, o.Trim));
                }
                a.Form("M43 116 H57 L60 166 L50 174 L40 166 Z", o.Main.Bright(.1f), 2.2f, 3);
                a.Line("M45 158 L50 164 L55 158 M45 150 L50 156 L55 150", o.Trim, 1.8f);
                return;
            case Cut.Gown:
                Cloth(a, man ? "M35 116 H65 C70 138 75 162 78 184 C62 190 38 190 22 184 C25 162 30 138 35 116 Z"
                    : "M36 116 H64 C72 136 82 160 88 182 C66 191 34 191 12 182 C18 160 28 136 36 116 Z", o, o.Under.Mix(o.Main, .35f), 2, 18, 180, 0);
                Cloth(a, man ? "M35 116 H65 L74 168 L62 160 L50 170 L38 160 L26 168 Z"
                    : "M36 116 H64 C70 130 78 150 82 164 Q74 172 66 164 Q58 174 50 166 Q42 174 34 164 Q26 172 18 164 C22 150 30 130 36 116 Z", o, o.Main, 2, 24, 164, .95f);
                a.Form("M47 118 H53 L55 174 L50 180 L45 174 Z", o.Trim, 1.8f, 2);
                return;
        }
        Cloth(a, man ? "M34 116 H66 C69 138 72 162 74 184 C60 189 40 189 26 184 C28 162 31 138 34 116 Z"
            : "M35 116 H65 C70 136 77 160 81 183 C62 190 38 190 19 183 C23 160 30 136 35 116 Z", o, o.Main, 5, 14, 180, .95f);
        a.Form(man ? "M43 118 H57 L59 178 C54 180 46 180 41 178 Z" : "M44 118 H56 L61 181 C54 183 46 183 39 181 Z", o.Under, 2, 2.5f);
        a.Line("M42 172 C47 173.500 53 173.500 58 172 M42.500 168 C47 169.500 53 169.500 57.500 168", o.Trim, 1.8f);
    }

    /// <summary>A piece of clothing with its weave, folds and hem.</summary>
    static void Cloth(Brush a, string shape, Outfit o, SKColor colour, float hem, float left, float foot, float weave)
    {
        using var path = Brush.Svg(shape);
        a.Form(path, colour, 2.5f, 4);
        a.Inside(path, c =>
        {
            if (weave > 0)
                for (int i = 0; i < 3; i++) Icons.Cloth(c, o, 50, foot - 14 - i * 21, weave * (1 - i * .16f));
            for (int i = -2; i <= 2; i++)
                c.Fill($"M{50 + i * 6.5f} 122 C{50 + i * 8.5f} 145 {50 + i * 12} 165 {50 + i * 14} 194 H{50 + i * 14 + 3.4f} C{50 + i * 12 + 2.6f} 165 {50 + i * 8.5f + 1.2f} 145 {50 + i * 6.5f} 122 Z", colour.Dim(.5f).Veil(.24f));
            c.Line($"M{left - 8} {foot - 3} C38 {foot + 6} 62 {foot + 6} {108 - left} {foot - 3}", o.Trim, hem);
            c.Line($"M{left - 8} {foot - 5 - hem} C38 {foot + 4 - hem} 62 {foot + 4 - hem} {108 - left} {foot - 5 - hem}", o.Under.Veil(.8f), 1);
        });
    }

    static void Scales(Brush a, float x, float top, int rows, SKColor metal)
    {
        for (int row = 0; row < rows; row++)
            for (int i = -3; i <= 3; i++)
                a.Form($"M{x + i * 5 + row % 2 * 2.5f - 2.5f} {top + row * 5.6f} h5 v3.500 q-2.500 4 -5 0 Z", metal.Bright(.18f), .8f, .8f);
    }

    static void Torso(Brush a, Outfit o, bool man)
    {
        float s = man ? 20.5f : 17.5f, waist = man ? 16.5f : 14.5f;
        a.Slab(44, 64, 12, 16, 4, WomansSkin.Dim(.16f), 2, 0);
        using (var jacket = Brush.Svg($"M42 76 C{50 - s} 77 {50 - s - 1.5f} 84 {50 - s} 96 L{50 - waist} 120 H{50 + waist} L{50 + s} 96 C{50 + s + 1.5f} 84 {50 + s} 77 58 76 L50 86 Z"))
        {
            a.Form(jacket, o.Main, 2.4f, 3.5f);
            a.Inside(jacket, j =>
            {
                Icons.Cloth(j, o, 50, 100, .62f);
                j.Line($"M{50 - s * .7f} 92 C{50 - s * .5f} 100 {50 - s * .55f} 110 {50 - s * .6f} 120 M{50 + s * .7f} 92 C{50 + s * .5f} 100 {50 + s * .55f} 110 {50 + s * .6f} 120", o.Main.Dim(.5f).Veil(.4f), 1.2f);
            });
        }
        a.Fill("M42 75 H58 L50 94 Z", o.Under);
        a.Fill("M45.500 73 H54.500 L50 84 Z", WomansSkin.Dim(.16f));
        a.Form("M39.500 77 L44 74.500 L52.500 89 L48.500 94 Z", o.Trim, 1.8f, 1.4f);
        a.Form("M60.500 77 L56 74.500 L36 112 L37 119 H42 Z", o.Trim, 1.8f, 1.6f);
        a.Line("M58.500 77.500 L39 115 M42 77.500 L49 90", o.Under.Veil(.7f), .8f);
        switch (o.Cut)
        {
            case Cut.War:
                using (var mail = Brush.Svg($"M{50 - s + 3} 90 C44 96 56 96 {50 + s - 3} 90 L{50 + waist} 113 H{50 - waist} Z"))
                {
                    a.Form(mail, o.Trim, 2.2f, 3);
                    a.Inside(mail, m => Scales(m, 50, 91, 5, o.Trim));
                }
                a.Ball(50, 102, 6.5f, 6.5f, Inks.Gold, 2, 3);
                a.Ball(50, 102, 3, 3, o.Gem, 1.4f, 1.5f);
                break;
            case Cut.Cloak:
                a.Form($"M40 75 C{50 - s - 4} 78 {50 - s - 9} 88 {50 - s - 9} 98 C{50 - s + 2} 103 42 98 50 90 C58 98 {50 + s - 2} 103 {50 + s + 9} 98 C{50 + s + 9} 88 {50 + s + 4} 78 60 75 L50 85 Z", o.Trim, 2.3f, 4);
                a.Line($"M{50 - s - 6} 96 C{50 - s + 2} 99 42 95 50 87.500 C58 95 {50 + s - 2} 99 {50 + s + 6} 96", o.Under.Veil(.8f), 1.3f);
                a.Ball(50, 86, 4, 4, o.Gem, 1.8f, 2);
                break;
            case Cut.Robe when man:
                a.Form($"M{50 - s + 1} 86 L{50 - waist + 1} 119 H40 L42 88 Z M{50 + s - 1} 86 L{50 + waist - 1} 119 H61 L59 88 Z", o.Trim.Dim(.12f), 1.8f, 2);
                break;
        }
    }

    static void Belt(Brush a, Outfit o, bool man)
    {
        float w = man ? 18.5f : 17;
        a.Slab(50 - w, 113, w * 2, 9, 3, o.Cut == Cut.Work ? o.Trim.Dim(.15f) : o.Trim, 2.2f, 2);
        if (o.Cut == Cut.Work)
        {
            a.Form("M52 120 L58 140 L52 138 L49 144 L46 120 Z", o.Trim, 1.8f, 1.5f);
            return;
        }
        a.Line($"M{50 - w + 3} 117.500 H{50 + w - 3}", o.Under.Veil(.6f), 1);
        a.Ball(50, 117.5f, 4.6f, 4.6f, o.Gem, 2, 2.5f);
        a.Line("M40 122 V134", Inks.Lacquer, 1.8f);
        a.Ball(40, 137, 4, 4, o.Ornament is Ornament.Ring or Ornament.Bangle ? o.Gem : Inks.Jade, 1.9f, 2);
        a.Form("M38 142 H42 L43.500 154 H36.500 Z", Inks.Lacquer, 1.6f, 1.5f);
        if (!man) a.Form("M58 121 C64 132 62 146 66 158 L60 155 C58 146 58 134 54 122 Z", o.Under, 1.6f, 1.5f);
    }

    /// <summary>The near hand is raised and carries the ornament, which floats a finger above the palm.</summary>
    static void Sleeve(Brush a, Outfit o, bool man, bool near)
    {
        SKColor skin = man ? MansSkin : WomansSkin;
        float aside = man ? 2.5f : 0;
        a.Canvas.Save();
        if (near) a.Canvas.Translate(aside, 0);
        else
        {
            a.Canvas.Translate(100 - aside, 0);
            a.Canvas.Scale(-1, 1);
        }
        bool narrow = o.Cut is Cut.Work or Cut.War;
        if (!near)
        {
            a.Ball(narrow ? 78 : 80, 131, 5, 5.6f, skin, 2.1f, 2);
            if (narrow)
            {
                a.Form("M60 78 C70 78 75 88 78 102 L83 126 L72 129 L64 106 Z", o.Main, 2.4f, 4);
                a.Form("M80 112 L84 126 L72 129 L69 116 Z", o.Trim, 2, 2);
            }
            else
            {
                a.Form("M60 78 C72 78 78 90 84 108 L92 134 C86 142 72 142 68 134 L62 104 Z", o.Main, 2.4f, 4);
                a.Line("M72 96 C76 108 78 120 79 132 M66 100 C69 112 71 122 72 132", o.Main.Dim(.5f).Veil(.4f), 1.2f);
                a.Form("M91 129 L93 137 C86 145 72 144 67 136 L66 128 C74 134 84 134 91 129 Z", o.Trim, 2, 2);
            }
        }
        else
        {
            if (narrow)
            {
                a.Form("M60 78 C70 76 77 84 81 96 L92 98 L93 108 C84 112 74 112 70 106 L63 100 Z", o.Main, 2.4f, 4);
                a.Form("M82 96 L92 97 L93 108 L84 110 Z", o.Trim, 2, 2);
            }
            else
            {
                a.Form("M60 78 C72 76 80 86 84 100 L94 108 C98 126 88 142 80 146 C74 134 68 122 64 106 Z", o.Main, 2.4f, 4);
                a.Line("M70 94 C76 108 80 122 81 138 M78 100 C84 110 87 120 87 132", o.Main.Dim(.5f).Veil(.4f), 1.2f);
                a.Form("M84 98 L92 95 C100 108 98 132 82 150 L77 143 C88 130 92 112 84 98 Z", o.Trim, 2, 2);
            }
            a.Form("M86 99 C84 92 90 88 98 88 C102 90 101 94 97 96 C95 101 91 103 86 99 Z", skin, 2.1f, 2);
            a.Line("M90 93 C93 92 96 91.500 99 91.500", skin.Dim(.4f), .9f);
            if (o.Ornament != Ornament.None)
            {
                a.Glow(95, 74, 17, o.Gem.Bright(.3f).Veil(.8f));
                a.At(84, 62, .23f, 0, i => Icons.Jewel(i.Inked(1.4f), o));
            }
        }
        if (o.Cut == Cut.War)
        {
            a.Form("M58 78 C72 72 82 80 82 94 C74 98 64 94 58 86 Z", o.Trim, 2.3f, 3);
            a.Line("M62 82 C70 80 77 84 78 92", Inks.GoldLight.Veil(.8f), 1.4f);
        }
        a.Canvas.Restore();
    }
}
