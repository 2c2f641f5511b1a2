namespace Lanting;

/// <summary>What a balloon over a walker gives. The first four also name the groups in the save that share their pauses.</summary>
public enum WalkerBalloonType { Cash, XP, SilverKey, FishingRod, Advice }

/// <summary>How long a balloon stays, and how many minutes of play lie between two of its group.</summary>
public class WalkerBalloonProperties : BaseProperties
{
    public WalkerBalloonProperties(PropertiesDictionary propsDict, string baseKey) : base(propsDict, baseKey)
    {
        BalloonType = ReadType("balloonType");
        GroupType = ReadType("groupType");
        ShowDurationSeconds = GetProperty("showDuration", 30.0);
        CooldownAfterClickMinutes = GetProperty("cooldownAfterClickMinutes", 1);
        CooldownAfterShowMinutes = GetProperty("cooldownAfterShowMinutes", 1);
    }

    public WalkerBalloonType BalloonType { get; }
    public WalkerBalloonType GroupType { get; }
    public double ShowDurationSeconds { get; }
    public int CooldownAfterClickMinutes { get; }
    public int CooldownAfterShowMinutes { get; }

    WalkerBalloonType ReadType(string key)
    {
        string name = GetProperty(key, UnknownString);
        if (Enum.TryParse(name, true, out WalkerBalloonType type) && Enum.IsDefined(type)) return type;
        Log.Warn($"Cannot parse '{BaseKey}.{name}' to {nameof(WalkerBalloonType)}");
        return WalkerBalloonType.Cash;
    }
}

public sealed class SilverKeyBalloonProperties(PropertiesDictionary propsDict, string baseKey) : WalkerBalloonProperties(propsDict, baseKey)
{
    public const string Key = "silverKeyBalloon";

    public int MinSilverKeyAmount => GetProperty("minSilverKeys", 1);
    public int MaxSilverKeyAmount => GetProperty("maxSilverKeys", 1);
}

public sealed partial class Properties
{
    public List<WalkerBalloonProperties> AllWalkerBalloonProperties => All("walkerBalloon",
        (file, key) => key == SilverKeyBalloonProperties.Key ? new SilverKeyBalloonProperties(file, key) : new WalkerBalloonProperties(file, key));
}
