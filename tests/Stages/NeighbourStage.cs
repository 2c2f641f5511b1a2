namespace Lanting;

/// <summary>A walk through the town of a neighbour, as the server hands it out, at the moment in which a landmark glows.</summary>
public class NeighbourStage : Stage
{
    const int Yunqi = 1006;

    public override float SecondsToSettle => 2;
    protected virtual bool IsFar => false;

    public override IEnumerator Show(Model model)
    {
        yield return Visit(model, Yunqi);
        IslandCameraOperator camera = IsometricIsland.Current!.CameraOperator;
        camera.Zoom = IsFar ? IslandCameraOperator.FarthestZoom : camera.MaxZoom;
        VisitingLandmarkView landmark = Scenes.FindAll<VisitingLandmarkView>().MinBy(view => Vector2.Distance(camera.CameraPosition, new Vector2(view.Transform.Position.X, view.Transform.Position.Y)))!;
        landmark.Owner.Find("Glow")!.Need<BuildingParticles>().Play();
    }

    public static IEnumerator Visit(Model model, int neighbour)
    {
        Lanting.Visit.Begin(neighbour);
        yield return Wait.Until(() => StageDirector.Stands("FriendGame"));
        model.Town.IslandsManager.OpenIsland(IslandId.Island01);
        yield return Wait.Seconds(2);
        yield return Wait.Until(() => !CinematicEffect.Instance.IsShowing);
    }
}

/// <summary>The same landmark from the greatest height, where its light must not look like a fire.</summary>
public sealed class FarNeighbourStage : NeighbourStage
{
    protected override bool IsFar => true;
}
