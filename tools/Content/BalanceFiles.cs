using System.Globalization;
using System.Text;

namespace Lanting.Content;

/// <summary>One line of the balance file and the row it comes from.</summary>
public readonly record struct Entry(string Key, string Name, string Value, Row Row)
{
    public string FullKey => Key == "" ? Name : $"{Key}.{Name}";
}

/// <summary>Writes the tables out as lines of "key = value": the balance file, and one file for each other group of rewards.csv.</summary>
public static class BalanceFiles
{
    const string Main = "myGame";

    static readonly Dictionary<string, string> FileNames = new()
    {
        [Main] = "myGame.properties",
        ["pricepoints"] = "defaultpricepoints-android",
        ["account"] = "account.properties",
        ["events"] = "events.properties"
    };

    public static void Write(Balance balance, string folder)
    {
        Directory.CreateDirectory(folder);
        Write(Path.Combine(folder, FileNames[Main]), Entries(balance));
        foreach (IGrouping<string, Row> group in balance.Rewards.Where(row => row["file"] != Main).GroupBy(row => row["file"]))
        {
            if (!FileNames.TryGetValue(group.Key, out string? file)) throw new TableException(group.First(), $"nothing reads a file \"{group.Key}\"");
            Write(Path.Combine(folder, file), group.Select(Plain));
        }
    }

    /// <summary>The balance file, line by line.</summary>
    public static List<Entry> Entries(Balance balance) =>
    [
        .. balance.Levels.SelectMany(row => Columns(row, "xpNeeded", "reward").Prepend(new Entry(row["key"], "type", "level", row))),
        .. balance.Buildings.SelectMany(Of),
        .. balance.Tiles.SelectMany(row => Columns(row, "type", "blocksX", "blocksY", "mirrorable", "surface", "minTokens", "maxTokens")),
        .. balance.Islands.SelectMany(IslandOf),
        .. balance.Islands.Where(row => row.Has("connectionFrom")).SelectMany(ConnectionOf),
        new Entry("expansionCost", "cashCost", List(balance.Expansions.Select(row => row["cashCost"])), balance.Expansions[0]),
        .. balance.Quests.SelectMany(QuestOf),
        .. balance.Story.SelectMany(StoryOf),
        .. balance.Rewards.Where(row => row["file"] == Main).Select(Plain)
    ];

    static IEnumerable<Entry> Of(Building building)
    {
        Row row = building.Row;
        List<Entry> entries = [];
        Add("type", building.Class);
        Add("blocksX", row["size"]);
        Add("blocksY", row["size"]);
        Add("mirrorable", "true");
        Add("surface", building.Ground);
        Add("stringReference", Texts.NameKey(building));
        Add("constructionCost", row["cost"]);
        Add("constructionXP", row["buildXP"]);
        // Whoever builds at once pays for the house, not for the time alone.
        if (!building.PaidInGold) Add("constructionInstantGold", $"{building.JadePrice + Worth.OfTime(row.Number("buildSeconds"))}");
        Add("constructionDurationSeconds", row["buildSeconds"]);
        Add("demolishDurationSeconds", row["demolishSeconds"]);
        Add("constructionCranes", row["buildCranes"]);
        Add("goldCostAtMax", $"{building.JadePrice}");
        Add("checkForRoad", building.Class == "decoration" ? "false" : "true");
        Add("movable", "true");
        Add("destructible", "true");
        AddList("unlocks", building.Unlocks);
        AddList("upgradeCash", building.UpgradeCash);
        AddList("upgradeInstantGold", building.UpgradeGold);
        AddList("rewardSilverKeys", building.SilverKeys);
        AddList("rewardGoldKeys", building.GoldKeys);
        AddList("upgradeDurationSeconds", building.UpgradeSeconds);
        Add("upgradeCranes", row["upgradeCranes"]);
        AddList("happiness", building.Happiness);
        AddList("people", building.People);
        AddList("jobs", building.Jobs);
        AddList("profitCash", building.Profit);
        Add("profitXP", row["profitXP"]);
        Add("profitDurationSeconds", row["cycleSeconds"]);
        Add("conversionMultiplier", building.Jobs.Length > 0 ? row["conversionMultiplier"] : "");
        AddList("boostPercentage", building.BoostPercent);
        AddList("boostTiles", building.BoostTiles);
        Add("constructionCostKeysSilver", row["silverKeyPrice"]);
        Add("constructionCostKeysGold", row["goldKeyPrice"]);
        Add("buildType", row["rarity"]);
        Add("buildXuLie", row["collectionOrder"]);
        AddList("buildPoolType", row.Words("pools"));
        AddList("jiban", row.Words("fetters"));
        Add("suiPian", row["material"]);
        Add("zhuangBei", row["equipment"]);
        Add("voice", row["voice"]);
        Add("teller", row["teller"]);
        return entries;

        void Add(string name, string value)
        {
            if (value != "") entries.Add(new Entry(building.Key, name, value, row));
        }

        void AddList<T>(string name, T[] values)
        {
            if (values.Length > 0) Add(name, List(values));
        }
    }

    static IEnumerable<Entry> IslandOf(Row row) =>
    [
        new Entry(row["key"], "type", "island", row),
        .. Columns(row, "id", "unlockCostCash", "unlockCostGold", "level", "buildings", "people", "employees", "happiness"),
        new Entry(row["key"], "surfaceTypes", $"[{row["surfaceTypes"]}]", row)
    ];

    static IEnumerable<Entry> ConnectionOf(Row row)
    {
        string key = $"connection{row["connectionFrom"]}{row["id"]}";
        return
        [
            new Entry(key, "type", "islandConnection", row),
            new Entry(key, "from", row["connectionFrom"], row),
            new Entry(key, "to", row["id"], row),
            new Entry(key, "travelDurationSeconds", row["travelSeconds"], row)
        ];
    }

    static IEnumerable<Entry> QuestOf(Row row)
    {
        string kind = row["type"] == "ongoingQuest" ? "predefined" : "random";
        return
        [
            .. Columns(row, "type", "identifiers", "identifier", "questType"),
            .. Renamed("targets", kind + "Targets"),
            .. Renamed("rewards", kind + "Rewards"),
            .. Columns(row, "autoGeneratedTargetStep", "autoGeneratedReward", "weight", "durationSeconds", "startCost")
        ];

        IEnumerable<Entry> Renamed(string column, string name) => row.Has(column) ? [new Entry(row["key"], name, row[column], row)] : [];
    }

    static IEnumerable<Entry> StoryOf(Row row) =>
        Columns(row, "measure", "target", "cash", "gold", "episode").Prepend(new Entry("", "type", "storyQuest", row)).Select(entry => entry with { Key = $"story{row.Int("number"):000}" });

    static IEnumerable<Entry> Columns(Row row, params string[] columns) =>
        columns.Where(row.Has).Select(column => new Entry(row["key"], column, row[column], row));

    static Entry Plain(Row row) => new(row["key"], row["name"], row["value"], row);

    static string List<T>(IEnumerable<T> items) => string.Create(CultureInfo.InvariantCulture, $"[{string.Join(",", items)}]");

    static void Write(string path, IEnumerable<Entry> entries)
    {
        StringBuilder text = new("# Made from content/balance. The order of the lines is the order of the game.\n");
        string last = "";
        foreach (Entry entry in entries)
        {
            if (entry.Key != last) text.Append('\n');
            last = entry.Key;
            text.Append(entry.FullKey).Append(" = ").Append(entry.Value).Append('\n');
        }
        File.WriteAllText(path, text.ToString());
    }
}
