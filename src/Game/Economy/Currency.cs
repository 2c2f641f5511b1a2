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
    public CurrencyType ToCurrencyType() => Name == "LevelUp" ? CurrencyType.XP : CurrencyKind.Of(Name)?.Type ?? CurrencyType.Unknown;

    /// <summary>What players call it, where the word stands by itself.</summary>
    public ILocalizedString Title => Localization.Key(CurrencyKind.Of(Name) is not { } kind ? Name : Value == 1 ? kind.NameOfOne ?? kind.NameOfMany : kind.NameOfMany);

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

/// <summary>
/// All that sets one currency apart. A new one is a member of <see cref="CurrencyType"/> and a row here, a picture in
/// <see cref="SignPictures"/>, and words for whoever asks what its icon means: "thing.…".
/// </summary>
/// <param name="NameOfMany">The key of what players call it; one alone may have a name of its own.</param>
sealed record CurrencyKind(CurrencyType Type, string NameOfMany, string? NameOfOne = null)
{
    static readonly Dictionary<string, CurrencyKind> All = new CurrencyKind[]
    {
        new(CurrencyType.Cash, "iap.tab.cash")
            { Slice = new Color(255, 214, 120), Pling = PlingType.Cash, Prize = (CurrencySpriteSize.Medium, ParticleType.TreasureChestCashFountain), PrizeWidth = 152 },
        new(CurrencyType.Gold, "gold_capital")
            { Slice = new Color(134, 208, 178), Pling = PlingType.Gold, Prize = (CurrencySpriteSize.Medium, ParticleType.TreasureChestGoldFountain), PrizeWidth = 168 },
        new(CurrencyType.XP, "info.ProfitXp") { Slice = new Color(166, 186, 240), Pling = PlingType.Xp, Prize = (CurrencySpriteSize.Medium, null) },
        new(CurrencyType.SilverKey, "silver_key$n", "silver_key$1")
            { Slice = new Color(255, 184, 118), Pling = PlingType.SilverKey, Prize = (CurrencySpriteSize.Large, ParticleType.TreasureChestSilverKeyFountain) },
        new(CurrencyType.GoldKey, "gold_keys", "gold_key")
            { Slice = new Color(240, 138, 142), Pling = PlingType.GoldKey, Prize = (CurrencySpriteSize.Large, ParticleType.TreasureChestGoldKeyFountain) },
        new(CurrencyType.Token, "token$n", "token$1")
            { Slice = new Color(222, 170, 130), Pling = PlingType.Token, Prize = (CurrencySpriteSize.Large, ParticleType.TreasureChestTokenFountain) },
        new(CurrencyType.Crane, "cranes", "crane") { Slice = new Color(206, 226, 236) },
        new(CurrencyType.FishingRod, "currency.fishingrod") { Slice = new Color(142, 202, 230) },
        new(CurrencyType.Fish, "thing.Fish.name"),
        new(CurrencyType.Building, "reward.buildings", "reward.building"),
        new(CurrencyType.LevelUp, "level_up$n", "level_up$1") { Slice = new Color(166, 186, 240) },
        new(CurrencyType.FriendPoint, "thing.FriendPoint.name"),
        new(CurrencyType.suiPian, "gift.materials", "gift.material") { Pling = PlingType.SuiPian },
        new(CurrencyType.zhuangBei, "gift.pieces", "gift.piece") { Pling = PlingType.ZhuangBei },
        new(CurrencyType.card, "reward.card")
    }.ToDictionary(kind => kind.Type.ToString());

    /// <summary>Its colour on the wheel: a look tells what is where.</summary>
    public Color? Slice { get; init; }

    /// <summary>Rises from the house that earns it. None where no house does.</summary>
    public PlingType? Pling { get; init; }

    /// <summary>How a chest and a window of rewards show it, and what bursts out with it. None where it never lies in one.</summary>
    public (CurrencySpriteSize Small, ParticleType? Fountain)? Prize { get; init; }
    public float PrizeWidth { get; init; } = RewardItemData.CurrencyMaxImageWidth;

    public static CurrencyKind? Of(string currency) => All.GetValueOrDefault(currency);
}
