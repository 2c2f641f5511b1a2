namespace Lanting;

/// <summary>The first thing a newcomer sees: what the town asks of him, and a way out. Accepting makes the log-in ready.</summary>
public sealed class AgreementDialog : Panel
{
    readonly SceneObject _question, _refusal;
    readonly Action _accepted;

    public AgreementDialog(SceneObject box, Action accepted) : base(box, Place.Center(680, 410), "agreement.first.title")
    {
        _accepted = accepted;
        Frame.CloseButton.Owner.Active = false;

        _question = Ui.Box(View, "Question", Place.Fill());
        GameText.Create(_question, "Body", Place.Fill(52, 58, 52, 176), "agreement.first.body", 20, Palette.Ink, Align.Left);
        Button(_question, "Pact", Place.Bottom(270, 52, 130, -144), "login.pact", ThirdManager.OpenYH, "ui/button paper");
        Button(_question, "Privacy", Place.Bottom(270, 52, 130, 144), "login.privacy", ThirdManager.OpenYS, "ui/button paper");
        Button(_question, "Refuse", Place.Bottom(200, 64, 46, -116), "login.refuse", () => ShowRefusal(true), "ui/button clay");
        Button accept = Button(_question, "Accept", Place.Bottom(200, 64, 46, 116), "login.accept", Accept);

        _refusal = Ui.Box(View, "Refusal", Place.Fill());
        GameText.Create(_refusal, "Body", Place.Fill(52, 58, 52, 120), "agreement.refuse", 21, Palette.Ink);
        Button(_refusal, "Quit", Place.Bottom(200, 64, 46, -116), "login.quit", KVOApp.Quit, "ui/button clay");
        WaysOn = [accept, Button(_refusal, "Back", Place.Bottom(200, 64, 46, 116), "login.look_again", () => ShowRefusal(false))];
    }

    public void ShowOnFirstRun()
    {
        if (!Agreement.WasAccepted) Show();
    }

    protected override void Opened() => ShowRefusal(false);

    /// <summary>Escape doesn't accept anything, and takes a refusal back.</summary>
    protected override void OnCloseClicked() => ShowRefusal(_question.Active);

    void ShowRefusal(bool refused)
    {
        _question.Active = !refused;
        _refusal.Active = refused;
    }

    void Accept()
    {
        Agreement.WasAccepted = true;
        DeviceStore.Flush();
        Hide();
        _accepted();
    }
}
