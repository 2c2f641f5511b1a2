namespace Lanting;

public sealed class QuitStage : Stage
{
    public override IEnumerator Show(Model model)
    {
        model.Game!.PopupManager.RequestPopup(GameQuitter.Question());
        yield break;
    }
}
