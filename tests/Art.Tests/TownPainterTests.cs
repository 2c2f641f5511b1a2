/*
 * Checks the town's painters by their pixels and measures. Repeated paintings must agree byte for
 * byte, a finer building must cover the same ground, and ground tiles must nearly agree where they
 * overlap. Parts of people are measured against the room they are given, and a sample crowd is
 * searched for doubles.
 */
using System.Runtime.InteropServices;
using Lanting.Art;
using SkiaSharp;

namespace Lanting;

public sealed class TownPainterTests
{
    /// <summary>Finished pictures are kept on disk, and ground tiles painted apart must fit: chance may not enter from anywhere but the seed.</summary>
    [Fact]
    public void A_picture_painted_twice_is_the_same()
    {
        var recipe = new Recipe("teaHouse terrace 3 jade +Umbrella", Size: 2, Seed: 5);
        Same(() => TownPainter.Building(recipe).Body);
        Same(() => TownPainter.Building(recipe with { Turned = true }).Mirrored().Shadow!);
        Same(() => TownPainter.Moving(recipe, 0, 3).Body);
        Same(() => TownPainter.Cart(CartKind.Ox, new Heading(75), 4).Body);

        static void Same(Func<SKImage> paint) => Assert.Equal(Pixels(paint()), Pixels(paint()));
    }

    /// <summary>A window fades the fine picture in over the island's own.</summary>
    [Fact]
    public void A_finer_picture_covers_the_same_ground()
    {
        var recipe = new Recipe("teaHouse terrace 3 jade +Umbrella", Size: 2, Seed: 5);
        Painted plain = TownPainter.Building(recipe), fine = TownPainter.Building(recipe, 2);
        Assert.Equal(2 * plain.Body.Width, fine.Body.Width, 4f);
        Assert.Equal(2 * plain.Body.Height, fine.Body.Height, 4f);
        Assert.Equal(2 * plain.Pivot.X, fine.Pivot.X, 3f);
        Assert.Equal(2 * plain.Pivot.Y, fine.Pivot.Y, 3f);
    }

    [Fact]
    public void Ground_tiles_fit_together()
    {
        var land = new Land?[12, 12];
        // Grass where column plus row is below 15, nothing beyond: i = 47 is column 11, row 3, so
        // 14 and grass; i = 59 is column 11, row 4, so 15 and none.
        for (int i = 0; i < 144; i++) land[i % 12, i / 12] = i % 12 + i / 12 < 15 ? Land.Grass : null;
        var ground = new GroundPainter(new GroundMap(land, new Surroundings([new Rise("peaks", 5, 4, 6, 5, 3, 180)], [])));
        // The tiles reach from -100 to 100 and from 0 to 200, so both show 0 to 100. A row is 200
        // pixels of 4 bytes; the shared part is the last 400 bytes of a left row and the first 400
        // of a right one.
        byte[] left = Pixels(ground.Paint(SKRect.Create(-100, 200, 200, 100), 1)), right = Pixels(ground.Paint(SKRect.Create(0, 200, 200, 100), 1));
        int worst = 0;
        for (int y = 0; y < 100; y++)
            for (int i = 0; i < 400; i++) worst = Math.Max(worst, Math.Abs(left[y * 800 + 400 + i] - right[y * 800 + i]));
        Assert.True(worst < 24, $"tiles differ by {worst} of 255");
    }

    [Fact]
    public void Ground_beside_a_wood_can_be_painted()
    {
        // The map has no land, just one rise. Nothing is asserted: a hundred narrow strips must be
        // painted without an exception.
        var ground = new GroundPainter(new GroundMap(new Land?[4, 4], new Surroundings([new Rise("hills", 2, 2, 4, 4, 2, 90)], [])));
        for (int left = -400; left < 400; left += 8) ground.Paint(SKRect.Create(left, 120, 8, 24), 1);
    }

    /// <summary>People are put together from parts: one that is cut off, or empty, would spoil everybody who wears it.</summary>
    [Fact]
    public void Each_part_of_the_people_fits_its_room()
    {
        SKRect room = TownPainter.RoomForPart;
        // Every kind goes through its count twice, first from the front, then from the back. Were
        // there 5 heads, i = 7 would be head 2 from behind.
        foreach ((VillagerPart part, int count) in ((VillagerPart, int)[])[(VillagerPart.Head, Villager.Heads), (VillagerPart.Garment, Villager.Garments),
            (VillagerPart.Sleeve, Villager.Garments), (VillagerPart.Legs, Villager.Garments * Villager.Strides), (VillagerPart.Burden, Enum.GetValues<Burden>().Length)])
            for (int i = 0; i < count * 2; i++)
            {
                if (part == VillagerPart.Burden && i % count == (int)Burden.None) continue;
                Painted painted = TownPainter.Part(part, i % count, back: i >= count);
                // Pixels divided by the density are units, and the pivot lies at 0, as in the
                // room.
                SKRect filled = SKRect.Create(-painted.Pivot.X / Painted.Density, -painted.Pivot.Y / Painted.Density, painted.Body.Width / Painted.Density, painted.Body.Height / Painted.Density);
                // Strictly inside, because a part that touches the edge may have been cut off
                // there.
                Assert.True(filled.Width > 2 && filled.Left > room.Left && filled.Top > room.Top && filled.Right < room.Right && filled.Bottom < room.Bottom, $"{part} {i % count} fills {filled} of {room}");
            }
    }

    [Fact]
    public void A_crowd_has_no_twins()
    {
        Villager[] crowd = [.. Enumerable.Range(0, 60).Select(number => Villager.Of((Wear)(number % 10), number))];
        // Counts those beyond the first of each look: three alike add 2.
        int alike = crowd.Length - crowd.Select(who => (who.Head, who.Garment, who.Burden)).Distinct().Count();
        Assert.True(alike < 10, $"{alike} of {crowd.Length} look like somebody else");
    }

    static byte[] Pixels(SKImage image)
    {
        byte[] pixels = new byte[image.Info.BytesSize];
        // Pinned, so that the collector can't move the array while native code writes to its
        // address.
        GCHandle pin = GCHandle.Alloc(pixels, GCHandleType.Pinned);
        image.ReadPixels(image.Info, pin.AddrOfPinnedObject(), image.Info.RowBytes, 0, 0);
        pin.Free();
        return pixels;
    }
}
