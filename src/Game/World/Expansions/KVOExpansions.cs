namespace Lanting;

/// <summary>An island's land in blocks of 8 × 8 cells: which are owned, which can be had next, and what that changes.</summary>
public sealed class KVOExpansions : Component
{
    public const int BlockSizeU = 8, BlockSizeV = 8;
    const string GoldCostCounterKey = "ExpansionsGoldCostCounter";
    const int LeastCounterAfterGold = -3;
    const float DestroyDuration = 1;

    readonly HashSet<ExpansionBlock> _unlockableBlocks = [];
    ExpansionBlock?[,] _blocks = new ExpansionBlock?[0, 0];
    IsometricGrid _grid = null!;
    GameStats _gameStats = null!;

    public event Action<ExpansionBlock>? ExpansionUnlockedEvent;
    public event Action<ExpansionBlock>? ExpansionCanUnlockChangedEvent;

    public IReadOnlyList<IslandSetup.Expansion> ExpansionData { get; private set; } = [];
    public int BlocksU { get; private set; }
    public int BlocksV { get; private set; }
    public bool HaveExpansionsLeft => _unlockableBlocks.Count > 0;

    /// <summary>How the gold price of land moves, on all islands together.</summary>
    public static int GoldCostCounter
    {
        get => StorageController.GameRoot.Get(GoldCostCounterKey, 0);
        set => StorageController.GameRoot.Set(GoldCostCounterKey, value);
    }

    public IEnumerable<ExpansionBlock> AllBlocks
    {
        get
        {
            foreach (ExpansionBlock? block in _blocks)
                if (block != null) yield return block;
        }
    }

    /// <summary>Of all that can be had, the one with most ground to build on: the price of a bad start must not be a block of sea.</summary>
    public ExpansionBlock? BestBlock =>
        AllBlocks.Where(block => block.CanUnlock).MaxBy(block => block.Cells().Count(cell => cell.Type is not (SurfaceType.None or SurfaceType.Water)));

    public void Initialize(StorageDictionary storage, Multipliers multipliers, IslandSetup setup, GameStats gameStats, IsometricGrid grid, Builder builder,
        ExpansionCostManager costManager, Properties properties)
    {
        (_grid, _gameStats, ExpansionData) = (grid, gameStats, setup.ExpansionData);
        foreach (IslandSetup.Expansion entry in ExpansionData)
        {
            BlocksU = Math.Max(BlocksU, entry.Index.u + 1);
            BlocksV = Math.Max(BlocksV, entry.Index.v + 1);
        }
        if (grid.Size.u < BlocksU * BlockSizeU || grid.Size.v < BlocksV * BlockSizeV)
            Log.Warn($"Grid size mismatch: {BlocksU} x {BlockSizeU} > {grid.Size.u} or {BlocksV} x {BlockSizeV} > {grid.Size.v}");

        _blocks = new ExpansionBlock?[BlocksU, BlocksV];
        foreach (IslandSetup.Expansion entry in ExpansionData)
        {
            GridIndex origin = new(entry.Index.u * BlockSizeU, entry.Index.v * BlockSizeV);
            ExpansionBlock block = new(storage.GetStorageDict(entry.Index.ToString()), multipliers, grid, builder, costManager, properties,
                entry, origin, new GridSize(BlockSizeU, BlockSizeV));
            block.CanUnlockChangedEvent += OnCanUnlockChanged;
            block.UnlockedEvent += OnUnlocked;
            _blocks[entry.Index.u, entry.Index.v] = block;
            // The game may have ended while trees were still being felled.
            if (block.Unlocked) ClearScenery(block);
        }
        foreach (ExpansionBlock block in AllBlocks) block.UpdateBlock(AreNeighboursUnlocked(block));
    }

    public ExpansionBlock? GetBlock(int u, int v) => (uint)u < (uint)BlocksU && (uint)v < (uint)BlocksV ? _blocks[u, v] : null;

    public ExpansionBlock? GetBlockForIndex(GridIndex index)
    {
        GridIndex block = GetExpansionIndex(index);
        if (block.u >= BlocksU && index.u >= _grid.Size.u || block.v >= BlocksV && index.v >= _grid.Size.v) Log.Warn("Out of bounds");
        return GetBlock(block.u, block.v);
    }

    /// <summary>The closest block for sale that brings a plot for a kind; where none does, one that has some of its ground.</summary>
    public ExpansionBlock? FindForSale(GridIndex place, GridTileProperties kind) => _unlockableBlocks
        .Where(block => block.Cells().Any(cell => cell.Type.Suits(kind.SurfaceType)))
        .OrderBy(block => block.Cells().Any(corner => IsPlot(corner.Index, kind)) ? 0 : 1)
        .ThenBy(block => Math.Abs(block.Origin.u + BlockSizeU / 2 - place.u) + Math.Abs(block.Origin.v + BlockSizeV / 2 - place.v))
        .FirstOrDefault();

    /// <summary>Where in a block a building of this kind could stand, close to a place; invalid when it has no such plot.</summary>
    public GridIndex FindPlot(ExpansionBlock block, GridTileProperties kind, GridIndex near) => block.Cells().Select(cell => cell.Index).Where(corner => IsPlot(corner, kind))
        .OrderBy(corner => Math.Abs(corner.u - near.u) + Math.Abs(corner.v - near.v)).FirstOrDefault(GridIndex.invalid);

    public static GridIndex GetExpansionIndex(GridIndex tile) => new(tile.u / BlockSizeU, tile.v / BlockSizeV);

    /// <summary>The woods and the sign go with the purchase; the land's chest stays until it is opened.</summary>
    internal static bool IsFree(GridElement cell) => cell.Tile is null or Scenery or BuySign;

    /// <summary>Within one block: the next one may be for sale as well.</summary>
    bool IsPlot(GridIndex corner, GridTileProperties kind)
    {
        for (int v = corner.v; v > corner.v - kind.Size.v; v--)
            for (int u = corner.u; u > corner.u - kind.Size.u; u--)
                if (!_grid.IsWithinBounds(u, v) || GetExpansionIndex(new GridIndex(u, v)) != GetExpansionIndex(corner) || !_grid[u, v].Type.Suits(kind.SurfaceType) || !IsFree(_grid[u, v])) return false;
        return true;
    }

    bool AreNeighboursUnlocked(ExpansionBlock block) => Neighbours(block).Any(neighbour => neighbour.Unlocked);

    IEnumerable<ExpansionBlock> Neighbours(ExpansionBlock block)
    {
        foreach ((int u, int v) in new[] { (1, 0), (-1, 0), (0, 1), (0, -1) })
            if (GetBlock(block.U + u, block.V + v) is { } neighbour) yield return neighbour;
    }

    void OnCanUnlockChanged(ExpansionBlock block, bool canUnlock)
    {
        if (canUnlock) _unlockableBlocks.Add(block);
        else _unlockableBlocks.Remove(block);
        ExpansionCanUnlockChangedEvent?.Invoke(block);
    }

    void OnUnlocked(ExpansionBlock block, Currencies spent)
    {
        GoldCostCounter = spent.GetValue("Gold") > 0 ? Math.Max(LeastCounterAfterGold, GoldCostCounter + 1) : GoldCostCounter - 1;
        _unlockableBlocks.Remove(block);
        foreach (ExpansionBlock neighbour in Neighbours(block)) neighbour.UpdateBlock(AreNeighboursUnlocked(neighbour));
        ClearScenery(block);
        _gameStats.OnNewBlockUnlocked(block);
        ExpansionUnlockedEvent?.Invoke(block);
    }

    void ClearScenery(ExpansionBlock block)
    {
        List<Scenery> scenery = [.. block.Cells().Select(cell => cell.Tile).OfType<Scenery>().Distinct()];
        if (scenery.Count == 0) return;
        Dice.Shuffle(scenery);
        Run(Clear(scenery, DestroyDuration / scenery.Count));
    }

    IEnumerator Clear(List<Scenery> scenery, float interval)
    {
        foreach (Scenery tile in scenery)
        {
            if (!tile.Exists()) continue;
            ParticlesAssetCollection.Spawn(ParticleType.SceneryDestroy, _grid.Owner, _grid.GetWorldPositionForGridPoint(tile.Middle));
            tile.DestroyTile();
            AudioManager.Play(Clip.SceneryDestroy);
            yield return Wait.Seconds(interval);
        }
    }
}
