namespace Lanting;

/// <summary>
/// Holds the client of a hosted backend: accounts elsewhere, beside the game's own server. Its calls may come from any thread and
/// reach the game between two frames, in their order.
/// </summary>
public sealed class GameBackendServer
{
    public const float SyncTimeoutSeconds = 10;

    readonly RoutineRunner _backendRoutineRunner = new("GameBackendRoutineRunner");
    bool _isAnswered;

    public GameBackendServer()
    {
        GameBackendInstance.Initialise(GameBackendPlatform);
        GameBackendInstance.AvailableEvent += OnAvailable;
        SessionTerminatedMessage.Listener += OnSessionTerminated;
        _backendRoutineRunner.StartRoutine(Update());
    }

    public event Action? ShutdownEvent;

    public KVOGameBackendPlatform GameBackendPlatform { get; } = new();
    public KVOGameBackendInstance GameBackendInstance { get; } = new();

    /// <summary>The backend has reported, or was waited for long enough.</summary>
    public bool HasSynced { get; private set; }

    /// <summary>Waits for the backend to report, but not for long.</summary>
    public IEnumerator SyncWithServer()
    {
        _isAnswered = false;
        double end = Time.Now + SyncTimeoutSeconds;
        while (!_isAnswered && Time.Now < end) yield return null;
        HasSynced = true;
    }

    /// <summary>Calls still arrive until the client has shut down.</summary>
    public void Release()
    {
        GameBackendInstance.AvailableEvent -= OnAvailable;
        SessionTerminatedMessage.Listener -= OnSessionTerminated;
        GameBackendInstance.Release(_backendRoutineRunner.Release);
        ShutdownEvent?.Invoke();
    }

    void OnAvailable(bool available) => _isAnswered = true;

    /// <summary>Its keys open nothing any more.</summary>
    void OnSessionTerminated(GSData message) => (GameBackendPlatform.AuthToken, GameBackendPlatform.UserId) = (null, null);

    /// <summary>Not within the constructor: nobody could listen yet.</summary>
    IEnumerator Update()
    {
        while (true)
        {
            yield return null;
            GameBackendPlatform.UpdateFromMainThread();
        }
    }
}
