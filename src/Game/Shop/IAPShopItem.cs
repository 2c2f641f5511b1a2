namespace Lanting;

/// <summary>Something that is paid for with money. Rays turn behind what is special.</summary>
public abstract class IAPShopItem : ShopItem
{
    const float SecondsPerTurn = 60;

    protected QELTStoreProduct StoreProduct { get; private set; } = null!;
    protected abstract PricePlate Price { get; }
    protected abstract Tweener RaysTweener { get; }

    protected void Initialize(QELTStoreProduct product, Action<QELTStoreProduct> onClick, bool withRays)
    {
        StoreProduct = product;
        Initialize(() => onClick(StoreProduct));
        Price.Show(product.PriceTag);
        RaysTweener.Owner.Active = withRays;
        if (withRays) RaysTweener.Play();
    }

    protected static Tweener CreateRays(SceneObject parent, float size)
    {
        SceneObject rays = Pieces.Passive(Ui.Image(parent, "Rays", Place.Center(size, size), "scene/rays")).Owner;
        return rays.Add(new Tweener(new TransformRotationZTweenerTrack(rays.Transform) { To = 360, Duration = SecondsPerTurn, Curve = Curves.Linear }) { Loop = true });
    }
}
