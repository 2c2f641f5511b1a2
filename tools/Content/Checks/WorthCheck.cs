namespace Lanting.Content;

/// <summary>Prices, sales, prizes and trades agree about what a thing is worth.</summary>
static class WorthCheck
{
    /// <summary>A trade costs a little, a chest is a game and may give more than its keys, and larger packs are better ones.</summary>
    const double WorstTrade = 0.8, WorstChest = 0.9, BestChest = 1.4, WorstPack = 45_000, BestPack = 145_000;

    public static Findings Run(Balance balance)
    {
        Findings findings = [];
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
        // They don't know the player's level: a handful of ingots is a joke later on.
        foreach (Row gift in balance.Rewards.Where(row => row["key"].StartsWith("wheelStreak") || row["key"].StartsWith("dailyStreak") || row["key"] is "Wooden" or "Silver"))
            findings.Must(!gift["value"].Split('[', ',', '|', ']').Contains("Cash"), gift, "ingots don't keep their worth: give keys, jade or rods");
        return findings;
    }
}
