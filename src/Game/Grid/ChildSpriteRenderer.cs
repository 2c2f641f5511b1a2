/*
 * Wraps one sprite, still or animated, that accompanies a parent object. Create assembles the
 * scene object with its renderer, an animation if frames are given, and this component, then hangs
 * it under the parent; CopyTo goes through Create again. The setters pass changes on to the
 * renderer or the animation. The offset and the layer take effect only when UpdateSortingOrder is
 * called, not on creation.
 */
namespace Lanting;

/// <summary>A part drawn in the world, some steps before or behind the main picture, or on a layer of its own.</summary>
public sealed class ChildSpriteRenderer(SpriteRenderer spriteRenderer, int sortingOrderOffset, AnimatedSprite? animatedSprite = null) : ChildRenderer
{
    public SortingLayer? OwnLayer { get; init; }
    public SpriteRenderer SpriteRenderer { get; } = spriteRenderer;
    public AnimatedSprite? AnimatedSprite { get; } = animatedSprite;

    /// <summary>A part standing at a place of its tile.</summary>
    public static ChildSpriteRenderer Create(SceneObject parent, string name, Vector2 position, Sprite? sprite, int sortingOrderOffset, SortingLayer? ownLayer = null, IReadOnlyList<Sprite>? frames = null)
    {
        SceneObject part = new(name, position);
        SpriteRenderer renderer = part.Add(new SpriteRenderer { Sprite = sprite });
        AnimatedSprite? animation = frames == null ? null : part.Add(new AnimatedSprite(renderer, frames));
        ChildSpriteRenderer child = part.Add(new ChildSpriteRenderer(renderer, sortingOrderOffset, animation) { OwnLayer = ownLayer });
        part.SetParent(parent);
        return child;
    }

    public void UpdateSortingOrder(int order, SortingLayer layer)
    {
        // The offset is added to the order given, not to the current one, so repeated calls don't
        // add up: order 40 with offset -1 gives 39 each time.
        SpriteRenderer.SortingOrder = order + sortingOrderOffset;
        SpriteRenderer.SortingLayer = OwnLayer ?? layer;
    }

    public override void SetSprites(IReadOnlyList<Sprite> sprites)
    {
        // An animated part takes over the whole list. A still one shows only the first sprite, so
        // the list must not be empty.
        if (AnimatedSprite != null) AnimatedSprite.ReplaceSprites(sprites);
        else SpriteRenderer.Sprite = sprites[0];
    }

    public override void SetMaterial(Material material) => SpriteRenderer.Material = material;
    public override void SetColor(Color color) => SpriteRenderer.Color = color;
    public override void SetHidden(bool hidden) => SpriteRenderer.Enabled = !hidden;
    /// <summary>
    /// A part without an animation has nothing to pause, and the call does nothing.
    /// </summary>
    public override void SetPaused(bool paused) => AnimatedSprite?.SetPaused(paused);

    internal ChildSpriteRenderer CopyTo(SceneObject parent, Vector3 position)
    {
        // Handing on the frames gives the copy an animation whenever this part has one, which the
        // CopyFrom call below relies on.
        ChildSpriteRenderer copy = Create(parent, Owner.Name, new Vector2(position.X, position.Y), SpriteRenderer.Sprite, sortingOrderOffset, OwnLayer, AnimatedSprite?.Sprites);
        copy.Transform.LocalScale = Transform.LocalScale;
        if (AnimatedSprite != null) copy.AnimatedSprite!.CopyFrom(AnimatedSprite);
        return copy;
    }
}
