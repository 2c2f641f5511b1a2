namespace Lanting;

using static AdvisorPositionType;

/// <summary>
/// All guides. Of those whose moment has come the first begins. A new one is added here and nowhere else; its texts stand in
/// content/texts. The names "9" to "12", "16" and "17" in the save belong to guides that nobody shows yet.
/// </summary>
static class AllGuides
{
    public const int TradeTask = 4;

    const int FewBuildings = 5, ManyBuildings = 14, FullTown = 20, BondsLevel = 17;

    /// <summary>Nobody is taught in the middle of building, nor one thing straight after another.</summary>
    const double RestBeforeLessons = 15, SecondsBetweenLessons = 180, Breath = 2;

    static IReadOnlyList<Building> Buildings => IsometricIsland.Current?.BuildingsOnIsland ?? [];

    public static Tutorial[] Create(TutorialManager manager, Game game) =>
    [
        // A newcomer's first minutes: a welcome, a home, a road, a shop, a place to enjoy, and the ribbon before the first door.
        new Guide(manager, "1", TutorialType.Start)
        {
            When = () => GameInfo.IsTutorialHide == 1,
            Steps =
            [
                new("tutorial.welcome_to_island", Right),
                new("tutorial.build_city_and_flourish", Left),
                new("tutorial_lets_go", Right),
                new("tutorial_dashijie1", Left),
                new("tutorial_dashijie2", Left)
            ]
        },
        new BuildResidentialTutorial(manager, "2"),
        new Guide(manager, "3", TutorialType.BuildRoad)
        {
            When = () => manager.IsTutorialFinished(TutorialType.BuildResidential) && UserInfo.level < 2,
            Goal = () => Has<KVOResidentialBuilding>(home => home.HasRoad) || !Has<KVOResidentialBuilding>(_ => true),
            Steps =
            [
                new("tutorial_build_road1", Left) { Pause = BuildingTutorial.ConstructionSeconds }, // the first house rises
                new("tutorial_build_road2", Right),
                new("tutorial_build_road3", Left),
                new("tutorial_build_road4", Right),
                new() { Button = "Roads", Missed = (nameof(RoadSelectionPopup), "tutorial_build_road_missed") }
            ]
        },
        new BuildCommercialTutorial(manager, "4"),
        new BuildCommunityTutorial(manager, "5"),
        new Guide(manager, "6", TutorialType.JianCai)
        {
            When = () => manager.IsTutorialFinished(TutorialType.BuildCommunity) && UserInfo.level < 2,
            Teaches = building => building is KVOResidentialBuilding,
            Steps =
            [
                new("tutorial_jiancai1", Left),
                new("tutorial_jiancai2", Right),
                new("tutorial_jiancai3", Left),
                new() { Shown = GameInfo.EndOpening, PointsAt = BuildingState.WaitingForConstructionFinish, IsDone = guide => guide.Building is { State: BuildingState.Normal } home && home.Exists() },
                new("tutorial_jiancai4", Left) { Pause = 3 } // the ribbon flies, the first people move in
            ]
        },

        // How to move a building, and what its window tells.
        new Guide(manager, "7", TutorialType.Move)
        {
            When = () => IsTimeToTeach(manager) && IsometricIsland.Current!.IslandId == IslandId.Island01 && Buildings.Count >= FewBuildings,
            Teaches = building => building is KVOResidentialBuilding,
            Steps =
            [
                new("tutorial_move1", Left),
                new("tutorial_move_hold", Left) { PointsAt = BuildingState.Normal, IsHeld = true, Closes = nameof(BuildConfirmPopup) },
                new("tutorial_move2", Left) { IsRestKnown = HasUpgraded },
                new() { PointsAt = BuildingState.Normal },
                new("tutorial_move3", Left) { Window = nameof(BuildingPopup), Frame = Part("Head") },
                new("tutorial_move4", Left) { Window = nameof(BuildingPopup), Frame = FirstFact },
                new("tutorial_move5", Left) { Window = nameof(BuildingPopup), Frame = Part("Upgrade") },
                new("tutorial_move6", Left) { Window = nameof(BuildingPopup), Frame = Part("Functions") },
                new("tutorial_move7", Left) { Window = nameof(BuildingPopup), Frame = Part("Functions/Move") },
                new("tutorial_move8", Left) { Window = nameof(BuildingPopup), Frame = Part("Functions/Demolish") },
                new("tutorial_move9", Right) { Window = nameof(BuildingPopup) },
                new("tutorial_move10", Left) { Window = nameof(BuildingPopup) },
                new("tutorial_move11", Right) { Window = nameof(BuildingPopup) },
                new("tutorial_move12", Left) { Window = nameof(BuildingPopup), Frame = Part("Functions/Recycle") }
            ]
        },

        new Guide(manager, "8", TutorialType.TianGongLu)
        {
            When = () => IsTimeToTeach(manager) && game.GameState.CelebratedLevel >= BondsLevel && Buildings.Count >= FullTown,
            Steps =
            [
                new("tutorial_jieshao1", Right),
                new("tutorial_jieshao2", Left),
                new() { Button = "Fetters" },
                new("tutorial_jieshao3", Left) { Window = nameof(FetterPopup), Frame = Part("Bonds") },
                new("tutorial_jieshao4", Left) { Window = nameof(FetterPopup) },
                new("tutorial_jieshao5", Left) { Window = nameof(FetterPopup) }
            ]
        },

        // Shops can exchange one thing for another. Before that the first one shows what it is for.
        new Guide(manager, "13", TutorialType.CurrencyConversion)
        {
            BelongsToTale = true,
            When = () => StoryQuests.Number == TradeTask && game.GameStats.TimesCollected > 0 && !HasTraded() && HaveRested(),
            Teaches = building => building is KVOCommercialBuilding,
            Steps =
            [
                new("tutorial_currency_conversion_unlocked", Left),
                new("tutorial_currency_conversion_click_building", Left) { PointsAt = BuildingState.Normal },
                new("tutorial_currency_conversion_popup_explanation", Left)
                {
                    Window = nameof(BuildingPopup), Frame = Part("Functions/Exchange"), IsDone = guide => PopupManagerView.Instance.TopPopup is BuildingPopup { ShowsOffers: true }
                }
            ]
        },

        new TreasureChestTutorial(manager, "14", game.TreasureChestManager),
        new FishingEventTutorial(manager, "15", game.FishingEvent),

        // The first look into the warehouse.
        new Guide(manager, "18", TutorialType.CangKu)
        {
            When = () => game.PopupManager.TopPopup is BuildingWarehousePopupRequest,
            Steps =
            [
                new("tutorial_cangku1", Left) { Window = nameof(BuildingWarehousePopup) },
                new("tutorial_cangku2", Left) { Window = nameof(BuildingWarehousePopup), Frame = window => ((BuildingWarehousePopup)window).ScrollToAndGetEmptySlot()?.Owner },
                new("tutorial_cangku3", Right) { Window = nameof(BuildingWarehousePopup), MayPress = true },
                new("tutorial_cangku4", Left) { Window = nameof(BuildingWarehousePopup) },
                new("tutorial_cangku5", Right) { Window = nameof(BuildingWarehousePopup) },
                new("tutorial_cangku6", Left) { Window = nameof(BuildingWarehousePopup) }
            ]
        },

        new Guide(manager, "19", TutorialType.ShangYe)
        {
            When = () => IsTimeToTeach(manager) && Buildings.Count(building => building is KVOCommercialBuilding) >= FewBuildings,
            Teaches = building => building is KVOCommercialBuilding,
            Steps =
            [
                new("tutorial_shangye1", Left),
                new() { PointsAt = BuildingState.Normal },
                new("tutorial_shangye3", Left) { Window = nameof(BuildingPopup) }
            ]
        },

        new Guide(manager, "20", TutorialType.SheShi)
        {
            When = () => IsTimeToTeach(manager) && Buildings.Count(building => building is KVOCommunityBuilding) >= FewBuildings,
            Teaches = building => building is KVOCommunityBuilding,
            Steps =
            [
                new("tutorial_sheshi1", Left),
                new() { PointsAt = BuildingState.Normal },
                new("tutorial_sheshi2", Left) { Window = nameof(BuildingPopup), Frame = FirstFact },
                new("tutorial_sheshi3", Right) { Window = nameof(BuildingPopup) },
                new("tutorial_sheshi4", Left) { Window = nameof(BuildingPopup) },
                new("tutorial_sheshi5", Left) { Window = nameof(BuildingPopup) }
            ]
        },

        // The two ways to look at a full town.
        new Guide(manager, "21", TutorialType.Watch)
        {
            When = () => IsTimeToTeach(manager) && Buildings.Count >= ManyBuildings,
            Steps =
            [
                new("tutorial_watch1", Left) { Shown = () => Builder.TilesHidden = false },
                new() { Button = "Levels" },
                new("tutorial_watch2", Left),
                new("tutorial_watch3", Right),
                new("tutorial_watch4", Left),
                new() { Button = "MagnifyingGlass" },
                new("tutorial_watch5", Right),
                new("tutorial_watch6", Left),
                new("tutorial_watch7", Right)
            ]
        },

        // Practice, herbs and clothes.
        new Guide(manager, "22", TutorialType.XiuLian)
        {
            When = () => IsTimeToTeach(manager) && game.GameState.CelebratedLevel >= Gongnengjiesuo.CultivationLevel,
            Steps =
            [
                new("tutorial_xiulian1", Left),
                new() { Button = "Cultivation" },
                new("tutorial_xiulian2", Left) { Window = nameof(XiuLianPopup) },
                new() { Window = nameof(XiuLianPopup), Press = "Practise" },
                new("tutorial_xiulian3", Left) { Window = nameof(XiuLianPopup), Frame = Part("Backpack") },
                new("tutorial_xiulian4", Left) { Window = nameof(XiuLianPopup) },
                new() { Window = nameof(XiuLianPopup), Press = "Outfit" },
                new("tutorial_xiulian5", Left) { Window = nameof(XiuLianPopup) }
            ]
        },

        // To find neighbours, and to visit one.
        new Guide(manager, "23", TutorialType.HaoYou)
        {
            When = () => IsTimeToTeach(manager) && game.GameState.CelebratedLevel >= Gongnengjiesuo.FriendsLevel,
            Steps =
            [
                new("tutorial_haoyou1", Left),
                new() { Button = "Friends" },
                new("tutorial_haoyou2", Left) { Window = nameof(FriendsPopup) },
                new() { Window = nameof(FriendsPopup), Press = "Nearby" },
                new("tutorial_haoyou3", Left) { Window = nameof(FriendsPopup) },
                new() { Window = nameof(FriendsPopup), Press = "Visit" }
            ]
        }
    ];

    /// <summary>Some of the opening may still come. Nothing may wait for it any longer than that.</summary>
    public static bool IsOpeningAhead(TutorialManager manager) => UserInfo.level < 2
        && (GameInfo.IsTutorialHide == 1 || manager.IsTutorialFinished(TutorialType.Start))
        && (!manager.IsTutorialFinished(TutorialType.BuildCommunity) || IsometricIsland.Current is not { IsometricGrid.Stands: true } || Has<KVOResidentialBuilding>(home => home.State < BuildingState.Normal));

    /// <summary>For what can wait: a ribbon to cut is more tempting than a lesson.</summary>
    static bool IsTimeToTeach(TutorialManager manager) => HaveRested(RestBeforeLessons) && manager.SecondsSinceLesson >= SecondsBetweenLessons
        && !Has<Building>(building => building.State == BuildingState.WaitingForConstructionFinish);

    /// <summary>Who has raised a house knows its window.</summary>
    static bool HasUpgraded() => Const.JudgeShengJiNum((int)IslandId.Island01) > 0;

    static bool HasTraded() => Const.JudgeDuiHuanNum((int)IslandId.Island01) > 0;

    internal static bool HaveRested(double seconds = Breath) => Hands.Rest >= seconds && Const.yindaofinish && !Const.suijishijian;

    static bool Has<T>(Predicate<T> suits) where T : Building
    {
        foreach (Building building in Buildings)
            if (building is T one && suits(one)) return true;
        return false;
    }

    static Func<Popup, SceneObject?> Part(string name) => window =>
    {
        SceneObject? part = window.View.Find(name);
        if (part == null) GuideStep.Miss(window, name);
        return part;
    };

    /// <summary>What a building gives stands in the first line of its window.</summary>
    static SceneObject? FirstFact(Popup window) => window.View.Find("Words/Information")?.Child(0);
}
