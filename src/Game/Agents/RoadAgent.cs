namespace Lanting;

/// <summary>
/// A cart, walker or boat. It goes from tile to tile, picks its way at random and turns back only where nothing else is left. When
/// its road is gone it fades away.
/// </summary>
public abstract class RoadAgent(RoadAgentParts parts, RoadAgentPaths paths) : GridAgent(parts.Looks, parts.Sprites)
{
    /// <summary>An island that was closed for long is not walked through tile by tile.</summary>
    const double LongestStep = 300;
    const float StartDistance = 0.5f, BridgeRise = 11;

    Direction _targetDirection;
    GridIndex _originIndex;
    RoadAgentPath? _path;
    float _amountTraveledInTile;
    OverlayManager _overlayManager = null!;
    Timing _timing = null!;

    /// <summary>Tiles a second; each agent has a pace of its own.</summary>
    public (float Min, float Max) Pace { get; init; } = (0.01f, 0.1f);

    public RoadType RoadType { get; set; }
    public WalkerBalloon? WalkerBalloon { get; set; }
    public bool Thief { get; set; }
    public int ThiefNum { get; set; }

    /// <summary>He stands still with what he brings.</summary>
    protected bool Waits => WalkerBalloon is { IsPatient: true };

    bool IsOnBridge => IsometricGrid.GetTileAt(_originIndex) is Road { IsBridge: true };

    /// <summary>Up and down again by the way gone, so that nobody jumps who turns on the deck.</summary>
    protected override float Lift => _path != null && IsOnBridge ? BridgeRise * MathF.Sin(MathF.PI * _amountTraveledInTile / _path.TotalDistance) : 0;

    public void Initialize(IsometricGrid isometricGrid, Timing timing, OverlayManager overlayManager, RoadType roadType)
    {
        (RoadType, _overlayManager, _timing) = (roadType, overlayManager, timing);
        Speed = Dice.Range(Pace.Min, Pace.Max);
        parts.Icons.Initialize(overlayManager);
        InitializeGridAgent(isometricGrid, timing);
        Thief = false;
    }

    /// <summary>Carries a balloon until it is taken or has had its time.</summary>
    public void ShowBalloon(WalkerBalloon walkerBalloon)
    {
        WalkerBalloon = walkerBalloon;
        parts.Looks.Animation?.SetPaused(Waits);
        parts.Icons.SetIcon<WalkerBalloonView>(GridTileIconType.WalkerBalloon).Initialize(walkerBalloon, _timing, _overlayManager, OnBalloonExpired);
    }

    public void Show_talk(int num) => parts.Icons.SetIcon<TalkBuilding>(GridTileIconType.talk).Show(num, parts.Icons);

    protected override void SetInitialPosition()
    {
        if (IsometricGrid.FindRandomGridTile(tile => CanMoveHere(tile) && FindPossibleDirections(tile.Index) != Direction.None) is { } start)
        {
            _originIndex = start.Index;
            _targetDirection = PickOne(FindPossibleDirections(start.Index));
            _path = paths.Find(_targetDirection.Opposite(), _targetDirection);
            GoTo(StartDistance);
        }
        else
        {
            GridPosition = GridPoint.One;
            Remove();
        }
        UpdatePosition();
    }

    protected override void UpdateGridPositionAndAngle(double deltaTime)
    {
        if (_path == null || Waits) return;
        float distance = (float)Math.Min(LongestStep, deltaTime) * Speed + _amountTraveledInTile;
        while (distance >= _path.TotalDistance)
        {
            distance -= _path.TotalDistance;
            if (FindNextDirection()) continue;
            Remove();
            return;
        }
        GoTo(distance);
    }

    /// <summary>On a bridge everybody stays between its deck and the near railing.</summary>
    protected override int GetSortingOrder() => IsOnBridge ? (_originIndex.u + _originIndex.v - 1) * 10 + 1 : base.GetSortingOrder();

    void GoTo(float distance)
    {
        _amountTraveledInTile = distance;
        GridPosition = _path!.Position(distance) + _originIndex;
        CurrentAngle = _path.Rotation(distance);
    }

    bool FindNextDirection()
    {
        _originIndex = _originIndex.GetNeighbour(_targetDirection);
        Direction target = PickOne(FindPossibleDirections(_originIndex));
        if (target == Direction.None) return false;
        _path = paths.Find(_targetDirection, target);
        _targetDirection = target;
        return true;
    }

    /// <summary>All sides through which the agent may leave a tile, without the way back if there is another.</summary>
    Direction FindPossibleDirections(GridIndex index)
    {
        if (!CanMoveHere(IsometricGrid.GetTileAt(index))) return Direction.None;
        Direction possible = Direction.None;
        foreach (Direction side in Road.Sides)
            if (CanMoveHere(IsometricGrid.GetTileAt(index.GetNeighbour(side)))) possible |= side;
        Direction onwards = possible & ~_targetDirection.Opposite();
        return onwards != Direction.None ? onwards : possible;
    }

    /// <summary>Carts and walkers share plain streets, but each needs a bridge of his own.</summary>
    bool CanMoveHere(GridTile? tile) => tile is Road road && (road.RoadType.Contains(RoadType)
        || RoadType == RoadType.Road && road.RoadType == RoadType.Path
        || RoadType == RoadType.Path && road.RoadType == RoadType.Road);

    static Direction PickOne(Direction sides)
    {
        int nth = Dice.Range(0, System.Numerics.BitOperations.PopCount((uint)sides));
        foreach (Direction side in Road.Sides)
            if (sides.Contains(side) && nth-- == 0) return side;
        return Direction.None;
    }

    void OnBalloonExpired()
    {
        parts.Icons.RemoveIcon(GridTileIconType.WalkerBalloon);
        WalkerBalloon = null;
        parts.Looks.Animation?.SetPaused(false);
    }
}
