namespace Lanting;

public class ReminderTests
{
    sealed class Plans(params int[] seconds) : IHasNotification
    {
        public PlannedNotification[] GetNotifications() => [.. seconds.Select(time => new PlannedNotification(time, Localization.Literal(time.ToString())))];
    }

    [Fact]
    public void Leaving_plans_in_the_order_of_time_and_returning_clears_the_list() => InTown.Play(game =>
    {
        LocalNotificationManager reminders = game.Game.LocalNotificationManager;
        reminders.HasNotification(new Plans(600, 0, 60, -5, 300));
        game.Game.SessionManager.ApplicationPause(true);
        Assert.Empty(Notifier.Planned);

        game.Game.GameState.VisuallyLevelledUp(LocalNotificationManager.RegisterForNotificationsLevel);
        game.Game.SessionManager.ApplicationPause(true);
        Assert.Equal([(1, 60), (2, 300), (3, 600)], Notifier.Planned.Take(3).Select(planned => (planned.BadgeCount, planned.Seconds)));
        Assert.All(Notifier.Planned, planned => Assert.Equal("澜汀", planned.Title));

        NativeNotification[] callsBack = [.. Notifier.Planned.Where(planned => planned.Id == (int)NotificationId.ComeBack)];
        Assert.Equal([7, 15, 30, 60, 120, 240], callsBack.Select(planned => planned.Seconds / 86400));
        Assert.Equal(6, callsBack.Select(planned => planned.Description).Distinct().Count());

        game.Game.SessionManager.ApplicationPause(false);
        Assert.Empty(Notifier.Planned);

        game.Model.Device.Settings.ToggleNotifications(false);
        game.Game.SessionManager.ApplicationPause(true);
        Assert.Empty(Notifier.Planned);
    });

    [Fact]
    public void Without_badges_the_order_stays_as_it_was_received()
    {
        using HeadlessHost host = new();
        Model model = new();
        Game game = model.StartGame();
        StorageDictionary node = new(), record = new();
        node.Set("HasRequestedPermissions", true);
        record.Set("UseBadge", false);
        SessionManager session = new();
        LocalNotificationManager reminders = new(node, model.Device.Settings, game.GameState, new WebService(record), session);
        reminders.HasNotification(new Plans(600, 60));
        session.ApplicationQuit();
        Assert.Equal([(0, 600), (0, 60)], Notifier.Planned.Select(planned => (planned.BadgeCount, planned.Seconds)));
    }
}
