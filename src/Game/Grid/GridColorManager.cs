namespace Lanting;

/// <summary>Decides the tint of every cell: owned land, land for sale, where a new building may stand, what is taken.</summary>
public sealed class GridColorManager : Component
{
    static readonly Color AvailableTileOddColor = White(0.15f), AvailableTileEvenColor = White(0.2f), OccupiedElementColor = White(0.5f);
    const float BuildableAlpha = 0.4f, ExpansionEvenAlpha = 0.25f, ExpansionOddAlpha = 0.4f;

    static readonly Vector3[] ElementTypeColors =
    [
        default, new(0.53f, 0.54f, 0.12f), new(0.42f, 0.64f, 0.79f), new(0.71f, 0.59f, 0.24f), new(0, 0.28f, 0.34f),
        new(0.69f, 0.57f, 0.32f), new(0.31f, 0.41f, 0.49f), new(0.36f, 0.23f, 0.13f)
    ];

    static readonly Vector3[] BuildableElementTypeColors =
    [
        default, new(0.94f, 0.95f, 0.42f), new(0.88f, 0.95f, 1), new(1, 0.89f, 0.53f), new(0.21f, 0.8f, 0.99f),
        new(1, 0.94f, 0.84f), new(0.67f, 0.75f, 0.84f), new(0.57f, 0.33f, 0.17f)
    ];

    IsometricGrid? _grid;
    Builder? _builder;
    KVOExpansions? _expansions;
    SurfaceType _buildableTileType;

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
        expansions.ExpansionCanUnlockChangedEvent += ResetBlock;
    }

    public void ResetAllColors() => Reset(new GridIndex(0, 0), _grid!.Size);

    protected override void OnDestroy()
    {
        if (_grid == null) return;
        _grid.GridTileAddedEvent -= ResetFootprint;
        _grid.GridTileRemovedEvent -= ResetFootprint;
        _builder!.StartBuildingEvent -= OnStartBuilding;
        _builder.StopBuildingEvent -= OnStopBuilding;
        Builder.TilesHiddenChangedEvent -= OnTilesHiddenChanged;
        _expansions!.ExpansionUnlockedEvent -= ResetBlock;
        _expansions.ExpansionCanUnlockChangedEvent -= ResetBlock;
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
        bool unlocked = block.Unlocked;
        if (Builder.TilesHidden && cell.Tile is not (null or Road) && unlocked) return OccupiedElementColor;
        if (_buildableTileType != SurfaceType.None)
            return cell.Tile != null || !unlocked || !cell.Type.Suits(_buildableTileType)
                ? GridOverlay.TransparentColor
                : Tint(BuildableElementTypeColors, cell.Type, BuildableAlpha);
        if (unlocked)
            // Squares on the sea would end in a straight edge.
            return cell.Tile != null || !cell.Type.IsLand() ? GridOverlay.TransparentColor
                : (cell.Index.u + cell.Index.v) % 2 == 0 ? AvailableTileEvenColor : AvailableTileOddColor;
        // Over open water a shade looks like a hole in the sea.
        if (!block.CanUnlock || !cell.Type.IsLand()) return GridOverlay.TransparentColor;
        return Tint(ElementTypeColors, cell.Type, (block.U + block.V) % 2 == 0 ? ExpansionEvenAlpha : ExpansionOddAlpha);
    }

    static Color Tint(Vector3[] colors, SurfaceType ground, float alpha) => new(new Microsoft.Xna.Framework.Vector4(colors[(int)ground], alpha));
    static Color White(float alpha) => new(1, 1, 1, alpha);
}
