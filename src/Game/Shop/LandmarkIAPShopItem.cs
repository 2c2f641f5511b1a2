namespace Lanting;

/// <summary>A landmark for money. A tick tells that the player has it already.</summary>
public sealed class LandmarkIAPShopItem : IAPShopItem
{
    public static readonly Template Template = Ui.View("LandmarkIAPShopItem", Place.TopLeft(Width, ShopPopup.ListHeight), box => new LandmarkIAPShopItem(box));

    const float Width = 250;

    static readonly BuildingProperty[] Gains = [BuildingProperty.BoostPercentage, BuildingProperty.BoostReach];

    readonly LocalizedText _name;
    readonly LocalizedText[] _gains;
    readonly BuildingImage _image;
    readonly SceneObject _checkmark;
    BuildingProperties _buildingProperties = null!;
    Game _game = null!;

    LandmarkIAPShopItem(SceneObject box)
    {
        box.Add(new Image { Sprite = Pictures.Get("ui/card limited") });
        box.Add<Button>().Clicked += OnItemClicked;
        SceneObject scene = Ui.Box(box, "Scene", Place.TopStrip(238, 11, 12, 12));
        scene.Add<ClipArea>();
        RaysTweener = CreateRays(scene, 460);
        _image = Ui.Box(scene, "Building", Place.Fill(4, 10, 4, 8)).Add(new BuildingImage { AllowUpscale = true, Room = Place.Fill(0, 34, 0, 0) });
        _checkmark = Pieces.Passive(Ui.Image(scene, "Owned", Place.BottomRight(44, 44, 4, 4), "icon/tick")).Owner;
        Ui.IconButton(box, "Question", Place.TopRight(44, 44, 14, 14), "menu/quests", OnQuestionMarkClicked);
        _name = GameText.Title(box, "Name", Place.TopStrip(34, 251, 14, 14), 21, Palette.Ink);
        _gains = [.. Gains.Select((gain, i) =>
        {
            SceneObject line = Ui.Box(box, gain.ToString(), Place.TopStrip(24, 288 + i * 25, 24, 24));
            Pieces.Passive(Ui.Image(line, "Icon", Place.Left(22, 22), BuildingFigures.Icon(gain)));
            GameText.Create(line, "Caption", Place.Fill(30, 0, 46, 0), "info." + gain, 16, Palette.InkSoft, Align.Left).TextField.Fit = TextFit.Shrink;
            return GameText.Create(line, "Value", Place.Fill(), 17, Palette.Ink, Align.Right);
        })];
        Price = MoneyTag(Ui.IconButton(box, "Buy", Place.Bottom(180, 58, 18), "ui/button gold", OnItemClicked));
    }

    protected override PricePlate Price { get; }
    protected override Tweener RaysTweener { get; }

    public void Initialize(Game game, BuildingProperties building, QELTStoreProduct product, Action<QELTStoreProduct> onClick)
    {
        (_game, _buildingProperties) = (game, building);
        _name.LocalizedString = building.LocalizedName;
        _image.Initialize(building, Width);
        BuildingFigures figures = new(building, null);
        for (int i = 0; i < Gains.Length; i++) _gains[i].LocalizedString = figures.Value(Gains[i]);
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
