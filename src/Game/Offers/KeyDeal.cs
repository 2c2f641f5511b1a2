namespace Lanting;

public enum KeyDealType
{
    Invalid, CashLocked, CashUnlocked, GoldLocked, GoldUnlocked,

    /// <summary>No building, only a price.</summary>
    Custom
}

/// <summary>One building for keys. Cash buildings that the player could build anyway take silver keys, everything else gold ones.</summary>
public sealed class KeyDeal : IStorable
{
    const string BuildingNameKey = "BuildingName", PriceMultiplierKey = "PriceMultiplier", PurchasedKey = "Purchased";
    const float CheapestMultiplier = 0.75f, DearestMultiplier = 1.25f;

    readonly KeyDealsManager _manager = null!;
    readonly GameStats _gameStats = null!;
    readonly GameState _gameState = null!;
    readonly Multipliers _multipliers = null!;
    readonly BuildingWarehouseManager _buildingWarehouseManager = null!;
    readonly decimal _priceMultiplier;
    readonly Currency _customPrice = Currency.Invalid;

    /// <summary>For whoever only needs a price, in gold keys.</summary>
    public KeyDeal(int price) => (Type, _customPrice) = (KeyDealType.Custom, Currency.GoldKeyCurrency(price));

    public KeyDeal(BuildingProperties building, KeyDealsManager manager, GameStats gameStats, GameState gameState, Multipliers multipliers, BuildingWarehouseManager warehouse)
        : this(manager, gameStats, gameState, multipliers, warehouse)
    {
        BuildingProperties = building;
        _priceMultiplier = (decimal)Dice.Range(CheapestMultiplier, DearestMultiplier);
        UpdateType();
    }

    public KeyDeal(StorageDictionary storage, KeyDealsManager manager, GameStats gameStats, GameState gameState, Multipliers multipliers, Properties properties, BuildingWarehouseManager warehouse)
        : this(manager, gameStats, gameState, multipliers, warehouse)
    {
        string name = storage.Get(BuildingNameKey, "");
        if (properties.HasProperties(name)) BuildingProperties = properties.GetProperties<BuildingProperties>(name);
        _priceMultiplier = storage.Get(PriceMultiplierKey, 0m);
        Purchased = storage.Get(PurchasedKey, false);
        UpdateType();
    }

    KeyDeal(KeyDealsManager manager, GameStats gameStats, GameState gameState, Multipliers multipliers, BuildingWarehouseManager warehouse) =>
        (_manager, _gameStats, _gameState, _multipliers, _buildingWarehouseManager) = (manager, gameStats, gameState, multipliers, warehouse);

    public event Action<KeyDeal>? KeyDealPurchasedEvent;

    public BuildingProperties? BuildingProperties { get; }
    public KeyDealType Type { get; private set; }
    public bool Purchased { get; private set; }

    public Currency GoldKeyPrice => Currency.GoldKeyCurrency(PriceOf(BuildingProperties!.GoldKeysConstructionCost, MultiplierType.KeyDealGoldKeyCost));
    public Currency SilverKeyPrice => Currency.SilverKeyCurrency(PriceOf(BuildingProperties!.SilverKeysConstructionCost, MultiplierType.KeyDealSilverKeyCost));

    /// <summary>What it costs without keys.</summary>
    public Currency BuildingConstructionCost => BuildingProperties!.GetConstructionCost(_gameState, _gameStats, _buildingWarehouseManager);

    public Currency Price
    {
        get
        {
            switch (Type)
            {
                case KeyDealType.CashUnlocked: return BuildingConstructionCost.IsMatchingName(GameState.CashCurrency) ? SilverKeyPrice : GoldKeyPrice;
                case KeyDealType.CashLocked or KeyDealType.GoldLocked or KeyDealType.GoldUnlocked: return GoldKeyPrice;
                case KeyDealType.Custom: return _customPrice;
                default:
                    Log.Error("The KeyDeal is invalid, which means it doesn't have a price.");
                    return Currency.Invalid;
            }
        }
    }

    /// <summary>Invalid for what is never offered: landmarks, unknown ground, and buildings that the player won't see for long.</summary>
    public static KeyDealType DetermineKeyDealType(KeyDealsManager manager, GameStats gameStats, GameState gameState, BuildingProperties? building)
    {
        if (building is null or LandmarkBuildingProperties || !gameStats.HasGroundFor(building)) return KeyDealType.Invalid;
        bool isGold = building.IsGoldBuilding;
        if (building.GoldKeysConstructionCost <= 0 || !isGold && building.SilverKeysConstructionCost <= 0) return KeyDealType.Invalid;
        int level = gameState.Level;
        if (building.IsUnlocked(level)) return isGold ? KeyDealType.GoldUnlocked : KeyDealType.CashUnlocked;
        if (building.GetNextUnlockLevel(level) > level + (isGold ? manager.MaxLevelsHigherGoldBuilding : manager.MaxLevelsHigherCashBuilding)) return KeyDealType.Invalid;
        return isGold ? KeyDealType.GoldLocked : KeyDealType.CashLocked;
    }

    /// <summary>Levels open buildings, and with them the silver price.</summary>
    public bool UpdateType()
    {
        KeyDealType old = Type;
        Type = DetermineKeyDealType(_manager, _gameStats, _gameState, BuildingProperties);
        return Type != old;
    }

    public void SetPurchased()
    {
        Purchased = true;
        if (BuildingProperties is not LandmarkBuildingProperties) _gameStats.AddKeyDealWithoutLandmarkPurchased();
        KeyDealPurchasedEvent?.Invoke(this);
    }

    public StorageDictionary Serialize()
    {
        StorageDictionary node = new();
        if (BuildingProperties == null) return node;
        node.Set(BuildingNameKey, BuildingProperties.BaseKey);
        node.Set(PriceMultiplierKey, _priceMultiplier);
        node.Set(PurchasedKey, Purchased);
        return node;
    }

    decimal PriceOf(decimal keys, MultiplierType multiplier) => KVOUtilities.Round(keys * _priceMultiplier * _multipliers.GetMultiplier(multiplier), RoundingMethod.Nearest);
}
