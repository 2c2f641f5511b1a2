using System.Globalization;

namespace Lanting.Content;

/// <summary>What things are worth in ingots, whoever gives, sells or trades them. content/README.md shows the table.</summary>
public static class Worth
{
    public const double Jade = 6000, SilverKey = 400, GoldKey = 10 * SilverKey, Token = 1000, FishingRod = 6000;

    static readonly Dictionary<string, double> ByName = new()
    {
        ["Cash"] = 1, ["Gold"] = Jade, ["SilverKey"] = SilverKey, ["GoldKey"] = GoldKey, ["Token"] = Token, ["FishingRod"] = FishingRod
    };

    /// <summary>Given, never weighed against money.</summary>
    static readonly string[] Priceless = ["XP", "LevelUp", "Crane", "Fish"];

    public static bool IsCurrency(string name) => ByName.ContainsKey(name) || Priceless.Contains(name);

    /// <summary>Of a bundle like "Cash,500,Gold,1".</summary>
    public static double Of(string bundle) => bundle == "empty" ? 0 : bundle.Trim('[', ']').Split(',').Chunk(2).Sum(pair => ByName[pair[0]] * double.Parse(pair[1], CultureInfo.InvariantCulture));

    /// <summary>
    /// What jade has to pay where it stands in for ingots. Small sums cost more than at its rate, else nobody looks at ingots in his
    /// first hours, when a purse of jade is worth a whole town; from 735,000 on both are the same.
    /// </summary>
    public static double InJade(double ingots) => Math.Max(ingots / Jade, Math.Sqrt(ingots) / 7);

    /// <summary>The game's own price for time: a jade for the first hour, and each further one buys an hour more than the last.</summary>
    public static long OfTime(double seconds)
    {
        long jade = 1;
        while (seconds > 3600 * (jade == 1 ? 1 : 2 + (jade - 2) * (jade - 1) / 2)) jade++;
        return jade;
    }
}
