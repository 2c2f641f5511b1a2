namespace Lanting;

/// <summary>The wheel of fortune. Still to come; until then its saved values stay as they are.</summary>
public sealed class ArcadeManager
{
    public ArcadeManager(StorageDictionary storage) { }
    public void Serialize() { }
}
