namespace Lanting;

/// <summary>Shows one way to pay: what to do, and the amounts it takes or brings.</summary>
public sealed class BuyMoreCurrencyButton
{
    public const float Height = 66;

    readonly Button _button;

    public BuyMoreCurrencyButton(SceneObject parent, BuyMoreCurrency data, Action<BuyMoreCurrency> clicked)
    {
        bool isPack = data.StoreProduct != null;
        _button = Ui.IconButton(parent, "Option", Place.Center(500, Height), isPack ? "ui/button gold" : "ui/button", () => clicked(data));
        LocalizedText caption = GameText.Create(_button.Owner, "Caption", Place.LeftStrip(136, 22, 4, 10), isPack ? "buy" : "shop.pay_with", 21, isPack ? Palette.Ink : Palette.PaperLight, Align.Left);
        caption.TextField.Fit = TextFit.Shrink;
        if (!isPack) caption.Owner.Add(new Outline { Color = Palette.Edge, Width = 1.6f });

        SceneObject plate = Pieces.Passive(Ui.Image(_button.Owner, "Amounts", Place.Right(320, 38, 18, 3), "ui/price")).Owner;
        plate.Add(new Row { Spacing = 6, ChildAlign = Align.Center });
        bool hasCash = data.Currency.ContainsPositive(GameState.CashCurrency), hasGold = data.Currency.ContainsPositive(GameState.GoldCurrency);
        string first = hasCash ? GameState.CashCurrency : GameState.GoldCurrency;
        Add(plate, Icon(first), Localization.Integer(data.Currency.GetValue(first)));
        if (data.StoreProduct is { PriceTag: var price })
        {
            Add(plate, null, Localization.Literal("="));
            Add(plate, price.Icon, price.Amount);
        }
        if (!hasCash || !hasGold) return;
        Add(plate, null, Localization.Literal("+"));
        Add(plate, Icon(GameState.GoldCurrency), Localization.Integer(data.Currency.GetValue(GameState.GoldCurrency)));
    }

    static Sprite Icon(string currency) => Pictures.Get($"currency/{currency} Medium");

    static void Add(SceneObject plate, Sprite? icon, ILocalizedString text)
    {
        if (icon != null) Pieces.Passive(Ui.Image(plate, "Icon", Place.Center(32, 32))).Sprite = icon;
        LocalizedText amount = GameText.Create(plate, "Amount", Place.Center(0, 34), 21, Palette.PaperLight);
        amount.TextField.Fit = TextFit.OneLine;
        amount.LocalizedString = text;
        amount.Owner.Add(new FitToContent { Width = true });
    }
}
