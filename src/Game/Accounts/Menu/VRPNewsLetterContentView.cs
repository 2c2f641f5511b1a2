namespace Lanting;

/// <summary>Takes subscriptions to the town's gazette.</summary>
public interface INewsletter
{
    /// <summary>Answers on the main thread whether the address was taken.</summary>
    void SubmitEmail(string playerName, string email, Action<bool> answered);
}

/// <summary>The gazette isn't printed yet: no address leaves the machine.</summary>
public sealed class NoNewsletter : INewsletter
{
    public void SubmitEmail(string playerName, string email, Action<bool> answered) => answered(false);
}

/// <summary>A name and an address for the gazette.</summary>
public sealed class VRPNewsLetterContentView : VRPMenuContentView
{
    const int LongestEntry = 80;

    readonly InputField _nameField, _emailField;
    readonly Button _submitButton;
    bool _isBusy;

    public VRPNewsLetterContentView(SceneObject box)
    {
        GameText.Create(box, "Invitation", Place.TopStrip(60, 20, 60, 60), "newsletter.invitation", 21, Palette.Ink);
        _nameField = Field(box, "Name", 104, "newsletter.name");
        _emailField = Field(box, "Email", 176, "newsletter.email");
        _emailField.Confirmed += OnSubmitClicked;
        _submitButton = Ui.IconButton(box, "Submit", Place.Top(240, 66, 266), "ui/button", OnSubmitClicked);
        GameText.Caption(_submitButton, "newsletter.submit");
    }

    public override VRPMenuTab Tab => VRPMenuTab.NewsLetter;
    public override ILocalizedString HeaderText => Localization.Key("VRP_MENU_NEWSLETTER");

    internal INewsletter Newsletter { get; set; } = new NoNewsletter();

    public void OnSubmitClicked() => Submit(_nameField.Value, _emailField.Value);

    public void Submit(string playerName, string email)
    {
        if (_isBusy) return;
        if (playerName == "") ShowErrorPopup("register_enter_name");
        else if (!IsValidEmail(email)) ShowErrorPopup("register_enter_emailaddress");
        else
        {
            SetData(true);
            SpinnerManager.PushSpinnerRequest(this);
            Newsletter.SubmitEmail(playerName, email, OnSubmitEmailCallback);
        }
    }

    static bool IsValidEmail(string email) => email.Contains('@');

    void OnSubmitEmailCallback(bool taken)
    {
        SpinnerManager.PopSpinnerRequest(this);
        SetData(false);
        if (!this.Exists()) return;
        if (taken) PopupManager.RequestPopup(new GenericPopupRequest("newsletter", enqueue: false).SetTexts(HeaderText, Localization.Key("newsletter.taken")).SetGreenOkButton());
        else ShowErrorPopup("newsletter.closed");
    }

    void SetData(bool isBusy)
    {
        _isBusy = isBusy;
        _submitButton.Interactable = !isBusy;
    }

    void ShowErrorPopup(string bodyLocalizationKey) => PopupManager.RequestPopup(new GenericPopupRequest("newsletter_error", enqueue: false)
        .SetTexts(Localization.Key("oops_something_went_wrong"), Localization.Key(bodyLocalizationKey))
        .SetGreenOkButton());

    static InputField Field(SceneObject box, string name, float top, string caption)
    {
        GameText.Create(box, name + "Caption", Place.TopLeft(130, 56, 70, top), caption, 20, Palette.Ink, Align.Left);
        InputField field = Ui.Input(box, name, Place.TopStrip(56, top, 200, 70), "");
        field.MaxLength = LongestEntry;
        return field;
    }
}
