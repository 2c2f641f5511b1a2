/*
 * Advances a clock each frame and evaluates one of two tracks with it, changing tracks whenever
 * the current one has run its length.
 */
namespace Lanting;

/// <summary>Plays two tracks in turn for ever, out and back: the idle movement of things that stand around.</summary>
public sealed class MyTweener(TweenerTrackBase outward, TweenerTrackBase back) : Component
{
    bool _isBack;
    float _time;

    public bool IsPlaying { get; private set; }
    /// <summary>
    /// Read once at construction, so a later change to a track's end does not alter the rhythm; a
    /// negative end counts as 0.
    /// </summary>
    public float AnimationTime1 { get; } = MathF.Max(0, outward.EndTime);
    public float AnimationTime2 { get; } = MathF.Max(0, back.EndTime);

    public void Play()
    {
        // A second call while playing changes nothing, so the movement does not jump back.
        if (IsPlaying) return;
        IsPlaying = true;
        _time = 0;
        UpdateTrackComponentValues(0);
    }

    public static void UpdateComponentValue(TweenerTrackBase track, float time) => track.Evaluate(time);

    public void UpdateTrackComponentValues(float trackTime) => UpdateComponentValue(_isBack ? back : outward, trackTime);

    protected override void OnStart() => Play();

    protected override void OnUpdate()
    {
        if (!IsPlaying) return;
        _time += Time.Delta;
        if (_time >= (_isBack ? AnimationTime2 : AnimationTime1))
        {
            _isBack = !_isBack;
            // Time past the end is dropped: 1.02 seconds on a track of 1 second starts the other
            // at 0, not at 0.02.
            _time = 0;
        }
        UpdateTrackComponentValues(_time);
    }
}
