namespace Lanting;

/// <summary>
/// What begins anew with each calendar day of the player. However many days went by, the next try tells of one new day; when
/// to try is up to who builds on it.
/// </summary>
public abstract class DailyManager : IKeeper
{
    const string EndTimeStampTicksKey = "endTimeStampTicks";

    readonly StorageDictionary _storage;

    protected DailyManager(StorageDictionary storage)
    {
        _storage = storage;
        if (storage.Contains(EndTimeStampTicksKey)) EndTimestampUTC = new DateTime(storage.Get(EndTimeStampTicksKey, 0L), DateTimeKind.Utc);
    }

    /// <summary>The midnight that ends the current day. It stays the same moment when the player travels to another time zone.</summary>
    public DateTime? EndTimestampUTC { get; set; }

    /// <summary>Below zero when the day is over and nobody has tried since.</summary>
    public TimeSpan TimeLeft => EndTimestampUTC - AntiCheatDateTime.UtcNow ?? TimeSpan.Zero;
    public bool HasDayLapsed => EndTimestampUTC == null || EndTimestampUTC < AntiCheatDateTime.UtcNow;

    protected void TryLapseDay()
    {
        if (!HasDayLapsed) return;
        TimeSpan timeSinceLapse = AntiCheatDateTime.UtcNow - EndTimestampUTC ?? TimeSpan.Zero;
        EndTimestampUTC = AntiCheatDateTime.TimeTillMidnight;
        OnDayLapsed(timeSinceLapse);
    }

    /// <param name="timeSinceLapse">How long ago the old day ended: a day or more when whole days were missed, zero on the very first day.</param>
    protected abstract void OnDayLapsed(TimeSpan timeSinceLapse);

    public virtual void Serialize()
    {
        if (EndTimestampUTC is { } end) _storage.Set(EndTimeStampTicksKey, end.Ticks);
        else _storage.Remove(EndTimeStampTicksKey);
    }
}
