namespace Lanting;

/// <summary>A paid product that the player has not been given yet.</summary>
public sealed class Purchase(QELTStoreProduct product, string transactionID = "")
{
    public QELTStoreProduct Product => product;
    public string TransactionID => transactionID;
}

/// <summary>
/// What the save knows of purchases under way: orders whose delivery was asked for, delivered products that wait for the
/// player's OK, and cards that the server has yet to begin. It reads and writes the save that is open now, because logging in replaces it.
/// </summary>
public static class PurchaseLedger
{
    const string UnverifiedKey = "UnverifiedPurchases", OrdersKey = "AskedOrders", CardsKey = "CardsToBegin";

    const string NotAsked = "?";

    sealed record Entry(string TransactionID, string ProductID) : IStorable
    {
        public Entry(StorageDictionary storage) : this(storage.Get("TransactionID", ""), storage.Get("ProductID", "")) { }

        public StorageDictionary Serialize()
        {
            StorageDictionary storage = new();
            storage.Set("TransactionID", TransactionID);
            storage.Set("ProductID", ProductID);
            storage.Set("Receipt", "");
            return storage;
        }
    }

    static StorageDictionary Storage => StorageController.PurchaseRoot.GetStorageDict("IAPValidationStorage");

    public static IEnumerable<(string TransactionID, string ProductID)> UnverifiedPurchases => Read(UnverifiedKey).Select(entry => (entry.TransactionID, entry.ProductID));

    /// <summary>Orders of which nobody knows whether the server's answer ever came.</summary>
    public static IEnumerable<(int Id, string GoodsId)> AskedOrders => Read(OrdersKey).Select(entry => (int.Parse(entry.TransactionID), entry.ProductID));

    public static void AddPurchase(Purchase purchase) => Add(UnverifiedKey, new Entry(purchase.TransactionID, purchase.Product.Identifier));
    public static void RemovePurchase(Purchase purchase) => Remove(UnverifiedKey, new Entry(purchase.TransactionID, purchase.Product.Identifier));
    public static void NoteOrder(int id, string goodsId) => Add(OrdersKey, new Entry(id.ToString(), goodsId));
    public static void ForgetOrder(int id, string goodsId) => Remove(OrdersKey, new Entry(id.ToString(), goodsId));

    /// <summary>Cards by number, with the last day that the server told before it was asked; none when it wasn't asked yet.</summary>
    public static IEnumerable<(int Card, string? LastDay)> CardsToBegin => Read(CardsKey).Select(entry => (int.Parse(entry.TransactionID), entry.ProductID == NotAsked ? null : entry.ProductID));

    public static void NoteCard(int card, string? lastDay) => Add(CardsKey, new Entry(card.ToString(), lastDay ?? NotAsked));
    public static void ForgetCard(int card, string? lastDay) => Remove(CardsKey, new Entry(card.ToString(), lastDay ?? NotAsked));

    static List<Entry> Read(string key) => Storage.GetModels(key, storage => new Entry(storage));

    static void Add(string key, Entry entry) => Write(key, [.. Read(key), entry]);

    static void Remove(string key, Entry entry)
    {
        List<Entry> entries = Read(key);
        if (entries.Remove(entry)) Write(key, entries);
    }

    static void Write(string key, List<Entry> entries)
    {
        Storage.Set(key, entries);
        StorageController.Save();
    }
}
