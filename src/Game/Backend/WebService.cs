namespace Lanting;

/// <summary>What a web service once told this installation: factors of prices and rewards, changed balance values, a sale.</summary>
public sealed class WebService
{
    const string UserIdKey = "UserId", LastResponseKey = "LastResponse", UseBadgeKey = "UseBadge", MultipliersKey = "Multipliers",
        ABGroupKey = "abgroup", CheaterValueKey = "cheater_value", OverridesKey = "OverriddenGameProperties",
        SignValidationKey = "IAPSignValidationEnabled", TokenRewardKey = "WheelOfFortuneTokenRewardEnabled";

    readonly string _lastResponse;

    public WebService(StorageDictionary storage)
    {
        _lastResponse = storage.Get(LastResponseKey, "");
        UserId = storage.Get(UserIdKey, -1L);
        UseBadge = storage.Get(UseBadgeKey, true);
        Multipliers = storage.GetModel(MultipliersKey, node => new Multipliers(node), new Multipliers());
        ABGroup = storage.Get(ABGroupKey, "notset");
        CheaterFlag = storage.Get(CheaterValueKey, -1);
        OverriddenGameProperties = storage.GetDictionary<string>(OverridesKey);
        Properties = Parser.ParsePropertyFileFormat(_lastResponse);
    }

    public long UserId { get; }

    public bool LastSyncSuccess { get; set; }

    /// <summary>Reminders show how many there are.</summary>
    public bool UseBadge { get; }
    public Multipliers Multipliers { get; }
    public string ABGroup { get; }
    public int CheaterFlag { get; }
    public Dictionary<string, string> OverriddenGameProperties { get; }

    /// <summary>The last response by key.</summary>
    public IReadOnlyDictionary<string, string> Properties { get; }

    /// <summary>Both are decided anew in each run and are only noted in the save.</summary>
    public bool IAPSignValidationEnabled { get; set; }
    public bool WheelOfFortuneTokenRewardEnabled { get; set; }

    public void Serialize(StorageDictionary storage)
    {
        storage.Set(UserIdKey, UserId);
        storage.Set(LastResponseKey, _lastResponse);
        storage.Set(UseBadgeKey, UseBadge);
        storage.Set(MultipliersKey, Multipliers);
        storage.Set(ABGroupKey, ABGroup);
        storage.Set(CheaterValueKey, CheaterFlag);
        storage.Set(OverridesKey, OverriddenGameProperties);
        storage.Set(SignValidationKey, IAPSignValidationEnabled);
        storage.Set(TokenRewardKey, WheelOfFortuneTokenRewardEnabled);
    }
}
