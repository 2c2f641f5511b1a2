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
        SceneObject slot = Scenes.FindFirst<BuildingWarehousePopup>()!.ScrollToAndGetEmptySlot()!.Owner;
        Assert.Equal(Localization.Key("slot_empty").Translate(), slot.Find("Description")!.Need<Text>().Value);

        PressCard(game, 0);
        Press(game, "Finish");
        KVOBuilding back = Assert.Single(Grid.FindAll<KVOBuilding>());
        Assert.Equal((5, BuildingState.Normal, 0), (back.CurrentLevel, back.State, warehouse.AllBuildingsCount));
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
        game.Host.RunFor(0.5f);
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
        game.Game.PopupManager.RequestPopup(new BuildingPopupRequest1(Kind(game, "commercial"), BuildingPopupContent.Preview).SetGreenButton(() => taken++));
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
    public void The_numbers_tell_what_a_landmark_adds() => Play(game =>
    {
        Road(game, 8, 15, 18, 15);
        KVOBuilding shop = Finished(game, "commercial", 14, 14);
        BuildingProperty[] asked = [BuildingProperty.Profit, BuildingProperty.Employees, BuildingProperty.BoostPercentage];
        BuildingFigures figures = new(shop.BuildingProperties, shop);
        Assert.Equal(["30", "0/10", "0%"], asked.Select(line => figures.Value(line).Translate()));
        Finished(game, "landmark", 12, 14);
        Assert.Equal(["33（含地标+3）", "0/10(+1)", "10%"], asked.Select(line => figures.Value(line).Translate()));
        Assert.Contains(BuildingProperty.BoostPercentage, figures.Lines());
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
