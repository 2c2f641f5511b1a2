/*
 * Plans six reminders, 7 to 240 days ahead, and shuffles seven texts so that no two of a round
 * share one.
 */
namespace Lanting;

/// <summary>Calls back whoever stays away for a week and longer, each time with another line.</summary>
public sealed class ComeBackNotificationsManager : IHasNotification
{
    const int SecondsADay = 86_400;

    static readonly int[] Days = [7, 15, 30, 60, 120, 240];

    readonly ILocalizedString[] _texts = new ILocalizedString[7];

    public ComeBackNotificationsManager(LocalNotificationManager localNotificationManager) => localNotificationManager.HasNotification(this);

    public PlannedNotification[] GetNotifications()
    {
        // Filled in anew before each shuffle, with keys numbered from 1 to 7.
        for (int i = 0; i < _texts.Length; i++) _texts[i] = Localization.Key($"come_back_notification{i + 1}");
        Dice.Shuffle(_texts);
        // The seconds count from now: 7 days are 604800. One text is left over.
        return [.. Days.Select((days, i) => new PlannedNotification(days * SecondsADay, _texts[i], Id: (int)NotificationId.ComeBack))];
    }
}
