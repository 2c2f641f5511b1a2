namespace Lanting;

/// <summary>Counts what the player has done. Still to come; until then its saved values stay as they are.</summary>
public sealed class GameStats
{
    public GameStats(StorageDictionary storage) { }
    public int NumberOfIslandsUnlocked { get; set; }
    public void SetIslandId(IslandId islandId) { }
    public void SetCurrentIsland(IsometricIsland? island) { }
    public void OnNewBlockUnlocked(ExpansionBlock block) { }
    public void Release() { }
}
