namespace Lanting;

/// <summary>
/// Sends people and animals to the houses of an island, so that even a town with its first few steps of street is lived in: walkers of the roads
/// need longer ones.
/// </summary>
public sealed class Doorsteps(IsometricGrid grid) : Component
{
    const float SecondsBetweenLooks = 1.5f;

    float _sinceLook = SecondsBetweenLooks;

    protected override void OnUpdate()
    {
        _sinceLook += Time.UnscaledDelta;
        if (_sinceLook < SecondsBetweenLooks) return;
        _sinceLook = 0;
        foreach (GridTile tile in grid.Tiles)
            if (tile.IsHouse) LookAfter(tile);
    }

    void LookAfter(GridTile house)
    {
        bool isOpen = !house.Hidden && house switch
        {
            KVODecoration or ReadOnlyWrapper { Type: ReadOnlyWrapper.BuildingType.Decoration } => false,
            Building own => own is { State: BuildingState.Normal, Status: GridTileStatus.Created, HasRoad: true },
            _ => true
        };
        Wake(house, isOpen && CanBeVisited(house), static house => new Doorstep(house));
        Wake(house, isOpen && house.SpriteRenderer.Sprite is { } picture && TownPictures.CompaniesIn(picture).Length > 0, static house => new YardLife(house));
    }

    static void Wake<T>(GridTile house, bool isAwake, Func<GridTile, T> create) where T : HouseLife
    {
        T? life = house.Owner.Get<T>();
        if (life == null)
        {
            if (!isAwake) return;
            life = house.Owner.Add(create(house));
        }
        life.Enabled = isAwake;
        if (isAwake) life.Settle();
    }

    /// <summary>Nobody stands in water or in the neighbour's garden.</summary>
    bool CanBeVisited(GridTile house)
    {
        GridIndex corner = house.Index;
        for (int i = 0; i < house.Properties.Size.u; i++)
        {
            GridIndex before = house.Mirrored ? new GridIndex(corner.u + 1, corner.v - i) : new GridIndex(corner.u - i, corner.v + 1);
            if (!grid.IsWithinBounds(before) || !grid[before].Type.IsLand() || !grid.ReadOnlyGrid && !grid[before].Unlocked) return false;
            if (grid[before].Tile is not (null or Road { RoadType: RoadType.Road or RoadType.Path or RoadType.RoadOverPath })) return false;
        }
        return true;
    }
}
