namespace Lanting;

/// <summary>
/// The cells of the open island and the tiles on them. Tiles are told to the save as they come and go; an entry that this
/// version can't read stays in the save untouched until something else is built at its place.
/// </summary>
public sealed partial class IsometricGrid : Component
{
    /// <summary>As far as the log tells names that nobody knows.</summary>
    const int LongestName = 40;

    readonly Dictionary<GridIndex, GridTile> _tiles = [];
    readonly Dictionary<string, GridTile> _gridTiles = [];
    readonly HashSet<SurfaceType> _availableElementTypes = [];

    /// <summary>Tiles that are being moved, and where they stand until they land.</summary>
    readonly Dictionary<GridTile, GridIndex> _lifted = [];

    readonly Drawable? _gridLines;
    GridElement[,] _elements = new GridElement[0, 0];
    StorageDictionary _storage = new();
    IslandServices _services = null!;

    public IsometricGrid(Drawable? gridLines = null) => _gridLines = gridLines;

    public event Action<GridTile>? GridTileAddedEvent;
    public event Action<GridTile>? GridTileRemovedEvent;

    Action? _onceStanding;

    public GridSize Size { get; private set; }

    /// <summary>Everything that was saved stands in its place.</summary>
    public bool Stands { get; private set; }
    public GridOverlay? GridOverlay { get; private set; }
    public RectF IslandWorldBounds { get; private set; }
    public bool ReadOnlyGrid { get; private set; }
    public IReadOnlyCollection<GridTile> Tiles => _tiles.Values;
    public IReadOnlyCollection<SurfaceType> AvailableElementTypes => _availableElementTypes;

    public GridElement this[int u, int v] => _elements[u, v];
    public GridElement this[GridIndex index] => _elements[index.u, index.v];

    public void Initialize(StorageDictionary storage, IslandSetup setup, IslandServices services, GridOverlay overlay, bool readOnly)
    {
        _storage = storage;
        _services = services;
        GridOverlay = overlay;
        ReadOnlyGrid = readOnly;
        Size = setup.Size;
        IslandWorldBounds = setup.IslandBounds;
        overlay.Initialize(setup.Size, setup.Offset, readOnly);

        _elements = new GridElement[Size.u, Size.v];
        for (int u = 0; u < Size.u; u++)
            for (int v = 0; v < Size.v; v++)
            {
                _elements[u, v] = new GridElement(this, new GridIndex(u, v), setup[u, v]);
                _availableElementTypes.Add(setup[u, v]);
            }
        Deserialize();
        Stands = true;
        _onceStanding?.Invoke();
        _onceStanding = null;
    }

    /// <summary>For tiles that reach out to others: while the town is read, half of them are still missing.</summary>
    public void OnceStanding(Action action)
    {
        if (Stands) action();
        else _onceStanding += action;
    }

    /// <summary>A session that begins anew leaves without closing what was being placed.</summary>
    protected override void OnDestroy() => Const.showGrid = false;

    protected override void OnUpdate()
    {
        if (_gridLines != null && _gridLines.Enabled != Const.showGrid) _gridLines.Enabled = Const.showGrid;
    }

    public GridTile? GetTileAt(GridIndex index) => IsWithinBounds(index) ? this[index].Tile : null;

    /// <summary>Also one that is being moved.</summary>
    public GridTile? GetGridTileByUniqueIdentifier(string id) => _gridTiles.GetValueOrDefault(id);

    public bool IsWithinBounds(GridIndex index) => IsWithinBounds(index.u, index.v);

    public bool IsWithinBounds(int u, int v) => (uint)u < (uint)Size.u && (uint)v < (uint)Size.v;

    /// <summary>Whether a footprint whose largest corner is <paramref name="index"/> lies in the grid.</summary>
    public bool IsWithinBounds(GridIndex index, GridSize size) =>
        size.u <= 0 || size.v <= 0 || (IsWithinBounds(index) && IsWithinBounds(index.u - size.u + 1, index.v - size.v + 1));

    public bool ElementTypeAvailable(SurfaceType type) => type == SurfaceType.AnyTypeOfLand || _availableElementTypes.Contains(type);

    public List<T> FindAll<T>() where T : GridTile => [.. _tiles.Values.OfType<T>()];

    /// <summary>Tiles that touch the footprint widened by <paramref name="range"/> cells on every side.</summary>
    public HashSet<T> FindInRange<T>(GridTile tile, int range) where T : GridTile
    {
        HashSet<T> found = [];
        (GridIndex index, GridSize size) = (tile.Index, tile.Properties.Size);
        for (int u = Math.Max(0, index.u - range - size.u + 1); u <= Math.Min(Size.u - 1, index.u + range); u++)
            for (int v = Math.Max(0, index.v - range - size.v + 1); v <= Math.Min(Size.v - 1, index.v + range); v++)
                if (_elements[u, v].Tile is T other && other != tile) found.Add(other);
        return found;
    }

    /// <summary>What stands along the four sides of a tile, once for each cell that touches it.</summary>
    public List<GridTile> GetNeighbourTiles(GridTile tile) => GetNeighbourTiles(tile.Index, tile.Properties.Size);

    public List<GridTile> GetNeighbourTiles(GridIndex index, GridSize size)
    {
        List<GridTile> neighbours = [];
        (int u, int v) = index;
        for (int row = v; row > v - size.v; row--)
        {
            Add(u + 1, row);
            Add(u - size.u, row);
        }
        for (int column = u; column > u - size.u; column--)
        {
            Add(column, v + 1);
            Add(column, v - size.v);
        }
        return neighbours;

        void Add(int cellU, int cellV)
        {
            if (GetTileAt(new GridIndex(cellU, cellV)) is { } neighbour) neighbours.Add(neighbour);
        }
    }

    /// <summary>Large tiles come up as often as the cells they cover.</summary>
    public GridTile? FindRandomGridTile(Predicate<GridTile>? predicate = null)
    {
        List<GridTile> found = [];
        foreach (GridElement element in _elements)
            if (element.Tile is { } tile && predicate?.Invoke(tile) != false) found.Add(tile);
        return found.PickRandom();
    }

    /// <summary>Registers a tile. Callers have made sure that its cells are free.</summary>
    public void AddTileAt(GridTile tile, GridIndex index, bool serialize)
    {
        if (!IsWithinBounds(index, tile.Properties.Size) || !IsWithinBounds(index))
        {
            Log.Warn($"Index '{index}' for '{tile.Owner.Name}' is out of bounds");
            return;
        }
        SetCells(index, tile.Properties.Size, tile);
        _tiles[index] = tile;
        tile.Owner.SetParent(Owner);
        tile.Index = index;
        tile.Status = GridTileStatus.Created;
        _gridTiles[tile.UniqueIdentifier] = tile;

        if (serialize)
        {
            Serialize(tile);
            DropUnreadEntries(index, tile.Properties.Size);
        }
        GridTileAddedEvent?.Invoke(tile);
    }

    /// <summary>Takes a tile off the grid. Without <paramref name="serialize"/> it is only lifted, and the save keeps it at its place.</summary>
    public void RemoveAtIndex(GridIndex index, GridSize size, bool serialize)
    {
        if (!_tiles.TryGetValue(index, out GridTile? tile))
        {
            Log.Warn($"Tile does not exist at {index}.");
            return;
        }
        SetCells(index, size, null);
        if (serialize) _storage.Remove(index.ToString());
        else _lifted[tile] = index;
        if (serialize) _gridTiles.Remove(tile.UniqueIdentifier);
        _tiles.Remove(index);
        GridTileRemovedEvent?.Invoke(tile);
    }

    /// <summary>A lifted tile that will not land again leaves the save as well.</summary>
    public void Forget(GridTile tile)
    {
        _gridTiles.Remove(tile.UniqueIdentifier);
        if (_lifted.Remove(tile, out GridIndex start) && !_tiles.ContainsKey(start)) _storage.Remove(start.ToString());
    }

    /// <summary>Writes every tile anew. A tile that fails keeps the entry it had.</summary>
    public void Serialize()
    {
        if (ReadOnlyGrid) return;
        foreach (GridTile tile in _tiles.Values) Serialize(tile);
    }

    /// <summary>The entry is complete before it takes the place of the old one, so that an error never costs a building.</summary>
    void Serialize(GridTile tile)
    {
        if (ReadOnlyGrid) return;
        try
        {
            StorageDictionary entry = new();
            entry.Set("Index", tile.Index);
            entry.Set("Mirrored", tile.Mirrored);
            entry.Set("PrefabName", tile.Owner.Name);
            entry.Set("GridTile", tile.Serialize());
            _storage.Set(tile.Index.ToString(), entry);
            if (_lifted.Remove(tile, out GridIndex start) && start != tile.Index) _storage.Remove(start.ToString());
        }
        catch (Exception error)
        {
            Log.Exception(error, $"Saving {tile.Owner}");
        }
    }

    /// <summary>Or a version that can read them would put two houses into one place.</summary>
    void DropUnreadEntries(GridIndex index, GridSize size)
    {
        for (int v = index.v; v > index.v - size.v; v--)
            for (int u = index.u; u > index.u - size.u; u--)
                if (new GridIndex(u, v) is var below && below != index) _storage.Remove(below.ToString());
    }

    void Deserialize()
    {
        // A friend's save may claim anything. The own one keeps what this version can't read.
        if (ReadOnlyGrid && _storage.InternalDictionary.Count > Size.u * Size.v) throw new InvalidDataException("More stands here than there is room for.");
        foreach (string key in _storage.InternalDictionary.Keys.ToArray())
        {
            try
            {
                Deserialize(_storage.GetStorageDict(key));
            }
            catch (Exception error)
            {
                Log.Exception(error, $"Loading what stands at {key}");
            }
        }
    }

    void Deserialize(StorageDictionary entry)
    {
        string name = entry.Get("PrefabName", "");
        GridIndex index = entry.GetModel("Index", storage => new GridIndex(storage), GridIndex.invalid);
        if (BuildingsAssetCollection.GetAsset(name) is not { } template)
        {
            Log.Error($"There is no template called '{name[..Math.Min(name.Length, LongestName)]}' for what stands at {index}.");
            return;
        }
        GridTile sample = template.Sample.Need<GridTile>();
        if (ReadOnlyGrid && !sample.CanShowOnReadOnlyGrid) return;
        if (_services.Properties.GetProperties<GridTileProperties>(name) is not { } properties) return;
        if (!IsWithinBounds(index) || !IsWithinBounds(index, properties.Size))
        {
            Log.Warn($"Index '{index}' for '{name}' is out of bounds");
            return;
        }

        StorageDictionary node = entry.GetStorageDict("GridTile");
        GridTile tile = (ReadOnlyGrid && sample is not (Road or Scenery or AirshipPlatform) ? ReadOnlyWrapper.Template : template).Create<GridTile>(Owner);
        try
        {
            if (tile is ReadOnlyWrapper wrapper) wrapper.Initialize(node, sample, _services, properties);
            else tile.Initialize(node, _services, properties, index);
            tile.Owner.Name = name;
            AddTileAt(tile, index, false);
        }
        catch
        {
            DropHalfMade(tile, index);
            throw;
        }
    }

    /// <summary>Its entry stays in the save for a version that can read it.</summary>
    void DropHalfMade(GridTile tile, GridIndex index)
    {
        if (_tiles.GetValueOrDefault(index) == tile)
        {
            SetCells(index, tile.Properties.Size, null);
            _tiles.Remove(index);
            _gridTiles.Remove(tile.UniqueIdentifier);
        }
        tile.Owner.Destroy();
    }

    void SetCells(GridIndex index, GridSize size, GridTile? tile)
    {
        for (int v = index.v; v > index.v - size.v; v--)
            for (int u = index.u; u > index.u - size.u; u--) _elements[u, v].Tile = tile;
    }
}
