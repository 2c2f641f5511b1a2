namespace Lanting;

/// <summary>A counter of the display that icons fly to. It jumps at every landing, and knows whether any are still on their way.</summary>
public abstract class HUDCurrencyTweenHelper : TweenHelper, ICurrencyAnimationTarget
{
    static readonly Curve Bump = Curves.Of((0, 0, 0, 2), (0.35f, 1, 0, 0), (1, 0, 0, 0));

    readonly List<CurrencyAnimationTarget> _currencyAnimationTargets = [];
    Tweener? _activeTweener;
    int _flyingCurrenciesPlaying;

    /// <summary>The first icon is on its way, or the last has landed and was counted.</summary>
    public event Action<bool>? FlyingCurrencyPlayingChangedEvent;

    public bool FlyingCurrencyIsPlaying => _flyingCurrenciesPlaying > 0;

    public int FlyingCurrenciesPlaying
    {
        get => _flyingCurrenciesPlaying;
        set
        {
            bool before = FlyingCurrencyIsPlaying;
            _flyingCurrenciesPlaying = value;
            if (FlyingCurrencyIsPlaying != before) FireFlyingCurrencyPlayingChangedEvent(!before);
        }
    }

    protected CurrencyAnimationTarget FirstTarget => _currencyAnimationTargets[0];

    public virtual void FlyingCurrencyStartedPlaying() => FlyingCurrenciesPlaying++;

    public virtual void FlyingCurrencyFinishedPlaying(Currency earnedCurrency, bool animateHudElement)
    {
        if (!animateHudElement) return;
        if (_activeTweener == null)
        {
            FlyingCurrenciesPlaying--;
            return;
        }
        StopActiveTweener();
        _activeTweener.Play();
    }

    public void FireFlyingCurrencyPlayingChangedEvent(bool isPlaying) => FlyingCurrencyPlayingChangedEvent?.Invoke(isPlaying);

    public void SetActiveTweener(Tweener tweener)
    {
        if (tweener == _activeTweener) return;
        if (_activeTweener != null)
        {
            if (StopActiveTweener()) _activeTweener.Reset(false);
            _activeTweener.FinishedPlaying -= OnTweenerFinished;
        }
        _activeTweener = tweener;
        tweener.FinishedPlaying += OnTweenerFinished;
    }

    protected void Initialize()
    {
        foreach (CurrencyAnimationTarget target in _currencyAnimationTargets) target.Initialize(this);
    }

    /// <summary>For constructors: icons of a currency land in the middle of this.</summary>
    protected void Receive(SceneObject destination, params CurrencyType[] types)
    {
        RectTransform middle = Ui.Box(destination, "Landing", Place.Center(0, 0)).Rect;
        foreach (CurrencyType type in types) _currencyAnimationTargets.Add(destination.Add(new CurrencyAnimationTarget(middle, type)));
    }

    /// <summary>The jump at a landing. It lasts until the amount is counted: a counter that popups hide shows itself for so long.</summary>
    protected Tweener CreateBounce(SceneObject item, float by = 0.12f) => item.Add(new Tweener(
        new TransformScaleTweenerTrack(item.Transform) { From = Vector3.One, To = new Vector3(1 + by, 1 + by, 1), Duration = 0.25f, Curve = Bump },
        new DelayTweenerTrack { Duration = TweenTime + 0.5f }));

    protected override void OnDestroy()
    {
        if (_activeTweener != null) _activeTweener.FinishedPlaying -= OnTweenerFinished;
    }

    /// <summary>A playback that is cut off counts as finished.</summary>
    bool StopActiveTweener()
    {
        if (!_activeTweener!.IsPlaying) return false;
        _activeTweener.Stop();
        FlyingCurrenciesPlaying--;
        return true;
    }

    void OnTweenerFinished(Tweener tweener) => FlyingCurrenciesPlaying--;
}
