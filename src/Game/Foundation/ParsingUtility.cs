using System.Globalization;

namespace Lanting;

/// <summary>Reads values out of text maps that servers send. What is missing or unreadable gives the default.</summary>
public static class ParsingUtility
{
    public static string Get(IReadOnlyDictionary<string, string> dictionary, string key, string defaultValue) =>
        dictionary.TryGetValue(key, out string? text) ? text : defaultValue;

    public static int Get(IReadOnlyDictionary<string, string> dictionary, string key, int defaultValue) =>
        int.TryParse(Get(dictionary, key, ""), NumberStyles.Integer, CultureInfo.InvariantCulture, out int value) ? value : defaultValue;

    public static double Get(IReadOnlyDictionary<string, string> dictionary, string key, double defaultValue) =>
        double.TryParse(Get(dictionary, key, ""), NumberStyles.Float | NumberStyles.AllowThousands, CultureInfo.InvariantCulture, out double value) ? value : defaultValue;

    public static decimal Get(IReadOnlyDictionary<string, string> dictionary, string key, decimal defaultValue) =>
        decimal.TryParse(Get(dictionary, key, ""), NumberStyles.Number, CultureInfo.InvariantCulture, out decimal value) ? value : defaultValue;
}
