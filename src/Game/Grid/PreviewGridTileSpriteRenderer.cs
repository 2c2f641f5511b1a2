namespace Lanting;

/// <summary>Looks of what is carried over the island: before everything that stands there.</summary>
public sealed class PreviewGridTileSpriteRenderer(SpriteRenderer spriteRenderer, AnimatedSprite? animatedSprite = null)
    : GridTileSpriteRenderer(spriteRenderer, animatedSprite)
{
    protected override SortingLayer SortingLayer => SortingLayer.BuildingPreview;
}
