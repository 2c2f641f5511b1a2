namespace Lanting;

/// <summary>A present for each day, whatever the player does in between.</summary>
public sealed class DailyRewardTests : IDisposable
{
    readonly TemporaryFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    /// <summary>The days on which he comes, counted from the first; whether he takes the present; the streak, the day of it and what is paid.</summary>
    [Theory]
    [InlineData("0 take, 1 take, 2 take", "SilverKey,16|GoldKey,2|Token,6")]
    [InlineData("0 take, 1 leave, 2 take", "SilverKey,16||Token,6,GoldKey,1")]
    [InlineData("0 take, 3 take", "SilverKey,16|Gold,4")]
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
            Await(game);
            if (day.EndsWith("take")) Take(game);
            Assert.Equal(Currencies.Parse(paid[visit++]), (game.Game.GameState.Balance - before)!.WithoutEmpty());
            Assert.Empty(game.Errors);
        }
    }

    /// <summary>Nothing comes while he is at work, and one thing at a time; behind its button the present can be had at once.</summary>
    [Fact]
    public void Presents_wait_until_the_hands_rest_and_come_also_when_the_game_runs_over_midnight() => InTown.Play(game =>
    {
        ReachLevel5(game);
        for (int i = 0; i < 6; i++)
        {
            game.Host.Click(new Vector2(640, 400));
            game.Host.RunFor(5);
            Assert.False(game.Game.PopupManager.IsShowingPopup);
        }
        game.Host.Click("Offers/DailyGift");
        for (int day = 0; day < 3; day++)
        {
            Assert.Equal(day, Assert.IsType<DailyRewardPopupRequest>(game.Game.PopupManager.TopPopup).DayIndex);
            Take(game);
            Assert.False(Scenes.FindObject("Offers")!.Find("DailyGift")!.Active);
            int days = game.Game.GameStats.DaysPlayedStreak;
            game.Host.Step(24, 3600);
            Await(game);
            Assert.Equal(days + 1, game.Game.GameStats.DaysPlayedStreak);
        }
    });

    [Fact]
    public void Without_a_video_the_present_comes_doubled_after_two_minutes() => InTown.Play(game =>
    {
        ThirdManager.vedioIsReady = false;
        ReachLevel5(game);
        Assert.False(game.Game.PopupManager.IsShowingPopup);
        game.Host.RunFor(110);
        Assert.False(game.Game.PopupManager.IsShowingPopup);
        game.Host.RunFor(25);
        Assert.Equal(Currency.SilverKeyCurrency(16), Assert.IsType<DailyRewardPopupRequest>(game.Game.PopupManager.TopPopup).TodaysReward);
        decimal keys = InTown.Balance(game, "SilverKey");
        Take(game);
        Assert.Equal(keys + 16, InTown.Balance(game, "SilverKey"));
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
        game.Host.RunFor(6);
        Assert.False(popups.IsShowingPopup);
        Assert.True(game.Host.RunUntil(() => popups.TopPopup is DailyRewardPopupRequest, 20));
    });

    /// <summary>The doubling fails: the player goes on with what he has.</summary>
    [Fact]
    public void A_failed_doubling_holds_nobody_up() => InTown.Play(game =>
    {
        ReachLevel5(game);
        decimal keys = InTown.Balance(game, "SilverKey");
        Await(game);
        // The last of a row.
        DailyRewardPopupRequest today = Assert.IsType<DailyRewardPopupRequest>(game.Game.PopupManager.TopPopup);
        game.Game.PopupManager.CloseAllOpenPopups(true);
        game.Game.PopupManager.RequestPopup(new DailyRewardPopupRequest([today.TodaysReward], 0, today.TodaysReward));
        game.Host.RunFor(1);
        ThirdManager.vedioIsReady = false;
        game.Host.Click("Day1/Card/Collect");
        game.Host.RunFor(3);
        Assert.Equal(keys + 8, InTown.Balance(game, "SilverKey"));
    });

    static void ReachLevel5(TestGame game)
    {
        GameState purse = game.Game.GameState;
        purse.EarnCurrencies(Currency.XPCurrency(purse.GetXpForLevel(5)), CurrenciesEarnedReason.Quest, null);
        purse.VisuallyLevelledUp(5);
    }

    /// <summary>On later days friends tell first what happened meanwhile.</summary>
    static void Await(TestGame game)
    {
        PopupManager popups = game.Game.PopupManager;
        Assert.True(game.Host.RunUntil(() => popups.IsShowingPopup, 40));
        if (popups.TopPopup is not LiXianShouYiRequest) return;
        popups.CloseAllOpenPopups(true);
        Await(game);
    }

    static void Take(TestGame game)
    {
        game.Host.RunFor(1);
        game.Host.Click($"Day{((DailyRewardPopupRequest)game.Game.PopupManager.TopPopup!).DayIndex + 1}/Card/Collect");
        game.Host.RunFor(3);
        Assert.Null(game.Game.PopupManager.TopPopup);
    }
}
