namespace Lanting;

/// <summary>A landmark for money. A tick tells that the player has it already.</summary>
public sealed class LandmarkIAPShopItem : IAPShopItem
{
    public static readonly Template Template = Ui.View("LandmarkIAPShopItem", Place.TopLeft(250, ShopPopup.ListHeight), box => new LandmarkIAPShopItem(box));

    readonly LocalizedText _name;
    readonly BuildingImage _image;
    readonly SceneObject _checkmark;
    BuildingProperties _buildingProperties = null!;
    Game _game = null!;

    LandmarkIAPShopItem(SceneObject box)
    {
        box.Add(new Image { Sprite = Pictures.Get("ui/card limited") });
        box.Add<Button>().Clicked += OnItemClicked;
        SceneObject scene = Ui.Box(box, "Scene", Place.TopStrip(270, 11, 12, 12));
        scene.Add<ClipArea>();
        RaysTweener = CreateRays(scene, 460);
        _image = Ui.Box(scene, "Building", Place.Fill(6, 20, 6, 10)).Add<BuildingImage>();
        _checkmark = Pieces.Passive(Ui.Image(scene, "Owned", Place.BottomRight(44, 44, 4, 4), "icon/tick")).Owner;
        Ui.IconButton(box, "Question", Place.TopRight(44, 44, 14, 14), "menu/quests", OnQuestionMarkClicked);
        _name = GameText.Create(box, "Name", Place.TopStrip(40, 286, 14, 14), 21, Palette.Ink);
        (_name.TextField.Typeface, _name.TextField.Fit) = (Typeface.Title, TextFit.Shrink);
        PriceLabel = MoneyTag(Ui.IconButton(box, "Buy", Place.Bottom(180, 58, 18), "ui/button gold", OnItemClicked));
    }

    protected override LocalizedText PriceLabel { get; }
    protected override Tweener RaysTweener { get; }

    public void Initialize(Game game, BuildingProperties building, QELTStoreProduct product, Action<QELTStoreProduct> onClick)
    {
        (_game, _buildingProperties) = (game, building);
        _name.LocalizedString = building.LocalizedName;
        _image.Initialize(building);
        base.Initialize(product, onClick, withRays: true);
    }

    public override void SetVisible(bool visible)
    {
        base.SetVisible(visible);
        _game.BuildingWarehouseManager.WarehouseBuildingAddedEvent -= OnBuildingAdded;
        if (!visible) return;
        _game.BuildingWarehouseManager.WarehouseBuildingAddedEvent += OnBuildingAdded;
        UpdateCheckmark();
    }

    public void OnQuestionMarkClicked() => _game.PopupManager.RequestPopup(new BuildingPopupRequest1(_buildingProperties, BuildingPopupContent.LandmarkPreview));

    protected override void OnDestroy()
    {
        if (_game != null) _game.BuildingWarehouseManager.WarehouseBuildingAddedEvent -= OnBuildingAdded;
    }

    void OnBuildingAdded(BuildingProperties building)
    {
        if (building == _buildingProperties) UpdateCheckmark();
    }

    void UpdateCheckmark() =>
        _checkmark.Active = _game.GameStats.NumberOf(_buildingProperties.BaseKey) > 0 || _game.BuildingWarehouseManager.GetBuildingCount(_buildingProperties.BaseKey) > 0;
}
