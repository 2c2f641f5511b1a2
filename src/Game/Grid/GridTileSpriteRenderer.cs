namespace Lanting;

/// <summary>A tile's looks: one main picture and parts that follow its order, colour and visibility.</summary>
public class GridTileSpriteRenderer(SpriteRenderer spriteRenderer, AnimatedSprite? animatedSprite = null) : Component
{
    public SpriteRenderer SpriteRenderer { get; } = spriteRenderer;
    public AnimatedSprite? AnimatedSprite { get; } = animatedSprite;
    public List<ChildSpriteRenderer> ChildSpriteRenderers { get; } = [];

    protected virtual SortingLayer SortingLayer => SortingLayer.GridObjects;

    public void SetSortingOrder(int order)
    {
        SpriteRenderer.SortingLayer = SortingLayer;
        SpriteRenderer.SortingOrder = order;
        foreach (ChildSpriteRenderer child in ChildSpriteRenderers) child.UpdateSortingOrder(order, SortingLayer);
    }

    public void SetColor(Color color)
    {
        SpriteRenderer.Color = color;
        foreach (ChildSpriteRenderer child in ChildSpriteRenderers) child.SetColor(color);
    }

    public void SetMaterial(Material material)
    {
        SpriteRenderer.Material = material;
        foreach (ChildSpriteRenderer child in ChildSpriteRenderers) child.SetMaterial(material);
    }

    public void SetHidden(bool hidden)
    {
        SpriteRenderer.Enabled = !hidden;
        foreach (ChildSpriteRenderer child in ChildSpriteRenderers) child.SetHidden(hidden);
    }

    public void SetPaused(bool paused)
    {
        AnimatedSprite?.SetPaused(paused);
        foreach (ChildSpriteRenderer child in ChildSpriteRenderers) child.SetPaused(paused);
    }

    public void Copy(GridTileSpriteRenderer other)
    {
        SpriteRenderer.Sprite = other.SpriteRenderer.Sprite;
        if (AnimatedSprite != null)
        {
            AnimatedSprite.Enabled = other.AnimatedSprite != null;
            if (other.AnimatedSprite is { } source) AnimatedSprite.CopyFrom(source);
        }
        foreach (ChildSpriteRenderer child in ChildSpriteRenderers) child.Owner.Destroy();
        ChildSpriteRenderers.Clear();
        foreach (ChildSpriteRenderer child in other.ChildSpriteRenderers)
            if (child.CanCopy) ChildSpriteRenderers.Add(child.CopyTo(Owner, child.Transform.Position - other.Transform.Position));
        SetSortingOrder(other.SpriteRenderer.SortingOrder);
    }
}
