using System.Text.Json;

namespace Lanting;

/// <summary>The player's numbers and the whole town, kept in step with the server.</summary>
public static partial class MyGameServer
{
    const float LastWordsSeconds = 2;

    static ReportQueue _reports = new(Send);
    static TownUpload _upload = new();

    /// <summary>The number of open islands that the server confirmed last, −1 before.</summary>
    public static int landUnlockNum { get; private set; } = -1;

    /// <summary>Tells the server a changed value of whoever is logged in.</summary>
    /// <param name="field">Names what the value belongs to, "islandsid" or "type"; none for the player himself.</param>
    public static void Report(string path, string num, string field = "", int of = 0) => Add(new Report(UserInfo.userID, path, num, field, of));

    /// <summary>Answers 2 on a fault of the server.</summary>
    public static void SetUnlockLandNum(int num, Action<int> answered) => Add(new Report(UserInfo.userID, "/Api/User/Jsdys", Profile.Text(num), "", 0, reply =>
    {
        if (reply.IsYes)
        {
            landUnlockNum = reply.Info.Int("jsdys");
            // A new island may open an event.
            if (reply.Info.Text("level_activity") != "") SDKControl.ChongjiActivity = reply.Info.Int("level_activity");
        }
        answered(reply.Code is 0 or 1 ? reply.Code : 2);
    }));

    /// <summary>Takes spent friend points away, once for each number.</summary>
    public static void KouFriendPointNum(int points, string number, Action told) =>
        Add(new Report(UserInfo.userID, "/Api/User/Xianyou", Profile.Text(points), "", 0, _ => told()) { Claim = number });

    /// <summary>One of the purse's sums.</summary>
    /// <param name="told">Hears whether the server has taken it.</param>
    public static void TellSum(string path, long sum, Action<bool> told) => Add(new Report(UserInfo.userID, path, Profile.Text(sum), "", 0, reply => told(reply.IsYes)));

    /// <summary>Prosperity.</summary>
    public static void SetFanRongDu(int num, Action<int> answered) =>
        Add(new Report(UserInfo.userID, "/Api/User/Prosperity", Profile.Text(num), "", 0, reply => answered(YesOrNo(reply))));

    /// <summary>
    /// What was done on all islands, for <see cref="Deeds"/>; their figures are known to the save. Islands that the game doesn't know are
    /// skipped. Without an answer it asks again: until then the server hears of no deed.
    /// </summary>
    public static void GetAllLandData()
    {
        int player = UserInfo.userID;
        Post(serverUrl + "/Api/User/GetIslands", Me).Then(call =>
        {
            if (!Whereabouts.IsHome(player)) return; // the own town asks anew when it opens
            if (Read(call) is { IsYes: true } reply) TakeIslands(reply.Rows);
            else ServerLink.Instance.AfterReal(TimeoutSeconds, GetAllLandData);
        });
    }

    public static void GetOneLandData(int island) => Ask("/Api/User/GetOneIslands", $"{Me}&islandsid={island}");

    /// <summary>Materials and pieces of equipment. Without an answer it asks again: until they are known nothing is reported of them.</summary>
    public static void GetZBAndSP()
    {
        int player = UserInfo.userID;
        Post(serverUrl + "/Api/User/GetXlspZb", Me).Then(call =>
        {
            if (player != UserInfo.userID || UserInfo.Materials.IsLoaded) return;
            if (Read(call) is { IsYes: true } reply)
            {
                UserInfo.Materials.Load(Counts(reply, "xlsps"));
                UserInfo.Pieces.Load(Counts(reply, "zbs"));
            }
            else ServerLink.Instance.AfterReal(TimeoutSeconds, GetZBAndSP);
        });

        static List<(int, int)> Counts(ServerReply reply, string shelf) => [.. reply.Info.List(shelf).Select(row => (row.Int("type"), row.Int("number")))];
    }

    /// <summary>
    /// Fetches a player's town: 1 it lies ready, 2 the server has none, 3 a friend's is spoilt, 0 it could not be had. The own one takes
    /// the place of the save on this machine, unless that was changed later. When there is none at all, the machine is made ready
    /// for a new game.
    /// </summary>
    public static void CheckFriendFile(int player, Action<int> answered) => CheckFriendFile(player, null, answered);

    /// <param name="patience">A town that comes after its end replaces nothing, and nobody hears of it.</param>
    internal static void CheckFriendFile(int player, Patience? patience, Action<int> answered) => Download(player, town =>
    {
        if (patience?.End() == false) return;
        if (town == null) Answer(TownArrival.Failed);
        else if (player == UserInfo.userID) Answer(TownArrival.TakeOwn(town));
        else ServerLink.Instance.Run(TownArrival.TakeFriend(player, town.Save, Answer));

        void Answer(int outcome)
        {
            if (outcome == TownArrival.Failed) errorMsg = "login.download_failed";
            else if (player == UserInfo.userID) _upload.FollowSaves(town!.Number);
            answered(outcome);
        }
    });

    /// <inheritdoc cref="TownUpload.WhenNewest"/>
    internal static void WhenNewest(Action ask, Action tooLate) => _upload.WhenNewest(ask, tooLate);

    /// <inheritdoc cref="TownDownload.Start"/>
    internal static void Download(int player, Action<TownDownload?> done, long known = -1) =>
        TownDownload.Start(player, Post(serverUrl + "/Api/Home/Down", $"userid={player}"), done, known);

    /// <summary>The player's town on this machine was the later one and stayed. The server may have missed what was earned and spent in it.</summary>
    public static bool IsTownFromHere { get; internal set; }

    /// <summary>Where the town of another player lies after its download.</summary>
    public static string GetFriendPath(int player) => Path.Combine(StorageController.StoragePath, $"Data{player}.txt");

    /// <summary>No frame may follow. What waits is sent now, the town as it stands too, and gets a moment to arrive.</summary>
    internal static void SendEverything()
    {
        if (UserInfo.userID == 0) return;
        if (Const.isEnterGame && !Const.isVisting)
        {
            ServerPurse.IsLeaving = true;
            StorageController.Save();
            StorageController.Finish();
            ServerPurse.IsLeaving = false;
        }
        Http.Finish(LastWordsSeconds); // nothing older may arrive after the last words
        _reports.SendAll();
        _upload.SendNow();
        Http.Finish(LastWordsSeconds);
    }

    /// <summary>For whoever wants to watch the reports leave.</summary>
    internal static event Action<Report>? Reported;

    static void Add(Report report)
    {
        if (report.Player == 0 || _isReading) return;
        Reported?.Invoke(report);
        _reports.Add(report);
    }

    static void TakeIslands(List<JsonElement> rows)
    {
        foreach (JsonElement row in rows)
        {
            int island = row.Int("num") - 1;
            if (((IslandId)island).IsValid()) Deeds.Share((IslandId)island, column => row.Int(column));
        }
        StorageController.Save();
    }

    static HttpCall Send(Report report)
    {
        HttpCall call = Post(report.Url, report.Fields + Once(report.Claim));
        if (report.Answered is { } answered) call.Then(call =>
        {
            if (Read(call) is not { IsFailure: false } reply) return;
            errorMsg = reply.Message;
            answered(reply);
        });
        return call;
    }

    static void ForgetTown()
    {
        (landUnlockNum, IsTownFromHere) = (-1, false);
        Reported = null;
        (_reports, _upload) = (new ReportQueue(Send), new TownUpload());
    }
}
