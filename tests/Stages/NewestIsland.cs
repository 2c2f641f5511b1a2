namespace Lanting;

/// <summary>What the player's newest island has reached, written into his save without years of play.</summary>
public static class NewestIsland
{
    const string House = "treeGrass01";

    public static void Reach(int level, int buildings, int people, int employees, int happiness)
    {
        UserInfo.level = level;
        StorageDictionary island = StorageController.GameRoot.GetStorageDict($"Island{GameInfo.landUnlockNum:00}"),
            state = island.GetStorageDict("IslandState"), grid = island.GetStorageDict("IsometricGrid");
        state.Set(KVOIslandState.PopulationKey, people);
        state.Set(KVOIslandState.EmployeesKey, employees);
        state.Set(KVOIslandState.HappinessKey, happiness);
        for (int i = IslandFigures.Newest.Buildings; i < buildings; i++) grid.GetStorageDict($"{House}{i}").Set("PrefabName", House);
    }
}
