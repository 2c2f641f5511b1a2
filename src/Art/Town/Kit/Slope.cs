using System.Numerics;

namespace Lanting.Art;

/// <summary>
/// One side of a roof: steep at the ridge, flat and upturned at the eave.
/// <c>Hip</c> is how far in from each end the corner ridges run before the gable stands up.
/// </summary>
sealed record Slope(Vector3 Corner, Vector3 Along, float Length, Vector3 Inward, float Run, float Rise)
{
    const float Sag = 0.42f;
    const float CornerReach = 30;

    public float Hip { get; init; }
    public float Top { get; init; }
    public float Lift { get; init; } = 6;

    /// <summary>Distance s along the eave, t from the ridge (0) down to the eave (1).</summary>
    public Vector3 At(float s, float t)
    {
        float corner = Math.Max(0, 1 - Math.Min(s, Length - s) / CornerReach);
        float height = Rise * (1 - t) * (1 - Sag * t) + Lift * corner * corner * t * t;
        return Corner + Along * s + Inward * (Run * (1 - t)) + Vector3.UnitZ * height;
    }

    public float TopAt(float s)
    {
        float edge = Math.Min(s, Length - s);
        return Math.Max(Top, edge < Hip - 0.01f ? 1 - edge / Run : 0);
    }

    public Vector3 Normal => Vector3.Normalize(-Inward * Rise + Vector3.UnitZ * Run);

    /// <summary>A strip of the slope between two distances along the eave, from share a to share b of its height.</summary>
    public SKPath Strip(Stage stage, float s0, float s1, float a = 0, float b = 1)
    {
        const int steps = 6;
        float top0 = TopAt(s0), top1 = TopAt(s1);
        Span<SKPoint> points = stackalloc SKPoint[steps * 2 + 2];
        for (int i = 0; i <= steps; i++)
        {
            float share = a + (b - a) * i / steps;
            points[i] = stage.At(At(s0, top0 + (1 - top0) * share));
            points[^(i + 1)] = stage.At(At(s1, top1 + (1 - top1) * share));
        }
        return Stage.Outline(points);
    }

    public SKPath Whole(Stage stage, float a = 0, float b = 1)
    {
        const int steps = 20;
        var points = new List<SKPoint>();
        for (int i = 0; i <= steps; i++) points.Add(Point(i, a));
        for (int i = steps; i >= 0; i--) points.Add(Point(i, b));
        return Stage.Outline(points.ToArray());

        SKPoint Point(int i, float share)
        {
            float s = Length * i / steps, top = TopAt(s);
            return stage.At(At(s, top + (1 - top) * share));
        }
    }
}
