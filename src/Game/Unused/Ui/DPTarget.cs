/*
 * Sets one rectangle's size from the screen's pixel density and another rectangle's size, each
 * time Initialize is called.
 */
namespace Lanting;

/// <summary>Makes the area to touch at least 0.3 inch large, however small its picture is.</summary>
public sealed class DPTarget(RectTransform selfTransform, RectTransform targetTransform) : Component
{
    /// <summary>
    /// 48 / 160 gives 0.3, the inches that Initialize turns into pixels.
    /// </summary>
    const float ReferenceScreenDPI = 160, MinimumDP = 48, Multiplier = MinimumDP / ReferenceScreenDPI;

    public Vector2 MaxSize { get; init; } = new(80);

    public void Initialize(KVOCanvasScaler canvasScaler)
    {
        // Dividing by the canvas scale turns pixels into canvas units: at 320 DPI and scale 2, 320
        // * 0.3 / 2 = 48.
        float size = KVOGameConstants.CurrentDPI * Multiplier / canvasScaler.CanvasScaleFactor;
        Vector2 target = targetTransform.Size;
        selfTransform.Size = new Vector2(Fit(target.X, MaxSize.X), Fit(target.Y, MaxSize.Y));

        float Fit(float shown, float most) => size < shown ? shown : MathF.Min(size, most);
    }
}
