/*
 * Sends a fishing boat along a spline attached to the island's grid, turns it round at each
 * completed run, and points the camera at the water it crosses.
 */
namespace Lanting;

/// <summary>A fishing boat goes round the headland and back.</summary>
public sealed class SailingStage : Stage
{
    public override float SecondsToSettle => 4;

    public override IEnumerator Show(Model model)
    {
        yield return Wait.Seconds(1);
        IsometricIsland island = IsometricIsland.Current!;
        SceneObject way = new("Way");
        BezierSpline spline = way.Add(new BezierSpline([new(-900, -1750, 0), new(-500, -2150, 0), new(-100, -1750, 0), new(250, -2000, 0), new(600, -2250, 0), new(900, -1900, 0), new(1300, -1650, 0)]));
        way.SetParent(island.IsometricGrid.Owner);
        SplineAgent boat = SplineAgentSpawner.Instance.SpawnSplineAgent(SplineAgentType.FishingBoat, spline, 20, island.IsometricGrid, model.Game!.Timing);
        // Flipping the flag keeps the boat shuttling: the run started with false ends and starts
        // one with true, which then starts false again.
        boat.PathCompletedEvent += (agent, reverse) => agent.StartMoving(!reverse);
        boat.StartMoving(false);
        island.CameraOperator.Zoom = 450;
        island.CameraOperator.SetPosition(new Vector2(-300, -1750));
    }
}
