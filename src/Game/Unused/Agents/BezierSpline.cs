/*
 * Holds a chain of cubic curves in one flat list, where neighbouring curves share an anchor, with
 * one mode and one space per anchor in two parallel lists. Setting a point goes through Store and
 * Shift, then EnforceMode lines up the opposite handle and CalcArcLengths measures the whole way
 * again. Reading picks a curve with FindCurve and evaluates it in local space before going to the
 * world. The uniform variants first turn a share of the length into a curve position by the
 * measured table. OnCreate takes the first measurement, so lengths have to wait for it.
 */
namespace Lanting;

/// <summary>How the two handles of an anchor hang together: not at all, in one line, or in one line and equally long.</summary>
public enum BezierControlPointMode { Free, Aligned, Mirrored }

/// <summary>Whether an anchor and its handles move with the spline's object.</summary>
public enum BezierPointSpace { Local, World }

/// <summary>
/// A smooth way through the world: anchors with a handle before and after each. It can be travelled curve by curve or at an even pace.
/// </summary>
public sealed class BezierSpline : Component
{
    const int PointsPerCurve = 3;

    readonly List<Vector3> _points;
    readonly List<BezierControlPointMode> _modes;
    readonly List<BezierPointSpace> _pointSpaces;
    /// <summary>
    /// Running sums of length at evenly spaced positions, starting with 0; the last entry is the
    /// whole length.
    /// </summary>
    readonly List<float> _arcLengths = [];
    float _arcLengthPrecision;
    bool _loop;

    /// <param name="points">Anchor, handle, handle, anchor and so on: three for each curve and one more.</param>
    public BezierSpline(IReadOnlyList<Vector3> points, BezierControlPointMode mode = BezierControlPointMode.Free, BezierPointSpace space = BezierPointSpace.Local,
        bool loop = false, float arcLengthPrecision = 0.01f)
    {
        // Accepts 4, 7, 10 points and so on; 7 make two curves and three anchors.
        if (points.Count < 4 || points.Count % PointsPerCurve != 1) throw new ArgumentException($"{points.Count} points make no whole curves.");
        int anchors = points.Count / PointsPerCurve + 1;
        (_points, _modes, _pointSpaces) = ([.. points], [.. Enumerable.Repeat(mode, anchors)], [.. Enumerable.Repeat(space, anchors)]);
        (_loop, _arcLengthPrecision) = (loop, arcLengthPrecision);
    }

    /// <summary>Its length was measured anew.</summary>
    public event Action<BezierSpline>? ArcLengthChanged;

    public int ControlPointCount => _points.Count;
    public int CurveCount => (ControlPointCount + 1) / PointsPerCurve;

    /// <summary>In units of the world.</summary>
    public float ArcLength => _arcLengths[^1];

    /// <summary>Closing it joins the last anchor to the first.</summary>
    public bool Loop
    {
        get => _loop;
        set
        {
            _loop = value;
            if (!value) return;
            (_modes[^1], _pointSpaces[^1]) = (_modes[0], _pointSpaces[0]);
            // Setting the first anchor to its own place leaves it there, but copies it to the last
            // one, lines up the handles and measures.
            SetControlPoint(0, _points[0], _pointSpaces[0]);
        }
    }

    /// <summary>The share of a curve between two measurements.</summary>
    public float ArcLengthPrecision
    {
        get => _arcLengthPrecision;
        set
        {
            _arcLengthPrecision = value;
            CalcArcLengths();
        }
    }

    /// <summary>
    /// As stored, that is, in the space of its anchor.
    /// </summary>
    public Vector3 GetControlPoint(int index) => _points[index];
    public Vector3 GetControlPoint(int index, BezierPointSpace space) => TransformPoint(GetControlPointSpace(index), space, _points[index]);
    public BezierControlPointMode GetControlPointMode(int index) => _modes[GetControlPointModeIndex(index)];
    public BezierPointSpace GetControlPointSpace(int index) => _pointSpaces[GetControlPointModeIndex(index)];

    /// <summary>An anchor takes its handles along.</summary>
    public void SetControlPoint(int index, Vector3 point, BezierPointSpace space)
    {
        if (index % PointsPerCurve == 0)
        {
            // Has to be taken before the anchor is stored, since its handles move by the same
            // amount: moving anchor 3 by 1 in x also moves points 2 and 4 by 1.
            Vector3 delta = point - GetControlPoint(index, space);
            int last = ControlPointCount - 1;
            if (_loop && (index == 0 || index == last))
            {
                // The other end of the loop: the last point for 0, and 0 for the last.
                Store(last - index, point, space);
                Shift(1, delta, space);
                Shift(last - 1, delta, space);
            }
            else
            {
                if (index > 0) Shift(index - 1, delta, space);
                if (index < last) Shift(index + 1, delta, space);
            }
        }
        Store(index, point, space);
        EnforceMode(index);
        CalcArcLengths();
    }

    public void SetControlPointMode(int index, BezierControlPointMode mode)
    {
        foreach (int anchor in Joined(GetControlPointModeIndex(index))) _modes[anchor] = mode;
        EnforceMode(index);
        CalcArcLengths();
    }

    /// <summary>The points stay where they are.</summary>
    public void SetControlPointSpace(int index, BezierPointSpace space)
    {
        foreach (int anchor in Joined(GetControlPointModeIndex(index))) ConvertControlPointSpace(anchor, space);
        CalcArcLengths();
    }

    public Vector3 GetPoint(float t)
    {
        (int first, float local) = FindCurve(t);
        return Transform.ToWorld(BezierUtils.GetPoint(Local(first), Local(first + 1), Local(first + 2), Local(first + 3), local));
    }

    public Vector3 GetVelocity(float t)
    {
        (int first, float local) = FindCurve(t);
        // ToWorld adds the object's position too, which a slope must not contain, so it is taken
        // off again. The derivative runs over one curve's 0 to 1, not over the whole spline.
        return Transform.ToWorld(BezierUtils.GetFirstDerivative(Local(first), Local(first + 1), Local(first + 2), Local(first + 3), local)) - Transform.Position;
    }

    public Vector3 GetDirection(float t) => Vector3.Normalize(GetVelocity(t));

    // The same at a share of the length, for an even pace.
    public Vector3 GetUniformPoint(float t) => GetPoint(CalcNonUniformInterpolant(t));
    public Vector3 GetUniformVelocity(float t) => GetVelocity(CalcNonUniformInterpolant(t));
    public Vector3 GetUniformDirection(float t) => GetDirection(CalcNonUniformInterpolant(t));

    /// <summary>A new curve after the anchor at or before a point.</summary>
    public void AddCurve(int index)
    {
        // Rounds down, so point 5 means anchor 3 here, although its mode is that of anchor 6.
        int anchor = index / PointsPerCurve * PointsPerCurve, place = GetControlPointModeIndex(anchor);
        Vector3 from = _points[anchor];
        // The old handle after the anchor now comes after the new anchor and belongs to it.
        _points.InsertRange(anchor + 1, [from + new Vector3(1, 1, 0), from + new Vector3(2, -1, 0), from + new Vector3(3, 0, 0)]);
        _modes.Insert(place + 1, _modes[place]);
        _pointSpaces.Insert(place + 1, _pointSpaces[place]);
        EnforceMode(anchor);
        // A curve added after the last anchor makes a new end, which has to lie on the first
        // anchor again.
        if (_loop)
        {
            (_points[^1], _modes[^1], _pointSpaces[^1]) = (_points[0], _modes[0], _pointSpaces[0]);
            EnforceMode(0);
        }
        CalcArcLengths();
    }

    /// <summary>Takes an anchor and its handles away; the last curve stays.</summary>
    public void DeleteCurve(int index)
    {
        if (ControlPointCount <= 4) return;
        int anchor = index / PointsPerCurve * PointsPerCurve, last = ControlPointCount - 1;
        // Its neighbours keep the shape they have.
        if (anchor > 0) SetControlPointMode(anchor - PointsPerCurve, BezierControlPointMode.Free);
        else if (_loop) SetControlPointMode(last, BezierControlPointMode.Free);
        if (anchor < last) SetControlPointMode(anchor + PointsPerCurve, BezierControlPointMode.Free);
        else if (_loop) SetControlPointMode(0, BezierControlPointMode.Free);

        int place = GetControlPointModeIndex(anchor);
        _modes.RemoveAt(place);
        _pointSpaces.RemoveAt(place);
        // An end goes with its own handle and the neighbour's handle towards it, an inner anchor
        // with its own two. Of 7 points, anchor 0 takes 0 to 2, anchor 3 takes 2 to 4 and anchor 6
        // takes 4 to 6.
        _points.RemoveRange(anchor == 0 ? 0 : anchor == last ? anchor - 2 : anchor - 1, PointsPerCurve);
        // Runs the setter again, which joins the new ends if this is a loop.
        if (anchor == 0 || anchor == last) Loop = _loop;
        CalcArcLengths();
    }

    public void SnapPoints(int snapPrecision)
    {
        // Each point is cut in the space it is stored in; EnforceMode may then move the handle
        // opposite to it.
        _points.Floor(snapPrecision, EnforceMode);
        CalcArcLengths();
    }

    /// <summary>
    /// The delta is added to the stored values, so it counts in the space of each anchor.
    /// </summary>
    public void MoveSpline(Vector3 delta)
    {
        for (int i = 0; i < _points.Count; i++) _points[i] += delta;
    }

    public void ReverseSpline()
    {
        _points.Reverse();
        _modes.Reverse();
        _pointSpaces.Reverse();
        CalcArcLengths();
    }

    /// <summary>Where on its curves a share of the length lies.</summary>
    internal float CalcNonUniformInterpolant(float share)
    {
        // A binary search finds the last measurement not beyond the target, and the rest is
        // interpolated. With sums 0, 1, 3, 6 and a target of 2 it stops at index 2, steps back to
        // 1 and gives (1 + 1/2) / 3 = 0.5.
        float target = Math.Clamp(share, 0, 1) * ArcLength;
        int last = _arcLengths.Count - 1, low = 0, high = last, index = 0;
        while (low < high)
        {
            index = low + (high - low) / 2;
            if (target <= _arcLengths[index]) high = index;
            else low = index + 1;
        }
        if (index > 0 && target < _arcLengths[index]) index--;
        float before = _arcLengths[index];
        // A hit needs no interpolation, which also avoids dividing by zero where a stretch has no
        // length.
        if (index == last || MathF.Abs(before - target) <= 1e-6f * MathF.Max(before, target)) return (float)index / last;
        return (index + (target - before) / (_arcLengths[index + 1] - before)) / last;
    }

    protected override void OnCreate() => CalcArcLengths();

    /// <summary>
    /// Points 2, 3 and 4 all give 1: an anchor shares its entry with both handles.
    /// </summary>
    static int GetControlPointModeIndex(int index) => (index + 1) / PointsPerCurve;

    Vector3 Local(int index) => GetControlPoint(index, BezierPointSpace.Local);

    (int First, float Local) FindCurve(float t)
    {
        // At 1 the lines below would begin a curve at the last anchor, where no points follow.
        // Otherwise, with two curves, 0.75 becomes 1.5: the curve from point 3, halfway.
        if (t >= 1) return (ControlPointCount - 4, 1);
        t = Math.Clamp(t, 0, 1) * CurveCount;
        return ((int)t * PointsPerCurve, t - (int)t);
    }

    /// <summary>In a loop the first and the last anchor are one.</summary>
    int[] Joined(int anchor) => _loop && (anchor == 0 || anchor == _modes.Count - 1) ? [0, _modes.Count - 1] : [anchor];

    /// <summary>
    /// Takes a point in the given space and keeps it in that of its anchor.
    /// </summary>
    void Store(int index, Vector3 point, BezierPointSpace space) => _points[index] = TransformPoint(space, GetControlPointSpace(index), point);

    void Shift(int index, Vector3 delta, BezierPointSpace space) => Store(index, GetControlPoint(index, space) + delta, space);

    void EnforceMode(int index)
    {
        int anchor = GetControlPointModeIndex(index), last = ControlPointCount - 1;
        // The ends of an open spline have one handle, so there is nothing to line up.
        if (_modes[anchor] == BezierControlPointMode.Free || !_loop && (anchor == 0 || anchor == _modes.Count - 1)) return;
        // In a loop the handle before anchor 0 is last - 1, and the one after the last anchor is
        // 1. The handle that was touched is held and the other follows; for an anchor the one
        // before is held.
        int middle = anchor * PointsPerCurve, before = middle - 1 < 0 ? last - 1 : middle - 1, after = middle + 1 > last ? 1 : middle + 1;
        (int held, int enforced) = index <= middle ? (before, after) : (after, before);
        Vector3 tangent = _points[middle] - _points[held];
        // With the anchor at x = 0, the held handle at -3 and the other 2 away, Mirrored puts the
        // other at 3 and Aligned at 2. A zero tangent has no direction to normalize.
        if (_modes[anchor] == BezierControlPointMode.Aligned && tangent != Vector3.Zero)
            tangent = Vector3.Normalize(tangent) * Vector3.Distance(_points[middle], _points[enforced]);
        _points[enforced] = _points[middle] + tangent;
    }

    void ConvertControlPointSpace(int anchor, BezierPointSpace space)
    {
        if (_pointSpaces[anchor] == space) return;
        int middle = anchor * PointsPerCurve;
        // The limits are for the ends, which have one handle. The space is changed only
        // afterwards, because the loop converts from the old one.
        for (int i = Math.Max(0, middle - 1); i <= Math.Min(middle + 1, ControlPointCount - 1); i++) _points[i] = TransformPoint(_pointSpaces[anchor], space, _points[i]);
        _pointSpaces[anchor] = space;
    }

    Vector3 TransformPoint(BezierPointSpace from, BezierPointSpace to, Vector3 point) =>
        from == to ? point : to == BezierPointSpace.World ? Transform.ToWorld(point) : Transform.ToLocal(point);

    void CalcArcLengths()
    {
        float step = _arcLengthPrecision / CurveCount, sum = 0;
        // Precision 0.01 with two curves gives steps of 0.005, so 200 steps and 201 sums. Rounding
        // keeps a small float error from costing the last step.
        int steps = (int)MathF.Round(1 / step);
        _arcLengths.Clear();
        _arcLengths.Add(0);
        Vector3 previous = GetPoint(0);
        for (int i = 1; i <= steps; i++)
        {
            Vector3 point = GetPoint(step * i);
            sum += Vector3.Distance(previous, point);
            _arcLengths.Add(sum);
            previous = point;
        }
        // Comes last, because listeners read the finished ArcLength.
        ArcLengthChanged?.Invoke(this);
    }
}
