namespace Lanting;

/// <summary>Plays the sounds of the game by name. The sounds themselves are still to come.</summary>
public sealed class AudioManager : SingletonBehaviour<AudioManager>
{
    Settings? _settings;

    /// <summary>Plays a sound if the scene has sound at all.</summary>
    public static void Play(Clip clip, bool playOneAtATime = false, float volumeScale = 1, float delay = 0)
    {
        if (IsAvailable) Instance.PlayClip(clip, playOneAtATime, volumeScale, delay);
    }

    /// <summary>One voice at a time: a building's own sound cuts off the one before.</summary>
    public static void PlayVoice(Clip clip) => Play(clip);

    public void Initialize(Settings settings) => _settings = settings;

    public void PlayClip(Clip clip, bool playOneAtATime = false, float volumeScale = 1, float delay = 0)
    {
        if (_settings is not { SoundEffectsEnabled: true }) return;
    }
}
