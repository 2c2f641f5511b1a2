namespace Lanting;

/// <summary>Cards and their pieces, thieves, and jails.</summary>
public static partial class MyGameServer
{
    /// <summary>What the last theft brought.</summary>
    public static int touQuNum { get; private set; }

    public static void GetCarsProperty() => Ask("/Api/Home/Prop", Me);
    public static void GetCardAndSuipian() => Ask("/Api/Home/GetPropFragment", Me);
    public static void SetCardSPNum(int card, int pieces) => Report("/Api/Home/SetPropFragment", Profile.Text(pieces), "propid", card);

    /// <summary>A thief who has already gone is a success, too.</summary>
    public static void SetThiefOut(int island, int type, Action<int> answered) =>
        Ask("/Api/Home/DelBads", $"{Me}&landid={island}&type={type}", answered, reply => reply.Code is 1 or 2 ? 1 : 0);

    /// <summary>Answers 2 when the thief was caught.</summary>
    public static void TouQu(int player, Action<int> answered)
    {
        touQuNum = 0;
        Ask("/Api/Home/Steal", $"{Me}&useuserid={player}", answered, reply =>
        {
            if (!reply.IsYes) return 0;
            touQuNum = reply.Info.Int("num");
            return reply.Info.Int("arrest") == 1 ? 2 : reply.Info.Int("steal") == 1 ? 1 : 0;
        });
    }

    /// <summary>Who sits in the jail of the player, of friends, and of everybody.</summary>
    public static void GetJianYuCard() => Ask("/Api/Home/PrisonOwn", Me);
    public static void GetJianYuCard_friend() => Ask("/Api/Home/PrisonFriend", Me);
    public static void GetJianYuCard_world() => Ask("/Api/Home/PrisonAll", Me);
    public static void SetJianYuCard(int prisoner) => Ask("/Api/Home/DelPrisonProp", $"{Me}&prisonid={prisoner}");
}
