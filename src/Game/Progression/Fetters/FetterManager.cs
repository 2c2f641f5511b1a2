namespace Lanting;

/// <summary>
/// Follows the open island of the own town: whenever something was placed, taken away, raised or given a road, it looks again which
/// fetters are complete and gives their buildings what is due. Nothing of it is saved, it follows from what stands.
/// </summary>
public sealed class FetterManager : IReleasable
{
    readonly HashSet<KVOBuilding> _bound = [];
    HashSet<string> _complete = [];
    IsometricIsland? _island;

    public FetterManager() => GameEvents.Subscribe<IslandRearrangedEvent>(OnRearranged);

    /// <summary>The sum of percents has been worked out anew.</summary>
    public event Action? ChangedEvent;

    /// <summary>A set has just become whole; not told of those that an island brings along.</summary>
    public event Action<Fetter, IReadOnlyList<KVOBuilding>>? CompletedEvent;

    /// <summary>Of all complete fetters of the open island; a second whole set of copies counts again.</summary>
    public int Percent { get; private set; }

    public void Release() => GameEvents.Unsubscribe<IslandRearrangedEvent>(OnRearranged);

    void OnRearranged(IslandRearrangedEvent news) => JudgeJB(news.Island);

    public void JudgeJB(IsometricIsland island)
    {
        List<KVOBuilding> placed = [.. island.BuildingsOnIsland.OfType<KVOBuilding>().Where(building => building.Properties.SurfaceType != SurfaceType.AnyTypeOfLand)];
        List<(Fetter Fetter, List<KVOBuilding> Members)> sets = [.. Fetter.On(island.IslandId).SelectMany(fetter => WholeSets(fetter, placed).Select(members => (fetter, members)))];

        // What still belongs to a set keeps what it has: nobody moves out because a neighbour was built.
        HashSet<KVOBuilding> members = [.. sets.SelectMany(set => set.Members)];
        foreach (KVOBuilding building in _bound)
            if (building.Exists() && !members.Contains(building)) building.Fetter = null;
        _bound.Clear();
        foreach (var (fetter, set) in sets)
        {
            bool allHaveRoads = set.TrueForAll(building => building.HasRoad);
            foreach (KVOBuilding building in set)
            {
                building.Fetter = fetter;
                if (allHaveRoads) building.TeXiaoShow(fetter.Effect);
                else building.TeXiaoHide();
                _bound.Add(building);
            }
        }
        Percent = sets.Sum(set => set.Fetter.Percent);
        TellOfNewOnes(island, sets);
        ChangedEvent?.Invoke();
    }

    /// <summary>The first copies of each kind make a set, the next ones another. What is left over makes none.</summary>
    static IEnumerable<List<KVOBuilding>> WholeSets(Fetter fetter, List<KVOBuilding> placed)
    {
        List<KVOBuilding> left = placed.FindAll(building => building.BuildingProperties.IsHasJiBan(fetter.Key));
        while (fetter.Size > 0)
        {
            List<KVOBuilding> set = [.. left.DistinctBy(building => building.BuildingProperties.BaseKey)];
            if (set.Count != fetter.Size) yield break;
            yield return set;
            left.RemoveAll(set.Contains);
        }
    }

    void TellOfNewOnes(IsometricIsland island, List<(Fetter Fetter, List<KVOBuilding> Members)> sets)
    {
        HashSet<string> before = _complete;
        _complete = [.. sets.Select(set => set.Fetter.Key)];
        bool isKnown = _island == island;
        _island = island;
        if (!isKnown) return;
        foreach (var (fetter, members) in sets)
            if (before.Add(fetter.Key)) CompletedEvent?.Invoke(fetter, members);
    }
}
