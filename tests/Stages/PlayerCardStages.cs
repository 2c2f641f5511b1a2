namespace Lanting;

public sealed class PlayerCardStage : Stage
{
    public override IEnumerator Show(Model model)
    {
        Scenes.FindObject(nameof(XinXiShow))!.Need<XinXiShow>().Show();
        yield break;
    }
}

public sealed class RenameStage : Stage
{
    public override IEnumerator Show(Model model)
    {
        Scenes.FindObject(nameof(ModifyName))!.Need<ModifyName>().Show();
        yield break;
    }
}

public sealed class PaymentStage : Stage
{
    public override IEnumerator Show(Model model)
    {
        SDKControl.Pay(SDKControl.RequireGood("108_moyu")!, "a number");
        yield break;
    }
}
