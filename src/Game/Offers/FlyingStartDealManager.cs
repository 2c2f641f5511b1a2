namespace Lanting;

/// <summary>The deal for newcomers. Still to come; until then its saved values stay as they are.</summary>
public sealed class FlyingStartDealManager
{
    public FlyingStartDealManager(StorageDictionary storage) { }
    public void Serialize() { }
}
