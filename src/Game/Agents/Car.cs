namespace Lanting;

/// <summary>Ox carts, horse carts, barrows and sedan chairs on the streets.</summary>
public sealed class Car(RoadAgentParts parts) : RoadAgent(parts, RoadAgentPaths.Wide)
{
    const float Jolt = 0.9f, StepsPerSecond = 2.4f;

    /// <summary>Beasts and bearers have a gait, and wheels find each stone.</summary>
    protected override void UpdateGridPositionAndAngle(double deltaTime)
    {
        base.UpdateGridPositionAndAngle(deltaTime);
        Rock(Jolt * MathF.Abs(MathF.Sin((float)(Time.Now % 600) * StepsPerSecond * MathF.PI + Speed * 40)));
    }
}
