namespace Lanting;

/// <summary>How a building came into the warehouse. Saved as numbers.</summary>
public enum WarehouseSource { Unknown, OnePointFive, Chest, Keydeal, LandmarkShop, OneTimeOffer, Gift, CheatMenu }

/// <summary>Keeps buildings that stand on no island: new ones, which take no room, and those the player has put away, each in a bought place.</summary>
public sealed class BuildingWarehouseManager : IProductConsumer, IKeeper
{
    const int InitiallyUnlockedCount = 1;

    const string UnlockedSlotsKey = "UnlockedSlots", StoredBuildingsKey = "StoredBuildings", NewBuildingsKey = "NewBuildings", SeenKey = "Seen";

    readonly StorageDictionary _storage;
    readonly GameState _gameState;
    readonly Properties _properties;
    readonly PopupManager _popupManager;
    readonly List<StoredBuilding> _storedBuildings, _newBuildings;
    int _unlockedSlots, _seen;

    public BuildingWarehouseManager(StorageDictionary storage, GameState gameState, Properties properties, PopupManager popupManager)
    {
        (_storage, _gameState, _properties, _popupManager) = (storage, gameState, properties, popupManager);
        _unlockedSlots = storage.Get(UnlockedSlotsKey, InitiallyUnlockedCount);
        _storedBuildings = storage.GetModels(StoredBuildingsKey, node => new StoredBuilding(node));
        _newBuildings = storage.GetModels(NewBuildingsKey, node => new StoredBuilding(node));
        _seen = storage.Get(SeenKey, 0);
    }

    public event Action<BuildingProperties>? WarehouseBuildingAddedEvent;

    /// <summary>Buildings before and after.</summary>
    public event Action<int, int>? WarehouseBuildingRemovedEvent;
    public event Action? LookedAtEvent;
    public event Action? SlotUnlockedEvent;

    public IReadOnlyList<StoredBuilding> StoredBuildings => _storedBuildings;
    public IReadOnlyList<StoredBuilding> NewBuildings => _newBuildings;
    public int NewBuildingCount => _newBuildings.Count;
    public int StoredBuildingCount => _storedBuildings.Count;
    public int AllBuildingsCount => NewBuildingCount + StoredBuildingCount;

    /// <summary>What came since the player last looked in.</summary>
    public int UnseenCount => Math.Max(0, AllBuildingsCount - _seen);
    public int VacantUnlockedSlots => _unlockedSlots - StoredBuildingCount;
    public int LockedSlots => Prices.Count - _unlockedSlots + 1;

    /// <summary>Rows of the list: new buildings, places, and places still to be bought.</summary>
    public int AllCount => NewBuildingCount + _unlockedSlots + LockedSlots;

    IReadOnlyList<int> Prices => _properties.BuildingWarehouseProperties.Prices;

    public void Serialize()
    {
        _storage.Set(UnlockedSlotsKey, _unlockedSlots);
        _storage.Set(StoredBuildingsKey, _storedBuildings);
        _storage.Set(NewBuildingsKey, _newBuildings);
        _storage.Set(SeenKey, _seen);
    }

    public void LookAt()
    {
        _seen = AllBuildingsCount;
        LookedAtEvent?.Invoke();
    }

    public void SaveBuilding(BuildingProperties kind, int level, bool wasBuiltWithCash, bool newBuilding, WarehouseSource source)
    {
        (newBuilding ? _newBuildings : _storedBuildings).Add(new StoredBuilding(kind.BaseKey, level, wasBuiltWithCash, source));
        Serialize();
        WarehouseBuildingAddedEvent?.Invoke(kind);
    }

    /// <summary>The balance of an entry's kind, or none when this version no longer knows it.</summary>
    public BuildingProperties? GetProperties(StoredBuilding building) =>
        _properties.HasProperties(building.Name) ? _properties.GetProperties<BuildingProperties>(building.Name) : null;

    /// <summary>Removes this very entry, wherever it stands by now.</summary>
    public bool RemoveBuilding(StoredBuilding building)
    {
        int index = _newBuildings.FindIndex(entry => ReferenceEquals(entry, building));
        if (index >= 0) _newBuildings.RemoveAt(index);
        else if ((index = _storedBuildings.FindIndex(entry => ReferenceEquals(entry, building))) >= 0) _storedBuildings.RemoveAt(index);
        else return false;
        // It was taken out of the window, so it was seen.
        _seen = Math.Max(0, _seen - 1);
        Serialize();
        WarehouseBuildingRemovedEvent?.Invoke(AllBuildingsCount + 1, AllBuildingsCount);
        return true;
    }

    /// <summary>A landmark that was paid for waits here until the player finds a place for it.</summary>
    public bool ConsumeProduct(QELTStoreProduct product)
    {
        if (product.Category != StoreProductCategory.Landmark) Log.Error($"Missing product consumer for product category '{product.Category}'");
        else if (product.LandmarkName is not { } name) Log.Error($"Can't consume product '{product.Title}' because it has no property 'name'.");
        else if (_properties.AllLandmarkBuildings.Find(landmark => landmark.BaseKey == name) is not { } landmark)
            Log.Error($"Can't consume product '{product.Title}' because game product name '{name}' can't be matched to a landmark.");
        else
        {
            SaveBuilding(landmark, 0, false, true, WarehouseSource.LandmarkShop);
            return true;
        }
        return false;
    }

    public int GetUnlockPrice(int index) => Prices[index + _unlockedSlots - 1];

    public void UnlockSlot()
    {
        if (LockedSlots <= 0) return;
        Currency cost = Currency.CashCurrency(GetUnlockPrice(0));
        _popupManager.RequestPopup(new GenericPopupRequest("building_warehouse_buy_slot_confirm", false) { WantsClick = true }
            .SetTexts(Localization.Key("slot_empty"), Localization.Key("purchase_item_confirm"))
            .SetIcon(UISpriteAssetCollection.GetAsset(UISpriteType.WarehouseSlot))
            .SetGreenButton(Localization.Integer(cost.Value), action: () => Buy(cost), icon: Pictures.Get("currency/Cash Smallest"))
            .SetRedCancelButton());
    }

    public int GetBuildingCount(string name) => Count(entry => entry.Name == name);
    public int GetCashBuildingCount(string name) => Count(entry => entry.Name == name && entry.IsCashBuilding);

    void Buy(Currency cost) => _gameState.SpendCurrencies(cost, CurrenciesSpentReason.BuildingWarehouse, (success, spent) =>
    {
        if (!success) return;
        _unlockedSlots++;
        Serialize();
        SlotUnlockedEvent?.Invoke();
    });

    int Count(Predicate<StoredBuilding> fits) => _newBuildings.FindAll(fits).Count + _storedBuildings.FindAll(fits).Count;

    /// <summary>All that is kept of a building: its kind, its level and how it was paid.</summary>
    public sealed class StoredBuilding(string name, int level, bool isCashBuilding, WarehouseSource source) : IStorable
    {
        public StoredBuilding(StorageDictionary storage)
            : this(storage.Get("name", ""), storage.Get("level", 1), storage.Get("cashBuilding", false), (WarehouseSource)storage.Get("source", 0)) { }

        public string Name => name;
        public int Level => level;
        public bool IsCashBuilding => isCashBuilding;
        public WarehouseSource Source => source;

        /// <summary>It comes off an island: put there again it brings no experience and counts for nothing, or a road over a garden would be a mine.</summary>
        public bool HasStood => source == WarehouseSource.OnePointFive;

        public StorageDictionary Serialize()
        {
            StorageDictionary storage = new();
            storage.Set("name", name);
            storage.Set("level", level);
            storage.Set("cashBuilding", isCashBuilding);
            storage.Set("source", (int)source);
            return storage;
        }
    }
}
