namespace Lanting;

/// <summary>The message box with all it can show.</summary>
public sealed class MessageStage : Stage
{
    public override IEnumerator Show(Model model)
    {
        model.Game!.PopupManager.RequestPopup(new GenericPopupRequest("stage", enqueue: true)
            .SetTexts(Localization.Key("confirmspend.sure"), Localization.Key("start_failed"), Localization.Key("settings_language"))
            .SetGreenButton(Localization.Key("explore"), Localization.Key("buy"), null, Pictures.Get("icon/lock"))
            .SetRedButton(Localization.Key("perhaps_later"))
            .SetIcon(Pictures.Get("menu/settings"), Pictures.Get("icon/lock"), Pictures.Get("ui/slot")));
        yield break;
    }
}
