/*
 * Joins splines into one way by keeping the running sum of their lengths. A position is turned
 * into a spline and a share within it by CalcInterpolantAtT, and the question is passed on to that
 * spline. When a spline reports a new length, all sums are built again. The splines must have been
 * measured before they are handed over, as the constructor reads their lengths.
 */
namespace Lanting;

/// <summary>Several splines travelled as one, in their order. Positions are shares of the whole length.</summary>
public sealed class CombinedBezierSpline
{
    readonly List<BezierSpline> _splines;
    /// <summary>
    /// Where each spline ends on the whole way: lengths 10 and 30 give 10 and 40.
    /// </summary>
    readonly List<float> _arcLengths;

    public CombinedBezierSpline(List<BezierSpline> splines)
    {
        (_splines, _arcLengths) = (splines, new List<float>(splines.Count));
        foreach (BezierSpline spline in splines) spline.ArcLengthChanged += _ => CalcArcLengths();
        CalcArcLengths();
    }

    public float ArcLength => _arcLengths[^1];

    /// <summary>
    /// These three pass the share on as a plain curve position, so the pace within a spline varies;
    /// the uniform ones below keep it even.
    /// </summary>
    public Vector3 GetPoint(float t) => Find(t, out float within).GetPoint(within);
    public Vector3 GetVelocity(float t) => Find(t, out float within).GetVelocity(within);
    public Vector3 GetDirection(float t) => Find(t, out float within).GetDirection(within);
    public Vector3 GetUniformPoint(float t) => Find(t, out float within).GetUniformPoint(within);
    public Vector3 GetUniformVelocity(float t) => Find(t, out float within).GetUniformVelocity(within);
    public Vector3 GetUniformDirection(float t) => Find(t, out float within).GetUniformDirection(within);

    /// <param name="index">The spline at this place.</param>
    /// <param name="tInSpline">The share of its own length.</param>
    public void CalcInterpolantAtT(float t, out int index, out float tInSpline)
    {
        float length = ArcLength * Math.Clamp(t, 0, 1);
        // With ends at 10 and 40, t = 0.5 gives 20: index 1 and (20 - 10) / 30 = 1/3. A length
        // right on a border belongs to the earlier spline, at its end.
        index = _arcLengths.FindIndex(end => end >= length);
        if (index < 0)
        {
            Log.Error($"Cannot find ArcLength belonging to '{length}' [t={t};AL={ArcLength}]");
            throw new InvalidOperationException("These splines have no length.");
        }
        tInSpline = (length - (index > 0 ? _arcLengths[index - 1] : 0)) / _splines[index].ArcLength;
    }

    BezierSpline Find(float t, out float within)
    {
        CalcInterpolantAtT(t, out int index, out within);
        return _splines[index];
    }

    void CalcArcLengths()
    {
        _arcLengths.Clear();
        float sum = 0;
        foreach (BezierSpline spline in _splines) _arcLengths.Add(sum += spline.ArcLength);
    }
}
