namespace Lanting;

// Tracks that place rectangles of the interface.

public sealed class AnchoredPositionTweenerTrack(RectTransform rect) : TweenerTrack<RectTransform, Vector2>(rect)
{
    protected override Vector2 Value { get => Component.AnchoredPosition; set => Component.AnchoredPosition = value; }
    protected override void UpdateComponentValue(float evaluatedTime) => Value = From + (To - From) * evaluatedTime;
}

public sealed class AnchoredPositionXTweenerTrack(RectTransform rectTransform) : FloatTweenerTrack<RectTransform>(rectTransform)
{
    protected override float Value { get => Component.AnchoredPosition3.X; set => Component.UpdateAnchoredPositionX(value); }
}

public sealed class AnchoredPositionYTweenerTrack(RectTransform rectTransform) : FloatTweenerTrack<RectTransform>(rectTransform)
{
    protected override float Value { get => Component.AnchoredPosition3.Y; set => Component.UpdateAnchoredPositionY(value); }
}

public sealed class AnchoredPositionZTweenerTrack(RectTransform rectTransform) : FloatTweenerTrack<RectTransform>(rectTransform)
{
    protected override float Value { get => Component.AnchoredPosition3.Z; set => Component.UpdateAnchoredPositionZ(value); }
}

/// <summary>The same place given in three dimensions; the third is left out.</summary>
public sealed class RectTransformAnchoredPositionTweenerTrack(RectTransform rect) : VectorTweenerTrack<RectTransform>(rect)
{
    protected override Vector3 Value
    {
        get => new(Component.AnchoredPosition, 0);
        set => Component.AnchoredPosition = new Vector2(value.X, value.Y);
    }
}

/// <summary>Flies to another rectangle, wherever it is by then.</summary>
public sealed class RectTransformPositionTweenerTrack(RectTransform rect) : TweenerTrack<RectTransform, Vector3, RectTransform>(rect)
{
    protected override void ResetDynamicFromValue() => From = Component.Position;
    protected override void UpdateComponentValue(float evaluatedTime) => Component.Position = From + (To.Position - From) * evaluatedTime;
}

public sealed class RectTransformPositionXTweenerTrack(RectTransform rect) : TweenerTrack<RectTransform, float, RectTransform>(rect)
{
    protected override void ResetDynamicFromValue() => From = Component.Position.X;
    protected override void UpdateComponentValue(float evaluatedTime) => Component.UpdatePositionX(From + (To.Position.X - From) * evaluatedTime);
}

public sealed class RectTransformPositionYTweenerTrack(RectTransform rect) : TweenerTrack<RectTransform, float, RectTransform>(rect)
{
    protected override void ResetDynamicFromValue() => From = Component.Position.Y;
    protected override void UpdateComponentValue(float evaluatedTime) => Component.UpdatePositionY(From + (To.Position.Y - From) * evaluatedTime);
}

public sealed class RectTransformPositionZTweenerTrack(RectTransform rect) : TweenerTrack<RectTransform, float, RectTransform>(rect)
{
    protected override void ResetDynamicFromValue() => From = Component.Position.Z;
    protected override void UpdateComponentValue(float evaluatedTime) => Component.UpdatePositionZ(From + (To.Position.Z - From) * evaluatedTime);
}

public sealed class LayoutElementPreferredHeightTweenerTrack(LayoutElement element) : FloatTweenerTrack<LayoutElement>(element)
{
    protected override float Value { get => Component.PreferredSize.Y; set => Component.PreferredSize = Component.PreferredSize with { Y = value }; }
}
