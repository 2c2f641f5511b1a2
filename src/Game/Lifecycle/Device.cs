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
        FirstVersion = FollowSave(StorageController.GameRoot);
    }

    public User User { get; }
    public Settings Settings { get; }
    public int NumberOfLowMemoryWarnings { get; private set; }

    /// <summary>The version in which the open game was begun.</summary>
    public KVOGameVersion FirstVersion { get; private set; }

    public void OnLowMemory() => NumberOfLowMemoryWarnings++;

    /// <summary>Writes into the tree that is open now: the one read at the start may have been replaced since.</summary>
    public void Serialize(StorageDictionary storage)
    {
        User.Serialize(storage.GetStorageDict(UserKey));
        Settings.Serialize(storage.GetStorageDict(SettingsKey));
        storage.Set(NumberOfLowMemoryWarningsKey, NumberOfLowMemoryWarnings);
    }

    /// <summary>Log-in may open another game than the one that was open at the start. A new one begins in the version that runs.</summary>
    public KVOGameVersion FollowSave(StorageDictionary game)
    {
        if (game.Contains(FirstVersionKey)) return FirstVersion = new KVOGameVersion(game.GetStorageDict(FirstVersionKey));
        FirstVersion = KVOGameVersion.GetCurrentVersion();
        game.Set(FirstVersionKey, FirstVersion);
        return FirstVersion;
    }
}
