namespace Lanting;

[Flags]
public enum CameraAnimation { None = 0, Velocity = 1, Destination = 2, Zoom = 4, DestinationAndZoom = 6 }

/// <summary>Moves a camera by itself: a glide that slows down, a scroll to a place, a zoom, or the last two together.</summary>
public abstract class CameraOperator : Component
{
    public const float DefaultAnimationDuration = 0.6f;

    protected const float VelocityStartMagnitudeThreshold = 30;
    const float VelocityReductionFactor = 0.95f, ReductionsASecond = 60, VelocityEndMagnitudeThreshold = 5;
    const float LowerThanObject = 150, LongestStep = 0.1f;

    Timing? _timing;
    Vector2 _velocity, _source, _destination;
    float _zoomSource, _zoomDestination, _duration;
    double _startTime;

    public abstract float Zoom { get; set; }
    public abstract Vector2 CameraPosition { get; set; }

    public bool IsUnderWay => Mode != CameraAnimation.None;

    protected CameraAnimation Mode { get; set; }

    /// <summary>On the animation clock. A frame that took long must not throw the view.</summary>
    protected float DeltaTime => Math.Min(_timing!.GetDeltaTime(DeltaTimeType.Animation), LongestStep);

    protected void InitializeCameraOperator(Timing timing)
    {
        _timing = timing;
        Mode = CameraAnimation.None;
    }

    public void ScrollTo(Vector2 position, float animationDuration = DefaultAnimationDuration) =>
        Begin(CameraAnimation.Destination, position, Zoom, Zoom, animationDuration);

    /// <summary>Where an object comes to stand when the camera scrolls to it: a little above the middle.</summary>
    public Vector2 ObjectPosition => CameraPosition + new Vector2(0, LowerThanObject);

    /// <summary>Brings the object to <see cref="ObjectPosition"/>.</summary>
    public void ScrollTo(SceneObject item, float animationDuration = DefaultAnimationDuration) =>
        ScrollTo(CenterOf(item) - new Vector2(0, LowerThanObject), animationDuration);

    public void ZoomTo(float toZoom, float? fromZoom = null, float animationDuration = DefaultAnimationDuration) =>
        Begin(CameraAnimation.Zoom, CameraPosition, toZoom, fromZoom ?? Zoom, animationDuration);

    public void ScrollAndZoom(Vector2 position, float toZoom, float? fromZoom = null, float animationDuration = DefaultAnimationDuration) =>
        Begin(CameraAnimation.DestinationAndZoom, position, toZoom, fromZoom ?? Zoom, animationDuration);

    public void ScrollAndZoom(SceneObject item, float toZoom, float? fromZoom = null, float animationDuration = DefaultAnimationDuration, Vector2 offset = default) =>
        ScrollAndZoom(CenterOf(item) + offset, toZoom, fromZoom, animationDuration);

    /// <summary>The view stays where it is.</summary>
    public void Halt() => Mode = CameraAnimation.None;

    /// <param name="velocity">Screen pixels a second.</param>
    public void SetVelocityAnimation(Vector2 velocity)
    {
        _velocity = velocity;
        Mode = CameraAnimation.Velocity;
    }

    protected abstract void OnVelocityAnimation(Vector2 velocity, float deltaTime);
    protected abstract void OnDestinationAnimation(float progress, bool inProgress, Vector2 from, Vector2 to);
    protected abstract void OnZoomAnimation(float progress, bool inProgress, float from, float to);

    protected override void OnDestroy() => AskForSmoothFrames(false);

    protected void AskForSmoothFrames(bool smooth)
    {
        if (!FPSLimiter.IsAvailable) return;
        if (smooth) FPSLimiter.Instance.PushUnlimitedFPSRequest(this);
        else FPSLimiter.Instance.PopUnlimitedFPSRequest(this);
    }

    /// <summary>One frame of what is going on; false when nothing is.</summary>
    protected bool HandleAnimations()
    {
        if (Mode == CameraAnimation.None) return false;
        bool inProgress;
        if (Mode == CameraAnimation.Velocity)
        {
            // By time, not by frames: the view comes to rest at the same place on a slow machine.
            _velocity *= MathF.Pow(VelocityReductionFactor, ReductionsASecond * DeltaTime);
            OnVelocityAnimation(_velocity, DeltaTime);
            inProgress = _velocity.Length() >= VelocityEndMagnitudeThreshold;
        }
        else
        {
            // The way that clouds hide ends with them.
            if (CinematicEffect.IsAvailable && CinematicEffect.Instance.IsHurried) _startTime -= DeltaTime * (CinematicEffect.Hurry - 1);
            double passed = (_timing!.AnimationTime - _startTime) / _duration;
            inProgress = passed < 1;
            float progress = Curves.EaseInOut.At((float)Math.Clamp(passed, 0, 1));
            if (Mode.HasFlag(CameraAnimation.Destination)) OnDestinationAnimation(progress, inProgress, _source, _destination);
            if (Mode.HasFlag(CameraAnimation.Zoom)) OnZoomAnimation(progress, inProgress, _zoomSource, _zoomDestination);
        }
        if (!inProgress) Mode = CameraAnimation.None;
        return true;
    }

    void Begin(CameraAnimation mode, Vector2 destination, float toZoom, float fromZoom, float duration)
    {
        (Mode, _source, _destination, _zoomSource, _zoomDestination) = (mode, CameraPosition, destination, fromZoom, toZoom);
        (_startTime, _duration) = (_timing!.AnimationTime, Math.Max(duration, float.Epsilon));
    }

    static Vector2 CenterOf(SceneObject item) =>
        item.Get<Collider>() is { } collider ? collider.Bounds.Center : new Vector2(item.Transform.Position.X, item.Transform.Position.Y);
}
