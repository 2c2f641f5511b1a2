namespace Lanting;

/// <summary>A flip-book in an interface.</summary>
public sealed class AnimatedSpriteImage(Image image, IReadOnlyList<Sprite> sprites) : AnimatedSpriteBase(sprites)
{
    public Image Image { get; } = image;

    protected override void UpdateSprite(Sprite sprite) => Image.Sprite = sprite;
}
