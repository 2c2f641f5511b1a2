namespace Lanting.Sound;

/// <summary>A note in beats; Step counts semitones above the tune's 1.</summary>
public readonly record struct Note(double Beat, double Length, int Step, double Force, Ornament Ornament);

/// <summary>
/// Numbered notation, as sung in every Chinese school: 1 2 3 5 6, 0 rests.
/// After the number: ' an octave up, , an octave down, _ half as long, - a beat longer, . half as long again,
/// / slide up to it, \ fall from it, < ask, > sigh, ~ tremolo, % vibrato, ! louder, ? softer. + joins a chord, v takes breath, | ends a bar.
/// </summary>
public static class Score
{
    static readonly int[] Scale = [0, 0, 2, 4, 5, 7, 9, 11];

    /// <param name="meter">Beats in a bar, when bars are to be checked.</param>
    public static List<Note> Read(string tune, int meter = 0)
    {
        var notes = new List<Note>();
        double beat = 0, bar = 0;
        int phrase = 0;
        foreach (string word in tune.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries))
        {
            if (word == "|")
            {
                if (meter > 0 && Math.Abs(beat - bar - meter) > 1e-6)
                    throw new FormatException($"Bar of {beat - bar} beats instead of {meter} before beat {beat}: {tune}");
                bar = beat;
            }
            else if (word == "v")
            {
                Shape(notes, phrase);
                phrase = notes.Count;
            }
            else
            {
                beat += ReadWord(word, beat, notes);
            }
        }
        Shape(notes, phrase);
        return notes;
    }

    /// <summary>What the fingers do for one note on a plucked or struck instrument: one stroke, or a tremolo of many.</summary>
    public static IEnumerable<Sung> Hands(Note note, double at, double length, double key, double ring)
    {
        double midi = key + note.Step;
        if (note.Ornament != Ornament.Tremolo)
        {
            yield return new(at, length + ring, midi, note.Force, note.Ornament);
            yield break;
        }
        const double stroke = 0.088;
        int count = Math.Max(2, (int)(length / stroke));
        for (int i = 0; i < count; i++)
        {
            double swell = 0.34 + 0.22 * Math.Sin(Math.PI * (i + 0.5) / count) + (i == 0 ? 0.2 : 0);
            yield return new(at + i * stroke, i == count - 1 ? stroke + ring : stroke * 1.6, midi, note.Force * swell, Ornament.Plain);
        }
    }

    static double ReadWord(string word, double beat, List<Note> notes)
    {
        double length = 1, force = 0.7;
        var ornament = Ornament.Plain;
        var steps = new List<int>();
        foreach (char c in word)
        {
            switch (c)
            {
                case '0' or '+': break;
                case >= '1' and <= '7': steps.Add(Scale[c - '0']); break;
                case '\'': steps[^1] += 12; break;
                case ',': steps[^1] -= 12; break;
                case '_': length /= 2; break;
                case '-': length += 1; break;
                case '.': length *= 1.5; break;
                case '/': ornament = Ornament.SlideUp; break;
                case '\\': ornament = Ornament.SlideDown; break;
                case '~': ornament = Ornament.Tremolo; break;
                case '%': ornament = Ornament.Vibrato; break;
                case '<': ornament = Ornament.Ask; break;
                case '>': ornament = Ornament.Sigh; break;
                case '!': force *= 1.25; break;
                case '?': force *= 0.7; break;
                default: throw new FormatException($"'{c}' in '{word}'");
            }
        }
        foreach (int step in steps) notes.Add(new(beat, length, step, force, ornament));
        return length;
    }

    // A phrase grows towards its middle and sinks again.
    static void Shape(List<Note> notes, int from)
    {
        if (notes.Count - from < 3) return;
        double start = notes[from].Beat, end = notes[^1].Beat + notes[^1].Length;
        for (int i = from; i < notes.Count; i++)
        {
            double x = (notes[i].Beat - start) / (end - start);
            notes[i] = notes[i] with { Force = notes[i].Force * (0.84 + 0.22 * Math.Sin(Math.PI * Math.Pow(x, 0.8))) };
        }
    }
}
