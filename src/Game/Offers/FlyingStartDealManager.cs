namespace Lanting;

public sealed partial class Properties
{
    public FlyingStartDealProperties FlyingStartDealProperties => Once(file => new FlyingStartDealProperties(file));
}

public sealed class FlyingStartDealProperties(PropertiesDictionary propsDict) : BaseProperties(propsDict, "flyingStartDeal")
{
    public int DurationSeconds => GetProperty("durationSeconds", 3600);
    public int StartDelaySeconds => GetProperty("startDelaySeconds", 10);
    public bool Enabled => GetProperty("enabled", false);
}

/// <summary>The pack for newcomers: once, for an hour, soon after the first steps are done.</summary>
public sealed class FlyingStartDealManager : IProductConsumer, IKeeper
{
    const string IAPGameProductName = "flying_start_deal", AlternativeIAPGameProductName = "flying_start_deal_alternative";
    const string HasActivedKey = "HasActivated", IsActiveKey = "IsActive", ExpireTimeKey = "ExpireTime";

    readonly StorageDictionary _storage;
    readonly TutorialIntermediary _tutorialManager;
    readonly GameState _gameState;
    readonly RoutineRunner _routineRunner;
    readonly IAPStore _store;
    readonly FlyingStartDealProperties _properties;
    IEnumerator? _expireRoutine, _startRoutine;
    bool _hasActived;

    public FlyingStartDealManager(StorageDictionary storage, TutorialIntermediary tutorialManager, GameState gameState, RoutineRunner routineRunner, IAPStore store,
        FlyingStartDealProperties properties, OwnTown ownTown)
    {
        (_storage, _tutorialManager, _gameState, _routineRunner, _store, _properties) = (storage, tutorialManager, gameState, routineRunner, store, properties);
        (_hasActived, IsActive, ExpireTime) = (storage.Get(HasActivedKey, false), storage.Get(IsActiveKey, false), storage.GetDateTime(ExpireTimeKey, DateTime.MinValue));
        ownTown.WhenStanding(() =>
        {
            if (IsActive) WaitForEnd();
            else if (!_hasActived) _tutorialManager.TutorialFinishedEvent += OnTutorialFinished;
        });
    }

    public event Action<bool>? ActiveChangedEvent;

    public bool IsActive { get; private set; }
    public DateTime ExpireTime { get; private set; }
    public TimeSpan TimeLeft => ExpireTime - AntiCheatDateTime.UtcNow;
    public QELTStoreProduct? StoreProduct => Find(IAPGameProductName, false);

    /// <summary>Never sold: what the same would cost without the deal.</summary>
    public QELTStoreProduct? AlternativeStoreProduct => Find(AlternativeIAPGameProductName, true);

    public bool ConsumeProduct(QELTStoreProduct product)
    {
        if (product.Category != StoreProductCategory.FlyingStartDeal)
        {
            Log.Error($"Cannot consume product for StoreProductCategory '{product.Category}'");
            return false;
        }
        _gameState.EarnCurrencies(product.Currencies, CurrenciesEarnedReason.FlyingStartDeal, new FlyingCurrenciesData(null, 10));
        Stop();
        return true;
    }

    public void Serialize()
    {
        _storage.Set(HasActivedKey, _hasActived);
        _storage.Set(IsActiveKey, IsActive || _startRoutine != null);
        _storage.Set(ExpireTimeKey, ExpireTime);
    }

    QELTStoreProduct? Find(string name, bool includeUnavailable) =>
        _store.FindProduct(product => product.Category == StoreProductCategory.FlyingStartDeal && product.GameProductName == name, includeUnavailable);

    void OnTutorialFinished(Tutorial tutorial)
    {
        if (_startRoutine != null || !_properties.Enabled || IsActive || _hasActived || !_tutorialManager.InitialTutorialFinished) return;
        _tutorialManager.TutorialFinishedEvent -= OnTutorialFinished;
        _routineRunner.StartRoutine(_startRoutine = StartLater());
    }

    IEnumerator StartLater()
    {
        yield return Wait.RealSeconds(_properties.StartDelaySeconds);
        _startRoutine = null;
        Start();
    }

    public void Start()
    {
        ExpireTime = AntiCheatDateTime.UtcNow.AddSeconds(_properties.DurationSeconds);
        _hasActived = IsActive = true;
        ActiveChangedEvent?.Invoke(true);
        WaitForEnd();
    }

    void WaitForEnd()
    {
        if (_expireRoutine != null) _routineRunner.StopRoutine(_expireRoutine);
        _routineRunner.StartRoutine(_expireRoutine = Expire());

        IEnumerator Expire()
        {
            yield return new WaitUntilUTCDateTime(ExpireTime);
            _expireRoutine = null;
            Stop();
        }
    }

    void Stop()
    {
        if (_expireRoutine != null) _routineRunner.StopRoutine(_expireRoutine);
        _expireRoutine = null;
        if (!IsActive) return;
        IsActive = false;
        ActiveChangedEvent?.Invoke(false);
    }
}
