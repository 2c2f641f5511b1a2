namespace Lanting;

/// <summary>
/// All balance data of a running game. Things that exist many times (buildings, levels, quests) are built by the class that
/// their "type" line names, once for each base key. A feature brings its own values along: a file beside it adds a property
/// to this class that asks for them with <see cref="Once{T}"/> or <see cref="All{T}(string, Func{PropertiesDictionary, string, T})"/>.
/// </summary>
public sealed partial class Properties
{
    /// <summary>What builds the objects of types that are asked for by base key alone.</summary>
    static readonly Dictionary<string, Func<PropertiesDictionary, string, BaseProperties>> Classes = new()
    {
        ["level"] = (file, key) => new LevelProperties(file, key),
        ["startBalance"] = (file, key) => new StartBalanceProperties(file, key),
        ["road"] = (file, key) => new GridTileProperties(file, key),
        ["scenery"] = (file, key) => new GridTileProperties(file, key),
        ["expansionSign"] = (file, key) => new GridTileProperties(file, key),
        ["expansionChest"] = (file, key) => new ExpansionChestProperties(file, key),
        ["airshipPlatform"] = (file, key) => new GridTileProperties(file, key),
        ["residential"] = (file, key) => new ResidentialBuildingProperties(file, key),
        ["community"] = (file, key) => new CommunityBuildingProperties(file, key),
        ["decoration"] = (file, key) => new DecorationBuildingProperties(file, key),
        ["commercial"] = (file, key) => new CommercialBuildingProperties(file, key),
        ["landmark"] = (file, key) => new LandmarkBuildingProperties(file, key),
        ["giftPack"] = (file, key) => new GiftPackProperties(file, key),
        ["giftCard"] = (file, key) => new GiftPackProperties(file, key),
        ["giftOnce"] = (file, key) => new GiftPackProperties(file, key),
        ["currencyConversion"] = (file, key) => new CurrencyConversionProperties(file, key)
    };

    static Task<Properties>? _shipped;

    readonly CombinedPropertiesDictionary _propsDict;
    readonly Dictionary<string, BaseProperties> _propertiesCache = [];
    readonly Dictionary<string, List<string>> _keysByType = [];
    readonly Dictionary<object, object> _featureValues = [];

    static Properties() => Statics.OnReset(() => _shipped = null);

    /// <param name="overrides">Values by full key that take the place of the file's.</param>
    public Properties(IReadOnlyDictionary<string, string> overrides)
    {
        _propsDict = new CombinedPropertiesDictionary("myGame", overrides);
        BuildingWarehouseProperties = new BuildingWarehouseProperties(_propsDict);
        CurrencyConversionsProperties = new CurrencyConversionsProperties(_propsDict, All<CurrencyConversionProperties>("currencyConversion"));
        VideoAds1Properties = new VideoAds1Properties(_propsDict);
        FeatureFlagProperties = new FeatureFlagProperties(_propsDict);
        GameStateProperties = new GameStateProperties(All<LevelProperties>("level"), All<StartBalanceProperties>("startBalance"));
        AllCommercialBuildings = All<CommercialBuildingProperties>("commercial");
        AllCommunityBuildings = All<CommunityBuildingProperties>("community");
        AllDecorationBuildings = All<DecorationBuildingProperties>("decoration");
        AllLandmarkBuildings = All<LandmarkBuildingProperties>("landmark");
        AllResidentialBuildings = All<ResidentialBuildingProperties>("residential");
        AllGiftPacks = All<GiftPackProperties>("giftPack");
        AllGiftCards = All<GiftPackProperties>("giftCard");
        AllScenery = All<GridTileProperties>("scenery");
        AllBuildingProperties = [.. AllCommercialBuildings, .. AllCommunityBuildings, .. AllDecorationBuildings, .. AllLandmarkBuildings, .. AllResidentialBuildings];
        AllPoolBuildingProperties = [.. AllCommercialBuildings, .. AllCommunityBuildings, .. AllResidentialBuildings, .. AllLandmarkBuildings];
    }

    public VideoAds1Properties VideoAds1Properties { get; }
    public FeatureFlagProperties FeatureFlagProperties { get; }
    public GameStateProperties GameStateProperties { get; }
    public BuildingWarehouseProperties BuildingWarehouseProperties { get; }
    public CurrencyConversionsProperties CurrencyConversionsProperties { get; }

    public List<CommercialBuildingProperties> AllCommercialBuildings { get; }
    public List<CommunityBuildingProperties> AllCommunityBuildings { get; }
    public List<DecorationBuildingProperties> AllDecorationBuildings { get; }
    public List<LandmarkBuildingProperties> AllLandmarkBuildings { get; }
    public List<ResidentialBuildingProperties> AllResidentialBuildings { get; }
    public List<GridTileProperties> AllScenery { get; }
    public List<GiftPackProperties> AllGiftPacks { get; }
    public List<GiftPackProperties> AllGiftCards { get; }

    /// <summary>All kinds, shops first and homes last.</summary>
    public List<BuildingProperties> AllBuildingProperties { get; }

    /// <summary>What can be drawn in the lottery: no decorations, landmarks last.</summary>
    public List<BuildingProperties> AllPoolBuildingProperties { get; }

    /// <summary>Reads the balance beside the first pictures.</summary>
    public static Task<Properties> Prepare() => _shipped ??= Task.Run(() => new Properties(new Dictionary<string, string>()));

    /// <summary>Where no server changes any values, all towns share them.</summary>
    public static Properties With(IReadOnlyDictionary<string, string> overrides) => overrides.Count == 0 ? Prepare().Result : new Properties(overrides);

    public bool HasProperties(string baseKey) => _propsDict.HasBaseKey(baseKey);

    /// <summary>The object of a base key, or none, which is logged.</summary>
    public T? GetProperties<T>(string baseKey) where T : BaseProperties
    {
        if (!_propertiesCache.TryGetValue(baseKey, out BaseProperties? properties))
        {
            properties = Build(baseKey);
            if (properties == null) return null;
            _propertiesCache[baseKey] = properties;
        }
        if (properties is not T) Log.Error($"Properties object with base key '{baseKey}' is a {properties.GetType().Name} and no {typeof(T).Name}.");
        return properties as T;
    }

    public List<T?> GetProperties<T>(List<string> baseKeys) where T : BaseProperties => baseKeys.ConvertAll(GetProperties<T>);

    /// <summary>In the order of the file, which is the order of the game.</summary>
    public List<string> GetBaseKeysWithType(string type)
    {
        if (!_keysByType.TryGetValue(type, out List<string>? keys)) _keysByType[type] = keys = _propsDict.GetBaseKeysByKeyValue("type", type);
        return keys;
    }

    /// <summary>The values that a feature has once, read when they are first asked for.</summary>
    T Once<T>(Func<PropertiesDictionary, T> build) where T : BaseProperties
    {
        if (!_featureValues.TryGetValue(typeof(T), out object? values)) _featureValues[typeof(T)] = values = build(_propsDict);
        return (T)values;
    }

    /// <summary>The things of a type that only its feature knows, in the order of the file.</summary>
    List<T> All<T>(string type, Func<PropertiesDictionary, string, T> build) where T : BaseProperties
    {
        if (!_featureValues.TryGetValue(type, out object? things)) _featureValues[type] = things = GetBaseKeysWithType(type).ConvertAll(key => build(_propsDict, key));
        return (List<T>)things;
    }

    List<T> All<T>(string type) where T : BaseProperties => [.. GetProperties<T>(GetBaseKeysWithType(type)).OfType<T>()];

    BaseProperties? Build(string baseKey)
    {
        if (!HasProperties(baseKey)) Log.Error($"Properties object with base key '{baseKey}' does not exist.");
        else if (!_propsDict.TryGetValue(baseKey, "type", out string type)) Log.Error($"Properties object with base key '{baseKey}' is missing 'type' field.");
        else if (!Classes.TryGetValue(type, out Func<PropertiesDictionary, string, BaseProperties>? build)) Log.Error($"Unknown type: {baseKey}.type = {type}");
        else return build(_propsDict, baseKey);
        return null;
    }
}
