using Lanting.TownServer;

namespace Lanting;

/// <summary>Opens an account. The machine's own settings begin anew with it, the agreement's tick among them.</summary>
public sealed class GSRegisterPopup : Panel
{
    readonly InputField _usernameField, _passwordField, _passwordField1;
    readonly Toggle _terms;
    readonly Action<string, string> _registered;
    Patience? _asking;

    public GSRegisterPopup(SceneObject box, Action<string, string> registered) : base(box, Place.Center(600, 510), "login.register")
    {
        _registered = registered;
        _usernameField = GSLoginPopup.Field(View, "Username", 66, "login.username");
        _passwordField = GSLoginPopup.Field(View, "Password", 134, "login.password");
        _passwordField1 = GSLoginPopup.Field(View, "PasswordAgain", 202, "login.password_again");
        _passwordField.Password = _passwordField1.Password = true;
        _passwordField1.Confirmed += OnConfirmButtonClicked;
        _terms = Ui.Toggle(View, "Terms", Place.TopLeft(36, 36, 48, 276), _ => AudioManager.Play(Clip.ToggleClick));
        _terms.IsOn = true;
        GameText.Create(View, "TermsCaption", Place.TopStrip(36, 276, 96, 48), "login.read_terms", 17, Palette.Ink, Align.Left);
        GameText.Create(View, "OwnTown", Place.TopStrip(50, 326, 48, 48), "login.own_town", 17, Palette.InkSoft);
        Button(View, "Confirm", Place.Bottom(230, 64, 46), "login.register", OnConfirmButtonClicked, "ui/button red");
    }

    /// <summary>The key of the first thing wrong, or none.</summary>
    public static string? Trouble(string name, string password, string passwordAgain, bool hasAccepted) =>
        name.Length is < 3 or > 25 ? "VRP_NAME_LENGTH_ERROR"
        : ShieldedWordCheck.Instance.WordsCheck(name) ? "server.name_words"
        : password.Length is < 5 or > 14 ? "VRP_PASSWORD_LENGTH_ERROR"
        : !hasAccepted ? "VRP_TOS_ACCEPT"
        : !Envelope.CanCarry(name) || !Envelope.CanCarry(password) ? "login.odd_letters"
        : password != passwordAgain ? "server.account_repeat"
        : null;

    protected override void Opened() => _usernameField.Focus();

    void OnConfirmButtonClicked()
    {
        if (_asking is { IsOver: false }) return; // a second click would find the name taken
        (string name, string password) = (_usernameField.Value, _passwordField.Value);
        if (Trouble(name, password, _passwordField1.Value, _terms.IsOn) is { } trouble)
        {
            Const.ShowDescPanel("input_error", trouble, null);
            return;
        }
        Patience patience = _asking = new Patience(() => Const.ShowDescPanel("", "network.retry", null), isShown: true);
        MyGameServer.UserRegist(name, password, _passwordField1.Value, outcome =>
        {
            if (!patience.End()) return;
            if (outcome != 1)
            {
                Const.ShowDescPanel("", MyGameServer.errorMsg, null);
                return;
            }
            PlayerStore.ClearShared();
            Hide();
            _registered(name, password);
        });
    }
}
