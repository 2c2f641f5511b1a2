namespace Lanting;

/// <summary>Keeps buildings that stand on no island. Still to come; until then its saved values stay as they are.</summary>
public sealed class BuildingWarehouseManager
{
    public BuildingWarehouseManager(StorageDictionary storage) { }
    public void Serialize() { }
}
