namespace Lanting;

/// <summary>A cell of an island's grid. u grows to the lower right of the screen, v to the lower left.</summary>
public readonly record struct GridIndex(int u, int v) : IStorable
{
    public const string UKey = "U";
    public const string VKey = "V";
    public static readonly GridIndex invalid = new(-1, -1);

    public GridIndex(GridPoint point) : this((int)MathF.Floor(point.U), (int)MathF.Floor(point.V)) { }
    public GridIndex(StorageDictionary storage) : this(storage.Get(UKey, -1), storage.Get(VKey, -1)) { }

    public bool isInvalid => u < 0 || v < 0;

    public GridIndex GetNeighbour(Direction directions) => new(
        u + (directions.Contains(Direction.NW) ? 1 : directions.Contains(Direction.SE) ? -1 : 0),
        v + (directions.Contains(Direction.NE) ? 1 : directions.Contains(Direction.SW) ? -1 : 0));

    public StorageDictionary Serialize()
    {
        StorageDictionary storage = new();
        storage.Set(UKey, u);
        storage.Set(VKey, v);
        return storage;
    }

    public override int GetHashCode() => u + 1000 * v;

    /// <summary>Also the key of what stands here in the save.</summary>
    public override string ToString() => $"({u},{v})";
}
