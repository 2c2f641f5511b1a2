namespace Lanting.Engine;

/// The four corners of something drawn, in the world.
readonly record struct Corners(Vector3 LowerLeft, Vector3 LowerRight, Vector3 UpperRight, Vector3 UpperLeft)
{
    public static Corners From(in Vector3 lowerLeft, Vector2 right, Vector2 up) => new(
        lowerLeft,
        new(lowerLeft.X + right.X, lowerLeft.Y + right.Y, lowerLeft.Z),
        new(lowerLeft.X + right.X + up.X, lowerLeft.Y + right.Y + up.Y, lowerLeft.Z),
        new(lowerLeft.X + up.X, lowerLeft.Y + up.Y, lowerLeft.Z));

    /// A part of it, in fractions from the lower left.
    public Corners Cut(in RectF part)
    {
        (Vector3 lowerLeft, Vector3 lowerRight, Vector3 upperRight, Vector3 upperLeft) = this;
        return new(At(part.X, part.Y), At(part.Max.X, part.Y), At(part.Max.X, part.Max.Y), At(part.X, part.Max.Y));

        Vector3 At(float x, float y) => Vector3.Lerp(Vector3.Lerp(lowerLeft, lowerRight, x), Vector3.Lerp(upperLeft, upperRight, x), y);
    }

    public Corners Move(Vector3 by) => new(LowerLeft + by, LowerRight + by, UpperRight + by, UpperLeft + by);

    public Corners Scale(Vector2 center, float factor)
    {
        Vector3 rest = new(center * (1 - factor), 0), stretch = new(factor, factor, 1);
        return new(LowerLeft * stretch + rest, LowerRight * stretch + rest, UpperRight * stretch + rest, UpperLeft * stretch + rest);
    }
}
