namespace Lanting.Art;

/// <summary>A layer of the figure and the joint it turns about.</summary>
/// <param name="IsOfFace">Looks different for each face, the others only for women and men.</param>
public sealed record FigurePart(string Name, string? Parent, SKPoint Joint, Action<Brush, Outfit, int> Paint, bool IsOfFace = false);

/// <summary>The player's own figure, with the face he has chosen, in a box of 140 by 220. Each layer fills the same box, so they fit without any table of places.</summary>
public static partial class Figure
{
    public const float Width = 140, Height = 220;

    static readonly SKColor WomansSkin = Cast.Fair, MansSkin = SKColor.Parse("#F9D3AC");

    /// <summary>From back to front.</summary>
    public static readonly FigurePart[] Parts =
    [
        new("cape", "body", new(50, 80), Body(Cape)),
        new("hair", "head", new(50, 40), BackHair, true),
        new("far sleeve", "body", new(34, 82), Body((a, o, man) => Sleeve(a, o, man, false))),
        new("feet", null, new(50, 190), Body(Feet)),
        new("skirt", "feet", new(50, 120), Body(Skirt)),
        new("body", "skirt", new(50, 120), Body(Torso)),
        new("belt", "skirt", new(50, 118), Body(Belt)),
        new("head", "body", new(50, 72), Head, true),
        new("near sleeve", "body", new(66, 82), Body((a, o, man) => Sleeve(a, o, man, true))),
    ];

    /// <summary>Whoever has an animal's face wears the first one.</summary>
    public static int Faces => Cast.Players.Length;

    public static bool IsMan(int face) => !Cast.Players[face].Person.Lashes;

    /// <summary>Plain clothes have no cape.</summary>
    public static bool Wears(FigurePart part, Outfit outfit) => part != Parts[0] || outfit.Cut is Cut.Cloak or Cut.War or Cut.Gown;

    public static void Paint(Brush brush, FigurePart part, Outfit outfit, int face) =>
        brush.At(20, 20, 1, 0, a => part.Paint(a.Inked(.72f), outfit, face));

    public static void Paint(Brush brush, Outfit outfit, int face)
    {
        foreach (var part in Parts.Where(part => Wears(part, outfit))) Paint(brush, part, outfit, face);
    }

    static Action<Brush, Outfit, int> Body(Action<Brush, Outfit, bool> paint) => (a, o, face) => paint(a, o, IsMan(face));

    /// <summary>Below a hat there is no room for buns, flowers and other caps.</summary>
    static Person Wearer(Outfit o, int face)
    {
        Person person = Cast.Players[face].Person with { Skin = IsMan(face) ? MansSkin : WomansSkin };
        return o.Hat == Hat.None ? person : person with
        {
            Headgear = Headgear.None, Trim = o.Gem,
            Hair = person.Hair switch { Hair.TwinBuns or Hair.Updo => Hair.Ponytail, Hair.Topknot => Hair.Hidden, var hair => hair }
        };
    }

    static void BackHair(Brush a, Outfit o, int face)
    {
        Person person = Wearer(o, face);
        SKColor hair = person.HairColour.Dim(.08f);
        if (person.Hair == Hair.Bald) return;
        if (IsMan(face)) Portraits.Lock(a, "M32 34 C29 50 31 62 38 70 H62 C69 62 71 50 68 34 Z", hair, 2.4f, 4, false);
        else Portraits.Lock(a, "M29 34 C23 60 24 92 31 112 C41 119 59 119 69 112 C77 90 77 58 71 34 Z", hair, 2.4f, 4, false);
    }

    static void Head(Brush a, Outfit o, int face)
    {
        a.At(0, 2, 1, 0, h => Portraits.Head(h, Wearer(o, face), Cast.Players[face].Mood));
        if (o.Hat == Hat.None) return;
        float size = o.Hat == Hat.Straw ? 92 : o.Hat is Hat.Cap or Hat.Scholar ? 66 : 62, foot = o.Hat == Hat.Straw ? .72f : .80f;
        a.At(50 - size / 2, 35 - size * foot, size / 100, 0, h => Icons.Headwear(h, o));
    }
}
