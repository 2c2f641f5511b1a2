/*
 * Connects tweening to a transform's position, angle and scale. Each track exposes one property as
 * Value, which its base class reads and writes. Tracks for a single coordinate leave the others as
 * they are, so several can share a transform.
 */
namespace Lanting;

// Tracks that move, turn and size things in the world.

public sealed class TransformLocalPositionTweenerTrack(Transform transform) : VectorTweenerTrack<Transform>(transform)
{
    /// <summary>
    /// Writes all three coordinates, so it overrides a track that drives only X of the same
    /// transform.
    /// </summary>
    protected override Vector3 Value { get => Component.LocalPosition; set => Component.LocalPosition = value; }
}

public sealed class TransformLocalPositionXTweenerTrack(Transform transform) : FloatTweenerTrack<Transform>(transform)
{
    protected override float Value { get => Component.LocalPosition.X; set => Component.UpdateLocalPositionX(value); }
}

/// <summary>
/// Unlike the local track above, From and To are read against Position, not LocalPosition.
/// </summary>
public sealed class TransformPositionXTweenerTrack(Transform transform) : FloatTweenerTrack<Transform>(transform)
{
    protected override float Value { get => Component.Position.X; set => Component.UpdatePositionX(value); }
}

public sealed class TransformPositionYTweenerTrack(Transform transform) : FloatTweenerTrack<Transform>(transform)
{
    protected override float Value { get => Component.Position.Y; set => Component.UpdatePositionY(value); }
}

/// <summary>
/// Turns about Z only, and the other two angles are written back unchanged.
/// </summary>
public sealed class TransformRotationZTweenerTrack(Transform transform) : FloatTweenerTrack<Transform>(transform)
{
    protected override float Value { get => Component.LocalAngles.Z; set => Component.UpdateLocalEulerAnglesZ(value); }
}

public sealed class TransformScaleTweenerTrack(Transform transform) : VectorTweenerTrack<Transform>(transform)
{
    protected override Vector3 Value { get => Component.LocalScale; set => Component.LocalScale = value; }

    /// <summary>
    /// Replaces both ends in one call, so a track can be used again for other sizes.
    /// </summary>
    public void SetFromAndTo(Vector3 from, Vector3 to) => (From, To) = (from, to);
}

/// <summary>
/// Stretches in width alone; Y and Z of the scale remain.
/// </summary>
public sealed class TransformScaleXTweenerTrack(Transform transform) : FloatTweenerTrack<Transform>(transform)
{
    protected override float Value { get => Component.LocalScale.X; set => Component.UpdateLocalScaleX(value); }
}
