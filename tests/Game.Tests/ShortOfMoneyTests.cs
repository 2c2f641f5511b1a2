namespace Lanting;

public class ShortOfMoneyTests
{
    /// <summary>Price in cash, the purse, the most gold that may stand in, and the ways out: packs by what they bring, exchanges by what they take.</summary>
    [Theory]
    [InlineData("Cash,2000", "Cash,1000,Gold,25", 10, "Cash:2500000", "Gold:5 Cash:1000", "Gold:10")]
    [InlineData("Cash,2000", "Cash,10,Gold,25", 4, "Cash:2500000", "Gold:4")]
    [InlineData("Cash,2000", "Gold,25", 10, "Cash:2500000", "Gold:10")]
    [InlineData("Cash,2000", "Cash,1000,Gold,4", 10, "Cash:2500000")]
    [InlineData("Cash,2500000", "Gold,1", 0, "Cash:10000000")]
    [InlineData("Gold,50", "Cash,5", 10, "Gold:200")]
    [InlineData("Gold,5000", "Cash,5", 0)]
    public void The_ways_out_are_fair(string price, string purse, int maxGoldPrice, params string[] expected)
    {
        using HeadlessHost host = new();
        Currencies balance = Currencies.Parse(purse), missing = balance.MissingCurrencies(Currencies.Parse(price));
        Currency need = missing.GetCurrency(0);
        IAPStore store = new(new User(new StorageDictionary()));
        List<BuyMoreCurrency> ways = [];
        SaleManager sales = new(new StorageDictionary(), new WebService(new StorageDictionary()), new RoutineRunner("Sales"), new Properties(new Dictionary<string, string>()).SaleManagerProperties);
        if (BuyMoreCurrency.FindPack(store, sales, need.Name, need.Value) is { } pack) ways.Add(pack);
        if (need.Name == GameState.CashCurrency) ways.AddRange(BuyMoreCurrency.ExchangesForCash(balance, Currencies.Parse(price).GetValue("Cash"), maxGoldPrice));
        Assert.Equal(expected, ways.Select(way => string.Join(' ', way.Currency)));
    }

    [Fact]
    public void Who_has_bought_jade_for_one_part_may_pay_the_other_with_it()
    {
        using TestGame game = new TestGame().EnterTown().FillSavings();
        GameState purse = game.Game.GameState;
        purse.SpendCurrencies(Currency.GoldCurrency(purse.Balance.GetValue("Gold")), CurrenciesSpentReason.Expansion);
        bool isPaid = false;
        purse.SpendCurrencies(Currencies.Parse("Cash,90000,Gold,1"), 10, true, CurrenciesSpentReason.CashBuilding, (success, _) => isPaid = success);
        game.Host.RunFor(1);
        game.Host.Click("Option");
        game.Host.RunFor(1);
        while (PopupManagerView.Instance.TopPopup is GenericPopup)
        {
            game.Host.Click("Green");
            game.Host.RunFor(1);
        }
        Assert.True(game.Host.RunUntil(() => purse.Balance.GetValue("Gold") > 0 && PopupManagerView.Instance.TopPopup is MoreCashGoldPopup));
        game.Host.RunFor(1);
        decimal jade = purse.Balance.GetValue("Gold");
        game.Host.Click(Scenes.FindObject("Options")!.Children[^1].Rect.WorldArea.Center);
        game.Host.RunFor(1);
        Assert.Equal((true, jade - 10), (isPaid, purse.Balance.GetValue("Gold")));
    }

    [Fact]
    public void Gold_for_missing_cash_pays_once_and_the_caller_hears_once()
    {
        using TestGame game = new TestGame().EnterTown();
        GameState purse = game.Game.GameState;
        List<(bool Success, string Paid)> answers = [];
        decimal gold = purse.Balance.GetValue(GameState.GoldCurrency);
        void Pay() => purse.SpendCurrencies(Currencies.Parse("Cash,90000"), 10, true, CurrenciesSpentReason.CashBuilding, (success, paid) => answers.Add((success, string.Join(' ', paid))));

        Pay();
        game.Host.RunFor(1);
        game.Host.Click("Close");
        Assert.Equal([(false, "")], answers);

        Pay();
        game.Host.RunFor(1);
        SceneObject goldAlone = Scenes.FindObject("Options")!.Child(1);
        Vector2 at = goldAlone.Rect.WorldArea.Center;
        game.Host.Click(at);
        game.Host.Click(at);
        game.Host.RunFor(1);
        Assert.Equal([(false, ""), (true, "Gold:10")], answers);
        Assert.Equal(gold - 10, purse.Balance.GetValue(GameState.GoldCurrency));
    }
}
