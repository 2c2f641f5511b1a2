namespace Lanting;

/// <summary>Level 20, the first prize claimed: three open, the others locked.</summary>
public class LevelPrizesStage : DisplayStage
{
    public override float SecondsToSettle => 6;

    public override IEnumerator Show(Model model)
    {
        yield return base.Show(model);
        GameState purse = model.Game!.GameState;
        purse.GiveCurrencies(new Currencies([Currency.XPCurrency(purse.GetXpForLevel(20))]), CurrenciesEarnedReason.CheatMenu);
        yield return Wait.Seconds(1);
        bool claimed = false;
        MyGameServer.ChongjiGet(5, _ => claimed = true);
        yield return Wait.Until(() => claimed);
        model.Game.PopupManager.CloseAllOpenPopups(true);
        model.Game.PopupManager.RequestPopup(new chongjiPopupRequest());
    }
}

public sealed class RebatesStage : LevelPrizesStage
{
    public override IEnumerator Show(Model model)
    {
        yield return base.Show(model);
        PopupManagerView.Instance.GetPopup<ChongjiPopup>()!.View.GetInChildren<TabView>()!.SetActiveTab(1);
    }
}

/// <summary>A hundred yuan spent in all.</summary>
public sealed class TopUpPrizesStage : DisplayStage
{
    public override float SecondsToSettle => 6;

    public override IEnumerator Show(Model model)
    {
        yield return base.Show(model);
        model.Game!.PopupManager.RequestPopup(new ChongzhifanliPpupRequest());
        yield return Wait.Seconds(1);
        typeof(MyGameServer).GetProperty(nameof(MyGameServer.MainPrices))!.SetValue(null, 100);
        MyGameServer.leijichongzhiList.Add(30);
        PopupManagerView.Instance.GetPopup<ChongzhifanliPopup>()!.ShowAgain();
    }
}
