namespace Lanting;

/// <summary>One place of the warehouse: taken, free or still to be bought. The whole card does what its button does.</summary>
public sealed class BuildingWarehouseItem : Component
{
    public static readonly Vector2 Size = new(196, 230);
    public static readonly Template Template = Ui.View("WarehouseItem", Place.TopLeft(Size.X, Size.Y), box => new BuildingWarehouseItem(box));

    readonly Image _rays, _lock;
    readonly BuildingImage _buildingImage;
    readonly LocalizedText _description, _level, _trouble, _count, _buttonText, _price;
    readonly Button _backgroundButton, _button;
    readonly ButtonStyleView _buttonStyle;
    readonly SceneObject _pricePlate;
    Action? _onClick;

    BuildingWarehouseItem(SceneObject box)
    {
        box.Add(new Image { Sprite = Pictures.Get("ui/card") });
        _backgroundButton = box.Add<Button>();
        _backgroundButton.Clicked += OnClick;
        _rays = Pieces.Passive(Ui.Image(box, "Rays", Place.Center(190, 150, 0, 32), "ui/glow"));
        _buildingImage = Ui.Box(box, "Building", Place.Fill(14, 12, 14, 97)).Add(new BuildingImage { Room = Place.Fill(0, 26, 0, 0) });
        _description = GameText.Create(box, "Description", Place.BottomStrip(26, 63, 12, 12), 18, Palette.Ink);
        _description.TextField.Fit = TextFit.Shrink;
        _level = GameText.Create(box, "Level", Place.TopRight(90, 24, 16, 14), 17, Palette.Lacquer, Align.Right);
        _trouble = GameText.Create(box, "Trouble", Place.TopRight(110, 24, 16, 14), 17, Palette.Lacquer, Align.Right);
        _trouble.Owner.Add(new Outline { Color = Palette.PaperLight, Width = 2 });
        _count = GameText.Create(box, "Count", Place.BottomLeft(70, 28, 18, 92), 20, Palette.PaperLight, Align.Left);
        _count.Owner.Add(new Outline { Color = Palette.Ink, Width = 2 });
        _lock = Pieces.Passive(Ui.Image(box, "Lock", Place.Center(50, 50, 34, 6), "icon/lock"));
        _button = Ui.IconButton(box, "Button", Place.Bottom(160, 48, 12), "ui/button", OnClick);
        _buttonStyle = _button.Owner.Add(new ButtonStyleView(_button.Owner.Need<Image>()));
        _buttonText = GameText.Caption(_button, 22);
        _price = Pieces.Price(_button, "currency/Cash Smallest", 132);
        _pricePlate = _price.Owner.Parent!;
    }

    public RectTransform MaskTransform => Rect;

    /// <param name="count">How many of the same stand behind this card.</param>
    /// <param name="hasGround">The open island has ground for it. Else the button leads to one that has.</param>
    /// <param name="hasRoom">A plot of it is free, too. Else the player sees what is in the way, or what land he could buy. A word in the corner tells before.</param>
    public void InitPopulatedSlot(BuildingProperties kind, int level, int count, bool hasGround, bool hasRoom, Action onClick)
    {
        _buildingImage.Initialize(kind);
        Fill(kind.LocalizedName, onClick, !hasRoom ? ButtonStyleType.Grey : kind.IsGoldBuilding ? ButtonStyleType.ShopGold : kind.Type == "landmark" ? ButtonStyleType.ShopPurple : ButtonStyleType.ShopGreen);
        _rays.Owner.Active = false;
        _level.Owner.Active = level > 0;
        _level.LocalizedString = Localization.Format(Localization.Key("level_x"), Localization.Integer(level));
        _count.Owner.Active = count > 1;
        _count.LocalizedString = Localization.Literal($"×{count}");
        _trouble.Rect.Set(Place.TopRight(110, 24, 16, level > 0 ? 38 : 14));
        _trouble.LocalizedString = hasRoom ? Localization.EmptyLocalizedString
            : hasGround ? Localization.Key("warehouse.full") : Localization.Format(Localization.Key("warehouse.elsewhere"), kind.SurfaceType.ToLocalizedString());
        _buttonText.LocalizedString = Localization.Key("warehouse_place_object");
    }

    public void InitUnlockedSlot()
    {
        ShowPlace(Material.Normal);
        Fill(Localization.Key("slot_empty"), null, ButtonStyleType.ShopGreen);
    }

    /// <param name="onClick">None while the place before it isn't bought.</param>
    public void InitLockedSlot(int price, Action? onClick)
    {
        ShowPlace(onClick == null ? Material.Grey : Material.Normal);
        Fill(onClick == null ? Localization.Key("unlock_previous_slot") : Localization.Key("buy"), onClick, onClick == null ? ButtonStyleType.Grey : ButtonStyleType.ShopGreen);
        _lock.Owner.Active = onClick == null;
        _button.Owner.Active = true;
        if (onClick == null) _buttonText.LocalizedString = Localization.Key("buy");
        _pricePlate.Active = onClick != null;
        _price.LocalizedString = Localization.Integer(price);
    }

    public void OnClick() => _onClick?.Invoke();

    void ShowPlace(Material material) => _buildingImage.Initialize(UISpriteAssetCollection.GetAsset(UISpriteType.WarehouseSlot), null, 130, material);

    void Fill(ILocalizedString description, Action? onClick, ButtonStyleType style)
    {
        _onClick = onClick;
        _description.LocalizedString = description;
        _rays.Owner.Active = true;
        _level.Owner.Active = _count.Owner.Active = _lock.Owner.Active = _pricePlate.Active = false;
        _trouble.LocalizedString = _buttonText.LocalizedString = Localization.EmptyLocalizedString;
        _backgroundButton.Interactable = _button.Interactable = _button.Owner.Active = onClick != null;
        _buttonStyle.ApplyStyle(style);
    }
}
