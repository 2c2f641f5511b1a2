namespace Lanting;

/// <summary>The client of the game's server. Still to come: until then changes are only announced inside the game.</summary>
public static class MyGameServer
{
    static MyGameServer() => Statics.OnReset(() =>
    {
        allLandQuestNum.Clear();
        Reported = null;
        (landUnlockNum, errorMsg) = (-1, "");
    });

    /// <summary>A changed value is on its way: the request's path and its fields.</summary>
    public static event Action<string, string>? Reported;

    /// <summary>Where the server answers.</summary>
    public static string Address => HomeServer.Address;

    public static List<QuestControl> allLandQuestNum { get; } = [];

    /// <summary>The number of open islands that the server confirmed last, −1 before.</summary>
    public static int landUnlockNum { get; private set; } = -1;
    public static string errorMsg { get; private set; } = "";

    /// <summary>Saves the game and uploads it in the background.</summary>
    public static void UpFileToServer() => StorageController.Save();

    /// <summary>Tells the server a changed value.</summary>
    /// <param name="field">Names what the value belongs to, "islandsid" or "type"; none for the player himself.</param>
    public static void Report(string path, string num, string field = "", int of = 0) =>
        Reported?.Invoke(path, field == "" ? $"num={num}" : $"{field}={of}&num={num}");

    /// <summary>Answers 1 when taken, 0 when refused, 2 on a fault of the server.</summary>
    public static void SetUnlockLandNum(int num, Action<int> answered)
    {
        Report("/Api/User/Jsdys", num.ToString());
        landUnlockNum = num;
        answered(1);
    }

    public static void SetFanRongDu(int num, Action<int> answered)
    {
        Report("/Api/User/Prosperity", num.ToString());
        answered(1);
    }
}
