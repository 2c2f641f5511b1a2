namespace Lanting;

/// <summary>The way to the wheel; its bead says that a spin can be paid.</summary>
public sealed class HUDMinigamesButton(Button disc) : HUDCurrencyButton(disc, () => new WheelOfFortunePopupRequest(), CurrencyType.Token)
{
    GameState? _gameState;
    ArcadeManager _arcadeManager = null!;

    public override void Initialize(Model model)
    {
        base.Initialize(model);
        (_gameState, _arcadeManager) = (model.Game!.GameState, model.Game.ArcadeManager);
        _gameState.BalanceChangedEvent += OnBalanceChanged;
        UpdateBadge();
    }

    public void UpdateBadge() => ShowNews(_arcadeManager.CanPlay);

    protected override void OnDestroy()
    {
        if (_gameState != null) _gameState.BalanceChangedEvent -= OnBalanceChanged;
        base.OnDestroy();
    }

    void OnBalanceChanged(Currencies old, Currencies balance, FlyingCurrenciesData flying) => UpdateBadge();
}
