/*
 * Checks which device notifications are planned when the game is paused, minimised, quit or
 * crashes, and when they are taken back. Tests hand a stub with chosen delays to a
 * LocalNotificationManager, or report a crash, then read the static `Notifier.Planned`; two also
 * replace `Notifier.Show` to gather what the desktop tells. Three play in a town through
 * `InTown.Play`, where `VisuallyLevelledUp` must be called with the registration level before a
 * pause plans anything.
 */
namespace Lanting;

public class ReminderTests
{
    /// <summary>
    /// The text of a notification is its own delay, so 60 reads "60" and a test can recognise it by
    /// its text alone.
    /// </summary>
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
        // 0 and -5 are dropped as not in the future; 600, 60 and 300 are sorted by time and then
        // numbered 1 to 3. `Take(3)` leaves out the come-back reminders, the first of which lies a
        // week ahead.
        Assert.Equal([(1, 60), (2, 300), (3, 600)], Notifier.Planned.Take(3).Select(planned => (planned.BadgeCount, planned.Seconds)));
        Assert.All(Notifier.Planned, planned => Assert.Equal("澜汀", planned.Title));

        NativeNotification[] callsBack = [.. Notifier.Planned.Where(planned => planned.Id == (int)NotificationId.ComeBack)];
        // A day has 86400 seconds, so the first call back comes after 7 days and the last after
        // 240, each with a text of its own.
        Assert.Equal([7, 15, 30, 60, 120, 240], callsBack.Select(planned => planned.Seconds / 86400));
        Assert.Equal(6, callsBack.Select(planned => planned.Description).Distinct().Count());

        game.Game.SessionManager.ApplicationPause(false);
        Assert.Empty(Notifier.Planned);

        game.Model.Device.Settings.ToggleNotifications(false);
        game.Game.SessionManager.ApplicationPause(true);
        Assert.Empty(Notifier.Planned);
    });

    [Fact]
    public void The_desktop_tells_what_falls_due_while_the_window_is_minimised() => InTown.Play(game =>
    {
        List<string> shown = [];
        Notifier.Show = (title, text) => shown.Add($"{title} {text}");
        game.Game.GameState.VisuallyLevelledUp(LocalNotificationManager.RegisterForNotificationsLevel);
        game.Game.LocalNotificationManager.HasNotification(new Plans(60, 90, 300));
        // Of 60, 90 and 300 only the first two lie within the 100 spent minimised. Running on
        // afterwards must not show them again.
        game.Host.Minimise(100);
        Assert.Equal(["澜汀 60", "澜汀 90"], shown);
        game.Host.RunFor(5);
        Assert.Equal(2, shown.Count);
    });

    /// <summary>The friend's own shops plan nothing, and what fell due at the friend's table needs no telling.</summary>
    [Fact]
    public void On_a_visit_the_own_town_still_reminds() => InTown.Play(game =>
    {
        List<string> shown = [];
        Notifier.Show = (_, text) => shown.Add(text);
        game.Game.GameState.VisuallyLevelledUp(LocalNotificationManager.RegisterForNotificationsLevel);
        // Each delay meets another fate: 5 passes at the friend's table, 1000 falls due while
        // minimised, and 9000 stays planned. They are handed over before the visit, so they have
        // to outlive the change of scene.
        game.Game.LocalNotificationManager.HasNotification(new Plans(5, 1000, 9000));
        int outcome = 0;
        MyGameServer.CheckFriendFile(1001, answer => outcome = answer);
        // The answer comes through a callback, so the host must run until it is there.
        Assert.True(game.Host.RunUntil(() => outcome == 1));
        TownSwitch.Visit(game.Model, 1001);
        Assert.True(game.Host.RunUntil(() => Scenes.Active.Name == "FriendGame" && !Loader.IsLoading));
        game.Host.RunFor(10);
        game.Host.Minimise(1100);
        Assert.Equal(["1000"], shown);
        Assert.Contains(Notifier.Planned, planned => planned.Description == "9000");

        game.Model.Device.Settings.ToggleNotifications(false);
        game.Host.Minimise(9000);
        Assert.Equal(["1000"], shown);
    });

    [Fact]
    public void A_crash_is_told_in_three_seconds_and_the_next_start_takes_it_back()
    {
        using HeadlessHost host = new();
        Model model = new();
        ExceptionReporter.TellCrash();
        Assert.Equal(new NativeNotification(3, "澜汀", Localization.Key("notification.crashed").Translate(), false, 0, null), Assert.Single(Notifier.Planned));
        model.StartGame();
        Assert.Empty(Notifier.Planned);
    }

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
        // With `UseBadge` false, 600 stays ahead of 60 and both carry badge 0. The manager gets
        // its own SessionManager, whose quit makes it plan.
        reminders.HasNotification(new Plans(600, 60));
        session.ApplicationQuit();
        Assert.Equal([(0, 600), (0, 60)], Notifier.Planned.Select(planned => (planned.BadgeCount, planned.Seconds)));
    }
}
