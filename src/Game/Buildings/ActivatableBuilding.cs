namespace Lanting;

/// <summary>Kinds that belong to an island from the start are not bought but activated: their first upgrade wakes them.</summary>
public abstract class ActivatableBuilding : UpgradableBuilding
{
    public bool Activated => !BuildingProperties.Activatable || CurrentLevel > 0;
    public bool CanActivate => !Activated;
    public override bool CanUpgrade => CanActivate ? !IsUpgrading : base.CanUpgrade;
    public override int DisplayLevel => BuildingProperties.Activatable ? CurrentLevel - 1 : CurrentLevel;
    protected override bool CanShowUpgradeSign => base.CanShowUpgradeSign && Activated;

    public override void Initialize(StorageDictionary storage, IslandServices services, GridTileProperties properties, GridIndex? index = null)
    {
        base.Initialize(storage, services, properties, index);
        UpdateActivateHintIcon();
    }

    protected override void UpdateLevelIcon(int level)
    {
        if (Activated) base.UpdateLevelIcon(DisplayLevel);
    }

    protected override void OnUpgradeCompleted(double completionTime)
    {
        base.OnUpgradeCompleted(completionTime);
        UpdateActivateHintIcon();
    }

    void UpdateActivateHintIcon()
    {
        if (!BuildingProperties.Activatable) return;
        if (Activated || IsUpgrading) GridTileIconManager.RemoveIcon(GridTileIconType.Activate);
        else GridTileIconManager.SetIcon<ButtonGridTileIcon>(GridTileIconType.Activate).Init(OnBuildingPressed);
    }
}
