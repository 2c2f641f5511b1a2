namespace Lanting;

/// <summary>One property on the timeline of a <see cref="Tweener"/>: when it begins, how long it takes, along which curve.</summary>
public abstract class TweenerTrackBase
{
    bool _initialized;

    public float Delay { get; set; }
    public float Duration { get; set; }

    /// <summary>From the share of the track's time to the share of the way. Its PostLoop tells what happens beyond its end.</summary>
    public Curve Curve { get; set; } = Curves.EaseInOut;

    /// <summary>Seconds between two changes, for what nobody sees move; none: each frame changes it.</summary>
    public float Step { get; set; }

    public float EndTime => Delay + Duration;

    /// <summary>Writes the property for a share of the way, which may overshoot 0 … 1.</summary>
    protected abstract void UpdateComponentValue(float evaluatedTime);

    /// <summary>Brings the property to its start, or takes the start from it.</summary>
    protected abstract void ResetComponentValue();

    internal void ResetTrack()
    {
        _initialized = false;
        ResetComponentValue();
    }

    /// <summary>Before its delay a track leaves the property alone. A dynamic start is taken at the moment the track begins.</summary>
    internal void Evaluate(float time)
    {
        if (time < Delay) return;
        if (!_initialized) ResetComponentValue();
        _initialized = true;
        if (Step > 0 && time < EndTime) time = MathF.Floor(time / Step) * Step;
        UpdateComponentValue(Curve.At(ShareOf(time - Delay)));
    }

    protected static bool IsAtEnd(float share) => MathF.Abs(share - 1) < 1e-6f;

    float ShareOf(float time)
    {
        if (Duration <= 0) return 1;
        float share = time / Duration;
        return Curve.PostLoop switch
        {
            CurveLoopType.Oscillate => 1 - MathF.Abs(share % 2 - 1),
            CurveLoopType.Cycle => share,
            _ => Math.Clamp(share, 0, 1)
        };
    }
}
