using Microsoft.Xna.Framework.Audio;

namespace Lanting.Engine;

/// One clip being played. Its own clock tells when it ends, so games with and without a sound device run alike.
sealed class Voice(AudioSource source, AudioClip clip, float volume, bool once)
{
    const float GlideTime = 0.03f;

    SoundEffectInstance? _sound;
    SoundStream? _stream;
    double _position;
    float _heard = Math.Clamp(volume * source.Volume, 0, 1);
    bool _fades;

    public AudioSource Source => source;
    public AudioClip Clip => clip;
    public double Position => _position;
    public float Volume => _heard;
    public bool IsOnce => once;
    public bool IsFading => _fades;
    public bool IsPlaying => !_fades && (Loops || _position < clip.Length);

    bool Loops => !once && source.Loop;

    public void Start()
    {
        _stream = clip.Stream(Loops);
        _sound = _stream?.Sound ?? clip.Sound?.CreateInstance();
        if (_sound == null) return;
        _sound.Volume = _heard;
        if (_stream == null) _sound.IsLooped = Loops;
        _sound.Play();
    }

    /// What began in this very frame is taken back before anybody hears it.
    public void FadeOut()
    {
        _fades = true;
        if (_position > 0) return;
        _heard = 0;
        if (_sound != null) _sound.Volume = 0;
    }

    /// False when nothing is left to hear.
    public bool Advance(float seconds)
    {
        _position += seconds;
        if (Loops && clip.Length > 0) _position %= clip.Length;
        float wanted = _fades ? 0 : Math.Clamp(volume * source.Volume, 0, 1), step = seconds / GlideTime;
        _heard += Math.Clamp(wanted - _heard, -step, step);
        bool sounds = _sound != null && Sounds(_sound);
        return _fades ? _heard > 0 : IsPlaying || sounds;
    }

    public void Pause(bool paused)
    {
        if (paused) _sound?.Pause();
        else _sound?.Resume();
    }

    /// The device may be gone by now; then there is nothing to end.
    public void End()
    {
        if (_stream != null) _stream.Dispose();
        else _sound?.Dispose();
        (_sound, _stream) = (null, null);
    }

    bool Sounds(SoundEffectInstance sound)
    {
        if (sound.Volume != _heard) sound.Volume = _heard;
        if (_stream != null) return _stream.Advance(Loops);
        if (sound.IsLooped != Loops) sound.IsLooped = Loops;
        return sound.State == SoundState.Playing;
    }
}
