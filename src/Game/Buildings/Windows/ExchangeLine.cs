namespace Lanting;

/// <summary>So much of this for so much of that.</summary>
public sealed class ExchangeLine
{
    readonly LocalizedText _fromText, _toText;
    readonly Image _fromIcon, _toIcon;

    public ExchangeLine(SceneObject parent, Color color)
    {
        SceneObject line = Ui.Box(parent, "Line", Place.Fill(18, 0, 18, 0));
        _fromIcon = Pieces.Passive(Ui.Image(line, "FromIcon", Place.Left(40, 40)));
        _fromText = GameText.Create(line, "From", Place.Left(130, 34, 46), 21, color, Align.Left);
        Pieces.Passive(Ui.Image(line, "Arrow", Place.Center(30, 30), "icon/arrow")).Transform.LocalAngles = new Vector3(0, 0, -90);
        _toText = GameText.Create(line, "To", Place.Right(130, 34, 46), 21, color, Align.Right);
        _toIcon = Pieces.Passive(Ui.Image(line, "ToIcon", Place.Right(40, 40)));
    }

    public void Initialize(Currencies from, Currencies to)
    {
        Show(_fromText, _fromIcon, from.GetCurrency(0));
        Show(_toText, _toIcon, to.GetCurrency(0));
    }

    static void Show(LocalizedText text, Image icon, Currency currency)
    {
        text.LocalizedString = Localization.Integer(currency.Value);
        icon.Sprite = CurrencySpriteAssetCollection.GetCurrencySprite(currency, CurrencySpriteSize.Medium);
    }
}
