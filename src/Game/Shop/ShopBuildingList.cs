namespace Lanting;

/// <summary>The buildings of a tab: a long row of cards, of which only those in view exist.</summary>
public sealed class ShopBuildingList
{
    const int Rows = 2, ColumnsInView = 6, FirstCards = 10;
    const float Gap = 10, Pitch = BuildingShopItem.Width + Gap;

    readonly RecyclerGridLayoutGroup _recyclerView;
    readonly ShopGroundBar _grounds;
    readonly ShopCorner _corner;
    readonly HashSet<string> _badgeShopItems = [];
    Game _game = null!;
    ShopBuildings? _shopBuildings;
    int _lookedAt = -1;

    public ShopBuildingList(SceneObject scrollView, ShopGroundBar grounds)
    {
        _grounds = grounds;
        const int children = (ColumnsInView + 2) * Rows;
        _corner = new ShopCorner(scrollView);
        SceneObject pool = Ui.Box(scrollView, "Pool", Place.Fill());
        Content = Ui.Box(scrollView, "Buildings", Place.TopLeft(0, 0)).Rect;
        _recyclerView = Content.Owner.Add(new RecyclerGridLayoutGroup(pool.Add(new ObjectPool(BuildingShopItem.Template, children)))
        {
            Constraint = RecyclerConstraint.FixedRowCount, StartAxis = GridAxis.Vertical, ConstraintCount = Rows, RecyclerChildCount = children,
            CellSize = new Vector2(BuildingShopItem.Width, BuildingShopItem.Height), Spacing = new Vector2(Gap)
        });
    }

    public RectTransform Content { get; }

    /// <summary>The first card of the list, for guides to point at.</summary>
    public Transform? FirstItem { get; private set; }

    /// <summary>How far into the list the first and the last card stand that the player hasn't seen before; none without any.</summary>
    public (float First, float Last)? News
    {
        get
        {
            int[] news = [.. Enumerable.Range(0, _shopBuildings?.FirstLockedIndex ?? 0).Where(i => IsNew(_shopBuildings![i]))];
            return news is [var first, ..] ? (first / Rows * Pitch, news[^1] / Rows * Pitch) : null;
        }
    }

    public void Initialize(Game game) => _game = game;

    /// <summary>A new list begins at its start.</summary>
    public void Show(ShopType category)
    {
        TakeAway();
        _badgeShopItems.Clear();
        IReadOnlyList<BuildingProperties> kinds = KindsOf(category, _game.Properties);
        _grounds.OfferFor(kinds);
        _shopBuildings = List(kinds);
        Content.AnchoredPosition = Vector2.Zero;
        _recyclerView.Init(_shopBuildings.Count, InitBuildingItem);
        int columns = (_shopBuildings.Count + Rows - 1) / Rows;
        _corner.Show([.. Enumerable.Range(0, _shopBuildings.Count).Select(i => _shopBuildings[i]).Distinct()], category == ShopType.Shop_decorations, columns * Pitch - Gap);
    }

    /// <summary>What comes into view is seen from then on; as long as the list stays, it keeps its mark.</summary>
    /// <returns>Something was new.</returns>
    public bool LookAt(float width)
    {
        int first = (int)MathF.Round(-Content.AnchoredPosition.X / Pitch) * Rows, before = _badgeShopItems.Count;
        if (_shopBuildings == null || first == _lookedAt) return false;
        _lookedAt = first;
        int end = Math.Min(first + (int)MathF.Round(width / Pitch) * Rows, _shopBuildings.FirstLockedIndex);
        for (int i = Math.Max(first, 0); i < end; i++)
        {
            BuildingProperties kind = _shopBuildings[i];
            if (IsNew(kind) && _badgeShopItems.Add(kind.BaseKey)) _game.BuildingsManager.AddViewedBuilding(kind.BaseKey);
        }
        return _badgeShopItems.Count > before;
    }

    /// <summary>Has the first cards of a list painted together, before anyone looks.</summary>
    public IWait PaintAhead(ShopType category)
    {
        ShopBuildings buildings = List(KindsOf(category, _game.Properties));
        for (int i = 0; i < Math.Min(FirstCards, buildings.Count); i++) _ = BuildingImage.SpriteOf(buildings[i]);
        return Pictures.Load(TownPictures.Buildings);
    }

    /// <summary>All cards go back, and with them the marks of what is new.</summary>
    public void Clear()
    {
        _badgeShopItems.Clear();
        TakeAway();
    }

    public static IReadOnlyList<BuildingProperties> KindsOf(ShopType category, Properties properties) => category switch
    {
        ShopType.Shop_residential => properties.AllResidentialBuildings,
        ShopType.Shop_commercial => properties.AllCommercialBuildings,
        ShopType.Shop_community => properties.AllCommunityBuildings,
        ShopType.Shop_landmarks => properties.AllLandmarkBuildings,
        _ => properties.AllDecorationBuildings
    };

    ShopBuildings List(IReadOnlyList<BuildingProperties> kinds) => new(kinds, _grounds.GroundFor(kinds), _game.GameState, _game.GameStats, _game.BuildingWarehouseManager,
        _game.Properties.FeatureFlagProperties.CashBuildingsForGoldAfterMaxEnabled);

    bool InitBuildingItem(SceneObject item, int index)
    {
        if (_shopBuildings == null || index < 0 || index >= _shopBuildings.Count) return false;
        if (index == 0) FirstItem = item.Transform;
        BuildingProperties kind = _shopBuildings[index];
        bool locked = index >= _shopBuildings.FirstLockedIndex;
        item.Need<BuildingShopItem>().Init(kind, kind.GetConstructionCost(_game.GameState, _game.GameStats, _game.BuildingWarehouseManager), _game.GameState,
            locked, !locked && IsNew(kind), _game.GameStats.NumberOf(kind.BaseKey) > 0, OnBuildingItemClick, OnPriceClick);
        return true;
    }

    void TakeAway()
    {
        _corner.Hide();
        _recyclerView.PushInstances();
        (_shopBuildings, _lookedAt) = (null, -1);
    }

    bool IsNew(BuildingProperties kind) => kind is not DecorationBuildingProperties && (_badgeShopItems.Contains(kind.BaseKey) || _game.BuildingsManager.IsNew(kind));

    /// <summary>The popup of the kind shows it closer, and sells it.</summary>
    void OnBuildingItemClick(BuildingProperties kind) => _game.PopupManager.RequestPopup(new BuildingPopupRequest1(kind, BuildingPopupContent.Preview));

    /// <summary>A kind that was built before needs no window that describes it: the next one is in the hand at once.</summary>
    void OnPriceClick(BuildingProperties kind, Currency price)
    {
        if (_game.GameStats.NumberOf(kind.BaseKey) == 0 || _game.TutorialManager.ActiveTutorial != null) OnBuildingItemClick(kind);
        else BuildConfirmBuyPopupRequest.Begin(_game, kind, price, BuildFinishType.Normal);
    }
}
