namespace Lanting;

/// <summary>
/// Turns money into goods: starts purchases for everyone who sells, tells the player that his goods are there, and hands them over
/// when he says so. What he paid for is offered again until he has it.
/// </summary>
public sealed class PurchaseHandler : Component
{
    const float ConsumptionRetrytime = 60;

    IAPStore? _store;
    Game _game = null!;

    /// <summary>The payment that is under way, and the one whose goods the player hasn't taken yet.</summary>
    Deal? _paying, _awaited;

    sealed record Deal(QELTStoreProduct Product, Action? Collected, Action? Failed);

    public event Action<QELTStoreProduct>? ProductConsumedEvent;

    public void Initialize(IAPStore store, Game game)
    {
        (_store, _game) = (store, game);
        store.PurchaseSuccessEvent += OnPurchaseSucceeded;
        store.PurchaseFailedEvent += OnPurchaseFailed;
        store.Restore();
        TryConsumingPurchases();
    }

    /// <param name="collected">Runs once the player has the goods.</param>
    /// <param name="failed">Runs when nothing was paid.</param>
    public void InitiatePurchase(QELTStoreProduct product, Action? collected = null, Action? failed = null)
    {
        if (_paying != null)
        {
            // A second press while the payment window is on its way means the same purchase.
            if (ThirdManager.IsPaid) ShowFailure(IAPStorePurchaseFailedError.ExistingPurchasePending);
            failed?.Invoke();
            return;
        }
        _paying = _awaited = new Deal(product, collected, failed);
        _game.CriticalProcesses.RegisterCriticalProcess(this);
        _store!.InitiatePurchase(product);
    }

    /// <summary>Goods that their own seller hands over: here only what goes wrong is told. A second press means the same payment.</summary>
    public void Pay(string product)
    {
        // Only the last payment hears how it ends. Goods of the one before come all the same.
        if (!ThirdManager.IsOrdering) EndPayment();
        ThirdManager.onPay(product, error =>
        {
            if (error is not (IAPStorePurchaseFailedError.UserCancelled or IAPStorePurchaseFailedError.ExistingPurchasePending)) ShowFailure(error);
        });
    }

    protected override void OnDestroy()
    {
        if (_store == null) return;
        _store.PurchaseSuccessEvent -= OnPurchaseSucceeded;
        _store.PurchaseFailedEvent -= OnPurchaseFailed;
        EndPayment();
    }

    void OnPurchaseSucceeded(Purchase purchase)
    {
        ShowSuccess(purchase);
        // What was paid earlier may arrive while the question of another payment is still open.
        if (purchase.Product == _paying?.Product) EndPayment();
    }

    void OnPurchaseFailed(QELTStoreProduct product, IAPStorePurchaseFailedError reason)
    {
        Action? failed = _paying?.Failed;
        _awaited = null;
        EndPayment();
        // Who changed his mind knows it.
        if (reason != IAPStorePurchaseFailedError.UserCancelled) ShowFailure(reason);
        failed?.Invoke();
    }

    void ShowFailure(IAPStorePurchaseFailedError reason) => _game.PopupManager.RequestPopup(new GenericPopupRequest("purchase_failed", enqueue: false)
        .SetTexts(Localization.Key("purchase.failed_title"), Localization.Format(Localization.Key("purchase.failed_desc"), Explain(reason)))
        .SetDismissable(false)
        .SetGreenOkButton());

    static ILocalizedString Explain(IAPStorePurchaseFailedError reason) => reason switch
    {
        IAPStorePurchaseFailedError.StoreLoadingError => Localization.Key("purchase.failed_internet_connection"),
        IAPStorePurchaseFailedError.PurchasingUnavailable => Localization.Key("purchase.failed_purchasing_unavailable"),
        IAPStorePurchaseFailedError.ExistingPurchasePending => Localization.Key("purchase.failed_pending_purchase"),
        IAPStorePurchaseFailedError.ProductUnavailable => Localization.Key("purchase.failed_product_unavailable"),
        IAPStorePurchaseFailedError.SignatureInvalid => Localization.Key("purchase.failed_signature_invalid"),
        IAPStorePurchaseFailedError.PaymentDeclined => Localization.Key("purchase.failed_payment_declined"),
        _ => Localization.EmptyLocalizedString
    };

    void EndPayment()
    {
        if (_paying == null) return;
        _paying = null;
        _game.CriticalProcesses.UnregisterCriticalProcess(this);
    }

    void TryConsumingPurchases()
    {
        IReadOnlyList<Purchase> purchases = _store!.UnconsumedPurchases;
        if (purchases.Count == 0) return;
        if (_game.PopupManager.IsShowingPopup) After(ConsumptionRetrytime, TryConsumingPurchases);
        else foreach (Purchase purchase in purchases) ShowSuccess(purchase);
    }

    void ShowSuccess(Purchase purchase)
    {
        AudioManager.PlayFanfare(Clip.IAPCompleted);
        QELTStoreProduct product = purchase.Product;
        switch (product.Category)
        {
            case StoreProductCategory.Chest or StoreProductCategory.ChestOTO:
                Consume(purchase);
                return;
            case StoreProductCategory.Unknown or StoreProductCategory.StarterDeal:
                Log.Error($"Missing PurchaseSuccessPopup for category '{product.Category}' of '{product.Identifier}'");
                return;
        }
        GenericPopupRequest arrival = new GenericPopupRequest("purchase_consumed", enqueue: false)
            .SetTexts(Localization.Key("build_purchase_succeeded_title"), Describe(product))
            .SetDismissable(false, () => Consume(purchase))
            .SetGreenOkButton(() => Consume(purchase));
        if (!product.Currencies.IsEmpty()) arrival.SetIcon(Pictures.Get($"currency/{product.Currencies.GetCurrency(0).ToCurrencyType()} Special"));
        _game.PopupManager.RequestPopup(arrival);
    }

    ILocalizedString Describe(QELTStoreProduct product)
    {
        if (product.Category == StoreProductCategory.Landmark) return Localization.Key("tutorial.buildingwarehouse_new_building");
        if (product.Category is not (StoreProductCategory.CraneOffer or StoreProductCategory.Cranes))
            return Localization.Format(Localization.Key("build_purchase_succeeded_message"), KVOUtilities.LocalizedString(product.Currencies));
        (int bought, int owned) = (product.CraneCount, _game.CraneManager.MaxBuildCount);
        return bought == 1
            ? Localization.Format(Localization.Key("crane_purchased"), Localization.Integer(owned))
            : Localization.Format(Localization.Key("cranes_purchased"), Localization.Integer(bought), Localization.Integer(bought + owned));
    }

    /// <summary>The goods come first, then the purchase is ticked off; the save of this frame holds both.</summary>
    void Consume(Purchase purchase)
    {
        if (!_store!.UnconsumedPurchases.Contains(purchase)) return;
        if (!ConsumerOf(purchase.Product).ConsumeProduct(purchase.Product))
        {
            Log.Error($"Failed to consume '{purchase.Product.Identifier}'");
            return;
        }
        _store.MaskPurchaseAsConsumed(purchase);
        _game.GameStats.AddNumberOfIAPsPurchased(1);
        ProductConsumedEvent?.Invoke(purchase.Product);
        StorageController.Save();
        if (purchase.Product != _awaited?.Product) return;
        Action? collected = _awaited.Collected;
        _awaited = null;
        collected?.Invoke();
    }

    IProductConsumer ConsumerOf(QELTStoreProduct product) => product.Category switch
    {
        StoreProductCategory.CraneOffer => _game.CraneOfferManager,
        StoreProductCategory.Chest or StoreProductCategory.ChestOTO => _game.TreasureChestManager,
        StoreProductCategory.Landmark => _game.BuildingWarehouseManager,
        StoreProductCategory.FlyingStartDeal => _game.FlyingStartDealManager,
        _ => _game.GameState
    };
}
