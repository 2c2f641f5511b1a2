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
}
