namespace Lanting;

/// <summary>
/// An island as it stands in the scene, and the one place that wires its parts. Their order binds: each finds ready what it needs.
/// </summary>
public sealed class IslandBootstrapper : Component
{
    internal const string IsometricGridStorageKey = "IsometricGrid", IslandStateStorageKey = "IslandState";
    const string ExpansionsStorageKey = "Expansions", SceneryManagerStorageKey = "SceneryManager", WeatherManagerStorageKey = "WeatherManager";

    readonly IslandSetup _setup;
    readonly IslandInput _input;
    readonly IslandCameraOperator _cameraOperator;
    readonly OverlayManager _overlayManager;
    readonly RoadBuilder _roadBuilder;
    readonly Builder _builder;
    readonly IsometricGrid _grid;
    readonly GridOverlay _gridOverlay;
    readonly BackgroundLoader _background;
    readonly Waves _waves;
    readonly Streams _streams;
    readonly KVOIslandState _islandState;
    readonly KVOExpansions _expansions;
    readonly KVOSceneryManager _sceneryManager;
    readonly AirshipPlatformManager _platformManager;
    readonly GridColorManager _gridColorManager;
    readonly LandBorder _landBorder;
    readonly GlassTown _glassTown;
    readonly Clearing _clearing;
    readonly Lilies _lilies;
    readonly RoadAgentSpawner _roadAgentSpawner;
    readonly WalkerBalloonSpawner _walkerBalloonSpawner;
    readonly FishingLocationManager _fishingLocationManager;
    readonly WeatherManager _weatherManager;

    IslandBootstrapper(SceneObject root, IslandSetup setup)
    {
        _setup = setup;
        SceneObject view = root.AddChild("Camera");
        view.Transform.LocalPosition = new Vector3(0, 0, -1000);
        Camera camera = view.Add(new Camera { Background = new Color(0x26, 0x99, 0xB4) });
        WorldRaycaster raycaster = view.Add(new WorldRaycaster());
        _cameraOperator = view.Add(new IslandCameraOperator(camera));

        // Taps go from the ground or a building up through the road tools to the island's input.
        _input = root.Add(new IslandInput(raycaster));
        IsometricIsland = root.Add<IsometricIsland>();
        SceneObject roads = root.AddChild("Roads");
        _roadBuilder = roads.Add<RoadBuilder>();

        SceneObject ground = roads.AddChild("Ground");
        ground.Transform.LocalPosition = new Vector3(setup.IslandBounds.Center, 0);
        ground.Add(new BoxCollider { Size = setup.IslandBounds.Max - setup.IslandBounds.Min });
        _background = roads.AddChild("Background").Add<BackgroundLoader>();

        _waves = roads.AddChild("Waves").Add(new Waves(camera, setup.Size) { SortingLayer = SortingLayer.Background, SortingOrder = short.MinValue + 1 });
        _streams = roads.AddChild("Streams").Add(new Streams(camera) { SortingLayer = SortingLayer.Background, SortingOrder = short.MaxValue - 4 });

        SceneObject grid = roads.AddChild("Grid");
        SceneObject lines = grid.AddChild("Lines");
        _grid = grid.Add(new IsometricGrid(lines.Add(GridLines.Create(setup.Size))));
        _gridOverlay = grid.AddChild("Overlay").Add<GridOverlay>();
        _landBorder = grid.AddChild("Border").Add<LandBorder>();
        _glassTown = grid.Add<GlassTown>();
        _clearing = grid.Add<Clearing>();
        _lilies = grid.AddChild("Lilies").Add<Lilies>();
        grid.Add(new FarTown(camera, _grid));
        grid.Add(new Doorsteps(_grid));
        grid.Add(new Earshot(camera, _grid));
        _gridColorManager = grid.Add<GridColorManager>();
        _builder = grid.Add<Builder>();
        _expansions = grid.Add<KVOExpansions>();
        _sceneryManager = grid.Add<KVOSceneryManager>();
        _platformManager = grid.Add<AirshipPlatformManager>();
        _roadAgentSpawner = grid.Add<RoadAgentSpawner>();
        _walkerBalloonSpawner = grid.Add<WalkerBalloonSpawner>();
        _fishingLocationManager = grid.AddChild("Fishing").Add<FishingLocationManager>();
        _islandState = root.Add<KVOIslandState>();

        root.AddChild("Clouds").Add(new CloudShades(setup.IslandBounds));
        root.AddChild("Cranes").Add(new CraneFlight(camera));
        IslandSky sky = root.AddChild("Sky").Add(new IslandSky(camera));
        _weatherManager = sky.Owner.Add(IslandWeathers.Create(setup, sky, _grid));

        SceneObject overlays = new("Overlays", Place.Center(setup.IslandBounds.Width, setup.IslandBounds.Height));
        overlays.SetParent(root);
        _input.PointerDownEvent += overlays.AddChild("Sweep").Add<BagSweep>().TakeBeside;
        _overlayManager = overlays.Add(new OverlayManager(overlays.Add(new Canvas { Order = CanvasOrder.World }), camera));
    }

    public IsometricIsland IsometricIsland { get; }

    string ScreenViewName => "island_" + _setup.IslandId;

    internal static SceneObject Build(IslandSetup setup)
    {
        SceneObject root = new(setup.IslandId.ToString());
        root.Add(new IslandBootstrapper(root, setup));
        return root;
    }

    public static string GetIslandStorageKey(IslandId island) => island.ToString();

    /// <summary>A friend's island can only be looked at.</summary>
    public void Initialize(Town town)
    {
        Game? own = town as Game;
        bool readOnly = own == null;
        StorageDictionary storage = StorageController.GameRoot.GetStorageDict(GetIslandStorageKey(_setup.IslandId));
        IslandServices services = new(_grid, town.CraneManager, town.GameStats, town.GameState, town.PopupManager,
            town.GameServer.WebService.Multipliers, town.Timing, town.GameRoutineRunner, town.Properties, _overlayManager, _islandState, own?.BuildingWarehouseManager);

        // A visitor has no glass to bring the houses back with.
        if (readOnly) Builder.TilesHidden = false;

        _background.Initialize(_setup);
        _islandState.Initialize(storage.GetStorageDict(IslandStateStorageKey), town.GameState, _setup.BaseHappiness, readOnly);
        town.GameStats.SetIslandId(_setup.IslandId);
        _grid.Initialize(storage.GetStorageDict(IsometricGridStorageKey), _setup, services, _gridOverlay, readOnly);
        _roadBuilder.Initialize(services, _input);
        _waves.Initialize(_background.Painter);
        _streams.Initialize(_grid, _roadBuilder);
        _builder.Initialize(services, _input, _cameraOperator);
        _expansions.Initialize(storage.GetStorageDict(ExpansionsStorageKey), services.Multipliers, _setup, town.GameStats, _grid, _builder,
            town.ExpansionCostManager, town.Properties);
        _cameraOperator.Initialize(_input, _setup.IslandBounds, _expansions, _grid, town.Timing);
        if (!readOnly)
            _sceneryManager.Initialize(storage.GetStorageDict(SceneryManagerStorageKey), _setup, _grid, _builder, _expansions, town.Properties.AllScenery);
        _roadAgentSpawner.Initialize(_grid, _roadBuilder, town.Timing, _overlayManager);
        if (own != null) _walkerBalloonSpawner.Initialize(new WalkerBalloonFactory(own.GameState, own.GameRoutineRunner, services.Multipliers, own.CityAdvisor),
            _roadAgentSpawner, own.TutorialManager, own.Timing, own.Properties.AllWalkerBalloonProperties);
        _gridColorManager.Initialize(_grid, _builder, _expansions);
        _platformManager.Initialize(_setup, _grid, _builder, _roadBuilder, town.Properties);
        _landBorder.Initialize(_grid, _expansions);
        _glassTown.Initialize(_grid, _roadBuilder);
        if (!readOnly) _clearing.Initialize(_grid, _builder);
        _lilies.Initialize(_grid, _setup, _expansions);
        if (own != null) _fishingLocationManager.Initialize(_setup, own.FishingEvent, own.PopupManager, _overlayManager);
        IsometricIsland.Initialize(_setup, _input, _cameraOperator, services, _builder, _roadBuilder, _expansions, _fishingLocationManager, own?.LocalNotificationManager);
        if (!WeatherManager.IsStored(storage, WeatherManagerStorageKey)) IslandWeathers.BeginFair(storage, WeatherManagerStorageKey, town.Timing.GameTime);
        _weatherManager.Initialize(storage.GetStorageDict(WeatherManagerStorageKey), town.Timing, town.GameRoutineRunner);
        ScreenView.SetBottomScreenView(ScreenViewName);
    }

    protected override void OnDestroy() => ScreenView.RemoveBottomScreenView(ScreenViewName);

    /// <summary>Waits until the island can be looked at.</summary>
    public IEnumerator PicturesLoaded()
    {
        PictureLoad[] loads = [_background.Load(), Pictures.Load(TownPictures.Common), Pictures.Load(TownPictures.Buildings)];
        foreach (PictureLoad load in loads)
            if (load.KeepWaiting) yield return load;
    }
}
