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
        if (Wake(house, isOpen && CanBeVisited(house), static house => new Doorstep(house)) is { } doorstep)
            doorstep.IsOpenBeside = IsFree(Before(house.Index, house.Mirrored, -1)) && IsFree(Before(house.Index, house.Mirrored, house.Properties.Size.u));
        Wake(house, isOpen && house.SpriteRenderer.Sprite is { } picture && TownPictures.CompaniesIn(picture).Length > 0, static house => new YardLife(house));
    }

    static T? Wake<T>(GridTile house, bool isAwake, Func<GridTile, T> create) where T : HouseLife
    {
        T? life = house.Owner.Get<T>();
        if (life == null)
        {
            if (!isAwake) return null;
            life = house.Owner.Add(create(house));
        }
        life.Enabled = isAwake;
        if (isAwake) life.Settle();
        return life;
    }

    bool CanBeVisited(GridTile house)
    {
        for (int i = 0; i < house.Properties.Size.u; i++)
            if (!IsFree(Before(house.Index, house.Mirrored, i))) return false;
        return true;
    }

    /// <summary>One of the cells along the front of a house, from its lower corner on.</summary>
    public static GridIndex Before(GridIndex house, bool mirrored, int place) =>
        mirrored ? new GridIndex(house.u + 1, house.v - place) : new GridIndex(house.u - place, house.v + 1);

    /// <summary>Nobody stands in water or in the neighbour's garden.</summary>
    bool IsFree(GridIndex cell) => grid.IsWithinBounds(cell) && grid[cell].Type.IsLand() && (grid.ReadOnlyGrid || grid[cell].Unlocked) &&
        grid[cell].Tile is (null or Road { RoadType: RoadType.Road or RoadType.Path or RoadType.RoadOverPath });
}
