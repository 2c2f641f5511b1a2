using System.Globalization;

namespace Lanting;

/// <summary>The kind of a currency, for pictures and particles.</summary>
public enum CurrencyType
{
    Unknown = -1,
    Cash, Gold, XP, SilverKey, GoldKey, Token, Crane, FishingRod, Fish, Building, LevelUp, FriendPoint, suiPian, zhuangBei, card
}

/// <summary>One amount under one name.</summary>
public readonly record struct Currency(string Name, decimal Value) : IStorable
{
    public const string InvalidCurrency = "Invalid", NameKey = "Name", ValueKey = "Value";

    /// <summary>The answer of lookups that find nothing.</summary>
    public static readonly Currency Invalid = new(InvalidCurrency, 0);

    public Currency(StorageDictionary storage) : this(storage.Get(NameKey, "unknown"), storage.Get(ValueKey, 0m)) { }

    public bool IsValid => Name != InvalidCurrency;
    public bool IsMatchingName(string name) => Name == name;

    public Currency Multiply(decimal scalar, RoundingMethod? roundingMethod = null, int precision = 0)
    {
        decimal product = Value * scalar;
        return new Currency(Name, roundingMethod is { } method ? KVOUtilities.Round(product, method, precision) : product);
    }

    public static Currency operator +(Currency currency, decimal amount) => currency with { Value = currency.Value + amount };

    public static Currency CashCurrency(decimal amount) => new("Cash", amount);
    public static Currency GoldCurrency(decimal amount) => new("Gold", amount);
    public static Currency XPCurrency(decimal amount) => new("XP", amount);
    public static Currency SilverKeyCurrency(decimal amount) => new("SilverKey", amount);
    public static Currency GoldKeyCurrency(decimal amount) => new("GoldKey", amount);
    public static Currency TokenCurrency(decimal amount) => new("Token", amount);
    public static Currency CraneCurrency(decimal amount) => new("Crane", amount);
    public static Currency LevelUpCurrency(decimal amount) => new("LevelUp", amount);

    /// <summary>Levels show the picture of experience.</summary>
    public CurrencyType ToCurrencyType() => Name switch
    {
        "Cash" => CurrencyType.Cash,
        "Gold" => CurrencyType.Gold,
        "XP" or "LevelUp" => CurrencyType.XP,
        "SilverKey" => CurrencyType.SilverKey,
        "GoldKey" => CurrencyType.GoldKey,
        "Token" => CurrencyType.Token,
        "Crane" => CurrencyType.Crane,
        "FishingRod" => CurrencyType.FishingRod,
        "Fish" => CurrencyType.Fish,
        "Building" => CurrencyType.Building,
        "FriendPoint" => CurrencyType.FriendPoint,
        "suiPian" => CurrencyType.suiPian,
        "zhuangBei" => CurrencyType.zhuangBei,
        "card" => CurrencyType.card,
        _ => CurrencyType.Unknown
    };

    /// <summary>What players call it, where the word stands by itself.</summary>
    public ILocalizedString Title => Localization.Key(Name switch
    {
        "Cash" => "iap.tab.cash",
        "Gold" => "gold_capital",
        "XP" => "info.ProfitXp",
        "SilverKey" => Value == 1 ? "silver_key$1" : "silver_key$n",
        "GoldKey" => Value == 1 ? "gold_key" : "gold_keys",
        "Token" => Value == 1 ? "token$1" : "token$n",
        "Crane" => "crane",
        "LevelUp" => Value == 1 ? "level_up$1" : "level_up$n",
        "FishingRod" => "currency.fishingrod",
        _ => Name
    });

    /// <summary>Reads "Cash,100".</summary>
    public static Currency Parse(string? text)
    {
        if (text is null or "" or "empty") return Invalid;
        string[] pieces = text.Split(',');
        if (pieces.Length != 2) throw new FormatException("currencyString does not contain two entries.");
        return new Currency(pieces[0], ParseAmount(pieces[1]) ?? throw new FormatException($"{pieces[1]} could not be parsed to decimal."));
    }

    internal static decimal? ParseAmount(string text) =>
        decimal.TryParse(text, NumberStyles.Number, CultureInfo.InvariantCulture, out decimal amount) ? amount : null;

    public StorageDictionary Serialize()
    {
        StorageDictionary node = new();
        node.Set(NameKey, Name);
        node.Set(ValueKey, Value);
        return node;
    }

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{Name}:{Value}");
}
