namespace Lanting;

/// <summary>The two prices of an island. Whoever pays one is there at once.</summary>
public sealed class IslandUnlockOverlay : IslandDrawer
{
    public static readonly Template Template = Ui.View("IslandUnlockOverlay", Place.Center(0, 0), box => new IslandUnlockOverlay(box));

    readonly LocalizedText _cashAmountText, _goldAmountText;
    Town _town = null!;
    IslandId _islandId;
    Currency _cashCost, _goldCost;
    bool _isPaying;

    IslandUnlockOverlay(SceneObject box) : base(box)
    {
        _cashAmountText = PriceButton("UnlockWithCash", Place.Left(ButtonWidth, ButtonHeight, Margin, 4), "ui/button gold", "currency/Cash Medium", OnUnlockWithCashClicked);
        _goldAmountText = PriceButton("UnlockWithGold", Place.Right(ButtonWidth, ButtonHeight, Margin, 4), "ui/button", "currency/Gold Medium", OnUnlockWithGoldClicked);
    }

    public void Initialize(Camera camera, Town town, IslandId islandId, Currency cashCost, Currency goldCost, int duration)
    {
        (_town, _islandId) = (town, islandId);
        KeepSize(camera);
        OverrideData(cashCost, goldCost, duration);
    }

    public void OverrideData(Currency cashCost, Currency goldCost, int duration)
    {
        (_cashCost, _goldCost) = (cashCost, goldCost);
        ShowPrice(_cashAmountText, cashCost, _town.GameState);
        ShowPrice(_goldAmountText, goldCost, _town.GameState);
        ShowDuration(duration);
    }

    public void OnUnlockWithCashClicked() => Pay(_cashCost);
    public void OnUnlockWithGoldClicked() => Pay(_goldCost);

    /// <summary>The drawer takes a moment to close: a second tap must not pay again.</summary>
    void Pay(Currency cost)
    {
        if (_isPaying || _town.IslandsManager.IsUnlocked(_islandId)) return;
        _isPaying = true;
        IslandId island = _islandId;
        _town.WorldMap.Airship.InstantTravel(island, cost, CurrenciesSpentReason.IslandUnlock, isPaid =>
        {
            if (!isPaid) return;
            StorageController.Save();
            GameEvents.Invoke(new UnemiShouldCloseEvent(this));
        });
        // What was short may be bought now; this drawer can be used again.
        if (!_town.IslandsManager.IsUnlocked(island)) _isPaying = false;
    }
}
