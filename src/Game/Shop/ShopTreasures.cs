namespace Lanting;

/// <summary>What the shop sells for money. The wares are made once and from then on only shown and hidden.</summary>
public sealed class ShopTreasures
{
    readonly Dictionary<ShopType, List<ShopItem>> _sortedStoreProductViews = [];
    readonly SceneObject _currencyIapItemParent, _chestItemParent, _landmarkIapItemParent, _packItemParent, _cardItemParent;
    Game _game = null!;
    IAPStore _store = null!;
    PurchaseHandler _purchaseHandler = null!;

    public ShopTreasures(SceneObject scrollView)
    {
        _currencyIapItemParent = Row(scrollView, "Packs");
        _chestItemParent = Row(scrollView, "Chests");
        _landmarkIapItemParent = Row(scrollView, "Landmarks");
        _packItemParent = Row(scrollView, "GiftPacks");
        _cardItemParent = Row(scrollView, "Cards");
    }

    public IReadOnlyList<ShopItem> this[ShopType category] => _sortedStoreProductViews[category];

    public void Initialize(Game game, IAPStore store, PurchaseHandler purchaseHandler)
    {
        (_game, _store, _purchaseHandler) = (game, store, purchaseHandler);
        foreach (ShopItem item in _sortedStoreProductViews.Values.SelectMany(items => items)) item.Owner.Destroy();
        CreateIapItems(ShopType.Shop_gold, StoreProductCategory.Shop, GameState.GoldCurrency);
        CreateIapItems(ShopType.Shop_goldSale, StoreProductCategory.ShopSale, GameState.GoldCurrency);
        CreateIapItems(ShopType.Shop_cash, StoreProductCategory.Shop, GameState.CashCurrency);
        CreateIapItems(ShopType.Shop_cashSale, StoreProductCategory.ShopSale, GameState.CashCurrency);
        CreateChests();
        CreateLandmarks();
        CreateGiftPacks();
        Hide();
    }

    /// <returns>What the list scrolls now.</returns>
    public RectTransform Show(ShopType category)
    {
        foreach (var (type, items) in _sortedStoreProductViews)
            foreach (ShopItem item in items) item.SetVisible(type == category);
        if (category is not (ShopType.Shop_shipin or ShopType.Shop_yueka)) _game.GameStats.CurrencyMenuWatched(1);
        return (category switch
        {
            ShopType.Shop_chests => _chestItemParent,
            ShopType.Shop_landmarks => _landmarkIapItemParent,
            ShopType.Shop_shipin => _packItemParent,
            ShopType.Shop_yueka => _cardItemParent,
            _ => _currencyIapItemParent
        }).Rect;
    }

    public void Hide()
    {
        foreach (ShopItem item in _sortedStoreProductViews.Values.SelectMany(items => items)) item.SetVisible(false);
    }

    /// <summary>A pack that holds both currencies stands on both tabs.</summary>
    void CreateIapItems(ShopType type, StoreProductCategory category, string currency)
    {
        QELTStoreProduct[] packs = _store.GetProducts(product => product.Category == category && product.Currencies.ContainsApproximate(currency));
        List<ShopItem> items = _sortedStoreProductViews[type] = [];
        // The best value stands first, beside the keeper.
        for (int i = packs.Length - 1; i >= 0; i--)
        {
            CurrencyIAPShopItem item = CurrencyIAPShopItem.Template.Create<CurrencyIAPShopItem>(_currencyIapItemParent);
            item.Initialize(packs[i], type, i, Buy, category == StoreProductCategory.ShopSale);
            items.Add(item);
        }
    }

    void Buy(QELTStoreProduct product) => _purchaseHandler.InitiatePurchase(product);

    void CreateChests()
    {
        TreasureChestManager chests = _game.TreasureChestManager;
        WoodenChestShopItem wooden = WoodenChestShopItem.Template.Create<WoodenChestShopItem>(_chestItemParent);
        wooden.Initialize(chests, chests.OpenWoodenChest);
        List<ShopItem> items = _sortedStoreProductViews[ShopType.Shop_chests] = [wooden];
        foreach (TreasureChest chest in TreasureChestManager.PaidChestTypes.Select(chests.GetChest).OfType<TreasureChest>())
        {
            if (ProductOf(chest) is not { } product)
            {
                Log.Warn($"Cannot find chest IAP with game product name '{chest.Properties.IAPGameProductName}'.");
                continue;
            }
            RegularChestShopItem item = RegularChestShopItem.Template.Create<RegularChestShopItem>(_chestItemParent);
            item.Initialize(chest, product, OnChestKeysClick, Buy, (shown, itsProduct) =>
                _game.PopupManager.RequestPopup(new TreasureChestContentsPopupRequest(shown, _purchaseHandler, itsProduct)));
            items.Add(item);
        }
    }

    QELTStoreProduct? ProductOf(TreasureChest chest) =>
        _store.FindProduct(product => product.Category == StoreProductCategory.Chest && product.GameProductName == chest.Properties.IAPGameProductName);

    /// <summary>Keys or money, as long as there are keys.</summary>
    void OnChestKeysClick(TreasureChest chest)
    {
        QELTStoreProduct product = ProductOf(chest)!;
        Currency keys = chest.Properties.Cost.WithoutEmpty().GetCurrency(0);
        MoneyPrice money = product.PriceTag;
        GenericPopupRequest confirm = new GenericPopupRequest("buy_chest_confirm", enqueue: false) { WantsClick = true }
            .SetTexts(chest.Name, Localization.Format(Localization.Key("buy_chest_confirm"), chest.Name))
            .SetIcon(Pictures.Get($"sign/{chest.Properties.TreasureChestType}Chest"));
        if (chest.CanAfford) confirm
            .SetGreenButton(Pay(Localization.Integer(keys.Value)), null, () => _game.TreasureChestManager.BuyChestWithKeys(chest), Pictures.Get($"currency/{keys.ToCurrencyType()} Smallest"))
            .SetRedButton(Pay(money.Amount), null, () => Buy(product), money.Icon);
        else confirm.SetGreenButton(Pay(money.Amount), null, () => Buy(product), money.Icon).SetRedCancelButton();
        _game.PopupManager.RequestPopup(confirm);

        static ILocalizedString Pay(ILocalizedString price) => Localization.Format(Localization.Key("shop.pay"), price);
    }

    void CreateLandmarks()
    {
        List<ShopItem> items = _sortedStoreProductViews[ShopType.Shop_landmarks] = [];
        if (!_game.Properties.FeatureFlagProperties.LandmarkIAPsEnabled) return;
        QELTStoreProduct[] products = _store.GetProducts(product => product.Category == StoreProductCategory.Landmark);
        foreach (LandmarkBuildingProperties landmark in _game.Properties.AllLandmarkBuildings.OrderBy(landmark => landmark.LocalizedName.Translate(), StringComparer.Ordinal))
        {
            if (Array.Find(products, product => product.LandmarkName == landmark.BaseKey) is not { } product)
            {
                Log.Warn($"Cannot find landmark IAP for landmark with name '{landmark.BaseKey}'.");
                continue;
            }
            LandmarkIAPShopItem item = LandmarkIAPShopItem.Template.Create<LandmarkIAPShopItem>(_landmarkIapItemParent);
            item.Initialize(_game, landmark, product, Buy);
            items.Add(item);
        }
    }

    void CreateGiftPacks()
    {
        GiftPackManager goods = _game.GiftPackManager;
        List<ShopItem> packs = _sortedStoreProductViews[ShopType.Shop_shipin] = [], cards = _sortedStoreProductViews[ShopType.Shop_yueka] = [];
        for (int i = 0; i < goods.Packs.Count; i++)
        {
            LiBaoBuilding item = LiBaoBuilding.Template.Create<LiBaoBuilding>(_packItemParent);
            item.ShowLiBao(i, goods.Packs[i], _purchaseHandler.Pay);
            packs.Add(item);
        }
        for (int i = 0; i < goods.Cards.Count; i++)
        {
            LiBaoBuilding item = LiBaoBuilding.Template.Create<LiBaoBuilding>(_cardItemParent);
            item.ShowYueKa(i, goods, _purchaseHandler.Pay);
            cards.Add(item);
        }
    }

    static SceneObject Row(SceneObject scrollView, string name)
    {
        SceneObject row = Ui.Box(scrollView, name, Place.TopLeft(0, ShopPopup.ListHeight));
        row.Add(new Row { Spacing = 8 });
        row.Add(new FitToContent { Width = true });
        return row;
    }
}
