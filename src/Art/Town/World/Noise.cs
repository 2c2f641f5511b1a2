namespace Lanting.Art;

/// <summary>Smooth chance over the plane, the same everywhere it is asked twice.</summary>
static class Noise
{
    const uint Across = 374761393u, Down = 668265263u;

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static float At(float x, float y, int seed = 0)
    {
        int ix = (int)MathF.Floor(x), iy = (int)MathF.Floor(y);
        float fx = x - ix, fy = y - iy;
        fx = fx * fx * (3 - 2 * fx);
        fy = fy * fy * (3 - 2 * fy);
        // Neighbours differ by one step of the sum below; ground asks for this millions of times.
        uint corner = (uint)ix * Across + (uint)iy * Down + (uint)seed * 2246822519u;
        float left = Dot(corner), right = Dot(corner + Across), lowLeft = Dot(corner + Down), lowRight = Dot(corner + Across + Down);
        float top = left + (right - left) * fx, low = lowLeft + (lowRight - lowLeft) * fx;
        return top + (low - top) * fy;
    }

    /// <summary>Three sizes of the same noise, from 0 to 1.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static float Cloud(float x, float y, int seed = 0) =>
        At(x, y, seed) * 0.57f + At(x * 2.1f, y * 2.1f, seed + 1) * 0.29f + At(x * 4.3f, y * 4.3f, seed + 2) * 0.14f;

    static float Dot(uint h)
    {
        h = (h ^ (h >> 13)) * 1274126177u;
        return ((h ^ (h >> 16)) & 0xFFFF) / 65535f;
    }
}
