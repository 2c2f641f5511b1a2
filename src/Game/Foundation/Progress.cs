namespace Lanting;

/// <summary>
/// Small marks of what the player has had, won and used up. They lie in his save, so they are the same at every computer. During a
/// visit his own still answer, and nothing is written.
/// </summary>
public static class Progress
{
    const string StorageKey = "Progress";

    /// <summary>Where they were before: each machine had its own.</summary>
    static readonly string[] MarksOfMachine = ["jznum_5", "cangku_1", "syjznum_5", "ssjznum_5", "jznum_14", "jznum_20", "xiulian", "haoyou", "DrawDay", "jinling", "youqing"];

    static StorageDictionary _marks = new();

    static Progress() => Statics.OnReset(() => _marks = new());

    public static int GetInt(string key, int otherwise = 0) => _marks.GetOrNew(key, otherwise);
    public static string GetText(string key, string otherwise = "") => _marks.GetOrNew(key, otherwise);

    public static void Set(string key, int value)
    {
        if (Const.isVisting) return;
        _marks.Set(key, value);
        StorageController.Save();
    }

    public static void Set(string key, string value)
    {
        if (Const.isVisting) return;
        _marks.Set(key, value);
        StorageController.Save();
    }

    /// <summary>Another save of the player is open, and no game is built from it yet.</summary>
    public static void FollowSave()
    {
        _marks = StorageController.GameRoot.GetStorageDictOrNew(StorageKey);
        if (Const.islogin) TakeFromMachine(); // before that the save may be anybody's
    }

    /// <summary>Adds only what the save doesn't know. It all stays on the machine, too: an older copy of the save may come back.</summary>
    static void TakeFromMachine()
    {
        foreach (string key in MarksOfMachine)
            if (!_marks.Contains(key) && PlayerStore.GetInt(key) is not 0 and var value) _marks.Set(key, value);
        string[] won = PlayerStore.GetText(LotteryManager.WonKey).Split(',', StringSplitOptions.RemoveEmptyEntries);
        if (won.Length > 0) _marks.Set(LotteryManager.WonKey, string.Join(',', LotteryManager.Won.Union(won)));
    }
}
