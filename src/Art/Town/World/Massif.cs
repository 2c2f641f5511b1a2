using System.Numerics;

namespace Lanting.Art;

/// <summary>One range: crags of flat facets that grow into each other. Places are units on the ground, which the view shows half as deep as wide.</summary>
sealed class Massif
{
    readonly record struct Crag(float X, float Y, float Radius, float Height, int Tone, Vector2[] Sides)
    {
        /// <summary>The way in which a round one is narrower, as long as it is narrower.</summary>
        public Vector2 Across { get; init; }
    }

    readonly Crag[] crags;

    public Massif(Rise rise)
    {
        Crest = Crests.All[rise.Kind];
        Height = rise.Height;
        Vector2 from = OnGround(rise.FromX, rise.FromY), to = OnGround(rise.ToX, rise.ToY), way = to - from;
        float width = rise.Width * 70.7f, radius = Math.Min(width, rise.Height * Crest.Spread), length = way.Length();
        var luck = new Luck((int)(from.X * 3 + from.Y * 5 + to.X * 7 + to.Y * 11));
        int count = Math.Max(1, (int)MathF.Round(length / (radius * Crest.Spacing)) + 1);
        var all = new List<Crag>();
        for (int i = 0; i < count; i++)
        {
            float share = count == 1 ? 0.5f : i / (count - 1f), size = luck.Between(0.66f, 1) * (0.72f + 0.28f * MathF.Sin(MathF.PI * share));
            if (i == count / 2) size = 1;
            Vector2 aside = new Vector2(luck.Between(-1, 1), luck.Between(-1, 1)) * (width - radius * size) * 0.8f;
            Vector2 middle = from + way * share + aside;
            Add(middle, radius * size, rise.Height * size);
            for (int spur = 0; spur < Crest.Spurs; spur++)
            {
                float turn = (spur + luck.Between(0.1f, 0.9f)) / Crest.Spurs * MathF.Tau, small = luck.Between(0.3f, 0.58f), reach = radius * size * (1 - small) * 0.95f;
                Add(middle + new Vector2(MathF.Cos(turn), MathF.Sin(turn)) * reach, radius * size * small, rise.Height * size * small * luck.Between(0.9f, 1.35f));
            }
        }
        crags = [.. all];
        float beyond = 24;
        Left = crags.Min(crag => crag.X - crag.Radius) - beyond;
        Right = crags.Max(crag => crag.X + crag.Radius) + beyond;
        Back = crags.Min(crag => crag.Y - crag.Radius) - beyond;
        Front = crags.Max(crag => crag.Y + crag.Radius) + beyond;

        void Add(Vector2 at, float reach, float height)
        {
            if (Crest.Ridged > 1)
            {
                float way = luck.Between(0, MathF.PI);
                all.Add(new Crag(at.X, at.Y, reach, height, all.Count, []) { Across = new Vector2(MathF.Cos(way), MathF.Sin(way)) * (luck.Between(1, Crest.Ridged) - 1) });
                return;
            }
            var sides = new Vector2[Crest.Sides];
            for (int i = 0; i < sides.Length; i++)
            {
                float turn = (i + luck.Between(-0.35f, 0.35f)) / sides.Length * MathF.Tau;
                sides[i] = new Vector2(MathF.Cos(turn), MathF.Sin(turn)) / luck.Between(0.72f, 0.92f);
            }
            all.Add(new Crag(at.X, at.Y, reach, height, all.Count, sides));
        }
    }

    public Crest Crest { get; }
    public float Height { get; }
    public float Left { get; }
    public float Right { get; }
    public float Back { get; }
    public float Front { get; }

    static Vector2 OnGround(float x, float y) => new((x - y) * 50, (x + y) * 50);

    public bool Reaches(float x, float y) => x > Left && x < Right && y > Back && y < Front;

    /// <summary>Moves a place a little, so that no edge of any crag is straight.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static Vector2 Bend(float x, float y) => new(
        x + (Noise.At(x * 0.017f, y * 0.017f, 201) - 0.5f) * 34 + (Noise.At(x * 0.07f, y * 0.07f, 203) - 0.5f) * 11,
        y + (Noise.At(x * 0.017f, y * 0.017f, 205) - 0.5f) * 34 + (Noise.At(x * 0.07f, y * 0.07f, 207) - 0.5f) * 11);

    /// <summary>Height above the ground at a bent place, and the way it falls.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public float At(Vector2 place, out Vector2 fall, out int tone)
    {
        fall = default;
        tone = 0;
        float best = 0;
        foreach (Crag crag in crags)
        {
            float dx = place.X - crag.X, dy = place.Y - crag.Y;
            if (MathF.Abs(dx) > crag.Radius || MathF.Abs(dy) > crag.Radius) continue;
            float away;
            Vector2 side;
            int facet = 0;
            if (crag.Sides.Length == 0)
            {
                Vector2 pressed = new Vector2(dx, dy) + crag.Across * (crag.Across == default ? 0 : (crag.Across.X * dx + crag.Across.Y * dy) / crag.Across.Length());
                away = pressed.Length();
                side = away > 0 ? pressed / away : default;
            }
            else
            {
                away = 0;
                side = default;
                for (int i = 0; i < crag.Sides.Length; i++)
                    if (crag.Sides[i].X * dx + crag.Sides[i].Y * dy is var far && far > away) (away, side, facet) = (far, crag.Sides[i], i);
            }
            float up = 1 - away / crag.Radius;
            if (up <= 0) continue;
            float height = Crest.Profile(up) * crag.Height;
            if (height <= best) continue;
            best = height;
            tone = crag.Tone * 8 + facet;
            fall = side * ((height - Crest.Profile(Math.Max(0, up - 0.02f)) * crag.Height) / (0.02f * crag.Radius));
        }
        return best;
    }
}
