namespace Lanting;

/// <summary>
/// What something costs in the payment window. The savings box pays in coins, which have a picture of their own; a real store
/// writes its prices itself.
/// </summary>
public readonly record struct MoneyPrice(string GoodsId, decimal Coins)
{
    string? InStore => SDKControl.Kit.PriceOf?.Invoke(GoodsId);

    /// <summary>Stands before the amount; none where a store writes the price.</summary>
    public Sprite? Icon => InStore == null ? Pictures.Get("currency/Coins Medium") : null;

    /// <summary>The amount that stands beside its icon.</summary>
    public ILocalizedString Amount => InStore is { } price ? Localization.Literal(price) : Localization.Integer(Coins);

    /// <summary>For a sentence, which has no room for an icon.</summary>
    public ILocalizedString Words => InStore is { } price ? Localization.Literal(price) : InWords(Coins);

    public static ILocalizedString InWords(decimal coins) => Localization.Format(Localization.Key("savings.coins"), Localization.Integer(coins));
}
