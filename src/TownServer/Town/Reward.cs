using System.Text.Json.Nodes;

namespace Lanting.TownServer;

/// <summary>What a letter, a place on a board or a gift code brings. Materials and pieces are a kind, from 0, and a count.</summary>
sealed record Reward(long Cash = 0, long Gold = 0, long SilverKeys = 0, long GoldKeys = 0, string Material = "0,0", string Piece = "0,0", string Goods = "")
{
    public static readonly Reward None = new();

    /// <summary>A row of a table with columns of these names; empty cells are nothing.</summary>
    public static Reward Of(Dictionary<string, string> row) => new(
        Number(row, "cash"), Number(row, "gold"), Number(row, "silverKeys"), Number(row, "goldKeys"),
        Pair(row, "material"), Pair(row, "piece"), row.GetValueOrDefault("goods", ""));

    /// <summary>In rewards "jps" are silver keys and "yps" gold keys, the other way round than in a profile.</summary>
    public JsonObject ToJson() => new()
    {
        ["cf"] = Cash, ["moyu"] = Gold, ["jps"] = SilverKeys, ["yps"] = GoldKeys,
        ["xlcl"] = Material, ["equip"] = Piece, ["prop"] = "0,0", ["goods_id"] = Goods
    };

    static long Number(Dictionary<string, string> row, string column) => long.TryParse(row.GetValueOrDefault(column), out long number) ? number : 0;
    static string Pair(Dictionary<string, string> row, string column) => row.GetValueOrDefault(column) is { Length: > 0 } pair ? pair : "0,0";
}
