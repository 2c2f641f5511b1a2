namespace Lanting;

/// <summary>One building on the stall: what it costs in keys and what it would cost without.</summary>
public sealed class KeyDealItem : Component
{
    const float Width = 238, Height = 340, MaxImageWidth = 200;

    public static readonly Template Template = Ui.View("KeyDealItem", Place.Center(Width, Height), box => new KeyDealItem(box));

    readonly SceneObject _purchasedBanner;
    readonly Image _card, _backdrop, _oldPriceIcon;
    readonly BuildingImage _buildingImage;
    readonly LocalizedText _categoryText, _nameText, _oldPriceText, _price;
    readonly Button _frameButton, _buyButton;
    readonly Tweener _inTweener, _changeTweener;
    GameState _gameState = null!;
    PopupManager _popupManager = null!;
    Action<KeyDeal> _onBuy = null!;
    KeyDeal? _deal;

    KeyDealItem(SceneObject box)
    {
        _card = box.Add(new Image { Sprite = Pictures.Get("ui/card") });
        _frameButton = box.Add<Button>();
        _frameButton.Clicked += OnClicked;
        SceneObject scene = Ui.Box(box, "Scene", Place.TopStrip(168, 12, 13, 13));
        scene.Add<ClipArea>();
        _backdrop = Pieces.Passive(Ui.Image(scene, "Backdrop", Place.Fill()));
        _buildingImage = Ui.Box(scene, "Building", Place.Fill(0, 4, 0, 4)).Add(new BuildingImage { AllowUpscale = true });
        _nameText = GameText.Title(box, "Name", Place.TopStrip(28, 184, 12, 12), 20, Palette.Ink);
        _categoryText = GameText.Create(box, "Category", Place.TopStrip(22, 210, 12, 12), 15, Palette.InkSoft);

        SceneObject oldPrice = Ui.Box(box, "OldPrice", Place.TopStrip(30, 234, 10, 10));
        oldPrice.Add(new Row { Spacing = 5, ChildAlign = Align.Center });
        _oldPriceIcon = Pieces.Passive(Ui.Image(oldPrice, "Icon", Place.Center(26, 26)));
        _oldPriceText = GameText.Create(oldPrice, "Amount", Place.Center(0, 26), 17, Palette.InkSoft);
        _oldPriceText.TextField.Fit = TextFit.OneLine;
        _oldPriceText.Owner.Add(new FitToContent { Width = true });
        _buyButton = Ui.IconButton(box, "Buy", Place.Bottom(186, 54, 16), "ui/button gold", OnClicked);
        _price = Pieces.Price(_buyButton, "currency/GoldKey Medium", 124);
        _purchasedBanner = Pieces.Passive(Ui.Image(box, "Purchased", Place.Center(130, 130, 0, 70), "ui/seal done")).Owner;
        _purchasedBanner.Transform.LocalAngles = new Vector3(0, 0, 12);

        CanvasGroup group = box.Add(new CanvasGroup());
        _inTweener = box.Add(new Tweener(
            Scaling.Pop(box.Transform, 0.6f, 0.3f),
            new CanvasGroupAlphaTweenerTrack(group) { From = 0, To = 1, Duration = 0.15f }));
        _changeTweener = box.Add(new Tweener(new TransformScaleXTweenerTrack(box.Transform) { From = 0, To = 1, Duration = 0.28f, Curve = Curves.Pop }));
    }

    public void Initialize(GameState gameState, PopupManager popupManager, Action<KeyDeal> onBuy) => (_gameState, _popupManager, _onBuy) = (gameState, popupManager, onBuy);

    public void AnimateIn(int place)
    {
        _changeTweener.StopIfPlaying();
        _inTweener.StopAndReset(false);
        After(0.08f * place, _inTweener.PlayIfStopped);
    }

    /// <summary>None leaves the place empty.</summary>
    public void Show(KeyDeal? deal)
    {
        bool isNew = _deal != null && deal != null && _deal != deal;
        _deal = deal is { Type: not KeyDealType.Invalid } ? deal : null;
        Owner.Active = _deal != null;
        if (_deal is not { BuildingProperties: { } building }) return;
        Material material = _deal.Purchased ? Material.Grey : Material.Normal;
        _card.Sprite = Pictures.Get(BuildingImage.RarityOf(building) is { } rarity ? "ui/card " + rarity : "ui/card");
        (_backdrop.Sprite, _backdrop.Material) = (BuildingImage.BackdropOf(building), material);
        _buildingImage.Initialize(building, MaxImageWidth, material);
        _nameText.LocalizedString = building.LocalizedName;
        _categoryText.LocalizedString = building.CategoryName;
        _purchasedBanner.Active = _deal.Purchased;

        bool isUnlocked = building.IsUnlocked(_gameState.Level);
        Currency cost = _deal.BuildingConstructionCost;
        _oldPriceIcon.Sprite = CurrencySpriteAssetCollection.GetCurrencySprite(isUnlocked ? cost.ToCurrencyType() : CurrencyType.XP, CurrencySpriteSize.Medium);
        _oldPriceIcon.Owner.Active = !_deal.Purchased;
        _oldPriceText.LocalizedString = _deal.Purchased ? Localization.Key("keydeals.bought") : isUnlocked
            ? Localization.Format(Localization.Key("keydeals.instead"), Localization.Integer(cost.Value))
            : Localization.Format(Localization.Key("keydeals.early"), Localization.Integer(building.GetNextUnlockLevel(_gameState.Level)));
        Pieces.ShowAmount(_price, _deal.Price);
        ShowPrice();
        if (!isNew || !IsActive) return;
        _changeTweener.Restart();
    }

    /// <summary>Whether it can be paid now. What can't may still be looked at by its frame, and its price keeps its colours: which stone is missing?</summary>
    public void ShowPrice()
    {
        if (_deal is not { BuildingProperties: { } building }) return;
        bool canBuy = !_deal.Purchased && _gameState.CanAfford(_deal.Price);
        (_frameButton.Interactable, _buyButton.Interactable) = (!_deal.Purchased, canBuy);
        _price.TextField.Color = canBuy ? Palette.PaperLight : Palette.Short;
        _buyButton.Owner.Active = !_deal.Purchased;
        _buyButton.Owner.Need<Image>().Sprite = Pictures.Get(building.IsGoldBuilding ? "ui/button gold" : "ui/button");
    }

    /// <summary>Nothing is spent before the player has seen the building and says yes.</summary>
    void OnClicked()
    {
        if (_deal is not { BuildingProperties: { } building } deal) return;
        _popupManager.RequestPopup(new BuildingPopupRequest1(building, BuildingPopupContent.Preview).SetGreenButton(() => _onBuy(deal), deal.Price));
    }
}
