namespace Lanting;

public enum IAPStorePurchaseFailedError
{
    ProductNull, StoreLoadingError, StoreNull, PurchasingUnavailable, ExistingPurchasePending, ProductUnavailable, SignatureInvalid,
    UserCancelled, PaymentDeclined, DuplicateTransaction, Unknown
}

/// <summary>
/// The one store of the game. It knows what is sold for money, has it paid for, and keeps what was paid until the player has it;
/// that outlives the game's end.
/// </summary>
public sealed class IAPStore
{
    readonly User _user;
    readonly List<Purchase> _unconsumedPurchases = [];

    public IAPStore(User user)
    {
        _user = user;
        ThirdManager.SetIAPStoreAction(PayBack);
    }

    public event Action<Purchase>? PurchaseSuccessEvent;
    public event Action<QELTStoreProduct, IAPStorePurchaseFailedError>? PurchaseFailedEvent;

    public IAPCatalog Catalog { get; } = new();
    public bool IsPayingUser => _user.IsPayingUser;
    public QELTStoreProduct[] Products => Catalog.AvailableProducts;
    public IReadOnlyList<Purchase> UnconsumedPurchases => [.. _unconsumedPurchases];

    public QELTStoreProduct[] GetProducts(Func<QELTStoreProduct, bool> predicate, bool includeUnavailable = false) => Catalog.GetProducts(predicate, includeUnavailable);
    public QELTStoreProduct? FindProduct(string identifier) => Catalog.FindProduct(identifier);
    public QELTStoreProduct? FindProduct(Func<QELTStoreProduct, bool> predicate, bool includeUnavailable = false) => GetProducts(predicate, includeUnavailable).FirstOrDefault();

    /// <summary>The save that is open now says what was paid and not given yet: logging in brings another one than the store was built on.</summary>
    public void Restore()
    {
        Catalog.Load();
        _unconsumedPurchases.Clear();
        foreach ((string transaction, string identifier) in PurchaseLedger.UnverifiedPurchases)
        {
            if (FindProduct(identifier) is { } product) _unconsumedPurchases.Add(new Purchase(product, transaction));
            else LogUnknown(identifier);
        }
    }

    public void InitiatePurchase(QELTStoreProduct product) => ThirdManager.onPay(product.Identifier, error => PurchaseFailedEvent?.Invoke(product, error));

    /// <summary>A paid product has been delivered.</summary>
    public void PayBack(string identifier)
    {
        if (FindProduct(identifier) is not { } product)
        {
            LogUnknown(identifier);
            return;
        }
        Purchase purchase = new(product);
        _unconsumedPurchases.Add(purchase);
        PurchaseLedger.AddPurchase(purchase);
        PurchaseSuccessEvent?.Invoke(purchase);
    }

    /// <summary>The player has what he paid for.</summary>
    public void MaskPurchaseAsConsumed(Purchase purchase)
    {
        int index = _unconsumedPurchases.FindIndex(other => ReferenceEquals(other, purchase));
        if (index < 0)
        {
            Log.Error($"Cannot mark Purchase of {purchase.Product.Identifier} with TransactionID {purchase.TransactionID} as consumed: purchase not found in the unconsumed list!");
            return;
        }
        _unconsumedPurchases.RemoveAt(index);
        PurchaseLedger.RemovePurchase(purchase);
    }

    static void LogUnknown(string identifier) => Log.Error($"Couldn't find StoreProduct for '{identifier}' after purchasing was success!");
}
