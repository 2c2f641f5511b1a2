namespace Lanting;

/// <summary>
/// The template of everything that can stand on an island, by its base key. A key's "type" in the balance file says which class
/// builds it, so a new kind is a row of the table.
/// </summary>
public static class BuildingsAssetCollection
{
    static readonly Dictionary<string, Func<GridTileProperties, SceneObject>> Classes = new()
    {
        ["road"] = kind => Road.Build(kind.BaseKey),
        ["scenery"] = kind => Scenery.Build(kind.BaseKey),
        ["expansionSign"] = kind => BuySign.Build(kind.BaseKey),
        ["expansionChest"] = kind => ExpansionChest.Build(kind.BaseKey),
        ["airshipPlatform"] = kind => AirshipPlatform.Build(kind.BaseKey),
        ["residential"] = kind => Build(kind, parts => new KVOResidentialBuilding { Parts = parts, GridTileSpriteRenderer = parts.Looks }),
        ["community"] = kind => Build(kind, parts => new KVOCommunityBuilding { Parts = parts, GridTileSpriteRenderer = parts.Looks }),
        ["commercial"] = kind => Build(kind, parts => new KVOCommercialBuilding { Parts = parts, GridTileSpriteRenderer = parts.Looks }),
        ["landmark"] = kind => Build(kind, parts => new KVOLandmarkBuilding
        {
            Parts = parts, GridTileSpriteRenderer = parts.Looks, LandmarkParticles = BuildingParts.CreateGlow(parts.Looks.Owner, kind.Size), BoostUnderlay = BoostUnderlay.Create(parts.Looks.Owner)
        }),
        ["decoration"] = kind => Build(kind, parts => new KVODecoration { Parts = parts, GridTileSpriteRenderer = parts.Looks })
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
        if (_properties?.HasProperties(key) == true && _properties.GetProperties<GridTileProperties>(key) is { } kind
            && Classes.TryGetValue(kind.Type, out Func<GridTileProperties, SceneObject>? build))
            template = new Template(key, () => build(kind));
        return Templates[key] = template;
    }

    /// <summary>Neither road nor plant, sign or chest.</summary>
    public static bool IsBuilding(string key) => _properties?.HasProperties(key) == true && _properties.GetProperties<GridTileProperties>(key) is BuildingProperties;

    static SceneObject Build(GridTileProperties kind, Func<BuildingParts, Building> create)
    {
        SceneObject owner = new(kind.BaseKey);
        BuildingParts parts = new(owner, kind.Size.u);
        BuildingView.Show(parts.Looks, kind.BaseKey, 0, false);
        owner.Add(create(parts));
        return owner;
    }
}
