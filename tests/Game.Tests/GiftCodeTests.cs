/*
 * Redeems gift codes through the settings and checks that each reward arrives once. Redeem types
 * the code and presses the button; what follows, a message, a reward to take or a chest, is left
 * to the test. Rewards still waiting in storage are covered too, by planting one and starting the
 * game twice.
 */
namespace Lanting;

public class GiftCodeTests
{
    [Fact]
    public void A_code_pays_once_even_when_it_brings_no_money()
    {
        using TestGame game = new TestGame().EnterTown();
        decimal cash = game.Game.GameState.Balance.GetValue(GameState.CashCurrency);
        game.Host.Click("Settings");
        Redeem(game, "BAO&ZI");
        Assert.True(Panel.IsAnyShown); // says what is wrong with it, and sends nothing
        // The first Escape closes the message and the second the code's own window, with a step
        // between them so that each is handled alone. Redeem then opens the window afresh.
        game.Host.Press(Keys.Escape);
        game.Host.Step(1);
        game.Host.Press(Keys.Escape);
        Redeem(game, "BAOZI");
        Assert.Equal("reward", ScreenView.CurrentScreenView);
        game.Host.Click("Take");
        Assert.Equal(cash + 500, game.Game.GameState.Balance.GetValue(GameState.CashCurrency));
        game.Host.RunFor(1);

        int material = UserInfo.GetXLSP(0);
        Redeem(game, "DAJIANGJUN");
        game.Host.Click("Take");
        Assert.Equal(material + 2, UserInfo.GetXLSP(0));
        game.Host.RunFor(1);
        // The code used before brings nothing more: the balance stays at 500 above the start.
        Redeem(game, "BAOZI");
        Assert.Equal(cash + 500, game.Game.GameState.Balance.GetValue(GameState.CashCurrency));
    }

    [Fact]
    public void A_gift_that_does_not_exist_keeps_no_town_from_opening_and_pays_the_rest_once()
    {
        using TemporaryFolder folder = new();
        decimal cash;
        using (TestGame game = new(folder.Path))
        {
            game.EnterTown();
            cash = game.Game.GameState.Balance.GetValue(GameState.CashCurrency);
            // Inside the lambda "cash" is the list's element, 500, and not the balance above.
            // Besides the money the pack holds the items 99 and -3, which don't exist.
            StorageController.GameRoot.GetStorageDict("PendingRewards").Set("Packs", new List<int> { 500 }, cash =>
            {
                StorageDictionary pack = new();
                pack.Set("Amounts", [cash, 0, 0, 0, 1, 1]);
                pack.Set("Items", [0, 0, 0, 0, 99, -3]);
                return pack;
            });
            StorageController.Save();
            game.Host.Step(2);
        }
        // The first start pays the 500; the second must find the pack gone and the balance
        // unchanged.
        for (int start = 0; start < 2; start++)
        {
            using TestGame game = new(folder.Path);
            game.EnterTown();
            Assert.Equal(cash + 500, game.Game.GameState.Balance.GetValue(GameState.CashCurrency));
            Assert.NotNull(IsometricIsland.Current);
        }
    }

    [Fact]
    public void A_code_may_bring_a_chest() => InTown.Play(game =>
    {
        game.Host.Click("Settings");
        Redeem(game, "XIANGZI");
        game.Host.RunFor(1);
        Assert.Equal(TreasureChestType.Silver, Assert.IsType<TreasureChestPopupRequest>(Assert.Single(game.Game.PopupManager.OpenedPopupRequests)).Rewards.TreasureChestType);
    });

    static void Redeem(TestGame game, string code)
    {
        game.Host.RunFor(1);
        game.Host.Click("GiftCode");
        game.Host.Type(code);
        game.Host.Click("Redeem");
        game.Host.RunFor(1);
    }
}
