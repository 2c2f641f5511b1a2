namespace Lanting;

/// <summary>Notes, once, that a game carries another user's id than the device does.</summary>
public static class UserIdLogger
{
    const string HasLoggedKey = "UserIdLogger.HasLogged";
    const string WebServiceKey = "WebService";
    const string UserIdKey = "UserId";

    public static void Log()
    {
        StorageDictionary forever = StorageController.ForeverRoot;
        if (forever.Get(HasLoggedKey, false)) return;
        if (TryGetUserId(forever, out long device) && TryGetUserId(StorageController.GameRoot, out long game) && device != game)
            forever.Set(HasLoggedKey, true);
    }

    public static bool TryGetUserId(StorageDictionary root, out long userId)
    {
        userId = -1;
        if (!root.Contains(WebServiceKey) || !root.GetStorageDict(WebServiceKey).Contains(UserIdKey)) return false;
        userId = root.GetStorageDict(WebServiceKey).Get(UserIdKey, -1L);
        return true;
    }
}
