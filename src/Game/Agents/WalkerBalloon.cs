namespace Lanting;

/// <summary>
/// A small present that rides above somebody on the road until it is tapped or its time is over. Pauses between balloons are
/// minutes of play, kept in the save: balloons of one group share them, on all islands.
/// </summary>
public abstract class WalkerBalloon(WalkerBalloonProperties properties, GameState gameState, RoutineRunner routineRunner)
{
    const string MinutesPlayedAtLastClickKey = "MinutesPlayedAtLastClick", MinutesPlayedAtLastShownKey = "MinutesPlayedAtLastShown";

    IEnumerator? _expireRoutine;
    bool _expired;

    public event Action<WalkerBalloon>? ExpiredEvent;

    /// <summary>What was given, and how it sounds.</summary>
    public event Action<Currency, Clip>? CurrenciesCollectedEvent;

    public WalkerBalloonType WalkerBalloonType => properties.BalloonType;

    /// <summary>This balloon may be shown now.</summary>
    public virtual bool IsAvailable =>
        gameState.TotalMinutesPlayed - MinutesPlayedAtLastClick >= properties.CooldownAfterClickMinutes &&
        gameState.TotalMinutesPlayed - MinutesPlayedAtLastShown >= properties.CooldownAfterShowMinutes;

    /// <summary>Who brings it stands still, so nobody has to run after it, and it is gone when he is.</summary>
    public virtual bool IsPatient => false;

    protected StorageDictionary Storage { get; } = StorageController.GameRoot.GetStorageDict(properties.GroupType.ToString());
    protected GameState GameState => gameState;

    long MinutesPlayedAtLastClick { get => Storage.Get(MinutesPlayedAtLastClickKey, 0L); set => Storage.Set(MinutesPlayedAtLastClickKey, value); }
    long MinutesPlayedAtLastShown { get => Storage.Get(MinutesPlayedAtLastShownKey, 0L); set => Storage.Set(MinutesPlayedAtLastShownKey, value); }

    /// <summary>The player can see it: its time begins.</summary>
    public void Shown()
    {
        if (_expireRoutine != null) return;
        MinutesPlayedAtLastShown = gameState.TotalMinutesPlayed;
        routineRunner.StartRoutine(_expireRoutine = WaitAndExpire());
    }

    /// <summary>The player's tap; gives its present once.</summary>
    public void Collect()
    {
        if (_expired) return;
        MinutesPlayedAtLastClick = gameState.TotalMinutesPlayed;
        OnCollected();
        Expire();
    }

    public void Expire()
    {
        if (_expired) return;
        if (_expireRoutine != null) routineRunner.StopRoutine(_expireRoutine);
        _expireRoutine = null;
        _expired = true;
        ExpiredEvent?.Invoke(this);
    }

    protected abstract void OnCollected();

    protected void Earn(string currency, decimal amount, Clip sound, bool isTold = true)
    {
        Currency earned = new(currency, amount);
        gameState.EarnCurrencies(earned, CurrenciesEarnedReason.WalkerBalloon, new FlyingCurrenciesData(this, 1));
        if (isTold) CurrenciesCollectedEvent?.Invoke(earned, sound);
        else AudioManager.Play(sound);
    }

    /// <summary>Grows with every tenth level.</summary>
    protected int DrawAmount()
    {
        int tens = Math.Max(1, gameState.Level / 10);
        return Dice.Range(2 * tens, 5 * tens);
    }

    IEnumerator WaitAndExpire()
    {
        yield return new WaitUntilUTCDateTime(AntiCheatDateTime.UtcNow.AddSeconds(properties.ShowDurationSeconds));
        _expireRoutine = null;
        Expire();
    }
}
