using static Lanting.InTown;

namespace Lanting;

/// <summary>Guides that come with something new, and what they leave behind when they end, are skipped or pushed aside.</summary>
public sealed class FeatureGuideTests
{
    const int UpgradeText = 7;

    [Fact]
    public void Five_buildings_bring_the_guide_to_moving_and_the_view_is_free_afterwards() => Play(game =>
    {
        TutorialManager guides = game.Game.TutorialManager;
        Const.xinshouyindao[0] = 0;
        KVOBuilding home = PlaceFive(game);
        Assert.Equal((TutorialType.Move, 1), (guides.ActiveTutorial?.TutorialType, Const.xinshouyindao[0]));
        MoveTutorial guide = (MoveTutorial)guides.ActiveTutorial!;

        Read(game, guide, 2);
        Assert.Same(home, guide.Building);
        Assert.Equal((true, false), (home.move, CanDrag(game)));
        game.Game.PopupManager.RequestPopup(new BuildConfirmMovePopupRequest(home, false, null));
        game.Host.RunFor(1);
        Assert.False(home.move);
        Scenes.FindFirst<BuildConfirmPopup>()!.OnFinishClicked();
        game.Host.RunFor(1);
        Read(game, guide, 4);
        Tap(home);
        game.Host.RunFor(1);
        Read(game, guide, UpgradeText);
        // What is only shown can't be bought: the tap means the text.
        game.Host.Click(Scenes.FindObject("BuildingPopup/View/Instant")!.Rect.WorldArea.Center);
        game.Host.RunFor(0.5f);
        Assert.Equal((UpgradeText + 1, 0), (guide.State, home.CurrentLevel));
        Assert.NotNull(Scenes.FindFirst<BuildingPopup>());
        Read(game, guide, MoveTutorial.Last);
        game.Host.RunFor(3);
        Assert.True(guide.IsCompleted);
        game.Game.PopupManager.CloseAllOpenPopups(true);
        game.Host.RunFor(1);
        Assert.Equal((true, true), (CanDrag(game), Const.yindaofinish));
    });

    [Fact]
    public void A_guide_that_is_skipped_or_pushed_aside_lets_go_of_everything() => Play(game =>
    {
        TutorialManager guides = game.Game.TutorialManager;
        Const.xinshouyindao[0] = Const.xinshouyindao[4] = 0;
        KVOBuilding home = PlaceFive(game);
        MoveTutorial moving = (MoveTutorial)guides.ActiveTutorial!;
        Read(game, moving, 2);

        guides.Introduce(TutorialType.Watch, 4);
        game.Host.RunFor(0.5f);
        Assert.Equal((TutorialType.Watch, false), (guides.ActiveTutorial!.TutorialType, home.move));

        // Begun anew it hears everything once.
        Const.xinshouyindao[0] = 0;
        guides.Introduce(TutorialType.Move, 0);
        int steps = 0;
        moving.StateChangedEvent += () => steps++;
        moving.GoTo(2);
        game.Game.PopupManager.RequestPopup(new BuildConfirmMovePopupRequest(home, false, null));
        game.Host.RunFor(0.5f);
        game.Game.PopupManager.CloseAllOpenPopups(true);
        Assert.Equal((3, 2), (moving.State, steps));

        moving.GoTo(2);
        List<TutorialType> told = [];
        guides.TutorialFinishedEvent += tutorial => told.Add(tutorial.TutorialType);
        guides.QuitTutorial();
        game.Host.RunFor(0.5f);
        Assert.Equal((false, true, true), (home.move, CanDrag(game), Const.yindaofinish));
        Assert.False(guides.AllTutorialsFinished);
        Assert.Equal(17, told.Count);
        Assert.False(guides.IsTutorialFinished(TutorialType.FishingEvent));
        Assert.True(guides.IsTutorialFinished(TutorialType.HaoYou));
    });

    [Fact]
    public void The_first_look_into_the_warehouse_explains_it_once() => Play(game =>
    {
        TutorialManager guides = game.Game.TutorialManager;
        Const.xinshouyindao[1] = 0;
        Open();
        Assert.Equal(TutorialType.CangKu, guides.ActiveTutorial?.TutorialType);
        CangKuTutorial guide = (CangKuTutorial)guides.ActiveTutorial!;
        Read(game, guide, 7);
        Assert.Equal((7, true, true), (guide.State, guide.IsCompleted, Const.yindaofinish));
        Assert.NotEqual(guide, guides.ActiveTutorial);
        game.Game.PopupManager.CloseAllOpenPopups(true);
        Open();
        Assert.Equal(7, guide.State);

        void Open()
        {
            game.Game.PopupManager.RequestPopup(new BuildingWarehousePopupRequest());
            game.Host.RunFor(0.6f);
        }
    });

    [Fact]
    public void A_new_feature_is_announced_when_the_screen_is_free() => Play(game =>
    {
        game.Game.PopupManager.RequestPopup(new BuildingWarehousePopupRequest());
        game.Host.RunFor(0.5f);
        game.Game.GameState.VisuallyLevelledUp(XiuLianTutorial.Level);
        game.Host.RunFor(0.5f);
        Assert.Null(Scenes.FindFirst<Gongnengjiesuo>());
        game.Game.PopupManager.CloseAllOpenPopups(true);
        game.Host.RunFor(0.5f);
        Assert.NotNull(Scenes.FindFirst<Gongnengjiesuo>());
    });

    /// <summary>Whoever closes the window half-way hears the rest at the next building of that sort, and meets others meanwhile.</summary>
    [Fact]
    public void A_guide_speaks_only_of_what_is_open() => Play(game =>
    {
        TutorialManager guides = game.Game.TutorialManager;
        Const.xinshouyindao[3] = 0;
        Road(game, 12, 14, 24, 14);
        KVOBuilding home = Finished(game, "residential", 23, 13), park = Finished(game, "community", 13, 13);
        for (int i = 1; i < 5; i++) Finished(game, "community", 13 + 2 * i, 13);
        game.Host.RunFor(0.5f);
        SheShiTutorial guide = (SheShiTutorial)guides.ActiveTutorial!;
        Read(game, guide, 2);
        Tap(park);
        Assert.True(Speaks(park));
        Assert.False(Speaks(home));
        Assert.True(Speaks(park));
        Read(game, guide, 7);
        Assert.True(guide.IsCompleted);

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
            Assert.InRange(game.Game.GameState.Level, 2, 9);
            StorageController.GameRoot.InternalDictionary.Remove("TutorialManager");
            StorageController.Save();
            game.Host.RunFor(0.5f);
        }
        using (TestGame game = new TestGame(folder.Path).EnterTown(guided: true))
        {
            Assert.True(game.Game.TutorialIntermediary.InitialTutorialFinished);
            Assert.False(game.Game.TutorialManager.ActiveTutorial is StartTutorial);
            Assert.Empty(game.Errors);
        }
    }

    static KVOBuilding PlaceFive(TestGame game)
    {
        Road(game, 12, 14, 22, 14);
        KVOBuilding home = Finished(game, "residential", 13, 13);
        for (int i = 1; i < 5; i++) Finished(game, "residential", 13 + 2 * i, 13);
        game.Host.RunFor(0.5f);
        return home;
    }

    /// <summary>Taps the advisor's texts away until the step is reached.</summary>
    static void Read(TestGame game, StepTutorial guide, int step)
    {
        for (int taps = 0; taps < 60 && guide.State < step; taps++)
        {
            if (Scenes.FindObject("TutorialDialog")!.IsActive) Scenes.FindFirst<TutorialManagerView>()!.TutorialDialog.OnContinueClicked();
            game.Host.RunFor(0.5f);
        }
        Assert.Equal(step, guide.State);
        game.Host.RunFor(0.7f);
    }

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
