using System.Net;
using System.Net.Sockets;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;

namespace Lanting.TownServer;

/// <summary>
/// A running game server. <see cref="Start"/> costs its caller nothing, all work is done on other threads. The address may be
/// called as soon as it is known: the port is open, and what arrives before the server stands waits for it.
/// </summary>
public sealed class TownServerHost : IDisposable
{
    /// <summary>From this level on neighbours ask the player to be their friend.</summary>
    public const int FriendsLevel = 15;

    const int MostWaiting = 512;
    const double MostSecondsToEnd = 2;

    readonly Task<Socket> _port;
    readonly Task<WebApplication> _app;
    string _address = "";

    TownServerHost(string folder, IPEndPoint? address, Func<DateTime>? clock, Action<string> log)
    {
        _port = Task.Run(() => Bind(address ?? new IPEndPoint(IPAddress.Loopback, 0)));
        _app = Task.Run(() => Open(folder, clock, log));
    }

    /// <summary>The base address, without a slash at its end.</summary>
    public string Address
    {
        get
        {
            _port.GetAwaiter().GetResult();
            return _address;
        }
    }

    /// <summary>Ends when the server answers; fails when it can't, because the disk is full say.</summary>
    public Task Ready => _app;

    /// <summary>Starts a server with its data in the folder. Without an address only this machine reaches it, on a free port.</summary>
    /// <param name="clock">UTC, for days and letters; none is the machine's.</param>
    /// <param name="log">Hears of requests that made no sense or failed; none is the console.</param>
    public static TownServerHost Start(string folder, IPEndPoint? address = null, Func<DateTime>? clock = null, Action<string>? log = null) =>
        new(Path.GetFullPath(folder), address, clock, log ?? Console.Error.WriteLine);

    /// <summary>
    /// Gives an account a new secret, the preferred one or else the machine's that played last. For a game that has lost the old one:
    /// only the process that holds the folder can ask, and whoever can read that owns the towns in it anyway.
    /// </summary>
    /// <param name="isPreferred">Hears the channel and the name.</param>
    /// <returns>None when neither has an account here.</returns>
    public (int Channel, string Name, string Secret)? Readmit(Func<int, string, bool> isPreferred) => Gate.Readmit(isPreferred);

    /// <summary>
    /// Lets a registered account in by the key that its machine has kept, also where the book that knew both is lost. Then it has no
    /// password until it is registered again with that key.
    /// </summary>
    public void Admit(string name, string key) => Gate.Admit(name, key);

    /// <summary>Whether anybody has registered by this name.</summary>
    public bool IsKnown(string name) => Gate.IsKnown(name);

    /// <summary>As if everybody had been in town on so many more days: for stages and tests that want savings in the box.</summary>
    public void AddDays(int days) => Gate.AddDays(days);

    internal Brake Brake => Gate.Brake;

    Gate Gate => _app.Result.Services.GetRequiredService<Gate>();

    /// <summary>Answers what is under way, then ends.</summary>
    public void Dispose()
    {
        _app.ContinueWith(app => End(app.Result), TaskContinuationOptions.OnlyOnRanToCompletion).Unwrap().ContinueWith(_ => { }).Wait();
        if (_port.IsCompletedSuccessfully) _port.Result.Dispose();
    }

    /// Disposing alone would close the database under requests that are still being answered.
    static async Task End(WebApplication app)
    {
        try
        {
            await app.StopAsync(TimeSpan.FromSeconds(MostSecondsToEnd));
        }
        finally
        {
            await app.DisposeAsync();
        }
    }

    Socket Bind(IPEndPoint address)
    {
        Socket port = new(address.AddressFamily, SocketType.Stream, ProtocolType.Tcp);
        port.Bind(address);
        port.Listen(MostWaiting);
        _address = $"http://{port.LocalEndPoint}";
        return port;
    }

    /// <summary>Whoever could read the book could take every town. A folder that the whole machine shares is left as it is.</summary>
    static void KeepToOwner(DirectoryInfo folder, Action<string> log)
    {
        if (OperatingSystem.IsWindows() || (folder.UnixFileMode & UnixFileMode.StickyBit) != 0) return;
        try
        {
            folder.UnixFileMode = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            log($"Others may be able to read {folder}: {error.Message}");
        }
    }

    async Task<WebApplication> Open(string folder, Func<DateTime>? clock, Action<string> log)
    {
        Socket port = await _port;
        Gate gate;
        try
        {
            if (File.Exists(folder)) File.Move(folder, $"{folder}.damaged {DateTime.UtcNow.Ticks}");
            KeepToOwner(Directory.CreateDirectory(folder), log);
            gate = new Gate(folder, clock, log);
        }
        catch
        {
            port.Dispose(); // callers shall fail at once, not wait for a town that never opens
            throw;
        }
        WebApplicationBuilder builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions { ContentRootPath = folder });
        builder.WebHost.UseKestrelCore().ConfigureKestrel(kestrel =>
        {
            kestrel.AddServerHeader = false;
            kestrel.Listen((IPEndPoint)port.LocalEndPoint!);
        });
        builder.Services.Configure<SocketTransportOptions>(transport => transport.CreateBoundListenSocket = _ => port);
        builder.Services.AddSingleton(_ => gate);
        builder.Services.AddSingleton<IHostLifetime, GuestLifetime>();
        WebApplication app = builder.Build();
        app.Run(app.Services.GetRequiredService<Gate>().Answer);
        await app.StartAsync();
        return app;
    }
}
