namespace Lanting.Art;

public enum Hair { Topknot, Ponytail, TwinBuns, Updo, Long, Grey, Bald, Messy, Bob, Hidden }

public enum Headgear { None, RoundCap, RichCap, SageCap, Constable, Felt, Horns, Hood, Flowers, Ribbon }

public enum Beard { None, Moustache, Goatee, Sage, Stubble }

public enum HeldThing { None, Abacus, Fan, Ladle, Talisman, Baton, Staff, Bun, Lantern, Flame, Scroll, Herbs, Ring }

/// <summary>A person of the town as a list of choices; one row makes one face.</summary>
public sealed record Person(string Name, SKColor Skin, SKColor HairColour, Hair Hair, Headgear Headgear, Beard Beard, SKColor Cloth, SKColor Under, SKColor Trim,
    HeldThing HeldThing, float Width = 1, float Brow = 2.2f, bool Lashes = false, bool Old = false, Pattern Pattern = Pattern.Plain);

public static partial class Portraits
{
    static readonly SKColor Fair = SKColor.Parse("#FFDFBE"), Tan = SKColor.Parse("#F2C08E"), Pale = SKColor.Parse("#D9EDF2");
    static readonly SKColor Black = SKColor.Parse("#423038"), Brown = SKColor.Parse("#6B4433"), White = SKColor.Parse("#F1EDE6");

    static SKColor C(string hex) => SKColor.Parse(hex);

    /// <summary>The cast of the haunted village, in the order of the story's picture numbers.</summary>
    public static readonly Person[] Cast =
    [
        new("李掌柜", Fair, Black, Hair.Hidden, Headgear.RoundCap, Beard.Moustache, C("#8A5140"), C("#F5E5C0"), C("#E0A63E"), HeldThing.Abacus, 1.1f, 2.6f),
        new("付大官人", Fair, Black, Hair.Hidden, Headgear.RichCap, Beard.Goatee, C("#8D4FA6"), C("#FFF0C8"), C("#F0B63E"), HeldThing.Ring, 1.22f, 2.4f, Pattern: Pattern.Clouds),
        new("沈小满", Fair, Black, Hair.Ponytail, Headgear.Ribbon, Beard.None, C("#3FA08F"), C("#FFF8E4"), C("#1F6A63"), HeldThing.None, Pattern: Pattern.Clouds),
        new("胡半仙", Tan, Black, Hair.Hidden, Headgear.SageCap, Beard.Goatee, C("#E3B24A"), C("#FFF3D3"), C("#3D4C7A"), HeldThing.Talisman, .92f, 2, Pattern: Pattern.Stars),
        new("王大婶", Tan, Brown, Hair.Updo, Headgear.None, Beard.None, C("#D9714A"), C("#FFF0D2"), C("#8E3A2C"), HeldThing.Ladle, 1.14f, 2.4f, true),
        new("阿鸢", Fair, Brown, Hair.TwinBuns, Headgear.None, Beard.None, C("#8CBF5F"), C("#FFFBE8"), C("#F08A9B"), HeldThing.Herbs, .98f, 1.9f, true, Pattern: Pattern.Flowers),
        new("陈捕头", Tan, Black, Hair.Hidden, Headgear.Constable, Beard.Stubble, C("#3D5B92"), C("#E9EEF2"), C("#C23B2C"), HeldThing.Baton, 1.05f, 3.4f),
        new("周村长", Tan, White, Hair.Bald, Headgear.None, Beard.Sage, C("#7D8F6A"), C("#F6EBD3"), C("#54633F"), HeldThing.Staff, 1, 3.6f, false, true),
        new("“鬼王”", C("#A9DCC2"), C("#3F5A66"), Hair.Messy, Headgear.Horns, Beard.None, C("#4B4566"), C("#B6A5D8"), C("#D64A3A"), HeldThing.Flame, 1.12f, 4, Pattern: Pattern.Scales),
        new("阿飘", Pale, C("#4A5878"), Hair.Long, Headgear.None, Beard.None, C("#E9F2F6"), C("#FFFFFF"), C("#9DBFE0"), HeldThing.Flame, .94f, 1.6f, true),
        new("丁八两", Tan, Brown, Hair.Messy, Headgear.None, Beard.Stubble, C("#A98B62"), C("#E6D2A8"), C("#6F7F5A"), HeldThing.Bun, 1, 2.8f),
        new("白夫人", Fair, Black, Hair.Updo, Headgear.Flowers, Beard.None, C("#F0B2BE"), C("#FFF9F1"), C("#B7476B"), HeldThing.Fan, .94f, 1.7f, true, Pattern: Pattern.Flowers),
        new("更夫老莫", Tan, Brown, Hair.Hidden, Headgear.Felt, Beard.Moustache, C("#66707E"), C("#DDD2BC"), C("#3F4956"), HeldThing.Lantern, .94f, 2.2f),
        new("蒙面人", Fair, Black, Hair.Hidden, Headgear.Hood, Beard.None, C("#3D3A4E"), C("#5B5872"), C("#8C2F36"), HeldThing.Scroll, 1, 2.8f),
    ];

    /// <summary>Faces the player can choose; the last two are not people, and proud of it.</summary>
    public static readonly (string Name, SKColor Back, Motif Paint)[] Avatars =
    [
        ("小满", C("#BFE6D2"), a => Paint(a, Cast[2], Mood.Happy)),
        ("青岚", C("#FFD9C4"), a => Paint(a, new("青岚", Fair, Black, Hair.Ponytail, Headgear.Ribbon, Beard.None, C("#D95A48"), C("#FFF8E4"), C("#F0B63E"), HeldThing.None, .96f, 1.8f, true), Mood.Calm)),
        ("阿鸢", C("#E8F0B8"), a => Paint(a, Cast[5], Mood.Laughing)),
        ("书生", C("#CFE0F5"), a => Paint(a, new("书生", Fair, Black, Hair.Topknot, Headgear.None, Beard.None, C("#5F88BE"), C("#FFFFFF"), C("#2F4E83"), HeldThing.None), Mood.Calm)),
        ("掌柜", C("#F6DDA6"), a => Paint(a, Cast[0], Mood.Smug)),
        ("花娘", C("#F9CFDA"), a => Paint(a, Cast[11], Mood.Happy)),
        ("小童", C("#FFE6A0"), a => Paint(a, new("小童", Fair, Brown, Hair.Bob, Headgear.None, Beard.None, C("#F0A03C"), C("#FFF8E4"), C("#B5402F"), HeldThing.None, 1.06f, 1.8f), Mood.Surprised)),
        ("老仙", C("#D9E5CC"), a => Paint(a, Cast[7], Mood.Happy)),
        ("狸花", C("#F3C9A0"), Cat),
        ("鹤工", C("#BCDDEE"), Bird),
    ];

    /// <summary>Half-length, in a box of 100 by 120 units.</summary>
    public static void Paint(Brush a, Person p, Mood mood)
    {
        bool ghost = p.Skin == Pale;
        if (ghost) a.Glow(50, 60, 62, C("#A9E2F5").Veil(.55f));
        BackHair(a, p);
        Body(a, p, ghost);
        float tilt = mood switch { Mood.Smug => -4, Mood.Laughing => 4, Mood.Sad => 3, Mood.Surprised => -2, _ => 0 };
        float lift = mood is Mood.Surprised or Mood.Scared ? -2 : 0;
        a.Canvas.Save();
        a.Canvas.Translate(0, lift);
        a.Canvas.RotateDegrees(tilt, 50, 70);
        a.Canvas.Scale(p.Width > 1.1f ? 1 + (p.Width - 1) * .55f : 1, 1, 50, 50);
        Head(a, p, mood);
        a.Canvas.Restore();
        Hand(a, p, mood);
    }

    static void Body(Brush a, Person p, bool ghost)
    {
        float w = 35 * p.Width;
        a.Slab(43, 60, 14, 20, 4, p.Skin.Dim(.16f), 2.2f, 0);
        using (var robe = Brush.Svg($"M{50 - w} 124 C{50 - w} 94 {50 - w * .7f} 80 41 75 L50 86 L59 75 C{50 + w * .7f} 80 {50 + w} 94 {50 + w} 124 Z"))
        {
            a.Form(robe, p.Cloth, 2.5f, 4);
            if (p.Pattern != Pattern.Plain)
            {
                var woven = new Outfit("", p.Cloth, p.Under, p.Trim.Mix(p.Cloth, .35f), p.Trim, Hat.None, Ornament.None, p.Pattern);
                a.Canvas.Save();
                a.Canvas.ClipPath(robe, SKClipOperation.Intersect, true);
                Icons.Cloth(a, woven, 50 - w * .5f, 104, .72f);
                Icons.Cloth(a, woven, 50 + w * .62f, 100, .72f);
                a.Canvas.Restore();
            }
        }
        a.Line($"M{50 - w * .62f} 124 C{50 - w * .6f} 112 {50 - w * .52f} 104 {50 - w * .4f} 98 M{50 + w * .62f} 124 C{50 + w * .6f} 112 {50 + w * .52f} 104 {50 + w * .4f} 98", p.Cloth.Dim(.38f).Veil(.7f), 1.8f);
        a.Fill("M40 72 H60 L50 95 Z", p.Under);
        a.Fill("M44 70 H56 L50 84 Z", p.Skin.Dim(.16f));
        // The wearer's left side closes over the right one.
        a.Form("M37.500 75 L43 71.500 L52 89 L47 95 Z", p.Trim, 2, 1.5f);
        a.Form("M62.500 75 L57 71.500 L28 117 L26 124 H36 Z", p.Trim, 2, 2);
        a.Line("M57.500 74.500 L29.500 118 M40.500 74.500 L48 88", p.Under.Veil(.75f), .9f);
        a.Fill("M43.500 66 C47 70 53 70 56.500 66 V71 C52 75 48 75 43.500 71 Z", p.Skin.Dim(.45f).Veil(.45f));
        if (p.Name == "丁八两")
        {
            a.Form("M68 98 l10 2 l-1 10 l-10 -1 Z", C("#7E8FA6"), 1.6f, 1.5f);
            a.Line("M67 101 h-3 M78 106 h3 M71 97 v-3", Inks.Ink, 1.2f);
        }
    }

    static void Head(Brush a, Person p, Mood mood)
    {
        a.Ball(28, 48, 4.6f, 5.6f, p.Skin, 2.2f, 2);
        a.Ball(72, 48, 4.6f, 5.6f, p.Skin, 2.2f, 2);
        a.Line("M26 46 q-2 2 0 5 M74 46 q2 2 0 5", p.Skin.Dim(.4f), 1.1f);
        a.Form(p.Old ? "M28 44 C27 24 38 19 50 19 C62 19 73 24 72 44 C72 62 62 70 50 70 C38 70 28 62 28 44 Z"
            : "M28 43 C27 25 38 19 50 19 C62 19 73 25 72 43 C72 58 61 70 50 70 C39 70 28 58 28 43 Z", p.Skin, 2.5f, 3.5f);
        // Hair and hats throw a soft shade on the brow.
        if (p.Hair != Hair.Bald) a.Fill("M30 40 C36 33 64 33 70 40 L71 33 C62 24 38 24 29 33 Z", p.Skin.Dim(.3f).Veil(.4f));
        SKColor brow = p.Old ? p.HairColour : p.HairColour.Dim(.2f);
        if (p.Old) a.Line("M34 54 q2 3 5 3 M66 54 q-2 3 -5 3 M42 27 q8 -2 16 0", p.Skin.Dim(.35f), 1.3f);
        bool mask = p.Headgear == Headgear.Hood;
        Faces.Paint(a, mood, p.Skin, brow, p.Brow, p.Lashes, mask || p.Beard == Beard.Sage && mood is Mood.Calm);
        if (p.Headgear == Headgear.Horns)
        {
            a.Line("M33 40 l4 5 M67 40 l-4 5", p.Trim, 3);
            a.Form("M44 62 l2.500 6 l2.500 -5 Z M56 62 l-2.500 6 l-2.500 -5 Z", Inks.PaperLight, 1.2f, 0);
        }
        Whiskers(a, p);
        FrontHair(a, p);
        Headdress(a, p);
        if (mask)
        {
            a.Form("M26.500 54 C40 58 60 58 73.500 54 C74 66 64 76 50 77 C36 76 26 66 26.500 54 Z", p.Trim, 2.3f, 4);
            a.Line("M34 61 C44 65 56 65 66 61 M38 68 C46 71 54 71 62 68", p.Trim.Dim(.4f), 1.5f);
        }
    }

    /// <summary>The player's own head for the dressed figure; hats need the hair without its bun.</summary>
    public static void Face(Brush a, Mood mood, bool bun)
    {
        Head(a, Cast[2] with { Hair = bun ? Hair.Topknot : Hair.Ponytail, Headgear = Headgear.None, Lashes = true, Brow = 1.8f }, mood);
    }

    static void Whiskers(Brush a, Person p)
    {
        SKColor hair = p.HairColour;
        switch (p.Beard)
        {
            case Beard.Moustache:
                a.Form("M50 56.500 C45 54.500 39 57 35 62 C40 61.500 45 61 50 58.500 C55 61 60 61.500 65 62 C61 57 55 54.500 50 56.500 Z", hair, 1.2f, 1);
                break;
            case Beard.Goatee:
                a.Form("M50 56.800 C46 55.500 42 57 40 61 C44 60 47 59.500 50 58.300 C53 59.500 56 60 60 61 C58 57 54 55.500 50 56.800 Z", hair, 1, 0);
                a.Form("M45.500 67 C48 66 52 66 54.500 67 C54 76 52 82 49 88 C46 82 45 75 45.500 67 Z", hair, 1.6f, 2);
                break;
            case Beard.Sage:
                a.Form("M31 56 C38 60 44 57 50 58 C56 57 62 60 69 56 C70 74 62 88 50 102 C38 88 30 74 31 56 Z", hair, 2.2f, 4);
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
        if (p.HeldThing == HeldThing.None) return;
        float raise = mood is Mood.Surprised or Mood.Scared or Mood.Laughing ? -5 : 0;
        a.At(82, 98 + raise, 1, 0, h =>
        {
            HeldThings.Paint(h, p.HeldThing);
            h.Form("M-15 28 C-17 14 -11 5 -4 2 L8 5 C14 12 15 20 14 34 L-14 34 Z", p.Cloth, 2.4f, 3);
            h.Form("M-7 1 L9 4.500 L7.500 10 L-9 6.500 Z", p.Trim, 1.8f, 1.5f);
            h.Ball(1, -1.5f, 6.4f, 5.6f, p.Skin, 2.2f, 2.5f);
            h.Line("M-3 -3.500 q1 3 0 4.500 M1 -4 q1 3 0 5", p.Skin.Dim(.4f), 1.1f);
        });
    }

    static void Cat(Brush a)
    {
        SKColor fur = C("#C9A27A"), stripe = C("#7A5640");
        a.Form("M18 124 C18 92 34 78 50 78 C66 78 82 92 82 124 Z", fur, 2.6f, 5);
        a.Form("M24 40 L24 10 L46 26 Z M76 40 L76 10 L54 26 Z", fur, 2.6f, 4);
        a.Fill("M28 32 L28 18 L39 27 Z M72 32 L72 18 L61 27 Z", C("#F7A9A0"));
        a.Ball(50, 48, 30, 27, fur, 2.6f, 5);
        a.Fill("M34 62 C40 50 60 50 66 62 C62 72 38 72 34 62 Z", Inks.PaperLight);
        a.Line("M50 22 V33 M42 23 L44 32 M58 23 L56 32 M22 50 h8 M22 56 l8 -1 M78 50 h-8 M78 56 l-8 -1", stripe, 2.6f);
        Faces.Paint(a, Mood.Smug, fur, stripe, 1.6f, false, true);
        a.Form("M46.500 54 H53.500 L50 58 Z", C("#E8786E"), 1.3f, 1);
        a.Line("M50 58 V61 C48 65 44 64 43 62 M50 61 C52 65 56 64 57 62 M28 60 L15 57 M28 64 L15 66 M72 60 L85 57 M72 64 L85 66", Inks.Ink, 1.5f);
        a.Form("M30 78 C42 84 58 84 70 78 L70 86 C58 92 42 92 30 86 Z", Inks.Lacquer, 2.2f, 2);
        a.Ball(50, 90, 6, 6, Inks.Gold, 2, 2.5f);
    }

    static void Bird(Brush a)
    {
        SKColor white = C("#FFFDF6");
        a.Form("M14 124 C16 98 32 88 42 84 C38 66 34 56 34 42 L64 44 C64 58 60 70 60 82 C74 88 86 100 86 124 Z", white, 2.6f, 5);
        a.Form("M60 48 C62 62 58 72 58 82 L47 76 C46 64 50 56 52 48 Z", C("#4A4A5C"), 2, 2);
        a.Form("M30 46 L4 54 L29 57 Z", C("#F0A23A"), 2.5f, 3);
        a.Ball(46, 42, 20, 19, white, 2.6f, 4);
        a.Form("M30 32 C32 18 60 16 64 34 C54 28 40 28 30 32 Z", Inks.Lacquer, 2.2f, 3);
        a.Form("M24 28 C24 8 68 6 70 28 C74 30 74 35 68 35 C54 30 40 30 22 35 C18 33 20 29 24 28 Z", C("#E9B64C"), 2.5f, 4);
        a.Line("M47 11 V29", C("#A97A33"), 2.4f);
        a.Dot(39, 43, 3.6f, Inks.Ink, 4.6f);
        a.Dot(38, 41, 1.3f, SKColors.White);
        a.Line("M34 36 q4 -3 8 -1", Inks.Ink, 1.8f);
        a.Form("M28 92 C42 100 58 100 74 92 L76 100 C58 108 42 108 27 100 Z", Inks.Indigo, 2.2f, 2);
    }
}
