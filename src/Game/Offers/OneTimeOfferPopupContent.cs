namespace Lanting;

/// <summary>The offer itself: its old price is struck out, counts down to the new one, and a badge tells the difference.</summary>
public sealed class OneTimeOfferPopupContent : Component
{
    readonly BuildingImage _buildingImage;
    readonly Image _chestImage, _strike;
    readonly LocalizedText _name, _originalPrice, _discountedPrice, _badgeText;
    readonly SceneObject _keys, _savings, _badge;
    readonly Image _priceIcon;
    readonly LocalizedText _keyAmount;
    readonly NumberTweenHelper _priceTweener;
    readonly Tweener _strikeTweener, _badgeTweener, _priceBounce;
    decimal _normal, _discounted;

    public OneTimeOfferPopupContent(SceneObject box, Action buy)
    {
        SceneObject scene = Ui.Image(box, "Scene", Place.TopStrip(296, 0, 4, 10), "ui/slot gold").Owner;
        SceneObject air = Ui.Box(scene, "Air", Place.Fill(6, 6, 6, 6));
        air.Add(new ClipArea());
        Image rays = Pieces.Passive(Ui.Image(air, "Rays", Place.Center(900, 900), "scene/rays"));
        rays.Color = new Color(255, 205, 110, 170);
        SceneObject picture = Ui.Box(scene, "Picture", Place.Fill(20, 12, 20, 12));
        Picture = picture.Transform;
        _buildingImage = Ui.Box(picture, "Building", Place.Fill()).Add(new BuildingImage { AllowUpscale = true });
        _chestImage = Pieces.Passive(Ui.Image(picture, "Chest", Place.Center(230, 230)));
        Image badge = Pieces.Passive(Ui.Image(scene, "Badge", Place.TopRight(124, 112, -2, 6), "ui/shield large"));
        _badge = badge.Owner;
        _badgeText = GameText.Title(_badge, "Discount", Place.Fill(6, 14, 6, 38), 32, Palette.Lacquer);

        _name = GameText.Title(box, "Name", Place.TopStrip(40, 304, 10, 10), 28, Palette.Ink);
        SceneObject old = Ui.Box(box, "OriginalPrice", Place.Bottom(130, 36, 40, -186));
        _originalPrice = GameText.Create(old, "Amount", Place.Fill(), 26, Palette.InkSoft);
        _strike = Pieces.Passive(Ui.Image(old, "Strike", new Place(new Vector2(0.5f), new Vector2(0.5f), new Vector2(0.5f), Vector2.Zero, new Vector2(110, 4))));
        _strike.Color = Palette.Lacquer;
        _strike.Transform.LocalAngles = new Vector3(0, 0, -6);
        _keys = Ui.Box(box, "KeyPrice", Place.Bottom(150, 40, 38, 200));
        _keyAmount = Pieces.Counter(_keys, "Keys", Place.Fill(16), "currency/GoldKey Medium");

        BuyButton = Ui.IconButton(box, "Buy", Place.Bottom(230, 72, 22), "ui/button gold", buy);
        SceneObject plate = Pieces.Passive(Ui.Image(BuyButton.Owner, "Price", Place.Center(156, 36, 0, 3), "ui/price")).Owner;
        _priceIcon = Pieces.Passive(Ui.Image(plate, "Icon", Place.Left(38, 38, 8)));
        _discountedPrice = GameText.Create(plate, "Amount", Place.Fill(44, 0, 12, 1), 26, Palette.PaperLight);
        _savings = SavingsBox.Line(box, Place.BottomStrip(20));
        _priceTweener = box.Add(new NumberTweenHelper(_discountedPrice.TextField) { TweenTime = 0.7f });

        _strikeTweener = old.Add(new Tweener(new TransformScaleXTweenerTrack(_strike.Transform) { From = 0, To = 1, Duration = 0.3f }));
        _badgeTweener = _badge.Add(new Tweener(
            Scaling.Pop(_badge.Transform, 2.4f, 0.35f),
            new TransformRotationZTweenerTrack(_badge.Transform) { From = -30, To = 10, Duration = 0.35f }));
        _priceBounce = plate.Add(new Tweener(Scaling.Swell(plate.Transform, 1.18f, 0.35f)));
    }

    public Button BuyButton { get; }

    /// <summary>The part that makes an entrance.</summary>
    public Transform Picture { get; }

    public void Show(OneTimeOfferBuilding offer)
    {
        Begin(offer, true);
        (_normal, _discounted) = (offer.NormalPrice, offer.DiscountedPrice);
        _buildingImage.Initialize(offer.BuildingProperties!, 420);
        _name.LocalizedString = offer.BuildingProperties!.LocalizedName;
        _originalPrice.LocalizedString = Localization.Integer(_normal);
        ShowPrice(Pictures.Get("currency/Gold Medium"), Localization.Integer(_normal));
    }

    public void Show(OneTimeOfferTreasureChest offer)
    {
        Begin(offer, false);
        _normal = _discounted = 0;
        _chestImage.Sprite = UISpriteAssetCollection.GetChestSprite(offer.ChestType);
        _name.LocalizedString = TreasureChest.GetName(offer.ChestType);
        if (offer.OriginalChestIAP is { PriceTag: var before }) _originalPrice.LocalizedString = before.Words;
        if (offer.DiscountedChestIAP is { PriceTag: var now }) ShowPrice(now.Icon, now.Amount);
        Pieces.ShowAmount(_keyAmount, offer.KeyPrice.WithoutEmpty().GetCurrency(0));
    }

    public IEnumerator AnimateIn()
    {
        _strike.Rect.Size = new Vector2(_originalPrice.TextField.PreferredSize.X + 28, 4);
        _strikeTweener.Play();
        while (_strikeTweener.IsPlaying) yield return null;
        yield return Wait.Seconds(0.2f);
        if (_normal > 0)
        {
            _priceTweener.TweenTo(_normal, _discounted);
            while (_priceTweener.Running) yield return null;
            _priceBounce.Play();
        }
        _badge.Active = true;
        _badgeTweener.Play();
        AudioManager.Play(Clip.RewardPling);
    }

    public void StopAnimation()
    {
        foreach (Tweener tweener in new[] { _strikeTweener, _badgeTweener, _priceBounce }) tweener.StopAndReset(false);
        _priceTweener.StopTweening();
        _badge.Active = false;
    }

    void Begin(OneTimeOfferBase offer, bool isBuilding)
    {
        StopAnimation();
        _badgeText.LocalizedString = Localization.Percentage(-offer.CurrentDiscountPercentage, 0);
        // Jade is green, money gold, as on any other button.
        BuyButton.Owner.Need<Image>().Sprite = Pictures.Get(isBuilding ? "ui/button" : "ui/button gold");
        (_buildingImage.Owner.Active, _chestImage.Owner.Active, _keys.Active, _savings.Active) = (isBuilding, !isBuilding, !isBuilding, !isBuilding && SavingsBox.IsThere);
    }

    void ShowPrice(Sprite? icon, ILocalizedString amount)
    {
        _priceIcon.Owner.Active = icon != null;
        if (icon != null) _priceIcon.Sprite = icon;
        _discountedPrice.TextField.Rect.Set(Place.Fill(icon != null ? 44 : 12, 0, 12, 1));
        _discountedPrice.LocalizedString = amount;
    }
}
