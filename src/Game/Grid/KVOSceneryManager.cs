namespace Lanting;

/// <summary>Decorates an island once, when it is opened for the first time: scenery on all land the player does not own.</summary>
public sealed class KVOSceneryManager : Component
{
    const string SceneryTimestampKey = "SceneryTimestamp";
    const string InitialSceneryPlacedKey = "InitialSceneryIsPlaced";

    readonly Dictionary<SurfaceType, List<GridTileProperties>> _kindsByGround = [];
    List<GridTileProperties> _sceneryProperties = [];
    SurfaceType _exclusiveElementType;

    public void Initialize(StorageDictionary storage, IslandSetup setup, IsometricGrid grid, Builder builder, KVOExpansions expansions, IReadOnlyList<GridTileProperties> scenery)
    {
        _exclusiveElementType = setup.ExclusiveScenery;
        _sceneryProperties = [.. scenery.Where(kind => grid.ElementTypeAvailable(kind.SurfaceType))];
        if (storage.Get(InitialSceneryPlacedKey, false)) return;

        foreach (IslandSetup.Expansion expansion in setup.ExpansionData)
            if (expansions.GetBlockForIndex(new GridIndex(expansion.Index.u * KVOExpansions.BlockSizeU, expansion.Index.v * KVOExpansions.BlockSizeV)) is { Unlocked: false } block)
                Decorate(block, expansion.SceneryItemCount, grid, builder);
        storage.Set(InitialSceneryPlacedKey, true);
        storage.Set(SceneryTimestampKey, AntiCheatDateTime.UtcNow.Ticks);
    }

    /// <summary>A kind that may stand on the ground, or none.</summary>
    public GridTileProperties? GetPropertiesForType(SurfaceType ground)
    {
        if (!_kindsByGround.TryGetValue(ground, out List<GridTileProperties>? kinds))
        {
            kinds = _sceneryProperties.FindAll(kind => ground == _exclusiveElementType ? kind.SurfaceType == ground : ground.Suits(kind.SurfaceType));
            _kindsByGround[ground] = kinds;
        }
        return kinds.PickRandom();
    }

    void Decorate(ExpansionBlock block, int count, IsometricGrid grid, Builder builder)
    {
        List<GridElement> free = [];
        for (int v = block.Origin.v; v < block.Origin.v + block.Size.v; v++)
            for (int u = block.Origin.u; u < block.Origin.u + block.Size.u; u++)
                if (grid.IsWithinBounds(u, v) && grid[u, v] is { Tile: null } cell && GetPropertiesForType(cell.Type) != null) free.Add(cell);
        Dice.Shuffle(free);
        foreach (GridElement cell in free.Take(count))
        {
            GridTileProperties kind = GetPropertiesForType(cell.Type)!;
            if (BuildingsAssetCollection.GetAsset(kind.BaseKey) is { } template)
                builder.BuildAt(template, kind, cell.Index, kind.CanMirror && Dice.Value >= 0.5f, forced: true, serialize: true);
        }
    }
}
