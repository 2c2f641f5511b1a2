namespace Lanting;

/// <summary>Knows the open island and which ones are unlocked. How many are is counted by the game's server, so nothing is saved here.</summary>
public sealed class IslandsManager
{
    /// <summary>In the order in which they are told of.</summary>
    static readonly IslandId[] CountedIslands =
        [IslandId.Island01, IslandId.Island03, IslandId.Island02, IslandId.Island04, IslandId.Island05, IslandId.Island06, IslandId.Island07, IslandId.Island08];

    readonly HashSet<IslandId> _unlockedIslands = [];
    readonly GameStats _gameStats;

    public IslandsManager(StorageDictionary storage, GameStats gameStats) => _gameStats = gameStats;

    public event Action<IslandId>? IslandUnlockedEvent;
    public event Action<IslandId, bool>? IslandChangedEvent;

    public IslandId CurrentIsland { get; private set; } = IslandId.None;
    public int IslandsUnlocked => _unlockedIslands.Count;

    public bool IsUnlocked(IslandId id)
    {
        int count = GameInfo.landUnlockNum;
        if (count is > 0 and <= 8)
            foreach (IslandId island in CountedIslands)
                if ((int)island < count) UnlockIsland(island);
        return _unlockedIslands.Contains(id);
    }

    public void UnlockIsland(IslandId id)
    {
        if (!_unlockedIslands.Add(id)) return;
        _gameStats.NumberOfIslandsUnlocked++;
        IslandUnlockedEvent?.Invoke(id);
    }

    public void OpenIsland(IslandId id)
    {
        if (!id.IsValid()) return;
        CurrentIsland = id;
        Const.curLandId_all = id;
        HuaBan.ChangeTexture();
        if (!Const.isVisting) Const.curLandId = id;
        IslandChangedEvent?.Invoke(id, false);
    }

    public void CloseCurrentIsland()
    {
        if (!CurrentIsland.IsValid()) return;
        CurrentIsland = IslandId.None;
        IslandChangedEvent?.Invoke(IslandId.None, false);
    }

}
