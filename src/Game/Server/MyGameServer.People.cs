using System.Text.Json;

namespace Lanting;

/// <summary>Friends, boards, letters, and what others did while the player was away.</summary>
public static partial class MyGameServer
{
    const int PresentCash = 300;
    public const int PresentPoints = 10;

    /// <summary>The player whom a visit, a like or a look at a profile is about.</summary>
    public static int friendID { get; set; }

    /// <summary>The player looked up last.</summary>
    public static FriendInfo searchInfo { get; private set; } = new();
    public static List<FriendInfo> friendList { get; private set; } = [];
    public static List<FriendInfo> friendRequestList { get; private set; } = [];
    public static List<FriendInfo> friendTuiJianList { get; private set; } = [];
    public static int friendCount => friendList.Count;

    /// <summary>Boards by cultivation, prosperity, wealth and likes.</summary>
    public static IReadOnlyList<RankingBoard> Boards { get; private set; } = NewBoards();

    /// <summary>Letters with presents, and all others.</summary>
    public static List<EmailEntity> emailList_xt { get; private set; } = [];
    public static List<EmailEntity> emailList_xx { get; private set; } = [];

    public static void GetUserInfo(int player, Action<int> answered) => Ask("/Api/User/Info", $"userid={player}", answered, OnPerson(person =>
    {
        searchInfo._id = player;
        searchInfo.Fill(person);
        UserInfo.Friend_unlockLandNum = searchInfo.landUnlockNum = person.Int("jsdys");
    }));

    public static void SearchFriend(int player, Action<int> answered) => Ask("/Api/Friend/Search", $"userid={player}", answered, OnPerson(person =>
    {
        searchInfo.Fill(person);
        searchInfo.landUnlockNum = person.Int("jsdys");
    }));

    /// <summary>Answers 0 when there are none.</summary>
    public static void GetFriendList(Action<int> answered) => Ask("/Api/Friend", Me, answered, reply =>
    {
        if (!reply.IsYes) return 0;
        friendList = [.. reply.Rows.Select(row => new FriendInfo(row, "id", "friendid") { Friend_give = row.Int("give") })];
        return Math.Min(friendCount, 1);
    });

    /// <summary>Answers 0 when there is nobody to recommend.</summary>
    public static void GetTuiJianFriends(Action<int> answered) => Ask("/Api/Friend/Recommend", Me, answered, reply =>
    {
        if (!reply.IsYes) return 0;
        friendTuiJianList = [.. reply.Rows.Select(row => new FriendInfo(row, null, "id"))];
        return Math.Min(friendTuiJianList.Count, 1);
    });

    public static void GetFriendRequestList(Action<int> answered) => Ask("/Api/Home/Applying", Applying, answered, OnYes(reply =>
        friendRequestList = [.. reply.Rows.Select(row => new FriendInfo(row, "id", "friendid"))]));

    /// <summary>Tells how many ask to be friends.</summary>
    public static void GetFriendRequestCount(Action<int> answered) => Ask("/Api/Home/Applying", Applying, answered, reply => reply.IsYes ? reply.Rows.Count : 0);

    public static void SendAddFriend(int player, Action<int> answered) => Ask("/Api/Friend/Add", $"{Me}&invitation_userid={player}", answered);
    public static void AgreeFriend(int player, Action<int> answered) => Ask("/Api/Friend/Agree", $"{Me}&friendid={player}", answered);
    public static void RefuseFriend(int player, Action<int> answered) => Ask("/Api/Friend/Refuse", $"{Me}&friendid={player}", answered);
    public static void DeletFriend(int player, Action<int> answered) => Ask("/Api/Friend/Delete", $"{Me}&friendid={player}", answered);

    /// <summary>300 ingots and 10 friend points, at the town's expense.</summary>
    public static void SendGift(int player, Action<int> answered) =>
        Ask("/Api/Friend/Give", $"{Me}&give_user_id={player}&num_yb={PresentCash}&num_xyz={PresentPoints}", answered, YesNoOrOther);

    public static void SetLike(int player, Action<int> answered) => Ask("/Api/Home/Dianzan", $"{Me}&userid_dz={player}", answered);

    /// <summary>What others did while the player was away; told until <see cref="SetLiXianRead"/>.</summary>
    public static void GetLiXianInfo(Action<int>? answered = null) =>
        Ask("/Api/Mail/News", Me, answered, OnYes(reply => Const.lixianList = [.. reply.Rows.Select(row => new LiXianInfoEntity(row))]));

    public static void SetLiXianRead() => Ask("/Api/Mail/NewsRead", Me);

    public static void GetRanking(RankingBoard board, Action<int> answered) => Ask("/Api/Ranking/" + board.Path, Me, answered, OnYes(reply => board.Fill(reply.Data)));

    /// <summary>An empty box answers 1 as well.</summary>
    public static void GetAllEmails(Action<int> answered) => Ask("/Api/Mail", $"{Me}&page=0", answered, reply =>
    {
        if (reply.Code is not (1 or 2)) return 0;
        ILookup<bool, EmailEntity> letters = reply.Rows.Select(EmailEntity.Read).OfType<EmailEntity>().ToLookup(letter => letter.Type == EmailEntity.Present);
        (emailList_xt, emailList_xx) = ([.. letters[true]], [.. letters[false].Where(letter => letter.Type is EmailEntity.Message or EmailEntity.GoodsDelivery)]);
        return 1;
    });

    /// <summary>A letter of the player's own. The post office of this town takes none.</summary>
    public static void SendEmail() => Ask("/Api/Mail/Send", $"{Me}&type=1&reward=aaaaaaaaaa&number=10");

    public static void SetMailRead(int letter, Action<int> answered) => Ask("/Api/Mail/Read", $"mail_id={letter}&{Me}", answered);
    public static void SetMailReward(int letter, Action<int> answered, string claim = "") => Ask("/Api/Mail/Receive", $"mail_id={letter}&{Me}{Once(claim)}", answered);
    public static void DeletEmail(int letter, Action<int> answered) => Ask("/Api/Mail/Delete", $"{Me}&mailid={letter}", answered);

    /// <summary>Answers 2 when the server doesn't like the name.</summary>
    public static void SetUserName(string name, Action<int> answered) => Ask("/Api/User/Name", $"{Me}&num={name}", answered, YesNoOrOther);

    /// <summary>The guild's name. Answers 2 when the server doesn't like it.</summary>
    public static void SetShangHuiName(string name, Action<int> answered) => Ask("/Api/User/Commerce", $"{Me}&num={name}", answered, YesNoOrOther);

    static string Applying => $"{Me}&page=1&token={SDKControl.token}";

    /// <summary>A server may say yes and tell nothing: it knows nobody of that number.</summary>
    static Func<ServerReply, int> OnPerson(Action<JsonElement> take) => reply =>
    {
        if (!reply.IsYes || reply.Data.ValueKind != JsonValueKind.Object) return 0;
        take(reply.Data);
        return 1;
    };

    static int YesNoOrOther(ServerReply reply) => reply.Code is 1 or 2 ? reply.Code : 0;

    static RankingBoard[] NewBoards() => [new("Grade", "xl_level"), new("Prosperity", "frd"), new("Wealth", "cf"), new("Popularity", "dz")];

    static void ForgetPeople()
    {
        (friendID, searchInfo, Boards) = (0, new FriendInfo(), NewBoards());
        (friendList, friendRequestList, friendTuiJianList, emailList_xt, emailList_xx) = ([], [], [], [], []);
    }
}
