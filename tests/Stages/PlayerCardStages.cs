namespace Lanting;

public sealed class PlayerCardStage : Stage
{
    public override IEnumerator Show(Model model)
    {
        yield return Wait.Until(() => !CinematicEffect.Instance.IsShowing);
        Scenes.FindObject(nameof(XinXiShow))!.Need<XinXiShow>().Show();
    }
}

public sealed class RenameStage : Stage
{
    public override IEnumerator Show(Model model)
    {
        yield return Wait.Until(() => !CinematicEffect.Instance.IsShowing);
        Scenes.FindObject(nameof(ModifyName))!.Need<ModifyName>().Show();
    }
}

public sealed class PaymentStage : Stage
{
    public override IEnumerator Show(Model model)
    {
        yield return Wait.Until(() => !CinematicEffect.Instance.IsShowing);
        SDKControl.Pay(SDKControl.RequireGood("108_moyu")!, "a number");
    }
}
