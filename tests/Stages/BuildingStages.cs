/*
 * Builds small towns from a TownPlan and brings up what belongs to their buildings: popups,
 * offers, the warehouse, effects and signs. In BuildingPopupStage, Show lays the road, lets Plan
 * add buildings, waits for the town to open and then calls Open, so Open can count on the
 * buildings standing. Subclasses replace Plan, Open or both. FettersStage and SignsStage lay out
 * their own towns and end by pointing the camera at a building.
 */
namespace Lanting;

/// <summary>A small quarter with one building of interest, and the popup that belongs to it.</summary>
public abstract class BuildingPopupStage : Stage
{
    public override float SecondsToSettle => 2;

    /// <summary>
    /// Sealed so that the order holds for the subclasses: Plan before the town opens, Open after
    /// it. The road runs along v = 24 from u = 20 to 34, and coordinates in Plan are chosen around
    /// it.
    /// </summary>
    public sealed override IEnumerator Show(Model model)
    {
        TownPlan plan = new TownPlan(model).OwnEverything().Road(RoadType.Road, 20, 24, 34, 24);
        Plan(plan);
        yield return plan.Open();
        Open(model.Game!);
    }

    /// <summary>
    /// An override replaces these buildings instead of adding to them, so it must name whatever its
    /// Open looks up.
    /// </summary>
    protected virtual void Plan(TownPlan plan) => plan.Building("grassHouse05", 26, 23, 2).Building("grassHouse02", 29, 23, 1).Building("grassBakery", 26, 27, 3);

    protected abstract void Open(Game game);

    /// <summary>
    /// Finds a building by type and key among the tiles of the open town. It throws if there is
    /// none, so the key must occur in the Plan of the same stage.
    /// </summary>
    protected static T First<T>(string key) where T : KVOBuilding =>
        IsometricIsland.Current!.IsometricGrid.Tiles.OfType<T>().First(building => building.BuildingProperties.BaseKey == key);

    /// <summary>An upgrade works out what a building gives; the saved plan doesn't.</summary>
    protected static void OpenGrown(Game game, string key)
    {
        KVOBuilding building = First<KVOBuilding>(key);
        // Before the request, so that the popup opens on a building whose figures have been worked
        // out.
        building.UpgradeImmediately();
        game.PopupManager.RequestPopup(new BuildingPopupRequest(building, BuildingPopupContent.Upgrade));
    }
}

public sealed class HousePopupStage : BuildingPopupStage
{
    protected override void Open(Game game) => OpenGrown(game, "grassHouse05");
}

/// <summary>No street comes by: that is why its windows are dark.</summary>
public sealed class LonelyHousePopupStage : BuildingPopupStage
{
    /// <summary>
    /// At v = 19 the house stands well away from the road at v = 24, which is still laid.
    /// </summary>
    protected override void Plan(TownPlan plan) => plan.Building("grassHouse05", 26, 19, 2);

    protected override void Open(Game game) => OpenGrown(game, "grassHouse05");
}

/// <summary>A shop near a landmark, and a player with every kind of bonus.</summary>
public sealed class ShopPopupStage : BuildingPopupStage
{
    protected override void Plan(TownPlan plan) => plan.Building("grassBakery", 26, 27, 3).Building("famousChina", 30, 27, 1);

    protected override void Open(Game game)
    {
        // The player's bonuses are set before either building is upgraded, since the upgrade is
        // what works out the figures.
        UserInfo.Level_xl = 3;
        UserInfo.Level_zb = "1,1,1";
        // The landmark comes before the shop, so that its own figures exist when the shop's are
        // worked out.
        First<KVOBuilding>("famousChina").UpgradeImmediately();
        OpenGrown(game, "grassBakery");
    }
}

/// <summary>Practised, but without a hat: what shops don't earn yet is said.</summary>
public sealed class HalfDressedStage : BuildingPopupStage
{
    protected override void Open(Game game)
    {
        UserInfo.Level_xl = 3;
        // Differs from ShopPopupStage in the first entry, -1 instead of 1.
        UserInfo.Level_zb = "-1,1,1";
        OpenGrown(game, "grassBakery");
    }
}

public sealed class BuildingPreviewStage : BuildingPopupStage
{
    /// <summary>
    /// Takes the properties of a kind, not a standing building; no café needs to be in the plan.
    /// </summary>
    protected override void Open(Game game) =>
        game.PopupManager.RequestPopup(new BuildingPopupRequest1(game.Properties.GetProperties<BuildingProperties>("grassCafe")!, BuildingPopupContent.Preview));
}

/// <summary>One more of a kind of which the player has all that ingots buy.</summary>
public sealed class DearCopyStage : BuildingPopupStage
{
    protected override void Open(Game game)
    {
        BuildingProperties kind = game.Properties.GetProperties<BuildingProperties>("grassHouse01")!;
        // Stores as many copies as the kind has unlocked at the player's level, so the preview
        // requested afterwards is for one beyond them.
        for (int i = 0; i < kind.GetTotalUnlockedCount(game.GameState.Level); i++) game.BuildingWarehouseManager.SaveBuilding(kind, 0, true, true, WarehouseSource.Unknown);
        game.PopupManager.RequestPopup(new BuildingPopupRequest1(kind, BuildingPopupContent.Preview));
    }
}

public sealed class SpeedupStage : BuildingPopupStage
{
    protected override void Plan(TownPlan plan) => plan.Building("grassHouse05", 26, 23).Building("grassBank", 30, 23, state: BuildingState.Constructing);

    /// <summary>
    /// Goes through the press of a finger, as in play; the bank must still be under construction
    /// for it to lead to the question of speeding up.
    /// </summary>
    protected override void Open(Game game) => First<KVOBuilding>("grassBank").OnBuildingPressed();
}

public sealed class WarehouseStage : BuildingPopupStage
{
    protected override void Open(Game game)
    {
        // Takes the kinds at 0, 7, 14 and so on. Each is stored once more than it has unlock
        // levels, so a kind with two of them lies there three times.
        foreach (BuildingProperties kind in game.Properties.AllPoolBuildingProperties.Where((_, i) => i % 7 == 0))
            for (int i = 0; i <= kind.UnlockLevels.Count; i++) game.BuildingWarehouseManager.SaveBuilding(kind, 0, true, true, WarehouseSource.Gift);
        // One house at level 4 and not marked as a gift, as a contrast to the gifts at level 0.
        game.BuildingWarehouseManager.SaveBuilding(game.Properties.GetProperties<BuildingProperties>("grassHouse07")!, 4, true, false, WarehouseSource.Unknown);
        game.PopupManager.RequestPopup(new BuildingWarehousePopupRequest());
    }
}

public sealed class ExchangeOffersStage : BuildingPopupStage
{
    protected override void Open(Game game)
    {
        game.PopupManager.RequestPopup(new BuildingPopupRequest(First<KVOBuilding>("grassBakery"), BuildingPopupContent.Upgrade));
        // The popup must have been requested first, as the offers are shown inside it.
        Scenes.FindFirst<BuildingPopup>()!.ShowOrHideExchangeContent();
    }
}

/// <summary>A trade that takes most of the purse.</summary>
public sealed class DearExchangeStage : BuildingPopupStage
{
    protected override void Open(Game game)
    {
        CurrencyConversionProperties dear = game.CurrencyConversionManager.ConversionProperties[3];
        // The price is handed over first, so that the purse can pay for the trade chosen next.
        game.GameState.GiveCurrencies(dear.FromCurrency, CurrenciesEarnedReason.CheatMenu);
        First<KVOCommercialBuilding>("grassBakery").ChooseCurrencyConversion(dear);
    }
}

public sealed class LandmarkPopupStage : BuildingPopupStage
{
    protected override void Plan(TownPlan plan) => plan.Building("famousChina", 30, 27, 1);

    protected override void Open(Game game) => OpenGrown(game, "famousChina");
}

/// <summary>The neighbour tells of his trade.</summary>
public sealed class TradeTaleStage : BuildingPopupStage
{
    protected override void Open(Game game)
    {
        OpenGrown(game, "grassBakery");
        EventSystem.Press(Scenes.FindObject("BuildingPopup/View/Words/Tale/Row")!);
    }
}

public sealed class ExchangingStage : BuildingPopupStage
{
    protected override void Open(Game game)
    {
        KVOCommercialBuilding shop = First<KVOCommercialBuilding>("grassBakery");
        // Started before the request, so the popup opens on a shop that is already exchanging.
        shop.StartCurrencyConversion(game.CurrencyConversionManager.ConversionProperties[0]);
        game.PopupManager.RequestPopup(new BuildingPopupRequest(shop, BuildingPopupContent.Upgrade));
    }
}

/// <summary>Every crane is busy, and the player wants to build.</summary>
public sealed class HireStage : BuildingPopupStage
{
    /// <summary>
    /// Claims one building more than the cranes allow, so no real construction is needed to make
    /// them busy.
    /// </summary>
    protected override void Open(Game game) => game.CraneManager.CheckCraneAvailable(null, null, game.CraneManager.MaxBuildCount + 1);
}

/// <summary>Houses with one effect of the fetters each, in their order.</summary>
public sealed class FettersStage : Stage
{
    const int Effects = 10;

    public override float SecondsToSettle => 4;

    public override IEnumerator Show(Model model)
    {
        TownPlan plan = new TownPlan(model).Road(RoadType.Road, 8, 15, 23, 15);
        // Pairs on both sides of the road: even numbers are bakeries at v = 14, odd ones houses at
        // v = 17. Whole-number division gives 0 and 1 the column 10, 2 and 3 the column 13, and 8
        // and 9 the column 22.
        for (int i = 0; i < Effects; i++) plan.Building(i % 2 == 0 ? "grassBakery" : "grassHouse05", 10 + i / 2 * 3, i % 2 == 0 ? 14 : 17);
        yield return plan.Open();
        int effect = 0;
        // Effects are numbered from 0 in the order in which the grid yields the buildings, which
        // needn't be the order of the plan.
        foreach (KVOBuilding building in IsometricIsland.Current!.IsometricGrid.FindAll<KVOBuilding>()) building.TeXiaoShow(effect++);
        IsometricIsland.Current.CameraOperator.ScrollAndZoom(IsometricIsland.Current.BuildingsOnIsland[Effects / 2].Owner, 420);
    }
}

/// <summary>The signs over buildings side by side: names and levels, work, an exchange and what one brought, a ribbon, and a shop that calls for a road.</summary>
public sealed class SignsStage : Stage
{
    public override float SecondsToSettle => 9;

    public override IEnumerator Show(Model model)
    {
        // Places that are needed again once the town is open are named here, so that the plan and
        // the later look-ups can't drift apart.
        GridIndex exchanging = new(24, 23), exchanged = new(22, 27), upgrading = new(25, 27), lost = new(27, 19), itsRoad = new(27, 20);
        yield return new TownPlan(model).OwnEverything().Road(RoadType.Road, 20, 24, 32, 24).Road(RoadType.Road, itsRoad.u, itsRoad.v, itsRoad.u, itsRoad.v)
            .Building("grassHouse05", 21, 23, 3).Building("grassBakery", exchanging.u, exchanging.v, 2)
            .Building("grassHouse02", 30, 23, state: BuildingState.Constructing).Building("grassBakery", 33, 23, state: BuildingState.WaitingForConstructionFinish)
            .Building("grassBakery", exchanged.u, exchanged.v, 10).Building("grassBakery", upgrading.u, upgrading.v, 4).Building("grassKindergarten", 28, 27, 1)
            .Building("grassBakery", lost.u, lost.v, 1).Open();
        IsometricGrid grid = IsometricIsland.Current!.IsometricGrid;
        // The shop at lost opens with this one piece of road beside it and then loses it, which
        // makes it call for a road.
        grid.GetTileAt(itsRoad)!.DestroyTile();
        IReadOnlyList<CurrencyConversionProperties> offers = model.Game!.CurrencyConversionManager.ConversionProperties;
        // Covers the fourth offer and adds 5000 cash, before the exchanges and the upgrade below
        // are started.
        model.Game.GameState.GiveCurrencies(offers[3].FromCurrency + Currencies.Parse("Cash,5000"), CurrenciesEarnedReason.CheatMenu);
        KVOCommercialBuilding full = (KVOCommercialBuilding)grid.GetTileAt(exchanged)!;
        full.StartCurrencyConversion(offers[3]);
        // Ends the exchange just started, so its result shows. The process exists only after
        // StartCurrencyConversion, hence the order.
        full.CurrencyConversionProcess!.FreeSpeedup();
        ((KVOCommercialBuilding)grid.GetTileAt(upgrading)!).StartUpgrade();
        ((KVOCommercialBuilding)grid.GetTileAt(exchanging)!).StartCurrencyConversion(offers[0]);
        UpgradableBuilding.ToggleLevelIcons(true);
        IsometricIsland.Current.CameraOperator.ScrollAndZoom(grid.GetTileAt(exchanging)!.Owner, 420);
    }
}
