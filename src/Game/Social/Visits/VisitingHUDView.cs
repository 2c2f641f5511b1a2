namespace Lanting;

/// <summary>
/// Stays over a friend's town: who lives here, what he has, how much he is liked, how his people fare, and the way home. On an
/// island it tells of that island, over the map of the whole town.
/// </summary>
public sealed class VisitingHUDView : HUDRegionElement
{
    readonly FacePlate _icon;
    readonly Text _nameText;
    readonly LocalizedText _idText, _cash;
    readonly HUDVisitingCityProgressBars _cityProgressBars;
    readonly VisitingHomeButton _homeButton;
    readonly FangWen _fangWen;
    Town? _town;

    /// <param name="canvas">Where the sheet for a like opens.</param>
    public VisitingHUDView(SceneObject box, SceneObject canvas)
    {
        SceneObject plate = Pieces.Passive(Ui.Image(box, "Plate", Place.TopLeft(236, 62, 60, 12), "ui/plate")).Owner;
        _nameText = GameText.Verbatim(plate, "Name", Place.TopStrip(30, 4, 50, 14), "", 19, Palette.PaperLight, Align.Left);
        _idText = GameText.Create(plate, "Id", Place.BottomStrip(22, 8, 50, 14), 14, Palette.Gilded, Align.Left);
        _icon = new FacePlate(box, "Player", Place.TopLeft(88, 88, 12, 5));
        HUDView.Counter(box, "Likes", 326, 96).With(likes => new HUDLikesAmount(likes));
        _cash = Pieces.Counter(HUDView.Counter(box, "Cash", 444, 148), "Counter", Place.Fill(), "currency/Cash Medium");
        SceneObject happiness = HUDView.Counter(box, "Happiness", 618, 106), people = HUDView.Counter(box, "People", 746, 212), jobs = HUDView.Counter(box, "Jobs", 980, 212);
        _cityProgressBars = box.Add(new HUDVisitingCityProgressBars(happiness.Add(new HUDProgressBar(happiness, "icon/smile", " gold", "hud.happiness")),
            people.Add(new HUDProgressBar(people, "icon/people", "")), jobs.Add(new HUDProgressBar(jobs, "icon/jobs", " blue"))));

        _fangWen = Panel.Create(canvas, panel => new FangWen(panel));
        SceneObject home = HUDDisc.Create(box, "Home", 96, "menu/home", "hud.home", Visit.End).Owner;
        home.Rect.Set(Place.BottomRight(96, 96, 16, 24));
        _homeButton = home.Add(new VisitingHomeButton(home));
        HUDDisc.Create(box, "Like", 84, "menu/like", "hud.like", _fangWen.Show).Owner.Rect.Set(Place.BottomRight(84, 84, 126, 24));
    }

    /// <summary>Whose town it is was learnt before the way here.</summary>
    public void Initialize(Town town)
    {
        _town = town;
        FriendInfo host = MyGameServer.searchInfo;
        _icon.Show(host.iconIndex, host.level);
        _nameText.Value = host.niCheng;
        _idText.LocalizedString = FriendText.Of("friends.id", host._id);
        _cash.LocalizedString = Localization.Integer(host.yuanBaoCount);
        _homeButton.Initialize();
        _homeButton.Activate();
        town.WorldMap.VisibilityChangedEvent += OnWorldMapVisibilityChanged;
        IsometricIsland.IslandLoadedEvent += OnIslandLoaded;
        OnWorldMapVisibilityChanged(town.WorldMap.IsVisible);
    }

    protected override void OnDestroy()
    {
        if (_town == null) return;
        _homeButton.Deactivate();
        _town.WorldMap.VisibilityChangedEvent -= OnWorldMapVisibilityChanged;
        IsometricIsland.IslandLoadedEvent -= OnIslandLoaded;
    }

    void OnIslandLoaded(IsometricIsland island) => OnWorldMapVisibilityChanged(false);

    void OnWorldMapVisibilityChanged(bool visible)
    {
        GameState purse = _town!.GameState;
        if (!visible && IsometricIsland.Current?.IslandState is { } island) _cityProgressBars.UpdateValues(island.Happiness, island.Population, island.Housing, island.Employees, island.Jobs);
        else _cityProgressBars.UpdateValues(purse.GlobalHappiness, purse.GlobalPopulation, purse.GlobalHousing, purse.GlobalEmployees, purse.GlobalJobs);
    }
}
