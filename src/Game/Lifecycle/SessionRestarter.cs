namespace Lanting;

/// <summary>Measures how long the player was away. After more than four hours the game starts anew, unless something critical runs.</summary>
public sealed class SessionRestarter : Component
{
    Model _model = null!;
    SceneLoader _sceneLoader = null!;
    DateTime? _pauseTime;

    /// <summary>The player is back and the game goes on; says after how many seconds.</summary>
    public event Action<double>? ReturnedFromBackgroundEvent;

    public static float SessionIdleSeconds => Desktop.ShortTimes ? 60 : 14_400;

    public void Initialize(Model model, SceneLoader sceneLoader) => (_model, _sceneLoader) = (model, sceneLoader);

    /// <summary>True when it has just restarted the session.</summary>
    public bool ApplicationPause(bool isPaused)
    {
        AntiCheatDateTime.RefreshTimestamp();
        if (isPaused)
        {
            _pauseTime = AntiCheatDateTime.UtcNow;
            return false;
        }
        if (_pauseTime is not { } pauseTime) return false;
        _pauseTime = null;
        double seconds = (AntiCheatDateTime.UtcNow - pauseTime).TotalSeconds;
        if (seconds > SessionIdleSeconds && RestartSession()) return true;
        ReturnedFromBackgroundEvent?.Invoke(seconds);
        return false;
    }

    public bool RestartSession()
    {
        // A scene that is just being left or entered shares its model with the other one.
        if (Loader.IsLoading) return false;
        // A town that was given up gets no goods, so no payment would ever end there. They wait for the next one.
        if (Const.isEnterGame && _model.Game is { CriticalProcesses.HasCriticalProcess: true }) return false;
        _model.Release();
        _sceneLoader.LoadScene(new WelcomeSceneRequest());
        return true;
    }
}
