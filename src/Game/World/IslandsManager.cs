namespace Lanting;

/// <summary>The islands and which of them is open. Still to come; until then its saved values stay as they are.</summary>
public sealed class IslandsManager
{
    public IslandsManager(StorageDictionary storage) { }
    public void Serialize() { }
}
