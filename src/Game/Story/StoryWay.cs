namespace Lanting;

/// <summary>How the tasks of the story are done, and where: on a shelf of the shop, at a building, at the edge of the player's land.</summary>
public static class StoryWay
{
    /// <summary>Where the shop keeps what the task asks for; none for deeds.</summary>
    public static ShopMenuTabs? Shelf(StoryQuestProperties quest, KVOIslandState town) => Lack(quest, town) switch
    {
        StoryMeasure.Residential or StoryMeasure.Population => ShopMenuTabs.Residential,
        StoryMeasure.Commercial or StoryMeasure.Employees => ShopMenuTabs.Commercial,
        StoryMeasure.Community or StoryMeasure.Happiness => ShopMenuTabs.Community,
        _ => null
    };

    public static ILocalizedString Explain(StoryQuestProperties quest, IsometricIsland island) =>
        Lack(quest, island.IslandState) is var lack && lack == quest.Measure ? Localization.Key($"quest.how.{lack}") : Localization.Key($"quest.lack.{lack}");

    /// <summary>There is something to be shown, at this moment.</summary>
    public static bool Leads(StoryQuestProperties quest, IsometricIsland island) =>
        Shelf(quest, island.IslandState) != null || LandFor(quest, island) != null || BuildingFor(quest, island) != null;

    public static void Lead(Game game, StoryQuestProperties quest, IsometricIsland island)
    {
        if (Shelf(quest, island.IslandState) is { } shelf) game.PopupManager.RequestPopup(new ShopPopupRequest(shelf));
        else if (LandFor(quest, island) is { BuySign: { } sign } land)
        {
            island.CameraOperator.ScrollTo(sign.Owner);
            game.PopupManager.RequestPopup(new BuyExpansionPopupRequest(land));
        }
        else if (BuildingFor(quest, island) is { } building)
        {
            island.CameraOperator.ScrollTo(building.Owner);
            if (quest.Measure == StoryMeasure.Collections) return;
            // A press that takes what a shop has earned opens no window.
            (building as KVOCommercialBuilding)?.CollectAll();
            building.OnBuildingPressed();
        }
    }

    /// <summary>Work waits for people, and people move in only where there is joy: what the town is short of is not always what the task counts.</summary>
    static StoryMeasure Lack(StoryQuestProperties quest, KVOIslandState town)
    {
        bool wantsPeople = quest.Measure == StoryMeasure.Population || quest.Measure == StoryMeasure.Employees && town.Jobs >= quest.Target && town.Population < quest.Target;
        return !wantsPeople ? quest.Measure : town.Housing >= quest.Target && town.Happiness < quest.Target ? StoryMeasure.Happiness : StoryMeasure.Population;
    }

    /// <summary>The closest to what the player looks at.</summary>
    static ExpansionBlock? LandFor(StoryQuestProperties quest, IsometricIsland island) => quest.Measure != StoryMeasure.Expansions ? null
        : island.Expansions.AllBlocks.Where(block => block is { CanUnlock: true, BuySign: not null }).MinBy(block => Distance(island, block.BuySign!.Transform));

    /// <summary>Where the deed costs least: the cheapest step up, the shop that loses least while it trades, the fullest till.</summary>
    static KVOBuilding? BuildingFor(StoryQuestProperties quest, IsometricIsland island)
    {
        IEnumerable<KVOBuilding> ready = island.BuildingsOnIsland.OfType<KVOBuilding>().Where(building => building is { State: BuildingState.Normal, IsUpgrading: false });
        IEnumerable<KVOCommercialBuilding> shops = ready.OfType<KVOCommercialBuilding>().Where(shop => shop.CurrencyConversionProcess == null);
        return quest.Measure switch
        {
            StoryMeasure.Upgrades => ready.Where(building => building.CanUpgrade).MinBy(building => building.UpgradeCost.Value),
            StoryMeasure.Conversions => shops.Where(shop => !HasEarned(shop)).MinBy(Income) ?? shops.MinBy(Income),
            StoryMeasure.Collections => shops.Where(HasEarned).MaxBy(Income) ?? shops.MinBy(shop => shop.ProfitTimeLeft),
            StoryMeasure.Stored => ready.Where(building => building is { CanMoveToWarehouse: true } and not KVOLandmarkBuilding).MinBy(building => building.BuildingProperties.BaseConstructionCost.Value),
            _ => null
        };

        static bool HasEarned(KVOCommercialBuilding shop) => shop.ProfitRoutineState == KVOCommercialBuilding.ProfitRoutineStateType.WaitForCollect;

        static decimal Income(KVOCommercialBuilding shop) => shop.CurrentProfit.GetValue(GameState.CashCurrency) / Math.Max(1, shop.CommercialProperties.ProfitDurationSeconds);
    }

    static float Distance(IsometricIsland island, Transform place) => Vector2.Distance(new Vector2(place.Position.X, place.Position.Y), island.CameraOperator.CameraPosition);
}
