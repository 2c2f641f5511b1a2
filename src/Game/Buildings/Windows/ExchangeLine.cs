/*
 * Draws one conversion as a row, with the price on the left, an arrow in the middle and the yield
 * on the right. The constructor builds the parts once. Initialize fills them and may be called
 * again on the same line, as ExchangeProgress does whenever it shows a shop. Both sides are filled
 * by the same static Show.
 */
namespace Lanting;

/// <summary>So much of this for so much of that.</summary>
public sealed class ExchangeLine
{
    readonly LocalizedText _fromText, _toText, _fromName, _toName;
    readonly Image _fromIcon, _toIcon;
    readonly Transform _arrow;
    readonly LocalizedText _duration;

    public ExchangeLine(SceneObject parent, Color color)
    {
        SceneObject line = Ui.Box(parent, "Line", Place.Fill(18, 0, 18, 0));
        _fromIcon = Pieces.Passive(Ui.Image(line, "FromIcon", Place.Left(40, 40)));
        _fromText = GameText.Create(line, "From", Place.Left(150, 26, 46, 13), 20, color, Align.Left);
        _fromName = GameText.Create(line, "FromName", Place.Left(150, 20, 46, -7), 15, Palette.InkSoft, Align.Left);
        _arrow = Pieces.Passive(Ui.Image(line, "Arrow", Place.Center(30, 30), "icon/arrow")).Transform;
        _arrow.LocalAngles = new Vector3(0, 0, -90);
        _duration = GameText.Create(line, "Duration", Place.Center(70, 26, 26, 1), 17, Palette.Lacquer, Align.Left);
        // A long duration shrinks, since the arrow and the right side leave it a width of 70.
        _duration.TextField.Fit = TextFit.Shrink;
        _toText = GameText.Create(line, "To", Place.Right(150, 26, 46, 13), 20, color, Align.Right);
        _toName = GameText.Create(line, "ToName", Place.Right(150, 20, 46, -7), 15, Palette.InkSoft, Align.Right);
        _toIcon = Pieces.Passive(Ui.Image(line, "ToIcon", Place.Right(40, 40)));
    }

    /// <param name="seconds">How long it takes, for whoever may still choose.</param>
    public void Initialize(Currencies from, Currencies to, float seconds = 0)
    {
        // Time and arrow share the middle. With 90 seconds the time shows and the arrow moves 28
        // to the left to make room; with the default of 0 the time is hidden and the arrow sits in
        // the centre.
        _duration.Owner.Active = seconds > 0;
        if (seconds > 0) _duration.LocalizedString = Localization.TimeSpan(TimeSpan.FromSeconds(seconds), true);
        ((RectTransform)_arrow).AnchoredPosition = new Vector2(seconds > 0 ? -28 : 0, 0);
        // A line has room for one currency a side, so the entry at index 0 stands for the whole.
        Show(_fromText, _fromName, _fromIcon, from.GetCurrency(0));
        Show(_toText, _toName, _toIcon, to.GetCurrency(0));
    }

    static void Show(LocalizedText text, LocalizedText name, Image icon, Currency currency)
    {
        name.LocalizedString = currency.Title;
        text.LocalizedString = Localization.Integer(currency.Value);
        icon.Sprite = CurrencySpriteAssetCollection.GetCurrencySprite(currency, CurrencySpriteSize.Medium);
    }
}
