namespace Lanting;

/// <summary>Where an earning came from.</summary>
public enum CurrenciesEarnedReason
{
    Unknown, CurrencyConversion, LevelUp, WalkerBalloon, BuildingConstruction, BuildingUpgrade, BuildingCollect, ExpansionChest,
    DailyReward, CheatMenu, Quest, StarterDeal, WheelOfFortune, FriendIslandVisiting, IAP, Reward, Fishing, FriendGift,
    TutorialGift, FlyingStartDeal, RandomEvents, Renwu, TouQu, Email
}

/// <summary>What was paid for.</summary>
public enum CurrenciesSpentReason
{
    Unknown, SpeedupUpgrade, SpeedupBuild, SpeedupAirship, SpeedupDemolish, GoldBuilding, GoldBuildingInstant, CashBuilding,
    CashBuildingInstant, Expansion, CashExchange, CraneHire, BuildingUpgrade, BuildingUpgradeInstant, IslandUnlock,
    CurrencyConversion, BuildingWarehouse, KeyDeals, OneTimeOffer, TreasureChest, WheelOfFortune, SpecialQuest, AirshipSend,
    CraneOffer, CheatMenu, GoldChouJiang, XiuLian, RandomEvents, Renwu, Thief, Visting, TouQu, BaoShi
}

/// <summary>
/// The player's purse. All earning and spending goes through it; each change makes a new balance, so that the old one in a
/// listener's hands stays as it was. Levels, play time and the sums of all islands are its other parts.
/// </summary>
public sealed partial class GameState : AbstractState, IProductConsumer, IKeeper
{
    public const string CashCurrency = "Cash", GoldCurrency = "Gold", XPCurrency = "XP", LevelUpCurrency = "LevelUp",
        CraneCurrency = "Crane", SilverKeyCurrency = "SilverKey", GoldKeyCurrency = "GoldKey", BuildingCurrency = "Building",
        TokenCurrency = "Token", FishCurrency = "Fish", FishingRodCurrency = "FishingRod";

    public const string EarnedBalanceKey = "EarnedBalance", CurrenciesEarnedKey = "CurrenciesEarned", CurrenciesSpentKey = "CurrenciesSpent",
        LevelUpRewardKey = "LevelUpReward", StartBalanceABGroupKey = "StartBalanceABGroup", LevelKey = "Level";

    /// <summary>What the offer to buy the rest can supply.</summary>
    public static readonly IReadOnlyList<string> MoreCashGoldPopupCurrencies = [GoldCurrency, CashCurrency];

    static readonly FlyingCurrenciesData OneIconFromNowhere = new(null, 1);

    readonly Multipliers _multipliers;
    readonly PopupManager _popupManager;
    readonly GameStateProperties _properties;
    readonly string _startBalanceABGroup;
    Currencies _earnedBalance;

    public GameState(StorageDictionary storage, Multipliers multipliers, PopupManager popupManager, RoutineRunner routineRunner, GameStateProperties properties)
        : base(storage)
    {
        (_multipliers, _popupManager, _properties) = (multipliers, popupManager, properties);
        if (storage.Contains(EarnedBalanceKey))
        {
            _startBalanceABGroup = storage.Get(StartBalanceABGroupKey, BaseProperties.UnknownString);
            _earnedBalance = new Currencies(storage.GetStorageDict(EarnedBalanceKey));
        }
        else
        {
            _startBalanceABGroup = properties.GetRandomStartBalanceABGroup();
            _earnedBalance = properties.GetStartBalance(_startBalanceABGroup);
        }
        CheckGlobalValues();
        popupManager.PopupClosedEvent += OnPopupClosed;
        routineRunner.StartRoutine(CountTimeRoutine());
    }

    /// <summary>Old balance, new balance, and how the difference flies to the display.</summary>
    public event Action<Currencies, Currencies, FlyingCurrenciesData>? BalanceChangedEvent;
    public event Action<Currencies, CurrenciesEarnedReason>? CurrenciesEarnedEvent;
    public event Action<Currencies, CurrenciesSpentReason>? CurrenciesSpentEvent;

    /// <summary>No amount is 0 or below but experience, which is always there.</summary>
    public Currencies Balance
    {
        get => _earnedBalance;
        private set
        {
            decimal experience = Math.Max(UserInfo.JingYanZhi, value.GetValue(XPCurrency));
            int level = Const.isVisting ? Level : LevelFor(experience);
            Currencies old = _earnedBalance;
            _earnedBalance = value.WithoutNegative().Filter([XPCurrency, Currency.InvalidCurrency]);
            _earnedBalance.SetValue(XPCurrency, MaxLevel > 0 && level >= MaxLevel ? GetXpForLevel(MaxLevel) : Math.Max(0, value.GetValue(XPCurrency)));
            OnValueChanged(EarnedBalanceKey, old, _earnedBalance);
            if (Const.isVisting) return;
            RiseTo(level);
            MirrorIntoProfile();
        }
    }

    /// <summary>Everything ever earned, and everything ever spent.</summary>
    public Currencies CurrenciesEarned { get => ReadBundle(CurrenciesEarnedKey); set => WriteBundle(CurrenciesEarnedKey, value); }
    public Currencies CurrenciesSpent { get => ReadBundle(CurrenciesSpentKey); set => WriteBundle(CurrenciesSpentKey, value); }

    public void EarnCurrencies(Currency currency, CurrenciesEarnedReason reason, FlyingCurrenciesData? flying) =>
        EarnCurrencies(new Currencies([currency]), reason, flying);

    /// <summary>Without flying data the display doesn't hear of it.</summary>
    public void EarnCurrencies(Currencies currencies, CurrenciesEarnedReason reason, FlyingCurrenciesData? flying)
    {
        Currencies earned = WithoutInvalid(currencies, reason);
        if (earned.IsEmpty()) return;
        Currencies old = Balance;
        Balance = old + earned;
        CurrenciesEarned += earned;
        CurrenciesEarnedEvent?.Invoke(earned, reason);
        if (flying != null) BalanceChangedEvent?.Invoke(old, Balance, flying);
    }

    /// <summary>Adds what does not count as earned in play: bought packs and rewards.</summary>
    public void GiveCurrencies(Currencies currencies, CurrenciesEarnedReason reason)
    {
        Currencies given = WithoutInvalid(currencies, reason);
        if (given.IsEmpty()) return;
        Currencies old = Balance;
        Balance = old + given;
        CurrenciesEarnedEvent?.Invoke(given, reason);
        BalanceChangedEvent?.Invoke(old, Balance, OneIconFromNowhere);
    }

    /// <summary>What was paid for has gone meanwhile: it counts as never spent.</summary>
    public void GiveBack(Currencies price)
    {
        GiveCurrencies(price, CurrenciesEarnedReason.Unknown);
        CurrenciesSpent -= price;
    }

    /// <summary>After log-in the server's numbers are the purse; whatever else was in it is gone.</summary>
    public void SetEarnCurrencies(int goldNum, long cashNum, int tokenNum, int goldKey, int silverKey, int fishingRod, int xp) => Balance = new Currencies(
    [
        new Currency(GoldCurrency, goldNum), new Currency(CashCurrency, cashNum), new Currency(TokenCurrency, tokenNum),
        new Currency(GoldKeyCurrency, goldKey), new Currency(SilverKeyCurrency, silverKey), new Currency(FishingRodCurrency, fishingRod),
        new Currency(XPCurrency, Math.Max(xp, GetXpForLevel(Level)))
    ]);

    /// <summary>The server hears what it missed. What the levels are worth is settled when the town opens.</summary>
    public void ReportBalance()
    {
        NoteSeenLevels();
        Level = Math.Max(LevelFor(Balance.GetValue(XPCurrency)), _storage.Get(CelebratedLevelKey, 0));
        decimal missing = LeastExperience() - Balance.GetValue(XPCurrency);
        if (missing > 0) Balance += new Currencies([new Currency(XPCurrency, missing)]);
        MirrorIntoProfile();
    }

    public bool CanAfford(Currency price) => !Balance.MissingCurrency(price);
    public bool CanAfford(Currencies price) => Balance.MissingCurrencies(price).IsEmpty();

    public static bool CanShowMoreCashGold(Currency currency) => MoreCashGoldPopupCurrencies.Contains(currency.Name);
    public static bool CanShowMoreCashGold(Currencies currencies) => currencies.All(CanShowMoreCashGold);

    public bool SpendCurrencies(Currency price, CurrenciesSpentReason reason, Action<bool, Currencies>? purchaseCallback = null) =>
        SpendCurrencies(price, 0, true, reason, purchaseCallback);

    public bool SpendCurrencies(Currency price, int maxGoldPrice, bool allowShopPopup, CurrenciesSpentReason reason, Action<bool, Currencies>? purchaseCallback = null) =>
        SpendCurrencies(new Currencies([price]), maxGoldPrice, allowShopPopup, reason, purchaseCallback);

    public bool SpendCurrencies(Currencies price, CurrenciesSpentReason reason, Action<bool, Currencies>? purchaseCallback = null) =>
        SpendCurrencies(price, 0, true, reason, purchaseCallback);

    /// <summary>
    /// Takes the price, or nothing at all. When only gold and cash are short, or gold may stand in for the rest, a popup offers
    /// to buy what is missing; it pays and calls back itself.
    /// </summary>
    public bool SpendCurrencies(Currencies price, int maxGoldPrice, bool allowShopPopup, CurrenciesSpentReason reason, Action<bool, Currencies>? purchaseCallback = null)
    {
        Currencies missing = Balance.MissingCurrencies(price);
        if (!missing.IsEmpty())
        {
            if (maxGoldPrice > 0 || CanShowMoreCashGold(missing))
                _popupManager.RequestPopup(new MoreCashGoldPopupRequest(price, maxGoldPrice, allowShopPopup, purchaseCallback));
            else
                Log.Error($"Missing currencies is not supported for currency '{missing}'.");
            return false;
        }
        (Currencies old, Currencies total) = (Balance, CurrenciesSpent + price); // nothing is taken before it can be counted
        Balance = old - price;
        CurrenciesSpent = total;
        CurrenciesSpentEvent?.Invoke(price, reason);
        BalanceChangedEvent?.Invoke(old, Balance, OneIconFromNowhere);
        purchaseCallback?.Invoke(true, price);
        AudioManager.Play(Clip.CoinsCashSpent);
        return true;
    }

    public bool ConsumeProduct(QELTStoreProduct product)
    {
        if (product.Category is StoreProductCategory.Shop or StoreProductCategory.ShopSale)
        {
            GiveCurrencies(product.Currencies, CurrenciesEarnedReason.IAP);
            return true;
        }
        Log.Error($"Missing product consumer for product category '{product.Category}'");
        return false;
    }

    public void Serialize()
    {
        _storage.Set(EarnedBalanceKey, _earnedBalance);
        if (Const.isEnterGame) _storage.Set(LevelSpanKey, LevelSpan);
        _storage.Set(StartBalanceABGroupKey, _startBalanceABGroup);
    }

    /// <summary>
    /// Absent amounts count: what was spent to the last coin is 0 on the server too. Experience never goes down there.
    /// </summary>
    void MirrorIntoProfile()
    {
        UserInfo.yuanBaoCount = (long)Whole(CashCurrency, long.MaxValue);
        UserInfo.moYuCount = WholeInt(GoldCurrency);
        UserInfo.JingYanZhi = Math.Max(UserInfo.JingYanZhi, WholeInt(XPCurrency));
        GameInfo.GoldKeyNum = WholeInt(GoldKeyCurrency);
        GameInfo.SilverKeyNum = WholeInt(SilverKeyCurrency);
        GameInfo.FishRodNum = WholeInt(FishingRodCurrency);
        GameInfo.ZhuanPanBiNum = WholeInt(TokenCurrency);

        int WholeInt(string currency) => (int)Whole(currency, int.MaxValue);
        decimal Whole(string currency, decimal most) => Math.Min(most, KVOUtilities.Shown(Balance.GetValue(currency)));
    }

    static Currencies WithoutInvalid(Currencies currencies, CurrenciesEarnedReason reason)
    {
        if (!currencies.Contains(Currency.InvalidCurrency)) return currencies;
        Log.Error($"Earned an invalid currency ({currencies}) from {reason}. '{Currency.InvalidCurrency}' will be removed.");
        return currencies.Filter([Currency.InvalidCurrency]);
    }

    /// <summary>An amount that nobody can read counts as none.</summary>
    Currencies ReadBundle(string key) =>
        new(from amount in _storage.GetOrNew<Dictionary<string, object?>>(key, []) where amount.Value is decimal select new Currency(amount.Key, (decimal)amount.Value));

    void WriteBundle(string key, Currencies value)
    {
        Currencies old = ReadBundle(key);
        value = value.Filter([Currency.InvalidCurrency]);
        _storage.Set(key, value);
        OnValueChanged(key, old, value);
    }
}
