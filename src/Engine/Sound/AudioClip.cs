using Microsoft.Xna.Framework.Audio;

namespace Lanting.Engine;

/// <summary>Finished stereo samples of 16 bit, ready to be played by any number of sources. May be made on any thread.</summary>
public sealed class AudioClip
{
    public AudioClip(string name, byte[] samples, int rate = 44100)
    {
        Name = name;
        Length = samples.Length / 4 / (float)rate;
        Sound = Speakers.Take(name, samples, rate);
    }

    public string Name { get; }

    /// Seconds, also without a sound device.
    public float Length { get; }

    internal SoundEffect? Sound { get; }
}
