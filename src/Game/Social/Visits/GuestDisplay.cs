namespace Lanting;

/// <summary>Over a friend's town: who lives here, the map of his islands, the settings and the way home.</summary>
public sealed class GuestDisplay : TownDisplay
{
    readonly HUDMapButton _map;
    readonly VisitingHUDView _host;

    /// <param name="windows">Where windows open.</param>
    public GuestDisplay(SceneObject display, SceneObject windows) : base(display, HUDRegionType.MapButton)
    {
        Button map = HUDDisc.Create(display, "Map", 84, "menu/map", "hud.map", () => { });
        map.Rect.Set(Place.BottomLeft(84, 84, 14, 22));
        _map = map.Owner.Add(new HUDMapButton(map));
        Region(HUDRegionType.MapButton, _map);
        _host = Ui.Box(display, "Visiting", Place.Fill()).With(box => new VisitingHUDView(box, windows));
        Region(HUDRegionType.VisitingInfo, _host);
    }

    public void Initialize(Town town)
    {
        _map.Initialize(town);
        Follow(town);
        _host.Initialize(town);
    }
}
