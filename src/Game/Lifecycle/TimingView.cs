namespace Lanting;

/// <summary>Hands the clocks of the running game to views and tweeners of its scene.</summary>
public sealed class TimingView : SingletonBehaviour<TimingView>
{
    Timing? _timing;

    public double GameTime => _timing?.GameTime ?? 0;

    public void Initialize(Timing timing) => _timing = timing;

    public float GetDeltaTime(DeltaTimeType type) => _timing?.GetDeltaTime(type) ?? Time.UnscaledDelta;
}
