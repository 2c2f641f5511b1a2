/*
 * Changes a single coordinate or the alpha of a transform, rectangle, outline or shadow and leaves
 * the rest as it was. Each setter reads the whole value, replaces one part in a copy and assigns
 * the copy back. The tweening tracks use several of them to animate one axis at a time.
 */
namespace Lanting;

/// <summary>Setters for the coordinates that no window of today moves.</summary>
public static class MoreExtensions
{
    /// <summary>
    /// Works on the world position, while the scale and angle setters below work on local values.
    /// </summary>
    public static void UpdatePositionZ(this Transform transform, float value) => transform.Position = transform.Position with { Z = value };
    public static void UpdateLocalScaleY(this Transform transform, float value) => transform.LocalScale = transform.LocalScale with { Y = value };
    public static void UpdateLocalScaleZ(this Transform transform, float value) => transform.LocalScale = transform.LocalScale with { Z = value };
    public static void UpdateLocalEulerAnglesX(this Transform transform, float value) => transform.LocalAngles = transform.LocalAngles with { X = value };
    public static void UpdateLocalEulerAnglesY(this Transform transform, float value) => transform.LocalAngles = transform.LocalAngles with { Y = value };
    /// <summary>
    /// Goes through the three-part anchored position, since the two-part one has no depth.
    /// </summary>
    public static void UpdateAnchoredPositionZ(this RectTransform rect, float value) => rect.AnchoredPosition3 = rect.AnchoredPosition3 with { Z = value };
    public static void UpdateSizeDeltaX(this RectTransform rect, float value) => rect.SizeDelta = rect.SizeDelta with { X = value };
    public static void UpdateSizeDeltaY(this RectTransform rect, float value) => rect.SizeDelta = rect.SizeDelta with { Y = value };
    public static void UpdateColorAlpha(this Outline outline, float alpha) => outline.Color = WithAlpha(outline.Color, alpha);
    public static void UpdateColorAlpha(this Shadow shadow, float alpha) => shadow.Color = WithAlpha(shadow.Color, alpha);

    /// <summary>
    /// Alpha comes as a fraction and is stored as a byte: 0.2 becomes 51. Clamping before the cast
    /// keeps a tween that overshoots from wrapping round, so 1.2 gives 306 and is held at 255.
    /// </summary>
    static Color WithAlpha(Color color, float alpha) => color with { A = (byte)Math.Clamp(MathF.Round(alpha * 255), 0, 255) };
}
