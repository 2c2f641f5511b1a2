namespace Lanting;

public sealed class ResidentialBuildingProperties : BuildingProperties
{
    public ResidentialBuildingProperties(PropertiesDictionary propsDict, string baseKey) : base(propsDict, baseKey) =>
        PeoplePerLevel = GetProperty("people", new List<int>());

    public IReadOnlyList<int> PeoplePerLevel { get; }
    public override ILocalizedString CategoryName => Localization.Key("residential");
    public override List<BuildingProperty> GetShownProperties(bool preview) => [.. base.GetShownProperties(preview), BuildingProperty.People];
}
