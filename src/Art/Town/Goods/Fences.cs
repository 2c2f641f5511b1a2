namespace Lanting.Art;

enum Fence { None, Bamboo, Wall, Railing }

/// <summary>The edge of a plot. Only the two near sides hide anything, so those stay low.</summary>
static class Fences
{
    /// <summary>The fence of a home, with flowers at its foot once somebody has time for them.</summary>
    public static void Surround(Site site, float gateFrom, float gateTo, Fence? own = null)
    {
        Fence fence = own ?? site.Fence;
        Surround(site.Plot, fence, gateFrom, gateTo, site.Roof is { Cover: Cover.Tiles } roof ? roof.Colour : null);
        if (fence == Fence.None || site.Growth == 0) return;
        float near = site.Size - 1;
        SKColor[] petals = [new(0xF4, 0x6A, 0x8C), new(0xFF, 0xF4, 0xF0), new(0xF6, 0xC0, 0x3C)];
        Flowers(4, gateFrom, true);
        Flowers(gateTo, near, true);
        Flowers(4, near, false);

        void Flowers(float from, float to, bool frontal)
        {
            if (to - from < 8) return;
            void Paint(Stage stage)
            {
                for (float along = from + 4; along < to - 2; along += stage.Luck.Between(6, 11))
                {
                    SKPoint at = frontal ? stage.At(along, near, 3) : stage.At(near, along, 3);
                    Foliage.Clump(stage, Palette.Leaf, at, stage.Luck.Between(4, 6), 3.4f);
                    SKColor petal = stage.Luck.Pick(petals);
                    for (int i = 0; i < 5; i++) Solid.Ball(stage, petal, new SKPoint(at.X + stage.Luck.Between(-4.5f, 4.5f), at.Y + stage.Luck.Between(-3.4f, 1.4f)), 1.4f);
                }
            }
            if (frontal) site.Plot.Add(from, to, near - 1, near + 1, 0, Paint);
            else site.Plot.Add(near - 1, near + 1, from, to, 0, Paint);
        }
    }

    /// <param name="coping">The tiles on a garden wall: those of the house it belongs to.</param>
    public static void Surround(Plot plot, Fence fence, float gateFrom, float gateTo, SKColor? coping = null)
    {
        if (fence == Fence.None) return;
        float near = plot.Size - 4;
        Along(plot, fence, 3, near, 3, true, coping);
        Along(plot, fence, 3, near, 3, false, coping);
        Along(plot, fence, 3, gateFrom, near, true, coping);
        Along(plot, fence, gateTo, near, near, true, coping);
        Along(plot, fence, 3, near, near, false, coping);
    }

    /// <summary>One run of fence: along the front when <paramref name="frontal"/>, else into the depth.</summary>
    public static void Along(Plot plot, Fence fence, float from, float to, float at, bool frontal, SKColor? coping = null)
    {
        if (to - from < 4) return;
        float height = fence == Fence.Wall ? 15 : 11;
        if (frontal) plot.Add(from, to, at - 1.5f, at + 1.5f, height, stage => Paint(stage, fence, from, to, at, true, coping));
        else plot.Add(at - 1.5f, at + 1.5f, from, to, height, stage => Paint(stage, fence, from, to, at, false, coping));
    }

    public static void Paint(Stage stage, Fence fence, float from, float to, float at, bool frontal, SKColor? coping = null)
    {
        switch (fence)
        {
            case Fence.Wall: GardenWall(stage, from, to, at, frontal, coping ?? Palette.SlateRoof); break;
            case Fence.Railing: Posts(stage, Palette.Vermilion, 11, 9, from, to, at, frontal); break;
            default: Posts(stage, Palette.Bamboo, 4.2f, 10, from, to, at, frontal); break;
        }
    }

    static void GardenWall(Stage stage, float from, float to, float at, bool frontal, SKColor tile)
    {
        const float height = 13;
        if (frontal)
        {
            using (Face end = stage.Side(to, at - 1.5f, at + 1.5f, 0, height)) Wall.Cover(end, Skin.Plaster, 0, 0, end.Width, height);
            using Face face = stage.Front(from, to, at + 1.5f, 0, height);
            Wall.Cover(face, Skin.Plaster, 0, 0, face.Width, height);
        }
        else
        {
            using (Face end = stage.Front(at - 1.5f, at + 1.5f, to, 0, height)) Wall.Cover(end, Skin.Plaster, 0, 0, end.Width, height);
            using Face face = stage.Side(at + 1.5f, from, to, 0, height);
            Wall.Cover(face, Skin.Plaster, 0, 0, face.Width, height);
        }
        SKPoint a = frontal ? stage.At(from, at, height) : stage.At(at, from, height), b = frontal ? stage.At(to, at, height) : stage.At(at, to, height);
        stage.Line(tile.Lit(0.1f), 6, a, b);
        stage.Line(tile, 4.4f, a, b);
        stage.Line(tile.Towards(SKColors.White, 0.4f), 1.3f, new(a.X, a.Y - 1.4f), new(b.X, b.Y - 1.4f));
        int tiles = (int)((to - from) / 4.4f);
        for (int i = 0; i < tiles; i++)
        {
            float share = (i + 0.5f) / tiles;
            stage.Canvas.DrawCircle(a.X + (b.X - a.X) * share, a.Y + (b.Y - a.Y) * share + 2, 1.1f, stage.Fill(tile.Lit(0.3f)));
        }
    }

    static void Posts(Stage stage, SKColor colour, float gap, float height, float from, float to, float at, bool frontal)
    {
        int count = Math.Max(1, (int)((to - from) / gap));
        SKPoint Spot(float along, float z) => frontal ? stage.At(along, at, z) : stage.At(at, along, z);
        foreach (float z in new[] { height * 0.35f, height * 0.8f })
        {
            stage.Line(colour.Lit(0.35f), 1.9f, Spot(from, z), Spot(to, z));
            stage.Line(colour, 1, Spot(from, z + 0.4f), Spot(to, z + 0.4f));
        }
        for (int i = 0; i <= count; i++)
        {
            float along = from + (to - from) * i / count, top = height + stage.Luck.Between(-0.8f, 1);
            stage.Line(colour.Lit(0.4f), 2.1f, Spot(along, 0), Spot(along, top));
            stage.Line(colour.Towards(SKColors.White, 0.25f), 0.9f, Spot(along, 0.5f) - new SKPoint(0.4f, 0), Spot(along, top) - new SKPoint(0.4f, 0));
        }
    }
}
