namespace Lanting;

/// <summary>Who and what lives in the streets: agents, weather, talk and advice.</summary>
public sealed class StreetTests
{
    static IsometricIsland Island => IsometricIsland.Current!;

    [Fact]
    public void Roads_bring_carts_that_stay_on_them_and_leave_with_them() => InTown.Play(game =>
    {
        InTown.Road(game, 10, 14, 21, 14);
        Assert.Empty(Scenes.FindAll<RoadAgent>());
        InTown.Road(game, 10, 15, 10, 21);
        InTown.Road(game, 21, 15, 21, 20);
        List<Car> carts = Scenes.FindAll<Car>();
        Assert.Equal(4, carts.Count); // 25 tiles

        GridPoint[] before = [.. carts.Select(PlaceOf)];
        for (int i = 0; i < 600; i++)
        {
            game.Host.Step(6);
            foreach (Car cart in carts) Assert.IsType<Road>(Island.IsometricGrid.GetTileAt(new GridIndex(PlaceOf(cart))));
        }
        Assert.All(carts.Zip(before), pair => Assert.True(PlaceOf(pair.First).DistanceTo(pair.Second) > 0.01f));

        InTown.Road(game, 10, 14, 21, 21, RoadType.None);
        game.Host.RunFor(5);
        Assert.Empty(Scenes.FindAll<RoadAgent>());
    });

    /// <summary>A first street is too short for walkers, but not for customers.</summary>
    [Fact]
    public void People_come_to_a_house_as_soon_as_it_stands_on_a_street() => InTown.Play(game =>
    {
        Building shop = InTown.Finished(game, "commercial", 12, 12);
        Assert.False(AreThere());
        InTown.Road(game, 11, 13, 12, 13);
        Assert.True(AreThere());
        Assert.Empty(Scenes.FindAll<RoadAgent>());
        Assert.True(shop.Owner.Get<Doorstep>()!.SortingOrder > shop.SpriteRenderer.SortingOrder);
        InTown.Road(game, 11, 13, 12, 13, RoadType.None);
        Assert.False(AreThere());

        bool AreThere()
        {
            game.Host.RunFor(2);
            return shop.Owner.Get<Doorstep>() is { Enabled: true };
        }
    });

    [Fact]
    public void Who_fades_away_out_of_sight_is_replaced() => InTown.Play(game =>
    {
        InTown.Road(game, 10, 14, 22, 14);
        List<Car> carts = Scenes.FindAll<Car>();
        carts[0].Remove();
        game.Host.RunFor(0.5f);
        carts[0].Owner.Active = false;
        game.Host.Step(2);
        InTown.Road(game, 10, 15, 10, 15);
        Assert.Equal((2, false), (Scenes.FindAll<Car>().Count, carts[0].Exists()));
    });

    [Fact]
    public void Nobody_jumps_or_turns_round_between_tiles()
    {
        Direction[] sides = [Direction.NE, Direction.SE, Direction.SW, Direction.NW];
        foreach (RoadAgentPaths paths in new[] { RoadAgentPaths.Wide, RoadAgentPaths.Narrow })
            foreach (Direction origin in sides)
                foreach (Direction middle in sides)
                    foreach (Direction target in sides)
                    {
                        RoadAgentPath first = paths.Find(origin, middle), second = paths.Find(middle, target);
                        GridIndex next = new GridIndex(0, 0).GetNeighbour(middle);
                        Assert.True(first.Position(first.TotalDistance).DistanceTo(second.Position(0) + next) < 1e-5f, $"{origin} {middle} {target}");
                        Assert.Equal(first.Rotation(first.TotalDistance), second.Rotation(0));
                    }
    }

    [Fact]
    public void Carts_turn_on_a_bridge_without_a_jump() => InTown.Play(game =>
    {
        InTown.Road(game, 10, 14, 22, 14);
        InTown.Road(game, 16, 9, 16, 13);
        InTown.Road(game, 16, 15, 16, 19);
        InTown.Road(game, 16, 14, 16, 14, RoadType.River);
        game.Host.Step(1); // one cart may already stand where the bridge was built
        Car cart = Scenes.FindAll<Car>()[0];
        Vector2 before = cart.Position;
        for (int i = 0; i < 6000; i++)
        {
            game.Host.Step(1);
            Assert.InRange(Vector2.Distance(before, cart.Position), 0, 3);
            before = cart.Position;
        }
    });

    [Fact]
    public void A_shower_goes_on_where_it_was_left_and_an_unknown_one_is_replaced()
    {
        using TemporaryFolder folder = new();
        object shower;
        using (TestGame game = new TestGame(folder.Path).EnterTown())
        {
            shower = Weather();
            Assert.NotEqual((0, 0.0, 0.0), shower);
        }
        using (TestGame game = new TestGame(folder.Path) { TurnedBy = TimeSpan.FromMinutes(1) }.EnterTown())
        {
            game.Host.RunFor(1);
            Assert.Equal(shower, Weather());
            StorageController.GameRoot.GetStorageDict("Island01").GetStorageDict("WeatherManager").Set("CurrentState", 99);
            StorageController.Save();
            game.Host.Step(2);
        }
        using (TestGame game = new TestGame(folder.Path) { TurnedBy = TimeSpan.FromMinutes(2) }.EnterTown())
        {
            game.Host.RunFor(1);
            Assert.InRange(Weather().State, 0, 4);
            game.Host.RunFor(1200);
            Assert.Empty(game.Errors);
        }

        static (int State, double Start, double Duration) Weather()
        {
            StorageDictionary node = StorageController.GameRoot.GetStorageDict("Island01").GetStorageDict("WeatherManager");
            return (node.Get("CurrentState", 0), node.Get("StateStartTime", 0.0), node.Get("StateDuration", 0.0));
        }
    }

    [Fact]
    public void After_an_evening_comes_a_day() => InTown.Play(game =>
    {
        const int evening = 1;
        SceneObject sky = new("Sky");
        WeatherState[] states = [.. new[] { 1, 50 }.Select(weight => sky.AddChild("Weather").Add(new WeatherState(weight, 0.2f, 0.3f)))];
        StorageDictionary weather = new();
        sky.SetParent(Scenes.Active.Root);
        sky.Add(new WeatherManager(states)).Initialize(weather, game.Game.Timing, game.Game.GameRoutineRunner);
        List<(double Start, int State)> periods = [];
        for (int i = 0; i < 900; i++)
        {
            game.Host.Step();
            (double, int) now = (weather.Get("StateStartTime", 0.0), weather.Get("CurrentState", 0));
            if (periods.Count == 0 || periods[^1] != now) periods.Add(now);
        }
        Assert.InRange(periods.Count(period => period.State == evening), 10, periods.Count / 2 + 1);
        Assert.DoesNotContain(periods.Zip(periods.Skip(1)), pair => pair.First.State == evening && pair.Second.State == evening);
    });

    [Theory, InlineData(true), InlineData(false)]
    public void Lamps_burn_in_the_evening_and_under_dark_clouds_where_nobody_carries_one(bool isNight) => InTown.Play(game =>
    {
        InTown.Finished(game, "residential", 12, 12);
        SceneObject evening = new("Evening");
        LampLighter lamps = evening.Add(new LampLighter(Scenes.FindAll<IsometricGrid>()[0]) { IsNight = isNight });
        evening.SetParent(Scenes.Active.Root);

        Assert.Equal(0, Burning());
        lamps.Dusk = 1;
        Assert.Equal(1, Burning());
        Assert.Equal(isNight ? 1 : 0, TownPictures.Folk.Dusk);
        InTown.Finished(game, "residential", 16, 12);
        Assert.Equal(2, Burning());
        evening.Active = false;
        Assert.Equal(0, Burning());

        int Burning()
        {
            game.Host.RunFor(1.5f);
            return Scenes.FindAll<SpriteRenderer>().Count(renderer => renderer.Enabled && renderer.Owner.Name == "Lamps");
        }
    });

    [Fact]
    public void Houses_have_a_simpler_picture_as_long_as_they_are_seen_from_afar() => InTown.Play(game =>
    {
        SpriteRenderer house = InTown.Finished(game, "residential", 12, 12).SpriteRenderer;
        Assert.Null(Shown(IslandCameraOperator.DefaultZoomSize / 2));
        Assert.NotNull(Shown(IslandCameraOperator.FarthestZoom));
        Assert.Null(Shown(IslandCameraOperator.DefaultZoomSize / 2));

        Sprite? Shown(float zoom)
        {
            IsometricIsland.Current!.CameraOperator.Zoom = zoom;
            game.Host.RunFor(1.5f);
            return house.StandIn;
        }
    });

    [Fact]
    public void People_talk_now_and_then_and_fall_silent() => InTown.Play(game =>
    {
        InTown.Road(game, 10, 14, 22, 14);
        int heard = 0;
        for (int i = 0; i < 30; i++)
        {
            game.Host.RunFor(10);
            heard += Scenes.FindAll<TalkBuilding>().Count;
        }
        Assert.InRange(heard, 1, 20); // of seven groups only carts are there
        Island.Enabled = false;
        game.Host.RunFor(6); // whoever spoke has ended
        foreach (Car cart in Scenes.FindAll<Car>()) cart.Show_talk(1); // one of them is not below the display
        game.Host.RunFor(2);
        TalkBuilding first = Scenes.FindAll<TalkBuilding>()[0];
        Assert.NotEqual("", first.Owner.Find("Speech/Bubble/Text")!.Need<Text>().Value);

        // The cart is gone in the very frame in which somebody else begins.
        GridTileIconManager house = InTown.Place(game, InTown.Kind(game, "residential"), 13, 20).GridTileIconManager;
        house.SetIcon<TalkBuilding>(GridTileIconType.talk).Show(3, house);
        first.Owner.Destroy();
        game.Host.Step();
    });

    [Fact]
    public void A_house_speaks_once_somebody_can_live_in_it() => InTown.Play(game =>
    {
        KVOBuilding home = InTown.Place(game, InTown.Kind(game, "residential"), 13, 14);
        Assert.False(Speaks());
        home.SpeedupConstruction();
        game.Host.RunFor(0.2f);
        InTown.Tap(home);
        Assert.True(Speaks());

        bool Speaks()
        {
            for (int i = 0; i < 100; i++) Island.ShowBuildingPaoPao();
            return home.GridTileIconManager.HasIcon(GridTileIconType.talk);
        }
    });

    [Fact]
    public void Words_over_a_neighbours_ribbon_let_it_be_cut() => InTown.Play(game =>
    {
        InTown.Road(game, 10, 15, 16, 15);
        KVOBuilding home = InTown.Finished(game, "residential", 13, 14);
        for (int i = 0; i < 6; i++)
            if (i != 4) InTown.Place(game, InTown.Kind(game, "residential"), 11 + i % 3 * 2, 12 + i / 3 * 2).SpeedupConstruction();
        TalkBuilding talk = home.GridTileIconManager.SetIcon<TalkBuilding>(GridTileIconType.talk);
        talk.Show(3, home.GridTileIconManager);
        game.Host.RunFor(1);
        RectF words = talk.Owner.Find("Speech/Bubble")!.Rect.WorldArea;
        OpeningBannerGridTileIcon ribbon = Scenes.FindAll<OpeningBannerGridTileIcon>().First(sign => words.Contains(sign.Owner.Rect.WorldArea.Center));
        game.Host.Click(Camera.Main!.ToScreen(new Vector3(ribbon.Owner.Rect.WorldArea.Center, 0)));
        game.Host.RunFor(2);
        Assert.Equal((false, false), (ribbon.Exists(), game.Game.PopupManager.IsShowingPopup));
    });

    /// <summary>Nor in the next sitting.</summary>
    [Fact]
    public void No_joke_is_told_twice_before_all_were_told()
    {
        const int Jokes = 20;
        Turns turns = new();
        HashSet<int> told = [];
        for (int i = 0; i < Jokes; i++)
        {
            if (i % 7 == 6) turns = new Turns(turns.Had);
            Assert.True(told.Add(turns.Next(Jokes)));
        }
    }

    [Fact]
    public void Every_line_that_can_be_drawn_is_written()
    {
        string[] keys = [.. Files.Text("localization/English")!.Split('\n').Select(line => line.Split('=')[0])];
        foreach ((string kind, int lines) in Voices.Lines)
        {
            Assert.Contains(Voices.Key(kind, 1), keys);
            Assert.Contains(Voices.Key(kind, lines), keys);
            Assert.DoesNotContain(Voices.Key(kind, lines + 1), keys);
        }
    }

    [Fact]
    public void People_look_up_before_they_speak_of_the_weather() => InTown.Play(game =>
    {
        Assert.False(IsSaid("shop", "shop.38"));
        TownPictures.Folk.IsWet = true;
        Assert.Equal((true, false), (IsSaid("shop", "shop.38"), IsSaid("community", "community.1")));
        TownPictures.Folk.IsWet = false;

        static bool IsSaid(string kind, string line) => Enumerable.Range(0, 2 * Voices.Lines[kind]).Select(_ => Voices.Pick(kind).Translate()).Contains(Localization.Key(line).Translate());
    });

    [Fact]
    public void The_ticker_keeps_thirty_lines() => InTown.Play(game =>
    {
        BoBao ticker = Scenes.FindFirst<BoBao>()!;
        Assert.Equal(1, ticker.LineCount);
        game.Host.RunFor(60);
        Assert.Equal(2, ticker.LineCount);
        for (int i = 0; i < 35; i++) ticker.Add_BoBao();
        Assert.Equal(30, ticker.LineCount);
    });

    [Theory]
    [InlineData(95, 100, 100, 0, AdviceType.BuildDecorations)]
    [InlineData(96, 100, 100, 96, AdviceType.BuyLand)]
    [InlineData(96, 100, 100, 90, AdviceType.BuyLand)]
    [InlineData(96, 100, 100, 80, AdviceType.ContinueBuilding)]
    [InlineData(101, 100, 100, 80, AdviceType.AttractPeople)]
    [InlineData(200, 100, 60, 0, AdviceType.CreateJobs)]
    [InlineData(200, 60, 100, 0, AdviceType.BuildHouses)]
    [InlineData(10, 0, 0, 0, AdviceType.AttractPeople)]
    public void The_advisor_names_what_is_most_wanted(int happiness, int housing, int jobs, int usedPercent, AdviceType expected) => InTown.Play(game =>
    {
        Game model = game.Game;
        (model.GameState.GlobalHappiness, model.GameState.GlobalHousing, model.GameState.GlobalJobs) = (happiness, housing, jobs);
        (model.GameStats.NumberOfUnlockedElements, model.GameStats.NumberOfUsedElements) = (100, usedPercent);
        model.CityAdvisor.Show();
        game.Host.RunFor(1);
        Assert.Equal(expected, model.CityAdvisor.AdviceType);

        bool advises = expected is not (AdviceType.BuyLand or AdviceType.ContinueBuilding);
        GenericPopup popup = PopupManagerView.Instance.GetPopup<GenericPopup>()!;
        popup.OnGreenButtonClicked();
        game.Host.RunFor(1);
        Assert.Equal(advises, PopupManagerView.Instance.GetPopup<BuildingPopup1>()!.IsOpen);
    });

    [Fact]
    public void Full_tills_are_worth_a_reminder() => InTown.Play(game =>
    {
        Assert.Empty(Island.GetNotifications());
        game.Model.Game!.GameRoutineRunner.StartRoutine(Build(game.Model));
        game.Host.RunFor(20);
        PlannedNotification[] planned = Island.GetNotifications();
        Assert.True(Island.kVOCommercialBuildingsOnIsland > 4);
        Assert.Equal(1, Assert.Single(planned).Id);
        Assert.True(planned[0].Seconds >= 300);
    });

    /// <summary>Pictures are painted ahead from the save. Any other than those of the open town would be in vain.</summary>
    [Fact]
    public void A_saved_town_tells_how_its_houses_will_look() => InTown.Play(game =>
    {
        IEnumerator open = new TownPlan(game.Model).Building("grassHouse03", 12, 12, level: 5, mirrored: true).Building("grassCafe", 16, 12).Open();
        bool isOpen = false;
        game.Game.GameRoutineRunner.StartRoutine(Open());
        Assert.True(game.Host.RunUntil(() => isOpen));
        string[] foreseen = [.. TownForesight.Houses(game.Game.Properties, StorageController.GameRoot, IslandId.Island01)
            .SelectMany(house => TownPictures.Foresee(house.Key, house.Level, house.Mirrored)).Select(picture => picture.Name)];
        Assert.Equal(2, Island.BuildingsOnIsland.Count);
        Assert.All(foreseen, name => Assert.True(Pictures.Has(name)));
        Assert.All(Island.BuildingsOnIsland, building => Assert.Contains(building.SpriteRenderer.Sprite!.Name, foreseen));

        IEnumerator Open()
        {
            yield return open;
            isOpen = true;
        }
    });

    static IEnumerator Build(Model model)
    {
        TownPlan plan = new TownPlan(model).OwnEverything();
        yield return plan.Fill([.. plan.Kinds("commercial").Where(kind => kind.SurfaceType == SurfaceType.Grass)]).Open();
    }

    static GridPoint PlaceOf(RoadAgent agent) => IsometricGrid.GetGridPointForPosition(agent.Position);
}
