namespace Lanting;

/// <summary>The tabs of the shop, in their order.</summary>
public enum ShopMenuTabs { Gold, Cash, Chests, Residential, Commercial, Community, Decorations, Landmarks, moling, yueka, shipin }

/// <summary>Opens the shop on a tab, or where it was last. The tabs of money open only for those who ask for them.</summary>
public sealed class ShopPopupRequest(ShopMenuTabs? tab = null, bool firstInQueue = false, bool isForMoney = false) : PopupRequest(typeof(ShopPopup), firstInQueue: firstInQueue)
{
    public ShopMenuTabs? Tab => tab;
    public bool IsForMoney => isForMoney;

    public static ShopPopupRequest ForMoney(ShopMenuTabs tab) => new(tab, isForMoney: true);
}
