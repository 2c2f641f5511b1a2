/*
 * Answers a repeated request with the data of its first success, so that nothing is given twice.
 * Routes wraps lookup, office and record in one transaction: gift and record are kept or lost
 * together.
 */
using System.Text.Json.Nodes;

namespace Lanting.TownServer;

/// <summary>Remembers what each player was given for which claim.</summary>
static class Claims
{
    const int KeptEach = 100;

    public static Answer Answer(Call call, Func<Call, Answer> office)
    {
        if (!call.Fields.Has("claim")) return office(call);
        (int player, string number) = (call.Visitor, call.Fields.Text("claim"));
        if (call.Database.Text($"SELECT data FROM given WHERE player = {player} AND claim = {number}") is { } data) return TownServer.Answer.Done with { Data = JsonNode.Parse(data) };
        Answer answer = office(call);
        if (answer.Code != 1) return answer;
        call.Database.Run($"INSERT INTO given (player, claim, data) VALUES ({player}, {number}, {answer.Data?.ToJsonString() ?? "null"})");
        // OFFSET 100 finds the player's 101st newest row; with fewer rows it finds none, and
        // nothing is deleted.
        call.Database.Run($"DELETE FROM given WHERE player = {player} AND rowid <= (SELECT rowid FROM given WHERE player = {player} ORDER BY rowid DESC LIMIT 1 OFFSET {KeptEach})");
        return answer;
    }
}
