namespace Lanting;

/// <summary>One of the nine ranks of practice: what a step costs and brings, where the rank is full, and what it gives the town.</summary>
/// <param name="Herbs">Of each of the three materials that lead to the next one.</param>
public sealed record CultivationRank(int Number, int StepCost, string Key, int Step, int Full, int Herbs)
{
    const string Silver = GameState.SilverKeyCurrency, Gold = GameState.GoldKeyCurrency;

    public const int Highest = 9;

    static readonly CultivationRank[] All =
    [
        new(1, 2, Silver, 2, 170, 1), new(2, 3, Silver, 3, 320, 3), new(3, 4, Silver, 4, 600, 9), new(4, 5, Silver, 5, 1000, 12), new(5, 7, Gold, 6, 1500, 15),
        new(6, 2, Gold, 7, 1750, 19), new(7, 2, Gold, 6, 2400, 23), new(8, 3, Gold, 9, 3000, 28), new(9, 3, Gold, 9, 3500, 32)
    ];

    /// <summary>The server's numbers may be anything: the nearest rank stands for them.</summary>
    public static CultivationRank Of(int rank) => All[Math.Clamp(rank, 1, Highest) - 1];

    /// <summary>The rank of the player who is logged in.</summary>
    public static CultivationRank Current => Of(UserInfo.Level_xl);

    /// <summary>Percent faster that everything is built.</summary>
    public int BuildSpeed => 5 * (Number - 1);

    /// <summary>Percent more that shops earn.</summary>
    public int Income => Number == 1 ? 0 : 5 * Number + 5;

    /// <summary>What the ring on the display shows.</summary>
    public int Ring => Number == 1 ? 0 : 10 * Number;

    public ILocalizedString Name => Const.XiuLian(Number);

    /// <summary>Of its three materials, by their numbers in the bag.</summary>
    public IEnumerable<int> Materials => Enumerable.Range(3 * (Number - 1), 3);
}
