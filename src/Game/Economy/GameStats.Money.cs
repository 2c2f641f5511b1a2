/*
 * Books currency movements into saved counters. GameState's earned and spent events reach
 * OnCurrenciesEarned and OnCurrenciesSpent, which hand each currency to Count; Count walks the
 * Earned or Spent table and has Add raise the rows whose currency and reason fit. Conversions come
 * in through AddCurrencyConversion instead and leave the totals alone. Rows and properties meet
 * only in the storage key, so a key that both use must have the same number type in both.
 */
using static Lanting.CurrenciesEarnedReason;
using static Lanting.CurrenciesSpentReason;

namespace Lanting;

/// <summary>What was earned and spent, in all and for each purpose.</summary>
public sealed partial class GameStats
{
    /// <summary>
    /// Adds one currency up under a storage key, for some reasons or, without any, for all. The kind of its zero is the kind
    /// that is stored: whole numbers drop fractions and end at their largest value.
    /// </summary>
    sealed record Counter<TReason>(string Currency, string Key, object Zero, params TReason[] Reasons);

    /// <summary>
    /// One event may raise several rows, each by the amount and not by one: 5 gold keys from an
    /// ExpansionChest add 5 to NumberOfGoldKeysReceived and 5 to GoldKeysEarnedFromExpansionChest.
    /// WheelOfFortune and CurrencyConversion exist in both enums, so they need the enum's name in
    /// front to compile.
    /// </summary>
    static readonly Counter<CurrenciesEarnedReason>[] Earned =
    [
        new("SilverKey", "NumberOfSilverKeysReceived", 0),
        new("GoldKey", "NumberOfGoldKeysReceived", 0),
        new("Cash", "CashCollected", 0m, BuildingCollect),
        new("SilverKey", "NumberOfSilverKeysReceivedFromUpgrades", 0, CurrenciesEarnedReason.BuildingUpgrade),
        new("GoldKey", "NumberOfGoldKeysReceivedFromUpgrades", 0, CurrenciesEarnedReason.BuildingUpgrade),
        new("SilverKey", "SilverKeysEarnedFromExpansionChest", 0, CurrenciesEarnedReason.ExpansionChest),
        new("GoldKey", "GoldKeysEarnedFromExpansionChest", 0, CurrenciesEarnedReason.ExpansionChest),
        new("Token", "TokensEarnedFromExpansionChest", 0m, CurrenciesEarnedReason.ExpansionChest),
        new("SilverKey", "SilverKeysEarnedFromWalkerBalloon", 0, CurrenciesEarnedReason.WalkerBalloon),
        new("Gold", "GoldEarned_WheelOfFortune", 0m, CurrenciesEarnedReason.WheelOfFortune),
        new("GoldKey", "GoldKeysEarned_WheelOfFortune", 0m, CurrenciesEarnedReason.WheelOfFortune),
        new("SilverKey", "SilverKeysEarnedFromCurrencyConversion", 0m, CurrenciesEarnedReason.CurrencyConversion),
        new("GoldKey", "GoldKeysEarnedFromCurrencyConversion", 0m, CurrenciesEarnedReason.CurrencyConversion),
        new("Gold", "GoldEarnedFromCurrencyConversion", 0m, CurrenciesEarnedReason.CurrencyConversion)
    ];

    /// <summary>
    /// The groups overlap: 20 gold for GoldBuildingInstant raise GoldSpent, GoldSpent_GoldBuildings
    /// and GoldSpent_ImmediateBuild by 20 each, so summing rows would count the same gold more than
    /// once.
    /// </summary>
    static readonly Counter<CurrenciesSpentReason>[] Spent =
    [
        new("Cash", "CashSpent", 0m),
        new("Gold", "GoldSpent", 0L),
        new("SilverKey", "NumberOfSilverKeysSpent", 0),
        new("GoldKey", "NumberOfGoldKeysSpent", 0),
        new("Token", "TokensSpent", 0m),
        new("Gold", "GoldSpent_UpgradeSpeedups", 0, SpeedupUpgrade),
        new("Gold", "GoldSpent_BuildSpeedups", 0, SpeedupBuild),
        new("Gold", "GoldSpent_AirshipSpeedups", 0, SpeedupAirship),
        new("Gold", "GoldSpent_DemolishSpeedups", 0, SpeedupDemolish),
        new("Gold", "GoldSpent_Speedups", 0, SpeedupUpgrade, SpeedupBuild, SpeedupAirship, SpeedupDemolish),
        new("Gold", "GoldSpent_GoldBuildings", 0, GoldBuilding, GoldBuildingInstant),
        new("Gold", "GoldSpent_CashBuildings2", 0, CashBuilding, CashBuildingInstant),
        new("Gold", "GoldSpent_ImmediateBuild", 0, GoldBuildingInstant, CashBuildingInstant),
        new("Gold", "NumberIFSpedUpUpgrades", 0, BuildingUpgradeInstant),
        new("Gold", "GoldSpent_Expansions", 0, Expansion),
        new("Gold", "GoldSpent_CashExchange", 0, CashExchange),
        new("Gold", "GoldSpent_CraneHire", 0, CraneHire),
        new("Gold", "GoldSpent_WheelOfFortune", 0m, CurrenciesSpentReason.WheelOfFortune),
        new("Token", "TokensSpent_WheelOfFortune", 0m, CurrenciesSpentReason.WheelOfFortune),
        new("Cash", "CashSpentOnCurrencyConversion", 0m, CurrenciesSpentReason.CurrencyConversion),
        new("SilverKey", "SilverKeysSpentOnCurrencyConversion", 0m, CurrenciesSpentReason.CurrencyConversion),
        new("GoldKey", "GoldKeysSpentOnCurrencyConversion", 0m, CurrenciesSpentReason.CurrencyConversion)
    ];

    public decimal CashCollected { get => Read<decimal>("CashCollected"); set => Write(value, "CashCollected"); }
    /// <summary>
    /// Read as long because its row in Spent starts from 0L; change both together.
    /// </summary>
    public long GoldSpent { get => Read<long>("GoldSpent"); set => Write(value, "GoldSpent"); }
    public int SpeedupsExecuted { get => Read<int>("SpeedupsExecuted"); set => Write(value, "SpeedupsExecuted"); }
    public int NumberOfGoldPackagesBought { get => Read<int>("NumberOfGoldPackagesBought"); set => Write(value, "NumberOfGoldPackagesBought"); }
    public decimal CurrenciesEarnedFriendIslandVisiting { get => Read<decimal>("CurrenciesEarnedFriendIslandVisiting"); set => Write(value, "CurrenciesEarnedFriendIslandVisiting"); }

    /// <summary>
    /// Takes only the cash out of the delta. A negative amount counts as 0, so the counter can't
    /// fall here.
    /// </summary>
    public void AddProfitCollected(Currencies delta) => CashCollected += Math.Max(0, delta.GetValue(GameState.CashCurrency));

    /// <summary>A conversion was paid for and will give so much. Both have one currency.</summary>
    public void AddCurrencyConversion(Currencies fromCurrencies, Currencies toCurrencies)
    {
        // Only the first currency of each side is booked. If 10 silver keys are paid,
        // SilverKeysSpentOnCurrencyConversion grows by 10 and NumberOfSilverKeysSpent stays as it
        // was.
        Count(Spent, fromCurrencies.GetCurrency(0), CurrenciesSpentReason.CurrencyConversion, alsoTotals: false);
        Count(Earned, toCurrencies.GetCurrency(0), CurrenciesEarnedReason.CurrencyConversion, alsoTotals: false);
    }

    void OnCurrenciesEarned(Currencies earned, CurrenciesEarnedReason reason)
    {
        foreach (Currency currency in earned) Count(Earned, currency, reason);
        // One number for all currencies together; it can't be split by currency afterwards.
        if (reason == FriendIslandVisiting) CurrenciesEarnedFriendIslandVisiting += earned.SumValues;
        // Counts one package for each event with gold in it, however much gold that is.
        if (reason == IAP && earned.Contains(GameState.GoldCurrency)) NumberOfGoldPackagesBought++;
        // Compares by enum order, so a reason declared after FlyingStartDeal warns until this
        // bound is moved. The amounts are booked by then; this only logs.
        if (reason is CurrenciesEarnedReason.Unknown or > CurrenciesEarnedReason.FlyingStartDeal) Log.Warn($"CurrenciesEarnedReason '{reason}' is not being tracked");
    }

    void OnCurrenciesSpent(Currencies spent, CurrenciesSpentReason reason)
    {
        foreach (Currency currency in spent) Count(Spent, currency, reason);
        // A range in enum order: any reason declared between these two counts as a speedup. The
        // GoldSpent_Speedups row names its four reasons instead, so a new speedup must be added
        // there as well.
        if (reason is >= SpeedupUpgrade and <= SpeedupDemolish)
        {
            // Goes up by one per spending, whatever the price, and before the event is raised, so
            // listeners already find the new count and the new gold sums.
            SpeedupsExecuted++;
            SpeedupExecutedEvent?.Invoke();
        }
        if (reason is CurrenciesSpentReason.Unknown or > Thief) Log.Error($"CurrenciesSpentReason '{reason}' is not being tracked");
    }

    void Count<TReason>(Counter<TReason>[] counters, Currency currency, TReason reason, bool alsoTotals = true)
    {
        // A row without reasons fits every reason, but only while alsoTotals is set; a row with
        // reasons ignores that flag.
        foreach (Counter<TReason> counter in counters)
            if (counter.Currency == currency.Name && (counter.Reasons.Length == 0 ? alsoTotals : counter.Reasons.Contains(reason))) Add(counter.Key, counter.Zero, currency.Value);
    }

    void Add(string key, object zero, decimal amount)
    {
        // The sum is made in decimal and clamped before the cast, which would otherwise throw when
        // out of range: 2147483600 plus 100.9 adds 100 and ends at 2147483647. Fractions are cut
        // off per call, so 0.6 added twice to an int counter leaves it unchanged.
        switch (zero)
        {
            case int: Write((int)Math.Clamp(Read<int>(key) + decimal.Truncate(amount), int.MinValue, int.MaxValue), key); break;
            case long: Write((long)Math.Clamp(Read<long>(key) + decimal.Truncate(amount), long.MinValue, long.MaxValue), key); break;
            default: Write(Read<decimal>(key) + amount, key); break;
        }
    }
}
