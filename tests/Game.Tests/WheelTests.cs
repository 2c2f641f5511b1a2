/*
 * Plays the wheel of fortune in a headless game, partly by calling WheelOfFortune directly and
 * partly by clicking through its popup. A spin takes its price and fixes PendingReward at once;
 * the popup then turns the slices, shows Collect and credits the reward on the click. The tests
 * follow that order and check the purse, the pending reward and the bead on the Wheel button
 * between the steps. The popup needs time, so clicks are followed by RunFor or RunUntil, counted
 * in seconds.
 */
namespace Lanting;

/// <summary>A spin costs once, is decided at once, and its reward comes once, whatever happens in between.</summary>
public class WheelTests
{
    [Fact]
    public void A_won_spin_outlives_the_game_and_pays_once()
    {
        using TemporaryFolder folder = new();
        Currencies won, before;
        int index;
        using (TestGame game = new TestGame(folder.Path).EnterTown())
        {
            (WheelOfFortune wheel, GameState purse) = (game.Game.ArcadeManager.WheelOfFortune, game.Game.GameState);
            purse.GiveCurrencies(Currencies.Parse("Token,9"), CurrenciesEarnedReason.CheatMenu);
            Assert.Equal(8, wheel.CurrentRewards.Rewards.Count);
            Assert.Single(wheel.CurrentRewards.Rewards, reward => reward.IsEmpty());
            decimal tokens = purse.Balance.GetValue("Token");
            // Together the three calls take 3 Tokens: the first spin is paid, and while its reward
            // is pending the other two neither charge nor draw again.
            wheel.NormalSpin(isFree: false);
            wheel.NormalSpin(isFree: false);
            wheel.PremiumSpin();
            Assert.Equal(tokens - 3, purse.Balance.GetValue("Token"));
            (won, index, before) = (wheel.PendingReward!.Reward, wheel.PendingReward.Index, purse.Balance);
        }
        // The same folder carries the save over, so the pending reward has to come back from disk.
        // The balance noted before already lacks the price of the spin, which makes before + won
        // the final sum.
        using (TestGame game = new TestGame(folder.Path).EnterTown())
        {
            game.Game.PopupManager.RequestPopup(new WheelOfFortunePopupRequest());
            game.Host.RunFor(1);
            // While the reward is pending and the wheel still turns, the close button must leave
            // the popup open.
            PopupManagerView.Instance.TopPopup!.OnCloseClicked();
            Assert.True(game.Game.PopupManager.IsShowingPopup);
            Assert.True(game.Host.RunUntil(() => Scenes.FindObject("Side")!.Find("Collect")!.Active, 8));
            float angle = Scenes.FindObject("Slices")!.Transform.LocalAngles.Z;
            // Six full turns are 2160 degrees and each of the eight slices takes 45, so index 3
            // stops at 2160 - 135 = 2025.
            Assert.Equal(2160 - 45 * index, angle, 0.01f);
            // It waits for its click, and the next one on that place buys nothing.
            game.Host.RunFor(5);
            Assert.Equal((before, true), (game.Game.GameState.Balance, Scenes.FindObject("Side")!.Find("Collect")!.Active));
            // Taken before the first click, because the second one must hit the same spot after
            // the popup has changed.
            Vector2 place = Scenes.FindObject("Side")!.Find("Collect")!.Rect.WorldArea.Center;
            foreach (int _ in new[] { 1, 2 })
            {
                game.Host.Click(place);
                game.Host.RunFor(4);
                Assert.Equal(before + won, game.Game.GameState.Balance);
            }
            PopupManagerView.Instance.TopPopup!.OnCloseClicked();
            game.Host.RunFor(1);
            Assert.Equal(before + won, game.Game.GameState.Balance);
            Assert.Equal((null, false), (game.Game.ArcadeManager.WheelOfFortune.PendingReward, game.Game.PopupManager.IsShowingPopup));
            Assert.Empty(game.Errors);
        }
    }

    /// <summary>Whoever is in a hurry still sees what he has won.</summary>
    [Theory]
    [InlineData(null)]
    [InlineData(Keys.Escape)]
    [InlineData(Keys.Enter)]
    public void A_click_or_key_only_hurries_the_wheel(Keys? key) => InTown.Play(game =>
    {
        game.Game.PopupManager.RequestPopup(new WheelOfFortunePopupRequest());
        game.Host.RunFor(1);
        game.Host.Click("Side/Spin");
        game.Host.RunFor(1);
        // The second press comes when the wheel has already been hurried. It must not collect by
        // accident, so the reward is still pending beside an active Collect.
        for (int press = 0; press < 2; press++)
        {
            // The null row stands for the mouse and clicks the middle of the wheel.
            if (key is { } pressed) game.Host.Press(pressed);
            else game.Host.Click(Scenes.FindObject("WheelOfFortunePopup/View/Wheel")!.Rect.WorldArea.Center);
            game.Host.RunFor(0.3f);
        }
        Assert.Equal((true, true), (Scenes.FindObject("Side")!.Find("Collect")!.Active, game.Game.ArcadeManager.WheelOfFortune.PendingReward != null));
    });

    [Fact]
    public void Lots_for_another_spin_are_news_until_the_player_has_looked() => InTown.Play(game =>
    {
        HUDBead bead = Scenes.FindObject("Wheel/New")!.Need<HUDBead>();
        Assert.True(game.Host.RunUntil(() => game.Game.ArcadeManager.WheelOfFortune.IsFree));
        foreach (int lots in new[] { 9, 3 })
        {
            // The second round adds only 3 lots while the bead is already showing, so news has to
            // come from the gain and not from the bead appearing.
            game.Game.GameState.GiveCurrencies(new Currencies([Currency.TokenCurrency(lots)]), CurrenciesEarnedReason.CheatMenu);
            Assert.True(bead.IsNews);
            game.Host.Click("Wheel");
            game.Host.RunFor(1);
            PopupManagerView.Instance.TopPopup!.OnCloseClicked();
            game.Host.RunFor(1);
            // Looking ends the news, but the bead stays because a spin can still be had.
            Assert.Equal((true, false), (bead.Owner.Active, bead.IsNews));
        }
    });

    [Fact]
    public void The_free_spin_of_the_day_is_announced_and_had_without_coins() => InTown.Play(game =>
    {
        (WheelOfFortune wheel, GameState purse) = (game.Game.ArcadeManager.WheelOfFortune, game.Game.GameState);
        // With an empty purse only the free spin can make the wheel available.
        purse.SpendCurrencies(Currency.TokenCurrency(InTown.Balance(game, "Token")), CurrenciesSpentReason.WheelOfFortune);
        Assert.True(game.Host.RunUntil(() => wheel.IsFree));
        SceneObject bead = Scenes.FindObject("Wheel/New")!;
        Assert.True(bead.Active);
        game.Game.PopupManager.RequestPopup(new WheelOfFortunePopupRequest());
        game.Host.RunFor(1);
        SceneObject free = Scenes.FindObject("Side")!.Find("Spin")!, dear = Scenes.FindObject("Side")!.Find("PremiumSpin")!;
        Assert.True(dear.Active && dear.Rect.Size.X < free.Rect.Size.X / 2);
        game.Host.Click("Side/Spin");
        game.Host.RunFor(1);
        Assert.Equal((true, false, 0, false), (wheel.PendingReward != null, wheel.CanSpin, InTown.Balance(game, "Token"), bead.Active));
        Assert.True(game.Host.RunUntil(() => Scenes.FindObject("Side")!.Find("Collect")!.Active, 8));
        PopupManagerView.Instance.TopPopup!.OnCloseClicked();
        // The reward may have been Tokens. They are spent again, or a paid spin would make CanSpin
        // true and hide whether a second free one was granted.
        purse.SpendCurrencies(Currency.TokenCurrency(InTown.Balance(game, "Token")), CurrenciesSpentReason.WheelOfFortune);
        wheel.AskForFreeSpin();
        game.Host.RunFor(1);
        Assert.False(wheel.CanSpin);
        // 102 steps of 600 seconds are 17 hours.
        game.Host.Step(17 * 6, 600); // the game stays open over midnight
        Assert.True(bead.Active);
    });

    [Fact]
    public void Wheels_never_change_the_balance_they_come_from() => InTown.Play(game =>
    {
        // The lists are copied, since a reference to the live ones would only be compared with
        // itself.
        List<Currencies>[] before = [.. game.Game.Properties.WheelOfFortuneProperties.Streaks.Select(streak => new List<Currencies>(streak.Rewards))];
        // The draw is random, so one call could leave the lists untouched by luck.
        for (int i = 0; i < 20; i++) game.Game.ArcadeManager.WheelOfFortune.GetRandomRewards();
        Assert.Equal(before, game.Game.Properties.WheelOfFortuneProperties.Streaks.Select(streak => streak.Rewards));
    });
}
