namespace Lanting;

public static class IslandExtensions
{
    public static readonly IReadOnlyList<IslandId> AllIslandIds = [.. Enumerable.Range(0, (int)IslandId.Count).Select(index => (IslandId)index)];

    public static bool IsValid(this IslandId id) => (uint)id < (uint)IslandId.Count;
    public static int GetIndex(this IslandId id) => id.IsValid() ? (int)id : -1;
    public static IslandId GetIsland(int index) => ((IslandId)index).IsValid() ? (IslandId)index : IslandId.None;
}
