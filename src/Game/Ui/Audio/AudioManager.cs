namespace Lanting;

/// <summary>Plays the sounds of a scene by name, as far as the player's settings allow.</summary>
public sealed class AudioManager : SingletonBehaviour<AudioManager>
{
    const float VolumeBelowFanfare = 0.2f;

    AudioPlaybackEngine? _audioPlaybackEngine;
    Settings? _settings;
    long _lastFrameWithSound;

    /// <summary>Plays a sound if the scene has sound at all.</summary>
    public static void Play(Clip clip, bool playOneAtATime = false, float volumeScale = 1, float delay = 0)
    {
        if (IsAvailable) Instance.PlayClip(clip, playOneAtATime, volumeScale, delay);
    }

    /// <summary>Plays a sound that the music steps back for.</summary>
    public static void PlayFanfare(Clip clip)
    {
        Play(clip);
        StepBackFor(clip);
    }

    /// <summary>The music steps back as long as a sound lasts that plays already.</summary>
    public static void StepBackFor(Clip clip)
    {
        if (IsAvailable && Instance._settings is { SoundEffectsEnabled: true, SoundEffectsVolume: > 0 }) Instance.SetMusicVolume(VolumeBelowFanfare, Instance.GetClipLength(clip));
    }

    /// <summary>Somebody speaks: what sounded before gives way.</summary>
    public static void PlayVoice(Clip clip)
    {
        if (!IsAvailable) return;
        Instance._audioPlaybackEngine?.Stop();
        Instance.PlayClip(clip);
    }

    public void Initialize(Settings settings)
    {
        Deinitialize();
        (_audioPlaybackEngine, _settings) = (AudioPlaybackEngine.Instance, settings);
        _settings.SettingChangedEvent += ApplySettings;
        Button.AnyClicked += ClickIfSilent;
        ApplySettings();
    }

    public void Deinitialize()
    {
        if (_settings != null) _settings.SettingChangedEvent -= ApplySettings;
        Button.AnyClicked -= ClickIfSilent;
        (_audioPlaybackEngine, _settings) = (null, null);
    }

    public void PlayClip(Clip clip, bool playOneAtATime = false, float volumeScale = 1, float delay = 0)
    {
        _lastFrameWithSound = Time.Frame;
        if (_settings is { SoundEffectsEnabled: true }) _audioPlaybackEngine!.PlayClip(clip, playOneAtATime, volumeScale, delay);
    }

    public void ToggleMusic()
    {
        if (_settings!.MusicEnabled) _audioPlaybackEngine!.PlayMusic();
        else _audioPlaybackEngine!.StopMusic();
    }

    public void SetMusicVolume(float volume) => _audioPlaybackEngine?.SetMusicVolume(volume);
    public void SetMusicVolume(float volume, float duration) => _audioPlaybackEngine?.SetMusicVolume(volume, duration);
    public float GetClipLength(Clip clip) => _audioPlaybackEngine?.GetClipLength(clip) ?? 0;

    protected override void OnDestroy()
    {
        Deinitialize();
        base.OnDestroy();
    }

    void ApplySettings()
    {
        _audioPlaybackEngine!.SetVolumes(_settings!);
        ToggleMusic();
    }

    /// <summary>No button is mute: those that play nothing of their own click.</summary>
    void ClickIfSilent()
    {
        if (_lastFrameWithSound != Time.Frame) PlayClip(Clip.ButtonClick);
    }
}
