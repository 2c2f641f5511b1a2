namespace Lanting;

/// <summary>One cell of a road, path or river. It joins the neighbours it can go on into, and looks accordingly.</summary>
public sealed class Road : GridTile
{
    internal static readonly Direction[] Sides = [Direction.NE, Direction.SE, Direction.SW, Direction.NW];

    /// <summary>Boats pass between the water and the deck, walkers between the deck and the railing.</summary>
    const int DeckOrder = -3, RailingAboveDeck = 7;
    const float StreetScale = 0.5f;

    readonly Dictionary<Direction, Road?> _neighbours = [];
    readonly Dictionary<Direction, SceneObject> _mouths = [];
    readonly string _key;
    readonly RoadType _interactionMask;
    readonly SpriteRenderer? _water, _railing;

    Road(string key, SpriteRenderer? water, SpriteRenderer? railing)
    {
        (_key, _water, _railing) = (key, water, railing);
        CanHide = false;
        RoadType = Enum.Parse<RoadType>(key);
        _interactionMask = Joins(RoadType);
        if (IsBridge) OrderOffset = DeckOrder;
    }

    public RoadType RoadType { get; }
    public bool IsBridge => Spans(RoadType);
    public bool IsNormalRoad => RoadType is RoadType.Road or RoadType.Path or RoadType.River;
    public int SpriteIndex { get; private set; }

    internal static SceneObject Build(string key)
    {
        SceneObject owner = new(key);
        SpriteRenderer renderer = owner.Add(new SpriteRenderer());
        if (!Spans(Enum.Parse<RoadType>(key)))
        {
            owner.Add(new Road(key, null, null) { GridTileSpriteRenderer = owner.Add(new GroundSpriteRenderer(renderer)) });
            return owner;
        }
        GridTileSpriteRenderer looks = owner.Add(new GridTileSpriteRenderer(renderer));
        ChildSpriteRenderer water = ChildSpriteRenderer.Create(owner, "Water", Vector2.Zero, null, 0, SortingLayer.Background);
        ChildSpriteRenderer railing = ChildSpriteRenderer.Create(owner, "Railing", Vector2.Zero, null, RailingAboveDeck);
        looks.ChildSpriteRenderers.AddRange([water, railing]);
        owner.Add(new Road(key, water.SpriteRenderer, railing.SpriteRenderer) { GridTileSpriteRenderer = looks });
        return owner;
    }

    static bool Spans(RoadType type) => type is RoadType.RoadOverWater or RoadType.PathOverWater;

    /// <summary>Roads and paths go on into one another, rivers into rivers; a crossing is laid along the road that leads over it.</summary>
    static RoadType Joins(RoadType type) => type switch
    {
        RoadType.River => RoadType.River,
        RoadType.RoadOverPath => RoadType.Road,
        _ => RoadType.Road | RoadType.Path
    };

    /// <summary>Street pictures are twice as large as a cell.</summary>
    public override void UpdateTransform()
    {
        base.UpdateTransform();
        Transform.LocalScale = new Vector3(StreetScale, StreetScale, 1);
    }

    /// <summary>Looks at the four sides anew and picks the fitting picture.</summary>
    public void SetNeighbours(Func<GridIndex, GridTile?> tileAt)
    {
        SpriteIndex = 0;
        foreach (Direction side in Sides)
        {
            Road? neighbour = tileAt(Index.GetNeighbour(side)) as Road;
            _neighbours[side] = neighbour;
            if (neighbour != null && neighbour.RoadType.Contains(_interactionMask)) SpriteIndex |= (int)side;
        }
        SpriteRenderer.Sprite = TownPictures.Road(_key, SpriteIndex | OpenIntoWater());
        if (_water != null) _water.Sprite = TownPictures.RiverBelow(_key, SpriteIndex);
        if (_railing != null) _railing.Sprite = TownPictures.Railing(_key, SpriteIndex);
    }

    /// <summary>A canal that leads up to the sea or a pond runs out into it. Only its picture joins there; gives the sides.</summary>
    int OpenIntoWater()
    {
        int open = 0;
        if (RoadType != RoadType.River) return open;
        foreach (Direction side in Sides)
        {
            Direction from = side.Opposite();
            GridIndex beyond = Index.GetNeighbour(side);
            bool opens = (SpriteIndex & (int)from) != 0 && IsometricGrid.IsWithinBounds(beyond) && IsometricGrid[beyond].Type == SurfaceType.Water;
            if (_mouths.TryGetValue(side, out SceneObject? mouth)) mouth.Active = opens;
            else if (opens) _mouths[side] = CreateMouth(from, IsometricGrid.GetPositionForGridIndex(beyond) - IsometricGrid.GetPositionForGridIndex(Index));
            if (opens) open |= (int)side;
        }
        return open;
    }

    SceneObject CreateMouth(Direction from, Vector2 place)
    {
        ChildSpriteRenderer mouth = ChildSpriteRenderer.Create(Owner, "Mouth", place / StreetScale, TownPictures.RiverMouth((int)from), 0);
        mouth.UpdateSortingOrder(SpriteRenderer.SortingOrder, SpriteRenderer.SortingLayer);
        mouth.SetColor(SpriteRenderer.Color);
        ChildSpriteRenderers.Add(mouth);
        return mouth.Owner;
    }

    public bool HasNeighbour(RoadType ofType)
    {
        foreach (Road? neighbour in _neighbours.Values)
            if (neighbour.Exists() && neighbour.Status == GridTileStatus.Created && neighbour.RoadType.Contains(ofType)) return true;
        return false;
    }
}
