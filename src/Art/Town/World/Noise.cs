namespace Lanting.Art;

/// <summary>Smooth chance over the plane, the same everywhere it is asked twice.</summary>
static class Noise
{
    public static float At(float x, float y, int seed = 0)
    {
        int ix = (int)MathF.Floor(x), iy = (int)MathF.Floor(y);
        float fx = x - ix, fy = y - iy;
        fx = fx * fx * (3 - 2 * fx);
        fy = fy * fy * (3 - 2 * fy);
        float top = Dot(ix, iy, seed) + (Dot(ix + 1, iy, seed) - Dot(ix, iy, seed)) * fx;
        float low = Dot(ix, iy + 1, seed) + (Dot(ix + 1, iy + 1, seed) - Dot(ix, iy + 1, seed)) * fx;
        return top + (low - top) * fy;
    }

    /// <summary>Three sizes of the same noise, from 0 to 1.</summary>
    public static float Cloud(float x, float y, int seed = 0) =>
        At(x, y, seed) * 0.57f + At(x * 2.1f, y * 2.1f, seed + 1) * 0.29f + At(x * 4.3f, y * 4.3f, seed + 2) * 0.14f;

    static float Dot(int x, int y, int seed)
    {
        uint h = (uint)x * 374761393u + (uint)y * 668265263u + (uint)seed * 2246822519u;
        h = (h ^ (h >> 13)) * 1274126177u;
        return ((h ^ (h >> 16)) & 0xFFFF) / 65535f;
    }
}
