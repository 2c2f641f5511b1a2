using System.Numerics;

namespace Lanting.Art;

/// <summary>All that rises above the flat ground of an island, and the shade it casts.</summary>
sealed class Relief
{
    /// <summary>Side of a sample of the shade, in units on the ground, and how much lower the sun's edge lies a sample further.</summary>
    public const float Step = 10;
    const float Sinking = 13;

    readonly Massif[] massifs;
    readonly float[,] shade = new float[0, 0];

    /// <summary>Whether anything rises near a sample. Most of an island is flat, and asking every range there is slow.</summary>
    readonly bool[,] high = new bool[0, 0];

    public Relief(IEnumerable<Rise> rises)
    {
        massifs = [.. rises.Select(rise => new Massif(rise))];
        if (massifs.Length == 0) return;
        Tallest = massifs.Max(massif => massif.Height);
        Left = massifs.Min(massif => massif.Left);
        Right = massifs.Max(massif => massif.Right) + Tallest;
        Back = massifs.Min(massif => massif.Back);
        Front = massifs.Max(massif => massif.Front);
        shade = new float[(int)((Right - Left) / Step) + 2, (int)((Front - Back) / Step) + 2];
        var rising = new bool[shade.GetLength(0), shade.GetLength(1)];
        Parallel.For(0, shade.GetLength(1), y =>
        {
            float lit = 0;
            for (int x = 0; x < shade.GetLength(0); x++)
            {
                shade[x, y] = lit;
                float height = Highest(Left + x * Step, Back + y * Step, out _, out _, out _);
                rising[x, y] = height > 0;
                lit = Math.Max(lit - Sinking, height);
            }
        });
        high = new bool[shade.GetLength(0), shade.GetLength(1)];
        for (int x = 1; x < high.GetLength(0) - 1; x++)
            for (int y = 1; y < high.GetLength(1) - 1; y++)
                for (int i = 0; i < 9; i++) high[x, y] |= rising[x + i % 3 - 1, y + i / 3 - 1];
    }

    /// <summary>The part of an area of the screen plane in which mountains or their shade may show.</summary>
    public SKRect Seen(SKRect area)
    {
        SKRect all = SKRect.Empty;
        foreach (Massif massif in massifs)
        {
            var one = SKRect.Intersect(area, new SKRect(massif.Left, massif.Back / 2 - massif.Height * 1.3f, massif.Right + massif.Height * 0.8f, massif.Front / 2));
            if (!one.IsEmpty) all = all.IsEmpty ? one : SKRect.Union(all, one);
        }
        return all;
    }

    public bool IsFlat => massifs.Length == 0;
    public IReadOnlyList<Massif> Massifs => massifs;
    public float Tallest { get; }
    public float Left { get; }
    public float Right { get; }
    public float Back { get; }
    public float Front { get; }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public float At(float x, float y, out Vector2 fall, out int tone, out Crest? crest)
    {
        if (IsNear(x, y)) return Highest(x, y, out fall, out tone, out crest);
        (fall, tone, crest) = (default, 0, null);
        return 0;
    }

    /// <summary>False where the ground is flat for at least a sample around.</summary>
    public bool IsNear(float x, float y)
    {
        int ix = (int)((x - Left) / Step + 0.5f), iy = (int)((y - Back) / Step + 0.5f);
        return (uint)ix < (uint)high.GetLength(0) && (uint)iy < (uint)high.GetLength(1) && high[ix, iy];
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    float Highest(float x, float y, out Vector2 fall, out int tone, out Crest? crest)
    {
        (fall, tone, crest) = (default, 0, null);
        float best = 0;
        Vector2? place = null;
        foreach (Massif massif in massifs)
        {
            if (!massif.Reaches(x, y)) continue;
            float height = massif.At(place ??= Massif.Bend(x, y), out Vector2 here, out int crag);
            if (height > best) (best, fall, tone, crest) = (height, here, crag, massif.Crest);
        }
        return best;
    }

    /// <summary>Whether a place on the flat ground is hidden by something before it.</summary>
    public bool Hides(float x, float y, float up = 0)
    {
        for (float near = 8; near < Tallest * 2; near += 8)
            if (At(x, y + near, out _, out _, out _) > near / 2 + up) return true;
        return false;
    }

    /// <summary>The height up to which a place lies in shade.</summary>
    public float ShadeAt(float x, float y)
    {
        float fx = (x - Left) / Step, fy = (y - Back) / Step;
        if (fx < 0 || fy < 0 || fx >= shade.GetLength(0) - 1 || fy >= shade.GetLength(1) - 1) return 0;
        int ix = (int)fx, iy = (int)fy;
        fx -= ix;
        fy -= iy;
        return (shade[ix, iy] * (1 - fx) + shade[ix + 1, iy] * fx) * (1 - fy) + (shade[ix, iy + 1] * (1 - fx) + shade[ix + 1, iy + 1] * fx) * fy;
    }
}
