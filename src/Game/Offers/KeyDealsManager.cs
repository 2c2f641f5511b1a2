namespace Lanting;

/// <summary>Deals paid with keys. Still to come; until then its saved values stay as they are.</summary>
public sealed class KeyDealsManager
{
    public KeyDealsManager(StorageDictionary storage) { }
    public void Serialize() { }
}
