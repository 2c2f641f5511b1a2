namespace Lanting;

/// <summary>What people in the streets say, by the kind of who speaks. All lines of a kind come up before one of them is heard again.</summary>
public static class Voices
{
    public static readonly IReadOnlyDictionary<string, int> Lines = new Dictionary<string, int>
    {
        ["surname"] = 124, ["title"] = 34, ["resident"] = 99, ["person"] = 64,
        ["walker"] = 40, ["cart"] = 40, ["boat"] = 40, ["home"] = 40, ["shop"] = 40, ["community"] = 7, ["landmark"] = 7
    };

    /// <summary>The ticker's lines stand long enough to be read: whoever comes back tomorrow must not meet yesterday's jokes.</summary>
    static readonly string[] Remembered = ["resident", "person"];

    /// <summary>Lines that nobody says in the rain, and those that make sense only then.</summary>
    static readonly string[] FairWords = ["resident.01", "walker.35", "home.01", "home.07", "home.27", "community.1", "landmark.1"], WetWords = ["boat.29", "shop.38"];

    static readonly Dictionary<string, Turns> Heard = [];

    static Voices() => Statics.OnReset(Heard.Clear);

    public static ILocalizedString Pick(string kind)
    {
        string memory = "Heard." + kind;
        if (!Heard.TryGetValue(kind, out Turns? turns))
            Heard.Add(kind, turns = new Turns(DeviceStore.GetText(memory).Split(',').Select(number => int.TryParse(number, out int line) ? line : -1)));
        int next = turns.Next(Lines[kind]);
        while ((TownPictures.Folk.IsWet ? FairWords : WetWords).Contains(Key(kind, next + 1))) next = turns.Next(Lines[kind]);
        if (Remembered.Contains(kind)) DeviceStore.Set(memory, string.Join(',', turns.Had.Where(line => line >= 0)));
        return Localization.Key(Key(kind, next + 1));
    }

    /// <summary>Numbers are as long as the last one.</summary>
    public static string Key(string kind, int line) => $"{kind}.{line.ToString("D" + Lines[kind].ToString().Length)}";
}
