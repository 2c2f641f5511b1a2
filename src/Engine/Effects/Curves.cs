namespace Lanting.Engine;

/// <summary>Shared curves, and short ways to make and read more. Read the shared ones, never change them.</summary>
public static class Curves
{
    public static readonly Curve Linear = Of((0, 0, 0, 1), (1, 1, 1, 0));
    public static readonly Curve EaseInOut = Of((0, 0, 0, 0), (1, 1, 0, 0));
    public static readonly Curve Pop = Of((0, 0, 0, 3), (0.7f, 1.08f, 0, 0), (1, 1, 0, 0));

    public static Curve Of(params (float Time, float Value, float In, float Out)[] keys)
    {
        Curve curve = new();
        foreach ((float time, float value, float tangentIn, float tangentOut) in keys)
            curve.Keys.Add(new Microsoft.Xna.Framework.CurveKey(time, value, tangentIn, tangentOut));
        return curve;
    }

    public static float Length(this Curve curve) => curve.Keys.Count == 0 ? 0 : curve.Keys[^1].Position;
}
