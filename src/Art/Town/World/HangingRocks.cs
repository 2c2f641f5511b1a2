using SkiaSharp;

namespace Lanting.Art;

/// <summary>Land above the clouds ends in crags that hang down from its near edges.</summary>
sealed class HangingRocks
{
    const float Apart = 13, Step = 3, Longest = 190;

    /// <summary>A narrower strip of land is the rim of a hill or a far islet; nothing could hang from it.</summary>
    const float Thinnest = 44;

    static readonly SKColor Haze = new(0xA9, 0xC4, 0xEA);
    static readonly SKColor[] Stones = [new(0xB4, 0xA8, 0xA6), new(0xA4, 0x98, 0x9C), new(0xC0, 0xB2, 0xAA)];

    /// <summary>What hangs between two columns: the flank of a crag, lit if it looks to the left.</summary>
    readonly record struct Flank(SKPoint Left, SKPoint Right, float LeftLength, float RightLength, SKColor Tone);

    readonly Flank[] flanks;

    /// <param name="area">Where to look for shores.</param>
    /// <param name="shore">Above zero on land.</param>
    /// <param name="cloudy">Whether a place lies above clouds, not at the water.</param>
    public HangingRocks(SKRect area, Func<float, float, float> shore, Func<float, float, bool> cloudy)
    {
        int columns = (int)(area.Width / Apart);
        var edges = new List<(float Edge, float Room)>[columns];
        Parallel.For(0, columns, i =>
        {
            float x = area.Left + i * Apart, from = 0;
            edges[i] = [];
            bool land = false;
            for (float y = area.Top; y < area.Bottom; y += Step)
            {
                bool here = shore(x, y) > 0;
                if (here && !land)
                {
                    from = y;
                    if (edges[i].Count > 0) edges[i][^1] = (edges[i][^1].Edge, y - edges[i][^1].Edge);
                }
                if (land && !here && y - from > Thinnest && cloudy(x, y)) edges[i].Add((y, Longest * 2));
                land = here;
            }
        });
        var all = new List<Flank>();
        for (int i = 0; i < columns - 1; i++)
            foreach (var (edge, room) in edges[i])
                foreach (var (next, nextRoom) in edges[i + 1])
                    if (MathF.Abs(next - edge) < 45)
                        all.Add(new Flank(new(area.Left + i * Apart, edge), new(area.Left + (i + 1) * Apart, next), Length(i, edge, room), Length(i + 1, next, nextRoom), Stones[(int)(Noise.At(i / 4, 7, 343) * 2.99f)]));
        // From far to near.
        flanks = [.. all.OrderBy(flank => flank.Left.Y + flank.Right.Y)];
    }

    /// <summary>Crags of uneven width side by side, long ones in company.</summary>
    static float Length(int column, float edge, float room)
    {
        float place = column * 0.19f + Noise.At(column * 0.13f, 3, 347) * 1.6f, tip = 1 - MathF.Abs(place % 1 * 2 - 1);
        float length = Longest * (0.2f + 0.8f * MathF.Pow(Noise.At(column * 0.06f, edge * 0.002f, 341), 1.5f)) * (0.45f + 0.55f * tip);
        return Math.Max(0, Math.Min(length, room - 8));
    }

    public void Paint(SKCanvas canvas, SKRect area)
    {
        using var paint = new SKPaint { IsAntialias = true };
        foreach (var (left, right, leftLength, rightLength, tone) in flanks)
        {
            float top = Math.Min(left.Y, right.Y), low = Math.Max(left.Y + leftLength, right.Y + rightLength);
            if (right.X < area.Left || left.X > area.Right || low < area.Top || top > area.Bottom) continue;
            SKColor near = tone.Lit(rightLength > leftLength ? 0.9f : 0.34f);
            using var fading = SKShader.CreateLinearGradient(new(0, top), new(0, top + Longest), [near.Towards(Palette.Outline, 0.2f), near, near.Towards(Haze, 0.3f), near.Towards(Haze, 0.85f)], [0, 0.06f, 0.4f, 1], SKShaderTileMode.Clamp);
            // Half a pixel over the next flank, or the sky would shine through the joint.
            using SKPath path = Stage.Outline([new(left.X, left.Y - 4), new(right.X + 0.6f, right.Y - 4), new(right.X + 0.6f, right.Y + rightLength), new(left.X, left.Y + leftLength)]);
            paint.Shader = fading;
            canvas.DrawPath(path, paint);
        }
        paint.Shader = null;
    }
}
