using System.Reflection;
using SkiaSharp;

namespace Lanting.Engine;

/// <summary>A declared picture. Declaring is cheap: it fixes name, size, pivot and border, and painting comes later, on any thread.
/// Paint gets a canvas in units, y down, (0, 0) at the upper left. The name says all that the look depends on.</summary>
public sealed record Picture(string Name, float Width, float Height, Action<SKCanvas> Paint)
{
    /// Painted pixels beyond the edges of a picture that joins its neighbours.
    public const int Overlap = 8;

    public Picture(string name, float width, float height, Func<Painting> finish) : this(name, width, height, static _ => { }) => Finish = finish;

    /// Fraction of the size, (0, 0) = lower left.
    public Vector2 Pivot { get; init; } = new(0.5f);
    public Border Border { get; init; }

    /// Painted pixels per unit; soft things take less.
    public float Scale { get; init; } = 2;

    /// How many pixels a unit has on the screen when the picture is seen closest, in a window 720 pixels high. Pages keep no more of it
    /// than that needs; unless told, everything. What is shown larger for once is loaded for that.
    public float Closest { get; init; } = float.PositiveInfinity;

    /// Part of an interface: its pixels lie on those of the screen, so pages keep as many as the screen shows.
    public bool IsStill { get; init; }

    /// Pictures of one group are loaded and released together.
    public string Group { get; init; } = "common";

    /// Ground tiles: painted on beyond the edges, so no seam shows, and without holes.
    public bool Joins { get; init; }

    /// A texture of its own that repeats.
    public bool Tiles { get; init; }

    /// The assembly that alone decides the look. What it painted is kept on disk until it changes, whatever else is built anew.
    public Assembly? Painter { get; init; }

    internal Func<Painting>? Finish { get; }

    /// The name under which it is kept on disk.
    internal string StoredName { get; init; } = Name;
}

/// <summary>A finished picture from a painter that finds its own bounds. Pivot: the pixel, from the upper left, that stands on the
/// sprite's place. The engine takes the image over and frees it.</summary>
public sealed record Painting(SKImage Image, Vector2 Pivot, float Scale)
{
    /// Lies on the ground under everything.
    public Painting? Shadow { get; init; }

    /// Becomes <see cref="Sprite.Mark"/>.
    public Vector2? Mark { get; init; }
}
