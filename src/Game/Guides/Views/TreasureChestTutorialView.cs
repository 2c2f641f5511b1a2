/*
 * Leads the player to a chest that can be opened, in three steps: the shop button, the chest tab,
 * the chest's own button. The tutorial holds the step, and Show turns it into text and pointer.
 * Tab changes are reported back, and reading the last text finishes the guide.
 */
namespace Lanting;

public sealed class TreasureChestTutorialView : ShopTutorialView
{
    /// <summary>
    /// Holds back the first step's text once a popup has been shown since Initialize; the pointer
    /// is shown regardless.
    /// </summary>
    bool _hasSpoken;

    new TreasureChestTutorial? Tutorial => (TreasureChestTutorial?)base.Tutorial;

    protected override bool CanShow => base.CanShow && CanShowOnIsland &&
        (Tutorial!.State == TreasureChestTutorial.TutorialState.OpenShopPopup ? TopPopup == null : TopPopup is ShopPopup);

    public override void Initialize(Tutorial tutorial, GuideTools tools)
    {
        // Must come before the base call, which may show the first step at once and would find the
        // value of the last guide.
        _hasSpoken = false;
        base.Initialize(tutorial, tools);
    }

    protected override void Show()
    {
        switch (Tutorial!.State)
        {
            // Hush as the click's action closes only the text, so the step and its pointer stay.
            case TreasureChestTutorial.TutorialState.OpenShopPopup:
                // Once is enough: the hand stays, and the player may have something better to do.
                if (!_hasSpoken) Say("tutorial.treasure_chest_openable", AdvisorPositionType.Left, Hush, raised: true, mayPress: true);
                Tools.Pointer.Show(this, Tools.HUDView.ShopButton.ChestTransform, 0, false);
                break;
            case TreasureChestTutorial.TutorialState.OpenChestTab:
                Say("tutorial.treasure_chest_openable1", AdvisorPositionType.Right, null);
                Tools.Pointer.Show(this, (RectTransform?)Shop?.GetTutorialTabTarget(ShopMenuTabs.Chests), 0, true);
                break;
            case TreasureChestTutorial.TutorialState.OpenChest:
                Say("tutorial.treasure_chest_openable5", AdvisorPositionType.Left, () => Tutorial?.Finish(), raised: true, mayPress: true);
                Tools.Pointer.Show(this, ButtonOfOpenableChest(), 0, true);
                break;
        }
    }

    protected override void OnPopupShown(Popup popup)
    {
        // Any popup counts, not just the shop's.
        _hasSpoken = true;
        base.OnPopupShown(popup);
    }

    /// <summary>
    /// "Open" is preferred to "Keys". Null comes back with an error logged if no item matches, and
    /// without one if the matching item has neither child.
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
        Tutorial?.ShopPopupOpened(tab == ShopMenuTabs.Chests);
    }
}
