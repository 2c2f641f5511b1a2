namespace Lanting.Content;

/// <summary>Levels, land, quests, chests and offers work together, and nothing can be turned into money for ever.</summary>
static class FeatureCheck
{
    const int CheapestLand = 50000, Islands = 8, PaidProducts = 11;

    internal static readonly string[] QuestTypes =
    [
        "buyExpansions", "collect", "employees", "population", "playDaysStreak", "playFiveMinuteSessions", "playMinutes", "playSessions",
        "speedup", "spendGold", "spendSilverKeys", "spendGoldKeys", "buildingConstruct", "buildingConstructGold", "buildingUpgrade",
        "levelTenUpgrades", "buildGrassBuildings", "buildBeachBuildings", "buildWaterBuildings", "buildSandBuildings", "buildRockBuildings",
        "buildMudBuildings", "buildSnowBuildings", "buildCommercialBuildings", "buildResidentialBuildings", "buildCommunityBuildings",
        "buildDecorationBuildings", "buildRoads", "fishingEvent", "allDailyQuests"
    ];

    public static Findings Run(Balance balance)
    {
        Findings findings = [];
        Dictionary<string, Entry> entries = BalanceFiles.Entries(balance).DistinctBy(entry => entry.FullKey).ToDictionary(entry => entry.FullKey);
        CheckProgress(balance, findings);
        CheckQuests(balance, findings);
        CheckRewards(entries, findings);
        CheckMoneyCircle(entries, findings);
        CheckAccounts(balance, entries, findings);
        return findings;
    }

    static void CheckProgress(Balance balance, Findings findings)
    {
        findings.Must(balance.Levels[0].Int("xpNeeded") == 0, balance.Levels[0], "the first level needs no experience");
        int step = 1;
        foreach ((Row before, Row row) in balance.Levels.Zip(balance.Levels.Skip(1)))
        {
            int next = row.Int("xpNeeded") - before.Int("xpNeeded");
            findings.Must(next >= step, row, "the way to this level is shorter than to the one before");
            step = next;
        }
        foreach ((Row before, Row row) in balance.Expansions.Zip(balance.Expansions.Skip(1))) findings.Must(row.Int("cashCost") >= before.Int("cashCost"), row, "land gets cheaper");
        findings.Must(balance.Expansions[0].Int("cashCost") >= CheapestLand, balance.Expansions[0], $"land costs {CheapestLand} or more");

        findings.Must(balance.Islands.Count == Islands, null, $"islands.csv: there are {Islands} islands");
        foreach (Row island in balance.Islands)
        {
            double sum = island["surfaceTypes"].Split(',').Where((_, index) => index % 2 == 0).Sum(ground => Amounts.Of(island["surfaceTypes"], ground));
            findings.Must(Math.Abs(sum - 1) < 0.001, island, $"the shares of its grounds add up to {sum}, not to 1");
            findings.Must(!island.Has("employees") || island.Int("employees") <= island.Int("people"), island, "it asks for more people at work than live there");
        }
    }

    static void CheckQuests(Balance balance, Findings findings)
    {
        HashSet<string> daily = [.. balance.Quests.Where(quest => quest["type"] == "dailyQuest" && quest["questType"] != "allDailyQuests").Select(quest => quest["identifier"])];
        foreach (Row quest in balance.Quests)
        {
            if (quest["type"] == "questGroup")
            {
                string[] members = quest["identifiers"].Trim('[', ']').Split(',');
                findings.Must(members.Length >= 3, quest, "a group has three quests or more");
                foreach (string member in members) findings.Must(daily.Contains(member), quest, $"there is no daily quest \"{member}\"");
                continue;
            }
            findings.Must(QuestTypes.Contains(quest["questType"]), quest, $"there is no kind of quest \"{quest["questType"]}\"");
            findings.Must(quest["targets"].Split(',').Length == quest["rewards"].Split('|').Length, quest, "each target needs one reward");
            findings.Must(!quest["rewards"].Contains("XP"), quest, "quests give no experience: it could end the first steps early");
            findings.Must(quest["key"] != "fishingQuest" || !quest.Has("type"), quest, "with a type the fishing quest would turn up among the daily ones");
            findings.Must(quest["key"] != "allDailyQuestsQuest" || quest["targets"] == "[3]", quest, "all dailies are three");
        }
    }

    static void CheckRewards(Dictionary<string, Entry> entries, Findings findings)
    {
        foreach (Entry entry in entries.Values)
        {
            string[] items = entry.Value.Trim('[', ']').Split('|');
            if (entry.Name.Contains("reward", StringComparison.OrdinalIgnoreCase))
                findings.Must(!entry.Value.Contains("Crane") && !entry.Value.Contains("LevelUp"), entry.Row, "cranes and levels come from chests only");
            if (entry.FullKey.StartsWith("wheelStreak") && entry.Name == "rewards")
                findings.Must(items.Length == 8 && items.Count(slice => slice.Contains("Token")) == 1, entry.Row, "a wheel has eight slices, one of them a token");
            if (entry.FullKey.StartsWith("dailyStreak") && entry.Name == "rewards") findings.Must(items.Length == 7, entry.Row, "a streak has seven days");
            if (entry.Name == "visibleItems")
                foreach (string item in items[0].Split(',')) findings.Must(item is "BuildingGold" or "BuildingCash" || Worth.IsCurrency(item), entry.Row, $"chests have no caption for \"{item}\"");
        }
        foreach (string chest in new[] { "Wooden", "Silver", "Gold", "Platinum" }) findings.Must(entries.ContainsKey(chest + ".type"), null, $"rewards.csv has no chest {chest}");
        if (entries.TryGetValue("craneOfferManager.offerOrder", out Entry order))
            foreach (string offer in order.Value.Trim('[', ']').Split(','))
                findings.Must(entries.TryGetValue(offer + ".type", out Entry type) && type.Value.StartsWith("craneOffer"), order.Row, $"there is no crane offer \"{offer}\"");
        findings.Must(Value(entries, "silverKeyBalloon.balloonType") == "SilverKey", null, "rewards.csv: the balloon with silver keys is called silverKeyBalloon");
        findings.Must(Value(entries, "currencyConversions.enabled") == "true" && Value(entries, "currencyConversions.unlockLevel") is "0" or "1", null,
            "rewards.csv: the story asks for a currency conversion from level 1 on");
    }

    /// <summary>Keys made from cash must not hold more cash than they cost.</summary>
    static void CheckMoneyCircle(Dictionary<string, Entry> entries, Findings findings)
    {
        double silver = Rate("convertCashToSilver", "Cash", "SilverKey"), gold = silver * Rate("convertSilverToGold", "SilverKey", "GoldKey");
        findings.Must(Amounts.Of(Value(entries, "treasureChests.silverKeyValues"), "SilverKey") < silver, null, "rewards.csv: a silver key in a chest is worth more than it costs");
        findings.Must(Amounts.Of(Value(entries, "treasureChests.goldKeyValues"), "Cash") < gold, null, "rewards.csv: a chest pays more cash for a gold key than the key costs");

        double Rate(string conversion, string from, string to) =>
            Amounts.Of(Value(entries, conversion + ".fromCurrency"), from) / Amounts.Of(Value(entries, conversion + ".toCurrency"), to);
    }

    /// <summary>A new account begins with the purse of a new game.</summary>
    static void CheckAccounts(Balance balance, Dictionary<string, Entry> entries, Findings findings)
    {
        string start = Value(entries, "startStandard.startBalance");
        foreach ((string currency, string field) in new[] { ("Cash", "cf"), ("Gold", "moyu"), ("SilverKey", "yps"), ("GoldKey", "jps"), ("Token", "zpb"), ("FishingRod", "yes") })
        {
            Row? account = balance.Rewards.Find(row => row["file"] == "account" && row["name"] == field);
            findings.Must(account?.Number("value") == Amounts.Of(start, currency), account, $"a new account has another amount of {currency} than a new game");
        }
        findings.Must(balance.Rewards.Count(row => row["file"] == "pricepoints" && row["name"] == "available" && row["value"] == "true") == PaidProducts,
            null, $"rewards.csv: {PaidProducts} products can be paid for");
        foreach (Row gamble in balance.Rewards.Where(row => row["file"] == "events"))
            findings.Must(gamble["value"].Split(',') is { Length: 3 } amounts && amounts.All(amount => int.TryParse(amount, out int number) && number > 0), gamble, "reward, stake and fine are three numbers above 0");
    }

    static string Value(Dictionary<string, Entry> entries, string key) => entries.TryGetValue(key, out Entry entry) ? entry.Value : "";
}
