/*
 * Holds the player's counters as properties that read and write the storage directly, so a change
 * needs no separate saving step here. Creating the object already counts a start and, if the date
 * has moved on, a day; then it listens to GameState for currencies and for the passing of play
 * time. Other code raises the remaining counters through the Add methods or the setters. Because
 * the constructor counts, a second instance on the same storage would count the start again.
 */
namespace Lanting;

/// <summary>
/// Counts what the player has done, for quests, prices and advice. Everything lies in the save at once; quests follow the
/// counters by their storage keys.
/// </summary>
public sealed partial class GameStats : AbstractState
{
    /// <summary>
    /// Both names are keys in saves; with another name the stored dates would no longer be found.
    /// </summary>
    const string FirstDateTimePlayedKey = "FirstDateTimePlayed", LastDatePlayedKey = "LastDatePlayed";

    public GameStats(StorageDictionary storage, GameState gameState) : base(storage)
    {
        // Runs before the subscriptions, so the first date is in the storage before a tick can
        // call CountDay.
        CountThisStart();
        gameState.CurrenciesEarnedEvent += OnCurrenciesEarned;
        gameState.CurrenciesSpentEvent += OnCurrenciesSpent;
        gameState.SecondsPlayedChangedEvent += CountDay;
    }

    /// <summary>
    /// Raised by OnCurrenciesSpent after the counters of that spending are written.
    /// </summary>
    public event Action? SpeedupExecutedEvent;

    /// <summary>
    /// The fallback is the present moment and is not stored by reading it; CountThisStart stores
    /// the real value.
    /// </summary>
    public DateTime FirstDateTimePlayed => _storage.GetDateTime(FirstDateTimePlayedKey, AntiCheatDateTime.UtcNow);
    /// <summary>
    /// Until a second day is counted nothing is stored here, and the day of the first start stands
    /// in. Both sources are dates without a time, which lets CountDay compare whole days.
    /// </summary>
    public DateTime LastDatePlayed => _storage.GetDateTime(LastDatePlayedKey, FirstDateTimePlayed.Date);

    public int NumberOfTimesPlayed { get => Read<int>("NumberOfTimesPlayed"); set => Write(value, "NumberOfTimesPlayed"); }
    public int NumberOfDaysPlayed { get => Read<int>("NumberOfDaysPlayed"); set => Write(value, "NumberOfDaysPlayed"); }
    public int DaysPlayedStreak { get => Read<int>("DaysPlayedStreak"); set => Write(value, "DaysPlayedStreak"); }

    public int NumberOfExpansionsPurchased { get => Read<int>("NumberOfExpansionsPurchased"); set => Write(value, "NumberOfExpansionsPurchased"); }
    /// <summary>
    /// The key ends in a small "gold", unlike the property. Saves hold it that way, so correcting
    /// the spelling would start the count from 0.
    /// </summary>
    public int NumberOfExpansionsPurchasedWithGold { get => Read<int>("NumberOfExpansionsPurchasedWithgold"); set => Write(value, "NumberOfExpansionsPurchasedWithgold"); }
    public int NumberOfExpansionsPurchasedWithCash { get => Read<int>("NumberOfExpansionsPurchasedWithCash"); set => Write(value, "NumberOfExpansionsPurchasedWithCash"); }
    public int NumberOfIslandsUnlocked { get => Read<int>("NumberOfIslandsUnlocked"); set => Write(value, "NumberOfIslandsUnlocked"); }

    public int GlobalBuildingsBuilt { get => Read<int>("GlobalBuildingsBuilt"); set => Write(value, "GlobalBuildingsBuilt"); }
    public int GlobalBuildingsBuiltWithGold { get => Read<int>("GlobalBuildingsBuiltWithGold"); set => Write(value, "GlobalBuildingsBuiltWithGold"); }
    public int NumberOfUpgrades { get => Read<int>("NumberOfUpgrades"); set => Write(value, "NumberOfUpgrades"); }
    public int NumberOfLevel10Upgrades { get => Read<int>("NumberOfLevel10Upgrades"); set => Write(value, "NumberOfLevel10Upgrades"); }
    public int TimesCollected { get => Read<int>("TimesCollected"); set => Write(value, "TimesCollected"); }

    public int NumberOfIAPsPurchased { get => Read<int>("NumberOfIAPsPurchased"); set => Write(value, "NumberOfIAPsPurchased"); }
    public int NumberOfCurrencyMenuWatched { get => Read<int>("NumberOfCurrencyMenuWatched"); set => Write(value, "NumberOfCurrencyMenuWatched"); }
    public int NumberOfDailyBonusStreaksCompleted { get => Read<int>("NumberOfDailyBonusStreaksCompleted"); set => Write(value, "NumberOfDailyBonusStreaksCompleted"); }
    public int NumberOfKeyDealsWithoutLandmarksPurchased { get => Read<int>("NumberOfKeyDealsWithoutLandmarksPurchased"); set => Write(value, "NumberOfKeyDealsWithoutLandmarksPurchased"); }
    public int NumberOfWoodenChestsOpened { get => Read<int>("NumberOfWoodenChestsOpened"); set => Write(value, "NumberOfWoodenChestsOpened"); }
    public int NumberOfSilverChestsOpened { get => Read<int>("NumberOfSilverChestsOpened"); set => Write(value, "NumberOfSilverChestsOpened"); }
    public int NumberOfGoldChestsOpened { get => Read<int>("NumberOfGoldChestsOpened"); set => Write(value, "NumberOfGoldChestsOpened"); }
    public int NumberOfPlatinumChestsOpened { get => Read<int>("NumberOfPlatinumChestsOpened"); set => Write(value, "NumberOfPlatinumChestsOpened"); }
    /// <summary>
    /// Decimal, because AddTreasureChestPurchased adds currency amounts without rounding them.
    /// </summary>
    public decimal NumberOfSilverKeysSpentOnSilverChests { get => Read<decimal>("NumberOfSilverKeysSpentOnSilverChests"); set => Write(value, "NumberOfSilverKeysSpentOnSilverChests"); }
    public decimal NumberOfGoldKeysSpentOnGoldChests { get => Read<decimal>("NumberOfGoldKeysSpentOnGoldChests"); set => Write(value, "NumberOfGoldKeysSpentOnGoldChests"); }
    public decimal NumberOfGoldKeysSpentOnPlatinumChests { get => Read<decimal>("NumberOfGoldKeysSpentOnPlatinumChests"); set => Write(value, "NumberOfGoldKeysSpentOnPlatinumChests"); }

    /// <summary>Tasks done today; tomorrow counts anew.</summary>
    public int DailyQuestsCompleted { get => Read<int>("DailyQuestsCompletedToday"); set => Write(value, "DailyQuestsCompletedToday"); }

    /// <summary>
    /// Like the other methods with a delta, it adds the number unchecked: 0 changes nothing and a
    /// negative one lowers the counter.
    /// </summary>
    public void AddNumberOfExpansionsPurchased(int delta) => NumberOfExpansionsPurchased += delta;
    public void AddNumberOfExpansionsPurchasedWithGold(int delta) => NumberOfExpansionsPurchasedWithGold += delta;
    public void AddNumberOfExpansionsPurchasedWithCash(int delta) => NumberOfExpansionsPurchasedWithCash += delta;
    public void AddNumberOfUpgrades(int delta) => NumberOfUpgrades += delta;
    public void AddNumberOfLevel10Upgrades(int delta) => NumberOfLevel10Upgrades += delta;
    public void AddGlobalBuildingsBuilt(int delta) => GlobalBuildingsBuilt += delta;
    public void AddTimesCollected() => TimesCollected++;
    public void AddNumberOfIAPsPurchased(int delta) => NumberOfIAPsPurchased += delta;
    public void CurrencyMenuWatched(int delta) => NumberOfCurrencyMenuWatched += delta;
    public void AddNumberOfDailyBonusStreaksCompleted(int delta) => NumberOfDailyBonusStreaksCompleted += delta;
    public void AddKeyDealWithoutLandmarkPurchased() => NumberOfKeyDealsWithoutLandmarksPurchased++;
    public void AddWoodenTreasureChestOpened() => NumberOfWoodenChestsOpened++;

    /// <summary>A chest bought with money has an empty cost.</summary>
    public void AddTreasureChestPurchased(TreasureChestType type, Currencies cost)
    {
        decimal goldKeys = cost.GetValue(GameState.GoldKeyCurrency);
        // Gold keys go first: a cost of 3 gold and 5 silver keys gives 3. Silver counts only when
        // there is no gold, and never below 0, so for an empty cost the chest is counted and the
        // key sum stays.
        decimal keys = goldKeys > 0 ? goldKeys : Math.Max(0, cost.GetValue(GameState.SilverKeyCurrency));
        // The type of the chest picks both counters, not the kind of key that paid. Types without
        // a case change nothing; wooden chests are counted by AddWoodenTreasureChestOpened.
        switch (type)
        {
            case TreasureChestType.Silver:
                NumberOfSilverChestsOpened++;
                NumberOfSilverKeysSpentOnSilverChests += keys;
                break;
            case TreasureChestType.Gold:
                NumberOfGoldChestsOpened++;
                NumberOfGoldKeysSpentOnGoldChests += keys;
                break;
            case TreasureChestType.Platinum:
                NumberOfPlatinumChestsOpened++;
                NumberOfGoldKeysSpentOnPlatinumChests += keys;
                break;
        }
    }

    void CountThisStart()
    {
        NumberOfTimesPlayed++;
        // Must come before CountDay and happen only once per save. Without a stored first date,
        // LastDatePlayed would fall back to today at every call, and no day would ever be counted.
        if (!_storage.Contains(FirstDateTimePlayedKey)) _storage.Set(FirstDateTimePlayedKey, AntiCheatDateTime.UtcNow);
        CountDay();
    }

    /// <summary>The first day of a save isn't counted; a gap, or a clock set back, ends the streak. A game may run over midnight.</summary>
    void CountDay()
    {
        DateTime today = AntiCheatDateTime.UtcNow.Date;
        int days = (today - LastDatePlayed).Days;
        // Most ticks end here. Going on would set the streak to 0, since only a difference of
        // exactly 1 continues it.
        if (days == 0) return;
        // Stored for a clock set back too, so the following days are measured from the new date.
        _storage.Set(LastDatePlayedKey, today);
        if (days > 0) NumberOfDaysPlayed++;
        // Starting on the 1st and playing on the 2nd and 3rd gives a streak of 2 and 2 days
        // played. Coming back on the 6th makes that 0 and 3, as a gap adds one day however long it
        // was; the 7th gives 1 and 4.
        DaysPlayedStreak = days == 1 ? DaysPlayedStreak + 1 : 0;
    }
}
