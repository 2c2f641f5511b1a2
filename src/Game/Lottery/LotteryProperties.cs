namespace Lanting;

public sealed partial class Properties
{
    public LotteryProperties LotteryProperties => Once(file => new LotteryProperties(file));
}

/// <summary>Prices and chances of the lottery. Prices are for one draw and for ten.</summary>
public sealed class LotteryProperties : BaseProperties
{
    public LotteryProperties(PropertiesDictionary propsDict) : base(propsDict, "lottery")
    {
        Prices = [GetProperty("goldPrices", new List<int>()), GetProperty("silverPrices", new List<int>()), GetProperty("friendPrices", new List<int>())];
        (SingleOdds, TenOdds) = (GetProperty("singleOdds", new List<int>()), GetProperty("tenOdds", new List<int>()));
        DailyLimit = GetProperty("dailyLimit", 1000);
    }

    /// <summary>What a draw costs, by pool.</summary>
    public IReadOnlyList<IReadOnlyList<int>> Prices { get; }

    /// <summary>Of a thousand rolls, where the second and each further rarity begins.</summary>
    public IReadOnlyList<int> SingleOdds { get; }
    public IReadOnlyList<int> TenOdds { get; }

    /// <summary>Draws a day from a pool that isn't paid with gold.</summary>
    public int DailyLimit { get; }
}
