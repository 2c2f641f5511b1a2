using Lanting.Sound;

namespace Lanting;

/// <summary>
/// Plays music and effects for all scenes and outlives them. Sounds arrive one by one while the game already runs: an
/// effect that isn't there yet is left out, music begins as soon as it can.
/// </summary>
public sealed class AudioPlaybackEngine : SingletonBehaviour<AudioPlaybackEngine>
{
    /// <summary>What the settings call full volume: a busy second must not clip, and effects belong into the music, not over it.</summary>
    const float FullVolume = 0.85f, FullVolumeOfEffects = 0.7f;

    /// <summary>The music steps aside softly, or the sound of a window would leave a hole in it, and comes back without being noticed.</summary>
    const float SecondsToStepBack = 0.5f, SecondsToReturn = 1.5f;

    const float SecondsForFirstPicture = 0.3f;

    /// <summary>After each piece the place is heard alone.</summary>
    const float SecondsOfRest = 60;

    /// <summary>So long after a piece has begun the next one is made: a first start has enough to do.</summary>
    const float SecondsToNextPiece = 60;

    const string OpeningKey = "OpeningPiece";

    readonly Dictionary<int, AudioClip> _pieces = [];
    readonly HashSet<int> _asked = [];
    readonly SoundLoader _loader;

    AudioSource _music = null!, _effects = null!;
    EffectsDesk _desk = null!;
    Ambience _ambience = null!;
    Routine? _concert, _returning;
    float _room = 1, _roomNow = 1, _musicVolume = 1;
    int[] _programme = [];
    int _turn;
    bool _canLoad;

    public AudioPlaybackEngine() => _loader = new SoundLoader(this);

    public void SetVolumes(Settings settings)
    {
        _musicVolume = Loudness(settings.MusicVolume);
        float effects = Loudness(settings.SoundEffectsVolume);
        _effects.Volume = effects * FullVolumeOfEffects;
        _ambience.Volume = settings.SoundEffectsEnabled ? effects : 0;

        // Half the way down is half as loud to the ear.
        static float Loudness(int percent) => percent * percent / 10_000f;
    }

    /// <summary>Another take when the clip is there already.</summary>
    public void AddClip(Clip clip, AudioClip sound) => _desk.Add(clip, sound);
    public void SetLoop(PlaceSound what, AudioClip loop) => _ambience.SetLoop(what, loop);
    public void SetMusic(int piece, AudioClip music) => _pieces[piece] = music;

    /// <summary>It couldn't be made. The next one takes its turn, and after a while it is tried again.</summary>
    public void MissMusic(int piece)
    {
        After(SecondsOfRest, () => _asked.Remove(piece));
        if (_programme[_turn] == piece && !_music.IsPlaying) _turn = (_turn + 1) % _programme.Length;
    }

    /// <summary>0 when the clip isn't there.</summary>
    public float GetClipLength(Clip clip) => _desk.Find(clip)?.Length ?? 0;

    /// <summary>Begins with the piece at which the music was stopped.</summary>
    public void PlayMusic() => _concert ??= Run(PlayInTurns());

    public void StopMusic()
    {
        StopRoutine(_concert);
        _concert = null;
        _music.Stop();
    }

    public void SetMusicVolume(float volume)
    {
        StopRoutine(_returning);
        _room = volume;
    }

    /// <summary>Returns to full volume after so many seconds.</summary>
    public void SetMusicVolume(float volume, float duration)
    {
        if (duration <= 0) return;
        SetMusicVolume(volume);
        _returning = Run(ReturnToFullVolume(duration));
    }

    /// <param name="playOneAtATime">Left out while the same clip, played this way, still sounds.</param>
    public void PlayClip(Clip clip, bool playOneAtATime, float volumeScale, float delay)
    {
        if (delay > 0) After(delay, () => _desk.Play(clip, playOneAtATime, volumeScale));
        else _desk.Play(clip, playOneAtATime, volumeScale);
    }

    /// <summary>Cuts all effects.</summary>
    public void Stop() => _effects.Stop();

    protected override void OnCreate()
    {
        base.OnCreate();
        _music = Owner.Add<AudioSource>();
        _effects = Owner.Add<AudioSource>();
        (_music.Volume, _effects.Volume) = (FullVolume, FullVolumeOfEffects);
        _desk = new EffectsDesk(_effects);
        _ambience = Owner.AddChild("Ambience").Add(new Ambience(_music));
    }

    /// <summary>Every start of the game opens with another piece.</summary>
    protected override void OnStart()
    {
        int opening = DeviceStore.GetInt(OpeningKey);
        DeviceStore.Set(OpeningKey, opening + 1);
        _programme = Music.Programme(opening);
        if (AudioSource.CanBeHeard) Run(LoadSounds());
    }

    protected override void OnUpdate()
    {
        _roomNow += Math.Clamp(_room - _roomNow, -Time.UnscaledDelta / SecondsToStepBack, Time.UnscaledDelta / SecondsToReturn);
        _music.Volume = _roomNow * _musicVolume * FullVolume;
    }

    protected override void OnQuit() => _loader.Stop();

    /// <summary>Pictures come first: all but the splash waits until the first scene stands.</summary>
    IEnumerator LoadSounds()
    {
        yield return Wait.Seconds(SecondsForFirstPicture);
        yield return Wait.For(_loader.LoadSplash());
        yield return Wait.While(() => Loader.IsLoading);
        _loader.LoadAll(_programme[_turn]);
        _asked.Add(_programme[_turn]);
        _canLoad = true;
    }

    void LoadPiece(int turn)
    {
        int piece = _programme[turn % _programme.Length];
        if (_canLoad && _asked.Add(piece)) _loader.LoadMusic(piece);
    }

    IEnumerator PlayInTurns()
    {
        while (true)
        {
            AudioClip? piece;
            while (!_pieces.TryGetValue(_programme[_turn], out piece))
            {
                LoadPiece(_turn);
                yield return null;
            }
            _music.Clip = piece;
            _music.Play();
            After(SecondsToNextPiece, () => LoadPiece(_turn + 1));
            while (_music.IsPlaying) yield return null;
            _turn = (_turn + 1) % _programme.Length;
            yield return Wait.Seconds(SecondsOfRest);
        }
    }

    IEnumerator ReturnToFullVolume(float delay)
    {
        yield return Wait.RealSeconds(delay);
        _room = 1;
    }
}
