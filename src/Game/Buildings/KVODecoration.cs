namespace Lanting;

/// <summary>Pretty, and quiet about its level.</summary>
public sealed class KVODecoration : KVOBuilding
{
    protected override bool CanShowUpgradeSign => false;
    protected override bool IsOpenedByPlayer => false;
}
