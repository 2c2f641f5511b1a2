namespace Lanting;

/// <summary>
/// The services around a game: remote values and the store. One lives as long as its
/// <see cref="Model"/>, and what it knows belongs to the machine's tree that survives a new game.
/// </summary>
public sealed class GameServer(StorageDictionary storage, Device device)
{
    const string WebServiceStorageKey = "WebService";

    public RoutineRunner ServerRoutineRunner { get; } = new("ServerRoutineRunner");
    public GameBackendServer GameBackendServer { get; } = new();
    public WebService WebService { get; } = new(storage.GetStorageDict(WebServiceStorageKey));
    public CrossPromo CrossPromo => field ??= new CrossPromo(ServerRoutineRunner);
    public IAPStore IAPStore { get; } = new(device.User);

    /// <summary>Tells after each sync whether it succeeded.</summary>
    public event Action<bool>? ServerSyncEvent;

    public bool LastSyncSuccess => WebService.LastSyncSuccess;

    /// <summary>Balance values that replace those of the balance file. The remote configuration has the last word.</summary>
    public Dictionary<string, string> OverriddenGameProperties
    {
        get
        {
            Dictionary<string, string> overrides = new(WebService.OverriddenGameProperties);
            foreach ((string key, string value) in CloudServicesManager.RemoteConfig.OverriddenGameProperties) overrides[key] = value;
            return overrides;
        }
    }

    public IEnumerator SyncWithServer()
    {
        yield return Wait.EndOfFrame;
        ServerSyncEvent?.Invoke(LastSyncSuccess);
    }

    /// <summary>Writes into the tree that is open now: the one read at the start may have been replaced since.</summary>
    public void Serialize() => WebService.Serialize(StorageController.ForeverRoot.GetStorageDict(WebServiceStorageKey));

    public void Release()
    {
        ServerRoutineRunner.Release();
        GameBackendServer.Release();
    }
}
