namespace Lanting.Sound;

/// <summary>One note of a breathed or bowed line, in seconds.</summary>
public readonly record struct Sung(double At, double Length, double Midi, double Force, Ornament Ornament = Ornament.Plain);

/// <summary>
/// Flutes and fiddle. A whole phrase is one sound: pitch and pressure glide from note to note,
/// and every harmonic follows them.
/// </summary>
public sealed partial class Instruments
{
    const int Step = 64;

    /// <param name="Bloom">Seconds by which each harmonic speaks later than the one below.</param>
    /// <param name="Sink">Cents by which the pitch sinks with the breath.</param>
    /// <param name="Unrest">How much the harmonics flicker, each for itself.</param>
    sealed record Voice(
        double Size, double Glide, double Attack, double Release, double Scoop,
        double VibratoHz, double VibratoCents, double VibratoSwell,
        double Air, double AirHz, double Bloom, double Sink, double Unrest, int Harmonics, Func<int, double, double, double> Level);

    static readonly double[] XiaoPartials = [1, 0.30, 0.26, 0.075, 0.06, 0.025, 0.018, 0.01, 0.006, 0.004];

    static readonly double[] DiziPartials =
        [1, 0.62, 0.42, 0.30, 0.27, 0.17, 0.13, 0.09, 0.065, 0.045, 0.03, 0.02, 0.012, 0.008];

    // End-blown, dark, a good part of it is breath.
    static readonly Voice XiaoVoice = new(
        Size: 0.28, Glide: 0.006, Attack: 0.050, Release: 0.070, Scoop: 0.35, VibratoHz: 4.7, VibratoCents: 9, VibratoSwell: 0.20,
        Air: 0.30, AirHz: 2100, Bloom: 0.012, Sink: 35, Unrest: 0.10, Harmonics: 10,
        Level: (n, hz, force) => XiaoPartials[n - 1] * Math.Pow(force, 0.55 * (n - 1)) / (1 + Math.Pow(hz / 5200, 4)));

    // The membrane of the side-blown flute adds its reed-like edge.
    static readonly Voice DiziVoice = new(
        Size: 0.19, Glide: 0.004, Attack: 0.026, Release: 0.045, Scoop: 0.5, VibratoHz: 5.3, VibratoCents: 14, VibratoSwell: 0.16,
        Air: 0.16, AirHz: 3800, Bloom: 0.006, Sink: 25, Unrest: 0.12, Harmonics: 14,
        Level: (n, hz, force) => DiziPartials[n - 1] * Math.Pow(force, 0.4 * (n - 1)) / (1 + Math.Pow(hz / 6500, 4)));

    // The skin of the fiddle has its own vowels; the vibrato sweeps the harmonics through them.
    static readonly Voice ErhuVoice = new(
        Size: 0.21, Glide: 0.034, Attack: 0.055, Release: 0.075, Scoop: 1.0, VibratoHz: 5.6, VibratoCents: 24, VibratoSwell: 0.06,
        Air: 0.020, AirHz: 3400, Bloom: 0, Sink: 0, Unrest: 0.03, Harmonics: 26,
        Level: (n, hz, force) => Math.Pow(n, -0.95) * Skin(hz) * Math.Pow(force, 0.10 * (n - 1)) / (1 + Math.Pow(hz / 5200, 4)));

    static double Skin(double hz)
        => 0.30 + Peak(hz, 520, 190) + 0.75 * Peak(hz, 1080, 260) + 0.75 * Peak(hz, 2600, 620);

    static double Peak(double hz, double centre, double width) => 1 / (1 + Math.Pow((hz - centre) / width, 2));

    public float[] Xiao(IReadOnlyList<Sung> line) => Sing(line, XiaoVoice);

    public float[] Dizi(IReadOnlyList<Sung> line) => Sing(line, DiziVoice);

    public float[] Erhu(IReadOnlyList<Sung> line) => Sing(line, ErhuVoice);

    float[] Sing(IReadOnlyList<Sung> line, Voice voice)
    {
        Sung last = line[^1];
        float[] sound = Signal.Buffer(last.At + last.Length + voice.Release * 9 + 0.05);
        double[] phases = new double[voice.Harmonics], levels = new double[voice.Harmonics], flicker = new double[voice.Harmonics];
        Array.Fill(levels, 1e-6);
        for (int n = 0; n < phases.Length; n++) phases[n] = _chance.Between(0, 0.8);

        double pitch = line[0].Midi - voice.Scoop, pressure = 0, drift = 0, sway = 0, breathFrom = line[0].At;
        var air = new Filter(voice.AirHz, 0.8);
        Filter pipe = new(Signal.Hz(line[0].Midi), 4), octave = pipe;
        int index = 0;
        double dt = Step / (double)Signal.Rate, airBefore = 0;

        for (int at = 0; at < sound.Length; at += Step)
        {
            double t = at / (double)Signal.Rate;
            while (index + 1 < line.Count && t >= line[index + 1].At)
            {
                Sung before = line[index++];
                // After a breath the next note is approached anew.
                if (line[index].At - before.At - before.Length <= 0.03) continue;
                pitch = line[index].Midi - voice.Scoop;
                breathFrom = line[index].At;
            }
            Sung note = line[index];
            double within = t - note.At, breathed = Math.Max(t - breathFrom, 0);
            bool sounding = within >= 0 && within < note.Length;

            pitch += (Aim(note, within) - pitch) * (1 - Math.Exp(-dt / voice.Glide));

            // Each note swells a little and leans back; a new tongue or bow stroke dips first.
            double want = !sounding ? 0
                : note.Force * (0.84 + 0.16 * Math.Sin(Math.PI * Math.Min(1, within / note.Length * 1.1)))
                             * (within < 0.022 ? 0.55 : 1);
            pressure += (want - pressure) * (1 - Math.Exp(-dt / (want > pressure ? voice.Attack : voice.Release)));

            // Nobody holds a tone quite still.
            drift += (_chance.Noise() * 8 - drift) * dt * 4;
            double depth = Signal.Ease(within, 0.22, 0.75) * Signal.Ease(note.Length, 0.3, 0.7);
            sway += Math.Tau * voice.VibratoHz * (1 + 0.25 * drift) * dt;
            double cents = voice.VibratoCents * depth * Math.Sin(sway) + 12 * drift - voice.Sink * (1 - Math.Min(1, pressure / note.Force));
            double swell = 1 + voice.VibratoSwell * depth * Math.Sin(sway + 0.9) + 0.25 * drift;

            double hz = Signal.Hz(pitch + cents / 100);
            double force = Math.Max(pressure * swell, 0);
            double turn = phases[0];
            Span<float> part = sound.AsSpan(at, Step);
            for (int n = 1; n <= phases.Length && n * hz < 12000; n++)
            {
                double level = voice.Size * force * voice.Level(n, n * hz, Math.Min(force + 0.15, 1)) * (1 - Signal.Ease(n * hz, 8500, 12000));
                flicker[n - 1] += (_chance.Noise() * 17 - flicker[n - 1]) * dt * 14;
                level *= Math.Max(0, 1 + voice.Unrest * Math.Min(n, 4) * flicker[n - 1]);
                if (voice.Bloom > 0) level *= 1 - Math.Exp(-breathed / (voice.Bloom * n)) + (n == 2 ? 0.7 * Math.Exp(-breathed / 0.03) : 0);
                level = Math.Max(level, 1e-6);
                if (level > 2e-6 || levels[n - 1] > 2e-6)
                    phases[n - 1] = Modes.AddSine(part, phases[n - 1], Math.Tau * n * hz / Signal.Rate, levels[n - 1], level);
                levels[n - 1] = level;
            }

            // Breath is loudest while the tone is still finding itself, and passes in puffs, one a wave.
            double breath = voice.Size * voice.Air * force * (1 + 2.5 * Math.Exp(-Math.Max(within, 0) / 0.05));
            pipe.Tune(hz, 5);
            octave.Tune(2 * hz, 6);
            for (int i = 0; i < Step; i++)
            {
                float noise = _chance.Noise() * (float)(0.7 + 0.5 * Math.Sin(turn + Math.Tau * hz * i / Signal.Rate));
                air.Step(noise);
                pipe.Step(noise);
                octave.Step(noise);
                part[i] += (float)(airBefore + (breath - airBefore) * i / Step) * (air.Band + pipe.Band + octave.Band);
            }
            airBefore = breath;
        }
        Onset(sound, 0.004);
        return sound;
    }

    // The pitch the player wants at a moment of the note; the instrument follows a little later.
    static double Aim(Sung note, double within) => note.Midi + note.Ornament switch
    {
        Ornament.SlideUp => -Scale.Below(note.Midi) * (1 - Signal.Ease(within, 0.04, 0.20)),
        Ornament.SlideDown => -Scale.Below(note.Midi) * Signal.Ease(within / note.Length, 0.55, 1),
        Ornament.Ask => -5 * (1 - Signal.Ease(within / note.Length, 0.10, 0.75)),
        Ornament.Sigh => -6 * Signal.Ease(within / note.Length, 0.20, 0.95),
        Ornament.Tremolo => within is > 0.07 and < 0.16 ? 2 : 0,
        _ => 0,
    };
}
