using static Lanting.InTown;

namespace Lanting;

/// <summary>Buildings played through their own island: built, lived in, collected, moved, stored and found again.</summary>
public sealed class BuildingTests
{
    [Fact]
    public void A_street_of_houses_comes_to_life_and_is_there_again()
    {
        using TemporaryFolder folder = new();
        string before;
        decimal cash;
        using (TestGame game = new TestGame(folder.Path).EnterTown())
        {
            Road(game, 10, 15, 21, 15);
            KVOCommunityBuilding school = (KVOCommunityBuilding)Place(game, Kind(game, "community"), 13, 14);
            KVOResidentialBuilding home = (KVOResidentialBuilding)Place(game, Kind(game, "residential"), 17, 14);
            KVOCommercialBuilding shop = (KVOCommercialBuilding)Place(game, Kind(game, "commercial"), 13, 17);
            Assert.Equal(BuildingState.Constructing, home.State);
            Assert.Equal(3, game.Game.CraneManager.CurrentBuildCount);

            Assert.True(game.Host.RunUntil(() => new Building[] { school, home, shop }.All(building => building.State == BuildingState.WaitingForConstructionFinish), 200));
            Assert.Equal(0, home.MaxPeople);
            foreach (Building building in new Building[] { school, home, shop }) Tap(building);
            Assert.Equal(0, game.Game.CraneManager.CurrentBuildCount);
            Assert.Equal(20 + school.Happiness, IsometricIsland.Current!.IslandState.Happiness);

            Assert.True(game.Host.RunUntil(() => home.People == home.MaxPeople && shop.Employees == shop.MaxEmployees, 300), $"{home.People} people, {shop.Employees} workers");
            cash = game.Game.GameState.Balance.GetValue("Cash");
            Assert.True(game.Host.RunUntil(() => shop.ProfitRoutineState == KVOCommercialBuilding.ProfitRoutineStateType.WaitForCollect, 300));
            Tap(shop);
            Assert.True(game.Game.GameState.Balance.GetValue("Cash") > cash);
            game.Host.Step(3);
            Assert.Equal(KVOCommercialBuilding.ProfitRoutineStateType.WaitForProfit, shop.ProfitRoutineState);

            before = State();
            cash = game.Game.GameState.Balance.GetValue("Cash");
            Assert.Empty(game.Errors);
        }
        using (TestGame game = new TestGame(folder.Path).EnterTown())
        {
            Assert.Equal(before, State());
            Assert.Equal(cash, game.Game.GameState.Balance.GetValue("Cash"));
        }
    }

    [Fact]
    public void Guests_come_to_a_shop_as_long_as_they_can_stand_before_it() => Play(game =>
    {
        Road(game, 10, 15, 21, 15);
        KVOBuilding shop = Finished(game, "commercial", 13, 14);
        game.Host.RunFor(2);
        Assert.True(shop.Owner.Get<Doorstep>()!.Enabled);
        Road(game, 13, 15, 13, 17, RoadType.River);
        game.Host.RunFor(2);
        Assert.True(shop.HasRoad);
        Assert.False(shop.Owner.Get<Doorstep>()!.Enabled);
    });

    [Fact]
    public void A_building_that_is_still_landing_is_saved_at_its_place()
    {
        using TemporaryFolder folder = new();
        using (TestGame game = new TestGame(folder.Path).EnterTown())
        {
            Builder builder = IsometricIsland.Current!.Builder;
            builder.BeginBuild(Kind(game, "residential"), false, true, true);
            builder.PreviewTile!.UpdatePosition(new GridIndex(12, 12), Vector2.Zero, false);
            builder.FinishBuild(null);
            Assert.True(builder.IsBuilding);
        }
        using (TestGame game = new TestGame(folder.Path).EnterTown())
            Assert.Equal(BuildingState.Constructing, Assert.IsType<KVOResidentialBuilding>(IsometricIsland.Current!.IsometricGrid.GetTileAt(new GridIndex(12, 12))).State);
    }

    [Fact]
    public void A_building_site_looks_the_same_after_a_restart()
    {
        using TemporaryFolder folder = new();
        List<int> before;
        using (TestGame game = new TestGame(folder.Path).EnterTown())
        {
            KVOBuilding bank = Place(game, game.Game.Properties.GetProperties<BuildingProperties>("grassBank")!, 18, 18);
            before = Orders(bank);
        }
        using (new TestGame(folder.Path).EnterTown()) Assert.Equal(before, Orders(IsometricIsland.Current!.BuildingsOnIsland.OfType<KVOBuilding>().Single()));

        static List<int> Orders(KVOBuilding site)
        {
            List<SpriteRenderer> renderers = [];
            site.Owner.GetInChildren<ConstructionYard>()!.Owner.Collect(renderers);
            return [.. renderers.Select(renderer => renderer.SortingOrder)];
        }
    }

    [Fact]
    public void A_paid_building_whose_plot_was_taken_waits_in_the_warehouse() => InTown.Play(game =>
    {
        BuildingProperties house = Kind(game, "residential"), tree = Kind(game, "decoration");
        game.Game.PopupManager.RequestPopup(new BuildConfirmBuyPopupRequest(house, house.BaseConstructionCost, true, BuildFinishType.Normal));
        game.Host.RunFor(1);
        Builder builder = IsometricIsland.Current!.Builder;
        game.Game.GameState.BalanceChangedEvent += (_, _, _) =>
            builder.BuildAt(BuildingsAssetCollection.GetAsset(tree.BaseKey)!, tree, builder.PreviewTile!.Index, false, false, true);
        game.Host.Click("Finish");
        game.Host.RunFor(1);
        BuildingWarehouseManager.StoredBuilding stored = Assert.Single(game.Game.BuildingWarehouseManager.NewBuildings);
        Assert.Equal((house.BaseKey, 0, true), (stored.Name, stored.Level, stored.IsCashBuilding));
        Assert.Equal([tree.BaseKey], IsometricIsland.Current.BuildingsOnIsland.Select(building => building.BuildingProperties.BaseKey));
        Assert.False(builder.IsBuilding);
    });

    [Fact]
    public void A_building_taken_away_during_its_upgrade_frees_its_crane() => InTown.Play(game =>
    {
        KVOBuilding home = Place(game, Kind(game, "residential"), 13, 14);
        home.SpeedupConstruction();
        game.Host.RunFor(0.2f);
        Tap(home);
        game.Game.GameState.GiveCurrencies(new Currencies([Currency.CashCurrency(100000)]), CurrenciesEarnedReason.BuildingCollect);
        home.StartUpgrade();
        Assert.Equal((true, 1), (home.IsUpgrading, game.Game.CraneManager.CurrentBuildCount));
        home.DemolishImmediately(true);
        Assert.Equal(0, game.Game.CraneManager.CurrentBuildCount);
    });

    [Fact]
    public void A_building_shows_one_effect_and_the_fetters_hear_of_every_change() => InTown.Play(game =>
    {
        int changes = 0;
        GameEvents.Subscribe<IslandRearrangedEvent>(_ => changes++);
        KVOBuilding home = Finished(game, "residential", 13, 14);
        Assert.Equal(1, Heard());
        home.UpgradeImmediately();
        Assert.Equal(1, Heard());
        Road(game, 12, 15, 16, 15);
        Assert.Equal(1, Heard());

        foreach (int effect in new[] { 9, 3, 9, 1 })
        {
            home.TeXiaoShow(effect);
            Assert.Single(Shown());
        }
        home.TeXiaoHide();
        Assert.Empty(Shown());
        home.DemolishImmediately(true);
        Assert.Equal(1, Heard());

        IEnumerable<SceneObject> Shown()
        {
            SceneObject effects = home.Owner.Find("Fetter")!;
            return Enumerable.Range(0, effects.ChildCount).Select(effects.Child).Where(effect => effect.Active);
        }

        int Heard()
        {
            game.Host.Step(2);
            int heard = changes;
            changes = 0;
            return heard;
        }
    });

    [Fact]
    public void The_view_doesnt_wander_from_building_to_building() => InTown.Play(game =>
    {
        IsometricIsland island = IsometricIsland.Current!;
        Vector2 view = Begin();
        for (int i = 0; i < 3; i++) Assert.Equal(view, Begin());

        Vector2 Begin()
        {
            island.Builder.BeginBuild(Kind(game, "residential"), true, true, true);
            game.Host.RunFor(1.5f);
            island.Builder.CancelBuild();
            game.Host.RunFor(0.5f);
            return island.CameraOperator.CameraPosition;
        }
    });

    [Fact]
    public void Houses_are_offered_beside_a_street_and_leave_the_view_where_it_is() => InTown.Play(game =>
    {
        Road(game, 10, 20, 21, 20);
        IsometricIsland island = IsometricIsland.Current!;
        island.CameraOperator.SetPosition(IsometricGrid.GetPositionForGridIndex(new GridIndex(15, 20)));
        game.Host.RunFor(1);
        Vector2 before = island.CameraOperator.CameraPosition;
        for (int i = 0; i < 4; i++) Build();
        island.Builder.BeginBuild(Kind(game, "residential"), true, true, true);
        Assert.False(island.Builder.IsAwayFromRoads);
        game.Host.Click(new Player(game).ScreenPlaceOf(new GridIndex(15, 25)));
        Assert.True(island.Builder.IsAwayFromRoads);
        island.Builder.CancelBuild();
        game.Host.RunFor(1);
        Assert.Equal(before, island.CameraOperator.CameraPosition);

        island.CameraOperator.SetPosition(IsometricGrid.GetPositionForGridIndex(new GridIndex(28, 40))); // no street in sight
        game.Host.RunFor(1);
        Build();

        void Build()
        {
            island.Builder.BeginBuild(Kind(game, "residential"), true, true, true);
            KVOBuilding home = island.Builder.FinishBuild(null)!;
            game.Host.RunFor(1);
            Assert.True(home.HasRoad);
        }
    });

    [Fact]
    public void Who_leaves_from_open_water_comes_back_to_his_street() => InTown.Play(game =>
    {
        IslandCameraOperator view = IsometricIsland.Current!.CameraOperator;
        Building home = Finished(game, "residential", 15, 20);
        foreach (float away in new[] { 0, 60, 2000 })
        {
            view.SetPosition(new Vector2(home.Transform.Position.X, home.Transform.Position.Y - away));
            game.Host.RunFor(1);
            Whereabouts.NoteView();
            Assert.Equal(away < 100, Vector2.Distance(Whereabouts.ViewOf(Whereabouts.Island)!.Value.Place, view.CameraPosition) < 2);
        }
    });

    [Fact]
    public void A_carried_house_comes_to_the_ground_that_is_tapped() => InTown.Play(game =>
    {
        Builder builder = IsometricIsland.Current!.Builder;
        builder.BeginBuild(Kind(game, "residential"), true, true, true);
        game.Host.RunFor(1.5f);
        GridIndex before = builder.PreviewTile!.Index, next = new(before.u + 3, before.v);
        game.Host.Click(new Player(game).ScreenPlaceOf(next));
        game.Host.RunFor(0.2f);
        Assert.InRange(next.u, builder.PreviewTile.Index.u - 1, builder.PreviewTile.Index.u); // on its plot
        Assert.True(builder.CanBuild());
    });

    /// <summary>Long before the ribbon is cut.</summary>
    [Fact]
    public void A_place_of_joy_counts_as_soon_as_it_is_placed_beside_a_road() => InTown.Play(game =>
    {
        KVOIslandState town = IsometricIsland.Current!.IslandState;
        KVOBuilding stage = Place(game, Kind(game, "community"), 13, 14);
        int before = town.Happiness;
        Road(game, 12, 15, 13, 15);
        Assert.NotEqual(BuildingState.Normal, stage.State);
        Assert.Equal(before + stage.BuildingProperties.HappinessPerLevel[0], town.Happiness);
        stage.SpeedupConstruction();
        game.Host.RunFor(0.2f);
        Tap(stage);
        Assert.Equal((BuildingState.Normal, before + stage.BuildingProperties.HappinessPerLevel[0]), (stage.State, town.Happiness));
    });

    [Fact]
    public void The_bar_tells_why_a_place_is_no_good() => InTown.Play(game =>
    {
        Road(game, 10, 15, 21, 15);
        Place(game, Kind(game, "residential"), 13, 14);
        KVOBuilding home = Place(game, Kind(game, "residential"), 17, 14);
        game.Game.PopupManager.RequestPopup(new BuildConfirmMovePopupRequest(home, false, null));
        game.Host.RunFor(1);
        Text hint = PopupManagerView.Instance.TopPopup!.View.Find("Hint")!.Need<Text>();
        Assert.StartsWith("点空地", hint.Value);
        IsometricIsland.Current!.Builder.PreviewTile!.UpdatePosition(new GridIndex(13, 14), Vector2.Zero, true);
        game.Host.RunFor(0.3f);
        Assert.Equal("这儿挤不下，它要 2×2 格空地。", hint.Value);
        game.Host.Click(new Player(game).ScreenPlaceOf(new GridIndex(15, 20)));
        game.Host.RunFor(0.3f);
        Assert.Equal("这儿不挨着路，没人会来。", hint.Value);
    });

    [Fact]
    public void A_move_that_is_given_up_changes_nothing() => InTown.Play(game =>
    {
        Road(game, 10, 15, 21, 15);
        Building home = Place(game, Kind(game, "residential"), 13, 14);
        string before = State();
        Builder builder = IsometricIsland.Current!.Builder;

        builder.BeginMove((KVOBuilding)home, false);
        Assert.Null(IsometricIsland.Current.IsometricGrid.GetTileAt(new GridIndex(13, 14)));
        builder.PreviewTile!.UpdatePosition(new GridIndex(19, 19), Vector2.Zero, false);
        builder.UpdateMirrored(true);
        game.Host.RunFor(0.5f);
        builder.CancelBuild();
        game.Host.RunFor(0.5f);
        Assert.Equal(before, State());

        builder.BeginMove((KVOBuilding)home, false);
        builder.PreviewTile!.UpdatePosition(new GridIndex(18, 18), Vector2.Zero, false);
        builder.FinishBuild(null);
        game.Host.RunFor(1);
        Assert.Same(home, IsometricIsland.Current.IsometricGrid.GetTileAt(new GridIndex(17, 18)));
        Assert.False(home.HasRoad);
    });

    [Fact]
    public void A_demolition_that_is_called_off_changes_nothing() => InTown.Play(game =>
    {
        Road(game, 10, 15, 21, 15);
        KVOBuilding school = Finished(game, "community", 13, 14);
        KVOIslandState island = IsometricIsland.Current!.IslandState;
        UpgradableBuilding.ToggleLevelIcons(true);
        (string before, int happiness) = (State(), island.Happiness);

        school.StartDemolishing();
        game.Game.GameState.EarnCurrencies(Currency.CashCurrency(1), CurrenciesEarnedReason.Quest, null);
        game.Host.RunFor(1);
        Assert.Equal((happiness - school.BuildingProperties.HappinessPerLevel[0], false), (island.Happiness, school.UpgradeSign.Owner.Active));
        school.CancelDemolishment();
        game.Host.RunFor(1);
        Assert.Equal((before, happiness), (State(), island.Happiness));
        Assert.True(school.UpgradeSign.Owner.Active && school.GridTileIconManager.HasIcon(GridTileIconType.Level));
    });

    [Fact]
    public void An_upgrade_that_takes_no_time_is_one_level() => InTown.Play(game =>
    {
        KVOBuilding home = Finished(game, "residential", 13, 14);
        home.UpdateJiaCheng = 0;
        home.StartUpgrade();
        game.Host.RunFor(1);
        Assert.Equal((1, false, 0), (home.CurrentLevel, home.IsUpgrading, game.Game.CraneManager.CurrentBuildCount));
    });

    [Fact]
    public void A_landmark_lifts_what_is_near_as_long_as_a_road_leads_to_it() => InTown.Play(game =>
    {
        BuildingProperties tree = Kind(game, "decoration");
        KVOLandmarkBuilding landmark = (KVOLandmarkBuilding)Finished(game, "landmark", 16, 19);
        Assert.Equal((new GridIndex(16, 19), new GridSize(3, 3), 3), (landmark.Index, landmark.Properties.Size, landmark.BoostTiles));
        Building[] trees = [Place(game, tree, 19, 14), Place(game, tree, 11, 14), Place(game, tree, 20, 18), Place(game, tree, 10, 18), Place(game, tree, 15, 13)];
        Assert.Equal([0, 0, 0, 0, 0], Boosts());

        Road(game, 14, 20, 16, 20);
        Assert.Equal([10, 10, 0, 0, 0], Boosts());

        Road(game, 14, 20, 16, 20, RoadType.None);
        Assert.Equal([0, 0, 0, 0, 0], Boosts());

        int[] Boosts() => [.. trees.Select(building => building.ClampedBoostPercentage)];
    });

    [Fact]
    public void A_landmark_that_grows_while_the_game_is_closed_lifts_every_neighbour()
    {
        using TemporaryFolder folder = new();
        using (TestGame game = new TestGame(folder.Path).EnterTown())
        {
            Road(game, 14, 20, 16, 20);
            Finished(game, "landmark", 16, 19);
            KVOLandmarkBuilding landmark = IsometricIsland.Current!.IsometricGrid.FindAll<KVOLandmarkBuilding>()[0];
            Finished(game, "community", 20, 18);
            game.Game.GameState.EarnCurrencies(Currencies.Parse("Cash,90000000,Gold,1000"), CurrenciesEarnedReason.CheatMenu, null);
            landmark.StartUpgrade();
            Assert.True(landmark.IsUpgrading);
            game.Host.RunFor(1);
        }
        using (TestGame game = new(folder.Path) { TurnedBy = TimeSpan.FromDays(3) })
        {
            game.EnterTown();
            KVOLandmarkBuilding landmark = IsometricIsland.Current!.IsometricGrid.FindAll<KVOLandmarkBuilding>()[0];
            KVOCommunityBuilding school = IsometricIsland.Current!.IsometricGrid.FindAll<KVOCommunityBuilding>()[0];
            Assert.Equal((1, landmark.GetBoostPercentageForLevel(1)), (landmark.CurrentLevel, school.ClampedBoostPercentage));

            // Out of the warehouse it is carried as large as it was.
            IsometricIsland.Current!.Builder.BeginBuild(landmark.BuildingProperties, false, false, false, level: 5);
            Assert.Equal(landmark.GetBoostTilesForLevel(5), ((KVOLandmarkBuilding)IsometricIsland.Current!.Builder.CurrentBuilding!).BoostTiles);
        }
    }

    [Fact]
    public void A_home_beside_a_landmark_is_lifted_when_it_is_finished_whenever_the_game_was_closed()
    {
        using TemporaryFolder folder = new();
        using (TestGame game = new TestGame(folder.Path).EnterTown())
        {
            Road(game, 14, 20, 16, 20);
            Finished(game, "landmark", 16, 19);
            Place(game, Kind(game, "residential"), 19, 18);
        }
        using (TestGame game = new TestGame(folder.Path) { TurnedBy = TimeSpan.FromMinutes(5) }.EnterTown())
        {
            KVOResidentialBuilding home = Assert.Single(IsometricIsland.Current!.IsometricGrid.FindAll<KVOResidentialBuilding>());
            foreach (RoadType type in new[] { RoadType.None, RoadType.Road }) Road(game, 14, 20, 16, 20, type);
            Assert.Equal((10, 0), (home.ClampedBoostPercentage, home.MaxPeople));
            Tap(home);
            Assert.Equal((int)Math.Ceiling(((ResidentialBuildingProperties)home.BuildingProperties).PeoplePerLevel[0] * 1.1), home.MaxPeople);
        }
    }

    [Theory]
    [InlineData(0, 0, 0, 3, 0, 1250, 25)]
    [InlineData(6, 0, 2, 3, 0, 1280, 25)]
    [InlineData(0, 0, -1, 3, 0, 1000, 20)]
    [InlineData(0, 0, 0, 1, 0, 1050, 21)]
    [InlineData(12, 12, 12, 3, 20, 1400, 28)]
    public void What_the_player_wears_raises_the_profit(int hat, int clothes, int accessory, int rank, int fetter, int cash, int xp)
    {
        Currencies raised = CollectBonus.Apply(new Currencies([Currency.CashCurrency(1000), Currency.XPCurrency(20)]), SurfaceType.Grass, new WornEquipment(hat, clothes, accessory), rank, fetter);
        Assert.Equal(new Currencies([Currency.CashCurrency(cash), Currency.XPCurrency(xp)]), raised);
    }

    [Fact]
    public void An_exchange_pays_one_by_one()
    {
        MultiTapProfitCollectBehaviour exchange = new(new Currencies([Currency.GoldCurrency(2), Currency.CashCurrency(1)]), CurrenciesEarnedReason.CurrencyConversion);
        List<string> paid = [];
        while (exchange.CanCollect) paid.Add(exchange.Collect().GetCurrency(0).Name);
        Assert.Equal(["Gold", "Gold", "Cash"], paid);
    }

    [Fact]
    public void Work_beyond_the_free_cranes_costs_a_piece_of_gold() => InTown.Play(game =>
    {
        CraneManager cranes = game.Game.CraneManager;
        List<Currency> asked = [];
        cranes.CheckCraneAvailable(asked.Add, null, cranes.MaxBuildCount);
        cranes.CheckCraneAvailable(asked.Add, null, cranes.MaxBuildCount + 1);
        Assert.Equal([Currency.Invalid], asked);
        game.Host.RunFor(1);
        game.Host.Click("Green");
        Assert.Equal([Currency.Invalid, Currency.GoldCurrency(1)], asked);
    });

    static string State() => string.Join('\n', IsometricIsland.Current!.BuildingsOnIsland.OfType<KVOBuilding>()
        .Select(building => $"{building.Index} {building.Owner.Name} {building.State} {building.CurrentLevel} {building.Mirrored} "
            + $"{building.HasRoad} {building.Happiness} {(building as KVOResidentialBuilding)?.MaxPeople}").Order());
}
