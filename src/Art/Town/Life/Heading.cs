namespace Lanting.Art;

/// <summary>Where something on the streets is going. In degrees, as the streets turn: 45 is lower left, 135 upper left, 225 upper right, 315 lower right.</summary>
public readonly record struct Heading(float Degrees)
{
    public static readonly Heading LowerLeft = new(45), UpperLeft = new(135), UpperRight = new(225), LowerRight = new(315);

    internal bool IsTowardsUs => Degrees is < 90 or > 270;

    /// <summary>How far it is turned away from the street that runs most nearly its way.</summary>
    internal float Swing => Degrees - 45 - 90 * Street;

    /// <summary>It runs along the street between the upper left and the lower right.</summary>
    internal bool IsFalling => Street % 2 != 0;

    /// <summary>One step on the screen.</summary>
    internal SKPoint Ahead
    {
        get
        {
            var (sin, cos) = MathF.SinCos((Degrees - 45) * MathF.PI / 180);
            SKPoint step = new((-sin - cos) * 2, cos - sin);
            return new SKPoint(step.X / step.Length, step.Y / step.Length);
        }
    }

    int Street => (int)MathF.Round((Degrees - 45) / 90);
}
