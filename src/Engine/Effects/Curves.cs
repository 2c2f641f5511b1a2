using Microsoft.Xna.Framework;

namespace Lanting.Engine;

/// <summary>Shared curves, and short ways to make and read more. Read the shared ones, never change them.</summary>
public static class Curves
{
    public static readonly Curve Linear = Of((0, 0, 0, 1), (1, 1, 1, 0));
    public static readonly Curve EaseInOut = Of((0, 0, 0, 0), (1, 1, 0, 0));
    public static readonly Curve Pop = Of((0, 0, 0, 3), (0.7f, 1.08f, 0, 0), (1, 1, 0, 0));

    /// <summary>There and back again, and a few times to and fro.</summary>
    public static readonly Curve Swell = Of((0, 0, 0, 0), (0.5f, 1, 0, 0), (1, 0, 0, 0)), Shake = Of((0, 0, 0, 0), (0.2f, 1, 0, 0), (0.5f, -0.8f, 0, 0), (0.75f, 0.5f, 0, 0), (1, 0, 0, 0));

    public static Curve Of(params (float Time, float Value, float In, float Out)[] keys)
    {
        Curve curve = new();
        foreach ((float time, float value, float tangentIn, float tangentOut) in keys)
            curve.Keys.Add(new CurveKey(time, value, tangentIn, tangentOut));
        return curve;
    }

    public static float Length(this Curve curve) => curve.Keys.Count == 0 ? 0 : curve.Keys[^1].Position;

    /// <summary>The value at a time. Curve.Evaluate gives the same and leaves garbage each time.</summary>
    public static float At(this Curve curve, float time)
    {
        CurveKeyCollection keys = curve.Keys;
        if (keys.Count == 0) return 0;
        float first = keys[0].Position, last = keys[^1].Position;
        if (time < first) time = Inside(time, curve.PreLoop, first, last);
        else if (time > last) time = Inside(time, curve.PostLoop, first, last);

        int next = 1;
        while (next < keys.Count && keys[next].Position < time) next++;
        if (next >= keys.Count) return keys[^1].Value;
        CurveKey from = keys[next - 1], to = keys[next];
        float x = (time - from.Position) / (to.Position - from.Position), x2 = x * x, x3 = x2 * x;
        return (2 * x3 - 3 * x2 + 1) * from.Value + (x3 - 2 * x2 + x) * from.TangentOut + (3 * x2 - 2 * x3) * to.Value + (x3 - x2) * to.TangentIn;
    }

    static float Inside(float time, CurveLoopType loop, float first, float last)
    {
        float length = last - first;
        if (length <= 0 || loop is not (CurveLoopType.Cycle or CurveLoopType.Oscillate)) return Math.Clamp(time, first, last);
        float rounds = (time - first) / length, round = MathF.Floor(rounds), part = rounds - round;
        return first + length * (loop == CurveLoopType.Oscillate && round % 2 != 0 ? 1 - part : part);
    }
}
