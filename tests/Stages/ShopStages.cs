/*
 * Puts the shop on show, on a chosen tab, over a small town with one road and two buildings.
 * ShopStage.Show does the shared work: it builds the town, fills the purse, opens and closes the
 * shop once, calls Offer, then opens the shop on the wanted tab. The sealed classes pass tab and
 * level to its constructor, bring in goods through Offer, or let base.Show finish and press on
 * into a further window. StageDirector calls Prepare before the game starts, then Show, then waits
 * SecondsToSettle.
 */
namespace Lanting;

/// <summary>The shop over a town that has begun, on one of its tabs.</summary>
public abstract class ShopStage(ShopMenuTabs tab, int level = 16) : Stage
{
    public override float SecondsToSettle => 8;

    public override IEnumerator Show(Model model)
    {
        yield return new TownPlan(model).Road(RoadType.Road, 10, 15, 21, 15).Building("grassHouse01", 13, 14).Building("grassHouse03", 17, 14, level: 4).Open();
        GameState purse = model.Game!.GameState;
        // Experience comes first and is counted by level: the amount is what GetXpForLevel gives
        // for the stage's level, 16 unless a subclass asks for another.
        purse.EarnCurrencies(Currency.XPCurrency(purse.GetXpForLevel(level)), CurrenciesEarnedReason.CheatMenu, null);
        purse.GiveCurrencies(new Currencies([Currency.CashCurrency(1286400), Currency.GoldCurrency(368)]), CurrenciesEarnedReason.CheatMenu);
        yield return Wait.Seconds(1);
        // Closing comes after the second's wait, so that whatever the experience and money bring
        // up in that time doesn't lie over the shop.
        model.Game.PopupManager.CloseAllOpenPopups(true);
        // The very first visit always lands among the homes.
        model.Game.PopupManager.RequestPopup(new ShopPopupRequest());
        model.Game.PopupManager.CloseAllOpenPopups(true);
        // Runs between the two requests, so an override can change the goods before the shop opens
        // on its tab.
        Offer(model);
        model.Game.PopupManager.RequestPopup(new ShopPopupRequest(tab, isForMoney: tab is <= ShopMenuTabs.Chests or >= ShopMenuTabs.moling));
    }

    /// <summary>Brings in goods that the shop still keeps back.</summary>
    protected virtual void Offer(Model model) { }
}

/// <summary>
/// Stage.All creates stages without arguments, so each concrete one needs a parameterless
/// constructor and hands its tab to the base here.
/// </summary>
public sealed class ShopHomesStage() : ShopStage(ShopMenuTabs.Residential);
public sealed class ShopShopsStage() : ShopStage(ShopMenuTabs.Commercial);
public sealed class ShopCommunityStage() : ShopStage(ShopMenuTabs.Community);
public sealed class ShopDecorationsStage() : ShopStage(ShopMenuTabs.Decorations);
public sealed class ShopFirstDayStage() : ShopStage(ShopMenuTabs.Residential, 1);
public sealed class ShopGoldStage() : ShopStage(ShopMenuTabs.Gold);
public sealed class ShopCashStage() : ShopStage(ShopMenuTabs.Cash);

/// <summary>A house is in its place and the cash doesn't cover it: a pack, the rest in gold, or all of it in gold.</summary>
public sealed class ShortOfCashStage() : ShopStage(ShopMenuTabs.Residential)
{
    public override IEnumerator Show(Model model)
    {
        yield return base.Show(model);
        Game game = model.Game!;
        game.PopupManager.CloseAllOpenPopups(true);
        // Spends all but 1,200, whatever the balance is by now: from 1,286,400 it takes 1,285,200.
        // The house must cost more than what is left, or nothing is short.
        game.GameState.SpendCurrencies(Currency.CashCurrency(game.GameState.Balance.GetValue(GameState.CashCurrency) - 1200), CurrenciesSpentReason.CashBuilding);
        BuildingProperties house = game.Properties.GetProperties<BuildingProperties>("grassHouse07")!;
        game.PopupManager.RequestPopup(new BuildConfirmBuyPopupRequest(house, house.BaseConstructionCost, true, BuildFinishType.Normal));
        yield return Wait.Seconds(2);
        // The popup must be there after the two seconds, as its absence is not handled.
        PopupManagerView.Instance.GetPopup<BuildConfirmPopup>()!.OnFinishClicked();
    }
}

/// <summary>The payment window says that the money is for play.</summary>
public sealed class BuyJadeStage() : ShopStage(ShopMenuTabs.Gold)
{
    public override IEnumerator Show(Model model)
    {
        yield return base.Show(model);
        yield return Wait.Seconds(1);
        // Clicks the last item of the gold list, so the list must have been filled during the
        // second before.
        PopupManagerView.Instance.GetPopup<ShopPopup>()!.GetShopItemViews(ShopType.Shop_gold)[^1].OnItemClicked();
        // Show ends only when the window is up, so the settling time counts from there. If it
        // never comes, the stage never settles.
        yield return Wait.Until(() => PopupManagerView.Instance.IsShowingPopupOfType<GenericPopup>());
    }
}

/// <summary>Keys from under the counter.</summary>
public sealed class FreeKeysStage() : ShopStage(ShopMenuTabs.Gold)
{
    public override IEnumerator Show(Model model)
    {
        yield return base.Show(model);
        yield return Wait.Seconds(1);
        model.Game!.VideoAds1Manager.WatchVideoForKeys();
    }
}

public sealed class ShopChestsStage() : ShopStage(ShopMenuTabs.Chests);

public sealed class ShopPacksStage() : ShopStage(ShopMenuTabs.shipin);

/// <summary>The player has one of them already.</summary>
public sealed class ShopCardsStage() : ShopStage(ShopMenuTabs.yueka)
{
    /// <summary>
    /// The list is static: it replaces what was there and stays after the stage.
    /// </summary>
    protected override void Offer(Model model) => Const.YKList = [new GiftPackEntity(2, 1, "2026-03-31")];
}

public sealed class ShopLandmarksStage() : ShopStage(ShopMenuTabs.Landmarks);

/// <summary>As a store would sell them, with a product for each landmark in the catalogue.</summary>
public sealed class ShopSoldLandmarksStage() : ShopStage(ShopMenuTabs.Landmarks)
{
    /// <summary>
    /// Set in Prepare because that runs before the game starts, so the flag is in place from the
    /// beginning.
    /// </summary>
    public override void Prepare() => CloudServicesManager.RemoteConfig.OverriddenGameProperties["featureFlags.landmarkIAPsEnabled"] = "true";

    protected override void Offer(Model model)
    {
        foreach (LandmarkBuildingProperties landmark in model.Game!.Properties.AllLandmarkBuildings)
        {
            string group = "landmark." + landmark.BaseKey;
            // One product in the price point format, one property a line. A landmark with the key
            // "tower" would get the group "landmark.tower", which is also its name. The text holds
            // a single group, hence Products[0].
            string text = $"{group}.name={group}\n{group}.dollar=49\n{group}.available=true\n{group}.game_category=landmark\n{group}.properties=name:{landmark.BaseKey}";
            model.GameServer.IAPStore.Catalog.AddOrUpdateProduct(PricePoints.Parse(text).Products[0]);
        }
        // Comes after the loop, so that the catalogue already holds the landmarks when the popup
        // is set up with it.
        PopupManagerView.Instance.GetPopup<ShopPopup>()!.Initialize(Scenes.FindFirst<PurchaseHandler>()!);
        // Puts the first landmark into the warehouse, so the shop has one that the player already
        // owns. The list must not be empty.
        model.Game.BuildingWarehouseManager.SaveBuilding(model.Game.Properties.AllLandmarkBuildings[0], 0, true, true, WarehouseSource.Gift);
    }
}
