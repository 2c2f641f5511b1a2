namespace Lanting;

/// <summary>What belongs to this machine rather than to a game: who plays, the settings, how often memory ran short.</summary>
public sealed class Device
{
    const string UserKey = "Device";
    const string SettingsKey = "Settings";
    const string NumberOfLowMemoryWarningsKey = "NumberOfLowMemoryWarnings";
    const string FirstVersionKey = "FirstVersion";

    public Device(StorageDictionary storage)
    {
        User = new User(storage.GetStorageDict(UserKey));
        Settings = new Settings(storage.GetStorageDict(SettingsKey));
        NumberOfLowMemoryWarnings = storage.Get(NumberOfLowMemoryWarningsKey, 0);
        FirstVersion = ResolveFirstVersion(StorageController.GameRoot);
    }

    public User User { get; }
    public Settings Settings { get; }
    public int NumberOfLowMemoryWarnings { get; private set; }

    /// <summary>The version in which the game that was open at the start was begun.</summary>
    public KVOGameVersion FirstVersion { get; }

    public void OnLowMemory() => NumberOfLowMemoryWarnings++;

    /// <summary>Writes into the tree that is open now: the one read at the start may have been replaced since.</summary>
    public void Serialize(StorageDictionary storage)
    {
        User.Serialize(storage.GetStorageDict(UserKey));
        Settings.Serialize(storage.GetStorageDict(SettingsKey));
        storage.Set(NumberOfLowMemoryWarningsKey, NumberOfLowMemoryWarnings);
    }

    static KVOGameVersion ResolveFirstVersion(StorageDictionary game)
    {
        if (game.Contains(FirstVersionKey)) return new KVOGameVersion(game.GetStorageDict(FirstVersionKey));
        KVOGameVersion current = KVOGameVersion.GetCurrentVersion();
        game.Set(FirstVersionKey, current);
        return current;
    }
}
