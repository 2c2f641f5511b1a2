namespace Lanting;

/// <summary>What an island has reached, as a save tells it. <see cref="KVOIslandState"/> writes it there, all others read it here.</summary>
public sealed class IslandFigures
{
    readonly StorageDictionary _state, _grid;

    IslandFigures(StorageDictionary island) => (_state, _grid) =
        (Node(island, IslandBootstrapper.IslandStateStorageKey), Node(island, IslandBootstrapper.IsometricGridStorageKey));

    /// <summary>An island of the player. During a visit the open save is the friend's, and tells nothing of him.</summary>
    public static IslandFigures Of(IslandId island) => In(Const.isVisting ? new StorageDictionary() : StorageController.GameRoot, island);

    public static IslandFigures In(StorageDictionary save, IslandId island) => new(Node(save, IslandBootstrapper.GetIslandStorageKey(island)));

    /// <summary>The player's island that was opened last. The next one opens by what it has reached.</summary>
    public static IslandFigures Newest => Of(IslandExtensions.GetIsland(GameInfo.landUnlockNum - 1));

    /// <summary>Its player has set foot on it.</summary>
    public bool IsSettled => _state.Contains(KVOIslandState.HappinessKey);

    public int Happiness => _state.Get(KVOIslandState.HappinessKey, 0);
    public int Population => _state.Get(KVOIslandState.PopulationKey, 0);
    public int Housing => _state.Get(KVOIslandState.HousingKey, 0);
    public int Employees => _state.Get(KVOIslandState.EmployeesKey, 0);
    public int Jobs => _state.Get(KVOIslandState.JobsKey, 0);

    /// <summary>How many buildings stand there, finished or not.</summary>
    public int Buildings => _grid.InternalDictionary.Values.Count(entry =>
        entry is Dictionary<string, object?> tile && tile.GetValueOrDefault("PrefabName") is string key && BuildingsAssetCollection.IsBuilding(key));

    /// <summary>An island that was never opened leaves no trace in the save by being asked for.</summary>
    static StorageDictionary Node(StorageDictionary parent, string key) => parent.GetModel(key, node => node, new StorageDictionary());
}
