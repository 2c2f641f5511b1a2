namespace Lanting;

/// <summary>
/// Logs in to the social service, or out of it. While an answer is awaited every such button rests; any answer frees them, and
/// a refusal is told.
/// </summary>
public sealed class SocialLoginButton(Button button, Image buttonImage, LocalizedText text, LocalizedText action) : Component
{
    static State _state;
    static bool _waitingForCallback;
    static PopupRequest? _question;

    readonly Shadow _textShadow = text.Owner.Add(new Shadow { Offset = new Vector2(0, -1.5f) });
    PopupManager _popupManager = null!;
    Settings _settings = null!;
    GameBackendServer? _gameBackendServer;

    static SocialLoginButton() => Statics.OnReset(() => (_state, _waitingForCallback, _question) = (State.LoggedIn, false, null));

    public enum State { LoggedIn, LoggedOut, Uninteractable }

    public required Sprite LoggedInButtonSprite { get; init; }
    public required Sprite LoggedOutButtonSprite { get; init; }
    public required Sprite DisabledButtonSprite { get; init; }
    public Color LoggedInTextColor { get; init; } = Palette.Ink;
    public Color LoggedOutTextColor { get; init; } = Palette.Ink;
    public Color DisabledTextColor { get; init; } = Palette.InkSoft;
    public Color LoggedInShadowColor { get; init; } = Palette.Gold;
    public Color LoggedOutShadowColor { get; init; } = Palette.PaperLight;
    public Color DisabledShadowColor { get; init; } = Color.Transparent;

    /// <summary>What a click does, at the right end of the button.</summary>
    public ILocalizedString ActionText { set => action.LocalizedString = value; }

    /// <param name="lip">The height of the edge below the button's face.</param>
    public static SocialLoginButton Create(SceneObject parent, string name, in Place place, string picture, float lip = 0)
    {
        Image image = Ui.Image(parent, name, place, picture);
        Button button = image.Owner.Add<Button>();
        LocalizedText caption = GameText.Create(image.Owner, "Caption", Place.Fill(20, 0, 20, lip), 20, Palette.Ink, Align.Left);
        LocalizedText action = GameText.Create(image.Owner, "Action", Place.Fill(20, 0, 20, lip), 20, Palette.InkSoft, Align.Right);
        Sprite look = Pictures.Get(picture);
        SocialLoginButton login = image.Owner.Add(new SocialLoginButton(button, image, caption, action) { LoggedInButtonSprite = look, LoggedOutButtonSprite = look, DisabledButtonSprite = look });
        button.Clicked += login.OnClicked;
        return login;
    }

    public void Initialize(PopupManager popupManager, Settings settings, GameBackendServer gameBackendServer)
    {
        (_popupManager, _settings, _gameBackendServer) = (popupManager, settings, gameBackendServer);
        text.LocalizedString = Localization.Literal(KVOGameConstants.SocialServiceName);
        UpdateState();
    }

    public void OnClicked()
    {
        if (_gameBackendServer is not { } server) return;
        _waitingForCallback = true;
        UpdateState();
        if (!_settings.SocialAuthenticationAllowed)
        {
            Settings settings = _settings;
            new RequestSocialLogin(server.GameBackendInstance).Send(answer =>
            {
                if (!answer.HasErrors) settings.ToggleSocialAuthenticationAllowed(true);
                if (this.Exists()) OnLoginFinished(!answer.HasErrors);
            });
            return;
        }
        _popupManager.RequestPopup(_question = new GenericPopupRequest("social_log_out", enqueue: false)
            .SetTexts(Localization.Key("log_out"), Localization.Key("log_out.question"))
            .SetDismissable(true, OnDisableSocialAuthenticationCancelled)
            .SetGreenOkButton(LogOut)
            .SetRedCancelButton(OnDisableSocialAuthenticationCancelled));
    }

    public void UpdateState()
    {
        _state = _waitingForCallback || !KVOGameConstants.SocialServiceSupported ? State.Uninteractable
            : _settings.SocialAuthenticationAllowed ? State.LoggedIn : State.LoggedOut;
        UpdateVisuals();
    }

    public void UpdateVisuals()
    {
        (Sprite, Color, Color)? look = _state switch
        {
            State.LoggedIn => (LoggedInButtonSprite, LoggedInTextColor, LoggedInShadowColor),
            State.LoggedOut => (LoggedOutButtonSprite, LoggedOutTextColor, LoggedOutShadowColor),
            State.Uninteractable => (DisabledButtonSprite, DisabledTextColor, DisabledShadowColor),
            _ => null
        };
        if (look is not { } shown)
        {
            Log.Warn($"Can't set state '{_state}'.");
            return;
        }
        button.Interactable = _state != State.Uninteractable;
        (buttonImage.Sprite, text.TextField.Color, _textShadow.Color) = shown;
    }

    public void OnLoginFinished(bool loggedIn)
    {
        Answered();
        if (!loggedIn) _popupManager.RequestPopup(new GenericPopupRequest("social_login", enqueue: false)
            .SetTexts(Localization.Key("oops_something_went_wrong"), Localization.Format(Localization.Key("social_login.closed"), Localization.Literal(KVOGameConstants.SocialServiceName)))
            .SetGreenOkButton());
    }

    public void OnDisableSocialAuthenticationCancelled() => Answered();
    public void OnSocialAuthenticationToggled() => Answered();

    /// <summary>A question that was cleared away with all windows gets no answer any more.</summary>
    protected override void OnEnable()
    {
        if (_question != null && !_popupManager.IsPopupRequested(_question)) Answered();
        else UpdateVisuals();
    }

    protected override void OnDestroy()
    {
        (_waitingForCallback, _question) = (false, null);
        _gameBackendServer = null;
    }

    /// <summary>Here at once; whether the service hears of it changes nothing.</summary>
    void LogOut()
    {
        if (_gameBackendServer is { } server) new RequestLogout(server.GameBackendInstance, "").Send(_ => { });
        _settings.ToggleSocialAuthenticationAllowed(false);
        OnSocialAuthenticationToggled();
    }

    void Answered()
    {
        (_waitingForCallback, _question) = (false, null);
        UpdateState();
    }
}
