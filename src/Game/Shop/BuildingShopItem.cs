namespace Lanting;

/// <summary>A building on sale, or one that a later level opens. Its picture stands free, what it brings is told below. The list fills the same few cards again and again.</summary>
public sealed class BuildingShopItem : ShopItem, IPointerClickHandler
{
    public const float Width = 207, Height = 214;

    const float SceneHeight = 114, NameHeight = 24, MaxImageWidth = 172, FactsWidth = 183, FactHeight = 22, IncomeWidth = 75, GainWidth = 53, FindWidth = 22;

    public static readonly Template Template = Ui.View("BuildingShopItem", Place.TopLeft(Width, Height), box => new BuildingShopItem(box));

    readonly Image _card, _backdrop, _currencyIcon, _material, _equipment, _gainIcon;
    readonly Button _backgroundButton, _buyButton;
    readonly SceneObject _scene, _newLabel, _moreLabel, _laterLabel, _lock, _unlockLevelContainer, _built;
    readonly BuildingImage _buildingImage;
    readonly Tweener _rattle;
    readonly RectTransform _incomePlate, _gainPlate;
    readonly LocalizedText _buildingNameLabel, _sizeLabel, _level, _gain, _income, _price, _later;
    Action? _onBuy;

    BuildingShopItem(SceneObject box)
    {
        _card = box.Add(new Image { Sprite = Pictures.Get("ui/card") });
        _backgroundButton = box.Add<Button>();
        _backgroundButton.Clicked += OnItemClicked;
        _scene = Ui.Box(box, "Scene", Place.TopStrip(SceneHeight, 11, 12, 12));
        _scene.Add<ClipArea>();
        _backdrop = Pieces.Passive(Ui.Image(_scene, "Backdrop", Place.Fill()));
        _buildingImage = Ui.Box(_scene, "Building", Place.Fill(0, 3, 0, 3)).Add<BuildingImage>();

        SceneObject facts = Ui.Box(box, "Facts", Place.Top(FactsWidth, FactHeight, 147));
        (_incomePlate, _, _income) = Fact(facts, "Income", "currency/Cash Smallest");
        (_gainPlate, _gainIcon, _gain) = Fact(facts, "Gain");
        _material = Pieces.Passive(Ui.Image(_gainPlate.Owner, "Material", Place.Right(FindWidth, FindWidth, -FindWidth)));
        _equipment = Pieces.Passive(Ui.Image(_gainPlate.Owner, "Equipment", Place.Right(FindWidth, FindWidth, -FindWidth)));
        _sizeLabel = GameText.Create(facts, "Size", Place.RightStrip(30), 14, Palette.InkSoft, Align.Right);
        _newLabel = Pieces.Passive(Ui.Image(_scene, "New", Place.TopRight(46, 25, 2, 3), "ui/badge wide")).Owner;
        GameText.Create(_newLabel, "Text", Place.Fill(2, 0, 2, 3), "shop.new", 13, Color.White).TextField.Fit = TextFit.Shrink;
        _moreLabel = Pieces.Passive(Ui.Image(_scene, "More", Place.TopRight(102, 26, 2, 3), "ui/pill")).Owner;
        Pieces.Passive(Ui.Image(_moreLabel, "Icon", Place.Left(24, 24, 5, 1), "currency/Cash Smallest"));
        GameText.Create(_moreLabel, "Text", Place.Fill(29, 0, 8, 3), "shop.more", 13, Palette.PaperLight).TextField.Fit = TextFit.Shrink;
        _laterLabel = Pieces.Passive(Ui.Image(_scene, "Later", Place.TopRight(102, 26, 2, 3), "ui/pill")).Owner;
        Pieces.Passive(Ui.Image(_laterLabel, "Icon", Place.Left(24, 24, 5, 1), "currency/Cash Smallest"));
        _later = GameText.Create(_laterLabel, "Text", Place.Fill(29, 0, 8, 3), 13, Palette.PaperLight);
        _later.TextField.Fit = TextFit.Shrink;
        _built = Pieces.Passive(Ui.Image(_scene, "Built", Place.TopRight(28, 28, 4, 32), "icon/tick")).Owner;

        _buildingNameLabel = GameText.Title(box, "Name", Place.TopStrip(NameHeight, 125, 10, 10), 17, Palette.Ink);
        _buyButton = Ui.IconButton(box, "Buy", Place.Bottom(158, 40, 5), "ui/button gold", () => _onBuy?.Invoke());
        _price = Pieces.Price(_buyButton, "currency/Cash Medium", 106);
        _currencyIcon = _price.Owner.Parent!.Find("Icon")!.Need<Image>();
        _unlockLevelContainer = Pieces.Passive(Ui.Image(box, "Locked", Place.Bottom(166, 40, 5), "ui/button disabled")).Owner;
        _lock = Pieces.Passive(Ui.Image(_unlockLevelContainer, "Lock", Place.Left(30, 30, 8, 3), "icon/lock")).Owner;
        _rattle = _lock.Add(new Tweener(new TransformRotationZTweenerTrack(_lock.Transform) { To = 16, Duration = 0.45f, Curve = Curves.Shake }));
        _level = GameText.Create(_unlockLevelContainer, "Level", Place.Fill(40, 2, 12, 7), 15, Palette.PaperLight);
        _level.TextField.Fit = TextFit.Shrink;
        _level.Owner.Add(new Outline { Color = Palette.Edge, Width = 1.4f });
    }

    public void Init(BuildingProperties kind, Currency price, GameState purse, bool locked, bool isNew, bool isBuilt, Action<BuildingProperties> onClick, Action<BuildingProperties, Currency> onBuy)
    {
        int playerLevel = purse.Level;
        bool isUnlocked = kind.IsUnlocked(playerLevel), isFree = price.Value == 0;
        locked |= !isUnlocked;
        int unlockLevel = locked && isUnlocked ? kind.GetNextUnlockLevel(playerLevel) : ShopBuildings.FirstLevel(kind);
        Initialize(() => onClick(kind));
        _onBuy = () => onBuy(kind, price);
        _price.TextField.Color = isFree || purse.CanAfford(price) ? Palette.PaperLight : Palette.Short;
        _price.LocalizedString = isFree ? Localization.Key("free") : Localization.Integer(price.Value);

        _scene.Rect.Set(Place.TopStrip(locked ? SceneHeight + NameHeight - 3 : SceneHeight, 11, 12, 12));
        _card.Sprite = Pictures.Get(BuildingImage.RarityOf(kind) is { } rarity ? "ui/card " + rarity : "ui/card");
        _backdrop.Sprite = BuildingImage.BackdropOf(kind);
        _backdrop.Material = locked ? Material.Grey : Material.Normal;
        _buildingImage.Initialize(kind, MaxImageWidth, locked ? Material.Grey : Material.Normal);
        _sizeLabel.LocalizedString = Localization.Literal($"{kind.Size.u}×{kind.Size.v}");
        _newLabel.Active = isNew;
        // The same house stands among those on sale, too.
        _moreLabel.Active = locked && isUnlocked;
        // For jade only because the player has all that ingots buy by now.
        _laterLabel.Active = !locked && !kind.IsGoldBuilding && price.IsMatchingName(GameState.GoldCurrency) && kind.GetNextUnlockLevel(playerLevel) != int.MaxValue;
        _later.LocalizedString = Localization.Format(Localization.Key("shop.later"), Localization.Integer(kind.GetNextUnlockLevel(playerLevel)));
        _built.Active = isBuilt;
        BuildingImage.ShowYield(_material, "material", kind.SuiPianBuilding);
        BuildingImage.ShowYield(_equipment, "equipment", kind.ZhuangBeiBuilding);
        ShowGain(kind);

        // What a later level opens keeps its name to itself; its picture takes the room.
        _buildingNameLabel.Owner.Active = !locked;
        _buildingNameLabel.LocalizedString = kind.LocalizedName;
        _level.LocalizedString = Localization.Format(Localization.Key("card.unlock"), Localization.Integer(unlockLevel));
        _backgroundButton.Interactable = !locked;
        _buyButton.Owner.Active = !locked;
        _unlockLevelContainer.Active = locked;
        // Ingots are gold, jade is green, here as on any other button.
        _buyButton.Owner.Need<Image>().Sprite = Pictures.Get(price.IsMatchingName(GameState.GoldCurrency) ? "ui/button" : "ui/button gold");
        _currencyIcon.Owner.Active = !isFree;
        if (!isFree) _currencyIcon.Sprite = CurrencySpriteAssetCollection.GetCurrencySprite(price, CurrencySpriteSize.Smallest);
    }

    /// <summary>Too early: the lock holds, and says so.</summary>
    public void OnPointerClick(PointerEvent e)
    {
        if (!_unlockLevelContainer.Active) return;
        AudioManager.Play(Clip.TreasureChestIdleWiggle);
        _rattle.Restart();
    }

    static (RectTransform Box, Image Icon, LocalizedText Amount) Fact(SceneObject facts, string name, string? icon = null)
    {
        SceneObject box = Ui.Box(facts, name, Place.LeftStrip(IncomeWidth));
        Image picture = Pieces.Passive(Ui.Image(box, "Icon", Place.Left(FactHeight, FactHeight), icon));
        LocalizedText amount = GameText.Create(box, "Amount", Place.Fill(FactHeight + 1), 15, Palette.Ink, Align.Left);
        amount.TextField.Fit = TextFit.Shrink;
        return (box.Rect, picture, amount);
    }

    /// <summary>What the first level gives the town.</summary>
    void ShowGain(BuildingProperties kind)
    {
        BuildingProperty gain = kind switch
        {
            ResidentialBuildingProperties => BuildingProperty.People,
            CommercialBuildingProperties => BuildingProperty.Employees,
            LandmarkBuildingProperties => BuildingProperty.BoostPercentage,
            _ => BuildingProperty.Happiness
        };
        _gainIcon.Sprite = Pictures.Get(BuildingFigures.Icon(gain));
        _gain.LocalizedString = Localization.Format(Localization.Key("plus"), new BuildingFigures(kind, null).Value(gain));
        // Cycles differ: by the minute shops can be compared.
        _incomePlate.Owner.Active = kind is CommercialBuildingProperties { IncomeAMinute: > 0 };
        _gainPlate.Set(_incomePlate.Owner.Active ? Place.LeftStrip(GainWidth, left: IncomeWidth) : Place.LeftStrip(IncomeWidth));
        if (kind is CommercialBuildingProperties shop) _income.LocalizedString = Localization.Format(Localization.Key("shop.income"), Localization.Integer(shop.IncomeAMinute));
    }
}
