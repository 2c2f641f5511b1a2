namespace Lanting;

/// <summary>Pays for buildings, and remembers which kinds the player has already seen in the shop.</summary>
public sealed class BuildingsManager : IKeeper
{
    const string ViewedBuildingHistoryKey = "ViewedBuildingHistoryList";

    readonly StorageDictionary _storage;
    readonly GameState _gameState;
    readonly GameStats _gameStats;
    readonly List<string> _viewedBuildingHistory;

    public BuildingsManager(StorageDictionary storage, GameState gameState, GameStats gameStats)
    {
        (_storage, _gameState, _gameStats) = (storage, gameState, gameStats);
        _viewedBuildingHistory = storage.GetList<string>(ViewedBuildingHistoryKey);
    }

    public event Action<IReadOnlyList<string>>? ViewedBuildingHistoryChangedEvent;

    public IReadOnlyList<string> ViewedBuildingHistory => _viewedBuildingHistory;

    public void Serialize() => _storage.Set(ViewedBuildingHistoryKey, _viewedBuildingHistory);

    /// <summary>Pays for one copy. When the purse is short the answer may come later, after the player has bought the rest.</summary>
    public void BuyBuilding(BuildingProperties kind, Currency cost, decimal extraGoldCost, bool instant, Action<bool>? callback)
    {
        Currencies price = new([cost]);
        if (extraGoldCost > 0) price += new Currencies([Currency.GoldCurrency(extraGoldCost)]);
        CurrenciesSpentReason reason = (kind.IsGoldBuilding, instant) switch
        {
            (true, true) => CurrenciesSpentReason.GoldBuildingInstant,
            (true, false) => CurrenciesSpentReason.GoldBuilding,
            (false, true) => CurrenciesSpentReason.CashBuildingInstant,
            (false, false) => CurrenciesSpentReason.CashBuilding
        };
        _gameState.SpendCurrencies(price, kind.GoldCostAtMax, true, reason, (success, spent) =>
        {
            callback?.Invoke(success);
            if (success) _gameStats.AddBuildingPurchased(kind, spent);
        });
    }

    /// <summary>The player can have it, and never saw it in the shop.</summary>
    public bool IsNew(BuildingProperties kind) => !kind.Activatable && kind.IsUnlocked(_gameState.Level) && !_viewedBuildingHistory.Contains(kind.BaseKey);

    public bool AddViewedBuilding(string buildingName)
    {
        if (_viewedBuildingHistory.Contains(buildingName)) return false;
        _viewedBuildingHistory.Add(buildingName);
        ViewedBuildingHistoryChangedEvent?.Invoke(_viewedBuildingHistory);
        return true;
    }
}
