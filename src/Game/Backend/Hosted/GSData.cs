using System.Text.Json;

namespace Lanting;

/// <summary>What travels to a hosted backend and back: members by name, read only as what they are.</summary>
public sealed class GSData
{
    readonly Dictionary<string, JsonElement> _members = [];

    public GSData() { }

    GSData(JsonElement members)
    {
        foreach (JsonProperty member in members.EnumerateObject()) _members[member.Name] = member.Value;
    }

    public string JSON => JsonSerializer.Serialize(_members);

    /// <summary>None for a text that is no object.</summary>
    public static GSData? Parse(string json)
    {
        try
        {
            JsonElement root = JsonElement.Parse(json);
            return root.ValueKind == JsonValueKind.Object ? new GSData(root) : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    public GSData Add(string key, object value)
    {
        _members[key] = JsonSerializer.SerializeToElement(value switch
        {
            GSData data => data._members,
            IEnumerable<GSData> list => list.Select(data => data._members).ToArray(),
            _ => value
        });
        return this;
    }

    public bool Has(string key) => _members.ContainsKey(key);
    public bool Has(string key, Type type) => _members.TryGetValue(key, out JsonElement value) && As(value, type) != null;
    public bool HasList(string key, Type itemType) => ItemsOf(key, itemType) != null;

    /// <summary>Zero or none when the member is missing or something else.</summary>
    public T? Get<T>(string key) => _members.TryGetValue(key, out JsonElement value) && As(value, typeof(T)) is T read ? read : default;

    public List<T>? GetList<T>(string key) => ItemsOf(key, typeof(T))?.ConvertAll(item => (T)item);

    List<object>? ItemsOf(string key, Type type)
    {
        if (!_members.TryGetValue(key, out JsonElement value) || value.ValueKind != JsonValueKind.Array) return null;
        List<object> items = [];
        foreach (JsonElement item in value.EnumerateArray())
        {
            if (As(item, type) is not { } read) return null;
            items.Add(read);
        }
        return items;
    }

    static object? As(JsonElement value, Type type) => value.ValueKind switch
    {
        JsonValueKind.True or JsonValueKind.False when type == typeof(bool) => value.GetBoolean(),
        JsonValueKind.String when type == typeof(string) => value.GetString(),
        JsonValueKind.String when type == typeof(DateTime) && value.TryGetDateTime(out DateTime date) => date,
        JsonValueKind.Number when type == typeof(int) && value.TryGetInt32(out int number) => number,
        JsonValueKind.Number when type == typeof(long) && value.TryGetInt64(out long number) => number,
        JsonValueKind.Number when type == typeof(float) && value.TryGetSingle(out float number) => number,
        JsonValueKind.Number when type == typeof(double) && value.TryGetDouble(out double number) => number,
        JsonValueKind.Object when type == typeof(GSData) => new GSData(value),
        _ => null
    };
}
