namespace Lanting;

/// <summary>
/// What lies over a town, region by region: windows hide those that they don't need, and the map and travelling views leave
/// little of it. The settings are everywhere.
/// </summary>
public abstract class TownDisplay : Component
{
    readonly SceneObject _display;
    readonly HUDRegionType _hiddenOverMap;
    readonly List<HUDRegion> _regions = [];
    IsometricIsland? _subscribedIsland;
    WorldMap? _worldMap;
    bool _isHidingHud;

    protected TownDisplay(SceneObject display, HUDRegionType hiddenOverMap)
    {
        (_display, _hiddenOverMap) = (display, hiddenOverMap);
        SceneObject settings = Ui.IconButton(display, "Settings", Place.TopRight(58, 58, 12, 3), "menu/settings", () => PopupManager.RequestPopup(new SettingsPopupRequest())).Owner;
        Region(HUDRegionType.SettingsButton, settings.Add(new HUDRegionElement()));
    }

    /// <summary>Asked for once all regions are there.</summary>
    public HUDRegionUpdater HudRegionUpdater => field ??= _display.Add(new HUDRegionUpdater([.. _regions]));

    protected bool IsWired => _worldMap != null;
    protected PopupManager PopupManager { get; private set; } = null!;

    /// <summary>A place in the upper row, which keeps to the middle of the screen: a little to the right of it because of the wide profile.</summary>
    internal static SceneObject Counter(SceneObject parent, string name, float left, float width) =>
        Ui.Box(parent, name, Place.Top(width, 40, 9, left + width / 2 - 640));

    protected void Follow(Town town)
    {
        PopupManager = town.PopupManager;
        _worldMap = town.WorldMap;
        _worldMap.VisibilityChangedEvent += OnMapVisibilityChanged;
        IsometricIsland.IslandLoadedEvent += OnIslandLoaded;
        if (IsometricIsland.Current is { } island) OnIslandLoaded(island);
        OnMapVisibilityChanged(_worldMap.IsVisible);
    }

    protected HUDRegion Region(HUDRegionType type, params HUDRegionElement[] elements)
    {
        HUDRegion region = _display.Add(new HUDRegion(type, elements));
        _regions.Add(region);
        return region;
    }

    protected virtual void OnIslandLoaded(IsometricIsland island)
    {
        Unsubscribe();
        _subscribedIsland = island;
        island.CinematicPlayingChangedEvent += OnCinematicPlayingChanged;
        UpdateVisibility(_worldMap!.IsVisible, island.CinematicPlaying);
    }

    protected override void OnDestroy()
    {
        if (_worldMap == null) return;
        IsometricIsland.IslandLoadedEvent -= OnIslandLoaded;
        _worldMap.VisibilityChangedEvent -= OnMapVisibilityChanged;
        Unsubscribe();
    }

    void Unsubscribe()
    {
        if (_subscribedIsland != null) _subscribedIsland.CinematicPlayingChangedEvent -= OnCinematicPlayingChanged;
    }

    void OnMapVisibilityChanged(bool visible) => UpdateVisibility(visible, IsometricIsland.Current?.CinematicPlaying == true);
    void OnCinematicPlayingChanged(bool playing) => UpdateVisibility(_worldMap!.IsVisible, playing);

    void UpdateVisibility(bool worldMapVisible, bool cinematicPlaying)
    {
        if (_isHidingHud) HudRegionUpdater.RequestShow(this);
        _isHidingHud = worldMapVisible || cinematicPlaying;
        if (_isHidingHud) HudRegionUpdater.RequestHide(this, cinematicPlaying ? HUDRegionType.All : _hiddenOverMap);
    }
}
