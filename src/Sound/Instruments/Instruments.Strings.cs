namespace Lanting.Sound;

/// <summary>What the left hand does to a note.</summary>
public enum Ornament
{
    Plain,

    /// <summary>Pulled up from the string below.</summary>
    SlideUp,

    /// <summary>Let go to the string below.</summary>
    SlideDown,

    Vibrato,
    Tremolo,

    /// <summary>A voice that asks: wide, upwards.</summary>
    Ask,

    /// <summary>A voice that sighs: wide, downwards.</summary>
    Sigh,
}

/// <summary>
/// The town's instruments. Each method gives one sound, mono, with its peak at about the given force.
/// One object per clip: its chance makes repeated notes differ as they would under a hand.
/// </summary>
public sealed partial class Instruments(int seed, int turn = 0)
{
    /// <summary>Semitones: another piece of wood at each turn.</summary>
    static readonly double[] Woods = [0, -1, 1, 0.5, -0.5];

    readonly Chance _chance = new(seed);
    readonly double _wood = Signal.Ratio(Woods[turn % Woods.Length]);

    /// <summary>For recipes that scatter their sounds.</summary>
    public Chance Chance => _chance;

    /// <summary>Another tune at each turn.</summary>
    public string Turn(params string[] tunes) => tunes[turn % tunes.Length];

    sealed record StringKind(
        double Ring, double Pluck, double Dulling, double Edge, double Nail, double NailHz, Mode[] Body);

    // Long wire strings over a wide soundboard.
    static readonly StringKind Zheng = new(
        Ring: 4.6, Pluck: 0.13, Dulling: 0.060, Edge: 24, Nail: 0.09, NailHz: 2600,
        Body: [new(118, 0.10, 0.16), new(205, 0.12, 0.13), new(327, 0.08, 0.10), new(540, 0.04, 0.07)]);

    // Short strings on a thin board: more nail, more wood, soon over.
    static readonly StringKind Lute = new(
        Ring: 1.7, Pluck: 0.08, Dulling: 0.085, Edge: 26, Nail: 0.16, NailHz: 3300,
        Body: [new(236, 0.10, 0.09), new(415, 0.14, 0.08), new(690, 0.10, 0.06), new(1130, 0.05, 0.04)]);

    /// <summary>The zither: wide, silvery, long.</summary>
    public float[] Guzheng(double midi, double force = 0.7, Ornament ornament = Ornament.Plain, double ring = 6)
        => Pluck(Zheng, midi, force, ornament, ring);

    /// <summary>The lute: close, dry, talkative.</summary>
    public float[] Pipa(double midi, double force = 0.7, Ornament ornament = Ornament.Plain, double ring = 3)
        => Pluck(Lute, midi, force, ornament, ring);

    public float[] Guzheng(Sung note) => Guzheng(note.Midi, note.Force, note.Ornament, note.Length);

    public float[] Pipa(Sung note) => Pipa(note.Midi, note.Force, note.Ornament, note.Length);

    float[] Pluck(StringKind kind, double midi, double force, Ornament ornament, double ring)
    {
        double hz = Signal.Hz(midi);
        double decay = kind.Ring * Math.Pow(220 / hz, 0.42);
        double edge = kind.Edge * (0.35 + force) * Math.Pow(260 / hz, 0.25);
        double place = kind.Pluck * _chance.Between(0.92, 1.08);
        var modes = new List<Mode>();
        for (int n = 1; n < 48; n++)
        {
            // Wire is a little stiff, which spreads the upper partials.
            double f = n * hz * Math.Sqrt((1 + 0.00010 * n * n) / 1.0001);
            if (f > 11000) break;
            double gain = (Math.Abs(Math.Sin(Math.PI * n * place)) + 0.01) / n * Math.Exp(-n / edge) * Board(f) * _chance.Between(0.85, 1.15);
            double fade = decay / (1 + kind.Dulling * (n - 1) * (1 + f / 5000));
            // A string swings in two planes: one gives its energy to the board at once, the other lingers.
            double sway = _chance.Between(0.06, 0.22);
            modes.Add(new(f - sway, gain * 0.7, fade * 0.55));
            if (n <= 14) modes.Add(new(f + sway, gain * 0.3, fade * 1.25));
        }

        float[] sound = Modes.Ring(modes, ring + 0.4, Bend(ornament, midi));
        Signal.Normalise(sound, 1);
        Add(sound, Modes.Ring(kind.Body, 0.5), 0.6 + force);
        Add(sound, Contact(0.004, kind.NailHz, 0.8), kind.Nail * (0.4 + force));
        Damp(sound, ring, 0.12);
        Onset(sound, 0.0012);
        return Signal.Normalise(sound, force);
    }

    // The bridge and board answer the middle of the range best.
    static double Board(double hz)
        => 0.5 + 0.6 / (1 + Math.Pow((hz - 420) / 330, 2)) + 0.35 / (1 + Math.Pow((hz - 1500) / 700, 2)) + 0.6 * hz / (hz + 3000);

    static Func<double, double>? Bend(Ornament ornament, double midi) => ornament switch
    {
        Ornament.SlideUp => t => Signal.Ratio(-Scale.Below(midi) * (1 - Signal.Ease(t, 0.05, 0.22))),
        Ornament.SlideDown => t => Signal.Ratio(-Scale.Below(midi) * Signal.Ease(t, 0.16, 0.40)),
        Ornament.Ask => t => Signal.Ratio(-5 * (1 - Signal.Ease(t, 0.03, 0.17))),
        Ornament.Sigh => t => Signal.Ratio(-6 * Signal.Ease(t, 0.04, 0.24)),
        Ornament.Vibrato => t => Signal.Ratio(0.20 * Signal.Ease(t, 0.18, 0.6) * Math.Sin(Math.Tau * 5.1 * t)),
        _ => null,
    };
}
