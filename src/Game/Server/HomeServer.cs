using Lanting.TownServer;

namespace Lanting;

/// <summary>Where accounts live: at the address that LANTING_SERVER names, or else in a server of the game's own, inside this process.</summary>
public static class HomeServer
{
    const string Variable = "LANTING_SERVER";

    static TownServerHost? _own;

    static HomeServer() => Statics.OnReset(() =>
    {
        _own?.Dispose();
        _own = null;
    });

    /// <summary>A network lies in between. The own server is always there, however long a busy machine lets it think.</summary>
    public static bool IsElsewhere => Environment.GetEnvironmentVariable(Variable) != null;

    static string Folder => Path.Combine(Files.DataFolder, "Server");

    /// <summary>The base address, without a slash at its end. The first use starts the own server, and so does the next one after it found the disk full.</summary>
    public static string Address => Environment.GetEnvironmentVariable(Variable)?.TrimEnd('/') ?? (_own is { Ready.IsFaulted: false } ? _own : _own = Start()).Address;

    /// <summary>Whoever asks has had an answer already. A server may give that a moment before it is known to be ready: then he waits for it.</summary>
    static TownServerHost? Open => _own is { Ready.IsFaulted: false } ? _own : null;

    /// <summary>A new secret for whoever lived here, for when the old one is lost. Only the own server can tell who that was.</summary>
    /// <param name="isPreferred">Hears channel and name. Otherwise it is the machine's account.</param>
    /// <returns>None when nobody did.</returns>
    public static (int Channel, string Name, string Secret)? Readmit(Func<int, string, bool> isPreferred) => Open?.Readmit(isPreferred);

    /// <summary>This machine's key opens this machine's town, although the own server may have lost its book. One elsewhere decides for itself.</summary>
    public static void Admit(string name, string key) => Open?.Admit(name, key);

    /// <summary>The own server has lost, or never had, an account of this name.</summary>
    public static bool HasLost(string name) => Open?.IsKnown(name) == false;

    /// <summary>It has been used since then, in this run or an earlier one.</summary>
    public static bool HasWrittenSince(DateTime time) => Directory.Exists(Folder) && Directory.EnumerateFiles(Folder).Any(file => File.GetLastWriteTimeUtc(file) > time);

    /// <summary>For stages and tests; see <see cref="TownServerHost.AddDays"/>.</summary>
    public static void AddDays(int days) => _own?.AddDays(days);

    /// <summary>Starts the own server, if it is needed, before anybody waits for it.</summary>
    public static void Prepare()
    {
        if (!IsElsewhere) _own ??= Start();
    }

    /// <summary>The first question takes both sides longest: it is asked before anybody waits for the answer.</summary>
    static void Greet(TownServerHost server)
    {
        if (server == _own) Http.Head(server.Address);
    }

    static TownServerHost Start()
    {
        TownServerHost server = TownServerHost.Start(Folder, clock: () => Time.UtcNow, log: problem => Log.Warn($"game server: {problem}"));
        server.Ready.ContinueWith(ready => Log.Exception(ready.Exception!, "game server"), TaskContinuationOptions.OnlyOnFaulted);
        server.Ready.ContinueWith(_ => MainThread.Post(() => Greet(server)), TaskContinuationOptions.OnlyOnRanToCompletion);
        return server;
    }
}
