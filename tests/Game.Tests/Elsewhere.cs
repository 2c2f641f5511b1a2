namespace Lanting;

/// <summary>The game takes its own server, or another one, for one elsewhere: then there is a network that can fail.</summary>
sealed class Elsewhere : IDisposable
{
    const string Variable = "LANTING_SERVER";

    public Elsewhere(string? address = null) => Environment.SetEnvironmentVariable(Variable, address ?? HomeServer.Address);

    public void Dispose() => Environment.SetEnvironmentVariable(Variable, null);
}

sealed class DeadLine : HttpMessageHandler
{
    protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancelled) => throw new HttpRequestException("the line is dead");
}
