namespace Lanting;

/// <summary>A pack of gold or cash.</summary>
public sealed class CurrencyIAPShopItem : IAPShopItem
{
    public const float Width = 198;

    public static readonly Template Template = Ui.View("CurrencyIAPShopItem", Place.TopLeft(Width, ShopPopup.ListHeight), box => new CurrencyIAPShopItem(box));

    readonly Image _icon, _currencyIcon;
    readonly LocalizedText _amount, _extraLabelText;
    readonly SceneObject _extraLabel;

    CurrencyIAPShopItem(SceneObject box)
    {
        box.Add(new Image { Sprite = Pictures.Get("ui/card gold") });
        box.Add<Button>().Clicked += OnItemClicked;
        SceneObject scene = Ui.Image(box, "Scene", Place.TopStrip(256, 12, 13, 13), "shop/niche").Owner;
        SceneObject light = Ui.Box(scene, "Light", Place.Fill(5, 5, 5, 5));
        light.Add<ClipArea>();
        Pieces.Passive(Ui.Image(light, "Warmth", Place.Center(360, 360), "ui/glow"));
        RaysTweener = CreateRays(light, 440);
        _icon = Pieces.Passive(Ui.Image(scene, "Pack", Place.Center(166, 166, 0, -30)));
        _extraLabel = Pieces.Passive(Ui.Image(box, "Extra", Place.Top(168, 46, 20), "ui/ribbon")).Owner;
        _extraLabelText = GameText.Create(_extraLabel, "Text", Place.Fill(24, 0, 24, 12), 16, Palette.PaperLight);
        _extraLabelText.TextField.Fit = TextFit.Shrink;

        SceneObject contents = Ui.Box(box, "Contents", Place.TopStrip(44, 282, 12, 12));
        contents.Add(new Row { Spacing = 6, ChildAlign = Align.Center });
        _currencyIcon = Pieces.Passive(Ui.Image(contents, "Currency", Place.Center(34, 34)));
        _amount = GameText.Create(contents, "Amount", Place.Center(0, 40), 22, Palette.Ink);
        (_amount.TextField.Typeface, _amount.TextField.Fit) = (Typeface.Title, TextFit.OneLine);
        _amount.Owner.Add(new FitToContent { Width = true });
        Price = MoneyTag(Ui.IconButton(box, "Buy", Place.Bottom(164, 58, 18), "ui/button gold", OnItemClicked));
    }

    protected override PricePlate Price { get; }
    protected override Tweener RaysTweener { get; }

    /// <param name="index">The place among the packs of this currency, cheapest first: it decides picture and label.</param>
    public void Initialize(QELTStoreProduct product, ShopType type, int index, Action<QELTStoreProduct> onClick, bool isOnSale)
    {
        base.Initialize(product, onClick, isOnSale);
        bool isGold = type is ShopType.Shop_gold or ShopType.Shop_goldSale;
        _icon.Sprite = Pictures.Get($"pack/{(isGold ? "gold" : "cash")}{Math.Min(index + 1, 4)}");
        Currency granted = product.Currencies.GetCurrency(0);
        _currencyIcon.Sprite = Pictures.Get($"currency/{granted.ToCurrencyType()} Medium");
        _amount.LocalizedString = Localization.Integer(granted.Value);
        string? label = index switch { 2 => "iap.popular_choice", 3 => "iap.best_value", _ => null };
        _extraLabel.Active = label != null;
        if (label != null) _extraLabelText.LocalizedString = Localization.Key(label);
    }
}
