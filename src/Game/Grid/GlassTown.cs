namespace Lanting;

/// <summary>While roads are laid, houses turn to glass, and so do the trees before the player's land, so that the ground behind them shows.</summary>
public sealed class GlassTown : Component
{
    const float GlassOpacity = 0.45f, FadeSeconds = 0.25f;

    readonly List<Renderer> _standing = [];
    IsometricGrid? _grid;
    RoadBuilder _roadBuilder = null!;
    float _opacity = 1;

    public void Initialize(IsometricGrid grid, RoadBuilder roadBuilder) => (_grid, _roadBuilder) = (grid, roadBuilder);

    protected override void OnUpdate()
    {
        if (_grid == null) return;
        float wanted = _roadBuilder.IsBuildingRoad ? GlassOpacity : 1;
        if (_opacity == wanted) return;
        if (_opacity == 1)
            foreach (GridTile tile in _grid.Tiles)
                if (tile is Building || tile is Scenery && StandsBeforeOwnLand(tile.Index)) tile.Owner.Collect(_standing);
        float step = Time.UnscaledDelta / FadeSeconds;
        _opacity += Math.Clamp(wanted - _opacity, -step, step);
        foreach (Renderer part in _standing) part.Opacity = _opacity;
        if (_opacity == 1) _standing.Clear();
    }

    /// <summary>A tree hides up to two cells straight behind it.</summary>
    bool StandsBeforeOwnLand(GridIndex tree)
    {
        for (int behind = 1; behind <= 2; behind++)
            if (_grid!.IsWithinBounds(tree.u - behind, tree.v - behind) && _grid[tree.u - behind, tree.v - behind].Unlocked) return true;
        return false;
    }
}
