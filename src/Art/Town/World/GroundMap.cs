namespace Lanting.Art;

/// <summary>The land of every cell of an island, and how far any place is from the shore.</summary>
public sealed class GroundMap
{
    const int Fine = 4;
    const int Margin = 26;

    readonly Land?[,] cells;
    readonly Surroundings around;

    // Worked out by the first painter: a map by itself must cost next to nothing.
    readonly Lazy<Relief> relief;
    readonly Lazy<Land?[,]> feet;
    readonly Lazy<float[,]> shore, open;

    /// <param name="cells">By column (towards the lower right) and row (towards the lower left); null is open sea.</param>
    /// <param name="around">What lies beyond them; open sea by itself.</param>
    public GroundMap(Land?[,] cells, Surroundings? around = null)
    {
        this.cells = cells;
        this.around = around ?? Surroundings.OpenSea;
        Width = cells.GetLength(0);
        Height = cells.GetLength(1);
        relief = new(() => new Relief(this.around.Rises));
        feet = new(Feet);
        shore = new(() => Soften(Distances(IsSolid, true), Distances(IsSolid, false)));
        open = new(() => Soften(Distances(IsOpen, true), Distances(IsOpen, false)));
    }

    public int Width { get; }
    public int Height { get; }
    public Beyond Beyond => around.Beyond;
    public Waters Waters => around.Waters;
    public IReadOnlyList<Sight> Sights => around.Sights;
    internal Relief Relief => relief.Value;

    /// <summary>The land of a cell, or what a mountain stands on beyond all cells.</summary>
    public Land? this[int x, int y] =>
        Cell(x, y) is { } land and not Land.Water ? land
        : x >= -Margin && y >= -Margin && x < Width + Margin && y < Height + Margin ? feet.Value[x + Margin, y + Margin] : null;

    public bool IsSolid(int x, int y) => this[x, y] != null;

    /// <summary>Whether a place is flat and nothing tall stands before it. Measured in cells; (0, 0) is the upper corner of the first.</summary>
    public bool IsClear(float x, float y)
    {
        var (onGroundX, onGroundY) = ((x - y) * 50, (x + y) * 50);
        return Relief.At(onGroundX, onGroundY, out _, out _, out _) == 0 && !Relief.Hides(onGroundX, onGroundY);
    }

    bool IsOpen(int x, int y) => Cell(x, y) != Land.Water;

    Land? Cell(int x, int y) => x < 0 || y < 0 || x >= Width || y >= Height ? null : cells[x, y];

    /// <summary>What the mountains stand on where the cells have no land.</summary>
    Land?[,] Feet()
    {
        var land = new Land?[Width + 2 * Margin, Height + 2 * Margin];
        // Out of clouds a mountain rises without a shore.
        if (!Relief.IsFlat && Beyond != Beyond.Clouds)
            for (int x = 0; x < land.GetLength(0); x++)
                for (int y = 0; y < land.GetLength(1); y++)
                    if (Relief.At((x - y) * 50, (x + y + 1 - 2 * Margin) * 50, out _, out _, out Crest? crest) > 2) land[x, y] = crest!.Foot;
        return land;
    }

    /// <summary>Cells to the shore: above zero on land, below on water.</summary>
    public float Shore(float x, float y) => Sample(shore.Value, x, y);

    /// <summary>Cells into the open sea, beyond all water that belongs to the town.</summary>
    public float Open(float x, float y) => Sample(open.Value, x, y);

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static float Sample(float[,] shore, float x, float y)
    {
        float fx = Math.Clamp((x + Margin) * Fine - 0.5f, 0, shore.GetLength(0) - 1.001f), fy = Math.Clamp((y + Margin) * Fine - 0.5f, 0, shore.GetLength(1) - 1.001f);
        int ix = (int)fx, iy = (int)fy;
        fx -= ix;
        fy -= iy;
        float top = shore[ix, iy] * (1 - fx) + shore[ix + 1, iy] * fx, low = shore[ix, iy + 1] * (1 - fx) + shore[ix + 1, iy + 1] * fx;
        return top * (1 - fy) + low * fy;
    }

    /// <summary>The same number for the same ground in an area of the screen plane, as far as its picture depends on it.</summary>
    public ulong Fingerprint(SKRect area)
    {
        ulong print = around.Fingerprint();
        foreach (Land? land in Around(area, 9)) print = (print ^ (ulong)(land.HasValue ? (int)land + 1 : 0)) * 1099511628211;
        return print;
    }

    public bool HasLand(SKRect area) => around.Fill(area) || Around(area, 5).Any(land => land is not (null or Land.Water));

    /// <summary>The cells in an area and some way round it.</summary>
    IEnumerable<Land?> Around(SKRect area, int beyond)
    {
        for (int x = 0; x < Width; x++)
            for (int y = 0; y < Height; y++)
            {
                float px = (x - y) * 50, py = (x + y + 1) * 25, far = beyond * 50;
                if (px > area.Left - far && px < area.Right + far && py > area.Top - far / 2 && py < area.Bottom + far / 2) yield return cells[x, y];
            }
    }

    /// <summary>Distance of each fine sample to the nearest one of the other sort, in cells.</summary>
    float[,] Distances(Func<int, int, bool> belongs, bool inside)
    {
        int width = (Width + 2 * Margin) * Fine, height = (Height + 2 * Margin) * Fine;
        var far = new float[width, height];
        for (int x = 0; x < width; x++)
            for (int y = 0; y < height; y++)
                far[x, y] = belongs(Cell(x), Cell(y)) == inside ? 1e6f : 0;
        for (int x = 0; x < width; x++)
            for (int y = 0; y < height; y++)
                Relax(x, y, -1);
        for (int x = width - 1; x >= 0; x--)
            for (int y = height - 1; y >= 0; y--)
                Relax(x, y, 1);
        return far;

        static int Cell(int sample) => (int)MathF.Floor(sample / (float)Fine) - Margin;

        void Relax(int x, int y, int way)
        {
            Try(x + way, y, 1);
            Try(x, y + way, 1);
            Try(x + way, y + way, 1.414f);
            Try(x - way, y + way, 1.414f);

            void Try(int fromX, int fromY, float step)
            {
                if (fromX >= 0 && fromY >= 0 && fromX < width && fromY < height)
                    far[x, y] = Math.Min(far[x, y], far[fromX, fromY] + step / Fine);
            }
        }
    }

    /// <summary>Rounds the corners of the cells away.</summary>
    static float[,] Soften(float[,] inside, float[,] outside)
    {
        int width = inside.GetLength(0), height = inside.GetLength(1);
        var signed = new float[width, height];
        for (int x = 0; x < width; x++)
            for (int y = 0; y < height; y++)
                signed[x, y] = inside[x, y] - outside[x, y];
        for (int pass = 0; pass < 3; pass++)
        {
            var next = new float[width, height];
            for (int x = 0; x < width; x++)
                for (int y = 0; y < height; y++)
                {
                    int l = Math.Max(0, x - 1), r = Math.Min(width - 1, x + 1), t = Math.Max(0, y - 1), b = Math.Min(height - 1, y + 1);
                    next[x, y] = (signed[l, t] + signed[x, t] + signed[r, t] + signed[l, y] + signed[x, y] * 2 + signed[r, y] + signed[l, b] + signed[x, b] + signed[r, b]) / 10;
                }
            signed = next;
        }
        return signed;
    }
}
