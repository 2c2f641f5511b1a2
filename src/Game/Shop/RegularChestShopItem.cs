namespace Lanting;

/// <summary>A silver, gold or platinum chest, for keys or for money.</summary>
public sealed class RegularChestShopItem : ChestShopItem
{
    public static readonly Template Template = CreateTemplate(box => new RegularChestShopItem(box));

    readonly ParticleSystem _particles;
    readonly Tweener _iconInTweener, _iconOutTweener;
    readonly Button _keyButton;
    readonly LocalizedText _keyPrice;
    readonly PricePlate _price;
    TreasureChest _treasureChest = null!;
    QELTStoreProduct _storeProduct = null!;
    Action<QELTStoreProduct>? _onIAPClicked;
    Action<TreasureChest>? _onKeysClicked;
    Action<TreasureChest, QELTStoreProduct>? _onContentsClicked;

    RegularChestShopItem(SceneObject box) : base(box, "gold")
    {
        _particles = Ui.Box(Scene, "Sparks", Place.Center(0, 0)).Add(new ParticleSystem(new ParticleLook
        {
            Picture = "ui/light", Rate = 14, Loops = true, Life = (0.6f, 1.2f), Speed = (10, 50), Size = (0.2f, 0.5f), Area = new Vector2(140, 130),
            InWorld = false, Material = Material.Additive, Colors = [Palette.Gilded, Palette.Gold, new Color(242, 185, 63, 0)]
        }));
        Transform chest = ChestImage.Transform;
        _iconInTweener = ChestImage.Owner.Add(new Tweener(new TransformScaleTweenerTrack(chest) { From = Vector3.One, To = new Vector3(1.08f, 1.08f, 1), Duration = 0.9f }));
        _iconOutTweener = ChestImage.Owner.Add(new Tweener(new TransformScaleTweenerTrack(chest) { From = new Vector3(1.08f, 1.08f, 1), To = Vector3.One, Duration = 0.9f }));
        _iconInTweener.FinishedPlaying += _ => _iconOutTweener.Play();
        _iconOutTweener.FinishedPlaying += _ => _iconInTweener.Play();

        Ui.IconButton(box, "Contents", Place.TopRight(42, 42, 14, 184), "menu/quests", OnContentsClicked);
        _keyButton = Ui.IconButton(box, "Keys", Place.Bottom(164, 54, 76), "ui/button", OnKeysClicked);
        _keyPrice = Pieces.Price(_keyButton, "currency/GoldKey Medium");
        _price = MoneyTag(Ui.IconButton(box, "Buy", Place.Bottom(164, 54, 18), "ui/button gold", OnIAPClicked));
    }

    public override TreasureChestType TreasureChestType => _treasureChest.Properties.TreasureChestType;

    public void Initialize(TreasureChest chest, QELTStoreProduct product, Action<TreasureChest> onKeysClicked, Action<QELTStoreProduct> onIAPClicked, Action<TreasureChest, QELTStoreProduct> onContentsClicked)
    {
        (_treasureChest, _storeProduct) = (chest, product);
        (_onKeysClicked, _onIAPClicked, _onContentsClicked) = (onKeysClicked, onIAPClicked, onContentsClicked);
        base.Initialize(OnKeysClicked);
        _price.Show(product.PriceTag);
        Show(chest.Name);
        ShowBanner(TreasureChestType == TreasureChestType.Gold ? "iap.popular_choice" : null);
        Pieces.ShowAmount(_keyPrice, chest.Properties.Cost.WithoutEmpty().GetCurrency(0));
        _particles.Owner.Active = TreasureChestType == TreasureChestType.Platinum;
    }

    public override void SetVisible(bool visible)
    {
        base.SetVisible(visible);
        if (visible) ShowWhetherAffordable();
        if (TreasureChestType != TreasureChestType.Platinum) return;
        _iconInTweener.StopIfPlaying();
        _iconOutTweener.StopIfPlaying();
        if (!visible) return;
        _iconInTweener.Play();
        _particles.Play();
    }

    public void ShowWhetherAffordable() => _keyButton.Interactable = _treasureChest.CanAfford;

    public void OnKeysClicked() => _onKeysClicked?.Invoke(_treasureChest);
    public void OnIAPClicked() => _onIAPClicked?.Invoke(_storeProduct);
    public void OnContentsClicked() => _onContentsClicked?.Invoke(_treasureChest, _storeProduct);
}
