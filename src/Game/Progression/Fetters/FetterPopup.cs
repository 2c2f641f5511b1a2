/*
 * Shows the kinds for the open island in one tab and its fetters, page by page, in the other.
 * Initialize sorts the kinds into the shared lists Const.UnLockedBuildings and
 * Const.LockedBuildings, and each new level sorts them again for the filters of the collection.
 * Open leads to Show, which builds only the tab in view, and Closed takes cells and pages down.
 * What the player owns is read from Const.HaveBuildings whenever a view is built, so an open view
 * keeps its state until it is built again.
 */
namespace Lanting;

/// <summary>All kinds that can stand on the open island, and the fetters between some of them.</summary>
public sealed class FetterPopup : FeaturePopup
{
    public static readonly Template Template = Ui.View("FetterPopup", Place.Fill(), box => new FetterPopup(box));

    const int Columns = 5, Collection = 0, Bonds = 1;
    const float Width = 1150, Height = 600, Side = 40, PageGap = 18;

    static readonly string[] Filters = ["all", "owned", "unlocked", "locked"];

    readonly TabView _tabs;
    readonly SceneObject _collection, _bonds, _strip, _plate, _empty, _noBonds;
    readonly Dropdown _filter;
    readonly RecyclerGridLayoutGroup _recyclerGrid;
    readonly LocalizedText _bondName, _bondDescription, _state;
    readonly Image _stateMark;
    readonly HuaDong _pages;

    /// <summary>The fetter that each island showed last.</summary>
    readonly Dictionary<IslandId, int> _lastPage = [];

    /// <summary>
    /// What the grid shows, cell by cell: a cell's index is an index into this list, so it must be
    /// replaced before the grid is filled anew.
    /// </summary>
    List<BuildingProperties> _shown = [];
    /// <summary>
    /// The island at the last closing. Open compares it with the present one: the same island keeps
    /// its scroll position, another starts at the top.
    /// </summary>
    IslandId _islandId = IslandId.None;

    FetterPopup(SceneObject box) : base(box, Place.Center(Width, Height, 0, -32))
    {
        PopupFrame frame = new(View, OnCloseClicked) { Title = Localization.Key("fetter.title") };
        _tabs = Pieces.Tabs(View, "Tabs", Place.TopStrip(48, 42, Side, Side), 214, Localization.Key("fetter.collection"), Localization.Key("fetter.bonds"));
        _tabs[Bonds].Owner.Name = "Bonds";
        _tabs.TabIndexChangedEvent += (_, tab) => Show(tab);

        _collection = Ui.Box(View, "Jzsc", Place.Fill(Side, 100, Side - 8, 42));
        SceneObject filter = Ui.Image(View, "Filter", Place.TopRight(210, 44, Side, 42), "ui/button paper").Owner;
        Text chosen = Ui.Text(filter, "Chosen", Place.Fill(18, 0, 44, 5), "", 18, Align.Left);
        Pieces.Passive(Ui.Image(filter, "Arrow", Place.Right(34, 34, 6, 2), "menu/down"));
        _filter = filter.Add(new Dropdown(chosen));
        _filter.Changed += _ => SetCollection();
        _recyclerGrid = RecyclerGridLayoutGroup.Create(_collection, "Kinds", Place.Fill(), FetterBuilding.Template, new Vector2(FetterBuilding.Width, FetterBuilding.Height), new Vector2(8, 8), Columns);
        _empty = Pieces.Nothing(_collection, "Empty", Place.Fill(120, 0, 120, 60), "fetter.empty");

        _bonds = Ui.Box(View, "Tgjb", Place.Fill(Side, 100, Side, 42));
        SceneObject view = Ui.Box(_bonds, "Pages", Place.TopStrip(FetterBuilding.Height + 40, 16, 60, 60));
        view.Add<ClipArea>();
        _strip = Ui.Box(view, "Strip", Place.Fill());
        _pages = view.Add(new HuaDong(view, _strip));
        _pages.TurnedEvent += OnPageTurned;
        SceneObject plate = _plate = Ui.Image(_bonds, "Plate", Place.BottomStrip(172, 8, 120, 120), "ui/band").Owner;
        _bondName = GameText.Create(plate, "JBname", Place.TopStrip(44, 14, 20, 20), 30, Palette.Lacquer);
        _bondName.TextField.Typeface = Typeface.Title;
        _bondDescription = GameText.Create(plate, "JBjieshao", Place.TopStrip(30, 62, 20, 20), 20, Palette.Ink);
        SceneObject state = Ui.Box(plate, "State", Place.Bottom(420, 40, 16));
        state.Add(new Row { Spacing = 10, ChildAlign = Align.Center });
        _stateMark = Ui.Image(state, "Mark", Place.Center(32, 32));
        _state = GameText.Create(state, "Words", Place.Center(0, 32), 20, Palette.Jade, Align.Left);
        _state.Owner.Add(new FitToContent { Width = true });
        _noBonds = Pieces.Nothing(_bonds, "NoBonds", Place.Fill(120, 0, 120, 60), "fetter.no_bonds");
    }

    public override string AnalyticsScreenName => "fetterpop";

    static IslandId Island => IsometricIsland.Current?.IslandId ?? IslandId.None;

    /// <summary>The last islands have one that is only a name.</summary>
    static List<Fetter> Fetters => [.. Fetter.On(Island).Where(fetter => fetter.Size > 0)];

    public override void Initialize(Game game)
    {
        base.Initialize(game);
        Game.GameState.LevelUpEvent += OnLevelUp; // the news of a level show its buildings
        SortBuildings(Game.GameState.Level);
    }

    void OnLevelUp(int oldLevel, int level) => SortBuildings(level);

    /// <summary>
    /// Fills both lists from scratch, as a new level moves kinds from one to the other. A kind
    /// lands in exactly one of them, or in none if it fits any land.
    /// </summary>
    void SortBuildings(int level)
    {
        Const.UnLockedBuildings.Clear();
        Const.LockedBuildings.Clear();
        foreach (BuildingProperties kind in Game.Properties.AllPoolBuildingProperties)
            if (kind.SurfaceType != SurfaceType.AnyTypeOfLand) (kind.IsUnlocked(level) ? Const.UnLockedBuildings : Const.LockedBuildings).Add(kind);
    }

    public override void Open(PopupRequest request)
    {
        base.Open(request);
        if (_islandId != Island) _recyclerGrid.Rect.AnchoredPosition = Vector2.Zero;
        // The options are finished text, so each opening translates them anew. They must keep the
        // order of Filters, because SetCollection turns the selected index back into its word.
        _filter.Options = [.. Filters.Select(filter => Localization.Key($"fetter.filter.{filter}").Translate())];
        // After the first opening a tab is already active, so Show is called directly to rebuild
        // what Closed took down. The first time there is none, and choosing one reaches Show
        // through the tab event.
        if (_tabs.ActiveTabIndex is { } tab) Show(tab);
        else _tabs.SetActiveTab(Collection);
    }

    protected override void OnDestroy()
    {
        // Game is still null if the popup goes before Initialize ran; then nothing was subscribed
        // either.
        if (Game != null) Game.GameState.LevelUpEvent -= OnLevelUp;
        base.OnDestroy();
    }

    protected override void Closed()
    {
        _recyclerGrid.PushInstances();
        _strip.DestroyChildren();
        _islandId = Island;
        base.Closed();
    }

    void Show(int tab)
    {
        // The filter hangs beside the collection in the view, not inside it, so it has to be
        // switched along with it.
        _collection.Active = _filter.Owner.Active = tab == Collection;
        _bonds.Active = tab == Bonds;
        if (tab == Collection) SetCollection();
        else CreatJB();
    }

    /// <summary>Kinds for the grounds that the island has, in the order of the shop, or what stands there.</summary>
    void SetCollection()
    {
        List<BuildingProperties> owned = Have();
        IEnumerable<BuildingProperties> kinds = ShopGroundBar.GroundsHere.SelectMany(ground => Game.Properties.AllPoolBuildingProperties.Where(kind => kind.SurfaceType == ground));
        // Owned has an entry for each building, so a kind built twice gets two cards there, while
        // the other choices go through the kinds of the table. Unlocked and locked leave out what
        // is owned: a kind that stands is found under "owned" and, if its ground is here, under
        // "all".
        _shown = Filters[_filter.Selected] switch
        {
            "owned" => owned,
            "unlocked" => [.. kinds.Where(kind => Const.UnLockedBuildings.Contains(kind) && !owned.Contains(kind))],
            "locked" => [.. kinds.Where(kind => Const.LockedBuildings.Contains(kind) && !owned.Contains(kind))],
            _ => [.. kinds]
        };
        // The old cells go back first, then the grid asks InitializeFetterBuilding for the new
        // ones.
        _recyclerGrid.PushInstances();
        _recyclerGrid.Init(_shown.Count, InitializeFetterBuilding);
        _empty.Active = _shown.Count == 0;
    }

    /// <summary>
    /// False tells the grid that there is no kind for this index.
    /// </summary>
    bool InitializeFetterBuilding(SceneObject cell, int index)
    {
        if (index < 0 || index >= _shown.Count) return false;
        cell.Need<FetterBuilding>().Initialize(PopupManager, _shown[index]);
        return true;
    }

    /// <summary>One page a fetter, its kinds side by side.</summary>
    void CreatJB()
    {
        _strip.DestroyChildren();
        // Pages are as wide as the view because HuaDong rests its strip at minus index times that
        // width: in a view of 950, page 2 lies at 1900 and the strip at -1900.
        float width = _pages.Rect.Size.X;
        List<Fetter> fetters = Fetters;
        (_plate.Active, _noBonds.Active) = (fetters.Count > 0, fetters.Count == 0);
        for (int i = 0; i < fetters.Count; i++)
        {
            SceneObject page = Ui.Box(_strip, fetters[i].Key, Place.LeftStrip(width, i * width));
            page.Add(new Row { Spacing = PageGap, ChildAlign = Align.Center });
            foreach (BuildingProperties kind in MembersOf(fetters[i]))
            {
                FetterBuilding card = FetterBuilding.Template.Create<FetterBuilding>(page);
                card.Initialize(PopupManager, kind);
            }
        }
        // An island not yet turned through starts at page 0. Show raises no TurnedEvent, so the
        // plate has to be filled by the call after it.
        _pages.Show(fetters.Count, _lastPage.GetValueOrDefault(Island));
        ShowFetter();
    }

    /// <summary>
    /// Comes only when the player turns to a different page, so the remembered page is one that was
    /// really looked at.
    /// </summary>
    void OnPageTurned(int page)
    {
        _lastPage[Island] = page;
        ShowFetter();
    }

    void ShowFetter()
    {
        // Pages were made from the same filtered list, so the page index finds its fetter. Without
        // fetters there is nothing to write, and CreatJB has hidden the plate.
        if (Fetters.ElementAtOrDefault(_pages.Index) is not { } fetter) return;
        (_bondName.LocalizedString, _bondDescription.LocalizedString) = (fetter.Name, fetter.Description);
        int missing = Missing(fetter);
        _stateMark.Sprite = Pictures.Get(missing == 0 ? "icon/knot" : "icon/build");
        _state.LocalizedString = missing == 0 ? Localization.Key("fetter.complete") : Localization.Format(Localization.Key("fetter.missing"), Localization.Integer(missing));
        _state.TextField.Color = missing == 0 ? Palette.Jade : Palette.InkSoft;
    }

    /// <summary>
    /// Counts kinds, not buildings: with four kinds in the fetter and three of them standing, one
    /// of those twice, the answer is 1. Roads don't matter here, though FetterManager wants them
    /// before it shows the effect.
    /// </summary>
    int Missing(Fetter fetter)
    {
        List<BuildingProperties> owned = Have();
        return MembersOf(fetter).Count(kind => !owned.Contains(kind));
    }

    /// <summary>
    /// Membership comes from the kinds themselves, which name their fetters; the cards follow the
    /// order of the table.
    /// </summary>
    IEnumerable<BuildingProperties> MembersOf(Fetter fetter) => Game.Properties.AllPoolBuildingProperties.Where(kind => kind.IsHasJiBan(fetter.Key));

    /// <summary>One entry for each building that stands.</summary>
    static List<BuildingProperties> Have() =>
        [.. Const.HaveBuildings.Select(building => building.BuildingProperties).Where(kind => kind.SurfaceType != SurfaceType.AnyTypeOfLand)];
}

/// <summary>
/// Carries nothing but the popup's type, since the popup takes the island from the one that is
/// open.
/// </summary>
public sealed class FetterPopupRequest() : PopupRequest(typeof(FetterPopup));
