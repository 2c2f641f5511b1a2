/*
 * Opens the town, moves the camera to its middle and gives balloons to the ten walkers nearest to
 * it, or fewer if there are fewer. The camera must be placed before the walkers are chosen,
 * because their distance is measured from its position.
 */
namespace Lanting;

/// <summary>Everybody in the middle of the town carries a balloon, one kind after the other.</summary>
public sealed class BalloonsStage : Stage
{
    public override float SecondsToSettle => 2;

    public override IEnumerator Show(Model model)
    {
        yield return StreetsStage.Town(model).Open();
        Game game = model.Game!;
        IslandCameraOperator camera = IsometricIsland.Current!.CameraOperator;
        camera.Zoom = 450;
        camera.SetPosition(IsometricGrid.GetPositionForGridIndex(new GridIndex(20, 18)));
        WalkerBalloonFactory balloons = new(game.GameState, game.GameRoutineRunner, new Multipliers(), game.CityAdvisor);
        IReadOnlyList<WalkerBalloonProperties> kinds = game.Properties.AllWalkerBalloonProperties;
        List<RoadAgent> carriers = [.. Scenes.FindAll<RoadAgent>().Where(agent => agent.WalkerBalloon == null).OrderBy(agent => Vector2.Distance(agent.Position, camera.CameraPosition)).Take(10)];
        // The kinds start over when they run out: with four of them, the fifth carrier gets the
        // first kind again.
        for (int i = 0; i < carriers.Count; i++) carriers[i].ShowBalloon(balloons.CreateBalloon(kinds[i % kinds.Count])!);
    }
}
