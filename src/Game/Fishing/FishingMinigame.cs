namespace Lanting;

/// <summary>
/// One game at the reel: a marker runs to and fro, and whoever pulls while it is over the green lands a fish. After a pull the
/// line is loose until the marker turns at an end of the bar. Runs in real time, whatever the town's clocks do.
/// </summary>
public sealed class FishingMinigame(RoutineRunner routineRunner, Timing timing, FishingMinigameProperties properties)
{
    const double CatchPauseDuration = 0.2;

    bool _isFinished, _canCatch, _catchPauseActive;
    int _lastCatchResult, _markerDirection = 1;
    double _endTime;
    IEnumerator? _gameplayRoutine;

    public event Action? StartedEvent;

    /// <summary>With the score. It may come twice: once when the time is up, once when the game is put away.</summary>
    public event Action<int>? FinishedEvent;
    public event Action<float>? MarkerMovedEvent;
    public event Action<bool>? CanCatchChangedEvent;

    /// <summary>Tells how many fish were caught; 0 is a miss.</summary>
    public event Action<int>? FishCaughtEvent;

    public int Score { get; private set; }

    /// <summary>Where the float stands, in percent of the bar.</summary>
    public float MarkerPosition { get; private set; }
    public FishingMinigameArea Area { get; } = new(properties.GreenAreaStartSizePercentage, properties.YellowAreaStartSizePercentage,
        properties.AreaPositionPaddingPercentage, properties.AreaScaleMultiplier);
    public double TimeLeft => _endTime - Timing.UtcNow;
    public bool IsPlaying => TimeLeft > 0;

    public bool CanCatch
    {
        get => _canCatch;
        private set
        {
            if (_canCatch == value) return;
            _canCatch = value;
            CanCatchChangedEvent?.Invoke(value);
        }
    }

    public void StartPlaying()
    {
        StopRoutine();
        routineRunner.StartRoutine(_gameplayRoutine = Play());
        StartedEvent?.Invoke();
    }

    /// <summary>One pull at the reel; the caller sees to it that <see cref="CanCatch"/>.</summary>
    public void CatchFish()
    {
        _lastCatchResult = IsPlaying && !_isFinished ? Area.CatchFish(MarkerPosition) : 0;
        Score += _lastCatchResult;
        _catchPauseActive = true;
        CanCatch = false;
        FishCaughtEvent?.Invoke(_lastCatchResult);
    }

    public void StopPlaying()
    {
        StopRoutine();
        CanCatch = false;
        _isFinished = true;
        FinishedEvent?.Invoke(Score);
    }

    /// <summary>However long a frame took, the marker is where it would be on its way there and back.</summary>
    internal void MoveMarker(float deltaTime)
    {
        float before = _markerDirection > 0 ? MarkerPosition : 200 - MarkerPosition;
        float way = before + properties.MarkerPercentagePerSecond * deltaTime;
        bool hasTurned = (int)(way / 100) != (int)(before / 100);
        way %= 200;
        (MarkerPosition, _markerDirection) = way < 100 ? (way, 1) : (200 - way, -1);
        if (hasTurned) CanCatch = true;
        MarkerMovedEvent?.Invoke(MarkerPosition);
    }

    void StopRoutine()
    {
        if (_gameplayRoutine != null) routineRunner.StopRoutine(_gameplayRoutine);
        _gameplayRoutine = null;
    }

    IEnumerator Play()
    {
        CanCatch = true;
        _endTime = Timing.UtcNow + properties.DurationSeconds;
        _markerDirection = 1;
        while (IsPlaying)
        {
            if (_catchPauseActive)
            {
                yield return new WaitForUnscaledTimeSeconds(CatchPauseDuration);
                _catchPauseActive = false;
                Area.MoveArea(_lastCatchResult);
            }
            else MoveMarker(timing.GetDeltaTime(DeltaTimeType.Unscaled));
            yield return null;
        }
        CanCatch = false;
        _gameplayRoutine = null;
        StopPlaying();
    }
}
