namespace Lanting;

/// <summary>
/// Lets the player see what stands behind: near the pointer the trees before his land turn to glass, and while roads are laid all of them do,
/// and the houses, too.
/// </summary>
public sealed class GlassTown : Component
{
    const float GlassOpacity = 0.45f, FadeSeconds = 0.25f;

    /// <summary>How many cells before the pointer's a tree may stand and still hide it.</summary>
    const int Reach = 3;

    readonly List<Renderer> _standing = [];
    readonly List<Scenery> _parted = [];
    GridIndex _pointed = GridIndex.invalid;
    IsometricGrid? _grid;
    RoadBuilder _roadBuilder = null!;
    float _opacity = 1;

    public void Initialize(IsometricGrid grid, RoadBuilder roadBuilder) => (_grid, _roadBuilder) = (grid, roadBuilder);

    protected override void OnUpdate()
    {
        if (_grid == null) return;
        float wanted = _roadBuilder.IsBuildingRoad ? GlassOpacity : 1;
        if (wanted == 1 && _opacity == 1) PartTrees();
        if (_opacity == wanted) return;
        _parted.Clear();
        _pointed = GridIndex.invalid;
        if (_opacity == 1)
            foreach (GridTile tile in _grid.Tiles)
                if (tile is Building || tile is Scenery && StandsBeforeOwnLand(tile.Index)) tile.Owner.Collect(_standing);
        float step = Time.UnscaledDelta / FadeSeconds;
        _opacity += Math.Clamp(wanted - _opacity, -step, step);
        foreach (Renderer part in _standing) part.Opacity = _opacity;
        if (_opacity == 1) _standing.Clear();
    }

    void PartTrees()
    {
        if (Camera.Main is not { } camera) return;
        GridIndex pointed = new(_grid!.GetGridPointForWorldPosition(camera.ToWorld(Input.Position)));
        if (pointed != _pointed)
        {
            _pointed = pointed;
            for (int u = pointed.u; u <= pointed.u + Reach; u++)
                for (int v = pointed.v; v <= pointed.v + Reach; v++)
                    if (_grid.IsWithinBounds(u, v) && _grid[u, v].Tile is Scenery tree && StandsBeforeOwnLand(tree.Index) && !_parted.Contains(tree)) _parted.Add(tree);
        }
        float step = Time.UnscaledDelta / FadeSeconds;
        for (int i = _parted.Count - 1; i >= 0; i--)
        {
            Scenery tree = _parted[i];
            bool near = tree.Exists() && tree.Index.u - pointed.u is >= 0 and <= Reach && tree.Index.v - pointed.v is >= 0 and <= Reach;
            if (tree.Exists()) tree.SpriteRenderer.Opacity += Math.Clamp((near ? GlassOpacity : 1) - tree.SpriteRenderer.Opacity, -step, step);
            if (!near && (!tree.Exists() || tree.SpriteRenderer.Opacity == 1)) _parted.RemoveAt(i);
        }
    }

    /// <summary>A tree hides up to two cells straight behind it.</summary>
    bool StandsBeforeOwnLand(GridIndex tree)
    {
        for (int behind = 1; behind <= 2; behind++)
            if (_grid!.IsWithinBounds(tree.u - behind, tree.v - behind) && _grid[tree.u - behind, tree.v - behind].Unlocked) return true;
        return false;
    }
}
