namespace Lanting;

public sealed partial class Properties
{
    public CraneOfferManagerProperties CraneOfferManagerProperties => Once(file => new CraneOfferManagerProperties(file,
        All("craneOfferIAP", (offers, key) => new CraneOfferIAPProperties(offers, key)), All("craneOfferCurrency", (offers, key) => new CraneOfferCurrencyProperties(offers, key))));
}

public sealed class CraneOfferIAPProperties(PropertiesDictionary propsDict, string baseKey) : BaseProperties(propsDict, baseKey)
{
    public string IAP => GetProperty("iap", "");
}

public sealed class CraneOfferCurrencyProperties(PropertiesDictionary propsDict, string baseKey) : BaseProperties(propsDict, baseKey)
{
    public int Cranes => GetProperty("cranes", 0);
    public Currencies Price => GetProperty("price", new Currencies());
}

public sealed class CraneOfferManagerProperties : BaseProperties
{
    public CraneOfferManagerProperties(PropertiesDictionary propsDict, List<CraneOfferIAPProperties> forMoney, List<CraneOfferCurrencyProperties> forCurrency) : base(propsDict, "craneOfferManager")
    {
        (OfferIAPProperties, OfferCurrencyProperties) = (forMoney, forCurrency);
        (RequiredCloseHireCraneCount, MaxShowCount) = (GetProperty("requiredCloseHireCraneCount", 0), GetProperty("maxShowCount", 0));
        (OfferDurationSeconds, OfferDelaySeconds) = (GetProperty("offerDurationSeconds", 0.0), GetProperty("offerDelaySeconds", 0.0));
        OfferOrder = GetProperty("offerOrder", new List<string>());
    }

    public int RequiredCloseHireCraneCount { get; }

    /// <summary>There is one offer more than this.</summary>
    public int MaxShowCount { get; }
    public double OfferDurationSeconds { get; }
    public double OfferDelaySeconds { get; }

    /// <summary>The offers by their base keys, in the order in which they come.</summary>
    public List<string> OfferOrder { get; }
    public List<CraneOfferIAPProperties> OfferIAPProperties { get; }
    public List<CraneOfferCurrencyProperties> OfferCurrencyProperties { get; }
}

/// <summary>Who keeps declining to hire a crane wants one of his own: after a few refusals the next offer of a fixed row begins.</summary>
public sealed class CraneOfferManager : IProductConsumer, IKeeper
{
    const string HireCraneCloseCountKey = "HireCraneCloseCount", OfferShowCountKey = "OfferShowCount", CurrentOfferIndexKey = "CurrentOfferIndex", ActiveCraneOfferKey = "ActiveCraneOffer";

    readonly StorageDictionary _storage;
    readonly CraneManager _craneManager;
    readonly PopupManager _popupManager;
    readonly RoutineRunner _routineRunner;
    readonly IAPStore _store;
    readonly CraneOfferManagerProperties _properties;
    int _hireCraneCloseCount, _offerShowCount, _currentOfferIndex;

    public CraneOfferManager(StorageDictionary storage, CraneManager craneManager, PopupManager popupManager, RoutineRunner routineRunner, IAPStore store,
        CraneOfferManagerProperties properties, OwnTown ownTown)
    {
        (_storage, _craneManager, _popupManager, _routineRunner, _store, _properties) = (storage, craneManager, popupManager, routineRunner, store, properties);
        craneManager.CraneHireCanceledEvent += OnCraneHireCanceled;
        (_hireCraneCloseCount, _offerShowCount, _currentOfferIndex) = (storage.Get(HireCraneCloseCountKey, 0), storage.Get(OfferShowCountKey, 0), storage.Get(CurrentOfferIndexKey, 0));
        if (!storage.Contains(ActiveCraneOfferKey)) return;
        (DateTime start, DateTime end) = Lanting.CraneOffer.ReadTimes(storage.GetStorageDict(ActiveCraneOfferKey));
        CraneOffer = Create(start, end);
        ownTown.WhenStanding(() => CraneOffer?.StartRoutine());
    }

    public event Action<CraneOffer>? OfferStartedEvent;
    public event Action? OfferEndedEvent;

    /// <summary>The one that waits for its start or runs.</summary>
    public CraneOffer? CraneOffer { get; private set; }
    public bool HasCraneOffer => CraneOffer != null;

    public void OnCraneHireCanceled()
    {
        _hireCraneCloseCount++;
        TryStartOffer();
    }

    public bool ConsumeProduct(QELTStoreProduct product)
    {
        if (product.Category != StoreProductCategory.CraneOffer) Log.Error($"Missing product consumer for product category '{product.Category}'");
        else if (product.CraneCount == 0) Log.Error($"Can't consume product '{product.Title}' because it has no crane count in its properties.");
        else
        {
            _craneManager.AddCranes(product.CraneCount);
            if (_popupManager.TopPopup is CraneOfferPopupRequest) _popupManager.CloseAllOpenPopups(false);
            CraneOffer?.EndOffer();
            return true;
        }
        return false;
    }

    public void Serialize()
    {
        _storage.Set(HireCraneCloseCountKey, _hireCraneCloseCount);
        _storage.Set(OfferShowCountKey, _offerShowCount);
        _storage.Set(CurrentOfferIndexKey, _currentOfferIndex);
        _storage.SetOrRemove(ActiveCraneOfferKey, CraneOffer);
    }

    void TryStartOffer()
    {
        if (HasCraneOffer || _offerShowCount > _properties.MaxShowCount || _hireCraneCloseCount < _properties.RequiredCloseHireCraneCount) return;
        DateTime start = AntiCheatDateTime.UtcNow.AddSeconds(_properties.OfferDelaySeconds);
        if (Create(start, start.AddSeconds(_properties.OfferDurationSeconds)) is not { } offer) return;
        CraneOffer = offer;
        (_hireCraneCloseCount, _offerShowCount) = (0, _offerShowCount + 1);
        offer.StartRoutine();
    }

    /// <summary>The next offer of the row, or none.</summary>
    CraneOffer? Create(DateTime start, DateTime end)
    {
        if (_currentOfferIndex < 0 || _currentOfferIndex >= _properties.OfferOrder.Count) return null;
        string key = _properties.OfferOrder[_currentOfferIndex];
        if (_properties.OfferIAPProperties.Find(offer => offer.BaseKey == key) is { } forMoney) return new CraneOfferIAP(forMoney, _store, _routineRunner, OnStarted, OnEnded, start, end);
        if (_properties.OfferCurrencyProperties.Find(offer => offer.BaseKey == key) is { } forCurrency) return new CraneOfferCurrency(forCurrency, _craneManager, _routineRunner, OnStarted, OnEnded, start, end);
        Log.Error($"Crane offer properties '{key}' could not be found");
        return null;
    }

    void OnStarted(CraneOffer offer) => OfferStartedEvent?.Invoke(offer);

    void OnEnded()
    {
        CraneOffer = null;
        _currentOfferIndex++;
        OfferEndedEvent?.Invoke();
    }
}
