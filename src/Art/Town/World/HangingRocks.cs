using SkiaSharp;

namespace Lanting.Art;

/// <summary>Land above the clouds ends in crags that hang down from its near edges.</summary>
sealed class HangingRocks
{
    const float Apart = 13, Step = 3, Longest = 210;

    static readonly SKColor Stone = new(0xB4, 0xA8, 0xA6), Haze = new(0xA9, 0xC4, 0xEA);

    readonly record struct Crag(SKPoint Left, SKPoint Middle, SKPoint Right, SKPoint Tip, SKColor Tone);

    readonly Crag[] crags;

    /// <param name="area">Where to look for shores.</param>
    /// <param name="shore">Above zero on land.</param>
    /// <param name="cloudy">Whether a place lies above clouds, not at the water.</param>
    public HangingRocks(SKRect area, Func<float, float, float> shore, Func<float, float, bool> cloudy)
    {
        int columns = (int)(area.Width / Apart);
        var edges = new List<(float Edge, float Room)>[columns];
        Parallel.For(0, columns, i =>
        {
            float x = area.Left + i * Apart;
            edges[i] = [];
            bool land = false;
            for (float y = area.Top; y < area.Bottom; y += Step)
            {
                bool here = shore(x, y) > 0;
                if (here && !land && edges[i].Count > 0) edges[i][^1] = (edges[i][^1].Edge, y - edges[i][^1].Edge);
                if (land && !here && cloudy(x, y)) edges[i].Add((y, Longest * 2));
                land = here;
            }
        });
        var all = new List<Crag>();
        var luck = new Luck(5);
        for (int i = 7; i < columns - 7; i++)
            foreach (var (edge, room) in edges[i])
            {
                int reach = 3 + luck.Below(4);
                float left = Beside(i - reach, edge), right = Beside(i + reach, edge), x = area.Left + i * Apart;
                float length = Math.Min(room - 8, Longest * (0.22f + 0.78f * MathF.Pow(Noise.At(i * 0.11f, edge * 0.002f, 341), 1.6f)) * luck.Between(0.55f, 1.1f));
                if (length < 10) continue;
                all.Add(new Crag(new(x - reach * Apart, left), new(x + luck.Between(-0.2f, 0.5f) * Apart, edge + 3), new(x + reach * Apart, right), new(x + luck.Between(-10, 10), edge + length), Stone.Vary(luck, 0.12f)));
            }
        // The longest first, so that short ones stand before them.
        crags = [.. all.OrderByDescending(crag => crag.Tip.Y - crag.Middle.Y)];

        float Beside(int column, float edge)
        {
            float best = edge, apart = 40;
            foreach (var (other, _) in edges[column])
                if (MathF.Abs(other - edge) is var far && far < apart) (best, apart) = (other, far);
            return best;
        }
    }

    public void Paint(SKCanvas canvas, SKRect area)
    {
        using var paint = new SKPaint { IsAntialias = true };
        foreach (Crag crag in crags)
        {
            if (crag.Right.X < area.Left || crag.Left.X > area.Right || crag.Tip.Y < area.Top || crag.Middle.Y - 40 > area.Bottom) continue;
            Half(crag.Left, 0.92f);
            Half(crag.Right, 0.22f);

            void Half(SKPoint side, float light)
            {
                SKColor near = crag.Tone.Lit(light);
                using var fading = SKShader.CreateLinearGradient(new(0, crag.Middle.Y), new(0, crag.Middle.Y + Longest), [near, near.Towards(Haze, 0.25f), near.Towards(Haze, 0.85f)], [0, 0.35f, 1], SKShaderTileMode.Clamp);
                using SKPath path = Stage.Outline([side, crag.Middle, crag.Tip, new((side.X + crag.Tip.X * 2) / 3, side.Y + (crag.Tip.Y - side.Y) * 0.45f)]);
                paint.Shader = fading;
                canvas.DrawPath(path, paint);
            }
        }
        paint.Shader = null;
    }
}
