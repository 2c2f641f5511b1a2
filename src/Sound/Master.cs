namespace Lanting.Sound;

/// <summary>The last hand on every sound: no rumble, no click, one loudness per family, a safe peak.</summary>
public static class Master
{
    /// <summary>−3.2 dBFS, so that what lies between the samples stays below −3.</summary>
    public const double Ceiling = 0.69;

    const int Part = 32;

    /// <summary>Interleaved stereo, cut to what can be heard.</summary>
    public static float[] Clip(Span<float> left, Span<float> right, Family family)
    {
        Clean(left);
        Clean(right);
        (int from, int to) = Audible(left, right, 0.003);
        left = left[from..to];
        right = right[from..to];
        FadeEnds(left, right, 0.0005, Math.Min(0.08, left.Length * 0.3 / Signal.Rate));
        Gain(left, right, Signal.Level(family.Loudness - Loud(left, right)));
        Limit(left, right);
        return Interleave(left, right);
    }

    /// <summary>As for a clip, but measured over the whole piece; begins and ends in silence, so it loops by itself.</summary>
    public static float[] Piece(Span<float> left, Span<float> right)
    {
        Clean(left);
        Clean(right);
        (int from, int to) = Audible(left, right, 0.0004);
        left = left[from..to];
        right = right[from..to];
        FadeEnds(left, right, 0.002, 1.2);
        Gain(left, right, Signal.Level(Family.Music.Loudness - Programme(left, right)));
        Limit(left, right);
        return Interleave(left, right);
    }

    /// <summary>The second of two equal rounds, as loud as a piece of music; its end goes on in its beginning.</summary>
    public static float[] Loop(Span<float> left, Span<float> right, int length)
    {
        Clean(left);
        Clean(right);
        left = left.Slice(length, length);
        right = right.Slice(length, length);
        Gain(left, right, Signal.Level(Family.Music.Loudness - Programme(left, right)));
        Limit(left, right);
        return Interleave(left, right);
    }

    /// <summary>The loudest fifth of a second, weighted like the ear.</summary>
    public static double Loud(ReadOnlySpan<float> left, ReadOnlySpan<float> right)
    {
        double[] power = Power(left, right, out int hop);
        double most = 0;
        for (int i = 0; i < power.Length; i++)
        {
            double sum = 0;
            for (int j = i; j < Math.Min(i + 20, power.Length); j++) sum += power[j];
            most = Math.Max(most, sum);
        }
        return -0.691 + 10 * Math.Log10(most / (20 * hop) + 1e-12);
    }

    /// <summary>From the first sample to the last, pauses and all.</summary>
    public static double Mean(ReadOnlySpan<float> left, ReadOnlySpan<float> right)
        => -0.691 + 10 * Math.Log10(Power(left, right, out _).Sum() / left.Length + 1e-12);

    /// <summary>The loudness of a whole piece, its pauses left out.</summary>
    public static double Programme(ReadOnlySpan<float> left, ReadOnlySpan<float> right)
    {
        double[] power = Power(left, right, out int hop);
        var parts = new List<double>();
        for (int i = 0; i + 40 <= power.Length; i += 10)
        {
            double sum = 0;
            for (int j = i; j < i + 40; j++) sum += power[j];
            if (sum / (40 * hop) > 1e-7) parts.Add(sum / (40 * hop));
        }
        if (parts.Count == 0) return -120;
        double gate = parts.Average() / 10;
        return -0.691 + 10 * Math.Log10(parts.Where(p => p > gate).Average());
    }

    static double[] Power(ReadOnlySpan<float> left, ReadOnlySpan<float> right, out int hop)
    {
        hop = Signal.Rate / 100;
        double[] power = new double[left.Length / hop + 1];
        AddPower(power, left, hop);
        AddPower(power, right, hop);
        return power;
    }

    static void AddPower(double[] power, ReadOnlySpan<float> side, int hop)
    {
        // The head lifts the upper range by 4 dB; the ear is dull to the lowest.
        Filter head = new(1500, 0.707), rumble = new(38, 0.5);
        for (int i = 0; i < side.Length; i++)
        {
            head.Step(side[i]);
            rumble.Step(side[i] + 0.585f * head.High);
            power[i / hop] += rumble.High * rumble.High;
        }
    }

    static void Clean(Span<float> side)
    {
        var rumble = new Filter(32, 0.707);
        for (int i = 0; i < side.Length; i++)
        {
            rumble.Step(side[i]);
            side[i] = rumble.High;
        }
    }

    static (int From, int To) Audible(ReadOnlySpan<float> left, ReadOnlySpan<float> right, double share)
    {
        float peak = 1e-9f;
        for (int i = 0; i < left.Length; i++) peak = Math.Max(peak, Math.Max(Math.Abs(left[i]), Math.Abs(right[i])));
        float least = peak * (float)share;
        int from = 0, to = left.Length;
        while (from < to && Math.Abs(left[from]) < least && Math.Abs(right[from]) < least) from++;
        while (to > from && Math.Abs(left[to - 1]) < least && Math.Abs(right[to - 1]) < least) to--;
        return (Math.Max(0, from - 16), to);
    }

    static void FadeEnds(Span<float> left, Span<float> right, double start, double end)
    {
        int n = left.Length, rise = (int)(start * Signal.Rate), fall = (int)(end * Signal.Rate);
        for (int i = 0; i < n; i++)
        {
            float gain = (float)(Signal.Ease(i, 0, rise) * Signal.Ease(n - 1 - i, 0, fall));
            left[i] *= gain;
            right[i] *= gain;
        }
    }

    static void Gain(Span<float> left, Span<float> right, double gain)
    {
        for (int i = 0; i < left.Length; i++)
        {
            left[i] *= (float)gain;
            right[i] *= (float)gain;
        }
    }

    // The gain moves in straight lines between parts and is never above what either neighbour allows.
    static void Limit(Span<float> left, Span<float> right)
    {
        int parts = left.Length / Part + 1;
        double[] nodes = new double[parts + 1];
        Array.Fill(nodes, 1);
        for (int p = 0; p < parts; p++)
        {
            float peak = 0;
            for (int i = p * Part; i < Math.Min((p + 1) * Part, left.Length); i++)
                peak = Math.Max(peak, Math.Max(Math.Abs(left[i]), Math.Abs(right[i])));
            double allowed = Math.Min(1, Ceiling / Math.Max(peak, 1e-9));
            nodes[p] = Math.Min(nodes[p], allowed);
            nodes[p + 1] = Math.Min(nodes[p + 1], allowed);
        }
        for (int p = 1; p <= parts; p++) nodes[p] = Math.Min(nodes[p], nodes[p - 1] + 0.008);
        for (int p = parts - 1; p >= 0; p--) nodes[p] = Math.Min(nodes[p], nodes[p + 1] + 0.08);
        for (int i = 0; i < left.Length; i++)
        {
            int p = i / Part;
            float gain = (float)(nodes[p] + (nodes[p + 1] - nodes[p]) * (i % Part) / Part);
            left[i] *= gain;
            right[i] *= gain;
        }
    }

    static float[] Interleave(ReadOnlySpan<float> left, ReadOnlySpan<float> right)
    {
        float[] both = new float[left.Length * 2];
        for (int i = 0; i < left.Length; i++)
        {
            both[2 * i] = left[i];
            both[2 * i + 1] = right[i];
        }
        return both;
    }
}
