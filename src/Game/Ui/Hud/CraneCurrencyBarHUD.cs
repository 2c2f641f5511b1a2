namespace Lanting;

/// <summary>Free cranes of all cranes.</summary>
public sealed class CraneCurrencyBarHUD : HUDThingCounter
{
    readonly Text _currencyLabel;
    readonly Tweener _iconTweener;
    CraneManager? _craneManager;

    public CraneCurrencyBarHUD(SceneObject box)
    {
        _currencyLabel = Pieces.Counter(box, "Counter", Place.Fill(), "currency/Crane Medium").TextField;
        _iconTweener = CreateBounce(box);
        Receive(box.Find("Counter/Icon")!, CurrencyType.Crane);
    }

    public void Initialize(CraneManager craneManager)
    {
        _craneManager = craneManager;
        Initialize();
        craneManager.BuildCountChangedEvent += OnBuildCountChanged;
        SetActiveTweener(_iconTweener);
        Show(craneManager.MaxBuildCount);
    }

    protected override void UpdateValue(decimal value)
    {
        base.UpdateValue(value);
        _currencyLabel.ShowNumbers(Math.Max(0, value - _craneManager!.CurrentBuildCount), value);
    }

    protected override void OnDestroy()
    {
        if (_craneManager != null) _craneManager.BuildCountChangedEvent -= OnBuildCountChanged;
        base.OnDestroy();
    }

    void OnBuildCountChanged(int used, int owned) => UpdateValue(ShownValue);
}
