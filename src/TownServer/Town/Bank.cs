/*
 * Takes an order from Create through Pay to Deliver, where each step refuses an order that is not
 * in the state before it. Deliver and Redeem end in HandOver, which acts on the goods that the
 * town itself must remember: cards, two flags on the player, and rebates. In the cards table
 * end_day is the last day that earns and paid_day the last day paid for. ExtendCard moves both,
 * and PayAllowances, which Calendar also calls when a player comes in, pays the days between.
 */
using System.Security.Cryptography;
using System.Text.Json.Nodes;

namespace Lanting.TownServer;

/// <summary>
/// Orders and what follows from them. An order is created, marked paid by the payment window, and delivered once, to the
/// player who made it.
/// </summary>
static class Bank
{
    /// <summary>
    /// Stored in orders.state. Activities counts each state above 0 towards the top-up total, so a
    /// state for unpaid orders must not lie above 0.
    /// </summary>
    const int Created = 0, Paid = 1, Delivered = 2;

    /// <summary>Week, month and year card: goods, days, ingots a day.</summary>
    static readonly (string Goods, int Days, int Cash, string Letter)[] Cards =
    [
        ("112_zhouka", 7, 3000, "mail.pay.week.title"), ("113_yueka", 30, 4000, "mail.pay.month.title"), ("114_nianka", 365, 5000, "mail.pay.year.title")
    ];
    const int AllowanceGold = 5, AllowanceLetters = 5;

    /// <summary>
    /// A code listed twice, even if only the case differs, makes ToDictionary throw.
    /// </summary>
    static readonly Dictionary<string, Reward> Codes = Resources.Table("codes.tsv").ToDictionary(row => row["code"], Reward.Of, StringComparer.OrdinalIgnoreCase);

    public static void AddTo(Routes routes)
    {
        routes.Add("/Api/Order/Create", Create);
        routes.Add("/Api/Notify/Index.html", Pay);
        routes.Add("/Api/Order", List);
        routes.Add("/Api/Order/Goods", Deliver);
        routes.AddClaim("/Api/Order/RedeemCode", Redeem);
        routes.Add("/Api/User/BuyCard", ShowCard);
        routes.Add("/Api/User/GetCard", ShowCards);
    }

    /// <summary>What the town itself does when goods reach a player, from the bank, by post or for a code.</summary>
    public static void HandOver(TownHall town, int player, string goods)
    {
        // Goods that match no branch change nothing here, such as the empty goods of a code that
        // carries only a reward.
        int card = Array.FindIndex(Cards, card => card.Goods == goods);
        if (card >= 0) ExtendCard(town, player, card);
        else if (goods == "118_shouchong") town.Database.Run($"UPDATE players SET first_charge = 2 WHERE id = {player}");
        else if (goods == "119_xianshi") town.Database.Run($"UPDATE players SET gift_12 = 2 WHERE id = {player}");
        else if (Activities.IsRebate(goods)) Activities.StartRebate(town, player, goods);
    }

    /// <summary>Sends what the cards have earned since the last time. Days away are paid together, so nothing is lost.</summary>
    public static void PayAllowances(TownHall town, int player)
    {
        foreach (JsonNode? card in town.Database.Rows($"SELECT type, min(end_day, {town.Day}) AS until, paid_day FROM cards WHERE player = {player}"))
        {
            (int type, int until, int paid) = (card.Number("type"), card.Number("until"), card.Number("paid_day"));
            // Nothing is owed when today is paid already, or when the card has run out and its
            // last day is paid.
            if (until <= paid) continue;
            (_, _, int cash, string letter) = Cards[type - 1];
            // A month card with paid_day 10, end_day 39 and today 13 owes three days: 12,000 cash
            // and 15 gold in one letter, with body 13 % 5 + 1 = 4. The update of paid_day below
            // keeps a second call on the same day from paying again.
            Reward allowance = new(Cash: (long)cash * (until - paid), Gold: AllowanceGold * (until - paid));
            PostOffice.Send(town, player, letter, $"mail.pay.{until % AllowanceLetters + 1}.body", allowance);
            town.Database.Run($"UPDATE cards SET paid_day = {until} WHERE player = {player} AND type = {type}");
        }
    }

    static Answer Create(Call call)
    {
        int player = call.Player("user_id");
        string id = call.Fields.Text("goods_id");
        if (Goods.All.FirstOrDefault(goods => goods.Id == id) is not { } goods) return call.Refuse("server.no_goods");
        string number = Convert.ToHexString(RandomNumberGenerator.GetBytes(12));
        // The price comes from Goods.All, not from the request, and is kept in the order, so Pay
        // and the top-up total work with the same sum.
        call.Database.Run($"INSERT INTO orders (player, game_order, goods_id, yuan) VALUES ({player}, {number}, {id}, {goods.Yuan})");
        return Answer.Of(new JsonObject
        {
            ["order_id"] = call.Database.Number($"SELECT id FROM orders WHERE game_order = {number}"), ["game_order"] = number,
            ["savings"] = Savings.In(call.Town, player)
        });
    }

    static Answer Pay(Call call)
    {
        // Number, price and state must all match, so an order that was paid already is refused
        // before any savings are touched.
        if (call.Database.Row($"""
            SELECT id, player, yuan FROM orders WHERE game_order = {call.Fields.Text("game_order")} AND yuan = {call.Fields.Number("amount")} AND state = {Created}
            """) is not { } order) return call.Refuse("server.no_order");
        int id = order.Number("id");
        // The savings are those of the player named in the order. They must be taken before the
        // state changes, or an order that he can't afford would become deliverable.
        if (!Savings.Take(call.Town, order.Number("player"), id, order.Number("yuan"))) return call.Refuse("server.no_savings");
        call.Database.Run($"UPDATE orders SET state = {Paid} WHERE id = {id}");
        return Answer.Done;
    }

    /// <summary>
    /// A paid order stays listed until Deliver moves it on, so the game can still find goods that
    /// it has not fetched yet.
    /// </summary>
    static Answer List(Call call) => Answer.Of(call.Database.Rows(
        $"SELECT id, goods_id FROM orders WHERE player = {call.Player("user_id")} AND state = {Paid} ORDER BY id"));

    static Answer Deliver(Call call)
    {
        int player = call.Player("user_id");
        long order = call.Fields.Number("order_id");
        // Check and change are one statement: a repeated request finds no order in state Paid,
        // changes no row and hands nothing over.
        if (call.Database.Run($"UPDATE orders SET state = {Delivered} WHERE id = {order} AND player = {player} AND state = {Paid}") == 0)
            return call.Refuse("server.no_order");
        HandOver(call.Town, player, call.Database.Text($"SELECT goods_id FROM orders WHERE id = {order}")!);
        return Answer.Done;
    }

    static Answer Redeem(Call call)
    {
        int player = call.Player("user_id");
        // The lookup ignores case, but the claim is stored as text. A single spelling keeps a
        // player from using ABC and then abc.
        string code = call.Fields.Text("cdkey").Trim().ToUpperInvariant();
        if (!Codes.TryGetValue(code, out Reward? reward)) return call.Refuse("server.no_code");
        if (!Activities.Claim(call.Town, player, "code", code)) return call.Refuse("server.code_used");
        HandOver(call.Town, player, reward.Goods);
        return Answer.Of(new JsonObject { ["reward_type"] = reward.Goods == "" ? 2 : 3, ["reward"] = reward.ToJson() });
    }

    static void ExtendCard(TownHall town, int player, int card)
    {
        (int type, int yesterday, int days) = (card + 1, town.Day - 1, Cards[card].Days);
        // Counting from yesterday makes today the first day that earns. A 30-day card new on day
        // 100 gets paid_day 99 and end_day 129. Renewed on day 110 it runs to 159 and keeps its
        // paid_day. One that lapsed on day 90 starts afresh on day 100 with 99 and 129, so the gap
        // earns nothing. PayAllowances then pays today at once.
        town.Database.Run($"""
            INSERT INTO cards (player, type, end_day, paid_day) VALUES ({player}, {type}, {yesterday + days}, {yesterday})
            ON CONFLICT DO UPDATE SET paid_day = CASE WHEN end_day < {town.Day} THEN {yesterday} ELSE paid_day END, end_day = max(end_day, {yesterday}) + {days}
            """);
        PayAllowances(town, player);
    }

    /// <summary>The card began when it was delivered; the game only asks how long it runs.</summary>
    static Answer ShowCard(Call call)
    {
        int type = call.Fields.Number("type", 1, Cards.Length);
        long end = call.Database.Number($"SELECT end_day FROM cards WHERE player = {call.Player()} AND type = {type}");
        // The last day still counts as running, just as PayAllowances still pays for it.
        return end >= call.Town.Day ? Answer.Of(new JsonObject { ["type"] = type, ["end_date"] = DateOf(call.Town, (int)end) }) : call.Refuse("server.no_card");
    }

    static Answer ShowCards(Call call)
    {
        JsonArray cards = call.Database.Rows($"SELECT type, end_day >= {call.Town.Day} AS if_buy, end_day FROM cards WHERE player = {call.Player()} ORDER BY type");
        // end_day follows the town's own count, which can drift from the calendar, so DateOf
        // carries over only the distance: with Today 200, Day 203 and end_day 210 it shows day
        // 207.
        foreach (JsonNode? card in cards) card!["end_date"] = DateOf(call.Town, card.Number("end_day"));
        return Answer.Of(cards);
    }

    /// <summary>On the player's calendar.</summary>
    static string DateOf(TownHall town, int day) => TownHall.Date(town.Today + day - town.Day);
}
