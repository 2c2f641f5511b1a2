namespace Lanting;

/// <summary>The way to the wheel; its bead says that spins wait, free or paid with lots.</summary>
public sealed class HUDMinigamesButton(Button disc) : HUDCurrencyButton(disc, () => new WheelOfFortunePopupRequest(), CurrencyType.Token)
{
    const string LookedKey = "WheelSeen", SpinsKey = "WheelSpinsSeen";
    const float SecondsBetweenLooks = 60;

    WheelOfFortune? _wheel;
    GameState _gameState = null!;

    /// <summary>What the player has left alone today. Tomorrow it's news again.</summary>
    int Seen => Progress.GetInt(LookedKey) == AntiCheatDateTime.DayNumber ? Progress.GetInt(SpinsKey) : 0;

    public override void Initialize(Game game)
    {
        base.Initialize(game);
        _gameState = game.GameState;
        _wheel = game.ArcadeManager.WheelOfFortune;
        _wheel.FreeSpinChangedEvent += UpdateBadge;
        _gameState.BalanceChangedEvent += OnBalanceChanged;
        game.OwnTown.WhenStanding(() => game.GameRoutineRunner.StartRoutine(AskEachDay()));
        UpdateBadge();
        StayIfKnown();
    }

    public void UpdateBadge()
    {
        int spins = _wheel!.SpinsWaiting;
        if (spins < Seen) Progress.Set(SpinsKey, spins);
        ShowNews(spins > 0, spins > Seen);
    }

    protected override void OnClicked()
    {
        Progress.Set(LookedKey, AntiCheatDateTime.DayNumber);
        Progress.Set(SpinsKey, _wheel!.SpinsWaiting);
        UpdateBadge();
        base.OnClicked();
    }

    protected override void OnDestroy()
    {
        if (_wheel != null)
        {
            _wheel.FreeSpinChangedEvent -= UpdateBadge;
            _gameState.BalanceChangedEvent -= OnBalanceChanged;
        }
        base.OnDestroy();
    }

    void OnBalanceChanged(Currencies before, Currencies now, FlyingCurrenciesData flying)
    {
        if (before.GetValue(GameState.TokenCurrency) == now.GetValue(GameState.TokenCurrency)) return;
        UpdateBadge();
        StayIfKnown();
    }

    /// <summary>Whoever has seen lots fly to it before his level brings it would look for it now.</summary>
    void StayIfKnown()
    {
        if (_gameState.CurrenciesEarned.GetValue(GameState.TokenCurrency) > 0) Owner.GetInParents<HUDArrivals>()?.Bring(Owner);
    }

    /// <summary>A game may stay open over midnight.</summary>
    IEnumerator AskEachDay()
    {
        for (DateTime asked = default; this.Exists();)
        {
            if (asked != AntiCheatDateTime.Today) _wheel!.AskForFreeSpin();
            asked = AntiCheatDateTime.Today;
            yield return Wait.RealSeconds(SecondsBetweenLooks);
        }
    }
}
