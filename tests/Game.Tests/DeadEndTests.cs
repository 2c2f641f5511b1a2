using static Lanting.InTown;

namespace Lanting;

/// <summary>Whatever a player does while he is being taught, he is never left before a dark screen, and his display always becomes whole.</summary>
public sealed class DeadEndTests : IDisposable
{
    readonly TemporaryFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    /// <summary>He closes the game after each step that left a mark in his save, also when he has cut every ribbon before anybody asked him to.</summary>
    [Fact]
    public void A_newcomer_may_close_the_game_after_any_step()
    {
        string played = Path.Combine(_folder.Path, "played");
        List<string> sittings = [];
        using (TestGame game = new(played))
        {
            Player player = new(game);
            player.EnterTown(isNewcomer: true, guided: true);
            HashSet<string> seen = [];
            for (int step = 0; step < 200 && !game.Game.TutorialManager.InitialTutorialFinished; step++)
            {
                player.FollowGuide();
                if (!seen.Add(Look(game))) continue;
                StorageController.Save();
                game.Host.Step(1);
                StorageController.Finish();
                sittings.Add(Path.Combine(_folder.Path, $"{sittings.Count}"));
                LastingTown.Copy(played, sittings[^1]);
            }
            Assert.True(game.Game.TutorialManager.InitialTutorialFinished);
        }
        Assert.InRange(sittings.Count, 8, 30);
        foreach (string sitting in sittings)
        {
            using TestGame game = new(sitting);
            Player player = new(game);
            player.EnterTown(isNewcomer: false, guided: true);
            bool isHasty = sittings.IndexOf(sitting) % 2 == 1;
            string did = "";
            for (int step = 0; step < 150 && !game.Game.TutorialManager.InitialTutorialFinished; step++)
            {
                if (isHasty) CutRibbons();
                did += player.FollowGuide() + "; ";
            }
            Assert.True(game.Game.TutorialManager.InitialTutorialFinished, $"After step {sittings.IndexOf(sitting)} he never got free: {did}");
            if (IsometricIsland.Current == null) player.OpenIsland(IslandId.Island01);
            UserInfo.level = Gongnengjiesuo.FriendsLevel;
            game.Game.GameState.VisuallyLevelledUp(UserInfo.level);
            player.Rest(1);
            player.Celebrate();
            foreach (string button in new[] { "Neighbours/Map", "Journey/Quests", "Journey/Wheel", "Neighbours/Friends", "Neighbours/Rankings" })
                Assert.True(Scenes.FindObject(button)?.Active, $"After step {sittings.IndexOf(sitting)} {button} never came.");
            Assert.Empty(game.Errors);
        }
    }

    /// <summary>Also when he went away before the end of the guide and comes back.</summary>
    [Fact]
    public void Only_the_island_that_the_hand_shows_answers_a_newcomer()
    {
        for (int sitting = 0; sitting < 2; sitting++)
        {
            using TestGame game = new(_folder.Path);
            Player player = new(game);
            player.EnterTown(isNewcomer: sitting == 0, guided: true);
            player.Rest(2);
            while (TalkView.Instance.IsTalking) player.FollowGuide();
            player.Rest(1);
            WorldMapView map = Scenes.FindFirst<WorldMapView>()!;
            for (IslandId other = IslandId.Island02; other <= IslandId.Island08; other++)
            {
                EventSystem.Press(map.GetWorldMapIsland(other)!.Owner);
                Assert.Null(map.GetWorldMapIsland(other)!.IslandButtons);
            }
            if (sitting == 0) continue; // he breaks off before he has been ashore
            for (int step = 0; step < 10 && IsometricIsland.Current == null && !Loader.IsLoading; step++) player.FollowGuide();
            game.WaitForTown();
            Assert.Equal(IslandId.Island01, IsometricIsland.Current!.IslandId);
        }
    }

    /// <summary>Towns of before, stuck at any level.</summary>
    [Theory]
    [InlineData(1), InlineData(4)]
    public void A_town_that_was_held_back_is_freed(int level) => Play(game =>
    {
        TutorialManager guides = game.Game.TutorialManager;
        Finished(game, "residential", 15, 13);
        UserInfo.level = level;
        bool isTold = false;
        guides.TutorialFinishedEvent += guide => isTold |= guide.TutorialType == TutorialManager.FinalInitialTutorial;
        guides.Find(TutorialType.JianCai)!.IsCompleted = false;
        game.Host.RunFor(1);
        Assert.Equal((true, true), (isTold, guides.InitialTutorialFinished));
    });

    /// <summary>The next start begins where he closed the game: the lesson comes again or not, and he always gets free.</summary>
    [Fact]
    public void Any_later_lesson_may_be_left_at_any_step()
    {
        using (TestGame game = new TestGame(_folder.Path).EnterTown())
        {
            Road(game, 10, 14, 30, 14);
            foreach (var (kind, u) in new[] { ("residential", 13), ("commercial", 16), ("community", 19) }) Finished(game, kind, u, 13);
        }
        TutorialType[] lessons = [TutorialType.Move, TutorialType.CangKu, TutorialType.ShangYe, TutorialType.SheShi, TutorialType.Watch, TutorialType.XiuLian, TutorialType.TianGongLu, TutorialType.HaoYou];
        foreach (TutorialType lesson in lessons)
            for (int step = 1, steps = 1; step <= steps; step++)
            {
                using TestGame game = new TestGame(_folder.Path).EnterTown(guided: true);
                TutorialManager guides = game.Game.TutorialManager;
                Resident resident = new(game, new Random(1));
                game.Host.RunFor(20);
                resident.Answer();
                Assert.True(guides.ActiveTutorial == null && Const.yindaofinish, $"After {lesson}, step {step - 1}, {guides.ActiveTutorial?.TutorialType} holds him.");
                Guide guide = (Guide)guides.Find(lesson)!;
                steps = guide.Steps.Length;
                guide.IsCompleted = false;
                guides.ForceTutorial(lesson);
                guide.GoTo(step);
                game.Host.RunFor(1);
                Assert.Empty(game.Errors);
            }
    }

    /// <summary>What the hand points at goes away, and later there is something of that sort again.</summary>
    [Theory]
    [InlineData("pulled down"), InlineData("stored"), InlineData("being pulled down"), InlineData("improved"), InlineData("lifted")]
    public void A_goal_that_is_gone_lets_the_player_go(string fate) => Play(game =>
    {
        TutorialManager guides = game.Game.TutorialManager;
        Road(game, 10, 14, 30, 14);
        Resident resident = new(game, new Random(1));
        GameInfo.SetQuestNum((int)IslandId.Island01, AllGuides.TradeTask);
        foreach (var (type, kind) in new[] { (TutorialType.CurrencyConversion, "commercial"), (TutorialType.Move, "residential"), (TutorialType.ShangYe, "commercial"), (TutorialType.SheShi, "community") })
        {
            KVOBuilding goal = Finished(game, kind, 15, 13);
            Guide guide = (Guide)guides.Find(type)!;
            game.Host.RunFor(2);
            resident.Answer();
            guide.IsCompleted = false;
            guides.ForceTutorial(type);
            guide.GoTo(Array.FindIndex(guide.Steps, step => step.PointsAt != null) + 1);
            game.Host.RunFor(1);
            Assert.True(Player.PointedAt() != null, $"{type} doesn't point.");

            switch (fate)
            {
                case "pulled down": goal.DestroyTile(); break;
                case "stored": goal.DemolishImmediately(true); break;
                case "being pulled down": goal.StartDemolishing(); break;
                case "improved": goal.StartUpgrade(); break;
                default: IsometricIsland.Current!.Builder.BeginMove(goal, false); break;
            }
            game.Host.RunFor(5);
            Assert.True(Player.PointedAt() == null, $"{type} points at something {fate}.");
            if (fate == "lifted") IsometricIsland.Current!.Builder.CancelBuild();
            else Assert.Equal((null, true), (guides.ActiveTutorial, Const.yindaofinish));

            if (goal.Exists()) goal.DestroyTile();
            Finished(game, kind, 15, 13);
            guides.ForceTutorial(type);
            resident.Answer();
            Assert.True(guide.IsCompleted, $"{type} has no end.");
            foreach (Building building in IsometricIsland.Current!.BuildingsOnIsland.ToArray()) building.DestroyTile();
        }
    });

    static void CutRibbons()
    {
        foreach (Building building in IsometricIsland.Current?.BuildingsOnIsland.ToArray() ?? [])
            if (building.State == BuildingState.WaitingForConstructionFinish) Tap(building);
    }

    /// <summary>All that the save knows of the opening.</summary>
    static string Look(TestGame game) => string.Join(' ', Enumerable.Range((int)TutorialType.Start, 6).Select(guide => game.Game.TutorialManager.IsTutorialFinished((TutorialType)guide)))
        + string.Join(' ', IsometricIsland.Current?.BuildingsOnIsland.Select(building => $"{building.State}{building.HasRoad}") ?? []) + StoryQuests.Number;
}
