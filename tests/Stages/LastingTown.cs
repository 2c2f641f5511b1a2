using System.Globalization;
using System.Net;
using Lanting.TownServer;

namespace Lanting;

/// <summary>
/// One player's files, and his server, over many starts of the game. Time goes on between them, the server may be gone for a
/// while, and a game ends orderly or as a power cut leaves it.
/// </summary>
public sealed class LastingTown : IDisposable
{
    const string ServerVariable = "LANTING_SERVER", Age = "passed.txt", Address = "address.txt";

    readonly string _folder = Directory.CreateTempSubdirectory("lanting-town").FullName;
    readonly string? _server = Environment.GetEnvironmentVariable(ServerVariable);
    readonly DateTime _begin = new(2026, 3, 1, 8, 0, 0, DateTimeKind.Utc);
    readonly IPEndPoint? _address;
    TownServerHost? _host;
    bool _isPlayed;

    /// <param name="from">A town that was kept; none founds a new one.</param>
    public LastingTown(string? from = null)
    {
        if (from != null)
        {
            Copy(from, _folder);
            Passed = double.Parse(File.ReadAllText(Path.Combine(_folder, Age)), CultureInfo.InvariantCulture);
            if (File.Exists(Path.Combine(_folder, Address))) _address = IPEndPoint.Parse(File.ReadAllText(Path.Combine(_folder, Address))); // the player's key is for this one
        }
        HasServer = true;
        _address = IPEndPoint.Parse(_host!.Address["http://".Length..]);
        Environment.SetEnvironmentVariable(ServerVariable, _host.Address);
    }

    /// <summary>Seconds from the first start to the one of the running game.</summary>
    public double Passed { get; private set; }

    public int Outages { get; private set; }

    public bool HasServer
    {
        get => _host != null;
        set
        {
            if (value == HasServer) return;
            if (value)
            {
                _host = TownServerHost.Start(Path.Combine(_folder, "Server"), _address, () => _begin.AddSeconds(Passed + (_isPlayed ? Time.UnscaledNow : 0)));
                _host.Ready.GetAwaiter().GetResult();
                return;
            }
            _host!.Dispose();
            _host = null;
            Outages++;
        }
    }

    string Data => Path.Combine(_folder, "Player");

    public TestGame Start()
    {
        TestGame game = new(Directory.CreateDirectory(Data).FullName, options: new HostOptions(), turnedBy: TimeSpan.FromSeconds(Passed));
        _isPlayed = true;
        return game;
    }

    /// <param name="isCut">What was saved before is there, nothing more is written.</param>
    public void End(TestGame game, bool isCut)
    {
        double played = Time.UnscaledNow;
        if (isCut)
        {
            StorageController.Save();
            game.Host.Step();
            StorageController.Finish();
            string cut = Path.Combine(_folder, "Cut");
            Copy(Data, cut);
            game.Dispose();
            Directory.Delete(Data, true);
            Directory.Move(cut, Data);
        }
        else game.Dispose();
        (Passed, _isPlayed) = (Passed + played, false);
        if (game.Errors.Count > 0) throw new InvalidOperationException(string.Join('\n', game.Errors.Distinct()));
    }

    /// <summary>A copy to go on from, while no game runs.</summary>
    public void Keep(string folder)
    {
        _host?.Dispose();
        _host = null;
        File.WriteAllText(Path.Combine(_folder, Age), Passed.ToString(CultureInfo.InvariantCulture));
        File.WriteAllText(Path.Combine(_folder, Address), $"{_address}");
        if (Directory.Exists(folder)) Directory.Delete(folder, true);
        Copy(_folder, folder);
        HasServer = true;
    }

    /// <summary>Nobody plays.</summary>
    public void Sleep(double seconds) => Passed += seconds;

    public void Dispose()
    {
        Environment.SetEnvironmentVariable(ServerVariable, _server);
        _host?.Dispose();
        Directory.Delete(_folder, true);
    }

    /// <summary>Megabytes that are still in use after a collection.</summary>
    public static double MeasureMemory()
    {
        GC.Collect();
        GC.WaitForPendingFinalizers();
        return GC.GetTotalMemory(true) / 1e6;
    }

    /// <summary>Throws when anything was there before and is no more, or the other way round.</summary>
    public static void Compare(IEnumerable<string> before, IEnumerable<string> now)
    {
        string[] lost = [.. before.Except(now)], found = [.. now.Except(before)];
        if (lost.Length + found.Length > 0) throw new InvalidOperationException($"Gone: {string.Join("; ", lost.Take(5))}. New: {string.Join("; ", found.Take(5))}.");
    }

    /// <summary>A whole folder, also while a game is writing there.</summary>
    public static void Copy(string from, string to)
    {
        foreach (string file in Directory.EnumerateFiles(from, "*", SearchOption.AllDirectories))
        {
            string copy = Path.Combine(to, Path.GetRelativePath(from, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            try
            {
                File.Copy(file, copy);
            }
            catch (FileNotFoundException)
            {
                // Being replaced this very moment.
            }
        }
    }
}
