namespace Lanting.Art;

public enum Rarity { Common, Rare, Epic, Legend, Limited }

/// <summary>Small signs pinned to other things.</summary>
public static class Badges
{
    static readonly SKColor[] Colours =
        [SKColor.Parse("#8CA287"), SKColor.Parse("#3F97D6"), SKColor.Parse("#A05BD0"), SKColor.Parse("#F09A26"), SKColor.Parse("#E2453F")];

    public static SKColor Colour(Rarity rarity) => Colours[(int)rarity];

    /// <summary>A hanging tag, 54 by 31 without its line, the one for what is unique half as wide again: it bears two words. Its lower edge differs too, so nobody needs to tell colours apart.</summary>
    public static void Tag(Brush a, Rarity rarity)
    {
        SKColor colour = Colour(rarity);
        string tail = rarity switch
        {
            Rarity.Common => "L0 24",
            Rarity.Rare => "L27 29 L0 24",
            Rarity.Epic => "L40.500 29 L27 24 L13.500 29 L0 24",
            Rarity.Legend => "L45 31 L36 24 L27 31 L18 24 L9 31 L0 24",
            _ => "L65 31 L52 24 L39 31 L26 24 L13 31 L0 24",
        };
        int width = Width(rarity);
        a.Form($"M0 4 Q0 0 4 0 H{width - 4} Q{width} 0 {width} 4 V24 {tail} Z", colour, 2.4f, 3);
        a.Line($"M5 3.500 H{width - 5}", SKColors.White.Veil(.6f), 1.5f);
        if (rarity < Rarity.Legend) return;
        a.Ball(0, 12, 4.5f, 4.5f, Inks.GoldLight, 2, 2);
        a.Ball(width, 12, 4.5f, 4.5f, Inks.GoldLight, 2, 2);
    }

    /// <summary>Of a tag without its line.</summary>
    public static int Width(Rarity rarity) => rarity == Rarity.Limited ? 78 : 54;

    /// <summary>Red bead: something can be collected or read. A number stands on the wider one. Pale once that is known.</summary>
    public static void Dot(Brush brush, SKRect r, bool isPale = false)
    {
        float radius = r.Height / 2;
        using var path = Brush.Box(r.Left, r.Top, r.Width, r.Height, radius);
        brush.Shadow(r, radius, 0, 1.5f, 1.2f, new SKColor(40, 14, 10, 130));
        brush.Line(path, Inks.PaperLight, 4);
        if (isPale) brush.Wash(path, SKColor.Parse("#F3DDC0"), SKColor.Parse("#DDB891"));
        else brush.Wash(path, SKColor.Parse("#FF6A50"), SKColor.Parse("#D92B22"));
        // A sheen along the rim: a spot would read as a sign before the digit.
        using var sheen = Brush.Box(r.Left + radius * .6f, r.Top + 1.6f, r.Width - radius * 1.2f, 1.5f, .75f);
        brush.Fill(sheen, SKColors.White.Veil(.4f));
    }

    /// <summary>Red seal in a box of 100, pressed a little unevenly. Up to four characters, read from the right.</summary>
    public static void Seal(Brush brush, string text, Motif? sign = null) => brush.At(50, 50, .96f, -6, a =>
    {
        using var path = Brush.Svg("M-46 -44 Q-20 -49 6 -47 Q30 -49 46 -45 Q49 -18 46 4 Q49 28 45 46 Q18 49 -4 46 Q-28 49 -46 45 Q-49 20 -46 0 Q-49 -22 -46 -44 Z");
        a.Fill(path, Inks.Lacquer.Veil(.94f));
        a.Line("M-38 -37 H38 V38 H-38 Z", Inks.Paper.Veil(.9f), 3.4f);
        for (int i = 0; i < text.Length; i++)
        {
            bool four = text.Length > 2;
            using var character = Calligraphy.Character(text[i], four ? (i < 2 ? 18 : -18) : 0, i % 2 == 0 ? -18 : 17, four ? 33 : 36);
            a.Fill(character, Inks.PaperLight);
        }
        sign?.Invoke(a);
        a.Canvas.Save();
        a.Canvas.ClipPath(path, SKClipOperation.Intersect, true);
        var random = new Random(text.Length);
        for (int i = 0; i < 22; i++)
            a.Dot(random.NextSingle() * 96 - 48, random.NextSingle() * 96 - 48, .6f + random.NextSingle() * 1.5f, Inks.Paper.Veil(.55f));
        a.Canvas.Restore();
    });

    /// <summary>Red silk that hangs from a title board.</summary>
    public static void Tassel(Brush a)
    {
        a.Line("M0 -4 V10", Inks.LacquerDark, 2.4f);
        a.Ball(0, 12, 4.5f, 4.5f, Inks.Jade, 1.6f, 2);
        a.Form("M-4 17 H4 L6.5 42 Q0 45 -6.5 42 Z", Inks.Lacquer, 1.6f, 2);
        a.Line("M-1.6 21 L-2.6 40 M1.8 21 L2.8 40", Inks.LacquerDark, 1.2f);
        a.Line("M-4.4 19.5 H4.4", Inks.Gold, 2.2f);
    }

    /// <summary>The level's shield below the player's face.</summary>
    public static void Level(Brush a) => a.Form("M3 5 Q20 0 37 5 V21 Q20 33 3 21 Z", Inks.Gold, 2.4f, 3);
}
