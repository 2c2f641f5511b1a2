namespace Lanting;

/// <summary>What a client of a hosted backend wants to know of the machine and the game, and how it gets back to the main thread.</summary>
public interface IGSPlatform
{
    string? DeviceId { get; }
    string DeviceOS { get; }
    string Platform { get; }
    string SDK { get; }
    string ApiKey { get; }
    string ApiSecret { get; }
    string ApiCredential { get; }
    string ApiStage { get; }
    string? ApiDomain { get; }
    string? AuthToken { get; set; }
    string? UserId { get; set; }
    int RequestTimeoutSeconds { get; }
    string PersistentDataPath { get; }
    string DeviceType { get; }
    GSData DeviceStats { get; }
    bool ExtraDebug { get; }

    void DebugMsg(string message);

    /// <summary>From any thread.</summary>
    void ExecuteOnMainThread(Action? action);
    IGSTimer GetTimer();
    string MakeHmac(string text, string secret);
    IGSSocket GetSocket(string url, Action<string> messageReceived, Action closed, Action opened, Action<string> error);
}

/// <summary>Calls once, on the main thread.</summary>
public interface IGSTimer
{
    void Start(float seconds, Action call);
    void Stop();
}

public interface IGSSocket
{
    void Open();
    void Send(string message);
    void Close();
}

/// <summary>Looks at the clock of real time with every frame while it runs.</summary>
public sealed class GSTimer(IGSPlatform platform) : IGSTimer
{
    double _end;
    Action? _call;

    public void Start(float seconds, Action call)
    {
        bool isRunning = _call != null;
        (_end, _call) = (Time.UnscaledNow + seconds, call);
        if (!isRunning) platform.ExecuteOnMainThread(Look);
    }

    public void Stop() => _call = null;

    void Look()
    {
        if (_call is not { } call) return;
        if (Time.UnscaledNow < _end)
        {
            platform.ExecuteOnMainThread(Look);
            return;
        }
        _call = null;
        call();
    }
}

/// <summary>There is no backend to talk to: every attempt to open it fails at once.</summary>
public sealed class NoSocket(IGSPlatform platform, Action closed, Action<string> error) : IGSSocket
{
    public void Open() => platform.ExecuteOnMainThread(() =>
    {
        error("not available");
        closed();
    });

    public void Send(string message) => platform.ExecuteOnMainThread(() => error("not available"));
    public void Close() { }
}
