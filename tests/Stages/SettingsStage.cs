/*
 * Each stage opens the settings popup through the game's PopupManager; the latter two then press
 * buttons in its view, as a player would.
 */
namespace Lanting;

public sealed class SettingsStage : Stage
{
    public override IEnumerator Show(Model model)
    {
        model.Device.Settings.SetMusicVolume(60);
        model.Game!.PopupManager.RequestPopup(new SettingsPopupRequest());
        yield break;
    }
}

/// <summary>The question before the town reopens in another language.</summary>
public sealed class LanguageQuestionStage : Stage
{
    public override IEnumerator Show(Model model)
    {
        model.Game!.PopupManager.RequestPopup(new SettingsPopupRequest());
        // The popup is only requested above, and TopPopup is dereferenced next, so it needs time
        // to appear.
        yield return Wait.Seconds(1);
        SceneObject settings = PopupManagerView.Instance.TopPopup!.View;
        foreach (string button in new[] { "Language", "Chinese_Simplified" })
        {
            // Collected afresh for each name, so the second search sees the view as the Language
            // press left it; a missing button would fail here.
            List<Button> buttons = [];
            settings.Collect(buttons);
            EventSystem.Press(buttons.Find(item => item.Owner.Name == button)!.Owner);
        }
    }
}

/// <summary>What mouse and keys do.</summary>
public sealed class KeysStage : Stage
{
    public override IEnumerator Show(Model model)
    {
        model.Game!.PopupManager.RequestPopup(new SettingsPopupRequest());
        yield return Wait.Seconds(1);
        EventSystem.Press(PopupManagerView.Instance.TopPopup!.View.Find("Settings/Ways/Keys")!);
    }
}
