/*
 * Changes one component of a position, scale, angle or colour by reading the whole value,
 * replacing that part and writing it back. The tracks use these methods, so two tracks can drive X
 * and Y of one object without undoing each other.
 */
namespace Lanting;

/// <summary>Set one coordinate or the alpha and leave the rest as others have set it.</summary>
public static class Extensions
{
    public static void UpdatePositionX(this Transform transform, float value) => transform.Position = transform.Position with { X = value };
    public static void UpdatePositionY(this Transform transform, float value) => transform.Position = transform.Position with { Y = value };
    public static void UpdateLocalPositionX(this Transform transform, float value) => transform.LocalPosition = transform.LocalPosition with { X = value };
    public static void UpdateLocalScaleX(this Transform transform, float value) => transform.LocalScale = transform.LocalScale with { X = value };
    public static void UpdateLocalEulerAnglesZ(this Transform transform, float value) => transform.LocalAngles = transform.LocalAngles with { Z = value };

    /// <summary>
    /// Goes through the three-dimensional position, so Z is written back as it was read.
    /// </summary>
    public static void UpdateAnchoredPositionX(this RectTransform rect, float value) => rect.AnchoredPosition3 = rect.AnchoredPosition3 with { X = value };
    public static void UpdateAnchoredPositionY(this RectTransform rect, float value) => rect.AnchoredPosition3 = rect.AnchoredPosition3 with { Y = value };

    public static void UpdateColorAlpha(this Drawable drawable, float alpha) => drawable.Color = WithAlpha(drawable.Color, alpha);

    /// <summary>
    /// Clamped before the cast, because a curve may overshoot: 1.2 gives 306 and becomes 255, while
    /// -0.1 becomes 0.
    /// </summary>
    static Color WithAlpha(Color color, float alpha) => color with { A = (byte)Math.Clamp(MathF.Round(alpha * 255), 0, 255) };
}
