namespace Lanting;

/// <summary>Canals carry bright streaks along.</summary>
public sealed class Streams(Camera camera) : Renderer
{
    const float Seconds = 4.6f, Way = 46, Reach = 60, BelowQuay = 6, Apart = 12;
    static readonly Color Streak = new(255, 255, 255, 130);

    readonly Sprite _glint = Pictures.Get("glint");
    readonly List<Ripple> _streaks = [];
    IsometricGrid _grid = null!;
    RoadBuilder? _roads;
    bool _isStale = true;

    public override RectF Bounds => camera.View;

    public void Initialize(IsometricGrid grid, RoadBuilder roads)
    {
        (_grid, _roads) = (grid, roads);
        roads.RoadBuiltEvent += MarkStale;
        roads.RoadRemovedEvent += MarkStale;
    }

    public override void Draw(Batch batch)
    {
        if (_isStale) FindStreaks();
        RectF seen = camera.View.Grown(Reach);
        foreach (Ripple streak in _streaks)
            if (seen.Contains(streak.At))
                streak.Draw(batch, _glint, streak.At + streak.Along * ((streak.Passed(Seconds, batch.SlowTime) - 0.5f) * Way),
                    streak.Along, new Vector2(-streak.Along.Y, streak.Along.X), Streak, streak.Swell(Seconds, batch.SlowTime));
    }

    protected override void OnDestroy()
    {
        if (_roads == null) return;
        _roads.RoadBuiltEvent -= MarkStale;
        _roads.RoadRemovedEvent -= MarkStale;
    }

    void MarkStale(Road road) => _isStale = true;

    /// <summary>Two for each straight piece.</summary>
    void FindStreaks()
    {
        _isStale = false;
        _streaks.Clear();
        foreach (GridTile tile in _grid.Tiles)
        {
            if (tile is not Road { RoadType: RoadType.River } canal) continue;
            bool alongV = (canal.SpriteIndex & (int)(Direction.NE | Direction.SW)) != 0, alongU = (canal.SpriteIndex & (int)(Direction.NW | Direction.SE)) != 0;
            if (alongU == alongV) continue;
            Vector2 along = Vector2.Normalize(IsometricGrid.GetPositionForGridPoint(alongV ? new GridPoint(0, 1) : new GridPoint(1, 0)));
            Vector2 middle = IsometricGrid.GetPositionForGridPoint(new GridPoint(canal.Index.u + 0.5f, canal.Index.v + 0.5f)) - new Vector2(0, BelowQuay);
            for (int i = 0; i < 2; i++)
                _streaks.Add(new Ripple(middle + new Vector2(0, (i - 0.5f) * Apart), along, Dice.Scatter(canal.Index.u, canal.Index.v, i), 1));
        }
    }
}
