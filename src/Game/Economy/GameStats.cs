namespace Lanting;

/// <summary>Counts what the player has done. Still to come; until then its saved values stay as they are.</summary>
public sealed class GameStats
{
    public GameStats(StorageDictionary storage) { }
    public void Release() { }
}
