namespace Lanting;

/// <summary>Stands on land that can be bought, and sells it.</summary>
public sealed class BuySign : GridTile, IPointerClickHandler
{
    static readonly Vector2[] Outline = [new(-34, 4), new(34, 4), new(34, 84), new(-34, 84)];

    ExpansionBlock? _expansionBlock;

    internal static SceneObject Build(string key)
    {
        SceneObject owner = new(key) { HitLayer = HitLayer.GridObjects };
        SpriteRenderer renderer = owner.Add(new SpriteRenderer { Sprite = TownPictures.BuySign(false) });
        owner.Add(new PolygonCollider { HitsLike = renderer }).SetPaths(Outline);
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
        if (Const.isVisting || _expansionBlock == null) return;
        Services.PopupManager.RequestPopup(new BuyExpansionPopupRequest(_expansionBlock));
    }
}
