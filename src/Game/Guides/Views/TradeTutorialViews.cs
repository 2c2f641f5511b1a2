/*
 * Draws three guides over the town and the shop: changing currency, opening a chest and fishing. A
 * view's CanShow decides whether the moment fits, then Show picks the text and the pointer's
 * target from the tutorial's state. Clicks, removed tiles and tab changes are reported to the
 * tutorial, whose state change comes back through the base view and leads to Show again. The
 * currency and fishing views also block the camera's input in their own name, so what they push on
 * a camera has to be popped from that same camera.
 */
namespace Lanting;

public sealed class CurrencyConversionTutorialView : TutorialView
{
    const float ScrollSeconds = 0.6f;

    /// <summary>
    /// Kept apart from the current island, because unsubscribing must reach the grid that was
    /// subscribed, even after the island has changed.
    /// </summary>
    IsometricGrid? _subscribedGrid;
    /// <summary>
    /// The camera on which this view's input block lies; null while it blocks none.
    /// </summary>
    IslandCameraOperator? _heldCamera;

    new CurrencyConversionTutorial? Tutorial => (CurrencyConversionTutorial?)base.Tutorial;

    /// <summary>
    /// The base check comes first because it proves that there is a tutorial, which Tutorial!
    /// relies on. ShowButtons needs the commercial building's popup on top; the other states need a
    /// town without popups.
    /// </summary>
    protected override bool CanShow => base.CanShow && CanShowOnIsland &&
        (Tutorial!.State == CurrencyConversionTutorial.TutorialState.ShowButtons ? TopPopup is BuildingPopup { Building: KVOCommercialBuilding } : TopPopup == null);

    public override void Deinitialize()
    {
        // The base sends no null island when it ends, and returns early without a tutorial, so the
        // grid has to be dropped here.
        Follow(null);
        base.Deinitialize();
    }

    protected override void Show()
    {
        switch (Tutorial!.State)
        {
            case CurrencyConversionTutorial.TutorialState.IntroText:
                // Stays false until the ShowButtons step sets it again; a guide that ends earlier
                // gets it back from the base's Deinitialize.
                Const.yindaofinish = false;
                Say("tutorial_currency_conversion_unlocked", AdvisorPositionType.Left, OnContinueClicked);
                break;
            // If no building is found, no case matches and nothing is shown. CommercialBuilding is
            // read only after this call has succeeded.
            case CurrencyConversionTutorial.TutorialState.OpenBuilding when Tutorial.FindCommercialBuilding():
                KVOCommercialBuilding shop = Tutorial.CommercialBuilding!;
                Builder.TilesHidden = false;
                Say("tutorial_currency_conversion_click_building", AdvisorPositionType.Left, null, shade: false);
                Tools.Pointer.ShowOnIsland(this, shop.Owner, shop.SpriteRenderer.Sprite, 0, true);
                // A state change without a pause shows the step without hiding first, so an
                // earlier block may still be held. Overwriting the field would lose the camera
                // that has to be popped.
                LetGo();
                _heldCamera = SubscribedIsland!.CameraOperator;
                _heldCamera.PushDisableInputRequest(this);
                _heldCamera.ScrollTo(shop.Owner, ScrollSeconds);
                break;
            case CurrencyConversionTutorial.TutorialState.ShowButtons:
                Tools.Pointer.ShowOnIsland_gaoguang(this, TopPopup!.View.Find("Functions/Exchange")?.Rect, 0, false);
                Say("tutorial_currency_conversion_popup_explanation", AdvisorPositionType.Left, OnContinueClicked, shade: false, raised: true);
                Const.yindaofinish = true;
                break;
        }
    }

    protected override void Hide()
    {
        // Runs whenever visibility is refreshed, so the player can move the camera again as soon
        // as a popup or the map covers this step.
        base.Hide();
        LetGo();
    }

    protected override void OnIslandChanged(IsometricIsland? island)
    {
        // The new grid is followed before the base refreshes the view, and the building is looked
        // up only when there is an island.
        Follow(island?.IsometricGrid);
        base.OnIslandChanged(island);
        if (island != null) Tutorial?.UpdateBuilding();
    }

    /// <summary>Whoever looks at the offers needs no words over them.</summary>
    protected override void OnUpdate()
    {
        base.OnUpdate();
        // Seeing the offers counts as the click on the text. The state is asked again each frame,
        // so the calls end once the tutorial has left ShowButtons.
        if (Tutorial is { State: CurrencyConversionTutorial.TutorialState.ShowButtons } && TopPopup is BuildingPopup { ShowsOffers: true }) Tutorial.TextDismissed();
    }

    void OnContinueClicked() => Tutorial?.TextDismissed();
    void OnTileRemoved(GridTile tile) => Tutorial?.TileRemoved();

    void LetGo()
    {
        // Clearing the field makes a second call do nothing, which keeps one pop to one push.
        if (_heldCamera.Exists()) _heldCamera.PopDisableInputRequest(this);
        _heldCamera = null;
    }

    void Follow(IsometricGrid? grid)
    {
        // Unsubscribing first holds even for the same grid: following it twice leaves one
        // subscription, and a removed tile is reported once.
        if (_subscribedGrid != null) _subscribedGrid.GridTileRemovedEvent -= OnTileRemoved;
        _subscribedGrid = grid;
        if (grid != null) grid.GridTileRemovedEvent += OnTileRemoved;
    }
}

public sealed class TreasureChestTutorialView : ShopTutorialView
{
    new TreasureChestTutorial? Tutorial => (TreasureChestTutorial?)base.Tutorial;

    /// <summary>
    /// The first step points at the HUD and needs a town without popups; the later ones point into
    /// the shop and need it on top.
    /// </summary>
    protected override bool CanShow => base.CanShow && CanShowOnIsland &&
        (Tutorial!.State == TreasureChestTutorial.TutorialState.OpenShopPopup ? TopPopup == null : TopPopup is ShopPopup);

    protected override void Show()
    {
        switch (Tutorial!.State)
        {
            case TreasureChestTutorial.TutorialState.OpenShopPopup:
                Say("tutorial.treasure_chest_openable", AdvisorPositionType.Left, null, shade: false, raised: true);
                Tools.Pointer.Show(this, Tools.HUDView.ShopButton.ChestTransform, 0, true);
                break;
            case TreasureChestTutorial.TutorialState.OpenChestTab:
                Say("tutorial.treasure_chest_openable1", AdvisorPositionType.Right, null, shade: false);
                Tools.Pointer.Show(this, (RectTransform?)Shop?.GetTutorialTabTarget(ShopMenuTabs.Chests), 0, true);
                break;
            case TreasureChestTutorial.TutorialState.OpenChest:
                Say("tutorial.treasure_chest_openable5", AdvisorPositionType.Left, () => Tutorial?.Finish(), shade: false, raised: true);
                Tools.Pointer.Show(this, ButtonOfOpenableChest(), 0, true);
                break;
        }
    }

    /// <summary>
    /// Takes the first chest item of the openable type and points at its "Open" child, or at "Keys"
    /// if there is no "Open". Without a type, a shop or a matching item it logs an error and
    /// returns null; a matching item with neither child gives null without a log entry.
    /// </summary>
    RectTransform? ButtonOfOpenableChest()
    {
        if (Tutorial!.GetOpenableChestType() is { } type && Shop is { } shop)
            foreach (ShopItem item in shop.GetShopItemViews(ShopType.Shop_chests))
                if (item is ChestShopItem chest && chest.TreasureChestType == type) return (chest.Owner.Find("Open") ?? chest.Owner.Find("Keys"))?.Rect;
        Log.Error("No openable chest could be found.");
        return null;
    }

    protected override void OnTabChanged(ShopMenuTabs tab)
    {
        // The chests have their places in the next frame, and the pointer follows.
        UpdateTutorialVisibility();
        // True for the chest tab, false for another one, so the tutorial can tell whether its step
        // is reached.
        Tutorial?.ShopPopupOpened(tab == ShopMenuTabs.Chests);
    }
}

public sealed class FishingEventTutorialView : TutorialView
{
    IslandCameraOperator? _heldCamera;

    new FishingEventTutorial? Tutorial => (FishingEventTutorial?)base.Tutorial;

    protected override bool CanShow => base.CanShow && CanShowOnIsland && TopPopup == null && Tutorial!.FishingLocation != null;

    public override void Deinitialize()
    {
        // The camera is held across Hide, so the release has to happen here, before the base
        // forgets the tutorial.
        Hold(null);
        base.Deinitialize();
    }

    protected override void Show()
    {
        // Only the Dialog state with a known location has something to show; the location is
        // unpacked here for the pointer.
        if (Tutorial is not { State: FishingEventTutorial.TutorialState.Dialog, FishingLocation: { } location }) return;
        Tools.Pointer.ShowOnIsland(this, location.Water, location.Sprite, 0, true);
        Say("fishing_tutorial_text", AdvisorPositionType.Left, null, shade: false);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        // The fish may be gone before he gets there, and nothing else can be tapped.
        if (Tutorial?.FishingLocation is { IsActive: false }) Tutorial.Stop();
    }

    protected override void OnIslandChanged(IsometricIsland? island)
    {
        // Initialize reaches this through the base, so the block begins with the guide, before
        // anything is shown. A null island only releases the old camera.
        Hold(island?.CameraOperator);
        base.OnIslandChanged(island);
        Tutorial?.OnIslandChanged(island);
    }

    /// <summary>The view stays where it was led until the line is cast.</summary>
    void Hold(IslandCameraOperator? camera)
    {
        // Pop before push: for the same camera again, one block remains instead of two.
        if (_heldCamera.Exists()) _heldCamera.PopDisableInputRequest(this);
        _heldCamera = camera;
        camera?.PushDisableInputRequest(this);
    }
}
