namespace Lanting;

/// <summary>
/// Tints the cells of owned land while something is placed: where it may stand, what is free, what is taken. At other times the ground
/// is left as it was painted; <see cref="LandBorder"/> shows what is owned.
/// </summary>
public sealed class GridColorManager : Component
{
    static readonly Color AvailableTileOddColor = White(0.12f), AvailableTileEvenColor = White(0.2f), OccupiedElementColor = White(0.5f);
    const float BuildableAlpha = 0.4f;

    static readonly Vector3[] BuildableElementTypeColors =
    [
        default, new(0.94f, 0.95f, 0.42f), new(0.88f, 0.95f, 1), new(1, 0.89f, 0.53f), new(0.21f, 0.8f, 0.99f),
        new(1, 0.94f, 0.84f), new(0.67f, 0.75f, 0.84f), new(0.57f, 0.33f, 0.17f)
    ];

    IsometricGrid? _grid;
    Builder? _builder;
    KVOExpansions? _expansions;
    SurfaceType _buildableTileType;
    bool _showsGrid;

    public void Initialize(IsometricGrid grid, Builder builder, KVOExpansions expansions)
    {
        (_grid, _builder, _expansions) = (grid, builder, expansions);
        ResetAllColors();
        grid.GridTileAddedEvent += ResetFootprint;
        grid.GridTileRemovedEvent += ResetFootprint;
        builder.StartBuildingEvent += OnStartBuilding;
        builder.StopBuildingEvent += OnStopBuilding;
        Builder.TilesHiddenChangedEvent += OnTilesHiddenChanged;
        expansions.ExpansionUnlockedEvent += ResetBlock;
    }

    public void ResetAllColors() => Reset(GridIndex.invalid with { u = 0, v = 0 }, _grid!.Size);

    protected override void OnUpdate()
    {
        if (_grid == null || _showsGrid == Const.showGrid) return;
        _showsGrid = Const.showGrid;
        ResetAllColors();
    }

    protected override void OnDestroy()
    {
        if (_grid == null) return;
        _grid.GridTileAddedEvent -= ResetFootprint;
        _grid.GridTileRemovedEvent -= ResetFootprint;
        _builder!.StartBuildingEvent -= OnStartBuilding;
        _builder.StopBuildingEvent -= OnStopBuilding;
        Builder.TilesHiddenChangedEvent -= OnTilesHiddenChanged;
        _expansions!.ExpansionUnlockedEvent -= ResetBlock;
        _grid = null;
    }

    void OnStartBuilding(SurfaceType required)
    {
        _buildableTileType = required;
        ResetAllColors();
    }

    void OnStopBuilding()
    {
        _buildableTileType = SurfaceType.None;
        ResetAllColors();
    }

    void OnTilesHiddenChanged(bool hidden) => ResetAllColors();

    void ResetFootprint(GridTile tile)
    {
        GridSize size = tile.Properties.Size;
        Reset(new GridIndex(tile.Index.u - size.u + 1, tile.Index.v - size.v + 1), size);
    }

    void ResetBlock(ExpansionBlock block) => Reset(block.Origin, block.Size);

    void Reset(GridIndex origin, GridSize size)
    {
        for (int v = origin.v; v < origin.v + size.v; v++)
            for (int u = origin.u; u < origin.u + size.u; u++)
                if (_grid!.IsWithinBounds(u, v) && _expansions!.GetBlockForIndex(new GridIndex(u, v)) is { } block)
                    _grid[u, v].Color = GetColorForElement(_grid[u, v], block);
    }

    Color GetColorForElement(GridElement cell, ExpansionBlock block)
    {
        if (!block.Unlocked) return GridOverlay.TransparentColor;
        if (Builder.TilesHidden && cell.Tile is not (null or Road)) return OccupiedElementColor;
        if (cell.Tile != null) return GridOverlay.TransparentColor;
        if (_buildableTileType != SurfaceType.None)
            return cell.Type.Suits(_buildableTileType) ? Tint(BuildableElementTypeColors, cell.Type, BuildableAlpha) : GridOverlay.TransparentColor;
        if (!_showsGrid || !cell.Type.IsLand()) return GridOverlay.TransparentColor;
        return (cell.Index.u + cell.Index.v) % 2 == 0 ? AvailableTileEvenColor : AvailableTileOddColor;
    }

    static Color Tint(Vector3[] colors, SurfaceType ground, float alpha) => new(new Microsoft.Xna.Framework.Vector4(colors[(int)ground], alpha));
    static Color White(float alpha) => new(1, 1, 1, alpha);
}
