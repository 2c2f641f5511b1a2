namespace Lanting.Art;

/// <summary>A layer of the figure and the joint it turns about.</summary>
public sealed record FigurePart(string Name, string? Parent, SKPoint Joint, Action<Brush, Outfit, bool> Paint);

/// <summary>The player's own figure, a woman or a man, in a box of 140 by 220. Each layer fills the same box, so they fit without any table of places.</summary>
public static partial class Figure
{
    public const float Width = 140, Height = 220;

    static readonly Person Woman = Cast.Speakers[2] with { Headgear = Headgear.None, Hair = Hair.Ponytail, Brow = 1.8f };
    static readonly Person Man = Woman with { Lashes = false, Brow = 2.9f, Skin = SKColor.Parse("#F9D3AC"), Hair = Hair.Hidden };

    static readonly Mood[] Moods = [Mood.Calm, Mood.Laughing, Mood.Happy, Mood.Smug, Mood.Calm, Mood.Happy, Mood.Calm, Mood.Smug];

    /// <summary>From back to front.</summary>
    public static readonly FigurePart[] Parts =
    [
        new("cape", "body", new(50, 80), Cape),
        new("hair", "head", new(50, 40), BackHair),
        new("far sleeve", "body", new(34, 82), (a, o, man) => Sleeve(a, o, man, false)),
        new("feet", null, new(50, 190), Feet),
        new("skirt", "feet", new(50, 120), Skirt),
        new("body", "skirt", new(50, 120), Torso),
        new("belt", "skirt", new(50, 118), Belt),
        new("head", "body", new(50, 72), Head),
        new("near sleeve", "body", new(66, 82), (a, o, man) => Sleeve(a, o, man, true)),
    ];

    /// <summary>Plain clothes have no cape.</summary>
    public static bool Wears(FigurePart part, Outfit outfit) => part != Parts[0] || outfit.Cut is Cut.Cloak or Cut.War or Cut.Gown;

    public static void Paint(Brush brush, FigurePart part, Outfit outfit, bool man) =>
        brush.At(20, 20, 1, 0, a => part.Paint(a.Inked(.72f), outfit, man));

    public static void Paint(Brush brush, Outfit outfit, bool man)
    {
        foreach (var part in Parts.Where(part => Wears(part, outfit))) Paint(brush, part, outfit, man);
    }

    static void BackHair(Brush a, Outfit o, bool man)
    {
        SKColor hair = Woman.HairColour.Dim(.08f);
        if (man) Portraits.Lock(a, "M32 34 C29 50 31 62 38 70 H62 C69 62 71 50 68 34 Z", hair, 2.4f, 4, false);
        else Portraits.Lock(a, "M29 34 C23 60 24 92 31 112 C41 119 59 119 69 112 C77 90 77 58 71 34 Z", hair, 2.4f, 4, false);
    }

    static void Head(Brush a, Outfit o, bool man)
    {
        Person person = man ? Man : Woman;
        if (man) person = person with { Beard = o.Cut switch { Cut.Work or Cut.War => Beard.Stubble, Cut.Robe when o.Hat != Hat.None => Beard.Goatee, Cut.Cloak => Beard.Moustache, _ => Beard.None } };
        if (o.Hat == Hat.None) person = person with { Hair = Hair.Topknot, Trim = o.Trim };
        a.At(0, 2, 1, 0, h => Portraits.Head(h, person with { Trim = o.Gem }, Moods[(o.Main.Red + o.Main.Blue) % Moods.Length]));
        if (o.Hat == Hat.None) return;
        float size = o.Hat == Hat.Straw ? 92 : o.Hat is Hat.Cap or Hat.Scholar ? 66 : 62, foot = o.Hat == Hat.Straw ? .72f : .80f;
        a.At(50 - size / 2, 35 - size * foot, size / 100, 0, h => Icons.Headwear(h, o));
    }
}
