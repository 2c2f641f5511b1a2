namespace Lanting;

/// <summary>How large the pictures of a currency are.</summary>
public enum CurrencySpriteSize { Smallest, Medium, Large, Special }

/// <summary>The icon of each currency, painted for its size.</summary>
public static class CurrencySpriteAssetCollection
{
    public static Sprite GetCurrencySprite(Currency currency, CurrencySpriteSize size) => GetCurrencySprite(currency.ToCurrencyType(), size);
    public static Sprite GetCurrencySprite(CurrencyType type, CurrencySpriteSize size) => Pictures.Get($"currency/{type} {size}");
}
