/*
 * Plays short sessions in which buildings are placed, moved, finished and demolished, and then
 * reads the stored counters and the happiness totals. Move drives the island's builder as a player
 * would, from picking a building up to setting it down. The counters lie in nested dictionaries
 * under GameStats, and a missing key reads as 0, so a test needs no setup for them.
 */
using static Lanting.InTown;

namespace Lanting;

/// <summary>What the town counts of itself stays true while buildings come, move, go and wait for the player.</summary>
public sealed class TownTotalsTests
{
    static KVOIslandState Island => IsometricIsland.Current!.IslandState;

    [Fact]
    public void A_building_is_counted_once_however_often_it_moves() => Play(game =>
    {
        StorageDictionary stats = StorageController.GameRoot.GetStorageDict("GameStats");
        BuildingProperties kind = Kind(game, "decoration");
        KVOBuilding tree = Place(game, kind, 13, 14);
        Assert.Equal("1 1 1 1 1", Counts());

        // In the hand too, because the game may end there.
        IsometricIsland.Current!.Builder.BeginMove(tree, false);
        // The building is still held by the builder here; lifting it must not take it out of the
        // counts.
        Assert.Equal("1 1 1 1 1", Counts());
        IsometricIsland.Current.Builder.CancelBuild();
        Move(game, tree, 17, 18);
        Assert.Equal("1 1 1 1 1", Counts());

        Assert.True(tree.DemolishImmediately(true));
        // Demolishing takes back four of the numbers; the fourth counts decorations ever built and
        // stays at 1.
        Assert.Equal("0 0 0 1 0", Counts());

        // Used elements are divided by the footprint, so a 2 by 2 kind that covers 4 elements also
        // reads 1.
        string Counts() => string.Join(' ', stats.GetStorageDict("NumberOf").Get(kind.BaseKey, 0), stats.Get("NumberOfBuildings", 0),
            stats.Get("NumberOfUsedElements", 0) / (kind.Size.u * kind.Size.v), stats.Get("NumberOfDecorationBuildingsBuilt", 0),
            stats.GetStorageDict("IslandStatsData").GetStorageDict("Island01").Get("decorations", 0));
    });

    [Fact]
    public void A_house_at_its_highest_level_stays_one_of_them_when_it_moves() => Play(game =>
    {
        KVOBuilding home = Finished(game, "residential", 13, 14);
        home.BuildFromWarehouse(false, home.BuildingProperties.MaximumLevel);
        Move(game, home, 17, 18);
        Assert.Equal(1, Count());
        home.DemolishImmediately(true);
        Assert.Equal(0, Count());

        static int Count() => StorageController.GameRoot.GetStorageDict("GameStats").GetStorageDict("IslandStatsData").GetStorageDict("Island01").Get("maxLevelBuildings", 0);
    });

    [Fact]
    public void A_park_finished_while_the_game_was_closed_makes_people_happy_once()
    {
        using TemporaryFolder folder = new();
        // This session closes before the loop, with the park just placed, so any building time has
        // to pass between sessions.
        using (TestGame game = new TestGame(folder.Path).EnterTown()) Place(game, Kind(game, "decoration"), 13, 14);
        // Both sessions share the folder. The second one finds the park already finished, and a
        // bonus added again on loading would break the sum below.
        foreach (int minutes in new[] { 60, 120 })
        {
            using TestGame game = new TestGame(folder.Path) { TurnedBy = TimeSpan.FromMinutes(minutes) }.EnterTown();
            KVOBuilding park = Assert.Single(IsometricIsland.Current!.BuildingsOnIsland.OfType<KVOBuilding>());
            if (park.State == BuildingState.WaitingForConstructionFinish) Tap(park);
            Assert.True(park.Happiness > 0);
            Assert.Equal((20 + park.Happiness, 20 + park.Happiness), (Island.Happiness, game.Game.GameState.GlobalHappiness));
        }
    }

    static void Move(TestGame game, KVOBuilding building, int u, int v)
    {
        Builder builder = IsometricIsland.Current!.Builder;
        // The order matters: BeginMove supplies the preview tile, its position is the new place,
        // and FinishBuild sets the building down there.
        builder.BeginMove(building, false);
        builder.PreviewTile!.UpdatePosition(new GridIndex(u, v), Vector2.Zero, false);
        builder.FinishBuild(null);
        game.Host.RunFor(1);
    }
}
