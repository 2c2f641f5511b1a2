using System.Globalization;

namespace Lanting;

/// <summary>
/// The shipped list of products: lines of "group.field = value", where neighbouring lines of a group make one product. Fields
/// without a meaning of their own are the game's data about the product.
/// </summary>
public static class PricePoints
{
    /// <summary>The version is −1 when the text has none.</summary>
    public static (int Version, List<StorageDictionary> Products) Parse(string text)
    {
        int version = -1;
        string? lastGroup = null;
        List<StorageDictionary> products = [];
        foreach ((string key, string value) in Parser.ParsePropertyFileFormat(text))
        {
            int point = key.LastIndexOf('.');
            if (key == "version") version = ParseVersion(value);
            if (point < 0) continue;
            if (key[..point] != lastGroup) products.Add(new StorageDictionary());
            lastGroup = key[..point];
            Take(products[^1], key[(point + 1)..], value);
        }
        return (version, products);
    }

    static void Take(StorageDictionary product, string field, string value)
    {
        switch (field)
        {
            case "name": product.Set(QELTStoreProduct.IdentifierKey, value); break;
            case "description": product.Set("ProductDescription", value); break;
            case "dollar": SetPrice(product, value, "ProductDollarPrice", "$ ", "USD"); break;
            case "euro": SetPrice(product, value, "ProductEuroPrice", "€ ", "EUR"); break;
            case "available":
                if (bool.TryParse(value, out bool available)) product.Set("Available", available);
                break;
            default: product.GetStorageDict(QELTStoreProduct.CustomPropertiesKey).Set(field, value); break;
        }
    }

    static void SetPrice(StorageDictionary product, string value, string key, string sign, string currency)
    {
        if (!decimal.TryParse(value, NumberStyles.Number, CultureInfo.InvariantCulture, out decimal price)) return;
        product.Set(QELTStoreProduct.PriceKey, price);
        product.Set(key, price);
        product.Set("ProductFormattedPrice", sign + price.ToString("0.00", CultureInfo.InvariantCulture));
        product.Set("ProductCurrencyCode", currency);
    }

    static int ParseVersion(string value)
    {
        if (int.TryParse(value, CultureInfo.InvariantCulture, out int version)) return version;
        Log.Warn($"Failed to parse pricepoints version '{value}' to int.");
        return 0;
    }
}
