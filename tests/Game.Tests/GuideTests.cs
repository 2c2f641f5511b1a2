using Xunit.Abstractions;

namespace Lanting;

/// <summary>The guides as a newcomer meets them: nothing but what the hand points at is ever tapped.</summary>
public sealed class GuideTests(ITestOutputHelper output)
{
    [Fact]
    public void Who_follows_the_hand_builds_a_living_street()
    {
        using TestGame game = new();
        Player player = new(game);
        player.EnterTown(isNewcomer: true, guided: true);
        TutorialManager guides = game.Game.TutorialManager;
        List<TutorialType> seen = [];
        guides.TutorialFinishedEvent += tutorial => seen.Add(tutorial.TutorialType);
        HashSet<string> boxes = [];
        for (int step = 0; step < 200 && !guides.InitialTutorialFinished; step++) Follow();
        Assert.Equal([TutorialType.Start, TutorialType.BuildResidential, TutorialType.BuildRoad, TutorialType.BuildCommercial, TutorialType.BuildCommunity, TutorialType.JianCai], seen);

        // Nobody has talked much until the first profit, and no later guide does.
        foreach (TutorialType type in Enum.GetValues<TutorialType>())
            if (guides.Find(type) is Guide guide) Assert.InRange(guide.Steps.Count(step => step.Text is { } text && Localization.Key(text).Translate() != ""), 1, 3);
        KVOCommercialBuilding shop = IsometricIsland.Current!.BuildingsOnIsland.OfType<KVOCommercialBuilding>().Single();
        player.Tap(shop);
        for (int second = 0; second < 120 && game.Game.GameStats.TimesCollected == 0; second++)
        {
            Follow();
            if (shop is { State: BuildingState.Normal, ProfitRoutineState: KVOCommercialBuilding.ProfitRoutineStateType.WaitForCollect }) player.Tap(shop);
        }
        Assert.Equal(1, game.Game.GameStats.TimesCollected);
        output.WriteLine(string.Join('\n', boxes));
        Assert.InRange(boxes.Count, 6, 12);
        Assert.Empty(game.Errors);

        void Follow()
        {
            string state = $"{guides.ActiveTutorial?.TutorialType} {PopupManagerView.Instance.TopPopup?.GetType().Name}";
            string did = player.FollowGuide();
            if (did.StartsWith("reads") || did.StartsWith("hears")) boxes.Add(did);
            output.WriteLine($"{Time.Now:0.0} {state}: {did}");
        }
    }

    [Fact]
    public void Who_needs_no_guide_says_so_on_the_boat()
    {
        using TestGame game = new();
        Player player = new(game);
        player.EnterTown(isNewcomer: true, guided: true);
        Assert.True(game.Host.RunUntil(() => TalkView.Instance.IsTalking));
        player.Rest(1);
        player.Press("QuitTutorial");
        Assert.False(TalkView.Instance.IsTalking);
        player.Press("GenericPopup/View/Red");
        Assert.Equal((true, true), (game.Game.TutorialManager.InitialTutorialFinished, game.Game.TutorialManager.HasQuit));
        player.Rest(1);
        Assert.Equal((null, false), (Player.PointedAt(), Scenes.FindObject("QuitTutorial")?.IsActive ?? false));
        player.OpenIsland(IslandId.Island01);
        // Nothing is held for a hand that won't come.
        player.Press("Display/Shop");
        Assert.True(PopupManagerView.Instance.GetPopup<ShopPopup>()!.View.GetInChildren<DynamicScrollRect>()!.Horizontal);
        Assert.Empty(game.Errors);
    }

    /// <summary>One after the other, though he could have had it easier.</summary>
    [Fact]
    public void Who_skips_each_guide_of_the_opening_by_itself_gets_free()
    {
        using TestGame game = new();
        Player player = new(game);
        player.EnterTown(isNewcomer: true, guided: true);
        TutorialManager guides = game.Game.TutorialManager;
        for (int step = 0; step < 60 && !guides.InitialTutorialFinished; step++)
        {
            if (guides.ActiveTutorial == null || Scenes.FindObject("QuitTutorial") is not { IsActive: true }) player.FollowGuide();
            else player.Press("QuitTutorial", "GenericPopup/View/Green");
        }
        Assert.Equal((true, false), (guides.InitialTutorialFinished, guides.HasQuit));
        player.Rest(2);
        Assert.Null(Player.PointedAt());
        player.Press("Display/Shop");
        Assert.True(PopupManagerView.Instance.GetPopup<ShopPopup>()!.View.GetInChildren<DynamicScrollRect>()!.Horizontal);
        Assert.Empty(game.Errors);
    }

    /// <summary>He has built all that was asked of him, and wants no words about the ribbon.</summary>
    [Fact]
    public void Who_skips_the_last_guide_of_the_opening_finds_the_whole_shelf()
    {
        using TestGame game = new();
        Player player = new(game);
        player.EnterTown(isNewcomer: true, guided: true);
        TutorialManager guides = game.Game.TutorialManager;
        bool IsLast() => guides.ActiveTutorial?.TutorialType == TutorialManager.FinalInitialTutorial && Scenes.FindObject("QuitTutorial") is { IsActive: true };
        for (int step = 0; step < 200 && !IsLast(); step++) player.FollowGuide();
        player.Press("QuitTutorial", "GenericPopup/View/Green");
        Assert.True(guides.InitialTutorialFinished);
        player.Press("Display/Shop");
        Assert.Equal((1, true), (UserInfo.level, PopupManagerView.Instance.GetPopup<ShopPopup>()!.View.GetInChildren<DynamicScrollRect>()!.Horizontal));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void A_message_can_be_read_and_closed_while_the_advisor_speaks()
    {
        using TestGame game = new TestGame().WaitFor("Welcome");
        Tell(); // from now on the place for messages is there, older than the town
        game.EnterTown();
        Scenes.FindObject("TutorialDialog")!.Need<TutorialDialog>().Show(Localization.Integer(1), AdvisorPositionType.Left, true, true, () => { });
        Tell();

        void Tell()
        {
            bool isRead = false;
            Const.ShowDescPanel("save.back", "save.overtaken", () => isRead = true);
            game.Host.RunFor(1);
            game.Host.Click("Ok");
            game.Host.RunFor(1);
            Assert.True(isRead);
        }
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void Who_clicks_the_house_that_is_spoken_of_need_not_do_it_again(bool isTalk) => InTown.Play(game =>
    {
        InTown.Road(game, 12, 14, 20, 14);
        KVOBuilding shop = InTown.Finished(game, "commercial", 14, 13);
        Vector2 place = new Player(game).ScreenPlaceOf(shop.Index);
        if (isTalk) TalkView.Instance.Show(Talks.Of("story.3").Take(1).ToList(), Point);
        else Scenes.FindObject("TutorialDialog")!.Need<TutorialDialog>().Show(Localization.Integer(1), AdvisorPositionType.Left, true, true, Point);
        game.Host.RunFor(8);
        game.Host.Click(place);
        game.Host.RunFor(1);
        Assert.IsType<BuildingPopup>(PopupManagerView.Instance.TopPopup);

        void Point() => Scenes.FindObject("TutorialPointer")!.Need<TutorialPointer>().ShowOnIsland(this, shop.Owner, shop.SpriteRenderer.Sprite, 0, true);
    });

    [Fact]
    public void A_ribbon_is_cut_while_the_advisor_speaks_and_she_goes_on() => InTown.Play(game =>
    {
        InTown.Road(game, 12, 14, 20, 14);
        KVOBuilding shop = InTown.Place(game, InTown.Kind(game, "commercial"), 14, 13);
        shop.SpeedupConstruction();
        TutorialDialog dialog = Scenes.FindObject("TutorialDialog")!.Need<TutorialDialog>();
        bool isRead = false;
        dialog.Show(Localization.Integer(1), AdvisorPositionType.Left, true, true, () => isRead = true);
        game.Host.RunFor(8);
        Assert.Equal(BuildingState.WaitingForConstructionFinish, shop.State);
        game.Host.Click(Camera.Main!.ToScreen(Scenes.FindFirst<OpeningBannerGridTileIcon>()!.Transform.Position) + new Vector2(0, 20));
        game.Host.RunFor(1);
        Assert.Equal((BuildingState.Normal, false, true), (shop.State, isRead, dialog.IsWaiting));
        game.Host.Click(new Vector2(Screen.Width * 0.9f, Screen.Height * 0.3f));
        game.Host.RunFor(1);
        Assert.True(isRead);
    });

    [Theory]
    [InlineData(1 / 60f), InlineData(0.1f), InlineData(0.4f)]
    public void The_advisor_never_stands_there_without_words(float frame) => InTown.Play(game =>
    {
        TutorialDialog dialog = Scenes.FindObject("TutorialDialog")!.Need<TutorialDialog>();
        int said = 0;
        Say();
        for (int i = 0; i < 400 && said < 6; i++)
        {
            game.Host.Step(1, frame);
            if (i % 7 == 0) dialog.OnContinueClicked();
        }
        Assert.Equal(6, said);

        void Say()
        {
            if (++said < 6) dialog.Show(Localization.Integer(said), said % 2 == 0 ? AdvisorPositionType.Left : AdvisorPositionType.Right, true, true, Say);
        }
    });

    [Theory]
    [InlineData(TutorialType.CurrencyConversion, AllGuides.TradeTask)]
    [InlineData(TutorialType.TreasureChest, TreasureChestTutorial.Quest)]
    public void The_tale_brings_a_guide_to_what_its_next_task_wants(TutorialType type, int quest) => InTown.Play(game =>
    {
        InTown.Road(game, 12, 14, 20, 14);
        InTown.Finished(game, "commercial", 14, 13);
        game.Game.GameState.GiveCurrencies(new Currencies([new Currency(GameState.SilverKeyCurrency, 80)]), CurrenciesEarnedReason.Quest);
        game.Host.RunFor(1);
        game.Game.GameStats.TimesCollected = 1;
        GameInfo.SetQuestNum((int)IslandId.Island01, quest - 1);
        StoryQuests story = game.Game.StoryQuests;
        if (story.Current is { } task) story.Claim([task], new FlyingCurrenciesData(null, 1));
        else story.GoOn();
        game.Host.RunFor(0.5f);
        TutorialManager guides = game.Game.TutorialManager;
        if (guides.HasQuit)
        {
            // Who wanted no guides is left alone until he stands there at a loss.
            Assert.Null(guides.ActiveTutorial);
            game.Host.RunFor(21);
        }
        Assert.Equal(type, guides.ActiveTutorial?.TutorialType);
        Player player = new(game);
        for (int step = 0; step < 30 && !guides.IsTutorialFinished(type); step++) output.WriteLine(player.FollowGuide());
        Assert.True(guides.IsTutorialFinished(type));
    });

    [Fact]
    public void Who_has_traded_already_is_not_taught_it() => InTown.Play(game =>
    {
        InTown.Road(game, 12, 14, 20, 14);
        InTown.Finished(game, "commercial", 14, 13);
        game.Game.GameStats.TimesCollected = 1;
        GameInfo.SetHuoBiDuiHuanNum((int)IslandId.Island01, 1);
        GameInfo.SetQuestNum((int)IslandId.Island01, AllGuides.TradeTask);
        game.Host.RunFor(25);
        Assert.Null(game.Game.TutorialManager.ActiveTutorial);
    });

    /// <summary>He looks round his island, and cuts the ribbon of his first house when he likes.</summary>
    [Fact]
    public void The_town_is_the_players_own_while_the_hand_waits()
    {
        using TestGame game = new();
        Player player = new(game);
        player.EnterTown(isNewcomer: true, guided: true);
        TutorialManager guides = game.Game.TutorialManager;
        for (int step = 0; step < 100 && !(guides.ActiveTutorial is Guide { TutorialType: TutorialType.BuildRoad, Step.Button: not null } && Player.PointedAt() != null); step++) player.FollowGuide();
        Building home = IsometricIsland.Current!.BuildingsOnIsland.Single();
        player.Rest(6);
        Assert.Equal(BuildingState.WaitingForConstructionFinish, home.State);

        float zoom = IsometricIsland.Current.CameraOperator.Zoom;
        game.Host.Wheel(2, new Vector2(Screen.Width, Screen.Height) / 2);
        player.Rest(1);
        Assert.True(IsometricIsland.Current.CameraOperator.Zoom < zoom);
        player.Tap(home);
        player.Rest(1);
        Assert.Equal(BuildingState.Normal, home.State);

        // A road that ends before the fence: he is told what is missing, and the hand is there again.
        player.LayRoad([new GridIndex(home.Index.u - 4, home.Index.v)]);
        player.Rest(2);
        Assert.Equal("tutorial_build_road_missed", ((Guide)guides.ActiveTutorial!).Text);
        Assert.True(Scenes.FindObject("TutorialDialog")!.IsActive);
        Assert.NotNull(Player.PointedAt());

        for (int step = 0; step < 200 && !guides.InitialTutorialFinished; step++) player.FollowGuide();
        Assert.True(guides.InitialTutorialFinished);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void A_button_of_the_display_works_while_a_lesson_begins_and_ends_it() => InTown.Play(game =>
    {
        TutorialManager guides = game.Game.TutorialManager;
        guides.Find(TutorialType.Watch)!.IsCompleted = false;
        guides.ForceTutorial(TutorialType.Watch);
        game.Host.RunFor(8);
        Assert.True(Scenes.FindObject("TutorialDialog")!.IsActive);
        game.Host.Click(Scenes.FindObject("Display/Roads")!.Rect.WorldArea.Center);
        game.Host.RunFor(1);
        Assert.Equal((true, true), (guides.IsTutorialFinished(TutorialType.Watch), PopupManagerView.Instance.TopPopup is RoadSelectionPopup));
    });

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void One_click_beside_ends_a_lesson_and_so_does_escape(bool isKey) => InTown.Play(game =>
    {
        InTown.Road(game, 12, 14, 20, 14);
        InTown.Finished(game, "residential", 14, 13);
        TutorialManager guides = game.Game.TutorialManager;
        guides.Find(TutorialType.Move)!.IsCompleted = false;
        guides.ForceTutorial(TutorialType.Move);
        game.Host.RunFor(3);
        Assert.NotNull(Player.PointedAt());
        if (isKey) game.Host.Press(Keys.Escape);
        else game.Host.Click(new Vector2(Screen.Width * 0.9f, Screen.Height * 0.5f));
        game.Host.RunFor(1);
        Assert.False(game.Game.PopupManager.IsShowingPopup);
        Assert.Equal((null, true), (Player.PointedAt(), guides.IsTutorialFinished(TutorialType.Move)));
    });
}
