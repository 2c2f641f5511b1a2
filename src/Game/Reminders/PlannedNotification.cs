namespace Lanting;

/// <summary>What a reminder is about.</summary>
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
