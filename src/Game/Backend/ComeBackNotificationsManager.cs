namespace Lanting;

/// <summary>Reminds a player who has been away for a week and longer. Still to come.</summary>
public sealed class ComeBackNotificationsManager;
