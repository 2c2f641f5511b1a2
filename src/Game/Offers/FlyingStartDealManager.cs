namespace Lanting;

/// <summary>The deal for newcomers. Still to come; until then its saved values stay as they are.</summary>
public sealed class FlyingStartDealManager : IProductConsumer
{
    public FlyingStartDealManager(StorageDictionary storage) { }
    public bool ConsumeProduct(QELTStoreProduct product) => false;
}
