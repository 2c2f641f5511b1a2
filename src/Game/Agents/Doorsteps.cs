namespace Lanting;

/// <summary>
/// Sends people to the houses of an island, so that even a town with its first few steps of street is lived in: walkers of the roads
/// need longer ones.
/// </summary>
public sealed class Doorsteps(IsometricGrid grid) : Component
{
    /// <summary>The same people as on the streets, so they cost no pictures.</summary>
    const int Guests = 12, Keepers = 4;
    const float SecondsBetweenLooks = 1.5f;

    readonly Sprite[][][] _guests = [.. Enumerable.Range(0, Guests).Select(TownPictures.Walker)], _keepers = [.. Enumerable.Range(0, Keepers).Select(TownPictures.Keeper)];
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
        } && CanBeVisited(house);
        Doorstep? doorstep = house.Owner.Get<Doorstep>();
        if (doorstep == null)
        {
            if (!isOpen) return;
            doorstep = house.Owner.Add(new Doorstep(house, _guests, _keepers));
        }
        doorstep.Enabled = isOpen;
        if (isOpen) doorstep.Settle();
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

/// <summary>
/// The people before one house: they come along its front, stop to look, and go on. A shop's keeper is busy with his goods and turns to who
/// stands there. Where everybody is follows from the time, so out of sight nobody costs anything.
/// </summary>
public sealed class Doorstep(GridTile house, Sprite[][][] guests, Sprite[][][] keepers) : Renderer
{
    const int TowardsLowerLeft = 0, TowardsUpperLeft = 1, TowardsUpperRight = 2, TowardsLowerRight = 3;

    /// <summary>In cells: how far beyond the corners guests come into sight, their pace, and where they and the keeper stand before the front's edge.</summary>
    const float Beyond = 0.3f, Pace = 0.19f, OnTheStreet = 0.11f, Apart = 0.1f, AmongGoods = -0.09f;
    const float FadeSeconds = 0.7f, StepsPerSecond = 3, Above = 20, Margin = 60;

    readonly int _seed = house.UniqueIdentifier.Aggregate(7, static (sum, letter) => (sum * 31 + letter) & 0xFFFF);
    readonly bool _isShop = house is KVOCommercialBuilding or ReadOnlyWrapper { Type: ReadOnlyWrapper.BuildingType.Commercial };
    GridIndex _index = GridIndex.invalid;
    bool _turned;
    float _length;
    double _now;

    /// <summary>One cell along the front from its left end, and one away from it.</summary>
    Vector2 _corner, _along, _away;
    RectF _bounds;

    public override RectF Bounds => _bounds;

    /// <summary>Houses can be carried elsewhere and turned.</summary>
    public void Settle()
    {
        if (_index == house.Index && _turned == house.Mirrored) return;
        (_index, _turned, _length) = (house.Index, house.Mirrored, house.Properties.Size.u);
        Vector2 u = IsometricGrid.GetPositionForGridPoint(new GridPoint(1, 0)), v = IsometricGrid.GetPositionForGridPoint(new GridPoint(0, 1));
        (_along, _away) = _turned ? (v, u) : (u, v);
        _corner = IsometricGrid.GetPositionForGridPoint(new GridPoint(_index.u + 1, _index.v + 1)) - _along * _length;
        Vector2 end = _corner + _along * _length;
        _bounds = new RectF(MathF.Min(_corner.X, end.X) - Margin, MathF.Min(_corner.Y, end.Y) - Margin, MathF.Abs(end.X - _corner.X) + 2 * Margin, MathF.Abs(end.Y - _corner.Y) + 2 * Margin);
        // Before this house and its neighbour, behind whatever stands across the street.
        SortingOrder = (_index.u + _index.v) * 10 + 2;
    }

    public override void Draw(Batch batch)
    {
        if (!house.SpriteRenderer.Enabled) return;
        // Where the processor paints, ten steps a second are enough.
        _now = batch.PrefersSteps ? Math.Floor(Time.Now * 10) / 10 : Time.Now;
        if (_isShop) DrawKeeper(batch);
        for (int i = 0; i < (_isShop ? 2 : 1); i++) DrawGuest(batch, i);
    }

    /// <summary>From one heap to the other and back, with a wave of the cloth for who looks.</summary>
    void DrawKeeper(Batch batch)
    {
        const float round = 17, walk = 2.2f, first = 7;
        float time = (float)((_now + Chance(9) * round) % round), from = _length * 0.24f, to = _length * (0.66f + Chance(8) * 0.14f);
        bool goes = time is >= first and < first + walk, returns = time >= round - walk;
        float at = time < first ? from : goes ? from + (to - from) * (time - first) / walk : returns ? to + (from - to) * (time - round + walk) / walk : to;
        int heading = goes ? Along(1) : returns ? Along(-1) : time < first ? ToTheStreet : time % 5 < 2.5f ? ToTheHouse : ToTheStreet;
        bool waves = !goes && !returns && time % 4 < 2.2f;
        Stand(batch, keepers[_seed % keepers.Length][heading][waves || goes || returns ? (int)(time * StepsPerSecond) % 2 : 0], at, AmongGoods, 1);
    }

    /// <summary>In the middle stands the board with the house's level, so they stop beside it.</summary>
    void DrawGuest(Batch batch, int which)
    {
        float round = 25 + 14 * Chance(which), stay = 6 + 5 * Chance(which + 2), stop = _length * ((_seed / 2 % 2 == 0 ? 0.08f : 0.64f) + 0.28f * Chance(which + 4));
        float time = (float)((_now / round + Chance(which + 6)) % 1) * round, arrival = (stop + Beyond) / Pace, total = arrival + stay + (_length - stop + Beyond) / Pace;
        if (time >= total) return;
        bool stands = time >= arrival && time < arrival + stay;
        float at = time < arrival ? time * Pace - Beyond : stands ? stop : stop + (time - arrival - stay) * Pace;
        // Half of them come from the other end.
        int way = (_seed + which) % 2 == 0 ? 1 : -1;
        if (way < 0) at = _length - at;
        Sprite[][] guest = guests[(_seed / 3 + which * 3) % guests.Length];
        Stand(batch, guest[stands ? ToTheHouse : Along(way)][stands ? 0 : (int)(time * StepsPerSecond) % 2], at, OnTheStreet + which * Apart, Math.Clamp(MathF.Min(time, total - time) / FadeSeconds, 0, 1));
    }

    void Stand(Batch batch, Sprite person, float along, float away, float alpha)
    {
        Vector2 foot = _corner + _along * along + _away * away + new Vector2(0, Above), size = person.Size, lower = foot - person.Pivot * size;
        Color color = Color.White with { A = (byte)(alpha * 255) };
        if (person.Shadow is { } shadow) Put(shadow, color);
        Put(person, color);

        void Put(Sprite sprite, Color tint) =>
            batch.Quad(sprite, new(lower, 0), new(lower.X + size.X, lower.Y, 0), new(lower + size, 0), new(lower.X, lower.Y + size.Y, 0), tint);
    }

    int ToTheStreet => _turned ? TowardsLowerRight : TowardsLowerLeft;
    int ToTheHouse => _turned ? TowardsUpperLeft : TowardsUpperRight;

    /// <summary>The front of a turned house runs from its right end to the lower left.</summary>
    int Along(int way) => _turned ? way > 0 ? TowardsLowerLeft : TowardsUpperRight : way > 0 ? TowardsLowerRight : TowardsUpperLeft;

    float Chance(int which) => Ripple.Scatter(_seed * 0.013f, which * 0.7f, which);
}
