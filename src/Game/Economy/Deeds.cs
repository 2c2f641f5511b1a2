namespace Lanting;

/// <summary>What is counted on each island. Story is no count but how far its tale has come.</summary>
public enum Deed { SpeedUp, Exchange, Upgrade, Expansion, Income, Stored, Story, Catch }

/// <summary>
/// What the player has done on each island, for quests, the story and the server. It is counted in the save; the server is
/// told from there, and again when the town opens if it has missed anything.
/// </summary>
public static class Deeds
{
    const string StorageKey = "Deeds", IsSharedKey = "Shared";

    /// <summary>In the order of <see cref="Deed"/>: the key in the save, the server's name for it, and where it hears of a change.</summary>
    static readonly (string Key, string Column, string Path)[] Names =
    [
        ("SpeedUps", "building_acceleration", "/Api/User/Acceleration"),
        ("Exchanges", "currency_exchange", "/Api/User/Currency"),
        ("Upgrades", "building_upgrade", "/Api/User/Upgrade"),
        ("Expansions", "building_expansion", "/Api/User/Expansion"),
        ("Incomes", "receive_income", "/Api/User/ReceiveIncome"),
        ("Stored", "building_recycling", "/Api/User/Recycling"),
        ("Story", "task_progress", "/Api/User/TaskProgress"),
        ("Catches", "fishing", "/Api/User/Fishing")
    ];

    static Deeds() => Statics.OnReset(() => Counted = null);

    /// <summary>The deed, its island, and how often it was done there.</summary>
    public static event Action<Deed, IslandId, int>? Counted;

    /// <summary>Counts a deed once more on the open island.</summary>
    public static void Count(Deed deed) => Set(Const.curLandId, deed, Of(Const.curLandId, deed) + 1);

    public static int Of(IslandId island, Deed deed) => island == IslandId.None ? 0 : On(island).GetOrNew(Names[(int)deed].Key, 0);

    public static void Set(IslandId island, Deed deed, int count)
    {
        if (Const.isVisting || island == IslandId.None || count == Of(island, deed)) return;
        StorageDictionary counts = On(island);
        counts.Set(Names[(int)deed].Key, count);
        if (counts.GetOrNew(IsSharedKey, false)) Report(island, deed, count);
        StorageController.Save();
        Counted?.Invoke(deed, island, count);
    }

    /// <summary>
    /// Compares with the server's counts. Those of towns from before the save had any are taken over, and what was done in the
    /// meantime is added; from then on a difference only means that the server has missed something.
    /// </summary>
    internal static void Share(IslandId island, Func<string, int> serverCount)
    {
        StorageDictionary counts = On(island);
        bool isShared = counts.GetOrNew(IsSharedKey, false);
        for (Deed deed = 0; (int)deed < Names.Length; deed++)
        {
            int here = Of(island, deed), there = serverCount(Names[(int)deed].Column);
            int count = isShared || deed == Deed.Story ? Math.Max(here, there) : here + there;
            if (count != here) counts.Set(Names[(int)deed].Key, count);
            if (count != there) Report(island, deed, count);
        }
        counts.Set(IsSharedKey, true);
    }

    static StorageDictionary On(IslandId island) => StorageController.GameRoot.GetStorageDictOrNew(StorageKey).GetStorageDictOrNew(island.ToString());

    static void Report(IslandId island, Deed deed, int count) =>
        MyGameServer.Report(Names[(int)deed].Path, Profile.Text(count), deed == Deed.Catch ? "landid" : "islandsid", (int)island + 1);
}
