using static Lanting.InTown;
using static Lanting.KVOCommercialBuilding.ProfitRoutineStateType;

namespace Lanting;

/// <summary>Shops earn and exchange, whether somebody watches or not.</summary>
public sealed class ShopkeepingTests
{
    static KVOIslandState Island => IsometricIsland.Current!.IslandState;

    static decimal Half(KVOCommercialBuilding shop) => shop.CommercialProperties.ProfitPerLevel[0].GetValue("Cash") / 2;

    [Fact]
    public void Half_the_workers_earn_half_and_a_sign_says_so() => Play(game =>
    {
        KVOCommercialBuilding shop = OpenShop(game, 14);
        Earn(game, shop);
        Assert.Equal((10, 5), (shop.MaxEmployees, shop.Employees));
        Assert.NotNull(Scenes.FindObject("LowProfit"));
        decimal cash = Balance(game, "Cash");
        Tap(shop);
        Assert.Equal(cash + Half(shop), Balance(game, "Cash"));
    });

    /// <summary>One hand, fast, over two tills and an exchange of six. A click still takes one, who begins beside a bag moves the view, and a hair beside it is still the bag.</summary>
    [Fact]
    public void A_finger_that_goes_down_on_a_full_bag_empties_all_it_is_drawn_over() => Play(game =>
    {
        Road(game, 9, 15, 20, 15);
        KVOCommercialBuilding[] shops = [.. new[] { 10, 12, 14, 16 }.Select(u => (KVOCommercialBuilding)Finished(game, "commercial", u, 14))];
        Island.AddPopulation(40);
        foreach (KVOCommercialBuilding shop in shops) Earn(game, shop);
        game.Game.GameState.EarnCurrencies(Currencies.Parse("GoldKey,20"), CurrenciesEarnedReason.Quest, null);
        shops[1].StartCurrencyConversion(game.Game.CurrencyConversionManager.ConversionProperties.Single(offer => offer.BaseKey == "convertKeysToGold"));
        shops[1].CurrencyConversionProcess!.FreeSpeedup();
        game.Host.RunFor(2);
        game.Game.PopupManager.CloseAllOpenPopups(true);
        game.Host.RunFor(1);
        decimal gold = Balance(game, "Gold");
        Vector3 view = Camera.Main!.Transform.Position;

        game.Host.Drag(BagOf(shops[0]), BagOf(shops[2]), frames: 3);
        Assert.Equal([WaitForProfit, WaitForProfit, WaitForProfit, WaitForCollect], shops.Select(shop => shop.ProfitRoutineState));
        Assert.Equal((gold + 6, view), (Balance(game, "Gold"), Camera.Main.Transform.Position));

        game.Host.Drag(BagOf(shops[3]) + new Vector2(0, 90), BagOf(shops[3]));
        Assert.Equal(WaitForCollect, shops[3].ProfitRoutineState);
        Assert.NotEqual(view, Camera.Main.Transform.Position);
        game.Host.RunFor(2);
        view = Camera.Main.Transform.Position;
        Vector2 corner = Camera.Main.ToScreen(new Vector3(SignOf(shops[3]).Owner.Rect.WorldArea.Max, 0));
        game.Host.Drag(corner + new Vector2(-10, 6), BagOf(shops[3]));
        Assert.Equal((WaitForProfit, view), (shops[3].ProfitRoutineState, Camera.Main.Transform.Position));
        Earn(game, shops[3]);
        game.Host.RunFor(2);
        game.Host.Click(BagOf(shops[3]));
        game.Host.Step(2);
        Assert.Equal(WaitForProfit, shops[3].ProfitRoutineState);

        // Its middle: the bag bobs.
        static Vector2 BagOf(KVOCommercialBuilding shop) => Camera.Main!.ToScreen(SignOf(shop).Transform.Position) + new Vector2(0, 20);
        static BagIcon SignOf(KVOCommercialBuilding shop) => Scenes.FindAll<BagIcon>().Find(bag => bag.IsActive && bag.Shop == shop)!;
    });

    /// <summary>Where a large bag ends, a finger is farther from its middle than a hand is broad.</summary>
    [Fact]
    public void Who_begins_a_hair_beside_a_bag_and_draws_away_has_it_too() => Play(game =>
    {
        KVOCommercialBuilding shop = OpenShop(game, 13);
        Earn(game, shop);
        IsometricIsland.Current!.CameraOperator.Zoom = IslandCameraOperator.LowDPIScreenMinZoom;
        IsometricIsland.Current.CameraOperator.SetPosition(shop.Collider.Bounds.Center);
        game.Host.RunFor(1);
        RectF bag = Scenes.FindFirst<BagIcon>()!.Owner.Rect.WorldArea;
        Vector2 beside = Camera.Main!.ToScreen(new Vector3(bag.Min.X, bag.Center.Y, 0)) - new Vector2(8, 0);
        game.Host.Drag(beside, beside - new Vector2(150, 0));
        Assert.Equal(WaitForProfit, shop.ProfitRoutineState);
    });

    /// <summary>A click takes one of what a trade brought. Nobody has to click three hundred times.</summary>
    [Fact]
    public void A_finger_that_stays_on_a_bag_or_its_shop_empties_it() => Play(game =>
    {
        KVOCommercialBuilding[] shops = [OpenShop(game, 14), OpenShop(game, 19)];
        Island.AddPopulation(20);
        Assert.True(game.Host.RunUntil(() => shops.All(shop => shop.Employees > 0), 100));
        CurrencyConversionProperties stones = game.Game.CurrencyConversionManager.ConversionProperties.Single(offer => offer.BaseKey == "convertCashToGoldKeys");
        game.Game.GameState.EarnCurrencies(stones.FromCurrency * 2, CurrenciesEarnedReason.Quest, null);
        foreach (KVOCommercialBuilding shop in shops)
        {
            shop.StartCurrencyConversion(stones);
            shop.CurrencyConversionProcess!.FreeSpeedup();
        }
        game.Host.RunFor(2);
        decimal all = shops[0].ApplyMultiplierToCurrencyConversion(stones.ToCurrency).GetValue("GoldKey");
        Vector2 bag = Camera.Main!.ToScreen(Scenes.FindAll<BagIcon>().Find(sign => sign.Shop == shops[0])!.Transform.Position) + new Vector2(0, 20);
        game.Host.Click(bag);
        game.Host.Step(2);
        Assert.Equal(1, Balance(game, "GoldKey"));
        Hold(bag);
        Assert.Equal(all, Balance(game, "GoldKey"));
        Hold(Camera.Main.ToScreen(shops[1].Transform.Position + new Vector3(0, 30, 0)));
        Assert.Equal(2 * all, Balance(game, "GoldKey"));

        void Hold(Vector2 place)
        {
            game.Host.Touch(1, place, TouchPhase.Began);
            game.Host.Step();
            for (int i = 0; i < 30; i++)
            {
                game.Host.Touch(1, place, TouchPhase.Held);
                game.Host.Step();
            }
            game.Host.Touch(1, place, TouchPhase.Ended);
            game.Host.RunFor(1);
            Assert.Equal((false, false), (IsometricIsland.Current!.Builder.IsBuilding, game.Game.PopupManager.IsShowingPopup));
        }
    });

    [Fact]
    public void A_trade_for_more_than_a_third_of_the_purse_asks_first() => Play(game =>
    {
        KVOCommercialBuilding shop = OpenShop(game, 14);
        game.Game.GameState.EarnCurrencies(Currencies.Parse("GoldKey,29"), CurrenciesEarnedReason.Quest, null);
        foreach (var (more, answer, left) in new[] { (0, "Red", 29), (1, null, 20) })
        {
            game.Game.GameState.EarnCurrencies(Currency.GoldKeyCurrency(more), CurrenciesEarnedReason.Quest, null);
            game.Game.PopupManager.RequestPopup(new BuildingPopupRequest(shop, BuildingPopupContent.Upgrade));
            game.Host.RunFor(1);
            foreach (string button in new[] { "Exchange", "convertKeysToGold", answer }.OfType<string>())
            {
                game.Host.Click(button);
                game.Host.RunFor(1);
            }
            Assert.Equal(left, Balance(game, "GoldKey"));
            game.Game.PopupManager.CloseAllOpenPopups(true);
            game.Host.RunFor(1);
        }
        Assert.Equal(WaitForConversion, shop.ProfitRoutineState);
    });

    /// <summary>It ripened while the player looked at the shop, who was told so.</summary>
    [Theory]
    [InlineData("Recycle")]
    [InlineData("Demolish")]
    public void A_shop_that_goes_pays_what_waits(string button) => Play(game =>
    {
        KVOCommercialBuilding shop = OpenShop(game, 14);
        game.Game.PopupManager.RequestPopup(new BuildingPopupRequest(shop, BuildingPopupContent.Upgrade));
        Earn(game, shop);
        game.Host.RunFor(1);
        Assert.Contains(Scenes.FindAll<Text>(), text => text.Value == Localization.Key("info.waits").Translate());
        decimal cash = Balance(game, "Cash");
        game.Host.Click(button);
        game.Host.RunFor(1);
        if (button == "Demolish") game.Host.Click("Green");
        game.Host.RunFor(1);
        Assert.Equal(cash + Half(shop), Balance(game, "Cash"));
    });

    [Fact]
    public void A_town_that_opens_in_the_middle_of_a_demolition_earns_nothing_by_it()
    {
        using TemporaryFolder folder = new();
        decimal cash;
        using (TestGame game = new TestGame(folder.Path).EnterTown())
        {
            KVOCommercialBuilding shop = OpenShop(game, 14);
            Earn(game, shop);
            shop.State = BuildingState.Demolishing;
            cash = Balance(game, "Cash");
            game.Host.Step(2);
        }
        using (TestGame game = new TestGame(folder.Path).EnterTown())
        {
            Assert.Equal((BuildingState.Demolishing, cash), (IsometricIsland.Current!.BuildingsOnIsland[0].State, Balance(game, "Cash")));
            Assert.Empty(game.Errors);
        }
    }

    [Fact]
    public void The_same_finger_cuts_the_ribbons_of_a_whole_street() => Play(game =>
    {
        KVOBuilding[] homes = [.. new[] { 10, 13, 16 }.Select(u => Place(game, Kind(game, "residential"), u, 14))];
        foreach (KVOBuilding home in homes) home.SpeedupConstruction();
        game.Host.RunFor(1);
        Vector3 view = Camera.Main!.Transform.Position;
        // Its middle, too.
        Vector2[] ribbons = [.. Scenes.FindAll<OpeningBannerGridTileIcon>().Select(ribbon => Camera.Main.ToScreen(ribbon.Transform.Position) + new Vector2(0, 20)).OrderBy(ribbon => ribbon.X)];
        game.Host.Drag(ribbons[0], ribbons[2], frames: 3);
        Assert.All(homes, home => Assert.Equal(BuildingState.Normal, home.State));
        Assert.Equal(view, Camera.Main.Transform.Position);
    });

    [Fact]
    public void A_shop_that_stays_after_all_says_that_nobody_works_there() => Play(game =>
    {
        KVOCommercialBuilding shop = OpenShop(game, 14);
        Island.AddPopulation(1);
        Assert.True(game.Host.RunUntil(() => shop.Employees == 1, 100));
        shop.StartDemolishing();
        Island.AddPopulation(-1);
        game.Host.Step(3);
        shop.CancelDemolishment();
        game.Host.RunFor(1);
        Assert.Equal((BuildingState.Normal, true), (shop.State, shop.GridTileIconManager.HasIcon(GridTileIconType.NoEmployees)));
    });

    [Fact]
    public void A_fetter_lets_the_profit_come_sooner() => Play(game =>
    {
        KVOCommercialBuilding shop = OpenShop(game, 14);
        shop.ShouYiJiaSu = 70;
        shop.UpgradeImmediately();
        Assert.Equal(shop.CommercialProperties.ProfitDurationSeconds * 0.7, shop.ProfitTimeLeft, 0.01);
    });

    [Fact]
    public void An_exchange_first_pays_out_what_waits_and_counts_once_it_is_paid() => Play(game =>
    {
        IReadOnlyList<CurrencyConversionProperties> offers = game.Game.CurrencyConversionManager.ConversionProperties;
        CurrencyConversionProperties keysToGold = offers.Single(offer => offer.BaseKey == "convertKeysToGold"), tooDear = offers.Single(offer => offer.BaseKey == "convertCashToGoldKeys");
        KVOCommercialBuilding shop = OpenShop(game, 14);
        Earn(game, shop);
        (decimal cash, decimal gold) = (Balance(game, "Cash"), Balance(game, "Gold"));
        shop.StartCurrencyConversion(tooDear);
        Assert.Equal((WaitForCollect, cash, 0), (shop.ProfitRoutineState, Balance(game, "Cash"), Exchanges()));

        game.Game.GameState.EarnCurrencies(Currencies.Parse("GoldKey,20"), CurrenciesEarnedReason.Quest, null);
        shop.StartCurrencyConversion(keysToGold);
        Assert.Equal((WaitForConversion, cash + Half(shop), 1), (shop.ProfitRoutineState, Balance(game, "Cash"), Exchanges()));
        shop.StartCurrencyConversion(keysToGold);
        Assert.Equal((10, 1), (Balance(game, "GoldKey"), Exchanges()));

        shop.CurrencyConversionProcess!.FreeSpeedup();
        game.Host.Step(3);
        Tap(shop);
        Assert.Equal(gold + 1, Balance(game, "Gold"));
        shop.StartCurrencyConversion(keysToGold);
        Assert.Equal((WaitForConversion, gold + 6, 2), (shop.ProfitRoutineState, Balance(game, "Gold"), Exchanges()));

        static int Exchanges() => Const.JudgeDuiHuanNum((int)Const.curLandId);
    });

    [Fact]
    public void What_ended_while_the_game_was_closed_waits_for_the_tap()
    {
        using TemporaryFolder folder = new();
        using (TestGame game = new TestGame(folder.Path).EnterTown())
        {
            KVOCommercialBuilding growing = OpenShop(game, 14), exchanging = OpenShop(game, 17);
            Finished(game, "residential", 20, 14);
            Assert.True(game.Host.RunUntil(() => growing.Employees > 0, 100));
            game.Game.GameState.EarnCurrencies(Currencies.Parse("GoldKey,10"), CurrenciesEarnedReason.Quest, null);
            exchanging.StartCurrencyConversion(game.Game.CurrencyConversionManager.ConversionProperties.Single(offer => offer.BaseKey == "convertKeysToGold"));
            growing.StartUpgrade();
            Assert.True(growing.IsUpgrading);
            game.Host.Step(2);
        }
        using (TestGame game = new TestGame(folder.Path) { TurnedBy = TimeSpan.FromHours(3) }.EnterTown())
        {
            KVOCommercialBuilding growing = ShopAt(14), exchanging = ShopAt(17);
            Assert.Equal((1, WaitForCollect), (growing.CurrentLevel, growing.ProfitRoutineState));
            decimal gold = Balance(game, "Gold");
            for (int taps = 1; taps <= 6; taps++)
            {
                Assert.Equal(WaitForCollect, exchanging.ProfitRoutineState);
                Tap(exchanging);
                Assert.Equal(gold + taps, Balance(game, "Gold"));
            }
            Assert.Equal(WaitForProfit, exchanging.ProfitRoutineState);
            Assert.Empty(game.Errors);
        }

        static KVOCommercialBuilding ShopAt(int u) => (KVOCommercialBuilding)IsometricIsland.Current!.IsometricGrid.GetTileAt(new GridIndex(u, 14))!;
    }

    /// <summary>What the only shop has earned doesn't stand in its way.</summary>
    [Fact]
    public void The_tale_leads_to_the_window_where_a_trade_begins() => Play(game =>
    {
        KVOCommercialBuilding shop = OpenShop(game, 14);
        Earn(game, shop);
        StoryWay.Lead(game.Game, game.Game.Properties.StoryQuests[AllGuides.TradeTask - 1], IsometricIsland.Current!);
        Assert.Equal((WaitForProfit, typeof(BuildingPopup)), (shop.ProfitRoutineState, game.Game.PopupManager.TopPopup?.PopupType));
    });

    /// <summary>With ten jobs, 30 coins a cycle and a road before the door.</summary>
    static KVOCommercialBuilding OpenShop(TestGame game, int u)
    {
        Road(game, u - 1, 15, u + 3, 15);
        return (KVOCommercialBuilding)Finished(game, "commercial", u, 14);
    }

    static void Earn(TestGame game, KVOCommercialBuilding shop)
    {
        Island.AddPopulation(5);
        Assert.True(game.Host.RunUntil(() => shop.ProfitRoutineState == WaitForCollect, 100));
        game.Host.Step(2);
    }
}
