namespace Lanting;

/// <summary>Looks of what lies flat on the ground: shadows fall on it.</summary>
public sealed class GroundSpriteRenderer(SpriteRenderer spriteRenderer) : GridTileSpriteRenderer(spriteRenderer)
{
    protected override SortingLayer SortingLayer => SortingLayer.Background;
}
