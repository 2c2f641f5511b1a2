namespace Lanting;

/// <summary>Free cranes of all cranes. A new one counts when its icon has landed.</summary>
public sealed class CraneCurrencyBarHUD : HUDCurrencyTweenHelper
{
    readonly Text _currencyLabel;
    readonly Tweener _iconTweener;
    CraneManager? _craneManager;
    decimal _currentValue, _endValue;

    public CraneCurrencyBarHUD(SceneObject box)
    {
        TweenTime = 0.4f;
        _currencyLabel = Pieces.Counter(box, "Counter", Place.Fill(), "currency/Crane Medium").TextField;
        _iconTweener = CreateBounce(box);
        Receive(box.Find("Counter/Icon")!, CurrencyType.Crane);
    }

    public void Initialize(CraneManager craneManager)
    {
        _craneManager = craneManager;
        Initialize();
        craneManager.BuildCountChangedEvent += OnBuildCountChanged;
        _endValue = craneManager.MaxBuildCount;
        SetActiveTweener(_iconTweener);
        UpdateValue(_endValue);
    }

    public override void FlyingCurrencyFinishedPlaying(Currency earnedCurrency, bool animateHudElement)
    {
        _endValue += earnedCurrency.Value;
        TweenTo(_currentValue, _endValue, animateHudElement ? TweenTime : 0);
        base.FlyingCurrencyFinishedPlaying(earnedCurrency, animateHudElement);
    }

    protected override void UpdateValue(decimal value)
    {
        _currentValue = value;
        _currencyLabel.ShowNumbers(Math.Max(0, value - _craneManager!.CurrentBuildCount), value);
    }

    protected override void OnDestroy()
    {
        if (_craneManager != null) _craneManager.BuildCountChangedEvent -= OnBuildCountChanged;
        base.OnDestroy();
    }

    void OnBuildCountChanged(int used, int owned) => UpdateValue(_currentValue);
}
