namespace Lanting;

/// <summary>Guides that nobody shows yet still follow what the player does.</summary>
public sealed class UnusedGuideTests
{
    [Fact]
    public void They_go_through_their_steps_with_the_player() => InTown.Play(game =>
    {
        TutorialManager guides = game.Game.TutorialManager;
        PopupManager popups = game.Game.PopupManager;
        InTown.Road(game, 12, 14, 30, 14);
        KVOBuilding home = InTown.Finished(game, "residential", 14, 13);

        WarehouseTutorial first = new(guides, "12", game.Game.BuildingWarehouseManager);
        Assert.False(first.CanBegin);
        game.Game.BuildingWarehouseManager.SaveBuilding(InTown.Kind(game, "residential"), 0, false, true, WarehouseSource.Chest);
        Assert.True(first.CanBegin);

        BigWarehouseTutorial storing = new(guides, "17", game.Game.GameStats, game.Game.BuildingWarehouseManager, true);
        Assert.Equal((false, true), (storing.CanBegin, storing.FindBuilding()));
        storing.Begin();
        popups.RequestPopup(new BuildingPopupRequest(home, BuildingPopupContent.Upgrade));
        Assert.Equal(BigWarehouseTutorial.TutorialState.BuildingOpened, storing.State);
        popups.CloseAllOpenPopups(true);
        Assert.Equal(BigWarehouseTutorial.TutorialState.OpenWarehouse, storing.State);
        storing.Stop();

        ExpansionTutorial land = new(guides, "16", game.Game.GameState, game.Game.GameStats, true);
        land.Begin();
        Assert.Equal((ExpansionTutorial.TutorialState.IntroText1, true), (land.State, land.ExpansionBlock!.CanUnlock));
        land.Stop();

        WorldMapStartTutorial map = new(guides, "9");
        WorldMapUnlockIslandTutorial journey = new(guides, "10");
        Assert.False(map.CanBegin);
        journey.Begin();
        game.Game.IslandsManager.CloseCurrentIsland();
        game.Host.RunFor(3);
        Assert.Equal((true, WorldMapUnlockIslandTutorial.TutorialState.WaitForVisit), (map.CanBegin, journey.State));
        journey.Stop();
    });

    [Fact]
    public void A_trigger_asks_for_a_guide_while_it_is_on() => InTown.Play(game =>
    {
        CountingTrigger counting = new(game.Game.TutorialManager);
        counting.Notice();
        counting.Enable();
        counting.Enable();
        counting.Notice();
        counting.Disable();
        counting.Notice();
        Assert.Equal((1, 1), (counting.Asked, counting.Subscribed));
    });

    sealed class CountingTrigger(TutorialManager manager) : TutorialTrigger(manager)
    {
        public int Asked { get; private set; }
        public int Subscribed { get; private set; }
        protected override void TryStartTutorial() => Asked++;
        protected override void EnableImpl() => Subscribed++;
    }
}
