namespace Lanting;

/// <summary>Stands on land that can be bought, and sells it.</summary>
public sealed class BuySign : GridTile, IPointerClickHandler
{
    /// <summary>With a margin: the sign is small, and the fingers that guides lead to it are not.</summary>
    static readonly Vector2[] Outline = [new(-50, -8), new(50, -8), new(50, 96), new(-50, 96)];

    ExpansionBlock? _expansionBlock;

    internal static SceneObject Build(string key)
    {
        SceneObject owner = new(key) { HitLayer = HitLayer.GridObjects };
        SpriteRenderer renderer = owner.Add(new SpriteRenderer { Sprite = TownPictures.BuySign(false) });
        owner.Add(new PolygonCollider()).SetPaths(Outline);
        owner.Add(new BuySign { GridTileSpriteRenderer = owner.Add(new GridTileSpriteRenderer(renderer)), CanShowOnReadOnlyGrid = false });
        return owner;
    }

    public void Initialize(ExpansionBlock block)
    {
        _expansionBlock = block;
        SpriteRenderer.Sprite = TownPictures.BuySign(Element.Type == SurfaceType.Water);
    }

    /// <summary>A tree here would hide the sign.</summary>
    public bool IsHiddenBy(GridIndex plant) => plant != Index && plant.u - Index.u is >= 0 and <= 2 && plant.v - Index.v is >= 0 and <= 2;

    public void OnPointerClick(PointerEvent e)
    {
        if (_expansionBlock != null) Services.PopupManager.RequestPopup(new BuyExpansionPopupRequest(_expansionBlock));
    }
}
