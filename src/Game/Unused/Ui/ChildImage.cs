/*
 * Passes sprites, colour, material and visibility on to an interface image, and leaves frames and
 * pausing to an animation if there is one.
 */
namespace Lanting;

/// <summary>A part drawn in an interface.</summary>
public sealed class ChildImage(Image image, AnimatedSpriteImage? animatedSprite = null) : ChildRenderer
{
    public override void SetSprites(IReadOnlyList<Sprite> sprites)
    {
        // An animation takes the whole list; a plain image shows only the first sprite, so the
        // list mustn't be empty.
        if (animatedSprite != null) animatedSprite.ReplaceSprites(sprites);
        else image.Sprite = sprites[0];
    }

    public override void SetMaterial(Material material) => image.Material = material;
    public override void SetColor(Color color) => image.Color = color;
    public override void SetHidden(bool hidden) => image.Enabled = !hidden;
    public override void SetPaused(bool paused) => animatedSprite?.SetPaused(paused);
}
