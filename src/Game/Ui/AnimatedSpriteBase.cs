namespace Lanting;

public enum AnimationMode { Loop, PingPong, Random, Single, SyncedLoop }

/// <summary>A flip-book: shows one picture after the other. A late frame shows the next picture and skips none.</summary>
public abstract class AnimatedSpriteBase : Component
{
    float _framesPerSecond = 12, _waitAtEndSeconds;
    AnimationMode _animationMode;
    int _spriteIndex, _pingpongSign;
    float _currentTime, _lastFrameTime, _waitUntilTime;

    protected AnimatedSpriteBase(IReadOnlyList<Sprite> sprites) => Sprites = sprites;

    public IReadOnlyList<Sprite> Sprites { get; private set; }
    public bool PlayOnStart { get; set; } = true;
    public bool IsPlaying { get; private set; }
    public float SyncInterval { get; init; }
    public DeltaTimeType DeltaTimeType { get; init; }

    public float FPS
    {
        get => _framesPerSecond;
        set => _framesPerSecond = value;
    }

    public AnimationMode AnimationMode
    {
        get => _animationMode;
        set
        {
            if (_animationMode == value) return;
            _animationMode = value;
            Reset();
        }
    }

    public float WaitAtEndSeconds
    {
        get => _waitAtEndSeconds;
        set
        {
            if (KVOUtilities.Approximately(_waitAtEndSeconds, value)) return;
            _waitAtEndSeconds = value;
            Reset();
        }
    }

    public void Play()
    {
        IsPlaying = true;
        Animate(0);
    }

    public void Pause() => IsPlaying = false;

    public void Stop()
    {
        IsPlaying = false;
        PlayOnStart = false;
        Reset();
    }

    public void Reset() => (_spriteIndex, _pingpongSign, _waitUntilTime, _currentTime, _lastFrameTime) = (0, 0, 0, 0, 0);

    /// <summary>Stands still while paused, and plays on if there is something to play.</summary>
    public void SetPaused(bool paused)
    {
        if (paused) Stop();
        else if (Sprites.Count > 0) Play();
    }

    /// <summary>Goes on at the same share of the cycle.</summary>
    public void ReplaceSprites(IReadOnlyList<Sprite> sprites)
    {
        _spriteIndex = Math.Clamp((int)((float)_spriteIndex / Sprites.Count * sprites.Count), 0, sprites.Count - 1);
        Sprites = sprites;
        UpdateSprite(sprites[_spriteIndex]);
    }

    /// <summary>Plays what another one plays, in the same way.</summary>
    public void CopyFrom(AnimatedSpriteBase other)
    {
        AnimationMode = other.AnimationMode;
        FPS = other.FPS;
        WaitAtEndSeconds = other.WaitAtEndSeconds;
        ReplaceSprites(other.Sprites);
    }

    public void Animate(float deltaTime)
    {
        if (Sprites.Count == 0) return;
        _currentTime += deltaTime;
        if (_currentTime >= _waitUntilTime && _currentTime - _lastFrameTime > 1 / _framesPerSecond)
        {
            _lastFrameTime = _currentTime;
            Step(Sprites.Count - 1);
        }
        _spriteIndex = Math.Clamp(_spriteIndex, 0, Sprites.Count - 1);
        UpdateSprite(Sprites[_spriteIndex]);
    }

    protected abstract void UpdateSprite(Sprite sprite);

    protected override void OnStart()
    {
        if (Sprites.Count > 0 && PlayOnStart && _animationMode != AnimationMode.SyncedLoop) Play();
    }

    protected override void OnEnable()
    {
        if (Sprites.Count == 0 || !PlayOnStart || _animationMode != AnimationMode.SyncedLoop) return;
        float passed = SyncedTime();
        if (passed < Sprites.Count / _framesPerSecond)
        {
            (_currentTime, _spriteIndex) = (passed, (int)MathF.Round(passed * _framesPerSecond));
            Play();
        }
        ScheduleSyncedPlay();
    }

    protected override void OnDisable()
    {
        if (_animationMode != AnimationMode.SyncedLoop) return;
        IsPlaying = false;
        Animate(0);
        Reset();
        StopRoutines();
    }

    protected override void OnUpdate()
    {
        if (IsPlaying) Animate(TimingView.IsAvailable ? TimingView.Instance.GetDeltaTime(DeltaTimeType) : Time.Delta);
    }

    void Step(int last)
    {
        switch (_animationMode)
        {
            case AnimationMode.Loop:
                _spriteIndex = (_spriteIndex + 1) % Sprites.Count;
                if (_spriteIndex == last) WaitAtEnd();
                break;
            case AnimationMode.PingPong:
                _spriteIndex += _pingpongSign;
                if (_spriteIndex >= last) (_pingpongSign, _spriteIndex) = (-1, last);
                else if (_spriteIndex <= 0) (_pingpongSign, _spriteIndex) = (1, 0);
                else break;
                WaitAtEnd();
                break;
            case AnimationMode.Random:
                _spriteIndex = Dice.Range(0, Sprites.Count);
                break;
            default:
                if (++_spriteIndex >= last) IsPlaying = false;
                break;
        }
    }

    void WaitAtEnd() => _waitUntilTime = _currentTime + _waitAtEndSeconds;

    /// <summary>All with the same interval play together.</summary>
    void ScheduleSyncedPlay() => Run(SyncedPlay(SyncInterval - SyncedTime()));

    IEnumerator SyncedPlay(float delay)
    {
        yield return Wait.RealSeconds(delay);
        Reset();
        Play();
        ScheduleSyncedPlay();
    }

    float SyncedTime() => (float)(Time.UnscaledNow % SyncInterval);
}
