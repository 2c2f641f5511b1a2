namespace Lanting.Art;

/// <summary>Everyone with a face of his own.</summary>
public static class Cast
{
    internal static readonly SKColor Fair = C("#FFDFBE"), Tan = C("#F2C08E"), Pale = C("#D9EDF2");
    internal static readonly SKColor Black = C("#423038"), Brown = C("#6B4433"), White = C("#F1EDE6");

    static SKColor C(string hex) => SKColor.Parse(hex);

    /// <summary>The story's speakers, in the order of its picture numbers.</summary>
    public static readonly Person[] Speakers =
    [
        /* 李掌柜 */ new(Fair, Black, Hair.Hidden, Headgear.RoundCap, Beard.Moustache, C("#8A5140"), C("#F5E5C0"), C("#E0A63E"), HeldThing.Abacus, 1.1f, 2.6f, Pattern: Pattern.Coins),
        /* 付大官人 */ new(Fair, Black, Hair.Hidden, Headgear.RichCap, Beard.Goatee, C("#8D4FA6"), C("#FFF0C8"), C("#F0B63E"), HeldThing.Ingot, 1.22f, 2.4f, Pattern: Pattern.Clouds),
        /* 沈小满 */ new(Fair, Black, Hair.Ponytail, Headgear.Ribbon, Beard.None, C("#3FA08F"), C("#FFF8E4"), C("#1F6A63"), HeldThing.None, 1, 2, true, Pattern: Pattern.Clouds),
        /* 胡半仙 */ new(Tan, Black, Hair.Hidden, Headgear.SageCap, Beard.Goatee, C("#E3B24A"), C("#FFF3D3"), C("#3D4C7A"), HeldThing.Talisman, .92f, 2, Pattern: Pattern.Stars),
        /* 王大婶 */ new(Tan, Brown, Hair.Updo, Headgear.None, Beard.None, C("#D9714A"), C("#FFF0D2"), C("#8E3A2C"), HeldThing.Ladle, 1.14f, 2.4f, true),
        /* 阿鸢 */ new(Fair, Brown, Hair.TwinBuns, Headgear.None, Beard.None, C("#8CBF5F"), C("#FFFBE8"), C("#F08A9B"), HeldThing.Herbs, .98f, 1.9f, true, Pattern: Pattern.Flowers),
        /* 陈捕头 */ new(Tan, Black, Hair.Hidden, Headgear.Constable, Beard.Stubble, C("#3D5B92"), C("#E9EEF2"), C("#C23B2C"), HeldThing.Baton, 1.05f, 3.4f),
        /* 周村长 */ new(Tan, White, Hair.Bald, Headgear.None, Beard.Sage, C("#7D8F6A"), C("#F6EBD3"), C("#54633F"), HeldThing.Staff, 1, 3.6f, false, true),
        /* “鬼王” */ new(C("#A9DCC2"), C("#3F5A66"), Hair.Messy, Headgear.Horns, Beard.None, C("#4B4566"), C("#B6A5D8"), C("#D64A3A"), HeldThing.Flame, 1.12f, 4, Pattern: Pattern.Scales),
        /* 阿飘 */ new(Pale, C("#4A5878"), Hair.Long, Headgear.None, Beard.None, C("#E9F2F6"), C("#FFFFFF"), C("#9DBFE0"), HeldThing.Flame, .94f, 1.6f, true),
        /* 丁八两 */ new(Tan, Brown, Hair.Messy, Headgear.None, Beard.Stubble, C("#A98B62"), C("#E6D2A8"), C("#6F7F5A"), HeldThing.Bun, 1, 2.8f, Patched: true),
        /* 白夫人 */ new(Fair, Black, Hair.Updo, Headgear.Flowers, Beard.None, C("#F0B2BE"), C("#FFF9F1"), C("#B7476B"), HeldThing.Fan, .94f, 1.7f, true, Pattern: Pattern.Flowers),
        /* 更夫老莫 */ new(Tan, Brown, Hair.Hidden, Headgear.Felt, Beard.Moustache, C("#66707E"), C("#DDD2BC"), C("#3F4956"), HeldThing.Lantern, .94f, 2.2f),
        /* 蒙面人 */ new(Fair, Black, Hair.Hidden, Headgear.Hood, Beard.None, C("#3D3A4E"), C("#5B5872"), C("#8C2F36"), HeldThing.Scroll, 1, 2.8f),
    ];

    static readonly Person Shen = Speakers[2];

    /// <summary>Whose face a player can choose, and the mood it shows; the first is who he is before he chooses, and nobody he will meet.</summary>
    internal static readonly (Person Person, Mood Mood)[] Players =
    [
        (new(Fair, Black, Hair.Long, Headgear.None, Beard.None, C("#7FA6BC"), C("#FFFFFF"), C("#4C7288"), HeldThing.None, 1, 1.8f, true), Mood.Happy),
        (Shen with { Cloth = C("#D95A48"), Trim = C("#F0B63E"), Brow = 1.8f, Width = .96f }, Mood.Calm),
        (Speakers[5], Mood.Laughing),
        (new(Fair, Black, Hair.Topknot, Headgear.None, Beard.None, C("#5F88BE"), C("#FFFFFF"), C("#2F4E83"), HeldThing.None), Mood.Calm),
        (Speakers[0], Mood.Smug),
        (Speakers[11], Mood.Happy),
        (new(Fair, Brown, Hair.Bob, Headgear.None, Beard.None, C("#F0A03C"), C("#FFF8E4"), C("#B5402F"), HeldThing.None, 1.06f, 1.8f), Mood.Surprised),
        (Speakers[7], Mood.Happy),
    ];

    /// <summary>All faces on their grounds. The last two are not people, and proud of it.</summary>
    public static readonly (SKColor Ground, Motif Paint)[] Avatars =
    [
        (C("#BFE6D2"), Face(0)), (C("#FFD9C4"), Face(1)), (C("#E8F0B8"), Face(2)), (C("#CFE0F5"), Face(3)),
        (C("#F6DDA6"), Face(4)), (C("#F9CFDA"), Face(5)), (C("#FFE6A0"), Face(6)), (C("#D9E5CC"), Face(7)),
        (C("#F3C9A0"), Creatures.Cat), (C("#BCDDEE"), Creatures.Bird),
    ];

    static Motif Face(int player) => a => Portraits.Paint(a, Players[player].Person, Players[player].Mood);

    /// <summary>A face in its golden ring, in a box of 100.</summary>
    public static void Avatar(Brush brush, int index)
    {
        var (ground, paint) = Avatars[index];
        brush.Dot(50, 50, 48, Inks.Ink);
        brush.Dot(50, 50, 46, Inks.Gold);
        brush.Dot(50, 50, 43, Inks.GoldDark);
        using var inner = Brush.Oval(50, 50, 42, 42);
        brush.Fill(inner, ground);
        brush.Inside(inner, a =>
        {
            a.Glow(38, 34, 44, SKColors.White.Veil(.55f));
            a.At(0, 5, 1, 0, paint);
        });
    }
}
