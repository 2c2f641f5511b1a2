namespace Lanting;

/// <summary>One ware of the shop. It shows its price and hands a click on; what follows is the shop's business.</summary>
public abstract class ShopItem : Component
{
    Action? _onClick;

    protected abstract LocalizedText PriceLabel { get; }

    /// <summary>The plate on which a price in money stands.</summary>
    protected static LocalizedText MoneyTag(Button button)
    {
        SceneObject plate = Pieces.Passive(Ui.Image(button.Owner, "Price", Place.Center(112, 34, 0, 3), "ui/price")).Owner;
        LocalizedText price = GameText.Create(plate, "Amount", Place.Fill(10, 0, 10, 1), 22, Palette.PaperLight);
        price.TextField.Fit = TextFit.Shrink;
        return price;
    }

    public virtual void SetVisible(bool visible) => Owner.Active = visible;

    public void OnItemClicked() => _onClick?.Invoke();

    protected void Initialize(Action onClick, ILocalizedString price) => (_onClick, PriceLabel.LocalizedString) = (onClick, price);
}
