namespace Lanting;

/// <summary>The account elsewhere: in or out, and who is in.</summary>
public sealed class VRPLoginContentView : VRPMenuContentView
{
    readonly LocalizedText _titleText, _bodyText, _playerNameText;
    readonly SceneObject _playerNameRoot;
    readonly SocialLoginButton _socialLoginButton;
    Settings? _settings;
    GameBackendServer? _gameBackendServer;

    public VRPLoginContentView(SceneObject box)
    {
        _titleText = GameText.Create(box, "Title", Place.TopStrip(40, 44), 26, Palette.Lacquer);
        _titleText.TextField.Typeface = Typeface.Title;
        _bodyText = GameText.Create(box, "Body", Place.TopStrip(60, 96, 60, 60), 20, Palette.Ink);
        _playerNameRoot = Ui.Image(box, "PlayerName", Place.Top(360, 56, 164), "ui/slot").Owner;
        _playerNameText = GameText.Create(_playerNameRoot, "Name", Place.Fill(16, 2, 16, 6), 22, Palette.Ink);
        _playerNameText.TextField.Rich = false;
        _socialLoginButton = SocialLoginButton.Create(box, "SocialLogin", Place.Top(360, 66, 244), "ui/button paper", 6);
    }

    public override VRPMenuTab Tab => VRPMenuTab.Login;
    public override ILocalizedString HeaderText => Localization.Key("mirvost.login");

    public override void Initialize(VRPMenuPopup popup, Town town)
    {
        base.Initialize(popup, town);
        _settings = town.Device.Settings;
        _gameBackendServer = town.GameServer.GameBackendServer;
        _socialLoginButton.Initialize(PopupManager, _settings, _gameBackendServer);
        _gameBackendServer.GameBackendInstance.AvailableEvent += OnAvailable;
        _settings.SettingChangedEvent += OnSettingChanged;
        _titleText.LocalizedString = Localization.Format(Localization.Key("login_text"), Localization.Literal(KVOGameConstants.SocialServiceName));
        UpdateContent();
    }

    public override void Deinitialize()
    {
        if (_gameBackendServer != null) _gameBackendServer.GameBackendInstance.AvailableEvent -= OnAvailable;
        if (_settings != null) _settings.SettingChangedEvent -= OnSettingChanged;
        (_gameBackendServer, _settings) = (null, null);
    }

    public void UpdateContent()
    {
        bool isLoggedIn = _settings!.SocialAuthenticationAllowed;
        _bodyText.LocalizedString = Localization.Key(isLoggedIn ? "logged_in" : "logged_out");
        _socialLoginButton.ActionText = Localization.Key(isLoggedIn ? "log_out" : "social_login");
        _playerNameRoot.Active = isLoggedIn;
        _playerNameText.LocalizedString = Localization.Literal(UserInfo.niCheng);
    }

    void OnAvailable(bool available) => UpdateContent();
    void OnSettingChanged() => UpdateContent();
}
