namespace Lanting;

// Tracks that steer particles or just take their time.

public sealed class ParticleSystemEmmisionRateOverTimeTweenerTrack(ParticleSystem particleSystem) : FloatTweenerTrack<ParticleSystem>(particleSystem)
{
    protected override float Value { get => Component.RateFactor; set => Component.RateFactor = value; }
}

/// <summary>Only lengthens the timeline.</summary>
public sealed class DelayTweenerTrack : TweenerTrackBase
{
    protected override void UpdateComponentValue(float evaluatedTime) { }
    protected override void ResetComponentValue() { }
}
