namespace Lanting;

/// <summary>An island as it is when it is seen for the first time, whole and from the greatest height.</summary>
public abstract class IslandSceneStage(IslandId island) : Stage
{
    public override float SecondsToSettle => 2;

    public override IEnumerator Show(Model model)
    {
        yield return new TownPlan(model, island).Weather(0).Open();
        yield return Wait.Seconds(1.5f);
        IsometricIsland.Current!.CameraOperator.Zoom = IslandCameraOperator.FarthestZoom;
    }
}

public sealed class Island01Stage() : IslandSceneStage(IslandId.Island01);
public sealed class Island02Stage() : IslandSceneStage(IslandId.Island02);
public sealed class Island03Stage() : IslandSceneStage(IslandId.Island03);
public sealed class Island04Stage() : IslandSceneStage(IslandId.Island04);
public sealed class Island05Stage() : IslandSceneStage(IslandId.Island05);
public sealed class Island06Stage() : IslandSceneStage(IslandId.Island06);
public sealed class Island07Stage() : IslandSceneStage(IslandId.Island07);
public sealed class Island08Stage() : IslandSceneStage(IslandId.Island08);

/// <summary>The first island's shore from near: banks, beaches, and what moves on the water.</summary>
public sealed class ShoreStage : Stage
{
    public override float SecondsToSettle => 4;

    public override IEnumerator Show(Model model)
    {
        yield return new TownPlan(model, IslandId.Island01).Weather(0).Open();
        IsometricIsland island = IsometricIsland.Current!;
        island.CameraOperator.Zoom = island.CameraOperator.MaxZoom;
        island.CameraOperator.SetPosition(IsometricGrid.GetPositionForGridIndex(new GridIndex(34, 26)));
    }
}
