using Microsoft.Xna.Framework.Audio;

namespace Lanting.Engine;

/// <summary>Finished samples, ready to be played by any number of sources. May be made on any thread.</summary>
public sealed class AudioClip
{
    public AudioClip(string name, float[] stereo, int rate = 44100)
    {
        Name = name;
        Length = stereo.Length / 2 / (float)rate;
        Sound = Speakers.Take(name, stereo, rate);
    }

    public string Name { get; }

    /// Seconds, also without a sound device.
    public float Length { get; }

    internal SoundEffect? Sound { get; }
}
