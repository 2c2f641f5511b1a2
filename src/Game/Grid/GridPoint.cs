namespace Lanting;

/// <summary>A place in or between cells, in cell units.</summary>
public readonly record struct GridPoint(float U, float V)
{
    public static readonly GridPoint One = new(1, 1);

    public float DistanceTo(GridPoint other) => MathF.Sqrt((U - other.U) * (U - other.U) + (V - other.V) * (V - other.V));

    public static GridPoint Lerp(GridPoint a, GridPoint b, float t)
    {
        t = Math.Clamp(t, 0, 1);
        return new GridPoint(a.U + (b.U - a.U) * t, a.V + (b.V - a.V) * t);
    }

    public static GridPoint operator +(GridPoint point, GridIndex index) => new(point.U + index.u, point.V + index.v);

    public override string ToString() => $"({U}, {V})";
}
