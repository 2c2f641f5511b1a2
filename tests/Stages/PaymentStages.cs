namespace Lanting;

/// <summary>The bank's window, with too little in the savings box.</summary>
public class EmptySavingsStage : DisplayStage
{
    public override float SecondsToSettle => 2;

    protected virtual int Days => 4;

    public override IEnumerator Show(Model model)
    {
        yield return base.Show(model);
        HomeServer.AddDays(Days);
        Scenes.FindFirst<PurchaseHandler>()!.Pay("new_gift_pack");
    }
}

public sealed class FullSavingsStage : EmptySavingsStage
{
    protected override int Days => 30;
}
