namespace Lanting;

/// <summary>Orders, gift codes, cards and the events around them.</summary>
public static partial class MyGameServer
{
    const float CodeSeconds = 15;

    /// <summary>The order created last, by the number that the channel gets.</summary>
    public static string Game_order { get; private set; } = "";

    /// <summary>Coins in the savings box, when an order was created or the prizes for payments were looked at.</summary>
    public static int Savings { get; private set; }

    /// <summary>Paid and not yet delivered.</summary>
    public static List<(int Id, string GoodsId)> payOrders { get; private set; } = [];

    /// <summary>What the last gift code brought: a reward, and maybe something of the shop by the id of its goods.</summary>
    public static (Reward Reward, string GoodsId)? duihuanjiangli { get; private set; }

    /// <summary>Payments so far in coins, and the tiers already collected.</summary>
    public static int MainPrices { get; private set; }
    public static List<int> leijichongzhiList { get; private set; } = [];

    /// <summary>Levels whose prize was collected.</summary>
    public static List<int> chongjiList { get; private set; } = [];

    /// <summary>Rebate products: 1 can be collected, 2 was collected, 3 can be bought.</summary>
    public static List<(string GoodsId, int Status)> chongzhiList { get; private set; } = [];

    /// <summary>1 when the draw asked for last is free today.</summary>
    public static int Choujiang { get; private set; }

    /// <summary>How many were used since the log-in.</summary>
    static int _freeDraws;

    static string Payer => $"user_id={UserInfo.userID}";

    public static void GetOrderID(string goodsId, Action<int> answered) => Ask("/Api/Order/Create", $"{Payer}&goods_id={goodsId}&channel_id={SDKControl.channelid}", answered,
        OnYes(reply => (Game_order, Savings) = (reply.Data.Text("game_order"), reply.Data.Int("savings"))));

    /// <summary>Tells the server that the channel took the money.</summary>
    public static void NotifyPayment(string address, string gameOrder, int yuan, Action<int> answered) =>
        Send(address, $"game_order={gameOrder}&amount={yuan}", reply => answered(YesOrNo(reply)));

    public static void InquireOrder(Action<int> answered) => Ask("/Api/Order", $"{Payer}&channel_id={SDKControl.channelid}", answered,
        OnYes(reply => payOrders = [.. reply.Rows.Select(row => (row.Int("id"), row.Text("goods_id")))]));

    public static void GetGoods(int order, Action<int> answered) => Ask("/Api/Order/Goods", $"{Payer}&order_id={order}&channel_id={SDKControl.channelid}", answered);

    /// <summary>
    /// The code as typed; see <see cref="TownServer.Envelope.CanCarry"/>. Only the answer tells what it brings: where that can't be asked for again,
    /// it is waited for longer.
    /// </summary>
    public static void DuiHuan(string code, Action<int> answered, string claim = "") => Ask("/Api/Order/RedeemCode", $"{Payer}&channel_id={SDKControl.channelid}&cdkey={code}{Once(claim)}", answered,
        OnYes(reply => duihuanjiangli = (reply.Data.Member("reward").Reward(), reply.Data.Member("reward").Text("goods_id"))), HasAdditions ? TimeoutSeconds : CodeSeconds);

    /// <summary>The first top-up pack, and the limited bag, were bought.</summary>
    public static void BuyFirstPack() => Report("/Api/User/FirstCharge", "2");
    public static void XianshiBagGet(int num) => Report("/Api/User/LimitedGift", Profile.Text(num));

    /// <summary>How long the card runs that was just bought: 1 week, 2 month, 3 year. Some servers let it begin only now.</summary>
    public static void BuyYueKaPack(int type, Action<int> answered) => Ask("/Api/User/BuyCard", $"{Me}&type={type}", answered, OnYes(reply =>
    {
        int card = reply.Data.Int("type") - 1;
        if (card >= 0 && card < Const.YKValidityS.Length) Const.YKValidityS[card] = reply.Data.Text("end_date");
    }));

    public static void GetYueKaInfo(Action<int>? answered = null) => Ask("/Api/User/GetCard", Me, answered, OnYes(reply =>
        Const.YKList = [.. reply.Rows.Select(row => new GiftPackEntity(row.Int("type"), row.Int("if_buy"), row.Text("end_date")))]));

    public static void LeiChongContent(Action<int> answered) => Ask("/Api/Activity/RechargeTotal", Me, answered, OnYes(reply =>
        (leijichongzhiList, MainPrices, Savings) = (Numbers(reply), reply.Data.Int("total"), reply.Data.Int("savings"))));

    public static void LeiChongGet(int tier, Action<int> answered, string claim = "") => Ask("/Api/Activity/RechargeTotalReceive", $"{Me}&number={tier}{Once(claim)}", answered);

    /// <summary>Answers 2 when the event is over.</summary>
    public static void ChongjiContent(Action<int> answered) => Ask("/Api/Activity/Level", Me, answered, reply =>
    {
        if (!reply.IsYes) return 2;
        chongjiList = Numbers(reply);
        return 1;
    });

    public static void ChongjiGet(int level, Action<int> answered, string claim = "") => Ask("/Api/Activity/LevelReceive", $"{Me}&number={level}{Once(claim)}", answered);

    /// <summary>Answers 0 also when a free draw was used meanwhile: the server may not have known of it yet.</summary>
    /// <param name="type">1 the wheel of fortune, 2 and 3 the lottery's silver and friend pools.</param>
    public static void ChoujiangGet(Action<int> answered, int type)
    {
        int used = _freeDraws;
        Ask("/Api/Activity/LuckDraw", $"{Me}&type={type}", answered, reply =>
        {
            if (!reply.IsYes || used != _freeDraws) return 0;
            Choujiang = reply.Data.Int("status");
            return 1;
        });
    }

    /// <summary>Tells the server that the free draw was used.</summary>
    public static void ChoujiangSet(int type)
    {
        _freeDraws++;
        Ask("/Api/Activity/LuckDrawSet", $"{Me}&type={type}");
    }

    public static void ChongZhigGet(Action<int> answered) => Ask("/Api/Activity/RechargeRebate", Me, answered,
        OnYes(reply => chongzhiList = [.. reply.Rows.Select(row => (row.Text("goods_id"), row.Int("status")))]));

    public static void ChongZhigSet(string goodsId, Action<int> answered, string claim = "") => Ask("/Api/Activity/RechargeRebateReceive", $"{Me}&goods_id={goodsId}{Once(claim)}", answered);

    /// <summary>What is given once is claimed under a number of the <see cref="ClaimLedger"/>, so that a lost answer can be asked for again.</summary>
    static string Once(string claim) => claim == "" ? "" : $"&claim={claim}";

    static List<int> Numbers(ServerReply reply) => [.. reply.Data.List("gift").Select(row => row.Int("number"))];

    static void ForgetEvents()
    {
        (Game_order, duihuanjiangli, MainPrices, Savings, Choujiang, _freeDraws) = ("", null, 0, 0, 0, 0);
        (payOrders, leijichongzhiList, chongjiList, chongzhiList) = ([], [], [], []);
    }
}
