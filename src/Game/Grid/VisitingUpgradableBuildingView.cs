namespace Lanting;

/// <summary>The board with its level before a building in a friend's town.</summary>
public sealed class VisitingUpgradableBuildingView : Component
{
    UpgradeSign _upgradeSign = null!;

    public void Initialize(int level, ReadOnlyWrapper parent)
    {
        BuildingProperties properties = (BuildingProperties)parent.Properties;
        _upgradeSign = BuildingParts.CreateSign(Owner, properties.Size.u);
        _upgradeSign.Initialize(true);
        _upgradeSign.UpdateSign(parent.Mirrored, level, properties.MaximumLevel);
    }

    public void UpdateSortingOrder(int order) => _upgradeSign.UpdateSortingOrder(order + 1);
}
