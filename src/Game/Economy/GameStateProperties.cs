namespace Lanting;

/// <summary>What a level needs and gives.</summary>
public sealed class LevelProperties : BaseProperties
{
    public const string XpNeededKey = "xpNeeded", RewardKey = "reward";

    public LevelProperties(PropertiesDictionary propsDict, string baseKey) : base(propsDict, baseKey)
    {
        XpNeeded = GetProperty(XpNeededKey, 0);
        Reward = GetProperty(RewardKey, new Currencies());
    }

    /// <summary>The total experience at which the level is reached.</summary>
    public int XpNeeded { get; }
    public Currencies Reward { get; }
}

/// <summary>One of the purses a new game may begin with.</summary>
public sealed class StartBalanceProperties : BaseProperties
{
    public const string StartBalanceKey = "startBalance", IdentifierKey = "identifier";

    public StartBalanceProperties(PropertiesDictionary propsDict, string baseKey) : base(propsDict, baseKey)
    {
        StartBalance = GetProperty(StartBalanceKey, new Currencies());
        Identifier = GetProperty(IdentifierKey, UnknownString);
    }

    public Currencies StartBalance { get; }
    public string Identifier { get; }
}

/// <summary>The level table, level 1 first, and the purses of new games.</summary>
public sealed class GameStateProperties(List<LevelProperties> allLevelProperties, List<StartBalanceProperties> startBalanceProperties)
{
    public const string DefaultBalanceIdentifier = "Default";

    public List<LevelProperties> LevelProperties => allLevelProperties;
    public List<StartBalanceProperties> StartBalanceProperties => startBalanceProperties;

    public string GetRandomStartBalanceABGroup() =>
        startBalanceProperties.FindAll(variant => variant.Identifier != DefaultBalanceIdentifier).PickRandom()?.Identifier ?? DefaultBalanceIdentifier;

    public Currencies GetStartBalance(string identifier)
    {
        if (startBalanceProperties.Find(variant => variant.Identifier == identifier) is { } found) return found.StartBalance;
        Currencies first = startBalanceProperties.Count > 0 ? startBalanceProperties[0].StartBalance : new Currencies();
        Log.Error($"Unknown startbalance Identifier: {identifier}, returning first element: {first}");
        return first;
    }
}
