namespace Lanting;

/// <summary>
/// The views of any town: its islands, the map, the air above, windows and what flies. Whose town it is decides on the display and
/// on the windows that can open.
/// </summary>
public abstract class TownScene
{
    const double BuildingSeconds = 0.012;

    readonly SceneObject _root;
    readonly Template[] _templates;
    readonly List<Popup> _popups = [];
    readonly ModalBackground _modalBackground;

    /// <param name="popups">One hidden copy of each stands in the scene.</param>
    protected TownScene(SceneObject root, Template[] popups)
    {
        (_root, _templates) = (root, popups);
        TimingView = root.Add<TimingView>();
        AudioManager = root.Add<AudioManager>();
        root.Add<Hands>();

        SceneObject events = new("Events");
        SceneLoader = root.Add(new GameSceneLoader(events.Add<DynamicDragThresholdEventSystem>()));
        events.Add<MultiTouchInputModule>();
        events.SetParent(root);

        SceneObject islands = new("Islands");
        islands.SetParent(root);
        IslandsManagerView = islands.Add<IslandsManagerView>();
        WorldMapView = WorldMapView.Create(root);
        SceneObject clouds = Ui.Canvas(root, "CinematicEffect", CanvasOrder.Curtain);
        clouds.Add(new CinematicEffect(clouds));

        SceneObject air = Ui.Canvas(root, "Air", CanvasOrder.Hud);
        air.Add(new HuaBan(air));
        Display = Ui.Canvas(root, "Display", CanvasOrder.Hud);
        Windows = Ui.Canvas(root, "Popups", CanvasOrder.Popups);
        _modalBackground = Ui.Box(Windows, "ModalBackground", Place.Fill()).With(box => new ModalBackground(box));
    }

    public TimingView TimingView { get; }
    public AudioManager AudioManager { get; }
    public GameSceneLoader SceneLoader { get; }
    public IslandsManagerView IslandsManagerView { get; }
    public WorldMapView WorldMapView { get; }
    public PopupManagerView PopupManagerView { get; private set; } = null!;
    public CurrencyAnimator CurrencyAnimator { get; private set; } = null!;

    protected SceneObject Display { get; }
    protected SceneObject Windows { get; }

    /// <summary>Builds all windows, as many in a frame as let the loading screen move on.</summary>
    public IEnumerator BuildPopups()
    {
        double begin = Time.Real;
        foreach (Template template in _templates)
        {
            _popups.Add(template.Create<Popup>(Windows));
            if (Time.Real - begin < BuildingSeconds) continue;
            yield return null;
            begin = Time.Real;
        }
    }

    /// <summary>The ground and what flies over it. The display and then the windows follow.</summary>
    public void InitializeTown(Model model)
    {
        AudioManager.Initialize(model.Device.Settings);
        TimingView.Initialize(model.Town.Timing);
        IslandsManagerView.Initialize(model);
        WorldMapView.Initialize(model.Town, IslandsManagerView);
        CurrencyAnimator.Initialize(model.Town);
    }

    /// <summary>The open island behind its clouds, or the map.</summary>
    public IWait FirstSight() => IslandsManagerView.IsLoading ? Wait.While(() => IslandsManagerView.IsAtWork) : WorldMapView.Reveal();

    /// <summary>What stands over the display, once that is laid out.</summary>
    /// <returns>The canvas of what flies, above the windows.</returns>
    protected SceneObject Complete(TownDisplay display)
    {
        Display.Add(new LostSign(Display));
        PopupManagerView = Windows.Add(new PopupManagerView(_modalBackground, display.HudRegionUpdater, _popups));
        SceneObject flights = Ui.Canvas(_root, "Flights", CanvasOrder.Popups);
        CurrencyAnimator = Ui.Box(flights, "CurrencyAnimator", Place.Center(0, 0)).Add<CurrencyAnimator>();
        flights.Add(new ThingTips(flights)).Initialize(CurrencyAnimator);
        return flights;
    }
}
