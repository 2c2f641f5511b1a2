namespace Lanting.Art;

/// <summary>Land above the clouds ends in crags that hang down from its near edges.</summary>
sealed class HangingRocks
{
    const float Apart = 13, Step = 3, Longest = 230, Lip = 4, Steepest = 45;

    /// <summary>Columns that one crag takes.</summary>
    const int Slender = 5, Stout = 19;

    /// <summary>A narrower strip of land is the rim of a hill or a far islet; nothing could hang from it.</summary>
    const float Thinnest = 44;

    static readonly SKColor Haze = new(0xA9, 0xC4, 0xEA);
    static readonly SKColor[] Stones = [new(0xA8, 0x98, 0x94), new(0x94, 0x88, 0x8C), new(0xB6, 0xA4, 0x98)];

    /// <summary>A mountain on its head: its top runs along the edge of the land, three faces meet at the tip.</summary>
    readonly record struct Crag(SKPoint[] Top, SKPoint Tip, SKColor Stone, float Lean);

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
        // From far to near, the slender ones behind the stout.
        crags = [.. Shores(edges, area.Left).SelectMany(Hang).OrderBy(crag => crag.Top[crag.Top.Length / 2].Y + crag.Top.Length * 2)];
    }

    /// <summary>Follows each edge from the left to where it breaks off. The last number is the room below.</summary>
    static IEnumerable<List<(SKPoint At, float Room)>> Shores(List<(float Edge, float Room)>[] edges, float left)
    {
        List<List<(SKPoint At, float Room)>> open = [], done = [];
        for (int i = 0; i < edges.Length; i++)
        {
            List<List<(SKPoint At, float Room)>> next = [];
            foreach (var (edge, room) in edges[i])
            {
                List<(SKPoint At, float Room)> shore = open.Find(shore => MathF.Abs(shore[^1].At.Y - edge) < Steepest) ?? [];
                open.Remove(shore);
                shore.Add((new SKPoint(left + i * Apart, edge), room));
                next.Add(shore);
            }
            done.AddRange(open);
            open = next;
        }
        return done.Concat(open);
    }

    /// <summary>A row of slender crags closes the gaps, a second one of stout crags stands out from it.</summary>
    static IEnumerable<Crag> Hang(List<(SKPoint At, float Room)> shore)
    {
        for (int row = 0; row < 2; row++)
            for (int from = 0, number = 0; from < shore.Count - 1; number++)
            {
                SKPoint start = shore[from].At;
                float chance = Noise.At(start.X * 0.071f, start.Y * 0.05f + row * 9, 341), other = Noise.At(start.X * 0.113f, start.Y * 0.07f + row * 5, 347);
                int wide = Math.Min(row == 0 ? Slender + (int)(chance * 5.9f) : Slender + (int)(chance * (Stout - Slender)), shore.Count - 1 - from);
                List<(SKPoint At, float Room)> part = shore.GetRange(from, wide + 1);
                float length = wide * Apart * (row == 0 ? 0.65f + 0.4f * other : 0.6f + 0.5f * other);
                length = Math.Min(Math.Min(length, Longest), part.Min(place => place.Room) - 8);
                SKPoint middle = part[part.Count / 2].At;
                if (length > 6)
                    yield return new Crag([.. part.Select(place => new SKPoint(place.At.X, place.At.Y - Lip))], new SKPoint(middle.X + (other - 0.5f) * wide * 5, middle.Y + length), Stones[number % Stones.Length], other);
                from += row == 0 ? Math.Max(1, wide - 2) : wide + (int)(other * 5.9f);
            }
    }

    public void Paint(SKCanvas canvas, SKRect area)
    {
        using var paint = new SKPaint { IsAntialias = true };
        foreach (Crag crag in crags)
        {
            SKPoint[] top = crag.Top;
            float high = top.Min(point => point.Y);
            if (top[^1].X < area.Left || top[0].X > area.Right || crag.Tip.Y < area.Top || high > area.Bottom) continue;
            int first = Math.Max(1, (int)(top.Length * (0.26f + 0.16f * crag.Lean))), second = Math.Min(top.Length - 1, first + Math.Max(1, top.Length / 3));
            // Half way down the faces bend, and the outline with them.
            SKPoint left = Between(top[0], -0.16f, 0.46f), inner = Between(top[first], 0.1f, 0.56f), outer = Between(top[second], -0.04f, 0.5f), right = Between(top[^1], -0.08f, 0.34f);
            Face(1.05f, top[..(first + 1)], inner, left);
            Face(0.6f, top[first..(second + 1)], outer, inner);
            Face(0.24f, top[second..], right, outer);

            SKPoint Between(SKPoint from, float aside, float down) => new(from.X + (crag.Tip.X - from.X) * (down + aside) * 0.8f, from.Y + (crag.Tip.Y - from.Y) * (down + 0.1f));

            void Face(float light, SKPoint[] edge, SKPoint low, SKPoint back)
            {
                SKColor stone = crag.Stone.Lit(light);
                using var fading = SKShader.CreateLinearGradient(new(0, high), new(0, high + Longest), [stone.Towards(Palette.Outline, 0.34f), stone, stone.Towards(Haze, 0.1f), stone.Towards(Haze, 0.7f)], [0, 0.09f, 0.4f, 1], SKShaderTileMode.Clamp);
                using SKPath path = Stage.Outline([.. edge, low, crag.Tip, back]);
                paint.Shader = fading;
                // The sky would shine through the joints.
                (paint.Style, paint.StrokeWidth) = (SKPaintStyle.StrokeAndFill, 0.8f);
                canvas.DrawPath(path, paint);
                // One ledge across each face.
                SKPoint from = Towards(edge[0], back, 0.62f), to = Towards(edge[^1], low, 0.5f);
                paint.Shader = null;
                (paint.Style, paint.StrokeWidth, paint.Color) = (SKPaintStyle.Stroke, 1.6f, stone.Lit(0.5f).Fade(0.5f));
                canvas.DrawLine(from, to, paint);
            }
        }
    }

    static SKPoint Towards(SKPoint from, SKPoint to, float way) => new(from.X + (to.X - from.X) * way, from.Y + (to.Y - from.Y) * way);
}
