namespace Lanting;

/// <summary>What people in the streets say, by the kind of who speaks. All lines of a kind come up before one of them is heard again.</summary>
public static class Voices
{
    public static readonly IReadOnlyDictionary<string, int> Lines = new Dictionary<string, int>
    {
        ["surname"] = 124, ["title"] = 34, ["resident"] = 99, ["person"] = 64,
        ["walker"] = 40, ["cart"] = 40, ["boat"] = 40, ["home"] = 40, ["shop"] = 40, ["community"] = 7, ["landmark"] = 7
    };

    static readonly Dictionary<string, List<int>> Unheard = [];

    static Voices() => Statics.OnReset(Unheard.Clear);

    public static ILocalizedString Pick(string kind)
    {
        if (!Unheard.TryGetValue(kind, out List<int>? lines)) Unheard.Add(kind, lines = []);
        if (lines.Count == 0) lines.AddRange(Enumerable.Range(1, Lines[kind]));
        int line = Dice.Pick(lines);
        lines.Remove(line);
        return Localization.Key(Key(kind, line));
    }

    /// <summary>Numbers are as long as the last one.</summary>
    public static string Key(string kind, int line) => $"{kind}.{line.ToString("D" + Lines[kind].ToString().Length)}";
}
