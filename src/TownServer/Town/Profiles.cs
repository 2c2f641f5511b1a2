using System.Runtime.CompilerServices;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Lanting.TownServer;

/// <summary>What the town knows about each player. The game reports every change of its own; the latest one counts.</summary>
static partial class Profiles
{
    const int Materials = 27, Pieces = 45, Islands = 8, LongestName = 12;

    /// <summary>The column that each path reports.</summary>
    static readonly Dictionary<string, string> Numbers = new()
    {
        ["Level"] = "level", ["Dqjyz"] = "dqjyz", ["PracticeLevel"] = "xl_level", ["Xldqjyz"] = "xldqjyz", ["Icon"] = "icon",
        ["Wealth"] = "cf", ["Moyu"] = "moyu", ["Prosperity"] = "frd", ["Zpb"] = "zpb", ["Jps"] = "jps", ["Yps"] = "yps", ["Yes"] = "yes",
        ["Newsif"] = "newsif", ["Ftzt"] = "ftzt", ["NowDuration"] = "now_island", ["FirstCharge"] = "first_charge", ["LimitedGift"] = "gift_12"
    };

    static readonly Dictionary<string, string> IslandNumbers = new()
    {
        ["TaskProgress"] = "task_progress", ["Currency"] = "currency_exchange", ["Acceleration"] = "building_acceleration",
        ["Upgrade"] = "building_upgrade", ["Expansion"] = "building_expansion", ["ReceiveIncome"] = "receive_income",
        ["Recycling"] = "building_recycling", ["IslandsPeople"] = "people", ["IslandsBusiness"] = "business", ["IslandsHappy"] = "happy",
        ["IslandsHouse"] = "house", ["IslandsStaff"] = "staff"
    };

    static readonly Dictionary<string, string> StartValues = Resources.Table("rewards.csv")
        .Where(row => row["file"] == "account")
        .ToDictionary(row => row["name"], row => row["value"]);

    static readonly string[] ShieldedWords = Resources.Text("ShieldedWordData.txt").Split('、', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);

    public static void AddTo(Routes routes)
    {
        foreach ((string path, string column) in Numbers) routes.Add("/Api/User/" + path, call => SetNumber(call, column));
        foreach ((string path, string column) in IslandNumbers) routes.Add("/Api/User/" + path, call => SetIslandNumber(call, column, "islandsid"));
        routes.Add("/Api/User/Fishing", call => SetIslandNumber(call, "fishing", "landid"));
        routes.Add("/Api/User/Jsdys", SetOpenIslands);
        routes.Add("/Api/User/Equipment", SetEquipment);
        routes.Add("/Api/User/Commerce", SetGuild);
        routes.Add("/Api/User/Name", Rename);
        routes.AddClaim("/Api/User/Xianyou", SpendFriendPoints);
        routes.Add("/Api/User/Xlspz", call => SetHolding(call, "xlsps", Materials));
        routes.Add("/Api/User/Zbs", call => SetHolding(call, "zbs", Pieces));
        routes.Add("/Api/User/GetXlspZb", GetHoldings);
        routes.Add("/Api/User/GetIslands", GetIslands);
        routes.Add("/Api/User/GetOneIslands", GetIsland);
        routes.Add("/Api/User/Info", call => GetProfile(call, call.Anybody("userid")));
    }

    /// <summary>A new player with the start balance and, for all that is counted, zeros.</summary>
    public static void Add(Database database, int id, string name)
    {
        database.Run($"""
            INSERT INTO players (id, name, commerce, icon, level, dqjyz, xl_level, xldqjyz, zb_level, xyz, dz, cf, frd, moyu, ftzt,
                now_island, jsdys, zpb, jps, yps, yes, newsif, first_charge, gift_12, level_activity)
            VALUES ({id}, {name}, '', {Start("icon")}, {Start("level")}, {Start("dqjyz")}, {Start("xl_level")}, {Start("xldqjyz")},
                {Start("zb_level")}, {Start("xyz")}, {Start("dz")}, {Start("cf")}, {Start("frd")}, {Start("moyu")}, {Start("ftzt")},
                {Start("now_island")}, {Start("jsdys")}, {Start("zpb")}, {Start("jps")}, {Start("yps")}, {Start("yes")}, {Start("newsif")},
                {Start("first_charge")}, {Start("gift_12")}, {Start("level_activity")})
            """);
        for (int island = 1; island <= Islands; island++) database.Run($"INSERT INTO islands (player, num) VALUES ({id}, {island})");
        for (int type = 1; type <= Materials; type++) database.Run($"INSERT INTO holdings VALUES ({id}, 'xlsps', {type}, 0)");
        for (int type = 1; type <= Pieces; type++) database.Run($"INSERT INTO holdings VALUES ({id}, 'zbs', {type}, 0)");

        static string Start(string column) => StartValues[column];
    }

    public static Answer GetProfile(Call call, int player) => Answer.Of(call.Named(call.Database.Row(
        $"SELECT profiles.*, jsdys FROM profiles JOIN players USING (id) WHERE id = {player}")!));

    public static bool IsName(string name) => name.Length <= LongestName && NamePattern().IsMatch(name);

    /// <summary>Everybody reads it: on boards, in letters, over a town.</summary>
    public static bool IsDecent(string name) => !Array.Exists(ShieldedWords, name.Contains);

    /// <summary>Of neighbours the book has only a key: whatever anybody reads there is theirs.</summary>
    public static bool IsTaken(Database database, string name, int by = 0) =>
        Neighbours.IsName(name) || database.Number($"SELECT 1 FROM players WHERE name = {name} AND id != {by}") == 1;

    [GeneratedRegex("^[\u4E00-\u9FA5A-Za-z0-9]+$")]
    private static partial Regex NamePattern();

    static Answer SetNumber(Call call, string column)
    {
        long number = Math.Max(call.Fields.Number("num"), 0);
        return Changed(call.Database.Run(With(column, $"UPDATE players SET # = {number} WHERE id = {call.Player()}")));
    }

    static Answer SetOpenIslands(Call call)
    {
        (int player, int count) = (call.Player(), call.Fields.Number("num", 1, Islands + 1));
        call.Database.Run($"UPDATE players SET jsdys = {count} WHERE id = {player}");
        return new Answer(1, Info: new JsonObject { ["jsdys"] = count, ["level_activity"] = Accounts.LevelActivity(call, player) });
    }

    static Answer SetEquipment(Call call)
    {
        string worn = call.Fields.Text("num");
        if (worn.Split(',') is not { Length: 3 } parts || !parts.All(part => int.TryParse(part, out _))) throw new BadRequestException("That is nothing to wear.");
        return Changed(call.Database.Run($"UPDATE players SET zb_level = {worn} WHERE id = {call.Player()}"));
    }

    static Answer SetGuild(Call call)
    {
        int player = call.Player();
        string name = call.Fields.Text("num");
        if (!IsName(name)) return call.Refuse("server.name_letters", code: 2);
        if (!IsDecent(name)) return call.Refuse("server.name_words", code: 2);
        return Changed(call.Database.Run($"UPDATE players SET commerce = {name} WHERE id = {player}"));
    }

    static Answer Rename(Call call)
    {
        int player = call.Player();
        string name = call.Fields.Text("num").Trim();
        if (!IsName(name)) return call.Refuse("server.name_letters", code: 2);
        if (!IsDecent(name)) return call.Refuse("server.name_words", code: 2);
        if (IsTaken(call.Database, name, by: player)) return call.Refuse("server.name_taken", code: 2);
        return Changed(call.Database.Run($"UPDATE players SET name = {name} WHERE id = {player}"));
    }

    static Answer SpendFriendPoints(Call call)
    {
        long points = Math.Max(call.Fields.Number("num"), 0);
        return Changed(call.Database.Run($"UPDATE players SET xyz = max(xyz - {points}, 0) WHERE id = {call.Player()}"));
    }

    static Answer SetHolding(Call call, string shelf, int kinds)
    {
        (int type, long number) = (call.Fields.Number("type", 1, kinds), Math.Max(call.Fields.Number("num"), 0));
        return Changed(call.Database.Run($"UPDATE holdings SET number = {number} WHERE player = {call.Player()} AND shelf = {shelf} AND type = {type}"));
    }

    static Answer GetHoldings(Call call)
    {
        int player = call.Player();
        return new Answer(1, Info: new JsonObject { ["xlsps"] = Shelf("xlsps"), ["zbs"] = Shelf("zbs") });

        JsonArray Shelf(string shelf) => call.Database.Rows($"SELECT type, number FROM holdings WHERE player = {player} AND shelf = {shelf} ORDER BY type");
    }

    static Answer GetIslands(Call call) => Answer.Of(call.Database.Rows($"SELECT * FROM islands WHERE player = {call.Player()} ORDER BY num"));

    static Answer GetIsland(Call call) => Answer.Of(call.Database.Row(
        $"SELECT * FROM islands WHERE player = {call.Player()} AND num = {call.Fields.Number("islandsid", 1, Islands)}")!);

    static Answer SetIslandNumber(Call call, string column, string islandField)
    {
        (int island, long number) = (call.Fields.Number(islandField, 1, Islands), call.Fields.Number("num"));
        return Changed(call.Database.Run(With(column, $"UPDATE islands SET # = {number} WHERE player = {call.Player()} AND num = {island}")));
    }

    static Answer Changed(int rows) => rows > 0 ? Answer.Done : throw new BadRequestException("Nothing was there to change.");

    /// <summary>A column's name can't travel as a parameter. It comes from the tables above, never from a request.</summary>
    static FormattableString With(string column, FormattableString sql) =>
        FormattableStringFactory.Create(sql.Format.Replace("#", column), sql.GetArguments());
}
