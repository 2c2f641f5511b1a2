namespace Lanting;

/// <summary>A save notes whose town it holds and when the player last changed it, by the trusted clock.</summary>
static class TownOwner
{
    const string RootName = "GameRoot", PlayerKey = "Player", ChangedKey = "Changed";

    public static void Stamp()
    {
        StorageController.GameRoot.Set(PlayerKey, UserInfo.userID);
        StorageController.GameRoot.Set(ChangedKey, AntiCheatDateTime.UtcNow);
    }

    /// <summary>When the player last changed the town in this file; never for another player's town. What is no save throws.</summary>
    public static DateTime LastChange(byte[] save, int player)
    {
        if (!SaveReader.Read(save).TryGetValue(RootName, out object? root) || root is not Dictionary<string, object?> node) return default;
        StorageDictionary game = new(node);
        return game.Get(PlayerKey, 0) == player ? game.GetDateTime(ChangedKey, default) : default;
    }
}
