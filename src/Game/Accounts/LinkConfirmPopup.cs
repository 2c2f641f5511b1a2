namespace Lanting;

/// <summary>The account that a link code stands for.</summary>
public sealed class LinkConfirmPopupRequest(string linkCode, string displayName, int level) : PopupRequest(typeof(LinkConfirmPopup), enqueue: false)
{
    public string LinkCode => linkCode;
    public string DisplayName => displayName;
    public int Level => level;
}

/// <summary>Binds this machine to an account that exists already. Whatever the backend answers is told, and frees the buttons.</summary>
public sealed class LinkConfirmPopup : ToggleableInteractionPopup
{
    public static readonly Template Template = Ui.View("LinkConfirmPopup", Place.Fill(), box => new LinkConfirmPopup(box));

    readonly LocalizedText _displayNameLabel, _levelLabel;
    GameBackendServer? _gameBackendServer;
    string _linkCode = "";

    LinkConfirmPopup(SceneObject box) : base(box, Place.Center(560, 360))
    {
        PopupFrame frame = new(View, OnCloseClicked) { Title = Localization.Key("link_device") };
        GameText.Create(View, "Question", Place.TopStrip(30, 70, 52, 52), "link_device.question", 20, Palette.Ink);
        SceneObject account = Ui.Image(View, "Account", Place.TopStrip(88, 116, 90, 90), "ui/band").Owner;
        _displayNameLabel = GameText.Create(account, "DisplayName", Place.TopStrip(40, 10, 16, 16), 24, Palette.Lacquer);
        _displayNameLabel.TextField.Rich = false;
        _levelLabel = GameText.Create(account, "Level", Place.BottomStrip(28, 10), 17, Palette.InkSoft);
        Button cancel = Panel.Button(View, "Cancel", Place.Bottom(200, 66, 50, -112), "cancel", OnCancel, "ui/button paper");
        Button confirm = Panel.Button(View, "Confirm", Place.Bottom(200, 66, 50, 112), "ok", OnConfirm);
        Buttons.AddRange([confirm, cancel, frame.CloseButton]);
        WaysOn = [confirm];
    }

    public override string AnalyticsScreenName => "link_confirm";

    public override void Initialize(Game game)
    {
        base.Initialize(game);
        _gameBackendServer = game.GameServer.GameBackendServer;
    }

    public override void Open(PopupRequest request)
    {
        base.Open(request);
        LinkConfirmPopupRequest account = GetRequest<LinkConfirmPopupRequest>();
        _linkCode = account.LinkCode;
        _displayNameLabel.LocalizedString = Localization.Literal(account.DisplayName);
        _levelLabel.LocalizedString = Localization.Format(Localization.Key("level_x"), Localization.Literal(account.Level.ToString()));
    }

    public void OnConfirm()
    {
        if (!Interactable || _gameBackendServer is not { } server) return;
        Interactable = false;
        new RequestLinkAccounts(server.GameBackendInstance, _linkCode).Send(answer =>
        {
            if (!this.Exists()) return;
            if (answer.HasErrors) OnLinkError(new GameBackendException("linking accounts", answer));
            else OnLinkSuccess();
        });
    }

    public void OnCancel() => OnCloseClicked();

    /// <summary>The town itself comes from the game's own server, so nothing more has to be fetched.</summary>
    public void OnLinkSuccess()
    {
        Interactable = true;
        ForceClose();
        OnForcePullSuccess();
    }

    public void OnForcePullSuccess() => PopupManager.RequestPopup(new GenericPopupRequest("link_device_success", enqueue: false)
        .SetTexts(Localization.Key("link_device"), Localization.Key("link_account_success"))
        .SetDismissable(false)
        .SetGreenOkButton(ReloadGameScene));

    public void ReloadGameScene() => TownSwitch.Reopen();

    public void OnLinkError(GameBackendException exception) => OnError(exception);

    public void OnError(GameBackendException exception)
    {
        Interactable = true;
        GameBackendUtils.LogGameBackendError(exception);
        PopupManager.RequestPopup(GenericPopupRequest.GameBackendErrorPopup(exception.Error switch
        {
            GSError.AlreadyLinkedToSameUser => "already_linked",
            GSError.InvalidCode => "social_code_unknown",
            _ => "social_code_error"
        }));
    }

    protected override void OnDestroy()
    {
        _gameBackendServer = null;
        base.OnDestroy();
    }
}
