namespace Lanting;

/// <summary>
/// Balance values by full key. What stands before the first point is the base key, which names one balance object; base keys
/// keep the order in which they first appeared.
/// </summary>
public class PropertiesDictionary
{
    readonly IReadOnlyDictionary<string, string> _data;
    readonly OrderedDictionary<string, List<string>> _baseKeys = [];

    public PropertiesDictionary(IReadOnlyDictionary<string, string> data)
    {
        _data = data;
        foreach (string fullKey in data.Keys)
        {
            int point = fullKey.IndexOf('.');
            if (point < 0) continue;
            string baseKey = fullKey[..point];
            if (!_baseKeys.TryGetValue(baseKey, out List<string>? fullKeys)) _baseKeys.Add(baseKey, fullKeys = []);
            fullKeys.Add(fullKey);
        }
    }

    public static string CombineKeys(string baseKey, string key) => baseKey + "." + key;

    public bool HasFullKey(string fullKey) => _data.ContainsKey(fullKey);
    public bool HasKey(string baseKey, string key) => HasFullKey(CombineKeys(baseKey, key));
    public bool HasBaseKey(string baseKey) => _baseKeys.ContainsKey(baseKey);

    public virtual bool TryGetValue(string fullKey, out string value) => _data.TryGetValue(fullKey, out value!);
    public bool TryGetValue(string baseKey, string key, out string value) => TryGetValue(CombineKeys(baseKey, key), out value);

    public string GetValue(string fullKey) => TryGetValue(fullKey, out string value) ? value : throw new KeyNotFoundException(fullKey);
    public string GetValue(string baseKey, string key) => GetValue(CombineKeys(baseKey, key));

    public List<string> GetBaseKeysByKeyValue(string key, string value) =>
        [.. _baseKeys.Keys.Where(baseKey => TryGetValue(baseKey, key, out string found) && found == value)];
}
