namespace Lanting;

/// <summary>Offers of further cranes. Still to come; until then its saved values stay as they are.</summary>
public sealed class CraneOfferManager : IProductConsumer
{
    public CraneOfferManager(StorageDictionary storage) { }
    public bool ConsumeProduct(QELTStoreProduct product) => false;
}
