namespace Lanting;

/// <summary>Still to do, reward to be taken, nothing more to do.</summary>
public enum QuestState { InProgress, Achieved, Completed }

/// <summary>Counts what was done ever, or only what happens from now on.</summary>
public enum QuestProgressOriginType { Zero, Current }

/// <summary>
/// A counted task: something to do so many times, and a reward to collect. Once reached it stays reached until the reward is
/// taken, even if people move away again. Who owns a quest stores it, and releases it before dropping it.
/// </summary>
public sealed class Quest
{
    const string ProgressorKey = "Progressor", TargetKey = "Target", IsAchievedKey = "IsAchieved";

    readonly GameState _gameState;
    readonly QuestProgressor _progressor;
    readonly QuestTarget _target;
    readonly QuestDescription _description;
    bool _isAchieved;

    public Quest(StorageDictionary storage, QuestProperties properties, QuestFactory factory, GameState gameState, QuestProgressOriginType origin)
    {
        (Identifier, QuestType, _gameState) = (properties.Identifier, properties.QuestType, gameState);
        _isAchieved = storage.Get(IsAchievedKey, false);
        _target = QuestFactory.GetQuestTarget(storage.GetStorageDict(TargetKey), properties);
        _progressor = factory.GetQuestProgressor(storage.GetStorageDict(ProgressorKey), QuestType, origin, out QuestSpriteType spriteType, out _description);
        QuestSpriteType = spriteType;
        _progressor.ProgressChangedEvent += OnProgressChanged;
        UpdateState();
    }

    public event Action<Quest, QuestState>? StateChangedEvent;

    /// <summary>Before and after, as it was counted: also beyond the target.</summary>
    public event Action<long, long>? ProgressChangedEvent;

    public string Identifier { get; }
    public string QuestType { get; }
    public QuestSpriteType QuestSpriteType { get; }
    public QuestState State { get; private set; }
    public bool Achieved => _isAchieved || !_target.Completed && _progressor.Progress >= _target.TargetAmount;
    public long Progress => _isAchieved ? _target.TargetAmount : _progressor.Progress;
    public float ProgressPercent => _isAchieved ? 1 : Math.Clamp((float)_progressor.Progress / _target.TargetAmount, 0, 1);
    public long TargetAmount => _target.TargetAmount;

    /// <summary>Shared with the balance values: read, never change.</summary>
    public Currencies Reward => _target.Reward;
    public ILocalizedString Description => _description.Translate(TargetAmount);

    /// <summary>Pays the reward, once. A ladder stands on its next step afterwards, which may be reached already.</summary>
    public void Collect(FlyingCurrenciesData? flying)
    {
        if (State != QuestState.Achieved) return;
        _gameState.EarnCurrencies(_target.Collect(), CurrenciesEarnedReason.Quest, flying);
        _isAchieved = false;
        SetState(QuestState.InProgress);
        UpdateState();
    }

    /// <summary>Stops counting.</summary>
    public void Release()
    {
        _progressor.ProgressChangedEvent -= OnProgressChanged;
        _progressor.Release();
    }

    public StorageDictionary Serialize()
    {
        StorageDictionary storage = new();
        storage.Set(ProgressorKey, _progressor.Serialize());
        storage.Set(TargetKey, _target.Serialize());
        storage.Set(IsAchievedKey, _isAchieved);
        return storage;
    }

    void OnProgressChanged(long old, long progress)
    {
        _isAchieved = Achieved;
        UpdateState();
        ProgressChangedEvent?.Invoke(old, progress);
    }

    void UpdateState() => SetState(_target.Completed ? QuestState.Completed : Achieved ? QuestState.Achieved : QuestState.InProgress);

    void SetState(QuestState state)
    {
        if (state == State) return;
        State = state;
        StateChangedEvent?.Invoke(this, state);
    }
}
