namespace Lanting;

/// <summary>A picture with a smaller one laid over it, where there is one.</summary>
public sealed class CompositeSpriteImage(Image mainImage, Image childImage) : Component
{
    public sealed record CompositeSpriteData(Sprite MainSprite, Sprite? ChildSprite = null, Vector2 ChildSpritePosition = default, Vector2 ChildSpriteSize = default);

    public void Initialize(CompositeSpriteData data)
    {
        mainImage.Sprite = data.MainSprite;
        childImage.Owner.Active = data.ChildSprite != null;
        childImage.Sprite = data.ChildSprite;
        childImage.Rect.Size = data.ChildSpriteSize;
        childImage.Rect.AnchoredPosition = data.ChildSpritePosition;
    }
}
