namespace Lanting;

/// <summary>A full town that shows its levels, from the usual height.</summary>
public sealed class LevelsStage : Stage
{
    public override float SecondsToSettle => 3;

    public override IEnumerator Show(Model model)
    {
        TownPlan plan = new TownPlan(model).OwnEverything().Road(RoadType.Road, 16, 24, 34, 24);
        string[] kinds = ["grassHouse05", "grassBakery", "grassHouse02", "grassKindergarten"];
        for (int i = 0; i < 24; i++) plan.Building(kinds[i % 4], 17 + i % 6 * 3, 17 + i / 6 * 3 + (i / 6 > 1 ? 4 : 0), 1 + i % 9);
        yield return plan.Open();
        UpgradableBuilding.ToggleLevelIcons(true);
    }
}
