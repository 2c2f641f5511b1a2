using System.IO.Compression;

namespace Lanting;

/// <summary>A player's files as the game wrote them in December 2026, after an evening of 25 minutes. Whatever changes since, this town opens.</summary>
public class StoredTownTests
{
    [Fact]
    public void A_town_of_earlier_days_opens_with_everything_in_it()
    {
        using TemporaryFolder folder = new();
        ZipFile.ExtractToDirectory(Path.Combine(AppContext.BaseDirectory, "Saves/evening.zip"), folder.Path);
        using TestGame game = new TestGame(folder.Path).EnterTown();
        (GameState purse, GameStats stats) = (game.Game.GameState, game.Game.GameStats);

        // What waited, 700 cash and 5 gold among it, was credited when the town opened.
        Assert.Equal((6, 563 + 700, 10 + 5, 514, 141), (purse.Level, Amount("Cash"), Amount("Gold"), Amount("XP"), Amount("SilverKey")));
        Assert.Equal((2, 1), (UserInfo.GetXLSP(3), UserInfo.GetZBs(7)));
        Assert.Equal((6, 1), (game.Game.CraneManager.MaxBuildCount, game.Game.BuildingWarehouseManager.AllBuildingsCount));
        Assert.Equal((2, 117, 82, 25, 25, 32), (stats.NumberOfTimesPlayed, stats.TimesCollected, stats.NumberOfUpgrades, stats.GlobalBuildingsBuilt, stats.NumberOfBuildings, stats.NumberOfRoadsBuilt));

        IsometricIsland island = IsometricIsland.Current!;
        Assert.InRange(island.IslandState.Population, 181, 185); // somebody may move in while the clouds part
        Assert.Equal(230, island.IslandState.Happiness);
        Assert.Equal((25, 82), (island.BuildingsOnIsland.Count, island.BuildingsOnIsland.OfType<UpgradableBuilding>().Sum(building => building.CurrentLevel)));
        Assert.Empty(game.Errors);

        int Amount(string currency) => (int)purse.Balance.GetValue(currency);
    }
}
