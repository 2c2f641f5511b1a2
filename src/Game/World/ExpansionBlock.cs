/*
 * Tracks whether one rectangle of grid cells is owned or can be unlocked. The owner of the blocks
 * calls UpdateBlock with the state of the neighbours; that sets CanUnlock, and Unlock works only
 * while it is true. Ownership is read from and written to the storage, while CanUnlock lives in
 * memory and has to be worked out again after loading. Unlocking marks the cells on the grid and
 * then tells the listeners.
 */
namespace Lanting;

/// <summary>A piece of land that can be owned. It can be had when it touches land the player owns; ownership is saved and final.</summary>
public sealed class ExpansionBlock
{
    const string UnlockedKey = "Unlocked";

    readonly StorageDictionary _storage;
    readonly IsometricGrid _grid;
    readonly IslandSetup.Expansion _entry;
    readonly int _availableElements;

    public ExpansionBlock(StorageDictionary storage, IsometricGrid grid, IslandSetup.Expansion entry, GridIndex origin, GridSize size)
    {
        (_storage, _grid, _entry, Origin, Size) = (storage, grid, entry, origin, size);
        foreach (GridElement cell in Cells())
            if (cell.Type != SurfaceType.None) _availableElements++;
        // The storage remembers ownership of the block, and the cells get their flag from it here.
        // No event is raised, as nobody can have subscribed yet.
        if (Unlocked) UnlockCells();
    }

    public event Action<ExpansionBlock, Currencies>? UnlockedEvent;
    public event Action<ExpansionBlock, bool>? CanUnlockChangedEvent;

    public int U => _entry.Index.u;
    public int V => _entry.Index.v;
    public GridIndex Origin { get; }
    public GridSize Size { get; }
    public bool CanUnlock { get; private set; }
    /// <summary>
    /// Cells without a surface, or outside the grid, count in the size but not as available: 48 of
    /// 64 give 0.75.
    /// </summary>
    public float AvailableFraction => _availableElements / (float)(Size.u * Size.v);

    public bool Unlocked
    {
        get => _storage.Get(UnlockedKey, false);
        private set => _storage.Set(UnlockedKey, value);
    }

    public void UpdateBlock(bool areNeighboursUnlocked)
    {
        bool canUnlock = !Unlocked && (areNeighboursUnlocked || _entry.InitiallyUnlocked);
        if (canUnlock == CanUnlock) return;
        CanUnlock = canUnlock;
        CanUnlockChangedEvent?.Invoke(this, canUnlock);
        // Free land is unlocked at once, after listeners have heard that it can be had. Initially
        // unlocked land needs no neighbour; automatically unlocked land still does.
        if (CanUnlock && (_entry.AutomaticallyUnlocked || _entry.InitiallyUnlocked)) Unlock(new Currencies());
    }

    public bool Unlock(Currencies spent)
    {
        if (Unlocked || !CanUnlock)
        {
            Log.Warn($"Unlocked || !CanUnlock  ({Unlocked} {CanUnlock})");
            return false;
        }
        Unlocked = true;
        // CanUnlockChangedEvent is not raised for this change, so listeners learn of it from
        // UnlockedEvent.
        CanUnlock = false;
        UnlockCells();
        UnlockedEvent?.Invoke(this, spent);
        return true;
    }

    /// <summary>Row by row.</summary>
    public IEnumerable<GridElement> Cells()
    {
        for (int v = Origin.v; v < Origin.v + Size.v; v++)
            for (int u = Origin.u; u < Origin.u + Size.u; u++)
                if (_grid.IsWithinBounds(u, v)) yield return _grid[u, v];
    }

    public override string ToString() => $"[ExpansionBlock: U={U}, V={V}, Origin={Origin}, Size={Size}, Unlocked={Unlocked}]";

    void UnlockCells()
    {
        foreach (GridElement cell in Cells()) cell.Unlocked = true;
    }
}
