using System.Runtime.CompilerServices;
using System.Text.Json.Nodes;

namespace Lanting.TownServer;

/// <summary>Four boards. They run from Monday to Sunday; with the new week the prizes are in the post.</summary>
static class Rankings
{
    const int Rows = 50, DaysOfWeek = 7, DaysLivedIn = 3;

    static readonly (string Path, string Column, string Key)[] Boards =
    [
        ("Grade", "xl_level", "cultivation"), ("Prosperity", "frd", "prosperity"), ("Wealth", "cf", "wealth"), ("Popularity", "dz", "fame")
    ];

    /// <summary>The prize of each place, from the first on; nothing below the last.</summary>
    static readonly List<Reward> Prizes = [.. Resources.Table("prizes.tsv").Select(Reward.Of)];

    public static void AddTo(Routes routes)
    {
        foreach ((string path, string column, _) in Boards) routes.Add("/Api/Ranking/" + path, call => Show(call, column));
    }

    /// <summary>
    /// Sends the prizes of the last week to whoever was in town since the ones before, once for each week, however the clock turns. A week
    /// from before the town's first one comes with a clock that is wrong, or was ahead when the town was founded: it pays only who lived in it,
    /// not who leaps from one to the next.
    /// </summary>
    public static void Settle(TownHall town)
    {
        int week = MondayOf(town.Today);
        if (town.Database.Run($"INSERT OR IGNORE INTO weeks VALUES ({week})") == 0) return;
        town.Database.Run($"INSERT OR IGNORE INTO notes SELECT 'first week', min(monday) FROM weeks");
        bool isEarlier = week < town.Database.Number($"SELECT value FROM notes WHERE name = 'first week'");
        (int from, int to, int days) = isEarlier ? (week - DaysOfWeek, week - 1, DaysLivedIn) : (0, int.MaxValue, 1);
        foreach ((_, string column, string board) in Boards)
        {
            foreach (JsonNode? row in town.Database.Rows(Ranked(column, $"""
                SELECT ranking, id FROM ranked WHERE ranking <= {Prizes.Count} AND neighbour IS NULL
                    AND (SELECT count(*) FROM attendance WHERE player = id AND day BETWEEN {from} AND {to}) >= {days}
                """)))
            {
                int place = row.Number("ranking");
                string key = $"mail.rank.{board}";
                PostOffice.Send(town, row.Number("id"), key + ".title", key + (place == 1 ? ".first" : ".body"), Prizes[place - 1], place.ToString());
            }
        }
        if (!isEarlier) town.Database.Run($"DELETE FROM attendance");
    }

    static Answer Show(Call call, string column)
    {
        int player = call.Player(), monday = MondayOf(call.Town.Today);
        JsonArray rows = call.Named(call.Database.Rows(Ranked(column, $"SELECT ranking, id, name, icon, level, # FROM ranked WHERE ranking <= {Rows}")));
        foreach (JsonNode? row in rows)
        {
            int place = row.Number("ranking");
            row!["reward"] = (place <= Prizes.Count ? Prizes[place - 1] : Reward.None).ToJson();
        }
        return Answer.Of(new JsonObject
        {
            ["activity_time"] = $"{call.SayDay(monday)} – {call.SayDay(monday + DaysOfWeek - 1)}",
            ["own"] = call.Database.Rows(Ranked(column, $"SELECT ranking FROM ranked WHERE id = {player}")),
            ["list"] = rows
        });
    }

    /// <summary>The column comes from the boards above.</summary>
    static FormattableString Ranked(string column, FormattableString sql) => FormattableStringFactory.Create(
        $"WITH ranked AS (SELECT *, row_number() OVER (ORDER BY {column} DESC, id) AS ranking FROM players) {sql.Format.Replace("#", column)} ORDER BY ranking",
        sql.GetArguments());

    /// <summary>Day 0 of the count was a Monday.</summary>
    static int MondayOf(int day) => day - day % DaysOfWeek;
}
