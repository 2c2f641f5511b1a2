/*
 * Binds the tweening base classes to the alpha or colour of visible components, each through a
 * Value that reads and writes one property.
 */
namespace Lanting;

// Tracks that colour, fill and fade what is visible.

public sealed class CanvasGroupAlphaTweenerTrack(CanvasGroup canvasGroup) : FloatTweenerTrack<CanvasGroup>(canvasGroup)
{
    protected override float Value { get => Component.Alpha; set => Component.Alpha = value; }
}

public sealed class ImageAlphaTweenerTrack(Image image) : FloatTweenerTrack<Image>(image)
{
    /// <summary>
    /// Alpha is stored as a byte, so a value read back can differ slightly: 0.5 is stored as 128
    /// and read as about 0.502.
    /// </summary>
    protected override float Value { get => Component.Color.A / 255f; set => Component.UpdateColorAlpha(value); }
}

public sealed class SpriteRendererColorTweenerTrack(SpriteRenderer spriteRenderer) : ColorTweenerTrack<SpriteRenderer>(spriteRenderer)
{
    protected override Color Value { get => Component.Color; set => Component.Color = value; }
}
