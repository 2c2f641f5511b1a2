/*
 * Creates tiles from templates and places them on the grid, and keeps one static flag that tells
 * listeners whether tiles are hidden. BuildAt makes and initializes the tile, then BuildAtInternal
 * asks CanBuildTile, adds the tile to the grid and raises BuildingBuiltEvent. Initialize has to
 * run first, because Grid is read from the services it stores. CanBuildTile does more than answer:
 * when forced, it destroys occupants as it goes.
 */
namespace Lanting;

/// <summary>Puts tiles on the open island: decides what fits where, and owns the switch that bares the grid.</summary>
public sealed partial class Builder : Component
{
    static readonly Listeners<Action<bool>> TilesHiddenChanged = new();
    static bool _tilesHidden;

    IslandServices _services = null!;
    IslandInput _islandInput = null!;
    IslandCameraOperator _cameraOperator = null!;
    bool _isNewBuilding;

    static Builder() => Statics.OnReset(() =>
    {
        // Written to the field, not the property, so the reset notifies no listener.
        _tilesHidden = false;
        TilesHiddenChanged.Clear();
    });

    public static event Action<bool>? TilesHiddenChangedEvent { add => TilesHiddenChanged.Add(value); remove => TilesHiddenChanged.Remove(value); }

    public event Action<GridTile, bool>? BuildingBuiltEvent;

    public static bool TilesHidden
    {
        get => _tilesHidden;
        set
        {
            // Setting the same value again calls nobody. The field changes before the loop, so a
            // listener that reads TilesHidden sees the new value.
            if (_tilesHidden == value) return;
            _tilesHidden = value;
            foreach (Action<bool> listener in TilesHiddenChanged.All) listener(value);
        }
    }

    IsometricGrid Grid => _services.IsometricGrid;

    public void Initialize(IslandServices services, IslandInput islandInput, IslandCameraOperator cameraOperator) =>
        (_services, _islandInput, _cameraOperator) = (services, islandInput, cameraOperator);

    /// <summary>Builds a tile without a preview. One that finds no place is discarded.</summary>
    public bool BuildAt(Template template, GridTileProperties properties, GridIndex index, bool mirrored, bool forced, bool serialize)
    {
        GridTile tile = template.Create<GridTile>(Grid.Owner);
        tile.Owner.Name = template.Name;
        tile.Initialize(new StorageDictionary(), _services, properties);
        if (BuildAtInternal(tile, index, mirrored, forced, serialize)) return true;
        // The tile had to exist before its place could be checked, so a refusal must take it away
        // again.
        tile.DestroyTile();
        return false;
    }

    bool BuildAtInternal(GridTile tile, GridIndex index, bool mirrored, bool forced, bool serialize)
    {
        if (!CanBuildTile(tile, index, mirrored, forced)) return false;
        tile.Mirrored = mirrored;
        tile.SpriteRenderer.Color = Color.White;
        Grid.AddTileAt(tile, index, serialize);
        BuildingBuiltEvent?.Invoke(tile, _isNewBuilding);
        return true;
    }

    /// <summary>Forced, a tile clears its footprint and asks for neither ground nor ownership; scenery never replaces anything.</summary>
    /// <param name="overPlants">What gives way counts as free ground.</param>
    bool CanBuildTile(GridTile tile, GridIndex index, bool mirrored, bool forced, bool ignoreLocked = false, bool ignoreOccupied = false, bool overPlants = false)
    {
        GridSize size = tile.Properties.Size;
        if (!Grid.IsWithinBounds(index, size) || (mirrored && !tile.Properties.CanMirror)) return false;
        // The index is the corner with the highest u and v, and the footprint runs down from it:
        // size u 2, v 3 at (5,5) covers u 5 and 4, v 5, 4 and 3.
        for (int v = index.v; v > index.v - size.v; v--)
            for (int u = index.u; u > index.u - size.u; u--)
            {
                GridElement cell = Grid[u, v];
                if (cell.Tile is { } occupant && !ignoreOccupied && !(overPlants && KVODecoration.GivesWay(occupant, tile.Properties)))
                {
                    // Bounds and mirroring are settled before the loop and forced skips the ground
                    // test, so a forced tile that isn't scenery can't be refused once it has begun
                    // destroying occupants.
                    if (!forced || tile is Scenery) return false;
                    if (occupant is not Scenery)
                        Log.Warn($"In order to build {tile.Owner.Name} at {index}, we need to remove {occupant.Owner.Name} at ({u},{v})");
                    occupant.DestroyTile();
                }
                else if (!forced && !CanBuildTileOnElement(tile, cell, ignoreLocked))
                {
                    return false;
                }
            }
        return true;
    }

    /// <summary>
    /// ignoreLocked waives ownership only; the surface must suit the tile either way.
    /// </summary>
    static bool CanBuildTileOnElement(GridTile tile, GridElement cell, bool ignoreLocked) =>
        (cell.Unlocked || ignoreLocked) && cell.Type.Suits(tile.Properties.SurfaceType);
}
