namespace Lanting;

/// <summary>The way to the wheel; its bead says that a spin can be paid, or is free today.</summary>
public sealed class HUDMinigamesButton(Button disc) : HUDCurrencyButton(disc, () => new WheelOfFortunePopupRequest(), CurrencyType.Token)
{
    const float SecondsBetweenLooks = 60;

    GameState? _gameState;
    ArcadeManager _arcadeManager = null!;

    public override void Initialize(Model model)
    {
        base.Initialize(model);
        (_gameState, _arcadeManager) = (model.Game!.GameState, model.Game.ArcadeManager);
        _gameState.BalanceChangedEvent += OnBalanceChanged;
        _arcadeManager.WheelOfFortune.FreeSpinChangedEvent += UpdateBadge;
        model.Game.OwnTown.WhenStanding(() => model.Game.GameRoutineRunner.StartRoutine(AskEachDay()));
        UpdateBadge();
    }

    public void UpdateBadge() => ShowNews(_arcadeManager.CanPlay);

    protected override void OnDestroy()
    {
        if (_gameState != null)
        {
            _gameState.BalanceChangedEvent -= OnBalanceChanged;
            _arcadeManager.WheelOfFortune.FreeSpinChangedEvent -= UpdateBadge;
        }
        base.OnDestroy();
    }

    /// <summary>A game may stay open over midnight.</summary>
    IEnumerator AskEachDay()
    {
        for (DateTime asked = default; this.Exists();)
        {
            if (asked != AntiCheatDateTime.Today) _arcadeManager.WheelOfFortune.AskForFreeSpin();
            asked = AntiCheatDateTime.Today;
            yield return Wait.RealSeconds(SecondsBetweenLooks);
        }
    }

    void OnBalanceChanged(Currencies old, Currencies balance, FlyingCurrenciesData flying) => UpdateBadge();
}
