namespace Lanting.Engine;

/// <summary>Plays one clip of its own and any number of one-shots. Goes on while its object is switched off, ends with it.</summary>
public sealed class AudioSource : Component
{
    AudioClip? _clip;
    Voice? _voice;

    /// False on machines without a sound device and in games without a window.
    public static bool CanBeHeard => Speakers.IsOpen;

    public AudioClip? Clip
    {
        get => _clip;
        set
        {
            if (_clip == value) return;
            _voice?.FadeOut();
            (_clip, _voice) = (value, null);
        }
    }

    public bool Loop { get; set; }
    public float Volume { get; set; } = 1;

    /// Of Clip, not of one-shots.
    public bool IsPlaying => _voice is { IsPlaying: true };

    public void Play()
    {
        _voice?.FadeOut();
        _voice = _clip == null || IsDestroyed ? null : Speakers.Play(this, _clip, 1, false);
    }

    public void PlayOnce(AudioClip clip, float volume = 1)
    {
        if (!IsDestroyed) Speakers.Play(this, clip, volume, true);
    }

    public void Stop()
    {
        Speakers.Silence(this);
        _voice = null;
    }

    /// <summary>Ends only this sound.</summary>
    public void Stop(AudioClip clip) => Speakers.Silence(this, clip);

    internal override void Left() => Stop();
}
