using System.Security.Cryptography;

namespace Lanting;

/// <summary>
/// What the player owns besides money and buildings: herbs, clothes, the rank of practice, open islands. It lies in the save with
/// the town it was earned in, so that a game that ends at any moment, or has played without a connection, pays nothing twice and
/// loses nothing; the server shows it to others.
/// </summary>
public static class Belongings
{
    const string StorageKey = "Belongings", RankKey = "Rank", ProgressKey = "Progress", WornKey = "Worn", MaterialsKey = "Materials", PiecesKey = "Pieces", AwayKey = "Away";
    const string IslandsKey = "OpenIslands", AirshipKey = "Airship", AirshipIslandKey = "AirshipIsland", GuideKey = "Guide", IconKey = "Icon", SpentKey = "SpentPoints";

    static Belongings() => Statics.OnReset(() => IsAway = false);

    /// <summary>A visit begins: what it brings reaches only the server until the player is home again.</summary>
    public static bool IsAway { get; set; }

    static StorageDictionary Storage => StorageController.GameRoot.GetStorageDict(StorageKey);

    /// <summary>The player enters the town: what the save knows counts, and the server hears where it differs.</summary>
    /// <returns>False for a new game, a town from before the save knew, and one left for a visit: then the server's word counts.</returns>
    public static bool Open()
    {
        IsAway = false;
        StorageDictionary storage = Storage;
        if (!storage.Contains(RankKey) || storage.Get(AwayKey, false)) return false;
        UserInfo.Level_xl = storage.Get(RankKey, 1);
        UserInfo.Level_xljd = storage.Get(ProgressKey, 1);
        UserInfo.Level_zb = storage.Get(WornKey, UserInfo.Level_zb);
        if (storage.Contains(MaterialsKey)) UserInfo.Materials.Restore(storage.GetList<int>(MaterialsKey));
        if (storage.Contains(PiecesKey)) UserInfo.Pieces.Restore(storage.GetList<int>(PiecesKey));
        if (!storage.Contains(IslandsKey)) return true;
        GameInfo.landUnlockNum = storage.Get(IslandsKey, 1);
        GameInfo.airShipState = storage.Get(AirshipKey, 1);
        GameInfo.CurrentAirshipLand = storage.Get(AirshipIslandKey, 0);
        if (storage.Get(GuideKey, 1) is var guide && guide != GameInfo.IsTutorialHide) GameInfo.IsTutorialHide = guide;
        UserInfo.iconIndex = storage.Get(IconKey, 0);
        foreach (StorageDictionary spent in Spent) TellSpent(spent);
        return true;
    }

    /// <summary>Into the player's own save, once he has entered.</summary>
    public static void Serialize()
    {
        StorageDictionary storage = Storage;
        storage.Set(RankKey, UserInfo.Level_xl);
        storage.Set(ProgressKey, UserInfo.Level_xljd);
        storage.Set(WornKey, UserInfo.Level_zb);
        storage.Set(AwayKey, IsAway);
        storage.Set(IslandsKey, GameInfo.landUnlockNum);
        storage.Set(AirshipKey, GameInfo.airShipState);
        storage.Set(AirshipIslandKey, GameInfo.CurrentAirshipLand);
        storage.Set(GuideKey, GameInfo.IsTutorialHide);
        storage.Set(IconKey, UserInfo.iconIndex);
        if (UserInfo.Materials.AreKnown) storage.Set(MaterialsKey, UserInfo.Materials.ToList());
        if (UserInfo.Pieces.AreKnown) storage.Set(PiecesKey, UserInfo.Pieces.ToList());
    }

    /// <summary>The server counts friend points, because others give some. What was spent is noted until it knows.</summary>
    public static void SpendPoints(int points)
    {
        StorageDictionary spent = new();
        spent.Set("Points", points);
        spent.Set("Number", RandomNumberGenerator.GetHexString(16, lowercase: true));
        if (MyGameServer.HasAdditions) Spent = [.. Spent, spent]; // another server would take them anew each time that it is told
        TellSpent(spent);
    }

    static List<StorageDictionary> Spent
    {
        get => Storage.GetModels(SpentKey, note => note);
        set
        {
            Storage.Set(SpentKey, value, note => note);
            StorageController.Save();
        }
    }

    static void TellSpent(StorageDictionary spent)
    {
        string number = spent.Get("Number", "");
        int player = UserInfo.userID;
        MyGameServer.KouFriendPointNum(spent.Get("Points", 0), number, () =>
        {
            if (Whereabouts.IsHome(player)) Spent = Spent.FindAll(other => other.Get("Number", "") != number);
        });
    }
}
