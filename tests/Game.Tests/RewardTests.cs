namespace Lanting;

public sealed class RewardTests : IDisposable
{
    readonly TestGame _game = new TestGame().EnterTown();

    Game Game => _game.Game;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Everything_reaches_the_player_and_the_balance_data_stays_as_it_was()
    {
        Currencies offered = Currencies.Parse("Crane,2,LevelUp,1,Cash,100");
        BuildingProperties house = Game.Properties.GetProperties<BuildingProperties>("grassHouse01")!;
        Reward reward = new(offered) { Buildings = { house, house } };
        reward = new Reward(reward.Serialize(), Game.Properties) { Currencies = offered };
        (int cranes, decimal cash, int level) = (Game.CraneManager.MaxBuildCount, Game.GameState.Balance.GetValue("Cash"), Game.GameState.Level);

        reward.Give(Game.GameState, Game.CraneManager, Game.BuildingWarehouseManager, WarehouseSource.Chest);

        Assert.Equal((cranes + 2, cash + 100, level + 1), (Game.CraneManager.MaxBuildCount, Game.GameState.Balance.GetValue("Cash"), Game.GameState.Level));
        Assert.Equal(2, Game.BuildingWarehouseManager.GetBuildingCount("grassHouse01"));
        Assert.Equal(Currencies.Parse("Cash,100,XP,50"), reward.Currencies);
        Assert.Equal("{[Crane, 2],[LevelUp, 1],[Cash, 100]}", offered.ToString());
    }

    [Fact]
    public void Lists_show_buildings_first_and_cranes_one_by_one()
    {
        Reward reward = new(Currencies.Parse("Crane,3,Cash,0.5,Fish,4,Gold,7")) { Buildings = { Game.Properties.GetProperties<BuildingProperties>("grassHouse01")! } };
        List<RewardItemData> items = RewardItemData.FromReward(reward, Game.GameState, Game.GameStats, Game.BuildingWarehouseManager);
        Assert.Equal(["", "鹤工", "鹤工", "鹤工", "7"], items.Select(item => item.Text?.Translate() ?? ""));
        Assert.Equal("墨玉", items[^1].Name?.Translate());
        Assert.Equal(new Currency("Cash", 100), items[0].Price);
    }
}
