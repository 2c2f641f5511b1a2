/*
 * Evaluates quadratic and cubic Bézier curves from their control points, and rounds numbers and
 * vectors down to a number of decimals. BezierSpline uses the cubic forms for its places and
 * slopes, and the list form of Floor for snapping. Nothing is kept between calls.
 */
namespace Lanting;

/// <summary>Points and slopes of single curves. Positions along them run from 0 to 1.</summary>
public static class BezierUtils
{
    public static Vector3 GetPoint(Vector3 p0, Vector3 p1, Vector3 p2, float t)
    {
        t = Math.Clamp(t, 0, 1);
        float s = 1 - t;
        return s * s * p0 + 2 * s * t * p1 + t * t * p2;
    }

    /// <summary>
    /// The slope goes from 2 * (p1 - p0) at 0 to 2 * (p2 - p1) at 1.
    /// </summary>
    public static Vector3 GetFirstDerivative(Vector3 p0, Vector3 p1, Vector3 p2, float t) => 2 * (1 - t) * (p1 - p0) + 2 * t * (p2 - p1);

    public static Vector3 GetPoint(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3, float t)
    {
        t = Math.Clamp(t, 0, 1);
        float s = 1 - t;
        // The weights add up to 1; at t = 0.5 they are 1/8, 3/8, 3/8 and 1/8.
        return s * s * s * p0 + 3 * s * s * t * p1 + 3 * s * t * t * p2 + t * t * t * p3;
    }

    public static Vector3 GetFirstDerivative(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3, float t)
    {
        t = Math.Clamp(t, 0, 1);
        float s = 1 - t;
        // At 0 only 3 * (p1 - p0) is left, so the handle next to an anchor sets the direction
        // there.
        return 3 * s * s * (p1 - p0) + 6 * s * t * (p2 - p1) + 3 * t * t * (p3 - p2);
    }
}

/// <summary>Cuts numbers and places off after so many decimals, always downwards.</summary>
public static class MathUtils
{
    public static float Pow10(int power) => MathF.Pow(10, power);
    /// <summary>
    /// The type of the second argument decides: a float is the factor itself, an int the number of
    /// decimals. With 2 decimals 1.237 becomes 1.23 and -1.231 becomes -1.24.
    /// </summary>
    public static float Floor(float value, float pow10) => MathF.Floor(value * pow10) / pow10;
    public static float Floor(float value, int digits) => Floor(value, Pow10(digits));

    public static Vector2 Floor(this Vector2 vector, float pow10) => new(Floor(vector.X, pow10), Floor(vector.Y, pow10));
    public static Vector2 Floor(this Vector2 vector, int digits) => vector.Floor(Pow10(digits));
    public static Vector3 Floor(this Vector3 vector, float pow10) => new(Floor(vector.X, pow10), Floor(vector.Y, pow10), Floor(vector.Z, pow10));
    public static Vector3 Floor(this Vector3 vector, int digits) => vector.Floor(Pow10(digits));

    /// <param name="elementCallback">Hears of each place when it has changed.</param>
    public static void Floor(this IList<Vector2> vectors, int digits, Action<int>? elementCallback = null)
    {
        for (int i = 0; i < vectors.Count; i++)
        {
            vectors[i] = vectors[i].Floor(digits);
            elementCallback?.Invoke(i);
        }
    }

    public static void Floor(this IList<Vector3> vectors, int digits, Action<int>? elementCallback = null)
    {
        for (int i = 0; i < vectors.Count; i++)
        {
            // Written back before the callback, which may change other places in the list; later
            // ones are then cut from their changed values.
            vectors[i] = vectors[i].Floor(digits);
            elementCallback?.Invoke(i);
        }
    }
}
