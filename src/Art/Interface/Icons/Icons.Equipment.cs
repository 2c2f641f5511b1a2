namespace Lanting.Art;

/// <summary>Forty-five pieces from three cuts and fifteen rows of colours.</summary>
public static partial class Icons
{
    /// <summary>Piece 0..44: set by set, hat, robe, ornament.</summary>
    public static Motif Piece(int index)
    {
        var outfit = Outfits.All[index / 3 + 1];
        return (index % 3) switch { 0 => a => Headwear(a, outfit), 1 => a => Robe(a, outfit), _ => a => Jewel(a, outfit) };
    }

    public static void Robe(Brush a, Outfit o)
    {
        a.Form("M34 14 C22 18 12 28 3 54 L3 66 L27 71 L32 52 Z", o.Main.Dim(.08f), 3.3f, 5);
        a.Form("M66 14 C78 18 88 28 97 54 L97 66 L73 71 L68 52 Z", o.Main.Dim(.08f), 3.3f, 5);
        a.Form("M3 57 L29 63 L27 72 L2 66 Z M97 57 L71 63 L73 72 L98 66 Z", o.Trim, 2.6f, 2);
        a.Form("M33 13 C40 18 60 18 67 13 L74 52 L79 92 C60 97 40 97 21 92 L26 52 Z", o.Main, 3.4f, 6);
        using (var skirt = Brush.Svg("M26 56 H74 L79 92 C60 97 40 97 21 92 Z"))
        {
            a.Canvas.Save();
            a.Canvas.ClipPath(skirt, SKClipOperation.Intersect, true);
            Cloth(a, o, 50, 76, 1);
            a.Canvas.Restore();
        }
        a.Fill("M45 62 L40 94 H60 L55 62 Z", o.Under.Veil(.9f));
        a.Form("M35 12 L44 10 L54 34 L50 50 Z", o.Under, 2.2f, 2);
        a.Form("M65 12 L56 10 L40 46 L47 52 Z", o.Trim, 2.4f, 2);
        a.Slab(25, 49, 50, 11, 3, o.Trim, 3, 3);
        a.Ball(50, 54.5f, 6.5f, 6.5f, o.Gem, 2.6f, 3);
        a.Line("M23 87 C40 92 60 92 77 87", o.Trim, 4);
    }

    /// <summary>Woven pattern around a point; the caller clips it to the cloth.</summary>
    public static void Cloth(Brush a, Outfit o, float x, float y, float scale) => a.At(x, y, scale, 0, c =>
    {
        SKColor thread = o.Trim.Mix(o.Under, .45f).Veil(.85f);
        switch (o.Pattern)
        {
            case Pattern.Hem:
                c.Line("M-34 4 H34", thread, 3);
                break;
            case Pattern.Clouds:
                for (int i = -1; i <= 1; i += 2) c.Line($"M{i * 10} 4 C{i * 10} -6 {i * 22} -6 {i * 22} 2 C{i * 22} 8 {i * 15} 7 {i * 16} 2", thread, 2.6f);
                break;
            case Pattern.Flowers:
                for (int i = 0; i < 4; i++) Blossom(c, i % 2 == 0 ? -19 + i * 2 : 16 + i * 2, i < 2 ? -6 : 8, 5.4f, o.Under, o.Trim);
                break;
            case Pattern.Scales:
                string scales = "";
                for (int row = 0; row < 5; row++)
                {
                    scales += $"M{row % 2 * 4.5f - 40.5f} {row * 7 - 16} ";
                    for (int i = 0; i < 9; i++) scales += "q4.5 7 9 0 ";
                }
                c.Line(scales, thread, 1.9f);
                break;
            case Pattern.Feathers:
                for (int i = -3; i <= 3; i++) c.Fill($"M{i * 10} 18 C{i * 10 - 5} 8 {i * 10 - 3} 0 {i * 10} -5 C{i * 10 + 3} 0 {i * 10 + 5} 8 {i * 10} 18 Z", thread);
                break;
            case Pattern.Coins:
                for (int i = -1; i <= 1; i++)
                {
                    using var coin = Brush.Oval(i * 22, i * i * 6 - 2, 6.5f, 6.5f);
                    c.Line(coin, thread, 1.8f);
                    c.Line($"M{i * 22 - 2} {i * i * 6 - 4} h4 v4 h-4 Z", thread, 1.3f);
                }
                break;
            case Pattern.Stars:
                for (int i = 0; i < 6; i++)
                {
                    using var star = Brush.Star(i % 2 == 0 ? -24 + i * 3 : 12 + i * 3, i * 6 - 16, 4.6f, 1.6f, 4);
                    c.Fill(star, thread);
                }
                break;
        }
    });

    public static void Blossom(Brush a, float x, float y, float r, SKColor petal, SKColor heart)
    {
        for (int i = 0; i < 5; i++)
        {
            double t = i * Math.PI * .4 - Math.PI / 2;
            a.Dot(x + r * .62f * (float)Math.Cos(t), y + r * .62f * (float)Math.Sin(t), r * .5f, petal);
        }
        a.Dot(x, y, r * .3f, heart);
    }

    public static void Headwear(Brush a, Outfit o)
    {
        switch (o.Hat)
        {
            case Hat.Straw:
                a.Form("M50 16 C58 30 78 50 97 66 C84 80 16 80 3 66 C22 50 42 30 50 16 Z", SKColor.Parse("#E8C06A"), 3.5f, 7);
                a.Line("M50 22 L30 74 M50 22 L70 74 M50 22 V77 M50 22 L14 68 M50 22 L86 68", SKColor.Parse("#A97A33"), 2.4f);
                a.Line("M26 55 C40 61 60 61 74 55", o.Trim, 4);
                break;
            case Hat.Cap:
                a.Form("M18 66 C14 30 32 18 50 18 C68 18 86 30 82 66 Z", o.Main, 3.5f, 7);
                a.Form("M12 62 C36 54 64 54 88 62 V78 C64 70 36 70 12 78 Z", o.Trim, 3.4f, 4);
                a.Ball(50, 66, 6, 6, o.Gem, 2.6f, 3);
                a.Form("M80 60 C96 62 98 76 92 88 C86 80 82 76 80 72 Z", o.Main, 3, 3);
                break;
            case Hat.Scholar:
                a.Form("M26 58 C2 44 -6 54 2 62 C10 70 20 68 28 66 Z M74 58 C98 44 106 54 98 62 C90 70 80 68 72 66 Z", o.Main.Dim(.2f), 3.2f, 4);
                a.Form("M31 60 C27 26 36 14 50 14 C64 14 73 26 69 60 Z", o.Main.Dim(.1f), 3.4f, 6);
                a.Form("M20 68 C18 44 32 36 50 36 C68 36 82 44 80 68 Z", o.Main, 3.4f, 6);
                a.Form("M17 64 C40 57 60 57 83 64 V79 C60 73 40 73 17 79 Z", o.Trim, 3.4f, 4);
                a.Form("M50 40 L58 49 L50 58 L42 49 Z", o.Gem, 2.8f, 3);
                break;
            default:
                Coronet(a, o);
                break;
        }
    }

    static void Coronet(Brush a, Outfit o)
    {
        SKColor metal = o.Trim.Bright(.1f);
        if (o.Hat is Hat.Winged or Hat.Feather or Hat.Phoenix)
            for (int s = -1; s <= 1; s += 2)
                a.At(50, 50, 1, 0, w =>
                {
                    w.Canvas.Scale(s, 1);
                    SKColor wing = o.Hat == Hat.Phoenix ? o.Main.Bright(.1f) : o.Main;
                    w.Form("M16 10 C34 6 48 -12 47 -36 C34 -34 18 -22 12 -2 Z", wing, 3.2f, 5);
                    w.Line("M20 4 C30 -4 38 -16 41 -28", o.Under, 2.6f);
                    if (o.Hat == Hat.Phoenix) w.Ball(42, -27, 4.5f, 6, Inks.Gold, 2.2f, 2);
                });
        if (o.Hat == Hat.Dragon)
        {
            a.Rope("M36 34 C28 22 30 10 18 6 M64 34 C72 22 70 10 82 6", Inks.Gold, 6);
            a.Rope("M28 20 L14 20 M72 20 L86 20", Inks.Gold, 4);
        }
        if (o.Hat == Hat.Sun)
        {
            using var rays = Brush.Star(50, 36, 37, 23, 14);
            a.Form(rays, Inks.Gold, 3, 4);
        }
        a.Form("M22 66 C20 48 30 42 34 30 C38 42 42 40 50 12 C58 40 62 42 66 30 C70 42 80 48 78 66 Z", metal, 3.5f, 6);
        a.Ball(50, 43, 9, 11, o.Gem, 3, 4);
        a.Dot(47, 38.5f, 2.6f, SKColors.White.Veil(.9f));
        if (o.Hat == Hat.Flower)
        {
            Blossom(a, 26, 50, 15, o.Main.Bright(.25f), Inks.Gold);
            Blossom(a, 74, 50, 15, o.Main.Bright(.25f), Inks.Gold);
        }
        a.Form("M15 64 C38 56 62 56 85 64 V79 C62 71 38 71 15 79 Z", o.Main, 3.4f, 4);
        a.Line("M20 72 C40 65 60 65 80 72", o.Under.Veil(.9f), 2.6f);
        a.Dot(33, 68.5f, 2.8f, o.Gem.Bright(.3f));
        a.Dot(67, 68.5f, 2.8f, o.Gem.Bright(.3f));
    }

    public static void Jewel(Brush a, Outfit o)
    {
        switch (o.Ornament)
        {
            case Ornament.Beads:
                for (int i = 0; i < 12; i++)
                {
                    double t = i * Math.PI / 6 - Math.PI / 2;
                    a.Ball(50 + 31 * (float)Math.Cos(t), 44 + 31 * (float)Math.Sin(t), 8.6f, 8.6f, i == 6 ? Inks.Gold : o.Gem, 2.8f, 4);
                }
                a.Line("M50 84 V90", Inks.Lacquer, 3);
                a.Form("M46 88 H54 L57 99 H43 Z", Inks.Lacquer, 2.4f, 2);
                break;
            case Ornament.Sceptre:
                a.Rope("M22 88 C44 76 40 50 62 38", o.Gem, 9);
                a.Form("M48 34 C38 20 52 8 62 16 C68 4 88 10 84 26 C98 30 92 50 78 46 C72 58 54 52 56 42 C52 42 50 38 48 34 Z", o.Gem, 3.4f, 6);
                a.Ball(69, 30, 7, 7, Inks.Lacquer, 2.6f, 3);
                a.Line("M22 88 C16 92 14 94 12 98", Inks.Lacquer, 4);
                break;
            case Ornament.Pearl:
                a.Glow(50, 46, 48, o.Gem.Veil(.9f));
                a.Form("M50 8 C42 22 20 30 22 50 C24 70 76 70 78 50 C80 30 58 22 50 8 Z", Inks.Gold, 3, 4);
                a.Ball(50, 48, 23, 23, o.Gem, 3.4f, 7);
                a.Dot(42, 39, 6, SKColors.White.Veil(.9f));
                a.Form("M20 76 C36 68 64 68 80 76 C70 92 30 92 20 76 Z", o.Main, 3.3f, 4);
                break;
            case Ornament.Gourd:
                a.Ball(50, 67, 27, 25, o.Gem, 3.5f, 8);
                a.Ball(50, 33, 17, 16, o.Gem, 3.5f, 6);
                a.Fill("M40 44 H60 V50 H40 Z", o.Gem);
                a.Slab(43, 8, 14, 12, 4, Inks.WoodLight, 3, 3);
                a.Rope("M34 49 C44 54 56 54 66 49", Inks.Lacquer, 4.5f);
                a.Dot(38, 60, 5, SKColors.White.Veil(.9f), 8);
                break;
            case Ornament.Bangle:
                using (var outer = Brush.Oval(50, 52, 38, 34))
                using (var inner = Brush.Oval(50, 50, 23, 18))
                using (var ring = outer.Op(inner, SKPathOp.Difference))
                    a.Form(ring, o.Gem, 3.5f, 7);
                a.Line("M19 48 C22 34 32 26 42 24", SKColors.White.Veil(.85f), 4);
                a.Slab(41, 69, 18, 18, 4, Inks.Gold, 3, 4);
                break;
            default:
                using (var outer = Brush.Oval(50, 62, 29, 29))
                using (var inner = Brush.Oval(50, 63, 18, 18))
                using (var ring = outer.Op(inner, SKPathOp.Difference))
                    a.Form(ring, o.Trim.Mix(Inks.Gold, .45f), 3.5f, 5);
                a.Form("M34 22 L42 10 H58 L66 22 L50 42 Z", o.Gem, 3.5f, 5);
                a.Line("M34 22 H66 M43 22 L50 40 L57 22 L50 11", SKColors.White.Veil(.65f), 1.8f);
                a.Form("M38 36 C44 42 56 42 62 36 L58 46 H42 Z", Inks.Gold, 2.6f, 2);
                break;
        }
    }
}
