/*
 * Requests the settings popup, waits half a second and presses its gift code button.
 */
namespace Lanting;

public sealed class GiftCodeStage : Stage
{
    public override IEnumerator Show(Model model)
    {
        model.Game!.PopupManager.RequestPopup(new SettingsPopupRequest());
        yield return Wait.RealSeconds(0.5f);
        Press("SettingsPopup/View/Settings/GiftCode");
    }
}
