namespace Lanting;

/// <summary>New and stored buildings, the places for them, and the next place to buy.</summary>
public sealed class BuildingWarehousePopup : Popup
{
    public static readonly Template Template = Ui.View("BuildingWarehousePopup", Place.Fill(), box => new BuildingWarehousePopup(box));

    const int Columns = 4;

    readonly RecyclerGridLayoutGroup _grid;
    readonly LocalizedText _room;
    List<BuildingWarehouseManager.StoredBuilding[]> _new = [];
    List<BuildingWarehouseManager.StoredBuilding> _stored = [];
    Game _game = null!;

    BuildingWarehousePopup(SceneObject box) : base(box, Place.Center(940, 590, 0, -28))
    {
        PopupFrame frame = new(View, OnCloseClicked) { Title = Localization.Key("warehouse.title") };
        _room = GameText.Create(View, "Room", Place.TopRight(260, 26, 62, 42), 18, Palette.InkSoft, Align.Right);
        _grid = RecyclerGridLayoutGroup.Create(View, "Places", Place.Fill(52, 72, 44, 44), BuildingWarehouseItem.Template, BuildingWarehouseItem.Size, new Vector2(14, 14), Columns);
    }

    public override string AnalyticsScreenName => "building_warehouse";
    protected override bool IsLively => true;

    BuildingWarehouseManager Warehouse => _game.BuildingWarehouseManager;
    int CardCount => Warehouse.AllCount - Warehouse.NewBuildingCount + _new.Count;

    public override void Initialize(Model model)
    {
        base.Initialize(model);
        _game = model.Game!;
    }

    public override void Open(PopupRequest request)
    {
        base.Open(request);
        Warehouse.SlotUnlockedEvent += Fill;
        _grid.Rect.AnchoredPosition = Vector2.Zero;
        Fill();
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
        int index = _new.Count + Warehouse.StoredBuildingCount;
        return Warehouse.VacantUnlockedSlots > 0 && index < _grid.Owner.ChildCount ? _grid.Owner.Child(index).Rect : null;
    }

    void Fill()
    {
        _room.LocalizedString = Localization.Format(Localization.Key("warehouse.room"), Localization.Integer(Warehouse.VacantUnlockedSlots));
        // New ones take no place, so the same ones share a card.
        _new = [.. FittingFirst(Warehouse.NewBuildings).GroupBy(building => (building.Name, building.Level, building.IsCashBuilding)).Select(same => same.ToArray())];
        _stored = FittingFirst(Warehouse.StoredBuildings);
        _grid.PushInstances();
        _grid.Init(CardCount, FillItem);
    }

    /// <summary>What has ground on the open island can be built now. The others wait behind in their order.</summary>
    List<BuildingWarehouseManager.StoredBuilding> FittingFirst(IEnumerable<BuildingWarehouseManager.StoredBuilding> buildings) =>
        [.. buildings.OrderBy(building => Warehouse.GetProperties(building) is { } kind && HasGroundFor(kind) ? 0 : 1)];

    static bool HasGroundFor(BuildingProperties kind) => IsometricIsland.Current?.IsometricGrid.ElementTypeAvailable(kind.SurfaceType) == true;

    bool FillItem(SceneObject cell, int index)
    {
        if (index < 0 || index >= CardCount) return false;
        BuildingWarehouseItem item = cell.Need<BuildingWarehouseItem>();
        int stored = index - _new.Count, empty = stored - Warehouse.StoredBuildingCount, locked = empty - Warehouse.VacantUnlockedSlots;
        if (stored < 0) return FillFrom(item, _new[index], true);
        if (empty < 0) return FillFrom(item, [_stored[stored]], false);
        if (locked < 0) item.InitUnlockedSlot();
        else item.InitLockedSlot(Warehouse.GetUnlockPrice(locked), locked == 0 ? Warehouse.UnlockSlot : null);
        return true;
    }

    /// <summary>A kind that this version doesn't know stays stored and out of sight.</summary>
    bool FillFrom(BuildingWarehouseItem item, BuildingWarehouseManager.StoredBuilding[] same, bool isNew)
    {
        if (Warehouse.GetProperties(same[0]) is not { } kind) return false;
        item.InitPopulatedSlot(kind, same[0].Level, same.Length, HasGroundFor(kind), () => PlaceOnIsland(same, kind, isNew));
        return true;
    }

    /// <summary>An entry leaves the warehouse in the moment in which its building stands on the island.</summary>
    void PlaceOnIsland(BuildingWarehouseManager.StoredBuilding[] same, BuildingProperties kind, bool isNew)
    {
        if (!IsInFocus) return;
        if (!HasGroundFor(kind))
        {
            _game.PopupManager.RequestPopup(GenericPopupRequest.UnavailableSurfaceTypePopupRequest(_game.PopupManager, _game.IslandsManager, kind));
            return;
        }
        int placed = 0;
        _game.PopupManager.RequestPopup(new BuildConfirmWarehousePopupRequest(kind, isNew, same[0].Level, same[0].IsCashBuilding, building =>
        {
            if (Warehouse.RemoveBuilding(same[placed++])) building.BuildFromWarehouse(isNew, same[0].Level);
        }, () => placed < same.Length));
        _game.PopupManager.CloseAllOpenPopups(false);
    }
}
