namespace Lanting;

/// <summary>One ware of the shop. It shows its price and hands a click on; what follows is the shop's business.</summary>
public abstract class ShopItem : Component
{
    Action? _onClick;

    /// <summary>The plate on which a price in money stands.</summary>
    protected static PricePlate MoneyTag(Button button) => new(button.Owner, Place.Center(122, 34, 0, 3));

    public virtual void SetVisible(bool visible) => Owner.Active = visible;

    public void OnItemClicked() => _onClick?.Invoke();

    protected void Initialize(Action onClick) => _onClick = onClick;
}
