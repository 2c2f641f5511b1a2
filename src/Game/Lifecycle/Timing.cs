using System.Globalization;

namespace Lanting;

public enum DeltaTimeType { Unscaled, Animation, Game }

/// <summary>
/// Three clocks of a saved game. They run on the trusted clock, so time passes in them while the game is closed.
/// Every change is in the saved tree at once.
/// </summary>
public sealed class Timing(StorageDictionary storage)
{
    const double SecondsPerTick = 1e-7;

    /// <summary>
    /// As they stand in the tree. Views ask many times a frame, and a node costs garbage. All are read at once: a town with a broken
    /// clock must not open.
    /// </summary>
    readonly TimeGroup?[] _groups = [.. Enum.GetValues<DeltaTimeType>().Select(type => storage.GetModel<TimeGroup?>(GetTimeGroupKey(type), node => new TimeGroup(node), null))];

    public static double UtcNow => SecondsOf(AntiCheatDateTime.UtcNow);

    public double GameTime => GetTime(DeltaTimeType.Game);
    public double AnimationTime => GetTime(DeltaTimeType.Animation);
    public TimeSpan AnimationTimeSpan => TimeSpan.FromMilliseconds(Math.Round(AnimationTime * 1000));

    public static double SecondsOf(DateTime time) => time.Ticks * SecondsPerTick;

    public double GetTime(DeltaTimeType type)
    {
        TimeGroup group = GetTimeGroup(type);
        return (group.Scale * (AntiCheatDateTime.UtcNow.Ticks - group.StartTicks) + group.BaseTime) * SecondsPerTick;
    }

    public double GetTimeScale(DeltaTimeType type) => GetTimeGroup(type).Scale;
    public long GetBaseTime(DeltaTimeType type) => GetTimeGroup(type).BaseTime;
    public long GetStartTicks(DeltaTimeType type) => GetTimeGroup(type).StartTicks;
    public float GetDeltaTime(DeltaTimeType type) => Time.UnscaledDelta * (float)GetTimeScale(type);

    /// <summary>A clock can be sped up, never slowed below real time. It goes on from where it stands.</summary>
    public void SetTimeScale(DeltaTimeType type, double scale)
    {
        if (IndexOf(type) == 0)
        {
            Log.Error("Cannot change the timescale of the Unscaled time group.");
            return;
        }
        long passed = (long)(GetTime(type) / SecondsPerTick);
        SaveTimeGroup(type, new TimeGroup(passed, AntiCheatDateTime.UtcNow.Ticks, Math.Max(1, scale)));
    }

    public static string GetTimeGroupKey(DeltaTimeType type) => type switch
    {
        DeltaTimeType.Animation => "AnimationGroup",
        DeltaTimeType.Game => "GameGroup",
        _ => "UnscaledGroup"
    };

    public TimeGroup GetTimeGroup(DeltaTimeType type)
    {
        if (_groups[IndexOf(type)] is { } known) return known;
        string key = GetTimeGroupKey(type);
        if (!storage.Contains(key)) SaveTimeGroup(type, TimeGroup.CreateNew());
        TimeGroup group = new(storage.GetStorageDict(key));
        _groups[IndexOf(type)] = group;
        return group;
    }

    public void SaveTimeGroup(DeltaTimeType type, TimeGroup group)
    {
        storage.Set(GetTimeGroupKey(type), group.Serialize());
        _groups[IndexOf(type)] = group;
    }

    /// <summary>Seconds since the year 1 of a local time written as yyyyMMddHHmmss; 0 when it can't be read.</summary>
    public static long ConvertYMDhmsToUtc(string text)
    {
        try
        {
            return DateTime.ParseExact(text, "yyyyMMddHHmmss", CultureInfo.InvariantCulture).ToUniversalTime().Ticks / TimeSpan.TicksPerSecond;
        }
        catch (Exception error) when (error is FormatException or ArgumentNullException)
        {
            Log.Warn($"Unable to parse ymdhms format {text}: {error.Message}.");
            return 0;
        }
    }

    static int IndexOf(DeltaTimeType type) => type is DeltaTimeType.Animation or DeltaTimeType.Game ? (int)type : 0;

    /// <summary>One clock: time gathered before its present speed, when that speed began, and the speed.</summary>
    public readonly record struct TimeGroup(long BaseTime, long StartTicks, double Scale)
    {
        public TimeGroup(StorageDictionary storage)
            : this(storage.Get("BaseTime", 0L), storage.Get("StartTicks", AntiCheatDateTime.UtcNow.Ticks), storage.Get("Scale", 1.0)) { }

        public static TimeGroup CreateNew() => new(0, AntiCheatDateTime.UtcNow.Ticks, 1);

        public StorageDictionary Serialize()
        {
            StorageDictionary storage = new();
            storage.Set("BaseTime", BaseTime);
            storage.Set("StartTicks", StartTicks);
            storage.Set("Scale", Scale);
            return storage;
        }
    }
}
