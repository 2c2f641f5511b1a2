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
            game.TurnedBy = TimeSpan.FromDays(3);
            game.Host.RunFor(10);
            AntiCheatDateTime.RefreshTimestamp();
            Assert.Equal(10, (AntiCheatDateTime.UtcNow - before).TotalSeconds, 1);
            Assert.Equal(10, game.Game.Timing.GameTime - gameTime, 1);
        }
        using (TestGame game = new(folder.Path) { TurnedBy = TimeSpan.FromHours(1) })
        {
            game.EnterTown();
            Assert.InRange((AntiCheatDateTime.UtcNow - before).TotalHours, 0.9, 1.1);
            Assert.InRange(game.Game.Timing.GameTime / 3600, 0.9, 1.1);
        }
    }

    [Fact]
    public void The_server_sets_the_time_once_and_never_back_by_a_fraction()
    {
        using TestGame game = new();
        game.Host.RunFor(0.5f);
        DateTime now = AntiCheatDateTime.UtcNow;
        AntiCheatDateTime.ConfirmByServer(now.AddSeconds(-0.7));
        Assert.Equal(now, AntiCheatDateTime.UtcNow);
        AntiCheatDateTime.ConfirmByServer(now.AddHours(5));
        Assert.Equal(now, AntiCheatDateTime.UtcNow);
        Assert.Equal(TimestampSource.Server, AntiCheatDateTime.LastConfirmedTimestampSource);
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
        Assert.Equal(30, timing.GameTime, 1);
        timing.SetTimeScale(DeltaTimeType.Game, 0.5);
        Assert.Equal(1, timing.GetTimeScale(DeltaTimeType.Game));
    }
}
