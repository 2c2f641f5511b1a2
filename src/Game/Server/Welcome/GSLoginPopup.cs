using Lanting.TownServer;

namespace Lanting;

/// <summary>
/// Changes the account: by name and password, or back to the town that belongs to this computer. It stays open until the log-in
/// has worked, so that a slip can be mended.
/// </summary>
public sealed class GSLoginPopup : Panel
{
    readonly InputField _usernameField, _passwordField;
    readonly Action<string?, string?> _logIn;

    /// <param name="logIn">By name and password; none for this computer's own account.</param>
    public GSLoginPopup(SceneObject box, Action<string?, string?> logIn, Action register) : base(box, Place.Center(600, 430), "login.account")
    {
        _logIn = logIn;
        _usernameField = Field(View, "Username", 66, "login.username");
        _passwordField = Field(View, "Password", 134, "login.password");
        _passwordField.Password = true;
        _passwordField.Confirmed += OnConfirmButtonClicked;
        Button(View, "Here", Place.Bottom(230, 52, 124, -124), "login.this_computer", () => logIn(null, null), "ui/button paper");
        Button(View, "Register", Place.Bottom(230, 52, 124, 124), "login.register", register, "ui/button paper");
        Button(View, "Confirm", Place.Bottom(230, 64, 46), "login.log_in", OnConfirmButtonClicked, "ui/button red");
    }

    public void Fill(string name, string password) => (_usernameField.Value, _passwordField.Value) = (name, password);

    /// <summary>What the server would refuse, said at once: the key of the reason, or none.</summary>
    public static string? Trouble(string name, string password) =>
        name == "" ? "VRP_USERNAME_EMPTY"
        : password == "" ? "VRP_PASSWORD_EMPTY"
        : !Envelope.CanCarry(name) || !Envelope.CanCarry(password) ? "login.odd_letters"
        : null;

    internal static InputField Field(SceneObject view, string name, float top, string caption)
    {
        GameText.Create(view, name + "Caption", Place.TopLeft(130, 52, 48, top), caption, 19, Palette.Ink, Align.Left);
        return Ui.Input(view, name, Place.TopStrip(52, top, 180, 48), "");
    }

    protected override void Opened() => _usernameField.Focus();

    void OnConfirmButtonClicked()
    {
        if (Trouble(_usernameField.Value, _passwordField.Value) is { } trouble) Const.ShowDescPanel("input_error", trouble, null);
        else _logIn(_usernameField.Value, _passwordField.Value);
    }
}
