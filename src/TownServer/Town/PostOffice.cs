using System.Text.Json.Nodes;

namespace Lanting.TownServer;

/// <summary>Letters to the players. Their words are kept as keys and read out in the language of whoever opens the box.</summary>
static class PostOffice
{
    const int Message = 1, Present = 2, GoodsDelivery = 3;
    const int MostShown = 100, MostKept = 300;

    public static void AddTo(Routes routes)
    {
        routes.Add("/Api/Mail", Open);
        routes.Add("/Api/Mail/Read", call => Mark(call, $"UPDATE mails SET read = 2 WHERE id = {Letter(call)} AND player = {call.Player()}"));
        routes.Add("/Api/Mail/Delete", call => Mark(call, $"DELETE FROM mails WHERE id = {call.Fields.Number("mailid")} AND player = {call.Player()}"));
        routes.AddClaim("/Api/Mail/Receive", Receive);
        routes.Add("/Api/Mail/Send", call => call.Refuse("server.no_such_service"));
    }

    /// <param name="argument">What a body says in place of "{0}".</param>
    /// <param name="time">When it came; now if not given.</param>
    public static void Send(TownHall town, int player, string title, string body, Reward reward, string argument = "", string? time = null)
    {
        int type = reward.Goods != "" ? GoodsDelivery : reward == Reward.None ? Message : Present;
        town.Database.Run($"""
            INSERT INTO mails (player, type, title, body, argument, time, reward, receive)
            VALUES ({player}, {type}, {title}, {body}, {argument}, {time ?? town.Time}, {reward.ToJson().ToJsonString()}, {(type == Message ? 1 : 2)})
            """);
        // A full box loses its oldest letters, but never a gift that waits.
        town.Database.Run($"""
            DELETE FROM mails WHERE player = {player} AND receive = 1
                AND id <= (SELECT id FROM mails WHERE player = {player} ORDER BY id DESC LIMIT 1 OFFSET {MostKept})
            """);
    }

    /// <summary>
    /// All presents that wait, and the newest of the other letters. A game may stay open over midnight: then the day's post comes to
    /// whoever looks for it.
    /// </summary>
    static Answer Open(Call call)
    {
        Calendar.Greet(call.Town, call.Player());
        JsonArray letters = call.Database.Rows($"""
            SELECT * FROM mails WHERE player = {call.Player()} AND (receive = 2
                OR id IN (SELECT id FROM mails WHERE player = {call.Player()} AND receive = 1 ORDER BY id DESC LIMIT {MostShown})) ORDER BY id DESC
            """);
        if (letters.Count == 0) return new Answer(2, Data: "");
        foreach (JsonNode? letter in letters)
        {
            letter!["icon"] = Neighbours.FaceOf((string)letter["body"]!);
            letter["title"] = call.Say((string)letter["title"]!);
            letter["time"] = call.SayWhen((string)letter["time"]!);
            letter["content"] = call.Say((string)letter["body"]!).Replace("{0}", call.Say((string)letter["argument"]!));
            letter["reward"] = JsonNode.Parse((string)letter["reward"]!);
        }
        return Answer.Of(letters);
    }

    /// <summary>A present is handed over once.</summary>
    static Answer Receive(Call call)
    {
        (int player, long letter) = (call.Player(), Letter(call));
        if (call.Database.Run($"UPDATE mails SET receive = 1, read = 2 WHERE id = {letter} AND player = {player} AND receive = 2") == 0)
            return call.Refuse("server.no_present");
        JsonNode reward = JsonNode.Parse(call.Database.Text($"SELECT reward FROM mails WHERE id = {letter}")!)!;
        Bank.HandOver(call.Town, player, (string)reward["goods_id"]!);
        return Answer.Done;
    }

    static Answer Mark(Call call, FormattableString change) => call.Database.Run(change) > 0 ? Answer.Done : call.Refuse("server.no_letter");

    static long Letter(Call call) => call.Fields.Number("mail_id");
}
