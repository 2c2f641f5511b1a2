namespace Lanting;

/// <summary>Treasure chests and their keys. Still to come; until then its saved values stay as they are.</summary>
public sealed class TreasureChestManager : IProductConsumer
{
    public TreasureChestManager(StorageDictionary storage) { }
    public bool ConsumeProduct(QELTStoreProduct product) => false;
    public void Serialize() { }
}
