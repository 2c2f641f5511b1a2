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
        // The table of today holds for what its shops earn.
        Assert.All(island.BuildingsOnIsland.OfType<KVOCommercialBuilding>(), shop => Assert.Equal(shop.UnboostedCurrentProfit, shop.CurrentProfit));
        Assert.Empty(game.Errors);

        int Amount(string currency) => (int)purse.Balance.GetValue(currency);
    }

    /// <summary>Too late to offer a better copy: the money was taken, and the house never came.</summary>
    [Fact]
    public void A_count_that_cannot_be_read_begins_anew_and_nobody_pays_for_nothing()
    {
        using TestGame game = new TestGame(prepare: () =>
        {
            StorageController.GameRoot.GetStorageDict("GameState").GetStorageDict(GameState.CurrenciesSpentKey).Set("Cash", "tea");
            StorageController.GameRoot.GetStorageDict("GameStats").Set("CashSpent", "tea");
            StorageController.GameRoot.GetStorageDict("GameStats").Set("IslandStatsData", "tea");
            StorageController.GameRoot.GetStorageDict("Progress").Set("View0", 5);
        }).EnterTown();
        BuildingProperties kind = InTown.Kind(game, "residential");
        GameState purse = game.Game.GameState;
        purse.GiveCurrencies(new Currencies([kind.BaseConstructionCost]), CurrenciesEarnedReason.CheatMenu);
        decimal before = InTown.Balance(game, "Cash");
        game.Game.BuildingsManager.BuyBuilding(kind, kind.BaseConstructionCost, 0, false, paid =>
        {
            if (paid) InTown.Place(game, kind, 14, 14);
        });
        Assert.Equal((before - kind.BaseConstructionCost.Value, 1), (InTown.Balance(game, "Cash"), game.Game.GameStats.NumberOf(kind.BaseKey)));
        Assert.Equal(kind.BaseConstructionCost.Value, purse.CurrenciesSpent.GetValue("Cash"));
        Assert.Empty(game.Errors);
    }
}
