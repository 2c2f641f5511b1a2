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
        for (int i = 0; i < 144; i++) land[i % 12, i / 12] = i % 12 + i / 12 < 15 ? Land.Grass : null;
        var ground = new GroundPainter(new GroundMap(land, new Surroundings([new Rise("peaks", 5, 4, 6, 5, 3, 180)], [])));
        byte[] left = Pixels(ground.Paint(SKRect.Create(-100, 200, 200, 100), 1)), right = Pixels(ground.Paint(SKRect.Create(0, 200, 200, 100), 1));
        int worst = 0;
        for (int y = 0; y < 100; y++)
            for (int i = 0; i < 400; i++) worst = Math.Max(worst, Math.Abs(left[y * 800 + 400 + i] - right[y * 800 + i]));
        Assert.True(worst < 24, $"tiles differ by {worst} of 255");
    }

    [Fact]
    public void Ground_beside_a_wood_can_be_painted()
    {
        var ground = new GroundPainter(new GroundMap(new Land?[4, 4], new Surroundings([new Rise("hills", 2, 2, 4, 4, 2, 90)], [])));
        for (int left = -400; left < 400; left += 8) ground.Paint(SKRect.Create(left, 120, 8, 24), 1);
    }

    static byte[] Pixels(SKImage image)
    {
        byte[] pixels = new byte[image.Info.BytesSize];
        GCHandle pin = GCHandle.Alloc(pixels, GCHandleType.Pinned);
        image.ReadPixels(image.Info, pin.AddrOfPinnedObject(), image.Info.RowBytes, 0, 0);
        pin.Free();
        return pixels;
    }
}
