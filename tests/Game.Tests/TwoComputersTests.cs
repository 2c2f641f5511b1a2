using Lanting.TownServer;

namespace Lanting;

/// <summary>One player, two computers, a server between them. He closes the game before he gets up.</summary>
public sealed class TwoComputersTests : IDisposable
{
    readonly TemporaryFolder _server = new(), _home = new(), _laptop = new();
    readonly TownServerHost _host;
    readonly Elsewhere _elsewhere;

    public TwoComputersTests()
    {
        _host = TownServerHost.Start(_server.Path);
        _elsewhere = new Elsewhere(_host.Address);
    }

    public void Dispose()
    {
        _elsewhere.Dispose();
        _host.Dispose();
        foreach (TemporaryFolder folder in (TemporaryFolder[])[_server, _home, _laptop]) folder.Dispose();
    }

    [Fact]
    public void The_town_goes_to_and_fro_without_a_word()
    {
        decimal cash = Play(_home, 0);
        foreach (string file in Directory.GetFiles(_home.Path, "account*")) File.Copy(file, Path.Combine(_laptop.Path, Path.GetFileName(file)));
        foreach (TemporaryFolder computer in (TemporaryFolder[])[_laptop, _home, _home, _laptop, _home]) cash = Play(computer, cash);
    }

    /// <summary>Here the game was left open, and what he does first is a visit or a purchase.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_comes_back_from_the_laptop_is_led_to_the_gate(bool goesOut)
    {
        using TestGame game = ComeBack();

        if (goesOut) Visit.Begin(1004);
        else
        {
            Scenes.FindFirst<PurchaseHandler>()!.InitiatePurchase(game.Model.GameServer.IAPStore.FindProduct("gold.50")!);
            game.Game.GameState.EarnCurrencies(Currency.CashCurrency(100), CurrenciesEarnedReason.Unknown, null);
        }
        Assert.True(game.Host.RunUntil(() => !Const.isEnterGame));
        game.Host.RunFor(3);
        game.Host.Click("Messages/MessagePanel/View/Ok");
        Visit.End();
        game.WaitFor("Welcome");
    }

    /// <summary>The lid is opened, and the letters before the first upload has got through. In the town that gives way a present would be lost.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_present_waits_for_the_town_that_goes_on(bool goesOut)
    {
        using TestGame game = ComeBack();
        HttpMessageHandler line = Http.Handler;
        Http.Handler = new DeadLine();
        game.Host.Minimise(600);
        Http.Handler = line;
        ClaimLedger.Take(Claim.Letter(FirstLetter(game)), _ => Const.ShowDescPanel("", "claim.later", null));
        if (goesOut)
        {
            Const.isVisting = true;
            game.Host.RunFor(2);
            Const.isVisting = false;
            StorageController.Save();
        }
        Assert.True(game.Host.RunUntil(() => !Const.isEnterGame));
        Assert.False(FirstLetter(game).isLingQu);
        game.Host.Click("Messages/MessagePanel/View/Ok");
        game.WaitFor("Welcome");
        // Nor does he hear there that the present comes by itself.
        game.Host.RunFor(10);
        Assert.False(MessagePanel.Instance.Owner.Active);
    }

    /// <summary>On a visit no newer town is looked for, and the answer comes when he is home.</summary>
    [Fact]
    public void A_paid_pack_asked_for_on_a_visit_waits_for_the_town_that_goes_on()
    {
        using TestGame game = ComeBack();
        _host.AddDays(9000);
        MyGameServer.GetOrderID("108_moyu", _ => MyGameServer.NotifyPayment(MyGameServer.serverUrl + "/Api/Notify/Index.html", MyGameServer.Game_order, 6, paid => Assert.Equal(1, paid)));
        game.Host.RunFor(12);
        Const.isVisting = true;
        ThirdManager.Chaxun();
        Const.isVisting = false;
        Assert.True(game.Host.RunUntil(() => !Const.isEnterGame));
        Assert.Empty(PurchaseLedger.UnverifiedPurchases);
    }

    /// <summary>The town may have gone on at home while the laptop slept. On the train nobody can know.</summary>
    [Fact]
    public void Whoever_plays_on_without_a_connection_hears_whose_town_will_go_on()
    {
        using TestGame game = new TestGame(_laptop.Path).EnterTown();
        Http.Handler = new DeadLine();
        game.Host.RunFor(120);
        Assert.Equal(Localization.Key("save.alone").Translate(), Scenes.FindObject("Messages")!.Find("Body")!.Need<Text>().Value);
        game.Host.Click("Messages/MessagePanel/View/Ok");
        game.Host.RunFor(120);
        Assert.False(Panel.IsAnyShown);
    }

    static EmailEntity FirstLetter(TestGame game)
    {
        MyGameServer.GetAllEmails(_ => { });
        game.Host.RunFor(1);
        return MyGameServer.emailList_xt[^1];
    }

    /// <summary>The game at home was left open, and the town has gone on at the laptop.</summary>
    TestGame ComeBack()
    {
        TestGame game = new TestGame(_home.Path).EnterTown();
        game.Host.RunFor(3);
        string sitting = SDKControl.token;
        Dictionary<string, object?> stamp = new() { ["Account"] = UserInfo.Account, ["Line"] = new List<object?> { "laptop 1" } };
        byte[] town = new SaveWriter().Write(new() { ["GameRoot"] = new Dictionary<string, object?>(), ["ForeverRoot"] = new Dictionary<string, object?> { ["Town"] = stamp } }).ToArray();
        MyGameServer.EnterGame(1, _ =>
        {
            Dictionary<string, string> fields = new() { ["userid"] = Profile.Text(UserInfo.userID), ["token"] = SDKControl.token };
            SDKControl.token = sitting;
            Http.PostForm(MyGameServer.serverUrl + "/Api/Home/Upload", fields, ("file", "myData", town));
        });
        game.Host.RunFor(1);
        return game;
    }

    /// <returns>What he leaves in the purse.</returns>
    static decimal Play(TemporaryFolder computer, decimal cash)
    {
        using TestGame game = new TestGame(computer.Path).EnterTown();
        Assert.DoesNotContain(game.Game.PopupManager.OpenedPopupRequests.OfType<GenericPopupRequest>(), window => window.AnalyticsScreenName == "save_news");
        GameState purse = game.Game.GameState;
        Assert.True(purse.Balance.GetValue(GameState.CashCurrency) >= cash);
        purse.EarnCurrencies(Currency.CashCurrency(100), CurrenciesEarnedReason.Unknown, null);
        game.Host.RunFor(5);
        Assert.Empty(game.Errors);
        return purse.Balance.GetValue(GameState.CashCurrency);
    }
}
