namespace Lanting;

/// <summary>A price that the purse doesn't cover. Whoever wanted to pay hears whether it was settled after all, and with what.</summary>
public sealed class MoreCashGoldPopupRequest(Currencies purchasePrice, int maxGoldPrice, bool showBankButton, Action<bool, Currencies>? purchaseCallback)
    : PopupRequest(typeof(MoreCashGoldPopup), enqueue: false)
{
    public Currencies PurchasePrice => purchasePrice;

    /// <summary>For so much gold the whole price counts as paid; 0 for never.</summary>
    public int MaxGoldPrice => maxGoldPrice;
    public bool ShowBankButton => showBankButton;
    public Action<bool, Currencies>? PurchaseCallback => purchaseCallback;
}
