/*
 * Holds the state of one rectangle of land: ownership, price, the sign that sells it and the chest
 * it may hide. UpdateBlock is told about the neighbours, works out CanUnlock and then brings sign
 * and chest in line with it; Unlock takes the land over, removes the sign and tells the listeners.
 * Ownership, price and the places of sign and chest are kept in the storage, while the tiles
 * themselves are looked up on the grid when BuySign or Chest is read. Those two properties
 * therefore do work and can change state.
 */
namespace Lanting;

/// <summary>
/// A piece of land that can be owned. It can be had when it touches land the player owns, and says so with a sign; some land
/// hides a chest. Ownership is saved and final, and so is a price once somebody has asked for it.
/// </summary>
public sealed class ExpansionBlock
{
    const string UnlockedKey = "Unlocked", PriceKey = "Price", BuySignIndexKey = "BuySignIndex", ChestIndexKey = "ChestIndex", PlacedChestKey = "PlacedChest";
    const string SignTile = "BuySign", ChestTile = "ExpansionChest";
    const int GoldStep = 5, LeastGold = 10, FirstGold = 25;

    readonly StorageDictionary _storage;
    readonly Multipliers _multipliers;
    readonly IsometricGrid _grid;
    readonly Builder _builder;
    readonly ExpansionCostManager _costManager;
    readonly Properties _properties;
    readonly IslandSetup.Expansion _entry;
    readonly int _availableElements;
    BuySign? _buySign;
    ExpansionChest? _chest;

    public ExpansionBlock(StorageDictionary storage, Multipliers multipliers, IsometricGrid grid, Builder builder, ExpansionCostManager costManager, Properties properties,
        IslandSetup.Expansion entry, GridIndex origin, GridSize size)
    {
        (_storage, _multipliers, _grid, _builder, _costManager, _properties) = (storage, multipliers, grid, builder, costManager, properties);
        (_entry, Origin, Size) = (entry, origin, size);
        foreach (GridElement cell in Cells())
            if (cell.Type != SurfaceType.None) _availableElements++;
        if (Unlocked) UnlockCells();
        // Reading the property is the point: it finds a saved chest on the grid and ties it to
        // this block, so the grid's tiles must be there before the block is made.
        _ = Chest;
    }

    public event Action<ExpansionBlock, Currencies>? UnlockedEvent;
    public event Action<ExpansionBlock, bool>? CanUnlockChangedEvent;

    public int U => _entry.Index.u;
    public int V => _entry.Index.v;
    public GridIndex Origin { get; }
    public GridSize Size { get; }
    public bool CanUnlock { get; private set; }
    public float AvailableFraction => _availableElements / (float)(Size.u * Size.v);

    public bool Unlocked
    {
        get => _storage.Get(UnlockedKey, false);
        private set => _storage.Set(UnlockedKey, value);
    }

    /// <summary>Its cash or its gold, whichever the player likes to pay.</summary>
    public Currencies Price
    {
        get
        {
            // A saved price wins, so later changes of the gold counter, the cash cost or the
            // multiplier don't move it.
            if (_storage.Contains(PriceKey)) return _storage.GetModel(PriceKey, node => new Currencies(node), new Currencies());
            Currencies price = CalculatePrice();
            _storage.Set(PriceKey, price);
            return price;
        }
    }

    /// <summary>None when something else stands at the place by now.</summary>
    public BuySign? BuySign
    {
        get
        {
            // A tile that still exists is returned at once. Otherwise the saved index is followed,
            // and with no index there is nothing to look for.
            if (_buySign.Exists() || BuySignIndex.isInvalid) return _buySign;
            _buySign = _grid.GetTileAt(BuySignIndex) as BuySign;
            // Another tile stands there, or none. Forgetting the index stops further searches and
            // lets UpdateBuySign place a new sign.
            if (_buySign == null) BuySignIndex = GridIndex.invalid;
            else _buySign.Initialize(this);
            return _buySign;
        }
    }

    public ExpansionChest? Chest
    {
        get
        {
            if (_chest.Exists() || ChestIndex.isInvalid) return _chest;
            _chest = _grid.GetTileAt(ChestIndex) as ExpansionChest;
            // A chest found again was there before, so it is initialized without entering; a newly
            // placed one passes true.
            _chest?.Initialize(this, enter: false);
            return _chest;
        }
    }

    public GridIndex BuySignIndex { get => ReadIndex(BuySignIndexKey); private set => WriteIndex(BuySignIndexKey, value); }
    public GridIndex ChestIndex { get => ReadIndex(ChestIndexKey); private set => WriteIndex(ChestIndexKey, value); }

    /// <summary>A block has a chest once.</summary>
    public bool PlacedChest
    {
        get => _storage.Get(PlacedChestKey, false);
        private set => _storage.Set(PlacedChestKey, value);
    }

    public void UpdateBlock(bool areNeighboursUnlocked)
    {
        // Land the player owns can't be unlocked again. Initially unlocked land needs no
        // neighbours.
        bool canUnlock = !Unlocked && (areNeighboursUnlocked || _entry.InitiallyUnlocked);
        if (canUnlock != CanUnlock)
        {
            CanUnlock = canUnlock;
            CanUnlockChangedEvent?.Invoke(this, canUnlock);
            // Unlock sets CanUnlock back to false, so the two updates below already see the land
            // as owned, and no sign is put up for land that comes free.
            if (CanUnlock && (_entry.AutomaticallyUnlocked || _entry.InitiallyUnlocked)) Unlock(new Currencies());
        }
        UpdateBuySign();
        UpdateExpansionChest();
    }

    public bool Unlock(Currencies spent)
    {
        if (Unlocked || !CanUnlock)
        {
            Log.Warn($"Unlocked || !CanUnlock  ({Unlocked} {CanUnlock})");
            return false;
        }
        Unlocked = true;
        CanUnlock = false;
        UnlockCells();
        // CanUnlock is false by now, which makes this remove the sign. It happens before the
        // event, so listeners find the cells unlocked and the sign gone.
        UpdateBuySign();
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

    /// <summary>Cash rises along the list, gold with each block paid in gold; both with the land that the block has.</summary>
    Currencies CalculatePrice()
    {
        // A block without any land costs nothing; the least cash cost is not applied to it.
        if (_availableElements == 0) return new Currencies();
        // Decimals keep the rounding below exact. A block of 8 by 8 cells with 48 of land has a
        // share of 0.75.
        decimal share = (decimal)_availableElements / (Size.u * Size.v);
        // The lower limit applies before the multiplier, so a multiplier below 1 can still bring
        // the price under it.
        decimal cash = Math.Max(ExpansionCostManager.LeastCashCost, _costManager.GetCashCost() * share) * _multipliers.GetMultiplier(MultiplierType.ExpansionCashCost);
        if (cash <= 0)
        {
            Log.Error($"Land for {cash} is no land for sale.");
            cash = ExpansionCostManager.LeastCashCost;
        }
        // Finds the largest power of ten that is not above the cash, and rounds up to a twentieth
        // of it. Cash of 1234 gives a magnitude of 1000 and a step of 50, so the price becomes
        // 1250.
        decimal magnitude = 1;
        while (magnitude * 10 <= cash) magnitude *= 10;
        decimal step = magnitude / 20;
        // With a counter of 2 the full block costs 5 * 2 + 25 = 35 gold. Half the land makes 17.5,
        // which is rounded up to 20, the next multiple of 5.
        decimal gold = share * Math.Max(LeastGold, GoldStep * KVOExpansions.GoldCostCounter + FirstGold);
        return new Currencies(
        [
            Currency.CashCurrency(step * Math.Ceiling(cash / step)), Currency.GoldCurrency(GoldStep * Math.Ceiling(gold / GoldStep))
        ]);
    }

    void UpdateBuySign()
    {
        // Nothing to do when a sign is wanted and stands, or is not wanted and is missing. Reading
        // BuySign may first find the saved one again, so no second sign is placed after loading.
        if (_grid.ReadOnlyGrid || CanUnlock == BuySign.Exists()) return;
        if (!CanUnlock)
        {
            BuySign!.DestroyTile();
            (_buySign, BuySignIndex) = (null, GridIndex.invalid);
            return;
        }
        List<GridElement> land = Land();
        if (land.Count == 0) return;
        int minU = land.Min(cell => cell.Index.u), minV = land.Min(cell => cell.Index.v);
        // The middle of the rectangle round the land, rounded down: u from 4 to 9 gives 4 + 5 / 2
        // = 6. That cell may itself have no land, which is why the places are sorted by their
        // distance from it.
        GridIndex centre = new(minU + (land.Max(cell => cell.Index.u) - minU) / 2, minV + (land.Max(cell => cell.Index.v) - minV) / 2);
        if (Place(SignTile, land.OrderBy(cell => Square(cell.Index.u - centre.u) + Square(cell.Index.v - centre.v))) is not BuySign sign) return;
        (_buySign, BuySignIndex) = (sign, sign.Index);
        // Plants are cleared only once the sign stands, as its final place decides which of them
        // hide it. Only plants on this block's own land are looked at.
        foreach (GridElement cell in land)
            if (cell.Tile is Scenery plant && sign.IsHiddenBy(plant.Index)) plant.DestroyTile();
        sign.Initialize(this);

        static int Square(int value) => value * value;
    }

    void UpdateExpansionChest()
    {
        // A chest may appear on land that is owned or can be had. PlacedChest stays true when the
        // chest has gone, so it is not replaced.
        if (_grid.ReadOnlyGrid || !_entry.HasExpansionChest || !Unlocked && !CanUnlock || PlacedChest || Chest.Exists()) return;
        List<GridElement> land = Land();
        // The places are tried in random order, so the chest lands on a random cell among those
        // that take it.
        Dice.Shuffle(land);
        // If no cell takes the chest, PlacedChest stays false and the next UpdateBlock tries
        // again.
        if (Place(ChestTile, land) is not ExpansionChest chest) return;
        (_chest, ChestIndex, PlacedChest) = (chest, chest.Index, true);
        chest.Initialize(this, enter: true);
    }

    List<GridElement> Land() => [.. Cells().Where(cell => cell.Type != SurfaceType.None)];

    /// <summary>At the first place that takes it. Scenery makes room, nothing else does.</summary>
    GridTile? Place(string key, IEnumerable<GridElement> places)
    {
        // Without both a template and properties for the key nothing can be built, and no scenery
        // is touched.
        if (BuildingsAssetCollection.GetAsset(key) is not { } template || _properties.GetProperties<GridTileProperties>(key) is not { } properties) return null;
        foreach (GridElement place in places)
        {
            // Scenery goes first, so that the test of the cell below sees it without the plant.
            // Any other tile stays, and the search moves on.
            if (place.Tile is Scenery scenery) scenery.DestroyTile();
            if (place.Tile == null && _builder.BuildAt(template, properties, place.Index, false, forced: true, serialize: true)) return place.Tile;
        }
        return null;
    }

    GridIndex ReadIndex(string key) => _storage.GetModel(key, node => new GridIndex(node), GridIndex.invalid);

    void WriteIndex(string key, GridIndex index)
    {
        // An invalid index is stored as a missing key, which ReadIndex turns back into
        // GridIndex.invalid.
        if (index.isInvalid) _storage.Remove(key);
        else _storage.Set(key, index);
    }
}
