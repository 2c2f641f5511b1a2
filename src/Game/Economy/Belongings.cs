namespace Lanting;

/// <summary>
/// What the player owns besides money and buildings: herbs, clothes, the rank of practice. It lies in the save with the town it
/// was earned in, so that a game that ends at any moment pays nothing twice and loses nothing; the server shows it to others.
/// </summary>
public static class Belongings
{
    const string StorageKey = "Belongings", RankKey = "Rank", ProgressKey = "Progress", WornKey = "Worn", MaterialsKey = "Materials", PiecesKey = "Pieces", AwayKey = "Away";

    static Belongings() => Statics.OnReset(() => IsAway = false);

    /// <summary>A visit begins: what it brings reaches only the server until the player is home again.</summary>
    public static bool IsAway { get; set; }

    static StorageDictionary Storage => StorageController.GameRoot.GetStorageDict(StorageKey);

    /// <summary>The player enters the town: what the save knows counts, and the server hears where it differs.</summary>
    public static void Open()
    {
        IsAway = false;
        StorageDictionary storage = Storage;
        if (!storage.Contains(RankKey) || storage.Get(AwayKey, false)) return;
        UserInfo.Level_xl = storage.Get(RankKey, 1);
        UserInfo.Level_xljd = storage.Get(ProgressKey, 1);
        UserInfo.Level_zb = storage.Get(WornKey, UserInfo.Level_zb);
        if (storage.Contains(MaterialsKey)) UserInfo.Materials.Restore(storage.GetList<int>(MaterialsKey));
        if (storage.Contains(PiecesKey)) UserInfo.Pieces.Restore(storage.GetList<int>(PiecesKey));
    }

    /// <summary>Into the player's own save, once he has entered.</summary>
    public static void Serialize()
    {
        StorageDictionary storage = Storage;
        storage.Set(RankKey, UserInfo.Level_xl);
        storage.Set(ProgressKey, UserInfo.Level_xljd);
        storage.Set(WornKey, UserInfo.Level_zb);
        storage.Set(AwayKey, IsAway);
        if (UserInfo.Materials.AreKnown) storage.Set(MaterialsKey, UserInfo.Materials.ToList());
        if (UserInfo.Pieces.AreKnown) storage.Set(PiecesKey, UserInfo.Pieces.ToList());
    }
}
