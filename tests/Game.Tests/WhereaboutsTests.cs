/*
 * Checks how IslandsManager keeps track of unlocked islands and of the one the player is on. Two
 * tests build managers through Start, a new one standing for a restart, while the statics in
 * GameInfo and Const live on between them. The last test plays in town and follows a purchase that
 * needs other ground.
 */
namespace Lanting;

public sealed class WhereaboutsTests
{
    [Fact]
    public void Unlocked_islands_are_counted_once_however_often_the_game_starts_or_somebody_asks()
    {
        using HeadlessHost host = new();
        StorageDictionary statistics = new();
        List<string> told = [];
        // Set before the managers start, so these three islands are old news: no event is told,
        // and the shared statistics stay at 3 instead of growing to 9.
        GameInfo.landUnlockNum = 3;
        for (int start = 0; start < 3; start++)
        {
            IslandsManager islands = Start(statistics);
            islands.IslandUnlockedEvent += island => told.Add($"{start} {island}");
            Assert.Equal([true, true, true, false], Enumerable.Range(0, 4).Select(id => islands.IsUnlocked((IslandId)id)));
            Assert.Equal((3, 3), (islands.IslandsUnlocked, statistics.Get("NumberOfIslandsUnlocked", 0)));
            islands.Release();
        }
        Assert.Empty(told);

        IslandsManager later = Start(statistics);
        later.IslandUnlockedEvent += island => told.Add(island.ToString());
        GameInfo.landUnlockNum = 5;
        // There are eight islands; the jump from 5 to 9 tells nothing and leaves the count at 5.
        GameInfo.landUnlockNum = 9;
        Assert.Equal(["Island04", "Island05"], told);
        Assert.Equal((5, 5), (later.IslandsUnlocked, statistics.Get("NumberOfIslandsUnlocked", 0)));
    }

    [Fact]
    public void An_island_waits_while_its_owner_is_on_a_visit()
    {
        using HeadlessHost host = new();
        IslandsManager islands = Start(new StorageDictionary());
        islands.OpenIsland((IslandId)9);
        Assert.Equal((IslandId.None, ""), (islands.CurrentIsland, Const.Island));
        islands.OpenIsland(IslandId.Island02);

        // From here a visited island goes to curLandId_all and Const.Island, while curLandId keeps
        // the owner's own island, even when the visited one is closed.
        Const.isVisting = true;
        islands = Start(new StorageDictionary());
        Assert.Equal((IslandId.None, IslandId.Island02), (islands.CurrentIsland, Const.curLandId));
        islands.OpenIsland(IslandId.Island05);
        Assert.Equal((IslandId.Island05, "Island05", IslandId.Island02), (Const.curLandId_all, Const.Island, Const.curLandId));
        islands.CloseCurrentIsland();

        Const.isVisting = false;
        islands = Start(new StorageDictionary());
        Assert.Equal((IslandId.None, IslandId.Island02), (islands.CurrentIsland, Const.curLandId));
        islands.OpenIsland(Const.curLandId);
        islands.CloseCurrentIsland();
        // At home, unlike on a visit, closing also clears curLandId.
        Assert.Equal(IslandId.None, Const.curLandId);
    }

    [Fact]
    public void Looking_for_other_ground_never_leaves_the_player_without_a_view() => InTown.Play(game =>
    {
        BuildingProperties hotel = game.Game.Properties.GetProperties<BuildingProperties>("snowSnowHotel")!;
        game.Game.PopupManager.RequestPopup(new BuildingPopupRequest1(hotel, BuildingPopupContent.Preview));
        game.Host.RunFor(1);
        game.Host.Click("BuildingPopup1/View/Buy");
        game.Host.RunFor(1);
        game.Host.Click("Buttons/Green");
        game.Host.RunFor(5);
        // Either an island or the map will do, but one of them must be there once the change of
        // scene is over.
        Assert.True(IsometricIsland.Current != null || game.Game.WorldMap.IsVisible);
        Assert.NotNull(Camera.Main);
    });

    /// <summary>
    /// The island storage is new each time; only the statistics passed in and the statics carry
    /// over.
    /// </summary>
    static IslandsManager Start(StorageDictionary statistics) => new(new StorageDictionary(), new GameStats(statistics, Purse.Open()));
}
