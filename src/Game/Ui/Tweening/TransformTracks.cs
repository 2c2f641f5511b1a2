namespace Lanting;

// Tracks that move, turn and size things in the world.

public sealed class TransformLocalPositionTweenerTrack(Transform transform) : VectorTweenerTrack<Transform>(transform)
{
    protected override Vector3 Value { get => Component.LocalPosition; set => Component.LocalPosition = value; }
}

public sealed class TransformLocalPositionXTweenerTrack(Transform transform) : FloatTweenerTrack<Transform>(transform)
{
    protected override float Value { get => Component.LocalPosition.X; set => Component.UpdateLocalPositionX(value); }
}

public sealed class TransformPositionTweenerTrack(Transform transform) : VectorTweenerTrack<Transform>(transform)
{
    protected override Vector3 Value { get => Component.Position; set => Component.Position = value; }
}

public sealed class TransformPositionXTweenerTrack(Transform transform) : FloatTweenerTrack<Transform>(transform)
{
    protected override float Value { get => Component.Position.X; set => Component.UpdatePositionX(value); }
}

public sealed class TransformPositionYTweenerTrack(Transform transform) : FloatTweenerTrack<Transform>(transform)
{
    protected override float Value { get => Component.Position.Y; set => Component.UpdatePositionY(value); }
}

public sealed class TransformPositionZTweenerTrack(Transform transform) : FloatTweenerTrack<Transform>(transform)
{
    protected override float Value { get => Component.Position.Z; set => Component.UpdatePositionZ(value); }
}

public sealed class TransformRotationTweenerTrack(Transform transform) : VectorTweenerTrack<Transform>(transform)
{
    protected override Vector3 Value { get => Component.LocalAngles; set => Component.LocalAngles = value; }
}

public sealed class TransformRotationXTweenerTrack(Transform transform) : FloatTweenerTrack<Transform>(transform)
{
    protected override float Value { get => Component.LocalAngles.X; set => Component.UpdateLocalEulerAnglesX(value); }
}

public sealed class TransformRotationYTweenerTrack(Transform transform) : FloatTweenerTrack<Transform>(transform)
{
    protected override float Value { get => Component.LocalAngles.Y; set => Component.UpdateLocalEulerAnglesY(value); }
}

public sealed class TransformRotationZTweenerTrack(Transform transform) : FloatTweenerTrack<Transform>(transform)
{
    protected override float Value { get => Component.LocalAngles.Z; set => Component.UpdateLocalEulerAnglesZ(value); }
}

public sealed class TransformScaleTweenerTrack(Transform transform) : VectorTweenerTrack<Transform>(transform)
{
    protected override Vector3 Value { get => Component.LocalScale; set => Component.LocalScale = value; }

    public void SetFromAndTo(Vector3 from, Vector3 to) => (From, To) = (from, to);
}

public sealed class TransformScaleXTweenerTrack(Transform transform) : FloatTweenerTrack<Transform>(transform)
{
    protected override float Value { get => Component.LocalScale.X; set => Component.UpdateLocalScaleX(value); }
}

public sealed class TransformScaleYTweenerTrack(Transform transform) : FloatTweenerTrack<Transform>(transform)
{
    protected override float Value { get => Component.LocalScale.Y; set => Component.UpdateLocalScaleY(value); }
}

public sealed class TransformScaleZTweenerTrack(Transform transform) : FloatTweenerTrack<Transform>(transform)
{
    protected override float Value { get => Component.LocalScale.Z; set => Component.UpdateLocalScaleZ(value); }
}
