using System.Text.RegularExpressions;

namespace Lanting.Content;

/// <summary>Both languages are complete, every placeholder is filled in both, and names fit their cards.</summary>
static partial class TextCheck
{
    public static Findings Run(Texts texts, Balance balance)
    {
        Findings findings = [];
        Dictionary<string, Row> seen = [];
        foreach (Translation text in texts.All)
        {
            findings.Must(seen.TryAdd(text.Key, text.Row), text.Row, $"the key {text.Key} stands a second time");
            findings.Must(Texts.CanBeKey(text.Key), text.Row, $"\"{text.Key}\" can't be a key: no \"=\", no line break, no blank at its ends");
            if (IsLeftOut(text)) continue;
            findings.Must(text.Chinese != "", text.Row, $"{text.Key} has no Chinese text");
            findings.Must(text.English != "", text.Row, $"{text.Key} has no English text");
            findings.Must(!HalfWidth().IsMatch(text.Chinese), text.Row, $"{text.Key}: a mark of half width among Chinese signs: {text.Chinese}");
            findings.Must(Placeholders(text.Chinese).SetEquals(Placeholders(text.English)), text.Row, $"{text.Key}: the languages have different {{n}}");
        }
        foreach (Building building in balance.Buildings)
        {
            CheckCard(building, findings);
            if (building.Row.Has("material")) CheckShopName(building, texts, findings);
            if (building.Row["class"] == "landmark")
                findings.Must(texts.All.Exists(text => text.Key.StartsWith("trade.") && text.Row.Words("kinds").Contains(building.Key)), building.Row, "no row of trades.tsv tells of this landmark");
        }
        foreach ((string column, _) in Longest)
            foreach (IGrouping<string, Building> same in balance.Buildings.Where(building => building.Row.Has(column)).GroupBy(building => building.Row[column]).Where(group => group.Count() > 1))
                findings.Add(new Finding(same.Last().Row, $"{column} \"{same.Key}\" already belongs to {same.First().Key}"));
        return findings;
    }

    static readonly (string Column, int Letters)[] Longest = [("nameZh", 8), ("nameEn", 30), ("lineZh", 24), ("lineEn", 60)];

    static void CheckCard(Building building, Findings findings)
    {
        foreach ((string column, int letters) in Longest)
            findings.Must(building.Row[column].Length <= letters, building.Row, $"{column} is longer than {letters} letters: {building.Row[column]}");
        findings.Must(!NotLatin().IsMatch(building.Row["nameEn"] + building.Row["lineEn"]), building.Row, "the English text holds a letter that isn't Latin");
    }

    /// <summary>Recipes name the shops that their materials come from.</summary>
    static void CheckShopName(Building shop, Texts texts, Findings findings)
    {
        string key = $"shopname.{shop.Row.Int("material"):00}";
        Translation named = texts.All.Find(text => text.Key == key);
        findings.Must(named.Chinese == shop.Row["nameZh"], shop.Row, $"recipes call the shop of material {shop.Row["material"]} \"{named.Chinese}\" ({key})");
    }

    /// <summary>The advisor need not say all that she could.</summary>
    static bool IsLeftOut(Translation text) => text is { Chinese: "", English: "" } && text.Row["where"].StartsWith("guide");

    static HashSet<string> Placeholders(string text) => [.. Placeholder().Matches(text).Select(match => match.Value)];

    [GeneratedRegex(@"(?<=[\u4e00-\u9fff])\s*[,:;!?~]|[,;!?~](?=[\u4e00-\u9fff])")]
    private static partial Regex HalfWidth();

    [GeneratedRegex(@"\{\d+\}")]
    private static partial Regex Placeholder();

    [GeneratedRegex(@"[^\x20-\x7e]")]
    private static partial Regex NotLatin();
}
