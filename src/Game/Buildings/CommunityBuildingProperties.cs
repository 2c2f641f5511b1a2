namespace Lanting;

public sealed class CommunityBuildingProperties(PropertiesDictionary propsDict, string baseKey) : BuildingProperties(propsDict, baseKey)
{
    public override ILocalizedString CategoryName => Localization.Key("shop_community");
    public override List<BuildingProperty> GetShownProperties(bool preview) => [.. base.GetShownProperties(preview), BuildingProperty.Happiness];
}
