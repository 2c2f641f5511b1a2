namespace Lanting;

/// <summary>Rays behind something precious turn slowly, whatever the game's clock does.</summary>
public sealed class Turning : Component
{
    const float DegreesPerSecond = 6;

    protected override void OnUpdate() => Transform.LocalAngles += new Vector3(0, 0, DegreesPerSecond * Time.UnscaledDelta);
}
