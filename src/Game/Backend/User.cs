namespace Lanting;

/// <summary>Who plays on this device.</summary>
public sealed class User
{
    const string UserKeyKey = "UserKey";
    const string IsPayingUserKey = "IsPayingUser";

    public User(StorageDictionary storage)
    {
        UserKey = storage.Get(UserKeyKey, "");
        IsPayingUser = storage.Get(IsPayingUserKey, false);
    }

    public string UserKey { get; private set; }
    public bool IsPayingUser { get; private set; }

    public void SetUserKey(string userKey) => UserKey = userKey;
    public void SetPayingUser() => IsPayingUser = true;

    public void Serialize(StorageDictionary storage)
    {
        storage.Set(UserKeyKey, UserKey);
        storage.Set(IsPayingUserKey, IsPayingUser);
    }
}
