namespace Lanting;

/// <summary>Planted like a tree: it needs no crane, no time and no opening.</summary>
public sealed class DecorationBuildingProperties(PropertiesDictionary propsDict, string baseKey) : BuildingProperties(propsDict, baseKey)
{
    public override int ConstructionDurationSeconds => 0;
    public override int ConstructionCranes => 0;
    public override ILocalizedString CategoryName => Localization.Key("shop_decorations");
    public override bool CanBeBuilt(int level, GameStats gameStats, BuildingWarehouseManager warehouse) => true;
    public override List<BuildingProperty> GetShownProperties(bool preview) => [.. base.GetShownProperties(preview), BuildingProperty.Happiness];
}
