using System.Runtime.InteropServices;

namespace Lanting.Art;

/// <summary>Turns strokes on a stage into a trimmed picture: floor, shade on the floor, then the body with its rim.</summary>
static class Easel
{
    /// <param name="cells">Cells along one side of the footprint.</param>
    /// <param name="headroom">Units above the footprint's upper corner.</param>
    /// <param name="fineness">Times as many pixels as on the island, for what a window shows larger.</param>
    public static Painted Paint(float cells, float headroom, int seed, bool turned, Action<Stage> body, Action<Stage>? shadow = null, Action<Stage>? floor = null, float swing = 0, int fineness = 1)
    {
        float density = Painted.Density * fineness;
        SKRect area = Area(cells, headroom);
        var spread = new SKRect(area.Left, area.Top, area.Right + headroom * 0.7f, area.Bottom + headroom * 0.2f);

        using SKBitmap? shade = shadow is null ? null : Render(spread, Painted.ShadowDensity, canvas => On(canvas, seed, shadow));
        using SKBitmap whole = Render(area, density, canvas =>
        {
            if (floor is null) return;
            On(canvas, seed + 1, floor);
            if (shade is not null) ShadeFloor(canvas, shade, spread);
        });
        using (SKBitmap raw = Render(area, density, canvas => On(canvas, seed, body)))
            Rim.Lay(whole, raw, thickness: fineness);

        var (image, corner) = Trim(whole);
        var pivot = new SKPoint(-area.Left * density - corner.X, -area.Top * density - corner.Y);
        if (shade is null) return new Painted(image, pivot) { Fineness = fineness };
        var (cast, castCorner) = Trim(shade);
        return new Painted(image, pivot, cast, new SKPoint(-spread.Left * Painted.ShadowDensity - castCorner.X, -spread.Top * Painted.ShadowDensity - castCorner.Y)) { Fineness = fineness };

        void On(SKCanvas canvas, int luck, Action<Stage> paint)
        {
            using var stage = new Stage(canvas, cells, new Luck(luck), turned) { Swing = swing };
            paint(stage);
        }
    }

    /// <summary>Lamps and lit windows with the haze round them, to be added to the picture in the evening.</summary>
    public static Painted PaintLights(float cells, float headroom, int seed, bool turned, Action<Stage> body)
    {
        SKRect area = Area(cells, headroom);
        using SKBitmap lamps = Render(area, 1, canvas =>
        {
            using var stage = new Stage(canvas, cells, new Luck(seed), turned) { Night = true };
            body(stage);
        });
        // Black hides what lies behind it and is then as good as nothing.
        foreach (ref uint pixel in MemoryMarshal.Cast<byte, uint>(lamps.GetPixelSpan()))
            pixel = pixel & 0xFFFFFF | Math.Max(pixel & 0xFF, Math.Max(pixel >> 8 & 0xFF, pixel >> 16 & 0xFF)) << 24;
        using SKImage image = SKImage.FromBitmap(lamps);
        var sampling = new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear);
        using SKBitmap haze = Render(area, Painted.LightDensity, canvas =>
        {
            Spill(5, 0, 1.5f);
            // On the street before the house.
            Spill(15, 13, 1.2f);

            void Spill(float reach, float down, float strength)
            {
                using var blur = SKImageFilter.CreateBlur(reach, reach * 0.7f);
                using var soft = new SKPaint { ImageFilter = blur, ColorFilter = Warm(strength * HazeScale), BlendMode = SKBlendMode.Plus };
                canvas.DrawImage(image, area.Left, area.Top + down, sampling, soft);
            }
        });
        Soften(haze);
        using SKBitmap whole = Render(area, Painted.LightDensity, canvas =>
        {
            // The paper is bright by day already; what is added must be warm, or windows turn white.
            using var lit = new SKPaint { ColorFilter = Warm(0.62f) };
            using var added = new SKPaint { BlendMode = SKBlendMode.Plus };
            canvas.DrawImage(image, area.Left, area.Top, sampling, lit);
            canvas.Scale(1 / Painted.LightDensity);
            using SKImage soft = SKImage.FromBitmap(haze);
            canvas.DrawImage(soft, area.Left * Painted.LightDensity, area.Top * Painted.LightDensity, new SKSamplingOptions(SKFilterMode.Nearest), added);
        });
        var (trimmed, corner) = Trim(whole);
        return new Painted(trimmed, new SKPoint(-area.Left * Painted.LightDensity - corner.X, -area.Top * Painted.LightDensity - corner.Y)) { Fineness = Painted.LightDensity / Painted.Density };
    }

    /// Room for the sum of many lamps in a picture whose brightest is 1.
    const float HazeScale = 0.4f;

    /// <summary>One lamp's haze stays as it is; a bunch of lanterns before pale hay glows, but doesn't burn.</summary>
    static void Soften(SKBitmap haze)
    {
        const float faint = 0.3f, brightest = 0.5f;
        foreach (ref uint pixel in MemoryMarshal.Cast<byte, uint>(haze.GetPixelSpan()))
        {
            uint red = pixel & 0xFF, green = pixel >> 8 & 0xFF, blue = pixel >> 16 & 0xFF, most = Math.Max(red, Math.Max(green, blue));
            if (most == 0) continue;
            float sum = most / 255f / HazeScale, over = Math.Max(0, sum - faint), shown = sum - over + (brightest - faint) * (1 - MathF.Exp(-over / (brightest - faint)));
            float scale = 255 * shown / most;
            pixel = (uint)(red * scale) | (uint)(green * scale) << 8 | (uint)(blue * scale) << 16 | (uint)(255 * shown) << 24;
        }
    }

    static SKColorFilter Warm(float strength) =>
        SKColorFilter.CreateColorMatrix([strength, 0, 0, 0, 0, 0, strength * 0.8f, 0, 0, 0, 0, 0, strength * 0.52f, 0, 0, 0, 0, 0, 1, 0]);

    /// <summary>The same building for the view from afar: a quarter as large, without goods, single tiles and a rim.</summary>
    public static Painted PaintFar(float cells, float headroom, int seed, bool turned, Action<Stage> body, Action<Stage>? floor)
    {
        SKRect area = Area(cells, headroom);
        using SKBitmap whole = Render(area, Painted.FarDensity, canvas =>
        {
            if (floor != null) On(canvas, seed + 1, floor);
            On(canvas, seed, body);
        });
        var (image, corner) = Trim(whole);
        return new Painted(image, new SKPoint(-area.Left * Painted.FarDensity - corner.X, -area.Top * Painted.FarDensity - corner.Y)) { Fineness = Painted.FarDensity / Painted.Density };

        void On(SKCanvas canvas, int luck, Action<Stage> paint)
        {
            using var stage = new Stage(canvas, cells, new Luck(luck), turned) { Far = true };
            paint(stage);
        }
    }

    /// <summary>One part of a building by itself, without the shape of what stands before it.</summary>
    public static Painted PaintPart(float cells, float headroom, int seed, bool turned, Action<Stage> part, Action<Stage> before, bool rimmed)
    {
        SKRect area = Area(cells, headroom);
        using SKBitmap raw = Render(area, Painted.Density, canvas => On(canvas, part));
        SKRectI bounds = SKRectI.Inflate(Bounds(raw), 3, 3);
        bounds.Intersect(new SKRectI(0, 0, raw.Width, raw.Height));

        // The rest of the building is painted only where it can hide something.
        using SKBitmap small = new(bounds.Width, bounds.Height, SKColorType.Rgba8888, SKAlphaType.Premul), body = new(bounds.Width, bounds.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        small.Erase(SKColors.Transparent);
        using (SKPixmap pixels = raw.PeekPixels()) pixels.ReadPixels(body.PeekPixels(), bounds.Left, bounds.Top);
        Rim.Lay(small, body, rimmed ? 1 : 0);
        using var canvas = new SKCanvas(small);
        canvas.Translate(-bounds.Left, -bounds.Top);
        canvas.Scale(Painted.Density);
        canvas.Translate(-area.Left, -area.Top);
        using var away = new SKPaint { BlendMode = SKBlendMode.DstOut };
        canvas.SaveLayer(away);
        On(canvas, before);
        canvas.Restore();
        return new Painted(SKImage.FromBitmap(small), new SKPoint(-area.Left * Painted.Density - bounds.Left, -area.Top * Painted.Density - bounds.Top));

        void On(SKCanvas canvas, Action<Stage> paint)
        {
            using var stage = new Stage(canvas, cells, new Luck(seed), turned);
            paint(stage);
        }
    }

    /// <summary>Something small that is not tied to a plot, round its own origin.</summary>
    /// <param name="area">In units, y down. It must hold everything.</param>
    /// <param name="rim">How dark its edge is.</param>
    public static Painted PaintPiece(SKRect area, int seed, Action<Stage> body, Action<Stage>? shade = null, float rim = 0.9f)
    {
        using SKBitmap whole = Render(area, Painted.Density, canvas => On(canvas, shade));
        using SKBitmap raw = Render(area, Painted.Density, canvas => On(canvas, body));
        Rim.Lay(whole, raw, rim);
        var (image, corner) = Trim(whole);
        return new Painted(image, new SKPoint(-area.Left * Painted.Density - corner.X, -area.Top * Painted.Density - corner.Y));

        void On(SKCanvas canvas, Action<Stage>? paint)
        {
            using var stage = new Stage(canvas, 0, new Luck(seed));
            paint?.Invoke(stage);
        }
    }

    static SKRect Area(float cells, float headroom)
    {
        float side = cells * 50 + 45;
        return new SKRect(-side, -cells * 50 - headroom, side, 30);
    }

    static void ShadeFloor(SKCanvas canvas, SKBitmap shade, SKRect area)
    {
        using SKImage image = SKImage.FromBitmap(shade);
        using var onFloorOnly = new SKPaint { BlendMode = SKBlendMode.SrcATop };
        canvas.DrawImage(image, SKRect.Create(area.Left, area.Top, shade.Width / Painted.ShadowDensity, shade.Height / Painted.ShadowDensity), new SKSamplingOptions(SKFilterMode.Linear), onFloorOnly);
    }

    static SKBitmap Render(SKRect area, float density, Action<SKCanvas> draw)
    {
        var bitmap = new SKBitmap((int)(area.Width * density), (int)(area.Height * density), SKColorType.Rgba8888, SKAlphaType.Premul);
        bitmap.Erase(SKColors.Transparent);
        using var canvas = new SKCanvas(bitmap);
        canvas.Scale(density);
        canvas.Translate(-area.Left, -area.Top);
        draw(canvas);
        return bitmap;
    }

    static (SKImage, SKPointI) Trim(SKBitmap bitmap)
    {
        SKRectI bounds = Bounds(bitmap);
        using SKImage full = SKImage.FromBitmap(bitmap);
        return (full.Subset(bounds), bounds.Location);
    }

    /// <summary>The pixels that are not clear; at least one.</summary>
    static SKRectI Bounds(SKBitmap bitmap)
    {
        Span<uint> pixels = MemoryMarshal.Cast<byte, uint>(bitmap.GetPixelSpan());
        int width = bitmap.Width, height = bitmap.Height, left = width, right = -1, top = height, bottom = -1;
        for (int y = 0; y < height; y++)
        {
            Span<uint> row = pixels.Slice(y * width, width);
            int first = row.IndexOfAnyExcept(0u);
            if (first < 0) continue;
            top = Math.Min(top, y);
            bottom = y;
            left = Math.Min(left, first);
            right = Math.Max(right, row.LastIndexOfAnyExcept(0u));
        }
        return right < 0 ? new SKRectI(0, 0, 1, 1) : new SKRectI(left, top, right + 1, bottom + 1);
    }
}
