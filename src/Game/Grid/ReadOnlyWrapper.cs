namespace Lanting;

/// <summary>Stands for a building in a friend's town: it looks like one and does nothing.</summary>
public sealed class ReadOnlyWrapper : GridTile
{
    public enum BuildingType { Unknown = -1, Residential, Community, Commercial, Decoration, Landmark, Scenery }

    public static readonly Template Template = new("ReadOnlyWrapper", () =>
    {
        SceneObject owner = new("ReadOnlyWrapper");
        GridTileSpriteRenderer looks = owner.Add(new GridTileSpriteRenderer(owner.Add(new SpriteRenderer())));
        owner.Add(new ReadOnlyWrapper(owner.Add(new GridTileIconManager()), owner.Add(new CurrencyAnimationSource())) { GridTileSpriteRenderer = looks });
        return owner;
    });

    readonly GridTileIconManager _gridTileIconManager;
    readonly CurrencyAnimationSource _currencyAnimationSource;
    VisitingLandmarkView? _landmarkView;
    VisitingUpgradableBuildingView? _upgradableView;

    ReadOnlyWrapper(GridTileIconManager icons, CurrencyAnimationSource currencySource) => (_gridTileIconManager, _currencyAnimationSource) = (icons, currencySource);

    public override bool IsHouse => true;
    public BuildingType Type { get; private set; } = BuildingType.Unknown;

    /// <param name="storage">What the friend's save holds of the building.</param>
    /// <param name="sample">The building as it stands in its template.</param>
    public void Initialize(StorageDictionary storage, GridTile sample, IslandServices services, GridTileProperties properties)
    {
        _gridTileIconManager.Initialize(services.OverlayManager);
        Initialize(storage, services, properties);
        CanHide = sample.CanHide;
        CopyGridTilePrefab(sample);
        Type = sample switch
        {
            KVOLandmarkBuilding => BuildingType.Landmark,
            KVOCommercialBuilding => BuildingType.Commercial,
            KVOCommunityBuilding => BuildingType.Community,
            KVOResidentialBuilding => BuildingType.Residential,
            KVODecoration => BuildingType.Decoration,
            _ => BuildingType.Unknown
        };
        int level = storage.Get(UpgradableBuilding.LevelKey, 0);
        if (sample is Building) BuildingView.Show(GridTileSpriteRenderer, properties.BaseKey, level, Mirrored);
        if (Type == BuildingType.Landmark)
        {
            _landmarkView = Owner.Add<VisitingLandmarkView>();
            _landmarkView.Initialize(storage, this, IsometricGrid);
        }
        if (sample is UpgradableBuilding && Type != BuildingType.Decoration)
        {
            _upgradableView = Owner.Add<VisitingUpgradableBuildingView>();
            _upgradableView.Initialize(level, this);
        }
        _currencyAnimationSource.Initialize(this);
    }

    public override void UpdateSortingOrder()
    {
        base.UpdateSortingOrder();
        _landmarkView?.UpdateSortingOrder(SpriteRenderer.SortingOrder);
        _upgradableView?.UpdateSortingOrder(SpriteRenderer.SortingOrder);
    }

    public bool IsOfType(IReadOnlyCollection<BuildingType>? types) => types?.Contains(Type) == true;
}
