namespace Lanting;

/// <summary>The woods on land for sale step back from what the player builds at their edge: he wants to see his house, not the oak before it.</summary>
public sealed class Clearing : Component
{
    IsometricGrid _grid = null!;

    public void Initialize(IsometricGrid grid, Builder builder)
    {
        _grid = grid;
        // Houses of older towns may still stand behind trees.
        foreach (GridTile tile in grid.Tiles.ToArray()) Open(tile, quietly: true);
        builder.BuildingBuiltEvent += (tile, _) => Open(tile, quietly: false);
    }

    void Open(GridTile tile, bool quietly)
    {
        if (tile is not Building) return;
        foreach (Scenery tree in TreesBefore(tile))
        {
            if (!quietly)
            {
                ParticlesAssetCollection.Spawn(ParticleType.SceneryDestroy, _grid.Owner, _grid.GetWorldPositionForGridPoint(tree.Middle));
                AudioManager.Play(Clip.SceneryDestroy);
            }
            tree.DestroyTile();
        }
    }

    /// <summary>A tree hides as many cells behind it as a small house is deep.</summary>
    List<Scenery> TreesBefore(GridTile house)
    {
        GridSize size = house.Properties.Size;
        int reach = Math.Min(size.u, 2);
        List<Scenery> trees = [];
        for (int u = 1 - size.u; u <= reach; u++)
            for (int v = 1 - size.v; v <= reach; v++)
                if (Math.Abs(u - v) <= reach && _grid.IsWithinBounds(house.Index.u + u, house.Index.v + v) && _grid[house.Index.u + u, house.Index.v + v].Tile is Scenery tree) trees.Add(tree);
        return trees;
    }
}
