namespace Lanting;

/// <summary>One way out of being short of money: a pack to buy, or other currencies to pay with.</summary>
public sealed record BuyMoreCurrency(QELTStoreProduct? StoreProduct, Currencies Currency)
{
    /// <summary>The smallest pack that gives more of a currency than is missing. During a sale of a currency only its sale packs count.</summary>
    public static BuyMoreCurrency? FindPack(IAPStore store, SaleManager sales, string currency, decimal missing)
    {
        QELTStoreProduct? pack = store.GetProducts(product => product.Category is StoreProductCategory.Shop or StoreProductCategory.ShopSale
                && Fits(product, GameState.CashCurrency, sales.HasCashSale) && Fits(product, GameState.GoldCurrency, sales.HasGoldSale)
                && product.Currencies.GetValue(currency) > Math.Max(0, missing))
            .MinBy(product => product.Currencies.GetValue(currency));
        return pack == null ? null : new BuyMoreCurrency(pack, pack.Currencies);

        static bool Fits(QELTStoreProduct product, string currency, bool hasSale) =>
            !product.Currencies.ContainsApproximate(currency) || product.Category == StoreProductCategory.ShopSale == hasSale;
    }

    /// <summary>Missing cash may be settled in gold: gold alone, or all the cash there is and gold for the rest when that saves any.</summary>
    public static IEnumerable<BuyMoreCurrency> ExchangesForCash(Currencies balance, decimal cashPrice, int maxGoldPrice)
    {
        // Whole coins, as the counter shows them.
        decimal cash = KVOUtilities.Shown(balance.GetValue(GameState.CashCurrency)), gold = balance.GetValue(GameState.GoldCurrency);
        decimal goldForRest = GoldCostUtility.GetGoldCostForMissingCash(cash, cashPrice, maxGoldPrice);
        bool savesGold = maxGoldPrice <= 0 || goldForRest < maxGoldPrice;
        if (cash > 0 && goldForRest > 0 && goldForRest <= gold && savesGold)
            yield return new BuyMoreCurrency(null, new Currencies([Lanting.Currency.GoldCurrency(goldForRest), Lanting.Currency.CashCurrency(cash)]));
        if (maxGoldPrice > 0 && maxGoldPrice <= gold) yield return new BuyMoreCurrency(null, new Currencies([Lanting.Currency.GoldCurrency(maxGoldPrice)]));
    }
}
