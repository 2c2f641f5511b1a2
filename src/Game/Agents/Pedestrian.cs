namespace Lanting;

/// <summary>Somebody on foot.</summary>
public sealed class Pedestrian(RoadAgentParts parts, Walker walker) : RoadAgent(parts, RoadAgentPaths.Narrow)
{
    protected override void SetInitialPosition()
    {
        base.SetInitialPosition();
        Face();
    }

    protected override void UpdateGridPositionAndAngle(double deltaTime)
    {
        base.UpdateGridPositionAndAngle(deltaTime);
        Face();
    }

    void Face() => (walker.Heading, walker.Stands) = ((int)(CurrentAngle / 90) % 4, Waits);
}
