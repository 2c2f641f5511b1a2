namespace Lanting.Content;

/// <summary>What things are worth in ingots, whoever gives, sells or trades them.</summary>
public static class Worth
{
    public const double Jade = 6000, SilverKey = 400, GoldKey = 10 * SilverKey;

    /// <summary>Jade for ingots, to the nearest whole; nothing is free.</summary>
    public static long InJade(double ingots) => Math.Max(1, (long)Math.Round(ingots / Jade));

    /// <summary>The game's own price for time: a jade for the first hour, and each further one buys an hour more than the last.</summary>
    public static long OfTime(double seconds)
    {
        long jade = 1;
        while (seconds > 3600 * (jade == 1 ? 1 : 2 + (jade - 2) * (jade - 1) / 2)) jade++;
        return jade;
    }
}
