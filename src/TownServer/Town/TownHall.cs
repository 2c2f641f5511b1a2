using System.Globalization;
using System.Security.Cryptography;

namespace Lanting.TownServer;

/// <summary>What every office of the town shares: the book, the clock and the calendar. Days begin at local midnight.</summary>
sealed class TownHall(string folder, Func<DateTime>? clock, Action<string> log) : IDisposable
{
    const string TimeFormat = "yyyy-MM-dd HH:mm";
    const int HourOfFirstCall = 7;

    readonly Shelf _shelf = new(folder, log);

    public Database Database => _shelf.Book;

    public Brake Brake { get; } = new();

    /// <summary>Seals the addresses of saved towns. They are fetched at once, so each start has its own.</summary>
    public byte[] FileKey { get; } = RandomNumberGenerator.GetBytes(32);

    public DateTime UtcNow => clock?.Invoke() ?? DateTime.UtcNow;
    public int Today => DateOnly.FromDateTime(UtcNow.ToLocalTime()).DayNumber;

    /// <summary>How many days the town has counted: the clock may be wrong for a while, and goes back when it is put right.</summary>
    public int Day => (int)Database.Number($"SELECT value FROM notes WHERE name = 'day'");

    /// <summary>The day of the last request. Before the first one nobody knows how the clock stood.</summary>
    public int LastDay { get; set; } = int.MaxValue;

    public string Time => Write(UtcNow.ToLocalTime());

    /// <summary>Some moment since the morning: neighbours don't wait until the player looks.</summary>
    /// <param name="share">How much of the day so far had passed.</param>
    public string EarlierToday(double share)
    {
        DateTime now = UtcNow.ToLocalTime(), morning = now.Date.AddHours(HourOfFirstCall);
        return Write(now > morning ? morning + (now - morning) * share : now);
    }

    /// <summary>A moment from the book, as players read it.</summary>
    public static string Tell(string time, string format) =>
        DateTime.TryParseExact(time, TimeFormat, CultureInfo.InvariantCulture, DateTimeStyles.None, out DateTime moment) ? moment.ToString(format, CultureInfo.InvariantCulture) : time;

    static string Write(DateTime moment) => moment.ToString(TimeFormat, CultureInfo.InvariantCulture);

    public static string Date(int day) => DateOnly.FromDayNumber(day).ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);

    public void Dispose() => _shelf.Dispose();
}
