namespace Lanting;

/// <summary>
/// The painted map between the islands: sea, islands, airship and clouds, with a camera of its own. It stands there while no
/// island is open, and leads the eye to an island that is new.
/// </summary>
public sealed class WorldMapView : Component
{
    /// <summary>The sea, and the part of it that every window shows at the first glance.</summary>
    public static readonly RectF Sea = new(-3000, -1500, 6000, 3000);

    const string ScreenViewName = "worldmap";
    const float ZoomSeconds = 1.2f, ScrollSeconds = 0.6f;

    /// <summary>A hand that trembles a little still clicks.</summary>
    const int PixelsToDrag = 7;

    readonly SceneObject _root;
    readonly Camera _camera;
    readonly Canvas _canvas;
    readonly OverlayManager _overlayManager;
    readonly WorldMapSea _sea;
    readonly WorldMapIsland[] _islands;
    WorldMap? _worldMap;
    Town _town = null!;
    IslandsManagerView _islandsManagerView = null!;

    WorldMapView(SceneObject owner)
    {
        _root = owner.AddChild("Map");
        _root.Active = false;
        SceneObject eye = _root.AddChild("Camera");
        eye.Transform.LocalPosition = new Vector3(0, 0, -WorldMapCameraOperator.SoftCenterZoom);
        _camera = eye.Add(new Camera { Perspective = true, Background = new Color(0x3F, 0xA4, 0xBA) });
        eye.Add<WorldRaycaster>();
        CameraOperator = _root.Add(new WorldMapCameraOperator(_camera, Sea));
        _root.AddChild("Ground").Add(new BoxCollider { Size = Sea.Max - Sea.Min });
        _sea = _root.AddChild("Sea").Add(new WorldMapSea());

        SceneObject overlays = new("Overlays", Place.Center(Sea.Width, Sea.Height));
        _islands = [.. Enumerable.Range(0, WorldMapIsland.Places.Length).Select(i => WorldMapIsland.Create(_root, (IslandId)i, overlays, _camera))];
        Airship = _root.AddChild("Airship").Add(new WorldMapAirship());
        CloudController = _root.AddChild("Clouds").Add(new WorldMapCloudController());
        overlays.SetParent(_root);
        _canvas = overlays.Add(new Canvas { Order = CanvasOrder.World });
        _overlayManager = overlays.Add(new OverlayManager(_canvas));
    }

    public event Action<bool>? VisibilityChangedEvent;
    public event Action<WorldMapIsland>? NewIslandUnlockedEvent;

    public bool IsVisible => _worldMap?.IsVisible == true;
    public WorldMapCameraOperator CameraOperator { get; }
    public WorldMapCloudController CloudController { get; }
    public WorldMapAirship Airship { get; }

    /// <summary>The island that was presented last.</summary>
    public WorldMapIsland? NewlyUnlockedIsland { get; private set; }

    public static WorldMapView Create(SceneObject scene)
    {
        SceneObject owner = new("WorldMap");
        WorldMapView view = owner.Add(new WorldMapView(owner));
        owner.SetParent(scene);
        return view;
    }

    public void Initialize(Town town, IslandsManagerView islandsManagerView)
    {
        (_town, _worldMap, _islandsManagerView) = (town, town.WorldMap, islandsManagerView);
        CameraOperator.Initialize(town.Timing);
        EventSystem.Current!.DragThreshold = PixelsToDrag;
        Screen.Resized += SharpenTexts;
        SharpenTexts();
        foreach (WorldMapIsland island in _islands)
            island.Initialize(town, this, _overlayManager, town.Properties.Islands.FirstOrDefault(properties => properties.IslandId == island.IslandId));
        foreach (IslandConnectionProperties route in town.Properties.IslandConnections) _sea.DrawRoute(route.From, route.To);
        Airship.Initialize(this, isOut: town is not Game);
        islandsManagerView.IslandLoadingStartedEvent += OnIslandLoadingStarted;
        _worldMap.NewIslandUnlockedEvent += OnNewIslandUnlocked;
        _worldMap.VisibilityChangedEvent += OnVisibilityChanged;
        OnVisibilityChanged(_worldMap.IsVisible);
        if (town is Game game) Run(TownForesight.PaintTowns(game));
    }

    /// <summary>The map is the first thing to be seen: it stands there whole, and painted.</summary>
    public IWait Reveal()
    {
        ShowWhole(0);
        return Run(LoadPictures());
    }

    public WorldMapIsland? GetWorldMapIsland(IslandId id)
    {
        WorldMapIsland? island = Array.Find(_islands, island => island.IslandId == id);
        if (island == null) Log.Error($"WorldMapIsland for island `{id}` could not be found.");
        return island;
    }

    /// <summary>What tells about a chosen island; names below it give way.</summary>
    public RectTransform? OpenCard => Array.Find(_islands, island => island.IslandButtons.Exists())?.IslandButtons!.Card;

    /// <summary>A newcomer is led there. No other island answers him.</summary>
    public WorldMapIsland? Guided { get; set; }

    /// <summary>Closes what tells about an island. False when nothing was open.</summary>
    public bool CloseCard()
    {
        if (OpenCard == null) return false;
        AudioManager.Play(Clip.PopupClose);
        GameEvents.Invoke(new UnemiShouldCloseEvent(this));
        return true;
    }

    /// <summary>On the chosen island, if it is the player's. Before that he chooses the one that a guide points at.</summary>
    public void GoAshore()
    {
        if (OpenCard == null && Guided != null) EventSystem.Press(Guided.Owner);
        else if (Array.Find(_islands, island => island.IslandButtons.Exists()) is { IslandButtons.OpenButton: { Owner.IsActive: true } open }) open.OnClick();
    }

    public Vector2 GetWorldMapIslandPosition(IslandId id) => GetWorldMapIsland(id)?.MapPosition ?? Vector2.Zero;

    /// <summary>For guides: one island to look at, and a map that stays where it is.</summary>
    public void SetTutorialFocusIsland(IslandId id)
    {
        CameraOperator.DisableInput();
        CameraOperator.ScrollTo(GetWorldMapIslandPosition(id), ScrollSeconds);
    }

    protected override void OnDestroy()
    {
        ScreenView.RemoveBottomScreenView(ScreenViewName);
        if (_worldMap == null) return;
        Screen.Resized -= SharpenTexts;
        _islandsManagerView.IslandLoadingStartedEvent -= OnIslandLoadingStarted;
        _worldMap.NewIslandUnlockedEvent -= OnNewIslandUnlocked;
        _worldMap.VisibilityChangedEvent -= OnVisibilityChanged;
    }

    static IEnumerator LoadPictures()
    {
        yield return Pictures.Load(ScenePictures.Map);
        yield return Pictures.Load(InterfacePictures.Icons);
    }

    /// <summary>From the middle every island is seen, and can be reached even while the map can't be moved.</summary>
    void ShowWhole(float seconds) => CameraOperator.ScrollAndZoom(Vector2.Zero, WorldMapCameraOperator.WholeZoom, WorldMapCameraOperator.SoftMaxZoom, seconds);

    /// <summary>They are as large as on the screen.</summary>
    void SharpenTexts() => _canvas.ScaleFactor = Screen.Height / 720f;

    void OnVisibilityChanged(bool visible)
    {
        _root.Active = visible;
        if (visible)
        {
            ScreenView.SetBottomScreenView(ScreenViewName);
            IslandId waiting = _worldMap!.NewlyUnlockedIslandId;
            if (waiting == IslandId.None) CameraOperator.ZoomTo(WorldMapCameraOperator.WholeZoom, WorldMapCameraOperator.SoftMaxZoom, ZoomSeconds);
            else
            {
                Present(waiting);
                ShowWhole(ZoomSeconds);
            }
        }
        else
        {
            ScreenView.RemoveBottomScreenView(ScreenViewName);
            CameraOperator.EnableInput();
            // They are large, and read again behind the clouds of the way back.
            Pictures.Release(ScenePictures.Map);
        }
        VisibilityChangedEvent?.Invoke(visible);
    }

    void OnNewIslandUnlocked(IslandId id)
    {
        if (!IsVisible || _worldMap!.NewlyUnlockedIslandId == IslandId.None) return;
        Present(id);
        CameraOperator.ScrollTo(GetWorldMapIslandPosition(id), ScrollSeconds);
    }

    void Present(IslandId id)
    {
        NewlyUnlockedIsland = GetWorldMapIsland(id);
        CameraOperator.DisableInput();
        TownForesight.Expect(_town, id);
        if (NewlyUnlockedIsland != null) NewIslandUnlockedEvent?.Invoke(NewlyUnlockedIsland);
    }

    void OnIslandLoadingStarted(IslandId id)
    {
        if (id != IslandId.None && _root.Active)
            CameraOperator.ScrollAndZoom(GetWorldMapIslandPosition(id), WorldMapCameraOperator.SoftMaxZoom, null, ZoomSeconds);
    }
}
