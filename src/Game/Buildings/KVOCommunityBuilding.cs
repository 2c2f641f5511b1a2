namespace Lanting;

/// <summary>A school, a clinic, a stage: it makes the island happy and nothing else.</summary>
public sealed class KVOCommunityBuilding : KVOBuilding
{
    public override Currency UpgradeCost => Scaled(base.UpgradeCost, MultiplierType.CommunityCashCostUpgrade);
    public override Currency UpgradeInstantCost => Scaled(base.UpgradeInstantCost, MultiplierType.CommunityInstantGoldCostUpgrade);
}
