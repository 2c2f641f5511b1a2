namespace Lanting;

/// <summary>Ox carts, horse carts, barrows and sedan chairs on the streets.</summary>
public sealed class Car(RoadAgentParts parts) : RoadAgent(parts, RoadAgentPaths.Wide)
{
    public const float StepsPerSecond = 4;
    const float Jolt = 0.9f;

    /// <summary>Beasts and bearers have a gait, and wheels find each stone.</summary>
    protected override void UpdateGridPositionAndAngle(double deltaTime)
    {
        base.UpdateGridPositionAndAngle(deltaTime);
        if (!Waits) Rock(Jolt * MathF.Abs(MathF.Sin((float)(Time.Now % 600) * StepsPerSecond / 2 * MathF.PI + Speed * 40)));
    }
}
