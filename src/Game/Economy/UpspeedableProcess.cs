namespace Lanting;

/// <summary>
/// A stretch of game time that can be waited for, finished early for gold or for nothing, or cancelled. It runs on while the
/// game is closed. How it ended shows in its two flags: a free end leaves <see cref="TimeLeft"/> as it was.
/// </summary>
public class UpspeedableProcess : IWait, IStorable
{
    const string StartTimeKey = "StartTime", EndTimeKey = "EndTime", SpeeduppedKey = "Speedupped", CancelledKey = "Cancelled",
        SpeedupCurrenciesSpentReasonKey = "SpeedupCurrenciesSpentReason";

    readonly Timing _timing;
    readonly Multipliers _multipliers;
    readonly GameState _gameState;
    readonly CurrenciesSpentReason _speedupCurrenciesSpentReason;

    /// <param name="duration">Seconds of game time from now.</param>
    public UpspeedableProcess(Timing timing, Multipliers multipliers, GameState gameState, double duration, CurrenciesSpentReason speedupCurrenciesSpentReason)
    {
        (_timing, _multipliers, _gameState, _speedupCurrenciesSpentReason) = (timing, multipliers, gameState, speedupCurrenciesSpentReason);
        OverrideDuration(duration);
    }

    public UpspeedableProcess(StorageDictionary storage, Timing timing, Multipliers multipliers, GameState gameState)
    {
        (_timing, _multipliers, _gameState) = (timing, multipliers, gameState);
        StartTime = storage.Get(StartTimeKey, 0.0);
        EndTime = storage.Get(EndTimeKey, 0.0);
        Speedupped = storage.Get(SpeeduppedKey, false);
        Cancelled = storage.Get(CancelledKey, false);
        _speedupCurrenciesSpentReason = (CurrenciesSpentReason)storage.Get(SpeedupCurrenciesSpentReasonKey, 0);
    }

    /// <summary>It was ended early: whoever keeps it writes that down, together with the price.</summary>
    public Action? Ended { get; init; }

    public double StartTime { get; set; }
    public double EndTime { get; set; }
    public bool Cancelled { get; set; }
    public bool Speedupped { get; set; }

    public double Duration => EndTime - StartTime;
    public double TimeLeft => EndTime - _timing.GameTime;
    public float CompletionPercentage => Duration > 0 ? (float)(1 - Math.Clamp(TimeLeft / Duration, 0, 1)) : 1;

    /// <summary>Still running.</summary>
    public bool CanSpeedup => !Cancelled && !Speedupped && TimeLeft > 0;
    public virtual bool KeepWaiting => CanSpeedup;

    /// <summary>Five times what the time itself costs.</summary>
    public Currency UpspeedCost =>
        Currency.GoldCurrency(KVOUtilities.Round(GoldCostUtility.GetSpeedupCostGoldForSeconds(_multipliers, (long)TimeLeft), RoundingMethod.Nearest, 1, 1));

    /// <summary>
    /// Ends now for gold. False when it is short, or when there is nothing left to pay for. The player may buy what is missing first, and
    /// the work goes on meanwhile: what it costs less by then comes back, and all of it if it has ended by itself.
    /// </summary>
    public bool PaidSpeedup() => CanSpeedup && _gameState.SpendCurrencies(UpspeedCost, _speedupCurrenciesSpentReason, (isPaid, price) =>
    {
        if (!isPaid) return;
        Currencies tooMuch = CanSpeedup ? (price - new Currencies([UpspeedCost])).WithoutNegative() : price;
        if (!tooMuch.IsEmpty()) _gameState.GiveBack(tooMuch);
        if (!CanSpeedup) return;
        EndTime = _timing.GameTime;
        FreeSpeedup();
        Deeds.Count(Deed.SpeedUp);
    });

    public void FreeSpeedup()
    {
        AudioManager.Play(Clip.Speedup);
        (Cancelled, Speedupped) = (false, true);
        Ended?.Invoke();
    }

    public void Cancel()
    {
        (Cancelled, Speedupped) = (true, false);
        Ended?.Invoke();
    }

    /// <summary>Begins the process anew, with another length.</summary>
    public void OverrideDuration(double duration)
    {
        StartTime = _timing.GameTime;
        EndTime = StartTime + duration;
    }

    public virtual StorageDictionary Serialize()
    {
        StorageDictionary node = new();
        node.Set(StartTimeKey, StartTime);
        node.Set(EndTimeKey, EndTime);
        node.Set(SpeeduppedKey, Speedupped);
        node.Set(CancelledKey, Cancelled);
        node.Set(SpeedupCurrenciesSpentReasonKey, (int)_speedupCurrenciesSpentReason);
        return node;
    }
}
