namespace Lanting;

/// <summary>Tells that cash or gold is short. Buying the rest on the spot is still to come.</summary>
public sealed class MoreCashGoldPopupRequest : GenericPopupRequest
{
    public MoreCashGoldPopupRequest(Currencies price, int maxGoldPrice, bool showBankButton, Action<bool, Currencies>? callback) : base("more_cash_gold", true)
    {
        (Price, MaxGoldPrice, ShowBankButton, Callback) = (price, maxGoldPrice, showBankButton, callback);
        string missing = !price.ContainsPositive("Gold") ? "cash" : price.ContainsPositive("Cash") ? "gold_and_cash" : "gold";
        SetTexts(Localization.Key("you_need_more_" + missing), null);
        SetGreenOkButton();
    }

    public Currencies Price { get; }
    public int MaxGoldPrice { get; }
    public bool ShowBankButton { get; }
    public Action<bool, Currencies>? Callback { get; }
}
