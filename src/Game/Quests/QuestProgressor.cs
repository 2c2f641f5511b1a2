namespace Lanting;

/// <summary>Counts for one quest, and keeps the count in its save.</summary>
public abstract class QuestProgressor(StorageDictionary storage, long startProgress)
{
    const string ProgressKey = "Progress";

    long _progress = storage.Get(ProgressKey, startProgress);

    public event Action<long, long>? ProgressChangedEvent;

    public long Progress
    {
        get => _progress;
        set
        {
            long old = _progress;
            if (value == old) return;
            _progress = value;
            ProgressChangedEvent?.Invoke(old, value);
        }
    }

    /// <summary>Stops watching.</summary>
    public abstract void Release();

    public virtual StorageDictionary Serialize()
    {
        StorageDictionary storage = new();
        storage.Set(ProgressKey, _progress);
        return storage;
    }
}

/// <summary>
/// Follows one number of the statistics or of the purse, up and down. What changed while the quest wasn't loaded counts as soon
/// as it is.
/// </summary>
public sealed class AbstractStateQuestProgressor : QuestProgressor
{
    const string LastStateValueKey = "LastStateValue";

    readonly AbstractState _state;
    readonly string _key;
    long _lastStateValue;

    public AbstractStateQuestProgressor(StorageDictionary storage, AbstractState state, string key, long startProgress, long currentValue) : base(storage, startProgress)
    {
        (_state, _key) = (state, key);
        _lastStateValue = storage.Get(LastStateValueKey, currentValue);
        state.ValueChangedEvent += OnValueChanged;
        OnValueChanged(key, _lastStateValue, currentValue);
    }

    public override void Release() => _state.ValueChangedEvent -= OnValueChanged;

    public override StorageDictionary Serialize()
    {
        StorageDictionary storage = base.Serialize();
        storage.Set(LastStateValueKey, _lastStateValue);
        return storage;
    }

    void OnValueChanged(string key, object? old, object? value)
    {
        if (key != _key) return;
        _lastStateValue = AbstractState.Whole(value);
        Progress += _lastStateValue - AbstractState.Whole(old);
    }
}

/// <summary>Counts what comes into the purse of one currency; what is spent counts back.</summary>
public sealed class BalanceQuestProgressor : QuestProgressor
{
    readonly GameState _gameState;
    readonly string _currency;

    public BalanceQuestProgressor(StorageDictionary storage, GameState gameState, string currency) : base(storage, 0)
    {
        (_gameState, _currency) = (gameState, currency);
        gameState.BalanceChangedEvent += OnBalanceChanged;
    }

    public override void Release() => _gameState.BalanceChangedEvent -= OnBalanceChanged;

    void OnBalanceChanged(Currencies old, Currencies balance, FlyingCurrenciesData flying) =>
        Progress += (long)decimal.Truncate(balance.GetValue(_currency) - old.GetValue(_currency));
}
