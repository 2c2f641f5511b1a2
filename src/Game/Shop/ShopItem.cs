namespace Lanting;

/// <summary>One ware of the shop. It shows its price and hands a click on; what follows is the shop's business.</summary>
public abstract class ShopItem : Component
{
    Action? _onClick;

    protected abstract LocalizedText PriceLabel { get; }

    public virtual void SetVisible(bool visible) => Owner.Active = visible;

    public void OnItemClicked() => _onClick?.Invoke();

    protected void Initialize(Action onClick, ILocalizedString price) => (_onClick, PriceLabel.LocalizedString) = (onClick, price);
}
