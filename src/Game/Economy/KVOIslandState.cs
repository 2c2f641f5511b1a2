namespace Lanting;

/// <summary>How an island's town stands: people, jobs, happiness. Filled by the buildings to come.</summary>
public sealed class KVOIslandState : Component
{
    public void Initialize(StorageDictionary storage, GameState gameState, int baseHappiness, bool readOnly) { }
    public void LoadValuesFromBuildings() { }
}
