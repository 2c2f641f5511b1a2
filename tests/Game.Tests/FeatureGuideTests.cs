/*
 * Plays the guides that explain a feature, from the moment they may begin to what they leave
 * behind. A test first uses Offer to mark guides as not yet completed, brings about the occasion,
 * waits in Speaking until the guide is active, and taps through its texts with Read. What a guide
 * holds on to shows in three places: the building's move flag, whether the view can be dragged,
 * and Const.yindaofinish, which is false while a guide speaks. Guides share one TutorialManager,
 * and a single one is active at a time.
 */
using static Lanting.InTown;

namespace Lanting;

/// <summary>Guides that come with something new, and what they leave behind when they end, are skipped or pushed aside.</summary>
public sealed class FeatureGuideTests
{
    /// <summary>
    /// The step of the guide to moving at which it speaks over the building's window, with the
    /// Instant button in sight.
    /// </summary>
    const int WindowText = 8;

    [Fact]
    public void Five_buildings_bring_the_guide_to_moving_and_the_view_is_free_afterwards() => Play(game =>
    {
        Offer(game, TutorialType.Move);
        KVOBuilding home = PlaceFive(game);
        // Clicks five seconds apart keep the player busy. For these 25 seconds the guide has to
        // hold back, although the five buildings already stand.
        for (int click = 0; click < 5; click++)
        {
            game.Host.Click(new Vector2(2, 2));
            game.Host.RunFor(5);
            Assert.False(game.Game.TutorialManager.ActiveTutorial is Guide);
        }
        Guide guide = Speaking(game, TutorialType.Move);

        Read(game, guide, 2);
        Assert.Same(home, guide.Building);
        // At step 2 the guide has picked the building up for moving and holds the view still.
        Assert.Equal((true, false), (home.move, CanDrag(game)));
        // Requests the window that confirms a move, as if the building had been dragged; the guide
        // must then let go of the building itself.
        game.Game.PopupManager.RequestPopup(new BuildConfirmMovePopupRequest(home, false, null));
        game.Host.RunFor(1);
        Assert.False(home.move);
        Scenes.FindFirst<BuildConfirmPopup>()!.OnFinishClicked();
        game.Host.RunFor(1);
        Read(game, guide, 4);
        Tap(home);
        game.Host.RunFor(1);
        Read(game, guide, WindowText);
        // What is only shown can't be bought: the tap means the text.
        game.Host.Click(Scenes.FindObject("BuildingPopup/View/Instant")!.Rect.WorldArea.Center);
        game.Host.RunFor(0.5f);
        // Completed, yet still at level 0: the tap on Instant was taken as reading on, not as a
        // purchase.
        Assert.Equal((true, 0), (guide.IsCompleted, home.CurrentLevel));
        Assert.NotNull(Scenes.FindFirst<BuildingPopup>());
        game.Host.RunFor(3);
        Assert.True(guide.IsCompleted);
        game.Game.PopupManager.CloseAllOpenPopups(true);
        game.Host.RunFor(1);
        // Checked after the windows are closed, since an open window could hold the view as well.
        Assert.Equal((true, true), (CanDrag(game), Const.yindaofinish));
    });

    [Fact]
    public void Lessons_leave_time_to_play_between_them() => Play(game =>
    {
        TutorialManager guides = game.Game.TutorialManager;
        Road(game, 12, 14, 24, 14);
        for (int i = 0; i < 5; i++) Finished(game, "community", 13 + 2 * i, 13);
        // This house is sped up but not yet tapped open. As long as it waits for that tap, no
        // guide may begin.
        KVOBuilding opening = Place(game, Kind(game, "residential"), 23, 13);
        opening.SpeedupConstruction();
        Offer(game, TutorialType.Move, TutorialType.SheShi);
        // As long as Speaking would wait at most, so a guide that merely starts late can't slip
        // through.
        game.Host.RunFor(40);
        Assert.False(guides.ActiveTutorial is Guide);
        Tap(opening);

        Speaking(game, TutorialType.Move).Finish();
        // After one guide ends the next keeps away for at least 170 seconds. Speaking then allows
        // up to 40 more, so it has to begin within about 210.
        game.Host.RunFor(170);
        Assert.False(guides.ActiveTutorial is Guide);
        Speaking(game, TutorialType.SheShi);
    });

    [Fact]
    public void A_guide_that_is_skipped_lets_go_of_everything() => Play(game =>
    {
        TutorialManager guides = game.Game.TutorialManager;
        Offer(game, TutorialType.Move, TutorialType.Watch);
        KVOBuilding home = PlaceFive(game);
        Guide moving = Speaking(game, TutorialType.Move);
        Read(game, moving, 2);

        // Who has begun to teach is heard to the end.
        Assert.False(guides.ForceTutorial(TutorialType.Watch));
        Assert.Equal((moving, true), (guides.ActiveTutorial, home.move));
        moving.Stop();
        Assert.True(guides.ForceTutorial(TutorialType.Watch));
        game.Host.RunFor(0.5f);
        // The stopped guide had the building in hand, and must have put it down although it didn't
        // reach its end.
        Assert.False(home.move);
        game.Host.Click("QuitTutorial");
        game.Host.RunFor(1);
        game.Host.Click("GenericPopup/View/Green");
        // The two ways out differ: quitting through the button and its question counts Watch as
        // finished, while Stop leaves the guide to moving uncompleted.
        Assert.Equal((true, false), (guides.IsTutorialFinished(TutorialType.Watch), moving.IsCompleted));

        // Begun anew it hears everything once.
        guides.ForceTutorial(TutorialType.Move);
        int steps = 0;
        // Counts the changes of state in the second run. Going to step 2 and on to step 3 makes
        // two; a higher count would mean that one occasion was heard more than once.
        moving.StateChangedEvent += () => steps++;
        moving.GoTo(2);
        game.Game.PopupManager.RequestPopup(new BuildConfirmMovePopupRequest(home, false, null));
        game.Host.RunFor(0.5f);
        game.Game.PopupManager.CloseAllOpenPopups(true);
        Assert.Equal((3, 2), (moving.State, steps));

        // Back to the step that holds the building and the view, so that quitting has something to
        // release.
        moving.GoTo(2);
        List<TutorialType> told = [];
        guides.TutorialFinishedEvent += tutorial => told.Add(tutorial.TutorialType);
        guides.QuitTutorial();
        game.Host.RunFor(0.5f);
        Assert.Equal((false, true, true), (home.move, CanDrag(game), Const.yindaofinish));
        Assert.False(guides.AllTutorialsFinished);
        // One call of QuitTutorial is reported four times, so it closes more than the running
        // guide. FishingEvent stays open all the same, and not all guides are finished.
        Assert.Equal(4, told.Count);
        Assert.False(guides.IsTutorialFinished(TutorialType.FishingEvent));
        Assert.True(guides.IsTutorialFinished(TutorialType.HaoYou));
    });

    [Fact]
    public void The_first_look_into_the_warehouse_explains_it_once() => Play(game =>
    {
        Offer(game, TutorialType.CangKu);
        Open();
        Guide guide = Speaking(game, TutorialType.CangKu);
        // Step 7 is the end of this guide: reaching it completes it and clears the way for play.
        Read(game, guide, 7);
        Assert.Equal((true, true), (guide.IsCompleted, Const.yindaofinish));
        game.Game.PopupManager.CloseAllOpenPopups(true);
        Open();
        // The window is opened a second time, and the guide must stay at its end instead of
        // starting over.
        Assert.Equal(7, guide.State);

        void Open()
        {
            game.Game.PopupManager.RequestPopup(new BuildingWarehousePopupRequest());
            game.Host.RunFor(0.6f);
        }
    });

    [Fact]
    public void The_building_in_the_warehouse_can_be_placed_while_it_is_spoken_of() => Play(game =>
    {
        Road(game, 12, 14, 20, 14);
        // Puts a house into the warehouse, so that its window has an item with a button to click.
        game.Game.BuildingWarehouseManager.SaveBuilding(Kind(game, "residential"), 0, false, true, WarehouseSource.Chest);
        Offer(game, TutorialType.CangKu);
        game.Game.PopupManager.RequestPopup(new BuildingWarehousePopupRequest());
        Guide guide = Speaking(game, TutorialType.CangKu);
        game.Host.RunFor(3);
        // The advisor's text must still be up, or the click below would not show that the button
        // works in spite of it.
        Assert.True(Scenes.FindObject("TutorialDialog")!.IsActive);
        game.Host.Click(Scenes.FindFirst<BuildingWarehouseItem>()!.Owner.Find("Button")!.Rect.WorldArea.Center);
        game.Host.RunFor(1);
        // The click starts the placing and ends the guide together, so no text is left over the
        // island.
        Assert.Equal((true, true), (IsometricIsland.Current!.Builder.IsBuilding, guide.IsCompleted));
    });

    [Fact]
    public void A_part_that_is_missing_from_its_window_is_told_and_holds_nobody_up()
    {
        using TestGame game = new TestGame().EnterTown();
        Offer(game, TutorialType.XiuLian);
        UserInfo.level = Gongnengjiesuo.CultivationLevel;
        TutorialManager guides = game.Game.TutorialManager;
        guides.ForceTutorial(TutorialType.XiuLian);
        Guide guide = (Guide)guides.ActiveTutorial!;
        game.Game.PopupManager.RequestPopup(new XiuLianPopupRequest());
        // The guide looks for this part by its name, so renaming it makes the search fail while
        // the window itself stays open.
        PopupManagerView.Instance.TopPopup!.View.Find("Practise")!.Name = "Renamed";
        guide.GoTo(4);
        game.Host.RunFor(2);
        // After two seconds the guide still waits at step 4 and has reported nothing, as the part
        // might yet appear.
        Assert.Equal((4, 0), (guide.State, game.Errors.Count));
        game.Host.RunFor(2);
        Assert.True(guide.State > 4);
        // Within four seconds it has gone on, with exactly one error that names the missing part.
        Assert.Contains("Practise", Assert.Single(game.Errors));
    }

    [Fact]
    public void A_new_feature_is_announced_when_the_screen_is_free() => Play(game =>
    {
        game.Game.PopupManager.RequestPopup(new BuildingWarehousePopupRequest());
        game.Host.RunFor(0.5f);
        game.Game.GameState.VisuallyLevelledUp(Gongnengjiesuo.CultivationLevel);
        game.Host.RunFor(0.5f);
        // The warehouse window is still open, so the announcement is kept back, not dropped: it
        // appears once the windows are closed.
        Assert.Null(Scenes.FindFirst<Gongnengjiesuo>());
        game.Game.PopupManager.CloseAllOpenPopups(true);
        game.Host.RunFor(0.5f);
        Assert.NotNull(Scenes.FindFirst<Gongnengjiesuo>());
        // Whoever wants to be shown is shown at once.
        Offer(game, TutorialType.XiuLian);
        // The button starts the guide directly, without the rest for the player's hands that
        // Speaking waits for.
        game.Host.Click("Gongnengjiesuo/View/Go");
        Assert.Equal(TutorialType.XiuLian, game.Game.TutorialManager.ActiveTutorial?.TutorialType);
    });

    [Fact]
    public void A_new_level_teaches_nothing_before_it_was_celebrated() => Play(game =>
    {
        Offer(game, TutorialType.XiuLian);
        // Sets the level without VisuallyLevelledUp, which is what tells the game that the new
        // level was shown. Forty seconds on, no guide may have begun.
        UserInfo.level = Gongnengjiesuo.CultivationLevel;
        game.Host.RunFor(40);
        Assert.Null(game.Game.TutorialManager.ActiveTutorial);
    });

    [Fact]
    public void A_new_level_interrupts_no_lesson() => Play(game =>
    {
        TutorialManager guides = game.Game.TutorialManager;
        Offer(game, TutorialType.Move, TutorialType.XiuLian);
        PlaceFive(game);
        Guide moving = Speaking(game, TutorialType.Move);
        // The island is closed in the middle of the lesson, and the new level arrives while the
        // player is away from it.
        game.Game.IslandsManager.CloseCurrentIsland();
        game.Host.RunFor(5);
        UserInfo.level = Gongnengjiesuo.CultivationLevel;
        game.Game.GameState.VisuallyLevelledUp(Gongnengjiesuo.CultivationLevel);
        game.Host.RunFor(1);
        game.Host.Press(Keys.Escape);
        game.Game.IslandsManager.OpenIsland(IslandId.Island01);
        game.Host.RunFor(5);
        // Back on the island the same guide goes on, and the one for the new feature is still to
        // come rather than counted as heard.
        Assert.Equal((moving, false), (guides.ActiveTutorial, guides.IsTutorialFinished(TutorialType.XiuLian)));
    });

    [Fact]
    public void Who_wants_no_guides_is_shown_the_window_of_a_new_feature() => Play(game =>
    {
        // No guide is offered here, so the button leads to the feature's window itself; with an
        // open guide it would start that instead.
        game.Game.GameState.VisuallyLevelledUp(Gongnengjiesuo.CultivationLevel);
        game.Host.RunFor(1);
        game.Host.Click("Gongnengjiesuo/View/Go");
        game.Host.RunFor(1);
        Assert.IsType<XiuLianPopup>(PopupManagerView.Instance.TopPopup);
    });

    /// <summary>Whoever closes the window half-way hears the rest at the next building of that sort, and meets others meanwhile.</summary>
    [Fact]
    public void A_guide_speaks_only_of_what_is_open() => Play(game =>
    {
        Offer(game, TutorialType.SheShi);
        Road(game, 12, 14, 24, 14);
        // The guide is about community buildings: the house is there as one it must keep silent
        // about, and the park is the first of the five that bring it.
        KVOBuilding home = Finished(game, "residential", 23, 13), park = Finished(game, "community", 13, 13);
        for (int i = 1; i < 5; i++) Finished(game, "community", 13 + 2 * i, 13);
        game.Host.RunFor(0.5f);
        Guide guide = Speaking(game, TutorialType.SheShi);
        Read(game, guide, 2);
        Tap(park);
        Assert.True(Speaks(park));
        Assert.False(Speaks(home));
        // Asked again after the house, to show that the silence there did not end the guide.
        Assert.True(Speaks(park));
        Read(game, guide, 7);
        Assert.True(guide.IsCompleted);

        // Closes everything, then taps the building and tells whether the guide speaks. The flag
        // must be true before the tap; a false left over from the last window would otherwise pass
        // for speech.
        bool Speaks(KVOBuilding building)
        {
            game.Game.PopupManager.CloseAllOpenPopups(true);
            game.Host.RunFor(1);
            Assert.True(Const.yindaofinish);
            Tap(building);
            game.Host.RunFor(1);
            return !Const.yindaofinish;
        }
    });

    [Fact]
    public void A_town_from_before_the_guides_counts_as_guided()
    {
        using TemporaryFolder folder = new();
        using (TestGame game = new TestGame(folder.Path).EnterTown())
        {
            game.Game.GameState.GiveCurrencies(new Currencies([new Currency("XP", 200)]), CurrenciesEarnedReason.Quest);
            game.Host.RunFor(0.5f);
            // The save must hold a town past level 1, so that it can be told from a new game at
            // the next start.
            Assert.InRange(game.Game.GameState.Level, 2, 9);
            // Takes out the whole node of the guides, which leaves a save like that of a town that
            // knew none. It has to happen before Save, for the second start reads the folder.
            StorageController.GameRoot.InternalDictionary.Remove("TutorialManager");
            StorageController.Save();
            game.Host.RunFor(0.5f);
        }
        // This time the guides are switched on, so the opening one would start if the grown town
        // were taken for a new one.
        using (TestGame game = new TestGame(folder.Path).EnterTown(guided: true))
        {
            Assert.True(game.Game.TutorialIntermediary.InitialTutorialFinished);
            Assert.False(game.Game.TutorialManager.ActiveTutorial is Guide { TutorialType: TutorialType.Start });
            Assert.Empty(game.Errors);
        }
    }

    /// <summary>A save knows the guides by these names, and nobody misses one because he was quick.</summary>
    [Fact]
    public void A_moment_that_was_missed_still_brings_its_guide() => Play(game =>
    {
        TutorialManager guides = game.Game.TutorialManager;
        StorageDictionary node = StorageController.GameRoot.GetStorageDict("TutorialManager");
        // Sets the entry in the save to false and then to true, and the manager must follow both
        // times. That ties each guide to its key: with a changed number, a finished guide would be
        // looked for in the wrong place and count as unheard.
        foreach (var (type, key) in new[]
        {
            (TutorialType.Start, "1"), (TutorialType.JianCai, "6"), (TutorialType.Move, "7"), (TutorialType.TianGongLu, "8"), (TutorialType.CurrencyConversion, "13"),
            (TutorialType.FishingEvent, "15"), (TutorialType.CangKu, "18"), (TutorialType.Watch, "21"), (TutorialType.XiuLian, "22"), (TutorialType.HaoYou, "23")
        })
        {
            node.GetStorageDict(key).Set("IsCompleted", false);
            Assert.False(guides.IsTutorialFinished(type));
            node.GetStorageDict(key).Set("IsCompleted", true);
            Assert.True(guides.IsTutorialFinished(type));
        }

        // From level 12 to 14: the new level brings a present, too.
        UserInfo.level = Gongnengjiesuo.CultivationLevel + 1;
        game.Game.GameState.VisuallyLevelledUp(UserInfo.level);
        Player player = new(game);
        player.Rest(12);
        player.Celebrate();
        // Offered after the celebration is over, so the guide can't rely on having witnessed the
        // new level.
        Offer(game, TutorialType.XiuLian);
        // At most thirty rounds, so a guide that gets stuck fails the check below instead of
        // hanging the test.
        for (int i = 0; i < 30 && !guides.IsTutorialFinished(TutorialType.XiuLian); i++) player.FollowGuide();
        Assert.True(guides.IsTutorialFinished(TutorialType.XiuLian));
    });

    [Fact]
    public void A_grown_town_of_before_is_not_taught_what_it_is_long_past() => Play(game =>
    {
        StorageDictionary node = StorageController.GameRoot.GetStorageDict("TutorialManager");
        Offer(game, TutorialType.Move, TutorialType.Watch, TutorialType.XiuLian, TutorialType.HaoYou);
        // Without this mark the save counts as one from before, and TakeOver decides which guides
        // it is past.
        node.InternalDictionary.Remove("KnowsMoments");
        Progress.Set("jznum_14", 1);
        GuideMarks.TakeOver(game.Game.TutorialManager, 14);
        // The second call comes with a higher number, but the first has already dealt with this
        // save: entry 7 must stay 0.
        GuideMarks.TakeOver(game.Game.TutorialManager, 30);
        Assert.Equal((1, 1, 1, 0), (Const.xinshouyindao[0], Const.xinshouyindao[4], Const.xinshouyindao[6], Const.xinshouyindao[7]));
    });

    /// <summary>To somebody who hasn't had them.</summary>
    static void Offer(TestGame game, params TutorialType[] guides)
    {
        // Clears the completed mark and starts nothing; the guide still waits for its occasion.
        foreach (TutorialType guide in guides) game.Game.TutorialManager.Find(guide)!.IsCompleted = false;
    }

    /// <summary>As soon as his hands have rested.</summary>
    static Guide Speaking(TestGame game, TutorialType type)
    {
        // Looks once a second for at most 40 seconds, and returns at once if the guide is already
        // active. If time runs out, the checks below fail on whatever is active instead.
        for (int second = 0; second < 40 && game.Game.TutorialManager.ActiveTutorial?.TutorialType != type; second++)
        {
            // The window for a new level would keep the guide from starting, so it is dealt with
            // on the way.
            if (PopupManagerView.Instance.TopPopup is LevelUpPopup) new Player(game).Celebrate();
            game.Host.RunFor(1);
        }
        Guide guide = Assert.IsType<Guide>(game.Game.TutorialManager.ActiveTutorial);
        Assert.Equal(type, guide.TutorialType);
        return guide;
    }

    /// <summary>
    /// Builds the houses at u 13, 15, 17, 19 and 21, two cells apart along the road at v 14, and
    /// returns the first one, which the guide to moving picks.
    /// </summary>
    static KVOBuilding PlaceFive(TestGame game)
    {
        Road(game, 12, 14, 22, 14);
        KVOBuilding home = Finished(game, "residential", 13, 13);
        for (int i = 1; i < 5; i++) Finished(game, "residential", 13 + 2 * i, 13);
        game.Host.RunFor(0.5f);
        return home;
    }

    /// <summary>Taps the advisor's texts away until the step is reached.</summary>
    static void Read(TestGame game, Guide guide, int step)
    {
        // Sixty rounds of half a second give the guide 30 seconds. A round without an open dialog
        // just waits, as some steps pass by themselves.
        for (int taps = 0; taps < 60 && guide.State < step; taps++)
        {
            if (Scenes.FindObject("TutorialDialog")!.IsActive) Scenes.FindFirst<TutorialManagerView>()!.TutorialDialog.OnContinueClicked();
            game.Host.RunFor(0.5f);
        }
        // The loop ends at or beyond the step, so this also catches a guide that has jumped over
        // it.
        Assert.Equal(step, guide.State);
        // Gives the step time to take effect, such as picking up a building, before the test looks
        // at it.
        game.Host.RunFor(0.7f);
    }

    /// <summary>
    /// Tries it out: pans from the middle of the screen and compares the camera's position. Where
    /// dragging is allowed, the view stays shifted afterwards.
    /// </summary>
    static bool CanDrag(TestGame game)
    {
        IslandCameraOperator camera = IsometricIsland.Current!.CameraOperator;
        Vector2 before = camera.CameraPosition;
        Vector2 middle = new(Screen.Width / 2f, Screen.Height / 2f);
        game.Host.Pan(middle, middle + new Vector2(60, 30), 10);
        game.Host.RunFor(0.2f);
        return camera.CameraPosition != before;
    }
}
