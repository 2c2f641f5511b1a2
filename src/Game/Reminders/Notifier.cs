namespace Lanting;

/// <summary>A reminder as the desktop shows it, this many seconds from now.</summary>
public sealed record NativeNotification(int Seconds, string Title, string Description, bool Sound, int BadgeCount, int? Id);

/// <summary>
/// The way to the desktop's own messages. While the game is minimised each reminder comes when it is due. A closed game can't remind:
/// no desktop takes messages in advance without something that is installed and stays behind.
/// </summary>
public static class Notifier
{
    static readonly List<(DateTime Due, NativeNotification Notification)> List = [];

    static Notifier()
    {
        Statics.OnReset(() =>
        {
            List.Clear();
            Show = Desktop.Notify;
        });
        Desktop.Resting += ShowDue;
    }

    /// <summary>Title and text.</summary>
    public static Action<string, string> Show { get; set; } = Desktop.Notify;

    public static IReadOnlyList<NativeNotification> Planned => List.ConvertAll(planned => planned.Notification);

    public static void ScheduleNotification(NativeNotification notification) => List.Add((Time.UtcNow.AddSeconds(notification.Seconds), notification));

    public static void CancelAllNotifications()
    {
        List.Clear();
        Desktop.ClearNotices();
    }

    /// <summary>What fell due while the player was at the table needs no telling any more.</summary>
    public static void ForgetPassed() => List.RemoveAll(planned => planned.Due <= Time.UtcNow);

    /// <summary>Desktops don't ask: the switch in the settings decides.</summary>
    public static void RequestPermissions() { }

    internal static void ShowDue()
    {
        if (List.Count == 0) return;
        foreach ((_, NativeNotification due) in List.FindAll(planned => planned.Due <= Time.UtcNow)) Show(due.Title, due.Description);
        ForgetPassed();
    }
}
