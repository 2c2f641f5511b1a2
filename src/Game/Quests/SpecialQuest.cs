/*
 * Wraps one Quest with a start, a deadline and an expiry, and keeps all of it in the save.
 * StartQuest fixes the end time and starts LapseRoutine, which sets IsExpired when that time
 * comes; after loading, the constructor resumes the wait for a quest still running. Expiry leaves
 * the Quest itself untouched, so CanCollect goes by its state alone.
 */
namespace Lanting;

/// <summary>
/// A quest against the clock. It waits until it is started, and from then on the trusted clock runs, also while the game is closed.
/// What was reached in time may still be collected afterwards.
/// </summary>
public sealed class SpecialQuest
{
    const string QuestKey = "Quest", IsActiveKey = "IsActive", IsExpiredKey = "IsExpired", StartTimeKey = "StartTime", EndTimeKey = "EndTime";

    readonly SpecialQuestProperties _properties;
    readonly RoutineRunner _routineRunner;
    DateTime _startTime;

    public SpecialQuest(StorageDictionary storage, SpecialQuestProperties properties, QuestFactory factory, GameState gameState, RoutineRunner routineRunner)
    {
        (_properties, _routineRunner) = (properties, routineRunner);
        Quest = new Quest(storage.GetStorageDict(QuestKey), properties, factory, gameState, QuestProgressOriginType.Current);
        IsActive = storage.Get(IsActiveKey, false);
        IsExpired = storage.Get(IsExpiredKey, false);
        _startTime = storage.GetDateTime(StartTimeKey, DateTime.MinValue);
        // An unstarted quest has MinValue here and TimeLeft is far below zero, so ask IsActive
        // before using either.
        EndTime = storage.GetDateTime(EndTimeKey, DateTime.MinValue);
        Quest.StateChangedEvent += (_, state) => QuestStateChangedEvent?.Invoke(state);
        // An expired or completed quest has nothing left to wait for.
        if (IsActive && !IsExpired && !IsCompleted) routineRunner.StartRoutine(LapseRoutine());
    }

    public event Action? StartedEvent;
    public event Action<QuestState>? QuestStateChangedEvent;
    public event Action? ExpiredEvent;

    public Quest Quest { get; }
    public Currencies StartCost => _properties.StartCost;
    public double DurationSeconds => _properties.DurationSeconds;
    public bool IsActive { get; private set; }
    public bool IsExpired { get; private set; }
    public DateTime EndTime { get; private set; }
    public TimeSpan TimeLeft => EndTime - AntiCheatDateTime.UtcNow;
    public bool IsCompleted => Quest.State == QuestState.Completed;
    public bool CanCollect => Quest.State == QuestState.Achieved;

    /// <summary>Sets the clock going, once. Paying is up to who starts it.</summary>
    public bool StartQuest()
    {
        // A second call reports success but neither moves the end time nor raises the event again.
        if (IsActive) return true;
        IsActive = true;
        _startTime = AntiCheatDateTime.UtcNow;
        EndTime = _startTime.AddSeconds(DurationSeconds);
        _routineRunner.StartRoutine(LapseRoutine());
        // Raised last, since listeners read IsActive and the time left at once.
        StartedEvent?.Invoke();
        return true;
    }

    public StorageDictionary Serialize()
    {
        StorageDictionary storage = new();
        storage.Set(QuestKey, Quest.Serialize());
        storage.Set(IsActiveKey, IsActive);
        storage.Set(IsExpiredKey, IsExpired);
        storage.Set(StartTimeKey, _startTime);
        storage.Set(EndTimeKey, EndTime);
        return storage;
    }

    IEnumerator LapseRoutine()
    {
        yield return new WaitUntilUTCDateTime(EndTime);
        // Set before the event, so that listeners already find the quest expired.
        IsExpired = true;
        ExpiredEvent?.Invoke();
    }
}
