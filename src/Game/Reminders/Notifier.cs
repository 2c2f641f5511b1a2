namespace Lanting;

/// <summary>A reminder as the desktop would show it, this many seconds from now.</summary>
public sealed record NativeNotification(int Seconds, string Title, string Description, bool Sound, int BadgeCount, int? Id);

/// <summary>
/// The way to the desktop's own reminders. None are shown yet: a closed game can't, and no desktop takes them in advance. What is
/// planned lies ready in <see cref="Planned"/>.
/// </summary>
public static class Notifier
{
    static readonly List<NativeNotification> List = [];

    static Notifier() => Statics.OnReset(List.Clear);

    public static IReadOnlyList<NativeNotification> Planned => List;

    public static void ScheduleNotification(NativeNotification notification) => List.Add(notification);
    public static void CancelAllNotifications() => List.Clear();

    /// <summary>Desktops don't ask: the switch in the settings decides.</summary>
    public static void RequestPermissions() { }
}
