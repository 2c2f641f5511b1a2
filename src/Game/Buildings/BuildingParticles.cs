namespace Lanting;

/// <summary>Particles round a building, played once or again and again after a random pause.</summary>
public sealed class BuildingParticles(ParticleSystem? background, ParticleSystem? foreground) : Component
{
    bool _isLooping;
    float _minWaitTime, _maxWaitTime;
    Routine? _playRoutine;

    public event Action? PlayedEvent;

    public void SetSortingOrder(int order)
    {
        if (background != null) background.SortingOrder = order - 1;
        if (foreground != null) foreground.SortingOrder = order + 1;
    }

    public void Play()
    {
        background?.Play();
        foreground?.Play();
        PlayedEvent?.Invoke();
    }

    /// <summary>The first play comes after the first pause. Pauses of a loop that runs already stay as they are.</summary>
    public void Play(float minWaitTime, float maxWaitTime)
    {
        (_isLooping, _minWaitTime, _maxWaitTime) = (true, minWaitTime, maxWaitTime);
        TryStartLoop();
    }

    /// <summary>No more rise. Those that fly already finish.</summary>
    public void Stop()
    {
        _isLooping = false;
        StopRoutine(_playRoutine);
        _playRoutine = null;
    }

    protected override void OnEnable()
    {
        if (_isLooping) TryStartLoop();
    }

    protected override void OnDisable() => _playRoutine = null;

    void TryStartLoop()
    {
        if (IsActive && _playRoutine is not { IsRunning: true }) _playRoutine = Run(PlayAgainAndAgain(_minWaitTime, _maxWaitTime));
    }

    IEnumerator PlayAgainAndAgain(float minWaitTime, float maxWaitTime)
    {
        while (true)
        {
            yield return Wait.Seconds(Dice.Range(minWaitTime, maxWaitTime));
            Play();
        }
    }
}
