using Lanting.Art;
using SkiaSharp;

namespace Lanting;

public static partial class TownPictures
{
    /// <summary>Headings of what drives or sails; sprite i is for headings from 30 i degrees on.</summary>
    const int Headings = 12;

    /// <summary>How many kinds of carts and boats there are.</summary>
    public const int Carts = 5, Boats = 6;

    /// <summary>All people of the town; their parts are declared when the first of them is.</summary>
    public static Townsfolk Folk => _folk ??= new Townsfolk();

    static Townsfolk? _folk;

    /// <summary>A head, a garment and so on, by its place in the wardrobe.</summary>
    public static Sprite Part(VillagerPart part, int which, bool back = false) => Piece($"villager {part} {which}{(back ? " back" : "")}", () => TownPainter.Part(part, which, back));

    public static Sprite Pet(Pet pet, int coat) => Piece($"pet {pet} {coat}", () => TownPainter.Pet(pet, coat));

    static Sprite Piece(string name, Func<Painted> paint)
    {
        SKRect room = TownPainter.RoomForPart;
        return Ask(new Picture(name, room.Width, room.Height, () => Convert(paint())) { Pivot = new(-room.Left / room.Width, room.Bottom / room.Height), Group = Common, Painter = Painters });
    }

    /// <summary>Two steps for each heading.</summary>
    public static Sprite[][] Cart(int kind) => [.. Enumerable.Range(0, Headings).Select(i => Frames(2, step =>
        Moving($"cart {kind} {i} {step}", () => TownPainter.Cart((CartKind)kind, new Heading(i * 30 + 15), kind, step))))];

    public static Sprite[] Boat(int kind) => Frames(Headings, i => Moving($"boat {kind} {i}", () => TownPainter.Boat((BoatKind)kind, new Heading(i * 30 + 15), kind)));

    /// <summary>White cranes that cross the island, wings up and down.</summary>
    public static Sprite[] Crane() => Frames(4, i => Moving($"crane {i}", () => TownPainter.Crane(i)));

    static Sprite[] Frames(int count, Func<int, Sprite> frame) => [.. Enumerable.Range(0, count).Select(frame)];

    /// <summary>Agents are drawn 20 units above their place on the ground.</summary>
    static Sprite Moving(string name, Func<Painted> paint)
    {
        const float above = 25 + 20;
        return Ask(new Picture(name, 190, 160, () =>
        {
            Painted painted = paint();
            SKPoint up = new(0, above * Painted.Density), upForShadow = new(0, above * Painted.ShadowDensity);
            return Convert(painted with { Pivot = painted.Pivot - up, ShadowPivot = painted.ShadowPivot - upForShadow });
        }) { Pivot = new(0.5f, (30 + above) / 160), Group = Common, Painter = Painters, Closest = ClosestView });
    }
}
