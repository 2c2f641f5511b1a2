namespace Lanting.Sound;

/// <summary>
/// A piece for several players who breathe together: all parts share one elastic time.
/// </summary>
sealed class Piece
{
    public const int Meter = 4;

    /// <summary>Notes are large and soon forgotten; left to itself the collector lets hundreds of megabytes gather.</summary>
    const int NotesBetweenCleaning = 24;

    sealed record Event(double At, Func<Instruments, float[]> Make, double Gain, double Pan, double Far);

    readonly List<Event> _events = [];
    readonly double[] _times;
    readonly Chance _chance = new(62);

    /// <param name="tempo">Beats a minute.</param>
    /// <param name="slower">Bars that take more time, such as the last of a phrase: bar and factor.</param>
    public Piece(double tempo, int bars, params (int Bar, double Factor)[] slower)
    {
        double[] factors = new double[bars + 2];
        Array.Fill(factors, 1);
        foreach ((int bar, double factor) in slower) factors[bar] = factor;
        _times = new double[(bars + 1) * Meter + 1];
        for (int beat = 1; beat < _times.Length; beat++)
        {
            int bar = (beat - 1) / Meter;
            double x = (beat - 1) % Meter / (double)Meter;
            double next = factors[Math.Min(bar + 1, factors.Length - 1)];
            // Time widens towards the end of a slow bar and is soon itself again.
            double factor = factors[bar] > next ? 1 + (factors[bar] - 1) * (0.5 + x) : factors[bar] + (next - factors[bar]) * x * 0.3;
            _times[beat] = _times[beat - 1] + 60 / tempo * factor;
        }
    }

    /// <summary>A tune of single notes, from the start of a bar.</summary>
    public Piece Play(int bar, double key, string tune, Func<Instruments, Sung, float[]> instrument,
        double gain, double pan = 0, double far = 0.4, double ring = 2.2)
    {
        foreach (Note note in Score.Read(tune, Meter))
        {
            double at = Time(bar, note.Beat), length = Time(bar, note.Beat + note.Length) - at;
            foreach (Sung sung in Score.Hands(note, at, length, key, ring))
            {
                Sung played = sung with { Force = sung.Force * _chance.Between(0.93, 1.07) };
                // Low strings lie to the left of the player, high ones to the right.
                double side = Math.Clamp(pan + (sung.Midi - 62) * 0.009, -0.8, 0.8);
                _events.Add(new(Math.Max(0, sung.At + _chance.Between(-0.006, 0.010)), i => instrument(i, played), gain, side, far));
            }
        }
        return this;
    }

    /// <summary>A breathed or bowed tune; every phrase is one sound.</summary>
    public Piece Sing(int bar, double key, string tune, Func<Instruments, IReadOnlyList<Sung>, float[]> instrument,
        double gain, double pan = 0, double far = 0.5)
    {
        var line = new List<Sung>();
        double start = 0;
        foreach (Note note in Score.Read(tune, Meter))
        {
            double at = Time(bar, note.Beat), length = Time(bar, note.Beat + note.Length) - at;
            if (line.Count > 0 && at - start - line[^1].At - line[^1].Length > 0.4) Close();
            if (line.Count == 0) start = at;
            // Long notes give up their end to the breath.
            line.Add(new(at - start, length - (length > 1.4 ? 0.16 : 0.012), key + note.Step, note.Force, note.Ornament));
        }
        Close();
        return this;

        void Close()
        {
            Sung[] phrase = [.. line];
            line.Clear();
            if (phrase.Length > 0) _events.Add(new(start + 0.012, i => instrument(i, phrase), gain, pan, far));
        }
    }

    /// <summary>A finger over the strings that arrives on the given beat.</summary>
    public Piece Sweep(int bar, double beat, int from, int to, double seconds, double gain)
    {
        int count = Math.Abs(to - from) + 1, way = Math.Sign(to - from);
        double start = Math.Max(0, Time(bar, beat) - seconds);
        for (int n = 0; n < count; n++)
        {
            double x = n / (double)count, midi = Scale.Pitch(from + n * way);
            _events.Add(new(start + seconds * Math.Pow(x, 0.85), i => i.Guzheng(midi, 0.35 + 0.3 * x, Ornament.Plain, 1.5),
                gain * (0.6 + 0.4 * x), way * (x - 0.5) * 0.6, 0.5));
        }
        return this;
    }

    /// <summary>One sound of the place, not of the band.</summary>
    public Piece Hear(int bar, double beat, Func<Instruments, float[]> sound, double gain, double pan = 0, double far = 0.8)
    {
        _events.Add(new(Time(bar, beat), sound, gain, pan, far));
        return this;
    }

    /// <summary>The place itself, from the first beat to the last, in stretches that melt into each other.</summary>
    public Piece Surround(Func<Instruments, double, float[]> place, double gain)
    {
        const double length = 9, melt = 3;
        int side = 1;
        for (double at = 0; at + length < _times[^1]; at += length - melt)
        {
            side = -side;
            _events.Add(new(at, i =>
            {
                float[] sound = place(i, length);
                for (int n = 0; n < sound.Length; n++)
                    sound[n] *= (float)(Signal.Ease(n, 0, melt * Signal.Rate) * Signal.Ease(length * Signal.Rate - n, 0, melt * Signal.Rate));
                return sound;
            }, gain, 0.4 * side, 0.7));
        }
        return this;
    }

    /// <summary>The same stroke wherever the pattern has an x; one letter is half a beat.</summary>
    public Piece Beat(int bar, int bars, string pattern, Func<Instruments, float[]> stroke, double gain, double pan = 0, double far = 0.5)
    {
        for (int half = 0; half < bars * Meter * 2; half++)
        {
            char mark = pattern[half % pattern.Length];
            if (mark is 'x' or 'X')
                _events.Add(new(Time(bar, half / 2.0) + _chance.Between(0, 0.008), stroke, gain * (mark == 'X' ? 1 : 0.6) * _chance.Between(0.88, 1.1), pan, far));
        }
        return this;
    }

    /// <summary>Note after note, on one core: the game goes on meanwhile.</summary>
    public float[] Record()
    {
        Take take = new(_times[^1] + 10);
        for (int n = 0; n < _events.Count; n++)
        {
            Event e = _events[n];
            take.Add(e.At, e.Make(new Instruments(n + 1)), e.Gain, e.Pan, e.Far);
            if (n % NotesBetweenCleaning == 0) GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
        }
        (float[] left, float[] right) = take.Finish(Room.Pavilion);
        return Master.Piece(left, right);
    }

    double Time(int bar, double beat)
    {
        double place = Math.Min(bar * Meter + beat, _times.Length - 1.001);
        int whole = (int)place;
        return _times[whole] + (_times[whole + 1] - _times[whole]) * (place - whole);
    }
}
