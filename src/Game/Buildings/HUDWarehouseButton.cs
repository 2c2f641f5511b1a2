namespace Lanting;

/// <summary>Opens the warehouse and counts what lies in it.</summary>
public sealed class HUDWarehouseButton : HUDThingCounter
{
    readonly SceneObject _firstTimeBadgeRoot;
    readonly HUDBead _countBadge;
    readonly Tweener _iconTweener;
    PopupManager _popupManager = null!;
    BuildingWarehouseManager? _buildingWarehouseManager;
    int _onTheWay;

    public HUDWarehouseButton(SceneObject row)
    {
        SceneObject disc = HUDDisc.Create(row, "Warehouse", 72, "menu/warehouse", "hud.warehouse", OnClicked).Owner;
        _countBadge = HUDBead.Create(disc);
        _firstTimeBadgeRoot = Ui.Image(disc, "FirstTime", Place.TopRight(24, 24, 0, -2), "ui/badge").Owner;
        _iconTweener = CreateBounce(disc);
        Receive(disc, CurrencyType.Building);
        MaskTransform = disc.Rect;
        disc.Add(this);
    }

    /// <summary>What guides point at.</summary>
    public RectTransform MaskTransform { get; }

    public void Initialize(PopupManager popupManager, BuildingWarehouseManager buildingWarehouseManager)
    {
        (_popupManager, _buildingWarehouseManager) = (popupManager, buildingWarehouseManager);
        Initialize();
        buildingWarehouseManager.WarehouseBuildingRemovedEvent += OnBuildingRemoved;
        buildingWarehouseManager.LookedAtEvent += GetWarehouseBuildingCount;
        GetWarehouseBuildingCount();
        SetFirstTimeBadgeShown(false);
        SetActiveTweener(_iconTweener);
    }

    /// <summary>Shows how many buildings lie inside. Those that are still flying there count when they land.</summary>
    public void GetWarehouseBuildingCount() => Show(Math.Max(0, _buildingWarehouseManager!.AllBuildingsCount - _onTheWay));

    public override void FlyingCurrencyStartedPlaying()
    {
        base.FlyingCurrencyStartedPlaying();
        _onTheWay++;
    }

    public override void FlyingCurrencyFinishedPlaying(Currency earnedCurrency, bool animateHudElement)
    {
        if (animateHudElement) _onTheWay--;
        bool isCounted = ShownValue >= _buildingWarehouseManager!.AllBuildingsCount - _onTheWay;
        base.FlyingCurrencyFinishedPlaying(isCounted ? earnedCurrency with { Value = 0 } : earnedCurrency, animateHudElement);
    }

    /// <summary>The guide's own mark, in place of the count.</summary>
    public void SetFirstTimeBadgeShown(bool shown)
    {
        _firstTimeBadgeRoot.Active = shown;
        UpdateCountBadge();
    }

    public void OnClicked() => _popupManager.RequestPopup(new BuildingWarehousePopupRequest());

    protected override void UpdateValue(decimal value)
    {
        base.UpdateValue(value);
        UpdateCountBadge();
    }

    protected override void OnDestroy()
    {
        if (_buildingWarehouseManager != null)
        {
            _buildingWarehouseManager.WarehouseBuildingRemovedEvent -= OnBuildingRemoved;
            _buildingWarehouseManager.LookedAtEvent -= GetWarehouseBuildingCount;
        }
        base.OnDestroy();
    }

    void OnBuildingRemoved(int before, int now) => GetWarehouseBuildingCount();

    void UpdateCountBadge() => _countBadge.Show(ShownValue > 0.5m && !_firstTimeBadgeRoot.Active, _buildingWarehouseManager!.UnseenCount > 0, Math.Round(ShownValue));
}
