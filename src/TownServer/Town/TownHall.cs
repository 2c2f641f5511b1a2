using System.Globalization;
using System.Security.Cryptography;

namespace Lanting.TownServer;

/// <summary>What every office of the town shares: the book, the clock and the calendar. Days begin at local midnight.</summary>
sealed class TownHall(string folder, Func<DateTime>? clock, Action<string> log) : IDisposable
{
    readonly Shelf _shelf = new(folder, log);

    public Database Database => _shelf.Book;

    public Brake Brake { get; } = new();

    /// <summary>Seals the addresses of saved towns. They are fetched at once, so each start has its own.</summary>
    public byte[] FileKey { get; } = RandomNumberGenerator.GetBytes(32);

    public DateTime UtcNow => clock?.Invoke() ?? DateTime.UtcNow;
    public int Today => DateOnly.FromDateTime(UtcNow.ToLocalTime()).DayNumber;

    /// <summary>The day of the last request. Before the first one nobody knows how the clock stood.</summary>
    public int LastDay { get; set; } = int.MaxValue;

    /// <summary>The moment as players read it.</summary>
    public string Time => UtcNow.ToLocalTime().ToString("yyyy-MM-dd HH:mm", CultureInfo.InvariantCulture);

    public static string Date(int day) => DateOnly.FromDayNumber(day).ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);

    public void Dispose() => _shelf.Dispose();
}
