namespace Lanting;

/// <summary>The display's main button: into the shop, with the number of buildings the player has not looked at yet.</summary>
public sealed class HUDShopButton : HUDRegionElement
{
    readonly NewBuildingsBadge _badge;
    readonly SceneObject _chestBadge;
    GameState? _gameState;
    TreasureChestManager _treasureChestManager = null!;
    PopupManager _popupManager = null!;
    BuildingsManager _buildingsManager = null!;
    Properties _properties = null!;

    public HUDShopButton(SceneObject row)
    {
        SceneObject disc = HUDDisc.Create(row, "Shop", 112, "menu/build large", "build", OnShopClicked).Owner;
        LocalizedText number = Pieces.Badge(disc, "New", Place.TopRight(34, 27, 6, 2));
        _badge = new NewBuildingsBadge(number.Owner.Parent!, number);
        _chestBadge = Ui.IconButton(disc, "Chest", Place.TopLeft(44, 44, -2, 0), "sign/GoldChest", OnChestClicked).Owner;
        _chestBadge.Active = false;
        (MaskTransform, ChestTransform) = (disc.Rect, _chestBadge.Rect);
        disc.Add(this);
    }

    /// <summary>What guides point at.</summary>
    public RectTransform MaskTransform { get; }

    /// <summary>The small chest that shines while a free one waits in the shop.</summary>
    public RectTransform ChestTransform { get; }

    public void Initialize(GameState gameState, PopupManager popupManager, BuildingsManager buildingsManager, TreasureChestManager treasureChestManager, Properties properties)
    {
        _treasureChestManager = treasureChestManager;
        treasureChestManager.ChestOpenableChangedEvent += ShowChestBadge;
        ShowChestBadge();
        (_gameState, _popupManager, _buildingsManager, _properties) = (gameState, popupManager, buildingsManager, properties);
        gameState.VisuallyLevelledUpEvent += OnVisuallyLevelledUp;
        buildingsManager.ViewedBuildingHistoryChangedEvent += UpdateNewBuildingsBadge;
        IsometricIsland.IslandLoadedEvent += OnIslandLoaded;
        UpdateNewBuildingsBadge(buildingsManager.ViewedBuildingHistory);
    }

    public void OnShopClicked() => _popupManager.RequestPopup(new ShopPopupRequest());
    void OnChestClicked() => _popupManager.RequestPopup(ShopPopupRequest.ForMoney(ShopMenuTabs.Chests));

    public void UpdateNewBuildingsBadge(IReadOnlyList<string> viewed) =>
        _badge.UpdateNewBuildingsBadge([.. _properties.AllResidentialBuildings, .. _properties.AllCommercialBuildings, .. _properties.AllCommunityBuildings, .. _properties.AllLandmarkBuildings], _buildingsManager);

    protected override void OnDestroy()
    {
        if (_gameState == null) return;
        _treasureChestManager.ChestOpenableChangedEvent -= ShowChestBadge;
        _gameState.VisuallyLevelledUpEvent -= OnVisuallyLevelledUp;
        _buildingsManager.ViewedBuildingHistoryChangedEvent -= UpdateNewBuildingsBadge;
        IsometricIsland.IslandLoadedEvent -= OnIslandLoaded;
    }

    void OnIslandLoaded(IsometricIsland island) => UpdateNewBuildingsBadge(_buildingsManager.ViewedBuildingHistory);
    void ShowChestBadge() => _chestBadge.Active = _treasureChestManager.HasFreeChest;

    void OnVisuallyLevelledUp(int level) => UpdateNewBuildingsBadge(_buildingsManager.ViewedBuildingHistory);
}
