namespace Lanting;

/// <summary>Offers made once to a player. Still to come; until then its saved values stay as they are.</summary>
public sealed class OneTimeOfferManager
{
    public OneTimeOfferManager(StorageDictionary storage) { }
    public void Serialize() { }
    public void Release() { }
}
