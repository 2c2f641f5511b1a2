using System.Globalization;
using System.Text.Json;

namespace Lanting;

/// <summary>
/// What the game's server answered. Code 1 is yes, 2 a second answer of some requests, anything else a refusal whose reason
/// is the message. Servers differ in what they tell: a member that isn't there reads as empty. Whoever finds words where a number belongs
/// gets an exception and gives the answer up.
/// </summary>
public sealed class ServerReply
{
    readonly JsonElement _root;
    readonly bool _isOk;

    /// <param name="isOk">By its status.</param>
    public ServerReply(string text, bool isOk = true)
    {
        _isOk = isOk;
        _root = JsonElement.Parse(text);
        Message = _root.GetProperty("msg").ToString();
        Code = _root.Int("code");
    }

    /// <summary>None for a text that no server of this game has written.</summary>
    public static ServerReply? Parse(string text, bool isOk)
    {
        try
        {
            return new ServerReply(text, isOk);
        }
        catch (Exception error) when (error is JsonException or KeyNotFoundException or InvalidOperationException or FormatException or OverflowException)
        {
            return null;
        }
    }

    public int Code { get; }
    public string Message { get; }
    public bool IsYes => Code == 1;

    /// <summary>The server made no sense of the request, or is in trouble: nobody was refused anything.</summary>
    public bool IsFailure => Code < 0 && !_isOk;

    public JsonElement Data => _root.Member("data");

    /// <summary>A few answers carry this member in place of the data.</summary>
    public JsonElement Info => _root.Member("info");

    /// <summary>The list in the data; an empty text means an empty list.</summary>
    public List<JsonElement> Rows => [.. _root.List("data")];
}

/// <summary>Members by name. Numbers may come as numbers or as texts; those too large for an int stop at its end.</summary>
static class ServerData
{
    public static JsonElement Member(this JsonElement item, string name) => item.ValueKind == JsonValueKind.Object && item.TryGetProperty(name, out JsonElement member) ? member : default;

    public static string Text(this JsonElement item, string name) => item.Member(name).ToString();

    public static long Long(this JsonElement item, string name) => item.Text(name) is { Length: > 0 } number ? long.Parse(number, CultureInfo.InvariantCulture) : 0;

    public static int Int(this JsonElement item, string name) => (int)Math.Clamp(item.Long(name), int.MinValue, int.MaxValue);

    public static IEnumerable<JsonElement> List(this JsonElement item, string name) =>
        item.Member(name) is { ValueKind: JsonValueKind.Array } list ? list.EnumerateArray() : [];

    /// <summary>A kind and a count, "4,10".</summary>
    public static (int Kind, int Count) Pair(this JsonElement item, string name)
    {
        if (item.Text(name) is not { Length: > 0 } pair) return (0, 0);
        string[] parts = pair.Split(',');
        return (int.Parse(parts[0], CultureInfo.InvariantCulture), int.Parse(parts[1], CultureInfo.InvariantCulture));
    }

    /// <summary>In rewards "jps" are silver keys and "yps" gold keys, the other way round than in the profile.</summary>
    public static Reward Reward(this JsonElement item)
    {
        Reward reward = new(new Currencies(
        [
            new Currency(GameState.CashCurrency, item.Int("cf")), new Currency(GameState.GoldCurrency, item.Int("moyu")),
            new Currency(GameState.SilverKeyCurrency, item.Int("jps")), new Currency(GameState.GoldKeyCurrency, item.Int("yps"))
        ]).WithoutNegative());
        (int material, int materials) = item.Pair("xlcl");
        (int piece, int pieces) = item.Pair("equip");
        reward.Add(CollectibleType.Material, material, materials);
        reward.Add(CollectibleType.Piece, piece, pieces);
        return reward;
    }
}
