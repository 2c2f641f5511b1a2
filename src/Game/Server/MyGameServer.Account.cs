using System.Text.Json;

namespace Lanting;

/// <summary>The road into the town: registering, logging in, entering.</summary>
public static partial class MyGameServer
{
    /// <summary>The servers of the last log-in: all, those with a town of the player, recommended ones, and the last one played on.</summary>
    public static List<ServerEntity> serverList_all { get; } = [];
    public static List<ServerEntity> serverList_logined { get; } = [];
    public static List<ServerEntity> serverList_tuiJian { get; } = [];
    public static ServerEntity? lastLogin { get; private set; }

    /// <summary>Title and text of each notice.</summary>
    public static List<(string Title, string Content)> Notices { get; } = [];

    /// <summary>Privacy note and user agreement.</summary>
    public static string yinsi { get; private set; } = "";
    public static string yonghu { get; private set; } = "";

    /// <summary>
    /// Names and passwords must not hold what <see cref="TownServer.Envelope.CanCarry"/> refuses. An account that was admitted by
    /// this machine's key gets a new password.
    /// </summary>
    public static void UserRegist(string name, string password, string passwordRepeated, Action<int> answered)
    {
        string key = SDKControl.Kit.KeyOf(name);
        Send(serverLogin + "/Api/Register", $"name={name}&pass={password}&pass2={passwordRepeated}{(key == "" ? "" : $"&key={key}")}", reply => answered(YesOrNo(reply)));
    }

    /// <summary>What this machine may log in with from now on, in place of a password.</summary>
    public static string accountKey { get; private set; } = "";

    /// <summary>Answers 2 when the server's data makes no sense.</summary>
    /// <param name="isAwaited">A log-in that nobody waits for any more changes nothing.</param>
    public static void UserLogin(int channelId, string channelUserId, string channelUserName, string token, Action<int> answered, Func<bool>? isAwaited = null) => Send(
        serverLogin + "/Api/Login",
        $"channel_id={channelId}&channel_user_id={channelUserId}&channel_user_name={channelUserName}&token={token}&version={KVOGameVersion.GetCurrentVersion()}",
        reply =>
        {
            if (isAwaited?.Invoke() == false) return;
            int outcome = reply.IsYes ? ReadLogin(reply.Data) : 0;
            if (outcome == 1) UserInfo.Account = TownStamp.AccountOf(channelId, channelUserId);
            answered(outcome);
        });

    /// <summary>
    /// The server speaks the additions to the protocol that ours has: numbered claims and towns, the savings box. Without them whatever
    /// is sent and read keeps to the protocol alone.
    /// </summary>
    public static bool HasAdditions { get; private set; }

    /// <summary>A yes has filled the player's profile.</summary>
    public static void EnterGame(int serverId, Action<int> answered) =>
        Ask("/Api/Login/Into", $"{Me}&serverid={serverId}&channelid={SDKControl.channelid}", answered, OnYes(reply =>
        {
            ReadProfile(reply.Data);
            UserInfo.Server = serverId;
        }));

    /// <summary>Its yes has no code: it brings the texts.</summary>
    public static void XieYiGet(Action<int> answered) => Send(serverLogin + "/Api/Agreement", "", reply =>
    {
        if (reply.Data.ValueKind == JsonValueKind.Object) (yonghu, yinsi) = (reply.Data.Text("user"), reply.Data.Text("privacy"));
        answered(reply.Data.ValueKind == JsonValueKind.Object ? 1 : 0);
    });

    static int ReadLogin(JsonElement data)
    {
        try
        {
            JsonElement user = data.GetProperty("user");
            ServerEntity? last = data.Member("user_login_server") is { ValueKind: JsonValueKind.Object } server ? new ServerEntity(server) : null;
            Fill(serverList_logined, "user_server", row => new ServerEntity(row));
            Fill(serverList_tuiJian, "recommend", row => new ServerEntity(row));
            Fill(serverList_all, "server", row => new ServerEntity(row));
            Fill(Notices, "notice", row => (row.Text("title"), row.Text("content")));
            if (user.Int("userid") != UserInfo.userID) Whereabouts.Forget(); // whoever only logs in again goes on where he was
            ForgetPlayer();
            (UserInfo.userID, SDKControl.channelid, lastLogin, accountKey) = (user.Int("userid"), user.Int("channelid"), last, user.Text("token"));
            return 1;
        }
        catch (Exception error) when (error is KeyNotFoundException or FormatException or OverflowException or InvalidOperationException)
        {
            Log.Exception(error, "log-in");
            errorMsg = "login.unreadable";
            return 2;
        }

        void Fill<T>(List<T> list, string name, Func<JsonElement, T> read)
        {
            list.Clear();
            list.AddRange(data.List(name).Select(read));
        }
    }

    /// <summary>What comes from the server is no news to it.</summary>
    static bool _isReading;

    static void ReadProfile(JsonElement data)
    {
        _isReading = true;
        try
        {
            TakeProfile(data);
        }
        finally
        {
            _isReading = false;
        }
    }

    /// <summary>All members are read before the first is taken over. Without a number it is nobody's profile.</summary>
    static void TakeProfile(JsonElement data)
    {
        data.GetProperty("id");
        foreach (string number in (string[])["id", "icon", "level", "dqjyz", "xl_level", "xldqjyz", "xyz", "dz", "cf", "frd", "moyu", "ftzt", "now_island",
            "jsdys", "zpb", "jps", "yps", "yes", "newsif", "first_charge", "level_activity", "gift_12"]) data.Long(number);
        foreach (string text in (string[])["name", "zb_level", "commerce", "token"]) data.Text(text);

        UserInfo.userID = data.Int("id");
        UserInfo.niCheng = data.Text("name");
        UserInfo.iconIndex = data.Int("icon");
        UserInfo.level = data.Int("level");
        UserInfo.JingYanZhi = data.Int("dqjyz");
        UserInfo.Level_xl = data.Int("xl_level");
        UserInfo.Level_xljd = data.Int("xldqjyz");
        UserInfo.Level_zb = data.Text("zb_level");
        UserInfo.shangHuiName = data.Text("commerce");
        UserInfo.friendPoint = data.Int("xyz");
        UserInfo.likeCount = data.Int("dz");
        UserInfo.yuanBaoCount = data.Long("cf");
        UserInfo.fanRongDu = data.Int("frd");
        UserInfo.moYuCount = data.Int("moyu");
        GameInfo.airShipState = data.Int("ftzt");
        GameInfo.CurrentAirshipLand = data.Int("now_island");
        GameInfo.landUnlockNum = data.Int("jsdys");
        GameInfo.ZhuanPanBiNum = data.Int("zpb");
        GameInfo.GoldKeyNum = data.Int("jps");
        GameInfo.SilverKeyNum = data.Int("yps");
        GameInfo.FishRodNum = data.Int("yes");
        GameInfo.IsTutorialHide = data.Int("newsif");
        Const.firstPay = data.Int("first_charge");
        SDKControl.ChongjiActivity = data.Int("level_activity");
        SDKControl.token = data.Text("token");
        SDKControl.XianshiBag = data.Int("gift_12");
        HasAdditions = data.Int("additions") > 0;
        ServerPurse.Read();
    }

    /// <summary>The next player begins with nothing of the last one's, and reports none of it.</summary>
    static void ForgetPlayer()
    {
        UserInfo.Reset();
        GameInfo.Reset();
        Const.ForgetPlayer();
        ForgetPeople();
        ForgetEvents();
        (landUnlockNum, IsTownFromHere, touQuNum, HasAdditions) = (-1, false, 0, false);
    }

    static void ForgetAccount()
    {
        serverList_all.Clear();
        serverList_logined.Clear();
        serverList_tuiJian.Clear();
        Notices.Clear();
        (lastLogin, accountKey, yinsi, yonghu) = (null, "", "", "");
    }
}
