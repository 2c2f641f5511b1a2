namespace Lanting;

/// <summary>The two ways in which most things change their size.</summary>
public static class Scaling
{
    /// <summary>Springs to its own size.</summary>
    public static TransformScaleTweenerTrack Pop(Transform transform, float from, float seconds, float delay = 0) =>
        new(transform) { From = new Vector3(from, from, 1), To = Vector3.One, Delay = delay, Duration = seconds, Curve = Curves.Pop };

    /// <summary>Grows and shrinks back.</summary>
    public static TransformScaleTweenerTrack Swell(Transform transform, float to, float seconds) =>
        new(transform) { From = Vector3.One, To = new Vector3(to, to, 1), Duration = seconds, Curve = Curves.Swell };
}
