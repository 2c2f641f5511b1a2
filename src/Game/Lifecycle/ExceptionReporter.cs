namespace Lanting;

/// <summary>Watches the log for the first error of a run and notes where the player was. Nothing is sent anywhere: the log file keeps it.</summary>
public sealed class ExceptionReporter : Component
{
    public bool HasCrashed { get; private set; }

    public void Initialize()
    {
        Deinitialize();
        Log.Written += HandleLog;
    }

    public void Deinitialize() => Log.Written -= HandleLog;

    /// <summary>An error has ended the program. Its window is gone, so the desktop has to tell; the next start takes it back.</summary>
    public static void TellCrash()
    {
        const int secondsUntilTold = 3;
        Notifier.CancelAllNotifications();
        Notifier.ScheduleNotification(new NativeNotification(secondsUntilTold, Localization.Key("game.title").Translate(), Localization.Key("notification.crashed").Translate(), Sound: false, BadgeCount: 0, Id: null));
    }

    protected override void OnDestroy() => Deinitialize();

    void HandleLog(LogLevel level, string message, string? stack)
    {
        if (stack == null) return;
        HasCrashed = true;
        Deinitialize();
        Log.Info($"The player was looking at: {ScreenView.CurrentScreenView}");
    }
}
