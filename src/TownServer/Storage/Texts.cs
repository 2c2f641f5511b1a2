namespace Lanting.TownServer;

/// <summary>What the town says to its players, in the language that each of them asked for.</summary>
static class Texts
{
    static readonly Dictionary<string, (string Chinese, string English)> All = Resources.Table("voices.tsv")
        .Concat(Resources.Table("server.tsv"))
        .ToDictionary(row => row["key"], row => (Lines(row["zh"]), Lines(row["en"])));

    public static string Get(string key, string language) =>
        !All.TryGetValue(key, out (string Chinese, string English) text) ? key
        : language.StartsWith("en", StringComparison.OrdinalIgnoreCase) ? text.English : text.Chinese;

    static string Lines(string text) => text.Replace("\\n", "\n");
}
