namespace Lanting;

/// <summary>A house in the hand, one being built, and one that waits for its ribbon to be cut.</summary>
public sealed class PlacingStage : Stage
{
    public override float SecondsToSettle => 2;

    public override IEnumerator Show(Model model)
    {
        yield return new TownPlan(model).Road(RoadType.Road, 10, 15, 21, 15)
            .Building("grassHouse01", 13, 14).Building("grassHouse03", 17, 14, level: 4, mirrored: true)
            .Building("grassHouse02", 13, 17, state: BuildingState.WaitingForConstructionFinish).Open();
        Builder builder = IsometricIsland.Current!.Builder;
        BuildingProperties house = model.Game!.Properties.GetProperties<BuildingProperties>("grassHouse05")!;
        builder.BeginBuild(house, false, true, true);
        builder.FinishBuild(null);
        yield return Wait.Seconds(3);
        builder.BeginBuild(house, false, true, true);
        IsometricIsland.Current.CameraOperator.ScrollAndZoom(builder.PreviewTile!.Owner, 420);
    }
}
