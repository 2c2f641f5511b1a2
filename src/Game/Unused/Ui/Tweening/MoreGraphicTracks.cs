/*
 * Connects the tweening base classes to single properties of images, outlines, shadows, sprites
 * and texts. A track adds no timing of its own: it names its target in the constructor and
 * overrides Value, through which the base class reads and writes the property. The base class
 * chosen decides how values change, gradually for numbers and colours, at the end for sprites.
 */
namespace Lanting;

public sealed class ImageColorTweenerTrack(Image image) : ColorTweenerTrack<Image>(image)
{
    protected override Color Value { get => Component.Color; set => Component.Color = value; }
}

/// <summary>
/// Drives how much of the image is filled, without touching its size or colour.
/// </summary>
public sealed class ImageFillTweenerTrack(Image image) : FloatTweenerTrack<Image>(image)
{
    protected override float Value { get => Component.Fill; set => Component.Fill = value; }
}

/// <summary>
/// A sprite cannot be blended, so its base class writes Value only when the end is reached; until
/// then the image keeps what it shows.
/// </summary>
public sealed class ImageSpriteTweenerTrack(Image image) : SpriteTweenerTrack<Image>(image)
{
    protected override Sprite? Value { get => Component.Sprite; set => Component.Sprite = value; }
}

public sealed class OutlineAlphaTweenerTrack(Outline outline) : FloatTweenerTrack<Outline>(outline)
{
    /// <summary>
    /// Alpha is stored as a byte but tweened as a fraction. 51 is read as 51 / 255f = 0.2, and
    /// UpdateColorAlpha turns 0.2 back into 51, so reading and writing agree.
    /// </summary>
    protected override float Value { get => Component.Color.A / 255f; set => Component.UpdateColorAlpha(value); }
}

/// <summary>
/// Writes all of the colour, alpha included. Running it together with the alpha track on one
/// outline makes the later write win.
/// </summary>
public sealed class OutlineColorTweenerTrack(Outline outline) : ColorTweenerTrack<Outline>(outline)
{
    protected override Color Value { get => Component.Color; set => Component.Color = value; }
}

public sealed class ShadowAlphaTweenerTrack(Shadow shadow) : FloatTweenerTrack<Shadow>(shadow)
{
    /// <summary>
    /// Red, green and blue are kept as they are at each write, so the shadow's colour may be
    /// changed elsewhere meanwhile.
    /// </summary>
    protected override float Value { get => Component.Color.A / 255f; set => Component.UpdateColorAlpha(value); }
}

public sealed class ShadowColorTweenerTrack(Shadow shadow) : ColorTweenerTrack<Shadow>(shadow)
{
    protected override Color Value { get => Component.Color; set => Component.Color = value; }
}

/// <summary>
/// Fades through the renderer's own colour, so it affects this one sprite.
/// </summary>
public sealed class SpriteRendererAlphaTweenerTrack(SpriteRenderer spriteRenderer) : FloatTweenerTrack<SpriteRenderer>(spriteRenderer)
{
    protected override float Value { get => Component.Color.A / 255f; set => Component.UpdateColorAlpha(value); }
}

/// <summary>
/// The same switch at the end as for images, here for a sprite in the scene.
/// </summary>
public sealed class SpriteRendererSpriteTweenerTrack(SpriteRenderer spriteRenderer) : SpriteTweenerTrack<SpriteRenderer>(spriteRenderer)
{
    protected override Sprite? Value { get => Component.Sprite; set => Component.Sprite = value; }
}

/// <summary>
/// Fades the letters through the text's colour; the f in 255f avoids a whole-number division that
/// would give only 0 or 1.
/// </summary>
public sealed class TextAlphaTweenerTrack(Text text) : FloatTweenerTrack<Text>(text)
{
    protected override float Value { get => Component.Color.A / 255f; set => Component.UpdateColorAlpha(value); }
}

public sealed class TextColorTweenerTrack(Text text) : ColorTweenerTrack<Text>(text)
{
    protected override Color Value { get => Component.Color; set => Component.Color = value; }
}
