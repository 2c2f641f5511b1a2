/*
 * Gives each price or reward type a factor. The constructor walks ServerKeys, pairs each key with
 * the enum member of the same index and loads its factor from the storage; GetMultiplier then
 * looks it up, and Serialize writes the factors under the names the constructor reads.
 */
namespace Lanting;

public enum MultiplierType
{
    /// <summary>
    /// Order and names both matter: the position picks the entry in ServerKeys, and the name is the
    /// key in the save. Inserting a member in the middle needs a key at the same place, or all
    /// later factors get the wrong server name.
    /// </summary>
    ExpansionCashCost, ResidentialCashCost, ResidentialGoldCost, CommercialCashCost, CommercialGoldCost,
    DecorationCashCost, DecorationsGoldCost, CommunityCashCost, CommunityGoldCost,
    ResidentialInstantGoldCostBuilding, CommercialInstantGoldCostBuilding, CommunityInstantGoldCostBuilding,
    ResidentialInstantGoldCostUpgrade, CommercialInstantGoldCostUpgrade, CommunityInstantGoldCostUpgrade,
    ResidentialCashCostUpgrade, CommercialCashCostUpgrade, CommunityCashCostUpgrade,
    KeyDealGoldKeyCost, KeyDealSilverKeyCost, LandmarksGoldKeyCost, LandmarksSilverKeyCost,
    UpgradeGoldKeyReward, UpgradeSilverKeyReward, LevelUpCashReward, UpspeedGoldCost, CommercialBuildingProfit, XP,
    LingPaiSuoGoldCost, FriendPointCost
}

/// <summary>One factor and the name under which a remote configuration sends it.</summary>
public sealed record Multiplier(string ServerKey, decimal Value);

/// <summary>Factors of prices and rewards: 1 unless the save holds another, and never so small that a thing is free.</summary>
public sealed class Multipliers : IStorable
{
    public const decimal DefaultModifierValue = 1m, MinumumModifierValue = 0.1m;

    /// <summary>
    /// Its length decides how many types get a factor, counted from the first enum member.
    /// </summary>
    static readonly string[] ServerKeys =
    [
        "expansionCashCostMultiplier", "residentialBuildingCostCashMultiplier", "residentialBuildingCostGoldMultiplier",
        "commercialBuildingCostCashMultiplier", "commercialBuildingCostGoldMultiplier", "decorationCashCostMultiplier",
        "decorationGoldCostMultiplier", "communityBuildingCostCashMultiplier", "communityBuildingCostGoldMultiplier",
        "residentialInstantGoldCostBuildingMultiplier", "commercialInstantGoldCostBuildingMultiplier",
        "communityInstantGoldCostBuildingMultiplier", "residentialInstantGoldCostUpgradeMultiplier",
        "commercialInstantGoldCostUpgradeMultiplier", "communityInstantGoldCostUpgradeMultiplier",
        "residentialCashCostUpgradeMultiplier", "commercialCashCostUpgradeMultiplier", "communityCashCostUpgradeMultiplier",
        "keyDealGoldKeyCostMultiplier", "keyDealSilverKeyCostMultiplier", "landmarksGoldKeyCostMultiplier",
        "landmarksSilverKeyCostMultiplier", "upgradeGoldKeyRewardMultiplier", "upgradeSilverKeyRewardMultiplier",
        "levelUpCashRewardMultiplier", "upspeedGoldCostMultiplier", "commercialBuildingProfitMultiplier", "xpMultiplier"
    ];

    /// <summary>
    /// With an empty storage each factor is 1.
    /// </summary>
    public Multipliers() : this(new StorageDictionary()) { }

    public Multipliers(StorageDictionary storage)
    {
        // A type beyond the end of ServerKeys gets no entry, so GetMultiplier logs an error for it
        // and answers 1.
        for (MultiplierType type = 0; (int)type < ServerKeys.Length; type++)
            MultipliersDict.Add(type, new Multiplier(ServerKeys[(int)type], ClampMultiplier(storage.Get(type.ToString(), DefaultModifierValue))));
    }

    /// <summary>
    /// Filled in enum order. Multiplier can't be changed in place, so a new factor means a new
    /// record under the type, and whoever puts it there must call ClampMultiplier himself.
    /// </summary>
    public OrderedDictionary<MultiplierType, Multiplier> MultipliersDict { get; } = [];

    /// <summary>
    /// Only the lower end is bounded: 0.05, 0 and -2 all become 0.1, while 50 stays 50.
    /// </summary>
    public static decimal ClampMultiplier(decimal value) => Math.Max(value, MinumumModifierValue);

    public decimal GetMultiplier(MultiplierType type)
    {
        if (MultipliersDict.TryGetValue(type, out Multiplier? multiplier)) return multiplier.Value;
        Log.Error($"Multiplier of type '{type}' could not be found");
        return DefaultModifierValue;
    }

    /// <summary>
    /// Writes factors of 1 as well, and a value that was raised to 0.1 on loading is saved as 0.1.
    /// </summary>
    public StorageDictionary Serialize()
    {
        StorageDictionary node = new();
        foreach ((MultiplierType type, Multiplier multiplier) in MultipliersDict) node.Set(type.ToString(), multiplier.Value);
        return node;
    }
}
