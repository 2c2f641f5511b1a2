namespace Lanting;

/// <summary>All products there ever were: those of the save, brought up to date by the shipped price points. What these no longer list is kept, but not sold.</summary>
public sealed class IAPCatalog
{
    const string Resource = "defaultpricepoints-android";
    const string ProductsKey = "StoreProductsKey", VersionKey = "DefaultPricePointsVersionKey";

    readonly List<QELTStoreProduct> _products = [];

    public IAPCatalog() => Load();

    public QELTStoreProduct[] AvailableProducts => [.. _products.Where(product => product.Available)];

    /// <summary>Takes over the products of the save that is open now, and stands in that save from then on.</summary>
    public void Load()
    {
        StorageDictionary storage = StorageController.PurchaseRoot.GetStorageDict("IAPCatalogStorage");
        foreach (StorageDictionary record in storage.GetModels(ProductsKey, record => record)) AddOrUpdateProduct(record);
        storage.Set(VersionKey, ApplyDefaultPricePoints());
        storage.Set(ProductsKey, _products);
    }

    public QELTStoreProduct? FindProduct(string identifier) => _products.Find(product => product.Identifier == identifier);

    /// <summary>In the order of the products, cheapest first.</summary>
    public QELTStoreProduct[] GetProducts(Func<QELTStoreProduct, bool> predicate, bool includeUnavailable = false) =>
        [.. _products.Where(product => (includeUnavailable || product.Available) && predicate(product)).Order()];

    public QELTStoreProduct AddOrUpdateProduct(StorageDictionary record)
    {
        if (FindProduct(record.Get(QELTStoreProduct.IdentifierKey, QELTStoreProduct.UnknownIdentifier)) is { } known)
        {
            known.Update(record);
            return known;
        }
        QELTStoreProduct product = new(record);
        _products.Add(product);
        return product;
    }

    public void UpdateProducts(IEnumerable<StorageDictionary> records)
    {
        foreach (QELTStoreProduct product in _products) product.Available = false;
        foreach (StorageDictionary record in records) AddOrUpdateProduct(record);
    }

    int ApplyDefaultPricePoints()
    {
        if (Files.Text(Resource) is not { } text)
        {
            Log.Error($"Unable to open TextAsset {Resource}.");
            return -1;
        }
        (int version, List<StorageDictionary> products) = PricePoints.Parse(text);
        string[] needed = [QELTStoreProduct.IdentifierKey, QELTStoreProduct.PriceKey, QELTStoreProduct.CustomPropertiesKey];
        if (products.Count > 0 && needed.All(products[0].Contains)) UpdateProducts(products);
        else Log.Warn("Invalid default pricepoints. - Not using them.");
        return version;
    }
}
