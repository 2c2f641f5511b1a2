namespace Lanting;

/// <summary>
/// Somebody who builds, pays, improves, collects, moves and tidies up without a pause, through what the windows call. Tells what
/// he sees, so that it can be compared with what a later start shows.
/// </summary>
public sealed class BusyHands(Game game, Random random, Action<int> step)
{
    readonly GridIndex[] _land = [.. from u in Enumerable.Range(0, Island.IsometricGrid.Size.u) from v in Enumerable.Range(0, Island.IsometricGrid.Size.v)
        where Island.IsometricGrid[u, v].Unlocked && Island.IsometricGrid[u, v].Type.IsLand() select new GridIndex(u, v)];
    readonly BuildingProperties[] _kinds = [.. new[] { "residential", "commercial", "community", "decoration" }.SelectMany(game.Properties.GetBaseKeysWithType)
        .Select(key => game.Properties.GetProperties<BuildingProperties>(key)!)
        .Where(kind => kind.SurfaceType is SurfaceType.Grass && kind.Size.u <= 2 && kind.BaseConstructionCost.IsMatchingName("Cash"))];
    Reward? _waiting;

    static IsometricIsland Island => IsometricIsland.Current!;

    /// <summary>One deed. It may find nothing to do.</summary>
    public void Act()
    {
        KVOBuilding[] buildings = [.. Island.IsometricGrid.Tiles.OfType<KVOBuilding>()];
        KVOBuilding? any = buildings.Length == 0 ? null : random.GetItems(buildings, 1)[0];
        switch (random.Next(10))
        {
            case 0 or 1: Build(random.Next(2) == 0 ? BuildFinishType.Instant : BuildFinishType.Normal); break;
            case 2: any?.OnBuildingPressed(); break; // a ribbon, a profit, or the question whether gold shall hurry the work
            case 3 when any is { State: BuildingState.Normal }: any.StartUpgrade(); break;
            case 4 when any is { State: BuildingState.Normal }: any.UpgradeImmediately(); break;
            case 5 when any is { State: BuildingState.Normal, CanMoveToWarehouse: true } && buildings.Length > 4: PutAway(any); break;
            case 6 when game.BuildingWarehouseManager.NewBuildings.Concat(game.BuildingWarehouseManager.StoredBuildings).FirstOrDefault() is { } entry: TakeOut(entry); break;
            case 7: Road(); break;
            case 8: Gift(); break;
            case 9 when any is { State: BuildingState.Normal }: Place(new BuildConfirmMovePopupRequest(any, true, null), from: any.Index); break;
        }
        if (Scenes.FindFirst<SpeedupPopup>() is { } question) question.OnSpeedupClicked();
        step(1);
        game.PopupManager.CloseAllOpenPopups(true);
        step(1);
    }

    /// <summary>Everything that was paid for or earned. What time alone changes isn't in it; a site may have become a house since.</summary>
    public static string See(Game game)
    {
        Currencies money = game.GameState.Balance + game.GameState.LevelUpReward;
        int herbs = Enumerable.Range(0, UserInfo.Materials.Count).Sum(UserInfo.GetXLSP);
        // A gift that waits for its window is paid when the town opens next.
        foreach (Reward waiting in StorageController.GameRoot.GetStorageDict("PendingRewards").GetModels("Rewards", node => new Reward(node, game.Properties)))
            (money, herbs) = (money + waiting.Currencies, herbs + waiting.Collectibles.Sum(thing => thing.Count));
        IEnumerable<string> buildings = Island.IsometricGrid.Tiles.OfType<KVOBuilding>().OrderBy(building => building.Index.u).ThenBy(building => building.Index.v)
            .Select(building => $"{building.Index.u},{building.Index.v} {building.BuildingProperties.BaseKey} {building.CurrentLevel + (building.IsUpgrading ? 1 : 0)}"
                + $"{(building.State == BuildingState.Constructing ? "…" : "")}");
        return $"cash {Whole("Cash")} gold {Whole("Gold")} herbs {herbs} roads {Island.RoadBuilder.GetRoadCount(_ => true)} stored {game.BuildingWarehouseManager.AllBuildingsCount} | {string.Join(" | ", buildings)}";

        decimal Whole(string currency) => Math.Round(money.GetValue(currency), MidpointRounding.AwayFromZero);
    }

    void Build(BuildFinishType type)
    {
        BuildingProperties[] kinds = [.. _kinds.Where(kind => game.GameState.CanAfford(kind.BaseConstructionCost))];
        if (kinds.Length == 0) return;
        BuildingProperties kind = random.GetItems(kinds, 1)[0];
        Place(new BuildConfirmBuyPopupRequest(kind, type == BuildFinishType.Instant ? Currency.GoldCurrency(2) : kind.BaseConstructionCost, type == BuildFinishType.Normal, type));
    }

    void TakeOut(BuildingWarehouseManager.StoredBuilding entry)
    {
        BuildingWarehouseManager warehouse = game.BuildingWarehouseManager;
        bool isNew = warehouse.NewBuildings.Contains(entry) && !entry.HasStood;
        if (warehouse.GetProperties(entry) is { } kind) Place(new BuildConfirmWarehousePopupRequest(kind, isNew, entry.Level, entry.IsCashBuilding, building =>
        {
            if (warehouse.RemoveBuilding(entry)) building.BuildFromWarehouse(isNew, entry.Level);
        }));
    }

    /// <param name="from">Where it stands now, if it stands already.</param>
    void Place(PopupRequest request, GridIndex? from = null)
    {
        game.PopupManager.RequestPopup(request);
        step(1);
        Builder builder = Island.Builder;
        for (int i = 0; i < 60 && builder.IsBuilding && (!builder.CanBuild() || builder.PreviewTile!.Index == from); i++)
            builder.PreviewTile!.UpdatePosition(random.GetItems(_land, 1)[0], Vector2.Zero, false);
        // The last building may still be landing while another window stands in the way of the bar.
        if (builder.IsBuilding && builder.CanBuild() && Scenes.FindFirst<BuildConfirmPopup>() is { IsOpen: true } bar) bar.OnFinishClicked();
    }

    void PutAway(KVOBuilding building)
    {
        (BuildingProperties kind, int level, bool wasBuiltWithCash) = (building.BuildingProperties, building.CurrentLevel, building.WasBuiltWithCash);
        if (game.BuildingWarehouseManager.VacantUnlockedSlots > 0 && building.DemolishImmediately(true))
            game.BuildingWarehouseManager.SaveBuilding(kind, level, wasBuiltWithCash, false, WarehouseSource.OnePointFive);
    }

    void Road()
    {
        game.PopupManager.RequestPopup(new RoadSelectionPopupRequest());
        step(1);
        if (Scenes.FindFirst<RoadSelectionPopup>() is not { } popup) return;
        GridIndex place = new(random.Next(4, 40), random.Next(4, 40));
        for (int i = 0; i < 3; i++) Island.RoadBuilder.PlaceRoad(new GridIndex(place.u + i, place.v));
        popup.OnConfirmRoadBuildClicked();
    }

    /// <summary>It comes with one deed and is taken with a later one, as from a window.</summary>
    void Gift()
    {
        if (_waiting == null)
        {
            _waiting = new Reward(new Currencies([Currency.CashCurrency(500), Currency.GoldCurrency(20)]));
            _waiting.Add(CollectibleType.Material, random.Next(5), 2);
            game.PendingRewards.Add(_waiting, earned: true);
            return;
        }
        game.PendingRewards.Claim(_waiting);
        _waiting = null;
    }
}
