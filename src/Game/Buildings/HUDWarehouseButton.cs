namespace Lanting;

/// <summary>Opens the warehouse and counts what came into it since the player last looked.</summary>
public sealed class HUDWarehouseButton : HUDThingCounter
{
    readonly SceneObject _countBadge, _firstTimeBadgeRoot;
    readonly Text _countLabel;
    readonly Tweener _iconTweener;
    PopupManager _popupManager = null!;
    BuildingWarehouseManager? _buildingWarehouseManager;
    int _onTheWay;

    public HUDWarehouseButton(SceneObject row)
    {
        SceneObject disc = HUDDisc.Create(row, "Warehouse", 72, "menu/warehouse", "hud.warehouse", OnClicked).Owner;
        _countLabel = Pieces.Badge(disc, "New", Place.TopRight(30, 25, -2, -2)).TextField;
        _countBadge = _countLabel.Owner.Parent!;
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

    /// <summary>What is still in the air counts when it lands, unless the player has looked by then.</summary>
    public void GetWarehouseBuildingCount() => Show(Math.Max(0, _buildingWarehouseManager!.UnseenCount - _onTheWay));

    public override void FlyingCurrencyStartedPlaying()
    {
        base.FlyingCurrencyStartedPlaying();
        _onTheWay++;
    }

    public override void FlyingCurrencyFinishedPlaying(Currency earnedCurrency, bool animateHudElement)
    {
        if (animateHudElement) _onTheWay--;
        bool isNews = ShownValue < _buildingWarehouseManager!.UnseenCount - _onTheWay;
        base.FlyingCurrencyFinishedPlaying(isNews ? earnedCurrency : earnedCurrency with { Value = 0 }, animateHudElement);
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

    void UpdateCountBadge()
    {
        _countLabel.ShowNumber(Math.Min(Math.Round(ShownValue), HUDButton.MostShown));
        _countBadge.Active = ShownValue > 0.5m && !_firstTimeBadgeRoot.Active;
    }
}
