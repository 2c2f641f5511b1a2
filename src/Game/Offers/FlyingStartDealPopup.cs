namespace Lanting;

public sealed class FlyingStartDealPopupRequest(FlyingStartDealManager manager) : PopupRequest(typeof(FlyingStartDealPopup))
{
    public FlyingStartDealManager Manager => manager;
    public override bool IsValid => manager is { IsActive: true, StoreProduct: not null };
}

/// <summary>The newcomers' deal: what is in it, what it costs, and what that would cost otherwise.</summary>
public sealed class FlyingStartDealPopup : IAPPopup
{
    public static readonly Template Template = Ui.View("FlyingStartDealPopup", Place.Fill(), box => new FlyingStartDealPopup(box));

    readonly LocalizedText _goldAmountText, _cashAmountText, _totalValueText, _timerText;
    readonly PricePlate _price;
    readonly SceneObject _timerRoot;
    FlyingStartDealManager _manager = null!;

    FlyingStartDealPopup(SceneObject box) : base(box, Place.Center(720, 516))
    {
        new PopupFrame(View, OnCloseClicked).Title = Localization.Key("starterdeal.title");
        GameText.Create(View, "Words", Place.TopStrip(30, 58, 200, 200), "starterdeal.words", 20, Palette.InkSoft).TextField.Fit = TextFit.Shrink;
        _timerText = Pieces.Counter(View, "Timer", Place.TopRight(140, 40, 46, 54), "icon/clock");
        _timerRoot = _timerText.Owner.Parent!;
        _goldAmountText = Heap("Gold", -150);
        _cashAmountText = Heap("Cash", 150);
        LocalizedText and = GameText.Create(View, "And", Place.Center(60, 60, 0, 10), 54, Palette.Lacquer);
        (and.TextField.Typeface, and.LocalizedString) = (Typeface.Title, Localization.Literal("+"));
        _totalValueText = GameText.Create(View, "TotalValue", Place.BottomStrip(34, 128, 44, 44), 20, Palette.Lacquer);
        Button buy = Ui.IconButton(View, "Buy", Place.Bottom(250, 68, 56), "ui/button gold", OnBuyClicked);
        _price = new PricePlate(buy.Owner, Place.Center(140, 36, 0, 3));
        SavingsBox.Line(View, Place.BottomStrip(20, 34, 44, 44));
        Buttons.Add(buy);
    }

    public override string AnalyticsScreenName => "flying_start_deal";

    public override void Open(PopupRequest request)
    {
        base.Open(request);
        _manager = ((FlyingStartDealPopupRequest)request).Manager;
        if (_manager.StoreProduct is { } product)
        {
            _goldAmountText.LocalizedString = Localization.Integer(product.Currencies.GetValue(GameState.GoldCurrency));
            _cashAmountText.LocalizedString = Localization.Integer(product.Currencies.GetValue(GameState.CashCurrency));
            _price.Show(product.PriceTag);
        }
        _totalValueText.Owner.Active = _manager.AlternativeStoreProduct != null;
        if (_manager.AlternativeStoreProduct is { } alternative)
            _totalValueText.LocalizedString = Localization.Format(Localization.Key("total_value_more_than"), Localization.FontSize(alternative.PriceTag.Words, 30));
        Run(CountDown());
    }

    LocalizedText Heap(string currency, float x)
    {
        SceneObject card = Ui.Image(View, currency, Place.Center(230, 210, x, 12), "ui/card gold").Owner;
        Pieces.Passive(Ui.Image(card, "Glow", Place.Fill(-30, -30, -30, -10), "ui/glow"));
        Pieces.Passive(Ui.Image(card, "Icon", Place.Top(128, 128, 14), $"currency/{currency} Special"));
        LocalizedText amount = GameText.Title(card, "Amount", Place.BottomStrip(44, 18, 10, 10), 34, Palette.Gilded);
        amount.Owner.Add(new Outline { Color = Palette.Ink, Width = 2.4f });
        return amount;
    }

    IEnumerator CountDown()
    {
        _timerRoot.Active = true;
        while (_manager.IsActive)
        {
            _timerText.LocalizedString = Localization.TimeSpan(_manager.TimeLeft, true);
            yield return Wait.RealSeconds(1);
        }
        _timerRoot.Active = false;
    }

    void OnBuyClicked()
    {
        if (Request != null && _manager.StoreProduct is { } product) PurchaseHandler.InitiatePurchase(product, OnCloseClicked);
    }
}
