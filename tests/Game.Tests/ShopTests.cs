namespace Lanting;

public class ShopTests
{
    [Fact]
    public void Buildings_stand_by_their_level_and_twice_when_a_later_level_allows_more()
    {
        using TestGame game = new TestGame().EnterTown();
        Game town = game.Game;
        ShopBuildings List(SurfaceType ground, bool beyondLimit = true) =>
            new(town.Properties.AllResidentialBuildings, ground, town.GameState, town.GameStats, town.BuildingWarehouseManager, beyondLimit);

        ShopBuildings homes = List(SurfaceType.Grass);
        Assert.Equal("grassHouse01", homes[0].BaseKey);
        Assert.Equal(1, homes.FirstLockedIndex);
        Assert.Equal(2, Enumerable.Range(0, homes.Count).Count(i => homes[i] == homes[0]));
        int[] levels = [.. Enumerable.Range(1, homes.Count - 1).Select(i => homes[i].GetNextUnlockLevel(1))];
        Assert.Equal(levels.Order(), levels);
        Assert.All(Enumerable.Range(0, homes.Count), i => Assert.Equal(SurfaceType.Grass, homes[i].SurfaceType));

        for (int i = 0; i < 3; i++) town.BuildingWarehouseManager.SaveBuilding(homes[0], 0, true, true, WarehouseSource.Gift);
        Assert.Equal(0, List(SurfaceType.Grass, beyondLimit: false).FirstLockedIndex);
        Assert.Equal(1, List(SurfaceType.Grass).FirstLockedIndex);
    }

    [Fact]
    public void A_bead_ends_when_the_player_has_looked()
    {
        using TestGame game = new TestGame().EnterTown();
        Game town = game.Game;
        Player player = new(game);
        town.GameState.GiveCurrencies(new Currencies("XP", town.GameState.GetXpForLevel(12)), CurrenciesEarnedReason.Quest);
        game.Host.RunFor(2);
        player.Celebrate();
        SceneObject news = Scenes.FindObject("Display/Shop")!.Find("New")!, arrivals = Scenes.FindFirst<HUDWarehouseButton>()!.Owner.Find("New")!;
        Assert.True(news.Active);
        player.Press("Display/Shop");
        ShopPopup shop = PopupManagerView.Instance.GetPopup<ShopPopup>()!;
        TabView tabs = shop.View.GetInChildren<TabView>()!;
        Text shops = tabs[(int)ShopMenuTabs.Commercial].Owner.Find("New/Number")!.Need<Text>();
        int unseen = int.Parse(shops.Value);
        foreach (ShopMenuTabs tab in new[] { ShopMenuTabs.Commercial, ShopMenuTabs.Residential, ShopMenuTabs.Community, ShopMenuTabs.Landmarks })
        {
            player.Click(tabs[(int)tab].Transform);
            if (tab == ShopMenuTabs.Commercial) Assert.InRange(int.Parse(shops.Value), 1, unseen - 5); // on water stand more
            foreach (string ground in new[] { "Grass", "Water" })
            {
                player.Click(shop.View.Find("Body/Grounds/" + ground)!.Transform);
                for (float place = 0; place <= 1; place += 0.25f)
                {
                    shop.SetScrollPosition(place);
                    game.Host.RunFor(0.1f);
                }
            }
        }
        player.Press("ShopPopup/View/Close");
        Assert.False(news.Active);

        town.BuildingWarehouseManager.SaveBuilding(InTown.Kind(game, "residential"), 0, true, true, WarehouseSource.Gift);
        game.Host.RunFor(4);
        Assert.True(arrivals.Active);
        player.Celebrate();
        town.PopupManager.RequestPopup(new BuildingWarehousePopupRequest());
        player.Press("BuildingWarehousePopup/View/Close");
        Assert.False(arrivals.Need<HUDBead>().IsNews);
        Assert.Equal(0, town.BuildingWarehouseManager.UnseenCount);
    }

    [Fact]
    public void A_tab_goes_on_to_its_news_but_no_farther_than_it_must()
    {
        using TestGame game = new TestGame().EnterTown();
        Player player = new(game);
        GameState state = game.Game.GameState;
        decimal before = 0;
        foreach (int level in new[] { 7, 8, 30, 40 })
        {
            state.GiveCurrencies(new Currencies("XP", state.GetXpForLevel(level) - before), CurrenciesEarnedReason.Quest);
            before = state.GetXpForLevel(level);
            game.Host.RunFor(2);
            player.Celebrate();
            game.Game.PopupManager.RequestPopup(new ShopPopupRequest(ShopMenuTabs.Commercial));
            game.Host.RunFor(1);
            BuildingShopItem[] inView = [.. Scenes.FindAll<BuildingShopItem>().Where(card => card.Rect.WorldArea.Center.X is > 70 and < 1210)];
            Assert.Contains(inView, card => card.Owner.Find("Scene/New")!.Active);
            // What is new at level 8 stands in view from the start, behind cheaper shops.
            if (level == 8) Assert.False(inView.MinBy(card => card.Rect.WorldArea.Center.X)!.Owner.Find("Scene/New")!.Active);
            player.Press("ShopPopup/View/Close");
        }
    }

    [Fact]
    public void A_ground_goes_on_to_its_news_like_a_tab()
    {
        using TestGame game = new TestGame().EnterTown();
        Player player = new(game);
        game.Game.GameState.GiveCurrencies(new Currencies("XP", game.Game.GameState.GetXpForLevel(30)), CurrenciesEarnedReason.Quest);
        game.Host.RunFor(2);
        player.Celebrate();
        game.Game.PopupManager.RequestPopup(new ShopPopupRequest(ShopMenuTabs.Commercial));
        game.Host.RunFor(1);
        // The first cards have been seen by then.
        player.Press("Grounds/Water", "Grounds/Grass");
        Assert.Contains(Scenes.FindAll<BuildingShopItem>(), card => card.Rect.WorldArea.Center.X is > 70 and < 1210 && card.Owner.Find("Scene/New")!.Active);
    }

    [Fact]
    public void What_the_purse_cannot_pay_is_red_on_the_shelf_already() => InTown.Play(game =>
    {
        GameState purse = game.Game.GameState;
        purse.SpendCurrencies(Currency.CashCurrency(InTown.Balance(game, "Cash")), CurrenciesSpentReason.CashBuilding);
        Assert.Equal(Palette.Short, ColorOfTree());
        purse.EarnCurrencies(Currency.CashCurrency(1000), CurrenciesEarnedReason.Quest, null);
        Assert.Equal(Palette.PaperLight, ColorOfTree());

        Color ColorOfTree()
        {
            game.Game.PopupManager.RequestPopup(new ShopPopupRequest(ShopMenuTabs.Decorations));
            game.Host.RunFor(1);
            Color color = Scenes.FindAll<BuildingShopItem>().Find(card => card.Owner.Find("Buy")!.IsActive)!.Owner.Find("Buy/Price/Amount")!.Need<Text>().Color;
            game.Game.PopupManager.CloseAllOpenPopups(true);
            return color;
        }
    });

    [Fact]
    public void Money_is_shown_only_to_those_who_asked_for_it()
    {
        using TestGame game = new TestGame().EnterTown();
        ShopPopup shop = PopupManagerView.Instance.GetPopup<ShopPopup>()!;
        ShopMenuTabs Open(ShopMenuTabs? tab, bool forMoney)
        {
            game.Game.PopupManager.RequestPopup(new ShopPopupRequest(tab, isForMoney: forMoney));
            game.Host.RunFor(0.5f);
            game.Game.PopupManager.CloseAllOpenPopups(true);
            return shop.LastOpenedTab;
        }

        Assert.Equal(ShopMenuTabs.Cash, Open(ShopMenuTabs.Cash, forMoney: true));
        Assert.Equal(ShopMenuTabs.Residential, Open(null, forMoney: false));
        Assert.Equal(ShopMenuTabs.Commercial, Open(ShopMenuTabs.Commercial, forMoney: false));
        Assert.Equal(ShopMenuTabs.Commercial, Open(null, forMoney: false));
        Assert.Equal(ShopMenuTabs.Gold, Open(ShopMenuTabs.Gold, forMoney: true));
        Assert.Equal(ShopMenuTabs.Commercial, Open(null, forMoney: false));

        Assert.Equal(ShopMenuTabs.shipin, Open(ShopMenuTabs.shipin, forMoney: true));

        RectTransform chest = Scenes.FindFirst<HUDView>()!.ShopButton.ChestTransform;
        chest.Owner.Active = true;
        new Player(game).Click(chest);
        game.Host.RunFor(0.5f);
        Assert.Equal(ShopMenuTabs.Chests, shop.LastOpenedTab);
    }

    [Theory]
    [InlineData(13, ShopMenuTabs.Commercial)]
    [InlineData(14, ShopMenuTabs.Community)]
    [InlineData(21, null)] // to collect: nothing that is built
    public void The_shelf_of_the_tale_wears_a_bead_while_the_shop_opens_where_it_was_left(int quest, ShopMenuTabs? shelf)
    {
        using TestGame game = new TestGame().EnterTown();
        TabView tabs = PopupManagerView.Instance.GetPopup<ShopPopup>()!.View.GetInChildren<TabView>()!;
        GameInfo.SetQuestNum((int)StoryQuests.Island, quest);
        game.Game.PopupManager.RequestPopup(new ShopPopupRequest());
        game.Host.RunFor(0.5f);
        Assert.Equal((int)ShopMenuTabs.Residential, tabs.ActiveTabIndex);
        Assert.Equal(shelf, Enum.GetValues<ShopMenuTabs>().Where(tab => tabs[(int)tab].Owner.Find("Tale") is { Active: true }).Cast<ShopMenuTabs?>().SingleOrDefault());
    }

    [Theory]
    [InlineData(1000, "Green", "Red")]
    [InlineData(0, null, "Green")]
    public void A_chest_asks_for_keys_or_money_before_it_takes_either(int keys, string? forKeys, string forMoney)
    {
        using TestGame game = new TestGame().EnterTown().FillSavings();
        game.Game.GameState.GiveCurrencies(new Currencies("SilverKey", keys), CurrenciesEarnedReason.CheatMenu);
        game.Game.PopupManager.RequestPopup(ShopPopupRequest.ForMoney(ShopMenuTabs.Chests));
        game.Host.RunFor(1);
        SceneObject chest = Scenes.FindAll<RegularChestShopItem>().First(item => item.TreasureChestType == TreasureChestType.Silver).Owner;
        decimal before = InTown.Balance(game, "SilverKey");
        game.Host.Click((keys > 0 ? chest.Find("Keys")! : chest.Find("Name")!).Rect.WorldArea.Center);
        game.Host.RunFor(1);
        Assert.Equal(before, InTown.Balance(game, "SilverKey"));
        string Words(string button) => Scenes.FindObject($"GenericPopup/View/Buttons/{button}")!.GetInChildren<Text>()!.Value;
        Assert.Contains("6", Words(forMoney));
        if (forKeys == null) return;
        Assert.Contains("60", Words(forKeys));
        game.Host.Click(forKeys);
        game.Host.RunFor(1);
        Assert.Equal(before - 60, InTown.Balance(game, "SilverKey"));
    }

    /// <summary>Whatever a level opens on this island can be built from the shop, a landmark for jade, too. Treasures lie behind a door.</summary>
    [Fact]
    public void Building_and_treasures_are_two_halves_with_a_door_between()
    {
        using TestGame game = new TestGame().EnterTown().FillSavings();
        GameState purse = game.Game.GameState;
        purse.GiveCurrencies(new Currencies([Currency.XPCurrency(purse.GetXpForLevel(5)), Currency.GoldCurrency(500)]), CurrenciesEarnedReason.CheatMenu);
        Player player = new(game);
        game.Host.RunFor(2);
        player.Celebrate();
        ShopPopup shop = PopupManagerView.Instance.GetPopup<ShopPopup>()!;
        TabView tabs = shop.View.GetInChildren<TabView>()!;
        string Shown() => string.Join(",", Enum.GetValues<ShopMenuTabs>().Where(tab => tabs[(int)tab].IsVisible));
        player.Press("Display/Shop");
        Assert.Equal("Residential,Commercial,Community,Decorations,Landmarks", Shown());

        // Guides to the chests take the same way.
        player.Click(shop.GetTutorialTabTarget(ShopMenuTabs.Chests));
        Assert.Equal("Gold,Cash,Chests,yueka,shipin", Shown());
        player.Click(shop.GetTutorialTabTarget(ShopMenuTabs.Chests));
        Assert.Equal(ShopMenuTabs.Chests, shop.LastOpenedTab);
        Assert.Equal(MyGameServer.Savings.ToString("N0"), shop.View.Find("Body/Savings/Number")!.Need<Text>().Value);
        Assert.True(MyGameServer.Savings > 0);
        player.Press("OtherHalf");
        Assert.Equal(ShopMenuTabs.Residential, shop.LastOpenedTab);
        player.Press("ShopPopup/View/Close");
        player.Celebrate();

        player.Choose(game.Game.Properties.AllLandmarkBuildings[0]);
        Assert.Equal("famousChina", IsometricIsland.Current!.Builder.PreviewTile!.Properties.BaseKey);
        player.Press("Cancel");
        player.Celebrate();
        player.Press("Map");
        game.Host.RunFor(4);
        player.Celebrate();
        player.Press("Gold/Add");
        Assert.Equal("Gold,Cash,Chests,yueka,shipin", Shown());
        Assert.False(Scenes.FindObject("OtherHalf")!.IsActive);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void A_hand_that_trembles_a_little_still_clicks_on_a_card() => InTown.Play(game =>
    {
        game.Game.PopupManager.RequestPopup(new ShopPopupRequest());
        game.Host.RunFor(1);
        Vector2 card = PopupManagerView.Instance.GetPopup<ShopPopup>()!.FirstShopItemTransform!.Owner.Rect.WorldArea.Center;
        game.Host.Drag(card, card + new Vector2(6, 0));
        game.Host.RunFor(1);
        Assert.IsType<BuildingPopup1>(PopupManagerView.Instance.TopPopup);
    });

    [Fact]
    public void Cards_painted_ahead_leave_the_open_shop_alone()
    {
        using TestGame game = new TestGame().EnterTown();
        ShopPopup shop = PopupManagerView.Instance.GetPopup<ShopPopup>()!;
        game.Game.PopupManager.RequestPopup(new ShopPopupRequest());
        game.Host.RunFor(0.4f);
        new Player(game).Click(shop.GetTutorialTabTarget(ShopMenuTabs.Commercial));
        game.Host.Click("Grounds/Water");
        game.Host.RunFor(8);
        Assert.Equal(SurfaceType.Water, shop.View.GetInChildren<ShopGroundBar>()!.Ground);
    }

    /// <summary>Short of cash at the building site: gold for the rest, and the house stands where it was meant to.</summary>
    [Fact]
    public void An_empty_purse_costs_one_more_tap_and_not_the_chosen_place()
    {
        using TestGame game = new TestGame().EnterTown();
        Game town = game.Game;
        town.GameState.SpendCurrencies(Currency.CashCurrency(InTown.Balance(game, "Cash") - 30), CurrenciesSpentReason.CashBuilding);
        decimal gold = InTown.Balance(game, "Gold");
        town.PopupManager.RequestPopup(new ShopPopupRequest());
        game.Host.RunFor(1);
        game.Host.Click(PopupManagerView.Instance.GetPopup<ShopPopup>()!.FirstShopItemTransform!.Owner.Rect.WorldArea.Center);
        game.Host.RunFor(1);
        game.Host.Click("BuildingPopup1/View/Buy");
        game.Host.RunFor(2);
        GridIndex wanted = IsometricIsland.Current!.Builder.PreviewTile!.Index;
        game.Host.Click("Finish");
        game.Host.RunFor(1);
        game.Host.Click(Scenes.FindObject("Options")!.Child(1).Rect.WorldArea.Center);
        game.Host.RunFor(2);
        Assert.Equal("grassHouse01", IsometricIsland.Current.IsometricGrid.GetTileAt(wanted)?.Properties.BaseKey);
        Assert.Equal((30, gold - 2), (InTown.Balance(game, "Cash"), InTown.Balance(game, "Gold")));
        Assert.Empty(game.Errors);
    }

    /// <summary>From the card to the street, and what stood on the card is gone from the purse.</summary>
    [Fact]
    public void The_price_on_the_card_is_the_price_paid_when_the_house_is_set_down()
    {
        using TestGame game = new TestGame().EnterTown();
        Game town = game.Game;
        BuildingProperties cottage = town.Properties.GetProperties<BuildingProperties>("grassHouse01")!;
        int before = town.GameStats.NumberOf(cottage.BaseKey);
        decimal cash = town.GameState.Balance.GetValue(GameState.CashCurrency);
        town.PopupManager.RequestPopup(new ShopPopupRequest());
        game.Host.RunFor(1);
        SceneObject card = PopupManagerView.Instance.GetPopup<ShopPopup>()!.FirstShopItemTransform!.Owner;
        decimal price = decimal.Parse(card.Find("Buy/Price/Amount")!.Need<Text>().Value);
        game.Host.Click(card.Rect.WorldArea.Center);
        game.Host.RunFor(1);
        game.Host.Click("BuildingPopup1/View/Buy");
        game.Host.RunFor(2);
        game.Host.Click("Finish");
        game.Host.RunFor(1);
        Assert.Equal(before + 1, town.GameStats.NumberOf(cottage.BaseKey));
        Assert.Equal(cash - price, town.GameState.Balance.GetValue(GameState.CashCurrency));

        // Now that he knows the house, its price puts it into his hand.
        town.PopupManager.RequestPopup(new ShopPopupRequest());
        game.Host.RunFor(1);
        game.Host.Click(PopupManagerView.Instance.GetPopup<ShopPopup>()!.FirstShopItemTransform!.Owner.Find("Buy")!.Rect.WorldArea.Center);
        game.Host.RunFor(2);
        Assert.Equal(cottage, IsometricIsland.Current!.Builder.PreviewTile?.Properties);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Free_keys_come_every_half_hour_whatever_the_clock_does()
    {
        using TestGame game = new TestGame().EnterTown();
        Assert.Equal(0, TimeControl.GetSecondsLeft());
        Currencies before = game.Game.GameState.Balance;
        game.Game.PopupManager.RequestPopup(ShopPopupRequest.ForMoney(ShopMenuTabs.Gold));
        game.Host.RunFor(1);
        Player player = new(game);
        player.Press("FreeKeys");
        Assert.Equal(0, TimeControl.GetSecondsLeft());
        player.Press("GenericPopup/View/Buttons/Green");
        Assert.InRange(TimeControl.GetSecondsLeft(), 1795, 1800);
        player.Celebrate();
        Assert.InRange((game.Game.GameState.Balance - before).SumValues, 1, 3);

        game.TurnedBy = TimeSpan.FromDays(-3);
        game.Host.RunFor(1);
        Assert.Equal(1800, TimeControl.GetSecondsLeft());
        game.TurnedBy += TimeSpan.FromMinutes(31);
        game.Host.RunFor(1);
        Assert.Equal(0, TimeControl.GetSecondsLeft());
    }
}
