namespace Lanting;

public sealed class DecorationBuildingProperties(PropertiesDictionary propsDict, string baseKey) : BuildingProperties(propsDict, baseKey)
{
    public override ILocalizedString CategoryName => Localization.Key("shop_decorations");
    public override bool CanBeBuilt(int level, GameStats gameStats, BuildingWarehouseManager warehouse) => true;
    public override List<BuildingProperty> GetShownProperties(bool preview) => [.. base.GetShownProperties(preview), BuildingProperty.Happiness];
}
