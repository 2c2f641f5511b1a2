namespace Lanting;

/// <summary>Tells a game that its player leaves (minimised or closed) and comes back.</summary>
public sealed class SessionManager
{
    public event Action? LeaveGame;
    public event Action? ReturnToGame;

    public void ApplicationPause(bool pause) => (pause ? LeaveGame : ReturnToGame)?.Invoke();
    public void ApplicationQuit() => LeaveGame?.Invoke();
}
