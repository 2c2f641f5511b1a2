namespace Lanting;

/// <summary>A flip-book in the world.</summary>
public sealed class AnimatedSprite(SpriteRenderer renderer, IReadOnlyList<Sprite> sprites) : AnimatedSpriteBase(sprites)
{
    protected override void UpdateSprite(Sprite sprite) => renderer.Sprite = sprite;
}
