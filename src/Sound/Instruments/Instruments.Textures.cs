/*
 * Builds its sounds in two ways. Noise sends white noise through a pair of gliding band filters,
 * shaped by curves over x, the share of the sound already past, from 0 to 1. Drop, Creak, Chirp
 * and Syllable ring short sets of modes, and Mix scatters such grains through a longer buffer. The
 * public methods end in Signal.Normalise, so gains inside them matter only against one another.
 * They draw on the same _chance, which makes the order of calls part of the result.
 */
namespace Lanting.Sound;

/// <summary>Air, water, cloth, paper and other things without a pitch.</summary>
public sealed partial class Instruments
{
    /// <summary>Moving air; the colour glides from one pitch to the other.</summary>
    public float[] Whoosh(double seconds, double fromHz, double toHz, double force = 0.6, double peak = 0.55, double q = 1.1)
        => Noise(seconds, force, q,
            x => fromHz * Math.Pow(toHz / fromHz, x),
            x => Math.Pow(x < peak ? Math.Sin(Math.PI / 2 * x / peak) : Math.Cos(Math.PI / 2 * (x - peak) / (1 - peak)), 2));

    /// <summary>A length of cloth shaken out: air in folds.</summary>
    public float[] Cloth(double seconds, double force = 0.6)
    {
        // The squared sine in the level below peaks once per fold: 0.55 seconds give 3 + 4.95,
        // nearly eight. Its floor of 0.35 keeps air moving between folds.
        double folds = 3 + seconds * 9, shift = _chance.Between(0, 1);
        return Noise(seconds, force, 0.6,
            x => 1500 + 900 * Math.Sin(9 * x + shift),
            x => Math.Sin(Math.PI * Math.Pow(x, 0.6)) * (0.35 + 0.65 * Math.Pow(Math.Sin(Math.PI * folds * x), 2)));
    }

    /// <summary>Paper turned or crumpled: many small creases.</summary>
    public float[] Paper(double seconds, double force = 0.6, double density = 170)
    {
        float[] sound = Signal.Buffer(seconds + 0.04);
        var sheet = new Filter(2300, 0.9);
        var edge = new Filter(5200, 0.8);
        double crease = 0;
        for (int i = 0; i < sound.Length; i++)
        {
            double x = i / (seconds * Signal.Rate);
            double body = x < 1 ? Math.Sin(Math.PI * Math.Pow(x, 0.7)) : 0;
            // One throw per sample makes density the mean number of creases a second: 260 over
            // 0.22 seconds is about 57. A new crease replaces the old level instead of adding to
            // it, so crease stays within 1.
            if (_chance.Between(0, 1) < density / Signal.Rate) crease = _chance.Between(0.3, 1);
            crease *= 0.9935;
            float noise = _chance.Noise() * (float)(body * (0.10 + crease));
            sheet.Step(noise);
            edge.Step(noise);
            sound[i] = sheet.Band + 0.3f * edge.Band;
        }
        return Signal.Normalise(sound, force);
    }

    /// <summary>A drop: the bubble it leaves sings upwards.</summary>
    public float[] Drop(double hz, double force = 0.7, double seconds = 0.09)
        => Signal.Normalise(Softened(Modes.Ring([new(hz, 1, seconds), new(hz * 2.02, 0.12, seconds * 0.5)], 1, t => 1 + 2.4 * t / (seconds + t)), 0.0015), force);

    /// <summary>Something falls into the water.</summary>
    public float[] Splash(double size, double force = 0.7)
    {
        float[] sound = Noise(0.16 + 0.28 * size, 0.55, 0.5,
            x => 2600 - 1700 * x,
            x => Signal.Ease(x, 0, 0.05) * Math.Exp(-5 * x));
        float[] all = Signal.Buffer(sound.Length / (double)Signal.Rate + 0.35);
        Add(all, sound, 1);
        // A size of 0.9 gives 17 drops, and dividing their pitch by 0.6 + size makes a bigger
        // splash drip lower.
        int drops = (int)(5 + 14 * size);
        for (int i = 0; i < drops; i++)
            Mix(all, Drop(_chance.Between(380, 1500) / (0.6 + size), _chance.Between(0.1, 0.4), _chance.Between(0.04, 0.1)),
                _chance.Between(0.01, 0.12 + 0.25 * size));
        return Signal.Normalise(all, force);
    }

    /// <summary>Running or poured water, all of it drops.</summary>
    public float[] Stream(double seconds, double force = 0.5, double hz = 700)
    {
        float[] sound = Signal.Buffer(seconds + 0.2);
        Add(sound, Noise(seconds, 0.10, 0.6, _ => hz * 1.6, x => Math.Sin(Math.PI * Math.Pow(x, 0.7))), 1);
        // Steps average 0.015 seconds, so half a second holds about 33 drops. Their force follows
        // the same arch as the noise bed.
        for (double t = 0; t < seconds; t += _chance.Between(0.004, 0.026))
            Mix(sound, Drop(hz * _chance.Between(0.6, 2.2), _chance.Between(0.05, 0.4) * Math.Sin(Math.PI * Math.Pow(t / seconds, 0.7)), _chance.Between(0.025, 0.07)), t);
        return Signal.Normalise(sound, force);
    }

    /// <summary>Wood that complains: slip after slip, each one waking the plank. Fast slips make a rasp or a frog.</summary>
    public float[] Creak(double seconds, double fromRate, double toRate, double hz = 420, double force = 0.6)
    {
        float[] sound = Signal.Buffer(seconds + 0.12);
        double next = 0;
        while (next < seconds)
        {
            double x = next / seconds;
            double strength = Math.Sin(Math.PI * Math.Pow(x, 0.8)) * _chance.Between(0.7, 1);
            Mix(sound, Modes.Ring([new(hz, 0.9, 0.05), new(hz * 1.83, 0.7, 0.04), new(hz * 2.9, 0.5, 0.03), new(hz * 4.6, 0.25, 0.02)], 0.1), next, strength);
            // The rates are slips a second, gliding from the first to the second: 17 held over
            // 1.15 seconds gives about twenty. Both must be positive, since next moves on only by
            // their inverse.
            next += _chance.Between(0.88, 1.12) / (fromRate + (toRate - fromRate) * x);
        }
        Onset(sound, 0.003);
        return Signal.Normalise(sound, force);
    }

    /// <summary>A small bird.</summary>
    public float[] Chirp(double hz, double force = 0.5, double seconds = 0.09)
        => Signal.Normalise(Softened(Modes.Ring([new(hz, 1, seconds * 2.2), new(hz * 2, 0.08, seconds)], seconds * 1.6,
            t => 1 + 0.22 * Math.Sin(Math.PI * t / seconds) - 0.5 * t), 0.012), force);

    /// <summary>Small waves that run up a bank of stones.</summary>
    public float[] Shore(double seconds, double force = 0.5)
    {
        float[] sound = Signal.Buffer(seconds);
        // No wave starts in the last second, so seconds must exceed 1 for any to be heard. Mix
        // cuts a wave that outlasts the buffer.
        for (double t = 0; t < seconds - 1; t += _chance.Between(0.7, 1.9))
        {
            double length = _chance.Between(1.4, 2.6), strength = _chance.Between(0.4, 1);
            Mix(sound, Noise(length, 0.5, 0.5, x => 420 + 900 * Math.Sin(Math.PI * Math.Pow(x, 0.6)), x => Math.Pow(Math.Sin(Math.PI * Math.Pow(x, 0.55)), 2)), t, strength);
            for (int n = 0; n < 4; n++) Mix(sound, Drop(_chance.Between(420, 1300), 0.16, 0.05), t + length * _chance.Between(0.3, 0.8), strength);
        }
        return Signal.Normalise(sound, force);
    }

    /// <summary>People talking at a distance: syllables that rise and fall like speech, and no word.</summary>
    public float[] Murmur(double seconds, double force = 0.5)
    {
        float[] sound = Signal.Buffer(seconds);
        // Starts about 0.055 seconds apart and syllables of 0.09 to 0.26 keep some three voices
        // talking at once; stopping 0.3 early lets the last one finish.
        for (double t = 0; t < seconds - 0.3; t += _chance.Between(0.01, 0.10))
            Mix(sound, Syllable(_chance.Between(0.09, 0.26)), t, _chance.Between(0.2, 1));
        return Signal.Normalise(sound, force);
    }

    float[] Syllable(double seconds)
    {
        double hz = _chance.Between(0, 1) < 0.5 ? _chance.Between(105, 165) : _chance.Between(185, 290);
        double mouth = _chance.Between(320, 760), tongue = _chance.Between(900, 2100), tone = _chance.Between(-0.25, 0.2);
        var modes = new List<Mode>();
        // Harmonics are weighed by their nearness to two peaks, mouth and tongue, which colour the
        // vowel. At 150 Hz the last is the 21st, at 3150 Hz.
        for (int n = 1; n * hz < 3200; n++) modes.Add(new(n * hz, Peak(n * hz, mouth, 110) + 0.4 * Peak(n * hz, tongue, 160), 2));
        float[] sound = Modes.Ring(modes, seconds, t => 1 + tone * t / seconds);
        for (int i = 0; i < sound.Length; i++) sound[i] *= (float)Math.Sin(Math.PI * Math.Pow(i / (double)sound.Length, 0.7));
        return sound;
    }

    float[] Noise(double seconds, double force, double q, Func<double, double> hz, Func<double, double> level)
    {
        float[] sound = Signal.Buffer(seconds);
        // Two filters in a row keep the hiss away from the colour that is meant.
        Filter band = new(hz(0), q), again = new(hz(0), q);
        double before = 0;
        // The inner loop writes whole blocks, so it relies on Signal.Buffer giving a length
        // divisible by 32. The filters are retuned once a block, while the level ramps sample by
        // sample from before to now, without steps.
        for (int at = 0; at < sound.Length; at += 32)
        {
            double x = Math.Min(1, at / (seconds * Signal.Rate)), now = x < 1 ? Math.Max(level(x), 0) : 0;
            band.Tune(hz(x), q);
            again.Tune(hz(x), q);
            for (int i = 0; i < 32; i++)
            {
                band.Step(_chance.Noise());
                again.Step(band.Band);
                sound[at + i] = again.Band * (float)(before + (now - before) * i / 32);
            }
            before = now;
        }
        return Signal.Normalise(sound, force);
    }

    /// <summary>
    /// Changes the array in place. The fade starts 0.01 seconds before the end and lasts 0.004 ×
    /// 2.5 = 0.01, so it reaches silence just as the sound stops.
    /// </summary>
    static float[] Softened(float[] sound, double seconds)
    {
        Onset(sound, seconds);
        Damp(sound, sound.Length / (double)Signal.Rate - 0.01, 0.004);
        return sound;
    }

    /// <summary>
    /// What runs past the end of sound is dropped, and a start beyond it makes n negative, so
    /// nothing is added. The start itself must not be negative.
    /// </summary>
    static void Mix(float[] sound, float[] other, double at, double gain = 1)
    {
        int from = (int)(at * Signal.Rate), n = Math.Min(other.Length, sound.Length - from);
        for (int i = 0; i < n; i++) sound[from + i] += (float)gain * other[i];
    }
}
