namespace Lanting;

/// <summary>A present for each day, whatever the player does in between.</summary>
public sealed class DailyRewardTests : IDisposable
{
    readonly TemporaryFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    /// <summary>The days on which he comes, counted from the first; whether he takes the present; the streak, the day of it and what is paid.</summary>
    [Theory]
    [InlineData("0 take, 1 take, 2 take", "Token,6|SilverKey,16|GoldKey,2")]
    [InlineData("0 take, 1 leave, 2 take", "Token,6||GoldKey,2,SilverKey,8")]
    [InlineData("0 take, 3 take", "Token,6|SilverKey,24")]
    public void Presents_follow_the_days(string days, string expected)
    {
        string[] paid = expected.Split('|');
        int visit = 0;
        foreach (string day in days.Split(", "))
        {
            using TestGame game = new TestGame(_folder.Path) { TurnedBy = TimeSpan.FromDays(day[0] - '0') }.EnterTown();
            if (visit == 0)
            {
                game.Host.RunFor(1);
                Assert.False(game.Game.PopupManager.IsShowingPopup);
                ReachLevel5(game);
            }
            Currencies before = game.Game.GameState.Balance;
            Open(game);
            if (day.EndsWith("take")) Take(game);
            Assert.Equal(Currencies.Parse(paid[visit++]), (game.Game.GameState.Balance - before)!.WithoutEmpty());
            Assert.Empty(game.Errors);
        }
    }

    [Fact]
    public void Each_day_brings_one_by_itself_also_when_the_game_runs_over_midnight() => InTown.Play(game =>
    {
        PopupManager popups = game.Game.PopupManager;
        game.Host.RunFor(5); // he has come home long ago
        ReachLevel5(game);
        for (int day = 0; day < 3; day++)
        {
            Assert.True(game.Host.RunUntil(() => popups.TopPopup is DailyRewardPopupRequest, 60));
            Assert.Equal(day, ((DailyRewardPopupRequest)popups.TopPopup!).DayIndex);
            if (day == 1)
            {
                // Who doesn't want it now finds it behind its button.
                popups.CloseAllOpenPopups(true);
                Assert.False(game.Host.RunUntil(() => popups.IsShowingPopup, 60));
                game.Host.Click("Offers/DailyGift");
            }
            Take(game);
            Assert.False(Scenes.FindObject("Offers")!.Find("DailyGift")!.Active);
            int days = game.Game.GameStats.DaysPlayedStreak;
            game.Host.Step(24, 3600);
            Assert.Equal(days + 1, game.Game.GameStats.DaysPlayedStreak);
        }
    });

    /// <summary>At once for who has just come, later for who has begun already, and never on the heels of another window.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_comes_uninvited_has_a_quiet_moment_of_its_own(bool beginsAtOnce)
    {
        using (TestGame first = new TestGame(_folder.Path).EnterTown()) ReachLevel5(first);
        using TestGame game = new TestGame(_folder.Path) { TurnedBy = TimeSpan.FromDays(1) }.EnterTown();
        PopupManager popups = game.Game.PopupManager;
        if (beginsAtOnce) game.Host.Click(new Vector2(640, 400));
        popups.CloseAllOpenPopups(true);
        Assert.Equal(!beginsAtOnce, game.Host.RunUntil(() => popups.IsShowingPopup, 4));
        // First the news of the neighbours or the present of the day, then the other.
        for (int i = 0; i < 2; i++)
        {
            Assert.True(game.Host.RunUntil(() => popups.IsShowingPopup, 30));
            game.Host.RunFor(1);
            popups.CloseAllOpenPopups(true);
            Assert.False(game.Host.RunUntil(() => popups.IsShowingPopup, 8));
        }
    }

    [Fact]
    public void Without_a_video_the_present_comes_doubled_after_two_minutes() => InTown.Play(game =>
    {
        ThirdManager.vedioIsReady = false;
        ReachLevel5(game);
        Assert.False(game.Game.PopupManager.IsShowingPopup);
        game.Host.RunFor(135);
        Open(game);
        Assert.Equal(Currency.TokenCurrency(6), Assert.IsType<DailyRewardPopupRequest>(game.Game.PopupManager.TopPopup).TodaysReward);
        decimal lots = InTown.Balance(game, "Token");
        Take(game);
        Assert.Equal(lots + 6, InTown.Balance(game, "Token"));
    });

    [Fact]
    public void The_present_leaves_time_to_celebrate_a_new_level() => InTown.Play(game =>
    {
        PopupManager popups = game.Game.PopupManager;
        GameState purse = game.Game.GameState;
        purse.EarnCurrencies(Currency.XPCurrency(purse.GetXpForLevel(5)), CurrenciesEarnedReason.Quest, new FlyingCurrenciesData(null, 1));
        for (int level = 2; level <= 5; level++)
        {
            Assert.True(game.Host.RunUntil(() => popups.TopPopup is LevelUpPopupRequest));
            game.Host.RunFor(1);
            popups.CloseAllOpenPopups(true);
        }
        Assert.False(game.Host.RunUntil(() => popups.IsShowingPopup, 8));
        Assert.True(game.Host.RunUntil(() => popups.TopPopup is DailyRewardPopupRequest, 8));
    });

    /// <summary>For another language, say: what he sees first is his town.</summary>
    [Fact]
    public void It_doesnt_open_behind_the_curtain_while_the_town_is_built_anew() => InTown.Play(game =>
    {
        game.Host.RunFor(5);
        ReachLevel5(game);
        TownSwitch.Reopen();
        Assert.True(game.Host.RunUntil(() => !PopupManagerView.IsAvailable));
        game.Game.DailyRewardsManager.TryOpenPopup(); // as the clock has it do now and then
        game.WaitForTown(step: 0.3f);
        Assert.False(game.Game.PopupManager.IsShowingPopup);
    });

    [Fact]
    public void A_level_that_waited_for_its_feast_has_a_quiet_moment_of_its_own()
    {
        using (TestGame first = new TestGame(_folder.Path).EnterTown())
        {
            ReachLevel5(first);
            first.Game.GameState.VisuallyLevelledUp(4);
        }
        using TestGame game = new TestGame(_folder.Path) { TurnedBy = TimeSpan.FromDays(1) }.EnterTown();
        PopupManager popups = game.Game.PopupManager;
        for (int i = 0; i < 3; i++)
        {
            Assert.True(game.Host.RunUntil(() => popups.IsShowingPopup, 30));
            game.Host.RunFor(2);
            popups.CloseAllOpenPopups(true);
            Assert.False(game.Host.RunUntil(() => popups.IsShowingPopup, 5));
        }
    }

    /// <summary>The doubling fails: the player goes on with what he has.</summary>
    [Fact]
    public void A_failed_doubling_holds_nobody_up() => InTown.Play(game =>
    {
        ReachLevel5(game);
        decimal lots = InTown.Balance(game, "Token");
        Open(game);
        // The last of a row.
        DailyRewardPopupRequest today = Assert.IsType<DailyRewardPopupRequest>(game.Game.PopupManager.TopPopup);
        game.Game.PopupManager.CloseAllOpenPopups(true);
        game.Game.PopupManager.RequestPopup(new DailyRewardPopupRequest([today.TodaysReward], 0, today.TodaysReward));
        game.Host.RunFor(1);
        ThirdManager.vedioIsReady = false;
        game.Host.Click("Day1/Card/Collect");
        game.Host.RunFor(3);
        Assert.Equal(lots + 3, InTown.Balance(game, "Token"));
    });

    [Theory]
    [InlineData(Keys.Enter)]
    [InlineData(Keys.Escape)]
    public void Either_key_takes_it(Keys key) => InTown.Play(game =>
    {
        ReachLevel5(game);
        decimal lots = InTown.Balance(game, "Token");
        Open(game);
        game.Host.RunFor(1);
        game.Host.Press(key);
        Assert.True(game.Host.RunUntil(() => InTown.Balance(game, "Token") == lots + 6, 5));
    });

    [Fact]
    public void A_window_left_open_over_midnight_hands_out_the_new_day_s() => InTown.Play(game =>
    {
        ReachLevel5(game);
        Open(game);
        game.Host.Step(24, 3600);
        game.Host.Click("Day1/Card/Collect");
        game.Host.RunFor(0.5f);
        Assert.Equal(game.Game.DailyRewardsManager.GetStreak(1)[1].Name, Assert.IsType<DailyRewardCollectPopupRequest>(game.Game.PopupManager.TopPopup).TodaysReward.Name);
    });

    static void ReachLevel5(TestGame game)
    {
        GameState purse = game.Game.GameState;
        purse.EarnCurrencies(Currency.XPCurrency(purse.GetXpForLevel(5)), CurrenciesEarnedReason.Quest, null);
        purse.VisuallyLevelledUp(5);
    }

    /// <summary>On later days friends may tell first what happened meanwhile.</summary>
    static void Open(TestGame game)
    {
        game.Host.RunFor(5);
        game.Game.PopupManager.CloseAllOpenPopups(true);
        game.Host.RunFor(1);
        game.Host.Click("Offers/DailyGift");
        Assert.IsType<DailyRewardPopupRequest>(game.Game.PopupManager.TopPopup);
    }

    static void Take(TestGame game)
    {
        game.Host.RunFor(1);
        game.Host.Click($"Day{((DailyRewardPopupRequest)game.Game.PopupManager.TopPopup!).DayIndex + 1}/Card/Collect");
        game.Host.RunFor(0.5f);
        Assert.IsType<DailyRewardCollectPopupRequest>(game.Game.PopupManager.TopPopup);
        Assert.True(game.Host.RunUntil(() => !game.Game.PopupManager.IsShowingPopup, 4));
    }
}
