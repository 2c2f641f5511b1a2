namespace Lanting;

/// <summary>The ground of a cell, or what a tile asks of it: <see cref="AnyTypeOfLand"/> is only ever asked for.</summary>
public enum SurfaceType
{
    None,
    Grass,
    Snow,
    Sand,
    Water,
    Beach,
    Rock,
    Mud,
    AnyTypeOfLand
}
