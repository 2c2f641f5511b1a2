using System.Globalization;

namespace Lanting;

public enum StoreProductCategory { Unknown, Shop, ShopSale, CraneOffer, Cranes, StarterDeal, Chest, ChestOTO, Landmark, FlyingStartDeal }

/// <summary>
/// Something that is paid for with money: its prices, and what it brings the player. The catalogue keeps one object for each
/// identifier and updates it in place.
/// </summary>
public sealed class QELTStoreProduct : IStorable, IComparable<QELTStoreProduct>
{
    public const string IdentifierKey = "ProductIdentifier", PriceKey = "ProductPrice", CustomPropertiesKey = "CustomProperties", UnknownIdentifier = "unknown";

    static readonly Dictionary<string, StoreProductCategory> Categories = new()
    {
        ["shop"] = StoreProductCategory.Shop, ["shopSale"] = StoreProductCategory.ShopSale, ["craneOffer"] = StoreProductCategory.CraneOffer,
        ["crane"] = StoreProductCategory.Cranes, ["starterpack"] = StoreProductCategory.StarterDeal, ["chest"] = StoreProductCategory.Chest,
        ["chestOTO"] = StoreProductCategory.ChestOTO, ["landmark"] = StoreProductCategory.Landmark, ["flyingStartDeal"] = StoreProductCategory.FlyingStartDeal
    };

    public QELTStoreProduct(StorageDictionary record) => Update(record);

    public string Identifier { get; private set; } = UnknownIdentifier;
    public string Title { get; private set; } = "";
    public string Description { get; private set; } = "";

    /// <summary>In the currency of <see cref="CurrencyCode"/>; the other two are for comparison.</summary>
    public decimal Price { get; private set; }
    public string CurrencyCode { get; private set; } = "";
    public string FormattedPrice { get; private set; } = "";
    public decimal EuroPrice { get; private set; }
    public decimal DollarPrice { get; private set; }
    public Dictionary<string, string> CustomProperties { get; private set; } = [];
    public bool Available { get; set; }

    /// <summary>Decides who hands the product over.</summary>
    public StoreProductCategory Category { get; private set; }
    public Currencies Currencies { get; private set; } = new();
    public Dictionary<string, string> Properties { get; private set; } = [];

    /// <summary>Names the chest or the deal that is sold.</summary>
    public string GameProductName => Properties.GetValueOrDefault("game_product_name", "");
    public string? LandmarkName => Properties.GetValueOrDefault("name");
    public int LevelCount => ParsingUtility.Get(Properties, "level_count", 0);
    public int CraneCount => ParsingUtility.Get(Properties, "crane_count", 0);

    /// <summary>The price as all buttons and the payment window show it.</summary>
    public MoneyPrice PriceTag => new(ThirdManager.GetGoodID(Identifier), DollarPrice);

    /// <summary>Takes over a whole record: what it lacks falls back to its default.</summary>
    public void Update(StorageDictionary record)
    {
        Identifier = record.Get(IdentifierKey, UnknownIdentifier);
        Title = record.Get("ProductTitle", "");
        Description = record.Get("ProductDescription", "");
        Price = record.Get(PriceKey, 0m);
        CurrencyCode = record.Get("ProductCurrencyCode", "");
        FormattedPrice = record.Get("ProductFormattedPrice", "");
        EuroPrice = record.Get("ProductEuroPrice", 0m);
        DollarPrice = record.Get("ProductDollarPrice", 0m);
        CustomProperties = record.Contains(CustomPropertiesKey) ? record.GetDictionary<string>(CustomPropertiesKey) : [];
        Available = record.Get("Available", false);

        Category = Categories.GetValueOrDefault(CustomProperties.GetValueOrDefault("game_category", ""));
        Currencies = new Currencies();
        Grant(GameState.GoldCurrency, "gold_value");
        Grant(GameState.CashCurrency, "cash_value");
        Properties = ParsePairs(CustomProperties.GetValueOrDefault("properties", ""));
    }

    public StorageDictionary Serialize()
    {
        StorageDictionary record = new();
        record.Set(IdentifierKey, Identifier);
        record.Set("ProductTitle", Title);
        record.Set("ProductDescription", Description);
        record.Set(PriceKey, Price);
        record.Set("ProductCurrencyCode", CurrencyCode);
        record.Set("ProductFormattedPrice", FormattedPrice);
        record.Set("ProductEuroPrice", EuroPrice);
        record.Set("ProductDollarPrice", DollarPrice);
        record.Set(CustomPropertiesKey, CustomProperties);
        record.Set("Available", Available);
        return record;
    }

    /// <summary>By price; among equals first what brings no gold, then by the amount.</summary>
    public int CompareTo(QELTStoreProduct? other)
    {
        if (other == null) return 1;
        int order = Price > 0 ? Price.CompareTo(other.Price) : EuroPrice > 0 ? EuroPrice.CompareTo(other.EuroPrice) : DollarPrice > 0 ? DollarPrice.CompareTo(other.DollarPrice) : 0;
        if (order == 0) order = Currencies.ContainsApproximate(GameState.GoldCurrency).CompareTo(other.Currencies.ContainsApproximate(GameState.GoldCurrency));
        return order == 0 ? Currencies.SumValues.CompareTo(other.Currencies.SumValues) : order;
    }

    public override string ToString() => $"[StoreProduct: {Identifier}; Available: {Available}]";

    void Grant(string currency, string key)
    {
        if (long.TryParse(CustomProperties.GetValueOrDefault(key), CultureInfo.InvariantCulture, out long amount)) Currencies.SetValue(currency, amount);
    }

    static Dictionary<string, string> ParsePairs(string text)
    {
        Dictionary<string, string> pairs = [];
        if (text == "") return pairs;
        foreach (string item in text.Split(','))
        {
            if (item.Split(':') is [var key, var value]) pairs[key] = value;
            else Log.Error($"Cannot split IAP property pair '{item}' into key/value.");
        }
        return pairs;
    }
}

/// <summary>Hands a bought product to the player, or answers false when another has to.</summary>
public interface IProductConsumer
{
    bool ConsumeProduct(QELTStoreProduct product);
}
