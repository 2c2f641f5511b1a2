namespace Lanting;

/// <summary>
/// The shipped balance file with overrides on top. An override replaces the value of a key that the file has; keys that the
/// file marks stay as they are.
/// </summary>
public sealed class CombinedPropertiesDictionary : PropertiesDictionary
{
    const string NotOverridableTag = "[NotOverridable]";

    readonly IReadOnlyDictionary<string, string> _overriddenProperties;
    readonly HashSet<string> _notOverridableKeys = [];

    public CombinedPropertiesDictionary(string fileName, IReadOnlyDictionary<string, string> overriddenProperties)
        : this(Parser.ParsePropertyFileFormat(Load(fileName)), overriddenProperties) { }

    internal CombinedPropertiesDictionary(Dictionary<string, string> lines, IReadOnlyDictionary<string, string> overriddenProperties)
        : base(WithoutTags(lines))
    {
        _overriddenProperties = overriddenProperties;
        foreach (string key in lines.Keys)
            if (IsTagged(key)) _notOverridableKeys.Add(key[NotOverridableTag.Length..]);
    }

    public bool HasOverridenFullKey(string fullKey) =>
        HasFullKey(fullKey) && _overriddenProperties.ContainsKey(fullKey) && !_notOverridableKeys.Contains(fullKey);

    public override bool TryGetValue(string fullKey, out string value) =>
        HasOverridenFullKey(fullKey) ? _overriddenProperties.TryGetValue(fullKey, out value!) : base.TryGetValue(fullKey, out value);

    static string Load(string fileName)
    {
        string resource = fileName + ".properties";
        if (Files.Text(resource) is { } text) return text;
        Log.Error($"The balance file {resource} is missing.");
        return "";
    }

    /// <summary>A marked line counts for its plain key and wins over plain lines, wherever it stands; the order is that of the plain lines.</summary>
    static Dictionary<string, string> WithoutTags(Dictionary<string, string> lines)
    {
        Dictionary<string, string> data = new(lines.Count);
        foreach ((string key, string value) in lines)
            if (!IsTagged(key)) data[key] = value;
        foreach ((string key, string value) in lines)
            if (IsTagged(key)) data[key[NotOverridableTag.Length..]] = value;
        return data;
    }

    static bool IsTagged(string key) => key.StartsWith(NotOverridableTag, StringComparison.Ordinal);
}
