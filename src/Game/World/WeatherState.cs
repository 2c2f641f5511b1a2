namespace Lanting;

/// <summary>One kind of weather: it comes slowly, stays and goes as slowly, all on the game's own clock.</summary>
public sealed class WeatherState(float weight, float minDuration, float maxDuration, params Tweener[] tweeners) : Component
{
    Timing _timing = null!;
    float _longestTween;

    /// <summary>How often it is drawn, against the others.</summary>
    public float Weight => weight;

    public float GetDuration() => Dice.Range(minDuration, maxDuration);

    public void Initialize(Timing timing)
    {
        _timing = timing;
        foreach (Tweener tweener in tweeners) _longestTween = MathF.Max(_longestTween, tweener.AnimationTime);
        Owner.Active = false;
    }

    /// <summary>Plays one period to its end, from wherever the clock stands in it.</summary>
    public IEnumerator StateRoutine(double startTime, double duration)
    {
        double entered = startTime + _longestTween, exit = startTime + duration, exiting = exit - _longestTween;
        if (_timing.GameTime < entered)
        {
            Play(reversed: false, _timing.GameTime - startTime);
            yield return new WaitForGameTimeSeconds(_timing, entered - _timing.GameTime);
        }
        if (_timing.GameTime < exiting)
        {
            EnterStateNow();
            yield return new WaitForGameTimeSeconds(_timing, exiting - _timing.GameTime);
        }
        if (_timing.GameTime < exit)
        {
            Play(reversed: true, _timing.GameTime - exiting);
            yield return new WaitForGameTimeSeconds(_timing, exit - _timing.GameTime);
        }
        foreach (Tweener tweener in tweeners) tweener.StopAndReset(false);
        Owner.Active = false;
    }

    public void EnterStateNow()
    {
        Owner.Active = true;
        foreach (Tweener tweener in tweeners) tweener.StopAndReset(true);
    }

    void Play(bool reversed, double passed)
    {
        Owner.Active = true;
        foreach (Tweener tweener in tweeners)
        {
            tweener.StopIfPlaying();
            if (reversed) tweener.PlayReverseWithOffset((float)passed);
            else tweener.PlayWithOffset((float)passed);
        }
    }
}
