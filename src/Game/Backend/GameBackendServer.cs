namespace Lanting;

/// <summary>Holds the link to a hosted backend, whose kit calls from threads of its own. Its calls reach the game between two frames, in their order.</summary>
public sealed class GameBackendServer
{
    bool _isReleased;

    public event Action? ShutdownEvent;

    /// <summary>From any thread. An exception ends only the call it happened in.</summary>
    public void ExecuteOnMainThread(Action? action) => MainThread.Post(() =>
    {
        if (!_isReleased) action?.Invoke();
    });

    public void Release()
    {
        _isReleased = true;
        ShutdownEvent?.Invoke();
    }
}
