/*
 * Holds up to three timed positions, oldest first, and divides the way from the oldest to the
 * newest by the time between them.
 */
namespace Lanting;

/// <summary>Speed of a point over its last three samples.</summary>
struct CenterVelocity
{
    const int Capacity = 3;

    (Vector2 Position, double Time) _first, _second, _third;
    int _count;

    public void Clear() => _count = 0;

    public void Add(Vector2 position, double time)
    {
        // When full, the oldest sample drops out and the count stays 3, so the new one lands in
        // _third.
        if (_count == Capacity) (_first, _second) = (_second, _third);
        else _count++;
        if (_count == 1) _first = (position, time);
        else if (_count == 2) _second = (position, time);
        else _third = (position, time);
    }

    public readonly Vector2 Value
    {
        get
        {
            if (_count < 2) return Vector2.Zero;
            (Vector2 position, double time) = _count == 2 ? _second : _third;
            // From (0, 0) at time 1 to (10, 0) at 1.5 the result is (20, 0). Nearly equal times
            // give zero instead of a division by almost nothing.
            float seconds = (float)(time - _first.Time);
            return KVOUtilities.Approximately(seconds, 0) ? Vector2.Zero : (position - _first.Position) / seconds;
        }
    }
}
