namespace Lanting;

/// <summary>A good price that is shown once. Declining it is final, and starts a rest before the next one.</summary>
public abstract class OneTimeOfferBase(OneTimeOfferBaseProperties properties)
{
    public bool OfferEnabled => properties.Enabled;
    public abstract float CurrentDiscountPercentage { get; set; }
    public abstract decimal NormalPrice { get; }
    public decimal DiscountedPrice => GetDiscountedPrice(NormalPrice);

    public decimal GetDiscountedPrice(decimal normalPrice) => Math.Ceiling(normalPrice * (1 - (decimal)CurrentDiscountPercentage));

    public abstract void IgnoreOffer();
    public abstract bool CanDealBeOffered(int level);

    /// <summary>It was declined or bought.</summary>
    public abstract void OnOfferShown();

    protected bool IsRested(int level, double lastShown) => OfferEnabled && level >= properties.MinimumLevelRequired && Timing.UtcNow - lastShown >= properties.CooldownSeconds;
}

/// <summary>
/// A building that the player can't quite afford, for less gold. The discount grows with every refusal and shrinks with every deal.
/// </summary>
public sealed class OneTimeOfferBuilding : OneTimeOfferBase, IStorable
{
    const string ShownOffersKey = "ShownOffers", LastShownKey = "LastShown", CurrentDiscountKey = "CurrentDiscount";

    readonly StorageDictionary _storage;
    readonly GameState _gameState;
    readonly GameStats _gameStats;
    readonly BuildingWarehouseManager _buildingWarehouseManager;
    readonly OneTimeOfferBuildingProperties _properties;
    readonly List<BuildingProperties> _allBuildingProperties;
    readonly Dictionary<string, double> _shownOffers;
    double _lastShown;
    float? _currentDiscount;

    public OneTimeOfferBuilding(StorageDictionary storage, GameState gameState, BuildingWarehouseManager buildingWarehouseManager, OneTimeOfferBuildingProperties properties,
        List<BuildingProperties> allBuildingProperties, GameStats gameStats) : base(properties)
    {
        (_storage, _gameState, _gameStats, _buildingWarehouseManager, _properties, _allBuildingProperties) = (storage, gameState, gameStats, buildingWarehouseManager, properties, allBuildingProperties);
        _shownOffers = storage.GetDictionary<double>(ShownOffersKey);
        _lastShown = storage.Get(LastShownKey, 0.0);
        if (storage.Contains(CurrentDiscountKey)) _currentDiscount = storage.Get(CurrentDiscountKey, 0f);
    }

    /// <summary>Chosen when the offer is asked for, until it is declined or bought.</summary>
    public BuildingProperties? BuildingProperties { get; set; }

    public override float CurrentDiscountPercentage
    {
        get => _currentDiscount ??= _properties.InitialDiscount;
        set => _currentDiscount = Math.Clamp(value, _properties.MinimumDiscount, _properties.MaximumDiscount);
    }

    public override decimal NormalPrice => BuildingProperties is { } building ? CostOf(building).Value : 0;

    public override bool CanDealBeOffered(int level) => IsRested(level, _lastShown) && (BuildingProperties ??= ChooseBuilding()) != null;

    public override void OnOfferShown()
    {
        if (BuildingProperties is { } building) _shownOffers[building.BaseKey] = Timing.UtcNow;
        _lastShown = Timing.UtcNow;
    }

    public override void IgnoreOffer()
    {
        CurrentDiscountPercentage += _properties.DiscountIncrement;
        OnOfferShown();
        BuildingProperties = null;
    }

    /// <summary>With too little gold the player may buy the rest first; giving up leaves the offer as it is.</summary>
    public void Purchase(Action onSuccess, Action onPurchaseCanceled)
    {
        if (BuildingProperties is not { } building)
        {
            onPurchaseCanceled();
            return;
        }
        _gameState.SpendCurrencies(Currency.GoldCurrency(DiscountedPrice), 0, false, CurrenciesSpentReason.OneTimeOffer, (success, spent) =>
        {
            if (!success)
            {
                onPurchaseCanceled();
                return;
            }
            _buildingWarehouseManager.SaveBuilding(building, 0, false, true, WarehouseSource.OneTimeOffer);
            CurrentDiscountPercentage -= _properties.DiscountDecrement;
            OnOfferShown();
            BuildingProperties = null;
            StorageController.Save();
            onSuccess();
        });
    }

    public StorageDictionary Serialize()
    {
        _storage.Set(ShownOffersKey, _shownOffers);
        _storage.Set(LastShownKey, _lastShown);
        _storage.SetOrRemove(CurrentDiscountKey, _currentDiscount);
        return _storage;
    }

    Currency CostOf(BuildingProperties building) => building.GetConstructionCost(_gameState, _gameStats, _buildingWarehouseManager);

    /// <summary>One that can be built already; only when there is none, one of a later level.</summary>
    BuildingProperties? ChooseBuilding()
    {
        double forgotten = Timing.UtcNow - _properties.ExpirationSeconds;
        foreach (string key in _shownOffers.Keys.Where(key => _shownOffers[key] < forgotten).ToArray()) _shownOffers.Remove(key);
        decimal gold = _gameState.Balance.GetValue(GameState.GoldCurrency);
        List<BuildingProperties> candidates = _allBuildingProperties.FindAll(building =>
            !_shownOffers.ContainsKey(building.BaseKey) && _gameStats.HasGroundFor(building) && CostOf(building) is var cost && cost.IsMatchingName(GameState.GoldCurrency) && GetDiscountedPrice(cost.Value) > gold);
        if (candidates.Exists(IsUnlocked)) candidates.RemoveAll(building => !IsUnlocked(building));
        return candidates.Count > 0 ? Dice.Pick(candidates) : null;

        bool IsUnlocked(BuildingProperties building) => building.IsUnlocked(_gameState.Level);
    }
}

/// <summary>A chest for less money: silver, gold and platinum in turn.</summary>
public sealed class OneTimeOfferTreasureChest : OneTimeOfferBase, IStorable, IReleasable
{
    const float DefaultDiscount = 0.5f;
    const TreasureChestType DefaultOfferedChest = TreasureChestType.Silver;
    const string DiscountPercentageKey = "CurrentDiscountPercentageKey", ChestTypeKey = "CurrentChestType", OfferLastShownKey = "OfferLastShown", LastIAPMadeKey = "LastIAPMade";

    readonly StorageDictionary _storage;
    readonly TreasureChestManager _treasureChestManager;
    readonly IAPStore _iapStore;
    readonly OneTimeOfferTreasureChestProperties _properties;
    double _offerLastShown;
    double? _lastIAPMade;
    TreasureChestType _chestType;

    public OneTimeOfferTreasureChest(StorageDictionary storage, TreasureChestManager treasureChestManager, IAPStore iapStore, OneTimeOfferTreasureChestProperties properties) : base(properties)
    {
        (_storage, _treasureChestManager, _iapStore, _properties) = (storage, treasureChestManager, iapStore, properties);
        iapStore.PurchaseSuccessEvent += OnIAPPerformed;
        CurrentDiscountPercentage = storage.Get(DiscountPercentageKey, DefaultDiscount);
        ChestType = (TreasureChestType)storage.Get(ChestTypeKey, (int)DefaultOfferedChest);
        _offerLastShown = storage.Get(OfferLastShownKey, 0.0);
        if (storage.Contains(LastIAPMadeKey)) _lastIAPMade = storage.Get(LastIAPMadeKey, 0.0);
    }

    /// <summary>Never the wooden one, which is free.</summary>
    public TreasureChestType ChestType
    {
        get => _chestType;
        set => _chestType = value == TreasureChestType.Wooden ? DefaultOfferedChest : value;
    }

    public TreasureChest? OfferedChest => _treasureChestManager.GetChest(ChestType);
    public QELTStoreProduct? OriginalChestIAP => Find(StoreProductCategory.Chest);
    public QELTStoreProduct? DiscountedChestIAP => Find(StoreProductCategory.ChestOTO);

    /// <summary>What the badge says. The prices are those of the two products.</summary>
    public override float CurrentDiscountPercentage { get; set; }
    public override decimal NormalPrice => DiscountedChestIAP?.Price ?? 0;
    public Currencies KeyPrice => OfferedChest?.Properties.Cost ?? new Currencies();
    public Currencies DiscountedKeyPrice => (KeyPrice * (1 - (decimal)CurrentDiscountPercentage)).Round();

    public override bool CanDealBeOffered(int level) => IsRested(level, _offerLastShown)
        && !(Timing.UtcNow - _lastIAPMade < _properties.IAPCooldownSeconds) && OriginalChestIAP != null && DiscountedChestIAP != null;

    public override void OnOfferShown()
    {
        ChestType = ChestType switch { TreasureChestType.Silver => TreasureChestType.Gold, TreasureChestType.Gold => TreasureChestType.Platinum, _ => TreasureChestType.Silver };
        _offerLastShown = Timing.UtcNow;
    }

    public override void IgnoreOffer() => OnOfferShown();
    public void Purchase() => OnOfferShown();

    public StorageDictionary Serialize()
    {
        _storage.Set(DiscountPercentageKey, CurrentDiscountPercentage);
        _storage.Set(ChestTypeKey, (int)ChestType);
        _storage.Set(OfferLastShownKey, _offerLastShown);
        _storage.SetOrRemove(LastIAPMadeKey, _lastIAPMade);
        return _storage;
    }

    public void Release() => _iapStore.PurchaseSuccessEvent -= OnIAPPerformed;

    void OnIAPPerformed(Purchase purchase) => _lastIAPMade = Timing.UtcNow;

    QELTStoreProduct? Find(StoreProductCategory category)
    {
        string name = _treasureChestManager.GetIAPGameProductNameFromChestType(ChestType);
        return _iapStore.FindProduct(product => product.Category == category && product.GameProductName == name);
    }
}

/// <summary>Knows which good price the player may see after a new level: a chest before a building, and nothing too often.</summary>
public sealed class OneTimeOfferManager : IKeeper, IReleasable
{
    const string BuildingKey = "OneTimeOfferBuilding", TreasureChestKey = "OneTimeOfferTreasureChest";

    readonly StorageDictionary _storage;
    readonly OneTimeOfferBuilding _building;
    readonly OneTimeOfferTreasureChest _treasureChest;

    public OneTimeOfferManager(StorageDictionary storage, GameState gameState, GameStats gameStats, BuildingWarehouseManager buildingWarehouseManager,
        TreasureChestManager treasureChestManager, IAPStore store, Properties properties)
    {
        _storage = storage;
        _building = new OneTimeOfferBuilding(storage.GetStorageDict(BuildingKey), gameState, buildingWarehouseManager, properties.OneTimeOfferBuildingProperties, properties.AllBuildingProperties, gameStats);
        _treasureChest = new OneTimeOfferTreasureChest(storage.GetStorageDict(TreasureChestKey), treasureChestManager, store, properties.OneTimeOfferTreasureChestProperties);
    }

    public OneTimeOfferBase? GetAvailableOffer(int level) => _treasureChest.CanDealBeOffered(level) ? _treasureChest : _building.CanDealBeOffered(level) ? _building : null;

    public void Serialize()
    {
        _storage.Set(TreasureChestKey, _treasureChest);
        _storage.Set(BuildingKey, _building);
    }

    public void Release() => _treasureChest.Release();
}
