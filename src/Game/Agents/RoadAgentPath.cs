namespace Lanting;

/// <summary>One way through a tile, from point to point. All agents share these; their own tile is added by them.</summary>
public sealed class RoadAgentPath
{
    readonly Waypoint[] _waypoints;

    public RoadAgentPath(params (float U, float V, float Rotation)[] points)
    {
        _waypoints = new Waypoint[points.Length];
        for (int i = 0; i < points.Length; i++)
        {
            GridPoint point = new(points[i].U, points[i].V);
            if (i > 0) TotalDistance += point.DistanceTo(_waypoints[i - 1].GridPoint);
            _waypoints[i] = new Waypoint(point, points[i].Rotation, TotalDistance);
        }
    }

    /// <summary>In widths of a tile.</summary>
    public float TotalDistance { get; }

    public GridPoint Position(float distance)
    {
        int index = IndexAt(distance);
        Waypoint from = _waypoints[index], to = _waypoints[Math.Min(index + 1, _waypoints.Length - 1)];
        float length = to.TotalDistance - from.TotalDistance;
        return length > 0 ? GridPoint.Lerp(from.GridPoint, to.GridPoint, (distance - from.TotalDistance) / length) : from.GridPoint;
    }

    /// <summary>The heading of the stretch, in steps.</summary>
    public float Rotation(float distance) => _waypoints[IndexAt(distance)].Rotation;

    int IndexAt(float distance)
    {
        for (int i = 1; i < _waypoints.Length; i++)
            if (distance < _waypoints[i].TotalDistance) return i - 1;
        return _waypoints.Length - 1;
    }

    readonly record struct Waypoint(GridPoint GridPoint, float Rotation, float TotalDistance);
}
