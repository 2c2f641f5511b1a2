using Microsoft.Xna.Framework.Audio;

namespace Lanting.Engine;

/// <summary>All that sounds at the moment. Without a device, or after it failed, everything goes on silently.</summary>
static class Speakers
{
    const int MostOneShots = 24;

    public static readonly List<Voice> Voices = [];

    static bool _wasPaused;

    public static bool IsOpen { get; private set; }
    public static int Sounding => Voices.Count(static voice => !voice.IsFading);

    static Speakers() => Statics.OnReset(Clear);

    /// Takes a while, and any thread will do.
    public static Task FindDevice() => Task.Run(SoundEffect.Initialize);

    public static void Open(Task device)
    {
        try
        {
            device.GetAwaiter().GetResult();
            IsOpen = true;
        }
        catch (NoAudioHardwareException)
        {
            Log.Warn("no sound device was found; the game stays silent");
        }
    }

    public static SoundEffect? Take(string name, byte[] samples, int rate)
    {
        if (!IsOpen || samples.Length == 0) return null;
        SoundEffect? sound = null;
        Guard.Call(() => sound = new SoundEffect(samples, rate, AudioChannels.Stereo), name);
        return sound;
    }

    public static Voice Play(AudioSource source, AudioClip clip, float volume, bool once)
    {
        if (once && Voices.Count(IsOneShot) >= MostOneShots) Voices.Find(IsOneShot)!.FadeOut();
        Voice voice = new(source, clip, volume, once);
        Voices.Add(voice);
        Guard.Call(voice.Start, clip.Name);
        return voice;
    }

    /// <param name="clip">None ends everything that the source plays.</param>
    public static void Silence(AudioSource source, AudioClip? clip = null)
    {
        foreach (Voice voice in Voices)
            if (voice.Source == source && (clip == null || voice.Clip == clip)) voice.FadeOut();
    }

    public static void Advance(float seconds)
    {
        // The first frame after a pause carries the whole pause.
        if (_wasPaused) seconds = 0;
        _wasPaused = false;
        for (int i = Voices.Count - 1; i >= 0; i--)
        {
            bool goesOn = false;
            try
            {
                goesOn = Voices[i].Advance(seconds);
            }
            catch (Exception error)
            {
                Log.Exception(error, "sound device");
            }
            if (!goesOn) End(i);
        }
    }

    public static void Pause(bool paused)
    {
        _wasPaused = !paused;
        foreach (Voice voice in Voices) Guard.Call(() => voice.Pause(paused), "sound device");
    }

    static bool IsOneShot(Voice voice) => voice is { IsOnce: true, IsFading: false };

    static void End(int index)
    {
        Voice voice = Voices[index];
        Voices.RemoveAt(index);
        Guard.Call(voice.End, "sound device");
    }

    static void Clear()
    {
        while (Voices.Count > 0) End(Voices.Count - 1);
        (IsOpen, _wasPaused) = (false, false);
    }
}
