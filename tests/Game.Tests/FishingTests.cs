/*
 * Checks fishing on two levels: the marker and the bite as plain objects under a HeadlessHost, and
 * the whole event inside a running town. A rod makes the event active, starting the quest spends
 * it, and a clicked spot opens the popup in which the minigame runs. Begin takes the short way to
 * a started quest and Play fishes one spot to its end, so the tests can begin where they need to.
 * Shown looks the spots up anew at each call, and most checks of the event's state count them.
 */
namespace Lanting;

/// <summary>An hour of fishing, from the first rod to the reward, with the ways to leave it early.</summary>
public sealed class FishingTests
{
    static FishingMinigamePopup Popup => Scenes.FindFirst<FishingMinigamePopup>()!;

    [Fact]
    public void The_float_never_leaves_the_bar_however_long_a_frame_takes()
    {
        using HeadlessHost host = new();
        FishingMinigame game = NewGame();
        (float Seconds, float Position, bool Turns)[] steps = [(0.5f, 70, false), (0.5f, 60, true), (5, 40, true), (0.1f, 54, false), (25, 46, true)];
        // The expected places fit a marker that runs 140 a second from 0 and turns at 0 and 100.
        // After 0.5 seconds it is at 70; after another 0.5 it would be at 140 and has turned back
        // to 60. The 25 seconds cover 3500, many turns in one frame, and still end on the bar at
        // 46.
        foreach (var (seconds, position, turns) in steps)
        {
            // Uses up the catch, so that CanCatch is true after the move only if the marker has
            // turned on the way.
            game.CatchFish();
            game.MoveMarker(seconds);
            Assert.Equal((position, turns), (MathF.Round(game.MarkerPosition, 2), game.CanCatch));
        }
    }

    [Fact]
    public void The_bite_shrinks_with_each_catch_and_fits_the_bar()
    {
        using HeadlessHost host = new();
        FishingMinigameArea area = new(30, 8, 10, 0.93f);
        for (int i = 0; i < 200; i++)
        {
            area.MoveArea(0);
            // A green area of 30 that keeps 10 free at both ends can start at 60 at the latest:
            // 100 - 10 - 30. The place is drawn anew with each move, hence the 200 rounds.
            Assert.InRange(area.GreenAreaStartPercentage, 10, 60);
            Assert.Equal(area.GreenAreaStartPercentage + area.GreenAreaEndPercentage, area.YellowAreaStartPercentage + area.YellowAreaEndPercentage, 3);
        }
        float start = area.GreenAreaStartPercentage;
        // Outside green gives 0, in green 1, in the yellow middle 2. Both edges of green still
        // count: with a start of 20, 19.9 gives 0, 20 gives 1, 35 gives 2, 50 gives 1 and 50.1
        // gives 0.
        Assert.Equal([0, 1, 2, 1, 0], new[] { start - 0.1f, start, start + 15, area.GreenAreaEndPercentage, start + 30.1f }.Select(area.CatchFish));
        area.MoveArea(1);
        area.MoveArea(2);
        // Two shrinkings by 0.93: 30 × 0.8649 = 25.947 and 8 × 0.8649 = 6.919.
        Assert.Equal((25.947f, 6.919f), (MathF.Round(area.GreenAreaSizePercentage, 3), MathF.Round(area.YellowAreaSizePercentage, 3)));
        // A green area of 90 doesn't fit between two margins of 10. It keeps its size and lies in
        // the middle, from 5 to 95.
        Assert.Equal((5f, 95f), (new FishingMinigameArea(90, 20, 10, 1).GreenAreaStartPercentage, new FishingMinigameArea(90, 20, 10, 1).GreenAreaEndPercentage));
    }

    [Fact]
    public void A_rod_opens_an_hour_of_fishing_and_a_good_catch_fills_its_bar() => InTown.Play(game =>
    {
        FishingEvent fishing = game.Game.FishingEvent;
        SceneObject button = FindButton();
        Assert.Equal((false, 0, false), (fishing.IsActive, Shown().Count, button.IsActive));
        Give(game, "FishingRod", 1);
        Assert.Equal((true, 4, true), (fishing.IsActive, Shown().Count, button.IsActive));

        FishingLocation waiting = Shown()[0];
        // The spot has to be in view before its place on the screen is worked out, or the click
        // would miss it. The two steps give the view time to follow.
        IsometricIsland.Current!.CameraOperator.SetPosition(new Vector2(waiting.Transform.Position.X, waiting.Transform.Position.Y));
        game.Host.Step(2);
        game.Host.Click(Camera.Main!.ToScreen(waiting.Transform.Position));
        game.Host.RunFor(0.5f);
        SpecialQuestPopup quest = Scenes.FindFirst<SpecialQuestPopup>()!;
        // As long as the hour isn't paid for, a click on a spot leads to the quest popup and not
        // to the minigame.
        Assert.True(quest.IsOpen);
        // From the middle of the town the way leads to the water.
        IslandCameraOperator view = IsometricIsland.Current.CameraOperator;
        view.Zoom = view.MaxZoom;
        view.SetPosition(IsometricIsland.Current.IsometricGrid[20, 20].Origin);
        Assert.False(IsSpotInView());
        quest.OnStartClicked();
        game.Host.RunFor(2);
        Assert.True(IsSpotInView());
        // The start has cost the only rod, and the event goes on without one because its quest is
        // running.
        Assert.Equal((0, true, true), (InTown.Balance(game, "FishingRod"), fishing.IsActive, fishing.IsQuestStarted));

        static bool IsSpotInView() => Shown().Exists(spot => Camera.Main!.View.Contains(new Vector2(spot.Transform.Position.X, spot.Transform.Position.Y)));

        FishingLocation spot = Shown()[0];
        int score = Play(game, spot);
        Assert.True(score > 5);
        // Paid before anything is shown: nobody loses his fish by leaving now.
        Assert.Equal((score, score, 1), (InTown.Balance(game, "Fish"), (int)fishing.FishingQuest!.Quest.Progress, Deeds.Of(IslandId.Island01, Deed.Catch)));
        // Right after the catch the button doesn't close the popup yet; it does so 12 seconds
        // later.
        Popup.OnCloseClicked();
        Assert.True(Popup.IsOpen);
        game.Host.RunFor(12);
        Popup.OnCloseClicked();
        game.Host.RunFor(1);
        // Closing neither pays a second time nor gives the spot back: three of the four are left.
        Assert.Equal((score, 3, false, false), (InTown.Balance(game, "Fish"), Shown().Count, spot.IsActive, Popup.IsOpen));

        // Fish that are given count for the quest as well, and 200 more are enough to reach its
        // goal.
        Give(game, "Fish", 200);
        Assert.True(fishing.FishingQuest.CanCollect);
        // Longer than the hour, yet a reward that hasn't been collected keeps the event alive.
        // Collecting it ends the event, as there is no rod for another hour.
        game.Host.RunFor(4000);
        Assert.True(fishing.IsActive);
        fishing.FishingQuest.Quest.Collect(null);
        Assert.Equal((false, null, 0), (fishing.IsActive, fishing.FishingQuest, Shown().Count));
    });

    [Fact]
    public void Only_the_first_page_can_be_left_and_that_costs_no_spot() => InTown.Play(game =>
    {
        Begin(game, 2);
        IslandCameraOperator camera = IsometricIsland.Current!.CameraOperator;
        (Vector2, float) view = (camera.CameraPosition, camera.Zoom);
        Shown()[0].OnClicked();
        game.Host.RunFor(1);
        // The popup moves the camera to the spot, and closing it has to bring back exactly the
        // view stored before.
        Assert.NotEqual(view, (camera.CameraPosition, camera.Zoom));
        Popup.OnCloseClicked();
        game.Host.RunFor(1);
        Assert.Equal((false, 4, 0), (Popup.IsOpen, Shown().Count, InTown.Balance(game, "Fish")));
        Assert.Equal(view, (camera.CameraPosition, camera.Zoom));

        Shown()[1].OnClicked();
        game.Host.RunFor(1);
        Popup.OnStartClicked();
        game.Host.RunFor(1);
        // Once the minigame has been started, the same button that closed the first page has no
        // effect.
        Popup.OnCloseClicked();
        game.Host.RunFor(1);
        Assert.True(Popup.IsOpen);
        List<PointerHit> hits = [];
        EventSystem.Current!.HitAll(new Vector2(300, 300), hits); // where the town lies open
        // The topmost hit belongs to the popup even beside its window, so a click there doesn't
        // get through to the town.
        Assert.Same(Popup.View, hits[0].Object!.Parent);

        // Pushed aside by something greater it pays what it has.
        FishingMinigame minigame = game.Game.FishingEvent.StartMinigame();
        // Waits until a pull would score, so that there is something to be paid when the popup is
        // forced to close.
        Assert.True(game.Host.RunUntil(() => minigame.CanCatch && minigame.Area.CatchFish(minigame.MarkerPosition) > 0));
        minigame.CatchFish();
        game.Game.PopupManager.CloseAllOpenPopups(true);
        game.Host.RunFor(1);
        Assert.Equal((minigame.Score, 4), (InTown.Balance(game, "Fish"), Shown().Count));
    });

    [Fact]
    public void Spots_open_over_time_and_with_another_rod_the_next_hour_waits() => InTown.Play(game =>
    {
        FishingEvent fishing = game.Game.FishingEvent;
        Begin(game, 2);
        Assert.Equal(2700, Assert.Single(fishing.GetNotifications()).Seconds);
        // Five more spots than the four at the start, all within the same hour.
        game.Host.RunFor(1520);
        Assert.Equal(9, Shown().Count);
        game.Host.RunFor(2000);
        // After 3520 seconds the moment of the only notification, 2700 seconds after the start,
        // has passed.
        Assert.Empty(fishing.GetNotifications());
        SpecialQuest first = fishing.FishingQuest!;
        game.Host.RunFor(120);
        // After 3640 seconds in all the first hour is over. The second rod keeps the event active
        // with a new quest that waits to be started, and the spots are back to four.
        Assert.Equal((true, false, true), (fishing.IsActive, fishing.IsQuestStarted, fishing.FishingQuest is { } next && next != first));
        Assert.Equal(4, Shown().Count);

        fishing.FishingQuest!.StartQuest();
        game.Game.GameState.SpendCurrencies(new Currency("FishingRod", 1), CurrenciesSpentReason.SpecialQuest);
        // This hour runs out with no fish caught and no rod left, so quest and spots disappear
        // without anything being collected.
        game.Host.RunFor(3700);
        Assert.Equal((false, null, 0), (fishing.IsActive, fishing.FishingQuest, Shown().Count));
    });

    [Fact]
    public void The_catch_and_the_hour_outlive_a_sudden_end()
    {
        using TemporaryFolder folder = new();
        int score;
        using (TestGame game = new TestGame(folder.Path).EnterTown())
        {
            Begin(game, 1);
            score = Play(game, Shown()[0]);
            // Only two steps lie between the last fish and the end of the game, and the popup is
            // never closed. Catch, used spot and running hour must all have been stored by then.
            game.Host.Step(2);
        }
        using (TestGame game = new TestGame(folder.Path).EnterTown())
        {
            FishingEvent fishing = game.Game.FishingEvent;
            Assert.Equal((true, score, 3), (fishing.IsQuestStarted, (int)fishing.FishingQuest!.Quest.Progress, Shown().Count));
            Assert.Empty(game.Errors);
        }
    }

    [Fact]
    public void The_first_hour_leads_to_a_spot() => InTown.Play(game =>
    {
        TutorialManager guides = game.Game.TutorialManager;
        // Marks the tutorial as not completed in the stored record, so that the start of the hour
        // can bring it up.
        StorageController.GameRoot.GetStorageDict("TutorialManager").GetStorageDict("15").Set("IsCompleted", false);

        Begin(game, 1);
        Assert.IsType<FishingEventTutorial>(guides.ActiveTutorial);
        game.Host.RunFor(1);
        // Whoever comes too late isn't left before calm water.
        FishingLocation calm = ((FishingEventTutorial)guides.ActiveTutorial!).FishingLocation!;
        // Hiding the spot she points at has to end the tutorial by itself. Afterwards the spot is
        // shown again and the tutorial started by hand for the second half.
        calm.SetActive(false);
        game.Host.RunFor(0.1f);
        Assert.False(guides.ActiveTutorial is FishingEventTutorial);
        calm.SetActive(true);
        guides.TryStartTutorial(TutorialType.FishingEvent);
        game.Host.RunFor(1);
        FishingLocation spot = ((FishingEventTutorial)guides.ActiveTutorial!).FishingLocation!;
        // In a taller window, too, the words leave the water free that they speak of.
        game.Host.Resize(1024, 768);
        game.Host.RunFor(1);
        Assert.False(Scenes.FindObject("TutorialDialog")!.Find("Left/Sheet")!.Rect.WorldArea.Contains(Camera.Main!.ToScreen(spot.Water.Transform.Position)));
        game.Host.Resize(1280, 720);
        // The click does two things at once: it finishes the tutorial and opens the popup.
        spot.OnClicked();
        game.Host.RunFor(1);
        Assert.Equal((true, true), (guides.IsTutorialFinished(TutorialType.FishingEvent), Popup.IsOpen));
    });

    [Fact]
    public void A_newcomer_fishes_by_clicks_alone_whenever_he_comes()
    {
        using TemporaryFolder folder = new();
        using (TestGame game = new TestGame(folder.Path).EnterTown())
        {
            Player player = new(game);
            // One rod for the hour that passes unused and one for the hour after it.
            Give(game, "FishingRod", 2);
            player.Rest(3);
            // Turned away from the water, so that pointing at a spot proves that the view was led
            // there.
            IsometricIsland.Current!.CameraOperator.SetPosition(IsometricIsland.Current.IsometricGrid[20, 20].Origin);
            player.Press("Display/Fishing", "SpecialQuestPopup/View/Inactive/Start");
            player.Rest(2);
            AssertPointsAtWater();

            // Whatever else moves the view: she leads him there again.
            IsometricIsland.Current.CameraOperator.SetPosition(IsometricIsland.Current.IsometricGrid[20, 20].Origin);
            player.Rest(1);
            AssertPointsAtWater();

            // The hour runs out before he casts his line: the town is his again, and the next hour leads him anew.
            game.Host.RunFor(3700);
            // With the hour over nothing may be pointed at any more, or the light would lie on
            // water without a spot.
            Assert.Null(Player.PointedAt());
            player.Celebrate();
            player.Press("Display/Fishing", "SpecialQuestPopup/View/Inactive/Start");
            player.Rest(2);
            AssertPointsAtWater();
        }
        // He left before he had cast his line.
        using (TestGame game = new TestGame(folder.Path).EnterTown())
        {
            Player player = new(game);
            // Nothing is pressed here: the hour paid for in the first game is still running, and
            // the tutorial has to come back from that alone.
            player.Rest(5);
            AssertPointsAtWater();
            // Clicks exactly where the light is, so the test fails if it points beside the spot.
            game.Host.Click(Player.PointedAt()!.Value);
            player.Rest(1);
            Assert.Equal((true, true), (Popup.IsOpen, game.Game.TutorialManager.IsTutorialFinished(TutorialType.FishingEvent)));
            player.Press("FishingMinigamePopup/View/Background/Close");
            Assert.Equal((false, null), (Popup.IsOpen, Player.PointedAt()));
            Assert.Empty(game.Errors);
        }

        // The light has to lie inside the part of the screen given by the rectangle and less than
        // 80 from a spot that is shown. It is measured on the screen, because that is where the
        // player clicks.
        static void AssertPointsAtWater()
        {
            Vector2 light = Player.PointedAt()!.Value;
            Assert.True(new RectF(0, Screen.Height * 0.3f, Screen.Width, Screen.Height * 0.6f).Contains(light), $"{light}");
            Assert.Contains(Shown(), spot => Vector2.Distance(light, Camera.Main!.ToScreen(spot.Transform.Position)) < 80);
        }
    }

    /// <summary>
    /// Goes through everything below Display level by level. The list grows while it is read, which
    /// the index allows and a foreach would answer with an exception.
    /// </summary>
    static SceneObject FindButton()
    {
        List<SceneObject> waiting = [Scenes.FindObject("Display")!];
        for (int i = 0; i < waiting.Count; i++)
        {
            if (waiting[i].Get<FishingEventButton>() != null) return waiting[i];
            for (int child = 0; child < waiting[i].ChildCount; child++) waiting.Add(waiting[i].Child(child));
        }
        throw new InvalidOperationException("The display has no button for fishing.");
    }

    static List<FishingLocation> Shown() => Scenes.FindAll<FishingLocation>();

    static void Give(TestGame game, string currency, int amount) => game.Game.GameState.GiveCurrencies(new Currencies(currency, amount), CurrenciesEarnedReason.CheatMenu);

    /// <summary>An hour that is paid from so many rods.</summary>
    static void Begin(TestGame game, int rods)
    {
        // The rods come first: the quest whose cost is read next exists only while there is a rod
        // or an hour going on. With two rods one is left over for the following hour.
        Give(game, "FishingRod", rods);
        game.Game.GameState.SpendCurrencies(game.Game.FishingEvent.FishingQuest!.StartCost, CurrenciesSpentReason.SpecialQuest);
        game.Game.FishingEvent.FishingQuest.StartQuest();
    }

    /// <summary>Pulls whenever a fish bites, until the time is up. All of it with one finger on the keyboard.</summary>
    static int Play(TestGame game, FishingLocation spot)
    {
        spot.OnClicked();
        game.Host.RunFor(1);
        // Leaves the popup's first page, as a click on its start button would.
        game.Host.Press(Keys.Space);
        // Hands out the minigame that the popup is playing: the loop below reads its state while
        // the key presses go to the popup.
        FishingMinigame minigame = game.Game.FishingEvent.StartMinigame();
        Assert.True(game.Host.RunUntil(() => minigame.IsPlaying));
        while (minigame.IsPlaying)
        {
            // Area.CatchFish only rates the place. Pulling at a rating of 0 would waste the catch
            // until the marker's next turn.
            if (minigame.CanCatch && minigame.Area.CatchFish(minigame.MarkerPosition) > 0) game.Host.Press(Keys.Space);
            // One frame for each look at the marker; without it the time would never run out and
            // the loop never end.
            game.Host.Step(1);
        }
        game.Host.RunFor(0.3f); // a fish of the last moment is still being landed
        return minigame.Score;
    }

    /// <summary>
    /// Empty storage and an empty dictionary leave the minigame with the default properties, on
    /// which the expected numbers above depend.
    /// </summary>
    static FishingMinigame NewGame() => new(new RoutineRunner("Test"), new Timing(new StorageDictionary()), new Properties(new Dictionary<string, string>()).FishingEvent.MinigameProperties);
}
