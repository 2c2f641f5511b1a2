namespace Lanting;

/// <summary>What a complete fetter does for each of its buildings.</summary>
public enum FetterGift
{
    /// <summary>More people in homes, jobs in shops and happiness from everything else.</summary>
    Life,
    Profit, ProfitTime, UpgradeTime, MaterialChance, CardChance, PieceChance
}

/// <summary>
/// A set of kinds that belong together. Whoever has all of them on the fetter's island gets its gift on each. Kinds name their
/// fetters in the balance table.
/// </summary>
/// <param name="Size">How many kinds there are.</param>
/// <param name="Percent">Of the gift; the ring on the display adds them up.</param>
/// <param name="Effect">The one of <see cref="FetterEffects"/> that its buildings wear.</param>
/// <param name="Page">The text about the whole set.</param>
/// <param name="Lines">What the window of a member says: the same for all, or for homes, shops and community buildings.</param>
public sealed record Fetter(string Key, int Size, int Percent, FetterGift Gift, int Effect, int Page, params int[] Lines)
{
    static readonly string[] Types = ["residential", "commercial", "community"];

    static readonly Fetter[][] OfIslands =
    [
        [
            new("jb11", 4, 10, FetterGift.Life, 9, 1, 1, 2, 3), new("jb12", 3, 20, FetterGift.MaterialChance, 3, 2, 4),
            new("jb13", 4, 20, FetterGift.Life, 6, 3, 5), new("jb14", 4, 20, FetterGift.Profit, 7, 4, 6)
        ],
        [
            new("jb21", 3, 15, FetterGift.Life, 8, 5, 7), new("jb22", 4, 15, FetterGift.Profit, 7, 6, 8),
            new("jb23", 4, 20, FetterGift.Life, 9, 7, 9, 10, 5), new("jb24", 4, 15, FetterGift.UpgradeTime, 2, 8, 11)
        ],
        [new("jb31", 3, 20, FetterGift.Life, 8, 9, 12), new("jb32", 4, 20, FetterGift.CardChance, 4, 10, 13), new("jb33", 3, 25, FetterGift.Life, 6, 11, 14)],
        [new("jb41", 3, 30, FetterGift.ProfitTime, 1, 12, 15), new("jb42", 4, 25, FetterGift.PieceChance, 5, 13, 16), new("jb43", 4, 25, FetterGift.Life, 6, 14, 14)],
        [Nameless("jb5")], [Nameless("jb6")], [Nameless("jb7")], [Nameless("jb8")]
    ];

    /// <summary>In their order on the island; the last islands have one that is only a name.</summary>
    public static IReadOnlyList<Fetter> On(IslandId island) => (uint)island < (uint)OfIslands.Length ? OfIslands[(int)island] : [];

    public ILocalizedString Name => Localization.Key($"bond.{Key[2..]}.name");
    public ILocalizedString Description => Localization.Key($"bond.page.{Page:00}");

    /// <summary>The key of what the window of one of its buildings says, empty for kinds without a share in the gift.</summary>
    public string MemberLine(BuildingProperties member)
    {
        int line = Lines.Length == 1 ? 0 : Array.IndexOf(Types, member.Type);
        return line < 0 ? "" : $"bond.building.{Lines[line]:00}";
    }

    static Fetter Nameless(string key) => new(key, 0, 0, FetterGift.Life, 0, 15, 0);
}
