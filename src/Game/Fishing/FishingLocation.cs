/*
 * Shows one fishing spot on the water and leads from a tap to the game. A tap on the spot or its
 * icon ends in OnClicked, which moves the camera, gets the game from FishingEvent and asks for its
 * popup. During the game its events trigger the splashes and mark the spot as played; when the
 * popup closes, the camera goes back. Initialize must come first, as it supplies the event and
 * popup manager and leaves the spot closed until SetActive. The remembered view and the held game
 * each stand for subscriptions that are removed with them.
 */
namespace Lanting;

/// <summary>A place on the water where fish leap. A tap takes the view there and casts the line, or asks for the hour to be started.</summary>
public sealed class FishingLocation : Component, IPointerClickHandler
{
    public static readonly Template Template = new("FishingLocation", () =>
    {
        SceneObject spot = new("FishingLocation") { HitLayer = HitLayer.GridObjects };
        spot.Add(new FishingLocation(spot));
        return spot;
    });

    const float ZoomSeconds = 0.6f, ViewAbove = 100, HalfCell = 25, Size = 1.7f, FramesPerSecond = 7, LongestRest = 1.6f;

    /// <summary>
    /// Must stay above the particle looks: static fields are set in the order of the text, and
    /// Splash and Leap read this colour.
    /// </summary>
    static readonly Color Clear = new(255, 255, 255, 0);

    /// <summary>Water and one fish, or a fountain with two and their glitter.</summary>
    static readonly ParticleLook[] OneFish = [Splash(14, 1), Leap(1)], TwoFish = [Splash(30, 1.35f), Leap(2), new()
    {
        Picture = "sparkle", Material = Material.Additive, Burst = 18, Duration = 0.1f, Life = (0.4f, 0.9f), Speed = (90, 300), Angle = (20, 160), Size = (0.6f, 1.4f), Drag = 0.8f,
        Colors = [new Color(255, 226, 130), new Color(255, 226, 130, 0)]
    }];

    readonly GridTileIconManager _gridTileIconManager;
    readonly SpriteRenderer _spriteRenderer;
    readonly ParticleSystem[] _catchOneParticles, _catchTwoParticles;
    FishingEvent _fishingEvent = null!;
    PopupManager _popupManager = null!;
    FishingMinigame? _fishingMinigame;
    (Vector2 Position, float Zoom)? _viewBefore;

    FishingLocation(SceneObject spot)
    {
        SceneObject water = spot.AddChild("Water");
        // Lowers the picture by 25 * 1.7 = 42.5, half a cell at its enlarged size.
        water.Transform.LocalPosition = new Vector3(0, -HalfCell * Size, 0);
        water.Transform.LocalScale = new Vector3(Size, Size, 1);
        IReadOnlyList<Sprite> leap = TownPictures.FishingSpot();
        _spriteRenderer = water.Add(new SpriteRenderer { Sprite = leap[0] });
        // A school in step would look like clockwork.
        water.Add(new AnimatedSprite(_spriteRenderer, leap) { FPS = FramesPerSecond, WaitAtEndSeconds = Dice.Range(0.4f, LongestRest) });
        spot.Add(new BoxCollider { Size = new Vector2(120, 80), HitsLike = _spriteRenderer });
        _gridTileIconManager = spot.Add<GridTileIconManager>();
        // Each look gets a child and particle system of its own, two for one fish and three for
        // two.
        _catchOneParticles = Array.ConvertAll(OneFish, Effect);
        _catchTwoParticles = Array.ConvertAll(TwoFish, Effect);

        ParticleSystem Effect(ParticleLook look) => spot.AddChild(look.Picture).Add(new ParticleSystem(look) { SortingLayer = SortingLayer.Effects });
    }

    /// <summary>A game begun here is over; the spot is the first to close.</summary>
    public bool HasPlayed { get; private set; }

    /// <summary>Where its picture stands.</summary>
    public SceneObject Water => _spriteRenderer.Owner;
    public Sprite Sprite => _spriteRenderer.Sprite!;

    public void Initialize(FishingEvent fishingEvent, PopupManager popupManager, OverlayManager overlayManager, Vector3 position)
    {
        (_fishingEvent, _popupManager) = (fishingEvent, popupManager);
        Transform.LocalPosition = position;
        GridPoint place = IsometricGrid.GetGridPointForPosition(new Vector2(position.X, position.Y));
        // The order grows with U + V, in steps of ten per cell: U 5 and V 7 give 100.
        _spriteRenderer.SortingOrder = (int)MathF.Round((place.U + place.V - 2) * 10);
        SetActive(false);
        _gridTileIconManager.Initialize(overlayManager);
    }

    public void SetActive(bool active)
    {
        Owner.Active = active;
        // Cleared on opening and on closing, so a spot that opens again counts as not played.
        HasPlayed = false;
    }

    public void SetIcon(bool show)
    {
        // The icon runs the same OnClicked as a tap on the water.
        if (!show) _gridTileIconManager.RemoveIcon(GridTileIconType.FishingMinigame);
        else _gridTileIconManager.SetIcon<ButtonGridTileIcon>(GridTileIconType.FishingMinigame).Init(OnClicked);
    }

    public void OnPointerClick(PointerEvent e) => OnClicked();

    public void OnClicked()
    {
        // Covers an hour not yet started as well as one whose reward is already earned; both lead
        // to the quest.
        if (!_fishingEvent.CanFish)
        {
            _fishingEvent.OpenQuestPopup();
            return;
        }
        ZoomTo(null);
        // Fills the field that the popup request reads, so it has to run before it.
        StartMinigame();
        _popupManager.RequestPopup(new FishingMinigamePopupRequest(_fishingMinigame!));
    }

    public void ZoomTo(Action<FishingLocation>? animationFinishedCallback)
    {
        IslandCameraOperator camera = IsometricIsland.Current!.CameraOperator;
        // Only the first zoom notes the view. A second one before the popup closes would otherwise
        // remember the zoomed view and subscribe twice.
        if (_viewBefore == null)
        {
            _viewBefore = (camera.CameraPosition, camera.Zoom);
            _popupManager.PopupClosedEvent += OnPopupClosed;
        }
        camera.ScrollAndZoom(Owner, camera.MaxZoom, animationDuration: ZoomSeconds, offset: new Vector2(0, ViewAbove));
        // Waits as long as the camera moves, so the callback finds the view in place.
        if (animationFinishedCallback != null) After(ZoomSeconds, () => animationFinishedCallback(this));
    }

    public void StartMinigame()
    {
        // Keeps the handlers from being added twice, which would double each splash.
        if (_fishingMinigame != null) return;
        _fishingMinigame = _fishingEvent.StartMinigame();
        _fishingMinigame.FishCaughtEvent += OnFishCaught;
        _fishingMinigame.FinishedEvent += OnMinigameFinished;
    }

    protected override void OnDestroy()
    {
        // A remembered view means that the popup handler is still attached.
        if (_viewBefore != null) _popupManager.PopupClosedEvent -= OnPopupClosed;
        Forget();
    }

    /// <summary>After the catch the player is back where he came from.</summary>
    void OnPopupClosed(PopupRequest request, bool instant)
    {
        // Other popups may close in the meantime; only the fishing game's own brings the view
        // back.
        if (request is not FishingMinigamePopupRequest || _viewBefore is not var (position, zoom)) return;
        // Emptied so that the next tap remembers the view afresh.
        _viewBefore = null;
        _popupManager.PopupClosedEvent -= OnPopupClosed;
        IsometricIsland.Current?.CameraOperator.ScrollAndZoom(position, zoom, animationDuration: ZoomSeconds);
    }

    void OnFishCaught(int amount)
    {
        // A miss makes no splash; one fish gets the small effect, more get the fountain.
        if (amount == 0) return;
        foreach (ParticleSystem particles in amount == 1 ? _catchOneParticles : _catchTwoParticles)
        {
            // Stopped first, so a catch that follows quickly gets a full burst.
            particles.Stop();
            particles.Play();
        }
    }

    void OnMinigameFinished(int score)
    {
        HasPlayed = true;
        // The handlers go at once, and OnDestroy may call Forget again without effect.
        Forget();
    }

    void Forget()
    {
        if (_fishingMinigame == null) return;
        _fishingMinigame.FishCaughtEvent -= OnFishCaught;
        _fishingMinigame.FinishedEvent -= OnMinigameFinished;
        _fishingMinigame = null;
    }

    /// <summary>
    /// Force scales the speed alone: 1.35 makes 162 to 378 out of 120 to 280.
    /// </summary>
    static ParticleLook Splash(int drops, float force) => new()
    {
        Picture = "drop", Burst = drops, Duration = 0.1f, Life = (0.4f, 0.8f), Speed = (120 * force, 280 * force), Angle = (50, 130), Size = (0.6f, 1.3f), Area = new Vector2(30, 8),
        Gravity = new Vector2(0, -620), Colors = [Color.White, Color.White, Clear]
    };

    /// <summary>
    /// Life fits the fall: a fish thrown straight up at 330 is back at its height after 2 * 330 /
    /// 700, about 0.94 seconds.
    /// </summary>
    static ParticleLook Leap(int fish) => new()
    {
        Picture = "currency/Fish Medium", Burst = fish, Duration = 0.1f, Life = (0.85f, 0.95f), Speed = (330, 400), Angle = (70, 110), Size = (1, 1.2f), Spin = (-260, 260),
        Gravity = new Vector2(0, -700), Colors = [Color.White, Color.White, Color.White, Clear]
    };
}
