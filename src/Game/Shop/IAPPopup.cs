namespace Lanting;

/// <summary>A popup that sells for money. The town gives all of them the one purchase handler.</summary>
public abstract class IAPPopup(SceneObject box, in Place view) : ToggleableInteractionPopup(box, view)
{
    protected PurchaseHandler PurchaseHandler { get; private set; } = null!;

    public virtual void Initialize(PurchaseHandler purchaseHandler) => PurchaseHandler = purchaseHandler;
}
