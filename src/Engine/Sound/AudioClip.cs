using Microsoft.Xna.Framework.Audio;

namespace Lanting.Engine;

/// <summary>Finished stereo samples of 16 bit, ready to be played by any number of sources. May be made on any thread.</summary>
public sealed class AudioClip
{
    const float SecondsReady = 0.25f;

    readonly string? _path;
    readonly byte[] _opening = [];
    readonly int _from, _rate;

    public AudioClip(string name, byte[] samples, int rate = 44100)
    {
        Name = name;
        Length = Seconds(samples.Length, rate);
        Sound = Speakers.Take(name, samples, rate);
    }

    /// <summary>Long pieces stay on disk and are read while they play; only their beginning is kept, to sound at once.
    /// From: where the samples begin that fill the rest of the file.</summary>
    public AudioClip(string name, string path, int from, int rate = 44100)
    {
        (Name, _path, _from, _rate) = (name, path, from, rate);
        using FileStream file = File.OpenRead(path);
        Length = Seconds(file.Length - from, rate);
        if (!Speakers.IsOpen) return;
        file.Position = from;
        _opening = new byte[Math.Min(file.Length - from, (int)(SecondsReady * rate) * 4)];
        file.ReadExactly(_opening);
    }

    public string Name { get; }

    /// Seconds, also without a sound device.
    public float Length { get; }

    internal SoundEffect? Sound { get; }

    /// None for clips in memory.
    internal SoundStream? Stream(bool loops) => _path != null && Speakers.IsOpen ? new SoundStream(_opening, new SampleFile(_path, _from, _opening.Length), _rate, loops) : null;

    static float Seconds(long bytes, int rate) => bytes / 4 / (float)rate;
}
