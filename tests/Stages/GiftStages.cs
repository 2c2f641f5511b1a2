namespace Lanting;

/// <summary>The present for the first top-up, in a town that has begun.</summary>
public class FirstPackStage : DisplayStage
{
    public override float SecondsToSettle => 5;

    protected virtual PopupRequest Request => new HuoDongPopupRequest();

    public override IEnumerator Show(Model model)
    {
        yield return base.Show(model);
        model.Game!.PopupManager.RequestPopup(Request);
    }
}

public sealed class LimitedBagStage : FirstPackStage
{
    protected override PopupRequest Request => new XianShiBagPoPupRequest();
}

/// <summary>The board of gifts and prizes, folded out.</summary>
public sealed class GiftBoardStage : DisplayStage
{
    public override IEnumerator Show(Model model)
    {
        yield return base.Show(model);
        HomeServer.AddDays(60);
        model.Game!.PrizeEvents.TopUps.Refresh();
        yield return Wait.Seconds(2);
        Press("Market/Events");
    }
}
