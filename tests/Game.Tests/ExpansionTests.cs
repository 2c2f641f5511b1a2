/*
 * Buys land in a running town and checks what follows for the block, the purse, the statistics and
 * the save. Most tests take the current island, press a sign or chest, and run the host for a
 * while so that the window or the change can arrive before it is examined. The island, the windows
 * and the storage are reached through statics, so they are read after the town has been entered.
 * Two tests manage without that: one starts a town twice on the same folder, the other asks the
 * list of prices directly.
 */
namespace Lanting;

public sealed class ExpansionTests
{
    [Fact]
    public void Land_is_bought_once_for_its_own_price_and_opens_the_next() => InTown.Play(game =>
    {
        KVOExpansions land = IsometricIsland.Current!.Expansions;
        GameStats stats = game.Game.GameStats;
        // Taken before the purchase, because buying land must leave this count as it was.
        int used = stats.NumberOfUsedElements;
        ExpansionBlock block = land.AllBlocks.First(block => block.CanUnlock && block.AvailableFraction == 1);
        Assert.Equal("Cash,50000,Gold,10", $"Cash,{block.Price.GetValue("Cash"):0},Gold,{block.Price.GetValue("Gold"):0}");
        Assert.All(land.AllBlocks, one => Assert.Equal(one.CanUnlock, one.BuySign.Exists()));
        // Proves that there is scenery to clear; otherwise its absence after the purchase would
        // say nothing.
        Assert.Contains(block.Cells(), cell => cell.Tile is Scenery);

        EventSystem.Press(block.BuySign!.Owner);
        game.Host.RunFor(1);
        BuyExpansionPopup popup = PopupManagerView.Instance.GetPopup<BuyExpansionPopup>()!;
        popup.OnBuyWithGoldClicked();
        // The second click on the same window must do nothing. The price is 10 gold and 15 are
        // left, where a second charge would leave 5; the counters below must likewise stand at 1.
        popup.OnBuyWithGoldClicked();
        game.Host.RunFor(1.5f);
        Assert.Equal(15, InTown.Balance(game, "Gold"));
        Assert.True(block.Unlocked);
        Assert.DoesNotContain(block.Cells(), cell => cell.Tile is Scenery or BuySign);
        Assert.Equal((1, 1, 0, used, 1), (stats.NumberOfExpansionsPurchased, stats.NumberOfExpansionsPurchasedWithGold, stats.NumberOfExpansionsPurchasedWithCash,
            stats.NumberOfUsedElements, Deeds.Of(IslandId.Island01, Deed.Expansion)));
        // The purchase can change which blocks may be bought, so signs and CanUnlock are compared
        // again over all blocks.
        Assert.All(land.AllBlocks, one => Assert.Equal(one.CanUnlock, one.BuySign.Exists()));
    });

    [Fact]
    public void Land_with_a_lake_says_so() => InTown.Play(game =>
    {
        // The lake is recognised by the ground beneath its sign; the sizes shown must still name
        // both grass and water.
        ExpansionBlock lake = IsometricIsland.Current!.Expansions.AllBlocks.First(block => block.BuySign?.Element.Type == SurfaceType.Water);
        game.Game.PopupManager.RequestPopup(new BuyExpansionPopupRequest(lake));
        game.Host.RunFor(1);
        string size = PopupManagerView.Instance.TopPopup!.View.Find("Words/Size")!.Need<Text>().Value!;
        Assert.Contains("草地", size);
        Assert.Contains("水域", size);
    });

    /// <summary>A few cells of its ground are no plot.</summary>
    [Fact]
    public void Land_that_is_offered_for_a_building_has_room_for_it() => InTown.Play(game =>
    {
        BuildingProperties hotel = game.Game.Properties.GetProperties<BuildingProperties>("waterHotel")!;
        // Asks from fifteen places along a diagonal, (0,60), (4,56) and so on to (56,4). The block
        // found for each needs at least as many water cells as the hotel covers, and at most 64.
        for (int place = 0; place < 60; place += 4)
            Assert.InRange(IsometricIsland.Current!.Expansions.FindForSale(new GridIndex(place, 60 - place), hotel)!.Cells().Count(cell => cell.Type == SurfaceType.Water), hotel.Size.u * hotel.Size.v, 64);
    });

    [Fact]
    public void A_chest_offers_its_land_then_pays_once_and_leaves_the_save_at_once() => InTown.Play(game =>
    {
        ExpansionBlock block = IsometricIsland.Current!.Expansions.AllBlocks.First(block => block.CanUnlock && block.Chest != null);
        ExpansionChest chest = block.Chest!;
        EventSystem.Press(chest.Owner);
        game.Host.RunFor(1);
        game.Host.Click("Buttons/Green");
        game.Host.RunFor(1);
        Assert.IsType<BuyExpansionPopup>(PopupManagerView.Instance.TopPopup);
        // Closed without buying, so the block is still locked when it is unlocked below.
        PopupManagerView.Instance.TopPopup!.OnCloseClicked();

        decimal before = InTown.Balance(game, "Token");
        // Unlocked for an empty price, so the change in tokens measured below is the chest's
        // payment and not a cost of the land.
        block.Unlock(new Currencies());
        game.Host.RunFor(2);
        // A house before it doesn't take the click.
        (int u, int v) = (block.ChestIndex.u, block.ChestIndex.v);
        IsometricIsland.Current!.Builder.BuildAt(BuildingsAssetCollection.GetAsset("grassHouse01")!, InTown.Kind(game, "residential"), new GridIndex(u - 1, v), false, true, true);
        // The chest must be in view before its position can be turned into a point on the screen
        // to click.
        IsometricIsland.Current.CameraOperator.SetPosition(new Vector2(chest.Transform.Position.X, chest.Transform.Position.Y));
        game.Host.Click(Camera.Main!.ToScreen(chest.Transform.Position + new Vector3(0, 30, 0)));
        // The click has already opened the chest, so this press may add nothing: the gain stays
        // within 5 to 10.
        EventSystem.Press(chest.Owner);
        Assert.InRange(InTown.Balance(game, "Token") - before, 5, 10);
        StorageDictionary tiles = StorageController.GameRoot.GetStorageDict("Island01").GetStorageDict("IsometricGrid");
        // The saved cell is gone while the chest may still be on screen. Were it removed later, a
        // game closed in between would get its chest back.
        Assert.False(tiles.Contains(block.ChestIndex.ToString()));
        game.Host.RunFor(8);
        Assert.False(chest.Exists());
        // Updating the block again must not put a new chest on it.
        block.UpdateBlock(true);
        Assert.Null(block.Chest);
    });

    [Fact]
    public void Owned_land_and_prices_last_over_a_restart()
    {
        using TemporaryFolder folder = new();
        string[] before = [], after = [];
        // The pair shifts with each start: after the first, after holds its state; after the
        // second, that state has moved to before and the new one is in after.
        for (int start = 0; start < 2; start++)
        {
            using TestGame game = new TestGame(folder.Path).EnterTown();
            KVOExpansions land = IsometricIsland.Current!.Expansions;
            // Bought in the first start alone, so the second can know of it just from the folder.
            if (start == 0) land.AllBlocks.First(block => block.CanUnlock).Unlock(new Currencies([Currency.GoldCurrency(10)]));
            string[] state = [.. land.AllBlocks.Select(block => $"{block} {block.CanUnlock} {block.BuySignIndex} {(block.CanUnlock ? block.Price : "")}"), $"{KVOExpansions.GoldCostCounter}"];
            (before, after) = (after, state);
            // Saved before the game is disposed at the end of the pass, since the next one reads
            // the same folder.
            StorageController.Save();
            game.Host.RunFor(1);
        }
        Assert.Equal(before, after);
    }

    [Fact]
    public void The_list_of_prices_ends_with_its_last_one_and_an_empty_list_still_has_a_price()
    {
        using HeadlessHost host = new();
        StorageDictionary node = new();
        ExpansionCostManager costs = new(node, new Properties(new Dictionary<string, string> { ["expansionCost.cashCost"] = "[50000,80000]" }).Expansions);
        // Three questions to a list of two: the third gets 80000 again, and the stored position
        // stops at 2 instead of running on to 3.
        Assert.Equal([50000, 80000, 80000], Enumerable.Range(0, 3).Select(_ => costs.GetCashCost()));
        Assert.Equal(2, node.Get("CurrentPosition", 0));
        Assert.Equal(50000, new ExpansionCostManager(new StorageDictionary(), new Properties(new Dictionary<string, string> { ["expansionCost.cashCost"] = "[]" }).Expansions).GetCashCost());
    }

    [Fact]
    public void A_bought_lake_keeps_lilies_where_nothing_is_built() => InTown.Play(game =>
    {
        IsometricIsland island = IsometricIsland.Current!;
        Lilies lilies = Scenes.FindObject("Lilies")!.Need<Lilies>();
        ExpansionBlock lake = island.Expansions.AllBlocks.First(block => block is { CanUnlock: true, BuySign.Element.Type: SurfaceType.Water });
        EventSystem.Press(lake.BuySign!.Owner);
        game.Host.RunFor(1);
        PopupManagerView.Instance.GetPopup<BuyExpansionPopup>()!.OnBuyWithGoldClicked();
        game.Host.RunFor(2);
        // Lilies grow over several lakes' cells perhaps, so just those within the bought block are
        // counted.
        GridIndex[] grown = [.. lilies.Cells.Intersect(lake.Cells().Select(cell => cell.Index))];
        Assert.InRange(grown.Length, 3, 20);
        Assert.DoesNotContain(lake.Cells(), cell => cell.Tile is Scenery);

        BuildingProperties pavilion = game.Game.Properties.GetBaseKeysWithType("community").Select(key => game.Game.Properties.GetProperties<BuildingProperties>(key)!)
            .First(kind => kind is { SurfaceType: SurfaceType.Water, Size.u: 2, Size.v: 2 });
        IsometricGrid grid = island.IsometricGrid;
        // A lily whose whole 2 by 2 footprint is unlocked water, so that the pavilion can stand
        // there and is sure to cover at least one lily.
        GridIndex corner = grown.First(lily => Footprint(lily).All(cell => grid[cell] is { Unlocked: true, Type: SurfaceType.Water }));
        InTown.Place(game, pavilion, corner.u, corner.v);
        Assert.Empty(lilies.Cells.Intersect(Footprint(corner)));

        // The corner is the cell with the highest indexes: from (5,5) the building covers (5,5),
        // (4,5), (5,4) and (4,4).
        static GridIndex[] Footprint(GridIndex corner) => [corner, new(corner.u - 1, corner.v), new(corner.u, corner.v - 1), new(corner.u - 1, corner.v - 1)];
    });
}
