using System.Numerics;
using System.Runtime.InteropServices;
using static Lanting.Art.Tint;

namespace Lanting.Art;

/// <summary>
/// Paints any part of an island's ground. Each pixel depends only on its place, so tiles painted apart fit together.
/// The origin is the upper corner of cell (0, 0).
/// What runs for every pixel is optimised at once, here and in all that it asks: the first island is painted before the runtime has
/// warmed up, and measuring these loops first would take a third longer.
/// </summary>
public sealed class GroundPainter
{
    const float LowBank = 9, HighBank = 22;
    const float Reach = 0.16f;

    static readonly Vector3 Earth = Hex(0xA87E52), Soil = Hex(0xA8744A), SoilLow = Hex(0x6B4A3C), Cliff = Hex(0xA39C92), CliffLow = Hex(0x5C5B66), WetSand = Hex(0xD9B27A), Beach = Hex(0xF7DFA8),
        Turf = Hex(0x6E9E3C), Snow = Hex(0xEDEAE2);

    readonly GroundMap map;
    readonly WaterColours water;
    readonly Lazy<Woods> woods;
    readonly Lazy<CloudSea> clouds;
    readonly Lazy<HangingRocks> rocks;

    public GroundPainter(GroundMap map)
    {
        this.map = map;
        water = new WaterColours(map.Waters);
        woods = new(() => new Woods(map.Relief, map.Sights, map.Beyond == Beyond.Clouds ? 130 : 3));
        clouds = new(() => new CloudSea((x, y) => map.Open(y / 50 + x / 100, y / 50 - x / 100)));
        rocks = new(() => new HangingRocks(new SKRect(-2800, -700, 2800, 2800), (x, y) => Place(x, y).Shore, IsCloudy));
    }

    /// <summary>The soft colours are painted at half the density and enlarged; blades and blossoms come on top in full.</summary>
    public SKImage Paint(SKRect area, float density)
    {
        // Two samples more on each side, so that the enlarged colours agree at every join.
        float coarse = density / 2, edge = 2 / coarse;
        using SKBitmap soft = Colours(SKRect.Inflate(area, edge, edge), coarse);
        using SKImage colours = SKImage.FromBitmap(soft);
        using SKSurface surface = SKSurface.Create(new SKImageInfo((int)MathF.Ceiling(area.Width * density), (int)MathF.Ceiling(area.Height * density), SKColorType.Rgba8888, SKAlphaType.Premul));
        SKCanvas canvas = surface.Canvas;
        canvas.Scale(density);
        canvas.Translate(-area.Left, -area.Top);
        canvas.DrawImage(colours, SKRect.Create(area.Left - edge, area.Top - edge, soft.Width / coarse, soft.Height / coarse), new SKSamplingOptions(SKCubicResampler.CatmullRom));
        if (map.Beyond == Beyond.Sky) rocks.Value.Paint(canvas, area);
        Undergrowth.Paint(canvas, map, area);
        new ReliefPainter(map.Relief, map.Beyond == Beyond.Clouds).Paint(canvas, area, density);
        woods.Value.Paint(canvas, area, density);
        new Sights(map.Relief, map.Sights).Paint(canvas, area);
        return surface.Snapshot();
    }

    SKBitmap Colours(SKRect area, float density)
    {
        int width = (int)MathF.Ceiling(area.Width * density), height = (int)MathF.Ceiling(area.Height * density);
        var bitmap = new SKBitmap(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque);
        Span<uint> pixels = MemoryMarshal.Cast<byte, uint>(bitmap.GetPixelSpan());
        for (int y = 0; y < height; y++)
            for (int x = 0; x < width; x++) pixels[y * width + x] = Pack(At(area.Left + (x + 0.5f) / density, area.Top + (y + 0.5f) / density));
        return bitmap;
    }

    /// <summary>Cells to the water's edge as it is painted, banks included: below zero on water. Clouds count as dry.</summary>
    public float Dry(float px, float py) => IsCloudy(px, py) ? 1 : Math.Max(Place(px, py).Shore, Place(px, py - BankHeight(px, py)).Shore);

    /// <summary>Land and water mix over a few pixels, or their border would show steps when enlarged.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    Vector3 At(float px, float py)
    {
        var (x, y, shore) = Place(px, py);
        float land = Solid(shore);
        Vector3 colour = land > 0 ? LandAt(x, y, Math.Max(shore, 0), px, py) : default;
        return land == 1 ? colour : Blend(Below(px, py, shore), colour, land);
    }

    /// <summary>Land stands a little above the sea, so its near edge shows a bank.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    Vector3 Below(float px, float py, float shore)
    {
        if (shore < -1.2f || IsCloudy(px, py)) return Sea(px, py, shore);
        float tall = BankHeight(px, py);
        var (x, y, above) = Place(px, py - tall);
        float bank = Solid(above, 0.13f);
        Vector3 open = bank < 1 ? Sea(px, py, shore) : default;
        if (bank == 0) return open;
        const float step = 1.5f;
        float height = 0, before = shore, here = shore;
        while (height < tall && here <= 0)
        {
            before = here;
            height += step;
            here = Place(px, py - height).Shore;
        }
        // Back to where the land begins, or the steps would show as a dashed line.
        if (here > before) height -= step * Math.Min(1, here / (here - before));
        return Blend(open, Bank(x, y, Math.Min(1, height / tall), px), bank);
    }

    bool IsCloudy(float px, float py) => map.Beyond != Beyond.Sea && map.Open(py / 50 + px / 100, py / 50 - px / 100) > 1.5f;

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    Vector3 Sea(float px, float py, float shore)
    {
        if (map.Beyond == Beyond.Sea) return water.At(Math.Max(-shore, 0), px, py);
        var (heaps, cover) = clouds.Value.At(px, py);
        return cover == 1 ? heaps : Blend(water.At(Math.Max(-shore, 0), px, py), heaps, cover);
    }

    /// <summary>Where there is no beach the land ends in a low cliff.</summary>
    float BankHeight(float px, float py)
    {
        float x = py / 50 + px / 100, y = py / 50 - px / 100;
        return LowBank + (HighBank - LowBank) * Step(0.12f, -0.08f, BeachWidth(x, y));
    }

    static float Solid(float shore, float mixed = 0.06f) => Math.Clamp(shore / mixed + 0.5f, 0, 1);

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    (float X, float Y, float Shore) Place(float px, float py)
    {
        float x = py / 50 + px / 100, y = py / 50 - px / 100;
        float bend = (Noise.Cloud(x * 0.75f, y * 0.75f, 71) - 0.5f) * 0.62f;
        return (x, y, map.Shore(x, y) + Reach + bend);
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    Vector3 LandAt(float x, float y, float shore, float px, float py)
    {
        float warpX = x - 0.5f + (Noise.Cloud(x * 1.3f, y * 1.3f, 81) - 0.5f) * 1.1f, warpY = y - 0.5f + (Noise.Cloud(x * 1.3f, y * 1.3f, 87) - 0.5f) * 1.1f;
        int ix = (int)MathF.Floor(warpX), iy = (int)MathF.Floor(warpY);
        float fx = Step(0.2f, 0.8f, warpX - ix), fy = Step(0.2f, 0.8f, warpY - iy);
        Vector3 sum = Vector3.Zero;
        float weight = 0;
        Span<(Land Land, float Share)> around =
        [
            (Near(ix, iy), (1 - fx) * (1 - fy)), (Near(ix + 1, iy), fx * (1 - fy)), (Near(ix, iy + 1), (1 - fx) * fy), (Near(ix + 1, iy + 1), fx * fy),
        ];
        for (int i = 0; i < 4; i++)
        {
            float share = around[i].Share;
            for (int k = i + 1; k < 4; k++)
                if (around[k].Land == around[i].Land)
                {
                    share += around[k].Share;
                    around[k].Share = 0;
                }
            around[i].Share = share;
            if (share < 0.01f) continue;
            sum += LandColours.At(around[i].Land, x, y) * share;
            weight += share;
        }
        Vector3 colour = sum / weight;
        Land land = Near((int)MathF.Floor(x), (int)MathF.Floor(y));
        if (land is not (Land.Rock or Land.Snow))
        {
            float strand = shore + (Noise.Cloud(px * 0.012f, py * 0.024f, 91) - 0.5f) * 0.3f, wide = BeachWidth(x, y);
            colour = Blend(colour, Beach, Step(wide, wide - 0.16f, strand));
            if (wide > 0.2f) colour = Blend(colour, WetSand, Step(0.16f, 0.02f, strand));
        }
        return colour;
    }

    /// <summary>Water cells lend their neighbours' land to the strip of shore that reaches into them.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    Land Near(int x, int y)
    {
        if (map.IsSolid(x, y)) return map[x, y]!.Value;
        for (int reach = 1; reach < 3; reach++)
            for (int dx = -reach; dx <= reach; dx++)
                for (int dy = -reach; dy <= reach; dy++)
                    if (map.IsSolid(x + dx, y + dy)) return map[x + dx, y + dy]!.Value;
        return Land.Beach;
    }

    /// <summary>Some shores are broad sand, on others the meadow ends at the water.</summary>
    static float BeachWidth(float x, float y) => -0.1f + 0.95f * Step(0.36f, 0.68f, Noise.At(x * 0.17f, y * 0.17f, 101));

    Vector3 Bank(float x, float y, float low, float px)
    {
        var (sandy, stony) = Kind(x, y);
        Vector3 sand = Blend(Blend(WetSand, Earth, low * 0.75f), water.Shoal, Step(0.55f, 1, low) * 0.6f);
        if (sandy > 0.999f) return sand;

        float streak = 0.86f + 0.28f * Noise.At(px * 0.16f, low * 1.5f, 97);
        Vector3 wall = Blend(Blend(Soil, Cliff, stony), Blend(SoilLow, CliffLow, stony), low) * streak;
        // As broad as two coarse samples, or the turf's edge would be a dashed line.
        wall = Blend(wall, Blend(Turf, Snow, stony), Step(0.55f, 0.15f, low) * 0.7f);
        return Blend(wall, sand, Math.Max(sandy, (1 - stony) * Step(-0.05f, 0.3f, BeachWidth(x, y))));
    }

    /// <summary>How much of the nearest land is sand and how much rock; one passes into the other, or a bank would break off between two cells.</summary>
    (float Sandy, float Stony) Kind(float x, float y)
    {
        int ix = (int)MathF.Floor(x - 0.5f), iy = (int)MathF.Floor(y - 0.5f);
        float fx = Step(0.2f, 0.8f, x - 0.5f - ix), fy = Step(0.2f, 0.8f, y - 0.5f - iy), sandy = 0, stony = 0;
        for (int i = 0; i < 4; i++)
        {
            float share = ((i & 1) == 0 ? 1 - fx : fx) * (i < 2 ? 1 - fy : fy);
            if (share == 0) continue;
            Land land = Near(ix + (i & 1), iy + i / 2);
            if (land is Land.Sand or Land.Beach) sandy += share;
            else if (land is Land.Rock or Land.Snow) stony += share;
        }
        return (sandy, stony);
    }

    static uint Pack(Vector3 colour)
    {
        colour = Vector3.Clamp(colour, Vector3.Zero, Vector3.One) * 255;
        return 0xFF000000 | (uint)colour.Z << 16 | (uint)colour.Y << 8 | (uint)colour.X;
    }
}
