namespace Lanting;

/// <summary>Buys and counts buildings. Still to come; until then its saved values stay as they are.</summary>
public sealed class BuildingsManager
{
    public BuildingsManager(StorageDictionary storage) { }
    public void Serialize() { }
}
