namespace Lanting;

/// <summary>Where the last confirmed time came from.</summary>
public enum TimestampSource { Guess, Device, Server }

/// <summary>
/// The trusted clock. Between two runs of the game it follows the device's clock, but never back: nothing may wait longer than
/// it lasts. While the game runs it follows the machine's uptime, sleep included, so turning the device's clock moves nothing.
/// It stands still within a frame.
/// </summary>
public static class AntiCheatDateTime
{
    const string StorageKey = "AntiCheatDateTime";
    const string DateTimeKey = "LastConfirmedDateTime";
    const string SystemDateTimeKey = "LastConfirmedSystemDateTime";
    const string DeviceUptimeKey = "LastConfirmedDeviceUptime";
    const string PlayTimeKey = "LastConfirmedPlayTime";

    static readonly DateTime Earliest = new(2000, 1, 1, 0, 0, 0, DateTimeKind.Utc), Latest = Earliest.AddYears(1000);

    static DateTime _atStart, _now, _noted;

    /// <summary>How far this clock is ahead of a device's clock that was put back. Days begin by the device's.</summary>
    static TimeSpan _ahead;
    static long _frame;
    static bool _isRunning;

    static AntiCheatDateTime() => Statics.OnReset(() =>
    {
        _isRunning = false;
        LastConfirmedTimestampUpdateEvent = null;
    });

    public static event Action<TimestampSource>? LastConfirmedTimestampUpdateEvent;

    public static TimestampSource LastConfirmedTimestampSource { get; private set; }

    public static DateTime UtcNow
    {
        get
        {
            if (!_isRunning) Begin();
            if (_frame != Time.Frame) Read();
            return _now;
        }
    }

    public static DateTime Now => (UtcNow - _ahead).ToLocalTime();
    public static DateTime Today => Now.Date;

    /// <summary>For marks that hold for a day.</summary>
    public static int DayNumber => DateOnly.FromDateTime(Today).DayNumber;

    /// <summary>The coming local midnight, as a moment in UTC.</summary>
    public static DateTime TimeTillMidnight => Today.AddDays(1).ToUniversalTime() + _ahead;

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

    /// <summary>Goes on where the open save has stopped. One from another machine, or of another player, has a time of its own.</summary>
    public static void FollowSave()
    {
        if (!_isRunning) Begin();
        else if (Storage.GetDateTime(DateTimeKey, default) != _noted) Guess();
    }

    /// <summary>Notes in the open save what the trusted and the device's clock show at this moment.</summary>
    public static void Serialize()
    {
        StorageDictionary storage = Storage;
        storage.Set(DateTimeKey, _noted = UtcNow);
        storage.Set(SystemDateTimeKey, Time.UtcNow);
        storage.Set(DeviceUptimeKey, (long)Time.Real);
        storage.Set(PlayTimeKey, (float)Time.UnscaledNow);
    }

    static StorageDictionary Storage => StorageController.ForeverRoot.GetStorageDict(StorageKey);

    static void Begin()
    {
        _isRunning = true;
        Guess();
        SceneObject watch = new(StorageKey);
        watch.Add<ReturnWatch>();
        watch.SetParent(Scenes.Always.Root);
    }

    /// <summary>
    /// What the device's clock shows, unless that is earlier than the last time that the save knows. Then it was ahead for a while, or is
    /// behind now: the time goes on from there, as far as the device's clock has moved since.
    /// </summary>
    static void Guess()
    {
        DateTime known = Storage.GetDateTime(DateTimeKey, default), system = Storage.GetDateTime(SystemDateTimeKey, default);
        long since = Math.Max(0, Time.UtcNow.Ticks - system.Ticks);
        Set(known <= Time.UtcNow ? Time.UtcNow : new DateTime(known.Ticks + since, DateTimeKind.Utc));
        _ahead = _now > Time.UtcNow ? _now - Time.UtcNow : TimeSpan.Zero;
        Confirm(TimestampSource.Guess);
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
