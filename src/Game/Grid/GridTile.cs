namespace Lanting;

public enum GridTileStatus { None, Preview, Moving, Created, Destroyed }

/// <summary>
/// Anything that stands on an island's grid: its place, look, identity and the services its class works with.
/// Its index is the cell of its footprint with the largest u and v; its picture hangs from that cell's lower corner.
/// </summary>
public abstract class GridTile : Component
{
    const string MirroredKey = "Mirrored";
    const string UniqueIdentifierKey = "UniqueIdentifier";

    /// <summary>How much of the colour is added to the picture. More would burn it out.</summary>
    const float PulseStrength = 80;

    StorageDictionary _storage = new();
    IslandServices? _services;
    GridTileStatus _status;
    GridIndex _index;
    bool _mirrored;
    Routine? _pulseRoutine;

    /// <summary>The tile disappears while the bare grid is looked at.</summary>
    public bool CanHide { get; protected set; } = true;
    public bool CanShowOnReadOnlyGrid { get; init; } = true;

    /// <summary>A building, the player's own or in a town that is visited.</summary>
    public virtual bool IsHouse => false;
    public int OrderOffset { get; set; }
    public required GridTileSpriteRenderer GridTileSpriteRenderer { get; init; }

    public GridTileProperties Properties { get; private set; } = null!;
    public string UniqueIdentifier { get; private set; } = "";
    public bool Hidden { get; private set; }

    protected StorageDictionary Storage => _storage;
    protected bool IsInitialized => _services != null;
    protected IslandServices Services => _services ?? throw new InvalidOperationException($"{Owner} is not initialised.");
    protected IsometricGrid IsometricGrid => Services.IsometricGrid;

    public GridElement Element => IsometricGrid[_index];
    public SpriteRenderer SpriteRenderer => GridTileSpriteRenderer.SpriteRenderer;
    public List<ChildSpriteRenderer> ChildSpriteRenderers => GridTileSpriteRenderer.ChildSpriteRenderers;

    /// <summary>Centre of the footprint.</summary>
    public GridPoint Middle => new(_index.u + 1 - Properties.Size.u * 0.5f, _index.v + 1 - Properties.Size.v * 0.5f);

    public GridIndex Index
    {
        get => _index;
        set
        {
            _index = value;
            UpdateTransform();
        }
    }

    public GridTileStatus Status
    {
        get => _status;
        set
        {
            if (_status == value) return;
            GridTileStatus before = _status;
            _status = value;
            OnStatusChanged(before);
        }
    }

    /// <summary>Shows at the next <see cref="UpdateTransform"/>.</summary>
    public bool Mirrored
    {
        get => _mirrored;
        set
        {
            if (_mirrored == value) return;
            _mirrored = value;
            OnMirroredChanged(value);
        }
    }

    public virtual void Initialize(StorageDictionary storage, IslandServices services, GridTileProperties properties, GridIndex? index = null)
    {
        Properties = properties;
        _services = services;
        Deserialize(storage);
        if (index != null) _index = index.Value;
        Builder.TilesHiddenChangedEvent += OnTilesHiddenChanged;
        OnTilesHiddenChanged(Builder.TilesHidden);
    }

    public virtual void Deserialize(StorageDictionary storage)
    {
        _storage = storage;
        UniqueIdentifier = storage.Get(UniqueIdentifierKey, "");
        if (UniqueIdentifier.Length == 0) UniqueIdentifier = Guid.NewGuid().ToString();
        Mirrored = storage.Get(MirroredKey, false);
    }

    public virtual StorageDictionary Serialize()
    {
        _storage.Set(MirroredKey, _mirrored);
        _storage.Set(UniqueIdentifierKey, UniqueIdentifier);
        return _storage;
    }

    public virtual void UpdateTransform()
    {
        Vector2 origin = Element.Origin;
        UpdateSortingOrder();
        Transform.LocalPosition = new Vector3(origin, 0);
        Transform.LocalScale = new Vector3(_mirrored ? -1 : 1, 1, 1);
    }

    /// <summary>What lies further down the screen draws later; ten steps between diagonals leave room for parts.</summary>
    public virtual void UpdateSortingOrder() => SetSortingOrder((_index.u + _index.v - Properties.Size.u) * 10 + OrderOffset + 1);

    public void SetSortingOrder(int order) => GridTileSpriteRenderer.SetSortingOrder(order);
    public void SetColor(Color color) => GridTileSpriteRenderer.SetColor(color);
    public void SetMaterial(Material material) => GridTileSpriteRenderer.SetMaterial(material);

    public void DestroyTile()
    {
        Status = GridTileStatus.Destroyed;
        if (_services != null)
        {
            if (IsometricGrid.Exists() && IsometricGrid.Tiles.Contains(this)) IsometricGrid.RemoveAtIndex(_index, Properties.Size, true);
            else IsometricGrid.Forget(this);
        }
        Owner.Destroy();
    }

    /// <summary>Takes over another tile's looks.</summary>
    public void CopyGridTilePrefab(GridTile other)
    {
        OrderOffset = other.OrderOffset;
        GridTileSpriteRenderer.Copy(other.GridTileSpriteRenderer);
    }

    /// <summary>Takes over another tile's place and looks.</summary>
    public void CopyGridTile(GridTile other)
    {
        Properties = other.Properties;
        Mirrored = other.Mirrored;
        Index = other.Index;
        CopyGridTilePrefab(other);
        OnHiddenChanged(Hidden);
    }

    /// <summary>Glows up to the colour and back, in twice the duration.</summary>
    public void PulseColor(Color color, float duration)
    {
        TryStopPulseRoutine();
        _pulseRoutine = Run(Pulse(color, duration));
        SetMaterial(Material.AddColor);
    }

    public void TryStopPulseRoutine()
    {
        if (_pulseRoutine == null) return;
        StopRoutine(_pulseRoutine);
        _pulseRoutine = null;
        SetMaterial(Material.Normal);
        SetColor(Color.White);
    }

    protected virtual void OnStatusChanged(GridTileStatus before) { }
    protected virtual void OnMirroredChanged(bool mirrored) { }
    protected virtual void OnHiddenChanged(bool hidden) => GridTileSpriteRenderer.SetHidden(hidden);

    protected override void OnDisable() => TryStopPulseRoutine();
    protected override void OnDestroy() => Builder.TilesHiddenChangedEvent -= OnTilesHiddenChanged;

    void OnTilesHiddenChanged(bool hidden)
    {
        if (!CanHide || hidden == Hidden) return;
        Hidden = hidden;
        OnHiddenChanged(hidden);
    }

    IEnumerator Pulse(Color color, float duration)
    {
        float half = duration * 0.5f;
        for (float elapsed = 0; elapsed < duration;)
        {
            elapsed += Services.Timing.GetDeltaTime(DeltaTimeType.Animation) * 0.5f;
            float strength = half - Math.Abs(elapsed % duration - half);
            SetColor(Color.Lerp(Color.Black, color, strength) with { A = (byte)(PulseStrength * (1 - 0.5f * TownPictures.Folk.Dusk)) }); // it must not lift a house out of the night
            yield return null;
        }
        TryStopPulseRoutine();
    }
}
