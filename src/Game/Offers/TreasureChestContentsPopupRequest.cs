namespace Lanting;

/// <summary>Shows what a chest may hold, and sells it.</summary>
public sealed class TreasureChestContentsPopupRequest(TreasureChest chest, PurchaseHandler purchaseHandler, QELTStoreProduct storeProduct)
    : PopupRequest(typeof(TreasureChestContentsPopup), enqueue: false)
{
    public TreasureChest Chest => chest;
    public PurchaseHandler PurchaseHandler => purchaseHandler;
    public QELTStoreProduct StoreProduct => storeProduct;

    /// <summary>Its popup is still to come.</summary>
    public override bool IsValid => false;
}

public sealed class TreasureChestContentsPopup(SceneObject box) : Popup(box, Place.Center(860, 560))
{
    public override string AnalyticsScreenName => "chest_contents";
}
