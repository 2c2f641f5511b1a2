namespace Lanting;

/// <summary>A drawer below the island's card with its two prices. Whoever pays one is there at once.</summary>
public sealed class IslandUnlockOverlay : Overlay
{
    public static readonly Template Template = Ui.View("IslandUnlockOverlay", Place.Center(0, 0), box => new IslandUnlockOverlay(box));

    readonly SceneObject _box, _time;
    readonly LocalizedText _cashAmountText, _goldAmountText, _durationText;
    Game _game = null!;
    IslandId _islandId;
    Currency _cashCost, _goldCost;
    bool _isPaying;

    IslandUnlockOverlay(SceneObject box)
    {
        _box = box;
        SceneObject drawer = Ui.Image(box, "Drawer", Place.Center(IslandSelectedOverlay.CardWidth, 96, IslandSelectedOverlay.CardX, -184), "ui/notice").Owner;
        Button cash = Ui.IconButton(drawer, "UnlockWithCash", Place.Left(188, 62, 16, 4), "ui/button", OnUnlockWithCashClicked);
        _cashAmountText = Pieces.Price(cash, "currency/Cash Medium", 160);
        Button gold = Ui.IconButton(drawer, "UnlockWithGold", Place.Right(188, 62, 16, 4), "ui/button gold", OnUnlockWithGoldClicked);
        _goldAmountText = Pieces.Price(gold, "currency/Gold Medium", 160);
        _time = Ui.Image(drawer, "Time", Place.Top(130, 30, -14), "ui/pill").Owner;
        _durationText = GameText.Create(_time, "Duration", Place.Fill(14, 0, 14, 3), 16, Palette.PaperLight);
        Tweener = PopIn(drawer);
    }

    public void Initialize(Camera camera, Game game, IslandId islandId, Currency cashCost, Currency goldCost, int duration)
    {
        (_game, _islandId) = (game, islandId);
        _box.Add(new ScreenSized(camera));
        OverrideData(cashCost, goldCost, duration);
    }

    /// <param name="duration">Seconds. An airship that is there at once tells no time.</param>
    public void OverrideData(Currency cashCost, Currency goldCost, int duration)
    {
        (_cashCost, _goldCost) = (cashCost, goldCost);
        Show(_cashAmountText, cashCost);
        Show(_goldAmountText, goldCost);
        _time.Active = duration > 0;
        if (duration > 0) _durationText.LocalizedString = Localization.TimeSpan(TimeSpan.FromSeconds(duration), true);

        void Show(LocalizedText amount, Currency cost)
        {
            amount.LocalizedString = Localization.Integer(cost.Value);
            amount.TextField.Color = _game.GameState.CanAfford(cost) ? Palette.PaperLight : Palette.Short;
        }
    }

    public void OnUnlockWithCashClicked() => Pay(_cashCost);
    public void OnUnlockWithGoldClicked() => Pay(_goldCost);

    /// <summary>The drawer takes a moment to close: a second tap must not pay again.</summary>
    void Pay(Currency cost)
    {
        if (_isPaying || _game.IslandsManager.IsUnlocked(_islandId)) return;
        _isPaying = true;
        IslandId island = _islandId;
        _game.WorldMap.Airship.InstantTravel(island, cost, CurrenciesSpentReason.IslandUnlock, isPaid =>
        {
            if (!isPaid) return;
            StorageController.Save();
            GameEvents.Invoke(new UnemiShouldCloseEvent(this));
        });
        // What was short may be bought now; this drawer can be used again.
        if (!_game.IslandsManager.IsUnlocked(island)) _isPaying = false;
    }
}
