namespace Lanting;

public sealed partial class Properties
{
    public KeyDealsProperties KeyDealsProperties => Once(file => new KeyDealsProperties(file));
}

public sealed class KeyDealsProperties : BaseProperties
{
    public KeyDealsProperties(PropertiesDictionary propsDict) : base(propsDict, "keyDeals")
    {
        RefreshTimeSeconds = GetProperty("refreshTimeSeconds", 7200);
        MaxLevelsHigherCashBuilding = GetProperty("maxLevelsHigherCashBuilding", 40);
        MaxLevelsHigherGoldBuilding = GetProperty("maxLevelsHigherGoldBuilding", 20);
        Amount = GetProperty("amount", 4);
    }

    public int RefreshTimeSeconds { get; }

    /// <summary>How far ahead of the player's level an offered building may be.</summary>
    public int MaxLevelsHigherCashBuilding { get; }
    public int MaxLevelsHigherGoldBuilding { get; }
    public int Amount { get; }
}

/// <summary>A few buildings for keys, others every two hours or, for a little gold, at once. What is bought goes into the warehouse.</summary>
public sealed class KeyDealsManager : IKeeper
{
    public const int RefreshGoldPrice = 1;

    const string NextUpdateTimeKey = "NextUpdateTime", KeyDealsListKey = "KeyDealsList";

    readonly StorageDictionary _storage;
    readonly GameState _gameState;
    readonly GameStats _gameStats;
    readonly Multipliers _multipliers;
    readonly BuildingWarehouseManager _buildingWarehouseManager;
    readonly RoutineRunner _routineRunner;
    readonly KeyDealsProperties _properties;
    readonly List<BuildingProperties> _allBuildings;
    readonly List<KeyDeal> _deals;
    DateTime _nextUpdateTime;
    IEnumerator? _waitRoutine;

    public KeyDealsManager(StorageDictionary storage, GameState gameState, GameStats gameStats, Multipliers multipliers, BuildingWarehouseManager buildingWarehouseManager,
        RoutineRunner routineRunner, Properties properties, OwnTown ownTown)
    {
        (_storage, _gameState, _gameStats, _multipliers) = (storage, gameState, gameStats, multipliers);
        (_buildingWarehouseManager, _routineRunner, _properties, _allBuildings) = (buildingWarehouseManager, routineRunner, properties.KeyDealsProperties, properties.AllBuildingProperties);
        _nextUpdateTime = storage.GetDateTime(NextUpdateTimeKey, AntiCheatDateTime.UtcNow);
        _deals = storage.GetModels(KeyDealsListKey, node => new KeyDeal(node, this, gameStats, gameState, multipliers, properties, buildingWarehouseManager));
        gameState.VisuallyLevelledUpEvent += OnVisuallyLevelledUp;
        // Before the log-in nobody knows the player's level, and with it what he can use.
        ownTown.WhenStanding(Open);
    }

    public event Action<KeyDeal[]>? OnKeyDealsChangedEvent;
    public event Action<KeyDeal>? KeyDealBoughtEvent;

    public KeyDeal[] KeyDeals => [.. _deals];
    public int Amount => _properties.Amount;
    public int MaxLevelsHigherCashBuilding => _properties.MaxLevelsHigherCashBuilding;
    public int MaxLevelsHigherGoldBuilding => _properties.MaxLevelsHigherGoldBuilding;
    public TimeSpan DealTimeRemaining => _nextUpdateTime - AntiCheatDateTime.UtcNow;

    public void RefreshKeyDeals()
    {
        _nextUpdateTime = AntiCheatDateTime.UtcNow.AddSeconds(_properties.RefreshTimeSeconds);
        PickDealBuildings();
        WaitForEndOfDeal();
    }

    public void BuyKeyDealsRefresh() => _gameState.SpendCurrencies(Currency.GoldCurrency(RefreshGoldPrice), CurrenciesSpentReason.KeyDeals, (success, spent) =>
    {
        if (!success) return;
        RefreshKeyDeals();
        StorageController.Save();
    });

    /// <summary>Sells a deal. What is sold can't be bought again.</summary>
    public void BuyKeyDeal(KeyDeal deal)
    {
        Log.Info("钥匙购买");
        if (deal.Purchased || deal.BuildingProperties is not { } building || !_gameState.CanAfford(deal.Price)) return;
        _gameState.SpendCurrencies(deal.Price, CurrenciesSpentReason.KeyDeals, (success, spent) =>
        {
            if (!success) return;
            _buildingWarehouseManager.SaveBuilding(building, 0, false, true, WarehouseSource.Keydeal);
            deal.SetPurchased();
            StorageController.Save();
        });
    }

    /// <summary>The goods of last time, as long as their two hours run and all of them are of use.</summary>
    void Open()
    {
        foreach (KeyDeal deal in _deals) deal.UpdateType();
        if (_nextUpdateTime < AntiCheatDateTime.UtcNow || _deals.Count(deal => deal.Type != KeyDealType.Invalid) < Amount)
        {
            RefreshKeyDeals();
            return;
        }
        foreach (KeyDeal deal in _deals) deal.KeyDealPurchasedEvent += OnKeyDealPurchased;
        WaitForEndOfDeal();
        OnKeyDealsChangedEvent?.Invoke(KeyDeals);
    }

    public void Serialize()
    {
        _storage.Set(NextUpdateTimeKey, _nextUpdateTime);
        _storage.Set(KeyDealsListKey, _deals);
    }

    void PickDealBuildings()
    {
        foreach (KeyDeal deal in _deals) deal.KeyDealPurchasedEvent -= OnKeyDealPurchased;
        _deals.Clear();
        List<BuildingProperties> candidates = [.. _allBuildings];
        Dice.Shuffle(candidates);
        foreach (BuildingProperties building in candidates)
        {
            if (_deals.Count >= Amount) break;
            if (KeyDeal.DetermineKeyDealType(this, _gameStats, _gameState, building) == KeyDealType.Invalid) continue;
            KeyDeal deal = new(building, this, _gameStats, _gameState, _multipliers, _buildingWarehouseManager);
            deal.KeyDealPurchasedEvent += OnKeyDealPurchased;
            _deals.Add(deal);
        }
        if (_deals.Count != Amount) Log.Warn($"Only {_deals.Count} key deals could be created");
        OnKeyDealsChangedEvent?.Invoke(KeyDeals);
    }

    void WaitForEndOfDeal()
    {
        if (_waitRoutine != null) _routineRunner.StopRoutine(_waitRoutine);
        _routineRunner.StartRoutine(_waitRoutine = Wait());

        IEnumerator Wait()
        {
            yield return new WaitUntilUTCDateTime(_nextUpdateTime);
            _waitRoutine = null;
            RefreshKeyDeals();
        }
    }

    void OnKeyDealPurchased(KeyDeal deal)
    {
        KeyDealBoughtEvent?.Invoke(deal);
        OnKeyDealsChangedEvent?.Invoke(KeyDeals);
    }

    void OnVisuallyLevelledUp(int level)
    {
        bool hasChanged = false;
        foreach (KeyDeal deal in _deals) hasChanged |= deal.UpdateType();
        if (hasChanged) OnKeyDealsChangedEvent?.Invoke(KeyDeals);
    }
}
