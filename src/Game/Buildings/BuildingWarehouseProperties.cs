namespace Lanting;

/// <summary>Prices of further places in the warehouse.</summary>
public sealed class BuildingWarehouseProperties : BaseProperties
{
    public BuildingWarehouseProperties(PropertiesDictionary propsDict) : base(propsDict, "buildingWarehouse") => Prices = GetProperty("slotPrices", new List<int>());

    public IReadOnlyList<int> Prices { get; }
}
