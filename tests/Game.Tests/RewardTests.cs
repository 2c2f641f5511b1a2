/*
 * Checks how a Reward reaches the player, how it is listed for display, what survives its
 * serialisation, and how pending packs in an older layout are paid. xUnit creates the class anew
 * for each test, so each starts with a fresh `TestGame` already in town. Results are read from the
 * game state, the building warehouse and the static `UserInfo`.
 */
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
        // The same building is added twice on purpose: both must survive serialising, and the
        // warehouse must then count 2, not 1.
        Reward reward = new(offered) { Buildings = { house, house } };
        // After the round trip the reward gets the very `offered` object, as it would get shared
        // balance data. If `Give` altered that object in place, the last assertion would fail.
        reward = new Reward(reward.Serialize(), Game.Properties) { Currencies = offered };
        (int cranes, decimal cash, int level) = (Game.CraneManager.MaxBuildCount, Game.GameState.Balance.GetValue("Cash"), Game.GameState.Level);

        reward.Give(Game.GameState, Game.CraneManager, Game.BuildingWarehouseManager, WarehouseSource.Chest);

        Assert.Equal((cranes + 2, cash + 100, level + 1), (Game.CraneManager.MaxBuildCount, Game.GameState.Balance.GetValue("Cash"), Game.GameState.Level));
        Assert.Equal(2, Game.BuildingWarehouseManager.GetBuildingCount("grassHouse01"));
        // After giving, Crane and LevelUp are gone from the reward's currencies and 50 XP has
        // appeared, while `offered` still names all it began with.
        Assert.Equal(Currencies.Parse("Cash,100,XP,50"), reward.Currencies);
        Assert.Equal("{[Crane, 2],[LevelUp, 1],[Cash, 100]}", offered.ToString());
    }

    [Fact]
    public void Lists_show_buildings_first_and_cranes_one_by_one()
    {
        Reward reward = new(Currencies.Parse("Crane,3,Cash,0.5,Fish,4,Gold,7")) { Buildings = { Game.Properties.GetProperties<BuildingProperties>("grassHouse01")! } };
        List<RewardItemData> items = RewardItemData.FromReward(reward, Game.GameState, Game.GameStats, Game.BuildingWarehouseManager);
        // Building, three single cranes and gold make five rows; 0.5 Cash and 4 Fish get none. The
        // building comes first although the currencies were passed first, and it has no text.
        Assert.Equal(["", "鹤工", "鹤工", "鹤工", "7"], items.Select(item => item.Text?.Translate() ?? ""));
        Assert.Equal("墨玉", items[^1].Name?.Translate());
        Assert.Equal(reward.Buildings[0].BaseConstructionCost, items[0].Price);
    }

    [Fact]
    public void Materials_and_equipment_survive_the_save_and_land_in_the_bag()
    {
        Reward reward = new();
        reward.Add(CollectibleType.Material, 26, 3);
        reward.Add(CollectibleType.Piece, 44, 2);
        reward.Add(CollectibleType.Card, 7, 1);
        reward.Add(CollectibleType.Material, 27, 1);
        reward.Add(CollectibleType.Piece, -1, 1);
        reward = new Reward(reward.Serialize(), Game.Properties);
        // Five entries were added but three are listed after the round trip. The other two must
        // neither stop the load nor reach the player, and they account for the two errors counted
        // at the end.
        Assert.Equal(["3", "2", "1"], RewardItemData.FromReward(reward, Game.GameState, Game.GameStats, Game.BuildingWarehouseManager).Select(item => item.Text!.Translate()));
        reward.Give(Game.GameState, Game.CraneManager, Game.BuildingWarehouseManager, WarehouseSource.Gift);
        Assert.Equal((3, 2), (UserInfo.GetXLSP(26), UserInfo.GetZBs(44)));
        Assert.Equal(2, _game.Errors.Count);
    }

    [Fact]
    public void What_earlier_saves_kept_by_slots_is_paid_once_without_what_does_not_exist()
    {
        StorageDictionary pack = new(), node = new();
        // The two lists belong together by index. Slots 0, 1 and 12 become 700 Cash, 5 Gold and 2
        // GoldKey; slot 5 has amount 1 and item 7, which ends as one piece 7. Of the two building
        // names only one exists, so one building arrives.
        pack.Set("Amounts", new List<int> { 700, 5, 0, 2, 3, 1, 0, 0, 0, 0, 0, 0, 2 });
        pack.Set("Items", new List<int> { 0, 0, 0, 0, 99, 7, 0, 0, 0, 0, 0, 0, 0 });
        pack.Set("Buildings", new List<string> { "grassHouse01", "tornDown" });
        node.Set("Packs", [pack], saved => saved);
        Currencies before = Game.GameState.Balance;
        // The second round stands for another start with the same node. Unless `ClaimAll` takes
        // the packs out of it, the player would be paid 1400 Cash instead of 700.
        for (int start = 0; start < 2; start++)
            new PendingRewards(node, Game.GameState, Game.CraneManager, Game.BuildingWarehouseManager, Game.Properties).ClaimAll();
        Assert.Equal(before + Currencies.Parse("Cash,700,Gold,5,GoldKey,2"), Game.GameState.Balance);
        Assert.Equal((1, 1), (UserInfo.GetZBs(7), Game.BuildingWarehouseManager.NewBuildingCount));
        Assert.Equal(2, _game.Errors.Count);
    }
}
