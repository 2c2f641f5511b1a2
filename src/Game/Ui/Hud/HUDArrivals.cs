namespace Lanting;

/// <summary>A newcomer's display grows with his town: each button comes when there is use for it. Who skips the guide has them all at once.</summary>
public sealed class HUDArrivals : Component
{
    readonly List<(HUDRegion Region, int Level, SceneObject? Disc)> _awaited = [];
    GameState? _gameState;
    TutorialManager _guides = null!;

    /// <param name="level">Of the player; the first one begins with the end of the opening guide.</param>
    /// <param name="disc">What sparkles when it is there for the first time.</param>
    public void Await(HUDRegion region, int level, SceneObject? disc) => _awaited.Add((region, level, disc));

    public void Initialize(Game game)
    {
        (_gameState, _guides) = (game.GameState, game.TutorialManager);
        _awaited.RemoveAll(button => IsDue(button.Level, _gameState.Level));
        foreach (var (region, _, _) in _awaited) region.RequestHide(this);
        _gameState.VisuallyLevelledUpEvent += OnLevelledUp;
        _guides.TutorialFinishedEvent += OnTutorialFinished;
    }

    /// <summary>Brings every button that is due now.</summary>
    public void Bring() => OnLevelledUp(_gameState!.Level);

    /// <summary>Brings a button before its level: a guide explains it.</summary>
    public void Bring(SceneObject disc) => Greet(button => button.Disc == disc);

    protected override void OnDestroy()
    {
        if (_gameState == null) return;
        _gameState.VisuallyLevelledUpEvent -= OnLevelledUp;
        _guides.TutorialFinishedEvent -= OnTutorialFinished;
    }

    void OnLevelledUp(int level) => Greet(button => IsDue(button.Level, level));
    void OnTutorialFinished(Tutorial tutorial) => Bring();

    bool IsDue(int buttonLevel, int level) => _guides.HasQuit || _guides.InitialTutorialFinished && level >= buttonLevel;

    void Greet(Predicate<(HUDRegion Region, int Level, SceneObject? Disc)> isDue)
    {
        foreach (var button in _awaited.FindAll(isDue))
        {
            _awaited.Remove(button);
            if (_gameState != null) button.Disc?.Add(new HUDArrival()); // else it was there last time
            button.Region.RequestShow(this);
        }
    }
}

/// <summary>Swells and sparkles once, as soon as it can be seen.</summary>
sealed class HUDArrival : Component
{
    protected override void OnUpdate()
    {
        HUDSparks.Create(Owner, Place.Center(0, 0), HUDSparks.Few).Play();
        Owner.Add(new Tweener(Scaling.Pop(Transform, 0, 0.5f))).Play();
        AudioManager.Play(Clip.ToggleClick);
        Destroy();
    }
}
