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
        public void KeepAccount(string key) { }
        public string KeyOf(string name) => "";
        public void ReportRoleCreated(ChannelRole role) { }
        public void ReportEntering(ChannelRole role) { }
        public void Pay(ChannelOrder order, ChannelRole role) { }
        public void Exit() { }
    }
}
