using static Lanting.InTown;

namespace Lanting;

/// <summary>Building by hand, with the pointer on the ground and nothing else.</summary>
public sealed class PlacingTests
{
    static IsometricIsland Island => IsometricIsland.Current!;

    /// <summary>Each click plants one just there, and it stands at once. Neither the view nor the tick is needed.</summary>
    [Fact]
    public void Decorations_stay_in_the_hand_until_it_has_had_enough() => Play(game =>
    {
        game.Game.GameState.EarnCurrencies(Currency.CashCurrency(10_000), CurrenciesEarnedReason.Quest, null);
        BuildingProperties tree = game.Game.Properties.GetProperties<BuildingProperties>("treeGrass01")!;
        (decimal cash, int cranes) = (Balance(game, "Cash"), game.Game.CraneManager.CurrentBuildCount);
        for (int end = 0; end < 2; end++)
        {
            Carry(game, tree);
            for (int u = 10; u < 16; u += 2) Click(game, u, 12 + end * 2);
            Assert.True(Island.Builder.IsBuilding);
            if (end == 0) game.Host.Press(Keys.Escape);
            else game.Host.Pan(At(20, 12), At(20, 12), frames: 2);
            game.Host.RunFor(1);
            Assert.False(Island.Builder.IsBuilding);
        }
        KVODecoration[] trees = [.. Island.BuildingsOnIsland.OfType<KVODecoration>()];
        Assert.Equal((6, cash - trees.Length * tree.BaseConstructionCost.Value), (trees.Length, Balance(game, "Cash")));
        Assert.All(trees, planted => Assert.Equal(BuildingState.Normal, planted.State));
        Assert.Equal([.. from v in new[] { 12, 14 } from u in new[] { 10, 12, 14 } select new GridIndex(u, v)], trees.Select(planted => planted.Index));
        Assert.Equal(cranes, game.Game.CraneManager.CurrentBuildCount);
    });

    [Fact]
    public void Shift_brings_the_next_house_until_it_would_cost_jade() => Play(game =>
    {
        game.Game.GameState.EarnCurrencies(Currency.CashCurrency(100_000), CurrenciesEarnedReason.Quest, null);
        BuildingProperties house = Kind(game, "residential");
        decimal jade = Balance(game, "Gold");
        game.Host.Hold(Keys.LeftShift);
        Carry(game, house);
        int built = 0;
        while (Island.Builder.IsBuilding && built < 20)
        {
            Click(game, 11 + built % 4 * 3, 13 + built / 4 * 3);
            game.Host.Click("BuildConfirmPopup/View/Finish");
            game.Host.RunFor(0.6f);
            Assert.Equal(++built, Island.BuildingsOnIsland.Count);
        }
        Assert.InRange(built, 2, 19);
        Assert.Equal(jade, Balance(game, "Gold"));
        Assert.Equal(house.ExplainGoldPrice(1).Translate(), Scenes.FindObject("BuildConfirmPopup/Farewell")!.Need<Text>().Value);
    });

    /// <summary>
    /// They wait in the warehouse. A tree that is only covered for a moment comes back, and nobody plants one tree over another.
    /// </summary>
    [Fact]
    public void Trees_make_room_for_houses_and_canals() => Play(game =>
    {
        BuildingProperties tree = game.Game.Properties.GetProperties<BuildingProperties>("treeGrass01")!;
        for (int u = 10; u < 16; u++) Place(game, tree, u, 14);
        int happiness = Island.IslandState.Happiness;

        Island.Builder.BeginBuild(Kind(game, "residential"), false, true, true);
        Assert.Equal(6, Trees());
        Hold(11);
        Assert.True(Island.Builder is { ClearsPlants: true } && Island.Builder.CanBuild());
        Assert.Equal(4, Island.BuildingsOnIsland.Count(building => building is KVODecoration { Owner.Active: true }));
        Hold(14);
        Assert.NotNull(Island.Builder.FinishBuild(null));
        game.Host.RunFor(1);
        Assert.Equal((4, happiness - 2 * 3), (Trees(), Island.IslandState.Happiness));

        Road(game, 10, 14, 11, 14, RoadType.River);
        Island.RoadBuilder.BeginRoad(RoadType.Road);
        Island.RoadBuilder.PlaceRoad(new GridIndex(12, 14));
        Island.RoadBuilder.CancelRoads();
        Assert.Equal((2, 4, 1), (Trees(), game.Game.BuildingWarehouseManager.NewBuildingCount, game.Game.BuildingWarehouseManager.VacantUnlockedSlots));
        Assert.All(Island.BuildingsOnIsland, building => Assert.True(building.Owner.Active));

        Island.Builder.BeginBuild(tree, false, true, true);
        Hold(12);
        Assert.False(Island.Builder.CanBuild());
        Island.Builder.CancelBuild();

        // Where trees have taken all ground a house still finds its street, and nobody sells land to the player.
        for (int i = 0; i < Island.IsometricGrid.Size.u * Island.IsometricGrid.Size.v; i++)
            Island.Builder.BuildAt(BuildingsAssetCollection.GetAsset(tree.BaseKey)!, tree, new GridIndex(i % Island.IsometricGrid.Size.u, i / Island.IsometricGrid.Size.u), false, false, false);
        Island.Builder.BeginBuild(Kind(game, "residential"), false, true, true);
        Assert.True(Island.Builder is { ClearsPlants: true, IsAwayFromRoads: false, HasNoRoom: false });
        Island.Builder.CancelBuild();

        static void Hold(int u) => Island.Builder.PreviewTile!.UpdatePosition(new GridIndex(u, 14), Vector2.Zero, false);
        static int Trees() => Island.BuildingsOnIsland.Count(building => building is KVODecoration);
    });

    /// <summary>As often as one likes: no experience, no task.</summary>
    [Fact]
    public void What_made_room_is_planted_again_for_nothing() => Play(game =>
    {
        Place(game, Kind(game, "decoration"), 12, 14);
        (decimal, int, int) before = Earned();
        game.Game.PopupManager.RequestPopup(new RoadSelectionPopupRequest());
        game.Host.RunFor(1);
        game.Host.Drag(At(10, 14), At(14, 14));
        game.Host.Step(2);
        Assert.Equal(Localization.Key("building.place_plants").Translate(), Scenes.FindObject("RoadSelectionPopup/View/Hint")!.Need<Text>().Value);
        game.Host.Click("RoadSelectionPopup/View/Confirm");
        game.Host.RunFor(2);
        Assert.Empty(Island.BuildingsOnIsland);
        new Player(game).TakeFromWarehouse();
        game.Host.RunFor(1);
        Click(game, 15, 17);
        game.Host.RunFor(1);
        Assert.Equal((1, 0, false), (Island.BuildingsOnIsland.Count, game.Game.BuildingWarehouseManager.AllBuildingsCount, Island.Builder.IsBuilding));
        Assert.Equal(before, Earned());

        (decimal, int, int) Earned() => (Balance(game, "XP"), game.Game.GameStats.GlobalBuildingsBuilt, StorageController.GameRoot.GetStorageDict("GameStats").Get("NumberOfDecorationBuildingsBuilt", 0));
    });

    [Fact]
    public void The_pick_takes_trees_only_by_a_click_and_may_think_again() => Play(game =>
    {
        BuildingProperties tree = game.Game.Properties.GetProperties<BuildingProperties>("treeGrass01")!;
        for (int u = 10; u < 15; u++) Place(game, tree, u, 14);
        Place(game, tree, 17, 17);
        KVOBuilding house = Finished(game, "residential", 12, 17);
        RoadBuilder roads = Island.RoadBuilder;
        foreach (bool isMeant in new[] { false, true })
        {
            roads.BeginRoad(RoadType.None);
            game.Host.Drag(At(10, 14), At(14, 14));
            Assert.False(roads.HasChanges);
            foreach (int u in new[] { 12, 14, 14 }) game.Host.Click(At(u, 14)); // the last one may stay
            game.Host.Click(At(10, 14) + new Vector2(0, 17)); // in its blossoms, which hide other ground
            foreach (int height in new[] { 0, 17 }) game.Host.Click(At(17, 17) + new Vector2(0, height)); // there it comes back, too
            game.Host.Click(At(12, 17)); // houses don't go like that
            Assert.Equal((5, true), (Standing(), roads.HasChanges));
            if (isMeant) roads.ApplyRoads();
            else roads.CancelRoads();
            Assert.Equal(isMeant ? 5 : 7, Standing());
        }
        Assert.True(house.Exists());
        Assert.Equal((5, 2), (Island.BuildingsOnIsland.Count, game.Game.BuildingWarehouseManager.NewBuildingCount));

        static int Standing() => Island.BuildingsOnIsland.Count(building => building.Owner.Active);
    });

    [Fact]
    public void A_row_ends_with_the_last_free_crane() => Play(game =>
    {
        BuildingProperties house = game.Game.Properties.GetProperties<BuildingProperties>("grassHouse05")!;
        game.Game.PopupManager.RequestPopup(new BuildConfirmWarehousePopupRequest(house, true, 0, true, null, () => true));
        game.Host.RunFor(1);
        game.Host.Hold(Keys.LeftShift);
        for (int i = 0; i < 10 && Island.Builder.IsBuilding; i++)
        {
            Click(game, 11 + i % 4 * 3, 13 + i / 4 * 3);
            game.Host.Click("BuildConfirmPopup/View/Finish");
            game.Host.RunFor(0.6f);
        }
        Assert.Equal(game.Game.CraneManager.MaxBuildCount, Island.BuildingsOnIsland.Count);
        Assert.Equal(Localization.Key("building.row_cranes").Translate(), Scenes.FindObject("BuildConfirmPopup/Farewell")!.Need<Text>().Value);
    });

    [Fact]
    public void Shift_brings_the_next_of_the_same_houses_from_the_warehouse() => Play(game =>
    {
        BuildingWarehouseManager warehouse = game.Game.BuildingWarehouseManager;
        for (int i = 0; i < 2; i++) warehouse.SaveBuilding(Kind(game, "residential"), 0, true, true, WarehouseSource.Gift);
        game.Game.PopupManager.RequestPopup(new BuildingWarehousePopupRequest());
        game.Host.RunFor(1);
        game.Host.Hold(Keys.LeftShift);
        game.Host.Click("WarehouseItem");
        for (int placed = 1; placed <= 2; placed++)
        {
            game.Host.RunFor(1);
            Assert.True(Island.Builder.IsBuilding);
            Scenes.FindFirst<BuildConfirmPopup>()!.OnFinishClicked();
            Assert.Equal((placed, 2 - placed), (Island.BuildingsOnIsland.Count, warehouse.AllBuildingsCount));
        }
        game.Host.RunFor(1);
        Assert.False(Island.Builder.IsBuilding);
    });

    /// <summary>Not of the landmark, not of a home that it lifts. Once it stands out of reach its gift ends.</summary>
    [Fact]
    public void Who_only_thinks_of_a_move_drives_nobody_away() => Play(game =>
    {
        Road(game, 10, 15, 22, 15);
        KVOResidentialBuilding home = (KVOResidentialBuilding)Finished(game, "residential", 13, 14);
        KVOLandmarkBuilding landmark = (KVOLandmarkBuilding)Finished(game, "landmark", 16, 14);
        int room = home.MaxPeople;
        Assert.True(room > home.UnboostedMaxPeople);
        home.People = room;
        foreach (KVOBuilding lifted in new KVOBuilding[] { landmark, home })
        {
            game.Game.PopupManager.RequestPopup(new BuildConfirmMovePopupRequest(lifted, false, null));
            game.Host.RunFor(0.5f);
            Assert.True(Island.Builder.IsBuilding);
            game.Host.Press(Keys.Escape);
            game.Host.RunFor(0.5f);
            Assert.Equal((false, room, room), (Island.Builder.IsBuilding, home.People, home.MaxPeople));
        }
        game.Game.PopupManager.RequestPopup(new BuildConfirmMovePopupRequest(landmark, false, null));
        game.Host.RunFor(0.5f);
        Island.Builder.PreviewTile!.UpdatePosition(new GridIndex(22, 14), Vector2.Zero, false);
        game.Host.Click("BuildConfirmPopup/View/Finish");
        game.Host.RunFor(1);
        Assert.Equal((22, home.UnboostedMaxPeople), (landmark.Index.u, home.MaxPeople));
    });

    /// <summary>Built under a table that gave more than today's.</summary>
    [Fact]
    public void Neither_an_improvement_nor_a_move_takes_more_than_a_boost_gave() => Play(game =>
    {
        Road(game, 10, 15, 22, 15);
        KVOResidentialBuilding home = (KVOResidentialBuilding)Finished(game, "residential", 13, 14);
        KVOCommunityBuilding school = (KVOCommunityBuilding)Finished(game, "community", 13, 17);
        home.MaxPeople += 100;
        school.Happiness += 100;
        KVOLandmarkBuilding landmark = (KVOLandmarkBuilding)Finished(game, "landmark", 16, 14);
        Assert.True(home.MaxPeople > home.UnboostedMaxPeople + 100);
        game.Game.GameState.EarnCurrencies(Currencies.Parse("Cash,90000000,Gold,1000"), CurrenciesEarnedReason.CheatMenu, null);
        int room = home.MaxPeople, joy = school.Happiness;
        Assert.Equal((0, 0), (home.ExtraPeopleNextLevel, school.ExtraHappinessNextLevel)); // nor does its window promise any
        home.UpgradeImmediately();
        school.UpgradeImmediately();
        Assert.Equal((1, 1, room, joy), (home.CurrentLevel, school.CurrentLevel, home.MaxPeople, school.Happiness));
        foreach (int u in new[] { 22, 16, 22 })
        {
            game.Game.PopupManager.RequestPopup(new BuildConfirmMovePopupRequest(landmark, false, null));
            game.Host.RunFor(0.5f);
            Island.Builder.PreviewTile!.UpdatePosition(new GridIndex(u, 14), Vector2.Zero, false);
            game.Host.Click("BuildConfirmPopup/View/Finish");
            game.Host.RunFor(1);
        }
        int given = (int)MathF.Ceiling(home.UnboostedMaxPeople * landmark.BoostPercentage / 100f);
        Assert.Equal((22, room - given), (landmark.Index.u, home.MaxPeople));
    });

    [Fact]
    public void What_is_lifted_behind_the_bar_comes_out_above_it() => Play(game =>
    {
        KVOBuilding home = Place(game, Kind(game, "residential"), 13, 14);
        RectF view = Camera.Main!.View;
        Island.CameraOperator.SetPosition(new Vector2(home.Transform.Position.X, home.Transform.Position.Y + view.Height * 0.35f));
        Assert.True(IsHidden());
        game.Game.PopupManager.RequestPopup(new BuildConfirmMovePopupRequest(home, false, null));
        game.Host.RunFor(2);
        Assert.False(IsHidden());

        // Where the player wants to see something else he may.
        game.Host.Pan(new Vector2(640, 600), new Vector2(640, 250), frames: 30);
        game.Host.RunFor(2);
        Assert.True(IsHidden());

        bool IsHidden() => Camera.Main!.ToScreen(home.Transform.Position).Y < Screen.Height * 0.3f;
    });

    /// <summary>Neither on the ground nor on the house, however often. Enter is the tick, but not for jade.</summary>
    [Theory]
    [InlineData("grassHouse01", true)]
    [InlineData("famousChina", false)]
    public void No_click_in_the_town_pays_for_a_house_only_the_tick_does(string key, bool isPaidByEnter) => Play(game =>
    {
        game.Game.GameState.GiveCurrencies(Currencies.Parse("Cash,50000,Gold,200"), CurrenciesEarnedReason.CheatMenu);
        Carry(game, game.Game.Properties.GetProperties<BuildingProperties>(key)!);
        for (int i = 0; i < 6; i++)
        {
            game.Host.Click(At(14, 16));
            game.Host.RunFor(i < 3 ? 0.1f : 1);
        }
        Assert.True(Island.Builder.CanBuild());
        Assert.Empty(Island.BuildingsOnIsland);
        game.Host.Press(Keys.Enter);
        game.Host.RunFor(1);
        Assert.Equal(isPaidByEnter, Island.BuildingsOnIsland.Count == 1);
        if (isPaidByEnter) return;
        game.Host.Click("BuildConfirmPopup/View/Finish");
        game.Host.RunFor(1);
        Assert.Single(Island.BuildingsOnIsland);
    });

    /// <summary>He hasn't seen yet where the house would stand.</summary>
    [Fact]
    public void Enter_hammered_since_the_window_that_sells_it_builds_nothing() => Play(game =>
    {
        game.Game.PopupManager.RequestPopup(new BuildingPopupRequest1(Kind(game, "residential"), BuildingPopupContent.Preview));
        game.Host.RunFor(1);
        for (int i = 0; i < 12; i++)
        {
            game.Host.Press(Keys.Enter);
            game.Host.RunFor(0.2f);
        }
        Assert.Equal((true, 0), (Island.Builder.IsBuilding, Island.BuildingsOnIsland.Count));
        game.Host.RunFor(1);
        game.Host.Press(Keys.Enter);
        game.Host.RunFor(1);
        Assert.Single(Island.BuildingsOnIsland);
    });

    [Fact]
    public void Enter_plants_trees_as_quickly_as_it_is_pressed() => Play(game =>
    {
        Carry(game, game.Game.Properties.GetProperties<BuildingProperties>("treeGrass01")!);
        for (int planted = 0; planted < 4; planted++)
        {
            Assert.Equal(planted, Island.BuildingsOnIsland.Count);
            game.Host.Press(Keys.Enter);
            game.Host.RunFor(0.3f);
        }
    });

    [Fact]
    public void A_double_click_plants_one() => Play(game =>
    {
        game.Game.PopupManager.RequestPopup(new BuildConfirmWarehousePopupRequest(Kind(game, "decoration"), true, 0, false, null, () => true));
        game.Host.RunFor(1);
        for (int place = 0; place < 5; place++)
        {
            Vector2 at = At(12 + 3 * (place % 3), 12 + 4 * (place / 3)) + new Vector2(place * 3, place * 4);
            game.Host.Click(at);
            game.Host.RunFor(0.1f);
            game.Host.Click(at);
            game.Host.RunFor(1);
            Assert.Equal(place + 1, Island.BuildingsOnIsland.Count);
        }
    });

    [Fact]
    public void A_quick_hand_plants_every_tree_and_what_is_dragged_stays_where_it_is_let_go() => Play(game =>
    {
        BuildingProperties tree = game.Game.Properties.GetProperties<BuildingProperties>("treeGrass01")!;
        Carry(game, tree);
        for (int u = 10; u < 16; u++)
        {
            game.Host.Click(At(u, 12));
            game.Host.RunFor(0.1f);
        }
        Assert.Equal(6, Island.BuildingsOnIsland.Count);

        game.Host.Wheel(0, At(16, 14));
        game.Host.Drag(At(16, 14), At(12, 16));
        StaysWhereItIs();
        game.Host.Press(Keys.Escape);
        game.Host.RunFor(1);

        // Held down a tree that stands already comes along.
        game.Host.Drag([At(13, 12), At(13, 12), At(14, 18)], 30);
        StaysWhereItIs();

        void StaysWhereItIs()
        {
            GridIndex place = Island.Builder.PreviewTile!.Index;
            game.Host.Wheel(0, At(18, 18));
            game.Host.RunFor(0.3f);
            Assert.Equal(place, Island.Builder.PreviewTile!.Index);
            game.Host.Click("BuildConfirmPopup/View/Finish");
            game.Host.RunFor(1);
            Assert.True(Island.IsometricGrid.GetTileAt(place) is KVODecoration);
        }
    });

    /// <summary>The purse pays for it twice. A click puts it down; then it leaves the pointer, and the tick brings the next one.</summary>
    [Fact]
    public void A_dear_decoration_waits_for_the_tick() => Play(game =>
    {
        BuildingProperties tree = game.Game.Properties.GetProperties<BuildingProperties>("treeGrass01")!;
        game.Game.GameState.SpendCurrencies(Currency.CashCurrency(Balance(game, "Cash") - 2 * tree.BaseConstructionCost.Value), CurrenciesSpentReason.Expansion);
        Carry(game, tree);
        Assert.Equal(Localization.Key("building.plant_dear").Translate(), Scenes.FindObject("BuildConfirmPopup/View/Hint")!.Need<Text>().Value);
        for (int planted = 0; planted < 2; planted++)
        {
            GridIndex place = new(12 + 3 * planted, 14);
            Click(game, place.u, place.v);
            game.Host.Wheel(0, At(18, 18)); // the pointer moves on
            game.Host.RunFor(0.3f);
            Assert.Equal((place, planted), (Island.Builder.PreviewTile!.Index, Island.BuildingsOnIsland.Count));
            for (int press = 0; press < 2; press++)
            {
                game.Host.Press(Keys.Enter); // who presses twice pays once
                game.Host.RunFor(0.15f);
            }
            game.Host.RunFor(1);
            Assert.Equal(place, Island.BuildingsOnIsland[^1].Index);
        }
        Assert.False(Island.Builder.IsBuilding);
        Assert.Equal(Localization.Key("building.row_costs").Translate(), Scenes.FindObject("BuildConfirmPopup/Farewell")!.Need<Text>().Value);
    });

    /// <summary>The house is still in the hand, or the bar has gone under the question.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_the_question_over_the_bar_pays_for_is_got(bool isBarGone) => Play(game =>
    {
        BuildingProperties house = Kind(game, "residential");
        game.Game.GameState.SpendCurrencies(Currency.CashCurrency(Balance(game, "Cash")), CurrenciesSpentReason.Expansion);
        Carry(game, house);
        PopupRequest bar = game.Game.PopupManager.TopPopup!;
        game.Host.Click("BuildConfirmPopup/View/Finish");
        game.Host.RunFor(1);
        game.Host.Pan(At(12, 12), At(12, 12), frames: 2);
        game.Host.RunFor(1);
        Assert.True(Island.Builder.IsBuilding);
        if (isBarGone) game.Game.PopupManager.ClosePopup(bar, true);
        decimal jade = Balance(game, "Gold");
        new Player(game).PayInGold();
        game.Host.RunFor(1);
        Assert.True(Balance(game, "Gold") < jade);
        Assert.Equal(isBarGone ? (0, 1) : (1, 0), (Island.BuildingsOnIsland.Count, game.Game.BuildingWarehouseManager.NewBuildingCount));
    });

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_crane_is_hired_only_for_what_is_in_the_hand(bool isBought) => Play(game =>
    {
        BuildingProperties house = game.Game.Properties.GetProperties<BuildingProperties>("grassHouse05")!;
        game.Game.GameState.GiveCurrencies(Currencies.Parse("Cash,50000,Gold,20"), CurrenciesEarnedReason.CheatMenu);
        for (int site = 0; site < game.Game.CraneManager.MaxBuildCount; site++) Place(game, house, 10 + site * 2, 14);
        int before = Island.BuildingsOnIsland.Count;
        foreach (bool isBarGone in new[] { true, false })
        {
            decimal jade = Balance(game, "Gold");
            PopupRequest bar = isBought ? new BuildConfirmBuyPopupRequest(house, house.BaseConstructionCost, true, BuildFinishType.Normal) : new BuildConfirmWarehousePopupRequest(house, true, 0, true, null);
            game.Game.PopupManager.RequestPopup(bar);
            game.Host.RunFor(1);
            game.Host.Click("BuildConfirmPopup/View/Finish");
            game.Host.RunFor(1);
            if (isBarGone) game.Game.PopupManager.ClosePopup(bar, true);
            game.Host.Click("Green");
            game.Host.RunFor(1);
            Assert.Equal(isBarGone ? (before, jade) : (before + 1, jade - 1), (Island.BuildingsOnIsland.Count, Balance(game, "Gold")));
        }
    });

    [Fact]
    public void A_town_without_room_offers_land_and_the_house_waits_in_the_hand() => Play(game =>
    {
        game.Game.GameState.EarnCurrencies(Currency.CashCurrency(100_000), CurrenciesEarnedReason.Quest, null);
        NoRoomStage.PaveEverything();
        Carry(game, Kind(game, "residential"));
        Assert.Equal(Localization.Key("building.place_full").Translate(), Scenes.FindObject("BuildConfirmPopup/View/Hint")!.Need<Text>().Value);
        new Player(game).Press("BuildConfirmPopup/View/MoreLand", "BuyExpansionPopup/View/Buttons/BuyWithCash");
        game.Host.RunFor(3);
        Assert.True(Island.Builder.CanBuild());
        Assert.False(Scenes.FindObject("BuildConfirmPopup/View/MoreLand")!.Active);
    });

    /// <summary>He holds it half over his neighbour, as the game itself does in a full town, or farther out than land is sold.</summary>
    [Fact]
    public void The_house_comes_along_to_the_land_that_is_bought_for_it() => Play(game =>
    {
        game.Game.GameState.EarnCurrencies(Currency.CashCurrency(200_000), CurrenciesEarnedReason.Quest, null);
        IsometricGrid grid = Island.IsometricGrid;
        Place(game, Kind(game, "residential"), 23, 14);
        FindsRoom(new GridIndex(24, 14));
        FindsRoom(Enumerable.Range(0, grid.Size.u * grid.Size.v).Select(i => new GridIndex(i % grid.Size.u, i / grid.Size.u)).First(cell =>
            Island.Expansions.GetBlockForIndex(cell) is { Unlocked: false, CanUnlock: false } && new GridIndex[] { cell, new(cell.u - 1, cell.v), new(cell.u, cell.v - 1), new(cell.u - 1, cell.v - 1) }
                .All(part => grid.IsWithinBounds(part) && grid[part] is { Type: SurfaceType.Grass, Unlocked: false })));

        void FindsRoom(GridIndex held)
        {
            Carry(game, Kind(game, "residential"));
            Island.Builder.PreviewTile!.UpdatePosition(held, Vector2.Zero, false);
            game.Host.RunFor(1);
            new Player(game).Press("BuildConfirmPopup/View/MoreLand", "BuyExpansionPopup/View/Buttons/BuyWithCash");
            game.Host.RunFor(3);
            Assert.True(Island.Builder.CanBuild());
            game.Host.Press(Keys.Escape);
            game.Host.RunFor(1);
        }
    });

    [Theory]
    [InlineData("treeSnow0", true, "building.place_ground")]
    [InlineData("treeGrass01", false, "building.place_unowned")]
    public void What_does_not_fit_says_what_it_needs(string kind, bool isOwned, string reason) => Play(game =>
    {
        IsometricGrid grid = Island.IsometricGrid;
        GridIndex place = Enumerable.Range(0, grid.Size.u * grid.Size.v).Select(i => new GridIndex(i % grid.Size.u, i / grid.Size.u)).First(cell => grid[cell].Type == SurfaceType.Grass && grid[cell].Unlocked == isOwned);
        Carry(game, game.Game.Properties.GetProperties<BuildingProperties>(kind)!);
        Island.Builder.PreviewTile!.UpdatePosition(place, Vector2.Zero, false);
        game.Host.Step(3);
        string hint = Scenes.FindObject("BuildConfirmPopup/View/Hint")!.Need<Text>().Value;
        Assert.Equal(Localization.Format(Localization.Key(reason), Localization.Literal(SurfaceType.Snow.ToLocalizedString().Translate())).Translate(), hint);
    });

    [Fact]
    public void A_stroke_takes_away_what_was_just_drawn_and_leaves_what_lay_below() => Play(game =>
    {
        Road(game, 10, 12, 16, 12);
        Place(game, game.Game.Properties.GetProperties<BuildingProperties>("treeGrass01")!, 13, 16);
        Vector2 view = Island.CameraOperator.CameraPosition;
        RoadBuilder roads = Island.RoadBuilder;
        roads.BeginRoad(RoadType.Road);
        game.Host.Drag(At(13, 9), At(13, 15), frames: 20);
        Assert.True(roads.HasChanges);
        roads.BeginRoad(RoadType.None);
        game.Host.Drag(At(13, 17), At(13, 9), frames: 20); // from the ground before it, past a tree
        Assert.Equal((false, view), (roads.HasChanges, Island.CameraOperator.CameraPosition));
        game.Host.Drag(At(18, 18), At(18, 16)); // no road is near
        Assert.NotEqual(view, Island.CameraOperator.CameraPosition);
        roads.ApplyRoads();
        Assert.Equal(7, roads.GetRoadCount(_ => true));
    });

    /// <summary>The street runs along v = 15. A house takes the cells up to its index.</summary>
    [Theory]
    [InlineData(14, true, "one cell off the street")]
    [InlineData(12, true, "two cells off it")]
    [InlineData(15, true, "on the street itself")]
    [InlineData(9, false, "far from it, where the player wants no street yet")]
    public void A_house_comes_to_the_street_that_lies_near_a_click(int v, bool isBesideStreet, string where) => Play(game =>
    {
        game.Game.GameState.EarnCurrencies(Currency.CashCurrency(10_000), CurrenciesEarnedReason.Quest, null);
        Road(game, 10, 15, 22, 15);
        Carry(game, Kind(game, "residential"));
        Island.Builder.PreviewTile!.UpdatePosition(new GridIndex(20, 20), Vector2.Zero, false);
        Click(game, 13, v);
        Assert.True(Island.Builder.CanBuild(), where);
        Assert.Equal((isBesideStreet, true), (!Island.Builder.IsAwayFromRoads, Math.Abs(Island.Builder.PreviewTile.Index.v - v) <= 2));
    });

    /// <summary>Streets run below on the left and below on the right.</summary>
    [Fact]
    public void A_new_house_opens_its_door_to_the_street_until_the_player_turns_it() => Play(game =>
    {
        Road(game, 10, 17, 20, 17);
        Road(game, 21, 10, 21, 17);
        Island.Builder.BeginBuild(Kind(game, "residential"), false, true, true);
        PreviewBuilding preview = Island.Builder.PreviewTile!;
        foreach ((int u, int v, bool isTurned) in new[] { (14, 16, false), (20, 12, true), (20, 16, false), (20, 13, true) })
        {
            preview.UpdatePosition(new GridIndex(u, v), Vector2.Zero, false);
            Assert.Equal(isTurned, preview.Mirrored);
        }
        Island.Builder.UpdateMirrored(false);
        game.Host.RunFor(0.5f);
        preview.UpdatePosition(new GridIndex(20, 12), Vector2.Zero, false);
        Assert.False(preview.Mirrored);
        KVOBuilding house = Island.Builder.FinishBuild(null)!;
        game.Host.RunFor(1);

        // What stands already keeps the side that it was given.
        Island.Builder.BeginMove(house, false);
        Assert.False(Island.Builder.PreviewTile!.Mirrored);
        Island.Builder.CancelBuild();
    });

    [Fact]
    public void What_was_moved_is_saved_at_once() => Play(game =>
    {
        KVOBuilding tree = Place(game, game.Game.Properties.GetProperties<BuildingProperties>("treeGrass01")!, 17, 14);
        game.Host.RunFor(2);
        int saves = 0;
        StorageController.SerializeEvent += () => saves++;
        Island.Builder.BeginMove(tree, false);
        Island.Builder.PreviewTile!.UpdatePosition(new GridIndex(12, 14), Vector2.Zero, false);
        Island.Builder.FinishBuild(null);
        game.Host.Step(2);
        Assert.Equal(1, saves);
    });

    [Fact]
    public void What_hardly_fits_steps_aside_but_no_tree_for_another() => Play(game =>
    {
        game.Game.GameState.EarnCurrencies(Currency.CashCurrency(10_000), CurrenciesEarnedReason.Quest, null);
        Road(game, 10, 15, 22, 15);
        Carry(game, game.Game.Properties.GetProperties<BuildingProperties>("treeGrass01")!);
        foreach (int v in new[] { 15, 12, 12 }) Click(game, 13, v);
        game.Host.Press(Keys.Escape);
        game.Host.RunFor(1);
        Assert.Equal(2, Island.BuildingsOnIsland.Count);
        Assert.Equal([1, 3], Island.BuildingsOnIsland.Select(tree => Math.Abs(tree.Index.v - 15)));

        // Let go half over a house it stays there, red.
        Place(game, Kind(game, "residential"), 17, 14);
        Carry(game, Kind(game, "residential"));
        PreviewBuilding preview = Island.Builder.PreviewTile!;
        new Player(game).CarryTo(new GridIndex(18, 14));
        Assert.Equal((new GridIndex(18, 14), false), (preview.Index, Island.Builder.CanBuild()));
    });

    /// <summary>They stand between the street and the free ground, and then all over the view: only where nobody would come a house needs their place.</summary>
    [Fact]
    public void Lamps_stay_as_long_as_a_house_finds_other_ground() => Play(game =>
    {
        BuildingProperties lamp = game.Game.Properties.GetProperties<BuildingProperties>("lamppostModern")!;
        IsometricGrid grid = Island.IsometricGrid;
        Road(game, 10, 15, 22, 15);
        for (int u = 10; u <= 22; u++) Plant(new GridIndex(u, 14));
        Carry(game, Kind(game, "residential"));
        Assert.True(Island.Builder is { ClearsPlants: false, IsAwayFromRoads: false });
        foreach (int v in new[] { 13, 12 })
        {
            Click(game, 16, v);
            Assert.True(Island.Builder.CanBuild());
            Assert.Equal((false, true), (Island.Builder.ClearsPlants, Math.Abs(Island.Builder.PreviewTile!.Index.v - v) <= 2));
        }
        game.Host.Press(Keys.Escape);
        game.Host.RunFor(1);

        Vector3 corner = grid.GetWorldPositionForGridIndex(new GridIndex(10, 15));
        Island.CameraOperator.SetPosition(new Vector2(corner.X, corner.Y));
        List<GridIndex> cells = [.. Enumerable.Range(0, grid.Size.u * grid.Size.v).Select(i => new GridIndex(i % grid.Size.u, i / grid.Size.u))];
        foreach (GridIndex cell in cells.Where(IsInView)) Plant(cell);
        AssertPlace(clearsPlants: true); // without a street nobody would come
        GridIndex street = cells.Find(cell => new GridIndex[] { cell, new(cell.u + 1, cell.v), new(cell.u + 2, cell.v), new(cell.u + 1, cell.v + 1), new(cell.u + 2, cell.v + 1) }
            .All(part => grid.IsWithinBounds(part) && grid[part] is { Unlocked: true, Tile: null }));
        Road(game, street.u, street.v, street.u, street.v);
        AssertPlace(clearsPlants: false);

        Carry(game, Kind(game, "residential"));
        Island.Builder.PreviewTile!.UpdatePosition(new GridIndex(14, 12), Vector2.Zero, false);
        game.Host.RunFor(0.1f);
        Assert.Equal(Localization.Key("building.place_lonely_plants").Translate(), Scenes.FindObject("BuildConfirmPopup")!.Find("View/Hint")!.Need<Text>().Value);

        void AssertPlace(bool clearsPlants)
        {
            Island.Builder.BeginBuild(Kind(game, "residential"), false, true, true);
            Assert.Equal((true, false, clearsPlants), (Island.Builder.CanBuild(), Island.Builder.IsAwayFromRoads, Island.Builder.ClearsPlants));
            Island.Builder.CancelBuild();
        }

        void Plant(GridIndex cell) => Island.Builder.BuildAt(BuildingsAssetCollection.GetAsset(lamp.BaseKey)!, lamp, cell, false, false, false);
        static bool IsInView(GridIndex cell) => At(cell.u, cell.v) is var place && Math.Abs(place.X / Screen.Width - 0.5f) < 0.35f && place.Y > 0 && place.Y < Screen.Height;
    });

    static void Carry(TestGame game, BuildingProperties kind)
    {
        game.Game.PopupManager.RequestPopup(new BuildConfirmBuyPopupRequest(kind, kind.BaseConstructionCost, true, BuildFinishType.Normal));
        game.Host.RunFor(1);
        Assert.True(Island.Builder.IsBuilding);
    }

    static void Click(TestGame game, int u, int v)
    {
        game.Host.Click(At(u, v));
        game.Host.RunFor(0.3f);
    }

    /// <summary>One cell aside lies behind its picture.</summary>
    [Fact]
    public void A_house_that_does_not_fit_goes_where_it_is_clicked_and_enter_sets_it_down() => Play(game =>
    {
        game.Game.GameState.EarnCurrencies(Currency.CashCurrency(10_000), CurrenciesEarnedReason.Quest, null);
        InTown.Road(game, 10, 15, 20, 15);
        Carry(game, Kind(game, "residential"));
        GridIndex wrong = new(15, 15);
        Island.Builder.PreviewTile!.UpdatePosition(wrong, Vector2.Zero, false);
        Assert.False(Island.Builder.CanBuild());
        List<PointerHit> hits = [];
        EventSystem.Current!.HitAll(At(13, 13), hits);
        Assert.Equal(Island.Builder.PreviewTile.Owner, hits[0].Object);
        Click(game, 13, 13);
        Assert.NotEqual(wrong, Island.Builder.PreviewTile.Index);
        Assert.True(Island.Builder.CanBuild());
        game.Host.Press(Keys.Enter);
        game.Host.RunFor(1);
        Assert.Equal((false, 1), (Island.Builder.IsBuilding, Island.BuildingsOnIsland.Count));
    });

    /// <summary>The middle of a cell on the screen.</summary>
    static Vector2 At(int u, int v) => Camera.Main!.ToScreen(Island.IsometricGrid.GetWorldPositionForGridIndex(new GridIndex(u, v)) - new Vector3(0, IsometricGrid.ElementSize.Y / 2, 0));
}
