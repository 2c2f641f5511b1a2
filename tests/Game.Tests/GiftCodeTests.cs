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
        Assert.Equal("reward", ScreenView.CurrentScreenView);
        game.Host.Click("Take");
        Assert.Equal(cash + 500, game.Game.GameState.Balance.GetValue(GameState.CashCurrency));
        game.Host.RunFor(1);

        int material = UserInfo.GetXLSP(0);
        Redeem(game, "DAJIANGJUN");
        game.Host.Click("Take");
        Assert.Equal(material + 2, UserInfo.GetXLSP(0));
        game.Host.RunFor(1);
        Redeem(game, "BAOZI");
        Assert.Equal(cash + 500, game.Game.GameState.Balance.GetValue(GameState.CashCurrency));
    }

    static void Redeem(TestGame game, string code)
    {
        game.Host.RunFor(1);
        game.Host.Click("GiftCode");
        game.Host.Type(code);
        game.Host.Click("Redeem");
        game.Host.RunFor(1);
    }
}
