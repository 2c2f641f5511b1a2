namespace Lanting;

/// <summary>The terrace where the airship lies. It leads on board, over the map: whoever has only missed a house beside it may stay.</summary>
public sealed class AirshipPlatform : GridTile, IPointerClickHandler
{
    static readonly Vector2[] Outline = [new(0, 4), new(144, 75), new(0, 146), new(-144, 75)];

    internal static SceneObject Build(string key)
    {
        SceneObject owner = new(key) { HitLayer = HitLayer.GridObjects };
        SpriteRenderer renderer = owner.Add(new SpriteRenderer { Sprite = TownPictures.AirshipPlatform() });
        owner.Add(new PolygonCollider { HitsLike = renderer }).SetPaths(Outline);
        owner.Add(new AirshipPlatform { GridTileSpriteRenderer = owner.Add(new GridTileSpriteRenderer(renderer)) });
        return owner;
    }

    /// <summary>Whoever watches the ship come sees the whole town.</summary>
    public static void StartCinematic() => Builder.TilesHidden = false;

    public void OnPointerClick(PointerEvent e)
    {
        AudioManager.Play(Clip.ButtonClick);
        Services.PopupManager.RequestPopup(new GenericPopupRequest("board_airship", enqueue: false)
            .SetTexts(Localization.Key("map.board"), Localization.Key("map.board_question"))
            .SetGreenButton(Localization.Key("map.send"), null, Board)
            .SetRedButton(Localization.Key("map.stay")));
    }

    static void Board()
    {
        AudioManager.Play(Clip.ToWorldMap);
        Const.model?.Town.IslandsManager.CloseCurrentIsland();
    }
}

/// <summary>Puts the airship's terrace on its place of the island. Where a house stands it waits until all of the place is free.</summary>
public sealed class AirshipPlatformManager : Component
{
    const string PlatformTile = "AirshipPlatform";

    IsometricGrid _grid = null!;
    Builder _builder = null!;
    RoadBuilder _roadBuilder = null!;
    GridTileProperties _properties = null!;
    GridIndex _place;
    bool _isFreed;

    public void Initialize(IslandSetup setup, IsometricGrid grid, Builder builder, RoadBuilder roadBuilder, Properties properties)
    {
        if (grid.ReadOnlyGrid || grid.FindAll<AirshipPlatform>().Count > 0) return;
        (_grid, _builder, _roadBuilder, _place) = (grid, builder, roadBuilder, setup.AirshipIndex);
        _properties = properties.GetProperties<GridTileProperties>(PlatformTile)!;
        if (!TryPlace()) grid.GridTileRemovedEvent += OnTileRemoved;
    }

    /// <summary>A house that is carried about may still come back to its place.</summary>
    protected override void OnUpdate()
    {
        if (!_isFreed || _builder.IsBuilding || _roadBuilder.IsBuildingRoad) return;
        _isFreed = false;
        if (TryPlace()) _grid.GridTileRemovedEvent -= OnTileRemoved;
    }

    void OnTileRemoved(GridTile tile) => _isFreed = true;

    bool TryPlace()
    {
        for (int u = _place.u; u > _place.u - _properties.Size.u; u--)
            for (int v = _place.v; v > _place.v - _properties.Size.v; v--)
                if (!_grid.IsWithinBounds(u, v) || _grid[u, v] is not { Unlocked: true, Tile: null }) return false;
        return _builder.BuildAt(BuildingsAssetCollection.GetAsset(PlatformTile)!, _properties, _place, false, forced: true, serialize: true);
    }
}
