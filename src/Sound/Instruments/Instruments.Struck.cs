namespace Lanting.Sound;

/// <summary>Wood, metal and skin.</summary>
public sealed partial class Instruments
{
    /// <summary>A hollow woodblock; clear pitch, no tail.</summary>
    public float[] Block(double hz, double force = 0.7)
        => Struck([(1, 1, 0.075), (1.52, 0.35, 0.045), (2.71, 0.28, 0.03), (4.4, 0.10, 0.02)], hz * _wood, force, 0.10, 2400);

    /// <summary>Wood on wood: a peg, a shutter, a plank put down.</summary>
    public float[] Knock(double hz, double force = 0.7)
        => Struck([(1, 1, 0.11), (1.62, 0.6, 0.09), (2.37, 0.5, 0.065), (3.49, 0.32, 0.05), (4.83, 0.2, 0.035), (6.9, 0.1, 0.025)],
            hz * _wood, force, 0.16, 1500);

    /// <summary>Something heavy set on the ground.</summary>
    public float[] Thud(double hz, double force = 0.7)
        => Struck([(1, 1, 0.18), (1.6, 0.6, 0.13), (2.7, 0.5, 0.10), (4.6, 0.32, 0.07), (7.1, 0.15, 0.04)], hz * _wood, force, 0.12, 600,
            t => 1 + 0.5 * Math.Exp(-t / 0.022));

    /// <summary>A barrel drum.</summary>
    public float[] Drum(double hz, double force = 0.7)
        => Struck([(1, 1, 0.55), (1.59, 0.5, 0.33), (2.14, 0.32, 0.24), (2.65, 0.2, 0.18), (3.16, 0.12, 0.14), (4.06, 0.08, 0.09)],
            hz, force, 0.14, 900, t => 1 + 0.16 * Math.Exp(-t / 0.05));

    /// <summary>The small opera gong, whose pitch jumps up after the stroke.</summary>
    public float[] SmallGong(double hz, double force = 0.7)
        => Struck([(1, 1, 1.1), (1.48, 0.55, 0.85), (1.97, 0.5, 0.75), (2.53, 0.34, 0.6), (3.07, 0.26, 0.5), (3.91, 0.16, 0.38), (5.02, 0.09, 0.3)],
            hz, force, 0.05, 2500, t => 1 - 0.13 * Math.Exp(-t / 0.075));

    /// <summary>A wide gong under a soft mallet: the shimmer blooms after the stroke.</summary>
    public float[] Gong(double hz, double force = 0.7, double decay = 3.6)
    {
        var low = new List<Mode>();
        var high = new List<Mode>();
        for (int i = 0; i < 26; i++)
        {
            double ratio = 1 + i * 0.41 + (i == 0 ? 0 : _chance.Between(-0.08, 0.08));
            (i < 7 ? low : high).Add(new(hz * ratio, 1 / (1 + 0.35 * i), decay / (1 + 0.16 * i)));
        }
        float[] sound = Modes.Ring(low, 4);
        float[] shimmer = Modes.Ring(high, 4);
        for (int i = 0; i < shimmer.Length; i++)
            shimmer[i] *= (float)(1 - Math.Exp(-i / (0.14 * Signal.Rate)));
        Add(sound, shimmer, 0.45);
        Onset(sound, 0.012);
        return Signal.Normalise(sound, force);
    }

    /// <summary>A small bronze bell; two near modes make it sway.</summary>
    public float[] Bell(double midi, double force = 0.7, double decay = 2.2)
        => Struck([(1, 1, decay), (1.0021, 0.4, decay), (2.003, 0.22, decay * 0.6), (2.76, 0.30, decay * 0.45), (5.35, 0.10, decay * 0.2)],
            Signal.Hz(midi), force, 0.015, 4000);

    /// <summary>One disc of the cloud gongs: a bright, tuned drop of metal.</summary>
    public float[] Chime(double midi, double force = 0.7, double decay = 0.9)
        => Struck([(1, 1, decay), (2.01, 0.34, decay * 0.6), (2.98, 0.16, decay * 0.45), (4.17, 0.10, decay * 0.3), (5.43, 0.05, decay * 0.2)],
            Signal.Hz(midi), force, 0.03, 3800);

    /// <summary>A bronze coin touched by another.</summary>
    public float[] Coin(double force = 0.7, double hz = 0)
    {
        if (hz == 0) hz = _chance.Between(2500, 3900);
        return Struck([(1, 0.8, 0.26), (1.012, 0.5, 0.30), (1.57, 0.8, 0.20), (2.13, 0.45, 0.13), (2.82, 0.25, 0.09)], hz, force, 0.05, 5200);
    }

    /// <summary>Hammer on iron, kept friendly.</summary>
    public float[] Anvil(double hz, double force = 0.7)
        => Struck([(1, 1, 0.55), (1.71, 0.6, 0.42), (2.76, 0.5, 0.3), (4.1, 0.22, 0.18), (5.4, 0.12, 0.12)], hz, force, 0.12, 2200);

    /// <summary>Thin china.</summary>
    public float[] Cup(double midi, double force = 0.7)
        => Struck([(1, 1, 0.42), (1.007, 0.5, 0.5), (2.32, 0.5, 0.24), (4.25, 0.2, 0.12)], Signal.Hz(midi), force, 0.05, 5000);

    public float[] Chime(Sung note) => Chime(note.Midi, note.Force);

    float[] Struck((double Ratio, double Gain, double Decay)[] body, double hz, double force,
        double contact, double contactHz, Func<double, double>? bend = null)
    {
        var modes = new List<Mode>(body.Length);
        foreach ((double ratio, double gain, double decay) in body)
            // A softer stroke wakes the upper modes less.
            if (ratio * hz < 13000)
                modes.Add(new(ratio * hz * _chance.Between(0.9985, 1.0015), gain * Math.Pow(force, 0.35 * (ratio - 1)) * _chance.Between(0.9, 1.1), decay));
        float[] sound = Signal.Normalise(Modes.Ring(modes, 5, bend), 1);
        Add(sound, Contact(0.006, contactHz, 0.6), contact * (0.5 + force));
        Onset(sound, 0.0006);
        return Signal.Normalise(sound, force);
    }

    // The instant of touch: a breath of noise around one pitch.
    float[] Contact(double seconds, double hz, double q)
    {
        float[] sound = Signal.Buffer(seconds * 4);
        var band = new Filter(hz, q);
        for (int i = 0; i < sound.Length; i++)
        {
            double t = i / (seconds * Signal.Rate);
            band.Step(_chance.Noise() * (float)(t * 4 * Math.Exp(-t * 2.2)));
            sound[i] = band.Band;
        }
        return Signal.Normalise(sound, 1);
    }

    static void Add(float[] sound, float[] other, double gain)
    {
        int n = Math.Min(sound.Length, other.Length);
        for (int i = 0; i < n; i++) sound[i] += (float)gain * other[i];
    }

    static void Onset(float[] sound, double seconds)
    {
        int n = Math.Min((int)(seconds * Signal.Rate), sound.Length);
        for (int i = 0; i < n; i++) sound[i] *= (float)Signal.Ease(i, 0, n);
    }

    // The hand laid back on the string.
    static void Damp(float[] sound, double after, double seconds)
    {
        int from = (int)(after * Signal.Rate);
        for (int i = from; i < sound.Length; i++)
            sound[i] *= (float)(1 - Signal.Ease((i - from) / (double)Signal.Rate, 0, seconds * 2.5));
    }
}
