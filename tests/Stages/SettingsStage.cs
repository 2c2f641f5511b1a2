namespace Lanting;

public sealed class SettingsStage : Stage
{
    public override IEnumerator Show(Model model)
    {
        model.Game!.PopupManager.RequestPopup(new SettingsPopupRequest());
        yield break;
    }
}
