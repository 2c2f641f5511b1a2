namespace Lanting;

/// <summary>New and stored buildings, the places for them, and the next place to buy. Once they fill more than the window, tabs sort them.</summary>
public sealed class BuildingWarehousePopup : OwnPopup
{
    public static readonly Template Template = Ui.View("BuildingWarehousePopup", Place.Fill(), box => new BuildingWarehousePopup(box));

    const int Columns = 5, Everything = 0, CardsInView = 2 * Columns;
    const float Side = 47, TabsWidth = 856, WidestTab = 140, TabGap = 4;

    /// <summary>The first tab has all, the last what the player has put away, and the places for it.</summary>
    static readonly (string Caption, Type? Kinds)[] Tabs =
    [
        ("fetter.filter.all", null),
        ("residential", typeof(ResidentialBuildingProperties)),
        ("shop_commercial", typeof(CommercialBuildingProperties)),
        ("shop_community", typeof(CommunityBuildingProperties)),
        ("shop_decorations", typeof(DecorationBuildingProperties)),
        ("shop.landmarks", typeof(LandmarkBuildingProperties)),
        ("warehouse.stored", null)
    ];

    readonly TabView _tabs;
    readonly RecyclerGridLayoutGroup _grid;
    readonly LocalizedText _room;
    List<BuildingWarehouseManager.StoredBuilding[]> _new = [];
    List<BuildingWarehouseManager.StoredBuilding> _stored = [];

    /// <summary>Whether the open island has room for a kind, as long as the window is open.</summary>
    readonly Dictionary<BuildingProperties, bool> _plots = [];

    BuildingWarehousePopup(SceneObject box) : base(box, Place.Center(1130, 616, 0, -32))
    {
        PopupFrame frame = new(View, OnCloseClicked) { Title = Localization.Key("warehouse.title") };
        _tabs = Pieces.Tabs(View, "Tabs", Place.TopStrip(48, 42, Side, Side), WidestTab, [.. Tabs.Select(tab => Localization.Key(tab.Caption))]);
        _tabs.SetActiveTab(Everything);
        _tabs.TabIndexChangedEvent += (_, _) => ShowFromTop();
        _room = GameText.Create(View, "Room", Place.TopRight(180, 26, Side + 4, 54), 18, Palette.InkSoft, Align.Right);
        _room.TextField.Fit = TextFit.Shrink;
        _grid = RecyclerGridLayoutGroup.Create(View, "Places", Place.Fill(Side, 100, Side - 8, 42), BuildingWarehouseItem.Template, BuildingWarehouseItem.Size, new Vector2(14, 14), Columns);
    }

    public override string AnalyticsScreenName => "building_warehouse";
    protected override bool IsLively => true;

    BuildingWarehouseManager Warehouse => Game.BuildingWarehouseManager;
    int Tab => _tabs.ActiveTabIndex ?? Everything;
    bool HasPlaces => Tab == Everything || Tab == Tabs.Length - 1;
    int CardCount => _new.Count + _stored.Count + (HasPlaces ? Warehouse.VacantUnlockedSlots + Warehouse.LockedSlots : 0);

    public override void Open(PopupRequest request)
    {
        base.Open(request);
        _plots.Clear();
        Warehouse.SlotUnlockedEvent += Fill;
        ShowFromTop();
        Warehouse.LookAt();
    }

    protected override void LetGo()
    {
        base.LetGo();
        Warehouse.SlotUnlockedEvent -= Fill;
    }

    /// <summary>The first place that waits for a building; none when it is beyond what the window shows.</summary>
    public RectTransform? ScrollToAndGetEmptySlot()
    {
        int index = _new.Count + _stored.Count;
        return HasPlaces && Warehouse.VacantUnlockedSlots > 0 && index < _grid.Owner.ChildCount ? _grid.Owner.Child(index).Rect : null;
    }

    void ShowFromTop()
    {
        _grid.Rect.AnchoredPosition = Vector2.Zero;
        Fill();
    }

    void Fill()
    {
        _room.LocalizedString = Localization.Format(Localization.Key("warehouse.room"), Localization.Integer(Warehouse.VacantUnlockedSlots));
        List<BuildingWarehouseManager.StoredBuilding[]> all = NewOnes();
        OfferTabs(all.Count + Warehouse.StoredBuildingCount > CardsInView);
        _new = Tab == Tabs.Length - 1 ? [] : all.FindAll(same => IsShown(same[0]));
        _stored = FittingFirst(Warehouse.StoredBuildings).FindAll(IsShown);
        _grid.PushInstances();
        _grid.Init(CardCount, FillItem);
    }

    /// <summary>They take no place, so the same ones share a card.</summary>
    List<BuildingWarehouseManager.StoredBuilding[]> NewOnes() =>
        [.. FittingFirst(Warehouse.NewBuildings).GroupBy(building => (building.Name, building.Level, building.IsCashBuilding, building.HasStood)).Select(same => same.ToArray())];

    /// <summary>Only those with something behind them. A tab that has emptied makes way for everything.</summary>
    void OfferTabs(bool areWanted)
    {
        _tabs.Owner.Parent!.Active = areWanted;
        for (int i = 0; i < Tabs.Length; i++)
            if (Tabs[i].Kinds is { } kinds) _tabs.SetTabVisible(i, Warehouse.NewBuildings.Concat(Warehouse.StoredBuildings).Any(building => IsOf(kinds, building)));
        _tabs.SetTabWidth(Math.Min(WidestTab, TabsWidth / Enumerable.Range(0, Tabs.Length).Count(i => _tabs[i].IsVisible) - TabGap));
        if (!areWanted || !_tabs[Tab].IsVisible) _tabs.SetActiveTab(Everything);
    }

    bool IsShown(BuildingWarehouseManager.StoredBuilding building) => Tabs[Tab].Kinds is not { } kinds || IsOf(kinds, building);

    bool IsOf(Type kinds, BuildingWarehouseManager.StoredBuilding building) => Warehouse.GetProperties(building)?.GetType() == kinds;

    /// <summary>What has ground on the open island can be built now, and what came last is looked for first.</summary>
    List<BuildingWarehouseManager.StoredBuilding> FittingFirst(IEnumerable<BuildingWarehouseManager.StoredBuilding> buildings) =>
        [.. buildings.Reverse().OrderBy(Rank)];

    /// <summary>First what can stand on the open island, then what it has the ground for, but no room.</summary>
    int Rank(BuildingWarehouseManager.StoredBuilding building) =>
        Warehouse.GetProperties(building) is not { } kind || !HasGroundFor(kind) ? 2 : HasRoomFor(kind) ? 0 : 1;

    bool HasRoomFor(BuildingProperties kind)
    {
        if (!_plots.TryGetValue(kind, out bool hasRoom)) _plots[kind] = hasRoom = IsometricIsland.Current!.Builder.HasRoomFor(kind);
        return hasRoom;
    }

    static bool HasGroundFor(BuildingProperties kind) => IsometricIsland.Current?.IsometricGrid.ElementTypeAvailable(kind.SurfaceType) == true;

    bool FillItem(SceneObject cell, int index)
    {
        if (index < 0 || index >= CardCount) return false;
        BuildingWarehouseItem item = cell.Need<BuildingWarehouseItem>();
        int stored = index - _new.Count, empty = stored - _stored.Count, locked = empty - Warehouse.VacantUnlockedSlots;
        if (stored < 0) return FillFrom(item, _new[index], !_new[index][0].HasStood);
        if (empty < 0) return FillFrom(item, [_stored[stored]], false);
        if (locked < 0) item.InitUnlockedSlot();
        else item.InitLockedSlot(Warehouse.GetUnlockPrice(locked), locked == 0 ? Warehouse.UnlockSlot : null);
        return true;
    }

    /// <summary>A kind that this version doesn't know stays stored and out of sight.</summary>
    bool FillFrom(BuildingWarehouseItem item, BuildingWarehouseManager.StoredBuilding[] same, bool isNew)
    {
        if (Warehouse.GetProperties(same[0]) is not { } kind) return false;
        item.InitPopulatedSlot(kind, same[0].Level, same.Length, HasGroundFor(kind), HasGroundFor(kind) && HasRoomFor(kind), () => PlaceOnIsland(same, kind, isNew));
        return true;
    }

    /// <summary>An entry leaves the warehouse in the moment in which its building stands on the island.</summary>
    void PlaceOnIsland(BuildingWarehouseManager.StoredBuilding[] same, BuildingProperties kind, bool isNew)
    {
        if (!IsInFocus) return;
        if (!HasGroundFor(kind))
        {
            PopupManager.RequestPopup(GenericPopupRequest.UnavailableSurfaceTypePopupRequest(PopupManager, Game.IslandsManager, kind));
            return;
        }
        int placed = 0;
        PopupManager.RequestPopup(new BuildConfirmWarehousePopupRequest(kind, isNew, same[0].Level, same[0].IsCashBuilding, building =>
        {
            if (Warehouse.RemoveBuilding(same[placed++])) building.BuildFromWarehouse(isNew, same[0].Level);
        }, () => placed < same.Length));
        PopupManager.CloseAllOpenPopups(false);
    }
}
