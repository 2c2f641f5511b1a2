/*
 * Builds a plate with an icon and an amount once, to be refilled through one of the Show overloads
 * or switched off by Hide. Each Show turns the plate on again and writes the amount. Only the one
 * with a purse sets the text's colour, and only the one for a MoneyPrice moves the text.
 */
namespace Lanting;

/// <summary>A small plate with a currency's picture and an amount, red when the purse doesn't hold it.</summary>
public sealed class PricePlate
{
    readonly SceneObject _owner;
    readonly Image _icon;
    readonly LocalizedText _amount;

    public PricePlate(SceneObject parent, in Place place, string name = "Price")
    {
        Image plate = Ui.Image(parent, name, place, "ui/price");
        _owner = plate.Owner;
        _icon = Ui.Image(_owner, "Icon", Place.Left(34, 34, 5));
        _amount = GameText.Create(_owner, "Amount", Place.Fill(42, 0, 10, 1), 21, Palette.PaperLight);
        _amount.TextField.Fit = TextFit.Shrink;
        plate.TakesPointer = _icon.TakesPointer = false;
    }

    public void Show(Currency price, GameState purse)
    {
        _owner.Active = true;
        // An invalid price counts as free, just like one of 0: no icon, the word instead of a
        // number, and the purse is not asked.
        bool isFree = !price.IsValid || price.Value == 0;
        _icon.Owner.Active = !isFree;
        if (!isFree) _icon.Sprite = CurrencySpriteAssetCollection.GetCurrencySprite(price, CurrencySpriteSize.Medium);
        _amount.TextField.Color = isFree || purse.CanAfford(price) ? Palette.PaperLight : Palette.Short;
        _amount.LocalizedString = isFree ? Localization.Key("free") : Localization.Integer(price.Value);
    }

    /// <summary>What the player gets: his purse has no say in it.</summary>
    public void Show(Currency gain)
    {
        _owner.Active = true;
        _icon.Sprite = CurrencySpriteAssetCollection.GetCurrencySprite(gain, CurrencySpriteSize.Medium);
        _amount.LocalizedString = Localization.Integer(gain.Value);
    }

    public void Show(MoneyPrice price)
    {
        _owner.Active = true;
        Sprite? icon = price.Icon;
        _icon.Owner.Active = icon != null;
        if (icon != null) _icon.Sprite = icon;
        // The icon ends at 5 + 34 = 39, so the text starts at 42 beside it, or at 10 when there is
        // none.
        _amount.TextField.Rect.Set(Place.Fill(icon == null ? 10 : 42, 0, 10, 1));
        _amount.LocalizedString = price.Amount;
    }

    public void Hide() => _owner.Active = false;
}
