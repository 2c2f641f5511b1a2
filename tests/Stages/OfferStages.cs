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
        yield return Wait.Seconds(1.5f);
        Scenes.FindObject("Days")!.Child(0).Find("Card/Collect")!.Need<Button>().OnPointerClick(null!);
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
