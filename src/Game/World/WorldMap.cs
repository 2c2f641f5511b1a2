namespace Lanting;

/// <summary>The chain of islands and the airship on it. Still to come; until then its saved values stay as they are.</summary>
public sealed class WorldMap
{
    public WorldMap(StorageDictionary storage) { }
    public bool IsVisible => !Const.curLandId.IsValid();
    public void Serialize() { }
}
