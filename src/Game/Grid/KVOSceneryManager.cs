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
        _sceneryProperties = [.. setup.Plants.Select(key => scenery.First(kind => kind.BaseKey == key)).Where(kind => grid.ElementTypeAvailable(kind.SurfaceType))];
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

    /// <summary>Plants groves: each has one species of its own in its midst and others round it; the last kind of a ground likes the water.</summary>
    void Decorate(ExpansionBlock block, int count, IsometricGrid grid, Builder builder)
    {
        List<GridElement> free = [.. block.Cells().Where(cell => cell.Tile == null && block.BuySign?.IsHiddenBy(cell.Index) != true && GetPropertiesForType(cell.Type) != null)];
        Dice.Shuffle(free);
        // Far from the shore little grows, and only when there is no better place.
        HashSet<GridElement> farOut = [.. free.Where(cell => cell.Type == SurfaceType.Water && !Touches(cell, true, 2))];
        free = [.. free.OrderByDescending(farOut.Contains)];
        count = Math.Min(count, free.Count);
        while (count > 0)
        {
            GridIndex middle = free[^1].Index;
            GridElement[] grove = [.. free.OrderBy(farOut.Contains).ThenBy(cell => Distance(cell.Index, middle) * (0.6f + Dice.Value)).Take(Math.Min(count, Dice.Range(3, 10)))];
            count -= grove.Length;
            float species = Dice.Value * 0.99f;
            for (int i = 0; i < grove.Length; i++)
            {
                free.Remove(grove[i]);
                Plant(grove[i], i < grove.Length * 0.7f ? species : null);
            }
        }

        void Plant(GridElement cell, float? species)
        {
            GridTileProperties kind = GetPropertiesForType(cell.Type)!;
            List<GridTileProperties> kinds = _kindsByGround[cell.Type];
            if (cell.Type.IsLand() && Touches(cell, false, 1) && Dice.Value < 0.5f) kind = kinds[^1];
            else if (species != null) kind = kinds[(int)(species.Value * Math.Max(1, kinds.Count / 2))]; // the first half of the kinds are trees
            if (BuildingsAssetCollection.GetAsset(kind.BaseKey) is { } template)
                builder.BuildAt(template, kind, cell.Index, kind.CanMirror && Dice.Value >= 0.5f, forced: true, serialize: true);
        }

        bool Touches(GridElement cell, bool land, int range)
        {
            for (int u = cell.Index.u - range; u <= cell.Index.u + range; u++)
                for (int v = cell.Index.v - range; v <= cell.Index.v + range; v++)
                    if (grid.IsWithinBounds(u, v) && grid[u, v].Type.IsLand() == land) return true;
            return false;
        }
    }

    static float Distance(GridIndex a, GridIndex b) => (a.u - b.u) * (a.u - b.u) + (a.v - b.v) * (a.v - b.v);
}
