/*
 * Opens the lottery popup on one pool and, in some stages, goes a step further with a press or a
 * draw. A Show that overrides another yields base.Show first, so the popup is already open when it
 * acts. Stages that differ only in pool or number of draws override Pool or Draws, which the
 * inherited Show reads.
 */
namespace Lanting;

/// <summary>The house of wishes with a long purse, on the pool of its own class.</summary>
public class LotteryStage : DisplayStage
{
    public override float SecondsToSettle => 12;

    protected virtual LotteryPool Pool => LotteryPool.Gold;

    public override IEnumerator Show(Model model)
    {
        yield return base.Show(model);
        UserInfo.friendPoint = 640;
        // Given before the popup is requested, so that it opens on a full purse.
        model.Game!.GameState.GiveCurrencies(Currencies.Parse("Gold,2000,GoldKey,2800"), CurrenciesEarnedReason.CheatMenu);
        model.Game.PopupManager.RequestPopup(new LotteryPopupRequest());
        // The pool's number serves as the tab's index, so LotteryPool must keep the order of the
        // tabs.
        PopupManagerView.Instance.GetPopup<LotteryPopup>()!.View.GetInChildren<TabView>()!.SetActiveTab((int)Pool);
    }
}

public sealed class LotterySilverStage : LotteryStage
{
    protected override LotteryPool Pool => LotteryPool.Silver;
}

public sealed class LotteryFriendStage : LotteryStage
{
    protected override LotteryPool Pool => LotteryPool.Friend;
}

/// <summary>All that the pool holds.</summary>
public sealed class LotteryContentsStage : LotteryStage
{
    public override IEnumerator Show(Model model)
    {
        yield return base.Show(model);
        yield return Wait.Seconds(1);
        Press("LookInside");
    }
}

/// <summary>One draw, its card open.</summary>
public class LotterySingleStage : LotteryStage
{
    protected virtual int Draws => 1;

    public override IEnumerator Show(Model model)
    {
        yield return base.Show(model);
        yield return Wait.Seconds(4);
        model.Game!.LotteryManager.Draw(Draws);
    }
}

public sealed class LotteryTenStage : LotterySingleStage
{
    protected override int Draws => LotteryManager.Ten;
}

/// <summary>Ten cards still face down, light gathering round them.</summary>
public sealed class LotteryFilmStage : LotterySingleStage
{
    /// <summary>
    /// Replaces the 12 seconds inherited from LotteryStage, the one difference from
    /// LotteryTenStage.
    /// </summary>
    public override float SecondsToSettle => 5.5f;

    protected override int Draws => LotteryManager.Ten;
}
