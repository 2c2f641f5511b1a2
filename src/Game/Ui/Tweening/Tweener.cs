namespace Lanting;

/// <summary>
/// Plays a timeline of tracks forwards or backwards: popups that open, buttons that bounce, icons that fly.
/// A playback that doesn't loop ends exactly on its last value and tells so.
/// </summary>
public sealed class Tweener : Component
{
    readonly TweenerTrackBase[] _tracks;
    float _time;

    /// <summary>Where several tracks drive one property, the one with the latest delay wins.</summary>
    public Tweener(params TweenerTrackBase[] tracks)
    {
        _tracks = [.. tracks.OrderBy(track => track.Delay)];
        AnimationTime = GetHighestEndTime();
    }

    public bool PlayOnStart { get; init; }
    public bool Loop { get; init; }

    /// <summary>The clock it runs on.</summary>
    public DeltaTimeType DeltaTimeType { get; init; }

    public bool IsPlaying { get; private set; }
    public bool IsPaused { get; private set; }
    public bool IsPlaybackReversed { get; private set; }
    public bool IsAtStart { get; private set; }
    public bool IsAtEnd { get; private set; }
    public float AnimationTime { get; private set; }

    /// <summary>The playback has reached its end. Listeners may start the next one at once.</summary>
    public event Action<Tweener>? FinishedPlaying;

    public void Play() => Play(false, 0);
    public void PlayReverse() => Play(true, 0);
    public void PlayWithOffset(float offset) => Play(false, IntoTimeline(offset));
    public void PlayReverseWithOffset(float offset) => Play(true, IntoTimeline(offset));

    public void Play(bool playReversed, float offset)
    {
        if (IsPlaying)
        {
            Log.Warn("Tweener is already playing.");
            return;
        }
        (IsAtStart, IsAtEnd, IsPlaybackReversed, IsPlaying, IsPaused) = (false, false, playReversed, true, false);
        _time = offset;
        AnimationTime = GetHighestEndTime();
        ResetTracks();
        UpdateTrackComponentValues();
        if (!Loop && FPSLimiter.IsAvailable) FPSLimiter.Instance.Stir();
    }

    public void PlayIfStopped()
    {
        if (!IsPlaying) Play();
    }

    /// <summary>Plays from the start, also in the middle of a playback.</summary>
    public void Restart()
    {
        StopIfPlaying();
        Play();
    }

    /// <summary>Ends the playback where it is.</summary>
    public void Stop()
    {
        if (IsPlaying) IsPlaying = false;
        else Log.Warn("Tweener isn't playing.");
    }

    public void StopIfPlaying()
    {
        if (IsPlaying) Stop();
    }

    /// <summary>Shows the start or the end without playing.</summary>
    public void Reset(bool resetToEnd)
    {
        if (IsPlaying)
        {
            Log.Warn("Can't reset while playing.");
            return;
        }
        ResetTracks();
        if (resetToEnd) Evaluate(GetHighestEndTime());
        (IsAtStart, IsAtEnd) = (!resetToEnd, resetToEnd);
    }

    public void StopAndReset(bool resetToEnd)
    {
        StopIfPlaying();
        Reset(resetToEnd);
    }

    public void TogglePause() => IsPaused = !IsPaused;

    public void UpdateTrackComponentValues() => Evaluate(IsPlaybackReversed ? AnimationTime - _time : _time);

    protected override void OnStart()
    {
        if (PlayOnStart) Play();
    }

    protected override void OnUpdate()
    {
        if (!IsPlaying || IsPaused) return;
        if (Loop && _time >= AnimationTime)
        {
            _time = 0;
            UpdateTrackComponentValues();
        }
        if (FPSLimiter.IsAvailable) FPSLimiter.Instance.Stir();
        _time += TimingView.IsAvailable ? TimingView.Instance.GetDeltaTime(DeltaTimeType) : Time.Delta;
        UpdateTrackComponentValues();
        if (!Loop && _time >= AnimationTime) Finish();
    }

    void Finish()
    {
        Evaluate(IsPlaybackReversed ? 0 : AnimationTime);
        (IsPlaying, IsAtStart, IsAtEnd) = (false, IsPlaybackReversed, !IsPlaybackReversed);
        FinishedPlaying?.Invoke(this);
    }

    /// <summary>From the last to the first, so that the earliest track of a property shows its start.</summary>
    void ResetTracks()
    {
        for (int i = _tracks.Length - 1; i >= 0; i--) _tracks[i].ResetTrack();
    }

    void Evaluate(float time)
    {
        foreach (TweenerTrackBase track in _tracks) track.Evaluate(time);
    }

    float IntoTimeline(float offset)
    {
        if (!Loop) return Math.Clamp(offset, 0, AnimationTime);
        return AnimationTime > 0 ? offset % AnimationTime : 0;
    }

    float GetHighestEndTime()
    {
        float highest = 0;
        foreach (TweenerTrackBase track in _tracks) highest = MathF.Max(highest, track.EndTime);
        return highest;
    }
}
