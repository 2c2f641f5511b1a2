namespace Lanting;

/// <summary>
/// Opens islands and knows which ones are unlocked: those that the game's server counts, and the one that the airship has
/// just reached. Nothing of that is saved here.
/// </summary>
public sealed class IslandsManager : IReleasable
{
    /// <summary>In the order in which they are told of.</summary>
    static readonly IslandId[] CountedIslands =
        [IslandId.Island01, IslandId.Island03, IslandId.Island02, IslandId.Island04, IslandId.Island05, IslandId.Island06, IslandId.Island07, IslandId.Island08];

    readonly HashSet<IslandId> _unlockedIslands = [];
    readonly GameStats _gameStats;

    public IslandsManager(StorageDictionary storage, GameStats gameStats)
    {
        _gameStats = gameStats;
        Whereabouts.BeginAnew();
        GameInfo.OpenIslandsChangedEvent += GetUnlockLand;
        GetUnlockLand();
    }

    public event Action<IslandId>? IslandUnlockedEvent;
    public event Action<IslandId, bool>? IslandChangedEvent;

    public IslandId CurrentIsland => Whereabouts.Island;
    public int IslandsUnlocked => _unlockedIslands.Count;

    public bool IsUnlocked(IslandId id) => _unlockedIslands.Contains(id);

    public void UnlockIsland(IslandId id)
    {
        if (_unlockedIslands.Add(id)) Tell([id]);
    }

    public void OpenIsland(IslandId id)
    {
        if (!id.IsValid()) return;
        if (!Const.isVisting) Log.Info("当前岛屿:" + id);
        GoTo(id);
    }

    public void CloseCurrentIsland()
    {
        if (CurrentIsland.IsValid()) GoTo(IslandId.None);
    }

    public void Release() => GameInfo.OpenIslandsChangedEvent -= GetUnlockLand;

    void GoTo(IslandId id)
    {
        Whereabouts.GoTo(id);
        HuaBan.ChangeTexture();
        IslandChangedEvent?.Invoke(id, Const.isVisting);
    }

    /// <summary>A count that no game can have changes nothing.</summary>
    void GetUnlockLand()
    {
        int count = GameInfo.landUnlockNum;
        if (count is < 1 or > 8) return;
        List<IslandId> added = [.. CountedIslands.Where(island => (int)island < count && _unlockedIslands.Add(island))];
        if (added.Count > 0) Tell(added);
    }

    /// <summary>The statistic outlives this set and hears only of what is new to it.</summary>
    void Tell(List<IslandId> added)
    {
        if (_gameStats.NumberOfIslandsUnlocked != IslandsUnlocked) _gameStats.NumberOfIslandsUnlocked = IslandsUnlocked;
        foreach (IslandId island in added) IslandUnlockedEvent?.Invoke(island);
    }
}
