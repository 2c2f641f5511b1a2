/*
 * Keeps three counts in the island's storage node, where they can be set one at a time or all be
 * counted anew from the island by PopuplateStats.
 */
namespace Lanting;

/// <summary>Roads, decorations and fully upgraded buildings of one island.</summary>
public sealed class KVOIslandStats(StorageDictionary storage)
{
    const string RoadCountKey = "roads", DecorationCountKey = "decorations", MaxLevelBuildingCountKey = "maxLevelBuildings";

    public int RoadCount { get => storage.GetOrNew(RoadCountKey, 0); set => storage.Set(RoadCountKey, value); }
    public int DecorationsCount { get => storage.GetOrNew(DecorationCountKey, 0); set => storage.Set(DecorationCountKey, value); }
    public int MaxLevelBuildingCount { get => storage.GetOrNew(MaxLevelBuildingCountKey, 0); set => storage.Set(MaxLevelBuildingCountKey, value); }

    /// <summary>
    /// A building with a single level never counts: with MaximumLevel 1 and CurrentLevel 1 the
    /// first test fails.
    /// </summary>
    public static bool HasMaxLevel(KVOBuilding building) =>
        building.BuildingProperties.MaximumLevel > 1 && building.CurrentLevel == building.BuildingProperties.MaximumLevel;

    /// <summary>
    /// Overwrites the stored counts instead of adding to them, so repeated calls do no harm.
    /// </summary>
    public void PopuplateStats(IsometricIsland island)
    {
        RoadCount = island.IsometricGrid.FindAll<Road>().Count;
        DecorationsCount = island.BuildingsOnIsland.OfType<KVODecoration>().Count();
        MaxLevelBuildingCount = island.BuildingsOnIsland.OfType<KVOBuilding>().Count(HasMaxLevel);
    }
}
