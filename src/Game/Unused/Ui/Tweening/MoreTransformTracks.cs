/*
 * Animates a transform's position, angles or scale, as a whole vector or along one axis. Each
 * track supplies only Value, and the single-axis ones write through the setters in MoreExtensions.
 * Position is in world space, while angles and scale are relative to the parent.
 */
namespace Lanting;

public sealed class TransformPositionTweenerTrack(Transform transform) : VectorTweenerTrack<Transform>(transform)
{
    protected override Vector3 Value { get => Component.Position; set => Component.Position = value; }
}

/// <summary>
/// Leaves X and Y as they are, so something else may move the object across the screen at the same
/// time.
/// </summary>
public sealed class TransformPositionZTweenerTrack(Transform transform) : FloatTweenerTrack<Transform>(transform)
{
    protected override float Value { get => Component.Position.Z; set => Component.UpdatePositionZ(value); }
}

/// <summary>
/// Hands over the three local angles as plain numbers.
/// </summary>
public sealed class TransformRotationTweenerTrack(Transform transform) : VectorTweenerTrack<Transform>(transform)
{
    protected override Vector3 Value { get => Component.LocalAngles; set => Component.LocalAngles = value; }
}

/// <summary>
/// Tracks for different axes can run together, since each rereads the other angles before writing.
/// A track for the whole vector would overwrite them.
/// </summary>
public sealed class TransformRotationXTweenerTrack(Transform transform) : FloatTweenerTrack<Transform>(transform)
{
    protected override float Value { get => Component.LocalAngles.X; set => Component.UpdateLocalEulerAnglesX(value); }
}

public sealed class TransformRotationYTweenerTrack(Transform transform) : FloatTweenerTrack<Transform>(transform)
{
    protected override float Value { get => Component.LocalAngles.Y; set => Component.UpdateLocalEulerAnglesY(value); }
}

/// <summary>
/// Stretches the height alone, keeping the other two scales.
/// </summary>
public sealed class TransformScaleYTweenerTrack(Transform transform) : FloatTweenerTrack<Transform>(transform)
{
    protected override float Value { get => Component.LocalScale.Y; set => Component.UpdateLocalScaleY(value); }
}

public sealed class TransformScaleZTweenerTrack(Transform transform) : FloatTweenerTrack<Transform>(transform)
{
    protected override float Value { get => Component.LocalScale.Z; set => Component.UpdateLocalScaleZ(value); }
}
