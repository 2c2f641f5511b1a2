namespace Lanting.Content;

/// <summary>Prices, sales, prizes and trades agree about what a thing is worth.</summary>
static class WorthCheck
{
    /// <summary>A trade costs a little, a chest is a game and may give more than its keys, and larger packs are better ones.</summary>
    const double WorstTrade = 0.8, WorstChest = 0.9, BestChest = 1.4, WorstPack = 45_000, BestPack = 145_000;

    /// <summary>A turn of the wheel for jade never brings more than twice its price, and all slices together bring their sum of turns for wen.</summary>
    const double BestSlice = 60_000, WorstWheel = 7_000, BestWheel = 13_000;

    const double WorstWeek = 120_000, BestWeek = 180_000, WorstGift = 5_000, BestGift = 15_000;

    /// <summary>A level's prize against those round it: round numbers are feasts.</summary>
    const double WorstLevel = 0.5, BestLevel = 4;

    /// <summary>From this level on, houses grow more cheaply than they are built.</summary>
    const int LastModestLevel = 15;

    public static Findings Run(Balance balance)
    {
        Findings findings = [];
        foreach (Building building in balance.Buildings.Where(building => building.MaxLevel > 0 && !building.PaidInGold))
        {
            (double least, double most) = building.FirstLevel <= LastModestLevel ? (0.28, 0.66) : (0.14, 0.34);
            double part = building.Row.Number("upgradeCash") / building.Cost;
            findings.Must(part >= least && part <= most, building.Row, $"its first upgrade costs {part:0.00} of the building: one of the two prices is a slip");
        }
        double[] prizes = [.. balance.Levels.Select(level => Worth.Of(level["reward"]))];
        for (int i = 1; i < prizes.Length; i++)
        {
            double[] others = [.. Enumerable.Range(i - 3, 7).Where(j => j != i && j > 0 && j < prizes.Length).Select(j => prizes[j]).Order()];
            double against = prizes[i] / others[others.Length / 2];
            findings.Must(against is >= WorstLevel and <= BestLevel, balance.Levels[i], $"the prize is worth {against:0.0} times as much as those of the levels round it");
        }
        Dictionary<string, Row> rows = balance.Rewards.Where(row => row.Has("key")).ToDictionary(row => $"{row["key"]}.{row["name"]}");
        foreach (Row row in balance.Rewards.Where(row => row["name"] == "fromCurrency"))
        {
            double gets = Worth.Of(rows[row["key"] + ".toCurrency"]["value"]) / Worth.Of(row["value"]);
            findings.Must(gets is >= WorstTrade and <= 1, row, $"the trade gives {gets:0.00} of what it takes");
        }
        foreach (Row chest in balance.Rewards.Where(row => row["name"] == "cost" && rows[row["key"] + ".type"]["value"] == "treasureChest" && row["value"] != "empty"))
        {
            double holds = (Worth.Of(rows[chest["key"] + ".value"]["value"]) + Worth.Of(rows[chest["key"] + ".guaranteedCurrencies"]["value"])) / Worth.Of(chest["value"]);
            findings.Must(holds is >= WorstChest and <= BestChest, chest, $"the chest holds {holds:0.00} of its price");
        }
        foreach (Row pack in balance.Rewards.Where(row => row["name"] is "cash_value" or "gold_value"))
        {
            double wen = pack.Number("value") * (pack["name"] == "gold_value" ? Worth.Jade : 1) / rows[pack["key"] + ".dollar"].Number("value");
            findings.Must(wen is >= WorstPack and <= BestPack, pack, $"a coin of the savings buys {wen:0} ingots here");
        }
        foreach (Row streak in balance.Rewards.Where(row => row["name"] == "rewards" && (row["key"].StartsWith("wheelStreak") || row["key"].StartsWith("dailyStreak"))))
        {
            double[] worths = [.. streak["value"].Trim('[', ']').Split('|').Select(Worth.Of)];
            if (streak["key"].StartsWith("wheelStreak"))
                findings.Must(worths.Max() <= BestSlice && worths.Average() is >= WorstWheel and <= BestWheel, streak, $"a turn brings {worths.Average():0} ingots' worth, and {worths.Max():0} at best");
            else
                findings.Must(worths.SequenceEqual(worths.Order()) && worths.Sum() is >= WorstWeek and <= BestWeek, streak, $"the gifts must get better from day to day, and the week is worth {worths.Sum():0} ingots");
        }
        double free = Worth.Of(rows["Wooden.value"]["value"]) + Worth.Of(rows["Wooden.guaranteedCurrencies"]["value"]);
        findings.Must(free is >= WorstGift and <= BestGift, rows["Wooden.value"], $"the free chest holds {free:0} ingots' worth");
        // They don't know the player's level: a handful of ingots is a joke later on.
        foreach (Row gift in balance.Rewards.Where(row => row["key"].StartsWith("wheelStreak") || row["key"].StartsWith("dailyStreak") || row["key"] is "Wooden" or "Silver"))
            findings.Must(!gift["value"].Split('[', ',', '|', ']').Contains("Cash"), gift, "ingots don't keep their worth: give keys, jade or rods");
        return findings;
    }
}
