namespace Lanting;

/// <summary>Lends cranes to building sites. Still to come; until then its saved values stay as they are.</summary>
public sealed class CraneManager
{
    public CraneManager(StorageDictionary storage) { }
    public void Serialize() { }
}
