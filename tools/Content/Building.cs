namespace Lanting.Content;

/// <summary>A kind of building with its lists written out level by level, from the first value and the growth of its row.</summary>
public sealed class Building
{
    const long LeastJade = 2;

    public Building(Row row)
    {
        Row = row;
        MaxLevel = row.Int("maxLevel");
        Unlocks = row.Ints("unlocks");
        string[] price = row["cost"].Split(',');
        if (price.Length != 2 || !long.TryParse(price[1], out long cost)) throw new TableException(row, $"the cost \"{row["cost"]}\" is not like \"Cash,100\"");
        (PaidInGold, Cost) = (price[0] == "Gold", cost);

        People = ByLevel("people");
        Jobs = ByLevel("jobs");
        Happiness = ByLevel("happiness");
        Profit = ByLevel("profitCash");
        BoostPercent = ByLevel("boostPercent");
        BoostTiles = row.Has("boostTiles") ? [.. Levels(MaxLevel + 1).Select(level => (long)(row.Int("boostTiles") + level / 2))] : [];

        int rank = FirstLevel < 20 ? 1 : FirstLevel < 50 ? 2 : FirstLevel < 100 ? 3 : 4;
        // Early houses cost little, and late towns have money to spend.
        double dearer = rank switch { 2 => 1.32, 3 => 1.38, _ => 1.45 };
        UpgradeCash = Upgrades(level => RoundedPrice(row.Number("upgradeCash") * Math.Pow(dearer, level)));
        UpgradeSeconds = Upgrades(level => (long)Math.Min(86400, row.Number("upgradeSeconds") * Math.Pow(level + 1, 1.15)));
        SilverKeys = Upgrades(level => (1 + level / 4) * rank);
        GoldKeys = Upgrades(level => 1 + level / 4 + (rank - 1));
        // It brings keys, too: for less than they are worth they could be bought for ever.
        UpgradeGold = Upgrades(level => Worth.OfTime(UpgradeSeconds[level]) + (long)Math.Ceiling(Worth.InJade(UpgradeCash[level]) + GoldKeys[level] * Worth.GoldKey / Worth.Jade));
        JadePrice = PaidInGold ? Cost : Math.Max(LeastJade, (long)Math.Round(Worth.InJade(Cost)));
    }

    public Row Row { get; }
    public string Key => Row["key"];
    public string Class => Row["class"];
    public string Ground => Row["ground"];
    public int MaxLevel { get; }
    public bool PaidInGold { get; }
    public long Cost { get; }

    /// <summary>Its price in ingots, whatever it is paid with.</summary>
    public double Price => PaidInGold ? Cost * Worth.Jade : Cost;

    /// <summary>What a copy costs when the player may buy no more for ingots.</summary>
    public long JadePrice { get; }

    /// <summary>The player's level at which each further copy may be bought.</summary>
    public int[] Unlocks { get; }
    public int FirstLevel => Unlocks.Length == 0 ? 1 : Unlocks[0];

    /// <summary>One value for each level from 0 on, or none.</summary>
    public long[] People { get; }
    public long[] Jobs { get; }
    public long[] Happiness { get; }
    public long[] Profit { get; }
    public long[] BoostPercent { get; }
    public long[] BoostTiles { get; }

    /// <summary>One value for each upgrade.</summary>
    public long[] UpgradeCash { get; }
    public long[] UpgradeGold { get; }
    public long[] UpgradeSeconds { get; }
    public long[] SilverKeys { get; }
    public long[] GoldKeys { get; }

    long[] ByLevel(string column) => Row.Has(column)
        ? [.. Levels(MaxLevel + 1).Select(level => (long)Math.Round(Row.Number(column) * (1 + Row.Number("growth") * level)))]
        : [];

    long[] Upgrades(Func<int, long> value) => [.. Levels(MaxLevel).Select(value)];

    static IEnumerable<int> Levels(int count) => Enumerable.Range(0, count);

    /// <summary>Two digits, then zeros.</summary>
    static long RoundedPrice(double price)
    {
        double step = Math.Pow(10, Math.Max(0, Math.Floor(Math.Log10(Math.Max(1, price))) - 1));
        return (long)(Math.Round(price / step) * step);
    }
}
