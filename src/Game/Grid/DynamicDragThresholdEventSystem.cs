namespace Lanting;

/// <summary>Fingers on a dense screen may tremble over more pixels before it counts as a drag.</summary>
public sealed class DynamicDragThresholdEventSystem : EventSystem
{
    const int DefaultPixelDragThreshold = 5;
    const float ReferenceDPI = 160;

    protected override void OnCreate() => DragThreshold = Threshold(Screen.Dpi);

    public static int Threshold(float dpi) => Math.Max(DefaultPixelDragThreshold, (int)(dpi * DefaultPixelDragThreshold / ReferenceDPI));
}
