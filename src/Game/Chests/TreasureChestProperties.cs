using System.Globalization;

namespace Lanting;

public sealed partial class Properties
{
    public TreasureChestManagerProperties TreasureChestManagerProperties =>
        Once(file => new TreasureChestManagerProperties(file, All("treasureChest", (chests, key) => new TreasureChestProperties(chests, key))));
}

/// <summary>A kind of chest: what it costs, what it is worth in keys, and what that worth may turn into.</summary>
public sealed class TreasureChestProperties : BaseProperties
{
    const string BuildingGold = "BuildingGold", BuildingCash = "BuildingCash", Landmark = "Landmark";

    readonly List<string> _contains;

    public TreasureChestProperties(PropertiesDictionary propsDict, string baseKey) : base(propsDict, baseKey)
    {
        if (Enum.TryParse(baseKey, true, out TreasureChestType type) && Enum.IsDefined(type)) TreasureChestType = type;
        else Log.Warn($"Cannot parse '{baseKey}.{baseKey}' to TreasureChestType");
        Cost = GetProperty("cost", new Currencies());
        Value = GetProperty("value", new Currencies());
        IAPGameProductName = GetProperty("iap", UnknownString);
        MaxBuildings = GetProperty("maxBuildings", 0);
        GuaranteedCurrencies = GetProperty("guaranteedCurrencies", new Currencies());
        VisibleItems = GetProperty("visibleItems", new List<string>());
        _contains = GetProperty("contains", new List<string>());

        Dictionary<string, float> chances = ParseKeyValue(GetProperty("containsChance", new List<string>()),
            (string text, out float chance) => float.TryParse(text, NumberStyles.Number, CultureInfo.InvariantCulture, out chance));
        (ChanceLevelUp, ChanceCrane, ChanceLandmark) = (chances.GetValueOrDefault("LevelUp"), chances.GetValueOrDefault("Crane"), chances.GetValueOrDefault(Landmark));
        Dictionary<string, int> guaranteed = ParseKeyValue(GetProperty("guaranteedBuildings", new List<string>()),
            (string text, out int count) => int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out count));
        (GuaranteedGoldBuildings, GuaranteedCashBuildings, GuaranteedLandmarks) =
            (guaranteed.GetValueOrDefault(BuildingGold), guaranteed.GetValueOrDefault(BuildingCash), guaranteed.GetValueOrDefault(Landmark));
    }

    public TreasureChestType TreasureChestType { get; }

    /// <summary>Its price in keys.</summary>
    public Currencies Cost { get; }

    /// <summary>Silver and gold keys that are turned into things when it is opened.</summary>
    public Currencies Value { get; }
    public string IAPGameProductName { get; }

    /// <summary>Besides the guaranteed ones.</summary>
    public int MaxBuildings { get; }

    public float ChanceLevelUp { get; }
    public float ChanceCrane { get; }
    public float ChanceLandmark { get; }

    public Currencies GuaranteedCurrencies { get; }
    public int GuaranteedGoldBuildings { get; }
    public int GuaranteedCashBuildings { get; }
    public int GuaranteedLandmarks { get; }

    /// <summary>What its page in the shop tells.</summary>
    public List<string> VisibleItems { get; }

    /// <summary>Kinds of things in it; buildings count, too.</summary>
    public int ContainsCurrenciesCount => _contains.Count;
    public bool ContainsXP => Contains(GameState.XPCurrency);
    public bool ContainsBuildingsGold => Contains(BuildingGold);
    public bool ContainsBuildingsCash => Contains(BuildingCash);

    public bool Contains(string name) => _contains.Contains(name);
}

/// <summary>All chests, and what their keys are worth in everything else.</summary>
public sealed class TreasureChestManagerProperties : BaseProperties
{
    public TreasureChestManagerProperties(PropertiesDictionary propsDict, List<TreasureChestProperties> chests) : base(propsDict, "treasureChests")
    {
        TreasureChestProperties = chests;
        Dictionary<string, decimal> silver = Read("silverKeyValues"), gold = Read("goldKeyValues");
        // Cash goes by the name of the key itself in the first list.
        SilverKeyValueCash = silver.GetValueOrDefault(GameState.SilverKeyCurrency);
        SilverKeyValueGold = silver.GetValueOrDefault(GameState.GoldCurrency);
        SilverKeyValueGoldKeys = silver.GetValueOrDefault(GameState.GoldKeyCurrency);
        SilverKeyValueTokens = silver.GetValueOrDefault(GameState.TokenCurrency);
        SilverKeyValueLevelUp = silver.GetValueOrDefault(GameState.LevelUpCurrency);
        GoldKeyValueCash = gold.GetValueOrDefault(GameState.CashCurrency);
        GoldKeyValueGold = gold.GetValueOrDefault(GameState.GoldCurrency);
        GoldKeyValueTokens = gold.GetValueOrDefault(GameState.TokenCurrency);
        GoldKeyValueLevelUp = gold.GetValueOrDefault(GameState.LevelUpCurrency);
        GoldKeyValueCrane = gold.GetValueOrDefault(GameState.CraneCurrency);
    }

    public List<TreasureChestProperties> TreasureChestProperties { get; }

    /// <summary>What one silver key buys.</summary>
    public decimal SilverKeyValueCash { get; }
    public decimal SilverKeyValueGold { get; }
    public decimal SilverKeyValueGoldKeys { get; }
    public decimal SilverKeyValueTokens { get; }

    /// <summary>What one gold key buys.</summary>
    public decimal GoldKeyValueCash { get; }
    public decimal GoldKeyValueGold { get; }
    public decimal GoldKeyValueTokens { get; }

    /// <summary>The other way round: keys that one level or crane costs.</summary>
    public decimal SilverKeyValueLevelUp { get; }
    public decimal GoldKeyValueLevelUp { get; }
    public decimal GoldKeyValueCrane { get; }

    Dictionary<string, decimal> Read(string key) => ParseKeyValue(GetProperty(key, new List<string>()),
        (string text, out decimal value) => decimal.TryParse(text, NumberStyles.Number, CultureInfo.InvariantCulture, out value));
}
