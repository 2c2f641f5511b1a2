/*
 * Drives the world map from the first visit to the last island: camera, island cards and their
 * drawers, unlocking, the airship and the way between map and town. Most tests start a TestGame on
 * the map or in town, press islands or buttons, and let the host run until clouds and drawers have
 * settled. The tests of conditions, surfaces and routes need only a HeadlessHost and Properties.
 * GameInfo.landUnlockNum and NewestIsland are static and stand in for long play, so they are set
 * before the step that reads them.
 */
namespace Lanting;

public sealed class WorldMapTests
{
    [Fact]
    public void A_newcomer_starts_on_the_map_and_goes_ashore_and_back()
    {
        using TestGame game = new TestGame().EnterMap();
        WorldMap map = game.Game.WorldMap;
        Assert.True(map.IsVisible);
        Assert.Null(IsometricIsland.Current);
        Assert.Equal(IslandId.Island01, map.NewlyUnlockedIslandId);
        List<bool> told = [];
        // The map is already visible here, so its first showing is not in the list; going ashore
        // and coming back give false, then true.
        map.VisibilityChangedEvent += told.Add;

        // He can't drag the map yet, and still finds back from the farthest island.
        WorldMapView view = Scenes.FindFirst<WorldMapView>()!;
        // Pressing an island moves the camera to it. The click near the upper edge of the window
        // then has to bring the view back to the start.
        EventSystem.Press(view.GetWorldMapIsland(IslandId.Island04)!.Owner);
        game.Host.RunFor(1);
        Assert.True(view.CameraOperator.CameraPosition.X > 900);
        game.Host.Click(new Vector2(640, 30));
        game.Host.RunFor(1);
        Assert.Equal(Vector2.Zero, view.CameraOperator.CameraPosition);

        new Player(game).OpenIsland(IslandId.Island01);
        // Going ashore uses up the newly unlocked mark and leaves the airship landed.
        Assert.Equal((false, IslandId.None, AirshipState.State.Landed), (map.IsVisible, map.NewlyUnlockedIslandId, map.Airship.CurrentState));
        game.Host.Click("Display/Neighbours/Map");
        // The map is visible before the clouds are gone, and the next clicks need both to be
        // settled.
        Assert.True(game.Host.RunUntil(() => map.IsVisible && !CinematicEffect.Instance.IsShowing));
        Assert.Equal([false, true], told);
        Assert.False(Scenes.FindObject("Neighbours")!.Find("Map")!.Active);

        // A double click goes ashore, though the map begins to move with the first one.
        game.Host.RunFor(2);
        // Worked out once, so both clicks hit the same point on the screen and not the same point
        // on the moving map.
        Vector2 shore = Camera.Main!.ToScreen(new Vector3(WorldMapIsland.Places[0] + new Vector2(150, -60), 0));
        game.Host.Click(shore);
        game.Host.RunFor(0.25f);
        game.Host.Click(shore);
        Assert.True(game.Host.RunUntil(() => !map.IsVisible, 5));
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(1024, 768)]
    public void The_first_glance_shows_every_island_whole(int width, int height)
    {
        using TestGame game = new TestGame(options: new HostOptions { Width = width, Height = height }).EnterMap();
        game.Host.RunFor(3);
        RectF view = Camera.Main!.View;
        // Abs tests both sides at once, with the view centred on x 0. An island at 500 or -500
        // needs a view that reaches at least to 750, which leaves 250 for its half width.
        Assert.All(WorldMapIsland.Places, place => Assert.InRange(MathF.Abs(place.X), 0, view.Max.X - 250));
    }

    /// <summary>One click from the title, also for who closed the game over the map.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_comes_back_stands_in_his_own_street(bool leftOverMap)
    {
        using TemporaryFolder folder = new();
        using (TestGame game = new TestGame(folder.Path).EnterTown())
        {
            // Island02 has to count as unlocked before it can be opened.
            GameInfo.landUnlockNum = 3;
            game.Game.IslandsManager.OpenIsland(IslandId.Island02);
            game.Host.RunFor(6);
            // Closing the island leads to the map, so this row is saved there and the other one in
            // the street. Both must come back to Island02.
            if (leftOverMap) game.Game.IslandsManager.CloseCurrentIsland();
            game.Host.RunFor(4);
            Assert.Equal(leftOverMap, game.Game.WorldMap.IsVisible);
        }
        using (TestGame game = new(folder.Path))
        {
            game.WaitFor("Welcome");
            // The pattern is also false while the button doesn't exist yet.
            Assert.True(game.Host.RunUntil(() => Scenes.FindObject("Main/Play") is { IsActive: true }));
            game.Host.Click("Main/Play");
            game.WaitForTown();
            Assert.Equal((IslandId.Island02, false), (IsometricIsland.Current!.IslandId, game.Game.WorldMap.IsVisible));
            Assert.Empty(game.Errors);
        }
    }

    [Fact]
    public void An_island_paid_for_is_still_there_after_a_restart_and_costs_nothing_more()
    {
        using TemporaryFolder folder = new();
        using (TestGame game = new TestGame(folder.Path).EnterTown())
        {
            Currency price = game.Game.Properties.Islands.First(island => island.IslandId == IslandId.Island02).GoldCost;
            // Exactly the price is added to what the purse held, so one payment must bring it back
            // to the old sum, the 25 Gold checked below.
            game.Game.GameState.GiveCurrencies(new Currencies([price]), CurrenciesEarnedReason.CheatMenu);
            game.Game.IslandsManager.CloseCurrentIsland();
            game.Host.RunFor(4);
            // The conditions have to be met first, or the card would offer no purchase.
            NewestIsland.Reach(level: 20, buildings: 40, people: 1600, employees: 1400, happiness: 5000);
            WorldMapIsland island = Scenes.FindFirst<WorldMapView>()!.GetWorldMapIsland(IslandId.Island02)!;
            EventSystem.Press(island.Owner);
            game.Host.RunFor(1);
            game.Host.Click("Unlock");
            game.Host.RunFor(1);
            IslandUnlockOverlay prices = Scenes.FindFirst<IslandUnlockOverlay>()!;
            prices.OnUnlockWithGoldClicked();
            // A second click on the same button must not pay again.
            prices.OnUnlockWithGoldClicked();
            Assert.Equal(25, InTown.Balance(game, "Gold"));
            // Paying unlocks the island, but landUnlockNum stays at 1 until the player has gone
            // ashore; the second game sees it rise to 2.
            Assert.Equal((1, true), (GameInfo.landUnlockNum, game.Game.IslandsManager.IsUnlocked(IslandId.Island02)));
            game.Host.RunFor(2);
            Assert.Empty(game.Errors);
        }
        using (TestGame game = new TestGame(folder.Path).EnterMap())
        {
            // The purchase was saved, and the map still presents the island as new because nobody
            // has landed there.
            Assert.Equal(IslandId.Island02, game.Game.WorldMap.NewlyUnlockedIslandId);
            game.Host.RunFor(2);
            game.Game.PopupManager.CloseAllOpenPopups(true); // whoever comes back is greeted
            new Player(game).OpenIsland(IslandId.Island02);
            Assert.Equal((IslandId.Island02, 2, AirshipState.State.Landed), (IsometricIsland.Current!.IslandId, GameInfo.landUnlockNum, game.Game.WorldMap.Airship.CurrentState));
            Assert.Empty(game.Errors);
        }
    }

    [Fact]
    public void An_islands_card_grows_with_what_it_tells()
    {
        using TestGame game = new TestGame().EnterMap();
        game.Host.RunFor(2);
        // With three islands unlocked the fourth is the next one, and its card has goals to tell.
        GameInfo.landUnlockNum = 3;
        EventSystem.Press(Scenes.FindFirst<WorldMapView>()!.GetWorldMapIsland(IslandId.Island04)!.Owner);
        game.Host.RunFor(1);
        SceneObject card = Scenes.FindFirst<IslandSelectedOverlay>()!.Card.Owner;
        Text words = card.Find("Text")!.Need<Text>();
        // The text must fit the height it was given, which fails if the card doesn't grow with its
        // words.
        Assert.True(card.Find("Goals")!.IsActive && words.PreferredSize.Y <= words.Rect.Size.Y);
    }

    [Fact]
    public void The_drawers_below_an_islands_card_open_close_and_make_room_for_each_other()
    {
        using TestGame game = new TestGame().EnterMap();
        game.Host.RunFor(2);
        // Meets the conditions for Island02, so that its card offers Unlock.
        NewestIsland.Reach(level: 20, buildings: 40, people: 1600, employees: 1400, happiness: 5000);
        WorldMapIsland island = Scenes.FindFirst<WorldMapView>()!.GetWorldMapIsland(IslandId.Island02)!;
        List<(Type, bool)> told = [];
        // Records the overlays as they come and go; the list is compared as a whole at the end, so
        // order and repeats count.
        island.IslandOverlayToggledEvent += (overlay, shown) => told.Add((overlay.GetType(), shown));
        Do(() => EventSystem.Press(island.Owner));
        Do(() => game.Host.Click(Camera.Main!.ToScreen(new Vector3(island.IslandButtons!.Card.WorldArea.Center, 0)))); // what one reads stays
        Do(island.OnMoveClicked);
        // A missing button counts as hidden.
        Assert.False(Scenes.FindObject("SendWithGold")?.IsActive == true); // the airship is there at once
        game.Host.Click("Unlock");
        game.Host.RunFor(1);
        // Opening the unlock drawer has closed the other one; there is one drawer at a time.
        Assert.Equal((null, 1), (Scenes.FindFirst<IslandGoToOverlay>(), Scenes.FindAll<IslandUnlockOverlay>().Count));
        // The first of these three moves replaces the unlock drawer, the second closes the drawer
        // it opened, and the third opens it again.
        Do(island.OnMoveClicked);
        Do(island.OnMoveClicked);
        Do(island.OnMoveClicked);
        // Cancel closes the drawer without an event, which is why two (goTo, true) follow each
        // other in the expected list.
        game.Host.Click("Cancel");
        game.Host.RunFor(1);
        Assert.Null(Scenes.FindFirst<IslandDrawer>());
        Do(island.OnMoveClicked);
        game.Host.Click("Send");
        game.Host.RunFor(1);
        // Sending the airship puts away the card as well as the drawer, and the card is told
        // first.
        Assert.Null(Scenes.FindFirst<Overlay>());
        Type card = typeof(IslandSelectedOverlay), goTo = typeof(IslandGoToOverlay), unlock = typeof(IslandUnlockOverlay);
        Assert.Equal([(card, true), (goTo, true), (goTo, false), (unlock, true), (unlock, false), (goTo, true), (goTo, false), (goTo, true), (goTo, true), (card, false), (goTo, false)], told);
        Assert.Empty(game.Errors);

        // Gives each action a second, so that the drawers have finished moving before the next
        // click looks for its target.
        void Do(Action action)
        {
            action();
            game.Host.RunFor(1);
        }
    }

    [Fact]
    public void Who_turns_elsewhere_behind_the_clouds_gets_there()
    {
        using TestGame game = new TestGame().EnterTown();
        IslandsManager islands = game.Game.IslandsManager;
        islands.CloseCurrentIsland();
        // Short enough to be still behind the clouds, so the new wish meets a change that is under
        // way. The last wish must win, first towards the island and then, below, towards the map.
        game.Host.RunFor(0.3f);
        islands.OpenIsland(IslandId.Island01);
        game.Host.RunFor(8);
        Assert.Equal((IslandId.Island01, false, false), (IsometricIsland.Current!.IslandId, game.Game.WorldMap.IsVisible, CinematicEffect.Instance.IsShowing));
        islands.CloseCurrentIsland();
        // Lets the map settle, so that the second half starts from rest.
        game.Host.RunFor(4);
        islands.OpenIsland(IslandId.Island01);
        game.Host.RunFor(0.3f);
        islands.CloseCurrentIsland();
        game.Host.RunFor(8);
        Assert.Equal((null, true, false), (IsometricIsland.Current, game.Game.WorldMap.IsVisible, CinematicEffect.Instance.IsShowing));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void After_the_tale_the_next_island_is_the_goal_on_the_display() => InTown.Play(game =>
    {
        SceneObject card = Scenes.FindObject("NextIsland")!;
        game.Host.RunFor(3);
        Assert.False(card.Active);
        // Moves the story on; the card keeps away until then.
        GameInfo.SetQuestNum((int)StoryQuests.Island, 159);
        IslandProperties next = game.Game.Properties.Islands[1];
        Reach(next.Conditions!.Happiness / 2, 0, people: 0.7f, levelsLess: 4); // of twenty, but they take most of the experience
        Assert.Equal((true, "街坊"), (card.Active, card.Find("Label")!.Need<Text>().Value));
        game.Host.Click("Display/Story/NextIsland");
        game.Host.RunFor(1);
        // While conditions are missing, a click on the card opens the list of them and doesn't go
        // to the map.
        Assert.True(UnlockCoditionBuilding.Instance.Owner.Active);
        UnlockCoditionBuilding.Instance.Hide();
        // All conditions are met now and no cash was added, so the card turns from them to the
        // price.
        Reach(next.Conditions!.Happiness, 0);
        Assert.Equal("元宝", card.Find("Label")!.Need<Text>().Value);
        Reach(next.Conditions!.Happiness, next.CashCost.Value);
        game.Host.RunFor(1);
        // With the price in the purse as well, the same click leads to the map.
        game.Host.Click("Display/Story/NextIsland");
        game.Host.RunFor(3);
        Assert.True(game.Game.WorldMap.IsVisible);

        // Who is on another island than the newest one is told whose joy counts.
        game.Game.IslandsManager.OpenIsland(IslandId.Island01);
        game.Host.RunFor(6);
        GameInfo.landUnlockNum = 2;
        // Everything but happiness is far above what is needed, so happiness is what the card has
        // to name, together with the island it is counted on.
        NewestIsland.Reach(60, 500, 90000, 90000, happiness: 1186);
        game.Host.RunFor(3);
        Assert.Equal("风雪镇的开心值", card.Find("Label")!.Need<Text>().Value);

        // After the last island nothing keeps a place for the card.
        GameInfo.landUnlockNum = 8;
        // All eight islands are unlocked, and there is no next one.
        game.Host.RunFor(3);
        Assert.False(Scenes.FindObject("Display/Story/TaleCard")!.Active);

        // Sets the newest island to the wanted values or a part of them. Cash is earned on top of
        // what the purse holds, and 0 adds none. The display gets three seconds to follow.
        void Reach(int happiness, decimal cash, float people = 1, int levelsLess = 0)
        {
            IslandConditions wanted = next.Conditions!;
            NewestIsland.Reach(wanted.Level - levelsLess, wanted.Buildings, (int)(wanted.People * people), wanted.Employees, happiness);
            if (cash > 0) game.Game.GameState.EarnCurrencies(Currency.CashCurrency(cash), CurrenciesEarnedReason.CheatMenu, null);
            game.Host.RunFor(3);
        }
    });

    [Fact]
    public void An_island_opens_after_the_one_before_it_and_by_what_that_has_reached()
    {
        using HeadlessHost host = new();
        Properties properties = new(new Dictionary<string, string>());
        BuildingsAssetCollection.Use(properties);
        IslandProperties fourth = properties.Islands[3];
        GameInfo.landUnlockNum = 2;
        NewestIsland.Reach(level: 50, buildings: 40, people: 5201, employees: 5200, happiness: 20000);
        // The values would do, but the third island isn't unlocked yet, so the fourth stays shut.
        Assert.False(IslandConditions.AreMet(fourth));
        GameInfo.landUnlockNum = 3;
        // One person short of 5201; the 400 employees too many don't make up for it.
        NewestIsland.Reach(level: 50, buildings: 40, people: 5200, employees: 5600, happiness: 20000);
        Assert.False(IslandConditions.AreMet(fourth));
        NewestIsland.Reach(level: 50, buildings: 40, people: 5201, employees: 5200, happiness: 20000);
        // Reached equals the conditions exactly, so the limits are inclusive: 5201 people are
        // enough.
        Assert.Equal((true, fourth.Conditions), (IslandConditions.AreMet(fourth), IslandConditions.Reached));
        Assert.True(IslandConditions.AreMet(properties.Islands[0]));
    }

    [Fact]
    public void A_way_that_takes_time_tells_what_is_left_of_it_and_can_be_changed()
    {
        using TestGame game = new TestGame().EnterMap();
        AirshipState ship = game.Game.WorldMap.Airship;
        ship.OverrideTravelDuration(60);
        // Without a journey there is nothing to shorten, and the override leaves no time behind.
        Assert.Equal(0, ship.TravelTimeLeft);
        ship.TravelDuration = 600;
        // As long as no process runs, the whole duration is what is left.
        Assert.Equal(600, ship.TravelTimeLeft);
        ship.TravelUpspeedableProcess = new UpspeedableProcess(game.Game.Timing, new Multipliers(), game.Game.GameState, 600, CurrenciesSpentReason.IslandUnlock);
        ship.OverrideTravelDuration(60);
        // The override reaches the running process too. A second of tolerance allows for time that
        // passes meanwhile.
        Assert.Equal(60, ship.TravelTimeLeft, 1.0);
    }

    [Fact]
    public void Grounds_and_routes_are_read_and_what_is_unreadable_is_left_out()
    {
        using HeadlessHost host = new();
        // Types and shares come in pairs. Sand has no share here, and the odd list is dropped as a
        // whole.
        Assert.Empty(IslandProperties.ParseSurfaceTypes(["Grass", "0.6", "Sand"]));
        // An unknown type is skipped with its share, and the rest keeps its own: Grass stays at
        // 0.6 and isn't scaled up to 1.
        Assert.Equal([new SurfaceTypeInfo(SurfaceType.Grass, 0.6f)], IslandProperties.ParseSurfaceTypes(["Grass", "0.6", "X", "0.4"]));

        Properties properties = new(new Dictionary<string, string>());
        Assert.Equal(8, properties.Islands.Count);
        IslandConnectionGraph graph = new(properties.IslandConnections);
        // Connections have a direction: the way from the first island to the second doesn't give
        // the way back.
        Assert.Equal((true, false), (graph.AreIslandsConnected(IslandId.Island01, IslandId.Island02), graph.AreIslandsConnected(IslandId.Island02, IslandId.Island01)));
        // -1 means that no direct connection exists.
        Assert.Equal((600, -1), (graph.GetTravelTimeBetweenIslands(IslandId.Island01, IslandId.Island02), graph.GetTravelTimeBetweenIslands(IslandId.Island01, IslandId.Island03)));
        Assert.Equal(2, graph.GetConnections(IslandId.Island02).Count);
        Assert.Empty(graph.GetConnections(IslandId.Island09));
    }

    [Fact]
    public void The_view_stays_over_the_sea_and_comes_back_from_too_close()
    {
        using TestGame game = new TestGame().EnterMap();
        // A newcomer can't drag the map, so he goes ashore once and comes back first.
        new Player(game).OpenIsland(IslandId.Island01);
        game.Game.IslandsManager.CloseCurrentIsland();
        game.Host.RunFor(5);
        WorldMapCameraOperator camera = Scenes.FindFirst<WorldMapView>()!.CameraOperator;
        Vector2 before = camera.CameraPosition;
        game.Host.Drag(new Vector2(900, 300), new Vector2(500, 300), 20);
        Assert.True(camera.CameraPosition.X > before.X + 300);
        camera.ScrollTo(new Vector2(9000, 9000), 0.1f);
        game.Host.RunFor(1);
        // The target lies far outside the sea; the camera stops where the right edge of the view
        // meets the edge of the sea.
        Assert.InRange(Camera.Main!.View.Max.X, WorldMapView.Sea.Max.X - 1, WorldMapView.Sea.Max.X + 1);
        // Below the nearest allowed zoom of 800. The first frame covers three quarters of the 100
        // missing, giving 775.
        camera.Zoom = 700;
        game.Host.Step();
        Assert.InRange(camera.Zoom, 770, 780); // three quarters of the way in a frame, and no leap beyond
        game.Host.RunFor(1);
        Assert.InRange(camera.Zoom, 799, 801);
        // A notch changes the zoom by a tenth: 800 becomes 880 going out, and 880 would become 792
        // coming in, which the limit holds at 800.
        foreach ((int notches, float zoom) in new[] { (-1, 880f), (1, 792f) })
        {
            game.Host.Wheel(notches, new Vector2(640, 360));
            game.Host.RunFor(0.5f);
            Assert.InRange(camera.Zoom, Math.Max(zoom, 800) - 3, Math.Max(zoom, 800) + 3);
        }
        // Far more notches than needed, to show that the way out has its limit too.
        game.Host.Wheel(-40, new Vector2(640, 360));
        game.Host.RunFor(1);
        Assert.InRange(camera.Zoom, 1900, 2000);
    }

    [Fact]
    public void The_map_shows_the_part_that_was_left()
    {
        using TestGame game = new TestGame().EnterTown();
        IslandsManager islands = game.Game.IslandsManager;
        GameInfo.landUnlockNum = 4;
        islands.OpenIsland(IslandId.Island04);
        game.Host.RunFor(6);
        islands.CloseCurrentIsland();
        game.Host.RunFor(5);
        WorldMapView view = Scenes.FindFirst<WorldMapView>()!;
        view.CameraOperator.ScrollTo(view.GetWorldMapIslandPosition(IslandId.Island04), 0.1f);
        game.Host.RunFor(1);
        Vector2 left = view.CameraOperator.CameraPosition;
        islands.OpenIsland(IslandId.Island04);
        game.Host.RunFor(6);
        islands.CloseCurrentIsland();
        game.Host.RunFor(5);
        // The bound of 900 proves that the view had really moved away, since two views at the
        // start would match as well.
        Assert.True(Vector2.Distance(left, view.CameraOperator.CameraPosition) < 5 && left.X > 900);
        Assert.Empty(game.Errors);
    }
}
