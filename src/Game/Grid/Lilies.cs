namespace Lanting;

/// <summary>
/// Whoever buys a pond buys its lilies, too. They lie on his water wherever nothing is built, and are no tiles: nobody has to clear them away.
/// Where they lie follows from the cell, so it needn't be saved.
/// </summary>
public sealed class Lilies : Component
{
    const string Kind = "sceneryWaterLily";

    /// <summary>Of the cells along the shore, and of the others.</summary>
    const float ShareAtShore = 0.34f, ShareFarOut = 0.1f;

    readonly Dictionary<GridIndex, SceneObject> _lilies = [];
    IsometricGrid _grid = null!;
    bool _isStale;

    public IReadOnlyCollection<GridIndex> Cells => _lilies.Keys;

    public void Initialize(IsometricGrid grid, IslandSetup setup, KVOExpansions expansions)
    {
        if (!setup.Plants.Contains(Kind)) return;
        _grid = grid;
        _isStale = true;
        grid.GridTileAddedEvent += _ => _isStale = true;
        grid.GridTileRemovedEvent += _ => _isStale = true;
        expansions.ExpansionUnlockedEvent += _ => _isStale = true;
    }

    protected override void OnUpdate()
    {
        if (!_isStale) return;
        _isStale = false;
        for (int u = 0; u < _grid.Size.u; u++)
            for (int v = 0; v < _grid.Size.v; v++)
            {
                GridElement cell = _grid[u, v];
                bool grows = cell is { Unlocked: true, Type: SurfaceType.Water, Tile: null } && Dice.Scatter(u, v, 1) < (IsAtShore(u, v) ? ShareAtShore : ShareFarOut);
                if (grows == _lilies.ContainsKey(cell.Index)) continue;
                if (grows) _lilies.Add(cell.Index, Grow(cell));
                else if (_lilies.Remove(cell.Index, out SceneObject? lily)) lily.Destroy();
            }
    }

    SceneObject Grow(GridElement cell)
    {
        (int u, int v) = (cell.Index.u, cell.Index.v);
        SceneObject lily = Owner.AddChild("Lily");
        lily.Add(new SpriteRenderer { Sprite = TownPictures.Scenery(Kind, Dice.Scatter(u, v, 2) < 0.5f), SortingLayer = SortingLayer.Background, SortingOrder = short.MaxValue - 3 });
        lily.Transform.LocalPosition = new Vector3(cell.Origin + new Vector2((Dice.Scatter(u, v, 3) - 0.5f) * 36, (Dice.Scatter(u, v, 4) - 0.5f) * 16), 0);
        lily.Transform.LocalScale = new Vector3(0.9f + Dice.Scatter(u, v, 5) * 0.35f);
        return lily;
    }

    bool IsAtShore(int u, int v)
    {
        for (int i = u - 1; i <= u + 1; i++)
            for (int j = v - 1; j <= v + 1; j++)
                if (_grid.IsWithinBounds(i, j) && _grid[i, j].Type.IsLand()) return true;
        return false;
    }
}
