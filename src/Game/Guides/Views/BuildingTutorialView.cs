/*
 * Leads the player from the shop button to a placed building of the kind TBuilding. Shown texts,
 * tab changes and the start and stop of the island's Builder are reported to the BuildingTutorial,
 * and Show picks the text or the target from its Text and State. ShopTutorialView tells when the
 * shop stands still and which tab is open. The sealed classes at the end supply the building kind,
 * the tab and the texts.
 */
namespace Lanting;

/// <summary>The hand leads into the shop, to the tab, to the first card, and rests while the player looks at the building and places it.</summary>
public abstract class BuildingTutorialView<TBuilding>(ShopMenuTabs shopMenuTab, params string[] texts) : ShopTutorialView where TBuilding : KVOBuilding
{
    Builder? _subscribedBuilder;
    Routine? _waiting;

    protected new BuildingTutorial? Tutorial => (BuildingTutorial?)base.Tutorial;

    /// <summary>
    /// Each state belongs to its own window, so any other popup hides the guide until it is gone.
    /// States that are not listed wait for the BuildConfirmPopup.
    /// </summary>
    protected override bool CanShow => base.CanShow && CanShowOnIsland && Tutorial!.State switch
    {
        BuildingTutorial.TutorialState.None => false,
        BuildingTutorial.TutorialState.OpenShop => TopPopup == null,
        BuildingTutorial.TutorialState.SelectTab or BuildingTutorial.TutorialState.SelectBuilding => TopPopup is ShopPopup,
        BuildingTutorial.TutorialState.ConfirmBuilding => TopPopup is BuildingPopup or BuildingPopup1,
        _ => TopPopup is BuildConfirmPopup
    };

    bool HasBuilding => SubscribedIsland?.BuildingsOnIsland.Exists(building => building is TBuilding) == true;

    public override void Initialize(Tutorial tutorial, GuideTools tools)
    {
        base.Initialize(tutorial, tools);
        // Whoever has such a building already needs no guide. This is asked after the base call,
        // because HasBuilding reads SubscribedIsland.
        if (HasBuilding) Tutorial?.Finish();
    }

    public override void Deinitialize()
    {
        StopRoutine(_waiting);
        Follow(null);
        base.Deinitialize();
    }

    protected override void Show()
    {
        // Texts count from 1, and 0 means that none is due. Text 1 is texts[0] on the left, text 2
        // is texts[1] on the right. While one is due, the method returns before the hand is set.
        int text = Tutorial!.Text;
        if (text > 0)
        {
            if (text == 1) Const.yindaofinish = false;
            Say(texts[text - 1], text % 2 == 1 ? AdvisorPositionType.Left : AdvisorPositionType.Right, () => Tutorial?.TextShown());
            return;
        }
        Transform? target = Tutorial.State switch
        {
            BuildingTutorial.TutorialState.OpenShop => Tools.HUDView.ShopButton.MaskTransform,
            BuildingTutorial.TutorialState.SelectTab => Shop?.GetTutorialTabTarget(shopMenuTab),
            BuildingTutorial.TutorialState.SelectBuilding => Shop?.FirstShopItemTransform,
            BuildingTutorial.TutorialState.ConfirmBuilding => (TopPopup as BuildingPopup1)?.BuyButton,
            _ => null
        };
        // He may look round his island and cut a ribbon before he builds.
        Tools.Pointer.Show(this, (RectTransform?)target, 0, clickableMask: Tutorial.State != BuildingTutorial.TutorialState.OpenShop);
    }

    protected override void OnIslandChanged(IsometricIsland? island)
    {
        Follow(island?.Builder);
        base.OnIslandChanged(island);
    }

    /// <summary>On another tab the list rests, so that the way is the same for everybody.</summary>
    protected override void OnShopOpened(ShopPopup shop)
    {
        if (shop.LastOpenedTab == shopMenuTab) return;
        // Scrolling stays off even when the player reaches the right tab; OnShopLeft turns it on
        // again.
        shop.SetScrollingEnabled(false);
        shop.SetScrollPosition(0);
    }

    protected override void OnShopLeft(ShopPopup shop)
    {
        StopRoutine(_waiting);
        shop.SetScrollingEnabled(true);
    }

    protected override void OnTabChanged(ShopMenuTabs tab)
    {
        // In the commercial guide the tab Residential reports false and Commercial reports true,
        // and only the latter waits a frame for its card.
        Tutorial?.ShopPopupOpened(tab == shopMenuTab);
        if (tab == shopMenuTab) _waiting = Run(ShowPlacedItem());
    }

    /// <summary>A card has its place in the frame after the list was filled.</summary>
    IEnumerator ShowPlacedItem()
    {
        yield return null;
        UpdateTutorialVisibility();
    }

    void Follow(Builder? builder)
    {
        // The handlers come off the old builder first, so that a repeated call does not leave two
        // sets. Null only detaches.
        if (_subscribedBuilder is { } before)
        {
            before.StartBuildingEvent -= OnStartBuilding;
            before.StopBuildingEvent -= OnStopBuilding;
            before.BuildingBuiltEvent -= OnBuildingBuilt;
        }
        _subscribedBuilder = builder;
        if (builder == null) return;
        builder.StartBuildingEvent += OnStartBuilding;
        builder.StopBuildingEvent += OnStopBuilding;
        builder.BuildingBuiltEvent += OnBuildingBuilt;
    }

    void OnStartBuilding(SurfaceType ground) => Tutorial?.StartBuilding();
    /// <summary>
    /// HasBuilding is asked at this moment, so the tutorial learns whether such a building stands
    /// on the island. One still under construction counts as well.
    /// </summary>
    void OnStopBuilding() => Tutorial?.StopBuilding(HasBuilding);

    void OnBuildingBuilt(GridTile tile, bool isNewBuilding)
    {
        // Only a building of this kind that is still Constructing is hurried; the others keep
        // their time.
        if (tile is TBuilding { State: BuildingState.Constructing } building) building.OverrideConstructionDuration(BuildingTutorial.ConstructionSeconds);
    }
}

/// <summary>
/// No texts are passed, so Tutorial.Text has to stay 0 here.
/// </summary>
public sealed class BuildResidentialTutorialView() : BuildingTutorialView<KVOResidentialBuilding>(ShopMenuTabs.Residential);

public sealed class BuildCommercialTutorialView() : BuildingTutorialView<KVOCommercialBuilding>(ShopMenuTabs.Commercial,
    "tutorial_build_commercial1", "tutorial_build_commercial2", "tutorial_build_commercial3", "tutorial_build_commercial4");

public sealed class BuildCommunityTutorialView() : BuildingTutorialView<KVOCommunityBuilding>(ShopMenuTabs.Community,
    "tutorial.community_building_attract_citizens_town1", "tutorial.community_building_attract_citizens_town2",
    "tutorial.community_building_attract_citizens_town3", "tutorial.community_building_attract_citizens_town4");
