namespace Lanting;

/// <summary>A full town on the first island.</summary>
public sealed class TownStage : Stage
{
    public override float SecondsToSettle => 4;

    public override IEnumerator Show(Model model)
    {
        TownPlan plan = new TownPlan(model).OwnEverything();
        plan.Fill([.. plan.Kinds("residential", "community").Where(kind => kind.SurfaceType == SurfaceType.Grass)]);
        yield return plan.Open();
    }
}
