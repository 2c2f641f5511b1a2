/*
 * Follows one ShopPopup from its showing until it is hidden or the guide ends, and informs the
 * derived guide through OnShopOpened, OnTabChanged and OnShopLeft. The first two wait until the
 * opening tween has stopped. LeaveShop undoes the subscriptions and does nothing when called
 * again.
 */
namespace Lanting;

/// <summary>A guide that leads into the shop. Nothing can be pointed at before the window stands still.</summary>
public abstract class ShopTutorialView : TutorialView
{
    protected ShopPopup? Shop { get; private set; }

    public override void Deinitialize()
    {
        LeaveShop();
        base.Deinitialize();
    }

    protected virtual void OnShopOpened(ShopPopup shop) { }
    protected abstract void OnTabChanged(ShopMenuTabs tab);
    protected virtual void OnShopLeft(ShopPopup shop) { }

    protected override void OnPopupShown(Popup popup)
    {
        if (popup is ShopPopup shop && Shop == null)
        {
            Shop = shop;
            shop.OpenCloseTweenerStoppedPlayingEvent += OnShopStandsStill;
        }
        base.OnPopupShown(popup);
    }

    /// <summary>Whoever closes the shop without having bought is shown the way again.</summary>
    protected override void OnPopupHidden(Popup popup)
    {
        if (popup == Shop) LeaveShop();
        base.OnPopupHidden(popup);
    }

    void OnShopStandsStill(bool isClosed)
    {
        if (isClosed || Shop is not { } shop) return;
        shop.OpenCloseTweenerStoppedPlayingEvent -= OnShopStandsStill;
        OnShopOpened(shop);
        shop.TabChangedEvent += OnTabChanged;
        // The tab that is open already may raise no event, so it is reported by hand, after
        // OnShopOpened has prepared the list.
        OnTabChanged(shop.LastOpenedTab);
    }

    void LeaveShop()
    {
        if (Shop is not { } shop) return;
        Shop = null;
        // For a shop that is gone there is nothing to undo, and OnShopLeft is not called.
        if (!shop.Exists()) return;
        shop.OpenCloseTweenerStoppedPlayingEvent -= OnShopStandsStill;
        shop.TabChangedEvent -= OnTabChanged;
        OnShopLeft(shop);
    }
}
