using System.Net;
using System.Net.Sockets;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.Extensions.DependencyInjection;

namespace Lanting.TownServer;

/// <summary>
/// A running game server. <see cref="Start"/> returns at once with an address that may be called at once: the port is open,
/// and what arrives before the server stands waits for it.
/// </summary>
public sealed class TownServerHost : IDisposable
{
    readonly Socket _port;
    readonly Task<WebApplication> _app;

    TownServerHost(string folder, IPEndPoint address, Func<DateTime>? clock)
    {
        _port = new Socket(address.AddressFamily, SocketType.Stream, ProtocolType.Tcp);
        _port.Bind(address);
        _port.Listen(512);
        Address = $"http://{_port.LocalEndPoint}";
        _app = Task.Run(() => Open(folder, clock));
    }

    /// <summary>The base address, without a slash at its end.</summary>
    public string Address { get; }

    /// <summary>Ends when the server answers; fails when it can't, for a damaged database say.</summary>
    public Task Ready => _app;

    /// <summary>Starts a server with its data in the folder. Without an address only this machine reaches it, on a free port.</summary>
    /// <param name="clock">The clock that days and letters go by; none for the system's.</param>
    public static TownServerHost Start(string folder, IPEndPoint? address = null, Func<DateTime>? clock = null) =>
        new(folder, address ?? new IPEndPoint(IPAddress.Loopback, 0), clock);

    /// <summary>Answers what is under way, then ends.</summary>
    public void Dispose()
    {
        try
        {
            _app.GetAwaiter().GetResult().DisposeAsync().AsTask().Wait();
        }
        catch (Exception) when (_app.IsFaulted)
        {
        }
        _port.Dispose();
    }

    async Task<WebApplication> Open(string folder, Func<DateTime>? clock)
    {
        Directory.CreateDirectory(folder);
        WebApplicationBuilder builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions { ContentRootPath = folder });
        builder.WebHost.UseKestrelCore().ConfigureKestrel(kestrel =>
        {
            kestrel.AddServerHeader = false;
            kestrel.Listen((IPEndPoint)_port.LocalEndPoint!);
        });
        builder.Services.Configure<SocketTransportOptions>(transport => transport.CreateBoundListenSocket = _ => _port);
        builder.Services.AddSingleton(_ => new Gate(folder, clock));
        WebApplication app = builder.Build();
        app.Run(app.Services.GetRequiredService<Gate>().Answer);
        await app.StartAsync();
        return app;
    }
}
