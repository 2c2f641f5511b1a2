namespace Lanting;

public class PriceTests
{
    /// <summary>The shop's buttons and the payment window must agree.</summary>
    [Fact]
    public void What_a_button_shows_is_what_the_window_asks()
    {
        Dictionary<string, string> shown = Parser.ParsePropertyFileFormat(Files.Text("defaultpricepoints-android")!);
        foreach ((string key, string product) in shown.Where(line => line.Key.EndsWith(".name")))
            Assert.Equal(shown[key.Replace(".name", ".dollar")], TownServer.Goods.All.Single(goods => goods.Product == product).Yuan.ToString());
        Assert.Equal(24, TownServer.Goods.All.Count);
    }

    [Fact]
    public void A_house_that_ingots_buy_tells_why_it_costs_jade()
    {
        using TestGame game = new TestGame().EnterTown();
        BuildingProperties kind = game.Game.Properties.GetProperties<BuildingProperties>("grassHouse02")!;
        Assert.Equal(["2级起才能用元宝买；现在得付墨玉，越买越贵。", "元宝能买的1座都有了，7级再添；现在得付墨玉，越买越贵。", "元宝能买的7座都有了，再要就得付墨玉，越买越贵。"],
            new[] { 1, 2, 33 }.Select(level => kind.ExplainGoldPrice(level).Translate()));
    }

    /// <summary>The savings box pays in coins; who sells the game for real money knows best how to write it.</summary>
    [Fact]
    public void A_real_store_writes_its_own_prices()
    {
        using TestGame game = new TestGame().EnterTown();
        QELTStoreProduct pack = game.Model.GameServer.IAPStore.Products.First(product => product.Category == StoreProductCategory.Shop);
        Assert.Equal((pack.DollarPrice.ToString(), true), (pack.PriceTag.Amount.Translate(), pack.PriceTag.Icon != null));
        SDKControl.Kit = new Store();
        Assert.Equal(("5 pearls for " + pack.PriceTag.GoodsId, false), (pack.PriceTag.Words.Translate(), pack.PriceTag.Icon != null));
        Assert.False(SavingsBox.IsThere);
    }

    sealed class Store : IChannelKit
    {
        public ChannelUser? LastAccount => null;
        public Func<string, string>? PriceOf => goods => $"5 pearls for {goods}";
        public void Initialise(IChannelListener listener) { }
        public void LogIn() { }
        public void LogInHere() { }
        public void LogIn(string name, string password) { }
        public void KeepAccount(string? key) { }
        public void OnRefused(string reason) { }
        public string KeyOf(string name) => "";
        public void ReportRoleCreated(ChannelRole role) { }
        public void ReportEntering(ChannelRole role) { }
        public void Pay(ChannelOrder order, ChannelRole role) { }
        public void Exit() { }
    }
}
