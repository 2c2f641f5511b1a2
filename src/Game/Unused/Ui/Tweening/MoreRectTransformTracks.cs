/*
 * Moves a rectangle in depth or to another rectangle, and changes a layout element's height. The
 * tracks for depth and height only supply Value. The two that follow another rectangle have a
 * target of a different type from their start, so they compute the steps themselves.
 */
namespace Lanting;

public sealed class AnchoredPositionZTweenerTrack(RectTransform rectTransform) : FloatTweenerTrack<RectTransform>(rectTransform)
{
    protected override float Value { get => Component.AnchoredPosition3.Z; set => Component.UpdateAnchoredPositionZ(value); }
}

/// <summary>Flies to another rectangle, wherever it is by then.</summary>
public sealed class RectTransformPositionTweenerTrack(RectTransform rect) : TweenerTrack<RectTransform, Vector3, RectTransform>(rect)
{
    /// <summary>
    /// The start is fixed here, while the target's position is read anew at each update.
    /// </summary>
    protected override void ResetDynamicFromValue() => From = Component.Position;
    /// <summary>
    /// From 0 to a target at 10, half time gives 5; if the target has moved to 20 by then, it gives
    /// 10.
    /// </summary>
    protected override void UpdateComponentValue(float evaluatedTime) => Component.Position = From + (To.Position - From) * evaluatedTime;
}

public sealed class RectTransformPositionZTweenerTrack(RectTransform rect) : TweenerTrack<RectTransform, float, RectTransform>(rect)
{
    protected override void ResetDynamicFromValue() => From = Component.Position.Z;
    /// <summary>
    /// Follows the target's depth alone; X and Y stay free for other tracks.
    /// </summary>
    protected override void UpdateComponentValue(float evaluatedTime) => Component.UpdatePositionZ(From + (To.Position.Z - From) * evaluatedTime);
}

public sealed class LayoutElementPreferredHeightTweenerTrack(LayoutElement element) : FloatTweenerTrack<LayoutElement>(element)
{
    /// <summary>
    /// Only the preferred height changes; the width is written back unchanged.
    /// </summary>
    protected override float Value { get => Component.PreferredSize.Y; set => Component.PreferredSize = Component.PreferredSize with { Y = value }; }
}
