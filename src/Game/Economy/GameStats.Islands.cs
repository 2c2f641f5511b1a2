namespace Lanting;

/// <summary>What stands where: followed on the open island, kept for all.</summary>
public sealed partial class GameStats
{
    const string NumberOfDict = "NumberOf", CashCountDict = "CashCount", UnlockedSurfaceTypeCounts = "UnlockedSurfaceTypeCounts", IslandStatsData = "IslandStatsData";

    IslandId _islandId = IslandId.None;
    IsometricIsland? _currentIsland;
    GridTile? _carried;

    public int NumberOfUnlockedElements { get => Read<int>("NumberOfUnlockedElements"); set => Write(value, "NumberOfUnlockedElements"); }
    public int NumberOfUsedElements { get => Read<int>("NumberOfUsedElements"); set => Write(value, "NumberOfUsedElements"); }
    public int NumberOfBuildings { get => Read<int>("NumberOfBuildings"); set => Write(value, "NumberOfBuildings"); }
    public int NumberOfRoadsBuilt { get => Read<int>("NumberOfRoadsBuilt"); set => Write(value, "NumberOfRoadsBuilt"); }

    /// <summary>How many buildings of a kind stand on all islands, and how many of them were bought with cash.</summary>
    public int NumberOf(string objectName) => _storage.GetStorageDictOrNew(NumberOfDict).GetOrNew(objectName, 0);
    public int CashCount(string objectName) => _storage.GetStorageDictOrNew(CashCountDict).GetOrNew(objectName, 0);
    public int GetSurfaceTypeElementsUnlocked(SurfaceType surfaceType) => _storage.GetStorageDictOrNew(UnlockedSurfaceTypeCounts).GetOrNew(surfaceType.ToString(), 0);

    /// <summary>Grass and water are everywhere, other ground comes with further islands.</summary>
    public bool HasGroundFor(BuildingProperties building) =>
        building.SurfaceType is SurfaceType.AnyTypeOfLand or SurfaceType.Grass or SurfaceType.Water || GetSurfaceTypeElementsUnlocked(building.SurfaceType) > 0;

    public void SetIslandId(IslandId islandId) => _islandId = islandId;

    /// <summary>Follows another island, or none. One that is seen for the first time is counted.</summary>
    public void SetCurrentIsland(IsometricIsland? isometricIsland)
    {
        Release();
        _currentIsland = isometricIsland;
        if (isometricIsland == null) return;
        if (GetIslandStats(isometricIsland.IslandId) == null)
            new KVOIslandStats(_storage.GetStorageDictOrNew(IslandStatsData).GetStorageDictOrNew(isometricIsland.IslandId.ToString())).PopuplateStats(isometricIsland);
        isometricIsland.Builder.BuildingBuiltEvent += OnBuildingBuilt;
        isometricIsland.RoadBuilder.RoadBuiltEvent += OnRoadBuilt;
        isometricIsland.RoadBuilder.RoadRemovedEvent += OnRoadRemoved;
        isometricIsland.IsometricGrid.GridTileRemovedEvent += OnTileRemoved;
    }

    public void Release()
    {
        if (_currentIsland == null) return;
        _currentIsland.Builder.BuildingBuiltEvent -= OnBuildingBuilt;
        _currentIsland.RoadBuilder.RoadBuiltEvent -= OnRoadBuilt;
        _currentIsland.RoadBuilder.RoadRemovedEvent -= OnRoadRemoved;
        _currentIsland.IsometricGrid.GridTileRemovedEvent -= OnTileRemoved;
        (_currentIsland, _carried) = (null, null);
    }

    public void AddNumberOfMaxLevelBuildings(int delta)
    {
        if (GetIslandStats(_islandId) is { } island) island.MaxLevelBuildingCount += delta;
        else Log.Error("islandStats is null can't add max level building to MaxLevelBuildingCount");
    }

    public void AddBuildingPurchased(BuildingProperties buildingProperties, Currencies spent)
    {
        if (spent.ContainsPositive(GameState.GoldCurrency) && buildingProperties.BaseConstructionCost.IsMatchingName(GameState.GoldCurrency)) GlobalBuildingsBuiltWithGold++;
    }

    public void OnNewBlockUnlocked(ExpansionBlock block)
    {
        StorageDictionary surfaces = _storage.GetStorageDictOrNew(UnlockedSurfaceTypeCounts);
        foreach (GridElement cell in block.Cells())
        {
            if (cell.Type == SurfaceType.None) continue;
            NumberOfUnlockedElements++;
            Add(surfaces, cell.Type.ToString(), 1);
        }
    }

    /// <summary>The counts of one island, none before it was first opened.</summary>
    KVOIslandStats? GetIslandStats(IslandId islandId) =>
        _storage.GetStorageDictOrNew(IslandStatsData).GetModel<KVOIslandStats?>(islandId.ToString(), node => new KVOIslandStats(node), null);

    /// <summary>One from the warehouse is an old one: what stands is counted, what was built is not.</summary>
    void OnBuildingBuilt(GridTile tile, bool newBuilding)
    {
        if (tile == _carried)
        {
            _carried = null;
            return;
        }
        if (tile is Building && _currentIsland?.Expansions.GetBlockForIndex(tile.Index) is { Unlocked: true }) NumberOfUsedElements += Footprint(tile);
        if (tile is not KVOBuilding { BuildingProperties.Activatable: false } building) return;
        Add(_storage.GetStorageDictOrNew(NumberOfDict), building.BuildingProperties.BaseKey, 1);
        if (building.WasBuiltWithCash) Add(_storage.GetStorageDictOrNew(CashCountDict), building.BuildingProperties.BaseKey, 1);
        NumberOfBuildings++;
        if (building is KVODecoration && GetIslandStats(_islandId) is { } island) island.DecorationsCount++;
        if (!newBuilding) return;

        string? kind = building switch
        {
            KVOCommercialBuilding => "Commercial",
            KVOResidentialBuilding => "Residential",
            KVOCommunityBuilding => "Community",
            KVODecoration => "Decoration",
            _ => null
        };
        if (kind != null) Increase($"NumberOf{kind}BuildingsBuilt");
        if (tile.Element.Type is not (SurfaceType.None or SurfaceType.AnyTypeOfLand)) Increase($"NumberOfBuildingsBuiltOn{tile.Element.Type}");
    }

    /// <summary>What is carried elsewhere still counts: the game may end before it is set down.</summary>
    void OnTileRemoved(GridTile tile)
    {
        if (tile.Status != GridTileStatus.Destroyed)
        {
            _carried = tile;
            return;
        }
        // Trees, signs and roads were never counted either.
        if (tile is Building) NumberOfUsedElements -= Footprint(tile);
        if (tile is not KVOBuilding building) return;
        string key = building.BuildingProperties.BaseKey;
        Add(_storage.GetStorageDictOrNew(NumberOfDict), key, -1);
        if (building.WasBuiltWithCash && CashCount(key) > 0) Add(_storage.GetStorageDictOrNew(CashCountDict), key, -1);
        NumberOfBuildings--;
        if (GetIslandStats(_islandId) is not { } island) return;
        if (KVOIslandStats.HasMaxLevel(building)) island.MaxLevelBuildingCount--;
        if (building is KVODecoration) island.DecorationsCount--;
    }

    void OnRoadBuilt(Road road) => CountRoad(road, 1);
    void OnRoadRemoved(Road road) => CountRoad(road, -1);

    /// <summary>A bridge is two roads.</summary>
    void CountRoad(Road road, int sign)
    {
        int roads = sign * (road.IsNormalRoad ? 1 : 2);
        NumberOfRoadsBuilt += roads;
        if (GetIslandStats(_islandId) is { } island) island.RoadCount += roads;
    }

    void Increase(string key) => Write(Read<int>(key) + 1, key);

    static void Add(StorageDictionary counts, string key, int delta) => counts.Set(key, counts.GetOrNew(key, 0) + delta);
    static int Footprint(GridTile tile) => tile.Properties.Size.u * tile.Properties.Size.v;
}
