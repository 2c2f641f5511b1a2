/*
 * Records which level, top-up, rebate and free-draw offers a player has used, and refuses those
 * not open to him. Level and total prizes meet in the private Claim, which relies on the public
 * one to write a row to claims only once; Bank uses the public one for its codes. Rebates have a
 * table of their own: Bank starts one when its goods are handed over, and StatusOf derives from
 * its day and count of claims what the player may do next.
 */
using System.Text.Json.Nodes;

namespace Lanting.TownServer;

/// <summary>Prizes for levels and top-ups, rebates, and the free draws of the day. What each is worth, the game knows.</summary>
static class Activities
{
    /// <summary>
    /// Level tiers are 5, 10 and so on up to 50. Totals double from 30 to 30,720, which is 30 times
    /// 1024, so there are eleven of them.
    /// </summary>
    const int LevelStep = 5, LastLevel = 50, FirstTotal = 30, LastTotal = 30_720;
    const int Claimable = 1, Claimed = 2, Buyable = 3;

    /// <summary>A rebate is paid when it is bought and once more after this many days.</summary>
    static readonly Dictionary<string, int> RebateDays = new()
    {
        ["120_fanli"] = 1, ["121_fanli"] = 3, ["122_fanli"] = 5, ["123_fanli"] = 7, ["124_fanli"] = 14
    };

    public static void AddTo(Routes routes)
    {
        routes.Add("/Api/Activity/Level", call => Answer.Of(new JsonObject { ["gift"] = ClaimsOf(call, "level") }));
        routes.AddClaim("/Api/Activity/LevelReceive", ClaimLevel);
        routes.Add("/Api/Activity/RechargeTotal", call => Answer.Of(new JsonObject
        {
            ["total"] = TotalOf(call), ["gift"] = ClaimsOf(call, "total"), ["savings"] = Savings.In(call.Town, call.Player())
        }));
        routes.AddClaim("/Api/Activity/RechargeTotalReceive", ClaimTotal);
        routes.Add("/Api/Activity/RechargeRebate", ShowRebates);
        routes.AddClaim("/Api/Activity/RechargeRebateReceive", ClaimRebate);
        routes.Add("/Api/Activity/LuckDraw", ShowFreeDraw);
        routes.Add("/Api/Activity/LuckDrawSet", UseFreeDraw);
    }

    /// <returns>False when the player has had it before.</returns>
    public static bool Claim(TownHall town, int player, string kind, string item) =>
        town.Database.Run($"INSERT OR IGNORE INTO claims (player, kind, item, day) VALUES ({player}, {kind}, {item}, {town.Today})") > 0;

    public static bool IsRebate(string goods) => RebateDays.ContainsKey(goods);

    /// <summary>
    /// REPLACE drops an earlier row for the same goods, so the days run from the new purchase and
    /// claims falls back to its column default.
    /// </summary>
    public static void StartRebate(TownHall town, int player, string goods) =>
        town.Database.Run($"REPLACE INTO rebates (player, goods_id, day) VALUES ({player}, {goods}, {town.Today})");

    static Answer ClaimLevel(Call call)
    {
        long level = call.Fields.Number("number");
        // 15 is a tier, 17 and 55 are not. A number that is no tier skips the query and is refused
        // as not reached.
        bool isTier = level is >= LevelStep and <= LastLevel && level % LevelStep == 0;
        bool reached = isTier && call.Database.Number($"SELECT level FROM players WHERE id = {call.Player()}") >= level;
        return Claim(call, "level", level, reached);
    }

    static Answer ClaimTotal(Call call)
    {
        long total = call.Fields.Number("number");
        // Without the tier check a player with a total of 120 could claim 31, 32 and so on, each
        // as a new item.
        return Claim(call, "total", total, TotalOf(call) >= total && IsTotalTier(total));
    }

    /// <summary>Each tier is twice the one before.</summary>
    static bool IsTotalTier(long total) => total is >= FirstTotal and <= LastTotal && total % FirstTotal == 0 && long.IsPow2(total / FirstTotal);

    /// <summary>
    /// The order matters: the inner Claim writes its row while it checks, so it may run only once
    /// the tier is reached. Otherwise a refused request would use up the prize.
    /// </summary>
    static Answer Claim(Call call, string kind, long number, bool reached) =>
        !reached ? call.Refuse("server.not_reached")
        : Claim(call.Town, call.Player(), kind, number.ToString()) ? Answer.Done
        : call.Refuse("server.claimed");

    /// <summary>
    /// Items are stored as text. The cast gives the game numbers and sorts 5 before 10.
    /// </summary>
    static JsonArray ClaimsOf(Call call, string kind) => call.Database.Rows(
        $"SELECT CAST(item AS INTEGER) AS number FROM claims WHERE player = {call.Player()} AND kind = {kind} ORDER BY number");

    static long TotalOf(Call call) => call.Database.Number($"SELECT sum(yuan) FROM orders WHERE player = {call.Player()} AND state > 0");

    static Answer ShowRebates(Call call)
    {
        int player = call.Player();
        return Answer.Of(new JsonArray([.. RebateDays.Keys.Select(goods => new JsonObject { ["goods_id"] = goods, ["status"] = StatusOf(call.Town, player, goods) })]));
    }

    static Answer ClaimRebate(Call call)
    {
        int player = call.Player();
        string goods = call.Fields.Text("goods_id");
        // IsRebate comes first because StatusOf looks the goods up in RebateDays, which throws on
        // an unknown key.
        if (!IsRebate(goods) || StatusOf(call.Town, player, goods) != Claimable) return call.Refuse("server.claimed");
        call.Database.Run($"UPDATE rebates SET claims = claims + 1 WHERE player = {player} AND goods_id = {goods}");
        return Answer.Done;
    }

    static int StatusOf(TownHall town, int player, string goods)
    {
        if (town.Database.Row($"SELECT day, claims FROM rebates WHERE player = {player} AND goods_id = {goods}") is not { } rebate) return Buyable;
        // With 122_fanli bought on day 100, the first claim is open at once and the second from
        // day 105. After both it can be bought again.
        return rebate.Number("claims") switch
        {
            0 => Claimable,
            1 => town.Today >= rebate.Number("day") + RebateDays[goods] ? Claimable : Claimed,
            _ => Buyable
        };
    }

    static Answer ShowFreeDraw(Call call) => Answer.Of(new JsonObject
    {
        ["status"] = call.Database.Number($"SELECT day FROM claims WHERE player = {call.Player()} AND kind = 'draw' AND item = {Draw(call)}") < call.Town.Today ? 1 : 0
    });

    static Answer UseFreeDraw(Call call)
    {
        // REPLACE, unlike the INSERT OR IGNORE in Claim, moves the row on to today. If the old day
        // stayed, a draw used on an earlier day would go on looking free.
        call.Database.Run($"REPLACE INTO claims (player, kind, item, day) VALUES ({call.Player()}, 'draw', {Draw(call)}, {call.Town.Today})");
        return Answer.Done;
    }

    /// <summary>
    /// Each type has its own row in claims, so using one draw leaves the other two free.
    /// </summary>
    static string Draw(Call call) => call.Fields.Number("type", 1, 3).ToString();
}
