namespace Lanting;

/// <summary>Offers come when they should, cost what they say, and go away politely.</summary>
public sealed class OfferTests : IDisposable
{
    readonly TemporaryFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    [Fact]
    public void Three_refusals_bring_a_crane_for_two_hours()
    {
        using (TestGame game = new TestGame(_folder.Path).EnterTown())
        {
            CraneOfferManager offers = game.Game.CraneOfferManager;
            for (int i = 0; i < 3; i++)
            {
                Assert.False(offers.HasCraneOffer);
                game.Game.CraneManager.CheckCraneAvailable(null, null, 6);
                game.Host.RunFor(0.8f);
                game.Host.Click("Red");
                game.Host.RunFor(0.5f);
            }
            Assert.True(offers.HasCraneOffer);
            game.Host.RunFor(17);
            Assert.False(Scenes.FindObject("CraneOffer")!.Active);
            game.Host.RunFor(3);
            Assert.True(Scenes.FindObject("CraneOffer")!.Active);
        }
        // A crane more is there once, whoever clicks twice.
        using (TestGame game = new TestGame(_folder.Path) { TurnedBy = TimeSpan.FromHours(1) }.EnterTown())
        {
            game.Game.GameState.GiveCurrencies(new Currencies([Currency.GoldCurrency(100)]), CurrenciesEarnedReason.CheatMenu);
            decimal before = InTown.Balance(game, "Gold");
            game.Host.RunFor(1);
            game.Host.Click("CraneOffer");
            game.Host.RunFor(1);
            game.Host.Click("CraneOfferPopup/View/Buy");
            game.Host.Click(new Vector2(640, 185));
            game.Host.RunFor(1);
            Assert.Equal((6, before - 30, false), (game.Game.CraneManager.MaxBuildCount, InTown.Balance(game, "Gold"), game.Game.CraneOfferManager.HasCraneOffer));
            Assert.False(Scenes.FindObject("CraneOffer")!.Active);
            Assert.Empty(game.Errors);
        }
    }

    [Fact]
    public void After_level_10_a_building_is_cheaper_and_is_declined_once() => InTown.Play(game =>
    {
        GameState purse = game.Game.GameState;
        OneTimeOfferManager offers = game.Game.OneTimeOfferManager;
        Assert.Null(offers.GetAvailableOffer(9));
        purse.EarnCurrencies(Currency.XPCurrency(purse.GetXpForLevel(10)), CurrenciesEarnedReason.Quest, null);
        LevelUp(game, 10);
        OneTimeOfferBuilding offer = Assert.IsType<OneTimeOfferBuilding>(offers.Current);
        (BuildingProperties building, decimal price) = (offer.BuildingProperties!, offer.DiscountedPrice);
        Assert.Equal(Math.Ceiling(offer.NormalPrice * 0.65m), price);
        Assert.True(price > InTown.Balance(game, "Gold"));

        // Leaving asks, and who looks again hasn't answered.
        Leave("Red");
        Assert.IsType<OneTimeOfferPopup>(PopupManagerView.Instance.TopPopup);
        Leave("Green");
        Assert.False(game.Game.PopupManager.IsShowingPopup);

        // It is still there at its price, and nobody asks again.
        game.Host.Click("Market/Events");
        game.Host.RunFor(0.5f);
        Assert.False(HUDBead.Of(Scenes.FindObject("Market")!.Find("Events/Board/OneTimeOffer")!)!.IsNews);
        game.Host.Click("Events/Board/OneTimeOffer");
        game.Host.RunFor(3);
        Assert.Equal((building, price), (offer.BuildingProperties, offer.DiscountedPrice));
        game.Host.Click("OneTimeOfferPopup/View/Close");
        game.Host.RunFor(1);
        Assert.False(game.Game.PopupManager.IsShowingPopup);

        // For eight hours new levels bring none. Then another one takes its place, better by one refusal.
        for (int i = 0; i < 2; i++) game.Host.Minimise(14000);
        LevelUp(game, 11);
        Assert.Equal((building, false), (offer.BuildingProperties, game.Game.PopupManager.IsShowingPopup));
        game.Host.Minimise(1000);
        LevelUp(game, 12);
        Assert.NotEqual(building, offer.BuildingProperties);
        Assert.Equal(0.4f, offer.CurrentDiscountPercentage, 3);

        // Who never answers has declined it when its day ends.
        game.Game.PopupManager.CloseAllOpenPopups(true);
        for (int i = 0; i < 7; i++) game.Host.Minimise(14000);
        game.Host.RunFor(1);
        Assert.Equal((null, null), (offers.Current, offers.GetAvailableOffer(13)));
        Assert.Equal(0.45f, offer.CurrentDiscountPercentage, 3);
        game.Host.Minimise(14000);
        game.Host.Minimise(4000);
        Assert.Same(offer, offers.GetAvailableOffer(13));

        building = offer.BuildingProperties!;
        purse.GiveCurrencies(new Currencies([Currency.GoldCurrency(offer.DiscountedPrice)]), CurrenciesEarnedReason.CheatMenu);
        offer.Purchase(() => Assert.Fail("It was paid for."));
        Assert.Equal(1, game.Game.BuildingWarehouseManager.GetBuildingCount(building.BaseKey));
        Assert.Equal(0.4f, offer.CurrentDiscountPercentage, 3);

        void Leave(string answer)
        {
            game.Host.Click("OneTimeOfferPopup/View/Close");
            game.Host.RunFor(1);
            game.Host.Click("GenericPopup/View/Buttons/" + answer);
            game.Host.RunFor(1);
        }
    });

    [Fact]
    public void Escape_leaves_an_offer_unanswered() => InTown.Play(game =>
    {
        game.Game.GameState.EarnCurrencies(Currency.XPCurrency(game.Game.GameState.GetXpForLevel(10)), CurrenciesEarnedReason.Quest, null);
        LevelUp(game, 10);
        Assert.IsType<OneTimeOfferPopup>(PopupManagerView.Instance.TopPopup);
        game.Host.Press(Keys.Escape);
        game.Host.RunFor(1);
        Assert.Equal((false, false), (game.Game.PopupManager.IsShowingPopup, game.Game.OneTimeOfferManager.Current!.IsDeclined));
    });

    [Fact]
    public void An_offer_ends_when_its_landmark_stands() => InTown.Play(game =>
    {
        OneTimeOfferManager offers = game.Game.OneTimeOfferManager;
        offers.Offer(10);
        OneTimeOfferBuilding offer = Assert.IsType<OneTimeOfferBuilding>(offers.Current);
        offer.BuildingProperties = game.Game.Properties.AllLandmarkBuildings[0];
        game.Host.RunFor(1);
        Assert.NotNull(offers.Current);
        game.Game.PopupManager.CloseAllOpenPopups(true);
        InTown.Place(game, offer.BuildingProperties, 20, 20);
        Assert.Null(offers.Current);
        Assert.Equal(0.35f, offer.CurrentDiscountPercentage, 3);
        Assert.NotNull(offers.GetAvailableOffer(10));
    });

    /// <summary>The news of a level, until the player goes on.</summary>
    static void LevelUp(TestGame game, int level)
    {
        while (game.Game.PopupManager.IsShowingPopup) game.Game.PopupManager.CloseAllOpenPopups(true); // the present of the day, and what waits behind it
        game.Game.PopupManager.RequestPopup(new LevelUpPopupRequest(level, new Currencies()));
        Assert.True(game.Host.RunUntil(() => Scenes.FindObject("LevelUpPopup")!.Find("View/Continue")!.Active, 10));
        game.Host.RunFor(0.7f);
        game.Host.Click("LevelUpPopup/View/Continue");
        game.Host.RunFor(2);
    }

    /// <summary>Who has just paid is offered no chest, but the one on offer already stays.</summary>
    [Fact]
    public void What_was_on_offer_still_is_after_a_restart()
    {
        ChestOfferStage stage = new();
        using TestGame game = new(prepare: stage.Prepare);
        StageDirector director = StageDirector.Lead(stage);
        Assert.True(game.Host.RunUntil(() => director.HasSettled));
        (Game town, IAPStore store) = (game.Game, game.Model.GameServer.IAPStore);
        StorageDictionary save = new();
        OneTimeOfferManager offers = Start();
        offers.Offer(10);
        store.PayBack("gold.50");
        Assert.IsType<OneTimeOfferBuilding>(offers.GetAvailableOffer(10));
        offers.Serialize();
        Assert.IsType<OneTimeOfferTreasureChest>(Start().Current);

        OneTimeOfferManager Start() => new(save, town.GameState, town.GameStats, town.BuildingWarehouseManager, town.TreasureChestManager, town.PopupManager, town.GameRoutineRunner, store, town.Properties, town.OwnTown);
    }

    [Fact]
    public void Whoever_lacks_jade_for_the_small_bargain_keeps_the_offer_beside_it() => InTown.Play(game =>
    {
        Dice.Seed(3);
        GameState purse = game.Game.GameState;
        purse.SpendCurrencies(Currency.CashCurrency(InTown.Balance(game, "Cash")), CurrenciesSpentReason.CheatMenu);
        purse.SpendCurrencies(Currency.GoldCurrency(InTown.Balance(game, "Gold")), CurrenciesSpentReason.CheatMenu);
        OneTimeOfferBase offer = game.Game.OneTimeOfferManager.GetAvailableOffer(10)!;
        game.Game.PopupManager.RequestPopup(new OneTimeOfferPopupRequest(offer));
        game.Host.RunFor(2);
        DailyBargain bargain = Scenes.FindFirst<DailyBargain>()!;
        Assert.Equal(decimal.Truncate(bargain.Price.Value), bargain.Price.Value);
        EventSystem.Press(bargain.BuyButton.Owner);
        game.Host.RunFor(1);
        Assert.IsType<MoreCashGoldPopup>(PopupManagerView.Instance.TopPopup).OnCloseClicked();
        game.Host.RunFor(1);
        OneTimeOfferPopup popup = Assert.IsType<OneTimeOfferPopup>(PopupManagerView.Instance.TopPopup);

        purse.GiveCurrencies(new Currencies([bargain.Price]), CurrenciesEarnedReason.CheatMenu);
        foreach (int _ in new[] { 1, 2 }) EventSystem.Press(bargain.BuyButton.Owner);
        game.Host.RunFor(1);
        Assert.Equal((0, 1, false), (InTown.Balance(game, bargain.Price.Name), game.Game.BuildingWarehouseManager.NewBuildings.Count, bargain.Owner.Active));
        Assert.Same(popup, PopupManagerView.Instance.TopPopup);
        Assert.Same(offer, game.Game.OneTimeOfferManager.GetAvailableOffer(10));

        // There is one for each offer, however often the player looks at it.
        game.Host.Click("OneTimeOfferPopup/View/Close");
        game.Host.RunFor(1);
        game.Game.PopupManager.RequestPopup(new OneTimeOfferPopupRequest(offer));
        game.Host.RunFor(2);
        Assert.False(bargain.Owner.Active);
    });

    [Fact]
    public void What_is_on_offer_never_stands_beside_itself_at_a_second_price() => InTown.Play(game =>
    {
        OneTimeOfferBuilding offer = Assert.IsType<OneTimeOfferBuilding>(game.Game.OneTimeOfferManager.GetAvailableOffer(10));
        offer.IgnoreOffer();
        foreach (bool isOther in new[] { true, false })
        {
            game.Game.PopupManager.RequestPopup(new OneTimeOfferPopupRequest(offer));
            game.Host.RunFor(2);
            DailyBargain bargain = PopupManagerView.Instance.GetPopup<OneTimeOfferPopup>()!.Owner.Find("View/Bargain")!.Need<DailyBargain>();
            Assert.Equal(isOther, bargain.Owner.Active);
            offer.BuildingProperties = bargain.Building;
            game.Host.Click("OneTimeOfferPopup/View/Close");
            game.Host.RunFor(1);
        }
    });

    [Theory]
    [InlineData("libao", "3600", SaleType.LiBao)]
    [InlineData("cash,gold", "60", SaleType.CashGoldSale)]
    [InlineData("Cash", "60", SaleType.None)]
    [InlineData("cash", "-1", null)]
    [InlineData("cash", "soon", null)]
    [InlineData("cash", "1e300", null)]
    public void The_service_starts_sales(string kinds, string seconds, SaleType? expected)
    {
        using TestGame game = new(_folder.Path, () => CloudServicesManager.RemoteConfig.OverriddenGameProperties["saleManager.ignoreTolmarServerSales"] = "false");
        SaleManager sales = game.EnterTown().Game.SaleManager;
        sales.OnPullRequestCompleted(new Dictionary<string, string> { ["saletype"] = kinds, ["saleseconds"] = seconds });
        Assert.Equal(expected, sales.CurrentSale?.SaleType);
    }

    [Fact]
    public void A_sale_ends_in_its_own_time_also_over_the_end_of_the_game()
    {
        using (TestGame game = new TestGame(_folder.Path).EnterTown())
        {
            SaleManager sales = game.Game.SaleManager;
            sales.SetCurrentSale(new Sale(AntiCheatDateTime.UtcNow.AddHours(2), SaleType.CashSale, SaleSource.TolmarServer));
            sales.SetCurrentSale(new Sale(AntiCheatDateTime.UtcNow.AddHours(9), SaleType.CashSale, SaleSource.TolmarServer));
            Assert.InRange((sales.CurrentSale!.Expiration - AntiCheatDateTime.UtcNow).TotalHours, 1.9, 2.1);
            StorageController.Save();
            game.Host.RunFor(1);
        }
        using (TestGame game = new TestGame(_folder.Path) { TurnedBy = TimeSpan.FromMinutes(110) }.EnterTown()) Assert.True(game.Game.SaleManager.HasCashSale);
        using (TestGame game = new TestGame(_folder.Path) { TurnedBy = TimeSpan.FromMinutes(130) }.EnterTown()) Assert.Null(game.Game.SaleManager.CurrentSale);
    }
}
