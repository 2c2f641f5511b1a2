namespace Lanting;

/// <summary>
/// What the shop offers of one sort of building on one ground: first what can be built now, then what a later level opens.
/// A kind that can be built and of which a later level allows more stands in both parts.
/// </summary>
public sealed class ShopBuildings
{
    readonly List<BuildingProperties> _buildings;

    public ShopBuildings(IEnumerable<BuildingProperties> kinds, SurfaceType ground, GameState gameState, GameStats gameStats, BuildingWarehouseManager warehouse, bool sellsBeyondLimit)
    {
        int level = gameState.Level;
        // Sorting keeps the order of the balance file among equal levels.
        List<BuildingProperties> offered = [.. kinds.Where(kind => kind.SurfaceType == ground && !kind.Activatable && FirstLevel(kind) <= gameState.MaxLevel)];
        _buildings =
        [
            .. offered.Where(kind => kind.IsUnlocked(level) && (sellsBeyondLimit || kind.CanBeBuilt(level, gameStats, warehouse))).OrderBy(FirstLevel)
        ];
        FirstLockedIndex = _buildings.Count;
        _buildings.AddRange(offered.Where(kind => kind.GetNextUnlockLevel(level) != int.MaxValue).OrderBy(kind => kind.GetNextUnlockLevel(level)));
    }

    public int Count => _buildings.Count;
    public int FirstLockedIndex { get; }
    public BuildingProperties this[int index] => _buildings[index];

    /// <summary>0 for kinds that are open from the start.</summary>
    public static int FirstLevel(BuildingProperties kind) => kind.UnlockLevels.Count == 0 ? 0 : kind.UnlockLevels[0];
}
