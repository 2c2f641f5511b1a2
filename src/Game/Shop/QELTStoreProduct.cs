namespace Lanting;

public enum StoreProductCategory { Unknown, Shop, ShopSale, CraneOffer, Cranes, StarterDeal, Chest, ChestOTO, Landmark, FlyingStartDeal }

/// <summary>A product that is bought with money, and the currencies it grants. Its name and prices are still to come.</summary>
public sealed class QELTStoreProduct(StoreProductCategory category, Currencies currencies)
{
    public StoreProductCategory Category => category;
    public Currencies Currencies => currencies;
}

/// <summary>Hands a bought product to the player, or answers false when another has to.</summary>
public interface IProductConsumer
{
    bool ConsumeProduct(QELTStoreProduct product);
}
