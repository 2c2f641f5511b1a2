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
    readonly Func<DateTime> _clock;

    TownServerHost(string folder, int port, Func<DateTime> clock)
    {
        _clock = clock;
        _port = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        _port.Bind(new IPEndPoint(IPAddress.Loopback, port));
        _port.Listen(512);
        Address = $"http://{_port.LocalEndPoint}";
        _app = Task.Run(() => Open(folder));
    }

    /// <summary>The base address, without a slash at its end.</summary>
    public string Address { get; }

    /// <summary>Ends when the server answers; fails when it can't, for a damaged database say.</summary>
    public Task Ready => _app;

    /// <summary>Starts a server on this machine only, its data in the folder; port 0 takes a free one.</summary>
    /// <param name="clock">UTC; none is the machine's.</param>
    public static TownServerHost Start(string folder, int port = 0, Func<DateTime>? clock = null) => new(folder, port, clock ?? (() => DateTime.UtcNow));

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

    async Task<WebApplication> Open(string folder)
    {
        Directory.CreateDirectory(folder);
        WebApplicationBuilder builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions { ContentRootPath = folder });
        builder.WebHost.UseKestrelCore().ConfigureKestrel(kestrel => kestrel.Listen((IPEndPoint)_port.LocalEndPoint!));
        builder.Services.Configure<SocketTransportOptions>(transport => transport.CreateBoundListenSocket = _ => _port);
        WebApplication app = builder.Build();
        app.Run(context =>
        {
            context.Response.Headers.Date = _clock().ToString("R");
            context.Response.StatusCode = StatusCodes.Status204NoContent;
            return Task.CompletedTask;
        });
        await app.StartAsync();
        return app;
    }
}
