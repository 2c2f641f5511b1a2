using Lanting.Art;
using SkiaSharp;

namespace Lanting;

public static partial class TownPictures
{
    /// <summary>Headings of what drives or sails; sprite i is for headings from 30 i degrees on.</summary>
    const int Headings = 12;

    static readonly Heading[] Walking = [Heading.LowerLeft, Heading.UpperLeft, Heading.UpperRight, Heading.LowerRight];

    /// <summary>How many kinds of walkers, carts and boats there are.</summary>
    public const int Walkers = 28, Carts = 10, Boats = 6;

    /// <summary>A walker's steps for each of the four headings, the first from 0 degrees on.</summary>
    public static Sprite[][] Walker(int kind) => [.. Walking.Select((heading, i) => Frames(2, step =>
        Moving($"walker {kind} {i} {step}", () => TownPainter.Walker((Wear)(kind % 7), heading, step, kind))))];

    /// <summary>Somebody behind a counter, as <see cref="Walker"/>; in every second picture he waves his cloth.</summary>
    public static Sprite[][] Keeper(int kind) => [.. Walking.Select((heading, i) => Frames(2, step =>
        Moving($"keeper {kind} {i} {step}", () => TownPainter.Walker(Wear.Keeper, heading, step, kind))))];

    public static Sprite[] Cart(int kind) => Frames(Headings, i => Moving($"cart {kind} {i}", () => TownPainter.Cart((CartKind)(kind % 5), new Heading(i * 30 + 15), kind)));

    public static Sprite[] Boat(int kind) => Frames(Headings, i => Moving($"boat {kind} {i}", () => TownPainter.Boat((BoatKind)(kind % 3), new Heading(i * 30 + 15), kind)));

    /// <summary>White cranes that cross the island, wings up and down.</summary>
    public static Sprite[] Crane() => Frames(4, i => Moving($"crane {i}", () => TownPainter.Crane(i)));

    static Sprite[] Frames(int count, Func<int, Sprite> frame) => [.. Enumerable.Range(0, count).Select(frame)];

    /// <summary>Agents are drawn 20 units above their place on the ground.</summary>
    static Sprite Moving(string name, Func<Painted> paint)
    {
        const float above = 25 + 20;
        return Ask(name, new Picture(name, 190, 160, () =>
        {
            Painted painted = paint();
            SKPoint up = new(0, above * Painted.Density), upForShadow = new(0, above * Painted.ShadowDensity);
            return Convert(painted with { Pivot = painted.Pivot - up, ShadowPivot = painted.ShadowPivot - upForShadow });
        }) { Pivot = new(0.5f, (30 + above) / 160), Group = Common, Painter = Painters, Closest = ClosestView });
    }
}
