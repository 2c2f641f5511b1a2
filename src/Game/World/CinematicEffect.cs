/*
 * Fades a cloud cover in and out with routines that step a clock between 0 and the fade's length.
 * Show runs it upwards and then asks for a spinner; Hide runs it downwards and then deactivates
 * the view. Starting any of them stops the fade before it and withdraws the spinner, so only one
 * drives the clouds at a time. While the view shows, each late update sets how much time picture
 * loading may take.
 */
namespace Lanting;

/// <summary>Clouds that close over the view while an island comes or goes. A click on them asks them to hurry.</summary>
public sealed class CinematicEffect : SingletonBehaviour<CinematicEffect>, IPointerDownHandler
{
    public const float FadeDurationInSeconds = 1.2f;

    /// <summary>How many times faster.</summary>
    public const float Hurry = 4;

    const float MinScale = 3, LoadScale = CloudCover.ClosedScale, MaxScale = 7;

    readonly SceneObject _view;
    readonly CanvasGroup _group;
    readonly CloudCover _clouds;
    /// <summary>
    /// The last fade begun, kept so that the next one can stop it.
    /// </summary>
    Routine? _fadeRoutine;

    public CinematicEffect(SceneObject canvas)
    {
        _view = Ui.Box(canvas, "Clouds", Place.Fill());
        _group = _view.Add<CanvasGroup>();
        _clouds = new CloudCover(_view);
    }

    public bool IsShowing => _view.Active;

    /// <summary>The clouds hurry, until they have parted.</summary>
    public bool IsHurried { get; private set; }

    /// <summary>
    /// Unscaled, so the fade goes on when game time is slowed or halted. Hurried, the 1.2 seconds
    /// take 0.3.
    /// </summary>
    float Step => Time.UnscaledDelta * (IsHurried ? Hurry : 1);

    /// <summary>
    /// With scaleUp the clouds come in from scale 3 and leave towards 7; without it, the other way
    /// round. The same flag for both keeps the movement in one direction.
    /// </summary>
    public IWait ShowAnimated(bool scaleUp) => Begin(Show(scaleUp ? MinScale : MaxScale));
    public IWait HideAnimated(bool scaleUp) => Begin(Hide(scaleUp ? MaxScale : MinScale));

    public void ShowInstant()
    {
        StopFade();
        _view.Active = true;
        Set(1, LoadScale);
    }

    public void HideInstant()
    {
        StopFade();
        Leave();
    }

    /// <summary>
    /// Stays set through closing, waiting and parting; only Leave clears it.
    /// </summary>
    public void OnPointerDown(PointerEvent e) => IsHurried = true;

    protected override void OnCreate()
    {
        base.OnCreate();
        HideInstant();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        // A spinner asked for by a finished Show would otherwise outlast the clouds.
        SpinnerManager.PopSpinnerRequest(this);
    }

    /// <summary>
    /// Late updates end once this is disabled, so the pace is put back here.
    /// </summary>
    protected override void OnDisable() => Pictures.Pace = PicturePace.Steady;

    /// <summary>What would make the clouds stumble waits until they are closed. Then it may take most of the frame.</summary>
    protected override void OnLateUpdate()
    {
        // Alpha reaches 1 only when fully closed, so this is true both while closing and while
        // parting.
        bool isMoving = IsShowing && _group.Alpha < 1;
        Pictures.Pace = isMoving ? PicturePace.Sparing : IsShowing ? PicturePace.Hasty : PicturePace.Steady;
        if (isMoving && FPSLimiter.IsAvailable) FPSLimiter.Instance.Stir();
    }

    Routine Begin(IEnumerator fade)
    {
        StopFade();
        return _fadeRoutine = Run(fade);
    }

    void StopFade()
    {
        StopRoutine(_fadeRoutine);
        SpinnerManager.PopSpinnerRequest(this);
    }

    IEnumerator Show(float from)
    {
        _view.Active = true;
        for (float time = 0; time < FadeDurationInSeconds; time += Step)
        {
            SetAt(time, from);
            yield return null;
        }
        // The loop ends before time is drawn at its full length, so the closed state is set
        // exactly. The spinner comes only afterwards, once nothing moves.
        Set(1, LoadScale);
        SpinnerManager.PushSpinnerRequest(this);
    }

    IEnumerator Hide(float to)
    {
        // Starts from fully closed and counts down, so the same curve is followed backwards.
        for (float time = FadeDurationInSeconds; time > 0; time -= Step)
        {
            SetAt(time, to);
            yield return null;
        }
        Leave();
    }

    void Leave() => _view.Active = IsHurried = false;

    void SetAt(float time, float openScale)
    {
        // 0 is open and 1 is closed: 0.6 of 1.2 seconds gives 0.5. The curve shapes the alpha
        // only; the scale follows time evenly.
        float closed = time / FadeDurationInSeconds;
        Set(Curves.EaseInOut.At(closed), MathHelper.Lerp(openScale, LoadScale, Math.Clamp(closed, 0, 1)));
    }

    /// <summary>The banks are seen before the view pales behind them.</summary>
    void Set(float alpha, float scale)
    {
        // The root runs ahead of the alpha: 0.25 gives 0.5 for the group. The clouds receive both
        // values.
        _group.Alpha = MathF.Sqrt(alpha);
        _clouds.Set(alpha, _group.Alpha, scale);
    }
}
