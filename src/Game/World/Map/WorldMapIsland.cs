/*
 * Builds an island's pictures, covering clouds, glitter, name plate and click area, then keeps
 * them in step with the town. Create and the private constructor lay out the parts, Initialize
 * connects them to the town, and OnLateUpdate refreshes name, lock, glitter and clouds. Taps run
 * through OnPointerClick to the selection card in IslandButtons; one further drawer at a time is
 * held in _currentOverlay. Both are closed through Close, which reports to
 * IslandOverlayToggledEvent. An UnemiShouldCloseEvent closes both, so opening one island's card
 * clears those of the others.
 */
namespace Lanting;

/// <summary>
/// One island on the map: grey and under clouds while nobody has seen it, painted once it is open. A tap tells about it and
/// leads there, or says what it takes.
/// </summary>
public sealed class WorldMapIsland : Component, IPointerClickHandler
{
    /// <summary>A chain from the lower left to the top, all of it in the middle 2000 × 1400 units of the map.</summary>
    public static readonly Vector2[] Places =
        [new(-940, -450), new(-290, -600), new(400, -500), new(960, -130), new(290, 0), new(-430, -60), new(-900, 380), new(-130, 520)];

    const float Scale = 0.85f, ClearSeconds = 1.4f, ScrollSeconds = 0.6f;

    const float DoubleClickSeconds = 0.5f, StillSeconds = 0.3f;

    /// <summary>Below the screen's upper edge, in shares of its height: there the counters stand, and a name fades before it comes among them.</summary>
    const float CountersEnd = 0.09f, NameFades = 0.04f;

    static readonly Color Mist = new(58, 84, 98, 90);
    static readonly Vector2[] Outline = [new(-310, 0), new(-180, 160), new(180, 160), new(310, 0), new(210, -130), new(0, -180), new(-210, -130)];

    /// <summary>An island that waits for its first visitor catches the eye.</summary>
    static readonly ParticleLook Glitter = new()
    {
        Picture = "star", Material = Material.Additive, Loops = true, Rate = 9, Life = (0.7f, 1.5f), Speed = (6, 30), Angle = (60, 120), Area = new Vector2(430, 190), Size = (0.8f, 1.8f),
        Spin = (-60, 60), Colors = [new Color(255, 236, 170, 0), new Color(255, 240, 190), new Color(255, 236, 170, 0)], Max = 24
    };

    static readonly Vector2[] Covers = [new(-210, -24), new(200, -34), new(-60, -74), new(95, -92)];

    /// <summary>
    /// The same picture twice: painted, and under it the misty one. UpdateLock switches between
    /// them.
    /// </summary>
    readonly SpriteRenderer _landObj, _unseen;
    readonly ParticleSystem _glitter;
    readonly SpriteRenderer[] _marker;
    readonly SceneObject _label;
    readonly CanvasGroup _name;
    readonly RectTransform _plate;
    readonly Image _lockIcon;
    readonly Camera _camera;
    Town _town = null!;
    WorldMapView _worldMapView = null!;
    OverlayManager _overlayManager = null!;
    /// <summary>
    /// Null when the town has no properties for this island; the card then gets empty lists.
    /// </summary>
    IslandProperties? _properties;
    Overlay? _currentOverlay;
    /// <summary>
    /// How far the clouds have parted, from 0 (covered) to 1 (gone). It only grows.
    /// </summary>
    float _cleared;
    double _selectedAt;
    bool _beckons;

    /// <summary>
    /// IslandId has to be set before anything else here, because MapPosition, CoverAt and Vary read
    /// it while the parts are being placed.
    /// </summary>
    WorldMapIsland(SceneObject owner, IslandId island, SceneObject overlays, Camera camera)
    {
        (IslandId, _camera) = (island, camera);
        Sprite picture = Pictures.Get($"scene/{island}");
        _unseen = Picture("Unseen", picture, 0, Vector2.Zero, Scale);
        (_unseen.Material, _unseen.Color) = (Material.AddColor, Mist);
        _unseen.Opacity = 0.9f;
        _landObj = Picture("Land", picture, 1, Vector2.Zero, Scale);
        // Neighbouring ids start with a different cloud picture: id value 1 takes 1, 2, 0, 1. Vary
        // with five steps gives sizes from 0.82 to 1.22.
        _marker = [.. Enumerable.Range(0, Covers.Length).Select(i => Picture("Cover", Pictures.Get("scene/cloud " + (i + (int)island) % 3), 2 + i, CoverAt(i), 0.82f + Vary(i, 5) * 0.1f))];
        _glitter = owner.AddChild("Glitter").Add(new ParticleSystem(Glitter) { SortingLayer = SortingLayer.GridObjects, SortingOrder = (int)(-MapPosition.Y / 2) + 8 });

        // The label hangs under the shared overlays and not under the island, so it needs the full
        // map position, 152 units below the island's middle.
        _label = new SceneObject("Label " + island, Place.Center(0, 0));
        _label.SetParent(overlays);
        _label.Transform.LocalPosition = new Vector3(MapPosition - new Vector2(0, 152), 0);
        _label.Add(new ScreenSized(camera));
        _name = _label.Add(new CanvasGroup());
        string key = $"island.{(int)island + 1:00}.name";
        // Leaves 52 units beside the text and never gets narrower than 176: a name 150 wide makes
        // a plate of 202, one 100 wide stays at 176.
        float width = Math.Max(176, Fonts.Measure(Localization.Key(key).Translate(), 18, Typeface.Title).X + 52);
        SceneObject plate = Pieces.Passive(Ui.Image(_label, "Plate", Place.Center(width, 36), "ui/pill")).Owner;
        _plate = plate.Rect;
        GameText.Title(plate, "Name", Place.Fill(20, 0, 20, 3), 18, Palette.PaperLight).LocalizedString = Localization.Key(key);
        _lockIcon = Pieces.Passive(Ui.Image(plate, "Lock", Place.Left(34, 34, -12, 1), "icon/lock"));
        SceneObject mask = Ui.Box(overlays, "Mask " + island, Place.Center(560, 370, MapPosition.X, MapPosition.Y - 15));
        // A click on this area is handed on to the island, so it takes the same path through
        // OnPointerClick as one on the collider.
        mask.Add(new ClickArea(() => EventSystem.Press(Owner)));
        MaskTransform = mask.Rect;

        SpriteRenderer Picture(string part, Sprite sprite, int order, Vector2 at, float scale)
        {
            SceneObject item = new(part, at);
            item.Transform.LocalScale = new Vector3(scale, scale, 1);
            // Islands lower on the map are drawn in front: Y = -600 gives 300, Y = 520 gives -260.
            // The closest two in Places are 25 apart, so an island's own parts, at 0 to 8 above
            // its base, don't mix with those of another.
            SpriteRenderer renderer = item.Add(new SpriteRenderer { Sprite = sprite, SortingLayer = SortingLayer.GridObjects, SortingOrder = (int)(-MapPosition.Y / 2) + order });
            item.SetParent(owner);
            return renderer;
        }
    }

    public event Action<Overlay, bool>? IslandOverlayToggledEvent;

    public IslandId IslandId { get; }
    public Vector2 MapPosition => Places[(int)IslandId];
    /// <summary>
    /// Copied from the islands manager in OnLateUpdate, so it stays false until Initialize has run
    /// and the player is logged in. The lock picture doesn't use it; UpdateLock goes by
    /// GameInfo.landUnlockNum.
    /// </summary>
    public bool IsUnlocked { get; private set; }

    /// <summary>What guides leave open around the island.</summary>
    public RectTransform MaskTransform { get; }

    /// <summary>What is open over the island; none after it was closed.</summary>
    public IslandSelectedOverlay? IslandButtons { get; private set; }

    internal static WorldMapIsland Create(SceneObject map, IslandId island, SceneObject overlays, Camera camera)
    {
        SceneObject owner = new(island.ToString(), Places[(int)island]) { HitLayer = HitLayer.GridObjects };
        owner.Add(new PolygonCollider()).SetPaths(Outline);
        WorldMapIsland marker = owner.Add(new WorldMapIsland(owner, island, overlays, camera));
        owner.SetParent(map);
        return marker;
    }

    public void Initialize(Town town, WorldMapView worldMapView, OverlayManager overlayManager, IslandProperties? properties)
    {
        (_town, _worldMapView, _overlayManager, _properties) = (town, worldMapView, overlayManager, properties);
        town.IslandsManager.IslandUnlockedEvent += OnIslandUnlocked;
        // An island that is visible already starts without clouds; otherwise they would part anew
        // each time the map is built.
        if (town.WorldMap.IsIslandVisible(IslandId)) _cleared = 1;
        UpdateLock();
        UpdateCover();
    }

    /// <summary>A tap opens what there is to say about the island, the next one closes it. Who knows his islands goes ashore with a double click.</summary>
    public void OnPointerClick(PointerEvent e)
    {
        // In a town that isn't the player's own game, locked islands don't react at all.
        if (_town is not Game && !IsUnlocked && IslandId != IslandId.Island01)
        {
            Log.Info("访问未解锁岛屿 return");
            return;
        }
        // While a guide leads to one island, the others ignore taps; with no guide set, each one
        // answers.
        if (_worldMapView.CameraOperator.Interacting || _worldMapView.Guided is { } guided && guided != this) return;
        // With the card opened at 10.0, a tap at 10.4 goes ashore and one at 10.6 closes the card.
        // On a locked island the quick second tap does nothing to the card, since OnOpenClicked
        // returns early.
        if (!IslandButtons.Exists()) ShowSelection();
        else if (Time.UnscaledNow - _selectedAt < DoubleClickSeconds) OnOpenClicked();
        else CloseSelection();
        CloseCurrentOverlay();
    }

    protected override void OnEnable() => GameEvents.Subscribe<UnemiShouldCloseEvent>(OnShouldClose);

    protected override void OnDisable()
    {
        GameEvents.Unsubscribe<UnemiShouldCloseEvent>(OnShouldClose);
        CloseSelection();
        CloseCurrentOverlay();
    }

    protected override void OnDestroy()
    {
        // _town is null if the island is destroyed before Initialize, and then there is no
        // subscription to undo.
        if (_town != null) _town.IslandsManager.IslandUnlockedEvent -= OnIslandUnlocked;
    }

    protected override void OnLateUpdate()
    {
        if (_town == null || !Const.islogin) return;
        RectF view = _camera.View;
        // Hidden while the open card covers the plate. Otherwise it depends on the distance below
        // the upper edge: at 0.09 of the view's height the name is gone, at 0.11 half visible,
        // from 0.13 on full.
        _name.Alpha = _worldMapView.OpenCard?.WorldArea.Overlaps(_plate.WorldArea) == true ? 0 : Math.Clamp(((view.Max.Y - _label.Transform.Position.Y) / view.Height - CountersEnd) / NameFades, 0, 1);
        IsUnlocked = _town.IslandsManager.IsUnlocked(IslandId);
        UpdateLock();
        // The clouds over a new island part when the airship comes.
        if (_worldMapView.Airship.ComesTo(IslandId)) return;
        Beckon(_town.WorldMap.NewlyUnlockedIslandId == IslandId);
        // Once the clouds are gone, the rest of the frame's work is skipped.
        if (_cleared >= 1 || !_town.WorldMap.IsIslandVisible(IslandId)) return;
        _cleared = Math.Min(1, _cleared + Time.Delta / ClearSeconds);
        UpdateCover();
    }

    void Beckon(bool isNew)
    {
        // Called every frame, so it acts only on a change; the particle system isn't told to play
        // again and again.
        if (isNew == _beckons) return;
        _beckons = isNew;
        if (isNew) _glitter.Play();
        else _glitter.Stop();
    }

    void OnIslandUnlocked(IslandId id) => UpdateLock();
    void OnShouldClose(UnemiShouldCloseEvent e)
    {
        CloseSelection();
        CloseCurrentOverlay();
    }

    /// <summary>The lock follows the server's count: an island that was paid for shows its colours once it has been opened.</summary>
    void UpdateLock()
    {
        // With a count of 3, the ids with values 0 to 2 are open and those from 3 on are locked.
        // Island01 is open whatever the count.
        bool isLocked = IslandId != IslandId.Island01 && (int)IslandId >= GameInfo.landUnlockNum;
        if (_lockIcon.Owner.Active != isLocked) _lockIcon.Owner.Active = isLocked;
        // Reads backwards: when the land's state differs from isLocked, it is already right and
        // nothing has to be switched.
        if (_landObj.Enabled != isLocked) return;
        _landObj.Enabled = !isLocked;
        _unseen.Enabled = isLocked;
    }

    /// <summary>Lays the clouds as far aside as they have drawn.</summary>
    void UpdateCover()
    {
        float gone = Curves.EaseInOut.At(_cleared);
        for (int i = 0; i < _marker.Length; i++)
        {
            _marker[i].Opacity = (1 - gone) * 0.92f;
            _marker[i].Enabled = gone < 1;
            // Each cloud moves outwards along its own offset from the middle, at the end to 2.8
            // times the distance. Halfway, at gone = 0.5, it stands at 1.9 times with an opacity
            // of 0.46.
            _marker[i].Transform.LocalPosition = new Vector3(CoverAt(i) * (1 + gone * 1.8f), 0);
        }
    }

    /// <summary>No two islands hide behind the same clouds.</summary>
    Vector2 CoverAt(int i) => Covers[i] + new Vector2(Vary(i, 7) * 9 - 27, Vary(i, 3) * 8 - 8);
    /// <summary>
    /// A fixed pattern instead of chance, because UpdateCover asks for the same places again on
    /// every step. For id value 2 and i = 1 the sum is 14: seven steps give 0 and three give 2, so
    /// CoverAt shifts that cloud by (-27, 8).
    /// </summary>
    int Vary(int i, int steps) => ((int)IslandId * 5 + i * 3 + 1) % steps;

    void ShowSelection()
    {
        _selectedAt = Time.UnscaledNow;
        AudioManager.Play(Clip.ButtonClick);
        // Has to come before the new card is created: this island listens too and would close its
        // own card at once.
        GameEvents.Invoke(new UnemiShouldCloseEvent(this));
        IslandButtons = _overlayManager.CreateOverlay<IslandSelectedOverlay>(Owner, IslandSelectedOverlay.Template);
        // Unlocking is offered only in the player's own game, and goals only for the island that
        // is next in line.
        IslandButtons.Initialize(_camera, IslandId, IsUnlocked || IslandId == IslandId.Island01, OnOpenClicked,
            !IsUnlocked && _town is Game && IslandId != IslandId.Island01, OnUnlockClicked, _properties?.SurfaceTypes ?? [],
            _town is Game && _properties is { Conditions: not null } && IslandConditions.IsNext(IslandId) ? IslandConditions.GoalsFor(_properties) : []);
        IslandButtons.Show();
        // The island stays under the pointer as long as a second click may come.
        if (IsUnlocked)
        {
            After(StillSeconds, Approach);
            TownForesight.Expect(_town, IslandId);
        }
        else Approach();
        IslandOverlayToggledEvent?.Invoke(IslandButtons, true);
    }

    void Approach()
    {
        // The card may have been closed during the delay, and then the camera stays where it is.
        if (IslandButtons.Exists()) _worldMapView.CameraOperator.ScrollTo(MapPosition + IslandSelectedOverlay.Lean * _camera.View.Height, ScrollSeconds);
    }

    void CloseSelection() => IslandButtons = Close(IslandButtons) as IslandSelectedOverlay;
    void CloseCurrentOverlay() => _currentOverlay = Close(_currentOverlay);

    Overlay? Close(Overlay? overlay)
    {
        // An overlay that has already gone is dropped without an event, so listeners don't hear of
        // a closing twice.
        if (!overlay.Exists()) return null;
        overlay.Remove();
        IslandOverlayToggledEvent?.Invoke(overlay, false);
        return null;
    }

    void OnOpenClicked()
    {
        // The double click gets here without asking whether the island is open, so the check is
        // made here.
        if (!IsUnlocked && IslandId != IslandId.Island01) return;
        AudioManager.Play(Clip.ToIsland);
        _town.WorldMap.GoToIsland(IslandId);
        GameEvents.Invoke(new UnemiShouldCloseEvent(this));
        Log.Info("当前进入的岛屿：" + IslandId);
    }

    void OnUnlockClicked()
    {
        // A second click only closes the drawer. Unmet conditions are shown instead of the price.
        if (Toggled<IslandUnlockOverlay>()) return;
        if (!IslandConditions.AreMet(_properties!))
        {
            UnlockCoditionBuilding.Instance.Show(_properties!);
            return;
        }
        IslandUnlockOverlay unlock = _overlayManager.CreateOverlay<IslandUnlockOverlay>(Owner, IslandUnlockOverlay.Template);
        unlock.Initialize(_camera, _town, IslandId, _properties!.CashCost, _properties.GoldCost, _town.WorldMap.GetTravelDuration(IslandId));
        ShowCurrent(unlock);
    }

    /// <summary>Offers to send the airship. The card has no button for it.</summary>
    public void OnMoveClicked()
    {
        if (Toggled<IslandGoToOverlay>()) return;
        IslandGoToOverlay goTo = _overlayManager.CreateOverlay<IslandGoToOverlay>(Owner, IslandGoToOverlay.Template);
        goTo.Initialize(_camera, _town, _town.WorldMap.GetTravelDuration(IslandId));
        ShowCurrent(goTo);
    }

    /// <summary>The button that opened a drawer closes it, too. Another drawer makes room.</summary>
    bool Toggled<T>() where T : Overlay
    {
        // Has to be read before the drawer is closed, because closing clears _currentOverlay. With
        // the unlock drawer open, asking for the travel drawer closes the first and returns false,
        // so the caller goes on to open its own.
        bool isOpen = _currentOverlay is T && _currentOverlay.Exists();
        CloseCurrentOverlay();
        return isOpen;
    }

    /// <summary>
    /// Overwrites _currentOverlay without closing it, so callers go through Toggled first.
    /// </summary>
    void ShowCurrent(Overlay overlay)
    {
        overlay.Show();
        _currentOverlay = overlay;
        IslandOverlayToggledEvent?.Invoke(overlay, true);
    }
}
