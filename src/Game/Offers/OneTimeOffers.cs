namespace Lanting;

/// <summary>
/// A good price that comes once. The player declines it once, and the rest before the next one counts from then; until its day ends or
/// another one comes he still gets it at its price.
/// </summary>
public abstract class OneTimeOfferBase(OneTimeOfferBaseProperties properties)
{
    protected const string DeclinedKey = "Declined";

    public event Action? SettledEvent;

    public bool OfferEnabled => properties.Enabled;
    public int DurationSeconds => properties.DurationSeconds;
    public bool IsDeclined { get; protected set; }
    public abstract float CurrentDiscountPercentage { get; set; }
    public abstract decimal NormalPrice { get; }
    public decimal DiscountedPrice => GetDiscountedPrice(NormalPrice);

    /// <summary>When the last one was declined or bought.</summary>
    protected double LastShown { get; set; }

    public decimal GetDiscountedPrice(decimal normalPrice) => Math.Ceiling(normalPrice * (1 - (decimal)CurrentDiscountPercentage));

    public abstract bool CanDealBeOffered(int level);

    public void IgnoreOffer()
    {
        if (IsDeclined) return;
        (IsDeclined, LastShown) = (true, Timing.UtcNow);
        StorageController.Save();
    }

    /// <summary>Its day is over, or another one comes. Who never answered has declined it with that.</summary>
    public virtual void Expire(DateTime end)
    {
        if (!IsDeclined) LastShown = Timing.SecondsOf(end);
        OnOfferShown();
    }

    /// <summary>The offer is over.</summary>
    public virtual void OnOfferShown()
    {
        IsDeclined = false;
        SettledEvent?.Invoke();
    }

    protected void OnBought()
    {
        LastShown = Timing.UtcNow;
        OnOfferShown();
    }

    protected bool IsRested(int level) => OfferEnabled && level >= properties.MinimumLevelRequired && Timing.UtcNow - LastShown >= properties.CooldownSeconds;
}

/// <summary>
/// A building that the player can't quite afford, for less gold. The discount grows with every one that is let go and shrinks with every
/// deal.
/// </summary>
public sealed class OneTimeOfferBuilding : OneTimeOfferBase, IStorable
{
    const string ShownOffersKey = "ShownOffers", LastShownKey = "LastShown", CurrentDiscountKey = "CurrentDiscount", BuildingKey = "Building";

    readonly StorageDictionary _storage;
    readonly GameState _gameState;
    readonly GameStats _gameStats;
    readonly BuildingWarehouseManager _buildingWarehouseManager;
    readonly OneTimeOfferBuildingProperties _properties;
    readonly List<BuildingProperties> _allBuildingProperties;
    readonly Dictionary<string, double> _shownOffers;
    float? _currentDiscount;

    public OneTimeOfferBuilding(StorageDictionary storage, GameState gameState, BuildingWarehouseManager buildingWarehouseManager, OneTimeOfferBuildingProperties properties,
        List<BuildingProperties> allBuildingProperties, GameStats gameStats) : base(properties)
    {
        (_storage, _gameState, _gameStats, _buildingWarehouseManager, _properties, _allBuildingProperties) = (storage, gameState, gameStats, buildingWarehouseManager, properties, allBuildingProperties);
        _shownOffers = storage.GetDictionary<double>(ShownOffersKey);
        (LastShown, IsDeclined) = (storage.Get(LastShownKey, 0.0), storage.Get(DeclinedKey, false));
        if (storage.Contains(CurrentDiscountKey)) _currentDiscount = storage.Get(CurrentDiscountKey, 0f);
        BuildingProperties = allBuildingProperties.Find(building => building.BaseKey == storage.Get(BuildingKey, ""));
    }

    /// <summary>Chosen when the offer is asked for, until it is gone.</summary>
    public BuildingProperties? BuildingProperties { get; set; }

    public override float CurrentDiscountPercentage
    {
        get => _currentDiscount ??= _properties.InitialDiscount;
        set => _currentDiscount = Math.Clamp(value, _properties.MinimumDiscount, _properties.MaximumDiscount);
    }

    public override decimal NormalPrice => BuildingProperties is { } building ? CostOf(building).Value : 0;

    public override bool CanDealBeOffered(int level) => IsRested(level) && (BuildingProperties ??= ChooseBuilding()) != null;

    public override void Expire(DateTime end)
    {
        CurrentDiscountPercentage += _properties.DiscountIncrement;
        base.Expire(end);
    }

    public override void OnOfferShown()
    {
        if (BuildingProperties is { } building) _shownOffers[building.BaseKey] = LastShown;
        BuildingProperties = null;
        base.OnOfferShown();
    }

    /// <summary>A landmark that the player has got elsewhere is no offer any more. He has declined none with that.</summary>
    public void EndIfOwned()
    {
        if (BuildingProperties is not { } building || !IsOwnedLandmark(building)) return;
        BuildingProperties = null;
        OnOfferShown();
    }

    /// <summary>With too little gold the player may buy the rest first; giving up leaves the offer as it is.</summary>
    public void Purchase(Action onPurchaseCanceled, Action? onPurchased = null)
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
            CurrentDiscountPercentage -= _properties.DiscountDecrement;
            OnBought();
            _buildingWarehouseManager.SaveBuilding(building, 0, false, true, WarehouseSource.OneTimeOffer);
            StorageController.Save();
            onPurchased?.Invoke();
        });
    }

    public StorageDictionary Serialize()
    {
        _storage.Set(ShownOffersKey, _shownOffers);
        _storage.Set(LastShownKey, LastShown);
        _storage.Set(DeclinedKey, IsDeclined);
        _storage.SetOrRemove(CurrentDiscountKey, _currentDiscount);
        _storage.Set(BuildingKey, BuildingProperties?.BaseKey ?? "");
        return _storage;
    }

    Currency CostOf(BuildingProperties building) => building.GetConstructionCost(_gameState, _gameStats, _buildingWarehouseManager);

    bool IsOwnedLandmark(BuildingProperties building) => building is LandmarkBuildingProperties
        && _gameStats.NumberOf(building.BaseKey) + _buildingWarehouseManager.GetBuildingCount(building.BaseKey) > 0;

    /// <summary>One that can be built already; only when there is none, one of a later level. Nobody is offered what he could pay anyway.</summary>
    BuildingProperties? ChooseBuilding()
    {
        double forgotten = Timing.UtcNow - _properties.ExpirationSeconds;
        foreach (string key in _shownOffers.Keys.Where(key => _shownOffers[key] < forgotten).ToArray()) _shownOffers.Remove(key);
        decimal gold = _gameState.Balance.GetValue(GameState.GoldCurrency);
        List<BuildingProperties> candidates = _allBuildingProperties.FindAll(building =>
            !_shownOffers.ContainsKey(building.BaseKey) && _gameStats.HasGroundFor(building) && !IsOwnedLandmark(building)
            && CostOf(building) is var cost && cost.IsMatchingName(GameState.GoldCurrency) && GetDiscountedPrice(cost.Value) is var price && price < cost.Value && price > gold);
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
    double? _lastIAPMade;
    TreasureChestType _chestType;

    public OneTimeOfferTreasureChest(StorageDictionary storage, TreasureChestManager treasureChestManager, IAPStore iapStore, OneTimeOfferTreasureChestProperties properties) : base(properties)
    {
        (_storage, _treasureChestManager, _iapStore, _properties) = (storage, treasureChestManager, iapStore, properties);
        iapStore.PurchaseSuccessEvent += OnIAPPerformed;
        CurrentDiscountPercentage = storage.Get(DiscountPercentageKey, DefaultDiscount);
        ChestType = (TreasureChestType)storage.Get(ChestTypeKey, (int)DefaultOfferedChest);
        (LastShown, IsDeclined) = (storage.Get(OfferLastShownKey, 0.0), storage.Get(DeclinedKey, false));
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

    public override bool CanDealBeOffered(int level) => IsRested(level)
        && !(Timing.UtcNow - _lastIAPMade < _properties.IAPCooldownSeconds) && OriginalChestIAP != null && DiscountedChestIAP != null;

    public override void OnOfferShown()
    {
        ChestType = ChestType switch { TreasureChestType.Silver => TreasureChestType.Gold, TreasureChestType.Gold => TreasureChestType.Platinum, _ => TreasureChestType.Silver };
        base.OnOfferShown();
    }

    public void Purchase() => OnBought();

    public StorageDictionary Serialize()
    {
        _storage.Set(DiscountPercentageKey, CurrentDiscountPercentage);
        _storage.Set(ChestTypeKey, (int)ChestType);
        _storage.Set(OfferLastShownKey, LastShown);
        _storage.Set(DeclinedKey, IsDeclined);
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

/// <summary>
/// Shows a good price after a new level: a chest before a building, and nothing too often. It lies among the offers until it is bought,
/// its day ends or another one comes.
/// </summary>
public sealed class OneTimeOfferManager : IKeeper, IReleasable
{
    const string BuildingKey = "OneTimeOfferBuilding", TreasureChestKey = "OneTimeOfferTreasureChest", EndTimeKey = "EndTime", IsChestKey = "IsChest", BargainedKey = "Bargained";

    readonly StorageDictionary _storage;
    readonly PopupManager _popupManager;
    readonly RoutineRunner _routineRunner;
    readonly OneTimeOfferBuilding _building;
    readonly OneTimeOfferTreasureChest _treasureChest;
    IEnumerator? _expiry;

    public OneTimeOfferManager(StorageDictionary storage, GameState gameState, GameStats gameStats, BuildingWarehouseManager buildingWarehouseManager,
        TreasureChestManager treasureChestManager, PopupManager popupManager, RoutineRunner routineRunner, IAPStore store, Properties properties, OwnTown ownTown)
    {
        (_storage, _popupManager, _routineRunner) = (storage, popupManager, routineRunner);
        _building = new OneTimeOfferBuilding(storage.GetStorageDict(BuildingKey), gameState, buildingWarehouseManager, properties.OneTimeOfferBuildingProperties, properties.AllBuildingProperties, gameStats);
        _treasureChest = new OneTimeOfferTreasureChest(storage.GetStorageDict(TreasureChestKey), treasureChestManager, store, properties.OneTimeOfferTreasureChestProperties);
        foreach (OneTimeOfferBase offer in new OneTimeOfferBase[] { _building, _treasureChest }) offer.SettledEvent += End;
        gameStats.AnyValueChangedEvent += _building.EndIfOwned;
        buildingWarehouseManager.WarehouseBuildingAddedEvent += _ => _building.EndIfOwned();
        popupManager.PopupClosedEvent += OnPopupClosed;
        (EndTime, HasBargained) = (storage.GetDateTime(EndTimeKey, DateTime.MinValue), storage.Get(BargainedKey, false));
        if (EndTime == DateTime.MinValue) return;
        bool isChest = storage.Get(IsChestKey, false); // asked again, GetAvailableOffer might choose the other kind
        ownTown.WhenStanding(() =>
        {
            Begin(isChest ? _treasureChest : _building.BuildingProperties != null ? _building : null);
            _building.EndIfOwned();
        });
    }

    public event Action? ChangedEvent;

    public OneTimeOfferBase? Current { get; private set; }
    public DateTime EndTime { get; private set; }

    /// <summary>The small bargain beside the offer was bought: there is one for each offer.</summary>
    public bool HasBargained { get; set; }

    public OneTimeOfferBase? GetAvailableOffer(int level) => _treasureChest.CanDealBeOffered(level) ? _treasureChest : _building.CanDealBeOffered(level) ? _building : null;

    /// <summary>A level was reached. What the player hasn't answered yet comes again; what he has declined makes room for the next one.</summary>
    public void Offer(int level)
    {
        if (Current is not { IsDeclined: false })
        {
            if (GetAvailableOffer(level) == null) return;
            Current?.Expire(EndTime);
            if (GetAvailableOffer(level) is not { } next) return;
            (EndTime, HasBargained) = (AntiCheatDateTime.UtcNow.AddSeconds(next.DurationSeconds), false);
            Begin(next);
        }
        _popupManager.RequestPopup(new OneTimeOfferPopupRequest(Current!));
    }

    public void Serialize()
    {
        _storage.Set(TreasureChestKey, _treasureChest);
        _storage.Set(BuildingKey, _building);
        _storage.Set(EndTimeKey, EndTime);
        _storage.Set(IsChestKey, Current == _treasureChest);
        _storage.Set(BargainedKey, HasBargained);
    }

    public void Release() => _treasureChest.Release();

    void OnPopupClosed(PopupRequest request, bool instant)
    {
        if (request is LevelUpPopupRequest { Level: var level }) Offer(level);
    }

    void Begin(OneTimeOfferBase? offer)
    {
        Current = offer;
        if (offer != null) _routineRunner.StartRoutine(_expiry = Expire(offer));
        ChangedEvent?.Invoke();
    }

    void End()
    {
        if (_expiry != null) _routineRunner.StopRoutine(_expiry);
        (_expiry, Current, EndTime) = (null, null, DateTime.MinValue);
        ChangedEvent?.Invoke();
    }

    IEnumerator Expire(OneTimeOfferBase offer)
    {
        yield return new WaitUntilUTCDateTime(EndTime);
        _expiry = null;
        offer.Expire(EndTime);
    }
}
