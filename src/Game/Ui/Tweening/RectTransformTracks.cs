/*
 * Connects tweening to the positions of interface rectangles. Most tracks only expose a Value to
 * their base class, relative to the rectangle's anchors. The last two work on Position instead and
 * take another rectangle as their goal.
 */
namespace Lanting;

// Tracks that place rectangles of the interface.

public sealed class AnchoredPositionTweenerTrack(RectTransform rect) : TweenerTrack<RectTransform, Vector2>(rect)
{
    protected override Vector2 Value { get => Component.AnchoredPosition; set => Component.AnchoredPosition = value; }
    /// <summary>
    /// From 10 to 30, an evaluated time of 0.5 gives 20; a curve that goes beyond 1 also carries
    /// the rectangle beyond To.
    /// </summary>
    protected override void UpdateComponentValue(float evaluatedTime) => Value = From + (To - From) * evaluatedTime;
}

public sealed class AnchoredPositionXTweenerTrack(RectTransform rectTransform) : FloatTweenerTrack<RectTransform>(rectTransform)
{
    /// <summary>
    /// Writes X alone, so a track for Y can run beside it.
    /// </summary>
    protected override float Value { get => Component.AnchoredPosition3.X; set => Component.UpdateAnchoredPositionX(value); }
}

public sealed class AnchoredPositionYTweenerTrack(RectTransform rectTransform) : FloatTweenerTrack<RectTransform>(rectTransform)
{
    protected override float Value { get => Component.AnchoredPosition3.Y; set => Component.UpdateAnchoredPositionY(value); }
}

/// <summary>The same place given in three dimensions; the third is left out.</summary>
public sealed class RectTransformAnchoredPositionTweenerTrack(RectTransform rect) : VectorTweenerTrack<RectTransform>(rect)
{
    protected override Vector3 Value
    {
        // Z is read as 0 and dropped on writing, so a Z in From or To has no effect.
        get => new(Component.AnchoredPosition, 0);
        set => Component.AnchoredPosition = new Vector2(value.X, value.Y);
    }
}

/// <summary>
/// To is a rectangle, not a number. Its position is read at each update, so the track follows a
/// goal that moves, while From stays as it was set.
/// </summary>
public sealed class RectTransformPositionXTweenerTrack(RectTransform rect) : TweenerTrack<RectTransform, float, RectTransform>(rect)
{
    protected override void ResetDynamicFromValue() => From = Component.Position.X;
    protected override void UpdateComponentValue(float evaluatedTime) => Component.UpdatePositionX(From + (To.Position.X - From) * evaluatedTime);
}

/// <summary>
/// The same for Y; together with the X track it flies to a moving goal, and each may have its own
/// curve.
/// </summary>
public sealed class RectTransformPositionYTweenerTrack(RectTransform rect) : TweenerTrack<RectTransform, float, RectTransform>(rect)
{
    protected override void ResetDynamicFromValue() => From = Component.Position.Y;
    protected override void UpdateComponentValue(float evaluatedTime) => Component.UpdatePositionY(From + (To.Position.Y - From) * evaluatedTime);
}
