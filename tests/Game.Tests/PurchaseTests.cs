using Lanting.TownServer;

namespace Lanting;

/// <summary>Money and goods: who pays gets it once, who doesn't pay loses nothing.</summary>
public sealed class PurchaseTests : IDisposable
{
    readonly TemporaryFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    [Fact]
    public void A_paid_pack_waits_for_its_OK_over_the_end_of_the_game()
    {
        decimal gold;
        using (TestGame game = new TestGame(_folder.Path).EnterTown().FillSavings())
        {
            gold = Gold(game);
            Buy(game, "gold.50");
            game.Host.Click("Green");
            Assert.True(game.Host.RunUntil(() => game.Game.PopupManager.TopPopup is GenericPopupRequest { AnalyticsScreenName: "purchase_consumed" }));
            Assert.Equal(gold, Gold(game));
        }
        using (TestGame game = new TestGame(_folder.Path).EnterTown().FillSavings())
        {
            Assert.Equal("purchase_consumed", (game.Game.PopupManager.TopPopup as GenericPopupRequest)?.AnalyticsScreenName);
            game.Host.RunFor(1);
            game.Host.Click("Green");
            Assert.Equal(gold + 50, Gold(game));
            Assert.Equal(1, game.Game.GameStats.NumberOfIAPsPurchased);
        }
        using (TestGame game = new TestGame(_folder.Path).EnterTown().FillSavings())
        {
            Assert.False(game.Game.PopupManager.IsShowingPopup);
            Assert.Equal(gold + 50, Gold(game));
        }
    }

    /// <summary>The next version of the game may sell other packs than the one that was paid for.</summary>
    [Fact]
    public void A_paid_pack_arrives_although_it_is_no_longer_sold()
    {
        decimal gold;
        using (TestGame game = new TestGame(_folder.Path).EnterTown().FillSavings())
        {
            gold = Gold(game);
            QELTStoreProduct pack = new(PricePoints.Parse("a.name=gold.60\na.dollar=7\na.available=true\na.game_category=shop\na.gold_value=60").Products[0]);
            StorageDictionary catalogue = StorageController.PurchaseRoot.GetStorageDict("IAPCatalogStorage");
            Assert.Equal(11, catalogue.GetModels("StoreProductsKey", record => record).Count);
            catalogue.Set("StoreProductsKey", [pack]);
            PurchaseLedger.AddPurchase(new Purchase(pack));
        }
        using (TestGame game = new TestGame(_folder.Path).EnterTown().FillSavings())
        {
            game.Host.RunFor(1);
            game.Host.Click("Green");
            Assert.Equal(gold + 60, Gold(game));
            Assert.DoesNotContain(game.Model.GameServer.IAPStore.Products, product => product.Identifier == "gold.60");
        }
    }

    /// <summary>The server's purse counts only as long as the town on this machine isn't the later one.</summary>
    [Fact]
    public void Money_that_the_server_never_heard_of_is_still_there_after_a_restart()
    {
        decimal gold;
        using (TestGame game = new TestGame(_folder.Path).EnterTown().FillSavings())
        {
            gold = Gold(game);
            Http.Handler = new DeadLine();
            game.Game.GameState.ConsumeProduct(game.Model.GameServer.IAPStore.FindProduct("gold.50")!);
            game.Game.GameState.SpendCurrencies(Currency.CashCurrency(400), CurrenciesSpentReason.CashBuilding);
        }
        using (TestGame game = new TestGame(_folder.Path).EnterTown().FillSavings())
        {
            Assert.Equal((gold + 50, 1100), (Gold(game), InTown.Balance(game, "Cash")));
            MyGameServer.GetUserInfo(UserInfo.userID, _ => { });
            game.Host.RunFor(1);
            Assert.Equal(1100, MyGameServer.searchInfo.yuanBaoCount);
        }
    }

    [Fact]
    public void Who_changes_his_mind_pays_nothing_and_may_buy_again()
    {
        using TestGame game = new TestGame().EnterTown().FillSavings();
        decimal gold = Gold(game);
        foreach (string button in new[] { "Red", "Close", "Green" })
        {
            Buy(game, "gold.200");
            Assert.True(game.Game.CriticalProcesses.HasCriticalProcess);
            game.Host.Click(button);
            game.Host.RunFor(2);
            Assert.Equal(gold, Gold(game));
            Assert.False(game.Game.CriticalProcesses.HasCriticalProcess);
        }
        game.Host.Click("Green");
        Assert.Equal(gold + 200, Gold(game));
    }

    /// <summary>A question got lost, and before it is asked again the game has begun anew.</summary>
    [Fact]
    public void Nothing_is_delivered_before_the_town_is_chosen()
    {
        using TestGame game = new TestGame(_folder.Path).EnterTown().FillSavings();
        HttpMessageHandler line = Http.Handler;
        Http.Handler = new DeadLine();
        ThirdManager.Chaxun();
        game.Host.RunFor(9);
        Http.Handler = line;
        MyGameServer.GetOrderID("108_moyu", _ => MyGameServer.NotifyPayment(MyGameServer.serverUrl + "/Api/Notify/Index.html", MyGameServer.Game_order, 6, paid => Assert.Equal(1, paid)));
        game.Host.RunFor(1);
        Assert.True(Scenes.FindFirst<SessionRestarter>()!.RestartSession());
        game.WaitFor("Welcome").Host.RunFor(20);
        Assert.True(Const.islogin);
        ThirdManager.Chaxun(); // as a payment does that waits for its goods
        game.Host.RunFor(2);
        Assert.Empty(PurchaseLedger.UnverifiedPurchases);
        game.EnterTown().Host.RunFor(2);
        Assert.Single(PurchaseLedger.UnverifiedPurchases);
    }

    /// <summary>An earlier order may be delivered late: it ends no payment but its own.</summary>
    [Fact]
    public void A_pack_that_arrives_meanwhile_leaves_the_open_payment_alone()
    {
        using TestGame game = new TestGame(_folder.Path).EnterTown().FillSavings();
        decimal gold = Gold(game);
        List<string> heard = [];
        Buy(game, "gold.200", heard);
        Assert.Equal(["failed"], heard); // the second press
        PurchaseLedger.NoteOrder(4711, "108_moyu");
        ThirdManager.Chaxun();
        game.Host.RunFor(1);
        game.Host.Click("Green");
        Assert.Equal(gold + 50, Gold(game));
        game.Host.RunFor(1);
        game.Host.Click("Red");
        game.Host.RunFor(1);
        Assert.False(game.Game.CriticalProcesses.HasCriticalProcess);
        Assert.Equal(["failed", "failed"], heard);
        Buy(game, "gold.200");
    }

    /// <summary>A chest of earlier comes over the question, or the answer gets lost while he asks for a pack.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_payment_that_nobody_hears_of_again_stops_no_other(bool isLost)
    {
        using TestGame game = new TestGame(_folder.Path).EnterTown().FillSavings();
        Buy(game, "gold.200");
        if (isLost)
        {
            using Elsewhere elsewhere = new();
            HttpMessageHandler line = Http.Handler;
            Http.Handler = new DeadLine();
            game.Host.Click("Green");
            Http.Handler = line;
            Scenes.FindFirst<PurchaseHandler>()!.Pay("first_pack");
            game.Host.RunFor(9);
        }
        else
        {
            ClaimLedger.Take(Claim.Code("XIANGZI"), _ => { });
            game.Host.RunFor(1);
        }
        Assert.False(game.Game.CriticalProcesses.HasCriticalProcess);
    }

    /// <summary>Whoever can't pay is told what is missing, and that is all that happens. The box pays each yuan once.</summary>
    [Fact]
    public void Savings_pay_as_long_as_they_last()
    {
        using TestGame game = new TestGame(_folder.Path).EnterTown();
        HomeServer.AddDays(13);
        foreach ((int before, string? after) in new[] { (7, null), (1, "还差5文") })
        {
            decimal gold = Gold(game);
            Buy(game, "gold.50");
            string text = Scenes.FindObject("GenericPopup")!.Find("View/Content/Texts/Body")!.Need<Text>().Value;
            Assert.Contains($"{before}文", text);
            if (after != null) Assert.Contains(after, text);
            game.Host.Click("Green");
            game.Host.RunFor(4);
            if (after == null) game.Host.Click("Green");
            Assert.Equal(gold + (after == null ? 50 : 0), Gold(game));
            Assert.False(game.Game.CriticalProcesses.HasCriticalProcess);
        }
    }

    /// <summary>The server hands an order out once: when that answer is lost, the note in the save stands in for it.</summary>
    [Fact]
    public void An_order_whose_answer_got_lost_is_credited_once()
    {
        using TestGame game = new TestGame().EnterTown().FillSavings();
        IAPStore store = game.Model.GameServer.IAPStore;
        PurchaseLedger.NoteOrder(4711, "108_moyu");
        for (int i = 0; i < 3; i++)
        {
            ThirdManager.Chaxun();
            ThirdManager.Chaxun();
            game.Host.RunFor(1);
        }
        Assert.Equal("gold.50", Assert.Single(store.UnconsumedPurchases).Product.Identifier);
        Assert.Empty(PurchaseLedger.AskedOrders);
    }

    /// <summary>A look away from the game asks for orders, too, and must not keep the payment's own questions going.</summary>
    [Fact]
    public void Nobody_asks_for_goods_that_have_arrived()
    {
        using TestGame game = new TestGame().EnterTown().FillSavings();
        Buy(game, "gold.50");
        game.Host.Click("Green");
        Assert.True(game.Host.RunUntil(() => game.Game.PopupManager.TopPopup is GenericPopupRequest { AnalyticsScreenName: "purchase_consumed" }));
        ThirdManager.Chaxun();
        game.Host.RunFor(4);
        List<(int, string)> lastAnswer = MyGameServer.payOrders;
        game.Host.RunFor(10);
        Assert.Same(lastAnswer, MyGameServer.payOrders);
    }

    /// <summary>Questions and answers get lost at random, and the game is closed in between.</summary>
    [Fact]
    public void On_a_poor_line_too_everything_paid_for_arrives_once()
    {
        Random luck = new(5);
        for (int day = 0; day < 3; day++)
        {
            using TestGame game = new TestGame(_folder.Path).EnterTown().FillSavings();
            HttpMessageHandler line = Http.Handler;
            Http.Handler = new PoorLine(line, luck);
            for (int i = 0; i < 30; i++) BuyOrGoOn(game);
            Http.Handler = line;
        }
        using (TestGame game = new TestGame(_folder.Path).EnterTown().FillSavings())
        {
            game.Host.RunFor(12);
            while (game.Game.PopupManager.IsShowingPopup) BuyOrGoOn(game);
            MyGameServer.LeiChongContent(_ => { });
            game.Host.RunFor(1);
            Assert.InRange(MyGameServer.MainPrices, 12, 600);
            Assert.Equal(25 + 50 * MyGameServer.MainPrices / 6, Gold(game));
        }

        static void BuyOrGoOn(TestGame game)
        {
            if (game.Game.PopupManager.IsShowingPopup) game.Host.Click("Green");
            else Scenes.FindFirst<PurchaseHandler>()!.InitiatePurchase(game.Model.GameServer.IAPStore.FindProduct("gold.50")!);
            game.Host.RunFor(1.5f);
        }
    }

    [Fact]
    public void On_a_dead_line_nothing_is_bought_and_a_sign_says_why()
    {
        using TestGame game = new TestGame().EnterTown().FillSavings();
        using Elsewhere server = new();
        HttpMessageHandler line = Http.Handler;
        Http.Handler = new DeadLine();
        Scenes.FindFirst<PurchaseHandler>()!.InitiatePurchase(game.Model.GameServer.IAPStore.FindProduct("gold.50")!);
        game.Host.RunFor(0.5f);
        Assert.True(Scenes.FindObject("Paying")!.IsActive);
        Buy(game, "gold.50");
        Assert.False(Scenes.FindObject("Paying")!.IsActive);
        Assert.Equal("purchase_failed", (game.Game.PopupManager.TopPopup as GenericPopupRequest)?.AnalyticsScreenName);
        Assert.False(game.Game.CriticalProcesses.HasCriticalProcess);
        Assert.True(Scenes.FindObject("Lost")!.IsActive);
        game.Host.Click("Green");
        Http.Handler = line;
        Const.isVisting = true; // the sign goes in a friend's town, too
        game.Host.RunFor(6);
        Assert.False(Scenes.FindObject("Lost")!.IsActive);
        Const.isVisting = false;

        Buy(game, "gold.50");
        Http.Handler = new DeadLine();
        game.Host.Click("Green");
        game.Host.RunFor(10);
        Assert.Equal("payment_unanswered", (game.Game.PopupManager.TopPopup as GenericPopupRequest)?.AnalyticsScreenName); // it may be paid
        Assert.False(game.Game.CriticalProcesses.HasCriticalProcess);
    }

    [Fact]
    public void The_price_shown_is_the_price_paid()
    {
        using HeadlessHost host = new();
        QELTStoreProduct[] products = new IAPCatalog().AvailableProducts;
        Assert.Equal(11, products.Length);
        foreach (QELTStoreProduct product in products)
            Assert.Equal(product.DollarPrice, Goods.All.Single(goods => goods.Product == product.Identifier).Yuan);
    }

    static decimal Gold(TestGame game) => game.Game.GameState.Balance.GetValue(GameState.GoldCurrency);

    /// <summary>Pressed twice, as impatient people do.</summary>
    /// <param name="heard">Notes what becomes of each press.</param>
    static void Buy(TestGame game, string product, List<string>? heard = null)
    {
        PurchaseHandler handler = Scenes.FindFirst<PurchaseHandler>()!;
        QELTStoreProduct pack = game.Model.GameServer.IAPStore.FindProduct(product)!;
        for (int press = 0; press < 2; press++) handler.InitiatePurchase(pack, () => heard?.Add("collected"), () => heard?.Add("failed"));
        Assert.True(game.Host.RunUntil(() => game.Game.PopupManager.IsShowingPopup));
        game.Host.RunFor(1);
        Assert.Single(game.Game.PopupManager.OpenedPopupRequests);
    }

    sealed class PoorLine(HttpMessageHandler network, Random luck) : DelegatingHandler(network)
    {
        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancelled)
        {
            int draw;
            lock (luck) draw = luck.Next(10);
            if (draw == 0) throw new HttpRequestException("the question got lost");
            HttpResponseMessage answer = await base.SendAsync(request, cancelled);
            return draw > 2 ? answer : throw new HttpRequestException("the answer got lost");
        }
    }
}
