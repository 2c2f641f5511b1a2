namespace Lanting;

/// <summary>
/// The template of everything that can stand on an island, by its base key. A key's "type" in the balance file says which class
/// builds it, so a new kind is a row of the table.
/// </summary>
public static partial class BuildingsAssetCollection
{
    static readonly Dictionary<string, Func<string, SceneObject>> Classes = new()
    {
        ["road"] = Road.Build,
        ["scenery"] = Scenery.Build,
    };

    static readonly Dictionary<string, Template?> Templates = [];
    static Properties? _properties;

    static BuildingsAssetCollection() => Statics.OnReset(() =>
    {
        Templates.Clear();
        _properties = null;
    });

    /// <summary>Keys are looked up in the balance of the running game.</summary>
    public static void Use(Properties properties)
    {
        _properties = properties;
        Templates.Clear();
    }

    public static Template? GetAsset(string key)
    {
        if (Templates.TryGetValue(key, out Template? template)) return template;
        if (_properties?.HasProperties(key) == true && _properties.GetProperties<BaseProperties>(key) is { } kind && Classes.TryGetValue(kind.Type, out Func<string, SceneObject>? build))
            template = new Template(key, () => build(key));
        return Templates[key] = template;
    }
}
