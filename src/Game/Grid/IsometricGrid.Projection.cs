namespace Lanting;

public sealed partial class IsometricGrid
{
    /// <summary>Width and height of a cell's diamond.</summary>
    public static readonly Vector2 ElementSize = new(100, 50);

    public static Vector2 GetPositionForGridPoint(GridPoint point) =>
        new((point.U - point.V) * ElementSize.X * 0.5f, (point.U + point.V) * ElementSize.Y * -0.5f);

    /// <summary>The cell's upper corner.</summary>
    public static Vector2 GetPositionForGridIndex(GridIndex index) => GetPositionForGridPoint(new GridPoint(index.u, index.v));

    public static GridPoint GetGridPointForPosition(Vector2 position)
    {
        float along = position.Y / -ElementSize.Y, across = position.X / ElementSize.X;
        return new GridPoint(across + along, along - across);
    }

    /// <summary>Lays a picture flat over a whole grid: its width runs along u, its height along v.</summary>
    public static void Cover(MeshRenderer picture, GridSize size)
    {
        picture.SetQuad(Corner(0, 0), Corner(size.u, 0), Corner(size.u, size.v), Corner(0, size.v));

        static Vector2 Corner(int u, int v) => GetPositionForGridPoint(new GridPoint(u, v));
    }

    public Vector3 GetWorldPositionForGridPoint(GridPoint point) => Transform.Position + new Vector3(GetPositionForGridPoint(point), 0);

    public Vector3 GetWorldPositionForGridIndex(GridIndex index) => Transform.Position + new Vector3(GetPositionForGridIndex(index), 0);

    public GridPoint GetGridPointForWorldPosition(Vector3 world)
    {
        Vector3 position = world - Transform.Position;
        return GetGridPointForPosition(new Vector2(position.X, position.Y));
    }

    /// <summary>The cell under a place of the island: the nearest one of the grid when clamped, else invalid outside it.</summary>
    public GridIndex ConvertIslandCoordinateToGridIndex(Vector2 coordinate, bool clamp)
    {
        Vector3 grid = Transform.Position;
        float across = (coordinate.X - grid.X) * 0.5f, down = grid.Y - coordinate.Y;
        GridIndex index = new((int)MathF.Floor((down + across) / ElementSize.Y), (int)MathF.Floor((down - across) / ElementSize.Y));
        if (clamp) return new GridIndex(Math.Clamp(index.u, 0, Size.u - 1), Math.Clamp(index.v, 0, Size.v - 1));
        return IsWithinBounds(index) ? index : GridIndex.invalid;
    }
}
