/*
 * Collects planned reminders from registered providers and hands them to the system's notifier
 * when the player leaves, and cancels them on return and at each start. Nothing is scheduled until
 * permission was requested, which happens at level 5: at once in the constructor, or later through
 * the level-up event. Features register with HasNotification and are asked for fresh plans at each
 * leave.
 */
namespace Lanting;

/// <summary>
/// Whoever leaves the game is reminded of what gets ready meanwhile. All features are asked for their plans at that moment; with
/// the return, or the next start, the plans are void.
/// </summary>
public sealed class LocalNotificationManager : IKeeper
{
    public const int RegisterForNotificationsLevel = 5;
    const string HasRequestedPermissionsKey = "HasRequestedPermissions";

    readonly StorageDictionary _storage;
    readonly Settings _settings;
    readonly GameState _gameState;
    readonly WebService _webService;
    readonly List<IHasNotification> _providers = [];
    bool _hasRequestedPermissions;

    public LocalNotificationManager(StorageDictionary storage, Settings settings, GameState gameState, WebService webService, SessionManager sessionManager)
    {
        (_storage, _settings, _gameState, _webService) = (storage, settings, gameState, webService);
        _hasRequestedPermissions = storage.Get(HasRequestedPermissionsKey, false);
        CancelAllNotifications();
        if (gameState.Level >= RegisterForNotificationsLevel) RequestPermissions();
        else gameState.VisuallyLevelledUpEvent += OnVisuallyLevelledUp;
        sessionManager.LeaveGame += ScheduleNotifications;
        sessionManager.ReturnToGame += CancelAllNotifications;
    }

    public void HasNotification(IHasNotification provider) => _providers.Add(provider);

    public void NoLongerHasNotification(IHasNotification provider)
    {
        if (!_providers.Remove(provider)) Log.Warn("HasNotifications doesn't contain this IHasNotification!");
    }

    public void ScheduleNotifications()
    {
        if (!_settings.NotificationsEnabled || !_hasRequestedPermissions) return;
        // Clears earlier plans first, so that scheduling twice doesn't leave reminders doubled.
        CancelAllNotifications();
        IEnumerable<PlannedNotification> plans = _providers.SelectMany(provider => provider.GetNotifications()).Where(plan => plan.IsValid);
        // A badge tells how many reminders have come so far.
        if (_webService.UseBadge) plans = plans.OrderBy(plan => plan.Seconds);
        // With badges, plans due after 600 and 3600 seconds get 1 and 2, which is why they were
        // sorted by time; without, each gets 0.
        int badge = 0;
        foreach (PlannedNotification plan in plans)
            Notifier.ScheduleNotification(new NativeNotification(plan.Seconds, Localization.Key("game.title").Translate(), plan.Description.Translate(),
                plan.Sound, _webService.UseBadge ? ++badge : 0, plan.Id));
    }

    public void CancelAllNotifications() => Notifier.CancelAllNotifications();

    public void RequestPermissions()
    {
        Notifier.RequestPermissions();
        // Records that the question was put, not how it was answered.
        _hasRequestedPermissions = true;
    }

    public void Serialize() => _storage.Set(HasRequestedPermissionsKey, _hasRequestedPermissions);

    void OnVisuallyLevelledUp(int level)
    {
        // Keeps listening below level 5. Once it is reached or passed, the handler goes, so later
        // levels don't ask again.
        if (level < RegisterForNotificationsLevel) return;
        _gameState.VisuallyLevelledUpEvent -= OnVisuallyLevelledUp;
        RequestPermissions();
    }
}
