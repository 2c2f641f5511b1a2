namespace Lanting;

/// <summary>Watches the log for the first error of a run. Nothing is sent anywhere: the log file keeps it.</summary>
public sealed class ExceptionReporter : Component
{
    public bool HasCrashed { get; private set; }

    public void Initialize()
    {
        Deinitialize();
        Log.Written += HandleLog;
    }

    public void Deinitialize() => Log.Written -= HandleLog;

    protected override void OnDestroy() => Deinitialize();

    void HandleLog(LogLevel level, string message, string? stack)
    {
        if (stack == null) return;
        HasCrashed = true;
        Deinitialize();
    }
}
