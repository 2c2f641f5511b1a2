namespace Lanting;

/// <summary>What the shop sells for money. The wares are made once and from then on only shown and hidden.</summary>
public sealed class ShopTreasures
{
    static readonly ShopType[] IAPShopCategories =
        [ShopType.Shop_gold, ShopType.Shop_goldSale, ShopType.Shop_cash, ShopType.Shop_cashSale, ShopType.Shop_chests, ShopType.Shop_landmarks];

    readonly Dictionary<ShopType, List<ShopItem>> _sortedStoreProductViews = [];
    readonly SceneObject _currencyIapItemParent, _landmarkIapItemParent;
    Game _game = null!;
    IAPStore _store = null!;
    Action<QELTStoreProduct> _onClick = null!;

    public ShopTreasures(SceneObject scrollView)
    {
        _currencyIapItemParent = Row(scrollView, "Packs");
        _landmarkIapItemParent = Row(scrollView, "Landmarks");
    }

    public static bool IsFor(ShopType category) => IAPShopCategories.Contains(category);

    public IReadOnlyList<ShopItem> this[ShopType category] => _sortedStoreProductViews[category];

    public void Initialize(Game game, IAPStore store, Action<QELTStoreProduct> onClick)
    {
        (_game, _store, _onClick) = (game, store, onClick);
        CreateIapItems(ShopType.Shop_gold, StoreProductCategory.Shop, GameState.GoldCurrency);
        CreateIapItems(ShopType.Shop_goldSale, StoreProductCategory.ShopSale, GameState.GoldCurrency);
        CreateIapItems(ShopType.Shop_cash, StoreProductCategory.Shop, GameState.CashCurrency);
        CreateIapItems(ShopType.Shop_cashSale, StoreProductCategory.ShopSale, GameState.CashCurrency);
        CreateLandmarks();
        Hide();
    }

    /// <returns>What the list scrolls now.</returns>
    public RectTransform Show(ShopType category)
    {
        foreach (var (type, items) in _sortedStoreProductViews)
            foreach (ShopItem item in items) item.SetVisible(type == category);
        _game.GameStats.CurrencyMenuWatched(1);
        return (category == ShopType.Shop_landmarks ? _landmarkIapItemParent : _currencyIapItemParent).Rect;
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
        for (int i = 0; i < packs.Length; i++)
        {
            CurrencyIAPShopItem item = CurrencyIAPShopItem.Template.Create<CurrencyIAPShopItem>(_currencyIapItemParent);
            item.Initialize(packs[i], type, i, _onClick, category == StoreProductCategory.ShopSale);
            items.Add(item);
        }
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
            item.Initialize(_game, landmark, product, _onClick);
            items.Add(item);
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
