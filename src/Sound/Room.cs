using System.Numerics;
using System.Runtime.InteropServices;

namespace Lanting.Sound;

/// <summary>
/// The place a sound is heard in: a few early walls, then sixteen delay lines that feed each other.
/// </summary>
/// <param name="Decay">Seconds until the echo has fallen by 60 dB.</param>
/// <param name="Size">1 is a hall; small rooms answer sooner.</param>
/// <param name="Air">Highest pitch that the walls still return well.</param>
/// <param name="Wet">How much of the room is heard.</param>
public sealed record Room(double Decay, double Size, double Air, double Wet)
{
    /// <summary>At the ear: for clicks and other interface sounds.</summary>
    public static readonly Room None = new(0, 0, 0, 0);

    /// <summary>A wooden workshop.</summary>
    public static readonly Room Workshop = new(0.32, 0.30, 5000, 0.28);

    /// <summary>A walled courtyard with an open sky.</summary>
    public static readonly Room Courtyard = new(0.85, 0.62, 6500, 0.32);

    /// <summary>An open pavilion over the water, for the music.</summary>
    public static readonly Room Pavilion = new(2.1, 1.0, 7000, 0.42);

    const int Block = 64;

    static readonly int[] Lengths =
        [1123, 1291, 1423, 1559, 1693, 1831, 1979, 2111, 2243, 2377, 2521, 2677, 2801, 2939, 3083, 3221];

    static readonly int[] Grains = [167, 263, 431, 701];

    static readonly (double Ms, double Gain, bool Left)[] Walls =
        [(7.3, 0.50, true), (9.1, 0.46, false), (13.7, 0.36, false), (17.9, 0.32, true), (24.1, 0.24, true), (29.3, 0.22, false)];

    /// <summary>Adds the room's answer to what is sent into it; the sent sound is used up.</summary>
    public void Answer(float[] sentLeft, float[] sentRight, float[] left, float[] right)
    {
        if (Wet <= 0) return;

        foreach ((double ms, double gain, bool isLeft) in Walls)
        {
            int delay = (int)(ms * 0.001 * Math.Max(Size, 0.25) * Signal.Rate);
            (float[] from, float[] to) = isLeft ? (sentRight, left) : (sentLeft, right);
            float level = (float)(gain * Wet);
            for (int i = delay; i < to.Length; i++) to[i] += from[i - delay] * level;
        }

        foreach (int grain in Grains)
        {
            Scatter(sentLeft, (int)(grain * Size));
            Scatter(sentRight, (int)(grain * Size * 1.07));
        }

        Line[] lines = [.. Lengths.Select(length => new Line((int)(length * Size), Decay, Air))];
        float[][] waves = [.. lines.Select(_ => new float[Block])];
        for (int at = 0; at < left.Length; at += Block)
        {
            int n = Math.Min(Block, left.Length - at);
            for (int i = 0; i < lines.Length; i++)
            {
                lines[i].Read(waves[i].AsSpan(0, n));
                float sign = (float)(i % 4 < 2 ? 0.9 * Wet : -0.9 * Wet);
                Add((i % 2 == 0 ? left : right).AsSpan(at, n), waves[i], sign);
            }

            // Every line feeds every other one, in sixteen different sums.
            for (int half = 1; half < waves.Length; half *= 2)
                for (int i = 0; i < waves.Length; i++)
                    if ((i & half) == 0) Cross(waves[i], waves[i + half]);

            for (int i = 0; i < lines.Length; i++)
                lines[i].Write(waves[i].AsSpan(0, n), (i % 2 == 0 ? sentLeft : sentRight).AsSpan(at, n), i % 4 < 2 ? 0.35f : -0.35f);
        }
    }

    // Pillars, leaves and people: a single clap comes back as a soft crowd of claps.
    static void Scatter(float[] sound, int delay)
    {
        const float share = 0.62f;
        float[] ring = new float[delay];
        int at = 0;
        for (int i = 0; i < sound.Length; i++)
        {
            float inside = sound[i] + share * ring[at];
            sound[i] = ring[at] - share * inside;
            ring[at] = Math.Abs(inside) < 1e-15f ? 0 : inside;
            if (++at == delay) at = 0;
        }
    }

    static void Add(Span<float> sum, float[] wave, float gain)
    {
        for (int i = 0; i < sum.Length; i++) sum[i] += gain * wave[i];
    }

    static void Cross(Span<float> a, Span<float> b)
    {
        Span<Vector<float>> x = MemoryMarshal.Cast<float, Vector<float>>(a), y = MemoryMarshal.Cast<float, Vector<float>>(b);
        for (int i = 0; i < x.Length; i++) (x[i], y[i]) = (x[i] + y[i], x[i] - y[i]);
    }

    /// <summary>One way around the room; it is longer than a block, so a block can be read before it is written.</summary>
    sealed class Line(int length, double decay, double air)
    {
        readonly float[] _ring = new float[Math.Max(length, Block)];
        readonly float _gain = (float)Math.Pow(10, -3 * length / (decay * Signal.Rate));
        readonly float _open = (float)(1 - Math.Exp(-Math.Tau * air / Signal.Rate));
        float _dull;
        int _read, _write;

        public void Read(Span<float> wave)
        {
            float[] ring = _ring;
            float dull = _dull, open = _open, gain = _gain;
            int at = _read;
            for (int i = 0; i < wave.Length; i++)
            {
                dull = MathF.FusedMultiplyAdd(1 - open, dull, open * ring[at]);
                wave[i] = dull * gain;
                if (++at == ring.Length) at = 0;
            }
            // A fading echo must not end in numbers too small for the processor to like.
            _dull = Math.Abs(dull) < 1e-15f ? 0 : dull;
            _read = at;
        }

        public void Write(ReadOnlySpan<float> wave, ReadOnlySpan<float> sent, float share)
        {
            float[] ring = _ring;
            int at = _write;
            for (int i = 0; i < wave.Length; i++)
            {
                ring[at] = 0.25f * wave[i] + share * sent[i];
                if (++at == ring.Length) at = 0;
            }
            _write = at;
        }
    }
}
