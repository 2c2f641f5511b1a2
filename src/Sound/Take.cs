namespace Lanting.Sound;

/// <summary>A recording in the making: sounds are placed in time, left to right, near or far.</summary>
/// <param name="seconds">About how long it will be; it grows when needed.</param>
public sealed class Take(double seconds = 2)
{
    float[] _left = Signal.Buffer(seconds), _right = Signal.Buffer(seconds), _farLeft = Signal.Buffer(seconds), _farRight = Signal.Buffer(seconds);
    int _length;

    /// <param name="pan">−1 left, 1 right.</param>
    /// <param name="far">0 beside the player, 1 at the end of the room.</param>
    public Take Add(double at, float[] sound, double gain = 1, double pan = 0, double far = 0.3)
    {
        int from = (int)(at * Signal.Rate);
        Reserve(from + sound.Length);
        double angle = (pan + 1) * Math.PI / 4, near = gain * (1 - 0.5 * far);
        float left = (float)(near * Math.Cos(angle)), right = (float)(near * Math.Sin(angle));
        float send = (float)((0.25 + far) / (1 - 0.5 * far));
        for (int i = 0; i < sound.Length; i++)
        {
            float l = sound[i] * left, r = sound[i] * right;
            _left[from + i] += l;
            _right[from + i] += r;
            _farLeft[from + i] += l * send;
            _farRight[from + i] += r * send;
        }
        return this;
    }

    /// <summary>Plays a tune on an instrument whose notes are single sounds.</summary>
    /// <param name="beat">Seconds per beat.</param>
    /// <param name="key">The pitch that the tune calls 1.</param>
    /// <param name="ring">Seconds a note goes on sounding after its written length.</param>
    public Take Play(double at, double beat, double key, string tune, Func<Sung, float[]> instrument,
        double gain = 1, double pan = 0, double far = 0.3, double ring = 0.35)
    {
        foreach (Sung note in Score.Read(tune).SelectMany(n => Score.Hands(n, at + n.Beat * beat, n.Length * beat, key, ring)))
            Add(note.At, instrument(note), gain, pan, far);
        return this;
    }

    /// <summary>Plays a tune in one breath or with one bow.</summary>
    public Take Sing(double at, double beat, double key, string tune, Func<IReadOnlyList<Sung>, float[]> instrument,
        double gain = 1, double pan = 0, double far = 0.3)
        => Add(at, instrument([.. Score.Read(tune).Select(n => new Sung(n.Beat * beat, n.Length * beat * 0.97, key + n.Step, n.Force, n.Ornament))]),
            gain, pan, far);

    /// <summary>Adds the room and returns both sides.</summary>
    public (float[] Left, float[] Right) Finish(Room room)
    {
        int tail = (int)(room.Decay * 1.1 * Signal.Rate);
        Reserve(_length + tail);
        (float[] sentLeft, float[] sentRight) = (_farLeft, _farRight);
        _farLeft = _farRight = []; // a piece of music is large
        room.Answer(sentLeft, sentRight, _left, _right);
        return (_left, _right);
    }

    void Reserve(int length)
    {
        _length = Math.Max(_length, length);
        if (length > _left.Length) SetSize(Math.Max(length, _left.Length * 2));
    }

    void SetSize(int size)
    {
        Array.Resize(ref _left, size);
        Array.Resize(ref _right, size);
        Array.Resize(ref _farLeft, size);
        Array.Resize(ref _farRight, size);
    }
}
