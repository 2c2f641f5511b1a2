using static Lanting.InTown;

namespace Lanting;

/// <summary>The windows of buildings, used by pointer and faster than their animations.</summary>
public sealed class BuildingWindowTests
{
    static IsometricGrid Grid => IsometricIsland.Current!.IsometricGrid;

    [Fact]
    public void A_stored_building_comes_back_with_its_level_and_the_next_slot_costs_more() => Play(game =>
    {
        BuildingWarehouseManager warehouse = game.Game.BuildingWarehouseManager;
        KVOBuilding home = Finished(game, "residential", 13, 14);
        home.BuildFromWarehouse(false, 5);
        Tap(home);
        game.Host.RunFor(0.3f);
        Press(game, "Recycle");
        Assert.Null(Grid.GetTileAt(new GridIndex(13, 14)));
        Assert.Equal((5, 0), (warehouse.StoredBuildings[0].Level, warehouse.VacantUnlockedSlots));

        int price = warehouse.GetUnlockPrice(0);
        decimal cash = Balance(game, "Cash");
        Press(game, "Warehouse");
        PressCard(game, 1);
        Press(game, "Green");
        Assert.Equal((1, cash - price), (warehouse.VacantUnlockedSlots, Balance(game, "Cash")));
        Assert.True(warehouse.GetUnlockPrice(0) > price);
        // Whoever is rich is asked, too.
        game.Game.GameState.EarnCurrencies(Currency.CashCurrency(warehouse.GetUnlockPrice(0) * 100), CurrenciesEarnedReason.Quest, null);
        PressCard(game, 2);
        Assert.Equal(1, warehouse.VacantUnlockedSlots);
        Press(game, "Green");
        Assert.Equal(2, warehouse.VacantUnlockedSlots);
        SceneObject slot = Scenes.FindFirst<BuildingWarehousePopup>()!.ScrollToAndGetEmptySlot()!.Owner;
        Assert.Equal(Localization.Key("slot_empty").Translate(), slot.Find("Description")!.Need<Text>().Value);

        PressCard(game, 0);
        Press(game, "Finish");
        KVOBuilding back = Assert.Single(Grid.FindAll<KVOBuilding>());
        Assert.Equal((5, BuildingState.Normal, 0), (back.CurrentLevel, back.State, warehouse.AllBuildingsCount));
    });

    /// <summary>The player looks while the first ones are in the air, and takes one out while others are.</summary>
    [Fact]
    public void The_badge_of_the_warehouse_counts_each_arrival_once() => Play(game =>
    {
        BuildingWarehouseManager warehouse = game.Game.BuildingWarehouseManager;
        Arrive();
        Press(game, "Warehouse", "BuildingWarehousePopup/View/Close");
        game.Host.RunFor(2);
        HUDBead badge = HUDBead.Of(Scenes.FindFirst<HUDWarehouseButton>()!.Owner)!;
        Assert.False(badge.IsNews);
        Arrive();
        warehouse.RemoveBuilding(warehouse.NewBuildings[0]);
        game.Host.RunFor(3);
        Assert.Equal((true, 2, "<b>3"), (badge.IsNews, warehouse.UnseenCount, badge.Owner.GetInChildren<Text>()!.Value));

        void Arrive()
        {
            for (int i = 0; i < 2; i++) warehouse.SaveBuilding(Kind(game, "residential"), 0, true, true, WarehouseSource.Gift);
        }
    });

    [Fact]
    public void A_full_warehouse_is_sorted_and_begins_with_the_last_that_has_room_in_town() => Play(game =>
    {
        BuildingWarehouseManager warehouse = game.Game.BuildingWarehouseManager;
        Properties properties = game.Game.Properties;
        BuildingProperties[] homes = [.. properties.AllResidentialBuildings.Where(kind => kind.SurfaceType == SurfaceType.Grass).Take(10)];
        BuildingProperties shop = properties.AllCommercialBuildings.First(kind => kind.SurfaceType == SurfaceType.Grass), put = homes[3];
        foreach (BuildingProperties kind in new[] { shop }.Concat(homes)) warehouse.SaveBuilding(kind, 0, true, true, WarehouseSource.Gift);
        // There is water round the village, but none of it is the player's.
        warehouse.SaveBuilding(properties.AllCommercialBuildings.First(kind => kind.SurfaceType == SurfaceType.Water), 0, true, true, WarehouseSource.Gift);
        warehouse.SaveBuilding(put, 4, true, false, WarehouseSource.Unknown);
        Press(game, "Warehouse");
        Assert.Equal(homes[^1].LocalizedName.Translate(), FirstCard());
        // In the order of the shop. Nothing stands for community, decorations and landmarks.
        Assert.Equal([true, true, true, false, false, false, true], Enumerable.Range(0, 7).Select(i => Scenes.FindObject($"BuildingWarehousePopup/View/Tabs/Tabs/Tab{i}")!.Active));
        foreach (var (tab, kind) in new[] { (2, shop), (6, put) })
        {
            Press(game, $"BuildingWarehousePopup/View/Tabs/Tabs/Tab{tab}");
            Assert.Equal(kind.LocalizedName.Translate(), FirstCard());
            Assert.Equal(tab == 2, Scenes.FindAll<BuildingWarehouseItem>().Exists(card => card.Owner.Find("Trouble")!.Need<Text>().Value == Localization.Key("warehouse.full").Translate()));
        }

        static string FirstCard() => Scenes.FindAll<BuildingWarehouseItem>().MinBy(card => card.Owner.SiblingIndex)!.Owner.Find("Description")!.Need<Text>().Value;
    });

    [Fact]
    public void The_sixth_site_hires_a_crane_for_one_gold_with_the_price_or_not_at_all() => Play(game =>
    {
        BuildingProperties kind = game.Game.Properties.GetProperties<BuildingProperties>("grassHouse05")!;
        for (int i = 0; i < 5; i++) Place(game, kind, 12 + i * 2, 14);
        (decimal cash, decimal gold) = (Balance(game, "Cash"), Balance(game, "Gold"));

        foreach (string answer in new[] { "Red", "Green" })
        {
            game.Game.PopupManager.RequestPopup(new BuildConfirmBuyPopupRequest(kind, Currency.CashCurrency(100), true, BuildFinishType.Normal));
            game.Host.RunFor(1);
            Press(game, "Finish");
            Assert.True(IsometricIsland.Current!.Builder.IsBuilding);
            Press(game, answer);
            bool agreed = answer == "Green";
            Assert.Equal((cash - (agreed ? 100 : 0), gold - (agreed ? 1 : 0)), (Balance(game, "Cash"), Balance(game, "Gold")));
            Assert.Equal(agreed ? 6 : 5, Grid.FindAll<KVOBuilding>().Count);
        }
    });

    [Fact]
    public void A_crane_that_comes_free_while_the_question_stands_costs_nothing() => Play(game =>
    {
        BuildingProperties kind = game.Game.Properties.GetProperties<BuildingProperties>("grassHouse05")!;
        KVOBuilding[] sites = [.. Enumerable.Range(0, 5).Select(i => Place(game, kind, 12 + i * 2, 14))];
        decimal gold = Balance(game, "Gold");
        game.Game.PopupManager.RequestPopup(new BuildConfirmBuyPopupRequest(kind, Currency.CashCurrency(100), true, BuildFinishType.Normal));
        game.Host.RunFor(1);
        Press(game, "Finish");
        foreach (KVOBuilding site in sites) site.SpeedupConstruction();
        game.Host.RunFor(1);
        Press(game, "Green");
        Assert.Equal((gold, 6), (Balance(game, "Gold"), Grid.FindAll<KVOBuilding>().Count));
    });

    [Fact]
    public void Grey_buttons_say_why() => Play(game =>
    {
        KVOBuilding home = Finished(game, "residential", 13, 14);
        for (int i = game.Game.BuildingWarehouseManager.VacantUnlockedSlots; i > 0; i--) game.Game.BuildingWarehouseManager.SaveBuilding(home.BuildingProperties, 1, true, false, WarehouseSource.Unknown);
        game.Game.PopupManager.RequestPopup(new BuildingPopupRequest(home, BuildingPopupContent.Upgrade));
        game.Host.RunFor(1);
        Refuses("Recycle", "warehouse.no_slot");
        game.Game.PopupManager.CloseAllOpenPopups(true);
        KVOCommercialBuilding shop = (KVOCommercialBuilding)Finished(game, "commercial", 13, 18);
        game.Game.GameState.GiveCurrencies(Currencies.Parse("SilverKey,1000,GoldKey,1000"), CurrenciesEarnedReason.CheatMenu);
        shop.StartCurrencyConversion(game.Game.CurrencyConversionManager.ConversionProperties.Single(offer => offer.BaseKey == "convertKeysToGold"));
        game.Game.PopupManager.RequestPopup(new BuildingPopupRequest(shop, BuildingPopupContent.Upgrade));
        game.Host.RunFor(1);
        Refuses("Recycle", "building.exchange.first");
        Refuses("Demolish", "building.exchange.first");
        game.Game.PopupManager.CloseAllOpenPopups(true);
        game.Game.PopupManager.RequestPopup(new BuildingPopupRequest1(Kind(game, "residential"), BuildingPopupContent.Preview));
        game.Host.RunFor(1);
        Refuses("BuildingPopup1/View/Instant", "building.soon_done");

        void Refuses(string button, string why)
        {
            Press(game, button);
            Assert.Equal(Localization.Key(why).Translate(), Scenes.FindObject("Messages")!.Find("Body")!.Need<Text>().Value);
            Press(game, "Ok");
        }
    });

    [Fact]
    public void A_tap_on_a_building_site_tells_how_long_it_takes_from_its_first_day_to_its_last() => Play(game =>
    {
        KVOBuilding site = Place(game, game.Game.Properties.GetProperties<BuildingProperties>("grassHouse05")!, 16, 16);
        foreach (double left in new[] { 0.95, 0.6, 0.2 })
        {
            game.Host.RunUntil(() => site.ConstructionTimeLeft < left * site.BuildingProperties.ConstructionDurationSeconds, 200);
            game.Host.Click(Camera.Main!.ToScreen(site.Transform.Position + new Vector3(0, 50, 0)));
            game.Host.RunFor(0.5f);
            Assert.IsType<SpeedupPopup>(PopupManagerView.Instance.TopPopup);
            game.Host.Click("Cancel");
            game.Host.RunFor(0.5f);
        }
        // The last seconds aren't for sale. The window ends with them, and whoever was about to click in it hits nothing behind it.
        site.OverrideConstructionDuration(4);
        Tap(site);
        game.Host.RunFor(0.5f);
        SpeedupPopup window = Assert.IsType<SpeedupPopup>(PopupManagerView.Instance.TopPopup);
        Assert.False(window.View.Find("Buttons/Speedup")!.Need<Button>().Interactable);
        Assert.True(game.Host.RunUntil(() => !window.IsOpen, 6));
        Assert.Equal(BuildingState.WaitingForConstructionFinish, site.State);
        IsometricIsland.Current!.CameraOperator.SetPosition(new Vector2(site.Transform.Position.X, site.Transform.Position.Y));
        game.Host.Step(12); // it has faded
        Vector2 ribbon = Camera.Main!.ToScreen(Scenes.FindAll<OpeningBannerGridTileIcon>()[0].Transform.Position) + new Vector2(0, 20);
        game.Host.Click(ribbon);
        game.Host.Step(2);
        Assert.Equal(BuildingState.WaitingForConstructionFinish, site.State);
        game.Host.RunFor(1);
        game.Host.Click(ribbon);
        game.Host.Step(2);
        Assert.Equal(BuildingState.Normal, site.State);
    });

    /// <summary>The jade for it had to be bought first, and the site went on meanwhile.</summary>
    [Theory]
    [InlineData(30, 5)]
    [InlineData(0, 0)]
    [InlineData(3700, 5)]
    public void Haste_that_waited_for_jade_costs_what_is_left_to_do(double seconds, decimal price)
    {
        using TestGame game = new TestGame().EnterTown().FillSavings();
        KVOBuilding site = Place(game, Kind(game, "commercial"), 13, 14);
        GameState purse = game.Game.GameState;
        purse.SpendCurrencies(Currency.GoldCurrency(Balance(game, "Gold") - 1), CurrenciesSpentReason.Expansion);
        decimal most = 0, spent = purse.CurrenciesSpent.GetValue("Gold");
        if (seconds > 0) site.OverrideConstructionDuration(seconds);
        purse.BalanceChangedEvent += (_, balance, _) => most = Math.Max(most, balance.GetValue("Gold"));
        Tap(site);
        game.Host.RunFor(2);
        Press(game, "Speedup");
        Assert.IsType<MoreCashGoldPopup>(PopupManagerView.Instance.TopPopup);
        if (seconds == 0) site.SpeedupConstruction();
        else if (seconds > 3600) game.Host.Minimise(600);
        game.Host.RunFor(2);
        Press(game, "Option");
        while (PopupManagerView.Instance.TopPopup is GenericPopup) Press(game, "Green");
        Assert.True(game.Host.RunUntil(() => !game.Game.PopupManager.IsShowingPopup, 10));
        Assert.Equal((BuildingState.WaitingForConstructionFinish, most - price, spent + price), (site.State, Balance(game, "Gold"), purse.CurrenciesSpent.GetValue("Gold")));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void A_neighbour_tells_of_his_trade_and_goes_back_to_the_numbers() => Play(game =>
    {
        UserInfo.Level_xl = 2;
        KVOBuilding home = Finished(game, "residential", 13, 14);
        game.Game.PopupManager.RequestPopup(new BuildingPopupRequest(home, BuildingPopupContent.Upgrade));
        game.Host.RunFor(1);
        SceneObject words = Scenes.FindFirst<BuildingPopup>()!.View.Find("Words")!;
        Assert.True(words.Find("Cultivation")!.Active); // practice concerns everybody
        string name = home.BuildingProperties.StringReference;
        foreach (string part in new[] { ".line", ".trade", ".line" })
        {
            Assert.Equal((Localization.Key(name + part).Translate(), part == ".line"), (words.Find("Tale/Row/Bubble/Introduction")!.Need<Text>().Value, words.Find("Information")!.Active));
            game.Host.Click(words.Find("Tale/Row/Bubble")!.Rect.WorldArea.Center);
            game.Host.RunFor(1);
        }
    });

    [Fact]
    public void A_new_shop_has_no_level_yet_and_the_head_of_its_exchange_goes_with_the_offers() => Play(game =>
    {
        game.Game.PopupManager.RequestPopup(new BuildingPopupRequest(Finished(game, "commercial", 13, 14), BuildingPopupContent.Upgrade));
        game.Host.RunFor(1);
        BuildingPopup popup = Scenes.FindFirst<BuildingPopup>()!;
        Assert.Equal(("商铺", "交易"), Heads());
        popup.ShowOrHideExchangeContent();
        Assert.Equal(("交易", "返回"), Heads());
        game.Host.Click(popup.View.Find("Words/Tale/Row/Bubble")!.Rect.WorldArea.Center);
        Assert.Equal(("商铺", "交易"), Heads());

        (string?, string?) Heads() => (popup.View.Find("Head/Level")!.Need<Text>().Value, popup.View.Find("Functions/Exchange/Caption")!.Need<Text>().Value);
    });

    [Fact]
    public void Haste_is_paid_once_or_not_at_all() => Play(game =>
    {
        KVOBuilding first = Place(game, Kind(game, "commercial"), 13, 14), second = Place(game, Kind(game, "commercial"), 17, 14);
        decimal gold = Balance(game, "Gold");
        Tap(first);
        game.Host.RunFor(0.5f);
        Vector2 button = Scenes.FindObject("SpeedupPopup")!.Find("View/Buttons/Speedup")!.Rect.WorldArea.Center;
        game.Host.Click(button);
        game.Host.Click(button);
        game.Host.RunFor(1);
        Assert.Equal((gold - 5, BuildingState.WaitingForConstructionFinish), (Balance(game, "Gold"), first.State));

        game.Game.GameState.SpendCurrencies(Currency.GoldCurrency(gold - 6), CurrenciesSpentReason.Expansion);
        Tap(second);
        game.Host.RunFor(2); // the pointer rests where the button comes up
        Press(game, "Speedup");
        Assert.IsType<MoreCashGoldPopup>(PopupManagerView.Instance.TopPopup);
        Assert.Equal(BuildingState.Constructing, second.State);
    });

    [Fact]
    public void A_window_asked_for_while_it_closes_stays_open() => Play(game =>
    {
        PopupManager popups = game.Game.PopupManager;
        for (int i = 0; i < 3; i++)
        {
            popups.RequestPopup(new BuildingWarehousePopupRequest());
            game.Host.Step(3);
            popups.CloseAllOpenPopups(false);
            game.Host.Step(3);
        }
        popups.RequestPopup(new BuildingWarehousePopupRequest());
        game.Host.RunFor(1);
        Assert.True(Scenes.FindFirst<BuildingWarehousePopup>()!.View.Active);
    });

    [Fact]
    public void Another_offer_stands_in_for_the_price_and_is_taken_once() => Play(game =>
    {
        int taken = 0;
        game.Game.PopupManager.RequestPopup(new BuildingPopupRequest1(Kind(game, "commercial"), BuildingPopupContent.Preview).SetGreenButton(() => taken++, new Currency(GameState.CashCurrency, 1)));
        game.Host.RunFor(1);
        SceneObject view = Scenes.FindFirst<BuildingPopup1>()!.View;
        Assert.False(view.Find("Buy")!.Active || view.Find("Instant")!.Active);
        Vector2 button = view.Find("Exchange")!.Rect.WorldArea.Center;
        game.Host.Click(button);
        game.Host.Click(button);
        game.Host.RunFor(1);
        Assert.Equal((1, false), (taken, game.Game.PopupManager.IsShowingPopup));
    });

    [Fact]
    public void The_word_below_a_round_button_belongs_to_it() => Play(game =>
    {
        KVOBuilding home = Finished(game, "residential", 14, 14);
        game.Game.PopupManager.RequestPopup(new BuildingPopupRequest(home, BuildingPopupContent.Upgrade));
        game.Host.RunFor(1);
        game.Host.Click(Scenes.FindObject("BuildingPopup/View/Functions/Move/Caption")!.Rect.WorldArea.Center);
        game.Host.RunFor(1);
        Assert.Equal((true, home), (IsometricIsland.Current!.Builder.PreviewTile != null, IsometricIsland.Current.Builder.CurrentBuilding));
    });

    [Fact]
    public void The_numbers_tell_what_a_landmark_adds() => Play(game =>
    {
        Road(game, 8, 15, 18, 15);
        KVOBuilding shop = Finished(game, "commercial", 14, 14);
        BuildingProperty[] asked = [BuildingProperty.Profit, BuildingProperty.Employees, BuildingProperty.BoostPercentage];
        BuildingFigures figures = new(shop.BuildingProperties, shop);
        decimal profit = ((KVOCommercialBuilding)shop).UnboostedCurrentProfit.GetValue(GameState.CashCurrency), more = profit / 10;
        Assert.Equal([$"{profit:0}", "0/10", "0%"], asked.Select(line => figures.Value(line).Translate()));
        Finished(game, "landmark", 12, 14);
        Assert.Equal([$"{profit + more:0}（含地标+{more:0}）", "0/(10+1)", "10%"], asked.Select(line => figures.Value(line).Translate()));
        Assert.Contains(BuildingProperty.BoostPercentage, figures.Lines());
    });

    [Fact]
    public void What_the_tick_takes_hangs_below_it_and_is_red_beyond_the_purse() => Play(game =>
    {
        BuildingProperties kind = game.Game.Properties.GetProperties<BuildingProperties>("grassHouse05")!;
        for (int i = 0; i < 5; i++) Place(game, kind, 12 + i * 2, 14);
        game.Game.PopupManager.RequestPopup(new BuildConfirmBuyPopupRequest(kind, Currency.CashCurrency(Balance(game, "Cash") + 1), true, BuildFinishType.Normal));
        game.Host.RunFor(1);
        SceneObject prices = Scenes.FindFirst<BuildConfirmPopup>()!.View.Find("Prices")!;
        Assert.Equal((Palette.Short, Palette.PaperLight), (ColorOf("Price"), ColorOf("Hire")));
        game.Game.GameState.GiveCurrencies(new Currencies([Currency.CashCurrency(1)]), CurrenciesEarnedReason.BuildingCollect);
        IsometricIsland.Current!.BuildingsOnIsland[0].SpeedupConstruction();
        game.Host.RunFor(1);
        Assert.Equal((Palette.PaperLight, false), (ColorOf("Price"), prices.Find("Hire")!.Active));

        Color ColorOf(string plate) => prices.Find(plate + "/Amount")!.Need<Text>().Color;
    });

    [Fact]
    public void A_citizen_speaks_after_some_windows_that_were_only_looked_at() => Play(game =>
    {
        KVOBuilding home = Finished(game, "residential", 13, 14);
        int stories = 0;
        GameEvents.Subscribe<CitizenStoryEvent>(story => stories += story.Story is >= 0 and < 40 ? 1 : 100);
        LookAround(40);
        Assert.Equal(0, stories);

        UserInfo.level = 7;
        GameInfo.SetQuestNum(0, 6);
        LookAround(40);
        Assert.InRange(stories, 1, 20);

        void LookAround(int times)
        {
            for (; times > 0; times--)
            {
                game.Game.PopupManager.RequestPopup(new BuildingPopupRequest(home, BuildingPopupContent.Upgrade));
                game.Host.Step(2);
                game.Game.PopupManager.CloseAllOpenPopups(true);
                game.Host.Step(2);
            }
        }
    });

    [Fact]
    public void A_kind_tells_whether_the_island_has_it() => Play(game =>
    {
        BuildingProperties home = Kind(game, "residential"), shop = Kind(game, "commercial"), tree = Kind(game, "decoration");
        BuildingImage image = Ui.Box(Ui.Canvas(Scenes.FindFirst<HUDView>()!.Owner, "Test", CanvasOrder.Hud), "Image", Lanting.Engine.Place.Center(200, 200)).Add(new BuildingImage { ShowsStanding = true });
        Place(game, home, 13, 14);
        Const.UnLockedBuildings.AddRange([home, tree]);
        Const.LockedBuildings.Add(shop);
        Assert.Equal([(2, "已有"), (1, "未解锁"), (0, "可建")], new[] { home, shop, tree }.Select(Look));

        (int, string) Look(BuildingProperties kind)
        {
            image.Initialize(kind);
            return (image.Type, image.Owner.Find("Standing/Text")!.Need<Text>().Value);
        }
    });

    [Fact]
    public void What_a_level_unlocks_is_unlocked_while_its_news_are_shown() => Play(game =>
    {
        GameState purse = game.Game.GameState;
        BuildingProperties next = Const.LockedBuildings.First(kind => kind.IsUnlocked(purse.Level + 1));
        purse.EarnCurrencies(Currency.XPCurrency(purse.GetXpForLevel(purse.Level + 1)), CurrenciesEarnedReason.Quest, null);
        Assert.DoesNotContain(next, Const.LockedBuildings);
    });

    [Fact]
    public void Every_kind_is_introduced_in_words_that_fit_their_bubble() => Play(game =>
    {
        SceneObject row = Scenes.FindFirst<BuildingPopup1>()!.View.Find("Words/Tale/Row")!;
        Text words = row.Find("Bubble/Introduction")!.Need<Text>();
        Dictionary<string, string> introductions = [];
        foreach (BuildingProperties kind in game.Game.Properties.AllBuildingProperties)
        {
            game.Game.PopupManager.RequestPopup(new BuildingPopupRequest1(kind, BuildingPopupContent.Preview));
            introductions[kind.BaseKey] = words.Value!;
            Assert.True(words.PreferredSize.Y <= words.Rect.Size.Y, kind.BaseKey);
            EventSystem.Press(row);
            Assert.True(words.PreferredSize.Y <= words.Rect.Size.Y, kind.BaseKey);
            game.Game.PopupManager.CloseAllOpenPopups(true);
        }
        Assert.Equal(306, introductions.Count);
        Assert.Equal("供孩子们玩耍的小型沙池。", introductions["sandCastle"]);
        Assert.Equal("屋顶漏雨的地方，正好放茶壶。", introductions["grassHouse01"]);
        Assert.StartsWith("中国自古地大物博", introductions["rockApartments01"]);
    });

    static void Press(TestGame game, params string[] buttons)
    {
        foreach (string button in buttons)
        {
            game.Host.Click(button);
            game.Host.RunFor(1);
        }
    }

    static void PressCard(TestGame game, int index)
    {
        game.Host.Click(Scenes.FindAll<BuildingWarehouseItem>().OrderBy(card => card.Owner.SiblingIndex).ElementAt(index).Rect.WorldArea.Center);
        game.Host.RunFor(1);
    }
}
