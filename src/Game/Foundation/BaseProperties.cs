namespace Lanting;

public delegate bool TryParseDelegate<T>(string text, out T value);

/// <summary>
/// Balance numbers of one feature or thing, bound to one base key of the balance file. Subclasses read all their values in
/// the constructor; a missing or unreadable one gives the default, so that a slip in the file never stops the game.
/// </summary>
public abstract class BaseProperties
{
    public const string UnknownString = "unknown";

    readonly PropertiesDictionary _propsDict;
    readonly Dictionary<string, object> _cache = [];

    protected BaseProperties(PropertiesDictionary propsDict, string baseKey)
    {
        _propsDict = propsDict;
        BaseKey = baseKey;
        Type = GetProperty("type", "");
    }

    public string BaseKey { get; }
    public string Type { get; }

    public bool HasProperty(string key) => _propsDict.HasKey(BaseKey, key);

    /// <summary>Lists are shared by all who ask: read, never change.</summary>
    public T GetProperty<T>(string key, T defaultValue)
    {
        string fullKey = PropertiesDictionary.CombineKeys(BaseKey, key);
        if (_cache.TryGetValue(fullKey, out object? cached) && cached is T known) return known;
        if (!_propsDict.TryGetValue(fullKey, out string text)) return defaultValue;
        try
        {
            T value = PropertyParser.Parse<T>(text);
            _cache[fullKey] = value!;
            return value;
        }
        catch (FormatException error)
        {
            Log.Error($"Failed to parse property '{fullKey} = {text}' as {typeof(T).Name} : {error.Message}");
            return defaultValue;
        }
    }

    /// <summary>A map from a list of keys and values in turn.</summary>
    public static Dictionary<string, T> ParseKeyValue<T>(List<string> list, TryParseDelegate<T> tryParse)
    {
        Dictionary<string, T> map = [];
        if (list.Count % 2 != 0)
        {
            Log.Error("Cannot parse to Key-Value as the list contains an uneven amount of elements.");
            return map;
        }
        for (int i = 0; i < list.Count; i += 2)
        {
            if (tryParse(list[i + 1], out T value)) map[list[i]] = value;
            else Log.Error($"Cannot parse value '{list[i + 1]}' to '{typeof(T).Name}'");
        }
        return map;
    }
}
