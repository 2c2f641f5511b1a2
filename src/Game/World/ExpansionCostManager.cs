namespace Lanting;

/// <summary>What the next piece of land costs. Still to come; until then its saved values stay as they are.</summary>
public sealed class ExpansionCostManager
{
    public ExpansionCostManager(StorageDictionary storage) { }
    public void Serialize() { }
}
