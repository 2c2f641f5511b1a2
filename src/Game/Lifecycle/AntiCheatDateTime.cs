namespace Lanting;

/// <summary>Where the last confirmed time came from.</summary>
public enum TimestampSource { Guess, Device, Server }

/// <summary>
/// The trusted clock. Between two runs of the game it follows the device's clock; while the game runs it follows the
/// machine's uptime, sleep included, so turning the device's clock moves nothing. It never runs backwards and stands still
/// within a frame.
/// </summary>
public static class AntiCheatDateTime
{
    const string StorageKey = "AntiCheatDateTime";
    const string DateTimeKey = "LastConfirmedDateTime";
    const string SystemDateTimeKey = "LastConfirmedSystemDateTime";
    const string DeviceUptimeKey = "LastConfirmedDeviceUptime";
    const string PlayTimeKey = "LastConfirmedPlayTime";

    /// <summary>A server tells whole seconds and answers a moment later: within that it agrees with the clock.</summary>
    const double ServerPrecisionSeconds = 2;

    static readonly DateTime Earliest = new(2000, 1, 1, 0, 0, 0, DateTimeKind.Utc), Latest = Earliest.AddYears(1000);

    static DateTime _atStart, _now;
    static long _frame;
    static bool _isRunning;

    static AntiCheatDateTime() => Statics.OnReset(() =>
    {
        _isRunning = HasServerAnswered = false;
        LastConfirmedTimestampUpdateEvent = null;
    });

    public static event Action<TimestampSource>? LastConfirmedTimestampUpdateEvent;

    public static TimestampSource LastConfirmedTimestampSource { get; private set; }
    public static bool HasServerAnswered { get; private set; }

    public static DateTime UtcNow
    {
        get
        {
            if (!_isRunning) Begin();
            if (_frame != Time.Frame) Read();
            return _now;
        }
    }

    public static DateTime Now => UtcNow.ToLocalTime();
    public static DateTime Today => Now.Date;

    /// <summary>The coming local midnight, as a moment in UTC.</summary>
    public static DateTime TimeTillMidnight => Today.AddDays(1).ToUniversalTime();

    /// <summary>The same moment on the device's clock, for what the device itself plans.</summary>
    public static DateTime ConvertToSystemDateTime(DateTime dateTime, DateTimeKind kind) =>
        kind == DateTimeKind.Local ? Time.UtcNow.ToLocalTime() + (dateTime - Now) : Time.UtcNow + (dateTime - UtcNow);

    /// <summary>Reads the time anew after a rest without frames: the window was minimised or the machine slept.</summary>
    public static void RefreshTimestamp()
    {
        if (!_isRunning) Begin();
        Read();
        Confirm(TimestampSource.Device);
    }

    /// <summary>
    /// Takes over the time of the game's server, once a run. A later answer would prove nothing: a server on this machine
    /// shows the same turned clock.
    /// </summary>
    public static void ConfirmByServer(DateTime serverTime)
    {
        if (HasServerAnswered) return;
        HasServerAnswered = true;
        if (Math.Abs((serverTime - UtcNow).TotalSeconds) > ServerPrecisionSeconds) Set(serverTime);
        Confirm(TimestampSource.Server);
    }

    /// <summary>Notes in the open save what the trusted and the device's clock show at this moment.</summary>
    public static void Serialize()
    {
        StorageDictionary storage = StorageController.ForeverRoot.GetStorageDict(StorageKey);
        storage.Set(DateTimeKey, UtcNow);
        storage.Set(SystemDateTimeKey, Time.UtcNow);
        storage.Set(DeviceUptimeKey, (long)Time.Real);
        storage.Set(PlayTimeKey, (float)Time.UnscaledNow);
    }

    /// <summary>The first time of a run is a guess: the last one known, moved as far as the device's clock has moved since.</summary>
    static void Begin()
    {
        StorageDictionary storage = StorageController.ForeverRoot.GetStorageDict(StorageKey);
        DateTime known = storage.GetDateTime(DateTimeKey, default), system = storage.GetDateTime(SystemDateTimeKey, default);
        _isRunning = true;
        Set(known == default ? Time.UtcNow : new DateTime(known.Ticks + (Time.UtcNow.Ticks - system.Ticks), DateTimeKind.Utc));
        Confirm(TimestampSource.Guess);
        SceneObject watch = new(StorageKey);
        watch.Add<ReturnWatch>();
        watch.SetParent(Scenes.Always.Root);
    }

    /// <summary>A damaged save may hold times that no timer could reckon with.</summary>
    static void Set(DateTime now)
    {
        _atStart = (now < Earliest ? Earliest : now > Latest ? Latest : now).AddSeconds(-Time.Real);
        Read();
    }

    static void Read()
    {
        _frame = Time.Frame;
        _now = _atStart.AddSeconds(Time.Real);
    }

    static void Confirm(TimestampSource source)
    {
        if (!Const.isVisting) Serialize();
        LastConfirmedTimestampSource = source;
        LastConfirmedTimestampUpdateEvent?.Invoke(source);
    }

    sealed class ReturnWatch : Component
    {
        protected override void OnFocus(bool focused)
        {
            if (focused) RefreshTimestamp();
        }
    }
}
