namespace Lanting;

/// <summary>Balance numbers of one building kind, and the prices that follow from them and from what the player owns.</summary>
public abstract class BuildingProperties : GridTileProperties
{
    /// <summary>Cash copies beyond the unlocked ones cost gold, and each gold copy this much more.</summary>
    const int GoldPerGoldCopy = 2;

    const int GeneralTeller = 9;

    readonly decimal _constructionInstantGoldCost;

    protected BuildingProperties(PropertiesDictionary propsDict, string baseKey) : base(propsDict, baseKey)
    {
        ConstructionReward = Currency.XPCurrency(GetProperty("constructionXP", 0m));
        BaseConstructionCost = GetProperty("constructionCost", Currency.Invalid);
        _constructionInstantGoldCost = GetProperty("constructionInstantGold", 0m);
        ConstructionDurationSeconds = GetProperty("constructionDurationSeconds", 0);
        DemolishDurationSeconds = GetProperty("demolishDurationSeconds", 0);
        ConstructionCranes = GetProperty("constructionCranes", 1);
        GoldCostAtMax = GetProperty("goldCostAtMax", 0);
        CheckForRoad = GetProperty("checkForRoad", true) && SurfaceType.IsLand();
        Movable = GetProperty("movable", true);
        Destructible = GetProperty("destructible", true);
        StringReference = GetProperty("stringReference", UnknownString);
        UpgradeCashCosts = Amounts("upgradeCash", Currency.CashCurrency);
        UpgradeGoldCosts = Amounts("upgradeInstantGold", Currency.GoldCurrency);
        UpgradeCashRewards = Amounts("rewardSilverKeys", Currency.SilverKeyCurrency);
        UpgradeGoldRewards = Amounts("rewardGoldKeys", Currency.GoldKeyCurrency);
        UpgradeDurationsSeconds = GetProperty("upgradeDurationSeconds", new List<int>());
        UpgradeCranes = GetProperty("upgradeCranes", 1);
        GridPosition = new GridIndex(GetProperty("gridPositionX", -1), GetProperty("gridPositionY", -1));
        Activatable = HasProperty("gridPositionX") && HasProperty("gridPositionY");
        HappinessPerLevel = GetProperty("happiness", new List<int>());
        UnlockLevels = GetProperty("unlocks", new List<int>());
        BuildingType = GetProperty("buildType", "none");
        BuildPoolType = GetProperty("buildPoolType", new List<string>());
        BuildXuLie = GetProperty("buildXuLie", 999);
        CardSuiPian = GetProperty("cardnum", -1);
        SuiPianBuilding = GetProperty("suiPian", -1);
        ZhuangBeiBuilding = GetProperty("zhuangBei", -1);
        JiBan = GetProperty("jiban", new List<string>());
        Voice = Enum.TryParse(GetProperty("voice", ""), out Clip voice) ? voice : null;
        Teller = GetProperty("teller", GeneralTeller);
        SilverKeysConstructionCost = GetProperty("constructionCostKeysSilver", 0m);
        GoldKeysConstructionCost = GetProperty("constructionCostKeysGold", 0m);
    }

    public Currency ConstructionReward { get; }
    public Currency BaseConstructionCost { get; }
    public int ConstructionDurationSeconds { get; }
    public int DemolishDurationSeconds { get; }
    public int ConstructionCranes { get; }

    /// <summary>The gold price once all cash copies are built, and the most that gold may stand in for missing cash.</summary>
    public int GoldCostAtMax { get; }
    public bool CheckForRoad { get; }
    public bool Movable { get; }
    public bool Destructible { get; }
    public string StringReference { get; }

    /// <summary>Entry i belongs to the upgrade from level i; so do the lists below.</summary>
    public IReadOnlyList<Currency> UpgradeCashCosts { get; }
    public IReadOnlyList<Currency> UpgradeGoldCosts { get; }
    public IReadOnlyList<Currency> UpgradeCashRewards { get; }
    public IReadOnlyList<Currency> UpgradeGoldRewards { get; }
    public IReadOnlyList<int> UpgradeDurationsSeconds { get; }
    public int MaximumLevel => UpgradeCashCosts.Count;
    public int UpgradeCranes { get; }

    /// <summary>A kind with a place of its own belongs to the island from the start and is activated, not bought.</summary>
    public GridIndex GridPosition { get; }
    public bool Activatable { get; }
    public IReadOnlyList<int> HappinessPerLevel { get; }

    /// <summary>Player levels at which one more copy may be built.</summary>
    public IReadOnlyList<int> UnlockLevels { get; }

    /// <summary>The rarity: pt, xy, ss, cs or cswy.</summary>
    public string BuildingType { get; }
    public IReadOnlyList<string> BuildPoolType { get; }
    public int BuildXuLie { get; }
    public int CardSuiPian { get; }
    public int SuiPianBuilding { get; }
    public int ZhuangBeiBuilding { get; }
    public IReadOnlyList<string> JiBan { get; }

    /// <summary>What is heard when its window opens.</summary>
    public Clip? Voice { get; }

    /// <summary>Who says the line about it there: the number of a face.</summary>
    public int Teller { get; }
    public decimal SilverKeysConstructionCost { get; }
    public decimal GoldKeysConstructionCost { get; }

    public abstract ILocalizedString CategoryName { get; }
    public ILocalizedString LocalizedName => Localization.Key(StringReference);
    public bool IsGoldBuilding => BaseConstructionCost.IsMatchingName(GameState.GoldCurrency);

    public bool IsHasPoolType(string pool) => BuildPoolType.Contains(pool);
    public bool IsHasJiBan(string fetter) => JiBan.Contains(fetter);
    public bool IsUnlocked(int level) => UnlockLevels.Count == 0 || level >= UnlockLevels[0];

    public int GetNextUnlockLevel(int level)
    {
        foreach (int unlock in UnlockLevels)
            if (unlock > level) return unlock;
        return int.MaxValue;
    }

    public int GetTotalUnlockedCount(int level)
    {
        if (UnlockLevels.Count == 0) return 1;
        int count = 0;
        while (count < UnlockLevels.Count && UnlockLevels[count] <= level) count++;
        return count;
    }

    public virtual bool CanBeBuilt(int level, GameStats gameStats, BuildingWarehouseManager warehouse) =>
        IsGoldBuilding || gameStats.NumberOf(BaseKey) + warehouse.GetBuildingCount(BaseKey) < GetTotalUnlockedCount(level);

    /// <summary>Why a kind that ingots buy costs ink jade: the player has as many as his level opens, or it opens later.</summary>
    public ILocalizedString ExplainGoldPrice(int level)
    {
        int next = GetNextUnlockLevel(level);
        return Localization.Format(Localization.Key(!IsUnlocked(level) ? "building.copies_later" : next == int.MaxValue ? "building.copies_all_bought" : "building.copies_bought"),
            Localization.Integer(GetTotalUnlockedCount(level)), Localization.Integer(next));
    }

    /// <summary>What one more copy costs.</summary>
    public Currency GetConstructionCost(GameState gameState, GameStats gameStats, BuildingWarehouseManager warehouse)
    {
        Currency price = BaseConstructionCost;
        if (UnlockLevels.Count == 0 || !price.IsValid) return price;
        int cashOwned = gameStats.CashCount(BaseKey) + warehouse.GetCashBuildingCount(BaseKey);
        int owned = gameStats.NumberOf(BaseKey) + warehouse.GetBuildingCount(BaseKey);
        if (!IsGoldBuilding && cashOwned >= UnlockLevels.Count(unlock => unlock <= gameState.Level)) price = Currency.GoldCurrency(GoldCostAtMax);
        return price.IsMatchingName(GameState.GoldCurrency) ? price + GoldPerGoldCopy * Math.Max(0, owned - cashOwned) : price;
    }

    /// <summary>The gold for one more copy that stands at once.</summary>
    public Currency GetInstantConstructionCost(GameState gameState, GameStats gameStats, BuildingWarehouseManager warehouse, Multipliers multipliers)
    {
        Currency price = GetConstructionCost(gameState, gameStats, warehouse);
        decimal gold = price.IsMatchingName(GameState.GoldCurrency) ? price.Value : 0;
        return Currency.GoldCurrency(Math.Max(_constructionInstantGoldCost, gold + GoldCostUtility.GetSpeedupCostGoldForSeconds(multipliers, ConstructionDurationSeconds)));
    }

    /// <summary>The rows that describe the kind in a popup.</summary>
    public virtual List<BuildingProperty> GetShownProperties(bool preview) =>
        preview && ConstructionReward.IsMatchingName(GameState.XPCurrency) ? [BuildingProperty.ConstructionXp] : [];

    List<Currency> Amounts(string key, Func<decimal, Currency> currency) => GetProperty(key, new List<decimal>()).ConvertAll(amount => currency(amount));
}
