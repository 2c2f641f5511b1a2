namespace Lanting;

/// <summary>Four buildings for keys: one bought, one too dear.</summary>
public sealed class KeyDealsStage : Stage
{
    public override IEnumerator Show(Model model)
    {
        Game game = model.Game!;
        game.GameState.EarnCurrencies(Currency.XPCurrency(game.GameState.GetXpForLevel(12)), CurrenciesEarnedReason.CheatMenu, null);
        game.KeyDealsManager.RefreshKeyDeals();
        game.GameState.GiveCurrencies(Currencies.Parse("SilverKey,240,GoldKey,60"), CurrenciesEarnedReason.CheatMenu);
        foreach (KeyDeal deal in game.KeyDealsManager.KeyDeals)
        {
            if (!game.GameState.CanAfford(deal.Price)) continue;
            game.KeyDealsManager.BuyKeyDeal(deal);
            break;
        }
        yield return Wait.Seconds(1);
        game.PopupManager.RequestPopup(new KeyDealsPopupRequest());
    }
}

/// <summary>The fourth day of a streak, its present not taken yet.</summary>
public class DailyRewardStage : Stage
{
    public override IEnumerator Show(Model model)
    {
        DailyRewardsManager presents = model.Game!.DailyRewardsManager;
        List<Currency> streak = presents.GetStreak(2);
        model.Game.PopupManager.RequestPopup(new DailyRewardPopupRequest(streak, 3, streak[3]));
        yield return Wait.Seconds(1);
    }
}

/// <summary>The first present of a player who has reached level 5, ready to be doubled.</summary>
public sealed class DailyRewardCollectStage : Stage
{
    public override IEnumerator Show(Model model)
    {
        Game game = model.Game!;
        game.GameState.EarnCurrencies(Currency.XPCurrency(game.GameState.GetXpForLevel(5)), CurrenciesEarnedReason.CheatMenu, null);
        game.GameState.VisuallyLevelledUp(5);
        game.DailyRewardsManager.OpenPopup();
        yield return Wait.Seconds(1.5f);
        EventSystem.Press(Scenes.FindObject("Days")!.Child(0).Find("Card/Collect")!);
    }
}

/// <summary>Before the first spin.</summary>
public class WheelStage : Stage
{
    protected virtual bool Spins => false;

    public override IEnumerator Show(Model model)
    {
        model.Game!.GameState.GiveCurrencies(Currencies.Parse("Token,24"), CurrenciesEarnedReason.CheatMenu);
        yield return Wait.Seconds(1);
        model.Game.PopupManager.RequestPopup(new WheelOfFortunePopupRequest());
        yield return Wait.Seconds(1);
        if (!Spins) yield break;
        model.Game.ArcadeManager.WheelOfFortune.NormalSpin(false);
        yield return Wait.Until(() => Scenes.FindObject("Side")!.Find("Collect")!.Active);
    }
}

/// <summary>It has stopped, and somebody has luck.</summary>
public sealed class WheelWonStage : WheelStage
{
    protected override bool Spins => true;
}

/// <summary>The player has declined to hire cranes often enough.</summary>
public sealed class CraneOfferStage : Stage
{
    public override IEnumerator Show(Model model)
    {
        CraneOfferManager offers = model.Game!.CraneOfferManager;
        for (int i = 0; i < 3; i++) offers.OnCraneHireCanceled();
        yield return Wait.Until(() => offers.CraneOffer is { IsActive: true });
        yield return Wait.Seconds(1);
        model.Game.PopupManager.RequestPopup(new CraneOfferPopupRequest(offers.CraneOffer!));
        yield return Wait.Seconds(1);
    }
}

/// <summary>A building for less gold, after level 10.</summary>
public class OneTimeOfferStage : Stage
{
    public override float SecondsToSettle => 3;

    public override IEnumerator Show(Model model)
    {
        Game game = model.Game!;
        game.GameState.EarnCurrencies(Currency.XPCurrency(game.GameState.GetXpForLevel(10)), CurrenciesEarnedReason.CheatMenu, null);
        yield return Wait.Seconds(1);
        game.OneTimeOfferManager.Offer(10);
        yield return Wait.Seconds(1);
    }
}

/// <summary>Who leaves it is asked whether he means that.</summary>
public sealed class OneTimeOfferDeclinedStage : OneTimeOfferStage
{
    public override IEnumerator Show(Model model)
    {
        yield return base.Show(model);
        yield return Wait.Seconds(2);
        Press("OneTimeOfferPopup/View/Close");
    }
}

/// <summary>What nobody sells yet, with products as a shop would have them: a sale, the newcomers' deal, a cheaper chest.</summary>
public abstract class WithProductsStage : Stage
{
    public override void Prepare()
    {
        Dictionary<string, string> overrides = CloudServicesManager.RemoteConfig.OverriddenGameProperties;
        (overrides["flyingStartDeal.enabled"], overrides["flyingStartDeal.startDelaySeconds"], overrides["oneTimeOfferTreasureChest.enabled"]) = ("true", "1", "true");
    }

    protected static void Sell(Model model, string name, string category, int price, string more = "") =>
        model.GameServer.IAPStore.Catalog.AddOrUpdateProduct(PricePoints.Parse(
            $"a.name={name}\na.dollar={price}\na.available=true\na.game_category={category}\n{more}").Products[0]);

    protected static void SellAll(Model model)
    {
        Sell(model, "flying_start_deal", "flyingStartDeal", 6, "a.properties=game_product_name:flying_start_deal\na.gold_value=120\na.cash_value=30000");
        Sell(model, "flying_start_deal_alternative", "flyingStartDeal", 30, "a.properties=game_product_name:flying_start_deal_alternative");
        Sell(model, "chest.silver.oto", "chestOTO", 3, "a.properties=game_product_name:chest.silver");
        foreach (int gold in new[] { 60, 160, 420 }) Sell(model, $"sale.gold.{gold}", "shopSale", gold / 10, $"a.gold_value={gold}");
    }
}

/// <summary>The display during a sale, in the first hour of a newcomer who wants a crane.</summary>
public sealed class OffersInDisplayStage : WithProductsStage
{
    public override IEnumerator Show(Model model)
    {
        SellAll(model);
        Game game = model.Game!;
        game.SaleManager.SetCurrentSale(new Sale(AntiCheatDateTime.UtcNow.AddHours(30), SaleType.GoldSale, SaleSource.Cheater));
        for (int i = 0; i < 3; i++) game.CraneOfferManager.OnCraneHireCanceled();
        game.FlyingStartDealManager.Start();
        yield return Wait.Until(() => game.CraneOfferManager.CraneOffer is { IsActive: true });
        yield return Wait.Seconds(1);
    }
}

public sealed class StarterDealStage : WithProductsStage
{
    public override IEnumerator Show(Model model)
    {
        SellAll(model);
        model.Game!.FlyingStartDealManager.Start();
        model.Game.PopupManager.RequestPopup(new FlyingStartDealPopupRequest(model.Game.FlyingStartDealManager));
        yield return Wait.Seconds(1);
    }
}

public sealed class ChestOfferStage : WithProductsStage
{
    public override float SecondsToSettle => 3;

    public override IEnumerator Show(Model model)
    {
        SellAll(model);
        yield return Wait.Seconds(1);
        model.Game!.PopupManager.RequestPopup(new OneTimeOfferPopupRequest(model.Game.OneTimeOfferManager.GetAvailableOffer(10)!));
    }
}
