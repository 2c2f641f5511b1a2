namespace Lanting;

/// <summary>Switches of the shop.</summary>
public sealed class FeatureFlagProperties : BaseProperties
{
    public FeatureFlagProperties(PropertiesDictionary propsDict) : base(propsDict, "featureFlags")
    {
        LandmarkIAPsEnabled = GetProperty("landmarkIAPsEnabled", false);
        CashBuildingsForGoldAfterMaxEnabled = GetProperty("cashBuildingsForGoldAfterMaxEnabled", true);
    }

    public bool LandmarkIAPsEnabled { get; }

    /// <summary>More copies than the level allows are sold too, for gold.</summary>
    public bool CashBuildingsForGoldAfterMaxEnabled { get; }
}
