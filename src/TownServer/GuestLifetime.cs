namespace Lanting.TownServer;

/// <summary>Leaves signals to the process that runs the server: a server that takes them keeps the game from ending.</summary>
sealed class GuestLifetime : IHostLifetime
{
    public Task WaitForStartAsync(CancellationToken cancellationToken) => Task.CompletedTask;
    public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;
}
