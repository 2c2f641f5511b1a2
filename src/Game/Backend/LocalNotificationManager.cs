namespace Lanting;

/// <summary>What a reminder is about. A new one takes the place of the last with the same number.</summary>
public enum NotificationId { Crash, CommercialBuildingsReady, ComeBack, DailyRewards, TreasureChests, CurrencyConversionReady, Test = 100 }

/// <summary>One planned reminder. It counts only when its time lies ahead.</summary>
public sealed record PlannedNotification(int Seconds, ILocalizedString Description, bool Sound = false, int? Id = null)
{
    public bool IsValid => Seconds > 0;
}

/// <summary>Something that wants to remind the player while he is away.</summary>
public interface IHasNotification
{
    PlannedNotification[] GetNotifications();
}

/// <summary>Knows who has reminders to plan. The planning itself is still to come.</summary>
public sealed class LocalNotificationManager
{
    readonly List<IHasNotification> _providers = [];

    public LocalNotificationManager(StorageDictionary storage) { }

    public void HasNotification(IHasNotification provider) => _providers.Add(provider);

    public void NoLongerHasNotification(IHasNotification provider)
    {
        if (!_providers.Remove(provider)) Log.Warn("HasNotifications doesn't contain this IHasNotification!");
    }

}
