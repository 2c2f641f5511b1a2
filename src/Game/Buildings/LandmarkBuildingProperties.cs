namespace Lanting;

public sealed class LandmarkBuildingProperties : BuildingProperties
{
    public LandmarkBuildingProperties(PropertiesDictionary propsDict, string baseKey) : base(propsDict, baseKey)
    {
        BoostPercentagePerLevel = GetProperty("boostPercentage", new List<int>());
        BoostTilesPerLevel = GetProperty("boostTiles", new List<int>());
    }

    public IReadOnlyList<int> BoostPercentagePerLevel { get; }
    public IReadOnlyList<int> BoostTilesPerLevel { get; }
    public override ILocalizedString CategoryName => Localization.EmptyLocalizedString;

    public override List<BuildingProperty> GetShownProperties(bool preview) =>
        [.. base.GetShownProperties(preview), BuildingProperty.BoostPercentage, BuildingProperty.BoostReach];
}
