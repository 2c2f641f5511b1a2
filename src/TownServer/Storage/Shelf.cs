using System.Diagnostics;
using System.Globalization;
using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Lanting.TownServer;

/// <summary>
/// Where the town's book lies, and beside it the last good copy. A damaged book is put aside under another name; the copy takes
/// its place, and without one the town begins a new book. Nobody is locked out by it.
/// </summary>
sealed class Shelf : IDisposable
{
    /// <summary>Copying takes no more than this share of the time, however large the book grows.</summary>
    const int Share = 200;

    static readonly TimeSpan BeforeFirst = TimeSpan.FromSeconds(20), ShortestPause = TimeSpan.FromMinutes(10);

    /// <summary>Whoever closes the game doesn't wait for more.</summary>
    static readonly TimeSpan LongestAtTheEnd = TimeSpan.FromSeconds(0.3);

    readonly string _file, _copy;
    readonly Action<string> _log;
    readonly CancellationTokenSource _end = new();
    readonly Task _copying;
    TimeSpan _effort;
    int _copied;

    public Shelf(string folder, Action<string> log)
    {
        (_file, _copy, _log) = (Path.Combine(folder, "town.db"), Path.Combine(folder, "town.copy.db"), log);
        Book = OpenIfSound(_file) ?? Replace();
        _copying = Task.Run(KeepCopying);
    }

    public Database Book { get; }

    public void Dispose()
    {
        _end.Cancel();
        _copying.Wait();
        if (_effort < LongestAtTheEnd) CopyChanges(CancellationToken.None);
        Book.Dispose();
    }

    Database Replace()
    {
        PutAside(_file);
        if (File.Exists(_copy))
        {
            File.Copy(_copy, _file);
            if (OpenIfSound(_file) is { } restored)
            {
                _log("The town's book is the last copy of it.");
                return BeginAnew(restored);
            }
            PutAside(_file);
        }
        return BeginAnew(new Database(_file));
    }

    /// <summary>Games know saved towns by their numbers: none is ever given to a second one, whatever was lost.</summary>
    static Database BeginAnew(Database book)
    {
        book.Run($"DELETE FROM sqlite_sequence WHERE name = 'saves'");
        book.Run($"INSERT INTO sqlite_sequence (name, seq) VALUES ('saves', {DateTimeOffset.UtcNow.ToUnixTimeMilliseconds()})");
        return book;
    }

    void PutAside(string file)
    {
        string name = Path.Combine(Path.GetDirectoryName(file)!, $"town.damaged {DateTime.Now.ToString("yyyy-MM-dd HH.mm.ss", CultureInfo.InvariantCulture)}.db");
        foreach (string part in (string[])["", "-wal", "-shm"])
            if (File.Exists(file + part)) File.Move(file + part, name + part, overwrite: true);
            else if (Directory.Exists(file + part)) Directory.Move(file + part, name + part); // somebody's mistake
        if (Path.Exists(name)) _log($"The town's book was damaged. It lies in {Path.GetFileName(name)} now.");
    }

    static Database? OpenIfSound(string file)
    {
        if (new FileInfo(file) is not { Exists: true, Length: > 0 }) return null;
        Database? book = null;
        try
        {
            book = new Database(file);
            if (book.IsSound()) return book;
        }
        catch (SqliteException error) when (error.SqliteErrorCode is raw.SQLITE_CORRUPT or raw.SQLITE_NOTADB or raw.SQLITE_ERROR)
        {
        }
        book?.Dispose();
        return null;
    }

    async Task KeepCopying()
    {
        TimeSpan pause = BeforeFirst;
        try
        {
            while (true)
            {
                await Task.Delay(pause, _end.Token);
                CopyChanges(_end.Token);
                pause = _effort * Share > ShortestPause ? _effort * Share : ShortestPause;
            }
        }
        catch (OperationCanceledException)
        {
        }
    }

    /// <summary>Reads every page on the way: a damaged book never replaces a good copy.</summary>
    void CopyChanges(CancellationToken end)
    {
        int changes = Book.Changes;
        if (changes == _copied) return;
        long begin = Stopwatch.GetTimestamp();
        string unfinished = _copy + ".tmp";
        try
        {
            File.Delete(unfinished);
            Database.Copy(_file, unfinished, end);
            if (Directory.Exists(_copy)) PutAside(_copy);
            File.Move(unfinished, _copy, overwrite: true);
            _copied = changes;
        }
        catch (Exception error) when (error is SqliteException or IOException or UnauthorizedAccessException)
        {
            if (!end.IsCancellationRequested) _log($"The town's book can't be copied: {error.Message}");
        }
        _effort = Stopwatch.GetElapsedTime(begin);
    }
}
