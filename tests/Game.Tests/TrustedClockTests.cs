/*
 * Checks that game time follows the time that really passes, even when the machine's clock is
 * turned. Most tests open a game on a folder, close it and open it again with another TurnedBy, so
 * the saved timestamps are what links the sessions. AntiCheatDateTime gives the trusted date, and
 * Timing the seconds a town has been going; both have to agree with the time that passed.
 */
namespace Lanting;

/// <summary>Time that counts: it passes while the game is closed and cannot be turned while it runs.</summary>
public class TrustedClockTests
{
    [Fact]
    public void Time_passes_while_the_game_is_closed_and_cannot_be_turned_while_it_runs()
    {
        using TemporaryFolder folder = new();
        DateTime before;
        using (TestGame game = new(folder.Path))
        {
            game.EnterTown();
            before = AntiCheatDateTime.UtcNow;
            double gameTime = game.Game.Timing.GameTime;
            // Turned by three days in the middle of a session, yet after ten seconds of running
            // and a refresh just those ten seconds may have been added.
            game.TurnedBy = TimeSpan.FromDays(3);
            game.Host.RunFor(10);
            AntiCheatDateTime.RefreshTimestamp();
            Assert.Equal(10, (AntiCheatDateTime.UtcNow - before).TotalSeconds, 1);
            Assert.Equal(10, game.Game.Timing.GameTime - gameTime, 1);
        }
        // The clock is now one hour ahead of the first start. Between sessions that hour does
        // count, with a tenth of an hour either way for the time spent playing.
        using (TestGame game = new(folder.Path) { TurnedBy = TimeSpan.FromHours(1) })
        {
            game.EnterTown();
            Assert.InRange((AntiCheatDateTime.UtcNow - before).TotalHours, 0.9, 1.1);
            Assert.InRange(game.Game.Timing.GameTime / 3600, 0.9, 1.1);
        }
    }

    [Fact]
    public void A_clock_that_is_put_right_neither_holds_a_job_up_nor_moves_midnight()
    {
        using TemporaryFolder folder = new();
        double ends;
        using (TestGame game = new(folder.Path) { TurnedBy = TimeSpan.FromHours(8) })
        {
            game.EnterTown();
            // The job ends 60 seconds on, by a game time saved while the clock was 8 hours ahead.
            // The sessions below run with the clock put right.
            ends = game.Game.Timing.GameTime + 60;
        }
        for (int start = 0; start < 2; start++)
        {
            using TestGame game = new(folder.Path);
            game.EnterTown();
            // Each start may use up to 40 seconds, so the lower limits are 20 and then -20. More
            // than 60 left would mean that game time had gone backwards.
            Assert.InRange(ends - game.Game.Timing.GameTime, 60 - 40 * (start + 1), 60);
            Assert.Equal(Time.UtcNow.ToLocalTime(), AntiCheatDateTime.Now, TimeSpan.FromMinutes(1));
            // TimeTillMidnight is a moment, not a span: less UtcNow, it has to give exactly the
            // time left until the next local midnight.
            Assert.Equal(AntiCheatDateTime.Now.Date.AddDays(1) - AntiCheatDateTime.Now, AntiCheatDateTime.TimeTillMidnight - AntiCheatDateTime.UtcNow);
        }
    }

    /// <summary>Hours, days and a year, forward and back, each for one sitting: afterwards only the time that has passed counts.</summary>
    [Theory]
    [InlineData(-365)]
    [InlineData(-2)]
    [InlineData(-0.3)]
    [InlineData(0.3)]
    [InlineData(365)]
    public void A_sitting_with_a_wrong_clock_takes_no_time_away_and_a_second_one_adds_none(double days)
    {
        using TemporaryFolder folder = new();
        DateTime last = default;
        for (int sitting = 0; sitting < 5; sitting++)
        {
            // Sittings are one hour apart, and the clock is wrong in sittings 1 and 3.
            TimeSpan passed = TimeSpan.FromHours(sitting), wrong = sitting % 2 == 1 ? TimeSpan.FromDays(days) : TimeSpan.Zero;
            using TestGame game = new TestGame(folder.Path, turnedBy: passed + wrong).EnterTown();
            // The first wrong sitting may jump ahead by the full error: 0.3 days allow 9.2 hours.
            // After that 2.1 hours is the limit, for the second wrong sitting too, and the date
            // may not go back in any of them.
            if (sitting > 0) Assert.InRange(AntiCheatDateTime.UtcNow - last, TimeSpan.Zero, TimeSpan.FromHours(sitting == 1 && days > 0 ? 24 * days + 2 : 2.1));
            last = AntiCheatDateTime.UtcNow;
        }
    }

    [Fact]
    public void A_town_from_a_machine_whose_clock_is_ahead_goes_on_without_a_pause()
    {
        using TestGame game = new();
        game.EnterTown();
        double now = game.Game.Timing.GameTime;
        StorageController.Save();
        StorageController.Finish();
        StorageDictionary clock = StorageController.ForeverRoot.GetStorageDict("AntiCheatDateTime");
        // Storage is saved and finished first; then both stamps and the start of game time are
        // moved 8 hours ahead, as a machine with such a clock would have written them.
        foreach (string key in (string[])["LastConfirmedDateTime", "LastConfirmedSystemDateTime"]) clock.Set(key, clock.GetDateTime(key, default).AddHours(8));
        StorageDictionary time = StorageController.GameRoot.GetStorageDict("Timing").GetStorageDict(Timing.GetTimeGroupKey(DeltaTimeType.Game));
        time.Set("StartTicks", time.Get("StartTicks", 0L) + TimeSpan.TicksPerHour * 8);

        // Starting from the altered storage must continue at the same game time, not wait 8 hours
        // for the clock to catch up.
        Assert.Equal(now, game.Model.StartGame().Timing.GameTime, 0.1);
    }

    [Fact]
    public void A_faster_group_goes_on_from_where_it_stands()
    {
        using TestGame game = new();
        Timing timing = new(new StorageDictionary());
        Assert.Equal(0, timing.GameTime);
        game.Host.RunFor(10);
        timing.SetTimeScale(DeltaTimeType.Game, 2);
        Assert.Equal(10, timing.GameTime, 1);
        game.Host.RunFor(10);
        // The 10 seconds already counted keep their value, and the next 10 count double: 10 + 20 =
        // 30.
        Assert.Equal(30, timing.GameTime, 1);
        timing.SetTimeScale(DeltaTimeType.Game, 0.5);
        // Asking for 0.5 gives a scale of 1, so the group can't be made slower than real time this
        // way.
        Assert.Equal(1, timing.GetTimeScale(DeltaTimeType.Game));
    }
}
