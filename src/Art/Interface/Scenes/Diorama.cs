namespace Lanting.Art;

/// <summary>
/// A small piece of real town for the scenes of the interface, from the town's own painters. Places are units from its middle,
/// x to the right and y down, and mean the middle of what stands there. Beyond its shallows the sea is left out.
/// </summary>
/// <param name="cells">Side of the square of cells that holds the land.</param>
/// <param name="land">What lies at a place; none is sea.</param>
public sealed class Diorama(int cells, Func<float, float, Land?> land)
{
    static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    readonly record struct Built(Painted[] Parts, Painted? Lights, SKPoint Foot);

    readonly List<(Recipe Recipe, SKPoint Foot, float Depth)> _things = [];

    /// <summary>What is left of all colours late in the day, when lamps burn; none is full sun.</summary>
    public SKColor? Evening { get; init; }

    /// <summary>A building or a plant by its look.</summary>
    public Diorama Put(string look, float x, float y, int size = 2, Land ground = Land.Grass)
    {
        _things.Add((new Recipe(look, ground, size, 1, Math.Abs((int)(x * 3 + y)) + 1), new(x, y + size * 25), y));
        return this;
    }

    public void Paint(Brush brush)
    {
        float half = (cells + 3) * 50;
        // Only what the picture can show: most of a bank lies beyond its edge.
        var area = SKRect.Intersect(new SKRect(-half, -half / 2, half, half / 2), brush.Canvas.LocalClipBounds);
        // The opening scene is wanted at once, so its houses are built side by side, and beside the ground.
        Task<Built[]> things = Task.Run(Build);
        using (SKPaint light = Light())
        using (SKImage ground = Ground(area)) brush.Canvas.DrawImage(ground, area, Smooth, light);
        Stamp(brush, things.Result);
    }

    /// <summary>Without any ground, for what floats alone.</summary>
    public void PaintThings(Brush brush) => Stamp(brush, Build());

    Built[] Build() => [.. _things.OrderBy(thing => thing.Depth).AsParallel().AsOrdered().Select(thing => new Built(Build(thing.Recipe), Evening == null ? null : TownPainter.Lights(thing.Recipe), thing.Foot))];

    void Stamp(Brush brush, Built[] things)
    {
        using SKPaint light = Light(), lamps = new() { BlendMode = SKBlendMode.Plus };
        foreach (var (parts, _, foot) in things)
            if (parts[0].Shadow is { } shadow) Stamp(brush, shadow, foot, parts[0].ShadowPivot, Painted.ShadowDensity, light);
        foreach (var (parts, lights, foot) in things)
        {
            foreach (Painted part in parts) Stamp(brush, part.Body, foot, part.Pivot, Painted.Density, light);
            if (lights != null) Stamp(brush, lights.Body, foot, lights.Pivot, Painted.LightDensity, lamps);
        }
    }

    SKPaint Light() => new() { ColorFilter = Evening is { } colour ? SKColorFilter.CreateBlendMode(colour, SKBlendMode.Modulate) : null };

    /// <summary>The building, then what moves on it: banners, wheels, sails.</summary>
    static Painted[] Build(Recipe recipe) =>
        [TownPainter.Building(recipe), .. Enumerable.Range(0, TownPainter.CountMoving(recipe)).Select(i => TownPainter.Moving(recipe, i, 0))];

    static void Stamp(Brush brush, SKImage image, SKPoint foot, SKPoint pivot, float density, SKPaint light) =>
        brush.Canvas.DrawImage(image, SKRect.Create(foot.X - pivot.X / density, foot.Y - pivot.Y / density, image.Width / density, image.Height / density), Smooth, light);

    SKImage Ground(SKRect area)
    {
        var map = new Land?[cells, cells];
        for (int x = 0; x < cells; x++)
            for (int y = 0; y < cells; y++) map[x, y] = land((x - y) * 50, (x + y + 1 - cells) * 25);
        var ground = new GroundMap(map);
        float middle = cells * 25;
        using SKImage colours = new GroundPainter(ground).Paint(new SKRect(area.Left, area.Top + middle, area.Right, area.Bottom + middle), 1.25f);
        return Fade(colours, area, (x, y) => -ground.Shore(((y + middle) / 25 + x / 50) / 2, ((y + middle) / 25 - x / 50) / 2));
    }

    /// <summary>Shallow water runs out into whatever lies below.</summary>
    static SKImage Fade(SKImage ground, SKRect area, Func<float, float, float> offShore)
    {
        const float coarse = .25f, from = .35f, width = 1.1f;
        using var mask = new SKBitmap(new SKImageInfo((int)(area.Width * coarse), (int)(area.Height * coarse), SKColorType.Alpha8));
        Span<byte> pixels = mask.GetPixelSpan();
        for (int py = 0; py < mask.Height; py++)
            for (int px = 0; px < mask.Width; px++)
            {
                float t = Math.Clamp((offShore(area.Left + px / coarse, area.Top + py / coarse) - from) / width, 0, 1);
                pixels[py * mask.RowBytes + px] = (byte)(255 * (1 - t * t * (3 - 2 * t)));
            }
        using SKSurface surface = SKSurface.Create(new SKImageInfo(ground.Width, ground.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.DrawImage(ground, 0, 0, SKSamplingOptions.Default);
        using SKImage rim = SKImage.FromBitmap(mask);
        using var cut = new SKPaint { BlendMode = SKBlendMode.DstIn };
        surface.Canvas.DrawImage(rim, new SKRect(0, 0, ground.Width, ground.Height), new SKSamplingOptions(SKFilterMode.Linear), cut);
        return surface.Snapshot();
    }
}
