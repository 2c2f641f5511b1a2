namespace Lanting;

/// <summary>Lets an island's weathers follow one another. The present one is remembered, so that a shower goes on where it was left.</summary>
public sealed class WeatherManager(params WeatherState[] states) : Component
{
    const string CurrentStateKey = "CurrentState", StateStartTimeKey = "StateStartTime", StateDurationKey = "StateDuration";

    readonly WeightedList<int> _weightedStateIndices = new();
    StorageDictionary _storage = new();
    Timing _timing = null!;
    RoutineRunner _routineRunner = null!;
    IEnumerator? _weatherRoutine;
    int _currentState;
    double _stateStartTime, _stateDuration;

    public bool CanSwitchStates => states.Length > 1;

    public void Initialize(StorageDictionary storage, Timing timing, RoutineRunner routineRunner)
    {
        (_storage, _timing, _routineRunner) = (storage, timing, routineRunner);
        for (int i = 0; i < states.Length; i++)
        {
            _weightedStateIndices.Add(i, states[i].Weight);
            states[i].Initialize(timing);
        }
        _currentState = storage.Get(CurrentStateKey, 0);
        _stateStartTime = storage.Get(StateStartTimeKey, 0.0);
        _stateDuration = storage.Get(StateDurationKey, 0.0);
        if (CanSwitchStates) routineRunner.StartRoutine(_weatherRoutine = WeatherRoutine());
        else if (states.Length == 1) states[0].EnterStateNow();
    }

    /// <summary>False for a new island, and where something else lies in its place: no town shall stay closed for a shower.</summary>
    public static bool IsStored(StorageDictionary island, string key) =>
        island.Holds<Dictionary<string, object?>>(key) && island.GetStorageDict(key) is var weather
        && weather.Holds<int>(CurrentStateKey) && weather.Holds<double>(StateStartTimeKey) && weather.Holds<double>(StateDurationKey);

    /// <summary>Notes a period that the island will find under way.</summary>
    public static void Store(StorageDictionary storage, int state, double startTime, double duration)
    {
        storage.Set(CurrentStateKey, state);
        storage.Set(StateStartTimeKey, startTime);
        storage.Set(StateDurationKey, duration);
    }

    protected override void OnDestroy()
    {
        if (_weatherRoutine != null) _routineRunner.StopRoutine(_weatherRoutine);
    }

    IEnumerator WeatherRoutine()
    {
        while (true)
        {
            DetermineState();
            yield return states[_currentState].StateRoutine(_stateStartTime, _stateDuration);
            // Also when the period was over at once.
            yield return null;
        }
    }

    /// <summary>Keeps a running period. One that is over, lies ahead or belongs to a weather the island no longer has gives way to a new one.</summary>
    void DetermineState()
    {
        double now = _timing.GameTime;
        if ((uint)_currentState < (uint)states.Length && _stateStartTime <= now && now <= _stateStartTime + _stateDuration) return;
        // After an evening comes a day.
        int last = _currentState;
        do _currentState = _weightedStateIndices.PickRandom();
        while (_currentState == last && last > 0);
        _stateStartTime = now;
        _stateDuration = states[_currentState].GetDuration();
        Store(_storage, _currentState, _stateStartTime, _stateDuration);
    }
}
